/*
 * Adapts filters of plug-ins to the interfaces of the pipeline by forwarding its calls to an
 * object held by reference. One class serves filters that process a whole tile in run(), the other
 * those that are called for a single layer with its options.
 */
#pragma once

#include "Pipe/core/LayerFilter.h"

class PluginFilter_0;
class PluginLayerFilter_0;

/// A plug-in's filter as a step of the editing pipeline. The plug-in keeps ownership of the filter.
class PluginPipeFilter : public PipeFilter
{
public:
    explicit PluginPipeFilter(PluginFilter_0 &filter) : m_filter(filter) {}

    QString name() const override;
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override;
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override;
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override;
    QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &input) const override;
    QTransform transform(const ProcessingSettings &, const PipeSettings &, const QSize &input) const override;
    // Determines what run() can reach: tiles and data that aren't in this list aren't found there.
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;

private:
    // Only a reference, so the plug-in's filter must outlive this step.
    PluginFilter_0 &m_filter;
};

/// Like PluginPipeFilter, for a filter that processes layers.
class PluginPipeLayerFilter : public LayerFilter
{
public:
    explicit PluginPipeLayerFilter(PluginLayerFilter_0 &filter) : m_filter(filter) {}

    // needsToRun(), size() and transform() aren't forwarded to the plug-in here; the answers of
    // the base class apply.
    QString name() const override;
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override;
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    bool needsToRunLayer(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer) const override;
    void runLayer(const ProcessingSettings &, const PipeSettings &, StackTile &tile, const SettingsLayer *layer) const override;

private:
    PluginLayerFilter_0 &m_filter;
};
