#pragma once

namespace HDREngine {

/// to[i] = the sum of the squares of from[n][i].
void sumSquares(const float *const *from, int rowCount, float *to, int count);

/// Sixteen lines side by side run through the recursive bell curve: sample i of line n is lines[16 * i + n].
struct RecursiveGaussian
{
    static constexpr int lanes = 16;

    explicit RecursiveGaussian(double sigma);

    int extension; ///< how many samples beyond each end take part
    float input;
    float feedback[3];
};
void filterLines(float *lines, int count, const RecursiveGaussian &filter);

/// What smoothing along edges knows of a row: for each direction the means, the energies of the unsmoothed samples along
/// it, and the energies of the means across it.
struct DirectionRows
{
    const float *means[4];
    const float *energies[4];
    const float *scores[4];
};
/// Takes for each sample the mean of the direction in which the picture's structure runs, and the variance along it. With
/// `blend` a second direction that scores nearly as high takes part.
void followStructure(const DirectionRows &rows, float perSample, bool blend, float *smoothed, float *variance, int from, int to);

/// Pixels to luma and two colour differences, on a scale from 0 to 255, and back.
void toYCbCr(const unsigned char *pixels, float *Y, float *Cb, float *Cr, int count);
void toYCbCr(const unsigned short *pixels, float *Y, float *Cb, float *Cr, int count);
void fromYCbCr(const float *Y, const float *Cb, const float *Cr, unsigned char *pixels, int count);
void fromYCbCr(const float *Y, const float *Cb, const float *Cr, unsigned short *pixels, int count);

/// Sums of a window's columns and of their squares, as it moves down one row. `removed` may be null.
void slideColumns(const float *added, const float *removed, double *sums, double *squares, int count);

}
