#include "app/StartLog.h"

#include "core/files/FileUtils.h"
#include "core/log/Log.h"
#include "core/settings/Globals.h"

#include <QCoreApplication>
#include <QDateTime>
#include <QDebug>
#include <QFileInfo>
#include <QLocale>

static QString logFile()
{
    return globals->userHome + QLatin1String("/GlintmarkPro.log");
}

void startLogFile(bool clear)
{
    setLogFile(logFile(), clear);
    s_debugOutput = LogToConsoleAndFile;
}

void writeLogBanner()
{
    qDebug("System locale: %s", qPrintable(QLocale::system().name()));
    qDebug() << "Glintmark vers.:" << QCoreApplication::applicationVersion();
    qDebug() << "Built on:" << QFileInfo(QCoreApplication::applicationFilePath()).lastModified().date().toString();
    qDebug() << "Language:" << Globals::nameForLanguage(globals->language);
    qDebug() << "App Path:" << QCoreApplication::applicationFilePath();
    qDebug() << "System Home:" << globals->systemHome;
    qDebug() << "User Home:" << globals->userHome;
    qDebug() << "Prefs Home:" << globals->settings.fileName();
    qDebug("Platform:     Linux");
    qDebug() << "Issue:" << firstLine(QStringLiteral("/etc/issue"));
    qDebug() << "Kernel:" << firstLine(QStringLiteral("/proc/version"));
#ifdef NDEBUG
    qDebug("Build Mode:   Release");
#else
    qDebug("Build Mode:   Debug");
#endif
}

void followLogSwitches()
{
    const QString toConsole = globals->userHome + QLatin1String("/zoltridebug");
    if (QFileInfo::exists(toConsole))
        s_debugOutput = LogToConsole;
    if (QFileInfo::exists(toConsole + QLatin1String("file")))
        startLogFile(true);
}
