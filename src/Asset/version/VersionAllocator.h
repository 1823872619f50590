#pragma once

#include "core/values/BString.h"
#include "tasks/allocators/DbidNamedAllocator.h"

class Settings;
class SettingsAsset;
class VersionAsset;

/// Finds the versions of all catalogs, and updates those in memory after other code has written their rows.
///
/// Code that writes rows of settings holds NewSettingsTable::s_rwLock for writing meanwhile:
///     allocator->writeSettings(true, versions);
///     ...                                              // writes the rows
///     allocator->fakeSettingsChange(versions, change);
class VersionAllocator : public DbidNamedAllocator
{
public:
    using DbidNamedAllocator::DbidNamedAllocator;

    static VersionAllocator *instance();

    /// Null for a removed version.
    BaseAssetPtr findAsset(DbID id) override;
    BaseAssetPtr findDeadAsset(DbID id) override { return DbidNamedAllocator::findAsset(id); }
    Asset *create(DbID id) override;

    /// Null if it isn't in memory.
    AssetPtr<VersionAsset> livingAsset(DbID id);
    /// Null if the version or its settings aren't in memory.
    AssetPtr<SettingsAsset> liveSettings(DbID version);
    /// Returns other versions of the same photos that have edits to store.
    QList<DbID> editedSiblings(const QList<DbID> &versions);
    /// Stores the pending edits of these versions. `invalidate`: their rows are about to change, so the versions read
    /// them again at their next use. Returns false if something couldn't be stored; that version keeps its edits.
    bool writeSettings(bool invalidate, const QList<DbID> &versions);
    /// Notifies the followers of these versions of a change that is in the rows already. See also SnooperHub.
    void fakeSettingsChange(const QList<DbID> &versions, Settings *change);
    /// Called when the display settings change. `fromInput`: also how files without a colour profile are read.
    void doGuiSettingsChanged(bool fromInput = false);
};
