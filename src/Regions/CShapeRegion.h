#pragma once

#include "Regions/CloneOf.h"
#include "Regions/DrawnMask.h"

#include <QList>
#include <QPainterPath>
#include <QUuid>

/// A region whose mask is drawn with hard edges and then blurred by the feather radius. The result is an asset, which
/// is cached by the region's cache ID. A change of the shape also changes this ID.
class CShapeRegion : public SettingsRegion
{
public:
    CShapeRegion();

    /// The position, to which all points are relative.
    QPoint pos() const { return m_pos; }
    void setPos(QPoint pos);
    int getFeatherRadius() const { return m_featherRadius; }
    /// Ignores values below 2.
    void setFeatherRadius(int radius);

    const QList<QPoint> &points() const { return m_points; }
    /// Adds the point at the end if `index` is -1, unless it repeats the last one.
    void addPoint(const QPoint &point, int index);
    /// Adds the next point while the user is drawing. If the region clones, moves its source away as the region grows.
    void addDrawnPoint(QPoint place, QSize photo);
    void setPoint(int index, const QPoint &point);
    void removePoint(int index);

    /// In pixels of the picture at the region's mip level, without the feather.
    QRectF boundingRect() const;

    BString getCacheID() const;
    void resetCacheID() override;

    void applyTransform(const QTransform &transform) override;
    QRectF maskBounds() const override { return drawing().bounds(); }
    MaskReader maskReader(AutoUser &user, int mip, QSize picture) const override;
    /// Returns what the mask is drawn from.
    virtual DrawnMask drawing() const;

protected:
    /// Returns the outline relative to the position.
    virtual QPainterPath outline() const = 0;
    void startAsClone() {}
    void fitForHealing() {}
    QRectF extent() const { return boundingRect(); }
    /// Returns how far a copy must be moved to be beside the shape. `way`: the direction, with the length 1.
    double distanceBeside(QPointF way) const;
    void writeShape(RegionFields &fields) const override;
    void readShape(const RegionFields &fields) override;

    QList<QPoint> m_points;

private:
    QPoint m_pos;
    int m_featherRadius = 40;
    int m_mip = 0;
    QUuid m_cacheID;

public:
    // --- Neither program uses what follows

    /// Returns a copy for a picture of which each side was halved `mip` times.
    std::unique_ptr<CShapeRegion> createMipShape(int mip) const;

protected:
    virtual void scale(double factor);
};

class CPolygonRegion : public CShapeRegion
{
public:
    RegionType type() const override { return Polygon; }
    std::unique_ptr<SettingsRegion> duplicate() const override { return std::make_unique<CPolygonRegion>(*this); }

protected:
    QPainterPath outline() const override;
};

/// A closed curve that runs smoothly through its points.
class CBezierRegion : public CShapeRegion
{
public:
    RegionType type() const override { return Bezier; }
    std::unique_ptr<SettingsRegion> duplicate() const override { return std::make_unique<CBezierRegion>(*this); }

protected:
    QPainterPath outline() const override;
};

using PolygonCloneRegion = CloneOf<CPolygonRegion, SettingsRegion::PolygonClone, 50>;
using BezierCloneRegion = CloneOf<CBezierRegion, SettingsRegion::BezierClone, 200>;
