// The language of the program, and its restart in another one.
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"

#include <QApplication>
#include <QDebug>
#include <QDir>
#include <QTranslator>
#include <QWidget>

void Globals::setLanguage(int newLanguage, bool early)
{
    for (QTranslator *translator : std::exchange(translators, {})) {
        QCoreApplication::removeTranslator(translator);
        delete translator;
    }
    // The last one is asked first: the user's own translations go before those that come with the program.
    QStringList folders{systemHome};
    if (!early)
        folders += userHome;
    const QString names = QLatin1String("*_") + nameForLanguage(newLanguage) + QLatin1String(".qm");
    for (const QString &folder : folders) {
        const auto files = QDir(folder + QLatin1String("/locale")).entryInfoList({names}, QDir::Files, QDir::Name | QDir::IgnoreCase);
        for (const QFileInfo &file : files) {
            auto translator = std::make_unique<QTranslator>();
            if (!translator->load(file.absoluteFilePath())) {
                qDebug() << "Failed to load " << file.absoluteFilePath();
                continue;
            }
            qDebug() << "Loaded " << file.absoluteFilePath();
            QCoreApplication::installTranslator(translator.get());
            translators += translator.release();
        }
    }

    language = newLanguage;
    Preferences::change([newLanguage](Preferences &preferences) { preferences.language = newLanguage; });
    settings.setValue(QStringLiteral("Preferences/General/Language"), newLanguage);
}

void Globals::restartZoltri()
{
    QApplication::closeAllWindows();
    const QWidgetList windows = QApplication::topLevelWidgets();
    restartWanted = std::ranges::none_of(windows, [](const QWidget *window) { return window->isVisible(); });
}
