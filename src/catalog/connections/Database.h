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

/// One SQLite connection, for one thread at a time, with nested transactions.
///
/// Running a statement copies its rows and lets go of every lock, unless a transaction is open. Opening never throws:
/// where it fails, every statement fails.
class Database
{
public:
    /// One file, which must exist unless `create` is given, or ":memory:".
    explicit Database(const QString &path, bool create = false);
    /// A catalog's four files together, beside the connections that other threads use.
    explicit Database(DbIndex catalog);
    explicit Database(const CatalogFolder &folder);
    ~Database();
    Database(const Database &) = delete;
    Database &operator=(const Database &) = delete;

    bool isOpen() const { return m_handle; }

    /// Enters a level. The first begins the transaction; others go on reading the old state until it is committed.
    bool transaction(bool write = false);
    /// Leaves a level; the outermost stores. False when something inside was undone, which undoes everything. Throws if
    /// the disk failed.
    bool commit();
    /// Undoes the work of all levels and leaves one. Writes are refused until the outermost has ended.
    bool rollback();
    int level() const { return m_level; }

    /// An empty text runs what was prepared. Whether a statement writes is seen from the statement itself.
    bool exec(BSqlQuery &query, const QString &sql, bool write = false);
    bool exec(BSqlQuery &query, bool write = false);

    bool run(const QString &sql, const QVariantList &values, SqlResult &result);
    /// Whether `sql` would change a file. False also for a text that isn't sound.
    bool writes(const QString &sql);
    /// The position, from 0, of a named place, or -1.
    int parameterIndex(const QString &sql, const QString &name);

    /// Whether this connection's thread may write, and so wait inside SQLite. See WriterTurn.
    bool hasTurn() const { return m_hasTurn; }
    void setTurn(bool turn) { m_hasTurn = turn; }
    /// Undoes whatever transaction was left open.
    void rollbackAll();

    /// The disk has failed or gone: even when it is back, only a new connection reaches the files.
    bool hasLostFiles() const { return m_hasLostFiles; }
    /// A file isn't what SQLite has written.
    bool hasSeenDamage() const { return m_hasSeenDamage; }
    /// Not just where thumbnails are, which can be made anew.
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

    /// Whether `sql` is a sound statement; if not, `error` says why.
    bool check(const QString &sql, SqlError *error = nullptr);
};
