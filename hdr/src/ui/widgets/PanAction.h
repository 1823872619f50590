#pragma once

#include <QAction>
#include <QGraphicsView>
#include <QPointer>
#include <QToolButton>

#include <memory>

class HDRImageViewer;

/// A small picture of the photo with a frame around what the viewer shows. Dragging the frame and letting it go pans.
class PanThumbnailView : public QWidget
{
    Q_OBJECT
public:
    PanThumbnailView();

    /// Opens so that the frame lies under the pointer, as far as the screen allows.
    void popUp(const HDRImageViewer &viewer, const QPoint &globalPointer);

signals:
    /// How far the frame has gone from the left and from the top, from 0 to 1.
    void panAtChanged(double x, double y);

protected:
    void paintEvent(QPaintEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;

private:

    QImage m_thumbnail;
    QRect m_frame; ///< in the thumbnail
    bool m_wasMoved = false;
};

/// The hand of a tool bar. Either its button opens the small picture, or it switches dragging on, which a page with tools
/// decides.
class PanAction : public QAction
{
    Q_OBJECT
public:
    explicit PanAction(QObject *parent = nullptr);
    ~PanAction() override;

    void setViewer(HDRImageViewer *viewer);
    /// Whether the button opens the small picture.
    void setShowProxyViewEnable(bool shows);
    /// Goes with the action, if no tool bar has taken it.
    QToolButton *toolButton() const { return m_button; }

public slots:
    void onSetEnabled(bool enabled);
    /// Switches dragging, and shows that.
    void onSetChecked(bool drags);
    /// Switches dragging behind the button's back.
    void onSetDragPolicy(bool drags);

private:
    friend class PanToolButton;
    void popUp(const QPoint &globalPointer);

    QPointer<HDRImageViewer> m_viewer;
    QPointer<QToolButton> m_button;
    const std::unique_ptr<PanThumbnailView> m_popup;
    bool m_popsUp = false;
};
