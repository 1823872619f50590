#include "core/settings/Globals.h"

#include "core/settings/Preferences.h"

#include <QCoreApplication>
#include <QDir>
#include <QFileInfo>
#include <QLocale>
#include <QStandardPaths>
#include <QTranslator>

Globals *globals = nullptr;

namespace {

const char *const languageCodes[] = {"en", "de", "fr", "it", "nl", "ja"};
const char *const hdrLanguageCodes[] = {"en", "de", "fr", "it", "nl", "jp"};
constexpr int languageCount = 6;

QString proposedCatalogFolder()
{
    const QString pictures = QStandardPaths::writableLocation(QStandardPaths::PicturesLocation);
    const QDir folder(pictures);
    if (pictures.isEmpty() || !folder.exists() || folder.path() == QDir::homePath())
        return QDir::homePath() + QLatin1String("/Pictures/Glintmark Catalogs");
    return folder.absoluteFilePath(QStringLiteral("Glintmark Catalogs"));
}

/// Returns a folder beside the executable, never one below the working directory, as its files are loaded and run.
QString supportFolderBesideProgram()
{
    const QDir program(QCoreApplication::applicationDirPath());
    const QString near = QDir::cleanPath(program.absoluteFilePath(QStringLiteral("../supportfiles")));
    return QDir(near).exists() ? near
                               : QDir::cleanPath(program.absoluteFilePath(QStringLiteral("../../../supportfiles")));
}

}

Globals::Globals()
{
    const QString usualHome = QDir::homePath() + QLatin1String("/.Glintmark");
    userHome = settings.value(QStringLiteral("/Preferences/General/UserFolder"), usualHome).toString();
    catalogFolder = settings.value(QStringLiteral("/Preferences/General/CatalogFolder"),
                                   proposedCatalogFolder()).toString();
    // False if the user has chosen another folder, whose disk may be missing.
    const bool isUsual = QFileInfo(userHome).fileName() == QFileInfo(usualHome).fileName();
    // If not writable, the home folder was copied from another one, whose paths are still stored.
    if (isUsual && !QFileInfo(userHome).isWritable() && QFileInfo::exists(usualHome)) {
        userHome = usualHome;
        if (!QFileInfo(catalogFolder).isWritable())
            catalogFolder = proposedCatalogFolder();
    }
    systemHome = supportFolderBesideProgram();
    language = settings.value(QStringLiteral("/Preferences/General/Language"),
                              langIDforName(QLocale::system().name())).toInt();
    if (language < 0 || language >= languageCount)
        language = 0;
}

Globals::~Globals() { qDeleteAll(translators); }

BString Globals::nameForLanguage(int language)
{
    return languageCodes[language >= 0 && language < languageCount ? language : 0];
}

BString Globals::nameForHDRLanguage(int language)
{
    return hdrLanguageCodes[language >= 0 && language < languageCount ? language : 0];
}

int Globals::langIDforName(const QString &localeName)
{
    for (int i = 0; i < languageCount; ++i) {
        if (localeName.left(2).compare(QLatin1String(languageCodes[i]), Qt::CaseInsensitive) == 0)
            return i;
    }
    return 0;
}

BString Globals::getHelpLocation() const
{
    return QLatin1String("/webhelp/") + nameForLanguage(language) + QLatin1String("/index.html");
}

void Globals::setBrowserFileTypes(const QStringList &types)
{
    Preferences::change([&](Preferences &preferences) { preferences.browserFileTypes = types; });
}
