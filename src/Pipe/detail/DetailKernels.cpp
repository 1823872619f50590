#include "Pipe/detail/DetailKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <bit>
#include <cmath>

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

/// Returns the nearest integer, and the even one of two. Limited to two million, which makes no difference, as the
/// samples reach their own limits long before.
[[gnu::always_inline]] static inline int nearest(float value)
{
    constexpr float most = 1 << 21, noFractions = 12582912; // 1.5 * 2^23: added numbers end up in the lowest bits
    return std::bit_cast<int>(std::min(std::max(value, -most), most) + noFractions) - std::bit_cast<int>(noFractions);
}

GLINTMARK_ROW_CLONES
static void sharpenPiece(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *const luma[5], int first,
                         const DetailKernels::Sharpness &sharpness)
{
    // The weights are 1 2 4 2 1 in both directions, with a sum of 100.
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
        int added = nearest(kept) >> mip;
        added += mip ? added >> 1 : 0; // reduced pictures have lost some detail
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

// Intermediate sums may overflow, as only their differences count. The final sum has to fit: for means of more than 256
// pixels, the lowest bits of the samples are ignored.

static int leftOutBits(int means)
{
    int bits = 0;
    while (means > 256 << bits / 2)
        bits += 2;
    return bits;
}

[[gnu::always_inline]] static inline quint16 mean(quint32 sum, float weight)
{
    return quint16(int(std::min(float(int(sum >> 1)) * weight + 0.5f, 65535.0f)));
}

DetailKernels::WideBlur::WideBlur(int count, int reach)
    : m_count(count), m_length(count + 2 * reach), m_means(reach + 1), m_shift(leftOutBits(m_means))
    , m_weight(float(2 << m_shift) / (float(m_means) * float(m_means)))
    , m_samples(size_t(m_length) * size_t(m_means)), m_columns(size_t(m_length))
    , m_sums(size_t(m_length)), m_sumsOfSums(size_t(m_length)), m_lastSums(m_samples.size()), m_before(size_t(m_length) + 1)
{
}

/// Adds a row to the running sums of each column. `samples` and `lastSums` contain the values of the oldest row, which
/// is subtracted and then replaced by the new one.
GLINTMARK_ROW_CLONES
static void addRow(const quint16 *entering, quint16 *samples, quint32 *lastSums, int length, int shift, float weight, quint32 *sums,
                   quint32 *sumsOfSums, quint16 *means)
{
#pragma GCC ivdep
    for (int i = 0; i < length; ++i) {
        const quint32 sum = sums[i] + quint32(entering[i] >> shift) - quint32(samples[i] >> shift);
        const quint32 sumOfSums = sumsOfSums[i] + sum - lastSums[i];
        samples[i] = entering[i];
        lastSums[i] = sums[i] = sum;
        sumsOfSums[i] = sumOfSums;
        means[i] = mean(sumOfSums, weight);
    }
}

void DetailKernels::WideBlur::next(const quint16 *row, quint16 *blurred)
{
    const qsizetype place = qsizetype(m_row++ % m_means) * m_length;
    addRow(row, m_samples.data() + place, m_lastSums.data() + place, m_length, m_shift, m_weight, m_sums.data(), m_sumsOfSums.data(),
           m_columns.data());
    if (m_row >= 2 * m_means - 1)
        blurRow(m_columns.data(), blurred);
}

/// Sets `before` to the sum of all values before each position. Both arrays may be the same.
template<class Value> static void addUp(const Value *values, int count, int shift, quint32 *before)
{
    quint32 sum = 0;
    for (int i = 0; i < count; ++i) {
        const quint32 value = quint32(values[i] >> shift);
        before[i] = sum;
        sum += value;
    }
    before[count] = sum;
}

GLINTMARK_ROW_CLONES
static void sumsBetween(const quint32 *before, int means, int count, quint32 *sums)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        sums[i] = before[i + means] - before[i];
}

GLINTMARK_ROW_CLONES
static void meansBetween(const quint32 *before, int means, int count, float weight, quint16 *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] = mean(before[i + means] - before[i], weight);
}

void DetailKernels::WideBlur::blurRow(const quint16 *from, quint16 *to)
{
    quint32 *const before = m_before.data();
    const int sums = m_length - m_means + 1;
    addUp(from, m_length, m_shift, before);
    sumsBetween(before, m_means, sums, before);
    addUp(before, sums, 0, before);
    meansBetween(before, m_means, m_count, m_weight, to);
}

GLINTMARK_ROW_CLONES
void DetailKernels::spread(quint16 *red, quint16 *green, quint16 *blue, int count, const quint16 *blurred, float strength)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const float own = std::max(luminanceOf(red[i], green[i], blue[i]), 0.01f);
        const float change = (own - float(blurred[i])) * strength;
        // Pixels that get darker approach black, but never reach it.
        const float factor = (own + std::max(change, 0.0f)) / (own - std::min(change, 0.0f));
        const auto scaled = [factor](quint16 value) { return quint16(int(std::min(std::max(value * factor, 0.0f), 65535.0f))); };
        red[i] = scaled(red[i]);
        green[i] = scaled(green[i]);
        blue[i] = scaled(blue[i]);
    }
}
