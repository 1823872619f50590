#pragma once

#include "PluginImageSettings_0.h"
#include "PluginPipeSettings_0.h"
#include "PluginTile_0.h"

/// A step that a plug-in adds to the pipeline through its hub. Called for many tiles at once, from many threads. The
/// plug-in owns it and keeps it until the program ends. Never change the order of these functions.
class PluginFilter_0
{
public:
    virtual ~PluginFilter_0() = default;

    /// Unique in the pipeline.
    virtual QString name() = 0;

    // These functions are about the whole image. The same settings must always give the same results.
    virtual bool needsToRun(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) = 0;
    /// True if run() is so slow that its tiles should be cached.
    virtual bool isSlow(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) { return false; }
    /// True if the filter reads pixels beyond the tile's padding. It gets them from tiles of the previous step, which
    /// it returns as prerequisites. The image of its own tile is black at first.
    virtual bool isLargeRadius(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) { return false; }
    virtual bool isPixelSource(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) { return false; }
    /// Returns the transform from the pixels of the input to those of the output.
    virtual QTransform transform(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, const QSize & /*input*/) { return {}; }
    virtual QSize size(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, const QSize &input) { return input; }

    /// Returns tiles and data that must be ready before run().
    virtual QList<PluginDependency *> prerequisites(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, PluginTile_0 &) { return {}; }
    /// Changes the tile's image, which has three planes with 16 bits: after "Curves", linear ProPhoto RGB.
    virtual void run(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, PluginTile_0 &tile) = 0;
};
