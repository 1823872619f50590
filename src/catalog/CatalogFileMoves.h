#pragma once

#include "core/files/FileMoves.h"
#include "core/values/DbID.h"

/// Files that are moved together with their rows in a catalog, in whose own folder the note for drives without second names lies.
class CatalogFileMoves : public FileMoves
{
public:
    explicit CatalogFileMoves(DbIndex catalog);

    /// Within the transaction that stores the rows.
    bool storeNote() const;
    /// What the last run didn't come to. Called as a catalog opens.
    static void finish(DbIndex catalog);

private:
    const DbIndex m_catalog;
};
