#pragma once

#include <QAction>
#include <QGraphicsView>
#include <QPointer>
#include <QToolButton>

#include <memory>

class HDRImageViewer;

/// A small image of the photo, with a frame around the visible part. Dragging the frame and releasing it pans.
class PanThumbnailView : public QWidget
{
    Q_OBJECT
public:
    PanThumbnailView();

    /// Opens with the frame under the pointer, if there is enough space on the screen.
    void popUp(const HDRImageViewer &viewer, const QPoint &globalPointer);

signals:
    /// The position of the frame from the left and from the top, from 0 to 1.
    void panAtChanged(double x, double y);

protected:
    void paintEvent(QPaintEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;

private:

    QImage m_thumbnail;
    QRect m_frame; ///< in pixels of the thumbnail
    bool m_wasMoved = false;
};

/// The pan action of a tool bar. Its button either opens the small image, or is one of the page's tools. In this case
/// the page switches dragging on.
class PanAction : public QAction
{
    Q_OBJECT
public:
    explicit PanAction(QObject *parent = nullptr);
    ~PanAction() override;

    void setViewer(HDRImageViewer *viewer);
    /// `shows`: true if the button opens the small image.
    void setShowProxyViewEnable(bool shows);
    /// Deleted with the action, or earlier with the tool bar that contains it.
    QToolButton *toolButton() const { return m_button; }

public slots:
    void onSetEnabled(bool enabled);
    /// Switches dragging, and checks or unchecks the button.
    void onSetChecked(bool drags);
    /// Switches dragging, but always unchecks the button.
    void onSetDragPolicy(bool drags);

private:
    friend class PanToolButton;
    void popUp(const QPoint &globalPointer);

    QPointer<HDRImageViewer> m_viewer;
    QPointer<QToolButton> m_button;
    const std::unique_ptr<PanThumbnailView> m_popup;
    bool m_popsUp = false;
};
