#include "ui/tools/CropTool.h"

#include "ui/tools/CropBottomToolBar.h"

#include <QAction>
#include <QApplication>
#include <QGraphicsSceneMouseEvent>
#include <QMenu>
#include <QPainter>

namespace {

// In pixels of the screen
constexpr double handleSize = 8;
constexpr double rotateArea = 40;
constexpr double leverLength = 45;

QCursor imageCursor(const char *name)
{
    return QCursor(QPixmap(QStringLiteral(":/resources/images/") + QLatin1String(name)));
}

}

CropTool::CropTool() : m_toolBar(new CropBottomToolBar(this))
{
    setZValue(99);
    setAcceptHoverEvents(true);
    connect(m_toolBar, &CropBottomToolBar::cropApplied, this, &CropTool::apply);
    connect(m_toolBar, &CropBottomToolBar::cropCleared, this, &CropTool::clearByUser);
    connect(m_toolBar, &CropBottomToolBar::cropRotate, this, &CropTool::swapSides);
    connect(m_toolBar, &CropBottomToolBar::gridEnabled, this, &CropTool::toggleGrid);
}

QCursor CropTool::toolCursor() const
{
    return imageCursor("CropCursor.png");
}

QPainterPath CropTool::shape() const
{
    QPainterPath path;
    path.addRect(boundingRect());
    return path;
}

void CropTool::setFrame(const CropFrame &frame)
{
    m_frame = scene() ? frame.fitted(m_target.size(), m_maintainRatio) : frame;
    m_active = true;
    placeToolBar();
    update();
}

void CropTool::changeFrame(const CropFrame &frame)
{
    setFrame(frame);
    emit frameChanged();
}

void CropTool::clear()
{
    m_active = false;
    m_frame = CropFrame::of(m_target);
    placeToolBar();
    update();
}

void CropTool::clearByUser()
{
    clear();
    emit cleared();
}

void CropTool::apply()
{
    if (m_active)
        emit applied();
}

void CropTool::swapSides()
{
    if (m_active)
        changeFrame(m_frame.withSidesSwapped());
}

void CropTool::toggleGrid()
{
    m_gridVisible = !m_gridVisible;
    m_toolBar->gridAction()->setChecked(m_gridVisible);
    update();
}

void CropTool::onTargetRectChanged(const QRectF &rect)
{
    // A frame around the whole image also surrounds the next image.
    const bool isWhole = m_active ? framesWholeImage() : m_target.isEmpty();
    CoveringTool::onTargetRectChanged(rect);
    if (isWhole) {
        changeFrame(CropFrame::of(rect));
    } else if (m_active) {
        changeFrame(m_frame);
    } else {
        clear();
        emit frameChanged();
    }
}

void CropTool::onZoomFactorChanged(int percent)
{
    prepareGeometryChange();
    m_scale = 100.0 / std::max(1, percent);
    placeToolBar();
}

void CropTool::onVisibleSceneRectChanged(const QRectF &rect)
{
    m_visible = rect;
    placeToolBar();
}

void CropTool::placeToolBar()
{
    m_toolBar->setVisible(m_active && !m_drags);
    const QRectF box = QTransform().translate(m_frame.centre.x(), m_frame.centre.y()).rotate(m_frame.angle).translate(-m_frame.centre.x(), -m_frame.centre.y()).mapRect(m_frame.rect());
    m_toolBar->moveCenterBottom(box, m_visible, m_scale);
}

CropTool::Grab CropTool::grabAt(const QPointF &point) const
{
    if (!m_active)
        return {};
    const QPointF own = m_frame.toFrame(point);
    const auto isNear = [&](const QPointF &place, double size) {
        return std::max(std::abs(own.x() - place.x()), std::abs(own.y() - place.y())) <= size / 2 * m_scale;
    };
    for (const int y : {-1, 0, 1}) {
        for (const int x : {-1, 0, 1}) {
            if ((x || y) && isNear(m_frame.handle(x, y), handleSize + 4))
                return {Resize, x, y};
        }
    }
    const QSizeF half = m_frame.size / 2;
    const bool inside = std::abs(own.x()) < half.width() && std::abs(own.y()) < half.height();
    for (const int y : {-1, 1}) {
        for (const int x : {-1, 1}) {
            if (!inside && isNear(m_frame.handle(x, y), rotateArea))
                return {Rotate, x, y};
        }
    }
    if (isNear({0, -leverLength * m_scale}, handleSize + 4))
        return {Rotate};
    // The edges between the handles also resize the frame
    const double edge = 3 * std::max(1.0, m_scale);
    if (std::abs(own.y()) < half.height() && std::abs(std::abs(own.x()) - half.width()) <= edge)
        return {Resize, own.x() < 0 ? -1 : 1, 0};
    if (std::abs(own.x()) < half.width() && std::abs(std::abs(own.y()) - half.height()) <= edge)
        return {Resize, 0, own.y() < 0 ? -1 : 1};
    // A frame around the whole image can't be moved
    return {inside && !framesWholeImage() ? Move : DrawNew};
}

QCursor CropTool::cursorFor(const Grab &grab) const
{
    switch (grab.drag) {
    case DrawNew:
        return toolCursor();
    case Move:
        return imageCursor("MoveCursor.png");
    case Resize:
        if (grab.x && grab.y)
            return grab.x == grab.y ? Qt::SizeFDiagCursor : Qt::SizeBDiagCursor;
        return imageCursor(grab.x ? "deformscalelr.png" : "deformscaleud.png");
    case Rotate:
        if (grab.x == 0)
            return imageCursor("deformr.png");
        return imageCursor(grab.y < 0 ? (grab.x < 0 ? "Rot_nw.png" : "Rot_ne.png") : (grab.x < 0 ? "Rot_sw.png" : "Rot_se.png"));
    }
    return {};
}

void CropTool::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    setCursor(cursorFor(grabAt(event->pos())));
}

void CropTool::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() != Qt::LeftButton)
        return; // the right button opens the menu
    m_grab = grabAt(event->pos());
    m_pressed = m_frame;
}

void CropTool::mouseMoveEvent(QGraphicsSceneMouseEvent *event)
{
    if (!(event->buttons() & Qt::LeftButton))
        return;
    // A click beside the frame doesn't replace it by a few pixels
    const QPoint way = event->screenPos() - event->buttonDownScreenPos(Qt::LeftButton);
    if (!m_drags && m_grab.drag == DrawNew && way.manhattanLength() <= QApplication::startDragDistance())
        return;
    const QPointF from = event->buttonDownPos(Qt::LeftButton), to = event->pos();
    if (!std::exchange(m_drags, true) && m_grab.drag == DrawNew) {
        m_maintainRatio = false;
        emit freeFormStarted();
    }
    // Calculated from the position of the press, so that errors don't accumulate. The frame is fitted into the image
    // when the button is released.
    switch (m_grab.drag) {
    case DrawNew:
        m_frame = CropFrame::of(QRectF(from, to).normalized());
        break;
    case Move:
        m_frame = {m_pressed.centre + to - from, m_pressed.size, m_pressed.angle};
        break;
    case Resize:
        m_frame = m_pressed.resized(m_grab.x, m_grab.y, to, m_maintainRatio);
        break;
    case Rotate:
        m_frame = m_pressed.turned(from, to);
        break;
    }
    m_active = true;
    placeToolBar();
    update();
    emit frameChanged();
}

void CropTool::mouseReleaseEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() == Qt::LeftButton && std::exchange(m_drags, false))
        changeFrame(m_frame);
}

void CropTool::mouseDoubleClickEvent(QGraphicsSceneMouseEvent *event)
{
    if (grabAt(event->pos()).drag != DrawNew)
        apply();
}

void CropTool::contextMenuEvent(QGraphicsSceneContextMenuEvent *event)
{
    auto *menu = new QMenu;
    menu->setAttribute(Qt::WA_DeleteOnClose);
    menu->addAction(tr("Apply"), this, &CropTool::apply);
    menu->addAction(tr("Clear"), this, &CropTool::clearByUser);
    menu->addAction(tr("Rotate Crop Rectangle"), this, &CropTool::swapSides);
    menu->addAction(tr("Rule of Thirds"), this, &CropTool::toggleGrid);
    menu->popup(event->screenPos());
}

void CropTool::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    if (!m_active)
        return;
    const QRectF own(m_frame.handle(-1, -1), m_frame.handle(1, 1));
    QTransform turn;
    turn.translate(m_frame.centre.x(), m_frame.centre.y()).rotate(m_frame.angle);
    QPainterPath outside, inside;
    outside.addRect(m_target);
    inside.addPolygon(turn.map(QPolygonF(own)));
    painter->fillPath(outside.subtracted(inside), QColor(0, 0, 0, 128));

    painter->setCompositionMode(QPainter::CompositionMode_Difference);
    painter->setTransform(turn, true);
    QPen pen(Qt::white, 0, Qt::SolidLine, Qt::SquareCap, Qt::BevelJoin);
    painter->setPen(pen);
    painter->drawRect(own);
    const auto drawHandle = [&](const QPointF &place) {
        const QPointF half(handleSize / 2 * m_scale, handleSize / 2 * m_scale);
        painter->drawRect(QRectF(place - half, place + half));
    };
    for (const int y : {-1, 0, 1}) {
        for (const int x : {-1, 0, 1})
            drawHandle(m_frame.handle(x, y));
    }
    const QPointF lever(0, -leverLength * m_scale);
    drawHandle(lever);
    painter->drawLine(QPointF(), lever);
    if (m_gridVisible) {
        pen.setStyle(Qt::DashLine);
        painter->setPen(pen);
        for (const double third : {-1 / 6.0, 1 / 6.0}) {
            painter->drawLine(QPointF(own.width() * third, own.top()), QPointF(own.width() * third, own.bottom()));
            painter->drawLine(QPointF(own.left(), own.height() * third), QPointF(own.right(), own.height() * third));
        }
    }
}
