#pragma once

/// An image as plug-ins see it. They are built separately from the program, so never change the order of functions.
class PluginImage_0
{
public:
    virtual ~PluginImage_0() = default;

    /// The start of the pixels, padding included.
    virtual unsigned char *data8() = 0;
    virtual unsigned short *data16() = 0;
    virtual int width() = 0;
    virtual int height() = 0;
    virtual int paddedWidth() = 0;
    virtual int paddedHeight() = 0;
    virtual int pad() = 0;
    virtual int bytesPerChannel() = 0;
    virtual int numChannels() = 0;
    virtual bool planer() = 0;
    virtual int rowBytes() = 0;
    virtual int planeBytes() = 0;
    virtual int rowWords() = 0;
    virtual int planeWords() = 0;
    /// Samples from one pixel to the next.
    virtual int nextPixel() = 0;
    virtual int nextPixel16() = 0;
    /// The first pixel of a row, after the padding.
    virtual unsigned char *scanLine(int row) = 0;
    virtual unsigned short *scanLine16(int row) = 0;
    virtual float *scanLineF32(int row) = 0;
    /// Returns false if the source isn't an image of the program, or if its pixels don't fit.
    virtual bool copy(PluginImage_0 *source) = 0;
};
