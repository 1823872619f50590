#pragma once

#include "Regions/RegionMask.h"

#include <QList>
#include <QPolygonF>
#include <QSize>

#include <memory>

/// What the mask of a shape or a painted region is drawn from, in pixels of the picture as it was shot.
struct DrawnMask
{
    /// Along the points, with a round brush.
    struct Stroke
    {
        QPolygonF points;
        double radius;
        double softEdge;  ///< half of its width, around the radius
        double intensity; ///< how far it moves the mask towards full effect
        bool erases;
    };

    QPolygonF outline;
    int feather = 0; ///< how softly the outline ends, as a radius; 0 is a hard edge
    QList<Stroke> strokes;

    /// As fine as the picture is at the mip level, but never finer than the soft edges are worth.
    int levelFor(int mip) const;
    /// On all processors. What lies further away than the picture is large is left out. Throws std::bad_alloc.
    std::shared_ptr<const RegionMask> draw(int level, QSize picture) const;
    /// Nothing lies outside.
    QRectF bounds() const;
};
