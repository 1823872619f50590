#pragma once

#include "core/tiff/Tiffer.h"

/// Whether a picture without a profile is in Adobe RGB rather than sRGB, by the EXIF data that begin with the main directory. Nothing
/// when they don't tell.
std::optional<bool> isNotedAsAdobeRgb(const Tiffer &stream, const TiffDirectory &main);
