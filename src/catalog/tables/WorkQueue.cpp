#include "catalog/tables/WorkQueue.h"

#include "catalog/connections/CatalogRegister.h"
#include "catalog/tables/SingleStatement.h"

#include <QDebug>

WorkQueue::WorkQueue(const char *name, const char *moreColumns, const char *order)
    : AssetDB(name), m_moreColumns(QLatin1String(moreColumns)), m_order(QLatin1String(order))
{
}

QString WorkQueue::schema() const
{
    return QStringLiteral("create table if not exists %1 ( db TEXT, id INTEGER, %2tmp INTEGER, inflight INTEGER, UNIQUE(db,id))")
        .arg(tableName(), m_moreColumns);
}

bool WorkQueue::initialize(DbIndex)
{
    return runOnce({CatalogRegister::instance()->rootConnection(), true}, schema());
}

QString WorkQueue::guidText(const DbID &row)
{
    return CatalogRegister::instance()->guid(row.db).toString();
}

bool WorkQueue::insert(BSqlQuery &query, DbIndex catalog, const QStringList &ids, bool tmp) const
{
    return run(query,
               QStringLiteral("INSERT INTO %1 (db, id, tmp, inflight) SELECT ?, value, ?, 0 FROM json_each(?) WHERE true ON CONFLICT (db, id) DO UPDATE "
                              "SET inflight = CASE inflight WHEN 1 THEN 2 ELSE 0 END WHERE inflight IN (1, 3)").arg(tableName()),
               {guidText({catalog, 0}), tmp, QVariant(u'[' + ids.join(u',') + u']')});
}

bool WorkQueue::add(BSqlQuery &query, const DbID &row, bool tmp, bool *failed) const
{
    const bool ran = insert(query, row.db, {QString::number(row.id)}, tmp);
    if (!ran)
        *failed = true;
    return ran && query.numRowsAffected() > 0;
}

bool WorkQueue::addAll(const QList<DbID> &rows, bool tmp) const
{
    if (rows.isEmpty())
        return true;
    QMap<DbIndex, QStringList> byCatalog;
    for (const DbID &row : rows)
        byCatalog[row.db] << QString::number(row.id);
    BSqlQuery query(CatalogRegister::instance()->rootConnection(), true);
    const bool countAsNew = m_order == QLatin1String(newestFirst);
    const QString remove = QStringLiteral("DELETE FROM %1 WHERE db = ? AND id IN (SELECT value FROM json_each(?)) AND inflight IN (0, 3)").arg(tableName());
    return query.inTransaction([&] {
        bool isDone = true;
        for (const auto &[catalog, ids] : byCatalog.asKeyValueRange())
            isDone = isDone && (!countAsNew || run(query, remove, {guidText({catalog, 0}), QVariant(u'[' + ids.join(u',') + u']')})) && insert(query, catalog, ids, tmp);
        return isDone;
    });
}

QList<DbID> WorkQueue::grab(int limit) const { return grabWhere(QStringLiteral("true"), {}, limit); }

QList<DbID> WorkQueue::grab(const QList<DbID> &wanted) const
{
    QVariantList values;
    for (const DbID &row : wanted)
        values << guidText(row) << row.id;
    return grabWhere(QStringLiteral("(db, id) IN (VALUES %1)").arg(QStringList(wanted.size(), QStringLiteral("(?, ?)")).join(u',')), values, int(wanted.size()));
}

QList<DbID> WorkQueue::grabWhere(const QString &condition, const QVariantList &values, int limit) const
{
    QList<DbID> rows;
    if (limit <= 0)
        return rows;
    CatalogRegister *const manager = CatalogRegister::instance();
    const QStringList guids = manager->workingCatalogs();
    BSqlQuery query(manager->rootConnection(), true);
    const bool areGrabbed = query.inTransaction([&] {
        run(query, QStringLiteral("DELETE FROM %1 WHERE db NOT IN (SELECT guid FROM DB)").arg(tableName()));
        run(query, QStringLiteral("SELECT db, id FROM %1 WHERE inflight = 0 AND db IN (%2) AND %3 ORDER BY %4 LIMIT ?")
                       .arg(tableName(), places(guids.size()), condition, m_order), QVariantList(guids.begin(), guids.end()) + values + QVariantList{limit});
        while (query.next())
            rows.append({CatalogRegister::indexOf(QUuid(query.text(0))), query.number(1)});
        return std::ranges::all_of(rows, [&](const DbID &row) {
            return run(query, QStringLiteral("UPDATE %1 SET inflight = 1 WHERE db = ? AND id = ?").arg(tableName()), {guidText(row), row.id});
        });
    });
    return areGrabbed ? rows : QList<DbID>();
}

/// Runs each statement for each row, with the row's catalog and id as values.
bool WorkQueue::runForAll(const QList<DbID> &rows, const QStringList &statements) const
{
    if (rows.isEmpty())
        return true;
    BSqlQuery query(CatalogRegister::instance()->rootConnection(), true);
    return query.inTransaction([&] {
        return std::ranges::all_of(rows, [&](const DbID &row) {
            return std::ranges::all_of(statements, [&](const QString &statement) { return run(query, statement.arg(tableName()), {guidText(row), row.id}); });
        });
    });
}

bool WorkQueue::removeAllOf(const QList<DbID> &rows) const
{
    return runForAll(rows, {QStringLiteral("DELETE FROM %1 WHERE db = ? AND id = ? AND inflight != 2"),
                            QStringLiteral("UPDATE %1 SET inflight = 0 WHERE db = ? AND id = ?")});
}

bool WorkQueue::postpone(const QList<DbID> &rows) const
{
    return runForAll(rows, {QStringLiteral("UPDATE %1 SET inflight = CASE inflight WHEN 2 THEN 0 ELSE 3 END WHERE db = ? AND id = ?")});
}

int WorkQueue::count() const
{
    const QStringList guids = CatalogRegister::instance()->workingCatalogs();
    BSqlQuery query(CatalogRegister::instance()->rootConnection(), false);
    const QString sql = QStringLiteral("SELECT count(*) FROM %1 WHERE inflight != 3 AND db IN (%2)").arg(tableName(), places(guids.size()));
    return run(query, sql, QVariantList(guids.begin(), guids.end())) && query.next() ? query.value(0).toInt() : 0;
}

bool WorkQueue::resetInFlight() const
{
    return runOnce({CatalogRegister::instance()->rootConnection(), true}, QStringLiteral("UPDATE %1 SET inflight = 0 WHERE inflight != 0").arg(tableName()));
}

bool WorkQueue::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    if (step != 1)
        return true;
    const QString columns = QStringLiteral("db, id, %1tmp, inflight").arg(m_moreColumns.isEmpty() ? QString() : QStringLiteral("jobUid, "));
    const bool done = rebuild(query, schema(), columns, columns);
    logUpgrade(step, db, done);
    return done;
}
