#include "catalog/connections/BSqlQuery.h"

#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogRegister.h"
#include "catalog/connections/Database.h"
#include "catalog/connections/DbConnection.h"

static DbConnection &openCatalogConnection(DbIndex catalog)
{
    DbConnection *const connection = CatalogRegister::instance()->connection(catalog);
    if (!connection) {
        reportDiskError();
        throwNoConnection();
    }
    return *connection;
}

BSqlQuery::BSqlQuery(DbIndex catalog, bool write) : BSqlQuery(openCatalogConnection(catalog), write) {}

BSqlQuery::BSqlQuery(DbConnection &taken, bool write) : connection(&taken)
{
    connection->aquire(write);
    m_releases = true;
    m_database = &connection->database();
}

BSqlQuery::BSqlQuery(DbConnection *held) : connection(held), m_database(&held->database()) {}

BSqlQuery::BSqlQuery(Database &database) : m_database(&database) {}

BSqlQuery::~BSqlQuery()
{
    if (m_releases)
        connection->release();
    CatalogRegister::busy()->wakeAll();
}

void BSqlQuery::setStatement(const QString &sql)
{
    m_sql = sql;
    m_values.clear();
}

SqlResult &BSqlQuery::startRun()
{
    m_nextValue = 0;
    m_row = -1;
    return m_result;
}

bool BSqlQuery::prepare(const QString &sql)
{
    setStatement(sql);
    startRun().clear();
    return m_database->check(sql, &m_result.error);
}

void BSqlQuery::bindValue(int place, const QVariant &value)
{
    if (place < 0)
        return;
    if (place >= m_values.size())
        m_values.resize(place + 1);
    m_values[place] = value;
}

void BSqlQuery::bindValue(const QString &name, const QVariant &value)
{
    bindValue(m_database->parameterIndex(m_sql, name), value);
}

void BSqlQuery::addBindValue(const QVariant &value)
{
    bindValue(m_nextValue++, value);
}

bool BSqlQuery::exec()
{
    return connection ? connection->exec(*this) : m_database->exec(*this);
}

bool BSqlQuery::exec(const QString &sql)
{
    return connection ? connection->exec(*this, sql) : m_database->exec(*this, sql);
}

bool BSqlQuery::exec(const QString &sql, const QVariantList &values)
{
    m_sql = sql;
    m_values = values;
    return exec();
}

bool BSqlQuery::next()
{
    if (m_row >= size())
        return false;
    return ++m_row < size();
}

bool BSqlQuery::commit()
{
    return connection ? connection->commit() : m_database->commit();
}

bool BSqlQuery::rollback()
{
    return connection ? connection->rollback() : m_database->rollback();
}

bool BSqlQuery::inTransaction(const std::function<bool()> &work)
{
    connection ? connection->transaction() : m_database->transaction();
    bool isDone = false;
    try {
        isDone = work();
    } catch (...) {
        rollback(); // otherwise the transaction would stay open, and later commits would be undone with it
        throw;
    }
    if (isDone)
        return commit();
    rollback();
    return false;
}
