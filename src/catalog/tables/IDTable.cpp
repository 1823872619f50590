#include "catalog/tables/IDTable.h"

#include "catalog/tables/SingleStatement.h"

bool IDTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    // SQLite assigns the largest id plus 1. So the row 1023 reserves the smaller ids for rows that need a fixed one.
    return run(query, QStringLiteral("CREATE TABLE IF NOT EXISTS ID ( id INTEGER PRIMARY KEY , type INTEGER, remove "
                                     "INTEGER, refcount INTEGER)"))
        && run(query, QStringLiteral("insert or ignore into ID VALUES (?, ?, 0, 1)"), {1023, Container});
}

DbID IDTable::addID(IDType type, DbIndex db, quint64 id)
{
    BSqlQuery query(db, true);
    const bool added = run(query, QStringLiteral("INSERT INTO ID (id, type, refcount, remove) VALUES (?, ?, 0, 0)"),
                           {id ? QVariant(id) : QVariant(), type});
    return added ? DbID{db, quint64(query.lastInsertId())} : DbID();
}

bool IDTable::setIDType(DbID id, IDType type)
{
    return id.isValid() && type != NoType
        && runOnce({id.db, true}, QStringLiteral("UPDATE ID SET type = ? WHERE id = ?"), {type, id.id});
}

IDTable::IDType IDTable::getIDType(DbID id) const
{
    return IDType(valueOf(id, QStringLiteral("SELECT type FROM ID WHERE id = ? AND remove = 0")).toInt());
}

unsigned IDTable::getRefCount(DbID id) const
{
    return valueOf(id, QStringLiteral("SELECT refcount FROM ID WHERE id = ? AND remove = 0")).toUInt();
}

bool IDTable::deleteID(DbID id) const
{
    return isIDValid(id) && AssetDB::deleteID(id);
}

bool IDTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    if (step == 10)
        logUpgrade(step, db, runNamed(query, QStringLiteral("CREATE INDEX IF NOT EXISTS ID_Remove_Idx on %1(remove)")));
    return true;
}
