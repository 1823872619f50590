/*
 * Draws two masks as translucent tints over the photo and turns a mouse press into the start of a
 * stroke. setMasks() keeps the masks and their size; paint() then samples them once per visible
 * view pixel, the removed areas on top of the added ones.
 */
#include "ui/merge/GhostOverlay.h"

#include <QGraphicsSceneMouseEvent>
#include <QPainter>

GhostOverlay::GhostOverlay()
{
    setZValue(1);
    // Lets mouse presses through to the items below.
    setAcceptedMouseButtons(Qt::NoButton);
}

void GhostOverlay::setMasks(const ImageMasks &masks)
{
    const auto &any = masks.addSection.isNull() ? masks.removeSection : masks.addSection;
    const QSizeF size(any.width(), any.height());
    // boundingRect() depends on m_size, so the scene must be told before the size changes.
    if (size != m_size)
        prepareGeometryChange();
    m_size = size;
    m_masks = masks;
    update();
}

void GhostOverlay::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    paintMask(painter, m_masks.addSection, brushInColor);
    paintMask(painter, m_masks.removeSection, brushOutColor);
}

/// Reads only the pixels that the view shows, so the time doesn't depend on the size of the photo.
void GhostOverlay::paintMask(QPainter *painter, const HDREngine::BaseData<const unsigned char> &mask, const QColor &color) const
{
    const QTransform toView = painter->worldTransform();
    const QRect part = toView.mapRect(boundingRect()).toAlignedRect() & painter->viewport();
    if (mask.isNull() || part.isEmpty())
        return;
    const auto position = [](int pixel, double origin, double scale, int length) {
        // Maps the centre of a view pixel back to the mask: with origin 10 and scale 0.5, pixel 20
        // gives 10.5 / 0.5 = 21. The clamp is needed because toAlignedRect() rounds outwards.
        // Rotation and shear are not taken into account.
        return std::clamp(int((pixel + 0.5 - origin) / scale), 0, length - 1);
    };
    std::vector<int> columns(part.width());
    for (int x = 0; x < part.width(); ++x)
        columns[x] = position(part.left() + x, toView.dx(), toView.m11(), mask.width());
    QImage image(part.size(), QImage::Format_Indexed8);
    QList<QRgb> tints(256);
    // Even a full mask value of 255 gets an alpha of only 178, so the photo stays visible beneath.
    for (int value = 0; value < 256; ++value)
        tints[value] = qRgba(color.red(), color.green(), color.blue(), value * 70 / 100);
    image.setColorTable(tints);
    for (int y = 0; y < part.height(); ++y) {
        const unsigned char *const row = mask.row(position(part.top() + y, toView.dy(), toView.m22(), mask.height()));
        uchar *const line = image.scanLine(y);
        for (int x = 0; x < part.width(); ++x)
            line[x] = row[columns[x]];
    }
    painter->save();
    // The image is already in view pixels and must not be scaled again.
    painter->resetTransform();
    painter->drawImage(part.topLeft(), image);
    painter->restore();
}

void GhostBrush::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    emit pressed(event->pos().toPoint());
    event->accept();
}
