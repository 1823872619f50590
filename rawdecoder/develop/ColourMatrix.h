// Conversion from a camera's colours to linear sRGB (D65), and the white balance for daylight derived from it.
#pragma once

#include <array>

namespace rawdecoder {

using Matrix3x3 = std::array<std::array<double, 3>, 3>;
/// One row per camera colour, up to four.
using CameraRows = std::array<std::array<double, 3>, 4>;

/// Matrix from linear sRGB to CIE XYZ, both for D65.
inline constexpr Matrix3x3 xyzFromSrgb = {{{0.412453, 0.357580, 0.180423},
                                           {0.212671, 0.715160, 0.072169},
                                           {0.019334, 0.119193, 0.950227}}};

/// Returns the pseudoinverse of the first `colours` rows of `in`, transposed: in x inverse(transposed(in) x in).
CameraRows pseudoinverse(const CameraRows &in, int colours);

struct CameraColour
{
    /// Rows: red, green, blue. One column per camera colour.
    std::array<std::array<float, 4>, 3> srgbFromCamera{};
    /// Multipliers that make daylight neutral, one per camera colour.
    std::array<float, 4> daylightMultipliers{};
};

/// Computes the conversion from the matrix that makers publish (XYZ to camera colours). White stays white.
CameraColour cam_xyz_coeff(const CameraRows &cameraFromXyz, int colours);

/// Computes the matrix to linear sRGB from one that converts the camera's three colours to ROMM RGB.
std::array<std::array<float, 4>, 3> romm_coeff(const std::array<std::array<float, 3>, 3> &rommFromCamera);

}
