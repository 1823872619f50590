/*
 * Holds the sRGB tables that callers share, and changes or converts 16-bit samples by means of
 * RowKernels. The tables are built at the first call of sRgbLut() and then stay unchanged.
 */
#include "color/Vuzuduza.h"

#include "color/RowKernels.h"
#include "core/image/BImage.h"
#include "core/image/RowBands.h"

#include <lcms2.h>

#include <cmath>

const CGammaLut &Vuzuduza::sRgbLut()
{
    static const CGammaLut tables = [] {
        CGammaLut lut;
        const std::unique_ptr<void, decltype(&cmsCloseProfile)> profile(cmsCreate_sRGBProfile(), cmsCloseProfile);
        // Without a usable profile from lcms2, the tables come from CGammaLut's own functions.
        if (!profile || !lut.init(profile.get())) {
            lut.inverseLut = CGammaLut::create_sRGBInverseLut();
            lut.lut = CGammaLut::create_sRGBLut();
        }
        return lut;
    }();
    return tables;
}

void Vuzuduza::convert_FTo16U(quint16 *to, const float *from, float whitePoint, quint64 count)
{
    RowKernels::toSamples(to, from, whitePoint, count);
}

void Vuzuduza::convert_16UToF(float *to, const quint16 *from, float whitePoint, quint64 count)
{
    RowKernels::toFloats(to, from, 1 / whitePoint, count);
}

void Vuzuduza::applyExposure(BImage *image, double stops)
{
    // Each stop doubles the samples: with 1 stop, 20000 becomes 40000, and 40000 is clipped to
    // 65535.
    const float factor = float(std::exp2(stops));
    const auto *const root = image->stripes.front();
    // Taken from the first stripe but used for all, so their rows must have the same length.
    const qsizetype rowSamples = root->rowBytes / 2;
    for (BImage *stripe : image->stripes) {
        const int rows = int(stripe->pixelBytes / stripe->rowBytes);
        parallelRows(rows, rowsWorthAThread(stripe->rowBytes * 2), [&](int first, int end) {
            for (int y = first; y < end; ++y)
                RowKernels::scale(stripe->data16 + y * rowSamples, int(rowSamples), factor);
        });
    }
}
