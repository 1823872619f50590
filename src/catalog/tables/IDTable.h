#pragma once

#include "catalog/tables/AssetDB.h"

/// Hands out the row ids of a catalog, so that an id alone tells what kind of row it names.
class IDTable : public AssetDB
{
public:
    enum IDType {
        NoType = 0,
        Master = 1,
        Version = 2,
        Settings = 3,
        Container = 4,
        Path = 7,
        MetaData = 8,
    };

    IDTable() : AssetDB("ID") {}

    bool initialize(DbIndex db) override;
    /// A new id, or exactly the one asked for; 0:0 if that exists. To be checked before anything is stored under it.
    DbID addID(IDType type, DbIndex db, quint64 id = 0);
    IDType getIDType(DbID id) const;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    bool setIDType(DbID id, IDType type);
    unsigned getRefCount(DbID id) const;
    /// Only rows that aren't removed.
    bool deleteID(DbID id) const;
};
