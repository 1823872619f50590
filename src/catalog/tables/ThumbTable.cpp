#include "catalog/tables/ThumbTable.h"

#include "catalog/tables/SingleStatement.h"

static QString thumbIndex()
{
    return QStringLiteral("CREATE INDEX IF NOT EXISTS ThumbDb.Thumbs_remove_Idx on Thumb (remove)");
}

bool ThumbTable::initialize(DbIndex db)
{
    BSqlQuery query(db, true);
    return run(query, QStringLiteral("CREATE TABLE IF NOT EXISTS thumbDb.Thumb ( id INTEGER PRIMARY KEY, remove INTEGER, thumb "
                                     "BLOB NOT NULL)"))
        && run(query, thumbIndex());
}

DbID ThumbTable::addThumb(const ThumbTableData &thumb, DbIndex db)
{
    if (thumb.isEmpty())
        return {};
    BSqlQuery query(db, true);
    const bool added = run(query, QStringLiteral("INSERT INTO Thumb (remove, thumb) VALUES (0, ?)"), {thumb});
    return added ? DbID{db, quint64(query.lastInsertId())} : DbID();
}

ThumbTable::ThumbTableData ThumbTable::getThumb(const DbID &id) const
{
    return valueOf(id, QStringLiteral("SELECT thumb FROM Thumb WHERE id = ? AND remove = 0")).toByteArray();
}

bool ThumbTable::updateThumb(const DbID &id, const ThumbTableData &thumb)
{
    if (!id.isValid() || thumb.isEmpty())
        return false;
    BSqlQuery query(id.db, true);
    return run(query, QStringLiteral("UPDATE Thumb SET thumb = ? WHERE id = ? AND remove = 0"), {thumb, id.id})
        && query.numRowsAffected() > 0;
}

bool ThumbTable::removeThumb(const DbID &id)
{
    return isIDValid(id) && deleteID(id);
}

bool ThumbTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    if (step != 9)
        return true;
    const bool done = run(query, thumbIndex());
    logUpgrade(step, db, done);
    return done;
}
