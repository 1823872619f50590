#include "Asset/watch/ThumbPathAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/manager/DbManager.h"
#include "tasks/assets/EndRun.h"

#include <QFileInfo>

ThumbPathAsset::ThumbPathAsset(ShownPhotos *view) : Asset({}, s_allocator), m_view(view) {}

void ThumbPathAsset::forgetView()
{
    std::lock_guard lock(m_viewLock);
    m_view = nullptr;
}

void ThumbPathAsset::restart()
{
    std::lock_guard list(*waitList());
    m_valid = false;
    m_again = true;
    waitRedispatchLocked();
}

/// As need(), but one photo that can't be loaded doesn't end the search for the others.
bool ThumbPathAsset::isReady(Asset &asset, AutoUser &user)
{
    user.use(&asset);
    std::unique_lock list(*asset.waitList());
    if (asset.valid())
        return true;
    if (blockedOn() == &asset && wakeError() && wakeError() != TaskError::Outdated)
        m_failed.insert(&asset);
    if (m_failed.contains(&asset))
        return false;
    asset.waitRedispatchLocked();
    throw TMReturnStatus(TMReturnStatus::Parked, list.release());
}

/// False when nothing is left to do.
bool ThumbPathAsset::watchUnwatched(AutoUser &user)
{
    if (m_shown.isEmpty()) {
        std::lock_guard lock(m_viewLock);
        if (m_view)
            m_shown = m_view->unwatched();
        if (m_shown.isEmpty())
            return false;
    }
    // Each leaves the list as soon as it is done: the run begins anew after each wait
    while (!m_shown.isEmpty()) {
        const AssetPtr<VersionAsset> version = m_shown.first();
        if (version && isReady(*version, user) && isReady(*version->imageMaster(), user))
            lookAt(m_shown.firstKey(), *version);
        m_shown.erase(m_shown.cbegin());
    }
    const auto files = std::exchange(m_files, {});
    const auto changed = std::exchange(m_changed, {});
    std::lock_guard lock(m_viewLock);
    if (m_view && !changed.isEmpty())
        FileWatcher::instance()->importItems(changed);
    if (m_view && !files.isEmpty())
        FileWatcher::instance()->addItems(files);
    return m_view;
}

void ThumbPathAsset::lookAt(const HID &item, const VersionAsset &version)
{
    const AssetPtr<ImageMasterAsset> master = version.imageMaster();
    const BString file = master->filePathName();
    // Only browsed folders have sidecars that others may change: a catalog's own photos keep their settings there
    const bool isBrowsed = item.db == DbManager::s_tmpDb;
    m_files.append({item, version.dbId(), file, isBrowsed ? SidecarFiles::existing(SidecarFiles::own(file)) : QString()});
    if (master->isStale(!isBrowsed))
        m_changed.append({item, QFileInfo(file).absolutePath(), master->fileName()});
}

TMReturnStatus ThumbPathAsset::run()
{
    AutoUser user;
    while (true) {
        if (m_again.exchange(false))
            m_failed.clear();
        if (watchUnwatched(user))
            continue;
        std::unique_lock list(*waitList());
        if (m_again)
            continue;
        m_valid = true;
        return endRun(list);
    }
}
