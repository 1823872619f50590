#pragma once

#include "catalog/tables/AssetDB.h"

/// One folder name of a path.
struct PathTableItem
{
    DbID id;
    DbID parentID; ///< its row is 0 for the first name of a path
    BString nodeName;
};

/// The folders that a catalog knows, as a tree: one row for each name, under the one before it. An absolute path begins
/// with a row named "/". Empty names, as between two slashes, don't count.
class PathTable : public AssetDB
{
public:
    PathTable() : AssetDB("Paths") {}

    bool initialize(DbIndex db) override;
    bool getItem(PathTableItem &item) const;
    /// Finds a whole path and fills the item with its last row.
    bool doesPathExist(PathTableItem &item, DbIndex db, const BString &path) const;
    /// Adds what is missing of a path, and fills the item with its last row.
    bool addItems(PathTableItem &item, DbIndex db, const BString &path);
    bool getItemOrAdd(PathTableItem &item, DbIndex db, const BString &path);
    bool updateItem(PathTableItem &item);
    /// The path of a row; empty when it can't be read.
    BString getNameRecursive(const DbID &id) const;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    static bool find(BSqlQuery &query, PathTableItem &item, DbIndex db);
    static bool insert(BSqlQuery &query, PathTableItem &item, DbIndex db);

public:
    // --- Neither program uses what follows

    /// Finds the row of the item's name under its parent. The path isn't used.
    bool getItemByPath(PathTableItem &item, const BString &path, DbIndex db) const;
    bool addItem(PathTableItem &item, DbIndex db);
};
