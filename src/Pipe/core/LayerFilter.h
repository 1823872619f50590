#pragma once

#include "Pipe/core/PipeFilter.h"

#include <array>
#include <functional>
#include <vector>

class BImage;
class SettingsLayer;

/// A row of a tile, padding included, to be changed in place.
struct PixelRow
{
    quint16 *red;
    quint16 *green;
    quint16 *blue;
    int count;
    int x; ///< of the first pixel, in the step's picture; the padding at its edges lies outside of it
    int y;

    std::array<quint16 *, 3> channels() const { return {red, green, blue}; }
};
using RowWork = std::function<void(const PixelRow &)>;

/// A step that works on each layer of the settings: on the main layer for the whole picture, on the others where their
/// regions cover it. Nearly all of them are an Adjustment.
class LayerFilter : public PipeFilter
{
public:
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    /// Filters with assets of their own add them to this list.
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;

    /// The layers above the main one start from the step's input, not from what the layers before them made of it.
    virtual bool needsMainLayerCopy() const { return false; }
    /// Whether the filter changes anything for the layer.
    virtual bool needsToRunLayer(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer) const = 0;
    /// Applies one layer, by forRows(). Or by hand: the main layer in place; any other into the tile's tempImage(), and then
    /// sets needsBlending. Or it blends by itself, and leaves that clear.
    virtual void runLayer(const ProcessingSettings &, const PipeSettings &, StackTile &tile, const SettingsLayer *layer) const = 0;
    virtual void allocateAlphaImages(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const;
    virtual void renderAlphaImages(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const;
    virtual void addLayerAssets(const ProcessingSettings &, const PipeSettings &, StackTile &tile, QList<BaseAssetPtr> &assets) const;
    /// Whether a layer above the main one will need mainLayerImage() in this tile.
    bool needsOriginalImage(const ProcessingSettings &, const StackTile &tile) const;

    /// How strongly a layer acts where its mask is full, 0 to 1.
    static double opacity(const SettingsLayer &layer);

    /// Whether the layers of both act on the same parts of the picture, and as strongly.
    static bool haveSameMasks(const ProcessingSettings &one, const ProcessingSettings &other);

    /// Where alpha is 0 the image stays, where it is 65535 it becomes `over`, one level in 65536 aside. All three have the
    /// same size and padding.
    static void blendImagesWithAlpha(BImage *image, const BImage *over, const BImage *alpha);

protected:
    /// The layers for which the filter changes something, from the lowest up.
    std::vector<const SettingsLayer *> layersToRun(const ProcessingSettings &, const PipeSettings &) const;
    /// Has the work done on each row of the tile: in place for the main layer; for any other on a copy, which is blended
    /// into the tile at once. Rows that the layer doesn't touch are left out. Several may come as a long one if it doesn't
    /// matter where a pixel lies.
    void forRows(StackTile &tile, const SettingsLayer *layer, const RowWork &work, bool placesMatter = true) const;
};
