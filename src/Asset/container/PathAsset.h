#pragma once

#include "catalog/tables/PathTable.h"
#include "tasks/io/IoAsset.h"

#include <shared_mutex>

/// A folder as a catalog stores it: a name below another folder. There is one asset for each, which stays for the whole run,
/// so that renaming or moving a folder reaches all that lies in it at once.
///
///     AssetPtr<PathAsset> folder = PathAllocator::instance()->findAsset(path, catalog);
///     BString stored = folder->getPath();
class PathAsset : public RowAsset
{
public:
    /// `row` as it stands in the catalog. Made by the PathAllocator.
    PathAsset(const PathTableItem &row, const AssetPtr<PathAsset> &parent);

    bool valid() override { return true; }
    TMReturnStatus run() override;
    QString caption() override { return getPath(); }

    /// As the catalog stores it: "/home/photos", or "__CATALOG_ROOT__/assets" in the catalog's own folder. Any thread.
    BString getPath() const;
    /// On this machine: what DbManager::expandFilesystemPath() makes of it.
    BString folder() const;
    AssetPtr<PathAsset> parentFolder() const;

    /// Follows its row, which has been stored already.
    void follow(const PathTableItem &row);

    static Allocator *s_allocator;

private:
    bool change(const BString &name, const AssetPtr<PathAsset> &parent);

    /// Over the names and parents of all folders, for as long as it takes to read or change them: nothing is called or
    /// waited for under it, and whoever needs a path takes its text.
    static std::shared_mutex s_rwlock;
    BString m_name;
    AssetPtr<PathAsset> m_parent;

public:
    // --- Neither program uses what follows

    BString nodeName() const;
    BString getLastNameInPath() const { return nodeName(); }

    /// Stores another parent, and then shows it to everybody. False, with nothing changed, when the row can't be written.
    bool moveTo(const AssetPtr<PathAsset> &parent);
    /// The same for another name.
    bool rename(const BString &name);
};
