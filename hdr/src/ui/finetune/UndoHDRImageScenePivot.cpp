/*
 * Keeps the edit history as a list of steps, of which the first m_done are applied and the rest
 * can be redone. Undo and redo have two halves: undoWork() or redoWork() returns a function that
 * computes the image, and its result must go to undo() or redo() before m_done changes otherwise.
 * A run of adjustments of one kind shares the image stored with its first step.
 */
#include "ui/finetune/UndoHDRImageScenePivot.h"

#include <algorithm>

void UndoHDRImageScenePivot::start(const HDRImage &image)
{
    m_steps.clear();
    m_done = 0;
    if (image.isNull()) {
        m_current = nullptr;
        getHDRScene()->clear();
        return;
    }
    m_current = std::make_shared<PhaseImage>(image, 0);
    getHDRScene()->setSceneImage(image);
    emit sceneImageChanged();
}

// Compares only the kind, not the settings. With the applied kinds A, B, A, C the result for A is
// 3, so the step itself is at index 2.
std::size_t UndoHDRImageScenePivot::latest(const FineTuneOptions &kind) const
{
    std::size_t end = m_done;
    while (end > 0 && m_steps[end - 1].options.index() != kind.index())
        --end;
    return end;
}

FineTuneOptions UndoHDRImageScenePivot::findLastestUndoCommand(const FineTuneOptions &kind) const
{
    if (const std::size_t end = latest(kind))
        return m_steps[end - 1].options;
    // Creates default options of the same alternative that kind holds.
    return std::visit([]<class Options>(const Options &) { return FineTuneOptions(Options()); }, kind);
}

// Two quarter turns in a row stay separate steps, because only adjustments replace each other.
bool UndoHDRImageScenePivot::continues(std::size_t step) const
{
    return step > 0 && isAdjustment(m_steps[step].options) && m_steps[step - 1].options.index() == m_steps[step].options.index();
}

std::size_t UndoHDRImageScenePivot::firstOf(std::size_t step) const
{
    while (continues(step))
        --step;
    return step;
}

std::shared_ptr<const PhaseImage> UndoHDRImageScenePivot::peekImage(const FineTuneOptions &options) const
{
    // After a turn and the adjustments A1 and A2, firstOf(2) is 1, and a further A starts from the
    // image before A1. Starting from m_current would apply the adjustment on top of A2.
    if (canUndo() && isAdjustment(options) && peekUndoCommand().index() == options.index())
        return m_steps[firstOf(m_done - 1)].otherSide.whole;
    return m_current;
}

// Needs canUndo(). The returned function holds its own copies and shared pointers, so it doesn't
// read m_steps while a task runs it.
UndoHDRImageScenePivot::Work UndoHDRImageScenePivot::undoWork() const
{
    const DataRecordUndoCommand &step = m_steps[m_done - 1];
    const auto computed = [](const std::shared_ptr<const PhaseImage> &from, const FineTuneOptions &options) -> Work {
        return [from, options](ProgressDelegate *delegate) { return applyStep(from->image(), options, delegate); };
    };
    // Inside a run no pixels are stored. To undo A2, the settings of A1 are applied to the image
    // from before A1.
    if (continues(m_done - 1))
        return computed(peekImage(step.options), m_steps[m_done - 2].options);
    if (const auto *turn = std::get_if<QuarterTurn>(&step.options))
        return computed(m_current, QuarterTurn{!turn->counterClockwise});
    return [from = m_current, pixels = step.otherSide](ProgressDelegate *delegate) { return exchangePixels(from->image(), pixels, delegate); };
}

UndoHDRImageScenePivot::Work UndoHDRImageScenePivot::redoWork() const
{
    const DataRecordUndoCommand &step = m_steps[m_done];
    // Without stored pixels the step is computed again. If it continues a run, peekImage()
    // supplies the image from before that run.
    if (step.otherSide.isNull())
        return [from = peekImage(step.options), options = step.options](ProgressDelegate *delegate) {
            return applyStep(from->image(), options, delegate);
        };
    return [from = m_current, pixels = step.otherSide](ProgressDelegate *delegate) { return exchangePixels(from->image(), pixels, delegate); };
}

void UndoHDRImageScenePivot::setImageUndoCommand(const FineTuneOptions &options, const FineTuned &made)
{
    m_steps.resize(m_done);
    m_steps.push_back({options, made.before});
    // At this point m_done is the index of the new step, so the test must come before the
    // increment. The first step of the run already has the image that is needed.
    if (continues(m_done))
        m_steps.back().otherSide = {};
    ++m_done;
    show(made);
}

void UndoHDRImageScenePivot::undo(const FineTuned &made)
{
    exchange(m_steps[--m_done], made);
}

void UndoHDRImageScenePivot::redo(const FineTuned &made)
{
    exchange(m_steps[m_done++], made);
}

// Stores the pixels that were just replaced, so the same field serves undo and redo in turn. An
// empty one stays empty, which marks the step as one to compute.
void UndoHDRImageScenePivot::exchange(DataRecordUndoCommand &step, const FineTuned &made)
{
    if (!step.otherSide.isNull())
        step.otherSide = made.before;
    show(made);
}

void UndoHDRImageScenePivot::show(const FineTuned &made)
{
    m_current = std::make_shared<PhaseImage>(made.image, 0);
    if (!made.preview.isNull()) // otherwise the scene already shows the image
        getHDRScene()->setSceneImage(made.preview);
    emit sceneImageChanged();
}

QList<HDRPixels> UndoHDRImageScenePivot::distantPixels() const
{
    const std::size_t last = m_done > 0 ? firstOf(m_done - 1) : 0;
    QList<HDRPixels> pixels;
    for (std::size_t i = 0; i < m_steps.size(); ++i) {
        // Spares the start of the current run, needed for undo, and the step at m_done, needed for
        // redo. With five separate steps and m_done at 3, indices 2 and 3 are spared, and 0, 1 and
        // 4 may be returned.
        if (i != last && i != m_done && !m_steps[i].otherSide.isNull())
            pixels << m_steps[i].otherSide.pixels();
    }
    return pixels;
}
