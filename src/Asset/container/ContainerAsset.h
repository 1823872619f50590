#pragma once

#include "catalog/tables/ContainerItem.h"
#include "tasks/io/IoAsset.h"

/// A container of a catalog, which is a folder or a stack, and the entries that it shows. Change entries through this
/// class, so that the asset's followers and all ContainerSnoopers are notified.
///
///     AssetPtr<ContainerAsset> folder = CatalogFolders::make(path, catalog, false); // or AssetManager's getAsset(id)
///     folder->need(user);
///     folder->addChildren(entries, false, true);
///
/// All functions return copies and are thread-safe. Changes block while others write to the catalog, so hold no lock.
class ContainerAsset : public RowAsset
{
public:
    /// The container of a folder, which is a row of table Paths, or the one with that id. Called by the asset manager.
    explicit ContainerAsset(const DbID &folder, const DbID &container = {});

    bool valid() override { return m_valid; }
    /// Loads the rows. Ends with error 2 if there is no such container.
    TMReturnStatus run() override;
    QString caption() override;

    /// Creates the container of a folder, or restores a removed one, with its entry in the parent. `reference`: the
    /// photos stay where they are, outside the catalog. Changes nothing if the container exists.
    bool create(const AssetPtr<ContainerAsset> &parent, bool reference);

    /// The container's row, with its entries.
    ContainerItem item() const;
    /// The stored path of the folder; empty for a stack.
    BString pathName();

    // --- Entries

    /// Stores entries in this container: those with a hid are moved here, the others are new and receive one. Stores
    /// all or none. `inTransaction`: the caller has begun a transaction, and rolls it back if this returns false.
    bool addChildren(QList<ContainerChildItem> &children, bool inTransaction, bool notify);
    /// Update the entries in memory, after they were stored.
    void addChildrenRefs(const QList<ContainerChildItem> &children, bool notify);
    void removeChildrenRefs(const QList<ContainerChildItem> &children, bool notify);
    /// Removes all entries from the catalog, or none.
    bool removeAllChildren();

    /// Updates the parent in memory, after it was stored.
    void setParentContainer(const AssetPtr<ContainerAsset> &parent);
    /// Updates the row in memory after it was stored, such as the top of a stack or the real folder of the photos.
    template <class Change> void changeItem(Change change)
    {
        std::lock_guard lock(*dataLock());
        change(m_item);
    }

private:
    int load();

    std::atomic<bool> m_valid{false};
    // Guarded by the data lock
    ContainerItem m_item;
    AssetPtr<ContainerAsset> m_parent;

public:
    // --- Neither program uses what follows

    BString getLastNameInPath();
    /// The stored path of a folder, or of the one that shows a stack. Empty, with a log message, after a failure.
    static BString pathFromID(const DbID &container);

    /// The entry that a closed stack shows.
    ContainerChildItem getTopItem() const;
    /// Fills the item by its hid. False if the container doesn't show it.
    bool getChildByHid(ContainerChildItem &item) const;
    /// Stores a changed entry.
    bool updateChild(const ContainerChildItem &item);

    /// Opens or closes a stack: in memory, in the catalog, or both. False if it couldn't be stored.
    bool setOpen(bool open, bool inMemory, bool write);
    /// The container that shows this one; null for a catalog's root.
    AssetPtr<ContainerAsset> parentContainer() const;
};
