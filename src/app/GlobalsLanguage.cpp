// The language of the program, and its restart in another one.
#include "app/ShutDown.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "plugins/PluginManager.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QApplication>
#include <QDebug>
#include <QDir>
#include <QLocale>
#include <QTranslator>

/// Names of months in the program's language, numbers as in the user's country.
static QLocale localeFor(const QString &language)
{
    const QLocale system = QLocale::system(), wanted(language);
    const bool isPlain = system.language() == QLocale::C;
    return (isPlain ? QLocale::English : system.language()) == wanted.language() ? system : QLocale(wanted.language(), system.territory());
}

void Globals::setLanguage(int newLanguage, bool early)
{
    for (QTranslator *translator : std::exchange(translators, {})) {
        QCoreApplication::removeTranslator(translator);
        delete translator;
    }
    // The last one is asked first: the user's own translations go before those that come with the program, and plug-ins' before both.
    QStringList folders{systemHome};
    if (!early)
        folders += userHome;
    const QString ending = u'_' + nameForLanguage(newLanguage) + QLatin1String(".qm"), names = u'*' + ending;
    QStringList files;
    for (const QString &folder : folders)
        for (const QFileInfo &file : QDir(folder + QLatin1String("/locale")).entryInfoList({names}, QDir::Files, QDir::Name | QDir::IgnoreCase))
            files += file.absoluteFilePath();
    for (const PluginLibrary *const library : std::as_const(PluginManager::instance()->libraries))
        files += library->manifest.absoluteLocaleFiles().filter(ending, Qt::CaseInsensitive);
    for (const QString &file : std::as_const(files)) {
        auto translator = std::make_unique<QTranslator>();
        if (!translator->load(file)) {
            qDebug() << "Failed to load " << file;
            continue;
        }
        qDebug() << "Loaded " << file;
        QCoreApplication::installTranslator(translator.get());
        translators += translator.release();
    }

    QLocale::setDefault(localeFor(nameForLanguage(newLanguage)));
    language = newLanguage;
    Preferences::change([newLanguage](Preferences &preferences) { preferences.language = newLanguage; });
    settings.setValue(QStringLiteral("Preferences/General/Language"), newLanguage);
}

void Globals::restartZoltri()
{
    restartWanted = true; // stays set if the window is busy and closes later; if the user then decides to stay, the window takes it back
    closeWindows();
    if (mainWindow && mainWindow->window()->isVisible() && !mainWindow->closesSoon()) // the window stays, say as a question in it is still open
        restartWanted = false;
}
