#include "Pipe/raw/RawNoiseFilter.h"

#include "CLManager/CLKernelCall.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/raw/Mosaic.h"
#include "Pipe/raw/MosaicKernels.h"
#include "cameras/readers/CameraReader.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"
#include "settings/model/Settings.h"

#include <cmath>

namespace {

const OptionList &mainOptions(const ProcessingSettings &settings)
{
    const SettingsLayer *main = settings.mainLayer();
    if (!main)
        throw BError(QObject::tr("Current settings layer is NULL"), BError::NoLayer);
    if (!main->options)
        throw BError(QObject::tr("Current option list is NULL"), BError::NoOptions);
    return *main->options;
}

/// The spread from which on sites aren't smoothed (0: none are), and how much of a site's own value has to remain.
struct Smoothing
{
    Smoothing(const OptionList &options, const CameraReader *reader)
    {
        if (!options.get(Options::rn_smooth_enabled))
            return;
        const double factor = std::exp2(std::clamp(options.get(Options::rn_threshold), -100, 100) / 50.0);
        threshold = reader ? int(reader->iso / 2 * factor) : 400;
        floor = int(qint64(threshold) * std::clamp(100 - options.get(Options::rn_limit), 0, 100) / 100);
    }
    int threshold = 0;
    int floor = 0;
};

/// Calls `work` with the five rows around each row and the result's row. Copies the two outermost rows on each side.
template<class Work>
std::unique_ptr<BImage> filteredRows(const BImage &image, Work work)
{
    auto result = std::make_unique<BImage>(1, image.width, image.height, 1, 2, true, image.pad);
    const qsizetype stride = image.rowBytes / 2;
    const int width = image.width + 2 * image.pad, height = image.height + 2 * image.padLines;
    for (int y = 0; y < height; ++y) {
        const quint16 *row = image.data16 + y * stride;
        quint16 *to = result->data16 + y * stride;
        if (y < 2 || y >= height - 2) {
            std::copy_n(row, width, to);
            continue;
        }
        for (int x : {0, 1, width - 2, width - 1})
            to[x] = row[x];
        const quint16 *five[] = {row - 2 * stride + 2, row - stride + 2, row + 2, row + stride + 2, row + 2 * stride + 2};
        work(five, y, to + 2, width - 4);
    }
    return result;
}

}

bool RawNoiseFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    if (pipe.fileType != PipeSettings::CameraRaw || pipe.mip > 0)
        return false;
    return mainOptions(settings).held(Options::rn_enabled).value_or(false);
}

void RawNoiseFilter::run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    const QMap<QString, QVariant> properties = tile.properties();
    if (properties.value("dataFormat").toInt() != CameraReader::Mosaic)
        return;
    const std::shared_ptr<BImage> mosaic = tile.image();
    if (!mosaic)
        throw BError(QStringLiteral("No mosaic"), BError::NoInput);
    const BayerPhase phase = BayerPhase::of(properties);
    // The padding is even, and so are the two columns that are skipped, so the parity of the columns is the same
    std::unique_ptr<BImage> clean = filteredRows(*mosaic, [&](const quint16 *const rows[5], int y, quint16 *to, int count) {
        MosaicKernels::clampToNeighbours(rows, phase.greenIn(y), to, count);
    });

    const Smoothing smoothing(mainOptions(settings), pipe.cameraReader.get());
    if (smoothing.threshold > 0) {
        std::vector<quint16> medians(clean->width + 2 * clean->pad), spreads(medians.size());
        clean = filteredRows(*clean, [&](const quint16 *const rows[5], int y, quint16 *to, int count) {
            MosaicKernels::medians(rows, phase.greenIn(y), medians.data(), spreads.data(), count);
            MosaicKernels::smooth(rows[2], medians.data(), spreads.data(), phase.greenIn(y), smoothing.threshold, smoothing.floor, to, count);
        });
    }
    tile.setImage(clean.release(), true);
}

std::vector<CLKernelCall> RawNoiseFilter::kernels(const ProcessingSettings &settings, const PipeSettings &pipe, const StackTile &tile) const
{
    const QMap<QString, QVariant> properties = tile.properties();
    if (properties.value("dataFormat").toInt() != CameraReader::Mosaic)
        return {};
    const int phase = BayerPhase::of(properties).greenIn(0);
    std::vector<CLKernelCall> calls{{"clampToNeighbours", {phase}, 1}};
    if (const Smoothing smoothing(mainOptions(settings), pipe.cameraReader.get()); smoothing.threshold > 0)
        calls.insert(calls.end(), {{"medians", {phase}, 3}, {"smooth", {phase, smoothing.threshold, smoothing.floor}, 1}});
    return calls;
}
