/*
 * Reads a plug-in's manifest, checks it against the files on disk, and deletes those files again.
 * Both ways of loading go through loadPrivate(), which replaces the data as a whole or not at all.
 * loadBundle() also records the folder, and absolutePath(), isValid() and deleteFiles() resolve
 * the manifest's relative entries against it, so they need a manifest that was loaded that way.
 */
#include "plugins/PluginFileData.h"

#include "core/props/XMLPropertyScribe.h"

#include <QDebug>
#include <QDir>
#include <QFile>

#include <tuple>

// Reads into a temporary object, so that a broken or too new document leaves this one untouched.
// Listeners get a single dataChanged for the entire manifest instead of one for each property.
bool PluginFileData::loadPrivate(QIODevice *device)
{
    constexpr int knownVersion = 1;
    PluginFileData read;
    CXMLPropertyScribe scribe;
    if (!scribe.loadDocument(device) || !scribe.importXML(&read))
        return false;
    // Version 1 and lower are accepted; 2 is refused.
    if (read.dataVersion() > knownVersion) {
        qDebug() << "Data version is newer than I expected: " << read.dataVersion() << ", Expected: " << knownVersion;
        return false;
    }
    copy(&read);
    emit dataChanged();
    return true;
}

bool PluginFileData::load(QIODevice *device) { return loadPrivate(device); }

bool PluginFileData::loadBundle(const QString &folder)
{
    const QFileInfo manifest(QDir(folder).absoluteFilePath(fileName));
    QFile file(manifest.filePath());
    if (!manifest.isFile() || !loadPrivate(&file))
        return false;
    // Has to follow loadPrivate(), because its copy() replaces the folder with the empty one of
    // the temporary object.
    m_data.bundlePath = folder;
    return true;
}

// An entry that is already absolute is returned as it is, even if it lies outside the folder.
QString PluginFileData::absolutePath(const QString &entry) const { return QDir(m_data.bundlePath).absoluteFilePath(entry); }

QStringList PluginFileData::absolutePaths(const QStringList &entries) const
{
    QStringList paths;
    for (const QString &entry : entries)
        paths += absolutePath(entry);
    return paths;
}

bool PluginFileData::isValid(QStringList &problems) const
{
    // The caller's list may already hold problems, so the result depends on whether it has grown:
    // with 2 entries before, it must still have 2 at the end.
    const qsizetype before = problems.size();
    if (m_data.name.isEmpty())
        problems += QStringLiteral("Plugin Name is empty.");
    if (m_data.identifier.isEmpty())
        problems += QStringLiteral("Plugin Identifier is empty.");
    if (!m_data.resourcesPath.isEmpty() && !QFileInfo(absolutePath(m_data.resourcesPath)).isDir())
        problems += QStringLiteral("Resources folder does not exist or is not a folder: %1").arg(m_data.resourcesPath);
    const auto check = [&](const QStringList &entries, const QString &problem) {
        for (const QString &entry : entries)
            if (!QFileInfo(absolutePath(entry)).isFile())
                problems += problem.arg(entry);
    };
    check(m_data.uiFiles, QStringLiteral("UI file missing: %1"));
    check(m_data.localeFiles, QStringLiteral("Locale file missing: %1"));
    QStringList libraries{m_data.macLibFile, m_data.linuxLibFile, m_data.windowsLibFile};
    // A manifest needn't name a library for each platform. Without this, an empty name would
    // resolve to the folder itself and be reported as a missing file.
    libraries.removeAll(QString());
    check(libraries, QStringLiteral("Library file missing: %1"));
    return problems.size() == before;
}

bool PluginFileData::isNewerVersionThan(const PluginFileData &other) const
{
    // Tuples compare from left to right as numbers, so 1.10.0 is newer than 1.9.5. Equal versions
    // give false.
    const auto version = [](const Data &data) { return std::tuple(data.majorVersion, data.minorVersion, data.bugfixVersion); };
    return version(m_data) > version(other.m_data);
}

QString PluginFileData::displayableVersion() const
{
    return QStringLiteral("%1.%2.%3").arg(m_data.majorVersion).arg(m_data.minorVersion).arg(m_data.bugfixVersion);
}

QString PluginFileData::dialogInfoString() const
{
    QString text;
    if (!m_data.name.isEmpty())
        text += QObject::tr("Name:\t%1\n").arg(m_data.name);
    if (!m_data.author.isEmpty())
        text += QObject::tr("Author:\t%1\n").arg(m_data.author);
    if (!m_data.website.isEmpty())
        text += QObject::tr("Website:\t%1\n").arg(m_data.website);
    return text + QObject::tr("Version:\t%1\n").arg(displayableVersion());
}

// Does nothing without a folder. The folder itself and the resources folder stay. The first
// failure ends the loop, and files deleted up to then are gone.
void PluginFileData::deleteFiles() const
{
    if (m_data.bundlePath.isEmpty())
        return;
    const QDir folder(m_data.bundlePath);
    if (!folder.exists())
        throw tr("Plugin bundle does not exist: %1").arg(m_data.bundlePath);
    // The manifest goes first. If a later file can't be deleted, loadBundle() already fails for
    // this folder.
    if (!QFile::remove(folder.absoluteFilePath(fileName)))
        throw tr("Unable to delete Info.gmpxml file: %1").arg(m_data.bundlePath);
    // The slash at the end keeps neighbours out: with "/plugins/Foo/", the file
    // "/plugins/FooBar/a.ui" doesn't match. Cleaning the entry's path below resolves "..", so
    // "../a.ui" counts as outside and is skipped.
    const QString inside = QDir::cleanPath(folder.absolutePath()) + u'/';
    for (const QString &entry : m_data.uiFiles + m_data.localeFiles + QStringList{m_data.macLibFile, m_data.linuxLibFile, m_data.windowsLibFile}) {
        const QString path = QDir::cleanPath(absolutePath(entry));
        if (!entry.isEmpty() && path.startsWith(inside) && !QFile::remove(path))
            throw tr("Unable to delete %1").arg(path);
    }
}
