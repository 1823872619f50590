#pragma once

#include <string_view>

/// The names of a camera in menus. `exifName`: its make and its model as in its photos, one directly behind the other.
struct CameraName
{
    std::string_view exifName, menuMake, menuModel;
};

/// Null if the camera isn't listed.
const CameraName *cameraNamed(std::string_view exifName);
/// Returns the first listed camera of a maker. Null if there is none.
const CameraName *cameraMadeBy(std::string_view exifMake);
