#pragma once

#include <array>
#include <cstdint>
#include <vector>

namespace rawdecoder {

/// A transfer curve that is linear near black and a power above, the two joined smoothly: power 0.45 and toe slope 4.5
/// give the curve of ITU-R BT.709. Power 0 means a logarithm instead. It encodes linear light for a picture, or
/// linearises the samples of cameras that store encoded ones.
class ToneCurve
{
public:
    ToneCurve(double power, double toeSlope);

    /// Power, slope, where the toe ends (encoded, then linear), the offset of the power part, and the encoded curve's area.
    const std::array<double, 6> &parameters() const { return m_parameters; }

    /// 65536 entries; those from `white` on are 65535.
    std::vector<std::uint16_t> encoding(int white) const;
    std::vector<std::uint16_t> linearisation(int white) const;

private:
    std::array<double, 6> m_parameters;
};

}
