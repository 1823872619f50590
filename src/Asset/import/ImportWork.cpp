#include "Asset/import/ImportWork.h"

#include "Asset/EndRun.h"
#include "tasks/scheduler/ResourceManager.h"

TMResource *ImportWork::resource() const { return ResourceManager::cpu(); }

TMReturnStatus ImportWork::run()
{
    if (!m_done) {
        m_work();
        m_done = true;
    }
    return endRun(this);
}

void ImportWork::dequeued()
{
    m_work = nullptr;
    Asset::dequeued();
}
