#pragma once

#include "catalog/tables/AssetDB.h"

/// Contains the id of a catalog's root entry.
class RootTable : public AssetDB
{
public:
    using RootItem = DbID;

    RootTable() : AssetDB("Root") {}

    bool initialize(DbIndex db) override;

    // --- Neither program uses what follows

    RootItem getRootItem(DbIndex db) const;
    bool setRootItem(const RootItem &item);
};
