#pragma once

namespace Options {

/// What Options::whitetype holds beside the presets of cameras, which have lower numbers.
enum WhiteType { ClickedWhite = 6, CustomKelvin = 7, AsShot = 8 };

}
