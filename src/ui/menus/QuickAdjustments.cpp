#include "ui/menus/QuickAdjustments.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/settings/Edits.h"
#include "Commands/settings/ToolEdits.h"
#include "options/keys/WhiteType.h"
#include "options/list/OptionList.h"
#include "settings/edits/Light.h"
#include "ui/desk/Desk.h"

void QuickAdjustments::connectActions(QObject *owner)
{
    ActionTable &actions = Desk::instance().actions;
    const auto connect = [&](std::initializer_list<ActionTable::Actions> ids, void (*adjust)(const QAction *)) {
        for (const ActionTable::Actions id : ids)
            actions.connect(id, owner, [adjust, action = actions[id]] { adjust(action); });
    };
    using enum ActionTable::Actions;
    connect({AddTenthStop, AddThirdStop, AddHalfStop, SubtractTenthStop, SubtractThirdStop, SubtractHalfStop, NoExposure}, &adjustExposure);
    connect({Warmer, Cooler}, &adjustTemperature);
    connect({MoreTint, LessTint}, &adjustTint);
    connect({ResetWhiteBalance}, &adjustWBAsShot);
    for (const ActionTable::Actions id : {Rotate0, RotateLeft90, Rotate180, RotateRight90})
        actions.connect(id, owner, [action = actions[id], turns = id - Rotate0] { adjustRotation(action, turns); });
}

static void editLayer(const QAction *action, const std::function<void(const OptionList &now, const VersionAsset &, OptionList &)> &change, const QStringList &reset = {})
{
    ChosenPhoto::editLayer(action->text(), [change](const Settings &now, const VersionAsset &photo, OptionList &options) {
        change(optionsOfEditedLayer(now), photo, options);
        options.set(Options::hasSettings, true);
    }, reset);
}

void QuickAdjustments::adjustExposure(const QAction *action)
{
    const double stops = action->data().toDouble();
    editLayer(action, [stops](const OptionList &now, const VersionAsset &, OptionList &options) {
        // Rounded, so that steps of a tenth add up to exact values
        const double exposure = stops == 0 ? 0 : std::round((now.get(Options::exposureval) + stops) * 10000) / 10000;
        // Steps of a tenth and of a third may leave a small remainder instead of 0
        options.set(Options::exposureval, std::abs(exposure) < 0.005 ? 0 : exposure);
    });
}

static void adjustLight(const QAction *action, Light step)
{
    editLayer(action, [step](const OptionList &now, const VersionAsset &photo, OptionList &options) {
        const Light light = Light::shown(now, !photo.imageMaster()->item().isRendered());
        options.set(Options::kelvin, light.kelvin + step.kelvin);
        options.set(Options::tint, light.tint + step.tint);
    });
}

void QuickAdjustments::adjustTemperature(const QAction *action) { adjustLight(action, {action->data().toInt(), 0}); }

void QuickAdjustments::adjustTint(const QAction *action) { adjustLight(action, {0, action->data().toInt()}); }

void QuickAdjustments::adjustWBAsShot(const QAction *action)
{
    const auto asShot = [](const OptionList &, const VersionAsset &, OptionList &options) { options.set(Options::whitetype, Options::AsShot); };
    // In a local layer, removes the white balance instead, because "As Shot" would override the main layer
    editLayer(action, asShot, ToolEdits::withCompanions({Options::whitetype.name}));
}

void QuickAdjustments::adjustRotation(const QAction *action, int quarterTurns)
{
    const QList<DbID> photos = Desk::instance().targets();
    if (photos.isEmpty())
        return;
    auto change = Settings::withMainLayer();
    change.mainLayer()->options->set(Options::autorotate, quarterTurns);
    Commander::the()->pushAndCount(new BulkSettingsChangedCmd(photos, &change, action->text()));
}
