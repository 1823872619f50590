#pragma once

#include "tasks/scheduler/TMMangler.h"

#include <QObject>

#include <deque>
#include <functional>
#include <memory>
#include <mutex>

class AssetNotification;

/// The way to the GUI thread: any thread sends notifications, the GUI thread runs them in that order. Made on the GUI
/// thread. As the task manager's monitor it tells an asset's followers when the asset is complete.
class AssetHub : public QObject, public TMMonitor
{
    Q_OBJECT

public:
    static constexpr int eventType = 4242;

    static AssetHub *instance();

    /// Takes the notification over. Urgent ones run even while the GUI thread waits for an asset: use that for questions
    /// for whose answer a worker waits.
    void send(AssetNotification *notification, bool urgent = false);
    /// Runs `question` on the GUI thread as an urgent notification, and waits until it has returned. False if it never ran.
    bool ask(std::function<void()> question);
    /// Writing to the disk failed: the program says so and closes. Returns at once.
    void diskError();

    void taskComplete(TmTask *task, int error) override;
    void taskHeapExhausted(TmTask *task) override;
    void guiWaits() override;

    /// Deletes what hasn't run yet, and takes nothing more.
    void close();

protected:
    void customEvent(QEvent *event) override;

private:
    template <class> friend class Sole;
    AssetHub();
    ~AssetHub() override;
    std::unique_ptr<AssetNotification> next(bool urgentOnly);

    std::mutex m_mutex;
    std::deque<std::unique_ptr<AssetNotification>> m_urgent;
    std::deque<std::unique_ptr<AssetNotification>> m_waiting;
    bool m_closed = false;
};
