#pragma once

#include "Regions/CloneOf.h"

#include <QPoint>

/// A circle with the full effect inside the inner radius, and none outside the outer radius.
class CircularSettingsRegion : public SettingsRegion
{
public:
    RegionType type() const override { return Circular; }
    std::unique_ptr<SettingsRegion> duplicate() const override { return std::make_unique<CircularSettingsRegion>(*this); }

    QPoint center;
    int innerRadius() const { return m_innerRadius; }
    int outerRadius() const { return m_outerRadius; }
    /// Makes the outer radius at least 2 larger than the inner one.
    void setRadii(int inner, int outer);
    /// For resizing by the user. Limits the size of regions that heal, and keeps the source of clones beside them.
    void resize(int inner, int outer, QSize photo);

    void savePrefs(int what) const override;
    void loadPrefs() override;
    void applyTransform(const QTransform &transform) override;
    QRectF maskBounds() const override;
    MaskReader maskReader(AutoUser &user, int mip, QSize picture) const override;

protected:
    void startAsClone() { setRadii(25, 45); }
    /// Limits the size, as large areas can't be healed.
    void fitForHealing();
    QRectF extent() const { return maskBounds(); }
    /// Returns the distance, equal in all directions, at which a copy has its full effect outside of the circle.
    double distanceBeside(QPointF) const { return m_innerRadius + m_outerRadius; }
    void writeShape(RegionFields &fields) const override;
    void readShape(const RegionFields &fields) override;

private:
    int m_innerRadius = 75;
    int m_outerRadius = 200;
};

using CircularCloneRegion = CloneOf<CircularSettingsRegion, SettingsRegion::CircularClone, 50>;
