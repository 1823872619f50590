#pragma once

namespace Options {

/// Values of Options::whitetype. Lower ones are the cameras' presets.
enum WhiteType { ClickedWhite = 6, CustomKelvin = 7, AsShot = 8 };

/// The temperatures of the cameras' presets: incandescent, fluorescent, sunny, cloudy, shady and flash. Their tint is
/// always 0.
inline constexpr int presetKelvins[ClickedWhite] = {3000, 4200, 5200, 6000, 7000, 5400};

}
