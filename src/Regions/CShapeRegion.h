#pragma once

#include "Regions/CloneOf.h"
#include "Regions/DrawnMask.h"

#include <QList>
#include <QPainterPath>
#include <QUuid>

/// A region whose mask is drawn with hard edges and then blurred by the feather radius. The result is an asset, kept under the
/// region's cache ID, which changes with the shape.
class CShapeRegion : public SettingsRegion
{
public:
    CShapeRegion();

    /// The points are relative to it.
    QPoint pos() const { return m_pos; }
    void setPos(QPoint pos);
    int getFeatherRadius() const { return m_featherRadius; }
    /// Values below 2 leave it as it is.
    void setFeatherRadius(int radius);

    const QList<QPoint> &points() const { return m_points; }
    /// -1 appends, unless the point repeats the last one.
    void addPoint(const QPoint &point, int index);
    /// The next point while the user draws it. Its size isn't known before, so the source of a clone makes room with each.
    void drawTo(QPoint place, QSize photo);
    void setPoint(int index, const QPoint &point);
    void removePoint(int index);

    /// In pixels of the picture at the region's mip level, without the feather.
    QRectF boundingRect() const;

    BString getCacheID() const;
    void resetCacheID() override;

    void applyTransform(const QTransform &transform) override;
    QRectF maskBounds() const override { return drawing().bounds(); }
    MaskReader maskReader(AutoUser &user, int mip, QSize picture) const override;
    /// What the mask is drawn from.
    virtual DrawnMask drawing() const;

protected:
    /// The outline relative to the position.
    virtual QPainterPath outline() const = 0;
    void startAsClone() {}
    void fitForHealing() {}
    QRectF extent() const { return boundingRect(); }
    /// How far a copy has to be moved to lie beside the shape. `way` is the direction, of length 1.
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

    /// A copy for a picture of which each side is halved `mip` times.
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
