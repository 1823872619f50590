#pragma once

#include "catalog/tables/ContainerItem.h"
#include "tasks/io/IoAsset.h"

/// A container of a catalog: a folder or a stack. It holds the entries that the container shows, and whoever
/// changes them does it here, so that everybody hears of it: the asset's followers, and all ContainerSnoopers.
///
///     AssetPtr<ContainerAsset> folder = CatalogFolders::container(path, catalog);    // or AssetManager's getAsset(id)
///     folder->need(user);
///     folder->addChildren(entries, false, true);
///
/// All answers are copies, and any thread may ask. Changes wait for their turn to write: call them without locks.
class ContainerAsset : public RowAsset
{
public:
    /// The container of a folder, which is a row of table Paths, or the one with that id of its own. Made by the asset manager.
    explicit ContainerAsset(const DbID &folder, const DbID &container = {});

    bool valid() override { return m_valid; }
    /// Loads the rows. Ends with error 2 when there is no such container.
    TMReturnStatus run() override;
    QString caption() override;

    /// Makes the container of a folder that has none, or brings back one that was removed, with its entry in the parent.
    /// `reference`: the photos stay where they are, outside the catalog. An existing one is left as it is.
    bool create(const AssetPtr<ContainerAsset> &parent, bool reference);

    /// The container's row, with its entries.
    ContainerItem item() const;
    /// The stored path of the folder; empty for a stack.
    BString pathName();

    // --- Entries

    /// Stores entries here: those with a hid move from where they were, the others are new and receive one. All or none.
    /// `inTransaction`: within the caller's, who undoes it after a false.
    bool addChildren(QList<ContainerChildItem> &children, bool inTransaction, bool notify);
    /// These two only follow entries that are stored already.
    void addChildrenRefs(const QList<ContainerChildItem> &children, bool notify);
    void removeChildrenRefs(const QList<ContainerChildItem> &children, bool notify);
    /// Takes all entries out of the catalog, or none.
    bool removeAllChildren();

    /// Follows its stored row to another container.
    void setParentContainer(const AssetPtr<ContainerAsset> &parent);
    /// Follows a changed row: the top of a stack, the place of the photos.
    template <class Change> void changeItem(Change change)
    {
        std::lock_guard lock(*dataLock());
        change(m_item);
    }

private:
    int load();

    std::atomic<bool> m_valid{false};
    // Under the data lock
    ContainerItem m_item;
    AssetPtr<ContainerAsset> m_parent;

public:
    // --- Neither program uses what follows

    BString getLastNameInPath();
    /// The stored path of a folder, or of the folder that shows a stack. Empty, with a line in the log, when it can't be read.
    static BString pathFromID(const DbID &container);

    /// The entry that stands for a closed stack.
    ContainerChildItem getTopItem() const;
    /// Fills the item by its hid. False when the container doesn't show it.
    bool getChildByHid(ContainerChildItem &item) const;
    /// Stores an entry that has changed.
    bool updateChild(const ContainerChildItem &item);

    /// Opens or closes a stack: as it is shown, as it is stored, or both. False when it could not be stored.
    bool setOpen(bool open, bool inMemory, bool write);
    /// The container that shows this one; null for a catalog's root.
    AssetPtr<ContainerAsset> parentContainer() const;
};
