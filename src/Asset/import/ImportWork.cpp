#include "Asset/import/ImportWork.h"

#include "tasks/assets/EndRun.h"
#include "tasks/scheduler/ResourceManager.h"

TMResource *ImportWork::resource() const { return ResourceManager::cpu(); }

TMReturnStatus ImportWork::run()
{
    if (!m_done) {
        try {
            m_work();
        } catch (const BError &error) {
            error.printMessage();
            m_failure = error;
        }
        m_done = true;
    }
    return endRun(this);
}

void ImportWork::dequeued()
{
    m_work = nullptr;
    Asset::dequeued();
}
