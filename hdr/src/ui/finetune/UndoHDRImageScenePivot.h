#pragma once

#include "ui/tools/FineTuneStep.h"
#include "ui/view/HDRImageScenePivot.h"

#include <functional>
#include <vector>

/// The picture of the fine-tune page, and every step that has led to it or was undone.
///
/// The same adjustment again replaces the one before: it starts from where that started, and keeps only its settings. So a
/// picture is kept once for any number of them.
class UndoHDRImageScenePivot : public HDRImageScenePivot
{
    Q_OBJECT
public:
    using HDRImageScenePivot::HDRImageScenePivot;
    /// Makes the picture on the other side of a step; for a task.
    using Work = std::function<FineTuned(ProgressDelegate *)>;

    HDRImage current() const override { return m_current ? m_current->image() : HDRImage(); }
    /// Begins with a new picture. A null one leaves the page empty.
    void start(const HDRImage &image);

    bool canUndo() const { return m_done > 0; }
    bool canRedo() const { return m_done < m_steps.size(); }
    /// The step that undo() takes back. There has to be one.
    const FineTuneOptions &peekUndoCommand() const { return m_steps[m_done - 1].options; }
    const FineTuneOptions &peekRedoCommand() const { return m_steps[m_done].options; }
    bool hasStep(const FineTuneOptions &kind) const { return latest(kind) > 0; }
    /// The options with which this kind of step was last done, or its defaults.
    FineTuneOptions findLastestUndoCommand(const FineTuneOptions &kind) const;

    /// What a step with these options starts from. It may be parked.
    std::shared_ptr<const PhaseImage> peekImage(const FineTuneOptions &options) const;
    Work undoWork() const;
    Work redoWork() const;

    /// Adds what a step has made. What was undone is gone then.
    void setImageUndoCommand(const FineTuneOptions &options, const FineTuned &made);
    void undo(const FineTuned &made);
    void redo(const FineTuned &made);

    /// Pixels that none of the next steps needs, for a task to park.
    QList<HDRPixels> distantPixels() const;

signals:
    void sceneImageChanged();

private:
    struct DataRecordUndoCommand
    {
        FineTuneOptions options;
        UndoPixels otherSide;
    };

    /// The place behind the last step of this kind that counts; 0 when there is none.
    std::size_t latest(const FineTuneOptions &kind) const;
    /// Whether it replaces the step before it.
    bool continues(std::size_t step) const;
    /// The first of those that replace each other.
    std::size_t firstOf(std::size_t step) const;
    void exchange(DataRecordUndoCommand &step, const FineTuned &made);
    void show(const FineTuned &made);

    std::shared_ptr<const PhaseImage> m_current;
    std::vector<DataRecordUndoCommand> m_steps;
    std::size_t m_done = 0;
};
