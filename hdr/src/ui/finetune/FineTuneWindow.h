#pragma once

#include "ui/finetune/FineTuneQueueableAdjustmentController.h"
#include "ui/widgets/FineTuneProgressReporter.h"

#include <QMainWindow>
#include <QMouseEvent>

class ColoredImageManipulateToolBar;
class FineTuneControlPanel;
class HDRImageViewer;
class FitViewNextToColoredPan;

/// The content of the fine-tune page: its panel on the left, the image, and the tool bars below it.
class FineTuneWindow : public QMainWindow
{
    Q_OBJECT
public:
    FineTuneWindow();
    ~FineTuneWindow() override;

    UndoHDRImageScenePivot *pivot() { return &m_pivot; }
    /// Begins with a new image. If it is null, the page is empty.
    void start(const HDRImage &image, bool grey);

public slots:
    /// Asks for a file name, saves the image, and then closes the program.
    void saveAndClose();

signals:
    void backWanted();

protected:
    bool event(QEvent *event) override;
    /// If the user clicks a button while typing a number, the number is applied first, which disables the button. So
    /// this filter stores the click, and onWorking() repeats it after the work.
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void layOut();
    void onWorking(bool working);
    void showImageInfo();
    /// Asks whether to save, after the first dialog was closed without an answer.
    void askForChanges(const QString &name);

    UndoHDRImageScenePivot m_pivot;
    bool m_grey = false;
    QString m_photo; ///< the file that has the image's shooting data
    StatusBar *const m_statusBar;
    StatusBarNotifier m_notifier;
    FineTuneQueueableAdjustmentController m_controller;
    FineTuneProgressReporter m_reporter;
    FineTuneControlPanel *const m_panel;
    HDRImageViewer *const m_viewer;
    ColoredImageManipulateToolBar *const m_manipulateBar;
    FitViewNextToColoredPan *const m_viewBar;
    QWidget *const m_left;
    QPointer<QWidget> m_focus; ///< had the keyboard focus before the panel was disabled
    bool m_workBegins = false; ///< true until the event that has started the work was handled
    QPointer<QWidget> m_clicked;
    std::vector<std::unique_ptr<QMouseEvent>> m_click; ///< press and release, which are repeated after the work
};
