#pragma once

#include <string_view>

/// What the menus call a camera that writes `exifName`, its make followed directly by its model, into its photos.
struct CameraName
{
    std::string_view exifName, menuMake, menuModel;
};

/// Null for a camera that isn't listed.
const CameraName *cameraNamed(std::string_view exifName);
/// The first listed camera of a maker.
const CameraName *cameraMadeBy(std::string_view exifMake);
