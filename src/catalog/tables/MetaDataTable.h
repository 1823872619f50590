#pragma once

#include "catalog/tables/AssetDB.h"

#include <QHash>
#include <QList>

#include <functional>

/// A node as its parent lists it.
struct MetaChildItem
{
    DbID id;
    BString name;
    unsigned versionCount = 0;
    BString type;
    bool implied = false; ///< stands only for an ancestor of a listed path
};

/// A node of a catalog's metadata tree: a group, a keyword or a value under which versions are filed.
struct MetaTableItem
{
    void clearChildren() { children.clear(); }
    /// Keeps an entry that is there already.
    void addChild(const MetaChildItem &child);
    void removeChild(const DbID &child) { children.remove(child); }
    BString getLastNameInPath() const;

    QList<DbID> idList;
    DbID id;
    DbID parent;
    BString path; ///< the names from the root down, with ";" between them
    BString value;
    BString type = "UNKNOWN";
    bool isPrivate = false;
    int versionCount = 0;
    QHash<DbID, MetaChildItem> children;

    // --- Neither program uses what follows

    void clear();
};

/// The metadata tree. A path names one node, whether it is removed or not, so what comes back gets its old row.
class MetaDataTable : public AssetDB
{
public:
    MetaDataTable() : AssetDB("MetaData") {}

    bool initialize(DbIndex db) override;
    /// By id or, without one, by path. Live nodes only.
    bool getItem(MetaTableItem &item, DbIndex db) const;
    /// Paths are compared exactly, and if that finds none, blind to the case of ASCII letters.
    DbID getIDForPath(const BString &path, DbIndex db) const;
    /// Fills `children` with ids alone, removed ones too.
    bool getChildren(MetaTableItem &item) const;
    /// Counts the versions filed directly under the node.
    bool getPopulatedChildren(MetaTableItem &item) const;
    bool addItem(MetaTableItem &item, DbIndex db);
    bool addChildren(const MetaTableItem &parent, const QList<MetaChildItem> &children, bool inTransaction);
    /// Also brings a removed node back.
    bool updateItem(MetaTableItem &item);
    /// With its direct children and what is filed directly under it.
    bool setRemoved(const DbID &id, bool remove);
    /// The tree's root, made when it is missing.
    bool getMetaRoot(MetaTableItem &item, DbIndex db);
    /// Makes sure that the item's path exists, with all above it, and fills the item's id and parent. New nodes, and removed
    /// ones that come back, get the item's type and are appended to `added`, the highest first. The root must exist.
    bool addPath(MetaTableItem &item, DbIndex db, QList<DbID> *added = nullptr);

    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    /// A live row or, without one, the removed row of exactly that path.
    static bool findRow(BSqlQuery &query, const BString &path, DbIndex db, MetaTableItem &item, bool *removed);
    static bool insert(BSqlQuery &query, MetaTableItem &item, DbIndex db);

public:
    // --- Neither program uses what follows

    /// Removed ones too.
    bool isIDValid(const DbID &id) const;
    bool setPathRemoved(const BString &path, bool remove, DbIndex db);
    DbID getMetaRootID(DbIndex db);

    /// The statement for the versions under paths that contain keywords, given with "," between them. False without any.
    static bool buildQueryForKeywords(const QString &keywords, bool matchAll, QString &query, QVariantList &values);
};
