#pragma once

#include "rawdecoder/containers/RawScan.h"

namespace rawdecoder {

/// What is known of a camera's colours and levels without looking into its files.
struct CameraColours
{
    /// Make and model as identification writes them; alternative names follow after a bar.
    const char *names;
    /// Levels of the raw samples, 0 where none is known.
    std::uint16_t black;
    std::uint16_t white;
    /// XYZ to camera, x 10000: three rows, or four for a sensor with four colours. A first 0: no matrix.
    std::int16_t matrix[12];

    std::array<std::array<double, 3>, 4> cameraFromXyz() const;
};

extern const CameraColours camera_colors[];
extern const std::size_t camera_colors_count;

/// The entry whose name is the longest that `make model` begins with. Blanks and upper or lower case don't matter.
const CameraColours *findCameraColours(std::string_view make, std::string_view model);

/// Takes matrix and levels of that camera. Without an entry all stays as it is.
void adobe_coeff(RawScan &scan, std::string_view make, std::string_view model);

/// Fixed matrices of three old cameras.
void simple_coeff(Identity &id, int index);

}
