#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/MetaDataTable.h"

/// Removes the space before a keyword's name. If the keyword already exists without it, merges the two.
static bool repairKeyword(BSqlQuery &query, quint64 id, const QString &path)
{
    const QString repaired = path.simplified().replace(QLatin1String("; "), QLatin1String(";"));
    if (!query.exec(QStringLiteral("SELECT id FROM MetaData WHERE path = ? AND id != ?"), {repaired, id}))
        return false;
    if (!query.next())
        return query.exec(QStringLiteral("UPDATE MetaData SET path = ?, value = ? WHERE id = ?"),
                          {repaired, repaired.section(u';', -1), id});
    const quint64 other = query.number(0);
    return query.exec(QStringLiteral("DELETE FROM MetaData WHERE id = ?"), {id})
        && query.exec(QStringLiteral("UPDATE MetaData SET parent = ? WHERE parent = ?"), {other, id})
        && query.exec(QStringLiteral("UPDATE Browse SET id = ? WHERE id = ?"), {other, id});
}

bool MetaDataTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    bool done = false;
    if (step == 12) {
        const QString columns = QStringLiteral("id, parent, path, value, type, private, remove");
        done = rebuild(query,
                       QStringLiteral("CREATE TABLE metaDb.MetaData ( id INTEGER PRIMARY KEY, parent INTEGER, path TEXT UNIQUE, value "
                                      "TEXT, type TEXT, private INTEGER, remove INTEGER)"),
                       columns, columns);
    } else if (step == 15) {
        done = run(query, QStringLiteral("SELECT id, path FROM MetaData WHERE value LIKE ' %' AND type = 'KW' ORDER BY path DESC"));
        QList<QPair<quint64, QString>> keywords;
        while (query.next())
            keywords.append({query.number(0), query.text(1)});
        for (const auto &[id, path] : keywords)
            done = repairKeyword(query, id, path) && done;
    } else {
        return true;
    }
    logUpgrade(step, db, done);
    return done;
}
