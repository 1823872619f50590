#include "catalog/tables/AssetDB.h"

#include "catalog/tables/SingleStatement.h"

#include <QDebug>

bool AssetDB::s_removeImports = false;

static bool runLogged(BSqlQuery &query, const QString &sql, const QVariantList &values)
{
    if (query.exec(sql, values))
        return true;
    qDebug().noquote() << query.lastQuery();
    qDebug().noquote() << query.lastError().text();
    return false;
}

bool AssetDB::run(BSqlQuery &query, const QString &sql, const QVariantList &values) { return runLogged(query, sql, values); }

bool runOnce(BSqlQuery &&query, const QString &sql, const QVariantList &values) { return runLogged(query, sql, values); }

QVariant valueOf(const DbID &row, const QString &sql)
{
    if (!row.isValid())
        return {};
    BSqlQuery query(row.db, false);
    return runLogged(query, sql, {row.id}) && query.next() ? query.value(0) : QVariant();
}

bool AssetDB::runNamed(BSqlQuery &query, const QString &sql) const
{
    return run(query, sql.arg(m_name));
}

bool AssetDB::setRemoved(DbID id, bool removed) const
{
    return runOnce({id.db, true}, QStringLiteral("UPDATE %1 SET remove = ? WHERE id = ?").arg(m_name), {removed, id.id});
}

bool AssetDB::removeID(DbID id)
{
    return !id.isValid() || setRemoved(id, true);
}

bool AssetDB::unRemoveID(DbID id)
{
    return id.isValid() && setRemoved(id, false);
}

bool AssetDB::upgrade(unsigned, DbIndex, BSqlQuery &)
{
    return true;
}

bool AssetDB::isIDValid(DbID id) const
{
    return valueOf(id, QStringLiteral("SELECT 1 FROM %1 WHERE id = ? AND remove = 0").arg(m_name)).isValid();
}

bool AssetDB::deleteID(DbID id) const
{
    return id.isValid() && runOnce({id.db, true}, QStringLiteral("DELETE FROM %1 WHERE id = ?").arg(m_name), {id.id});
}

QString AssetDB::places(qsizetype count)
{
    return QStringList(count, QStringLiteral("?")).join(u',');
}

bool AssetDB::rebuild(BSqlQuery &query, const QString &schema, const QString &columns, const QString &values) const
{
    return runNamed(query, QStringLiteral("ALTER TABLE %1 RENAME TO %1_old")) && run(query, schema)
        && run(query, QStringLiteral("INSERT INTO %1 (%2) SELECT %3 FROM %1_old").arg(m_name, columns, values))
        && runNamed(query, QStringLiteral("DROP TABLE %1_old"));
}

void AssetDB::logUpgrade(unsigned step, DbIndex db, bool succeeded) const
{
    qDebug() << "upgrade " << static_cast<const QString &>(m_name) << " on DB " << db << " to version " << step << " was "
             << (succeeded ? "true" : "false");
}
