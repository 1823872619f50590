/*
 * Maps each item's own rectangle to a target rectangle through the item's transform, so the paint
 * methods can draw in base coordinates. Setters that change only the content just request a
 * repaint.
 */
#include "spare/thumbnails/BGraphicsItem.h"

#include <QPainter>

void BGraphicsItem::setBoundingRect(const QRectF &base)
{
    // Qt requires this call before boundingRect() changes, or the scene's index becomes stale.
    prepareGeometryChange();
    m_base = base;
    setRect(m_target);
}

void BGraphicsItem::setRect(const QRectF &target)
{
    m_target = target;
    if (m_base.isEmpty())
        return; // nothing to draw
    // Applied from left to right. With base (-50, -50, 100, 100) and target (10, 20, 200, 50), the
    // corner (50, 50) becomes (100, 100), then (200, 50), then (210, 70).
    setTransform(QTransform::fromTranslate(-m_base.x(), -m_base.y())
        * QTransform::fromScale(target.width() / m_base.width(), target.height() / m_base.height())
        * QTransform::fromTranslate(target.x(), target.y()));
}

void SimpleImageItem::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    painter->drawImage(boundingRect(), m_image);
}

void SvgItem::setRenderer(QSvgRenderer *renderer)
{
    m_renderer = renderer;
    update();
}

void SvgItem::setElement(const QString &element)
{
    m_element = element;
    update();
}

void SvgItem::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    if (!m_renderer)
        return;
    if (m_element.isEmpty())
        m_renderer->render(painter, boundingRect());
    else
        m_renderer->render(painter, m_element, boundingRect());
}

void TextItem::setText(const QString &text)
{
    m_text = text;
    update();
}

void TextItem::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    painter->save();
    const QTransform place = painter->worldTransform();
    // Keeps only the position, which drops the zoom.
    painter->setWorldTransform(QTransform::fromTranslate(place.dx(), place.dy()));
    QFont font = painter->font();
    font.setPointSize(7);
    font.setStyleStrategy(QFont::PreferAntialias);
    painter->setFont(font);
    painter->setPen(Qt::black);
    // Lies one unit left of and below the white text, as its shadow.
    painter->drawText(-45, 0, m_text);
    painter->setPen(Qt::white);
    painter->drawText(-44, -1, m_text);
    painter->restore();
}
