/*
 * Transfers single options between an option list and an XMP packet. Writers look up the option,
 * format its value as text and store it under an XMP path; readers take the text from that path,
 * convert it and set the option. What a writer returns mostly tells whether the list has the
 * option, not whether the packet took the text.
 */
#include "spare/options/XmpTags.h"

#include "core/xmp/XmpPacket.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/values/ValueText.h"
#include "options/xmp/GpsPosition.h"
#include "options/xmp/StandardTags.h"

#include <QDebug>

// Without an explicit path, the option's description serves as its XMP path.
static QString pathOf(const BaseOptionList &list, const QString &name, const QString &path)
{
    return path.isEmpty() ? list.getDescription(name) : path;
}

bool writeXmpStringTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path, bool force)
{
    if (!list.contains(name, 0))
        return false;
    bool found = false;
    const int id = list.idFromName(name, 0);
    QString text = list.getType(id, 0, found) == OptionTable::IntOption ? QString::number(list.getInt(name)) : list.getString(name);
    // An empty text counts as success, since the option exists. Use `force` to write it
    // nevertheless, for instance to replace an older value in the packet.
    if (text.isEmpty() && !force)
        return true;
    if (id != Options::Instructions.id) // instructions are written unchanged
        text = BModulator().displayString(QVariant(text), name);
    writeXmpTag(packet, pathOf(list, name, path), text);
    return true;
}

// Unlike the other writers for single values, this one also returns false if writing to the packet
// fails. Values are reduced to 16 bits: 70000 is written as 4464, and -1 as 65535.
bool writeXmpUShortTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path)
{
    return list.contains(name, 0) && writeXmpTag(packet, pathOf(list, name, path), QString::number(quint16(list.getInt(name))));
}

bool writeXmpUShortTagModulate(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path)
{
    if (!list.contains(name, 0))
        return false;
    // The 16-bit number is converted by option id and table, so the packet gets the modulator's
    // XMP text for it instead of plain digits.
    const QVariant value = quint16(list.getInt(name));
    writeXmpTag(packet, pathOf(list, name, path), BModulator().xmpString(value, list.idFromName(name, 0), list.table()));
    return true;
}

/// Returns an option's array. Invalid if the list has none.
static QVariant heldArray(const BaseOptionList &list, const QString &name)
{
    // Set by getVariant(), and checked so that callers can rely on isValid() alone to see whether
    // there is an array.
    bool found = false;
    const QVariant value = list.getVariant(list.idFromName(name, 0), 0, found);
    return found ? value : QVariant();
}

bool writeXmpIntArrayTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path)
{
    const QVariant array = heldArray(list, name);
    if (array.isValid())
        writeXmpTag(packet, pathOf(list, name, path), makeIntArrayString(array.value<int2Array>(), ","));
    return array.isValid();
}

// Writes column by column, with "," between the rows of a column and ", " between columns. Two
// columns with the rows 1, 2 and 3, 4 become "1,2, 3,4".
bool writeXmpFloatArrayTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path)
{
    const QVariant value = heldArray(list, name);
    const auto array = value.value<float2Array>();
    QStringList columns;
    for (int column = 0; column < array.columns(); ++column) {
        QStringList cells;
        for (int row = 0; row < array.rows(); ++row)
            cells.append(QString::number(array.get(column, row), 'g', 6));
        columns.append(cells.join(u','));
    }
    if (value.isValid())
        writeXmpTag(packet, pathOf(list, name, path), columns.join(QLatin1String(", ")));
    return value.isValid();
}

bool writeXmpLongLatTag(const BaseOptionList &list, XmpPacket &packet, const QString &coordinateName, const QString &referenceName,
                        const QString &path, bool force)
{
    // The coordinate and its reference are combined in one text, which is stored under the
    // coordinate's path.
    const QString text = makeXMPLongLatString(list.getString(coordinateName), list.getString(referenceName));
    // Here an empty text means false, whereas writeXmpStringTag() returns true for an existing
    // option without text.
    if (text.isEmpty() && !force)
        return false;
    writeXmpTag(packet, pathOf(list, coordinateName, path), text);
    return true;
}

bool writeXmpCreatorInfo(const OptionList &list, XmpPacket &packet)
{
    bool written = false;
    for (const char *name : {"CiAdrCity", "CiAdrCtry", "CiAdrExtadr", "CiAdrPcode", "CiAdrRegion", "CiEmailWork", "CiTelWork", "CiUrlWork"})
        written = writeXmpStructTag(list, packet, name);
    return written;
}

bool readStdXMPTag(BaseOptionList &list, const XmpPacket &packet, const QString &name, const QString &path, int owner)
{
    if (name.isNull()) {
        qDebug("readStdXMPTag - no option passed in");
        return false;
    }
    QString text;
    // Blank text is treated like a missing tag, so it can't overwrite a value in the list.
    if (!readXmpTag(packet, pathOf(list, name, path), text) || text.trimmed().isEmpty())
        return false;
    const int id = list.idFromName(name, owner);
    bool found = false;
    const int type = list.getType(id, owner, found);
    // The type controls how the text is converted, so an unknown option can't be read. Variants
    // are refused as well; integer arrays have their own reader below.
    if (!found || type == OptionTable::VariantOption) {
        qDebug("readStdXMPTag - invalid option type");
        return false;
    }
    return list.setValue(id, owner, BModulator().fromXmpString(text, id, type, list.table()));
}

bool readXmpRationalTag(BaseOptionList &list, const XmpPacket &packet, const QString &name, const QString &path)
{
    QString text;
    if (!readXmpTag(packet, pathOf(list, name, path), text))
        return false;
    // Text without a slash is a whole number over 1. "5/2" gives 2.5, "7" gives 7, and a
    // denominator of 0 sets the option to 0 instead of dividing.
    const double denominator = text.contains(u'/') ? numberFromText(text.section(u'/', 1, 1)) : 1;
    return list.setDouble(name, 0, denominator != 0 ? numberFromText(text.section(u'/', 0, 0)) / denominator : 0);
}

bool readXmpIntArrayTag(BaseOptionList &list, const XmpPacket &packet, const QString &name, const QString &path)
{
    QString text;
    if (!readXmpTag(packet, pathOf(list, name, path), text))
        return false;
    const QStringList parts = text.split(u',');
    // One row for each field, in a single column: "8,8,8" gives three rows. Fields that aren't
    // integers become 0, and larger numbers keep their lower 16 bits.
    int2Array array(int(parts.size()), 1);
    for (int row = 0; row < parts.size(); ++row)
        array.set(0, row, quint16(parts[row].toInt()));
    return list.setVariant(list.idFromName(name, 0), 0, QVariant::fromValue(array), false);
}
