#pragma once

#include "base/Outcome.h"
#include "base/ProgressDelegate.h"

#include <deque>
#include <memory>
#include <type_traits>

namespace Private {

/// A task from the moment its line takes it. Made, told about and deleted in the GUI thread; only work() runs elsewhere.
class LineTask : public DefaultProgressDelegate
{
public:
    virtual void create() = 0;
    virtual void work() = 0;
    /// Instead of work().
    virtual void fail(const QString &message) = 0;
    /// Tells the owner how it ended.
    virtual void end() = 0;
    /// Nobody wants to hear of it any more.
    virtual void forget() = 0;

    void tell(std::function<void()> call) override;
    /// Whether calls run at once: this is a task in the GUI thread.
    bool runsHere = false;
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

/// An owner's line of tasks, one after another; use it in the GUI thread only.
///
///     m_line.asyncQueueTask([this] { return [image = m_image, options = m_options](DefaultProgressDelegate &task) {
///             return ImageHighPassEngine().apply(image, options, &task); }; },
///         [this](Outcome<HDRImage> result) { if (HDRImage *image = result.orTell(this)) show(*image); });
///
/// The outer call runs in the GUI thread when the task's turn comes, and copies what the work needs: so whatever waits
/// holds no picture. The work has a thread of its own. What either throws reaches the end, which runs in the GUI thread
/// again: once for all that has begun, however it ended, but never after the line has gone. Cancelled just as it ended
/// counts as cancelled. What still waited is dropped without a word.
class QueueableTask
{
public:
    /// `busy` hears when the line begins to work, and when nothing runs or waits any more.
    explicit QueueableTask(std::function<void(bool busy)> busy = {});
    ~QueueableTask();
    QueueableTask(const QueueableTask &) = delete;
    QueueableTask &operator=(const QueueableTask &) = delete;

    /// After those that wait.
    template<std::invocable Create, class Ended>
    void asyncQueueTask(Create create, Ended ended) { add(make(std::move(create), std::move(ended), false)); }
    /// The work runs in the GUI thread, at its turn: at once when the line is idle.
    template<std::invocable Create, class Ended>
    void syncQueueTask(Create create, Ended ended) { add(make(std::move(create), std::move(ended), true)); }
    /// Instead of those that wait. What runs goes on.
    template<std::invocable Create, class Ended>
    void renew(Create create, Ended ended)
    {
        dropWaiting();
        asyncQueueTask(std::move(create), std::move(ended));
    }

    /// The one that runs, for a dialog to look at; null when the line is idle.
    const DefaultProgressDelegate *task() const;
    /// Drops what waits and cancels what runs.
    void cancel();

    /// At the program's end, after the event loop: cancels all lines and waits for their threads. Nobody hears of it.
    static void endAll();

private:
    struct Line;
    class Workers;
    friend class Private::LineTask;

    template<class Create, class Ended>
    static std::unique_ptr<Private::LineTask> make(Create create, Ended ended, bool runsHere)
    {
        auto task = std::make_unique<Private::TypedLineTask<Create, Ended>>(std::move(create), std::move(ended));
        task->runsHere = runsHere;
        return task;
    }
    void add(std::unique_ptr<Private::LineTask> task);
    void dropWaiting();

    std::shared_ptr<Line> m_line;
};
