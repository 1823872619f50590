#pragma once

#include <QRect>

/// The positions of the marks on a thumbnail, relative to its picture. Marks on the right begin at the corner.
struct ImageLayout
{
    /// The mark under the pointer.
    enum Feature { NoFeature = 0, StarSlot1 = 4, StarSlot5 = 8, StackBadge = 10, PickBadge = 12, LabelBadge = 25 };

    ImageLayout(const QRect &image, int side) : image(image), scale(1 + (side - 100) * 0.635 / 173), unit(int(9 * scale)) {}

    QRect image;
    double scale;
    int unit; ///< side length of a mark

    QRect star(int number) const { return {image.x() + (number - 1) * unit, image.y(), unit, unit}; }
    QRect flag(int fromRight) const { return {image.right() + 1 - fromRight * unit, image.y(), unit, unit}; }
    QRect nameBar() const { return {image.x(), image.bottom() + 1 - unit, image.width(), unit}; }
    QRect masterBadge() const { return {image.right() + 1 - unit, image.bottom() + 1 - unit, unit, unit}; }
    QRect stackBadge() const
    {
        const int side = int(2 * scale * unit);
        return {image.x(), image.bottom() + 1 - unit - side, side, side};
    }
    QRect topShade() const { return {image.x(), image.y(), image.width(), unit * 6 / 5}; }
    QRect bottomShade() const { return {image.x(), image.bottom() + 1 - unit * 6 / 5, image.width(), unit * 6 / 5}; }
};
