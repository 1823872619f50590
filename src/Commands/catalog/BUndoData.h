#pragma once

#include "catalog/tables/CatalogTables.h"
#include "core/files/FileMoves.h"

#include <functional>
#include <map>
#include <optional>
#include <variant>
#include <vector>

/// The changes of a step in one catalog and on the disk: rows with their state before and after the step, and files to
/// be moved, copied or removed. write() makes all of these changes or none, and also reverts and repeats them. Each
/// master's row leads to its file, even if the program ends in the middle.
///
///     bool RenameStep::write(bool forward)
///     {
///         return m_change.write(forward);
///     }
///
/// Writing a row that is already stored as recorded changes nothing. So a step can be restarted, and new rows can be
/// recorded after they were created. In existing rows, only the values that the step changes are written, because the
/// others may be newer than the step.
class BUndoData
{
public:
    explicit BUndoData(DbIndex catalog = 0) : catalog(catalog) {}

    /// Records a change of a row. `before` is empty if the step adds or restores the row, `after` if it marks the row
    /// as removed. Rows are written in the order of these calls, and reverted in the opposite order. A version's
    /// thumbnail and settings are removed and restored with its row.
    template <class Row> void change(const std::optional<Row> &before, const std::optional<Row> &after)
    {
        m_changes.push_back(Change<Row>{before, after});
    }

    /// Makes the changes, or reverts them. `fill` is for rows that don't exist yet: it is called in the transaction,
    /// after the recorded rows were cleared, to create and record them. Pass it until write() has succeeded once.
    /// `goesOn` can cancel the moving of files. Blocks on the disk and the catalog: call it on workers only.
    bool write(bool forward, const std::function<bool()> &fill = {}, const FileMoves::GoesOn &goesOn = {});
    /// Returns files that couldn't be moved to the trash or restored from it, or that had to stay when their folder
    /// moved.
    const QStringList &leftFiles() const { return m_leftFiles; }
    /// True if the user has already been told why write() failed.
    bool isFailureTold() const { return m_isFailureTold; }
    /// Tells the user that a file can't be renamed or moved.
    static void tellOfFailure(const QString &from, const QString &to, bool wasDiskFull = false);
    /// True if `file` exists and belongs to `photo`. Call it before you plan to move or remove the file: another disk
    /// may have a file of the same name, which must stay. warnAboutOtherPhotos() tells the user of such files.
    bool hasFile(const MasterFileTableItem &photo, const QString &file);
    void warnAboutOtherPhotos();

    DbIndex catalog;
    QList<FileMoves::Move> files;
    /// A folder that is renamed or moved, with its row. To another disk, its files are moved one by one like `files`.
    struct FolderMove
    {
        DbID folder;
        QString from, to;
    };
    std::optional<FolderMove> folder;
    QStringList removedFiles;      ///< moved to the trash; photos with the files that belong to them
    QList<DbID> mastersForSidecar; ///< masters whose own sidecar has to be rewritten
    QMap<DbID, DbID> copiedMasters; ///< the original of each copy that the step creates, by the copy's id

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
    void updateSidecarDatesOfCopies();
    QSet<QString> findFilesOfOtherPhotos(bool forward);
    bool checkDisks(const QList<FileMoves::Move> &plan);
    void swapTakenFolderNames(bool forward);
    void keepOtherPhotosOfStacks(bool forward);
    bool writeRows(bool forward) const;
    void tell(bool forward) const;
    void moveToTrash(const QSet<QString> &staying);
    bool takeFromTrash();
    void keepOnePhotoPerName() const;

    std::vector<AnyChange> m_changes;
    struct Trashed
    {
        QString path; ///< where the removed file is now; empty if it isn't in the trash
        QDateTime date;
        QByteArray disk; ///< the disk from which the file was removed
    };
    QList<Trashed> m_trashed;
    std::map<QString, QByteArray> m_disks; ///< the disks of the folders between which files move, at the first write()
    bool m_isFolderCopied = false; ///< because the folder moves to another disk
    bool m_isFailureTold = false;
    QStringList m_filesOfOtherPhotos;
    QStringList m_leftFiles;

public:
    // --- Neither program uses what follows

    bool isEmpty() const { return m_changes.empty() && files.isEmpty() && removedFiles.isEmpty(); }
    void clear() { *this = BUndoData(); }
    bool redo() { return write(true); }
    bool undo() { return write(false); }
};
