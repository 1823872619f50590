#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/VersionTable.h"

static QStringList versionIndexes()
{
    return {QStringLiteral("CREATE INDEX IF NOT EXISTS Version_Master_Idx  on Version (masterID)"),
            QStringLiteral("CREATE INDEX IF NOT EXISTS Version_settingID_Idx  on Version (settingID)")};
}

bool VersionTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    bool done = true;
    if (step == 1) {
        done = run(query, versionIndexes().last());
    } else if (step == 14) {
        // Older catalogs have these three values only in the settings.
        for (const char *name : {"rating", "label", "tag"})
            done = run(query, QStringLiteral("UPDATE Version SET %1 = (SELECT value FROM NewSettings WHERE NewSettings.settingsID = "
                                             "Version.settingID AND NewSettings.name = '%1')").arg(QLatin1String(name)))
                && done;
    } else if (step == 16) {
        const QString columns = QStringLiteral("id, masterID, thumbID, settingID, importSettingID, name, rating, label, tag, sortdate, remove, uuid");
        done = run(query, QStringLiteral("DROP INDEX IF EXISTS Version_Master_Idx"))
            && run(query, QStringLiteral("DROP INDEX IF EXISTS Version_settingID_Idx"))
            && rebuild(query,
                       QStringLiteral("CREATE TABLE Version ( id INTEGER PRIMARY KEY, masterID INTEGER, thumbID INTEGER, settingID "
                                      "INTEGER, importSettingID INTEGER, name TEXT, rating INTEGER, label INTEGER, tag INTEGER, "
                                      "sortdate TEXT, remove INTEGER, uuid TEXT )"),
                       columns, columns);
        for (const QString &index : versionIndexes())
            done = done && run(query, index);
        done = done
            && run(query, QStringLiteral("UPDATE Version SET sortdate = coalesce((SELECT newValue FROM History WHERE name = 'Date' AND "
                                         "History.settingsID = Version.settingID ORDER BY revision DESC LIMIT 1), sortdate)"));
    } else {
        return true;
    }
    logUpgrade(step, db, done);
    return done;
}
