#pragma once

#include "base/ProcessingDialog.h"

/// Ways to run work that isn't part of a longer line: each takes a line of the owner's, and the work itself.
///
///     RunnableTask::asyncRun(m_line, [image](DefaultProgressDelegate &task) { return shrunk(image, &task); },
///                            [this](Outcome<HDRImage> result) { ... });
class RunnableTask
{
public:
    template<class Work, class Ended>
    static void asyncRun(QueueableTask &line, Work work, Ended ended)
    {
        line.asyncQueueTask([work = std::move(work)] { return work; }, std::move(ended));
    }
    /// The window waits, and the user can cancel.
    template<class Work, class Ended>
    static void blockRun(QueueableTask &line, QWidget *parent, Work work, Ended ended)
    {
        ProcessingDialog::run(line, parent, [work = std::move(work)] { return work; }, std::move(ended));
    }

    /// Calls part(index, task) for 0 .. count and tells each result, in order: partEnded(index, outcome). A part that fails
    /// is told too, and the others go on. A cancel, or lack of memory, ends the whole.
    template<class Part, class PartEnded, class Ended>
    static void asyncFor(QueueableTask &line, int count, Part part, PartEnded partEnded, Ended ended)
    {
        asyncRun(line, parts(count, std::move(part), std::move(partEnded)), std::move(ended));
    }

private:
    template<class Part, class PartEnded>
    static auto parts(int count, Part part, PartEnded partEnded)
    {
        return [=](DefaultProgressDelegate &task) {
            using Result = std::invoke_result_t<const Part &, int, ProgressDelegate &>;
            SequenceProgressDelegateProxy steps(unsigned(count), &task);
            for (int index = 0; index < count; ++index) {
                task.throwIfCancelled();
                auto outcome = Outcome<Result>::of([&] { return part(index, steps); });
                if (outcome.isCancelled())
                    throw CancellationException();
                if (outcome.ranOutOfMemory())
                    throw OutOfMemoryException();
                steps.reportFinishedAsync(ProgressRange::Default.maximum, ProgressRange::Default, QString());
                task.tell([partEnded, index, outcome = std::move(outcome)]() mutable { partEnded(index, std::move(outcome)); });
            }
        };
    }

public:
    // --- Neither program uses what follows

    template<class Part, class PartEnded, class Ended>
    static void blockFor(QueueableTask &line, QWidget *parent, int count, Part part, PartEnded partEnded, Ended ended)
    {
        blockRun(line, parent, parts(count, std::move(part), std::move(partEnded)), std::move(ended));
    }
};
