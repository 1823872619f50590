#pragma once

#include "color/SZuravParam.h"

#include <array>

class BImage;
class QImage;

using UPixel16 = std::array<quint16, 3>;
using UPixelF = std::array<float, 3>;

/// Converts whole images, padding included, between RGB spaces of the matrix-and-curves kind and Lab.
///
/// 16-bit Lab is that of version 2 profiles: L* is the code times 100 / 65280, a* and b* are the code / 256 - 128. XYZ and
/// Lab have D50 as white.
class CZuravConversion
{
public:
    /// A tone curve's tables, as SZuravParam has them; none for linear values.
    struct Curves
    {
        const quint16 *table = nullptr;
        int count = 0;

        const quint16 *of(int channel) const { return table ? table + (count == 3 ? channel : 0) * 65536 : nullptr; }
    };

    SZuravParam param; ///< the RGB space for ConvertLabToRGBSingle()

    /// False for a space without tone curves.
    bool ConvertLabToRGBSingle(BImage *image) const;
    /// From linear RGB. Only of the image's first so many columns and rows, and the padding round them; 0: of all.
    static void ConvertMatrixRgbToLab(BImage *image, const Vector3 &white, const Matrix3 &rgbToXyz, int width = 0, int height = 0);

    /// From linear values of one space to those of another.
    static Matrix3 CreateRgbToRgbMatrix(const SZuravParam &source, const SZuravParam &destination);
    /// Samples of `white` and more are 1.0 for a planar 16-bit image without a curve; the output's white is 65535.
    static void matrixRgbToRgb_P16(BImage *image, const Matrix3 &matrix, const Curves &decode, const Curves &encode, int white = 65535,
                                   int width = 0, int height = 0);
    /// 32-bit pixels; alpha stays.
    static void matrixRgbToRgb_C8(QImage *image, const Matrix3 &matrix, const Curves &decode, const Curves &encode);

    // --- Neither program uses what follows

    static void Lab16ToLabF(const UPixel16 &in, UPixelF *out);
};
