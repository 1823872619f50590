/*
 * Holds the inner loops that convolutions and blurs run over rows of samples. Each loop is written
 * once as an inlined template, which the public functions instantiate for their types or lane
 * count. weighRows and storeSamples form a chain: the first leaves the divided sums of one
 * channel, and the second adds the bias and writes them between the other channels. addToSums
 * builds the column sums of a first window, and slideSums then moves it down. Nothing is kept
 * between calls.
 */
#include "HDREngine/convolve/ConvolveKernels.h"

#include "HDREngine/convolve/SumRows.h"
#include "core/image/RowClones.h"

#include <algorithm>
#include <limits>

namespace HDREngine {

namespace {

#define ALWAYS_INLINE inline __attribute__((always_inline))

// Keeps one running sum for each lane, so the time per sample doesn't depend on the window. The
// output must not overlap the input, because samples are read again when they leave the window,
// after their averages were written. Length and size must be at least 1.
template<int Lanes>
ALWAYS_INLINE void averageLinesOf(const unsigned char *from, unsigned char *__restrict to, int length, int size, bool rounds)
{
    // An even window reaches one sample further back than ahead: with 4 samples, it covers i - 2
    // to i + 1.
    const int window = std::min(size, length);
    const int lead = window / 2;
    // Slightly more than the sum, so that exact quotients aren't truncated to the next lower integer.
    const float share = 1.f / window, more = rounds ? 0.5f * window + 0.25f : 0.5f;
    int sums[Lanes] = {};
    const auto at = [&](int i) { return from + Lanes * std::clamp(i, 0, length - 1); };
    for (int i = -lead; i < window - lead; ++i)
        for (int n = 0; n < Lanes; ++n)
            sums[n] += at(i)[n];
    for (int i = 0; i < length; ++i, to += Lanes) {
        const unsigned char *const entering = at(i - lead + window), *const leaving = at(i - lead);
        for (int n = 0; n < Lanes; ++n) {
            to[n] = static_cast<unsigned char>((float(sums[n]) + more) * share);
            sums[n] += entering[n] - leaving[n];
        }
    }
}

template<class Sum>
ALWAYS_INLINE void weighRowsOf(const Sum *const *from, const Sum *taps, int tapCount, Sum divisor, Sum *__restrict to, int count)
{
    sumRows(from, tapCount, to, count, [taps](auto &sum, int row, const auto &value) { sum += taps[row] * value; });
    if (divisor == 1)
        return;
    for (int i = 0; i < count; ++i) {
        // A double holds every 32-bit integer, and the cast cuts towards zero like an integer
        // division: -7 / 2 gives -3.
        if constexpr (std::numeric_limits<Sum>::is_integer)
            to[i] = Sum(double(to[i]) / divisor); // exact, and can be vectorised
        else
            to[i] /= divisor;
    }
}

template<class T, class Sum>
ALWAYS_INLINE void storeSamplesOf(const Sum *from, Sum bias, T *to, int count)
{
    constexpr Sum top = std::numeric_limits<T>::max();
    // The clamp has to come before the cast, because T can't hold values outside its range: for
    // bytes, 300 with a bias of -10 is stored as 255.
    for (int i = 0; i < count; ++i)
        to[3 * i] = T(std::clamp(from[i] + bias, Sum(0), top));
}

// A step may wrap around without harm: if the sum is 10, adding 3 and removing 5 adds 2^32 - 2,
// which leaves 8.
template<class T>
ALWAYS_INLINE void slideSumsOf(unsigned *__restrict sums, const T *added, const T *removed, int count)
{
    for (int i = 0; i < count; ++i)
        sums[i] += unsigned(added[i]) - removed[i];
}

template<class T>
ALWAYS_INLINE void addToSumsOf(unsigned *__restrict sums, const T *added, unsigned times, int count)
{
    for (int i = 0; i < count; ++i)
        sums[i] += times * added[i];
}

}

void averageLine(const unsigned char *from, unsigned char *to, int length, int size, bool rounds)
{
    averageLinesOf<1>(from, to, length, size, rounds);
}

GLINTMARK_ROW_CLONES
void averageLanesOf64(const unsigned char *from, unsigned char *to, int length, int size, bool rounds)
{
    averageLinesOf<averageLanes>(from, to, length, size, rounds);
}

GLINTMARK_ROW_CLONES
void weighRows(const int *const *from, const int *taps, int tapCount, int divisor, int *to, int count)
{
    weighRowsOf(from, taps, tapCount, divisor, to, count);
}

GLINTMARK_ROW_CLONES
void weighRows(const float *const *from, const float *taps, int tapCount, float divisor, float *to, int count)
{
    weighRowsOf(from, taps, tapCount, divisor, to, count);
}

GLINTMARK_ROW_CLONES
void storeSamples(const int *from, int bias, unsigned char *to, int count) { storeSamplesOf(from, bias, to, count); }

GLINTMARK_ROW_CLONES
void storeSamples(const int *from, int bias, unsigned short *to, int count) { storeSamplesOf(from, bias, to, count); }

GLINTMARK_ROW_CLONES
void storeSamples(const float *from, float bias, unsigned char *to, int count) { storeSamplesOf(from, bias, to, count); }

GLINTMARK_ROW_CLONES
void storeSamples(const float *from, float bias, unsigned short *to, int count) { storeSamplesOf(from, bias, to, count); }

GLINTMARK_ROW_CLONES
void slideSums(unsigned *sums, const unsigned char *added, const unsigned char *removed, int count)
{
    slideSumsOf(sums, added, removed, count);
}

GLINTMARK_ROW_CLONES
void slideSums(unsigned *sums, const unsigned short *added, const unsigned short *removed, int count)
{
    slideSumsOf(sums, added, removed, count);
}

GLINTMARK_ROW_CLONES
void addToSums(unsigned *sums, const unsigned char *added, unsigned times, int count) { addToSumsOf(sums, added, times, count); }

GLINTMARK_ROW_CLONES
void addToSums(unsigned *sums, const unsigned short *added, unsigned times, int count) { addToSumsOf(sums, added, times, count); }

}
