#include "rawdecoder/frame/Thumbnail.h"

#include "rawdecoder/source/Result.h"

#include <algorithm>

namespace rawdecoder {

Thumbnail readThumbnail(const ByteSource &source, const Identity &identity)
{
    if (identity.thumb_offset == 0 || identity.thumb_offset >= source.size() || identity.thumb_loader != Loader::None)
        throw RawError(Result::NoThumbnail);
    const std::uint64_t left = source.size() - identity.thumb_offset;

    Thumbnail thumbnail;
    thumbnail.width = identity.thumb_width;
    thumbnail.height = identity.thumb_height;
    if (identity.thumb_writer == ThumbnailKind::Jpeg) {
        const Bytes bytes = source.bytes(identity.thumb_offset, identity.thumb_length);
        if (bytes.empty())
            throw RawError(Result::NoThumbnail);
        thumbnail.bytes.assign(bytes.begin(), bytes.end());
        return thumbnail;
    }
    if (identity.thumb_writer != ThumbnailKind::Rgb8 && identity.thumb_writer != ThumbnailKind::Rgb16)
        throw RawError(Result::OpenFailed, "a thumbnail of an unknown kind");

    thumbnail.jpeg = false;
    const int bytesPerSample = identity.thumb_writer == ThumbnailKind::Rgb16 ? 2 : 1;
    const std::uint64_t samples = std::uint64_t(std::max(thumbnail.width, 0)) * std::max(thumbnail.height, 0) * 3;
    // The missing part of a truncated picture is shown black. A picture larger than the whole file is rejected.
    if (samples == 0 || samples > source.size())
        throw RawError(Result::NoThumbnail);
    const Bytes bytes = source.bytes(identity.thumb_offset, std::min(left, samples * bytesPerSample));
    thumbnail.bytes.resize(samples);
    const std::size_t highByte = bytesPerSample == 2 && identity.byte_order == ByteOrder::Little ? 1 : 0;
    for (std::size_t i = 0; i < samples && i * bytesPerSample + highByte < bytes.size(); ++i)
        thumbnail.bytes[i] = bytes[i * bytesPerSample + highByte];
    return thumbnail;
}

}
