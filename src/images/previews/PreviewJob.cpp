#include "images/previews/PreviewJob.h"

#include "Asset/EndRun.h"
#include "Asset/version/VersionAsset.h"
#include "images/previews/VersionWriterAsset.h"
#include "tasks/manager/AssetManager.h"

PreviewJob::PreviewJob(const DbID &version) : IoAsset({}, s_heavyAllocator), m_id(version) {}

TMReturnStatus PreviewJob::run()
{
    if (!m_version) {
        m_version = AssetManager::instance()->getAsset(m_id);
        if (!m_version)
            return endRun(this, 1); // removed meanwhile
        m_version->setDirty(true);
    }
    AutoUser user;
    m_version->versionWriterAsset()->need(user);
    m_valid = true;
    return endRun(this);
}
