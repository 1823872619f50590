#pragma once

#include "PluginImageSettings_0.h"
#include "PluginPipeSettings_0.h"
#include "PluginTile_0.h"

/// A step that processes each layer of the settings. Called from many threads, like PluginFilter_0. Never change the
/// order of these functions.
class PluginLayerFilter_0
{
public:
    virtual ~PluginLayerFilter_0() = default;

    virtual QString name() = 0;
    virtual bool needsToRunLayer(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, const PluginOptionList_0 &layer) = 0;
    virtual bool isSlow(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) { return false; }
    virtual bool isLargeRadius(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) { return false; }
    virtual QList<PluginDependency *> prerequisites(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, PluginTile_0 &) { return {}; }
    /// Never called.
    virtual void reserved() {}
    /// For the main layer, at position 0, changes the tile's image(). For other layers, changes its tmpImage(), which
    /// the program then blends in through the layer's mask, unless the filter clears `needsBlending`.
    virtual void runLayer(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, PluginTile_0 &tile, const PluginOptionList_0 &options, int layer) = 0;
};
