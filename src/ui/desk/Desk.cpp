#include "ui/desk/Desk.h"

#include "Commands/Commander.h"
#include "core/application/Sole.h"
#include "core/settings/Preferences.h"

#include <QAbstractItemView>
#include <QApplication>
#include <QPointer>

static constinit Sole<Desk> s_desk;

Desk &Desk::instance() { return *s_desk.get(); }
void Desk::destroy() { s_desk.destroy(); }

static bool showsSeveral(const ViewModes &views) { return Preferences::current()->multiView && views.shows(ViewModes::ImagePane); }

QList<DbID> Desk::targets() const { return SelectionList::idsOf(targetRecords()); }

const SelectionList::Records &Desk::targetRecords() const
{
    const SelectionList &selection = Commander::the()->selection();
    return showsSeveral(views) ? selection.activeList() : selection.visibleList();
}

bool Desk::isTarget(const SelectionRecord &photo) const
{
    return photo.flags & SelectionRecord::Visible && (!showsSeveral(views) || photo.flags & (SelectionRecord::Active | SelectionRecord::Hot));
}

void Desk::finishTyping(bool goesOn)
{
    const QPointer<QWidget> field = QApplication::focusWidget(); // storing the text may delete the field
    if (!field || !field->testAttribute(Qt::WA_InputMethodEnabled) || qobject_cast<QAbstractItemView *>(field))
        return;
    field->clearFocus();
    if (goesOn && field)
        field->setFocus();
}
