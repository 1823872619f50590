#pragma once

#include "catalog/tables/AssetDB.h"

/// One folder name of a path.
struct PathTableItem
{
    DbID id;
    DbID parentID; ///< its row is 0 for the first name of a path
    BString nodeName;
};

/// The folders that a catalog knows, as a tree: one row for each name in a path, under the row of the name before it.
/// An absolute path begins with a row named "/". Empty names, as between two slashes, are ignored.
class PathTable : public AssetDB
{
public:
    PathTable() : AssetDB("Paths") {}

    bool initialize(DbIndex db) override;
    bool getItem(PathTableItem &item) const;
    /// Finds a whole path, and sets the item to its last row.
    bool doesPathExist(PathTableItem &item, DbIndex db, const BString &path) const;
    /// Adds the missing rows of a path, and sets the item to its last row.
    bool addItems(PathTableItem &item, DbIndex db, const BString &path);
    bool getItemOrAdd(PathTableItem &item, DbIndex db, const BString &path);
    bool updateItem(PathTableItem &item);
    /// Returns the path of a row. Empty if it can't be read.
    BString getNameRecursive(const DbID &id) const;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    static bool find(BSqlQuery &query, PathTableItem &item, DbIndex db);
    static bool insert(BSqlQuery &query, PathTableItem &item, DbIndex db);

public:
    // --- Neither program uses what follows

    /// Finds the row with the item's name and parent. The path is ignored.
    bool getItemByPath(PathTableItem &item, const BString &path, DbIndex db) const;
    bool addItem(PathTableItem &item, DbIndex db);
};
