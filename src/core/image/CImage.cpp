#include "core/image/CImage.h"

#include <new>

CImage::CImage(int width, int height, int channels, int bytesPerChannel, bool planar, CLBufferLocation location)
    : buffer(nullptr)
    , width(width)
    , height(height)
    , channels(channels)
    , bytesPerChannel(bytesPerChannel)
    , rowBytes(width * bytesPerChannel * (planar ? 1 : channels))
    , planeBytes(planar ? width * height * bytesPerChannel : bytesPerChannel)
    , totalBytes(width * height * channels * bytesPerChannel)
    , planar(planar)
{
    if (CLBufferPool::instance)
        buffer = CLBufferPool::instance->getBuffer(location, totalBytes);
    if (!buffer)
        throw std::bad_alloc();
}

CImage::~CImage()
{
    CLBufferPool::instance->freeBuffer(buffer);
}

bool CImage::isFormat(int width, int height, int channels, int bytesPerChannel, bool planar, CLBufferLocation location) const
{
    return this->width == width && this->height == height && this->channels == channels
        && this->bytesPerChannel == bytesPerChannel && this->planar == planar
        && CLBufferPool::instance->location(buffer) == location;
}

CImage *CImage::create(const CImage *image, CLBufferLocation location, int bytesPerChannel)
{
    if (!image)
        return nullptr;
    const int depth = bytesPerChannel ? bytesPerChannel : image->bytesPerChannel;
    return new CImage(image->width, image->height, image->channels, depth, image->planar, location);
}

CImage *CImage::create(const CImage *image)
{
    return image ? create(image, CLBufferPool::instance->location(image->buffer), 0) : nullptr;
}
