#pragma once

#include "core/files/FileMoves.h"
#include "core/values/DbID.h"

/// Moves files together with their rows in a catalog. The note for drives without second names is a MoveNote.
class CatalogFileMoves : public FileMoves
{
public:
    explicit CatalogFileMoves(DbIndex catalog);

    /// Within the transaction that stores the rows.
    bool storeNote() const;
    /// Brings to an end what the last run left half done. Called as a catalog opens.
    static void finish(DbIndex catalog);

private:
    const DbIndex m_catalog;
};
