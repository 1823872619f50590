#pragma once

#include <cstdint>

namespace HDREngine {

/// Extends a range by some values. Ignores NaN.
void extendRange(const float *values, int count, bool skipZero, float &min, float &max);

void addWeighted(const unsigned char *row, std::uint32_t weight, int count, std::uint32_t *sums);
void addWeighted(const unsigned short *row, std::uint32_t weight, int count, std::uint32_t *sums);

}
