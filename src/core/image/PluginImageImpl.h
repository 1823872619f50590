#pragma once

#include "core/plugins/PluginImage_0.h"

class BImage;

/// A BImage as plug-ins see it. Owned by the image.
class PluginImageImpl : public PluginImage_0
{
public:
    explicit PluginImageImpl(BImage *image) : m_image(image) {}

    unsigned char *data8() override;
    unsigned short *data16() override;
    int width() override;
    int height() override;
    int paddedWidth() override;
    int paddedHeight() override;
    int pad() override;
    int bytesPerChannel() override;
    int numChannels() override;
    bool planer() override;
    int rowBytes() override;
    int planeBytes() override;
    int rowWords() override;
    int planeWords() override;
    int nextPixel() override;
    int nextPixel16() override;
    unsigned char *scanLine(int row) override;
    unsigned short *scanLine16(int row) override;
    float *scanLineF32(int row) override;
    bool copy(PluginImage_0 *source) override;

private:
    BImage *m_image;
};
