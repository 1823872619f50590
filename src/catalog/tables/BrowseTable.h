#pragma once

#include "catalog/tables/MetaVersionList.h"

#include <QMap>

/// Which versions are filed under which nodes of the metadata tree, and with what value.
///
/// `inTransaction` says that the caller's transaction covers the call, and that he undoes it after a failure.
class BrowseTable : public AssetDB
{
public:
    BrowseTable() : AssetDB("Browse") {}

    bool initialize(DbIndex db) override;
    bool addChildItem(const MetaTableItem &node, BrowseTableItem &row, DbIndex db, bool = false);
    /// All or none; false also for an empty list.
    bool addVersions(const DbID &node, QList<BrowseTableItem> &rows, bool inTransaction);
    /// By key or, without one, by node and version. Live rows only.
    bool getChildItem(BrowseTableItem &row) const;
    /// Appends the keys of the version's live rows.
    bool getVersionData(const DbID &version, QList<HID> &rows) const;
    bool setRemoved(const HID &hid, bool remove);
    /// Files a row under another node with another value.
    bool moveItem(BrowseTableItem row, const DbID &node, const QString &value, bool inTransaction);

    /// The values of an option that holds several, such as "keywordlist", each followed by ",".
    bool getKeywordsForVersion(BString &keywords, const DbID &version, const BString &option) const;
    /// How many of the versions hold each value. False if no catalog can tell.
    bool getKeywordsForVersions(QMap<QString, int> &counts, const QList<DbID> &versions, const BString &option) const;

    /// The live rows of a version, made out to another one and not stored yet.
    QList<BrowseTableItem> rowsForNewVersion(const DbID &from, const DbID &to, bool *read) const;

    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    static bool insert(BSqlQuery &query, const DbID &node, BrowseTableItem &row);

public:
    // --- Neither program uses what follows

    bool isIDValid(const HID &hid) const;
    /// Rows of one catalog. False also for an empty list.
    bool setDataRemoved(const QList<HID> &rows, bool remove, bool inTransaction);
    bool setVersionsRemoved(const MetaVersionList &list, bool remove, bool inTransaction);
    /// Runs a statement with the columns "dbid" and "dbtype", and sorts its rows into versions and masters.
    bool runQuery(const QString &sql, QList<DbID> &versions, QList<DbID> &masters, DbIndex db, const QVariantList &values = {}) const;
};
