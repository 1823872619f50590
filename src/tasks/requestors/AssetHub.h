#pragma once

#include "tasks/scheduler/TMMangler.h"

#include <QObject>

#include <deque>
#include <functional>
#include <mutex>

class AssetNotification;

/// Passes notifications from any thread to the GUI thread, which runs them in the order in which they were sent. As the
/// monitor of the task manager, it also notifies the requestors of an asset when the asset has been computed.
class AssetHub : public QObject, public TMMonitor
{
    Q_OBJECT

public:
    static constexpr int s_eventType = 4242;
    /// Milliseconds per turn of the event loop. Short, so that notifications don't delay painting and input.
    static constexpr int s_runTime = 5;

    static AssetHub *instance();
    static void destroy();

    /// Takes ownership of the notification. Urgent notifications run even while the GUI thread waits for an asset. Use
    /// them for questions that a worker needs answered before it can continue.
    void send(AssetNotification *notification, bool urgent = false);
    /// Delays the calling thread's notifications until it has called endDelay() as often as beginDelay(). Catalogs do
    /// this during a transaction, as other connections see its rows only after the commit. Urgent notifications and
    /// disk errors aren't delayed.
    static void beginDelay();
    static void endDelay();
    /// Runs `question` on the GUI thread as an urgent notification, and blocks until it returns. False if it never ran.
    bool ask(const std::function<void()> &question);
    /// Tells the user that the disk can't be written, and closes the program. Doesn't block.
    void diskError();

    /// Runs all pending notifications, however long it takes. Called at shutdown.
    void runAll();
    /// Deletes all pending notifications without running them. Called at shutdown.
    void clear();

    void taskComplete(TmTask *task, int error) override;
    void taskHeapExhausted(TmTask *task) override;
    void guiWaits() override;
    void betweenRuns() override;

protected:
    void customEvent(QEvent *event) override;

private:
    template <class> friend class Sole;
    AssetHub();
    ~AssetHub() override;
    void wakeUp();
    bool runNext(bool urgentOnly);
    void post(std::unique_ptr<AssetNotification> notification, bool urgent);

    std::atomic<bool> m_isWakeUpPosted{false}; ///< a wake-up event has been posted, but not handled yet
    std::mutex m_mutex;
    std::deque<std::unique_ptr<AssetNotification>> m_urgent;
    std::deque<std::unique_ptr<AssetNotification>> m_waiting;
};
