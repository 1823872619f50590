#include "catalog/tables/ImportPreviewTable.h"

#include "catalog/connections/CatalogRegister.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/tables/SingleStatement.h"

static DbConnection &previewQueueRoot()
{
    return CatalogRegister::instance()->rootConnection();
}

bool ImportPreviewTable::addVersion(const DbID &version, const QUuid &jobUid, bool tmp)
{
    BSqlQuery query(previewQueueRoot(), true);
    bool failed = false;
    return add(query, version, tmp, &failed)
        && run(query, QStringLiteral("UPDATE ImportPreview SET jobUid = ? WHERE db = ? AND id = ?"), {jobUid.toString(), guidText(version), version.id});
}

DbID ImportPreviewTable::grabNextVersion()
{
    return grabNextVersions(1).value(0);
}

bool ImportPreviewTable::removeAll(const QUuid &jobUid)
{
    BSqlQuery query(previewQueueRoot(), true);
    return run(query, QStringLiteral("DELETE FROM ImportPreview WHERE jobUid = ? AND inflight = 0"), {jobUid.toString()})
        && run(query, QStringLiteral("UPDATE ImportPreview SET inflight = 1 WHERE jobUid = ? AND inflight = 2"), {jobUid.toString()});
}

bool ImportPreviewTable::containVersion(const DbID &version) const
{
    BSqlQuery query(previewQueueRoot(), false);
    return run(query, QStringLiteral("SELECT 1 FROM ImportPreview WHERE db = ? AND id = ?"), {guidText(version), version.id}) && query.next();
}

bool ImportPreviewTable::reserve(const DbID &version, bool tmp)
{
    return runOnce({previewQueueRoot(), true},
                   QStringLiteral("INSERT INTO ImportPreview (db, id, tmp, inflight) VALUES (?, ?, ?, 3) ON CONFLICT (db, id) DO UPDATE SET "
                                  "inflight = 2 WHERE inflight = 1"),
                   {guidText(version), version.id, tmp});
}

bool ImportPreviewTable::release(const DbID &version)
{
    return runOnce({previewQueueRoot(), true}, QStringLiteral("DELETE FROM ImportPreview WHERE db = ? AND id = ? AND inflight = 3"), {guidText(version), version.id});
}

void ImportPreviewTable::cleanUp(bool keep)
{
    if (!keep)
        runOnce({previewQueueRoot(), true}, QStringLiteral("DELETE FROM ImportPreview WHERE inflight != 3"));
    resetInFlight();
}
