/*
 * Describes metadata fields to the user interface by name: label, group, kind of control, value
 * and suggestions. A name is first assigned to the settings, the file or the file names, and this
 * source decides which option table has its definition. Labels, groups and controls all build on
 * that definition. Values are read and written through the table of the list that the caller
 * passes, and suggestions come from the catalog's database. Both option tables must have been
 * built before.
 */
#include "metadata/fields/IptcDataDisplay.h"

#include "catalog/connections/BSqlQuery.h"
#include "core/values/BError.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "options/list/OptionNames.h"
#include "options/texts/BModulator.h"
#include "options/values/LanguageTag.h"

#include <QCoreApplication>

#include <algorithm>

namespace {

using Fields = IptcDataDisplay;

/// A field with its own type of control. Other fields of the settings are edited in one line; all else is read-only.
struct Special
{
    const char *name;
    Fields::ControlType type;
};

// An entry only has an effect for fields of the settings. It also makes a GPS field editable,
// which would otherwise be read-only.
constexpr Special specials[] = {
    {"keywordlist", Fields::Keyword}, {"Category", Fields::Keyword}, {"SupplementalCategory", Fields::Keyword},
    {"description", Fields::MultiLine},
    {"Date", Fields::DateTime}, {"DigitizedDateTime", Fields::DateTime}, {"GPSTimeStamp", Fields::DateTime},
    {"lens", Fields::Combo}, {"rating", Fields::Rating}, {"label", Fields::LabelControl}, {"tag", Fields::TagControl},
};

// Their texts are stored with a language tag, which setOptionListValue() puts in front.
constexpr const char *multilingual[] = {"title", "rights", "description", "UsageTerms"};

/// File names, which aren't in any list.
constexpr std::pair<const char *, const char *> others[] = {
    {"filename", QT_TRANSLATE_NOOP("QObject", "Filename")},
    {"fullfilename", QT_TRANSLATE_NOOP("QObject", "Full Filename")},
};

// Returns the untranslated label, or null for other names, so callers also use it as a test.
const char *otherName(const QString &name)
{
    const auto other = std::ranges::find_if(others, [&](const auto &field) { return name == QLatin1String(field.first); });
    return other == std::end(others) ? nullptr : other->second;
}

}

// Built once, at the first call. A name that is in both lists appears once, at its place among the
// settings.
const QStringList &IptcDataDisplay::properties()
{
    static const QStringList names = [] {
        QStringList all;
        for (const char *const *list : {OptionList::metadataNames, ExifList::metadataNames})
            for (; *list; ++list)
                if (const QString name = QLatin1String(*list); !all.contains(name))
                    all += name;
        for (const auto &other : others)
            all += QLatin1String(other.first);
        return all;
    }();
    return names;
}

/// Checks the settings first, as both sources have a field "title".
IptcDataDisplay::Source IptcDataDisplay::sourceOf(const QString &name)
{
    const auto isIn = [&](const char *const *names) {
        while (*names && name != QLatin1String(*names))
            ++names;
        // The loop stops at a match or at the null that ends the list, so both lists need that
        // null.
        return *names != nullptr;
    };
    return isIn(OptionList::metadataNames) ? Settings : isIn(ExifList::metadataNames) ? File : Others;
}

/// Null for file names.
const OptionDefinition *IptcDataDisplay::definitionOf(const QString &name)
{
    const Source source = sourceOf(name);
    if (source == Others)
        return nullptr;
    const OptionTable &table = source == File ? *ExifList::s_table : *OptionList::s_table;
    return table.definition(table.idFromName(name, 0), 0);
}

QString IptcDataDisplay::getDisplayName(const QString &name)
{
    if (const OptionDefinition *const field = definitionOf(name))
        return field->displayName;
    const char *const other = otherName(name);
    return other ? QCoreApplication::translate("QObject", other) : QString();
}

QString IptcDataDisplay::getGroupName(const QString &name)
{
    if (const OptionDefinition *const field = definitionOf(name))
        return field->group;
    return otherName(name) ? QCoreApplication::translate("QObject", "Misc") : QString();
}

// Gives "group:label", for example "Misc:Filename" in an English program. Without a label, the
// internal name is shown.
QString IptcDataDisplay::getFullName(const QString &name)
{
    const QString shown = getDisplayName(name), group = getGroupName(name);
    return (group.isEmpty() ? QString() : group + u':') + (shown.isEmpty() ? name : shown);
}

// Returns false only for unknown names. Even then, both outputs are set, to a read-only label.
bool IptcDataDisplay::getControlType(const QString &name, ControlType &type, bool &readOnly)
{
    type = Label;
    readOnly = true;
    const OptionDefinition *const field = definitionOf(name);
    if (!field)
        return otherName(name);
    const auto special = std::ranges::find_if(specials, [&](const Special &special) { return name == QLatin1String(special.name); });
    const bool isSpecial = special != std::end(specials);
    if (sourceOf(name) == File || (field->groupKey == QLatin1String("GPS") && !isSpecial))
        return true;
    type = isSpecial ? special->type : SingleLine;
    readOnly = false;
    return true;
}

// Returns an invalid variant if the list is null, the name is unknown or the list has no value of
// its own, so defaults aren't shown as if they were stored.
QVariant IptcDataDisplay::variantValue(const BaseOptionList *list, const QString &name)
{
    if (!list)
        return {};
    const int id = list->idFromName(name, 0);
    const OptionDefinition *const field = list->table()->definition(id, 0);
    if (!field || !list->contains(id, 0))
        return {};
    if (field->type == OptionTable::VariantOption) {
        qDebug() << "Unknown option type for tag " << name;
        return {};
    }
    bool found = false;
    return list->getValue(id, 0, found);
}

void IptcDataDisplay::setOptionListValue(OptionList *list, const QString &name, const QVariant &value)
{
    if (!list)
        return;
    const int id = list->idFromName(name, 0);
    const OptionDefinition *const field = list->table()->definition(id, 0);
    const bool isMultilingual = std::ranges::any_of(multilingual, [&](const char *other) { return name == QLatin1String(other); });
    // An unknown name gives 0 here, which must not be the number of a type that is handled below.
    switch (field ? field->type : 0) {
    case OptionTable::IntOption: list->setInt(id, 0, value.toInt(), false); break;
    case OptionTable::DoubleOption: list->setDouble(id, 0, value.toDouble(), false); break;
    case OptionTable::BoolOption: list->setBool(id, 0, value.toBool(), false); break;
    case OptionTable::StringOption:
        list->setString(id, 0, isMultilingual ? QLatin1String("x-default|") + value.toString() : value.toString(), false);
        break;
    default: qDebug() << "Unknown option type for tag " << name;
    }
}

// Counts texts as the user sees them. If two stored values are both shown as "Rome", with 3 and 2
// uses, the list has one "Rome" with 5. After a database error, the result is what was read until
// then.
QStringList IptcDataDisplay::autoCompleteList(const QString &name, DbIndex catalog)
{
    QHash<QString, qint64> counts;
    try {
        BSqlQuery query(catalog, false);
        // A table name can't be a bound parameter, so it is inserted from two fixed literals. The
        // field's name is bound.
        query.exec(QStringLiteral("SELECT value, count(*) FROM %1 WHERE name = ? AND value != '' GROUP BY value")
                       .arg(isListOption(name) ? QLatin1String("NewSettingsMulti") : QLatin1String("NewSettings")), {name});
        while (query.next())
            if (const QString text = BModulator().displayString(withoutLanguageTag(query.text(0)), name); !text.isEmpty())
                counts[text] += qint64(query.number(1));
    } catch (const BError &error) { // the catalog's disk is missing
        error.printMessage();
    }
    QStringList texts = counts.keys();
    // Puts the most frequent texts first. Comparing the text as well gives ties a fixed order,
    // which the keys of a hash don't have.
    std::ranges::sort(texts, [&](const QString &a, const QString &b) { return std::pair(counts[a], a) > std::pair(counts[b], b); });
    return texts;
}
