#pragma once

#include "catalog/connections/SqlResult.h"
#include "core/values/DbID.h"

#include <QString>
#include <QVariant>

#include <functional>
#include <memory>

class Database;
class DbConnection;

/// A statement and its rows. Every statement of the program runs through one of these, on the stack of one thread:
///
///     BSqlQuery query(catalog, true);
///     return query.inTransaction([&] {
///         return query.exec("UPDATE Version SET rating = ? WHERE id = ?", {rating, version.id}) && query.exec(...);
///     });
///
/// The thread's queries on one database share a connection and a transaction. The rows are copies: between two calls
/// nobody has to wait for a reader. What a reader saw may therefore have changed when it writes, so a transaction begins
/// before the reading of what it will write back. A transaction that is still open when the thread's last query on the
/// database goes is undone.
class BSqlQuery
{
public:
    /// `write` waits until no other thread writes that catalog. Throws BError 1044 if there is none under that index.
    BSqlQuery(DbIndex catalog, bool write);
    BSqlQuery(DbConnection &connection, bool write);
    /// For a thread that has taken the connection already; never waits.
    explicit BSqlQuery(DbConnection *connection);
    /// On a connection of one's own.
    explicit BSqlQuery(Database &database);
    ~BSqlQuery();
    BSqlQuery(const BSqlQuery &) = delete;
    BSqlQuery &operator=(const BSqlQuery &) = delete;

    bool exec();
    bool exec(const QString &sql);
    /// The statement with a value for each "?".
    bool exec(const QString &sql, const QVariantList &values);

    bool next();
    QVariant value(int column) const { return m_result.rows.value(m_row, column); }
    quint64 number(int column) const { return m_result.rows.number(m_row, column); }
    QString text(int column) const { return m_result.rows.text(m_row, column); }
    QVariant value(const QString &column) const { return value(int(m_result.columns.indexOf(column))); }
    const QStringList &columns() const { return m_result.columns; }
    /// How many rows the result has.
    int size() const { return m_result.rows.count(); }

    bool isActive() const { return m_result.active; }
    qint64 lastInsertId() const { return m_result.insertId; }
    int numRowsAffected() const { return m_result.changedRows; }
    QString lastQuery() const { return m_sql; }
    SqlError lastError() const { return m_result.error; }

    bool commit();
    bool rollback();
    /// Does some writing in a transaction, which is undone when `work` says false. It may lie within one of the caller's.
    bool inTransaction(const std::function<bool()> &work);

    /// Null for a query on a connection of one's own.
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
    /// Values stay for the next run. A null QVariant is stored as NULL, a null QString as an empty text.
    void bindValue(int place, const QVariant &value);
    void bindValue(const QString &name, const QVariant &value);
    void addBindValue(const QVariant &value);
};
