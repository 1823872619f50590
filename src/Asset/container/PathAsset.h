#pragma once

#include "catalog/tables/PathTable.h"
#include "tasks/io/IoAsset.h"

#include <shared_mutex>

/// A folder as a catalog stores it: a name and a parent folder. There is one asset for each folder, which exists until
/// the program ends. So renaming or moving a folder changes all paths inside it at once.
///
///     AssetPtr<PathAsset> folder = PathAllocator::instance()->findAsset(path, catalog);
///     BString stored = folder->getPath();
class PathAsset : public RowAsset
{
public:
    /// `row`: as stored in the catalog. Called by the PathAllocator.
    PathAsset(const PathTableItem &row, const AssetPtr<PathAsset> &parent);

    bool valid() override { return true; }
    TMReturnStatus run() override;
    QString caption() override { return getPath(); }

    /// The stored path: "/home/photos", or "__CATALOG_ROOT__/assets" in the catalog's own folder. Thread-safe.
    BString getPath() const;
    /// The path on this computer; see DbManager::expandFilesystemPath().
    BString folder() const;
    AssetPtr<PathAsset> parentFolder() const;

    /// Updates the name and the parent, after the row was stored.
    void follow(const PathTableItem &row);

    static Allocator *s_allocator;

private:
    bool change(const BString &name, const AssetPtr<PathAsset> &parent);

    /// Guards the names and parents of all folders. Hold it only to read or change them, and never block or call other
    /// code meanwhile. Users of a path get a copy of its text.
    static std::shared_mutex s_rwlock;
    BString m_name;
    AssetPtr<PathAsset> m_parent;

public:
    // --- Neither program uses what follows

    BString nodeName() const;
    BString getLastNameInPath() const { return nodeName(); }

    /// Changes the parent in the catalog, then in memory. Returns false if the row can't be written.
    bool moveTo(const AssetPtr<PathAsset> &parent);
    /// Does the same for another name.
    bool rename(const BString &name);
};
