#pragma once

#include <QMainWindow>

#include <functional>

class HDRImageViewer;
class ImageViewingToolBar;
class QPushButton;

/// The common frame of the merge, split and adjustments pages: the controls on the left with the button to the next
/// page below, the image in the middle, and the tool bar for viewing below it.
class PageFrame : public QMainWindow
{
    Q_OBJECT
public:
    /// Takes ownership of the controls, and of the optional strip of photos, which is placed below the tool bar.
    explicit PageFrame(QWidget *controls, QWidget *strip = nullptr, QWidget *parent = nullptr);

    HDRImageViewer *viewer() const { return m_viewer; }
    ImageViewingToolBar *toolBar() const { return m_toolBar; }
    /// The light button, which leads to the next page. Initially disabled, with the text "Process".
    QPushButton *processButton() const { return m_process; }
    /// The lowest row of the left dock. Other buttons can be added beside the light one.
    QWidget *buttonRow() const { return m_buttonRow; }
    /// `hasUnsavedChanges` returns true if closing the program would lose changes, so that the user is asked.
    void setHasUnsavedChanges(std::function<bool()> hasUnsavedChanges) { m_hasUnsavedChanges = std::move(hasUnsavedChanges); }

signals:
    void processClicked();

protected:
    bool event(QEvent *event) override;

private:
    HDRImageViewer *const m_viewer;
    ImageViewingToolBar *const m_toolBar;
    QWidget *const m_buttonRow;
    QPushButton *const m_process;
    std::function<bool()> m_hasUnsavedChanges = [] { return false; };
};
