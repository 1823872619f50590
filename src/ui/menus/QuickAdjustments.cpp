#include "ui/menus/QuickAdjustments.h"

#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "options/list/OptionList.h"
#include "ui/desk/Desk.h"

static void edit(const QString &name, const std::function<void(OptionList &)> &change)
{
    if (Edits::layer(name, change))
        Commander::the()->showMessage(name, 1.0, false);
}

void QuickAdjustments::adjustExposure(const QString &name, double stops)
{
    double exposure = stops == 0 ? 0 : Desk::the().photo.options().get(Options::exposureval) + stops;
    if (std::abs(exposure) < 0.005)
        exposure = 0; // what steps of a tenth and a third leave over
    edit(name, [=](OptionList &options) {
        options.set(Options::exposureval, exposure);
        options.set(Options::hasSettings, true);
    });
}

void QuickAdjustments::adjustRotation(const QString &name, int quarterTurns)
{
    edit(name, [=](OptionList &options) { options.set(Options::autorotate, quarterTurns); });
}
