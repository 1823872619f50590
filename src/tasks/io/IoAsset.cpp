/*
 * Keeps an asset's file name and folder under its data lock, and chooses the resource that it runs
 * on. The folder's asset is cached: setPath() drops it, and folderAsset() looks it up again by the
 * new id.
 */
#include "tasks/io/IoAsset.h"

#include "tasks/allocators/AssetFinder.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/scheduler/ResourceManager.h"

TMResource *IoAsset::resource() const { return ResourceManager::io(); }

TMResource *RowAsset::resource() const { return ResourceManager::rows(); }

TMReturnStatus IoAsset::run()
{
    qDebug("IoAsset::run() has no body and shouldn't be called");
    // Ends the run at once, and the waiters receive error 1. Subclasses that do work override
    // run().
    return endRun(this, 1);
}

void IoAsset::setFileName(const BString &name)
{
    std::lock_guard lock(*dataLock());
    m_fileName = name;
}

BString IoAsset::fileName() const
{
    std::lock_guard lock(*dataLock());
    return m_fileName;
}

void IoAsset::setPath(DbID folder)
{
    std::lock_guard lock(*dataLock());
    m_path = folder;
    m_folder.clear();
}

DbID IoAsset::path() const
{
    std::lock_guard lock(*dataLock());
    return m_path;
}

BaseAssetPtr IoAsset::folderAsset()
{
    std::lock_guard lock(*dataLock());
    // A failed lookup leaves m_folder null, so the next call tries again.
    if (!m_folder && m_path.isValid())
        if (AssetFinder *folders = AssetFinder::named("Path"))
            m_folder = folders->findAsset(m_path);
    return m_folder;
}

IoAssetManager *IoAsset::manager() const { return AssetManager::instance()->ioManager(); }
