#include "catalog/tables/InfoTable.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"

bool InfoTable::initialize(BSqlQuery &query)
{
    return run(query, QStringLiteral("create table if not exists Info ( key TEXT, value TEXT )"));
}

QVariant InfoTable::read(BSqlQuery &query, const QString &key)
{
    return run(query, QStringLiteral("select value from Info where key = ?"), {key}) && query.next() ? query.value(0) : QVariant();
}

InfoTable::Properties InfoTable::readAll(BSqlQuery &query, const QString &pattern)
{
    Properties properties;
    run(query, QStringLiteral("select key, value from Info where key like ?"), {pattern});
    while (query.next())
        properties.append({query.text(0), query.value(1)});
    return properties;
}

bool InfoTable::write(BSqlQuery &query, const QString &key, const QVariant &value)
{
    return query.inTransaction([&] {
        return remove(query, key) && run(query, QStringLiteral("insert into Info (key, value) values (?, ?)"), {key, value.toString()});
    });
}

bool InfoTable::remove(BSqlQuery &query, const QString &key)
{
    return run(query, QStringLiteral("delete from Info where key = ?"), {key});
}

bool InfoTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    return initialize(query);
}

bool InfoTable::initialize(DbConnection &connection)
{
    BSqlQuery query(connection, true);
    return initialize(query);
}

QVariant InfoTable::property(DbIndex db, const QString &key) const
{
    BSqlQuery query(db, false);
    return read(query, key);
}

QVariant InfoTable::property(DbConnection &connection, const QString &key) const
{
    BSqlQuery query(connection, false);
    return read(query, key);
}

InfoTable::Properties InfoTable::properties(DbIndex db, const QString &pattern) const
{
    BSqlQuery query(db, false);
    return readAll(query, pattern);
}

InfoTable::Properties InfoTable::properties(DbConnection &connection, const QString &pattern) const
{
    BSqlQuery query(connection, false);
    return readAll(query, pattern);
}

bool InfoTable::setProperty(DbIndex db, const QString &key, const QVariant &value)
{
    BSqlQuery query(db, true);
    return write(query, key, value);
}

bool InfoTable::setProperty(DbConnection &connection, const QString &key, const QVariant &value)
{
    BSqlQuery query(connection, true);
    return write(query, key, value);
}

bool InfoTable::removeProperty(DbIndex db, const QString &key)
{
    BSqlQuery query(db, true);
    return remove(query, key);
}

bool InfoTable::removeProperty(DbConnection &connection, const QString &key)
{
    BSqlQuery query(connection, true);
    return remove(query, key);
}
