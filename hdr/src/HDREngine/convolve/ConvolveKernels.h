#pragma once

namespace HDREngine {

/// One pass of a moving average over `size` samples. The lines are stored side by side: sample i of line n is
/// from[lanes * i + n]. At the ends, the outermost samples are repeated. Fractions are rounded or truncated.
void averageLine(const unsigned char *from, unsigned char *to, int length, int size, bool rounds);
inline constexpr int averageLanes = 64;
void averageLanesOf64(const unsigned char *from, unsigned char *to, int length, int size, bool rounds);

/// to[i] = the sum of taps[t] * from[t][i], divided by `divisor`. Integers are truncated.
void weighRows(const int *const *from, const int *taps, int tapCount, int divisor, int *to, int count);
void weighRows(const float *const *from, const float *taps, int tapCount, float divisor, float *to, int count);

/// Adds the bias, truncates fractions, clamps, and writes to every third sample.
void storeSamples(const int *from, int bias, unsigned char *to, int count);
void storeSamples(const int *from, int bias, unsigned short *to, int count);
void storeSamples(const float *from, float bias, unsigned char *to, int count);
void storeSamples(const float *from, float bias, unsigned short *to, int count);

/// sums[i] += added[i] - removed[i], modulo 2^32. So the sums of complete windows are always correct.
void slideSums(unsigned *sums, const unsigned char *added, const unsigned char *removed, int count);
void slideSums(unsigned *sums, const unsigned short *added, const unsigned short *removed, int count);
void addToSums(unsigned *sums, const unsigned char *added, unsigned times, int count);
void addToSums(unsigned *sums, const unsigned short *added, unsigned times, int count);

}
