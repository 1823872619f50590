#pragma once

#include <QtGlobal>

#include <vector>

/// Calculate the brightness of rows, and use it for sharpening and local contrast.
namespace DetailKernels {

/// (2 red + 5 green + blue) / 8, or one level more.
void luma(const quint16 *red, const quint16 *green, const quint16 *blue, int count, quint16 *to);
/// The luminance of linear pixels.
void luminance(const quint16 *red, const quint16 *green, const quint16 *blue, int count, quint16 *to);

struct Sharpness
{
    float amount;
    int threshold; ///< differences of this size have the full effect, those below half of it none
    int mip;
};
/// Increases the difference between each pixel and the 24 around it. The five rows of luma begin two pixels earlier.
void sharpen(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *const luma[5], const Sharpness &sharpness);

/// A wide blur of rows, which are passed from top to bottom. The weights decrease evenly from the centre to `reach`
/// pixels on each side. Calculated with integers, so that the results don't depend on the first row.
class WideBlur
{
public:
    WideBlur(int count, int reach);
    /// Takes the next row, with count + 2 * reach pixels, and returns the blurred one `reach` rows above it. For the
    /// first 2 * reach rows, there is no result yet.
    void next(const quint16 *row, quint16 *blurred);

private:
    void blurRow(const quint16 *from, quint16 *to);

    const int m_count, m_length; ///< lengths of the blurred rows and of the input rows
    const int m_means;           ///< pixels in each of two successive running means
    const int m_shift;           ///< number of the samples' lowest bits that are ignored
    const float m_weight;
    int m_row = 0;
    std::vector<quint16> m_samples, m_columns; ///< the last rows; the new one after the vertical blur
    std::vector<quint32> m_sums, m_sumsOfSums, m_lastSums, m_before;
};

/// Increases the difference between the luminance of the pixels and the blurred one by this part.
void spread(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *blurred, float strength);

}
