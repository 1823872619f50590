#include "ui/menus/QuickAdjustments.h"

#include "Commands/Commander.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/settings/Edits.h"
#include "options/list/OptionList.h"
#include "options/table/WhiteType.h"
#include "ui/desk/Desk.h"

void QuickAdjustments::connectActions(QObject *owner)
{
    ActionTable &actions = Desk::the().actions;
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

static void editLayer(const QAction *action, const std::function<void(OptionList &)> &change)
{
    Edits::layer(action->text(), [&](OptionList &options) {
        change(options);
        options.set(Options::hasSettings, true);
    });
}

void QuickAdjustments::adjustExposure(const QAction *action)
{
    const double stops = action->data().toDouble();
    double exposure = stops == 0 ? 0 : Desk::the().photo.options().get(Options::exposureval) + stops;
    if (std::abs(exposure) < 0.005)
        exposure = 0; // what steps of a tenth and a third leave over
    editLayer(action, [=](OptionList &options) { options.set(Options::exposureval, exposure); });
}

static void adjustWhiteBalance(const QAction *action, const Option<int> &option)
{
    const int value = Desk::the().photo.options().get(option) + action->data().toInt();
    editLayer(action, [&](OptionList &options) {
        options.set(Options::whitetype, Options::CustomKelvin);
        options.set(Options::whiteauto, true);
        options.set(option, value);
    });
}

void QuickAdjustments::adjustTemperature(const QAction *action) { adjustWhiteBalance(action, Options::kelvin); }

void QuickAdjustments::adjustTint(const QAction *action) { adjustWhiteBalance(action, Options::tint); }

void QuickAdjustments::adjustWBAsShot(const QAction *action)
{
    const OptionList &now = Desk::the().photo.options();
    editLayer(action, [&](OptionList &options) {
        options.set(Options::whitetype, Options::AsShot);
        options.set(Options::kelvin, now.get(Options::okelvin));
        options.set(Options::tint, now.get(Options::otint));
    });
}

void QuickAdjustments::adjustRotation(const QAction *action, int quarterTurns)
{
    const QList<DbID> photos = Desk::the().targets();
    if (photos.isEmpty())
        return;
    Settings change(true);
    change.mainLayer()->options->set(Options::autorotate, quarterTurns);
    Commander::the()->push(new BulkSettingsChangedCmd(photos, &change, action->text()));
}
