#include "tasks/requestors/SettingsRequestor.h"

#include "core/application/Sole.h"
#include "tasks/assets/Asset.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/requestors/PreviewRequestor.h"
#include "tasks/requestors/VersionWriting.h"
#include "tasks/scheduler/Priorities.h"
#include "tasks/scheduler/ProgramEnd.h"
#include "tasks/scheduler/ResourceManager.h"

#include <QThread>

static constexpr int s_mostTries = 3;

static constinit Sole<SettingsRequestor> s_settingsRequestor;

SettingsRequestor *SettingsRequestor::instance() { return s_settingsRequestor.get(); }

void SettingsRequestor::destroy() { s_settingsRequestor.destroy(); }

namespace {
class SendSettingsRequesterTimer : public AssetNotification
{
public:
    void run() override { SettingsRequestor::instance()->resetTimer(); }
};
}

SettingsRequestor::SettingsRequestor()
{
    setBasePriority(Priority::Writing);
    for (QTimer *timer : {&m_timer, &m_retryTimer}) {
        timer->setSingleShot(true);
        connect(timer, &QTimer::timeout, this, [this] { timeUp(m_pause); });
    }
    setPause(2000);
}

void SettingsRequestor::resetTimer()
{
    if (!m_timer.isActive())
        m_timer.start(m_pause);
}

static VersionWriting *asWriting(const BaseAssetPtr &asset) { return dynamic_cast<VersionWriting *>(asset.get()); }

void SettingsRequestor::addVersion(const BaseAssetPtr &version, const BaseAssetPtr &settings)
{
    if (!version)
        return;
    {
        std::lock_guard lock(m_lock);
        const auto writing = m_writing.find(version->dbId());
        if (writing != m_writing.end() && !writing->second.waitsForRetry) {
            writing->second.edited = {version, settings};
            writing->second.isStored = false;
            asWriting(writing->second.writer)->setWriteAgain(true);
        } else {
            m_pending[version->dbId()] = {version, settings};
        }
    }
    if (QThread::currentThread() == thread())
        resetTimer();
    else
        AssetHub::instance()->send(new SendSettingsRequesterTimer);
}

void SettingsRequestor::start(const BaseAssetPtr &writer)
{
    asWriting(writer)->setWriteAgain(true);
    requestAsset(writer, m_nextOffset);
    // Each writer gets a lower priority than the one before, so that they run in the order in which they were started.
    m_nextOffset = m_nextOffset - 100 <= -10000 ? -1 : m_nextOffset - 100;
}

void SettingsRequestor::timeUp(std::chrono::milliseconds pause)
{
    std::lock_guard lock(m_lock);
    const auto now = std::chrono::steady_clock::now();
    auto next = std::chrono::steady_clock::time_point::max();
    const auto isDue = [&](const Edited &edited) {
        // Versions that were edited together are written together, although their times differ a little.
        const bool isOver = now - edited.time >= pause * 9 / 10;
        if (!isOver && !edited.hasFailed)
            next = std::min(next, edited.time + pause);
        return isOver;
    };
    std::erase_if(m_pending, [&](const auto &entry) {
        const auto &[id, edited] = entry;
        if (!isDue(edited))
            return false;
        auto *const written = dynamic_cast<WrittenVersion *>(edited.version.get());
        const BaseAssetPtr writer = written ? written->settingsWriter() : BaseAssetPtr();
        if (asWriting(writer))
            m_writing[id] = Writing{edited, writer, edited.hasFailed ? s_mostTries - 1 : 0, true};
        return true;
    });
    for (auto &[id, writing] : m_writing) {
        if (writing.waitsForRetry && !m_pending.contains(id) && isDue(writing.edited)) {
            writing.waitsForRetry = false;
            writing.isStored = false;
            start(writing.writer);
        }
    }
    if (next != std::chrono::steady_clock::time_point::max())
        m_timer.start(std::chrono::ceil<std::chrono::milliseconds>(next - now));
}

bool SettingsRequestor::isWriting(DbIndex catalog)
{
    const std::lock_guard lock(m_lock);
    return std::ranges::any_of(m_writing, [=](const auto &entry) { return entry.first.db == catalog; })
        || std::ranges::any_of(m_pending, [=](const auto &entry) { return entry.first.db == catalog && !entry.second.hasFailed; });
}

void SettingsRequestor::noteStored(const DbID &version)
{
    const std::lock_guard lock(m_lock);
    if (const auto writing = m_writing.find(version); writing != m_writing.end() && !asWriting(writing->second.writer)->writeAgain())
        writing->second.isStored = true;
}

void SettingsRequestor::assetComplete(const BaseAssetPtr &asset, int status)
{
    VersionWriting *const writer = asWriting(asset);
    if (!writer)
        return;
    const BaseAssetPtr version = writer->writtenVersion();
    {
        std::lock_guard lock(m_lock);
        const auto writing = m_writing.find(version->dbId());
        if (writing == m_writing.end() || !(writing->second.writer == asset) || writing->second.waitsForRetry || asset->isQueued())
            return;
        std::unique_lock list(*asset->waitList());
        const bool valid = asset->valid();
        list.unlock();
        if (!status && writer->writeAgain()) {
            // Edited meanwhile: wait for the next pause, or dragging a slider would create many steps in the history.
            m_pending[version->dbId()] = writing->second.edited;
            m_writing.erase(writing);
            removeAsset(asset);
            resetTimer();
            return;
        }
        if ((status || !valid) && ++writing->second.failures < s_mostTries) {
            // The version's catalog or master may be unavailable for a moment only.
            writing->second.waitsForRetry = true;
            writing->second.edited.time = std::chrono::steady_clock::now();
            resetTimer();
            return;
        }
        if (status || !valid) {
            if (!writing->second.edited.hasFailed)
                qWarning("The settings of %llu:%llu stay unwritten for now, error %d", version->dbId().db, version->dbId().id, status);
            // Keep the settings in memory, as they are stored nowhere else.
            m_pending[version->dbId()] = {version, writing->second.edited.settings, true};
            m_retryTimer.start();
        }
        m_writing.erase(writing);
    }
    removeAsset(asset);
    if (!status && version->isDirty()) // after an error, the previews are written when the settings have been
        PreviewRequestor::instance()->addVersion(version);
}

int SettingsRequestor::flush()
{
    ResourceManager::resumeAll();
    std::map<DbID, Edited> failed;
    // True after a wait has timed out, probably for a sidecar on a disk that doesn't answer. Settings that the catalog
    // has stored aren't waited for then.
    bool hangs = false;
    const auto isStored = [this](const DbID &version) {
        std::lock_guard lock(m_lock);
        const auto writing = m_writing.find(version);
        return writing != m_writing.end() && writing->second.isStored;
    };
    while (true) {
        timeUp(); // in each round, as versions may be edited until the end
        m_timer.stop();
        BaseAssetPtr writer;
        DbID id;
        {
            std::lock_guard lock(m_lock);
            if (m_writing.empty() && !m_pending.empty())
                continue;
            if (m_writing.empty()) {
                m_pending.swap(failed);
                return int(m_pending.size());
            }
            id = m_writing.begin()->first;
            writer = m_writing.begin()->second.writer;
        }
        failed.erase(id); // it was edited again, and gets another try
        int error = 0;
        bool written = false;
        for (int tries = 1; !written && tries <= s_mostTries; ++tries) {
            AutoUser user;
            for (bool isOver = false; !isOver && !(hangs && isStored(id)) && !ProgramEnd::isDue(); hangs = !isOver)
                isOver = ProgramEnd::waitBriefly([&] { error = writer->waitBlock(user); });
            std::lock_guard lock(m_lock);
            std::lock_guard list(*writer->waitList());
            const auto writing = m_writing.find(id);
            written = writer->valid() || (writing != m_writing.end() && writing->second.isStored);
            if (!written && tries < s_mostTries)
                continue;
            // Under the lock, so that a later edit starts a new write.
            if (const auto entry = m_writing.extract(id); !written && entry)
                failed.emplace(id, Edited{entry.mapped().edited.version, entry.mapped().edited.settings, true});
        }
        if (!written)
            qWarning("The settings of %llu:%llu could not be written, error %d", id.db, id.id, error);
        else
            ProgramEnd::prolong(); // thousands of versions may follow
        removeAsset(writer);
    }
}
