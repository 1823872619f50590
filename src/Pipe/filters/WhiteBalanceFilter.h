#pragma once

#include "Pipe/core/LayerFilter.h"

#include <optional>

/// Makes another light neutral than the camera did: that of a preset, of a colour temperature and tint, or one that the user
/// has clicked on. Red and blue change, green stays. Rendered pictures only know clicked lights.
class WhiteBalanceFilter : public LayerFilter
{
public:
    QString name() const override { return QStringLiteral("WhiteBalance"); }
    bool needsMainLayerCopy() const override { return true; }
    bool needsToRunLayer(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer) const override;
    void runLayer(const ProcessingSettings &, const PipeSettings &, StackTile &tile, const SettingsLayer *layer) const override;

private:
    struct Gains
    {
        float red;
        float blue;
    };
    static std::optional<Gains> gains(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer);
};
