#include "catalog/tables/ImportJobTable.h"

#include "catalog/connections/CatalogRegister.h"
#include "catalog/tables/SingleStatement.h"

std::function<void()> ImportJobTable::s_jobAdded;

static DbConnection &importJobRoot()
{
    return CatalogRegister::instance()->rootConnection();
}

bool ImportJobTable::initialize(DbIndex)
{
    return runOnce({importJobRoot(), true}, QStringLiteral("create table if not exists ImportJob ( uid TEXT, db TEXT, state INTEGER, tmp INTEGER, data BLOB)"));
}

ImportJobTable::ImportJob ImportJobTable::createJob(const ImportJob &job, const QUuid &uid)
{
    {
        const int tmp = job.tmp ? 1 : job.isOfBatch ? -1 : 0;
        BSqlQuery query(importJobRoot(), true);
        if (!run(query, QStringLiteral("INSERT INTO ImportJob (uid, db, state, tmp, data) VALUES (?, ?, ?, ?, ?)"),
                 {uid.toString(), job.db.toString(), job.state, tmp, job.data}))
            return this->job(uid);
    }
    if (s_jobAdded)
        s_jobAdded();
    return this->job(uid);
}

static const QString selectJob = QStringLiteral("SELECT uid, db, state, tmp, data FROM ImportJob ");

static ImportJobTable::ImportJob readJob(const BSqlQuery &query)
{
    const int tmp = query.value(3).toInt();
    return {QUuid(query.text(0)), query.value(2).toInt(), QUuid(query.text(1)), tmp > 0, query.text(4), tmp < 0};
}

ImportJobTable::ImportJob ImportJobTable::job(const QUuid &uid) const
{
    BSqlQuery query(importJobRoot(), false);
    return run(query, selectJob + QLatin1String("WHERE uid = ?"), {uid.toString()}) && query.next() ? readJob(query) : ImportJob();
}

QList<ImportJobTable::ImportJob> ImportJobTable::jobs(int state)
{
    const QStringList guids = CatalogRegister::instance()->workingCatalogs();
    BSqlQuery query(importJobRoot(), true);
    run(query, QStringLiteral("DELETE FROM ImportJob WHERE db NOT IN (SELECT guid FROM DB)"));
    QVariantList values(guids.begin(), guids.end());
    values << state << state;
    run(query, selectJob + QStringLiteral("WHERE db IN (%1) AND (? = -1 OR state = ?)").arg(places(guids.size())), values);
    QList<ImportJob> jobs;
    while (query.next())
        jobs.append(readJob(query));
    return jobs;
}

bool ImportJobTable::updateJobState(const ImportJob &job, int state)
{
    return runOnce({importJobRoot(), true}, QStringLiteral("UPDATE ImportJob SET state = ? WHERE uid = ?"), {state, job.uid.toString()});
}

bool ImportJobTable::updateJobData(const ImportJob &job, const BString &data)
{
    return runOnce({importJobRoot(), true}, QStringLiteral("UPDATE ImportJob SET data = ? WHERE uid = ?"), {data, job.uid.toString()});
}

bool ImportJobTable::removeJob(const ImportJob &job)
{
    return runOnce({importJobRoot(), true}, QStringLiteral("DELETE FROM ImportJob WHERE uid = ?"), {job.uid.toString()});
}

void ImportJobTable::cleanUp(bool keep)
{
    const QLatin1String unwanted(" FROM ImportJob WHERE tmp > 0 OR (tmp = 0 AND ?)");
    BSqlQuery query(importJobRoot(), true);
    run(query, QLatin1String("SELECT uid") + unwanted, {!keep});
    while (query.next())
        m_deletedJobs.append(query.text(0));
    run(query, QLatin1String("DELETE") + unwanted, {!keep});
}
