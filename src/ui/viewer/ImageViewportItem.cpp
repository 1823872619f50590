#include "ui/viewer/ImageViewportItem.h"

#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "ui/viewer/ImageItem.h"
#include "ui/viewer/MultiImageView.h"

#include <QApplication>

ImageViewportItem::ImageViewportItem(ImageItem *image, MultiImageView *view) : ViewportItem(image), m_image(image), m_view(view)
{
    takeGeometry();
    connect(image, &ImageItem::geometryChanged, this, [this] {
        takeGeometry();
        follow(false);
        emit imageGeometryChanged();
    });
    connect(image, &ImageItem::refitWanted, this, [this] {
        m_framing.start();
        follow(false);
    });
}

/// Device pixels per logical pixel.
double ImageViewportItem::screenRatio() const
{
    const QList<QGraphicsView *> views = scene() ? scene()->views() : QList<QGraphicsView *>();
    return views.isEmpty() ? qApp->devicePixelRatio() : views.first()->devicePixelRatioF();
}

void ImageViewportItem::takeGeometry() { m_framing.setPhoto(m_image->imageSize(), m_image->turns()); }

void ImageViewportItem::setSize(QSizeF size)
{
    ViewportItem::setSize(size);
    m_framing.setViewport(size, screenRatio());
    if (!std::exchange(m_isFramed, true))
        m_framing.start();
    follow(false);
}

void ImageViewportItem::setFraming(const Framing::State &state)
{
    m_isFramed = true;
    m_framing.setState(state);
    follow(false);
}

/// Shows the photo with its current framing.
void ImageViewportItem::follow(bool animated)
{
    if (!m_isFramed)
        return;
    const double ratio = screenRatio();
    const QTransform transform = m_framing.transform();
    showContent(transform, animated && Preferences::current()->doImageViewZoomAnimation);
    m_image->viewportChanged((size() * ratio).toSize(), transform * QTransform::fromScale(ratio, ratio));
    emit framingChanged();
}

// --- Viewports that are moved together

static bool isLocked()
{
    const bool isHeldBack = QApplication::keyboardModifiers() == (Qt::ControlModifier | Qt::AltModifier) && QApplication::mouseButtons();
    return Preferences::current()->lockZoom && !isHeldBack;
}

QList<ImageViewportItem *> ImageViewportItem::movedTogether()
{
    return isLocked() ? m_view->items() : QList{this};
}

void ImageViewportItem::reframe(const std::function<void(Framing &)> &change, bool animated)
{
    for (ImageViewportItem *const item : movedTogether()) {
        change(item->m_framing);
        item->follow(animated);
    }
}

/// Returns the level for all viewports. If this photo reaches its lowest level, all others go to theirs.
int ImageViewportItem::wanted(int level) const { return level <= m_framing.lowestLevel() ? ZoomLevels::lowest : level; }

void ImageViewportItem::dragged(QPointF by)
{
    const double scale = m_framing.zoom() / screenRatio();
    reframe([=](Framing &framing) { framing.move(-by / scale); }, false);
}

void ImageViewportItem::wheelTurned(int notches, QPointF at)
{
    const bool upZoomsIn = globals->settings.value(QStringLiteral("Preferences/wheelUpZoomsIn"), true).toBool();
    const int level = wanted(m_framing.level() + (upZoomsIn ? notches : -notches));
    reframe([=](Framing &framing) { framing.setLevel(level, at); }, true);
}

void ImageViewportItem::doubleClicked(QPointF at) { toggleFit(at); }

// --- Commands

void ImageViewportItem::setZoomIndex(int level)
{
    if (level != m_framing.level())
        reframe([level = wanted(level)](Framing &framing) { framing.setLevel(level); }, true);
}

void ImageViewportItem::incrementZoom() { setZoomIndex(m_framing.level() + 1); }

void ImageViewportItem::decrementZoom() { setZoomIndex(m_framing.level() - 1); }

void ImageViewportItem::doViewportCenterChanged(QPointF point, int level)
{
    if (!isLocked() && m_view->items().size() > 1)
        return;
    const QPointF turned = Framing::turned(m_image->imageSize(), m_image->turns()).map(point);
    const QSizeF size = m_framing.turnedSize();
    setFraming({false, false, level, {turned.x() / size.width(), turned.y() / size.height()}});
}

void ImageViewportItem::setZoomOneToOne() { reframe(&Framing::showOneToOne, true); }

void ImageViewportItem::setZoomFit() { reframe(&Framing::fit, true); }

void ImageViewportItem::toggleZoomOneToOne()
{
    const bool isOneToOne = !m_framing.isFitted() && m_framing.level() == 0;
    reframe([=](Framing &framing) { isOneToOne ? framing.goBack() : framing.showOneToOne(); }, true);
}

void ImageViewportItem::toggleZoomFit() { toggleFit({}); }

void ImageViewportItem::toggleFit(std::optional<QPointF> toMiddle)
{
    const bool isFitted = m_framing.isFitted();
    reframe([=](Framing &framing) { isFitted ? framing.goBack(toMiddle) : framing.fit(); }, true);
}
