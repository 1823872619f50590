#include "ui/thumbnails/ThumbOrderCommand.h"

#include "Asset/container/SnooperHub.h"
#include "Commands/catalog/EntryMoves.h"
#include "ui/desk/Desk.h"
#include "ui/desk/SortFields.h"

ThumbOrderCommand::ThumbOrderCommand(const DbID &target, const QList<HID> &current, int index, const SelectionList &dragged, bool reorder)
    : CatalogCommand(tr("Thumbnail Order")), m_target(target), m_current(current), m_index(index), m_reorders(reorder)
{
    m_dragged = SelectionList::entriesOf(dragged.selectedList());
    add(target.db, [this](BUndoData &change) { return this->change(change); });
}

bool ThumbOrderCommand::change(BUndoData &change)
{
    EntryMoves entries(change);
    const ContainerItem target = entries.container(m_target);
    m_isFolder = !EntryMoves::isStack(target);
    QList<HID> moved, order = m_current;
    int index = m_index;
    for (HID &hid : order)
        if (const ContainerItem holder = entries.container(entries.entry(hid).id); holder.id != m_target && EntryMoves::isStack(holder))
            hid = holder.hid;
    for (const HID &hid : m_dragged) {
        const ContainerItem holder = entries.container(entries.entry(hid).id);
        if (!target.id.isValid() || !holder.id.isValid())
            return false;
        // A closed stack is dragged as a whole
        const HID dragged = holder.id != m_target && EntryMoves::isStack(holder) && !holder.open ? holder.hid : hid;
        if (!moved.contains(dragged))
            moved += dragged;
    }
    for (const HID &hid : std::as_const(moved))
        if (!entries.move(hid, m_target))
            return false;
    if (!entries.dissolveStacks())
        return false;
    if (!m_reorders)
        return true;
    // If a stack was dissolved, its last entry takes the stack's place
    for (qsizetype place = 0; place < order.size(); ++place) {
        if (entries.entry(order[place]).id == m_target)
            continue;
        const HID last = entries.heir(order[place]);
        if (last.isValid() && !moved.contains(last)) {
            order[place] = last;
            continue;
        }
        order.removeAt(place);
        if (place < index)
            --index;
        --place;
    }
    QMap<HID, unsigned> numbers;
    unsigned number = 0;
    for (qsizetype place = 0; place <= order.size(); ++place) {
        if (place == index)
            for (const HID &hid : std::as_const(moved))
                numbers.insert(hid, number++);
        if (place < order.size()) {
            if (!moved.contains(order[place]) || index < 0 || index > order.size())
                numbers.insert(order[place], number);
            ++number;
        }
    }
    for (const auto &[hid, userOrder] : numbers.asKeyValueRange())
        entries.setUserOrder(hid, userOrder);
    return true;
}

void ThumbOrderCommand::tell(bool forward)
{
    if (!m_reorders)
        return;
    ThumbFilter &browser = Desk::instance().browser;
    if (forward && m_isFolder)
        m_sortBefore = browser.order().sort1;
    if (m_isFolder && m_sortBefore != SortFields::Custom)
        browser.setSort1(forward ? int(SortFields::Custom) : m_sortBefore);
    SnooperHub::postContainerUserOrderChanged(m_target);
}
