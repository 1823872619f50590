#pragma once

#include "catalog/tables/ContainerItem.h"
#include "catalog/tables/IDTable.h"

/// One row for each folder and stack. What they hold stands in ContainerTable.
class ContainerInfoTable : public AssetDB
{
public:
    ContainerInfoTable() : AssetDB("ContainerInfo") {}

    bool initialize(DbIndex db) override;
    /// Under the item's id, or a new one. The type is always that of a container.
    bool addItem(ContainerItem &item, IDTable::IDType type, DbIndex db);
    /// False, with the item unchanged, when there is no such live container. The entries aren't read.
    bool getItem(ContainerItem &item) const;
    /// By the item's pathID.
    bool getForLibPath(ContainerItem &item, DbIndex db) const;
    /// Also brings a removed container back.
    bool updateItem(ContainerItem &item);
    bool updateViewed(const ContainerItem &item);
    bool updateRefereceID(const ContainerItem &item);
    /// Removed ones too.
    bool isIDValid(const DbID &id) const;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    bool updateOpen(const ContainerItem &item);
};
