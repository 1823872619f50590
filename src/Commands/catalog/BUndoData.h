#pragma once

#include "catalog/tables/CatalogTables.h"
#include "core/files/FileMoves.h"

#include <functional>
#include <map>
#include <optional>
#include <variant>
#include <vector>

/// What one step changes in one catalog and on the disk: rows as they were and as they are then, and the files that go with them.
/// It makes the change, takes it back and makes it again, each time as a whole or not at all. Wherever the program ends, each
/// master's row leads to its file.
///
///     bool RenameStep::write(bool forward)
///     {
///         return m_change.write(forward);
///     }
///
/// What stands there already stays: so a step may begin anew, and a new row is noted as it was made. Of a row that stays, only what
/// the step changes is written: the rest may be newer than the step.
class BUndoData
{
public:
    explicit BUndoData(DbIndex catalog = 0) : catalog(catalog) {}

    /// A row that isn't there, or is marked as removed, is none. Rows are written in this order, and taken back in the reverse
    /// one. With a version go its thumbnail and settings.
    template <class Row> void change(const std::optional<Row> &before, const std::optional<Row> &after)
    {
        m_changes.push_back(Change<Row>{before, after});
    }

    /// `fill` is for rows that are still to be made: within the same transaction it makes and notes them, after the record's rows
    /// were forgotten. Pass it until a write has succeeded. Waits for the disk and for the catalog: for workers.
    bool write(bool forward, const std::function<bool()> &fill = {}, const FileMoves::GoesOn &goesOn = {});
    /// Those of the removed files that couldn't go to the trash, or aren't there any more to come back. Or what had to stay of a folder that has moved.
    const QStringList &leftFiles() const { return m_leftFiles; }
    /// Whether the user knows already why write() has failed.
    bool isFailureTold() const { return m_isFailureTold; }
    /// A file can't be renamed or moved.
    static void tellOfFailure(const QString &from, const QString &to, bool wasDiskFull = false);
    /// The first few, for a message, and how many more there are.
    static QString listed(const QStringList &files);
    /// Whether a photo's own file is there, for whoever plans to move or remove it. Another disk may have brought one of the same name:
    /// that stays as it is, and the user is told.
    bool hasFile(const MasterFileTableItem &photo, const QString &file);
    void tellOfStrangers();

    DbIndex catalog;
    QList<FileMoves::Move> files;
    /// A folder that gets another name or place, with its row. To another disk all that is in it goes as `files` do.
    struct FolderMove
    {
        DbID folder;
        QString from, to;
    };
    std::optional<FolderMove> folder;
    QStringList removedFiles;      ///< go to the trash, photos with what belongs to them
    QList<DbID> mastersForSidecar; ///< whose own sidecar is to be written again
    QMap<DbID, DbID> copiedMasters; ///< by those that the step makes of them

private:
    template <class Row> struct Change
    {
        std::optional<Row> before, after;
    };
    using AnyChange = std::variant<Change<ContainerChildItem>, Change<ContainerItem>, Change<MasterFileTableItem>, Change<MasterTableItem>,
                                   Change<VersionTableItem>, Change<MetaTableItem>, Change<BrowseTableItem>, Change<PathTableItem>>;

    bool writeOnce(bool forward, const std::function<bool()> &fill, const FileMoves::GoesOn &goesOn);
    QList<FileMoves::Move> folderPlan(bool forward) const;
    QStringList moveLatecomers(FileMoves &moves, bool forward) const;
    void followCopied();
    QSet<QString> besideStrangers(bool forward);
    bool goToTheirDisks(const QList<FileMoves::Move> &plan);
    void makeWay(bool forward);
    void emptyStacks(bool forward);
    bool writeRows(bool forward) const;
    void tell(bool forward) const;
    void moveToTrash(const QSet<QString> &staying);
    bool takeFromTrash();
    void leaveOneOfEachName() const;

    std::vector<AnyChange> m_changes;
    struct Trashed
    {
        QString path; ///< where the removed file is now; empty if it isn't in the trash
        QDateTime date;
        QByteArray disk; ///< from which it was removed
    };
    QList<Trashed> m_trashed;
    std::map<QString, QByteArray> m_disks; ///< of the folders between which files move, as the step was made
    bool m_isFolderCopied = false; ///< as it goes to another disk
    bool m_isFailureTold = false;
    QStringList m_strangers;
    QStringList m_leftFiles;

public:
    // --- Neither program uses what follows

    bool isEmpty() const { return m_changes.empty() && files.isEmpty() && removedFiles.isEmpty(); }
    void clear() { *this = BUndoData(); }
    bool redo() { return write(true); }
    bool undo() { return write(false); }
};
