// DbManager: catalogs with the older file layout, where the files have the name of the folder.
#include "catalog/LaterRooms.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/Database.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/manager/DbManager.h"
#include "catalog/upgrade/DBUpdate.h"
#include "core/application/UserPrompt.h"

#include <QDir>
#include <QFileInfo>

/// Returns the path of the main file if a catalog has the older layout, else an empty text.
static QString findOldMainFile(const QString &url)
{
    const QFileInfo given(url);
    if (!given.exists())
        return QString();
    const QDir folder(given.isDir() ? given.absoluteFilePath() : given.absolutePath());
    if (folder.exists(QStringLiteral("base")))
        return QString();
    const QString name = given.isDir() ? folder.dirName() : given.fileName();
    const bool oldName = name == folder.dirName() || (folder.path().endsWith(QLatin1String("cache")) && name == QLatin1String("cachedb"));
    const QFileInfo mainFile(folder.filePath(name));
    return oldName && mainFile.isFile() && !mainFile.isSymLink() ? folder.filePath(name) : QString();
}

/// Renames all files or none. Never replaces a file.
static bool renameCatalogFiles(const QString &mainFile)
{
    const QDir folder = QFileInfo(mainFile).dir();
    struct Move
    {
        QString from, to;
    };
    QList<Move> moves;
    for (const auto &[ending, name] : {std::pair{"", "base"}, {"_meta", "meta"}, {"_settings", "settings"}, {"_thumbs", "thumbs"}}) {
        const QString from = mainFile + QLatin1String(ending), to = folder.filePath(QLatin1String(name));
        moves << Move{from, to};
        if (QFile::exists(from + QLatin1String("-journal")))
            moves << Move{from + QLatin1String("-journal"), to + QLatin1String("-journal")};
    }
    for (qsizetype i = 0; i < moves.size(); ++i) {
        if (QFile::rename(moves[i].from, moves[i].to))
            continue;
        qWarning() << "Cannot rename" << moves[i].from << "to" << moves[i].to;
        while (i-- > 0)
            QFile::rename(moves[i].to, moves[i].from);
        return false;
    }
    return true;
}

/// Renames an assets folder that has the catalog's name.
static bool repairAssetsFolder(const QString &url)
{
    const QFileInfo given(url);
    QDir folder(url);
    const QString name = folder.dirName(), assets = QStringLiteral("assets");
    if (!given.isDir() || name == assets || !QFileInfo(folder.filePath(name)).isDir() || folder.exists(assets))
        return true;
    const bool renamed = folder.rename(name, assets);
    qDebug() << (renamed ? "detected and fixed an incompatable catalog format"
                         : "detected but could not fix an incompatable catalog format");
    return renamed;
}

bool DbManager::updateDbFileFormat(DbSpec &spec)
{
    const QString mainFile = findOldMainFile(spec.folder);
    if (mainFile.isEmpty())
        return repairAssetsFolder(spec.folder);
    const bool isCache = QFileInfo(mainFile).fileName() == QLatin1String("cachedb");
    // A catalog that this program can't use keeps its names, so that the older program can still open it.
    if (!isCache) {
        if (!CatalogFolder::mendJournal(mainFile))
            return false;
        Database database(mainFile);
        BSqlQuery query(database);
        if (!DBUpdate::instance()->accepts(spec, query))
            return false;
    }
    const QString question = QObject::tr("The catalog '%1' (%2) needs to be updated. The catalog will not be available until the update is "
                                         "performed. Update now?").arg(spec.localName, spec.folder);
    if (!isCache && !UserPrompt::instance().ask(QObject::tr("Catalog Update"), question)) {
        OpenErrorCatcher::note(question, tr("needs an update"));
        return false;
    }
    if (!renameCatalogFiles(mainFile))
        return false;
    spec.folder = QFileInfo(mainFile).absolutePath();
    if (spec.id) {
        BSqlQuery query(m_rootDb, true);
        query.exec(QStringLiteral("update DB set url = ? where id = ?"), {spec.folder, spec.id});
    }
    return true;
}

/// True if a crash has left sidecars unwritten. Until they are written, only the cache has these edits.
static bool editsWait(DbConnection &root, const DbSpec &spec)
{
    BSqlQuery query(root, false);
    return !query.exec(QStringLiteral("SELECT 1 FROM XmpExport WHERE db = ?1 UNION ALL SELECT 1 FROM BXmpExport WHERE db = ?1"),
                       {spec.guid.toString()})
        || query.next();
}

bool DbManager::purgeRemoved(const DbSpec &spec)
{
    UserPrompt::instance().showStatus(QObject::tr("Scheduled cache cleaning"));
    if (!LaterRooms::instance() || editsWait(m_rootDb, spec) || !LaterRooms::instance()->reduceCache(spec))
        return true;
    bool purged = true;
    BSqlQuery query(spec.index, true);
    for (const char *table : {"ID", "MasterFile", "Master", "Exif", "Version", "Paths", "Container", "ContainerInfo", "Root",
                              "Settings", "NewSettings", "NewSettingsMulti", "History", "Revision", "Thumb", "MetaData", "Browse"}) {
        if (!query.exec(QStringLiteral("DELETE FROM %1 WHERE remove > 0").arg(QLatin1String(table)))) {
            qDebug() << query.lastError() << query.lastQuery();
            purged = false;
        } else if (query.numRowsAffected() > 0) {
            qDebug() << "  removed" << query.numRowsAffected() << "from" << table;
        }
    }
    qDebug() << "DB Purge Complete";
    return purged;
}
