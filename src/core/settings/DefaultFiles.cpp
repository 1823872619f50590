#include "core/settings/DefaultFiles.h"

#include "core/files/FileHash.h"
#include "core/files/FileUtils.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"

#include <QDir>
#include <QFileInfo>

#include <algorithm>
#include <iterator>

namespace {

/// The user's own lists, which are created again whenever they are missing.
constexpr const char *userDataFiles[] = {
    "cropsize.txt", "rename.txt", "Download.batch", "Print.queue", "SaveAs.batch", "softProofProfiles.xml",
    "metaDataSets.xml", "printFixedSizes.txt", "keywordSets.xml", "keywords.xml", "DefaultRaw.xmp", "DefaultRendered.xmp",
};

bool isUserDataFile(const QString &path)
{
    return std::any_of(std::begin(userDataFiles), std::end(userDataFiles),
                       [&](const char *name) { return path.endsWith(QLatin1String(name)); });
}

struct ShippedFile
{
    QString path;
    QString target;
    QString fingerprint;
    QString installed; ///< hash of the file that was installed last; null if there was none
};

bool wantsInstalling(const ShippedFile &file, bool force)
{
    const bool missing = !QFileInfo::exists(file.target);
    // Without a root database, the user folder isn't in use yet: an earlier first start was interrupted.
    const bool isFresh = !QFileInfo::exists(globals->userHome + QLatin1String("/rootdb"));
    if (force || (missing && (isUserDataFile(file.path) || isFresh)))
        return true;
    if (file.installed.isNull())
        return missing;
    return !missing && file.installed != file.fingerprint && file.installed == HashMDF(file.target);
}

bool installFile(const ShippedFile &file)
{
    QFile shipped(file.path);
    return shipped.open(QIODevice::ReadOnly) && SafeFile::writeSettings(file.target, shipped.readAll());
}

/// Adds the rows of the shipped list whose names are missing in the user's list. Keeps all rows of the user.
bool addMissingRows(const ShippedFile &file)
{
    QFile own(file.target), shipped(file.path);
    if (!file.target.endsWith(QLatin1String(".txt")) || !isUserDataFile(file.path) || !own.open(QIODevice::ReadOnly) || !shipped.open(QIODevice::ReadOnly))
        return false;
    const auto name = [](const QByteArray &row) { return row.left(row.indexOf(row.contains(';') ? ';' : '|')).trimmed(); };
    QByteArrayList rows = own.readAll().trimmed().split('\n'), names;
    std::ranges::transform(std::as_const(rows), std::back_inserter(names), name);
    for (const QByteArray &row : shipped.readAll().trimmed().split('\n')) {
        if (!names.contains(name(row)))
            rows += row;
    }
    return SafeFile::writeSettings(file.target, rows.join('\n').trimmed() + '\n');
}

void bringFile(const QString &path, const QString &target, bool force)
{
    QString record = QFileInfo(path).absoluteFilePath();
    record.remove(globals->systemHome + QLatin1String("/defaults/"));
    const QString key = QLatin1String("/DefaultFiles/") + record;
    const ShippedFile file{path, target, HashMDF(path), globals->settings.value(key).toString()};
    // If the user has reset the settings, nothing is recorded as installed: add missing rows to the user's lists.
    const bool isInPlace = wantsInstalling(file, force)
        ? installFile(file)
        : file.installed.isNull() && (file.fingerprint == HashMDF(target) || addMissingRows(file));
    if (isInPlace)
        globals->settings.setValue(key, QString(file.fingerprint));
}

}

/// Lists such as crop sizes and keywords are in a separate folder for each language. After a change of the language,
/// copies the user's lists to the new folder, unless the user has changed the lists there, too.
static void copyListsToNewLanguage()
{
    const QString key = QStringLiteral("Preferences/General/ListsLanguage"), now = Globals::nameForLanguage(globals->language);
    const QString before = globals->settings.value(key, now).toString();
    globals->settings.setValue(key, now);
    if (before == now)
        return;
    const auto isOwn = [](const QString &language, const QString &name) {
        const QString path = QStringLiteral("locale/") + language + u'/' + name, file = globals->userHome + u'/' + path;
        return QFileInfo::exists(file) && HashMDF(file) != HashMDF(globals->systemHome + QLatin1String("/defaults/") + path);
    };
    const QString folder = globals->userHome + QLatin1String("/locale/");
    const QStringList lists = QDir(folder + before).entryList(QDir::Files);
    for (const QString &name : lists) {
        QFile list(folder + before + u'/' + name);
        const bool isWanted = !QFileInfo::exists(folder + now + u'/' + name) || (isOwn(before, name) && !isOwn(now, name));
        if (isWanted && list.open(QIODevice::ReadOnly) && mkdirRecursive(folder + now))
            SafeFile::writeSettings(folder + now + u'/' + name, list.readAll());
    }
}

void createDefaultFiles()
{
    const QString userFolder = globals->userHome;
    const bool isNew = !QFileInfo::exists(userFolder);
    if (!isNew || mkdirRecursive(userFolder))
        copyFiles(globals->systemHome + QLatin1String("/defaults"), userFolder, isNew);
    copyListsToNewLanguage();
}

void copyFiles(QString source, QString destination, bool force)
{
    if (!QFileInfo(source).isDir() || !QFileInfo(destination).isDir())
        return;
    const auto entries = QDir(source).entryInfoList(QDir::AllEntries | QDir::NoDotAndDotDot, QDir::Name | QDir::IgnoreCase);
    for (const QFileInfo &entry : entries) {
        const QString target = destination + QLatin1Char('/') + entry.fileName();
        if (!entry.isDir())
            bringFile(entry.filePath(), target, force);
        else if (QFileInfo::exists(target))
            copyFiles(entry.filePath(), target, force);
        else if (QDir().mkdir(target))
            copyFiles(entry.filePath(), target, true);
    }
}
