#include "catalog/tables/MasterFileTable.h"

#include "catalog/connections/CatalogRegister.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/SingleStatement.h"

#include <QDir>
#include <QFileInfo>

#include <algorithm>
#include <array>

static constexpr QLatin1String s_dateFormat{"yyyy-MM-dd HH:mm:ss.zzz"};

static QString fileDateText(const QDateTime &date)
{
    return date.isValid() ? date.toString(s_dateFormat) : QString();
}

static QString masterFileSchema()
{
    return QStringLiteral("CREATE TABLE IF NOT EXISTS MasterFile ( id INTEGER PRIMARY KEY, filename TEXT NOT NULL, pathId "
                          "INTEGER NOT NULL, fileDate TEXT NOT NULL, xmpDate TEXT NOT NULL, remove INTEGER, uuid TEXT)");
}

MasterFileTableItem::MasterFileTableItem(const BString &name, const DbID &pathID, const BString &folder)
    : filename((folder + u'/' + name).section(u'/', -1))
{
    path.id = pathID;
}

void MasterFileTableItem::setPathID(const DbID &pathID, bool load)
{
    path.id = pathID;
    if (load)
        CatalogTables::instance().pathTable.getItem(path);
}

/// A stored date without milliseconds counts as rounded, so isSameDate() only compares its seconds. A photo that was
/// changed just now gets a millisecond more, as it may change again within the same second.
void MasterFileTableItem::setFileDate(const QDateTime &date)
{
    constexpr qint64 longestReading = 3600;
    const bool isNew = std::abs(date.secsTo(QDateTime::currentDateTimeUtc())) < longestReading;
    fileDate = fileDateText(isNew && date.time().msec() == 0 ? date.addMSecs(1) : date);
}

void MasterFileTableItem::setXmpDate(const QDateTime &date)
{
    xmpDate = fileDateText(date);
}

QString MasterFileTableItem::filePath() const
{
    const QString folder = CatalogRegister::instance()->expandFilesystemPath(path.id.db, CatalogTables::instance().pathTable.getNameRecursive(path.id));
    return folder.isEmpty() ? QString() : QDir(folder).filePath(filename);
}

bool MasterFileTable::initialize(DbIndex db)
{
    return runOnce({db, true}, masterFileSchema());
}

bool MasterFileTable::addItem(MasterFileTableItem &item, DbIndex db)
{
    if (item.filename.isEmpty() || !item.path.id.isValid())
        return false;
    BSqlQuery query(db, true);
    const DbID id = CatalogTables::instance().idTable.addID(IDTable::Master, db);
    if (!id.isValid())
        return false;
    item.id = id;
    return run(query, QStringLiteral("INSERT INTO MasterFile (id, filename, pathId, fileDate, xmpDate, remove, uuid) VALUES "
                                     "(?, ?, ?, ?, ?, 0, ?)"),
               {id.id, item.filename, item.path.id.id, item.fileDate, item.xmpDate, item.uuid});
}

bool MasterFileTable::updateItem(MasterFileTableItem &item)
{
    if (item.filename.isEmpty() || !item.path.id.isValid())
        return false;
    return runOnce({item.path.id.db, true}, QStringLiteral("UPDATE MasterFile SET filename = ?, pathID = ?, fileDate = ?, xmpDate = ?, remove = 0, "
                                                           "uuid = ? WHERE id = ?"),
                   {item.filename, item.path.id.id, item.fileDate, item.xmpDate, item.uuid, item.id.id});
}

bool MasterFileTable::updateXmpDate(const MasterFileTableItem &item)
{
    return item.id.isValid()
        && runOnce({item.id.db, true}, QStringLiteral("UPDATE MasterFile SET xmpDate = ? WHERE id = ?"), {item.xmpDate, item.id.id});
}

bool MasterFileTable::setRemoveItem(MasterFileTableItem &item, int remove)
{
    if (item.filename.isEmpty() || !item.path.id.isValid())
        return false;
    return runOnce({item.path.id.db, true}, QStringLiteral("UPDATE MasterFile SET remove = ? WHERE id = ?"), {remove, item.id.id});
}

bool MasterFileTable::getItem(MasterFileTableItem &item) const
{
    if (item.filename.isEmpty() || !item.path.id.isValid())
        return false;
    BSqlQuery query(item.path.id.db, false);
    if (!run(query, QStringLiteral("SELECT id, fileDate, xmpDate, uuid FROM MasterFile WHERE filename = ? AND pathID = ? AND "
                                   "remove >= 0 ORDER BY remove LIMIT 1"),
             {item.filename, item.path.id.id})
        || !query.next())
        return false;
    item.id = {item.path.id.db, query.number(0)};
    item.fileDate = query.text(1);
    item.xmpDate = query.text(2);
    item.uuid = query.text(3);
    return true;
}

MasterFileTableItem MasterFileTable::getItem(const DbID &id) const
{
    if (!id.isValid())
        return {};
    BSqlQuery query(id.db, false);
    if (!run(query, QStringLiteral("SELECT f.filename, f.pathID, f.fileDate, f.xmpDate, f.uuid, p.nodeName, p.parentID FROM "
                                   "MasterFile f JOIN Paths p ON p.id = f.pathID AND p.remove = 0 WHERE f.id = ? AND f.remove = 0"),
             {id.id})
        || !query.next())
        return {};
    MasterFileTableItem item;
    item.id = id;
    item.filename = query.text(0);
    item.path = {{id.db, query.number(1)}, {id.db, query.number(6)}, query.text(5)};
    item.fileDate = query.text(2);
    item.xmpDate = query.text(3);
    item.uuid = query.text(4);
    return item;
}

int MasterFileTable::getFileExist(MasterFileTableItem &item) const
{
    if (item.filename.isEmpty() || !item.path.id.isValid())
        return Missing;
    BSqlQuery query(item.path.id.db, false);
    if (!run(query, QStringLiteral("SELECT id, uuid, remove FROM MasterFile WHERE filename = ? AND pathID = ? AND remove >= 0 ORDER BY "
                                   "remove LIMIT 1"),
             {item.filename, item.path.id.id})
        || !query.next())
        return Missing;
    item.id = {item.path.id.db, query.number(0)};
    item.uuid = query.text(1);
    return query.value(2).toInt() == 0 ? Live : Removed;
}

static qint64 milliseconds(const QString &dateText)
{
    QDateTime date = QDateTime::fromString(dateText, s_dateFormat);
    date.setTimeSpec(Qt::UTC);
    return date.toMSecsSinceEpoch();
}

bool MasterFileTable::isSameDate(const BString &stored, const QDateTime &date)
{
    constexpr qsizetype wholeSeconds = 19;
    const QString text = fileDateText(date);
    if (stored.endsWith(QLatin1String(".000")))
        return stored.left(wholeSeconds) == text.left(wholeSeconds);
    if (stored == text || stored.isEmpty() || text.isEmpty())
        return stored == text;
    // The file may have been copied to a portable disk, which stores less exact dates. See also setFileDate().
    const qint64 known = milliseconds(stored), now = milliseconds(text);
    return std::ranges::any_of(std::array{10, 1000, 2000}, [=](int kept) { return known - known % kept == now; });
}

QDateTime MasterFileTable::readFileDate(const BString &path)
{
    const QFileInfo file(path);
    const QDateTime date = file.lastModified().toUTC();
    // Qt returns an invalid date for the start of 1970.
    return file.exists() && !date.isValid() ? QDateTime::fromMSecsSinceEpoch(0, Qt::UTC) : date;
}

QDateTime MasterFileTable::readXmpDate(const BString &path)
{
    // If both exist, ".xmp" is the one that is read and written.
    const auto dateBeside = [](const QString &base) {
        const QDateTime lower = readFileDate(base + QLatin1String(".xmp"));
        return lower.isValid() ? lower : readFileDate(base + QLatin1String(".XMP"));
    };
    const QDateTime own = dateBeside(path);
    const qsizetype dot = path.lastIndexOf(u'.');
    return own.isValid() ? own : dateBeside(dot < 0 ? static_cast<const QString &>(path) : path.left(dot));
}

bool MasterFileTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    if (step == 6) {
        const bool done = rebuild(query, masterFileSchema(), QStringLiteral("id, filename, pathId, fileDate, xmpDate, remove, uuid"),
                                  QStringLiteral("id, filename, pathID, '', '', remove, uuid"));
        logUpgrade(step, db, done);
        return done;
    }
    if (step == 10)
        logUpgrade(step, db, runNamed(query, QStringLiteral("CREATE INDEX IF NOT EXISTS MASTER_Remove_Idx  on %1(remove)")));
    return true;
}
