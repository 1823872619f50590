/*
 * Converts points to text and back, and keeps numbers as preferences for each type of region.
 */
#include "Regions/RegionTexts.h"

#include "core/settings/Globals.h"
#include "settings/model/SettingsRegion.h"

QString RegionTexts::fromPoints(const QList<QPoint> &points)
{
    QString text;
    for (const QPoint point : points) {
        if (!text.isEmpty())
            text += u' ';
        text += QString::number(point.x()) + u',' + QString::number(point.y());
    }
    return text;
}

QList<QPoint> RegionTexts::toPoints(const QString &text)
{
    QList<QPoint> points;
    for (const QStringView pair : QStringView(text).split(u' ', Qt::SkipEmptyParts)) {
        const qsizetype comma = pair.indexOf(u',');
        bool hasX = false, hasY = false;
        constexpr int farthest = 1 << 24; // far outside of any picture, but still within the range of the masks
        // A number that can't be read gives 0 here, but its flag drops the pair below. Large
        // numbers are limited, so 99999999 becomes 16777216.
        const QPoint point(qBound(-farthest, pair.left(comma).toInt(&hasX), farthest), qBound(-farthest, pair.mid(comma + 1).toInt(&hasY), farthest));
        if (comma > 0 && hasX && hasY)
            points.append(point);
    }
    return points;
}

QPoint RegionTexts::point(const RegionFields &fields, const char *name, QPoint otherwise)
{
    // A missing field counts as an empty text, so it gives `otherwise`, as does a text without any
    // readable pair.
    return toPoints(fields.find(name).value_or(QString())).value(0, otherwise);
}

static QString regionPreferenceKey(const SettingsRegion &region, const char *name)
{
    // regionText() isn't translated, so the keys don't depend on the language. For a circle they
    // begin with regions/Circular/.
    return QLatin1String("regions/") + region.regionText() + u'/' + QLatin1String(name);
}

int RegionTexts::preference(const SettingsRegion &region, const char *name, int otherwise)
{
    // Without globals there are no stored values, so the caller's default applies.
    return globals ? globals->settings.value(regionPreferenceKey(region, name), otherwise).toInt() : otherwise;
}

void RegionTexts::setPreference(const SettingsRegion &region, const char *name, int value)
{
    if (globals)
        globals->settings.setValue(regionPreferenceKey(region, name), value);
}
