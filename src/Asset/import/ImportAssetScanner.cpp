#include "Asset/import/ImportAssetScanner.h"

#include "Asset/import/PhotoTransfer.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "catalog/connections/CatalogFolder.h"
#include "core/files/ImageFormats.h"
#include "core/settings/Preferences.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QStringDecoder>

#include <filesystem>

ImportAssetScanner::ImportAssetScanner(const ImportSettings &settings, const QString &folder, const QString &catalog)
    : m_patterns(settings.folderFilter), m_recurse(settings.recurse), m_catalog(QFileInfo(catalog).canonicalFilePath()),
      m_results(settings.resultFolders, settings.movedFolders), m_folders{folder}
{
    if (m_recurse)
        m_results.lookBeside(folder);
}

QStringList ImportAssetScanner::next(int limit)
{
    QStringList found;
    while (!atEnd() && found.size() < limit) {
        if (!m_files && m_folders.isEmpty()) {
            if (const QString own = m_results.nextKept(); !own.isEmpty() && accepts(QFileInfo(own)))
                found += own;
            continue;
        }
        if (!m_files) {
            const QString folder = m_folders.takeFirst();
            if (m_recurse) {
                const QDir::Filters filters = QDir::Dirs | QDir::NoDotAndDotDot | QDir::NoSymLinks;
                for (const QFileInfo &below : QDir(folder).entryInfoList(filters, QDir::Name)) {
                    if (below.canonicalFilePath() == m_catalog)
                        continue;
                    m_folders += below.absoluteFilePath();
                    m_results.lookBeside(below.absoluteFilePath()); // results may also be beside it
                }
            }
            // Includes unreadable files and broken links, so that the import reports them
            m_files = std::make_unique<QDirIterator>(folder, m_patterns, QDir::Files | QDir::System);
        }
        while (m_files->hasNext() && found.size() < limit) {
            m_files->next();
            const QFileInfo file = m_files->fileInfo();
            if ((file.exists() && !file.isFile()) || m_results.mayContain(file))
                continue; // may be a result, or is a pipe or device
            if (accepts(file))
                found += file.absoluteFilePath();
        }
        if (!m_files->hasNext()) {
            checkFolder(m_files->path());
            m_files.reset();
        }
    }
    return found;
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

/// Finds what Qt doesn't report: names that it can't decode, and errors, which look like the end of the folder.
void ImportAssetScanner::checkFolder(const QString &folder)
{
    std::error_code error;
    std::filesystem::directory_iterator entries(QFile::encodeName(folder).toStdString(), error);
    for (const std::filesystem::directory_iterator end; !error && entries != end; entries.increment(error)) {
        const std::string name = entries->path().filename().string();
        QStringDecoder decoder(QStringDecoder::Utf8);
        const QString readable = decoder(QByteArrayView(name));
        if (!decoder.hasError() || !m_patterns.isEmpty())
            continue;
        std::error_code unknown;
        if (entries->is_directory(unknown) ? m_recurse : CameraReaderFactory::supportedExtension(readable))
            m_unlisted += {folder + u'/' + readable, QCoreApplication::translate("FolderImportAsset", "Its name can't be read. Rename it first.")};
    }
    if (error)
        m_unlisted += {folder, QCoreApplication::translate("FolderImportAsset", "The folder can't be read.")};
    m_hasFailed |= error && error != std::errc::permission_denied;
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
