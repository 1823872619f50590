#include "catalog/tables/ExifTable.h"

#include "catalog/tables/SingleStatement.h"

bool ExifTable::initialize(DbIndex db)
{
    return runOnce({db, true}, QStringLiteral("CREATE TABLE IF NOT EXISTS Exif ( id INTEGER PRIMARY KEY AUTOINCREMENT, remove INTEGER , "
                                              "exif BLOB NOT NULL )"));
}

DbID ExifTable::addExif(const QString &text, DbIndex db)
{
    if (text.isEmpty())
        return {};
    BSqlQuery query(db, true);
    const bool added = run(query, QStringLiteral("INSERT INTO Exif (remove, exif) VALUES (0, ?)"), {text});
    return added ? DbID{db, quint64(query.lastInsertId())} : DbID();
}

QString ExifTable::getExif(const DbID &id) const
{
    return valueOf(id, QStringLiteral("SELECT exif FROM Exif WHERE id = ? AND remove = 0")).toString();
}

bool ExifTable::updateExif(const DbID &id, const QString &text)
{
    if (!id.isValid() || text.isEmpty())
        return false;
    BSqlQuery query(id.db, true);
    return run(query, QStringLiteral("UPDATE Exif SET exif = ? WHERE id = ? AND remove = 0"), {text, id.id})
        && query.numRowsAffected() > 0;
}

bool ExifTable::removeExif(const DbID &id)
{
    return isIDValid(id) && deleteID(id);
}

bool ExifTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    if (step == 10)
        logUpgrade(step, db, runNamed(query, QStringLiteral("CREATE INDEX IF NOT EXISTS EXIF_Remove_Idx  on %1(remove)")));
    return true;
}
