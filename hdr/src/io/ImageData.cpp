/*
 * Allocates an image's pixels after setting its dimensions, from which size() computes the bytes.
 */
#include "io/ImageData.h"

#include "base/PixelMemory.h"

ImageData ImageData::create(unsigned width, unsigned height)
{
    ImageData image;
    image.m_width = width;
    image.m_height = height;
    image.m_data = allocatePixels(image.size());
    return image;
}
