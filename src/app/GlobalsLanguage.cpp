// Changes the program's language, and restarts the program.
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

/// Returns a locale with names of months in the program's language, and with the numbers of the user's country.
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
    // Qt searches the last translator first: those of plug-ins, then the user's own ones, then those of the program.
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
    // Stays set if the window is busy and closes later. If the user then decides against it, the window resets it.
    restartWanted = true;
    closeWindows();
    // The window stays open, for example because a question in it is.
    if (mainWindow && mainWindow->window()->isVisible() && !mainWindow->closesSoon())
        restartWanted = false;
}
