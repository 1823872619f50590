/*
 * Lends a single SQLite connection to one thread at a time. A thread's first aquire() takes the
 * turn, nested ones only raise its count in HeldDatabase, and the release() that brings the count
 * to zero gives the turn back. Transactions and statements go straight to the connection, so they
 * belong between the two.
 */
#include "catalog/connections/SimpleDbConnection.h"

#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/Database.h"
#include "catalog/connections/HeldDatabase.h"

SimpleDbConnection::SimpleDbConnection() = default;
SimpleDbConnection::~SimpleDbConnection() = default;

bool SimpleDbConnection::open(const QString &path)
{
    m_database = std::make_unique<Database>(path, true);
    SqlResult result;
    // SQLite opens files lazily: reading sqlite_master shows whether this is a database at all.
    const bool sound = m_database->run(QStringLiteral("PRAGMA synchronous=EXTRA"), {}, result)
        && m_database->run(QStringLiteral("SELECT count(*) FROM sqlite_master"), {}, result);
    if (!sound)
        close();
    return sound;
}

void SimpleDbConnection::close()
{
    m_database.reset();
}

bool SimpleDbConnection::aquire(bool)
{
    HeldDatabase *held = HeldDatabase::find(this);
    if (!held) {
        m_turn.take();
        if (!m_database) {
            // HeldDatabase has no entry yet, so no release() would give the turn back after the
            // exception.
            m_turn.giveBack();
            throwNoConnection();
        }
        m_database->setTurn(true);
        held = HeldDatabase::add(this, m_database.get());
    }
    ++held->queries;
    return true;
}

void SimpleDbConnection::release()
{
    if (--HeldDatabase::find(this)->queries > 0)
        return;
    HeldDatabase::remove(this);
    // Has to precede giveBack(), or the next thread would inherit an open transaction on the
    // shared connection.
    m_database->rollbackAll();
    m_database->setTurn(false);
    m_turn.giveBack();
}

bool SimpleDbConnection::transaction(bool write)
{
    return m_database->transaction(write);
}

bool SimpleDbConnection::commit()
{
    return m_database->commit();
}

bool SimpleDbConnection::rollback()
{
    return m_database->rollback();
}

bool SimpleDbConnection::exec(BSqlQuery &query, const QString &sql)
{
    return m_database->exec(query, sql, true);
}

bool SimpleDbConnection::exec(BSqlQuery &query)
{
    return m_database->exec(query, true);
}
