#include "Commands/catalog/StackCommands.h"

#include "Commands/catalog/EntryMoves.h"

static QMap<DbIndex, QList<HID>> entriesByCatalog(const SelectionList &selection)
{
    QMap<DbIndex, QList<HID>> entries;
    for (const SelectionRecord &record : selection.selectedList())
        if (record.hid.isValid())
            entries[record.hid.db] += record.hid;
    return entries;
}

static bool stack(BUndoData &change, const QList<HID> &selected)
{
    EntryMoves entries(change);
    DbID folder, stack;
    bool makesNew = false, hasLoose = false;
    for (const HID &hid : selected) {
        const ContainerItem holder = entries.container(entries.entry(hid).id);
        if (!holder.id.isValid())
            return false;
        if (!EntryMoves::isStack(holder)) {
            hasLoose = true;
            makesNew |= !folder.isValid();
        } else if (!stack.isValid()) {
            stack = holder.id;
        } else if (stack != holder.id) {
            stack = {};
            makesNew = true;
        }
        if (!folder.isValid())
            folder = EntryMoves::isStack(holder) ? holder.parentID : holder.id;
    }
    const std::optional<DbID> target = !makesNew && hasLoose ? std::optional(stack) : entries.addStack(folder, selected.first());
    if (!target)
        return false;
    unsigned place = 0; // after the existing photos, whose numbers may begin anywhere
    for (const ContainerChildItem &entry : entries.container(*target).childItemMap())
        place = std::max(place, entry.userOrder + 1);
    return std::ranges::all_of(selected, [&](const HID &hid) { return entries.move(hid, *target, place++); }) && entries.dissolveStacks();
}

StackCommand::StackCommand(const SelectionList &selection) : CatalogCommand(tr("Stack versions"))
{
    for (const auto &[catalog, selected] : entriesByCatalog(selection).asKeyValueRange())
        if (selected.size() > 1)
            add(catalog, [selected](BUndoData &change) { return stack(change, selected); });
}

static bool unstack(BUndoData &change, const QList<HID> &selected)
{
    EntryMoves entries(change);
    for (const HID &hid : selected) {
        const ContainerItem holder = entries.container(entries.entry(hid).id);
        if (!holder.id.isValid() || (EntryMoves::isStack(holder) && !entries.move(hid, holder.parentID, entries.placeInFolder(hid))))
            return false;
    }
    return entries.dissolveStacks();
}

UnStackCommand::UnStackCommand(const SelectionList &selection) : CatalogCommand(tr("Unstack versions"))
{
    for (const auto &[catalog, selected] : entriesByCatalog(selection).asKeyValueRange())
        add(catalog, [selected](BUndoData &change) { return unstack(change, selected); });
}

ToggleStackCommand::ToggleStackCommand(const SelectionList &selection) : CatalogCommand(tr("Toggle stacks"))
{
    QMap<DbIndex, QSet<DbID>> stacks;
    for (const SelectionRecord &record : selection.selectedList())
        if (record.parentId.isValid())
            stacks[record.parentId.db] += record.parentId;
    for (const auto &[catalog, ids] : stacks.asKeyValueRange())
        add(catalog, [this, ids](BUndoData &change) { return toggle(change, ids); });
    select([this](SelectionList &list) {
        const SelectionList::Records selected = list.selectedList();
        for (const auto &[stack, top] : m_tops.asKeyValueRange()) {
            bool had = false;
            for (const SelectionRecord &record : selected)
                if (record.parentId == stack && record.hid != top.hid) {
                    had = true;
                    list.removeItem(record.hid);
                }
            if (had && !list.contains(top.hid))
                list.addItem({top.hid, stack, top.childID, SelectionRecord::Visible});
        }
    });
}

bool ToggleStackCommand::toggle(BUndoData &change, const QSet<DbID> &stacks)
{
    EntryMoves entries(change);
    for (const DbID &id : stacks) {
        const ContainerItem stack = entries.container(id);
        if (!EntryMoves::isStack(stack))
            continue;
        ContainerItem toggled = stack;
        toggled.open = !stack.open;
        change.change<ContainerItem>(stack, toggled);
        const auto &shown = stack.childItemMap();
        if (!stack.open || shown.isEmpty())
            continue;
        const auto top = std::ranges::find(shown, stack.topItemID, &ContainerChildItem::childID);
        const auto place = [](const ContainerChildItem &entry) { return std::pair(entry.userOrder, entry.hid); };
        m_tops.insert(id, top == shown.end() ? std::ranges::min(shown, {}, place) : *top);
    }
    return true;
}
