#include "options/xmp/StandardTags.h"

#include "core/xmp/XmpPacket.h"
#include "options/keys/ExifFields.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/values/LanguageTag.h"
#include "options/xmp/XmpNamespaces.h"

#include <QDebug>

bool writeXmpTag(XmpPacket &packet, const QString &path, const QString &value)
{
    if (value.trimmed().isEmpty())
        return false;
    const XmpPacket::Turn turn;
    const XmpPropertyPath property(path);
    packet.remove(property.uri, property.name); // also removes an array or a structure
    packet.set(property.uri, property.name, value);
    return true;
}

bool readXmpTag(const XmpPacket &packet, const QString &path, QString &value)
{
    const XmpPropertyPath property(path);
    const std::optional<QString> text = packet.get(property.uri, property.name);
    if (text)
        value = *text;
    return text.has_value();
}

/// Returns null if the list lacks the option.
static const OptionDefinition *heldOption(const BaseOptionList &list, const QString &name)
{
    const int id = list.idFromName(name, 0);
    return id >= 0 && list.contains(id, 0) ? list.table()->definition(id, 0) : nullptr;
}

/// Converts bools, texts and whole numbers. Other types have no simple property.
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

bool writeXmpStructTag(const BaseOptionList &list, XmpPacket &packet, const QString &name)
{
    const OptionDefinition *option = heldOption(list, name);
    QString text;
    if (!option || !simpleText(list, *option, "writeXmpStructTag", text) || text.trimmed().isEmpty())
        return false;
    const XmpPacket::Turn turn;
    const XmpPropertyPath property(option->description);
    if (!packet.has(property.uri, property.name))
        packet.make(property.uri, property.name, XmpPacket::Struct);
    packet.set(property.uri, XmpPacket::fieldPath(property.name, property.uri, property.field), text);
    return true;
}

/// Returns the field with the fraction of a second for a date of a file's metadata.
static int subSecondField(int date)
{
    switch (date) {
    case ExifFields::dateTime.id: return ExifFields::subSecTime.id;
    case ExifFields::originalDateTime.id: return ExifFields::subSecTimeOriginal.id;
    case ExifFields::digitizedDateTime.id: return ExifFields::subSecTimeDigitized.id;
    default: return -1;
    }
}

bool writeStdXmpTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path)
{
    const OptionDefinition *option = heldOption(list, name);
    QString text;
    if (!option || !simpleText(list, *option, "writeStdXmpTag", text))
        return false;
    const BModulator modulator;
    if (option->name == QLatin1String("label")) {
        const int label = list.getInt(option->name);
        if (QString there; readXmpTag(packet, option->description, there) && modulator.fromXmpString(there.trimmed(), option->id, option->type, list.table()) == label)
            return false; // kept, as other programs may only know the label in their own language
        text = modulator.displayString(label, option->name);
    }
    if (list.table() != OptionList::s_table && !text.trimmed().isEmpty()) {
        const int subSeconds = subSecondField(option->id);
        bool found = false;
        text = subSeconds < 0 ? modulator.xmpString(text, option->id, list.table())
                              : modulator.exifToISODate(text, list.getString(subSeconds, 0, found));
    }
    return writeXmpTag(packet, path.isEmpty() ? option->description : path, text.trimmed());
}

static bool appendNewItems(XmpPacket &packet, const OptionDefinition &option, const QString &text, XmpPacket::Form form)
{
    const XmpPacket::Turn turn;
    const XmpPropertyPath property(option.description);
    const QStringList existing = packet.items(property.uri, property.name);
    if (existing.join(u',') == text) // not edited; kept, as names may contain commas
        return false;
    bool written = false;
    for (const QString &part : text.split(u',')) {
        const QString item = part.trimmed(); // users type "Ann, Bob"
        if (item.isEmpty() || existing.contains(item))
            continue;
        packet.append(property.uri, property.name, item, form);
        written = true;
    }
    return written;
}

bool writeXmpUnorderedStringArray(const BaseOptionList &list, XmpPacket &packet, const QString &name)
{
    const OptionDefinition *option = heldOption(list, name);
    return option && appendNewItems(packet, *option, list.getString(name), XmpPacket::Bag);
}

bool writeXmpOrderedStringArray(const BaseOptionList &list, XmpPacket &packet, const QString &name)
{
    const OptionDefinition *option = heldOption(list, name);
    return option && appendNewItems(packet, *option, list.getString(name), XmpPacket::Sequence);
}

bool writeXmpAltLangTag(const BaseOptionList &list, XmpPacket &packet, const QString &name)
{
    const OptionDefinition *option = heldOption(list, name);
    if (!option || list.getString(name).trimmed().isEmpty())
        return false;
    const XmpPropertyPath property(option->description);
    const LanguageText alternative = LanguageText::from(list.getString(name));
    packet.setLocalizedText(property.uri, property.name, "", alternative.language.toUtf8(), alternative.text);
    return true;
}

bool writeXMPDateTag(const BaseOptionList &list, XmpPacket &packet, const QString &name)
{
    if (!list.contains(name, 0))
        return false;
    QString text = list.getString(name).simplified();
    if (text.isEmpty())
        return false;
    text.replace(u' ', u'T');
    // Cameras and users mean local time, GPS receivers UTC.
    const bool isUniversal = name == QLatin1String(Options::GPSTimeStamp.name) && text.contains(u'T');
    if (isUniversal && !text.endsWith(u'Z', Qt::CaseInsensitive) && !BModulator().dateHasOffset(text))
        text += u'Z';
    return writeXmpTag(packet, list.getDescription(name), text);
}

bool readXmpStringTag(BaseOptionList &list, const XmpPacket &packet, const QString &name)
{
    QString text;
    return readXmpTag(packet, list.getDescription(name), text) && list.setString(name, 0, text);
}

bool readXmpUShortTag(BaseOptionList &list, const XmpPacket &packet, const QString &name)
{
    QString text;
    return readXmpTag(packet, list.getDescription(name), text) && list.setInt(name, 0, text.toUShort());
}

bool readXMPDateTag(BaseOptionList &list, const XmpPacket &packet, const QString &name)
{
    QString text;
    if (!readXmpTag(packet, list.getDescription(name), text))
        return false;
    if (!text.trimmed().isEmpty())
        list.setString(name, 0, BModulator().fromISODateToSQLDate(text));
    return true;
}
