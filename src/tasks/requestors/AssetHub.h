#pragma once

#include "tasks/scheduler/TMMangler.h"

#include <QObject>

#include <deque>
#include <functional>
#include <mutex>

class AssetNotification;

/// The way to the GUI thread: any thread sends notifications, the GUI thread runs them in that order. As the task
/// manager's monitor it tells an asset's followers when the asset is complete.
class AssetHub : public QObject, public TMMonitor
{
    Q_OBJECT

public:
    static constexpr int s_eventType = 4242;
    static constexpr int s_runTime = 5; ///< milliseconds a turn of the event loop, so that painting and input stay quick

    static AssetHub *instance();
    static void destroy();

    /// Takes the notification over. Urgent ones run even while the GUI thread waits for an asset: use that for questions
    /// for whose answer a worker waits.
    void send(AssetNotification *notification, bool urgent = false);
    /// Keeps back what the calling thread sends, until it has called letGo() as often. Catalogs do that while a transaction
    /// is open: others see its rows only once they are stored. What is urgent goes at once, and so do disk errors.
    static void holdBack();
    static void letGo();
    /// Has the GUI thread run `question` as an urgent notification, and waits for its end. False if it never ran.
    bool ask(const std::function<void()> &question);
    /// Writing to the disk has failed: the program says so and closes. Returns at once.
    void diskError();

    /// Runs all that has been sent, however long it takes. For the shut-down, like the next.
    void runAll();
    /// Deletes what hasn't run yet.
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

    std::atomic<bool> m_isAwoken{false}; ///< an event is on its way
    std::mutex m_mutex;
    std::deque<std::unique_ptr<AssetNotification>> m_urgent;
    std::deque<std::unique_ptr<AssetNotification>> m_waiting;
};
