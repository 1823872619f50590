#include "tasks/requestors/AssetHub.h"

#include "core/application/Sole.h"
#include "core/application/UserPrompt.h"
#include "tasks/assets/Asset.h"
#include "tasks/assets/Sweeper.h"
#include "tasks/requestors/AssetCallbackList.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/requestors/AssetRequestor.h"
#include "tasks/scheduler/WakeUpEvent.h"

#include <QApplication>
#include <QDeadlineTimer>
#include <QThread>

#include <future>

static constinit Sole<AssetHub> s_assetHub;

AssetHub *AssetHub::instance() { return s_assetHub.get(); }

void AssetHub::destroy() { s_assetHub.destroy(); }

AssetHub::AssetHub()
{
    if (const QCoreApplication *application = QCoreApplication::instance(); application && application->thread() != thread())
        moveToThread(application->thread());
    TMMangler::instance()->setMonitor(this);
}

AssetHub::~AssetHub() { TMMangler::instance()->setMonitor(nullptr); }

namespace {
struct Delayed
{
    int depth = 0;
    std::vector<std::unique_ptr<AssetNotification>> notifications;
};
thread_local Delayed t_delayed;
}

void AssetHub::beginDelay() { ++t_delayed.depth; }

void AssetHub::endDelay()
{
    if (--t_delayed.depth > 0)
        return;
    for (auto &notification : std::exchange(t_delayed.notifications, {}))
        instance()->post(std::move(notification), false);
}

void AssetHub::send(AssetNotification *notification, bool urgent)
{
    std::unique_ptr<AssetNotification> owned(notification);
    if (t_delayed.depth > 0 && !urgent)
        t_delayed.notifications.push_back(std::move(owned));
    else
        post(std::move(owned), urgent);
}

void AssetHub::post(std::unique_ptr<AssetNotification> notification, bool urgent)
{
    {
        std::lock_guard lock(m_mutex);
        (urgent ? m_urgent : m_waiting).push_back(std::move(notification));
    }
    wakeUp();
    if (urgent)
        TMMangler::instance()->wakeGui();
}

void AssetHub::wakeUp()
{
    if (!m_isWakeUpPosted.exchange(true))
        QCoreApplication::postEvent(this, new WakeUpEvent(s_eventType));
}

bool AssetHub::runNext(bool urgentOnly)
{
    std::unique_ptr<AssetNotification> next;
    bool isLast = true;
    {
        std::lock_guard lock(m_mutex);
        auto &queue = m_urgent.empty() && !urgentOnly ? m_waiting : m_urgent;
        if (queue.empty())
            return false;
        next = std::move(queue.front());
        queue.pop_front();
        isLast = m_urgent.empty() && m_waiting.empty();
    }
    if (!isLast)
        wakeUp(); // before run(), which may start a nested event loop that has to run the other notifications
    next->run();
    return true;
}

void AssetHub::customEvent(QEvent *event)
{
    if (event->type() != s_eventType)
        return;
    m_isWakeUpPosted = false;
    for (const QDeadlineTimer turn(s_runTime); runNext(false) && !turn.hasExpired();) {
    }
}

void AssetHub::runAll()
{
    while (runNext(false)) {
    }
}

void AssetHub::clear()
{
    std::deque<std::unique_ptr<AssetNotification>> urgent, waiting;
    std::lock_guard lock(m_mutex);
    urgent.swap(m_urgent);
    waiting.swap(m_waiting);
}

void AssetHub::guiWaits()
{
    while (runNext(true)) {
    }
}

void AssetHub::taskComplete(TmTask *task, int error)
{
    Asset *const asset = task->asAsset();
    if (asset && asset->isFollowed())
        send(new NotifyAssetComplete(BaseAssetPtr(asset), error));
}

void AssetHub::taskHeapExhausted(TmTask *) { send(new NotifyHeapExhausted); }

void AssetHub::betweenRuns() { Sweeper::instance()->purgeWaiting(); }

void AssetHub::diskError() { post(std::make_unique<NotifyDiskError>(), false); }

namespace {
class Question : public AssetNotification
{
public:
    Question(const std::function<void()> &question, std::promise<bool> &answered)
        : m_question(question), m_answered(answered) {}
    ~Question() override { m_answered.set_value(m_ran); }
    void run() override
    {
        m_question();
        m_ran = true;
    }

private:
    const std::function<void()> &m_question;
    std::promise<bool> &m_answered;
    bool m_ran = false;
};
}

bool AssetHub::ask(const std::function<void()> &question)
{
    if (QThread::currentThread() == thread()) {
        question();
        return true;
    }
    std::promise<bool> answered;
    std::future<bool> answer = answered.get_future();
    send(new Question(question, answered), true);
    // Until the user answers, the dialog's window may need tasks, for which this worker may have the only slot.
    TMMangler::instance()->lendSlot([&] { answer.wait(); });
    return answer.get();
}

// --- Notifications

void NotifyFollowers::run()
{
    for (AssetCallbackList followers(m_asset); followers.next();)
        m_tell(*followers.requestor());
    if (m_afterwards)
        m_afterwards();
}

void NotifyAssetComplete::run()
{
    for (AssetCallbackList followers(m_asset); followers.next();)
        followers.requestor()->assetComplete(m_asset, m_status);
}

void Asset::sendAssetChanged() { AssetHub::instance()->send(new NotifyAssetChanged(BaseAssetPtr(this))); }

void NotifyAssetChanged::run()
{
    for (AssetCallbackList followers(m_asset); followers.next();)
        followers.requestor()->assetChanged(m_asset);
}

static void sayAndClose(const QString &title, const QString &text)
{
    UserPrompt::instance().warn(title, text);
    QApplication::closeAllWindows();
    QCoreApplication::exit(1);
}

void NotifyHeapExhausted::run()
{
    static bool said = false;
    if (std::exchange(said, true))
        return;
    sayAndClose(QObject::tr("Out of memory"), QObject::tr("Glintmark is unable to allocate additional memory, and will now close."));
}

bool NotifyDiskError::s_said = false;

void NotifyDiskError::run()
{
    if (std::exchange(s_said, true))
        return;
    sayAndClose(QObject::tr("Disk error"), QObject::tr("Glintmark encountered an error writing to the disk and will now close"));
}
