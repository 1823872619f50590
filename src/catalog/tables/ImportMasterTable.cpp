#include "catalog/tables/ImportMasterTable.h"

#include "catalog/connections/CatalogRegister.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/SingleStatement.h"

static QString importMasterSchema()
{
    return QStringLiteral("create table if not exists ImportMaster ( id INTEGER, jobUid TEXT, path TEXT, state INTEGER, UNIQUE(jobUid,path))");
}

bool ImportMasterTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    return run(query, importMasterSchema())
        && run(query, QStringLiteral("create index if not exists ImportMaster_Path_Idx on ImportMaster(path)"));
}

void ImportMasterTable::opened(DbIndex db)
{
    const QStringList deleted = CatalogTables::instance().importJobTable.deletedJobs();
    if (deleted.isEmpty())
        return;
    BSqlQuery query(db, true);
    run(query, QStringLiteral("DELETE FROM ImportMaster WHERE jobUid IN (%1)").arg(places(deleted.size())), QVariantList(deleted.begin(), deleted.end()));
}

DbIndex ImportMasterTable::jobToDbIndex(const QUuid &jobUid)
{
    QUuid catalog;
    {
        const std::lock_guard lock(m_mutex);
        catalog = m_catalogOfJob.value(jobUid);
    }
    if (catalog.isNull())
        catalog = CatalogTables::instance().importJobTable.job(jobUid).db;
    const DbIndex index = catalog.isNull() ? 0 : CatalogRegister::indexOf(catalog);
    if (index) {
        const std::lock_guard lock(m_mutex);
        m_catalogOfJob.insert(jobUid, catalog);
    }
    return index;
}

bool ImportMasterTable::forEach(const QList<ImportMaster> &masters, const QString &sql,
                                const std::function<QVariantList(const ImportMaster &)> &values)
{
    if (masters.isEmpty())
        return true;
    const DbIndex db = jobToDbIndex(masters.first().jobUid);
    if (!db)
        return false;
    BSqlQuery query(db, true);
    return query.inTransaction([&] { return std::ranges::all_of(masters, [&](const ImportMaster &master) { return run(query, sql, values(master)); }); });
}

bool ImportMasterTable::addMasters(const QList<ImportMaster> &masters)
{
    return forEach(masters, QStringLiteral("INSERT INTO ImportMaster (id, jobUid, path, state) VALUES (0, ?, ?, 0) ON CONFLICT DO NOTHING"),
                   [](const ImportMaster &master) { return QVariantList{master.jobUid.toString(), master.path}; });
}

bool ImportMasterTable::updateMaster(const QList<ImportMaster> &masters)
{
    return forEach(masters, QStringLiteral("UPDATE ImportMaster SET id = ?, state = ? WHERE path = ? AND jobUid = ?"),
                   [](const ImportMaster &master) { return QVariantList{master.id, master.state, master.path, master.jobUid.toString()}; });
}

bool ImportMasterTable::removeMasters(const QList<ImportMaster> &masters)
{
    return forEach(masters, QStringLiteral("DELETE FROM ImportMaster WHERE path = ? AND jobUid = ?"),
                   [](const ImportMaster &master) { return QVariantList{master.path, master.jobUid.toString()}; });
}

bool ImportMasterTable::removeMasters(const QUuid &jobUid)
{
    const DbIndex db = jobToDbIndex(jobUid);
    if (!db)
        return false;
    return runOnce({db, true}, QStringLiteral("DELETE FROM ImportMaster WHERE jobUid = ?"), {jobUid.toString()});
}

QList<ImportMasterTable::ImportMaster> ImportMasterTable::getMasters(const QUuid &jobUid, State state, int limit)
{
    QList<ImportMaster> masters;
    const DbIndex db = jobToDbIndex(jobUid);
    if (!db)
        return masters;
    BSqlQuery query(db, false);
    run(query, QStringLiteral("SELECT path, id FROM ImportMaster WHERE jobUid = ? AND state = ? ORDER BY path LIMIT ?"),
        {jobUid.toString(), state, limit ? limit : -1});
    while (query.next())
        masters.append({jobUid, query.text(0), query.number(1), state});
    return masters;
}

QPair<int, int> ImportMasterTable::getProgress(const QUuid &jobUid)
{
    const DbIndex db = jobToDbIndex(jobUid);
    if (!db)
        return {0, 0};
    BSqlQuery query(db, false);
    const bool counted = run(query, QStringLiteral("SELECT count(nullif(state = 3, 0)), count(*) FROM ImportMaster WHERE jobUid = ?"),
                             {jobUid.toString()})
        && query.next();
    return counted ? qMakePair(query.value(0).toInt(), query.value(1).toInt()) : qMakePair(0, 0);
}

QList<BString> ImportMasterTable::getActiveJobs(DbIndex db) const
{
    QList<BString> jobs;
    BSqlQuery query(db, false);
    run(query, QStringLiteral("SELECT DISTINCT jobUid FROM ImportMaster"));
    while (query.next())
        jobs.append(query.text(0));
    return jobs;
}

/// Camera models for which older programs have stored a wrong image size.
static constexpr struct
{
    const char *size, *reader, *models;
} importSizeCorrections[] = {
    {"fileWidth = 4290", "NefReader", "'NIKON D90', 'Nikon D5000'"},
    {"fileWidth = 3328, fileHeight = 2496", "OrfReader", "'E-300           ', 'E-500           '"},
    {"fileWidth = 3244, fileHeight = 2433", "OrfReader", "'E-330           '"},
};

bool ImportMasterTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    if (step == 1) {
        const QString columns = QStringLiteral("id, jobUid, path, state");
        const bool done = rebuild(query, importMasterSchema(), columns, columns);
        logUpgrade(step, db, done);
        return done;
    }
    if (step == 3) {
        bool done = true;
        for (const auto &[size, reader, models] : importSizeCorrections)
            done = run(query, QStringLiteral("UPDATE Master SET %1 WHERE camera = '%2' AND id IN (SELECT masterID FROM Version JOIN Browse ON "
                                             "Version.id = Browse.childID WHERE Browse.value IN (%3))")
                                  .arg(QLatin1String(size), QLatin1String(reader), QLatin1String(models)))
                && done;
        logUpgrade(step, db, done);
    }
    return true;
}
