#pragma once

namespace HDREngine {

/// The light that a sample value represents.
struct Response
{
    float weight;    ///< reliability of the value
    float logarithm; ///< ln of the exposure that results in this value
};

/// The responses for all values. Each channel may have its own.
struct ResponseTables
{
    const Response *responses;
    int channelOffset; ///< distance between the responses of two channels
    int white;         ///< level out of 255 from which samples may be clipped
};

/// One row of an exposure.
template<typename T>
struct ExposureRow
{
    const T *samples;
    float logTime; ///< ln of its exposure time
    bool hasGaps;  ///< samples of 0 are missing pixels
};

/// Calculates the radiance for one row of several exposures, with the shortest first. The result is the weighted mean
/// of the exposures up to the first that is saturated.
template<typename T>
void radianceRow(const ExposureRow<T> *exposures, int count, int pixels, const ResponseTables &tables, float *radiance);

/// Writes the log10 of the luminance, or 0 for black.
void logIntensityRow(const float *radiance, int pixels, float *logarithms);

}
