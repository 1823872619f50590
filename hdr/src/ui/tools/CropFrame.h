#pragma once

#include <QPointF>
#include <QRectF>

/// A rectangle on a picture that can be turned about its middle: all geometry of the crop tool. Handles are named by the side
/// that they stand on, -1, 0 or 1 in each direction.
struct CropFrame
{
    QPointF centre;
    QSizeF size;
    double angle = 0; ///< clockwise, in degrees

    static CropFrame of(const QRectF &rect, double angle = 0) { return {rect.center(), rect.size(), angle}; }
    /// Before it is turned.
    QRectF rect() const { return {centre.x() - size.width() / 2, centre.y() - size.height() / 2, size.width(), size.height()}; }

    /// Between the picture's places and the frame's own, whose origin is its middle.
    QPointF toFrame(const QPointF &point) const;
    QPointF fromFrame(const QPointF &point) const;
    /// In the frame's own places.
    QPointF handle(int x, int y) const { return {x * size.width() / 2, y * size.height() / 2}; }

    /// The handle goes to the pointer; what lies opposite stays. With `keepRatio` the shape stays, too.
    CropFrame resized(int x, int y, const QPointF &pointer, bool keepRatio) const;
    /// By the way that the pointer goes around the middle.
    CropFrame turned(const QPointF &from, const QPointF &to) const;
    CropFrame withSidesSwapped() const { return {centre, size.transposed(), angle}; }
    /// Shrunk and moved until it lies in the picture. A frame that doesn't stand upright may reach outside.
    CropFrame fitted(const QSizeF &picture, bool keepRatio) const;

    bool operator==(const CropFrame &) const = default;
};
