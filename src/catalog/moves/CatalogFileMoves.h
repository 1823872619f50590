#pragma once

#include "core/files/FileMoves.h"
#include "core/values/DbID.h"

/// Moves files together with their rows in a catalog. MoveNote says where the notes about unfinished moves are.
class CatalogFileMoves : public FileMoves
{
public:
    explicit CatalogFileMoves(DbIndex catalog);

    /// Call it in the transaction that stores the rows, so that finish() knows whether they were stored.
    bool storeNote() const;
    /// Completes or reverts moves that were interrupted, because the program ended or a disk was removed. `isOpening`:
    /// only those that can't wait until the catalog is open.
    static void finish(DbIndex catalog, bool isOpening = false);
    /// True if interrupted moves are left, in any catalog, because their disk is missing.
    static bool areLeft();

private:
    const DbIndex m_catalog;
};
