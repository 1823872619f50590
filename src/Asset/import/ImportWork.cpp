#include "Asset/import/ImportWork.h"

#include "Asset/EndRun.h"
#include "tasks/scheduler/ResourceManager.h"

TMResource *ImportWork::resource() const { return ResourceManager::cpu(); }

TMReturnStatus ImportWork::run()
{
    if (!m_done) {
        m_work();
        m_work = nullptr;
        m_done = true;
    }
    return endRun(this);
}
