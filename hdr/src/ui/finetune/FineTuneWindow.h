#pragma once

#include "ui/finetune/FineTuneQueueableAdjustmentController.h"
#include "ui/widgets/FineTuneProgressReporter.h"

#include <QMainWindow>
#include <QMouseEvent>

class ColoredImageManipulateToolBar;
class FineTuneControlPanel;
class HDRImageViewer;
class FitViewNextToColoredPan;

/// Everything of the fine-tune page: its panel on the left, the picture, and the tool bars below it.
class FineTuneWindow : public QMainWindow
{
    Q_OBJECT
public:
    FineTuneWindow();
    ~FineTuneWindow() override;

    UndoHDRImageScenePivot *pivot() { return &m_pivot; }
    /// A null picture leaves the page empty.
    void start(const HDRImage &image, bool grey);

public slots:
    /// Asks for a file; ends the program once the picture is saved.
    void saveAndClose();

signals:
    void backWanted();

protected:
    bool event(QEvent *event) override;
    /// A press beside a number being typed ends that. The number is applied first, which switches off what was pressed, and the click
    /// counts afterwards.
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void layOut();
    void onWorking(bool working);
    void showImageInfo();
    /// Asks whether to save, once the dialog that asked first was closed without an answer.
    void askForChanges(const QString &name);

    UndoHDRImageScenePivot m_pivot;
    bool m_grey = false;
    QString m_photo; ///< the file whose data the picture has
    StatusBar *const m_statusBar;
    StatusBarNotifier m_notifier;
    FineTuneQueueableAdjustmentController m_controller;
    FineTuneProgressReporter m_reporter;
    FineTuneControlPanel *const m_panel;
    HDRImageViewer *const m_viewer;
    ColoredImageManipulateToolBar *const m_manipulateBar;
    FitViewNextToColoredPan *const m_viewBar;
    QWidget *const m_left;
    QPointer<QWidget> m_focus; ///< had the keyboard before the panel was switched off
    bool m_workBegins = false; ///< in the event that is still going on
    QPointer<QWidget> m_clicked;
    std::vector<std::unique_ptr<QMouseEvent>> m_click; ///< press and release, which wait for the work's end
};
