#pragma once

#include <QPolygonF>

/// The rectangle of a crop in its picture, and how it follows the pointer. Nothing but arithmetic.
struct CropFrame
{
    /// Three columns and three rows, from the top left corner on.
    enum Grip { TopLeft, Top, TopRight, Left, Inside, Right, BottomLeft, Bottom, BottomRight, Nothing };

    /// What lies within that distance of the point. Corners come first.
    Grip gripAt(QPointF point, double reach) const;
    /// As it is once the pointer has gone from one point to another. With Nothing it is drawn anew between them. A ratio of width to
    /// height other than 0 is kept. What isn't dragged stays, and all of it in the photo.
    CropFrame dragged(Grip grip, QPointF from, QPointF to, double ratio) const;
    /// So much wider and higher around its middle, or as much as there is room.
    CropFrame enlarged(double by, double ratio) const;
    /// Of that size, around the point if there is room.
    CropFrame placed(QSizeF size, QPointF centre) const;

    QRectF rect;
    QSizeF picture;
    QPolygonF outline = {}; ///< where the photo lies in the picture, if it doesn't fill it: the corners of one that is turned

private:
    QPolygonF photo() const;
    QRectF grown(const QRectF &from, const QRectF &to) const;
    QRectF inPhoto(const QRectF &wanted, Grip grip, bool keepsShape) const;
};
