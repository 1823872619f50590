#pragma once

#include <cstdint>
#include <span>

namespace rawdecoder {

/// Nikon scrambles the white balance in its maker notes with the camera's serial number and shutter count.
void unscrambleNikon(std::span<std::uint8_t> block, std::uint32_t serial, std::uint32_t shutterCount);

}
