#pragma once

#include "catalog/tables/ContainerItem.h"
#include "catalog/tables/IDTable.h"

/// One row for each folder and stack. Their entries are in ContainerTable.
class ContainerInfoTable : public AssetDB
{
public:
    ContainerInfoTable() : AssetDB("ContainerInfo") {}

    bool initialize(DbIndex db) override;
    /// Adds a container, with a new id if the item has none. `type` is ignored.
    bool addItem(ContainerItem &item, IDTable::IDType type, DbIndex db);
    /// Reads a container without its entries. False, with the item unchanged, if it is removed or doesn't exist.
    bool getItem(ContainerItem &item) const;
    /// Like getItem(), but finds the container by the item's pathID.
    bool getForLibPath(ContainerItem &item, DbIndex db) const;
    /// Also restores a removed container.
    bool updateItem(ContainerItem &item);
    bool updateViewed(const ContainerItem &item);
    bool updateRefereceID(const ContainerItem &item);
    /// Also true for removed containers.
    bool isIDValid(const DbID &id) const;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    bool updateOpen(const ContainerItem &item);
};
