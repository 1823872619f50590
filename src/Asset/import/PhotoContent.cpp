#include "Asset/import/PhotoContent.h"

#include "Asset/import/FileMetadata.h"
#include "Asset/import/NewVersions.h"
#include "Asset/metadata/FiledMetadata.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/Shot.h"
#include "Asset/source/CameraReaderAsset.h"
#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "catalog/tables/MasterFileTable.h"
#include "core/files/FileUtils.h"
#include "core/values/BError.h"

#include <QCoreApplication>
#include <QFile>

/// True if pictures of this size can be developed.
static bool isInRange(QSize size)
{
    const auto fits = [](int side) { return side >= 8 && side <= 20000; };
    return fits(size.width()) && fits(size.height()) && qint64(size.width()) * size.height() <= 250000000;
}

static std::vector<PhotoContent::Filed> listOf(const FiledMetadata::Nodes &nodes)
{
    std::vector<PhotoContent::Filed> list;
    for (const MetaVersionList &node : nodes)
        for (const BrowseTableItem &row : node.versions)
            list.push_back({node.item.path, node.item.type, row.value, row.implied});
    return list;
}

/// Returns the metadata of the photo's first version, completed with that of the file.
static OptionList metadataForNames(const std::optional<MasterSidecar> &sidecar, const OptionList &ofFile)
{
    const std::optional<MasterSidecar::Version> first = sidecar ? sidecar->version(0) : std::nullopt;
    const SettingsLayer *main = first ? first->settings.mainLayer() : nullptr;
    OptionList metadata = main && main->options ? *main->options : OptionList();
    metadata.mergeMetaData(&ofFile);
    return metadata;
}

static QString readInto(PhotoContent &photo, const QString &file, NewVersions &versions, PhotoContent::Purpose purpose)
{
    if (QFile probe(file); !openRegularFile(probe))
        return QCoreApplication::translate("FolderImportAsset", "The file can't be opened: %1").arg(probe.errorString());
    const std::unique_ptr<CameraReader> reader = CameraReaderFactory::createCameraReader(file);
    if (!reader)
        return QCoreApplication::translate("FolderImportAsset", "Photos of this kind can't be read.");
    const std::unique_ptr<ExifList> exif = CameraReaderAsset::readMetadata(*reader);
    if (exif)
        reader->setupFromExif(exif.get());
    if (!reader->problem().isEmpty())
        return reader->problem();
    if (!exif)
        return QCoreApplication::translate("FolderImportAsset", "The file can't be read.");
    photo.size = reader->pictureSize();
    if (!isInRange(photo.size))
        return QCoreApplication::translate("FolderImportAsset", "The image size, %1 x %2, isn't supported.").arg(photo.size.width()).arg(photo.size.height());
    photo.reader = reader->qualName();
    photo.exif = exif->encodeXMP();
    const bool hasThumb = purpose.picturesFollow ? reader->extractStoredThumb(photo.thumb) : reader->extractJpegThumb(photo.thumb);
    if (!hasThumb)
        reader->extractJpegPreview(photo.thumb);

    const std::optional<MasterSidecar> sidecar = photo.xmpDate.isValid() ? MasterSidecar::of(file, nameOf(shotOf(*exif))) : std::nullopt;
    photo.hasSidecar = sidecar && sidecar->count() > 0;
    if (purpose.findsNames)
        photo.forNames.emplace(PhotoContent::Facts{*exif, metadataForNames(sidecar, metadataOfFile(file, *reader, *exif))});
    const Settings settings = versions.firstVersion(file, *reader, *exif, &photo.editTimes);
    const OptionList &options = *settings.mainLayer()->options;
    settings.toSettingsItems(photo.settings, {}, true, nullptr);
    photo.sortDate = NewVersions::sortDate(settings);
    photo.rating = options.get(Options::rating);
    photo.label = options.get(Options::label);
    photo.tag = options.get(Options::tag);

    const QList<DbID> version{DbID()};
    FiledMetadata::Nodes byFile, byVersion;
    FiledMetadata::ofFile(*exif, version, byFile);
    FiledMetadata::ofVersion(options, version.first(), byVersion);
    photo.filedByFile = listOf(byFile);
    photo.filedByVersion = listOf(byVersion);
    return {};
}

PhotoContent PhotoContent::read(const QString &file, NewVersions &versions, Purpose purpose)
{
    PhotoContent photo;
    // First, so that a change while the file is being read counts as another one
    photo.fileDate = MasterFileTable::readFileDate(file);
    photo.xmpDate = MasterFileTable::readXmpDate(file);
    try {
        photo.problem = readInto(photo, file, versions, purpose);
    } catch (const BError &error) {
        photo.problem = error.message();
    } catch (const std::bad_alloc &) {
        photo.problem = QCoreApplication::translate("FolderImportAsset", "There is not enough memory to read it.");
    } catch (const std::exception &error) {
        photo.problem = QString::fromUtf8(error.what());
    }
    return photo;
}
