#pragma once

#include "Commands/catalog/BUndoData.h"

/// Moves entries between containers in a step's transaction. dissolveStacks() then dissolves stacks with fewer than two
/// entries.
///
///     EntryMoves entries(change);
///     return entries.move(entry, folder) && entries.dissolveStacks();
class EntryMoves
{
public:
    explicit EntryMoves(BUndoData &change) : m_change(change) {}

    // The current state of an entry or container. Its id is invalid if it doesn't exist.
    ContainerChildItem entry(const HID &hid);
    ContainerItem &container(const DbID &id);
    static bool isStack(const ContainerItem &container) { return container.id.isValid() && !container.pathID.isValid(); }

    /// Returns the position in the user's order that the entry, or the stack around it, has in its folder.
    unsigned placeInFolder(const HID &hid);
    /// Adds an open stack to a folder and returns its id. The stack gets the position of `first` in the user's order.
    std::optional<DbID> addStack(const DbID &folder, const HID &first);
    /// Adds a new entry and returns its key.
    std::optional<HID> add(ContainerChildItem entry, const DbID &container);
    bool move(const HID &hid, const DbID &container, std::optional<unsigned> userOrder = {});
    void remove(const HID &hid);
    /// Renames a version in all containers that show it. With `only`, does nothing if the version has another name now.
    bool nameVersion(const DbID &id, const QString &name, const QString &only = {});
    void setUserOrder(const HID &hid, unsigned userOrder);
    /// Dissolves stacks that have become too small. Their last entries take their positions in the folder around them.
    bool dissolveStacks();
    /// Returns the entry that has replaced a dissolved stack. `stack` is the entry of that stack.
    HID heir(const HID &stack) const { return m_heirs.value(stack); }

private:
    BUndoData &m_change;
    QMap<DbID, ContainerItem> m_containers;
    QMap<HID, ContainerChildItem> m_entries; ///< entries that were changed
    QSet<DbID> m_left;                       ///< containers that entries were moved or removed from
    QMap<HID, HID> m_heirs;
};
