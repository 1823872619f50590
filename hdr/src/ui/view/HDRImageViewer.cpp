/*
 * Displays a pivot's scene and keeps zoom, scrolling and drag mode in step with the image and the
 * window. While m_fitted is set, a new image, a resize or showing the widget leads to fit();
 * zoomView() ends that state. Both scale through scaleTo(), which also decides whether the mouse
 * can pan. After changes of zoom, scrolling or size, tellTool() passes the zoom and the visible
 * area to the attached tool.
 */
#include "ui/view/HDRImageViewer.h"

#include "base/HDRException.h"
#include "ui/view/HDRImageScenePivot.h"
#include "ui/view/HDRTool.h"

#include <QScrollBar>
#include <QWheelEvent>

HDRImageViewer::HDRImageViewer(QWidget *parent) : QGraphicsView(parent)
{
    setMouseTracking(true);
    setViewportUpdateMode(FullViewportUpdate);
    setAlignment(Qt::AlignCenter);
    setOptimizationFlag(DontAdjustForAntialiasing);
    connect(horizontalScrollBar(), &QScrollBar::valueChanged, this, &HDRImageViewer::tellTool);
    connect(verticalScrollBar(), &QScrollBar::valueChanged, this, &HDRImageViewer::tellTool);
}

void HDRImageViewer::setHDRImageScenePivot(HDRImageScenePivot *pivot)
{
    if (pivot == m_pivot)
        return;
    // Otherwise the former scene's images would still trigger this viewer.
    if (m_pivot)
        m_pivot->getHDRScene()->disconnect(this);
    const bool showed = m_pivot;
    m_pivot = pivot;
    setScene(pivot ? pivot->getHDRScene() : nullptr);
    if (!pivot) {
        if (showed) {
            emit imageViewingEnabled(false);
            emit panEnabled(false);
        }
        return;
    }
    connect(pivot->getHDRScene(), &HDRImageScene::imageSet, this, &HDRImageViewer::onImageSet);
    connect(pivot->getHDRScene(), &HDRImageScene::needChangeVisibleSceneRect, this, &HDRImageViewer::tellTool);
    onImageSet();
}

QSize HDRImageViewer::viewingImageSize() const
{
    return m_pivot ? m_pivot->getHDRScene()->imageRect().size().toSize() : QSize();
}

void HDRImageViewer::setDragPolicy(bool drags)
{
    m_drags = drags;
    updatePanning();
}

void HDRImageViewer::onImageSet()
{
    const bool shows = !viewingImageSize().isEmpty();
    // A hidden viewer isn't fitted yet; showEvent() makes up for it.
    if (shows && isVisible()) {
        if (m_fitted)
            fit();
        else
            updatePanning();
        tellTool();
    }
    emit imageViewingEnabled(shows);
    emit passivelyImageChanged();
}

void HDRImageViewer::fitWindow()
{
    if (!m_pivot)
        throw LogicException(QStringLiteral("no scene can be scrolled"));
    m_fitted = true;
    fit();
}

void HDRImageViewer::fit()
{
    const QSizeF image = viewingImageSize();
    if (image.isEmpty())
        return;
    // A view of 1040 x 640 with margin 20 leaves 1000 x 600. For a 4000 x 3000 image, the smaller
    // of 0.25 and 0.2 lets both sides fit.
    const double scale = std::min((width() - 2 * m_fitMargin) / image.width(), (height() - 2 * m_fitMargin) / image.height());
    // Happens when the margins take up the whole widget.
    if (scale <= 0)
        return;
    scaleTo(scale);
    m_fitted = m_keepsFit;
    // Rounded down: a scale of 0.257 is reported as 25, while the view keeps the exact scale.
    const quint32 percent = quint32(100 * scale);
    if (percent != std::exchange(m_zoomFactor, percent))
        emit passivelyZoomFactorChanged(percent);
    // Scrolling within scaleTo() may have told the tool the old percentage, so it is told again.
    tellTool();
    emit fitWindowChecked(true);
}

void HDRImageViewer::zoomView(quint32 percent)
{
    if (percent == m_zoomFactor || percent == 0)
        return;
    // Set before scaling, because centerOn() can move the scroll bars, which makes tellTool()
    // report this value.
    m_zoomFactor = percent;
    scaleTo(percent / 100.0);
    if (std::exchange(m_fitted, false))
        emit fitWindowChecked(false);
    tellTool();
}

void HDRImageViewer::scaleTo(double scale)
{
    // The centre that the view has stored may be older than the image.
    const QPointF centre = mapToScene(viewport()->rect()).boundingRect().center();
    // The centre was taken under the old scale; centerOn() brings it back under the new one.
    setTransform(QTransform::fromScale(scale, scale));
    centerOn(centre);
    updatePanning();
}

void HDRImageViewer::updatePanning()
{
    // The scene's area in viewport pixels. Overflow in one direction is enough to allow panning.
    const QRect picture = mapFromScene(sceneRect()).boundingRect();
    const bool pans = m_drags && (picture.width() > viewport()->width() || picture.height() > viewport()->height());
    setDragMode(pans ? ScrollHandDrag : NoDrag);
    emit panEnabled(pans);
}

void HDRImageViewer::tellTool()
{
    HDRTool *const tool = m_pivot ? m_pivot->getHDRScene()->attachedTool() : nullptr;
    if (!tool)
        return;
    tool->onZoomFactorChanged(int(m_zoomFactor));
    tool->onVisibleSceneRectChanged(mapToScene(viewport()->rect()).boundingRect());
}

void HDRImageViewer::resizeEvent(QResizeEvent *event)
{
    QGraphicsView::resizeEvent(event);
    if (m_fitted)
        fit();
    // Needed even after the fit, since fit() returns early without an image, and isn't called at
    // all once the user has zoomed.
    tellTool();
}

void HDRImageViewer::showEvent(QShowEvent *event)
{
    QGraphicsView::showEvent(event);
    if (m_fitted)
        fit();
}

void HDRImageViewer::wheelEvent(QWheelEvent *event)
{
    if (m_takesWheel)
        QGraphicsView::wheelEvent(event);
    else
        event->ignore();
}
