/*
 * One table ties each type of region to its untranslated text, its names and the function that
 * creates it. create() looks up a kind by its text, while the other methods find it by the
 * region's type, so a new type must be added to the table before they can handle it.
 */
#include "Regions/CBrushRegion.h"
#include "Regions/CircularSettingsRegion.h"

#include <QCoreApplication>

namespace {

struct RegionKind
{
    SettingsRegion::RegionType type;
    const char *text;
    const char *genericName;
    std::unique_ptr<SettingsRegion> (*create)();
    // Stays null for kinds that can't heal. shownName() needs it for those that can.
    const char *healingName = nullptr;
};

template<class Region> std::unique_ptr<SettingsRegion> makeRegion() { return std::make_unique<Region>(); }

// QT_TRANSLATE_NOOP only marks the names. They are translated on each request, so they follow a
// change of language. The plain texts are also part of the preference keys, so changing one loses
// the values stored under it.
const RegionKind regionKinds[] = {
    {SettingsRegion::Circular, "Circular", QT_TRANSLATE_NOOP("SettingsRegion", "Circle"), makeRegion<CircularSettingsRegion>},
    {SettingsRegion::Polygon, "Polygon", QT_TRANSLATE_NOOP("SettingsRegion", "Polygon"), makeRegion<CPolygonRegion>},
    {SettingsRegion::Bezier, "Bezier", QT_TRANSLATE_NOOP("SettingsRegion", "Curve"), makeRegion<CBezierRegion>},
    {SettingsRegion::Brush, "Brush", QT_TRANSLATE_NOOP("SettingsRegion", "Brush"), makeRegion<CBrushRegion>},
    {SettingsRegion::PolygonClone, "PolygonClone", QT_TRANSLATE_NOOP("SettingsRegion", "Polygon Clone"), makeRegion<PolygonCloneRegion>,
     QT_TRANSLATE_NOOP("SettingsRegion", "Polygon Heal")},
    {SettingsRegion::BezierClone, "BezierClone", QT_TRANSLATE_NOOP("SettingsRegion", "Curve Clone"), makeRegion<BezierCloneRegion>,
     QT_TRANSLATE_NOOP("SettingsRegion", "Curve Heal")},
    {SettingsRegion::CircularClone, "CircleClone", QT_TRANSLATE_NOOP("SettingsRegion", "Circle Clone"), makeRegion<CircularCloneRegion>,
     QT_TRANSLATE_NOOP("SettingsRegion", "Circle Heal")},
};

// The type must be in the table, since the result isn't compared with its end.
const RegionKind &kindOf(const SettingsRegion &region)
{
    return *std::ranges::find(regionKinds, region.type(), &RegionKind::type);
}

}

std::unique_ptr<SettingsRegion> SettingsRegion::create(const QString &regionText)
{
    for (const RegionKind &kind : regionKinds) {
        if (regionText.compare(QLatin1String(kind.text), Qt::CaseInsensitive) == 0)
            return kind.create();
    }
    return nullptr;
}

QString SettingsRegion::regionText() const
{
    return QLatin1String(kindOf(*this).text);
}

BString SettingsRegion::genericName() const
{
    return QCoreApplication::translate("SettingsRegion", kindOf(*this).genericName);
}

BString SettingsRegion::shownName() const
{
    const auto *const clone = dynamic_cast<const ICloneRegion *>(this);
    const QString generic = genericName();
    // Only a name that begins with the generic one is changed: in English, "Circle Clone 2"
    // becomes "Circle Heal 2".
    if (!clone || clone->compositionMode() != ICloneRegion::Heal || !m_name.startsWith(generic))
        return m_name;
    return QCoreApplication::translate("SettingsRegion", kindOf(*this).healingName) + m_name.mid(generic.size());
}
