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

/// Somebody who wants assets, and hears of them on the GUI thread: when one has been computed, has changed, or has gained
/// or lost children. Requestors that belong to the GUI are deleted on the GUI thread.
class AssetRequestor : public TMRequestor
{
public:
    /// Follows an asset, and holds it, until removed. The priority is an offset to the base priority. Computes nothing.
    void addAsset(const BaseAssetPtr &asset, int priority);
    void removeAsset(const BaseAssetPtr &asset); ///< if there is one
    using TMRequestor::setPriority;
    void setPriority(const BaseAssetPtr &asset, int priority);
    /// Has the asset computed unless it is valid. Doesn't wait.
    void startAsset(const BaseAssetPtr &asset);
    /// Both: follows an asset, and has it computed.
    void requestAsset(const BaseAssetPtr &asset, int priority = 0);

    virtual void assetComplete(const BaseAssetPtr &, int /*status*/) {}
    virtual void assetChanged(const BaseAssetPtr &) {}
    /// May the asset change? Answer by wait->submitState(), now or later.
    virtual void assetWantsToChange(const BaseAssetPtr &asset, ReadyWait *wait);
    virtual void containerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) {}
    virtual void containerChildrenRemoved(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) {}
    /// Told twice, before and after a change is applied.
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
