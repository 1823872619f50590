#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogRegister.h"
#include "catalog/tables/PathTable.h"

#include <QDebug>

/// Returns the row of the catalog's own folder, which has an absolute path in older catalogs, or 0.
static quint64 findCatalogFolder(BSqlQuery &query, DbIndex db)
{
    const QString folder = CatalogRegister::instance()->spec(db).folder;
    quint64 node = 0;
    for (const QString &name : QStringList(QStringLiteral("/")) + folder.split(u'/', Qt::SkipEmptyParts)) {
        if (!query.exec(QStringLiteral("SELECT id FROM Paths WHERE parentID = ? AND nodeName = ?"), {node, name}) || !query.next()) {
            // The catalog was moved since, so find its folder by the folder "assets" in it.
            if (!query.exec(QStringLiteral("SELECT parentID FROM Paths WHERE nodeName = 'assets' ORDER BY id LIMIT 1")) || !query.next())
                return 0;
            qDebug() << "Magically fixed your moved Catalog";
            return query.number(0);
        }
        node = query.number(0);
    }
    return node;
}

bool PathTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    const QString index = QStringLiteral("CREATE INDEX IF NOT EXISTS Path_ParentID_NodeName_Idx on Paths (parentID,nodeName)");
    if (step == 4) {
        const QString columns = QStringLiteral("id, nodeName, parentID, remove");
        const bool done = rebuild(query,
                                  QStringLiteral("CREATE TABLE Paths ( id INTEGER PRIMARY KEY AUTOINCREMENT, nodeName TEXT NOT "
                                                 "NULL, parentID INTEGER, remove INTEGER)"),
                                  columns, columns)
            && run(query, index);
        logUpgrade(step, db, done);
        return done;
    }
    if (step == 5) {
        const quint64 folder = findCatalogFolder(query, db);
        return folder && run(query, QStringLiteral("UPDATE Paths SET nodeName = '__CATALOG_ROOT__', parentID = 0 WHERE id = ?"), {folder});
    }
    if (step == 6)
        logUpgrade(step, db, run(query, QStringLiteral("DROP INDEX IF EXISTS Path_ParentID_NodeName_Idx")) && run(query, index));
    return true;
}
