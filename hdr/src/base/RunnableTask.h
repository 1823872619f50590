#pragma once

#include "base/ProcessingDialog.h"

/// Runs work that needs no preparation when its turn comes. Each function takes a line of the owner, and the work:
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
    /// Blocks the window with a dialog that shows the progress and lets the user cancel the work.
    template<class Work, class Ended>
    static void blockRun(QueueableTask &line, QWidget *parent, Work work, Ended ended)
    {
        ProcessingDialog::run(line, parent, [work = std::move(work)] { return work; }, std::move(ended));
    }

    /// Calls part(index, task) for each index below `count`, and passes each result to partEnded(index, outcome), in
    /// order. If a part fails, the others continue. A cancel or a lack of memory ends the whole task.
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
