#pragma once

namespace HDREngine {

/// to[i] = the sum of the squares of from[n][i].
void sumSquares(const float *const *from, int rowCount, float *to, int count);

/// A recursive Gaussian filter for sixteen lines at once: sample i of line n is lines[16 * i + n].
struct RecursiveGaussian
{
    static constexpr int lanes = 16;

    explicit RecursiveGaussian(double sigma);

    int extension; ///< number of samples needed beyond each end
    float input;
    float feedback[3];
};
void filterLines(float *lines, int count, const RecursiveGaussian &filter);

/// The data of a row for smoothing along edges. For each direction: the means, the energies of the unsmoothed samples
/// along it, and the energies of the means across it.
struct DirectionRows
{
    const float *means[4];
    const float *energies[4];
    const float *scores[4];
};
/// Writes for each sample the mean in the direction of the image's structure, and the variance along it. `blend`
/// includes a second direction if its score is nearly as high.
void followStructure(const DirectionRows &rows, float perSample, bool blend, float *smoothed, float *variance, int from, int to);

/// Convert pixels to luma and two colour differences, on a scale from 0 to 255, and back.
void toYCbCr(const unsigned char *pixels, float *Y, float *Cb, float *Cr, int count);
void toYCbCr(const unsigned short *pixels, float *Y, float *Cb, float *Cr, int count);
void fromYCbCr(const float *Y, const float *Cb, const float *Cr, unsigned char *pixels, int count);
void fromYCbCr(const float *Y, const float *Cb, const float *Cr, unsigned short *pixels, int count);

/// Updates the sums of a window's columns, and of their squares, when it moves down by one row. `removed` may be null.
void slideColumns(const float *added, const float *removed, double *sums, double *squares, int count);

}
