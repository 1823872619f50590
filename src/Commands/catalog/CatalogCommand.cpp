#include "Commands/catalog/CatalogCommand.h"

#include "Asset/import/PhotoRows.h"
#include "Asset/import/SharedPhotos.h"
#include "Commands/Commander.h"
#include "Commands/catalog/FolderFollowers.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "core/application/UserPrompt.h"
#include "core/files/ImageFormats.h"

#include <QFileInfo>
#include <QScopeGuard>

#include <functional>
#include <ranges>

void CatalogCommand::add(DbIndex catalog, Work rows, Work files)
{
    m_parts.push_back({BUndoData(catalog), std::move(rows), std::move(files)});
}

bool CatalogCommand::write(Part &part, bool forward, const FileMoves::GoesOn &goesOn)
{
    if (part.isDone == forward)
        return true;
    const QScopeGuard tell([&part] { part.change.warnAboutOtherPhotos(); });
    if (part.isMade) {
        part.isDone = part.change.write(forward, {}, goesOn) ? forward : part.isDone;
        return part.isDone == forward;
    }
    part.change = BUndoData(part.change.catalog);
    part.isDone = part.isMade = ifAvailable([&] {
        const auto rows = [&part] {
            const bool isNoted = part.rows(part.change);
            if (isNoted && part.change.folder)
                FolderFollowers::writeMoveNotes(part.change.catalog, part.change.folder->from, part.change.folder->to);
            return isNoted;
        };
        return (!part.files || part.files(part.change)) && part.change.write(true, rows, goesOn);
    });
    return part.isDone;
}

/// If the part has moved a folder on the disk, adds parts for the other open catalogs that contain it.
void CatalogCommand::addFollowers(Part &part)
{
    if (!part.change.folder || part.isFollowed)
        return;
    const auto [id, from, to] = *part.change.folder;
    QList<DbIndex> catalogs = SharedPhotos::openCatalogs();
    catalogs.removeIf([&, from = from](DbIndex catalog) {
        return catalog == part.change.catalog || !ifAvailable([&] { return FolderFollowers::knows(catalog, from); });
    });
    for (const DbIndex catalog : std::as_const(catalogs)) {
        const auto follow = [from = from, to = to](BUndoData &change) { return FolderFollowers::follow(change, from, to); };
        add(catalog, follow, [from = from, to = to](BUndoData &change) { return FolderFollowers::makeRoom(change.catalog, from, to); });
        m_parts.back().isFollower = true;
    }
    part.isFollowed = true;
}

/// True if the part's catalog was closed or removed meanwhile, and the step can do without it.
bool CatalogCommand::mayBeLeftOut(const Part &part) { return part.isFollower && !SharedPhotos::openCatalogs().contains(part.change.catalog); }

bool CatalogCommand::isElsewhere(const QList<FileMoves::Move> &files, bool forward) const
{
    const DbIndex own = m_parts.front().change.catalog;
    for (const FileMoves::Move &file : files) {
        const QString &photo = forward ? file.from : file.to;
        if (!isImageFileName(photo) || (forward && file.isCopy))
            continue;
        for (const DbIndex other : PhotoRows::catalogsWith(photo, own)) {
            if (std::ranges::any_of(m_parts, [=](const Part &part) { return part.change.catalog == other; }))
                continue;
            const QString name = QFileInfo(photo).fileName();
            const QString text = own == DbManager::s_tmpDb
                ? tr("%1 belongs to a catalog. Move it in the Catalogs panel instead.").arg(name)
                : tr("%1 is also in the catalog \"%2\", which would lose it. Rename or move the whole folder in \"File System\" instead: both catalogs follow.")
                      .arg(name, DbManager::instance()->spec(other).name);
            Commander::the()->showMessage(text, 6, true);
            return true;
        }
    }
    return false;
}

bool CatalogCommand::write(bool forward)
{
    const auto isNeeded = [=, this](const Part &part) { return part.isMade && part.isDone != forward && isElsewhere(part.change.files, forward); };
    // Photos may have been added to other catalogs since the step was made.
    if (!isPrepared() || std::ranges::any_of(m_parts, isNeeded))
        return false;
    for (const Part &part : m_parts)
        if (const auto &folder = part.change.folder; folder && part.isMade)
            FolderFollowers::writeMoveNotes(part.change.catalog, forward ? folder->from : folder->to, forward ? folder->to : folder->from);
    const auto removeMoveNotes = [this](bool isMoved) {
        for (const Part &part : m_parts)
            if (part.isFollower && part.isDone == isMoved)
                FolderFollowers::removeMoveNote(part.change.catalog);
    };
    const auto writeAll = [&](auto &&parts) {
        qsizetype written = 0;
        const auto goesOn = [&](qsizetype done, qsizetype all) { // only files that move to another disk take long
            progress = int(100 * (written * all + done) / (std::ssize(m_parts) * all));
            return !isCancelled;
        };
        for (Part &part : parts) {
            if ((isCancelled && !part.isFollower) || (!write(part, forward, goesOn) && !(forward && mayBeLeftOut(part))))
                return false;
            addFollowers(part);
            progress = int(100 * ++written / std::ssize(m_parts));
        }
        return true;
    };
    // Undo also updates the other catalogs after the folder has moved back. Earlier, their photos would be missing.
    const auto takeAllBack = [&] {
        const auto backwards = m_parts | std::views::reverse;
        return writeAll(backwards | std::views::filter(std::not_fn(&Part::isFollower))) && writeAll(backwards | std::views::filter(&Part::isFollower));
    };
    if (forward ? writeAll(m_parts) : takeAllBack()) {
        movePreviews(forward);
        removeMoveNotes(forward);
        if (std::ranges::any_of(m_parts, [](const Part &part) { return part.change.folder.has_value(); }))
            FolderFollowers::finishAll(); // for catalogs that were opened since the step was first made
        return true;
    }
    const auto putBack = [&](auto &&parts) {
        for (Part &part : parts)
            if (part.isMade)
                write(part, !forward);
    };
    forward ? putBack(m_parts | std::views::reverse) : putBack(m_parts);
    for (const Part &part : m_parts)
        if (const auto &folder = part.change.folder)
            FolderFollowers::withdrawMoveNotes(forward ? folder->from : folder->to, forward ? folder->to : folder->from);
    removeMoveNotes(!forward);
    return false;
}

void CatalogCommand::movePreviews(bool forward) const
{
    for (const Part &moved : m_parts)
        if (const auto &folder = moved.change.folder)
            for (const Part &part : m_parts)
                FolderFollowers::movePreviews(part.change.catalog, forward ? folder->from : folder->to, forward ? folder->to : folder->from);
}

void CatalogCommand::tell(bool forward)
{
    QStringList left;
    bool hasMovedFolder = false;
    for (const Part &part : m_parts) {
        left += part.change.leftFiles();
        hasMovedFolder |= part.change.folder.has_value();
    }
    if (left.isEmpty())
        return;
    const QString reason = hasMovedFolder ? tr("These stay, as a program uses them, their name is taken or can't be read, or the other disk can't take them:")
        : forward                         ? tr("Error Deleting files")
                                          : tr("Error undoing the deletion of files");
    UserPrompt::instance().warn(text(), reason + u'\n' + left.join(u'\n'));
}
