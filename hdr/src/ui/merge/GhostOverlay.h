#pragma once

#include "EngineAdapt/ImageMasks.h"
#include "ui/view/BrushTool.h"

#include <QColor>

/// Shows the areas of a photo that are painted into the merge and out of it.
class GhostOverlay : public QGraphicsItem
{
public:
    GhostOverlay();

    QColor brushInColor;
    QColor brushOutColor;
    /// Sets the masks to show. Call update() after painting into them.
    void setMasks(const ImageMasks &masks);

    QRectF boundingRect() const override { return {QPointF(), m_size}; }
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *option, QWidget *widget) override;

private:
    void paintMask(QPainter *painter, const HDREngine::BaseData<const unsigned char> &mask, const QColor &color) const;

    ImageMasks m_masks;
    QSizeF m_size;
};

/// Reports where a stroke begins. BrushTool reports how it continues.
class GhostBrush : public BrushTool
{
    Q_OBJECT
signals:
    void pressed(const QPoint &point);

protected:
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
};
