#include "Asset/sidecar/FileMetadata.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/source/CameraReaderAsset.h"
#include "cameras/readers/CameraReader.h"
#include "core/xmp/XmpPacket.h"
#include "metadata/ExifList.h"
#include "options/xmp/GpsPosition.h"
#include "options/xmp/StandardMetadata.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/model/Settings.h"

/// Returns the packet if it can be read.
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

OptionList metadataOfFile(const QString &master, const CameraReader &reader, const ExifList &exif)
{
    OptionList options(true);
    std::optional<XmpPacket> besidePhoto;
    QFile sidecar(SidecarFiles::existing(SidecarFiles::standard(master)));
    if (!sidecar.fileName().isEmpty() && sidecar.open(QIODevice::ReadOnly))
        besidePhoto = importPacket(options, sidecar.readAll(), sidecar.fileName());
    importPacket(options, reader.xmpPacket, master);
    if (besidePhoto)
        readGPSFromXMP(options, *besidePhoto); // the position in the file has taken its place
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
    AutoUser user;
    if (!source->valid() && valid())
        source->waitBlock(user);
    // A file that isn't catalogued yet is read on this thread
    if (!source->valid() && (valid() || !source->runInline())) {
        qDebug().noquote() << "ImageMasterAsset::loadMetaData() - no camera reader for" << fileName();
        return false;
    }
    OptionList options = metadataOfFile(filePathName(), *source->cameraReader(), *source->exifList());
    for (const auto &verdict : {Options::label, Options::rating, Options::tag})
        if (!options.contains(verdict))
            options.set(verdict, 0);
    replaceMainLayer(*settings, options);
    return true;
}
