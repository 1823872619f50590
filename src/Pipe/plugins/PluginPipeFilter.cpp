/*
 * Lets filters of plug-ins work as steps of the pipeline, for whole tiles and for layers.
 * Questions about the whole picture go through ask(), which hides the tile stacks. prerequisites()
 * does let the plug-in look up tiles and data, and turns its answer into assets. Both ways of
 * running then read that list from the tile, so it must have been stored there before; they give
 * the plug-in a view limited to the list and an image in the format that it expects.
 */
#include "Pipe/plugins/PluginPipeFilter.h"

#include "Pipe/core/PluginTileImpl.h"
#include "Pipe/core/TileMapper.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/plugins/PluginDataAsset.h"
#include "Pipe/plugins/PluginPipeSettingsImpl.h"
#include "core/image/BImage.h"
#include "core/plugins/PluginFilter_0.h"
#include "core/plugins/PluginLayerFilter_0.h"
#include "core/values/BError.h"
#include "settings/model/PluginImageSettingsImpl.h"
#include "settings/model/Settings.h"

/// Calls a function of a filter about the whole picture.
template<class Answer> static auto ask(const ProcessingSettings &settings, const PipeSettings &pipe, Answer answer)
{
    // Until the answer is there, lookups of tiles and data on this thread give null, sizes are (0,
    // 0) and transforms are the identity.
    const PluginPipeSettingsImpl::NoStacks scope;
    return answer(*settings.proxy(), *pipe.proxy());
}

/// Gives the tile an image with three planes of 16 bits, as plug-ins expect it. Converts pixels of other formats.
/// Without any, the image is black.
static void prepareImage(const PipeSettings &pipe, StackTile &tile)
{
    // Keeps the old pixels alive while the tile changes to another image.
    const std::shared_ptr<BImage> before = tile.image();
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    // The same object means that the format was right already; clearing it would destroy the
    // input.
    if (image == before)
        return;
    image->clear(0, 0, 0);
    if (before)
        image->copy(before.get());
}

// --- Filters

QString PluginPipeFilter::name() const { return m_filter.name(); }

// The return type of ask() is that of the lambda, so one helper serves flags, sizes and
// transforms.
bool PluginPipeFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    return ask(settings, pipe, [&](const auto &image, const auto &about) { return m_filter.needsToRun(image, about); });
}

bool PluginPipeFilter::isSlow(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    return ask(settings, pipe, [&](const auto &image, const auto &about) { return m_filter.isSlow(image, about); });
}

bool PluginPipeFilter::isLargeRadius(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    return ask(settings, pipe, [&](const auto &image, const auto &about) { return m_filter.isLargeRadius(image, about); });
}

bool PluginPipeFilter::isPixelSource(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    return ask(settings, pipe, [&](const auto &image, const auto &about) { return m_filter.isPixelSource(image, about); });
}

QSize PluginPipeFilter::size(const ProcessingSettings &settings, const PipeSettings &pipe, const QSize &input) const
{
    return ask(settings, pipe, [&](const auto &image, const auto &about) { return m_filter.size(image, about, input); });
}

QTransform PluginPipeFilter::transform(const ProcessingSettings &settings, const PipeSettings &pipe, const QSize &input) const
{
    return ask(settings, pipe, [&](const auto &image, const auto &about) { return m_filter.transform(image, about, input); });
}

QList<BaseAssetPtr> PluginPipeFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    const ThreadSharedAutoUser scope; // holds what the plug-in looks up until the list does
    // Doesn't use ask(), because NoStacks would hide the very tiles and data that the plug-in has
    // to name.
    return assetsOf(m_filter.prerequisites(*settings.proxy(), *pipe.proxy(), *tile.proxy()), pipe.version);
}

void PluginPipeFilter::run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    const QList<BaseAssetPtr> inputs = tile.prerequisites();
    const TileMapper tiles(inputs, pipe.mip);
    // Refers to the mapper without owning it, so it has to be declared after it.
    const PluginPipeSettingsTileMapper view(pipe, tiles, inputs);
    prepareImage(pipe, tile);
    m_filter.run(*settings.proxy(), view, *tile.proxy());
    // The plug-in received null for a tile that its list lacks, so its result can't be used. The
    // view only remembers this during the run, so that the exception is thrown here and not
    // through the plug-in's code.
    if (view.rerun())
        throw BError(QStringLiteral("Old tile list"), BError::StaleTileList);
}

// --- Filters of layers

QString PluginPipeLayerFilter::name() const { return m_filter.name(); }

bool PluginPipeLayerFilter::isSlow(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    return ask(settings, pipe, [&](const auto &image, const auto &about) { return m_filter.isSlow(image, about); });
}

bool PluginPipeLayerFilter::isLargeRadius(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    return ask(settings, pipe, [&](const auto &image, const auto &about) { return m_filter.isLargeRadius(image, about); });
}

bool PluginPipeLayerFilter::needsToRunLayer(const ProcessingSettings &settings, const PipeSettings &pipe, const SettingsLayer *layer) const
{
    // Both are dereferenced below. A layer without options is refused before the plug-in is asked.
    if (!layer || !layer->options)
        return false;
    const PluginOptionListImpl options(static_cast<const BaseOptionList *>(&*layer->options));
    return ask(settings, pipe, [&](const auto &image, const auto &about) { return m_filter.needsToRunLayer(image, about, options); });
}

QList<BaseAssetPtr> PluginPipeLayerFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    const ThreadSharedAutoUser scope;
    // The list of the base class stays in front of the plug-in's, so its own needs aren't lost.
    return LayerFilter::prerequisites(settings, pipe, tile)
        + assetsOf(m_filter.prerequisites(*settings.proxy(), *pipe.proxy(), *tile.proxy()), pipe.version);
}

// The layer must have passed needsToRunLayer(): neither the pointer nor its options are tested
// again here.
void PluginPipeLayerFilter::runLayer(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile, const SettingsLayer *layer) const
{
    const QList<BaseAssetPtr> inputs = tile.prerequisites();
    const TileMapper tiles(inputs, pipe.mip);
    const PluginPipeSettingsTileMapper view(pipe, tiles, inputs);
    prepareImage(pipe, tile);
    // Copied after prepareImage(), so that the copy has the converted pixels, and before the
    // plug-in writes to the tile's image. The main layer gets no copy.
    if (layer->id != SettingsLayer::mainID)
        tile.tempImage()->copy(tile.image().get());
    tile.setNeedsBlending(true);
    const PluginOptionListImpl options(static_cast<const BaseOptionList *>(&*layer->options));
    m_filter.runLayer(*settings.proxy(), view, *tile.proxy(), options, layer->position);
}
