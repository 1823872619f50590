#include "Regions/CircularSettingsRegion.h"

#include "Regions/MaskKernels.h"

void CircularSettingsRegion::setRadii(int inner, int outer)
{
    m_innerRadius = qBound(0, inner, 1 << 20);
    m_outerRadius = qBound(m_innerRadius + 2, outer, 1 << 21);
}

void CircularSettingsRegion::resize(int inner, int outer, QSize photo)
{
    const int before = m_innerRadius + m_outerRadius;
    setRadii(inner, outer);
    auto *const clone = dynamic_cast<ICloneRegion *>(this);
    if (!clone)
        return;
    clone->setCompositionMode(clone->compositionMode());
    if (m_innerRadius + m_outerRadius > before)
        clone->keepSourceApart(photo);
}

void CircularSettingsRegion::savePrefs(int what) const
{
    if (what != 0)
        return;
    RegionTexts::setPreference(*this, "rad1", m_innerRadius);
    RegionTexts::setPreference(*this, "rad2", m_outerRadius);
}

void CircularSettingsRegion::loadPrefs()
{
    setRadii(RegionTexts::preference(*this, "rad1", m_innerRadius), RegionTexts::preference(*this, "rad2", m_outerRadius));
}

void CircularSettingsRegion::applyTransform(const QTransform &transform)
{
    center = transform.map(center);
    setRadii(transformedLength(m_innerRadius, transform), transformedLength(m_outerRadius, transform));
}

QRectF CircularSettingsRegion::maskBounds() const
{
    const QPoint reach(m_outerRadius, m_outerRadius);
    return QRectF(QPointF(center - reach), QPointF(center + reach));
}

void CircularSettingsRegion::fitForHealing()
{
    constexpr int largestRadius = 50, widestEdge = 75;
    const int inner = qMin(m_innerRadius, largestRadius);
    setRadii(inner, qMin(m_outerRadius, inner + widestEdge));
}

SettingsRegion::MaskReader CircularSettingsRegion::maskReader(AutoUser &, int, QSize) const
{
    return [center = QPointF(center), outer = m_outerRadius, slope = 1.0 / (m_outerRadius - m_innerRadius)](QPointF first, QPointF step, int count, quint16 *values) {
        const QPointF from = first - center;
        MaskKernels::circle(from.x(), from.y(), step.x(), step.y(), count, outer, slope, values);
    };
}

void CircularSettingsRegion::writeShape(RegionFields &fields) const
{
    fields.add("center", RegionTexts::fromPoints({center}));
    fields.add("rad1", m_innerRadius);
    fields.add("rad2", m_outerRadius);
}

void CircularSettingsRegion::readShape(const RegionFields &fields)
{
    center = RegionTexts::point(fields, "center", center);
    setRadii(fields.number("rad1", m_innerRadius), fields.number("rad2", m_outerRadius));
}
