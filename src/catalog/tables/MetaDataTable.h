#pragma once

#include "catalog/tables/AssetDB.h"

#include <QHash>
#include <QList>

#include <functional>

/// A node in the list of its parent.
struct MetaChildItem
{
    DbID id;
    BString name;
    unsigned versionCount = 0;
    BString type;
    bool implied = false; ///< only there as an ancestor of a listed path
};

/// A node of a catalog's metadata tree: a group, a keyword, or a value that versions have.
struct MetaTableItem
{
    void clearChildren() { children.clear(); }
    /// Does nothing if the child is already listed.
    void addChild(const MetaChildItem &child);
    void removeChild(const DbID &child) { children.remove(child); }
    BString getLastNameInPath() const;

    QList<DbID> idList;
    DbID id;
    DbID parent;
    BString path; ///< the names from the root down, separated by ";"
    BString value;
    BString type = "UNKNOWN";
    bool isPrivate = false;
    int versionCount = 0;
    QHash<DbID, MetaChildItem> children;

    // --- Neither program uses what follows

    void clear();
};

/// The metadata tree. A path has only one row, even if it is removed, so a node that is restored gets its old row back.
class MetaDataTable : public AssetDB
{
public:
    MetaDataTable() : AssetDB("MetaData") {}

    bool initialize(DbIndex db) override;
    /// Finds a node by its id or, if it has none, by its path. Ignores removed nodes.
    bool getItem(MetaTableItem &item, DbIndex db) const;
    /// Looks for exactly this path first, and then ignores the case of ASCII letters.
    DbID getIDForPath(const BString &path, DbIndex db) const;
    /// Only reads the ids of the children, including removed ones.
    bool getChildren(MetaTableItem &item) const;
    /// Counts the versions directly under the node.
    bool getPopulatedChildren(MetaTableItem &item) const;
    bool addItem(MetaTableItem &item, DbIndex db);
    bool addChildren(const MetaTableItem &parent, const QList<MetaChildItem> &children, bool inTransaction);
    /// Also restores a removed node.
    bool updateItem(MetaTableItem &item);
    /// Also changes the node's direct children, and the entries of versions directly under it.
    bool setRemoved(const DbID &id, bool remove);
    /// Reads the root of the tree into `item`, and creates it if it is missing.
    bool getMetaRoot(MetaTableItem &item, DbIndex db);
    /// Creates the missing nodes of the item's path, and sets the item's id and parent. New and restored nodes get the
    /// item's type, and are appended to `added`, the highest first. The root has to exist.
    bool addPath(MetaTableItem &item, DbIndex db, QList<DbID> *added = nullptr);

    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    /// Finds the row of a path or, if there is none, the removed row with exactly this path.
    static bool findRow(BSqlQuery &query, const BString &path, DbIndex db, MetaTableItem &item, bool *removed);
    static bool insert(BSqlQuery &query, MetaTableItem &item, DbIndex db);

public:
    // --- Neither program uses what follows

    /// Also true for removed nodes.
    bool isIDValid(const DbID &id) const;
    bool setPathRemoved(const BString &path, bool remove, DbIndex db);
    DbID getMetaRootID(DbIndex db);

    /// Creates the query for versions under paths with these keywords, separated by ",". False if there are none.
    static bool buildQueryForKeywords(const QString &keywords, bool matchAll, QString &query, QVariantList &values);
};
