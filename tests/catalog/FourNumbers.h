// A catalog with a number in each of its four files. Writers increase all four in one transaction, so
// different numbers reveal an incomplete commit.
#pragma once

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/connections/ThreadedDbConnection.h"

#include <QDir>

namespace FourNumbers {

inline const QUuid station(QStringLiteral("{11111111-2222-3333-4444-555555555555}"));

/// Returns the value of an environment variable, or `otherwise`. Sets the
/// duration of stress tests, which is short by default.
inline int environmentNumber(const char *name, int otherwise)
{
    bool ok = false;
    const int value = qEnvironmentVariableIntValue(name, &ok);
    return ok ? value : otherwise;
}

inline bool create(const QString &folder)
{
    QDir().mkpath(folder);
    ThreadedDbConnection catalog(folder, station, false);
    if (!catalog.open(true))
        return false;
    {
        BSqlQuery query(catalog, true);
        for (const char *schema : {"main", "thumbDb", "settingsDb", "metaDb"}) {
            const QString name = QLatin1String(schema);
            if (!query.exec(QStringLiteral("CREATE TABLE %1.N_%1 (id INTEGER PRIMARY KEY, n INTEGER, filling BLOB)").arg(name))
                || !query.exec(QStringLiteral("INSERT INTO N_%1 VALUES (1, 0, x'')").arg(name)))
                return false;
        }
    }
    catalog.closeWhenUnused();
    return true;
}

/// Increases the numbers. `query` needs an open transaction. `bytes`:
/// additional data, which makes the commit take longer.
inline bool addOne(BSqlQuery &query, int bytes = 0)
{
    for (const char *schema : {"main", "thumbDb", "settingsDb", "metaDb"})
        if (!query.exec(QStringLiteral("UPDATE N_%1 SET n = n + 1, filling = randomblob(%2)").arg(QLatin1String(schema)).arg(bytes)))
            return false;
    return true;
}

/// Returns the number, -1 if the four differ, or -2 if they can't be read.
inline qint64 read(BSqlQuery &query)
{
    if (!query.exec(QStringLiteral("SELECT a.n, b.n, c.n, d.n FROM N_main a, N_thumbDb b, N_settingsDb c, N_metaDb d"))
        || !query.next())
        return -2;
    const qint64 number = query.value(0).toLongLong();
    for (int column = 1; column < 4; ++column)
        if (query.value(column).toLongLong() != number)
            return -1;
    return number;
}

}
