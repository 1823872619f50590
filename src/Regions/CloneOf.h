#pragma once

#include "Regions/ICloneRegion.h"
#include "Regions/RegionTexts.h"
#include "settings/model/SettingsRegion.h"

#include <QTransform>

#include <cmath>

/// A region of the heal and clone tools: a plain shape that also has a source for its pixels.
template<class Shape, SettingsRegion::RegionType kind, int defaultOffset>
class CloneOf : public Shape, public ICloneRegion
{
public:
    CloneOf() : ICloneRegion({defaultOffset, defaultOffset}) { Shape::startAsClone(); }

    SettingsRegion::RegionType type() const override { return kind; }
    std::unique_ptr<SettingsRegion> duplicate() const override { return std::make_unique<CloneOf>(*this); }

    void setCompositionMode(eCompositionMode mode) override
    {
        m_compositionMode = mode;
        if (mode == Heal)
            Shape::fitForHealing();
    }
    void applyTransform(const QTransform &transform) override
    {
        Shape::applyTransform(transform);
        m_offset = transform.map(m_offset) - transform.map(QPoint());
        setCompositionMode(m_compositionMode); // limits the size
    }
    void swapOffset() override
    {
        if (m_compositionMode == Heal)
            return;
        Shape::applyTransform(QTransform::fromTranslate(m_offset.x(), m_offset.y()));
        m_offset = -m_offset;
    }
    void keepSourceApart(QSize photo) override
    {
        const double distance = std::hypot(m_offset.x(), m_offset.y());
        if (distance == 0)
            return; // placed there by the user
        const QPointF way = QPointF(m_offset) / distance;
        const QRectF source = Shape::extent().translated(m_offset);
        double further = Shape::distanceBeside(way) - distance;
        if (way.x() != 0)
            further = std::min(further, (way.x() > 0 ? photo.width() - source.right() : source.left()) / std::abs(way.x()));
        if (way.y() != 0)
            further = std::min(further, (way.y() > 0 ? photo.height() - source.bottom() : source.top()) / std::abs(way.y()));
        if (further > 0)
            m_offset = (way * (distance + further)).toPoint();
    }

    void savePrefs(int what) const override
    {
        Shape::savePrefs(what);
        if (what == 1)
            RegionTexts::setPreference(*this, "compositionMode", m_compositionMode);
    }
    void loadPrefs() override
    {
        Shape::loadPrefs();
        setCompositionMode(RegionTexts::preference(*this, "compositionMode", Clone) == Heal ? Heal : Clone);
    }

protected:
    void writeShape(RegionFields &fields) const override
    {
        Shape::writeShape(fields);
        fields.add("cloneOffset", RegionTexts::fromPoints({m_offset}));
        fields.add("compositionMode", int(m_compositionMode));
    }
    void readShape(const RegionFields &fields) override
    {
        Shape::readShape(fields);
        m_offset = RegionTexts::point(fields, "cloneOffset", m_offset);
        setCompositionMode(fields.number("compositionMode", m_compositionMode) == Heal ? Heal : Clone);
    }
};
