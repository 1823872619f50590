#pragma once

#include <cstdint>
#include <span>

namespace rawdecoder {

/// Decrypts the white balance in Nikon's maker notes. The key is the camera's serial number and shutter count.
void unscrambleNikon(std::span<std::uint8_t> block, std::uint32_t serial, std::uint32_t shutterCount);

}
