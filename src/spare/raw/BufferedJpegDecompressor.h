#pragma once

#include "tasks/strips/TBufferedPointer.h"

#include <cstdio>

#include <jpeglib.h>

/// Lets libjpeg read a JPEG file from a strip-buffered buffer, without copying it. Has to exist as long as the
/// decompressor uses it, and can be used again for the next one. Adds an end marker to truncated data.
class BufferedJpegDecompressor
{
public:
    BufferedJpegDecompressor() = default;
    BufferedJpegDecompressor(const BufferedJpegDecompressor &) = delete;
    BufferedJpegDecompressor &operator=(const BufferedJpegDecompressor &) = delete;

    /// Sets the source of `jpeg`, beginning with the first byte. Shares the strips until destroy() or the next init().
    void init(jpeg_decompress_struct *jpeg, const TBufferedPointer<unsigned char> &data);
    void destroy() { m_data.dealloc(); }

private:
    struct Source
    {
        jpeg_source_mgr manager; // first, as libjpeg knows only this member
        BufferedJpegDecompressor *owner;
    };

    static boolean fill(jpeg_decompress_struct *jpeg);
    static void skip(jpeg_decompress_struct *jpeg, long count);

    TBufferedPointer<unsigned char> m_data;
    Source m_source = {};
    bool m_atStart = true;
};
