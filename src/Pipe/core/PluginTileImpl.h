#pragma once

#include "core/plugins/PluginTile_0.h"

class StackTile;

/// The view of a tile that plug-in filters get while they run on it. It belongs to the tile.
class PluginTileImpl : public PluginTile_0
{
public:
    explicit PluginTileImpl(StackTile *tile) : m_tile(tile) {}

    StackTile *tile() const { return m_tile; }

    int col() override;
    int row() override;
    int x() override;
    int y() override;
    int step() override;
    QSize activeSize() override;
    PluginImage_0 *image() override;
    PluginImage_0 *tmpImage() override;
    PluginImage_0 *originalImage() override;
    PluginImage_0 *alphaImage(int layer) override;
    bool needsBlending() override;
    void setNeedsBlending(bool needed) override;

private:
    StackTile *const m_tile;
};
