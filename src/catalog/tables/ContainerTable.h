#pragma once

#include "catalog/tables/AssetDB.h"
#include "catalog/tables/ContainerItem.h"

/// The entries of all containers. A version may be in several. Each time, it has an entry with a key (HID) of its own.
class ContainerTable : public AssetDB
{
public:
    ContainerTable() : AssetDB("Container") {}

    bool initialize(DbIndex db) override;
    /// Adds all entries to a container or none. Entries that already have a key are moved, the others get a new one.
    /// `inTransaction`: the caller has begun a transaction, and rolls it back after a failure.
    bool addItem(ContainerItem &item, QList<ContainerChildItem> &children, bool inTransaction);
    /// Adds an entry to a container, or to none if the item has no id.
    bool addChildItem(ContainerItem &item, ContainerChildItem &child, bool = false);
    bool updateChildItem(const ContainerChildItem &child);
    /// Adds the container's entries, except removed ones, to those in the item.
    bool getItem(ContainerItem &item) const;
    /// Finds an entry by its key. Also true, with `child` unchanged, if there is none: check its id.
    bool getItemByHid(ContainerChildItem &child) const;
    /// Finds any entry in the container `childID`, and sets the key and the master.
    bool getItemById(ContainerChildItem &child) const;
    /// Returns all entries that show one of these ids, except removed ones. The ids have to be in one catalog.
    QList<ContainerChildItem> getCCIsByID(const DbID &id) const { return getCCIsByID(QList<DbID>{id}); }
    QList<ContainerChildItem> getCCIsByID(const QList<DbID> &ids) const;
    int countVersionRefs(const DbID &id) const;
    virtual bool removeHID(HID hid);
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    static bool insertEntry(BSqlQuery &query, const DbID &container, ContainerChildItem &child, DbIndex db);
    static bool updateEntry(BSqlQuery &query, const DbID &container, const ContainerChildItem &child);
    bool setEntryRemoved(const HID &hid, bool removed);

public:
    // --- Neither program uses what follows

    /// Stores all entries of the item again or none.
    bool updateItem(ContainerItem &item);
    /// True if the container has entries, even removed ones.
    bool isIDValid(const DbID &id) const;
    virtual bool unRemoveHID(HID hid);
};
