#pragma once

#include "rawdecoder/frame/Identity.h"

#include <cstdint>
#include <vector>

namespace rawdecoder {

/// The small picture that the camera stored in a raw file.
struct Thumbnail
{
    /// True if `bytes` is a complete JPEG stream. Otherwise it contains width x height pixels of three
    /// bytes (red, green, blue), row by row from the top.
    bool jpeg = true;
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> bytes;
};

/// Reads only the thumbnail of the file. Throws RawError: NoThumbnail if there is none, or if it would have to be
/// decoded like raw pixels. OpenFailed for two kinds that aren't supported.
Thumbnail readThumbnail(const ByteSource &source, const Identity &identity);

}
