#include "ui/desk/Desk.h"

#include "Commands/Commander.h"
#include "core/application/Sole.h"
#include "core/settings/Preferences.h"

static constinit Sole<Desk> s_desk;

Desk &Desk::instance() { return *s_desk.get(); }
void Desk::destroy() { s_desk.destroy(); }

QList<DbID> Desk::targets() const
{
    const SelectionList &selection = Commander::the()->selection();
    return Preferences::current()->multiView && views.shows(ViewModes::ImagePane) ? selection.activeDbIDs() : selection.visibleDbIDs();
}
