#pragma once

#include "catalog/tables/MetaVersionList.h"

#include <QMap>

/// Lists under which nodes of the metadata tree each version is, and with which value.
///
/// `inTransaction`: the caller has begun a transaction, and rolls it back if the call fails.
class BrowseTable : public AssetDB
{
public:
    BrowseTable() : AssetDB("Browse") {}

    bool initialize(DbIndex db) override;
    bool addChildItem(const MetaTableItem &node, BrowseTableItem &row, DbIndex db, bool = false);
    /// Adds all rows or none. Also false for an empty list.
    bool addVersions(const DbID &node, QList<BrowseTableItem> &rows, bool inTransaction);
    /// Finds a row by its key or, if it has none, by node and version. Ignores removed rows.
    bool getChildItem(BrowseTableItem &row) const;
    /// Appends the keys of the version's rows, except removed ones.
    bool getVersionData(const DbID &version, QList<HID> &rows) const;
    bool setRemoved(const HID &hid, bool remove);
    /// Moves a row to another node, with another value.
    bool moveItem(BrowseTableItem row, const DbID &node, const QString &value, bool inTransaction);

    /// Reads the values of a list option, such as "keywordlist". Each is followed by ",".
    bool getKeywordsForVersion(BString &keywords, const DbID &version, const BString &option) const;
    /// Counts how many of the versions have each value. False if no catalog could be read.
    bool getKeywordsForVersions(QMap<QString, int> &counts, const QList<DbID> &versions, const BString &option) const;

    /// Returns a version's rows as rows of another version, which aren't stored yet.
    QList<BrowseTableItem> rowsForNewVersion(const DbID &from, const DbID &to, bool *read) const;

    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    static bool insert(BSqlQuery &query, const DbID &node, BrowseTableItem &row);

public:
    // --- Neither program uses what follows

    bool isIDValid(const HID &hid) const;
    /// The rows have to be in one catalog. Also false for an empty list.
    bool setDataRemoved(const QList<HID> &rows, bool remove, bool inTransaction);
    bool setVersionsRemoved(const MetaVersionList &list, bool remove, bool inTransaction);
    /// Runs a statement with the columns "dbid" and "dbtype", and sorts its rows into versions and masters.
    bool runQuery(const QString &sql, QList<DbID> &versions, QList<DbID> &masters, DbIndex db, const QVariantList &values = {}) const;
};
