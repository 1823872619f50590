/*
 * Converts rows between XYZ or RGB and Lab, overwriting the three channels. labFromXyz() finds
 * cube roots in a table indexed by the sample itself, while rgbFromLab() calculates cubes and
 * multiplies them by the caller's matrix. Both finish reading a pixel before they write to it, as
 * its results replace its inputs.
 */
#include "color/LabKernels.h"

#include <algorithm>
#include <cmath>
#include <memory>

namespace LabKernels {

namespace {

constexpr float knee = 0.008856f; // where the lightness curve changes from a line to a cube root
constexpr float slope = 903.3f;   // of that line

/// The lightness function for each 65535th part of the white.
const float *roots()
{
    static const std::unique_ptr<const float[]> table = [] {
        std::unique_ptr<float[]> values(new float[65536]);
        for (int i = 0; i < 65536; ++i) {
            const float t = float(i) / 65535;
            values[size_t(i)] = t > knee ? std::cbrt(t) : (slope * t + 16) / 116;
        }
        return values;
    }();
    return table.get();
}

inline quint16 coded(float value, float largest, float scale)
{
    // Compares before multiplying, so that the conversion to 16 bits can't overflow.
    return value > largest ? quint16(largest * scale + 0.5f) : quint16(std::max(value, 0.0f) * scale + 0.5f);
}

inline float cubed(float root)
{
    const float cube = root * root * root;
    // A root of 16 / 116 gives 0. Smaller ones give negative values, which still enter the matrix
    // and are clipped only by sample().
    return cube < knee ? (116 * root - 16) / slope : cube;
}

inline quint16 sample(float value)
{
    return quint16(std::lrint(std::clamp(value, 0.0f, 65535.0f)));
}

}

void labFromXyz(quint16 *x, quint16 *y, quint16 *z, int pixels)
{
    const float *const root = roots();
    for (int i = 0; i < pixels; ++i) {
        const float fx = root[x[i]], fy = root[y[i]], fz = root[z[i]];
        // White has fy = 1, so L* is 100, stored as 65280. Greys have equal roots, so a* and b*
        // are 0, stored as 128 * 256 = 32768.
        x[i] = coded(116 * fy - 16, 100, 652.8f);
        y[i] = coded((fx - fy) * 500 + 128, 65535 / 256.0f, 256);
        z[i] = coded((fy - fz) * 200 + 128, 65535 / 256.0f, 256);
    }
}

void rgbFromLab(quint16 *l, quint16 *a, quint16 *b, int step, int pixels, const Factors &m)
{
    for (int i = 0; i < pixels * step; i += step) {
        const float fy = (float(l[i]) * (100 / 65280.0f) + 16) / 116;
        const float x = cubed(fy + (float(a[i]) / 256 - 128) / 500);
        const float y = cubed(fy);
        const float z = cubed(fy - (float(b[i]) / 256 - 128) / 200);
        l[i] = sample(m[0] * x + m[1] * y + m[2] * z);
        a[i] = sample(m[3] * x + m[4] * y + m[5] * z);
        b[i] = sample(m[6] * x + m[7] * y + m[8] * z);
    }
}

}
