/*
 * Converts images in place between RGB spaces and between RGB and Lab, using the row loops of
 * RowKernels and LabKernels. RGB conversions decode with a table, multiply by a matrix and encode
 * with another table, while the Lab conversions pass through XYZ relative to the white.
 * forPaddedRows() walks planar images, and the 32-bit and interleaved ones have their own loops.
 * ConvertLabToRGBSingle() depends on `param`, which has to be initialized before.
 */
#include "color/ZuravConversion.h"

#include "color/LabKernels.h"
#include "color/RowKernels.h"
#include "core/image/BImage.h"
#include "core/image/RowBands.h"

#include <QImage>

#include <vector>

namespace {

using RowKernels::ColorMatrix;

ColorMatrix scaledMatrix(const Matrix3 &matrix, int white)
{
    ColorMatrix scaled{};
    // Scales the input's white to 65535: with a `white` of 16383, the factors are about 4 times as
    // large.
    for (size_t i = 0; i < 9; ++i)
        scaled.factor[i] = float(matrix[i / 3][i % 3] * 65535 / white);
    scaled.inputLimit = float(white);
    return scaled;
}

/// Calls work(red, green, blue, pixels) for each row of a planar image, with its padding.
template<typename Work>
void forPaddedRows(BImage *image, int width, int height, Work work)
{
    // A width of 100 with a pad of 2 makes 104 columns. The height below is limited for each
    // stripe separately.
    const int columns = (width > 0 ? std::min(width, image->width) : image->width) + 2 * image->pad;
    for (BImage *stripe : image->stripes) {
        const int rows = (height > 0 ? std::min(height, stripe->height) : stripe->height) + 2 * stripe->padLines;
        const qsizetype plane = stripe->planeBytes / 2, step = stripe->rowBytes / 2;
        parallelRows(rows, rowsWorthAThread(qsizetype(stripe->rowBytes) * 3), [&](int first, int end) {
            // Several rows at once, as the last pixels of a single row are too few for the processor's vectors
            const int atOnce = columns == step ? 8 : 1;
            for (int y = first; y < end; y += atOnce) {
                // There is no offset for the padding, so `data16` must point to its first sample.
                quint16 *const row = stripe->data16 + y * step;
                // Rows without a gap between them form one long run. In a band of 20 rows, the
                // runs have 8, 8 and 4 rows.
                work(row, row + plane, row + 2 * plane, columns * std::min(atOnce, end - y));
            }
        });
    }
}

}

Matrix3 CZuravConversion::CreateRgbToRgbMatrix(const SZuravParam &source, const SZuravParam &destination)
{
    // From right to left: linear source to XYZ, then XYZ to linear destination.
    return destination.xyzToRgb * source.rgbToXyz;
}

void CZuravConversion::matrixRgbToRgb_P16(BImage *image, const Matrix3 &matrix, const Curves &decode, const Curves &encode, int white,
                                          int width, int height)
{
    const ColorMatrix scaled = scaledMatrix(matrix, white);
    forPaddedRows(image, width, height, [&](quint16 *red, quint16 *green, quint16 *blue, int pixels) {
        quint16 *const channels[] = {red, green, blue};
        // The loop is skipped entirely for linear input. The tables have to come before the
        // matrix, which is only right for linear values.
        for (int c = 0; decode.table && c < 3; ++c)
            RowKernels::lookUp(channels[c], pixels, decode.of(c));
        RowKernels::multiply(red, green, blue, pixels, scaled);
        for (int c = 0; encode.table && c < 3; ++c)
            RowKernels::lookUp(channels[c], pixels, encode.of(c));
    });
}

void CZuravConversion::matrixRgbToRgb_C8(QImage *image, const Matrix3 &matrix, const Curves &decode, const Curves &encode)
{
    // Calculates with 16 bits, as 8 bits are too few for linear values, and would cause steps in shadows.
    const ColorMatrix scaled = scaledMatrix(matrix, 65535);
    const auto decoded = [&](int channel, quint32 byte) {
        const quint16 *const table = decode.of(channel);
        // 255 * 257 is 65535, so bytes spread evenly over the whole 16-bit range.
        return quint16(table ? table[byte * 257] : byte * 257);
    };
    const auto encoded = [&](int channel, quint16 sample) {
        const quint16 *const table = encode.of(channel);
        // Adding 32767 rounds to the nearest byte, so that 128, spread to 32896, returns to 128.
        // The product fits into 32 bits.
        return ((table ? table[sample] : sample) * 255u + 32767) / 65535;
    };
    // Decodes the 256 possible bytes in advance, so that the pixel loop needs only small tables.
    std::array<std::array<quint16, 256>, 3> fromByte;
    for (quint32 i = 0; i < 256; ++i) {
        for (int c = 0; c < 3; ++c)
            fromByte[size_t(c)][i] = decoded(c, i);
    }
    const int width = image->width();
    // Called once before the threads start, as bits() makes a QImage detach from data it shares.
    uchar *const bits = image->bits();
    const qsizetype step = image->bytesPerLine();
    parallelRows(image->height(), rowsWorthAThread(step * 3), [&](int first, int end) {
        // Each band has its own buffer, with the channels apart as multiply() requires.
        std::vector<quint16> samples(size_t(width) * 3);
        quint16 *const red = samples.data(), *const green = red + width, *const blue = green + width;
        for (int y = first; y < end; ++y) {
            auto *const pixels = reinterpret_cast<quint32 *>(bits + y * step);
            for (int x = 0; x < width; ++x) {
                red[x] = fromByte[0][pixels[x] >> 16 & 255];
                green[x] = fromByte[1][pixels[x] >> 8 & 255];
                blue[x] = fromByte[2][pixels[x] & 255];
            }
            RowKernels::multiply(red, green, blue, width, scaled);
            for (int x = 0; x < width; ++x)
                pixels[x] = (pixels[x] & 0xff000000u) | encoded(0, red[x]) << 16 | encoded(1, green[x]) << 8 | encoded(2, blue[x]);
        }
    });
}

void CZuravConversion::ConvertMatrixRgbToLab(BImage *image, const Vector3 &white, const Matrix3 &rgbToXyz, int width, int height)
{
    if (!image)
        return;
    // Dividing by the white makes it 1.0 in each component, which is the 65535 that labFromXyz()
    // expects.
    const ColorMatrix toWhite = scaledMatrix(diagonal({1 / white[0], 1 / white[1], 1 / white[2]}) * rgbToXyz, 65535);
    forPaddedRows(image, width, height, [&](quint16 *red, quint16 *green, quint16 *blue, int pixels) {
        RowKernels::multiply(red, green, blue, pixels, toWhite);
        LabKernels::labFromXyz(red, green, blue, pixels);
    });
}

bool CZuravConversion::ConvertLabToRGBSingle(BImage *image) const
{
    // Checked before any pixel is changed, so the image is still intact after a failure.
    if (!param.gammaLut)
        return false;
    LabKernels::Factors fromXyz{};
    // The kernel's XYZ is relative to the white, so it is multiplied by the white before the
    // matrix to RGB.
    const Matrix3 matrix = param.xyzToRgb * diagonal(param.whitePoint);
    for (size_t i = 0; i < 9; ++i)
        fromXyz[i] = float(matrix[i / 3][i % 3] * 65535);
    const Curves encode{param.gammaLut.get(), param.numCurves};

    const auto convert = [&](quint16 *l, quint16 *a, quint16 *b, int step, int pixels) {
        LabKernels::rgbFromLab(l, a, b, step, pixels, fromXyz);
        for (int x = 0; x < pixels * step; x += step) {
            // The kernel has left linear red, green and blue in place of L*, a* and b*.
            l[x] = encode.of(0)[l[x]];
            a[x] = encode.of(1)[a[x]];
            b[x] = encode.of(2)[b[x]];
        }
    };
    if (image->planar) {
        forPaddedRows(image, 0, 0, [&](quint16 *l, quint16 *a, quint16 *b, int pixels) { convert(l, a, b, 1, pixels); });
        return true;
    }
    for (BImage *stripe : image->stripes) {
        for (int y = 0; y < stripe->height + 2 * stripe->padLines; ++y) {
            quint16 *const row = stripe->data16 + y * qsizetype(stripe->rowBytes / 2);
            // The three pointers start at neighbouring samples and advance by whole pixels, so any
            // further samples of a pixel stay unchanged.
            convert(row, row + 1, row + 2, stripe->nextPixel16, stripe->width + 2 * stripe->pad);
        }
    }
    return true;
}

void CZuravConversion::Lab16ToLabF(const UPixel16 &in, UPixelF *out)
{
    // 65280 becomes an L* of 100, and 32768 becomes an a* or b* of 0.
    if (out)
        *out = {float(in[0]) * 100 / 65280, float(in[1]) / 256 - 128, float(in[2]) / 256 - 128};
}
