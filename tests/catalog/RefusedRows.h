#pragma once

#include "catalog/connections/BSqlQuery.h"

/// Makes a catalog refuse all rows of a table that meet the condition `rows`, on every connection. Returns
/// false if the table already contains such rows.
inline bool refuseRows(BSqlQuery &&catalog, const QString &table, const QString &rows, const QString &schema = "main")
{
    // Uses an index on an expression that fails. A trigger in the file wouldn't run, and a
    // temporary one would only affect a single connection.
    return catalog.exec(QString("CREATE INDEX IF NOT EXISTS %1.Refused ON %2 (abs(-9223372036854775808)) WHERE %3").arg(schema, table, rows));
}

inline bool acceptRows(BSqlQuery &&catalog)
{
    return catalog.exec("DROP INDEX Refused");
}
