#pragma once

#include <QPolygonF>

/// The rectangle of a crop in its picture, and how it changes when the user drags it. Pure geometry.
struct CropFrame
{
    /// In three rows from the top left: column = grip % 3, row = grip / 3. Nothing is outside the crop.
    enum Grip { TopLeft, Top, TopRight, Left, Inside, Right, BottomLeft, Bottom, BottomRight, Nothing };

    /// Returns the part of the crop within `reach` of the point. Corners take precedence over sides.
    Grip gripAt(QPointF point, double reach) const;
    /// Returns the crop after `grip` was dragged from one point to another. With Nothing, draws a new crop between
    /// them. Keeps a `ratio` (width / height) other than 0, the opposite side in place, and the crop within the photo.
    CropFrame dragged(Grip grip, QPointF from, QPointF to, double ratio) const;
    /// Returns the crop with `by` pixels added to its width and height, around its centre, as far as there is room.
    CropFrame enlarged(double by, double ratio) const;
    /// Returns a crop of this size, as near to the point as there is room in the photo.
    CropFrame placed(QSizeF size, QPointF centre) const;

    QRectF rect;
    QSizeF picture;
    QPolygonF outline = {}; ///< the photo's corners in the picture, if it is rotated and doesn't fill the picture

private:
    QPolygonF photo() const;
    QRectF grown(const QRectF &from, const QRectF &to) const;
    QRectF inPhoto(const QRectF &wanted, Grip grip, bool keepsShape) const;
};
