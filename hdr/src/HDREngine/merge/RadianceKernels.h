#pragma once

namespace HDREngine {

/// What each sample value tells about the light, a table for each channel; 16-bit channels share one.
struct ResponseTables
{
    const float *weight;    ///< how far to trust it
    const float *logarithm; ///< ln of the exposure that gives it
    int channelOffset;      ///< from one channel's logarithms to the next
};

/// One row of several exposures, the shortest first, with ln of their times, becomes light. The weighted mean of what the
/// exposures say, up to the first that is saturated.
template<typename T>
void radianceRow(const T *const *exposures, const float *logTimes, int count, int pixels, const ResponseTables &tables,
                 float *radiance);

/// log10 of the luminance; 0 for black.
void logIntensityRow(const float *radiance, int pixels, float *logarithms);

}
