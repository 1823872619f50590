/*
 * Counts the references that asset pointers hold, and locks a mutex for a scope. Both set their
 * member to null before they release what it pointed to, so a second clear() or unlock() does
 * nothing.
 */
#include "tasks/assets/Asset.h"

BaseAssetPtr::BaseAssetPtr(Asset *asset) : m_asset(asset)
{
    if (m_asset)
        m_asset->addReference();
}

BaseAssetPtr &BaseAssetPtr::operator=(BaseAssetPtr &&other) noexcept
{
    if (this != &other) {
        clear();
        // Takes over the other pointer's reference, so the moved asset's count doesn't change.
        m_asset = std::exchange(other.m_asset, nullptr);
    }
    return *this;
}

void BaseAssetPtr::set(Asset *asset)
{
    // Add the new reference first, as it may be the same asset.
    if (asset)
        asset->addReference();
    clear();
    m_asset = asset;
}

void BaseAssetPtr::clear()
{
    if (Asset *asset = std::exchange(m_asset, nullptr))
        asset->removeReference();
}

void BMutexLocker::lock(BMutex *mutex)
{
    if (m_mutex)
        qFatal("BMutexLocker: holds a mutex already");
    m_mutex = mutex;
    if (m_mutex)
        m_mutex->lock();
}

void BMutexLocker::unlock()
{
    if (BMutex *mutex = std::exchange(m_mutex, nullptr))
        mutex->unlock();
}
