#pragma once

#include "core/image/CLBufferPool.h"

/// The OpenCL twin of an image: its pixels lie in one OpenCL buffer, without padding, row after row.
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

    /// A new image of the same shape, or null for null. 0 keeps the depth as well.
    static CImage *create(const CImage *image, CLBufferLocation location, int bytesPerChannel);
    static CImage *create(const CImage *image);
};
