#include "catalog/jobs/PreviewManager.h"

#include "catalog/tables/CatalogTables.h"
#include "core/application/Sole.h"
#include "tasks/scheduler/Priorities.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tasks/scheduler/TMResource.h"

static constinit Sole<PreviewManager> s_previewManager;

PreviewManager *PreviewManager::instance() { return s_previewManager.get(); }

void PreviewManager::destroy() { s_previewManager.destroy(); }

PreviewManager::PreviewManager() : QueueRunner(2 * ResourceManager::cpu()->maxConcurrent(), 200)
{
    setBasePriority(Priority::Previews);
    connect(WorkieHub::instance(), &WorkieHub::doPauseJob, this, [this](int id, bool paused) {
        if (id == workieId)
            setPaused(paused);
    });
}

void PreviewManager::setPaused(bool paused)
{
    m_isPaused = paused;
    itemAdded();
}

WorkQueue &PreviewManager::queue() const { return CatalogTables::instance().importPreviewTable; }

void PreviewManager::init()
{
    m_isOn = true;
    QueueRunner::init();
}

void PreviewManager::itemAdded()
{
    if (m_isOn)
        QueueRunner::itemAdded();
}
