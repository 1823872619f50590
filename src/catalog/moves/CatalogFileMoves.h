#pragma once

#include "core/files/FileMoves.h"
#include "core/values/DbID.h"

/// Moves files together with their rows in a catalog. Its notes are MoveNotes.
class CatalogFileMoves : public FileMoves
{
public:
    explicit CatalogFileMoves(DbIndex catalog);

    /// Within the transaction that stores the rows.
    bool storeNote() const;
    /// Brings to an end what the last run left half done, or a disk that was away. `isOpening`: only what can't wait until the catalog is open.
    static void finish(DbIndex catalog, bool isOpening = false);
    /// Whether any catalog still waits for a disk with that.
    static bool areLeft();

private:
    const DbIndex m_catalog;
};
