// Installs packages of plug-ins, which are zip archives with one folder, "Name.gmplugin".
#include "plugins/PluginManager.h"

#include "core/application/UserPrompt.h"
#include "core/files/QuaZipUtil.h"
#include "core/settings/Globals.h"

#include <QBuffer>
#include <QDebug>
#include <QDir>
#include <QDirIterator>
#include <QTemporaryDir>

#include <quazip.h>
#include <quazipfile.h>

static constexpr int s_sdkVersion = 8;

void PluginManager::installPlugins(const QStringList &files)
{
    QString installed;
    for (const QString &file : files)
        if (const QString name = installPlugin(file); !name.isEmpty())
            installed += tr("Plugin \"%1\" was successfully installed.\n\n").arg(name);
    if (installed.isEmpty())
        return;
    const QStringList answers{tr("Restart Now"), tr("Restart Later")}; // the last one also stands for a closed window
    if (UserPrompt::instance().choose(tr("Plugin Successfully Installed"), installed + tr("Restart the application to apply the plugin changes. Restart now?"), answers) == 0)
        globals->restartZoltri();
}

namespace {

/// The question that is shown before a plug-in is installed.
struct Question
{
    QString title, text, accept;
};

/// Thrown if the user cancels.
struct Declined {};

/// Reads the manifest of a package, and its path in the archive. Returns the name of the package's folder, which is
/// empty if there is no manifest. Throws a QString with the reason if the package isn't valid.
QString readManifest(const QString &file, PluginFileData &package, QString &manifestEntry)
{
    QuaZip archive(file);
    if (!QFileInfo(file).isFile() || !archive.open(QuaZip::mdUnzip))
        throw PluginManager::tr("Error opening plugin archive: %1").arg(archive.getZipError());
    for (bool more = archive.goToFirstFile(); more; more = archive.goToNextFile()) {
        const QString entry = archive.getCurrentFileName();
        if (entry.section(u'/', -1).compare(PluginFileData::fileName, Qt::CaseInsensitive) != 0)
            continue;
        QuaZipFile packed(&archive);
        QByteArray content;
        constexpr qint64 largest = 1 << 20; // in bytes, as an archive may contain anything
        if (packed.open(QIODevice::ReadOnly))
            content = packed.read(largest);
        packed.close();
        QBuffer manifest(&content);
        if (!package.load(&manifest))
            throw PluginManager::tr("Error reading plugin manifest file from archive.");
        manifestEntry = entry;
        const QString folder = entry.section(u'/', 0, 0);
        // Other folders wouldn't be found at the next start
        if (entry.count(u'/') != 1 || folder.size() <= 9 || !folder.endsWith(QLatin1String(".gmplugin"), Qt::CaseInsensitive))
            throw PluginManager::tr("Plugin was not packaged properly as a bundle.");
        return folder;
    }
    return {};
}

Question questionFor(const PluginFileData &package, const QString &existing)
{
    if (!QFileInfo::exists(existing))
        return {PluginManager::tr("Install plugin: %1?").arg(package.name()), package.dialogInfoString(), PluginManager::tr("Install")};
    PluginFileData installed;
    if (!installed.loadBundle(existing))
        return {PluginManager::tr("Replace damaged plugin: %1?").arg(QFileInfo(existing).fileName()),
                PluginManager::tr("There appears to be an existing plugin that is damaged. Do you want to replace it?\n\n")
                    + PluginManager::tr("All existing files will be deleted in %1\n\n.").arg(existing) + package.dialogInfoString(),
                PluginManager::tr("Replace")};
    if (!package.isNewerVersionThan(installed))
        return {PluginManager::tr("Replace existing plugin: %1?").arg(installed.name()),
                PluginManager::tr("The same or newer version (%1) of this plugin is already installed. ").arg(installed.displayableVersion())
                    + PluginManager::tr("Do you want to replace the current version with this one (%1)?\n\n").arg(package.displayableVersion())
                    + package.dialogInfoString(),
                PluginManager::tr("Replace")};
    QString text = PluginManager::tr("Would you like to upgrade the %1 plugin (%2) to version %3?\n\n")
                       .arg(installed.name(), installed.displayableVersion(), package.displayableVersion());
    const QStringList lines = package.dialogInfoString().split(u'\n', Qt::SkipEmptyParts);
    const bool isRenamed = package.name().compare(installed.name(), Qt::CaseInsensitive) != 0;
    for (const QString &line : isRenamed || package.name().isEmpty() ? lines : lines.mid(1))
        text += line + u'\n';
    return {PluginManager::tr("Upgrade existing plugin: %1?").arg(installed.name()), text, PluginManager::tr("Upgrade")};
}

/// Asks the user for every plug-in, because it is a program that can do whatever the user can.
bool isAccepted(const Question &question)
{
    return UserPrompt::instance().choose(question.title, question.text, {question.accept, PluginManager::tr("Cancel")}) == 0;
}

/// Moves files from the old plug-in's folder to the new one if the old manifest doesn't name them. These belong to the
/// user, or were created by the plug-in.
void keepOtherFiles(const QString &old, const QString &fresh)
{
    PluginFileData manifest;
    if (!manifest.loadBundle(old))
        return;
    try {
        manifest.deleteFiles();
    } catch (const QString &problem) { // no error, as the new plug-in is complete
        qDebug().noquote() << problem;
    }
    const QDir from(old), to(fresh);
    for (QDirIterator files(old, QDir::Files | QDir::Hidden, QDirIterator::Subdirectories); files.hasNext();) {
        const QString file = files.next(), target = to.filePath(from.relativeFilePath(file));
        if (!QFileInfo::exists(target) && to.mkpath(QFileInfo(target).path()))
            QFile::rename(file, target);
    }
}

}

void PluginManager::install(const QString &file, PluginFileData &package)
{
    QString manifestEntry;
    const QString name = readManifest(file, package, manifestEntry);
    if (package.libFile().isEmpty())
        throw tr("The selected plugin is not supported on this platform.");
    if (package.sdkVersion() != s_sdkVersion)
        throw tr("Plugin was packaged with an unsupported SDK: %1. The plugin should be built and packaged with the current SDK.").arg(package.sdkVersion());
    const QString target = userFolder() + u'/' + name;
    if (!isAccepted(questionFor(package, target)))
        throw Declined();

    // Unpacks everything beside the old plug-in, which is only removed when the new one is complete.
    const QString unableToExtract = tr("Unable to extract plugin files to %1").arg(target);
    QDir().mkpath(userFolder());
    const QTemporaryDir beside(userFolder() + QLatin1String("/.new-XXXXXX"));
    const QString fresh = beside.filePath(name), old = beside.filePath(QStringLiteral("old"));
    if (!beside.isValid() || !QuaZipUtil::unzip(QFileInfo(file), beside.path()))
        throw unableToExtract;
    const QString manifest = fresh + u'/' + PluginFileData::fileName, packed = beside.filePath(manifestEntry);
    QStringList problems;
    PluginFileData unpacked;
    if ((packed != manifest && !QFile::rename(packed, manifest)) || !unpacked.loadBundle(fresh))
        throw unableToExtract;
    if (!unpacked.isValid(problems))
        throw tr("Plugin was not packaged properly as a bundle.") + u'\n' + problems.join(u'\n');
    const bool isReplaced = QFileInfo::exists(target);
    if (isReplaced && !QDir().rename(target, old))
        throw tr("Unable to uninstall existing plugin: %1\n\t%2").arg(name, target);
    if (!QDir().rename(fresh, target)) {
        if (isReplaced)
            QDir().rename(old, target);
        throw unableToExtract;
    }
    if (isReplaced)
        keepOtherFiles(old, target);
}

QString PluginManager::installPlugin(const QString &file)
{
    PluginFileData package;
    try {
        install(file, package);
        return package.name();
    } catch (const Declined &) {
    } catch (const QString &problem) {
        qDebug() << "Error installing plugin: " << file;
        qDebug() << "   " << problem;
        const QString website = package.website().isEmpty() ? QString() : QStringLiteral(" (%1)").arg(package.website());
        UserPrompt::instance().warn(tr("There was an error installing the plugin:"),
                               QStringLiteral("%1\n\n%2\n\n").arg(file, problem) + tr("Please contact the plugin author") + website + u'.');
    }
    return {};
}
