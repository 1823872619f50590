#pragma once

#include <QtGlobal>

#include <vector>

/// Rows of brightness, and what sharpening and local contrast make of them.
namespace DetailKernels {

/// (2 red + 5 green + blue) / 8, or a level more.
void luma(const quint16 *red, const quint16 *green, const quint16 *blue, int count, quint16 *to);
/// The brightness of linear pixels.
void luminance(const quint16 *red, const quint16 *green, const quint16 *blue, int count, quint16 *to);

struct Sharpness
{
    float amount;
    int threshold; ///< differences of that size count in full, of half of it not at all
    int mip;
};
/// Lets pixels stand out from the 24 around each. The five rows of luma begin two pixels earlier.
void sharpen(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *const luma[5], const Sharpness &sharpness);

/// A wide blur of rows that come from top to bottom: means with weights that fall evenly from the middle to `reach` pixels on
/// either side. Whole numbers, so that the results don't depend on where they begin.
class WideBlur
{
public:
    WideBlur(int count, int reach);
    /// Takes the next row, of count + 2 * reach pixels, and gives the blurred one `reach` rows above it. That is no good before
    /// 2 * reach rows have gone.
    void next(const quint16 *row, quint16 *blurred);

private:
    void blurRow(const quint16 *from, quint16 *to);

    const int m_count, m_length; ///< of blurred rows, and of those that come
    const int m_means;           ///< pixels in each of two running means, one after the other
    const int m_shift;           ///< bits of the samples that are left out
    const float m_weight;
    int m_row = 0;
    std::vector<quint16> m_samples, m_columns; ///< the last rows; the new one, blurred up and down
    std::vector<quint32> m_sums, m_sumsOfSums, m_lastSums, m_before;
};

/// Moves the luminance of pixels away from a blurred one, by that part of their distance.
void spread(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *blurred, float strength);

}
