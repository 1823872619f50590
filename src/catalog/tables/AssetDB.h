#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"

#include <QVariant>

class BSqlQuery;
class DbConnection;
struct DbSpec;

/// The base of the table classes. CatalogTables has one object of each class for all catalogs: it contains no rows, and
/// each call names its catalog. Calls are thread-safe, and part of the transaction that the thread has open on the
/// catalog.
///
/// Removed rows stay in the table, with 1 in their column `remove`, so that they can be restored. A value below 0 marks
/// photos that are set aside; see MasterRows.
class AssetDB
{
public:
    explicit AssetDB(const char *name) : m_name(name) {}
    virtual ~AssetDB() = default;
    AssetDB(const AssetDB &) = delete;
    AssetDB &operator=(const AssetDB &) = delete;

    const BString &tableName() const { return m_name; }

    /// Creates the table in a new catalog.
    virtual bool initialize(DbIndex db) = 0;
    /// Called whenever a catalog has been opened.
    virtual void opened(DbIndex) {}
    /// Called at each start, for the queues of the root database. Entries in flight wait again. If `keep` is false, all
    /// entries are deleted.
    virtual void cleanUp(bool /*keep*/) {}

    virtual bool removeID(DbID id);
    virtual bool unRemoveID(DbID id);
    virtual bool isRootDbTable() const { return false; }
    /// Upgrades the table to the schema version `step`, as part of the transaction of the whole upgrade. False rolls
    /// the upgrade back. The default does nothing.
    virtual bool upgrade(unsigned step, DbIndex db, BSqlQuery &query);

    /// True if the row exists and isn't removed.
    bool isIDValid(DbID id) const;

    /// The schema that this program writes.
    static constexpr unsigned schemaVersion = 20;

    // New and opened databases; see catalog/setup.
    static bool initializeDb(DbIndex db, const DbSpec &spec);
    static bool checkSetup(DbIndex db);
    static bool validateDb(DbIndex db);
    static bool initializeRootdb(DbConnection &root);
    static bool validateRootdb();
    /// Set at the start if the user doesn't want to continue interrupted imports and batches.
    static bool s_removeImports;

protected:
    /// Runs a statement with a value for each "?". Failures are logged.
    static bool run(BSqlQuery &query, const QString &sql, const QVariantList &values = {});
    /// Like run(), for a statement in which "%1" is the name of the table.
    bool runNamed(BSqlQuery &query, const QString &sql) const;
    /// Returns `count` times "?", separated by ",".
    static QString places(qsizetype count);
    /// Replaces the table by one with another schema. Copies `values` of each old row to `columns`.
    bool rebuild(BSqlQuery &query, const QString &schema, const QString &columns, const QString &values) const;
    bool setRemoved(DbID id, bool removed) const;
    void logUpgrade(unsigned step, DbIndex db, bool succeeded) const;

private:
    const BString m_name;

public:
    // --- Neither program uses what follows

    /// Deletes a row permanently.
    bool deleteID(DbID id) const;
};
