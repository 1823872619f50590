#pragma once

#include "ui/desk/ThumbFilter.h"
#include "ui/thumbnails/layout/ImageLayout.h"
#include "ui/thumbnails/pictures/ThumbThumbAsset.h"

#include <QVarLengthArray>

class QPainter;
class ThumbController;

/// The current state of a cell of the browser. Only created to paint the cell, or to find what is under the pointer.
struct ThumbItem
{
    FilterEntry entry;
    std::shared_ptr<const ThumbPicture> picture; ///< null until it is ready
    QRect cell;
    int side = 0;
    int stackCount = 0; ///< the number of photos in the stack if this is its first one, otherwise 0
    bool isSelected = false;
    bool isTarget = false; ///< the next key of the user is for this photo; see Desk::targets()
    bool isHot = false; ///< the target that is shown and edited
    bool isHovered = false;
    bool showsName = false;
    int hoveredFeature = ImageLayout::NoFeature;

    void paint(QPainter &painter, ThumbController &controller) const;
    int featureAt(QPoint point) const;
    /// The position of the picture.
    QRect imageArea() const;
    /// True if a point is on the picture, its frame or a mark.
    bool isAt(QPoint point) const;
    QString toolTipAt(QPoint point) const;

private:
    struct Flag
    {
        int feature;
        QString badge;
    };
    ImageLayout layout() const;
    /// From right to left.
    QVarLengthArray<Flag, 3> flags() const;
    QString masterBadge() const;
    void paintStars(QPainter &painter, ThumbController &controller, const ImageLayout &layout) const;
    void paintName(QPainter &painter, const ImageLayout &layout) const;
};
