#pragma once

#include "core/values/BString.h"
#include "tasks/allocators/DbidNamedAllocator.h"

class Settings;
class SettingsAsset;
class VersionAsset;

/// Finds the versions of all catalogs, and tells those in memory what has been written to their rows behind their back.
///
/// Who writes rows of settings himself holds NewSettingsTable::s_rwLock for writing meanwhile:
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

    /// Null when it isn't in memory.
    AssetPtr<VersionAsset> livingAsset(DbID id);
    /// Null when the version or its settings aren't in memory.
    AssetPtr<SettingsAsset> liveSettings(DbID version);
    /// Other versions of the same photos of which edits wait to be written.
    QList<DbID> editedSiblings(const QList<DbID> &versions);
    /// Writes what waits to be written of these versions' settings. `invalidate`: their rows are about to change, so they read
    /// them again when they are next used. False if something couldn't be written; that version keeps its edits.
    bool writeSettings(bool invalidate, const QList<DbID> &versions);
    /// Announces a change that stands in the rows already, to those who follow one of these versions. SnooperHub tells those who watch all.
    void fakeSettingsChange(const QList<DbID> &versions, Settings *change);
    /// The way pictures are shown has changed; or also how files without a colour profile are read.
    void doGuiSettingsChanged(bool fromInput = false);
};
