/*
 * Turns the stored names of the metadata tree into text for the user. An item's type and its chain
 * of parents decide how its name is read, since the same number can be a rating, a month or an
 * hour. The text for the tree adds the count to the value, and the text for use elsewhere climbs
 * the parents to add the field, the rest of the date or the upper keywords.
 */
#include "ui/metadata/BrowseItem.h"

#include "core/settings/Preferences.h"
#include "core/values/ShownTexts.h"
#include "options/keys/ExifFields.h"
#include "options/texts/BModulator.h"

// The root has an empty name and no parent, so its path is empty and the paths below it start with
// ";". The path is fixed here and doesn't follow later changes.
BrowseItem::BrowseItem(const QString &name, BrowseItem *parent, const QString &type)
    : name(name)
    , path(parent ? parent->path + u';' + name : name)
    , type(type)
    , parent(parent)
{
}

bool BrowseItem::isField() const
{
    // The separators after the first give the depth: ";EXIF;Lens" has 1 and is a field,
    // ";EXIF;Lens;50 mm" has 2 and is a value. IPTC has one more level, as its fields are in
    // groups.
    const qsizetype above = path.count(u';') - 1;
    return path.startsWith(QLatin1String(";IPTC;")) ? above <= 2 : path.startsWith(QLatin1String(";EXIF;")) && above == 1;
}

/// Returns the date from this item up to the year: hour, day, month, year.
QStringList BrowseItem::datePartsUp() const
{
    QStringList parts;
    for (const BrowseItem *item = this; item && item->type == QLatin1String("DATETIME"); item = item->parent)
        parts += item->name;
    return parts;
}

static bool isEnglish() { return Preferences::current()->language == 0; }

static QString hourText(int hour) { return isEnglish() ? QString(BModulator().timeString(hour)) : QStringLiteral("%1:00").arg(hour); }

QString BrowseItem::valueText() const
{
    const BModulator texts;
    const int number = name.toInt();
    if (is("RATING")) {
        // Must come before the numeric cases, because toInt() makes 0 of a text and the row would
        // read "Zero Stars".
        if (name.contains(QLatin1String("Unrated")))
            return tr("Unrated");
        if (number < 0) // other programs mark rejected photos like this
            return tr("Rejected");
        return number == 0 ? tr("Zero Stars") : number == 1 ? tr("%1 Star").arg(1) : tr("%1 Stars").arg(number);
    }
    if (is("LABEL"))
        return number == 0 ? tr("None") : QString(texts.displayString(number, QStringLiteral("label")));
    // The comparison with the number's own text keeps out names that aren't numbers, which toInt()
    // also turns into 0.
    if (is("TAG") && name == QString::number(number) && number >= 0 && number <= 2)
        return number == 1 ? tr("Flag as Pick") : number == 2 ? tr("Flag as Reject") : tr("No Flag");
    if (is("KW"))
        return name;
    if (is("DATETIME")) {
        const QStringList date = datePartsUp();
        // The number of parts tells the level: 1 is a year, 2 a month, 3 a day, 4 an hour. For a
        // day such as May 14 2011 the list is 14, 5, 2011, so the year is at place 2.
        switch (date.size()) {
        case 1: return name;
        case 2: return texts.shortMonthName(number);
        case 3: return (isEnglish() ? QString(texts.ordinateEnglish(number)) : QString::number(number)) + QLatin1String(" - ") + texts.dayName(date[2].toInt(), date[1].toInt(), number);
        case 4: return hourText(number);
        }
    }
    if (parent && parent->name == texts.getName(ExifFields::make.id) && name == QLatin1String("Unknown"))
        return tr("Unknown");
    if (parent && parent->type == QLatin1String("EXIF"))
        if (const int tag = texts.getTag(parent->name); tag != -1)
            return texts.displayString(name, tag);
    // IPTC values are shown as stored. Other names, including those of IPTC fields and groups, are
    // looked up.
    return path.startsWith(QLatin1String(";IPTC;")) && !isField() ? name : QString(texts.displayString(name));
}

QString BrowseItem::countText() const { return count > 0 ? QStringLiteral(" (%1)").arg(count) : QString(); }

QString BrowseItem::displayName() const { return valueText() + countText(); }

QString BrowseItem::FullDisplayName() const
{
    const BModulator texts;
    if (is("LABEL"))
        return tr("Label: %1").arg(valueText());
    if (type == QLatin1String("DATETIME")) {
        const QStringList date = datePartsUp();
        // The parts are counted from the end, where the year is, so the same places work for each
        // level: month at size - 2, day at size - 3, hour at size - 4.
        QString text = date.last();
        if (const QString month = date.size() > 1 ? QString(texts.shortMonthName(date[date.size() - 2].toInt())) : QString(); date.size() > 2)
            text = tr("%1 %2 %3", "month, day, year").arg(month, date[date.size() - 3], text);
        else if (date.size() > 1)
            text = tr("%1 %2", "month, year").arg(month, text);
        if (date.size() > 3)
            text += u' ' + hourText(date[date.size() - 4].toInt()).trimmed();
        return tr("Date: ") + text;
    }
    if (is("KW")) {
        QStringList keywords;
        for (const BrowseItem *item = this; item && item->is("KW"); item = item->parent)
            keywords.prepend(item->name);
        return tr("Keywords:") + u' ' + keywords.join(QLatin1String("; "));
    }
    // An item has the type of its parent node, so the nearest ancestor of type EXIF or IPTC is the
    // field or group to name. Values nested in other values find it by climbing further.
    for (const BrowseItem *field = parent; field; field = field->parent)
        if (field->type == QLatin1String("EXIF") || field->type == QLatin1String("IPTC"))
            return labelled(texts.displayString(field->name), valueText());
    return valueText();
}
