#pragma once

#include "catalog/connections/BSqlQuery.h"

/// From now on rows of a table that are like that can't be stored, whichever connection writes them. False as long as it has some.
inline bool refuseRows(BSqlQuery &&catalog, const QString &table, const QString &rows, const QString &schema = "main")
{
    // A value that can't be worked out for an index: a trigger in the file doesn't run, and a temporary one belongs to a single connection
    return catalog.exec(QString("CREATE INDEX IF NOT EXISTS %1.Refused ON %2 (abs(-9223372036854775808)) WHERE %3").arg(schema, table, rows));
}

inline bool acceptRows(BSqlQuery &&catalog)
{
    return catalog.exec("DROP INDEX Refused");
}
