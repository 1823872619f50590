#pragma once

#include "ui/viewer/regions/SettingsRegionItem.h"

/// A circle. The effect is full up to the inner line, and fades out towards the outer one.
class CircularRegionItem : public SettingsRegionItem
{
    Q_OBJECT

public:
    using SettingsRegionItem::SettingsRegionItem;
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

protected:
    Grip gripAt(QPointF place) const override;
    QString drag(const Grip &grip, QPointF from, QPointF to) override;
    QString enlarge(double factor) override;
    QRectF outlineRect() const override;

private:
    void setRadii(double inner, double outer);
};
