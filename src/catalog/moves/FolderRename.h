#pragma once

#include "core/values/DbID.h"

#include <QString>

/// Renames or moves a folder on the disk within the transaction that does so in its catalog. A folder can't have two names until
/// the commit: so a MoveNote tells the next opening, which has the disk follow the catalog.
///
///     FolderRename renamed;
///     if (!storeRows() || !renamed.begin(folder, from, to))
///         return false; // it gets its old name back
///     query.commit();
///     renamed.keep();
class FolderRename
{
public:
    FolderRename() = default;
    ~FolderRename();
    Q_DISABLE_COPY_MOVE(FolderRename)

    /// `folder` is its row in the table Paths, the others are paths on this machine. Replaces nothing. `isAgain`: the step was made before, and on another
    /// disk something may have had to stay of the folder, such as a mount point.
    bool begin(const DbID &folder, const QString &from, const QString &to, bool isAgain = false);
    /// begin() has failed because the folder would go to another disk: FileMoves can do that.
    bool isToOtherDisk() const { return m_isToOtherDisk; }
    void keep();

    /// Brings to an end what the last run left half done. Called as a catalog opens.
    static void finish(DbIndex catalog);

private:
    QString m_note, m_from, m_to;
    bool m_isToOtherDisk = false;
};
