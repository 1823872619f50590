#pragma once

#include "core/tiff/Tiffer.h"

/// Returns whether an image without a colour profile is in Adobe RGB rather than sRGB, according to its EXIF data.
/// `main` is their main directory. Returns no value if that is unknown.
std::optional<bool> isNotedAsAdobeRgb(const Tiffer &stream, const TiffDirectory &main);
