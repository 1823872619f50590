#pragma once

namespace Options {

/// What Options::whitetype holds beside the presets of cameras, which have lower numbers.
enum WhiteType { ClickedWhite = 6, CustomKelvin = 7, AsShot = 8 };

/// The lights of the cameras' presets, which have no tint: incandescent, fluorescent, sunny, cloudy, shady and flash.
inline constexpr int presetKelvins[ClickedWhite] = {3000, 4200, 5200, 6000, 7000, 5400};

}
