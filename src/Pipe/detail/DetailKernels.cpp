#include "Pipe/detail/DetailKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <vector>

static constexpr int s_piece = 512;

GLINTMARK_ROW_CLONES
void DetailKernels::luma(const quint16 *red, const quint16 *green, const quint16 *blue, int count, quint16 *to)
{
    const auto middle = [](int a, int b) { return (a + b + 1) >> 1; };
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] = quint16(middle(green[i], middle(red[i], middle(green[i], blue[i]))));
}

[[gnu::always_inline]] static inline float luminanceOf(quint16 red, quint16 green, quint16 blue)
{
    return 0.2126f * red + 0.7152f * green + 0.0722f * blue;
}

GLINTMARK_ROW_CLONES
void DetailKernels::luminance(const quint16 *red, const quint16 *green, const quint16 *blue, int count, quint16 *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] = quint16(int(luminanceOf(red[i], green[i], blue[i]) + 0.5f));
}

GLINTMARK_ROW_CLONES
static void sharpenPiece(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *const luma[5], int first,
                         const DetailKernels::Sharpness &sharpness)
{
    // The weights are 1 2 4 2 1 both ways, with a sum of 100
    int columns[s_piece + 4];
    const quint16 *const above2 = luma[0] + first, *const above = luma[1] + first, *const own = luma[2] + first,
                  *const below = luma[3] + first, *const below2 = luma[4] + first;
#pragma GCC ivdep
    for (int i = 0; i < count + 4; ++i)
        columns[i] = above2[i] + below2[i] + 2 * (above[i] + below[i]) + 4 * own[i];
    const float amount = sharpness.amount, full = float(sharpness.threshold), none = float(sharpness.threshold / 2);
    const float slope = none > 0 ? 1 / none : 0;
    const int mip = sharpness.mip;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const int around = columns[i] + columns[i + 4] + 2 * (columns[i + 1] + columns[i + 3]) + 4 * columns[i + 2];
        const float detail = (float(own[i + 2]) - float(around) * 0.01f) * amount, size = std::abs(detail);
        const float kept = size >= full ? detail : size < none ? 0 : (size - none) * detail * slope;
        int added = int(kept + std::copysign(0.5f, kept)) >> mip;
        added += mip ? added >> 1 : 0; // reduced pictures have lost part of their detail
        const auto moved = [added](quint16 value) { return quint16(std::min(std::max(value + added, 0), 65535)); };
        red[i] = moved(red[i]);
        green[i] = moved(green[i]);
        blue[i] = moved(blue[i]);
    }
}

void DetailKernels::sharpen(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *const luma[5], const Sharpness &sharpness)
{
    for (int i = 0; i < count; i += s_piece)
        sharpenPiece(red + i, green + i, blue + i, std::min(count - i, s_piece), luma, i, sharpness);
}

// The wide blur is two running means of reach + 1 pixels, one after the other. Sums may overflow on the way, as only their
// differences count; the last has to fit, so that with more than 256 pixels the lowest bits of the samples are left out.

static int leftOutBits(int length)
{
    int bits = 0;
    while (length > 256 << bits / 2)
        bits += 2;
    return bits;
}

[[gnu::always_inline]] static inline quint16 mean(quint32 sum, float weight)
{
    return quint16(int(std::min(float(int(sum >> 1)) * weight + 0.5f, 65535.0f)));
}
static float weightOf(int length, int shift) { return float(2 << shift) / (float(length) * float(length)); }

GLINTMARK_ROW_CLONES
static void addRow(quint32 *sum, const quint16 *entering, const quint16 *leaving, int shift, quint32 *to, int length)
{
#pragma GCC ivdep
    for (int i = 0; i < length; ++i)
        to[i] = sum[i] += quint32(entering[i] >> shift) - quint32(leaving[i] >> shift);
}

GLINTMARK_ROW_CLONES
static void addMeans(quint32 *sum, const quint32 *entering, const quint32 *leaving, float weight, quint16 *to, int length)
{
#pragma GCC ivdep
    for (int i = 0; i < length; ++i) {
        const quint32 now = sum[i] + entering[i];
        to[i] = mean(now, weight);
        sum[i] = now - leaving[i];
    }
}

void DetailKernels::blurColumns(const quint16 *from, int length, int rows, int reach, quint16 *to)
{
    const int means = reach + 1, shift = leftOutBits(means);
    const float weight = weightOf(means, shift);
    const std::vector<quint16> nothing(size_t(length), 0);
    std::vector<quint32> sum(size_t(length), 0);
    const auto first = std::make_unique_for_overwrite<quint32[]>(size_t(length) * size_t(rows + reach));
    for (int y = 0; y < rows + 2 * reach; ++y) {
        const quint16 *const leaving = y < means ? nothing.data() : from + qsizetype(y - means) * length;
        addRow(sum.data(), from + qsizetype(y) * length, leaving, shift, first.get() + qsizetype(std::max(y - reach, 0)) * length, length);
    }
    std::fill(sum.begin(), sum.end(), 0);
    for (int y = 0; y < reach; ++y) {
        for (int i = 0; i < length; ++i)
            sum[size_t(i)] += first[size_t(y) * size_t(length) + size_t(i)];
    }
    for (int y = 0; y < rows; ++y) {
        const quint32 *const leaving = first.get() + qsizetype(y) * length;
        addMeans(sum.data(), leaving + qsizetype(reach) * length, leaving, weight, to + qsizetype(y) * length, length);
    }
}

void DetailKernels::blurRow(const quint16 *from, int count, int reach, quint16 *to)
{
    const int means = reach + 1, shift = leftOutBits(means);
    const float weight = weightOf(means, shift);
    std::vector<quint32> first(size_t(count + reach));
    quint32 sum = 0;
    for (int i = 0; i < reach; ++i)
        sum += quint32(from[i] >> shift);
    for (int i = 0; i < count + reach; ++i) {
        sum += quint32(from[i + reach] >> shift);
        first[size_t(i)] = sum;
        sum -= quint32(from[i] >> shift);
    }
    sum = 0;
    for (int i = 0; i < reach; ++i)
        sum += first[size_t(i)];
    for (int i = 0; i < count; ++i) {
        sum += first[size_t(i + reach)];
        to[i] = mean(sum, weight);
        sum -= first[size_t(i)];
    }
}

GLINTMARK_ROW_CLONES
void DetailKernels::spread(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *blurred, float strength)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const float own = luminanceOf(red[i], green[i], blue[i]);
        const float factor = 1 + (own - float(blurred[i])) * strength / std::max(own, 0.01f);
        const auto scaled = [factor](quint16 value) { return quint16(int(std::min(std::max(value * factor, 0.0f), 65535.0f))); };
        red[i] = scaled(red[i]);
        green[i] = scaled(green[i]);
        blue[i] = scaled(blue[i]);
    }
}
