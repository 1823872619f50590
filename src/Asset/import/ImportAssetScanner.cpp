#include "Asset/import/ImportAssetScanner.h"

#include "Asset/import/PhotoTransfer.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "catalog/connections/CatalogFolder.h"
#include "core/files/FolderEntries.h"
#include "core/files/ImageFormats.h"
#include "core/settings/Preferences.h"

#include <QCoreApplication>

ImportAssetScanner::ImportAssetScanner(const ImportSettings &settings, const QString &folder, const QString &catalog)
    : m_recurse(settings.recurse), m_catalog(QFileInfo(catalog).canonicalFilePath()),
      m_results(settings.resultFolders, settings.movedFolders), m_folders{folder}
{
    for (const QString &pattern : settings.folderFilter)
        m_patterns += QRegularExpression::fromWildcard(pattern);
    if (m_recurse)
        m_results.lookBeside(folder);
}

QStringList ImportAssetScanner::next(int limit)
{
    QStringList found;
    while (!atEnd() && found.size() < limit) {
        if (!m_files.isEmpty()) {
            const QFileInfo file(m_folder, m_files.takeFirst());
            if (!m_results.mayContain(file) && accepts(file))
                found += file.absoluteFilePath();
        } else if (!m_folders.isEmpty()) {
            list(m_folders.takeFirst());
        } else if (const QString own = m_results.nextKept(); !own.isEmpty() && accepts(QFileInfo(own))) {
            found += own;
        }
    }
    return found;
}

void ImportAssetScanner::list(const QString &folder)
{
    m_folder.setPath(folder);
    for (const QFileInfo &below : m_recurse ? entriesOf(folder, QDir::Dirs) : QFileInfoList()) {
        const bool isTrashOfWindows = below.fileName().compare(u"$RECYCLE.BIN", Qt::CaseInsensitive) == 0;
        if (below.isSymLink() || isTrashOfWindows || below.canonicalFilePath() == m_catalog)
            continue;
        m_folders += below.absoluteFilePath();
        m_results.lookBeside(below.absoluteFilePath()); // results may also be beside it
    }
    Unlisted unlisted;
    m_files = namesIn(folder, QDir::Files, &unlisted) + unlisted.links; // the import reports broken links
    if (!m_patterns.isEmpty())
        m_files.removeIf([this](const QString &name) {
            return std::ranges::none_of(m_patterns, [&name](const QRegularExpression &pattern) { return pattern.match(name).hasMatch(); });
        });
    unlisted.files.removeIf([](const QString &name) { return !CameraReaderFactory::supportedExtension(name); });
    if (m_patterns.isEmpty())
        for (const QString &name : m_recurse ? unlisted.files + unlisted.folders : unlisted.files)
            m_unlisted += {folder + u'/' + name, QCoreApplication::translate("FolderImportAsset", "Its name can't be read. Rename it first.")};
    if (unlisted.error)
        m_unlisted += {folder, QCoreApplication::translate("FolderImportAsset", "The folder can't be read.")};
    m_hasFailed |= unlisted.error && unlisted.error != std::errc::permission_denied;
}

/// Returns false for other files, and notes those of unknown types.
bool ImportAssetScanner::accepts(const QFileInfo &file)
{
    const QString extension = upperExtension(file.fileName());
    if (m_acceptedExtensions.contains(extension) || legalFile(file)) {
        m_acceptedExtensions += extension;
        return true;
    }
    // See SidecarFiles::keepOld()
    const bool isOldSidecar = extension == QLatin1String(".OLD") && file.fileName().contains(QLatin1String(".xmp"));
    const bool goesWithPhoto = isOldSidecar || Companions::isCompanion(file.fileName())
        || (isImageFileName(file.completeBaseName()) && QFileInfo::exists(file.path() + u'/' + file.completeBaseName()));
    if (!CameraReaderFactory::supportedExtension(file.fileName()) && !goesWithPhoto && !CatalogFolder(file.path()).hasAllFiles())
        m_passedOver += {file.absoluteFilePath(), QCoreApplication::translate("FolderImportAsset", "Files of this kind can't be opened.")};
    return false;
}

bool ImportAssetScanner::legalFile(const QFileInfo &file)
{
    const QString extension = upperExtension(file.fileName());
    if (file.isDir() || file.fileName().startsWith(u'.') || extension == QLatin1String(".XMP") || extension == QLatin1String(".ZOL")
        || !CameraReaderFactory::supportedExtension(file.fileName()))
        return false;
    const std::shared_ptr<const Preferences> preferences = Preferences::current();
    switch (preferences->fileTypeFilter) {
    case 0: return true;
    case 1: return extension != QLatin1String(".JPG");
    case 2: return preferences->browserFileTypes.contains(extension);
    default: return false;
    }
}
