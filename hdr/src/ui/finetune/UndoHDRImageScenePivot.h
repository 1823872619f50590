#pragma once

#include "ui/tools/FineTuneStep.h"
#include "ui/view/HDRImageScenePivot.h"

#include <functional>
#include <vector>

/// The image of the fine-tune page, with all steps that have led to it or were undone.
///
/// If an adjustment directly follows one of the same kind, it replaces that one: it starts from the same image, and
/// only its settings are stored. So any number of such steps needs only one copy of the image.
class UndoHDRImageScenePivot : public HDRImageScenePivot
{
    Q_OBJECT
public:
    using HDRImageScenePivot::HDRImageScenePivot;
    /// Creates the image before or after a step. Runs in a task.
    using Work = std::function<FineTuned(ProgressDelegate *)>;

    HDRImage current() const override { return m_current ? m_current->image() : HDRImage(); }
    /// Begins with a new image. If it is null, the page is empty.
    void start(const HDRImage &image);

    bool canUndo() const { return m_done > 0; }
    bool canRedo() const { return m_done < m_steps.size(); }
    /// The step that undo() reverts. There must be one.
    const FineTuneOptions &peekUndoCommand() const { return m_steps[m_done - 1].options; }
    const FineTuneOptions &peekRedoCommand() const { return m_steps[m_done].options; }
    bool hasStep(const FineTuneOptions &kind) const { return latest(kind) > 0; }
    /// Returns the options of the latest step of this kind, or the default ones.
    FineTuneOptions findLastestUndoCommand(const FineTuneOptions &kind) const;

    /// Returns the image from which a step with these options starts. Its pixels may be parked.
    std::shared_ptr<const PhaseImage> peekImage(const FineTuneOptions &options) const;
    Work undoWork() const;
    Work redoWork() const;

    /// Adds a step with its result. Deletes the steps that were undone.
    void setImageUndoCommand(const FineTuneOptions &options, const FineTuned &made);
    void undo(const FineTuned &made);
    void redo(const FineTuned &made);

    /// Returns pixels that the next undo or redo doesn't need, so that a task can park them.
    QList<HDRPixels> distantPixels() const;

signals:
    void sceneImageChanged();

private:
    struct DataRecordUndoCommand
    {
        FineTuneOptions options;
        UndoPixels otherSide;
    };

    /// Returns the position after the latest step of this kind that isn't undone, or 0 if there is none.
    std::size_t latest(const FineTuneOptions &kind) const;
    /// True if the step replaces the one before it.
    bool continues(std::size_t step) const;
    /// Returns the first of the steps that replace each other.
    std::size_t firstOf(std::size_t step) const;
    void exchange(DataRecordUndoCommand &step, const FineTuned &made);
    void show(const FineTuned &made);

    std::shared_ptr<const PhaseImage> m_current;
    std::vector<DataRecordUndoCommand> m_steps;
    std::size_t m_done = 0;
};
