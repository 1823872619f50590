#pragma once

#include "base/Outcome.h"
#include "base/ProgressDelegate.h"

#include <deque>
#include <memory>
#include <type_traits>

namespace Private {

/// A task of a line. Created, called back and deleted in the GUI thread; only work() runs in another thread.
class LineTask : public DefaultProgressDelegate
{
public:
    virtual void create() = 0;
    virtual void work() = 0;
    /// Called instead of work() if the thread can't be started.
    virtual void fail(const QString &message) = 0;
    /// Passes the result to the owner's callback.
    virtual void end() = 0;
    /// Deletes the owner's callback, so that it isn't called.
    virtual void forget() = 0;

    void tell(std::function<void()> call) override;
    /// True if work() runs in the GUI thread, so that tell() can run calls immediately.
    bool runsInGuiThread = false;
};

template<class Create, class Ended>
class TypedLineTask final : public LineTask
{
public:
    using Work = std::invoke_result_t<Create &>;
    using Result = std::invoke_result_t<Work &, DefaultProgressDelegate &>;

    TypedLineTask(Create create, Ended ended) : m_create(std::move(create)), m_ended(std::move(ended)) {}

    void create() override
    {
        auto created = Outcome<Work>::of([this] { return (*m_create)(); });
        m_create.reset();
        if (Work *work = created.value())
            m_work.emplace(std::move(*work));
        else
            m_outcome = created.isCancelled() ? Outcome<Result>::cancelled() : Outcome<Result>::failed(created.message());
    }
    void work() override
    {
        if (!m_work)
            return;
        m_outcome = Outcome<Result>::of([this] { return (*m_work)(*this); });
        m_work.reset();
    }
    void fail(const QString &message) override
    {
        m_work.reset();
        m_outcome = Outcome<Result>::failed(message);
    }
    void end() override
    {
        if (!m_ended)
            return;
        Ended ended = std::move(*m_ended);
        m_ended.reset();
        ended(isCancelled() ? Outcome<Result>::cancelled() : std::move(m_outcome));
    }
    void forget() override { m_ended.reset(); }

private:
    std::optional<Create> m_create;
    std::optional<Work> m_work;
    std::optional<Ended> m_ended;
    Outcome<Result> m_outcome;
};

}

/// A line of tasks that belong to one owner and run one after another. GUI thread only.
///
///     m_line.asyncQueueTask([this] { return [image = m_image, options = m_options](DefaultProgressDelegate &task) {
///             return ImageHighPassEngine().apply(image, options, &task); }; },
///         [this](Outcome<HDRImage> result) { if (HDRImage *image = result.valueOrShowError(this)) show(*image); });
///
/// The outer function runs in the GUI thread when the task's turn comes, and copies the data that the work needs. So
/// waiting tasks hold no images. The work, which it returns, runs in its own thread. The last function, the callback,
/// runs in the GUI thread. It receives the result, or the exception of one of the other two.
///
/// The callback is called once for each task that was started, but never after the line was deleted. It isn't called
/// for tasks that are dropped while they wait. A task that is cancelled just after it has ended counts as cancelled.
class QueueableTask
{
public:
    /// `busy` is called with true when the line begins to work, and with false when no task runs or waits.
    explicit QueueableTask(std::function<void(bool busy)> busy = {});
    ~QueueableTask();
    QueueableTask(const QueueableTask &) = delete;
    QueueableTask &operator=(const QueueableTask &) = delete;

    /// Adds a task behind those that wait.
    template<std::invocable Create, class Ended>
    void asyncQueueTask(Create create, Ended ended) { add(make(std::move(create), std::move(ended), false)); }
    /// Like asyncQueueTask(), but the work runs in the GUI thread. It runs immediately if the line is idle.
    template<std::invocable Create, class Ended>
    void syncQueueTask(Create create, Ended ended) { add(make(std::move(create), std::move(ended), true)); }
    /// Replaces the waiting tasks. The running task continues.
    template<std::invocable Create, class Ended>
    void renew(Create create, Ended ended)
    {
        dropWaiting();
        asyncQueueTask(std::move(create), std::move(ended));
    }

    /// Returns the running task, so that a dialog can show its progress. Null if the line is idle.
    const DefaultProgressDelegate *task() const;
    /// Drops the waiting tasks and cancels the running one.
    void cancel();

    /// Cancels all lines and waits for their threads, without calling callbacks. For shutdown, after the event loop.
    static void endAll();

private:
    struct Line;
    class Workers;
    friend class Private::LineTask;

    template<class Create, class Ended>
    static std::unique_ptr<Private::LineTask> make(Create create, Ended ended, bool runsInGuiThread)
    {
        auto task = std::make_unique<Private::TypedLineTask<Create, Ended>>(std::move(create), std::move(ended));
        task->runsInGuiThread = runsInGuiThread;
        return task;
    }
    void add(std::unique_ptr<Private::LineTask> task);
    void dropWaiting();

    std::shared_ptr<Line> m_line;
};
