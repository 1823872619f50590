#pragma once

#include "Pipe/core/LayerFilter.h"

/// Applies the user's tone curves and levels: one curve for each channel, and then the master curve for all.
class CurvesFilter : public LayerFilter
{
public:
    QString name() const override { return QStringLiteral("Curves"); }
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    bool needsToRunLayer(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer) const override;
    void runLayer(const ProcessingSettings &, const PipeSettings &, StackTile &tile, const SettingsLayer *layer) const override;
};
