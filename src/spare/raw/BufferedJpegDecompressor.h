#pragma once

#include "tasks/strips/TBufferedPointer.h"

#include <cstdio>

#include <jpeglib.h>

/// Lets libjpeg read a JPEG file from a strip-buffered buffer, without copying it. Must outlive the decompressor's use of it,
/// and may then serve the next one. Data that ends early gets an end, so that libjpeg can finish the picture.
class BufferedJpegDecompressor
{
public:
    BufferedJpegDecompressor() = default;
    BufferedJpegDecompressor(const BufferedJpegDecompressor &) = delete;
    BufferedJpegDecompressor &operator=(const BufferedJpegDecompressor &) = delete;

    /// Becomes the source of `jpeg`, from the beginning of the data. Shares the strips until destroy() or the next init().
    void init(jpeg_decompress_struct *jpeg, const TBufferedPointer<unsigned char> &data);
    void destroy() { m_data.dealloc(); }

private:
    struct Source
    {
        jpeg_source_mgr manager; // first: libjpeg knows only this
        BufferedJpegDecompressor *owner;
    };

    static boolean fill(jpeg_decompress_struct *jpeg);
    static void skip(jpeg_decompress_struct *jpeg, long count);

    TBufferedPointer<unsigned char> m_data;
    Source m_source = {};
    bool m_atStart = true;
};
