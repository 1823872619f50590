/*
 * Turns values of an option list into paths for the metadata browser's tree, with ";" between the
 * levels. Each builder reads one value of owner 0, gives up if it is missing, and appends the
 * tag's name and the value to the prefix. A prefix therefore has to end with ";" itself.
 * Semicolons within a value would open further levels, which is why dates and texts treat them
 * specially.
 */
#include "options/transfer/BrowseEntry.h"

#include "options/list/BaseOptionList.h"
#include "options/texts/BModulator.h"
#include "options/values/LanguageTag.h"

QString getMetaName(const BaseOptionList &list, int id, int owner)
{
    const OptionDefinition *option = list.table()->definition(id, owner);
    return option ? option->browsePath : QString();
}

QString getMetaType(const BaseOptionList &list, int id, int owner)
{
    const OptionDefinition *option = list.table()->definition(id, owner);
    // Also guards the next line: for an undefined option this is false, and the null pointer isn't
    // used.
    const bool isList = option && option->flags & OptionIsList;
    return isList ? option->browseType : QString();
}

std::optional<BrowseEntry> BrowseEntry::ofDate(const BaseOptionList &list, int id, const QString &prefix)
{
    bool found = false;
    QString text = list.getString(id, 0, found).simplified();
    if (!found || text.isEmpty())
        return std::nullopt;
    const BModulator modulator;
    // Year, month, day and hour become levels of their own: 3 May 2024, 14:20 ends in
    // "2024;05;03;14". A text that is no date stays a single level.
    if (const QDateTime date = modulator.toQDateTime(text); date.isValid())
        text = date.toString(QStringLiteral("yyyy;MM;dd;HH"));
    else if (const QDate day = QDate::fromString(text, Qt::ISODate); day.isValid()) // no time, as with scans
        text = day.toString(QStringLiteral("yyyy;MM;dd"));
    else
        text.remove(u';');
    const QString base = prefix.isEmpty() ? QStringLiteral("Root of All Meta;EXIF;") : prefix;
    return BrowseEntry{base + modulator.getName(id) + u';' + text, "DATETIME"};
}

std::optional<BrowseEntry> BrowseEntry::ofInteger(const BaseOptionList &list, int id, const QString &prefix)
{
    bool found = false;
    const int value = list.getInt(id, 0, found);
    if (!found)
        return std::nullopt;
    return BrowseEntry{prefix + BModulator().getName(id) + u';' + QString::number(value), "INTEGER"};
}

std::optional<BrowseEntry> BrowseEntry::ofRational(const BaseOptionList &list, int id, const QString &prefix)
{
    bool found = false;
    // Six digits hide the noise of single precision: 0.2 is 0.200000003 as a float, but is shown
    // as "0.2".
    const double value = double(float(list.getDouble(id, 0, found)));
    if (!found)
        return std::nullopt;
    return BrowseEntry{prefix + BModulator().getName(id) + u';' + QString::number(value, 'g', 6), "RATIONAL"};
}

std::optional<BrowseEntry> BrowseEntry::ofString(const BaseOptionList &list, int id, const QString &prefix,
                                                 const QString &valueLabel)
{
    bool found = false;
    QString text = list.getString(id, 0, found);
    if (!found || text.trimmed().isEmpty())
        return std::nullopt;
    if (list.table()->definition(id, 0)->xmpForm == XmpForm::LanguageText)
        text = withoutLanguageTag(text);
    // Leading semicolons would put empty levels between the name and the text.
    while (text.startsWith(u';'))
        text.remove(0, 1);
    // The option's own path already includes its place in the tree, so `valueLabel` counts only
    // together with a prefix.
    QString base = getMetaName(list, id, 0);
    if (!prefix.isEmpty())
        base = prefix + (valueLabel.isEmpty() ? QString(BModulator().getName(id)) : valueLabel);
    return BrowseEntry{base + u';' + text, "STRING"};
}
