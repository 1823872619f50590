#pragma once

#include "Commands/catalog/BUndoData.h"

/// Moves entries from container to container within a step's transaction. A stack that keeps fewer than two of them is dissolved.
///
///     EntryMoves entries(change);
///     return entries.move(entry, folder) && entries.dissolveStacks();
class EntryMoves
{
public:
    explicit EntryMoves(BUndoData &change) : m_change(change) {}

    // An entry or container as it is by now; without an id if there is none.
    ContainerChildItem entry(const HID &hid);
    ContainerItem &container(const DbID &id);
    static bool isStack(const ContainerItem &container) { return container.id.isValid() && !container.pathID.isValid(); }

    /// Adds an open stack.
    std::optional<DbID> addStack(const DbID &folder);
    /// Adds a new entry. Returns its key.
    std::optional<HID> add(ContainerChildItem entry, const DbID &container);
    bool move(const HID &hid, const DbID &container, std::optional<unsigned> userOrder = {});
    void remove(const HID &hid);
    /// In all folders that show the version. With `only`, just if that is its present name.
    bool nameVersion(const DbID &id, const QString &name, const QString &only = {});
    void setUserOrder(const HID &hid, unsigned userOrder);
    /// Dissolves stacks that have become too small. Their last entries take their places in the folder around them, or that in `userOrder`.
    bool dissolveStacks(std::optional<unsigned> userOrder = {});
    /// The entry that took the place of a dissolved stack, whose own entry is given.
    HID heir(const HID &stack) const { return m_heirs.value(stack); }

private:
    BUndoData &m_change;
    QMap<DbID, ContainerItem> m_containers;
    QMap<HID, ContainerChildItem> m_entries; ///< that have changed
    QSet<DbID> m_left;                       ///< containers that entries have left
    QMap<HID, HID> m_heirs;
};
