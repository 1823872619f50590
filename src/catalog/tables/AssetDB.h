#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"

#include <QVariant>

class BSqlQuery;
class DbConnection;
struct DbSpec;

/// The base of the table classes. There is one object of each, in CatalogTables, which serves every catalog: it holds no
/// rows, and each call names its catalog. Calls may come from any thread, and join the transaction that the thread has
/// open on that catalog.
///
/// Rows are removed by a mark in their column `remove`, so that they can be brought back. MasterRows knows another one, below 0, for
/// photos that are set aside.
class AssetDB
{
public:
    explicit AssetDB(const char *name) : m_name(name) {}
    virtual ~AssetDB() = default;
    AssetDB(const AssetDB &) = delete;
    AssetDB &operator=(const AssetDB &) = delete;

    const BString &tableName() const { return m_name; }

    /// Makes the table in a new catalog.
    virtual bool initialize(DbIndex db) = 0;
    /// Called whenever a catalog has been opened.
    virtual void opened(DbIndex) {}
    /// For the queues of the root database, at each start: what was under way waits again, or all is dropped.
    virtual void cleanUp(bool /*keep*/) {}

    virtual bool removeID(DbID id);
    virtual bool unRemoveID(DbID id);
    virtual bool isRootDbTable() const { return false; }
    /// One step from an older schema towards the present one, inside the upgrade's transaction. True where the table has
    /// nothing to do; false undoes the whole upgrade.
    virtual bool upgrade(unsigned step, DbIndex db, BSqlQuery &query);

    /// Whether a row is there and not removed.
    bool isIDValid(DbID id) const;

    /// The schema that this program writes.
    static constexpr unsigned schemaVersion = 20;

    // New and opened databases; see catalog/setup.
    static bool initializeDb(DbIndex db, const DbSpec &spec);
    static bool checkSetup(DbIndex db);
    static bool validateDb(DbIndex db);
    static bool initializeRootdb(DbConnection &root);
    static bool validateRootdb();
    /// Set at the start, when the user doesn't want to go on with interrupted imports and batches.
    static bool s_removeImports;

protected:
    /// Runs a statement with a value for each "?". A failure is logged.
    static bool run(BSqlQuery &query, const QString &sql, const QVariantList &values = {});
    /// The same for a statement about the table, which the text calls %1.
    bool runNamed(BSqlQuery &query, const QString &sql) const;
    /// So many "?" with "," between them.
    static QString places(qsizetype count);
    /// Replaces the table by one of another schema, with `values` of each old row in `columns`.
    bool rebuild(BSqlQuery &query, const QString &schema, const QString &columns, const QString &values) const;
    bool setRemoved(DbID id, bool removed) const;
    void logUpgrade(unsigned step, DbIndex db, bool succeeded) const;

private:
    const BString m_name;

public:
    // --- Neither program uses what follows

    /// Deletes a row for good.
    bool deleteID(DbID id) const;
};
