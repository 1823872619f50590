// Single options as properties of the standard XMP namespaces, for the settings' metadata and that of a photo's file.
#include "core/xmp/XmpPacket.h"
#include "options/list/OptionList.h"
#include "options/list/ValueText.h"
#include "options/texts/BModulator.h"
#include "options/texts/LanguageTag.h"
#include "options/xmp/XmpNamespaces.h"

#include <QDebug>

bool BaseOptionList::writeXmpTag(XmpPacket &packet, const QString &path, const QString &value)
{
    if (value.trimmed().isEmpty())
        return false;
    const XmpPacket::Turn turn;
    const XmpPropertyPath property(path);
    packet.remove(property.uri, property.name); // an array or structure gives way as well
    packet.set(property.uri, property.name, value);
    return true;
}

bool BaseOptionList::readXmpTag(const XmpPacket &packet, const QString &path, QString &value)
{
    const XmpPropertyPath property(path);
    const std::optional<QString> text = packet.get(property.uri, property.name);
    if (text)
        value = *text;
    return text.has_value();
}

const OptionDefinition *BaseOptionList::held(const QString &name) const
{
    const int id = idFromName(name, 0);
    return id >= 0 && contains(id, 0) ? m_table->definition(id, 0) : nullptr;
}

static QString pathOr(const char *path, const OptionDefinition &option)
{
    return path ? QString::fromLatin1(path) : option.description;
}

/// Bools, texts and whole numbers; anything else has no simple property.
static bool simpleText(const BaseOptionList &list, const OptionDefinition &option, const char *caller, QString &text)
{
    switch (option.type) {
    case OptionTable::BoolOption: text = QLatin1String(list.getBool(option.name) ? "True" : "False"); break;
    case OptionTable::StringOption: text = list.getString(option.name); break;
    case OptionTable::IntOption: text = QString::number(list.getInt(option.name)); break;
    default: qDebug() << caller << "- invalid option type " << option.name; return false;
    }
    return true;
}

bool BaseOptionList::writeXmpStructTag(XmpPacket &packet, const char *name) const
{
    const OptionDefinition *option = held(QLatin1String(name));
    QString text;
    if (!option || !simpleText(*this, *option, "writeXmpStructTag", text) || text.trimmed().isEmpty())
        return false;
    const XmpPacket::Turn turn;
    const XmpPropertyPath property(option->description);
    if (!packet.has(property.uri, property.name))
        packet.make(property.uri, property.name, XmpPacket::Struct);
    packet.set(property.uri, XmpPacket::fieldPath(property.name, property.uri, property.field), text);
    return true;
}

/// The fraction of a second that belongs to a date, in the table of a file's metadata.
static int subSecondOption(int dateOption)
{
    return dateOption == 4 ? 98 : dateOption == 5 ? 99 : dateOption == 6 ? 131 : -1;
}

bool BaseOptionList::writeStdXmpTag(XmpPacket &packet, const char *name, const char *path) const
{
    const OptionDefinition *option = held(QLatin1String(name));
    QString text;
    if (!option || !simpleText(*this, *option, "writeStdXmpTag", text))
        return false;
    const BModulator modulator;
    if (option->name == QLatin1String("label"))
        text = modulator.displayString(getInt(option->name), option->name);
    if (m_table != OptionList::s_table && !text.trimmed().isEmpty()) {
        const int subSeconds = subSecondOption(option->id);
        bool found = false;
        text = subSeconds < 0 ? modulator.xmpString(text, option->id, m_table)
                              : modulator.exifToISODate(text, getString(subSeconds, 0, found));
    }
    return writeXmpTag(packet, pathOr(path, *option), text.trimmed());
}

bool BaseOptionList::writeXmpStringTag(XmpPacket &packet, const char *name, const char *path, bool force) const
{
    const OptionDefinition *option = held(QLatin1String(name));
    if (!option)
        return false;
    QString text = getString(option->name);
    if (option->type == OptionTable::IntOption)
        text = QString::number(getInt(option->name));
    if (text.isEmpty() && !force)
        return true;
    if (option->id != Options::Instructions.id) // they are written as they stand
        text = BModulator().displayString(QVariant(text), option->name);
    writeXmpTag(packet, pathOr(path, *option), text);
    return true;
}

bool BaseOptionList::writeXmpUShortTag(XmpPacket &packet, const char *name, const char *path) const
{
    const OptionDefinition *option = held(QLatin1String(name));
    return option && writeXmpTag(packet, pathOr(path, *option), QString::number(quint16(getInt(option->name))));
}

bool BaseOptionList::writeXmpUShortTagModulate(XmpPacket &packet, const char *name, const char *path) const
{
    const OptionDefinition *option = held(QLatin1String(name));
    if (!option)
        return false;
    const QVariant value = quint16(getInt(option->name));
    writeXmpTag(packet, pathOr(path, *option), BModulator().xmpString(value, option->id, m_table));
    return true;
}

bool BaseOptionList::writeXmpIntArrayTag(XmpPacket &packet, const char *name, const char *path) const
{
    const OptionDefinition *option = held(QLatin1String(name));
    if (!option || option->type != OptionTable::VariantOption)
        return false;
    bool found = false;
    const auto array = getVariant(option->id, 0, found).value<int2Array>();
    writeXmpTag(packet, pathOr(path, *option), makeIntArrayString(array, ","));
    return true;
}

bool BaseOptionList::writeXmpFloatArrayTag(XmpPacket &packet, const char *name, const char *path) const
{
    const OptionDefinition *option = held(QLatin1String(name));
    if (!option || option->type != OptionTable::VariantOption)
        return false;
    bool found = false;
    const auto array = getVariant(option->id, 0, found).value<float2Array>();
    QStringList columns;
    for (int column = 0; column < array.columns(); ++column) {
        QStringList cells;
        for (int row = 0; row < array.rows(); ++row)
            cells.append(QString::number(array.get(column, row), 'g', 6));
        columns.append(cells.join(u','));
    }
    writeXmpTag(packet, pathOr(path, *option), columns.join(QLatin1String(", ")));
    return true;
}

static bool appendNewItems(XmpPacket &packet, const OptionDefinition &option, const QString &text, XmpPacket::Form form)
{
    const XmpPacket::Turn turn;
    const XmpPropertyPath property(option.description);
    const QStringList existing = packet.items(property.uri, property.name);
    if (existing.join(u',') == text) // nothing was edited; a name may have a comma of its own
        return false;
    bool written = false;
    for (const QString &part : text.split(u',')) {
        const QString item = part.trimmed(); // people type "Ann, Bob"
        if (item.isEmpty() || existing.contains(item))
            continue;
        packet.append(property.uri, property.name, item, form);
        written = true;
    }
    return written;
}

bool BaseOptionList::writeXmpUnorderedStringArray(XmpPacket &packet, const QString &name) const
{
    const OptionDefinition *option = held(name);
    return option && appendNewItems(packet, *option, getString(name), XmpPacket::Bag);
}

bool BaseOptionList::writeXmpOrderedStringArray(XmpPacket &packet, const QString &name) const
{
    const OptionDefinition *option = held(name);
    return option && appendNewItems(packet, *option, getString(name), XmpPacket::Sequence);
}

bool BaseOptionList::writeXmpAltLangTag(XmpPacket &packet, const QString &name) const
{
    const OptionDefinition *option = held(name);
    if (!option || getString(name).trimmed().isEmpty())
        return false;
    const XmpPropertyPath property(option->description);
    const LanguageText alternative = LanguageText::from(getString(name));
    packet.setLocalizedText(property.uri, property.name, "", alternative.language.toUtf8(), alternative.text);
    return true;
}

/// The text of the property that the option's description, or the path, names.
std::optional<QString> BaseOptionList::propertyText(const XmpPacket &packet, const char *name, const char *path) const
{
    const QString property = path ? QString::fromLatin1(path) : getDescription(QLatin1String(name));
    QString text;
    return readXmpTag(packet, property, text) ? std::optional(text) : std::nullopt;
}

bool BaseOptionList::readStdXMPTag(const XmpPacket &packet, const char *name, const char *path, int owner)
{
    if (!name) {
        qDebug("BaseOptionList::readStdXMPTag - no option passed in");
        return false;
    }
    const std::optional<QString> text = propertyText(packet, name, path);
    if (!text || text->trimmed().isEmpty())
        return false;
    const int id = idFromName(QLatin1String(name), owner);
    bool found = false;
    const int type = getType(id, owner, found);
    if (!found || type == OptionTable::VariantOption) {
        qDebug("readStdXMPTag - invalid option type");
        return false;
    }
    return setValue(id, owner, BModulator().fromXmpString(*text, id, type, m_table));
}

bool BaseOptionList::readXmpStringTag(const XmpPacket &packet, const char *name, const char *path)
{
    const std::optional<QString> text = propertyText(packet, name, path);
    return text && setString(QLatin1String(name), 0, *text);
}

bool BaseOptionList::readXmpUShortTag(const XmpPacket &packet, const char *name, const char *path)
{
    const std::optional<QString> text = propertyText(packet, name, path);
    return text && setInt(QLatin1String(name), 0, text->toUShort());
}

bool BaseOptionList::readXmpRationalTag(const XmpPacket &packet, const char *name, const char *path)
{
    const std::optional<QString> text = propertyText(packet, name, path);
    if (!text)
        return false;
    double value = numberFromText(text->section(u'/', 0, 0));
    if (text->contains(u'/')) {
        const double denominator = numberFromText(text->section(u'/', 1, 1));
        value = denominator != 0 ? value / denominator : 0;
    }
    return setDouble(QLatin1String(name), 0, value);
}

bool BaseOptionList::readXmpIntArrayTag(const XmpPacket &packet, const char *name, const char *path)
{
    const std::optional<QString> text = propertyText(packet, name, path);
    if (!text)
        return false;
    const QStringList parts = text->split(u',');
    int2Array array(int(parts.size()), 1);
    for (int row = 0; row < parts.size(); ++row)
        array.set(0, row, quint16(parts[row].toInt()));
    return setVariant(idFromName(QLatin1String(name), 0), 0, QVariant::fromValue(array), false);
}
