/*
 * Takes the task system down in stages: running tasks first, then the objects that hold assets,
 * then the singletons that a late release of assets can still call on.
 */
#include "tasks/ShutDown.h"

#include "tasks/allocators/MemoryManager.h"
#include "tasks/assets/Sweeper.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/BackgroundRequestor.h"
#include "tasks/requestors/GuiRequestor.h"
#include "tasks/requestors/PreviewRequestor.h"
#include "tasks/requestors/SettingsRequestor.h"
#include "tasks/scheduler/ResourceManager.h"

void dropAssets()
{
    AssetHub::instance()->clear();
    SettingsRequestor::destroy();
    PreviewRequestor::destroy();
    GuiRequestor::destroy();
    BackgroundRequestor::destroy();
    AssetManager::destroy();
    MemoryManager::instance()->dropCaches();
    // Goes after the caches are dropped, as releasing assets can create the sweeper anew.
    Sweeper::destroy();
}

void destroyTaskRoom()
{
    Sweeper::destroy(); // a new sweeper exists if assets were released after dropAssets()
    MemoryManager::destroy();
    AssetHub::destroy();
}

void shutDownTasks(std::unique_ptr<ResourceManager> resources)
{
    resources.reset();
    dropAssets();
    destroyTaskRoom();
}
