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

    /// The level at which to draw the mask for a picture at the mip level: a coarser one will do where all edges are soft.
    int levelFor(int mip) const;
    /// Draws the mask, on all processors. Leaves out what lies further outside of the picture than the picture's own size. Throws std::bad_alloc.
    std::shared_ptr<const RegionMask> draw(int level, QSize picture) const;
    /// The mask is empty outside of this.
    QRectF bounds() const;
};
