#pragma once

#include "EngineAdapt/RetouchEngines.h"
#include "base/QueueableTask.h"
#include "ui/finetune/UndoHDRImageScenePivot.h"

/// Executes the user's commands on the fine-tune page one after another, in a line of tasks. Each becomes a step that
/// can be undone.
///
/// A brush stroke is painted dab by dab directly in the displayed image, and becomes one step when it ends. Dabs wait
/// while a task runs, and commands during a stroke wait for its end.
class FineTuneQueueableAdjustmentController : public QObject
{
    Q_OBJECT
public:
    /// Error messages are shown above `window`.
    FineTuneQueueableAdjustmentController(UndoHDRImageScenePivot &pivot, QWidget *window, QObject *parent = nullptr);

    QueueableTask &line() { return m_line; }
    bool isWorking() const { return m_line.task(); }

    void queue(const FineTuneOptions &options);
    /// Analyses the image for smart photo fix, and applies the suggested settings.
    void queueSuggestedSmartAdjustment();
    /// Emits saved() on success. Doesn't save if an edit fails before the task begins: the image would lack that edit.
    void asyncQueueSaveHDRFile(const QString &path);

    /// Applies the clone brush once.
    void paintDab(const CloneBrushOptions &dab);
    void endStroke();

public slots:
    void undo() { step(true); }
    void redo() { step(false); }

signals:
    void workingStatusChanged(bool working);
    void undoEnableChanged(bool enabled);
    void redoEnableChanged(bool enabled);
    /// The settings have changed without a command for them: after undo and redo, a suggestion, a cancel or an error.
    void adjustmentChanged(const FineTuneOptions &options);
    /// The step of a tool was undone or redone.
    void toolStepChanged(const FineTuneOptions &options, bool undone);
    void saved();

private:
    struct Stroke
    {
        HDRImage before;
        HDRImage image;
        QRect changed;
        CloneBrushOptions dab; ///< the last one
        std::optional<StrokeSoFar> soFar; ///< only for continuous strokes
    };

    /// Calls the function at once, or after the current stroke.
    void afterStroke(std::function<void()> call);
    void onWorking(bool working);
    void tellUndoRedo();
    /// Returns the result of a task. If there is none, reports the error, restores the controls and returns null.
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
