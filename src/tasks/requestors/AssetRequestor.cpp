#include "tasks/requestors/AssetRequestor.h"

#include "tasks/assets/Asset.h"
#include "tasks/requestors/ReadyWait.h"

void AssetRequestor::addAsset(const BaseAssetPtr &asset, int priority) { addTask(asset.get(), priority); }

void AssetRequestor::removeAsset(const BaseAssetPtr &asset)
{
    if (asset)
        removeTask(asset.get());
}

void AssetRequestor::setPriority(const BaseAssetPtr &asset, int priority) { TMRequestor::setPriority(asset.get(), priority); }

void AssetRequestor::startAsset(const BaseAssetPtr &asset)
{
    if (asset)
        asset->waitRedispatch()->unlock();
}

void AssetRequestor::requestAsset(const BaseAssetPtr &asset, int priority)
{
    addAsset(asset, priority);
    startAsset(asset);
}

void AssetRequestor::assetWantsToChange(const BaseAssetPtr &, ReadyWait *wait) { wait->submitState(this, ReadyWait::Ready); }
