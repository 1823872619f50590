#pragma once

#include <QMainWindow>

#include <functional>

class HDRImageViewer;
class ImageViewingToolBar;
class QPushButton;

/// What the merge, split and adjustments pages have in common: their controls on the left above the one button that leads
/// on, the picture in the middle, and below it the tool bar for looking at it.
class PageFrame : public QMainWindow
{
    Q_OBJECT
public:
    /// Takes the controls. A strip of photos, if there is one, goes below the tool bar.
    explicit PageFrame(QWidget *controls, QWidget *strip = nullptr, QWidget *parent = nullptr);

    HDRImageViewer *viewer() const { return m_viewer; }
    ImageViewingToolBar *toolBar() const { return m_toolBar; }
    /// The light button. It starts disabled and says "Process".
    QPushButton *processButton() const { return m_process; }
    /// The left dock's lowest row: other buttons may stand beside the light one.
    QWidget *buttonRow() const { return m_buttonRow; }
    /// Tells whether something that the user has done would be lost if the program closed. He is asked then.
    void setHasWork(std::function<bool()> hasWork) { m_hasWork = std::move(hasWork); }

signals:
    void processClicked();

protected:
    bool event(QEvent *event) override;

private:
    HDRImageViewer *const m_viewer;
    ImageViewingToolBar *const m_toolBar;
    QWidget *const m_buttonRow;
    QPushButton *const m_process;
    std::function<bool()> m_hasWork = [] { return false; };
};
