#pragma once

#include "Pipe/core/PipeFilter.h"

#include <array>
#include <functional>
#include <vector>

class BImage;
class SettingsLayer;

/// A row of a tile including its padding, to be changed in place.
struct PixelRow
{
    quint16 *red;
    quint16 *green;
    quint16 *blue;
    int count;
    int x; ///< position of the first pixel in the step's picture; the padding at its edges is outside
    int y;

    std::array<quint16 *, 3> channels() const { return {red, green, blue}; }
};
using RowWork = std::function<void(const PixelRow &)>;

/// A step that processes each layer of the settings: the main layer for the whole picture, other layers where their
/// regions cover it. Nearly all of these steps are an Adjustment.
class LayerFilter : public PipeFilter
{
public:
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    /// Subclasses that need other assets add them to this list.
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;

    /// True if the layers above the main one start with the input of the step, not with the result of the layers below.
    virtual bool needsMainLayerCopy() const { return false; }
    /// True if the filter changes anything for this layer.
    virtual bool needsToRunLayer(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer) const = 0;
    /// Applies one layer, usually with forRows(). Without it, change the tile in place for the main layer. For any
    /// other layer, write to the tile's tempImage() and set needsBlending, or blend the result directly and leave
    /// needsBlending false.
    virtual void runLayer(const ProcessingSettings &, const PipeSettings &, StackTile &tile, const SettingsLayer *layer) const = 0;
    virtual void allocateAlphaImages(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const;
    virtual void renderAlphaImages(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const;
    virtual void addLayerAssets(const ProcessingSettings &, const PipeSettings &, StackTile &tile, QList<BaseAssetPtr> &assets) const;
    /// True if a layer above the main one needs mainLayerImage() in this tile.
    bool needsOriginalImage(const ProcessingSettings &, const StackTile &tile) const;

    /// Returns the strength of a layer where its mask is full, from 0 to 1.
    static double opacity(const SettingsLayer &layer);

    /// True if the layers of both settings change the same parts of the picture, with the same strength.
    static bool haveSameMasks(const ProcessingSettings &one, const ProcessingSettings &other);

    /// Keeps `image` where alpha is 0, and replaces it by `over` where alpha is 65535, apart from a rounding error of
    /// one level in 65536. All three must have the same size and padding.
    static void blendImagesWithAlpha(BImage *image, const BImage *over, const BImage *alpha);

protected:
    /// Returns the layers for which the filter changes anything, the lowest first.
    std::vector<const SettingsLayer *> layersToRun(const ProcessingSettings &, const PipeSettings &) const;
    /// Calls `work` for each row of the tile. For the main layer, the row is changed in place. For other layers, a copy
    /// is changed and then blended into the tile. Skips rows that the layer doesn't touch. If `placesMatter` is false,
    /// several rows may be passed as one long row.
    void forRows(StackTile &tile, const SettingsLayer *layer, const RowWork &work, bool placesMatter = true) const;
};
