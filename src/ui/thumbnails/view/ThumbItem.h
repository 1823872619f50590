#pragma once

#include "ui/desk/ThumbFilter.h"
#include "ui/thumbnails/layout/ImageLayout.h"
#include "ui/thumbnails/pictures/ThumbThumbAsset.h"

#include <QVarLengthArray>

class QPainter;
class ThumbController;

/// A cell of the browser, as it is now: made to paint it, or to find what the pointer is on, and gone afterwards.
struct ThumbItem
{
    FilterEntry entry;
    std::shared_ptr<const ThumbPicture> picture; ///< null until it has come
    QRect cell;
    int side = 0;
    int stackCount = 0; ///< of the stack's photos, if this is its first
    bool isSelected = false;
    bool isTarget = false; ///< of the user's next key; see Desk::targets()
    bool isHot = false; ///< the one of them that is shown and edited
    bool isHovered = false;
    bool showsName = false;
    int hoveredFeature = ImageLayout::NoFeature;

    void paint(QPainter &painter, ThumbController &controller) const;
    int featureAt(QPoint point) const;
    /// Where its picture is.
    QRect imageArea() const;
    /// Whether a point is on the picture, with its frame, or on a mark.
    bool isAt(QPoint point) const;
    QString toolTipAt(QPoint point) const;

private:
    struct Flag
    {
        int feature;
        QString badge;
    };
    ImageLayout layout() const;
    /// From the right.
    QVarLengthArray<Flag, 3> flags() const;
    QString masterBadge() const;
    void paintStars(QPainter &painter, ThumbController &controller, const ImageLayout &layout) const;
    void paintName(QPainter &painter, const ImageLayout &layout) const;
};
