#pragma once

#include "rawdecoder/containers/RawScan.h"

namespace rawdecoder {

/// A camera's colours and levels that are known without reading its files.
struct CameraColours
{
    /// Make and model as identification writes them. Alternative names follow after a bar.
    const char *names;
    /// Levels of the raw samples, 0 if unknown.
    std::uint16_t black;
    std::uint16_t white;
    /// The matrix from XYZ to camera colours, x 10000: three or four rows. If the first value is 0, there is none.
    std::int16_t matrix[12];

    std::array<std::array<double, 3>, 4> cameraFromXyz() const;
};

extern const CameraColours camera_colors[];
extern const std::size_t camera_colors_count;

/// Returns the entry with the longest name that `make model` begins with. Ignores blanks and case.
const CameraColours *findCameraColours(std::string_view make, std::string_view model);

/// Sets the matrix and levels of the camera. Changes nothing if the table has no entry for it.
void adobe_coeff(RawScan &scan, std::string_view make, std::string_view model);

/// Sets the fixed matrix of one of three old cameras.
void simple_coeff(Identity &id, int index);

}
