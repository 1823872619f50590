#include "ui/metadata/BrowseItem.h"

#include "options/texts/BModulator.h"

BrowseItem::BrowseItem(const QString &name, BrowseItem *parent, const QString &type)
    : name(name)
    , path(parent ? parent->path + u';' + name : name)
    , type(type)
    , parent(parent)
{
}

/// Hour, day, month and year, as far as the item goes.
QStringList BrowseItem::datePartsUp() const
{
    QStringList parts;
    for (const BrowseItem *item = this; item && item->type == QLatin1String("DATETIME"); item = item->parent)
        parts += item->name;
    return parts;
}

QString BrowseItem::valueText() const
{
    const BModulator texts;
    const int number = name.toInt();
    if (is("RATING")) {
        if (name.contains(QLatin1String("Unrated")))
            return tr("Unrated");
        if (number < 0) // as other programs mark it
            return tr("Rejected");
        return number == 0 ? tr("Zero Stars") : number == 1 ? tr("%1 Star").arg(1) : tr("%1 Stars").arg(number);
    }
    if (is("LABEL"))
        return number == 0 ? tr("None") : QString(texts.displayString(number, QStringLiteral("label")));
    if (is("TAG") && name == QString::number(number) && number >= 0 && number <= 2)
        return number == 1 ? tr("Flag as Pick") : number == 2 ? tr("Flag as Reject") : tr("No Flag");
    if (is("KW"))
        return name;
    if (is("DATETIME")) {
        const QStringList date = datePartsUp();
        switch (date.size()) {
        case 1: return name;
        case 2: return texts.shortMonthName(number);
        case 3: return texts.ordinateEnglish(number) + QLatin1String(" - ") + texts.dayName(date[2].toInt(), date[1].toInt(), number);
        case 4: return texts.timeString(number);
        }
    }
    if (parent && parent->type == QLatin1String("EXIF"))
        if (const int tag = texts.getTag(parent->name); tag != -1)
            return texts.displayString(name, tag);
    return texts.displayString(name);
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
        QStringList words;
        if (date.size() > 1)
            words += texts.shortMonthName(date[date.size() - 2].toInt());
        if (date.size() > 2)
            words += date[date.size() - 3];
        words += date.last();
        if (date.size() > 3)
            words += texts.timeString(date[date.size() - 4].toInt()).trimmed();
        return tr("Date: ") + words.join(u' ');
    }
    if (is("KW")) {
        QStringList keywords;
        for (const BrowseItem *item = this; item && item->is("KW"); item = item->parent)
            keywords.prepend(item->name);
        return tr("Keywords:") + u' ' + keywords.join(QLatin1String("; "));
    }
    for (const BrowseItem *field = parent; field; field = field->parent)
        if (field->type == QLatin1String("EXIF") || field->type == QLatin1String("IPTC"))
            return texts.displayString(field->name) + QLatin1String(": ") + valueText();
    return valueText();
}
