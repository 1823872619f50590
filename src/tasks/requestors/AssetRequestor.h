#pragma once

#include "tasks/assets/AssetPtr.h"
#include "tasks/scheduler/TMRequestor.h"

#include <QList>
#include <QPair>

class ContainerAsset;
struct ContainerChildItem;
struct DbID;
struct HID;
class MetaDataAsset;
class NContainerAsset;
class ReadyWait;
class Settings;
class SettingsAsset;
class VersionAsset;

/// Requests assets and is notified on the GUI thread when an asset has been computed, has changed, or has gained or
/// lost children. Delete requestors that belong to the GUI on the GUI thread.
class AssetRequestor : public TMRequestor
{
public:
    /// Follows an asset and holds a reference to it until removeAsset(). `priority` is added to the base priority.
    void addAsset(const BaseAssetPtr &asset, int priority);
    void removeAsset(const BaseAssetPtr &asset); ///< does nothing if `asset` is null
    using TMRequestor::setPriority;
    void setPriority(const BaseAssetPtr &asset, int priority);
    /// Queues the asset unless it is valid. Doesn't block.
    void startAsset(const BaseAssetPtr &asset);
    /// Follows an asset and queues it: addAsset() and startAsset().
    void requestAsset(const BaseAssetPtr &asset, int priority = 0);

    virtual void assetComplete(const BaseAssetPtr &, int /*status*/) {}
    virtual void assetChanged(const BaseAssetPtr &) {}
    /// Called before the asset changes. Call wait->submitState() when the change may happen, at once or later.
    virtual void assetWantsToChange(const BaseAssetPtr &asset, ReadyWait *wait);
    virtual void containerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) {}
    virtual void containerChildrenRemoved(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) {}
    /// Called twice, before and after a change is applied.
    virtual void settingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *, bool /*before*/) {}
    virtual void metaChildrenAdded(const AssetPtr<MetaDataAsset> &, const QList<ContainerChildItem> &) {}
    virtual void metaChildrenRemoved(const AssetPtr<MetaDataAsset> &, const QList<ContainerChildItem> &) {}
    virtual void metaVersionsAdded(const AssetPtr<MetaDataAsset> &, const QList<ContainerChildItem> &) {}
    virtual void metaVersionsRemoved(const AssetPtr<MetaDataAsset> &, const QList<ContainerChildItem> &) {}
    virtual void containerChildrenAdded(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) {}
    virtual void containerChildrenRemoved(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) {}

protected:
    AssetRequestor *asAssetRequestor() final { return this; }
};
