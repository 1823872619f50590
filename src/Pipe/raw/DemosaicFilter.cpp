#include "Pipe/raw/DemosaicFilter.h"

#include "CLManager/CLKernelCall.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/raw/Mosaic.h"
#include "cameras/readers/CameraReader.h"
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
    demosaicBayer(*mosaic, *tile.imageOfFormat(3, 2, pipe.tilePad), BayerPhase::of(properties), pipe.cameraReader->demosaicThreshold);
}

std::vector<CLKernelCall> DemosaicFilter::kernels(const ProcessingSettings &, const PipeSettings &pipe, const StackTile &tile) const
{
    const QMap<QString, QVariant> properties = tile.properties();
    if (properties.value("dataFormat").toInt() != CameraReader::Mosaic || !pipe.cameraReader)
        return {};
    const BayerPhase phase = BayerPhase::of(properties);
    const int green = phase.greenIn(0), inset = mosaicPad(pipe.tilePad) - pipe.tilePad;
    return {{"gradients"},
            {"greens", {green, pipe.cameraReader->demosaicThreshold}, 4},
            {"colours", {green, phase.redY, inset}, 3, pipe.tilePad}};
}
