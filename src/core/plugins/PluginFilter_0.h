#pragma once

#include "PluginImageSettings_0.h"
#include "PluginPipeSettings_0.h"
#include "PluginTile_0.h"

/// A step of the pipeline that a plug-in adds through its hub. Called for many tiles at once, from many threads. It stays the
/// plug-in's, which keeps it while the program runs. The order of these operations is fixed.
class PluginFilter_0
{
public:
    virtual ~PluginFilter_0() = default;

    /// Unique in the pipeline.
    virtual QString name() = 0;

    // About the picture as a whole: the same settings always give the same answers.
    virtual bool needsToRun(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) = 0;
    /// Whether run() takes so long that its tiles are worth keeping.
    virtual bool isSlow(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) { return false; }
    /// Reads pixels beyond the tile's padding, from tiles of the step before that it names as prerequisites. The tile comes black.
    virtual bool isLargeRadius(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) { return false; }
    virtual bool isPixelSource(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) { return false; }
    /// From the input's pixels to the output's.
    virtual QTransform transform(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, const QSize & /*input*/) { return {}; }
    virtual QSize size(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, const QSize &input) { return input; }

    /// Tiles and data that have to be ready before run().
    virtual QList<PluginDependency *> prerequisites(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, PluginTile_0 &) { return {}; }
    /// Changes the tile's image: three planes of 16 bits.
    virtual void run(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, PluginTile_0 &tile) = 0;
};
