#include "ui/menus/QuickAdjustments.h"

#include "Commands/Commander.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "settings/store/SettingsAsset.h"

/// The layer that the user edits. Null when no version is hot.
static const SettingsLayer *currentLayer(const std::shared_ptr<const Settings> &settings)
{
    const SettingsLayer *layer = settings ? settings->layerByID(settings->curLayer) : nullptr;
    return layer && layer->options ? layer : nullptr;
}

static std::shared_ptr<const Settings> hotSettings()
{
    const AssetPtr<VersionAsset> hot = Commander::the()->hotness();
    return hot ? hot->settingsAsset()->settings() : nullptr;
}

static void push(const QString &name, const Settings &change)
{
    Commander *const commander = Commander::the();
    commander->push(new SettingsChangedCmd({commander->hotness()->dbId()}, change, name));
    commander->showMessage(name, 1.0, false);
}

void QuickAdjustments::adjustExposure(const QString &name, double stops)
{
    const std::shared_ptr<const Settings> settings = hotSettings();
    const SettingsLayer *const current = currentLayer(settings);
    if (!current)
        return;
    double exposure = stops == 0 ? 0 : current->options->get(Options::exposureval) + stops;
    if (std::abs(exposure) < 0.005)
        exposure = 0; // what steps of a tenth and a third leave over
    SettingsLayer layer(OptionList(true), current->id, current->position);
    layer.keepsEnabled = true;
    layer.options->set(Options::exposureval, exposure);
    layer.options->set(Options::hasSettings, true);
    Settings change(false);
    change.addLayer(layer);
    change.curLayer = current->id;
    push(name, change);
}

void QuickAdjustments::adjustRotation(const QString &name, int quarterTurns)
{
    if (!hotSettings())
        return;
    Settings change(true);
    change.mainLayer()->options->set(Options::autorotate, quarterTurns);
    push(name, change);
}
