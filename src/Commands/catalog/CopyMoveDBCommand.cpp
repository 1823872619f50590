#include "Commands/catalog/CopyMoveDBCommand.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/import/ShotNames.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/catalog/EntryMoves.h"
#include "catalog/connections/BSqlQuery.h"
#include "core/files/Companions.h"
#include "core/files/ImageFormats.h"

#include <QDir>
#include <QJsonArray>
#include <QJsonDocument>

CopyMoveDBCommand::CopyMoveDBCommand(const SelectionList &selection, const DbID &target, bool move)
    : CatalogCommand(tr("Copy/Move items in database.")), m_target(target), m_isMove(move)
{
    for (const SelectionRecord &record : selection.selectedList())
        if (record.id.db == target.db) {
            m_selected += record.hid;
            m_versions += record.id;
        }
    add(target.db, [this](BUndoData &change) { return changeEntries(change); }, [this](BUndoData &change) { return planFiles(change); });
}

AssetPtr<PathAsset> CopyMoveDBCommand::folderOf(const DbID &container) const { return VersionAsset::folderOf(container); }

/// Packs any number of values into one SQL value, which json_each() unpacks.
static QString asText(const QJsonArray &values) { return QString::fromUtf8(QJsonDocument(values).toJson(QJsonDocument::Compact)); }

/// Plans the moves of previews. The previews of all versions are in the catalog's folder of the entry that represents
/// the master, wherever the photo itself is.
static void planPreviews(const QHash<DbID, AssetPtr<PathAsset>> &folders, const AssetPtr<PathAsset> &to, QList<FileMoves::Move> &plan)
{
    if (folders.isEmpty() || !to)
        return;
    QJsonArray masters;
    for (const DbID &master : folders.keys())
        masters += qint64(master.id);
    const DbIndex catalog = to->dbId().db;
    BSqlQuery query(catalog, false);
    query.exec(QStringLiteral("SELECT V.masterID, nullif(V.uuid, 'NULL') FROM json_each(?) J CROSS JOIN Version V ON V.masterID = J.value AND V.remove = 0"), {asText(masters)});
    while (query.next()) {
        const AssetPtr<PathAsset> from = folders.value({catalog, query.number(0)});
        const QString preview = from ? VersionAsset::previewFile(*from, query.text(1)) : QString(), there = VersionAsset::previewFile(*to, query.text(1));
        if (QFileInfo::exists(preview) && !QFileInfo::exists(there) && QDir().mkpath(QFileInfo(there).path()))
            plan += FileMoves::Move{preview, there};
    }
}

bool CopyMoveDBCommand::planFiles(BUndoData &change)
{
    m_files.clear();
    m_away.clear();
    if (!m_isMove)
        return true;
    const CatalogTables &tables = CatalogTables::instance();
    const AssetPtr<PathAsset> target = folderOf(m_target), previews = VersionAsset::folderOf(m_target);
    if (!target || !QDir().mkpath(target->folder()))
        return false;
    struct Photo
    {
        MasterFileTableItem row;
        AssetPtr<PathAsset> source;
        QString file;
    };
    std::vector<Photo> photos;
    QHash<QString, MasterFileTableItem> rows; // read only once, as there may be thousands
    QHash<DbID, AssetPtr<PathAsset>> folders;
    const auto previewsIn = [&folders](const DbID &container) {
        if (!folders.contains(container))
            folders[container] = VersionAsset::folderOf(container);
        return folders[container];
    };
    QHash<DbID, AssetPtr<PathAsset>> shownIn; // folders of the previews, by master
    PathTableItem newFolder;
    newFolder.id = target->dbId();
    tables.pathTable.getItem(newFolder);
    QSet<QString> leaving, taken;
    const QSet<HID> known(m_selected.cbegin(), m_selected.cend());
    QJsonArray selected;
    for (const HID &hid : std::as_const(m_selected))
        selected += qint64(hid.hid);
    BSqlQuery query(m_target.db, false);
    if (!query.exec(QStringLiteral("SELECT M.id, C.id, M.reference FROM json_each(?) J CROSS JOIN Container C ON C.hid = J.value AND C.type = ? AND C.remove = 0 "
                                   "CROSS JOIN Master M ON M.id = C.master AND M.masterVersionHID = C.hid AND M.remove = 0 ORDER BY J.key"),
                    {asText(selected), int(ContainerChildItem::Version)}))
        return false;
    while (query.next()) {
        const DbID master{m_target.db, query.number(0)};
        shownIn.insert(master, previewsIn({m_target.db, query.number(1)}));
        const MasterFileTableItem row = tables.masterFileTable.getItem(master);
        const AssetPtr<PathAsset> source = PathAllocator::instance()->findAsset(row.path.id);
        if ((query.number(2) && !movesFilesOutside()) || !source || source->dbId() == target->dbId())
            continue;
        photos.push_back({row, source, QFileInfo(source->folder() + u'/' + row.filename).absoluteFilePath()});
        rows.insert(photos.back().file, row);
    }
    const QSet<QString> chosen(rows.keyBegin(), rows.keyEnd());
    Companions beside;
    ShotNames shots({m_target.db});
    const auto isTaken = [&](const FileMoves::Move &move) { return taken.contains(move.to) || (isImageFileName(move.to) && !shots.isFree(move.from, move.to)); };
    const auto moveRow = [&](const MasterFileTableItem &before, const QString &to) {
        MasterFileTableItem after = before;
        after.path = newFolder;
        after.filename = QFileInfo(to).fileName();
        m_files.emplace_back(before, after);
    };
    QJsonArray along; // pairs of folder and file name
    QStringList alongTo;
    for (const auto &[row, source, photo] : photos) {
        if (leaving.contains(photo))
            continue;
        if (!change.hasFile(row, photo)) {
            m_away = photo;
            continue;
        }
        QStringList files = beside.namesakes(QFileInfo(photo));
        const QStringList staying = shots.filesOfOthers(photo, chosen);
        files.removeIf([&](const QString &file) { return leaving.contains(file) || staying.contains(file); });
        for (const FileMoves::Move &move : FileMoves::planForAll(files, target->folder(), isTaken)) {
            leaving += move.from;
            taken += move.to;
            change.files += move;
            if (!isImageFileName(move.from))
                continue;
            shots.reserve(move.from, move.to);
            if (chosen.contains(move.from)) {
                moveRow(rows.value(move.from), move.to);
                continue;
            }
            along += QJsonArray{qint64(source->dbId().id), QFileInfo(move.from).fileName()};
            alongTo += move.to;
        }
    }
    // A file that moves with a selected one, such as a raw file's JPEG, may be a photo of its own. Its versions then
    // move, too, from the container that shows the photo.
    if (!along.isEmpty()
        && !query.exec(QStringLiteral("SELECT J.key, F.id, S.hid, S.id, C.hid, C.childID, C.id FROM json_each(?) J "
                                      "CROSS JOIN MasterFile F ON F.filename = J.value ->> 1 AND F.pathID = J.value ->> 0 AND F.remove = 0 "
                                      "LEFT JOIN Master M ON M.id = F.id AND M.remove = 0 LEFT JOIN Container S ON S.hid = M.masterVersionHID AND S.remove = 0 "
                                      "LEFT JOIN Version V ON V.masterID = M.id AND V.remove = 0 LEFT JOIN Container C ON C.childID = V.id AND C.remove = 0 "
                                      "ORDER BY J.key, F.id, V.id, C.hid"),
                       {asText(along)}))
        return false;
    for (DbID last; query.next();) {
        const DbID master{m_target.db, query.number(1)};
        if (master != std::exchange(last, master)) {
            moveRow(tables.masterFileTable.getItem(master), alongTo[qsizetype(query.number(0))]);
            shownIn.insert(master, previewsIn({m_target.db, query.number(3)}));
        }
        const HID shown{m_target.db, query.number(2)}, entry{m_target.db, query.number(4)};
        if (entry.isValid() && query.number(6) == query.number(3) && !known.contains(shown) && !known.contains(entry)) {
            m_selected += entry;
            m_versions += DbID{m_target.db, query.number(5)};
        }
    }
    planPreviews(shownIn, previews, change.files);
    return true;
}

bool CopyMoveDBCommand::copyEntry(BUndoData &, EntryMoves &entries, const ContainerChildItem &entry, const DbID &to)
{
    return entries.add(entry, to).has_value();
}

bool CopyMoveDBCommand::changeEntries(BUndoData &change)
{
    EntryMoves entries(change);
    const ContainerItem target = entries.container(m_target);
    if (m_selected.isEmpty() || !target.id.isValid())
        return false;
    for (const auto &[before, after] : m_files)
        change.change<MasterFileTableItem>(before, after);
    QMap<DbID, QList<HID>> groups;
    for (const HID &hid : m_selected)
        groups[entries.entry(hid).id] += hid;
    for (const auto &[source, group] : groups.asKeyValueRange()) {
        const ContainerItem holder = entries.container(source);
        if (!holder.id.isValid())
            return false;
        if (m_isMove && source == m_target)
            continue;
        DbID to = m_target;
        // Photos of the same stack stay together.
        if (group.size() > 1 && EntryMoves::isStack(holder) && !EntryMoves::isStack(target)) {
            if (m_isMove && group.size() == holder.childItemMap().size()) {
                for (const ContainerChildItem &shown : CatalogTables::instance().containerTable.getCCIsByID(source))
                    if (!entries.move(shown.hid, m_target))
                        return false;
                continue;
            }
            const std::optional<DbID> stack = entries.addStack(m_target, group.first());
            if (!stack)
                return false;
            to = *stack;
        }
        for (const HID &hid : group)
            if (!(m_isMove ? entries.move(hid, to) : copyEntry(change, entries, entries.entry(hid), to)))
                return false;
    }
    if (!entries.dissolveStacks())
        return false;
    for (const auto &[before, after] : m_files) // photos that got another name because theirs was taken
        if (after.filename != before.filename)
            for (const DbID &version : CatalogTables::instance().versionTable.versionsForMaster(before.id))
                if (!entries.nameVersion(version, after.filename, before.filename))
                    return false;
    return true;
}
