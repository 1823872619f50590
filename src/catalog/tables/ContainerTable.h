#pragma once

#include "catalog/tables/AssetDB.h"
#include "catalog/tables/ContainerItem.h"

/// The entries of all containers. A version may be shown in several; each showing is an entry with a key (HID) of its own.
class ContainerTable : public AssetDB
{
public:
    ContainerTable() : AssetDB("Container") {}

    bool initialize(DbIndex db) override;
    /// Puts entries into a container, all or none. Those that have a key move there, the others are new and get one.
    /// `inTransaction`: the caller undoes after a failure.
    bool addItem(ContainerItem &item, QList<ContainerChildItem> &children, bool inTransaction);
    /// Into no container, if the item has no id.
    bool addChildItem(ContainerItem &item, ContainerChildItem &child, bool = false);
    bool updateChildItem(const ContainerChildItem &child);
    /// Adds the container's live entries to those that the item holds.
    bool getItem(ContainerItem &item) const;
    /// By the entry's key. True also when there is no live one, with the entry unchanged: look at its id.
    bool getItemByHid(ContainerChildItem &child) const;
    /// Takes childID as a container, and fills key and master from one of its entries.
    bool getItemById(ContainerChildItem &child) const;
    /// All live entries that show one of these; of one catalog.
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

    /// Stores the item's entries again, all or none.
    bool updateItem(ContainerItem &item);
    /// Whether a container has entries, removed ones too.
    bool isIDValid(const DbID &id) const;
    virtual bool unRemoveHID(HID hid);
};
