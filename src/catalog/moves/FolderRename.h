#pragma once

#include "core/values/DbID.h"

#include <QString>

/// Renames or moves a folder on the disk within the transaction that does so in its catalog. As a folder can't have two
/// names until the commit, a MoveNote is written. If the program ends before keep(), the next opening of the catalog
/// gives the folder the name that the catalog has stored.
///
///     FolderRename renamed;
///     if (!storeRows() || !renamed.begin(folder, from, to))
///         return false; // the destructor restores the old name
///     query.commit();
///     renamed.keep();
class FolderRename
{
public:
    FolderRename() = default;
    ~FolderRename();
    Q_DISABLE_COPY_MOVE(FolderRename)

    /// Renames the folder. Fails if `to` exists. `folder`: its row in the table Paths. `from` and `to`: paths on this
    /// computer. `isAgain`: the step was made before. Then parts of the folder, such as a mount point, may have
    /// remained on the other disk.
    bool begin(const DbID &folder, const QString &from, const QString &to, bool isAgain = false);
    /// True if begin() has failed because the new path is on another disk. Use FileMoves in that case.
    bool isToOtherDisk() const { return m_isToOtherDisk; }
    void keep();

    /// Completes or reverts a rename that was interrupted by the end of the program. Called when the catalog is opened.
    static void finish(DbIndex catalog);

private:
    QString m_note, m_from, m_to;
    bool m_isToOtherDisk = false;
};
