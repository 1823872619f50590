#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "HDREngine/merge/RadianceKernels.h"

#include <QString>

#include <array>
#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// Finds the light behind the exposures of a bracket, through the response curve of the camera.
class CwRecoverHDRI
{
public:
    /// A ".CCF" file: a name of 520 bytes, then for each channel the ln of the exposure behind each of 256 sample values.
    /// False when it can't be read or holds what isn't a number.
    bool readCameraCurve(const QString &path);

    /// How far a sample value is to be trusted: most in the middle, hardly near white.
    float weight(unsigned char value) const { return m_weights8[value]; }

    /// ln of the exposure behind a level of 8 bits.
    float logExposure(int channel, int level) const { return m_responses8[channel * 256 + level].logarithm; }

    /// The radiance of each pixel, and log10 of its intensity. The exposures have one size and rise; where masks
    /// remove some, the others count. False for exposures that don't fit together.
    template<typename T>
    bool constructHDRI(const BaseData<float> &radiance, const BaseData<float> &logIntensity,
                       const std::vector<ComposeData<const T>> &exposures, ProgressDelegate *delegate) const;

private:
    std::array<float, 256> m_weights8 = weights8();
    std::vector<float> m_weights16 = weights16(m_weights8);
    std::vector<Response> m_responses8;  ///< 256 for each channel
    std::vector<Response> m_responses16; ///< 16-bit pictures have the first channel's curve for all

    static std::array<float, 256> weights8();
    static std::vector<float> weights16(const std::array<float, 256> &bytes);

public:
    // --- Neither program uses what follows

    float weight16(unsigned short value) const { return m_weights16[value]; }
};

}
