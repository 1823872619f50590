#pragma once

#include <QPointF>
#include <QRectF>

/// A rectangle on an image that can be rotated about its centre, with all geometry of the crop tool. Each handle is
/// identified by the side on which it is: -1, 0 or 1 in each direction.
struct CropFrame
{
    QPointF centre;
    QSizeF size;
    double angle = 0; ///< clockwise, in degrees

    static CropFrame of(const QRectF &rect, double angle = 0) { return {rect.center(), rect.size(), angle}; }
    /// The rectangle without the rotation.
    QRectF rect() const { return {centre.x() - size.width() / 2, centre.y() - size.height() / 2, size.width(), size.height()}; }

    /// Convert between coordinates of the image and those of the frame, whose origin is its centre.
    QPointF toFrame(const QPointF &point) const;
    QPointF fromFrame(const QPointF &point) const;
    /// In coordinates of the frame.
    QPointF handle(int x, int y) const { return {x * size.width() / 2, y * size.height() / 2}; }

    /// Moves a handle to the pointer. The opposite side stays in place. `keepRatio` keeps the aspect ratio.
    CropFrame resized(int x, int y, const QPointF &pointer, bool keepRatio) const;
    /// Rotates the frame by the angle that the pointer moves around the centre.
    CropFrame turned(const QPointF &from, const QPointF &to) const;
    CropFrame withSidesSwapped() const { return {centre, size.transposed(), angle}; }
    /// Shrinks and moves the frame until it is inside the image. Unless the angle is a multiple of 90 degrees, the
    /// frame may extend outside, and isn't changed.
    CropFrame fitted(const QSizeF &picture, bool keepRatio) const;

    bool operator==(const CropFrame &) const = default;
};
