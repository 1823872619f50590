#pragma once

#include "rawdecoder/frame/Identity.h"

#include <cstdint>
#include <vector>

namespace rawdecoder {

/// The small picture that the camera put into a raw file.
struct Thumbnail
{
    /// A whole JPEG stream; or else width x height pixels of three bytes, red first, rows from top to bottom.
    bool jpeg = true;
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> bytes;
};

/// Reads nothing of the file but the thumbnail. Throws RawError: NoThumbnail where there is none, or only one that would
/// have to be decoded like raw pixels; OpenFailed for the two kinds that nobody delivers.
Thumbnail readThumbnail(const ByteSource &source, const Identity &identity);

}
