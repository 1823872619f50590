#include "Pipe/raw/DemosaicFilter.h"

#include "CameraReader/CameraReader.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/raw/Mosaic.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"

bool DemosaicFilter::needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const
{
    return pipe.fileType == PipeSettings::CameraRaw && pipe.mip == 0;
}

void DemosaicFilter::run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const QMap<QString, QVariant> properties = tile.properties();
    if (properties.value("dataFormat").toInt() != CameraReader::Mosaic)
        return;
    const std::shared_ptr<BImage> mosaic = tile.image();
    if (!mosaic || !pipe.cameraReader)
        throw BError(QObject::tr("Demosaic failed"), BError::ProcessingFailed);
    demosaicBayer(*mosaic, *tile.imageOfFormat(3, 2, pipe.tilePad),
                  {properties.value("grx").toInt(), properties.value("gry").toInt()}, pipe.cameraReader->demosaicThreshold);
}
