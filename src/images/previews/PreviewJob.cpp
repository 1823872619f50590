#include "images/previews/PreviewJob.h"

#include "Asset/version/VersionAsset.h"
#include "catalog/jobs/PreviewManager.h"
#include "core/application/GuiThread.h"
#include "images/previews/VersionWriterAsset.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"

PreviewJob::PreviewJob(const DbID &version, const std::function<void()> &made) : IoAsset({}, s_heavyAllocator), m_id(version), m_made(made) {}

BaseAssetPtr PreviewManager::makeWorker(const DbID &version)
{
    return BaseAssetPtr(new PreviewJob(version, [this, version] { onGuiThread(this, [this, version] { onlyWaits(version); }); }));
}

TMReturnStatus PreviewJob::run()
{
    if (!m_version) {
        m_version = AssetManager::instance()->getAsset(m_id);
        if (!m_version)
            return endRun(this, 1); // the version was removed meanwhile
        m_version->versionWriterAsset()->setPicturesMade(m_made);
        m_version->setDirty(true);
    }
    AutoUser user;
    const AssetPtr<VersionWriterAsset> writer = m_version->versionWriterAsset();
    try {
        writer->need(user);
    } catch (const TMReturnStatus &end) {
        if (end.status != TMReturnStatus::Done || !end.list)
            throw;
        const int error = end.list->error();
        // Unlock first: maySucceedLater() waits for the disk, and the GUI thread may need this lock.
        end.list->unlock();
        return endRun(this, writer->maySucceedLater() ? int(TaskError::NotNow) : error);
    }
    m_valid = true;
    return endRun(this);
}
