#pragma once

#include <lcms2.h>

/// The tag of camera profiles that contains the table to ERIMM RGB.
inline constexpr auto erimmTable = cmsTagSignature(0x4B303633);
