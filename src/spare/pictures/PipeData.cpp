/*
 * Applies single steps directly to a picture in memory. Most of them derive their parameters from
 * the options and pass a row function to forRows(), which walks over the picture with its padding
 * and blends by the mask. runPreColor() and the colour conversions hand the whole image to other
 * code instead. A step that has nothing to do returns true; false means that it could not be done.
 */
#include "spare/pictures/PipeData.h"

#include "Pipe/color/ColorFilter.h"
#include "Pipe/color/SelectiveColorFilter.h"
#include "Pipe/core/LayerKernels.h"
#include "Pipe/measure/CurvesLut.h"
#include "Pipe/measure/ExposureLut.h"
#include "Pipe/tone/FillLightFilter.h"
#include "Pipe/tone/VignetteFilter.h"
#include "color/RowKernels.h"
#include "color/Vuzuduza.h"
#include "color/profiles/ICCManager.h"
#include "core/image/BImage.h"

#include <cmath>

/// Returns the filter's parameters for the options.
template<class Filter> static auto parametersOf(const PipeData &data)
{
    // Republishes parameters() in a public scope, as it may not be accessible in the filter
    // itself.
    struct Open : Filter
    {
        using Filter::parameters;
    };
    return Open().parameters(data.options, data.photo);
}

// Calls the work for each row. Without a mask, it changes the samples directly; with one, it
// changes a copy, which is then blended into the untouched row.
static bool forRows(const PipeData &data, const RowWork &work)
{
    BImage &image = data.image;
    const int count = image.width + 2 * image.pad;
    const qsizetype stride = image.rowBytes / 2, plane = image.planeBytes / 2;
    std::vector<quint16> before(data.mask ? size_t(count) * 3 : 0);
    for (int y = 0; y < image.height + 2 * image.padLines; ++y) {
        quint16 *const row = image.data16 + y * stride;
        // The position is that of the first padding sample in the whole photo: with place (100,
        // 50) and a padding of 2 both ways, the first row starts at (98, 48).
        const PixelRow pixels{row, row + plane, row + 2 * plane, count, data.place.x() - image.pad, data.place.y() - image.padLines + y};
        if (!data.mask) {
            work(pixels);
            continue;
        }
        const quint16 *const mask = data.mask->data16 + y * qsizetype(data.mask->rowBytes / 2);
        quint16 *const changed = before.data();
        for (int c = 0; c < 3; ++c)
            std::copy_n(row + c * plane, count, changed + c * count);
        work({changed, changed + count, changed + 2 * count, count, pixels.x, pixels.y});
        for (int c = 0; c < 3; ++c)
            LayerKernels::blend(row + c * plane, changed + c * count, mask, count);
    }
    return true;
}

bool PipeData::applyLut(const quint16 *table)
{
    return table && forRows(*this, [table](const PixelRow &row) {
        for (quint16 *const samples : row.channels())
            RowKernels::lookUp(samples, row.count, table);
    });
}

bool PipeData::runExposure()
{
    const ExposureLut inputs(options, photo);
    if (inputs.needsTable())
        return applyLut(inputs.samples().data());
    // An exposure of 1 doubles the samples, -1 halves them, and 0 leaves them as they are.
    return inputs.exposure == 0 || forRows(*this, [factor = float(std::exp2(inputs.exposure))](const PixelRow &row) {
        for (quint16 *const samples : row.channels())
            RowKernels::scale(samples, row.count, factor);
    });
}

bool PipeData::runPreColor()
{
    Vuzuduza::applyExposure(&image, 2);
    return true;
}

bool PipeData::runCurves()
{
    if (!options.get(Options::curveson))
        return true;
    return forRows(*this, [tables = CurvesLut(options).samples()](const PixelRow &row) {
        // The tables of the three channels follow each other, so the one for blue begins at 2 *
        // entries.
        for (size_t c = 0; c < 3; ++c)
            RowKernels::lookUp(row.channels()[c], row.count, tables.data() + c * ToneTableAsset::entries);
    });
}

bool PipeData::runVignette()
{
    if (!options.own(Options::vignetteon) || whole.isEmpty())
        return true;
    const auto falloff = VignetteFilter::falloff({options.get(Options::vignetteamt), VignetteFilter::exponent(options)}, whole);
    return forRows(*this, [&](const PixelRow &row) {
        // Measured from the centre of the whole photo, so that neighbouring tiles fit together.
        ToneKernels::multiplyRadially(row.red, row.green, row.blue, row.count, row.x - whole.width() / 2, row.y - whole.height() / 2, *falloff);
    });
}

bool PipeData::runFillLight()
{
    const auto light = parametersOf<FillLightFilter>(*this);
    return !light || forRows(*this, [&](const PixelRow &row) { ToneKernels::fillLight(row.red, row.green, row.blue, row.count, *light); });
}

bool PipeData::runColor()
{
    const auto balance = parametersOf<ColorFilter>(*this);
    return !balance || forRows(*this, [&](const PixelRow &row) { ColorKernels::balance(row.red, row.green, row.blue, row.count, *balance); });
}

bool PipeData::runSelectiveColor()
{
    const auto shifts = parametersOf<SelectiveColorFilter>(*this);
    return !shifts || !shifts->changesColors || forRows(*this, [&](const PixelRow &row) {
        ColorKernels::shift(row.red, row.green, row.blue, row.count, shifts->ranges.data(), int(shifts->ranges.size()));
    });
}

static bool convert(BImage &image, const BString &from, const BString &to)
{
    const BString way[] = {from, to};
    const auto transform = ICCManager::instance()->getTransform(2, way, true, ICCTransform::PlanarWords);
    return transform && transform->Apply(&image);
}

bool PipeData::runColorManage(const BString &inputProfile)
{
    // runColorManage2() tests the same option, so the ways to Lab and back are either both tried
    // or both skipped.
    return options.get(Options::colormode) == 0 || convert(image, inputProfile, ICCManager::labProfile);
}

bool PipeData::runColorManage2(int workingSpace)
{
    return options.get(Options::colormode) == 0 || convert(image, ICCManager::labProfile, ICCManager::workingSpace(workingSpace));
}

quint16 calcMaskValue(const BImage &image, int row, int column, int radius)
{
    const auto brightness = [&](int y, int x) {
        const quint16 *const red = image.origin16 + y * qsizetype(image.rowBytes / 2) + x;
        // An offset of planeBytes samples is two planes, as each sample has 16 bits.
        const int blue = red[image.planeBytes], largest = std::max(red[0], red[image.planeBytes / 2]);
        // With a blue of 600, a largest of 400 is below 480 and gives 500; with a blue of 450, it
        // stays 400.
        return largest < int(0.8 * blue) ? (largest + blue) / 2 : largest; // blue only counts if it is much brighter
    };
    const int middle = brightness(row, column);
    std::vector<quint16> values;
    for (int y = row - radius; y <= row + radius; ++y) {
        for (int x = column - radius; x <= column + radius; ++x) {
            const bool isInside = x >= 0 && y >= 0 && x < image.width && y < image.height;
            const int value = isInside ? brightness(y, x) : middle;
            // With a middle of 1000, 1400 counts as it is, but 1600 becomes 1000. This keeps the
            // other side of a strong edge from pulling the median.
            values.push_back(quint16(2 * std::abs(value - middle) > middle ? middle : value));
        }
    }
    return quick_select(values.data(), int(values.size()));
}
