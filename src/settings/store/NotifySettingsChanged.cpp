#include "settings/store/NotifySettingsChanged.h"

#include "settings/store/EditedVersion.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/requestors/AssetCallbackList.h"

static std::mutex s_noticesMutex;
static QList<NotifySettingsChanged *> s_waitingNotices;

NotifySettingsChanged::NotifySettingsChanged(const AssetPtr<SettingsAsset> &settings, const Settings &change, Stage stage)
    : m_settings(settings), m_change(change), m_stage(stage)
{
    std::lock_guard lock(s_noticesMutex);
    s_waitingNotices.append(this);
}

NotifySettingsChanged::~NotifySettingsChanged()
{
    std::lock_guard lock(s_noticesMutex);
    s_waitingNotices.removeOne(this);
}

void NotifySettingsChanged::run()
{
    {
        std::lock_guard lock(s_noticesMutex);
        s_waitingNotices.removeOne(this);
    }
    auto *version = dynamic_cast<EditedVersion *>(m_settings->version().get());
    if (std::exchange(m_told, true) || !version)
        return;
    for (AssetCallbackList followers(m_settings); followers.next();)
        version->tellFollower(*followers.requestor(), m_settings, &m_change, m_stage == Before);
    if (m_stage == Applied)
        version->tellSnoopers(m_settings, &m_change);
}

void NotifySettingsChanged::deliverWaiting()
{
    while (true) {
        NotifySettingsChanged *next = nullptr;
        {
            std::lock_guard lock(s_noticesMutex);
            if (s_waitingNotices.isEmpty())
                return;
            next = s_waitingNotices.first();
        }
        next->run(); // still exists, as only this thread deletes notifications
    }
}
