/*
 * Does the arithmetic on rows of samples: converts pixels to luma and two colour differences and
 * back, blurs lines, smooths along the highest-scoring of four directions, and keeps the sums of a
 * sliding window. The functions hold no state of their own; callers own the buffers.
 * RecursiveGaussian computes its coefficients once, and filterLines applies them in place to
 * sixteen interleaved lines. Both sample types share one conversion template, which brings them to
 * the same scale.
 */
#include "HDREngine/noise/PlaneKernels.h"

#include "HDREngine/convolve/SumRows.h"
#include "core/image/RowClones.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace HDREngine {

namespace {

// Forced inlining puts the templates' loops inside the functions marked GLINTMARK_ROW_CLONES, so
// that what the macro sets for a function covers its loop too.
#define ALWAYS_INLINE inline __attribute__((always_inline))

// 65535 / 257 = 255, so full scale is 255 for both sample types.
template<class T>
constexpr float perLevel = sizeof(T) == 2 ? 257 : 1;

template<class T>
ALWAYS_INLINE void toYCbCrOf(const T *pixels, float *__restrict Y, float *__restrict Cb, float *__restrict Cr, int count)
{
    for (int i = 0; i < count; ++i) {
        const float r = pixels[3 * i] / perLevel<T>, g = pixels[3 * i + 1] / perLevel<T>, b = pixels[3 * i + 2] / perLevel<T>;
        const float y = 0.299f * r + 0.587f * g + 0.114f * b;
        Y[i] = y;
        // Scaled to span -127.5 to 127.5: pure blue has y = 0.114 * 255 = 29.07, and (255 - 29.07)
        // * 0.5 / 0.886 = 127.5.
        Cb[i] = (b - y) * (0.5f / 0.886f);
        Cr[i] = (r - y) * (0.5f / 0.701f);
    }
}

template<class T>
ALWAYS_INLINE void fromYCbCrOf(const float *Y, const float *Cb, const float *Cr, T *__restrict pixels, int count)
{
    static constexpr float top = std::numeric_limits<T>::max();
    // Adding 0.5 makes the cast round to nearest. The clamp must come first, because casting a
    // float beyond the range of T is undefined.
    const auto toSample = [](float value) { return T(std::clamp(value * perLevel<T> + 0.5f, 0.f, top)); };
    for (int i = 0; i < count; ++i) {
        const float r = Y[i] + 1.402f * Cr[i];
        const float b = Y[i] + 1.772f * Cb[i];
        pixels[3 * i] = toSample(r);
        pixels[3 * i + 1] = toSample(Y[i] - (0.299f * 1.402f / 0.587f) * Cr[i] - (0.114f * 1.772f / 0.587f) * Cb[i]);
        pixels[3 * i + 2] = toSample(b);
    }
}

}

GLINTMARK_ROW_CLONES
void sumSquares(const float *const *from, int rowCount, float *to, int count)
{
    sumRows(from, rowCount, to, count, [](auto &sum, int, const auto &value) { sum += value * value; });
}

RecursiveGaussian::RecursiveGaussian(double sigma)
{
    const double adjusted = sigma + 0.3055845;
    // The reach grows with sigma: 4.0 gives 3 * 4.3055845 + 1 = 13.9, cut to 13.
    extension = std::max(3, int(3 * adjusted + 1));
    // The root serves small sigmas only; its argument would turn negative from about 3.72 on.
    const double q = adjusted >= 2.5 ? 0.98711 * adjusted - 0.9633 : 3.97156 - 4.14554 * std::sqrt(1 - 0.26891 * adjusted);
    const double q2 = q * q;
    const double q3 = q2 * q;
    const double b0 = 1.57825 + 2.44413 * q + 1.4281 * q2 + 0.422205 * q3;
    feedback[0] = float((2.44413 * q + 2.85619 * q2 + 1.26661 * q3) / b0);
    feedback[1] = float((-1.4281 * q2 - 1.26661 * q3) / b0);
    feedback[2] = float(0.422205 * q3 / b0);
    // All four weights add up to 1, so a constant line passes unchanged.
    input = 1 - (feedback[0] + feedback[1] + feedback[2]);
}

GLINTMARK_ROW_CLONES
void filterLines(float *lines, int count, const RecursiveGaussian &filter)
{
    constexpr int lanes = RecursiveGaussian::lanes;
    const float b = filter.input, a1 = filter.feedback[0], a2 = filter.feedback[1], a3 = filter.feedback[2];
    // Filters down, and then up again. All samples before the start count as equal to the first one.
    for (const int step : {lanes, -lanes}) {
        float *samples = step > 0 ? lines : lines + lanes * (count - 1);
        // The last three outputs, newest first. They are loaded from a sample, so count must be at
        // least 1.
        float f1[lanes], f2[lanes], f3[lanes];
        for (int n = 0; n < lanes; ++n)
            f1[n] = f2[n] = f3[n] = samples[n];
        for (int i = 0; i < count; ++i, samples += step) {
            for (int n = 0; n < lanes; ++n) {
                // The bracketed part needs nothing from the step just before; only a1 * f1 has to
                // wait for it.
                const float f = (b * samples[n] + a3 * f3[n] + a2 * f2[n]) + a1 * f1[n];
                f3[n] = f2[n];
                f2[n] = f1[n];
                f1[n] = f;
                samples[n] = f;
            }
        }
    }
}

GLINTMARK_ROW_CLONES
void followStructure(const DirectionRows &rows, float perSample, bool blend, float *__restrict smoothed, float *__restrict variance, int from, int to)
{
    const float *const m0 = rows.means[0], *const m1 = rows.means[1], *const m2 = rows.means[2], *const m3 = rows.means[3];
    const float *const e0 = rows.energies[0], *const e1 = rows.energies[1], *const e2 = rows.energies[2], *const e3 = rows.energies[3];
    const float *const s0 = rows.scores[0], *const s1 = rows.scores[1], *const s2 = rows.scores[2], *const s3 = rows.scores[3];
    const float blended = blend ? 1 : 0;
    for (int i = from; i < to; ++i) {
        // Directions 2 and 3 are ranked first, then 0 and 1 are offered. On equal scores the
        // earlier candidate stays.
        const bool anti = s3[i] > s2[i];
        float score = anti ? s3[i] : s2[i], mean = anti ? m3[i] : m2[i], energy = anti ? e3[i] : e2[i];
        float secondScore = anti ? s2[i] : s3[i], secondMean = anti ? m2[i] : m3[i];
        const auto offer = [&](float s, float m, float e) {
            const bool best = s > score, second = s > secondScore;
            // Second place is updated before first, since a beaten leader moves down to it.
            secondScore = best ? score : second ? s : secondScore;
            secondMean = best ? mean : second ? m : secondMean;
            score = best ? s : score;
            mean = best ? m : mean;
            energy = best ? e : energy;
        };
        offer(s0[i], m0[i], e0[i]);
        offer(s1[i], m1[i], e1[i]);
        // The floor on the divisor gives 0 instead of NaN when all scores are 0.
        const float ratio = secondScore / std::max(score, std::numeric_limits<float>::min());
        // Scores of 10 and 8 give ratio 0.8 and weight 0.512, so the second mean makes up 0.512 /
        // 1.512, about a third. At half the best score or less it has no part.
        const float weight = ratio > 0.5f ? blended * ratio * ratio * ratio : 0.f;
        smoothed[i] = (weight * secondMean + mean) / (weight + 1);
        // Comes from the best direction alone, even where smoothed is a blend of two.
        variance[i] = perSample * energy - mean * mean;
    }
}

GLINTMARK_ROW_CLONES
void toYCbCr(const unsigned char *pixels, float *Y, float *Cb, float *Cr, int count) { toYCbCrOf(pixels, Y, Cb, Cr, count); }

GLINTMARK_ROW_CLONES
void toYCbCr(const unsigned short *pixels, float *Y, float *Cb, float *Cr, int count) { toYCbCrOf(pixels, Y, Cb, Cr, count); }

GLINTMARK_ROW_CLONES
void fromYCbCr(const float *Y, const float *Cb, const float *Cr, unsigned char *pixels, int count) { fromYCbCrOf(Y, Cb, Cr, pixels, count); }

GLINTMARK_ROW_CLONES
void fromYCbCr(const float *Y, const float *Cb, const float *Cr, unsigned short *pixels, int count) { fromYCbCrOf(Y, Cb, Cr, pixels, count); }

GLINTMARK_ROW_CLONES
void slideColumns(const float *added, const float *removed, double *__restrict sums, double *__restrict squares, int count)
{
    if (removed) {
        for (int i = 0; i < count; ++i) {
            // Widened before squaring, because a double holds the square of a float exactly. With
            // 12 in and 10 out, sums grows by 2 and squares by 44.
            const double in = added[i], out = removed[i];
            sums[i] += in - out;
            squares[i] += in * in - out * out;
        }
    } else {
        for (int i = 0; i < count; ++i) {
            const double in = added[i];
            sums[i] += in;
            squares[i] += in * in;
        }
    }
}

}
