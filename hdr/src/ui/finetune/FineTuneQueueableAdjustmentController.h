#pragma once

#include "EngineAdapt/RetouchEngines.h"
#include "base/QueueableTask.h"
#include "ui/finetune/UndoHDRImageScenePivot.h"

/// Does what the user asks for on the fine-tune page: one thing after another, in a line of tasks. Each becomes a step that
/// can be undone.
///
/// A stroke is painted dab by dab, right where the user sees it, and becomes one step at its end. While something runs it
/// waits, and what is asked for during a stroke waits for its end.
class FineTuneQueueableAdjustmentController : public QObject
{
    Q_OBJECT
public:
    /// Failures are shown above the window.
    FineTuneQueueableAdjustmentController(UndoHDRImageScenePivot &pivot, QWidget *window, QObject *parent = nullptr);

    QueueableTask &line() { return m_line; }
    bool isWorking() const { return m_line.task(); }

    void queue(const FineTuneOptions &options);
    /// Analyses the picture for smart photo fix, and applies what that suggests.
    void queueSuggestedSmartAdjustment();
    /// The end is told by saved(). It doesn't save what lacks an edit that failed meanwhile.
    void asyncQueueSaveHDRFile(const QString &path);

    /// The clone brush is put down.
    void paintDab(const CloneBrushOptions &dab);
    void endStroke();

public slots:
    void undo() { step(true); }
    void redo() { step(false); }

signals:
    void workingStatusChanged(bool working);
    void undoEnableChanged(bool enabled);
    void redoEnableChanged(bool enabled);
    /// These settings hold now, without having been asked for: after undo and redo, a suggestion, a cancel or a failure.
    void adjustmentChanged(const FineTuneOptions &options);
    /// A tool's step was undone or done again.
    void toolStepChanged(const FineTuneOptions &options, bool undone);
    void saved();

private:
    struct Stroke
    {
        HDRImage before;
        HDRImage image;
        QRect changed;
        CloneBrushOptions dab; ///< the last one
        std::optional<StrokeSoFar> soFar; ///< of a continuous one
    };

    /// Calls at once, or after the stroke.
    void afterStroke(std::function<void()> call);
    void onWorking(bool working);
    void tellUndoRedo();
    /// What a task has made; null after telling what went wrong.
    FineTuned *madeOrReverted(Outcome<FineTuned> &result, const FineTuneOptions &options);
    void step(bool undoes);
    void parkDistantPixels();
    void paintNow(const CloneBrushOptions &dab);
    void recordStroke();

    UndoHDRImageScenePivot &m_pivot;
    QWidget *const m_window;
    int m_failures = 0;
    bool m_strokeIsOpen = false;
    std::optional<Stroke> m_stroke;
    std::vector<std::function<void()>> m_afterStroke;
    QueueableTask m_parking;
    QueueableTask m_line;
};
