#pragma once

#include "catalog/tables/AssetDB.h"

/// Assigns row ids in a catalog. An id alone determines the kind of its row; see IDType.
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
    /// Returns a new id, or `id` if that isn't 0. Returns 0:0 if it can't be stored, for example because `id` exists.
    DbID addID(IDType type, DbIndex db, quint64 id = 0);
    IDType getIDType(DbID id) const;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    bool setIDType(DbID id, IDType type);
    unsigned getRefCount(DbID id) const;
    /// Returns false if the row is removed.
    bool deleteID(DbID id) const;
};
