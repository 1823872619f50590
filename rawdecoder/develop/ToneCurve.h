#pragma once

#include <array>
#include <cstdint>
#include <vector>

namespace rawdecoder {

/// A transfer curve: linear near black and a power function above, joined smoothly. Power 0.45 and toe slope 4.5 give
/// the curve of ITU-R BT.709. Power 0 selects a logarithm instead. Encodes linear light for a picture, or linearises
/// the samples of cameras that store encoded ones.
class ToneCurve
{
public:
    ToneCurve(double power, double toeSlope);

    /// Power, slope, end of the toe (encoded, then linear), offset of the power part, and area under the encoded curve.
    const std::array<double, 6> &parameters() const { return m_parameters; }

    /// Returns 65536 entries. Those from `white` on are 65535.
    std::vector<std::uint16_t> encoding(int white) const;
    std::vector<std::uint16_t> linearisation(int white) const;

private:
    std::array<double, 6> m_parameters;
};

}
