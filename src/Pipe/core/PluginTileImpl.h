#pragma once

#include "core/plugins/PluginTile_0.h"

class StackTile;

/// A tile as plug-in filters see it while they run. Owned by the tile.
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
