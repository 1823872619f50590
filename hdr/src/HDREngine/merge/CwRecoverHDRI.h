#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "HDREngine/merge/RadianceKernels.h"

#include <QString>

#include <array>
#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// Calculates the radiance of a scene from the exposures of a bracket and the camera's response curve.
class CwRecoverHDRI
{
public:
    /// Reads a ".CCF" file: a name of 520 bytes, and then for each channel the ln of the exposure for each of 256
    /// sample values. Returns false if the file can't be read, or contains infinite numbers or NaN.
    bool readCameraCurve(const QString &path);

    /// The reliability of a sample value: highest in the middle, and almost 0 near white.
    float weight(unsigned char value) const { return m_weights8[value]; }

    /// Returns the ln of the exposure for an 8-bit level.
    float logExposure(int channel, int level) const { return m_responses8[channel * 256 + level].logarithm; }

    /// Calculates the radiance of each pixel, and the log10 of its intensity. The exposures must have the same size,
    /// and be sorted from dark to bright. Where masks remove some of them, the others are used. Returns false if the
    /// exposures don't match.
    template<typename T>
    bool constructHDRI(const BaseData<float> &radiance, const BaseData<float> &logIntensity,
                       const std::vector<ComposeData<const T>> &exposures, ProgressDelegate *delegate) const;

private:
    std::array<float, 256> m_weights8 = weights8();
    std::vector<float> m_weights16 = weights16(m_weights8);
    std::vector<Response> m_responses8;  ///< 256 per channel
    std::vector<Response> m_responses16; ///< 16-bit images use the curve of the first channel for all channels

    static std::array<float, 256> weights8();
    static std::vector<float> weights16(const std::array<float, 256> &bytes);

public:
    // --- Neither program uses what follows

    float weight16(unsigned short value) const { return m_weights16[value]; }
};

}
