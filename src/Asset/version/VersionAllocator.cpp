#include "Asset/version/VersionAllocator.h"

#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/tables/CatalogTables.h"
#include "settings/store/NotifySettingsChanged.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/requestors/AssetHub.h"

static Allocator *createVersionAllocator()
{
    return new VersionAllocator(&VersionAsset::s_allocator, 200, 200, 50, false, QStringLiteral("Version"));
}
static const AllocatorRegistration s_versionRegistration{createVersionAllocator};

VersionAllocator *VersionAllocator::instance() { return dynamic_cast<VersionAllocator *>(AssetFinder::named("Version")); }

BaseAssetPtr VersionAllocator::findAsset(DbID id)
{
    return CatalogTables::instance().versionTable.isIDValid(id) ? DbidNamedAllocator::findAsset(id) : BaseAssetPtr();
}

Asset *VersionAllocator::create(DbID id)
{
    VersionTableItem row;
    row.id = id;
    if (!CatalogTables::instance().versionTable.getItem(row) || !row.masterID.isValid())
        return nullptr;
    const AssetPtr<ImageMasterAsset> master(ImageMasterAllocator::instance()->findAsset(row.masterID));
    if (!master)
        return nullptr;
    auto *version = new VersionAsset(master);
    version->setItem(row);
    version->setDbId(id);
    return registerAssetNamed(version);
}

AssetPtr<VersionAsset> VersionAllocator::livingAsset(DbID id) { return AssetPtr<VersionAsset>(m_index.find(id)); }

AssetPtr<SettingsAsset> VersionAllocator::liveSettings(DbID id)
{
    const AssetPtr<VersionAsset> version = livingAsset(id);
    return version ? version->children().existing<SettingsAsset>() : nullptr;
}

QList<DbID> VersionAllocator::editedSiblings(const QList<DbID> &versions)
{
    const QSet<DbID> known(versions.begin(), versions.end());
    QList<DbID> edited;
    for (const BaseAssetPtr &asset : m_index.all()) {
        const AssetPtr<VersionAsset> version{asset};
        const AssetPtr<SettingsAsset> settings = version ? version->children().existing<SettingsAsset>() : nullptr;
        if (settings && settings->isDirty() && !known.contains(version->dbId())
            && std::ranges::any_of(version->imageMaster()->versions(), [&](const DbID &sibling) { return known.contains(sibling); }))
            edited += version->dbId();
    }
    return edited;
}

bool VersionAllocator::writeSettings(bool invalidate, const QList<DbID> &versions)
{
    bool written = true;
    for (const DbID &id : versions) {
        const AssetPtr<VersionAsset> version = livingAsset(id);
        if (!version)
            continue;
        const AssetPtr<SettingsAsset> settings = version->children().existing<SettingsAsset>();
        const bool stored = !settings || settings->write();
        written = written && stored;
        if (!stored || !invalidate)
            continue;
        if (settings)
            settings->invalidate();
        version->setValid(false);
    }
    return written;
}

void VersionAllocator::fakeSettingsChange(const QList<DbID> &versions, Settings *change)
{
    for (const DbID &id : versions) {
        const AssetPtr<VersionAsset> version = livingAsset(id);
        if (!version)
            continue;
        const AssetPtr<SettingsAsset> settings = version->children().existing<SettingsAsset>();
        if (!settings) {
            version->forgetStacks(); // tile stacks may stay in memory longer than the settings
            continue;
        }
        if (!settings->valid()) // valid ones have read their rows since, and may have later changes
            settings->showStoredChange(*change);
        AssetHub::instance()->send(new NotifySettingsChanged(settings, *change, NotifySettingsChanged::AppliedByStep));
        version->settingsChanged(*change);
    }
}

void VersionAllocator::doGuiSettingsChanged(bool fromInput)
{
    for (const BaseAssetPtr &asset : m_index.all())
        if (const AssetPtr<VersionAsset> version{asset})
            version->doGuiSettingsChanged(fromInput);
}
