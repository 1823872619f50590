#pragma once

#include "Pipe/core/LayerFilter.h"

/// Makes the picture brighter or darker. With contrast, black point or highlight recovery each sample goes through a table,
/// which is made once for all tiles.
class ExposureFilter : public LayerFilter
{
public:
    QString name() const override { return QStringLiteral("Exposure"); }
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    bool needsToRunLayer(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer) const override;
    void runLayer(const ProcessingSettings &, const PipeSettings &, StackTile &tile, const SettingsLayer *layer) const override;
};
