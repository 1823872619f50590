#include "Asset/import/FileMetadata.h"

#include "Asset/import/PhotoOfFile.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/ExifAsset.h"
#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/FileUtils.h"
#include "core/files/ImageFormats.h"
#include "core/xmp/XmpPacket.h"
#include "metadata/ExifList.h"
#include "options/xmp/GpsPosition.h"
#include "options/xmp/StandardMetadata.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/model/Settings.h"

#include <QFileInfo>

#include <ranges>

/// Adds the metadata of an XMP packet to the options. Returns the packet if it can be read.
static std::optional<XmpPacket> importPacket(OptionList &options, const QByteArray &serialized, const QString &from)
{
    if (serialized.isEmpty())
        return std::nullopt;
    try {
        const XmpPacket::Turn turn;
        registerXMP();
        XmpPacket packet(serialized);
        importExternalMeta(options, packet, false, false);
        return packet;
    } catch (const XmpError &error) {
        qWarning().noquote() << "No metadata from the XMP of" << from << error.what();
        return std::nullopt;
    }
}

/// True if the photo's sidecar has versions of this program.
static bool hasOwnVersions(const QString &photo)
try {
    const std::optional<MasterSidecar> sidecar = MasterSidecar::of(photo);
    return sidecar && sidecar->canRead(0);
} catch (const XmpError &) {
    return false;
}

/// True if IMG_1.xmp belongs to a raw file of that name from another camera. Fast enough for thousands of photos.
static bool isOfStranger(const QString &photo)
{
    if (isRawFileName(photo))
        return false;
    QStringList endings;
    CameraReaderFactory::buildExtensionList(endings);
    const QString start = photo.chopped(upperExtension(photo).size());
    for (const QString &ending : std::as_const(endings))
        for (const QString &other : {start + ending, start + ending.toLower()})
            if (isRawFileName(other) && QFileInfo::exists(other))
                return compareShots(photo, other) == ShotMatch::Another;
    return false;
}

OptionList metadataOfFile(const QString &master, const CameraReader &reader, const ExifList &exif, bool besideEdits)
{
    OptionList options;
    std::vector<XmpPacket> besidePhoto;
    // Looked up only once, because that is slow on a network if the file is missing
    const QString own = SidecarFiles::existing(SidecarFiles::own(master)), standard = SidecarFiles::existing(SidecarFiles::standard(master));
    QStringList names{own, standard};
    const auto date = [](const QString &name) { return QFileInfo(name).lastModified(); };
    // Of a raw file's two sidecars, the newer one takes precedence, as the other may be left from a program that the
    // user no longer uses. But each edit in this program makes its own sidecar newer, so that sidecar comes second if
    // it contains versions
    const bool isEdited = !own.isEmpty() && hasOwnVersions(master);
    if (isEdited || (isRawFileName(master) && date(names[0]) < date(names[1])))
        names.swapItemsAt(0, 1);
    if (isEdited && !besideEdits)
        names.removeAll(own);
    for (const QString &name : std::as_const(names)) {
        QFile sidecar(name);
        if (name.isEmpty() || (name == standard && isOfStranger(master)) || !openWholeFile(sidecar))
            continue;
        if (std::optional<XmpPacket> packet = importPacket(options, sidecar.readAll(), sidecar.fileName()))
            besidePhoto.push_back(std::move(*packet));
    }
    importPacket(options, reader.xmpPacket, master);
    for (const XmpPacket &packet : besidePhoto | std::views::reverse)
        readGPSFromXMP(options, packet); // again, as the file's position has replaced it
    options.copyMetaData(&exif);
    return options;
}

void replaceMainLayer(Settings &settings, const OptionList &options)
{
    settings.removeLayer(SettingsLayer::mainID);
    settings.addLayer(SettingsLayer(options, SettingsLayer::mainID, 0), 0);
    settings.curLayer = SettingsLayer::mainID;
}

bool ImageMasterAsset::loadMetaData(Settings *settings)
{
    const AssetPtr<CameraReaderAsset> source = cameraReaderAsset();
    // Read the file again, as some programs don't change its date. But it may belong to another photo now
    const bool isItsOwn = hasItsFile(CatalogTables::instance().masterFileTable.getItem(dbId()), filePathName());
    if (!isItsOwn || !source->runInline(true) || !exifAsset()->runInline()) {
        qDebug().noquote() << "ImageMasterAsset::loadMetaData() - no camera reader for" << fileName();
        return false;
    }
    // False if the sidecar is left from the photo that had this name before
    const bool isItsSidecar = !hasSidecarOfAnother(dbId(), filePathName());
    OptionList options = metadataOfFile(filePathName(), *source->cameraReader(), *source->exifList(), isItsSidecar);
    for (const auto &verdict : {Options::label, Options::rating, Options::tag})
        if (!options.contains(verdict))
            options.set(verdict, 0);
    replaceMainLayer(*settings, options);
    return true;
}
