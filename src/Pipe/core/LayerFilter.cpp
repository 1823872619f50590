/*
 * Runs one step on a tile: first the main layer, then the upper layers through their masks, from
 * the lowest up. run() brings the masks from state 0 to 1 by allocating them, and to 2 by
 * rendering them. Rendering can end early with an exception, so the tile keeps the state and the
 * finished regions for the next attempt. After that, runLayer() either changes the image itself
 * with forRows(), or leaves its result in the temporary image for run() to blend. Masks are made
 * for upper layers even if this step doesn't run them.
 */
#include "Pipe/core/LayerFilter.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/LayerKernels.h"
#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"
#include "settings/model/Settings.h"

static const SettingsLayer *checked(const SettingsLayer *layer)
{
    if (!layer)
        throw BError(QStringLiteral("Layer is NULL"), BError::NoLayer);
    return layer;
}

static const SettingsRegion *checked(const SettingsRegion *region)
{
    if (!region)
        throw BError(QStringLiteral("Region is NULL"), BError::NoRegion);
    return region;
}

/// Returns the layers above the main one that can have an effect, the lowest first. Leaves out the layer for healing
/// and cloning, which has its own steps.
static std::vector<const SettingsLayer *> upperLayers(const ProcessingSettings &settings)
{
    std::vector<const SettingsLayer *> layers = settings.layersByPos();
    std::erase_if(layers, [](const SettingsLayer *layer) {
        return checked(layer)->id == SettingsLayer::mainID || layer->id == SettingsLayer::healID || !layer->options || !layer->enabled();
    });
    return layers;
}

// A layer without regions counts as inverted, so its mask starts filled and covers the whole
// picture. With regions, the layer must have options, which upperLayers() ensures.
static bool invertsRegions(const SettingsLayer &layer)
{
    return layer.regionsByID.empty() || layer.options->get(Options::invertRegions);
}

// The limits keep 65535 * opacity within the 16 bits of a mask.
double LayerFilter::opacity(const SettingsLayer &layer)
{
    return layer.options ? std::clamp(layer.options->get(Options::layerOpacity), 0.0, 1.0) : 1;
}

bool LayerFilter::haveSameMasks(const ProcessingSettings &one, const ProcessingSettings &other)
{
    const auto sameRegion = [](const SettingsRegion *a, const SettingsRegion *b) { return a == b || *a == *b; };
    return std::ranges::equal(upperLayers(one), upperLayers(other), [&](const SettingsLayer *a, const SettingsLayer *b) {
        // Positions matter, because a tile stores its masks under the position of the layer.
        return a->position == b->position && opacity(*a) == opacity(*b) && invertsRegions(*a) == invertsRegions(*b)
            && std::ranges::equal(a->regionsByPos(), b->regionsByPos(), sameRegion);
    });
}

std::vector<const SettingsLayer *> LayerFilter::layersToRun(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    std::vector<const SettingsLayer *> layers = upperLayers(settings);
    // The main layer stands first, so callers can tell from the last layer whether an upper one
    // runs.
    layers.insert(layers.begin(), settings.mainLayer());
    std::erase_if(layers, [&](const SettingsLayer *layer) { return !needsToRunLayer(settings, pipe, layer); });
    return layers;
}

bool LayerFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    const SettingsLayer *main = settings.mainLayer();
    return main && main->options && !layersToRun(settings, pipe).empty();
}

QList<BaseAssetPtr> LayerFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    QList<BaseAssetPtr> assets;
    const std::vector<const SettingsLayer *> layers = layersToRun(settings, pipe);
    if (layers.empty() || layers.back()->id == SettingsLayer::mainID)
        return assets;
    // The assets of the regions are needed only while the masks are neither rendered nor found.
    if (tile.alphaState() < 2 && !tile.findMasks())
        addLayerAssets(settings, pipe, tile, assets);
    return assets;
}

void LayerFilter::addLayerAssets(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &, QList<BaseAssetPtr> &assets) const
{
    for (const SettingsLayer *layer : upperLayers(settings)) {
        for (const SettingsRegion *region : layer->regionsByPos())
            assets += checked(region)->dependencies(BaseAssetPtr(pipe.version));
    }
}

void LayerFilter::allocateAlphaImages(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    for (const SettingsLayer *layer : upperLayers(settings)) {
        bool touches = layer->regionsByID.empty();
        for (const SettingsRegion *region : layer->regionsByPos())
            touches = touches || checked(region)->alphaInTile(tile, layer, pipe);
        // A layer with regions gets no mask if none of them is in this tile, and run() then leaves
        // it out here.
        if (!touches || tile.alphaImage(layer->position))
            continue;
        auto alpha = std::make_unique<BImage>(1, pipe.tileSize.width(), pipe.tileSize.height(), 1, 2, true, pipe.tilePad);
        // An inverted mask starts at the layer's opacity, so 0.5 gives 32767, and any other starts
        // at 0. The regions are then rendered into it.
        alpha->clear(invertsRegions(*layer) ? quint16(65535 * opacity(*layer)) : 0, 0, 0);
        tile.setAlphaImage(layer->position, alpha.release());
    }
}

void LayerFilter::renderAlphaImages(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    for (const SettingsLayer *layer : upperLayers(settings)) {
        for (const SettingsRegion *region : layer->regionsByPos()) {
            const QPair<int, int> key(layer->position, region->position);
            // Regions finished in an earlier attempt have their key in the list, and aren't
            // rendered into the same mask again.
            if (tile.alphaKeys().contains(key) || !checked(region)->alphaInTile(tile, layer, pipe))
                continue;
            BImage *alpha = tile.alphaImage(layer->position);
            if (!alpha) {
                // State 0 makes the next attempt start with the allocation.
                tile.alphaState() = 0;
                throw TMReturnStatus(TMReturnStatus::Requeue);
            }
            for (const BaseAssetPtr &asset : region->dependencies(BaseAssetPtr(pipe.version)))
                tile.uses().use(asset);
            const TMReturnStatus status = region->renderAlpha(tile, alpha, pipe, invertsRegions(*layer), layer);
            if (status.status != TMReturnStatus::Done)
                throw status;
            tile.uses().clear();
            tile.alphaKeys().append(key);
        }
    }
}

bool LayerFilter::needsOriginalImage(const ProcessingSettings &settings, const StackTile &tile) const
{
    if (!needsMainLayerCopy())
        return false;
    const auto layers = upperLayers(settings);
    return std::any_of(layers.begin(), layers.end(), [&](const SettingsLayer *layer) { return tile.alphaImage(layer->position); });
}

void LayerFilter::run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    checked(settings.mainLayer());
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    const std::vector<const SettingsLayer *> layers = layersToRun(settings, pipe);
    const bool upperRun = !layers.empty() && layers.back()->id != SettingsLayer::mainID;

    if (upperRun && tile.alphaState() == 0 && !tile.findMasks()) {
        allocateAlphaImages(settings, pipe, tile);
        tile.alphaState() = 1;
    }
    if (upperRun && tile.alphaState() == 1) {
        renderAlphaImages(settings, pipe, tile);
        // Reached only when no region has thrown. After an exception the state is still 1, or 0 if
        // a mask was missing, and the next attempt goes on from there.
        tile.alphaState() = 2;
        tile.shareMasks();
    }

    if (isLargeRadius(settings, pipe)) {
        // Such a step gets no input picture. Copy it, as rows are changed in place.
        AutoUser user;
        const AssetPtr<StackTile> before = tile.stack()->tileAt(tile.col, tile.row, step - 1);
        before->need(user);
        const std::shared_ptr<BImage> input = before->image();
        if (!input)
            throw BError(QStringLiteral("Old tile list"), BError::StaleTileList);
        image->copy(input.get());
    }
    // The copy has to be made before the first layer runs, as the main layer may change the image
    // in place.
    if (upperRun && needsOriginalImage(settings, tile))
        tile.copyIntoMainLayerImage(image.get());

    for (const SettingsLayer *layer : layers) {
        const bool isMain = layer->id == SettingsLayer::mainID;
        const BImage *alpha = isMain ? nullptr : tile.alphaImage(layer->position);
        if (!isMain && !alpha)
            continue;
        // Cleared for each layer, so that a request of the previous one doesn't blend an old
        // temporary image. forRows() leaves it cleared, as it blends by itself.
        tile.setNeedsBlending(false);
        runLayer(settings, pipe, tile, layer);
        if (!isMain && tile.needsBlending())
            blendImagesWithAlpha(tile.image().get(), tile.tempImage(), alpha);
    }
}

/// Returns the start and the length of the masked part of a row, in units that fill the processor's vectors.
static std::pair<int, int> maskedPart(const quint16 *mask, int count)
{
    // With 100 pixels, the pieces start at 0, 32, 64 and 96, and the last one has 4 pixels. If
    // only the first and the last are empty, the result is {32, 64}. One piece remains even for an
    // empty mask, but forRows() skips such rows before.
    constexpr int piece = 32;
    const auto isEmpty = [&](int first) { return !LayerKernels::hasMask(mask + first, std::min(piece, count - first)); };
    int first = 0, last = (count - 1) / piece * piece;
    while (first < last && isEmpty(first))
        first += piece;
    while (first < last && isEmpty(last))
        last -= piece;
    return {first, std::min(last + piece, count) - first};
}

void LayerFilter::forRows(StackTile &tile, const SettingsLayer *layer, const RowWork &work, bool placesMatter) const
{
    const std::shared_ptr<BImage> held = tile.image();
    BImage &image = *held;
    const int count = image.width + 2 * image.pad;
    const qsizetype stride = image.rowBytes / 2, plane = image.planeBytes / 2;
    const int rows = image.height + 2 * image.padLines;
    // Rows include the padding, so the first pixel lies before the tile's own: x = 512 with a
    // padding of 16 gives 496.
    const int left = tile.x - image.pad, top = tile.y - image.padLines;
    if (layer->id == SettingsLayer::mainID) {
        // The last pixels of a row don't fill the processor's vectors. Eight rows have no such rest, and fit its cache.
        const int atOnce = placesMatter || stride != count ? 1 : 8;
        // Joined rows must lie in memory without gaps. Only the place of the first one is passed,
        // so rows are joined just for work that ignores places. Twenty rows go out as 8, 8 and 4.
        for (int y = 0; y < rows; y += atOnce) {
            quint16 *row = image.data16 + y * stride;
            work({row, row + plane, row + 2 * plane, count * std::min(atOnce, rows - y), left, top + y});
        }
        return;
    }
    const BImage *alpha = tile.alphaImage(layer->position);
    const BImage *original = needsMainLayerCopy() ? tile.mainLayerImage() : nullptr;
    // With a copy of the input, an upper layer starts from what entered the step. Without one, it
    // builds on the result of the layers below.
    const BImage &source = original ? *original : image;
    if (!alpha)
        return;
    std::vector<quint16> copy(size_t(count) * 3);
    for (int y = 0; y < rows; ++y) {
        const quint16 *mask = alpha->data16 + y * qsizetype(alpha->rowBytes / 2);
        if (!LayerKernels::hasMask(mask, count))
            continue;
        const auto [first, part] = maskedPart(mask, count);
        // The channels are packed at a distance of `part`, not `count`, as the work gets only the
        // masked part of the row.
        for (int c = 0; c < 3; ++c)
            std::copy_n(source.data16 + y * qsizetype(source.rowBytes / 2) + c * (source.planeBytes / 2) + first, part, copy.data() + c * part);
        work({copy.data(), copy.data() + part, copy.data() + 2 * part, part, left + first, top + y});
        for (int c = 0; c < 3; ++c)
            LayerKernels::blend(image.data16 + y * stride + c * plane + first, copy.data() + c * part, mask + first, part);
    }
}

void LayerFilter::blendImagesWithAlpha(BImage *image, const BImage *over, const BImage *alpha)
{
    if (!image || !over || !alpha)
        throw BError(QStringLiteral("NULL image"), BError::NoInput);
    // The size comes from `image`, so the other two must be at least as large, padding included.
    // Their row lengths in memory may differ.
    const int count = image->width + 2 * image->pad;
    for (int y = 0; y < image->height + 2 * image->padLines; ++y) {
        const quint16 *mask = alpha->data16 + y * qsizetype(alpha->rowBytes / 2);
        if (!LayerKernels::hasMask(mask, count))
            continue;
        for (int c = 0; c < 3; ++c) {
            LayerKernels::blend(image->data16 + y * qsizetype(image->rowBytes / 2) + c * (image->planeBytes / 2),
                                over->data16 + y * qsizetype(over->rowBytes / 2) + c * (over->planeBytes / 2), mask, count);
        }
    }
}
