#include "core/image/PluginImageImpl.h"

#include "core/image/BImage.h"

unsigned char *PluginImageImpl::data8() { return m_image->data8; }
unsigned short *PluginImageImpl::data16() { return m_image->data16; }
int PluginImageImpl::width() { return m_image->width; }
int PluginImageImpl::height() { return m_image->height; }
int PluginImageImpl::paddedWidth() { return m_image->width + 2 * m_image->pad; }
int PluginImageImpl::paddedHeight() { return m_image->height + 2 * m_image->padLines; }
int PluginImageImpl::pad() { return m_image->pad; }
int PluginImageImpl::bytesPerChannel() { return m_image->bytesPerChannel; }
int PluginImageImpl::numChannels() { return m_image->channels; }
bool PluginImageImpl::planer() { return m_image->planar; }
int PluginImageImpl::rowBytes() { return m_image->rowBytes; }
int PluginImageImpl::planeBytes() { return int(m_image->stripes[0]->planeBytes); }
int PluginImageImpl::rowWords() { return rowBytes() / 2; }
int PluginImageImpl::planeWords() { return planeBytes() / 2; }
int PluginImageImpl::nextPixel() { return m_image->nextPixel; }
int PluginImageImpl::nextPixel16() { return m_image->nextPixel16; }
unsigned char *PluginImageImpl::scanLine(int row) { return m_image->scanlines[row]; }
unsigned short *PluginImageImpl::scanLine16(int row) { return reinterpret_cast<unsigned short *>(scanLine(row)); }
float *PluginImageImpl::scanLineF32(int row) { return reinterpret_cast<float *>(scanLine(row)); }

bool PluginImageImpl::copy(PluginImage_0 *source)
{
    const auto *view = dynamic_cast<PluginImageImpl *>(source);
    return view && m_image->copy(view->m_image);
}
