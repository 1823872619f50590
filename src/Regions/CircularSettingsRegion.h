#pragma once

#include "Regions/CloneOf.h"

#include <QPoint>

/// A circle with full effect up to its inner radius, and none from its outer one on.
class CircularSettingsRegion : public SettingsRegion
{
public:
    RegionType type() const override { return Circular; }
    std::unique_ptr<SettingsRegion> duplicate() const override { return std::make_unique<CircularSettingsRegion>(*this); }

    QPoint center;
    int innerRadius() const { return m_innerRadius; }
    int outerRadius() const { return m_outerRadius; }
    /// The outer one is at least 2 more than the inner one.
    void setRadii(int inner, int outer);
    /// By the user's hand: what heals stays as small as it has to be, and what clones keeps its source beside it.
    void resize(int inner, int outer, QSize photo);

    void savePrefs(int what) const override;
    void loadPrefs() override;
    void applyTransform(const QTransform &transform) override;
    QRectF maskBounds() const override;
    MaskReader maskReader(AutoUser &user, int mip, QSize picture) const override;

protected:
    void startAsClone() { setRadii(25, 45); }
    /// Large areas can't be healed.
    void fitForHealing();
    QRectF extent() const { return maskBounds(); }
    /// So far away in any direction, a copy of it has its full effect outside of it.
    double distanceBeside(QPointF) const { return m_innerRadius + m_outerRadius; }
    void writeShape(RegionFields &fields) const override;
    void readShape(const RegionFields &fields) override;

private:
    int m_innerRadius = 75;
    int m_outerRadius = 200;
};

using CircularCloneRegion = CloneOf<CircularSettingsRegion, SettingsRegion::CircularClone, 50>;
