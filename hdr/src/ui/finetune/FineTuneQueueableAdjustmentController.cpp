/*
 * Runs edits, undo, redo and saving through m_line, and records each result in the pivot. A
 * command has three parts: a function that picks its input when its turn comes, the work itself,
 * and a handler that takes the result. Brush dabs change a working copy of the image instead, and
 * recordStroke() makes one step of them. Commands given during a stroke are kept in m_afterStroke
 * until endStroke().
 */
#include "ui/finetune/FineTuneQueueableAdjustmentController.h"

#include "EngineAdapt/AdjustmentEngines.h"
#include "EngineAdapt/HDRImageWriter.h"

// m_line is the last member and so is destroyed first, while the members that its callbacks use
// still exist.
FineTuneQueueableAdjustmentController::FineTuneQueueableAdjustmentController(UndoHDRImageScenePivot &pivot, QWidget *window, QObject *parent)
    : QObject(parent), m_pivot(pivot), m_window(window), m_line([this](bool working) { onWorking(working); })
{
    connect(&pivot, &UndoHDRImageScenePivot::sceneImageChanged, this, &FineTuneQueueableAdjustmentController::tellUndoRedo);
}

void FineTuneQueueableAdjustmentController::onWorking(bool working)
{
    tellUndoRedo();
    emit workingStatusChanged(working);
}

// Depends on the pivot and on the line, so it runs when either of them changes.
void FineTuneQueueableAdjustmentController::tellUndoRedo()
{
    emit undoEnableChanged(!isWorking() && m_pivot.canUndo());
    emit redoEnableChanged(!isWorking() && m_pivot.canRedo());
}

void FineTuneQueueableAdjustmentController::afterStroke(std::function<void()> call)
{
    if (m_strokeIsOpen)
        m_afterStroke.push_back(std::move(call));
    else
        call();
}

FineTuned *FineTuneQueueableAdjustmentController::madeOrReverted(Outcome<FineTuned> &result, const FineTuneOptions &options)
{
    if (FineTuned *made = result.valueOrShowError(m_window))
        return made;
    // Counted for every failed or cancelled command, because a save waiting in the line compares
    // this number.
    ++m_failures;
    if (result.isCancelled())
        m_line.cancel(); // the waiting tasks were meant for the cancelled image
    // The control already shows the value that failed, so it is set back to the recorded one.
    // Tools have no such value.
    if (isAdjustment(options))
        emit adjustmentChanged(m_pivot.findLastestUndoCommand(options));
    return nullptr;
}

void FineTuneQueueableAdjustmentController::queue(const FineTuneOptions &options)
{
    afterStroke([this, options] {
        m_line.asyncQueueTask(
            [this, options] {
                // The input is picked when the task starts and not when queue() is called, so it
                // includes the steps of commands that were ahead in the line.
                return [from = m_pivot.peekImage(options), options](DefaultProgressDelegate &task) { return applyStep(from->image(), options, &task); };
            },
            [this, options](Outcome<FineTuned> result) {
                const FineTuned *made = madeOrReverted(result, options);
                // A quarter turn is recorded even without `before` pixels. For other options,
                // their absence means that nothing changed, and no step is made.
                if (!made || (made->before.isNull() && !std::holds_alternative<QuarterTurn>(options)))
                    return; // the tool has found nothing to change
                m_pivot.setImageUndoCommand(options, *made);
                parkDistantPixels();
            });
    });
}

void FineTuneQueueableAdjustmentController::queueSuggestedSmartAdjustment()
{
    afterStroke([this] {
        // One task for both, so that both use the same image.
        const auto suggested = std::make_shared<FineTuneOptions>(SmartAdjustOptions());
        // The work writes the suggestion into the shared options, and the result handler reads
        // them from there. Until then they hold the defaults, which is enough to choose the input
        // image.
        m_line.asyncQueueTask(
            [this, suggested] {
                return [from = m_pivot.peekImage(*suggested), suggested](DefaultProgressDelegate &task) {
                    const HDRImage image = from->image();
                    *suggested = ImageSmartAdjustEngine::getSuggestedOptions(image, &task);
                    return applyStep(image, *suggested, &task);
                };
            },
            [this, suggested](Outcome<FineTuned> result) {
                const FineTuned *made = madeOrReverted(result, *suggested);
                if (!made)
                    return;
                m_pivot.setImageUndoCommand(*suggested, *made);
                // The section didn't make this change, so it has to be told the values.
                emit adjustmentChanged(*suggested);
                parkDistantPixels();
            });
    });
}

void FineTuneQueueableAdjustmentController::step(bool undoes)
{
    afterStroke([this, undoes] {
        // Checked after the stroke has ended, because the stroke itself may have become the step
        // to undo. During a task the request is dropped and not queued.
        if (isWorking() || !(undoes ? m_pivot.canUndo() : m_pivot.canRedo()))
            return;
        // The options are read before the step is taken. After undo() or redo(), the pivot would
        // name a different step.
        m_line.asyncQueueTask(
            [this, undoes] { return [work = undoes ? m_pivot.undoWork() : m_pivot.redoWork()](DefaultProgressDelegate &task) { return work(&task); }; },
            [this, undoes, options = undoes ? m_pivot.peekUndoCommand() : m_pivot.peekRedoCommand()](Outcome<FineTuned> result) {
                const FineTuned *made = madeOrReverted(result, options);
                if (!made)
                    return;
                undoes ? m_pivot.undo(*made) : m_pivot.redo(*made);
                if (isAdjustment(options))
                    emit adjustmentChanged(m_pivot.findLastestUndoCommand(options));
                else
                    emit toolStepChanged(options, undoes);
                parkDistantPixels();
            });
    });
}

void FineTuneQueueableAdjustmentController::parkDistantPixels()
{
    // Uses its own line, so isWorking() stays false and undo stays enabled. Cancellation is
    // checked before each item, so a cancelled run stops between two of them.
    m_parking.renew([distant = m_pivot.distantPixels()] {
        return [distant](DefaultProgressDelegate &task) mutable {
            for (HDRPixels &pixels : distant) {
                task.throwIfCancelled();
                pixels.store();
            }
        };
    }, [](const Outcome<void> &) {});
}

void FineTuneQueueableAdjustmentController::asyncQueueSaveHDRFile(const QString &path)
{
    afterStroke([this, path] {
        // The number of failures is noted now and compared when the save begins. If it was 2 and
        // an edit ahead in the line fails, it is 3 by then, and nothing is written.
        m_line.asyncQueueTask(
            [this, path, failures = m_failures] {
                if (failures != m_failures)
                    throw CancellationException();
                return [image = m_pivot.current(), path](DefaultProgressDelegate &task) {
                    HDRImageWriter writer;
                    writer.setQuality(95);
                    writer.setBps(image.isHDRImage() ? 16 : 8);
                    writer.write(image, path, &task);
                };
            },
            [this](Outcome<void> result) {
                if (result.valueOrShowError(m_window))
                    emit saved();
            });
    });
}

void FineTuneQueueableAdjustmentController::paintDab(const CloneBrushOptions &dab)
{
    // Set at once, even if the dab itself has to wait, so that later commands queue up behind the
    // stroke.
    m_strokeIsOpen = true;
    m_line.syncQueueTask([this, dab] { return [this, dab](DefaultProgressDelegate &) { paintNow(dab); }; },
                         [this](Outcome<void> result) { result.valueOrShowError(m_window); });
}

void FineTuneQueueableAdjustmentController::paintNow(const CloneBrushOptions &dab)
{
    // The first dab opens the stroke. Painting happens in a copy, so `before` keeps the pixels
    // needed for undo.
    if (!m_stroke) {
        const HDRImage before = m_pivot.current();
        m_stroke = {before, before.copy(), {}, dab, {}};
        if (dab.continuous)
            m_stroke->soFar.emplace(before);
    }
    m_stroke->dab = dab;
    HDRImage &image = m_stroke->image;
    const QRect changed = ImageCloneBrushEngine().apply(image, dab, m_stroke->soFar ? &*m_stroke->soFar : nullptr);
    // Grows to the bounding rectangle of all dabs: 10×10 areas at x = 0 and x = 20 give one of
    // 30×10.
    m_stroke->changed |= changed;
    m_pivot.getHDRScene()->updateSceneImage(image, changed);
}

void FineTuneQueueableAdjustmentController::endStroke()
{
    // A second call without a new dab does nothing. The flag is cleared first, so the calls below
    // run at once instead of being put off again.
    if (!std::exchange(m_strokeIsOpen, false))
        return;
    // Records the stroke at the end of a task. The line is idle again then, so the step can be undone.
    m_line.syncQueueTask([] { return [](DefaultProgressDelegate &) {}; }, [this](const Outcome<void> &) { recordStroke(); });
    for (const auto &call : std::exchange(m_afterStroke, {}))
        call();
}

void FineTuneQueueableAdjustmentController::recordStroke()
{
    const auto stroke = std::exchange(m_stroke, {});
    // A stroke that changed no pixel leaves no step.
    if (!stroke || stroke->changed.isEmpty())
        return;
    // Keeps the old pixels of the changed rectangle only, together with its corner, which says
    // where they belong.
    m_pivot.setImageUndoCommand(stroke->dab, {stroke->image, {nullptr, HDRPixels(stroke->before, stroke->changed), stroke->changed.topLeft()}, {}});
    parkDistantPixels();
}
