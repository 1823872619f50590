/*
 * Keeps the twelve ranges, writes them as the text of an option, reads them back, and merges an
 * edit of one photo into another. The first six places have fixed centres from 0 to 300 degrees;
 * the others are identified by their centre, where 0 marks a free place. As data() leaves out
 * ranges with default values, setData() restores the defaults before it reads.
 */
#include "Pipe/color/SelectiveColorData.h"

#include "core/image/color/ColorSpaces.h"

#include <QTextStream>

static constexpr int s_formatVersion = 1;

void CSelectiveColorData::initDefaults()
{
    entries.fill({});
    for (int i = 0; i < fixedRanges; ++i)
        entries[size_t(i)].degrees = i * 60;
}

int CSelectiveColorData::indexForHue(double degrees) const
{
    const auto found = std::ranges::find(entries, degrees, &Entry::degrees);
    return found == entries.end() ? -1 : int(found - entries.begin());
}

int CSelectiveColorData::dataIndexForHue(double degrees) const
{
    // Only a fixed range is returned as known. A centre that one of the user's ranges already has
    // still leads to a free place, so change() asks indexForHue() first.
    const int known = indexForHue(degrees);
    if (known >= 0 && known < fixedRanges)
        return known;
    const auto free = std::find_if(entries.begin() + fixedRanges, entries.end(), [](const Entry &entry) { return entry.degrees == 0; });
    return free == entries.end() ? -1 : int(free - entries.begin());
}

void CSelectiveColorData::setColor(int index, const QColor &color)
{
    if (index < fixedRanges || index >= int(entries.size()))
        return;
    Entry &entry = entries[size_t(index)];
    color.getRgb(&entry.red, &entry.green, &entry.blue);
    double saturation = 0, value = 0;
    RGBtoHSV(color.redF(), color.greenF(), color.blueF(), &entry.degrees, &saturation, &value);
}

void CSelectiveColorData::change(const CSelectiveColorData &before, const CSelectiveColorData &after)
{
    for (size_t i = 0; i < fixedRanges; ++i)
        if (after.entries[i] != before.entries[i])
            entries[i] = after.entries[i];
    // Removed ranges go first, which frees their places for the next loop. A range moved from 45
    // to 50 degrees counts as 45 removed and 50 added, so it fits even if all places were taken.
    for (size_t i = fixedRanges; i < entries.size(); ++i) {
        const double hue = before.entries[i].degrees;
        if (const int gone = hue != 0 && after.indexForHue(hue) < 0 ? indexForHue(hue) : -1; gone >= 0)
            entries[size_t(gone)] = Entry();
    }
    for (size_t i = fixedRanges; i < entries.size(); ++i) {
        const Entry &wanted = after.entries[i];
        // An equal entry anywhere in `before` means that the edit left the range alone or only
        // gave it another index.
        if (wanted.degrees == 0 || std::ranges::find(before.entries, wanted) != before.entries.end())
            continue;
        const int known = indexForHue(wanted.degrees), place = known >= 0 ? known : dataIndexForHue(wanted.degrees);
        if (place >= 0)
            entries[size_t(place)] = wanted;
    }
}

QString CSelectiveColorData::data() const
{
    QString text;
    QTextStream stream(&text);
    const CSelectiveColorData defaults;
    for (size_t i = 0; i < entries.size(); ++i) {
        const Entry &entry = entries[i];
        if (entry == defaults.entries[i])
            continue;
        if (text.isEmpty())
            stream << "Version = " << s_formatVersion << '\n' << Qt::flush;
        stream << "Deg = " << entry.degrees << " ; Hue = " << entry.hue << " ; Sat = " << entry.saturation << " ; Lum = " << entry.lightness
               << " ; Window = " << entry.window << " ; Dist = " << entry.softEdge << " ; SatFalloff = " << entry.saturationFalloff
               << " ; ValFalloff = " << entry.lightnessFalloff << " ; Red = " << entry.red << " ; Grn = " << entry.green
               << " ; Blu = " << entry.blue << " ; ShowMask = " << int(entry.showsMask) << " ; \n";
    }
    stream.flush();
    return text;
}

void CSelectiveColorData::setData(const QString &text)
{
    initDefaults();
    const QStringList lines = text.split(u'\n');
    // The number is the third word of "Version = 1". An empty text gives 0 here, and so keeps the
    // defaults.
    if (lines.first().split(u' ', Qt::SkipEmptyParts).value(2).toInt() != s_formatVersion)
        return;
    for (const QString &line : lines.mid(1)) {
        // The position of a value tells its meaning: "Deg = 60 ; Hue = 10 ; …"
        const QStringList words = line.split(u' ', Qt::SkipEmptyParts);
        const auto value = [&](int field) {
            constexpr double most = 1e6; // a limit for damaged files
            // The words are Deg, =, 60, ;, Hue, =, 10, so field 1 is word 2 + 4 * 1 = 6, the 10. A
            // missing word counts as 0.
            const double number = words.value(2 + 4 * field).toDouble();
            return qIsFinite(number) ? std::clamp(number, -most, most) : 0;
        };
        const int index = words.isEmpty() ? -1 : dataIndexForHue(value(0));
        // Reached at the empty line after the last range, or when no place is free for another of
        // the user's ranges.
        if (index < 0)
            return;
        entries[size_t(index)] = {value(0), value(1), value(2), value(3), value(4), value(5), value(6), value(7),
                                  int(value(8)), int(value(9)), int(value(10)), value(11) != 0};
    }
}
