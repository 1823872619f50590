#include "catalog/jobs/PreviewManager.h"

#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "tasks/Sole.h"
#include "tasks/scheduler/Priorities.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tasks/scheduler/TMResource.h"

std::function<BaseAssetPtr(const DbID &version, const std::function<void()> &made)> PreviewManager::s_makeWriter;

static constinit Sole<PreviewManager> s_previewManager;

PreviewManager *PreviewManager::instance() { return s_previewManager.get(); }

void PreviewManager::destroy() { s_previewManager.destroy(); }

PreviewManager::PreviewManager() : QueueRunner(2 * ResourceManager::cpu()->maxConcurrent(), 200)
{
    setBasePriority(Priority::Previews);
}

WorkQueue &PreviewManager::queue() const { return CatalogTables::instance().importPreviewTable; }

BaseAssetPtr PreviewManager::makeWorker(const DbID &version)
{
    return s_makeWriter(version, [this, version] { onGuiThread(this, [this, version] { onlyWaits(version); }); });
}

void PreviewManager::itemAdded()
{
    if (s_makeWriter)
        QueueRunner::itemAdded();
}
