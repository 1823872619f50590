#include "base/QueueableTask.h"

#include "core/parallel/LoopCrew.h"

#include <QApplication>
#include <QEvent>

#include <list>
#include <mutex>
#include <system_error>
#include <thread>

using Private::LineTask;

namespace {

/// Calls a function of the owner. Exceptions are shown here, as they must not reach the event loop.
void runGuarded(const std::function<void()> &call)
{
    Outcome<void>::of(call).valueOrShowError(QApplication::activeWindow());
}

}

/// Shared, so that it exists while one of its callbacks runs, even if the callback deletes the owner.
struct QueueableTask::Line : std::enable_shared_from_this<Line>
{
    std::function<void(bool)> busy;
    std::deque<std::unique_ptr<LineTask>> waiting;
    LineTask *running = nullptr;
    bool reportedBusy = false;

    void startNext();
    void finish(LineTask &task);
    void reportBusy();
};

/// Starts and joins the threads of all lines, and runs their calls in the GUI thread. The calls wait in `m_calls`. For
/// each, an event wakes the GUI thread.
class QueueableTask::Workers : public QObject
{
public:
    static Workers &instance()
    {
        static Workers workers;
        return workers;
    }
    /// Ends all tasks before the application object is deleted, because they use tables that are deleted after it.
    Workers() { qAddPostRoutine(QueueableTask::endAll); }
    ~Workers() override { endAll(); }

    void start(std::unique_ptr<LineTask> task, std::shared_ptr<Line> line)
    {
        LineTask *const started = task.get();
        m_running.push_back({std::move(task), std::move(line), {}});
        try {
            m_running.back().thread = std::thread([this, started] {
                leaveProcessorsToGui();
                started->work();
                post(started, {});
            });
        } catch (const std::system_error &) {
            started->fail(OutOfMemoryException().message());
            post(started, {});
        }
    }

    /// Thread-safe. Without a call, it reports that the task has ended.
    void post(LineTask *task, std::function<void()> call)
    {
        {
            const std::lock_guard guard(m_mutex);
            m_calls.push_back({task, std::move(call)});
        }
        QCoreApplication::postEvent(this, new QEvent(QEvent::User));
    }

    void endAll()
    {
        for (const Running &running : m_running)
            running.task->cancel();
        for (Running &running : m_running) {
            if (running.thread.joinable())
                running.thread.join();
            if (running.line->running == running.task.get())
                running.line->running = nullptr;
            running.line->waiting.clear();
        }
        m_running.clear();
        m_calls.clear();
    }

protected:
    bool event(QEvent *event) override
    {
        if (event->type() != QEvent::User)
            return QObject::event(event);
        std::unique_lock guard(m_mutex);
        if (m_calls.empty())
            return true;
        const Call next = std::move(m_calls.front());
        m_calls.pop_front();
        guard.unlock();
        if (!next.call)
            finish(next.task);
        else if (!next.task->isCancelled())
            runGuarded(next.call);
        return true;
    }

private:
    struct Running
    {
        std::unique_ptr<LineTask> task;
        std::shared_ptr<Line> line;
        std::thread thread;
    };
    struct Call
    {
        LineTask *task;
        std::function<void()> call;
    };

    void finish(LineTask *task)
    {
        const auto found = std::find_if(m_running.begin(), m_running.end(), [task](const Running &running) { return running.task.get() == task; });
        Running ended = std::move(*found);
        m_running.erase(found);
        if (ended.thread.joinable())
            ended.thread.join();
        ended.line->finish(*task);
    }

    std::list<Running> m_running;
    std::mutex m_mutex;
    std::deque<Call> m_calls;
};

void LineTask::tell(std::function<void()> call)
{
    if (runsInGuiThread)
        call();
    else
        QueueableTask::Workers::instance().post(this, std::move(call));
}

void QueueableTask::Line::startNext()
{
    const auto self = shared_from_this();
    while (!running && !waiting.empty()) {
        std::unique_ptr<LineTask> task = std::move(waiting.front());
        waiting.pop_front();
        running = task.get();
        if (!task->runsInGuiThread)
            reportBusy();
        task->create();
        if (task->runsInGuiThread) {
            task->work();
            finish(*task);
        } else {
            Workers::instance().start(std::move(task), self);
        }
    }
    reportBusy();
}

void QueueableTask::Line::finish(LineTask &task)
{
    if (running != &task)
        return; // the owner was deleted
    const auto self = shared_from_this();
    running = nullptr;
    runGuarded([&task] { task.end(); });
    startNext();
}

void QueueableTask::Line::reportBusy()
{
    const bool isBusy = running || !waiting.empty();
    if (isBusy == reportedBusy)
        return;
    reportedBusy = isBusy;
    if (const auto tell = busy)
        runGuarded([&] { tell(isBusy); });
}

QueueableTask::QueueableTask(std::function<void(bool)> busy) : m_line(std::make_shared<Line>())
{
    m_line->busy = std::move(busy);
}

QueueableTask::~QueueableTask()
{
    m_line->busy = {};
    cancel();
    if (LineTask *task = std::exchange(m_line->running, nullptr))
        task->forget();
}

void QueueableTask::add(std::unique_ptr<LineTask> task)
{
    m_line->waiting.push_back(std::move(task));
    m_line->startNext();
}

void QueueableTask::dropWaiting()
{
    // Not clear(): the destructors of what the tasks hold may use this line again.
    const auto dropped = std::exchange(m_line->waiting, {});
}

const DefaultProgressDelegate *QueueableTask::task() const
{
    return m_line->running;
}

void QueueableTask::cancel()
{
    dropWaiting();
    if (m_line->running)
        m_line->running->cancel();
}

void QueueableTask::endAll()
{
    Workers::instance().endAll();
}
