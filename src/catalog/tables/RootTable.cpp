#include "catalog/tables/RootTable.h"

#include "catalog/tables/SingleStatement.h"

bool RootTable::initialize(DbIndex db)
{
    return runOnce({db, true}, QStringLiteral("CREATE TABLE IF NOT EXISTS Root ( id INTEGER PRIMARY KEY, remove INTEGER)"));
}

RootTable::RootItem RootTable::getRootItem(DbIndex db) const
{
    BSqlQuery query(db, false);
    return run(query, QStringLiteral("SELECT id FROM Root")) && query.next() ? RootItem{db, query.number(0)}
                                                                             : RootItem();
}

bool RootTable::setRootItem(const RootItem &item)
{
    if (!item.isValid())
        return false;
    BSqlQuery query(item.db, true);
    return query.inTransaction([&] {
        return run(query, QStringLiteral("DELETE FROM Root")) && run(query, QStringLiteral("INSERT INTO Root VALUES (?, 0)"), {item.id});
    });
}
