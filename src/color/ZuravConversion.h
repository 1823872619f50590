#pragma once

#include "color/SZuravParam.h"

#include <array>

class BImage;
class QImage;

using UPixel16 = std::array<quint16, 3>;
using UPixelF = std::array<float, 3>;

/// Converts whole images, with their padding, between Lab and RGB spaces with a matrix and tone curves.
///
/// 16-bit Lab is encoded as in version 2 profiles: L* is code * 100 / 65280, a* and b* are code / 256 - 128. XYZ and
/// Lab have a D50 white, as in profile connection spaces.
class CZuravConversion
{
public:
    /// The tables of a tone curve, as in SZuravParam. Null for linear values.
    struct Curves
    {
        const quint16 *table = nullptr;
        int count = 0;

        const quint16 *of(int channel) const { return table ? table + (count == 3 ? channel : 0) * 65536 : nullptr; }
    };

    SZuravParam param; ///< the RGB space for ConvertLabToRGBSingle()

    /// Returns false if the space has no tone curves.
    bool ConvertLabToRGBSingle(BImage *image) const;
    /// Converts from linear RGB. `width`, `height`: only this part and the padding around it. 0 means the whole image.
    static void ConvertMatrixRgbToLab(BImage *image, const Vector3 &white, const Matrix3 &rgbToXyz, int width = 0, int height = 0);

    /// Returns the matrix from linear values of one space to those of another.
    static Matrix3 CreateRgbToRgbMatrix(const SZuravParam &source, const SZuravParam &destination);
    /// Converts a planar 16-bit image. Without a `decode` curve, 1.0 is `white`. The output's white is 65535.
    static void matrixRgbToRgb_P16(BImage *image, const Matrix3 &matrix, const Curves &decode, const Curves &encode, int white = 65535,
                                   int width = 0, int height = 0);
    /// Converts 32-bit pixels, without changing alpha.
    static void matrixRgbToRgb_C8(QImage *image, const Matrix3 &matrix, const Curves &decode, const Curves &encode);

    // --- Neither program uses what follows

    static void Lab16ToLabF(const UPixel16 &in, UPixelF *out);
};
