// From a camera's colours to linear sRGB (D65), and what that says about its balance by daylight.
#pragma once

#include <array>

namespace rawdecoder {

using Matrix3x3 = std::array<std::array<double, 3>, 3>;
/// Rows are colours of the camera, up to four.
using CameraRows = std::array<std::array<double, 3>, 4>;

/// Linear sRGB to CIE XYZ, both for D65.
inline constexpr Matrix3x3 xyzFromSrgb = {{{0.412453, 0.357580, 0.180423},
                                           {0.212671, 0.715160, 0.072169},
                                           {0.019334, 0.119193, 0.950227}}};

/// The rows that turn `in` (its first `colours` rows) back: in times the inverse of (in transposed times in).
CameraRows pseudoinverse(const CameraRows &in, int colours);

struct CameraColour
{
    /// Output rows red, green, blue; one column for each colour of the camera.
    std::array<std::array<float, 4>, 3> srgbFromCamera{};
    /// What makes daylight neutral, for each colour of the camera.
    std::array<float, 4> daylightMultipliers{};
};

/// From the matrix that turns XYZ into the camera's colours, as the makers publish it. White stays white.
CameraColour cam_xyz_coeff(const CameraRows &cameraFromXyz, int colours);

/// The same from a matrix that turns the camera's colours into ROMM RGB: its columns are the camera's three colours.
std::array<std::array<float, 4>, 3> romm_coeff(const std::array<std::array<float, 3>, 3> &rommFromCamera);

}
