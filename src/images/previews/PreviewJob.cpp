#include "images/previews/PreviewJob.h"

#include "Asset/EndRun.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/jobs/PreviewManager.h"
#include "images/previews/VersionWriterAsset.h"
#include "tasks/manager/AssetManager.h"

PreviewJob::PreviewJob(const DbID &version, const std::function<void()> &made) : IoAsset({}, s_heavyAllocator), m_id(version), m_made(made) {}

void PreviewJob::install()
{
    PreviewManager::s_makeWriter = [](const DbID &version, const std::function<void()> &made) { return BaseAssetPtr(new PreviewJob(version, made)); };
}

TMReturnStatus PreviewJob::run()
{
    if (!m_version) {
        m_version = AssetManager::instance()->getAsset(m_id);
        if (!m_version)
            return endRun(this, 1); // removed meanwhile
        m_version->versionWriterAsset()->setPicturesMade(m_made);
        m_version->setDirty(true);
    }
    AutoUser user;
    m_version->versionWriterAsset()->need(user);
    m_valid = true;
    return endRun(this);
}
