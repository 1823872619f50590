#include "Pipe/output/PostImageFilter.h"

#include "Pipe/core/TileMapper.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/output/OutputKernels.h"
#include "color/profiles/ICCManager.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"

#include <cmath>

namespace {

using OutputSettings = PostImageExtraPipeSettings;

const OutputSettings *outputSettingsOf(const PipeSettings &pipe) { return pipe.extraAs<OutputSettings>(); }

bool isCropped(const OutputSettings &output) { return output.crop != QRect(); }
QPoint cropOrigin(const OutputSettings &output) { return isCropped(output) ? output.crop.topLeft() : QPoint(); }

/// Returns how far from a pixel sharpening reads.
int reachOf(const OutputSettings &output) { return output.sharpens ? int(std::ceil(2 * output.sharpenRadius)) : 0; }

/// True if pixels keep their positions and don't depend on their neighbours.
bool isInPlace(const OutputSettings &output) { return output.scale == 1 && cropOrigin(output).isNull() && !output.sharpens; }

float cubic(float t)
{
    const float a = std::abs(t);
    return a < 1 ? a * a * a - 2 * a * a + 1 : a < 2 ? -a * a * a + 5 * a * a - 8 * a + 4 : 0;
}

/// The pixels of the edited picture from which those of the output are calculated along one axis, and their weights.
/// The positions are derived from the whole picture, so that all tiles agree.
class Taps
{
public:
    Taps(double scale, int cropStart, int inputSize, int first, int count) : count(count)
    {
        const double inverse = 1 / scale;
        int half = int(2 * inverse + 1);
        half += half & 1;
        taps = scale == 1 ? 1 : scale > 1 ? 4 : 2 * half;
        starts.resize(count);
        weights.resize(size_t(taps) * count);
        for (int i = 0; i < count; ++i) {
            const double place = (first + i) / scale + cropStart;
            const bool outside = place < 0 || place >= inputSize;
            const float fraction = outside ? 0 : float(place - std::floor(place));
            starts[i] = int(std::floor(place)) - (scale == 1 ? 0 : scale > 1 ? 1 : half - 1);
            for (int t = 0; t < taps; ++t)
                weights[size_t(t) * count + i] = scale == 1 ? 1 : scale > 1 ? enlarging(fraction, t) : reducing(fraction, half, t);
        }
    }

    int first() const { return starts.front(); }
    int end() const { return starts.back() + taps; }

    const int count;
    int taps = 1;
    std::vector<int> starts;    // first tap of each output pixel
    std::vector<float> weights; // by tap, then by pixel

private:
    static float enlarging(float fraction, int tap) { return fraction == 0 ? tap == 1 : cubic(float(tap - 1) - fraction); }
    static float reducing(float fraction, int half, int tap)
    {
        const float stretch = 2.0f / half;
        const float rounded = float(int(fraction * half * 2 + 0.5f)) / float(2 * half);
        return stretch * cubic((tap + 1 - half - rounded) * stretch);
    }
};

/// The tile's part of the output, with `margin` pixels around it, before it is converted and sharpened.
struct Window
{
    Window(const OutputSettings &output, const PipeSettings &pipe, const QSize &input, QPoint tile, int margin)
        : columns(output.scale, cropOrigin(output).x(), input.width(), tile.x() - margin, pipe.tileSize.width() + 2 * margin)
        , rows(output.scale, cropOrigin(output).y(), input.height(), tile.y() - margin, pipe.tileSize.height() + 2 * margin)
    {
    }
    QRect source() const { return {QPoint(columns.first(), rows.first()), QPoint(columns.end() - 1, rows.end() - 1)}; }

    Taps columns, rows;
};

/// Copies the part of a row that the window needs from one plane of the edited picture. Repeats the edge pixels.
void gatherRow(const TileMapper &tiles, int step, const QSize &picture, const QSize &side, int y, int plane, int first, int end, quint16 *to)
{
    y = std::clamp(y, 0, picture.height() - 1);
    const auto rowAt = [&](int x) {
        const BImage &image = *tiles.imageAt(x / side.width(), y / side.height(), step);
        return image.origin16 + y % side.height() * qsizetype(image.rowBytes / 2) + plane * (image.planeBytes / 2) + x % side.width();
    };
    const int from = std::clamp(0, first, end), until = std::clamp(picture.width(), from, end);
    if (first < from)
        std::fill(to, to + (from - first), *rowAt(0));
    for (int x = from, next; x < until; x = next) {
        next = std::min((x / side.width() + 1) * side.width(), until);
        std::copy_n(rowAt(x), next - x, to + (x - first));
    }
    if (until < end)
        std::fill(to + (until - first), to + (end - first), *rowAt(picture.width() - 1));
}

void resample(const Window &window, const TileMapper &tiles, int step, const QSize &picture, const QSize &side, BImage &image)
{
    const Taps &columns = window.columns, &rows = window.rows;
    const int first = columns.first(), end = columns.end();
    std::vector<int> starts = columns.starts;
    for (int &start : starts)
        start -= first;
    std::vector<quint16> source(size_t(end - first));
    // Each source row is resampled once. Rows are needed in order, so a ring buffer holds those in use.
    std::vector<quint16> ring(size_t(columns.count) * rows.taps);
    std::vector<const quint16 *> used(size_t(rows.taps));
    std::vector<float> weights(size_t(rows.taps));
    for (int plane = 0; plane < 3; ++plane) {
        int ready = rows.first();
        for (int y = 0; y < rows.count; ++y) {
            const int top = rows.starts[y];
            for (ready = std::max(ready, top); ready < top + rows.taps; ++ready) {
                gatherRow(tiles, step, picture, side, ready, plane, first, end, source.data());
                quint16 *to = ring.data() + size_t((ready % rows.taps + rows.taps) % rows.taps) * columns.count;
                OutputKernels::resampleRow(source.data(), starts.data(), columns.weights.data(), columns.taps, columns.count, to, columns.count);
            }
            for (int t = 0; t < rows.taps; ++t) {
                used[t] = ring.data() + size_t(((top + t) % rows.taps + rows.taps) % rows.taps) * columns.count;
                weights[t] = rows.weights[size_t(t) * rows.count + y];
            }
            OutputKernels::mixRows(used.data(), weights.data(), rows.taps,
                                   image.data16 + y * qsizetype(image.rowBytes / 2) + plane * (image.planeBytes / 2), columns.count);
        }
    }
}

void convert(const OutputSettings &output, BImage &image)
{
    if (output.outputProfile.isEmpty() || output.inputProfile.isEmpty() || output.outputProfile == output.inputProfile)
        return;
    const BString way[] = {output.inputProfile, output.outputProfile};
    const auto transform = ICCManager::instance()->getTransform(2, way, true, ICCTransform::PlanarWords);
    if (!transform || !transform->Apply(&image))
        throw BError(QObject::tr("The colors can't be converted to %1").arg(output.outputProfile), BError::NoIccTransform);
}

/// Writes the sharpened image to `result`, whose padding is smaller by the reach of the blur.
void sharpen(const OutputSettings &output, const BImage &image, BImage &result)
{
    const int reach = image.pad - result.pad, taps = 2 * reach + 1;
    std::vector<float> weights(taps, 1);
    float sum = 0;
    for (int i = 0; i < taps && reach; ++i)
        weights[i] = std::exp(-float((i - reach) * (i - reach)) / float(output.sharpenRadius * output.sharpenRadius));
    for (float weight : weights)
        sum += weight;
    for (float &weight : weights)
        weight /= sum;

    const int width = result.width + 2 * result.pad, height = result.height + 2 * result.padLines;
    std::vector<quint16> ring(size_t(width) * taps);
    std::vector<const quint16 *> used(taps);
    for (int plane = 0; plane < 3; ++plane) {
        const auto source = [&](int y) { return image.data16 + y * qsizetype(image.rowBytes / 2) + plane * (image.planeBytes / 2); };
        for (int y = 0; y < height + 2 * reach; ++y) {
            for (int t = 0; t < taps; ++t)
                used[t] = source(y) + t; // the same row, shifted, for a blur along it
            OutputKernels::mixRows(used.data(), weights.data(), taps, ring.data() + size_t(y % taps) * width, width);
            const int out = y - 2 * reach;
            if (out < 0)
                continue;
            for (int t = 0; t < taps; ++t)
                used[t] = ring.data() + size_t((out + t) % taps) * width;
            quint16 *row = result.data16 + out * qsizetype(result.rowBytes / 2) + plane * (result.planeBytes / 2);
            std::copy_n(source(out + reach) + reach, width, row);
            OutputKernels::sharpenRow(row, used.data(), weights.data(), taps, float(output.sharpenAmount / 100.0),
                                      output.sharpenThreshold * 128, width);
        }
    }
}

}

bool PostImageFilter::needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const { return outputSettingsOf(pipe); }

bool PostImageFilter::isLargeRadius(const ProcessingSettings &, const PipeSettings &pipe) const
{
    const OutputSettings *output = outputSettingsOf(pipe);
    return output && !isInPlace(*output);
}

QSize PostImageFilter::size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const
{
    const OutputSettings &output = *outputSettingsOf(pipe);
    const QSize size = isCropped(output) ? output.crop.size() : input;
    return {int(size.width() * output.scale + 0.5), int(size.height() * output.scale + 0.5)};
}

QTransform PostImageFilter::transform(const ProcessingSettings &, const PipeSettings &pipe, const QSize &) const
{
    const OutputSettings *output = outputSettingsOf(pipe);
    if (!output)
        return {};
    const QPoint origin = cropOrigin(*output);
    return QTransform::fromTranslate(-origin.x(), -origin.y()) * QTransform::fromScale(output->scale, output->scale);
}

QList<BaseAssetPtr> PostImageFilter::prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const OutputSettings &output = *outputSettingsOf(pipe);
    if (isInPlace(output))
        return {};
    const AssetPtr<TileStack> stack = tile.stack();
    const Window window(output, pipe, stack->stepSize(step - 1), {tile.x, tile.y}, pipe.tilePad + reachOf(output));
    QList<BaseAssetPtr> tiles;
    for (const AssetPtr<StackTile> &needed : stack->tilesIn(window.source(), step - 1))
        tiles.append(needed);
    return tiles;
}

void PostImageFilter::run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const OutputSettings &output = *outputSettingsOf(pipe);
    if (isInPlace(output)) {
        convert(output, *tile.imageOfFormat(3, 2, pipe.tilePad));
        return;
    }
    const QSize input = tile.stack()->stepSize(step - 1);
    const int margin = pipe.tilePad + reachOf(output);
    const Window window(output, pipe, input, {tile.x, tile.y}, margin);
    const TileMapper tiles(tile.prerequisites(), pipe.mip);
    if (margin == pipe.tilePad) {
        const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, margin);
        resample(window, tiles, step - 1, input, pipe.tileSize, *image);
        convert(output, *image);
    } else {
        BImage wide(1, pipe.tileSize.width(), pipe.tileSize.height(), 3, 2, true, margin);
        resample(window, tiles, step - 1, input, pipe.tileSize, wide);
        convert(output, wide);
        sharpen(output, wide, *tile.imageOfFormat(3, 2, pipe.tilePad));
    }
}
