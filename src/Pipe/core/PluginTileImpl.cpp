/*
 * Lets plug-in filters work on a tile by passing each call on to the StackTile behind it. Images
 * are handed out as their proxies, and a null image stays null. tmpImage() and setNeedsBlending()
 * end the program unless the calling thread is at work on the tile.
 */
#include "Pipe/core/PluginTileImpl.h"

#include "Pipe/core/StackTile.h"
#include "core/image/BImage.h"

static PluginImage_0 *viewOf(const BImage *image) { return image ? image->proxy() : nullptr; }

int PluginTileImpl::col() { return m_tile->col; }
int PluginTileImpl::row() { return m_tile->row; }
int PluginTileImpl::x() { return m_tile->x; }
int PluginTileImpl::y() { return m_tile->y; }
int PluginTileImpl::step() { return m_tile->step; }
QSize PluginTileImpl::activeSize() { return m_tile->activeSize(); }
PluginImage_0 *PluginTileImpl::image() { return viewOf(m_tile->image().get()); }
PluginImage_0 *PluginTileImpl::tmpImage() { return viewOf(m_tile->tempImage()); }
PluginImage_0 *PluginTileImpl::originalImage() { return viewOf(m_tile->mainLayerImage()); }
PluginImage_0 *PluginTileImpl::alphaImage(int layer) { return viewOf(m_tile->alphaImage(layer)); }
bool PluginTileImpl::needsBlending() { return m_tile->needsBlending(); }
void PluginTileImpl::setNeedsBlending(bool needed) { m_tile->setNeedsBlending(needed); }
