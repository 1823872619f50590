#pragma once

#include "catalog/connections/SqlResult.h"
#include "core/values/DbID.h"

#include <QHash>
#include <QString>
#include <QVariant>

#include <memory>

class BSqlQuery;
class CatalogFolder;
struct DiskTrouble;
struct sqlite3;

/// An SQLite connection with nested transactions. Only one thread may use it at a time.
///
/// A statement copies its rows and releases all locks, unless a transaction is open. The constructors never throw: if
/// the database can't be opened, each statement fails.
class Database
{
public:
    /// Opens one file, which has to exist unless `create` is true, or ":memory:".
    explicit Database(const QString &path, bool create = false);
    /// Opens the four files of a catalog with a connection of its own, which other threads don't share.
    explicit Database(DbIndex catalog);
    explicit Database(const CatalogFolder &folder);
    ~Database();
    Database(const Database &) = delete;
    Database &operator=(const Database &) = delete;

    bool isOpen() const { return m_handle; }

    /// Begins a transaction, or a level inside it. Other connections read the old state until the commit.
    bool transaction(bool write = false);
    /// Ends a level. The outermost one commits the transaction, or rolls it back and returns false if an inner level
    /// was rolled back. Throws if the disk has failed.
    bool commit();
    /// Rolls back the work of all levels, and ends one. Further writes fail until the outermost level has ended.
    bool rollback();
    int level() const { return m_level; }

    /// Runs a statement, or the prepared one if `sql` is empty. `write` is ignored.
    bool exec(BSqlQuery &query, const QString &sql, bool write = false);
    bool exec(BSqlQuery &query, bool write = false);

    bool run(const QString &sql, const QVariantList &values, SqlResult &result);
    /// True if `sql` would change a file. False if it isn't valid.
    bool writes(const QString &sql);
    /// Returns the index of a named parameter, from 0, or -1.
    int parameterIndex(const QString &sql, const QString &name);

    /// True if the thread of this connection may write, and so may wait inside SQLite. See WriterTurn.
    bool hasTurn() const { return m_hasTurn; }
    void setTurn(bool turn) { m_hasTurn = turn; }
    /// Rolls back the transaction if one is open.
    void rollbackAll();

    /// True if the disk has failed or was removed. Even when it is back, only a new connection can read the files.
    bool hasLostFiles() const { return m_hasLostFiles; }
    /// True if SQLite has found a damaged file.
    bool hasSeenDamage() const { return m_hasSeenDamage; }
    /// True if more than the thumbnails is damaged, which can be created again.
    bool hasSeenLoss() const { return m_hasSeenLoss; }

private:
    struct Prepared;

    void open(const QString &path, bool create);
    void close();
    int prepare(const QString &sql, Prepared **prepared);
    int prepareWaiting(const QString &sql, Prepared **prepared);
    int collect(Prepared &prepared, const QVariantList &values, SqlResult &result);
    int command(const char *sql);
    bool mayTryAgain(int attempt) const;
    void undo();
    void ended();
    void noteFailure(int code, const QString &sql = {});
    DiskTrouble troubleOf(int code) const;

    sqlite3 *m_handle = nullptr;
    QHash<QString, std::shared_ptr<Prepared>> m_prepared;
    int m_level = 0;
    bool m_failed = false;
    bool m_hasTurn = false;
    bool m_isCatalog = false;
    bool m_hasLostFiles = false;
    bool m_hasSeenDamage = false;
    bool m_hasSeenLoss = false;

public:
    // --- Neither program uses what follows

    /// True if `sql` is a valid statement. If not, `error` receives the reason.
    bool check(const QString &sql, SqlError *error = nullptr);
};
