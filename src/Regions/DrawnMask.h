#pragma once

#include "Regions/RegionMask.h"

#include <QList>
#include <QPolygonF>
#include <QSize>

#include <memory>

/// The data from which the mask of a shape or a painted region is drawn, in pixels of the picture as it was shot.
struct DrawnMask
{
    /// A line along the points, painted with a round brush.
    struct Stroke
    {
        QPolygonF points;
        double radius;
        double softEdge;  ///< half of the edge's width; its middle is at the radius
        double intensity; ///< how far the stroke moves the mask towards the full effect
        bool erases;
    };

    QPolygonF outline;
    int feather = 0; ///< the radius by which the outline is blurred; 0 for a hard edge
    QList<Stroke> strokes;

    /// Returns the level at which to draw the mask for a picture at the mip level. It is coarser if all edges are soft.
    int levelFor(int mip) const;
    /// Draws the mask on all processor cores, but only within one width and height of the picture around it. Throws
    /// std::bad_alloc.
    std::shared_ptr<const RegionMask> draw(int level, QSize picture) const;
    /// The mask is empty outside of these bounds.
    QRectF bounds() const;
};
