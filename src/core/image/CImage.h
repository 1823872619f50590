#pragma once

#include "core/image/CLBufferPool.h"

/// An image in OpenCL memory, the counterpart of BImage. Its pixels are in one buffer, row after row, without padding.
class CImage
{
public:
    CImage(int width, int height, int channels, int bytesPerChannel, bool planar, CLBufferLocation location);
    ~CImage();
    CImage(const CImage &) = delete;
    CImage &operator=(const CImage &) = delete;

    CLBuffer *buffer;
    int width;
    int height;
    int channels;
    int bytesPerChannel;
    int rowBytes;
    int planeBytes;
    int totalBytes;
    bool planar;

    // --- Neither program uses what follows

    bool isFormat(int width, int height, int channels, int bytesPerChannel, bool planar, CLBufferLocation location) const;

    /// Returns a new image with the same format, or null for null. A `bytesPerChannel` of 0 keeps the depth.
    static CImage *create(const CImage *image, CLBufferLocation location, int bytesPerChannel);
    static CImage *create(const CImage *image);
};
