#pragma once

#include "catalog/connections/SqlResult.h"
#include "core/values/DbID.h"

#include <QString>
#include <QVariant>

#include <functional>
#include <memory>

class Database;
class DbConnection;

/// An SQL statement and its result. All SQL statements of the program run through this class. Create queries on the
/// stack, and use each on one thread only:
///
///     BSqlQuery query(catalog, true);
///     return query.inTransaction([&] {
///         return query.exec("UPDATE Version SET rating = ? WHERE id = ?", {rating, version.id}) && query.exec(...);
///     });
///
/// The queries of a thread on the same database share a connection and a transaction. The result rows are copies, so a
/// query holds no lock between two calls, and other threads may change the database meanwhile. Begin a transaction
/// before you read rows that you want to change and write back. When a thread destroys its last query on a database, a
/// transaction that is still open is rolled back.
class BSqlQuery
{
public:
    /// If `write` is true, blocks until no other thread writes. Throws BError::NoDatabaseConnection if the catalog isn't
    /// open.
    BSqlQuery(DbIndex catalog, bool write);
    BSqlQuery(DbConnection &connection, bool write);
    /// For threads that have already acquired the connection. Never blocks.
    explicit BSqlQuery(DbConnection *connection);
    /// For a Database that only the caller uses.
    explicit BSqlQuery(Database &database);
    ~BSqlQuery();
    BSqlQuery(const BSqlQuery &) = delete;
    BSqlQuery &operator=(const BSqlQuery &) = delete;

    bool exec();
    bool exec(const QString &sql);
    /// Runs a statement with a value for each "?".
    bool exec(const QString &sql, const QVariantList &values);

    bool next();
    QVariant value(int column) const { return m_result.rows.value(m_row, column); }
    quint64 number(int column) const { return m_result.rows.number(m_row, column); }
    QString text(int column) const { return m_result.rows.text(m_row, column); }
    QVariant value(const QString &column) const { return value(int(m_result.columns.indexOf(column))); }
    const QStringList &columns() const { return m_result.columns; }
    /// The number of rows in the result.
    int size() const { return m_result.rows.count(); }

    bool isActive() const { return m_result.active; }
    qint64 lastInsertId() const { return m_result.insertId; }
    int numRowsAffected() const { return m_result.changedRows; }
    QString lastQuery() const { return m_sql; }
    SqlError lastError() const { return m_result.error; }

    bool commit();
    bool rollback();
    /// Calls `work` in a transaction. Rolls it back if `work` returns false or throws. Transactions can be nested.
    bool inTransaction(const std::function<bool()> &work);

    /// Null if the query was created with a Database.
    DbConnection *connection = nullptr;

private:
    friend class Database;

    void setStatement(const QString &sql);
    SqlResult &startRun();

    Database *m_database = nullptr;
    bool m_releases = false;
    QString m_sql;
    QVariantList m_values;
    int m_nextValue = 0;
    SqlResult m_result;
    int m_row = -1;

public:
    // --- Neither program uses what follows

    bool prepare(const QString &sql);
    /// The values are kept for the next run. A null QVariant is stored as NULL, a null QString as an empty text.
    void bindValue(int place, const QVariant &value);
    void bindValue(const QString &name, const QVariant &value);
    void addBindValue(const QVariant &value);
};
