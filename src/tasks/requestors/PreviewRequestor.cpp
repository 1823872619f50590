#include "tasks/requestors/PreviewRequestor.h"

#include "core/application/Sole.h"
#include "tasks/assets/Asset.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/VersionWriting.h"

static constinit Sole<PreviewRequestor> s_previewRequestor;

PreviewRequestor *PreviewRequestor::instance() { return s_previewRequestor.get(); }

void PreviewRequestor::destroy() { s_previewRequestor.destroy(); }

void PreviewRequestor::addVersion(const DbID &version)
{
    {
        std::lock_guard lock(m_lock);
        m_waiting.try_emplace(version);
    }
    startWaiting();
}

void PreviewRequestor::addVersion(const BaseAssetPtr &version)
{
    if (!version)
        return;
    {
        std::lock_guard lock(m_lock);
        const auto writing = m_writing.find(version->dbId());
        if (writing != m_writing.end() && writing->second) {
            dynamic_cast<VersionWriting &>(*writing->second).setWriteAgain(true);
            return;
        }
        m_waiting[version->dbId()] = version;
    }
    startWaiting();
}

/// Starts writers until `s_atOnce` are running. Skips versions that are gone or have nothing to write.
void PreviewRequestor::startWaiting()
{
    while (true) {
        DbID id;
        BaseAssetPtr version;
        {
            std::lock_guard lock(m_lock);
            if (m_waiting.empty() || m_writing.size() >= s_atOnce)
                return;
            id = m_waiting.begin()->first;
            version = m_waiting.begin()->second;
            if (const auto writing = m_writing.find(id); writing != m_writing.end()) {
                // Another thread is starting this version's writer, and then continues this loop.
                if (!writing->second) {
                    return;
                }
                dynamic_cast<VersionWriting &>(*writing->second).setWriteAgain(true);
                m_waiting.erase(id);
                continue;
            }
            m_waiting.erase(id);
            m_writing.emplace(id, BaseAssetPtr()); // counts as running while the version is looked up
        }
        if (!version)
            version = AssetManager::instance()->getAsset(id);
        auto *const written = dynamic_cast<WrittenVersion *>(version.get());
        const BaseAssetPtr writer = written ? written->previewWriter() : BaseAssetPtr();
        std::lock_guard lock(m_lock);
        if (!dynamic_cast<VersionWriting *>(writer.get()) || !follow(writer))
            m_writing.erase(id);
        else
            m_writing[id] = writer;
    }
}

/// Follows a writer and starts it. Returns false if it has nothing to write, so that assetComplete() won't be called.
bool PreviewRequestor::follow(const BaseAssetPtr &writer)
{
    std::lock_guard list(*writer->waitList());
    addAsset(writer, 0);
    writer->waitRedispatchLocked();
    const bool isStarted = writer->isQueued();
    if (!isStarted)
        removeAsset(writer);
    return isStarted;
}

void PreviewRequestor::assetComplete(const BaseAssetPtr &asset, int status)
{
    if (status)
        qWarning("Error %d writing preview.", status);
    auto *const writer = dynamic_cast<VersionWriting *>(asset.get());
    if (!writer)
        return;
    {
        std::lock_guard lock(m_lock);
        const auto writing = std::find_if(m_writing.begin(), m_writing.end(), [&](const auto &entry) { return entry.second == asset; });
        if (writing == m_writing.end() || asset->isQueued())
            return;
        std::unique_lock list(*asset->waitList());
        const bool again = !status && !asset->valid();
        list.unlock();
        if (again) {
            startAsset(asset);
            return;
        }
        m_writing.erase(writing);
        removeAsset(asset); // under the lock, as another thread may follow the same writer again right afterwards
    }
    startWaiting();
}
