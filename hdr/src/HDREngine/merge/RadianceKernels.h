#pragma once

namespace HDREngine {

/// What a sample value tells about the light.
struct Response
{
    float weight;    ///< how far to trust it
    float logarithm; ///< ln of the exposure that gives it
};

/// A response for each value; channels may have their own.
struct ResponseTables
{
    const Response *responses;
    int channelOffset; ///< from one channel's to the next
    int white;         ///< of 255: from here on a sample may be burnt out
};

/// One row of an exposure.
template<typename T>
struct ExposureRow
{
    const T *samples;
    float logTime; ///< ln of its exposure time
    bool hasGaps;  ///< where samples are 0 it says nothing
};

/// One row of several exposures, the shortest first, becomes light. The weighted mean of what the exposures say, up to the first that
/// is saturated.
template<typename T>
void radianceRow(const ExposureRow<T> *exposures, int count, int pixels, const ResponseTables &tables, float *radiance);

/// log10 of the luminance; 0 for black.
void logIntensityRow(const float *radiance, int pixels, float *logarithms);

}
