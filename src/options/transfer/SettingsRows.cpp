// Values from the texts that settings rows, presets and sidecars hold.
#include "options/list/BaseOptionList.h"
#include "options/list/ValueText.h"
#include "options/xmp/OptionNames.h"

#include <QDebug>

// Parses into a fresh array, so `value` is unchanged if the text is unreadable. The log gets at
// most 200 characters, as curves can have long texts.
template<class Array> static bool arrayFromText(const QString &text, QVariant &value)
{
    Array array;
    bool ok = true;
    array.setString(text, ok);
    if (ok)
        value = QVariant::fromValue(array);
    else
        qDebug("%s::setString FAILED for value %s", value.typeName(), qPrintable(text.left(200)));
    return ok;
}

// Unreadable numbers don't fail: they are stored as 0, and an unreadable truth value as false.
void BaseOptionList::setFromText(const OptionDefinition &option, const QString &text)
{
    const int id = option.id, owner = option.owner;
    switch (option.type) {
    case OptionTable::IntOption: setInt(id, owner, text.toInt(), false); break;
    case OptionTable::DoubleOption: setDouble(id, owner, numberFromText(text), false); break;
    case OptionTable::BoolOption: setBool(id, owner, boolFromText(text), false); break;
    case OptionTable::StringOption: setString(id, owner, text, false); break;
    case OptionTable::VariantOption: {
        // The default tells what the text should hold.
        QVariant value = option.defaultValue;
        bool ok = true;
        if (value.userType() == qMetaTypeId<int2Array>())
            ok = arrayFromText<int2Array>(text, value);
        else if (value.userType() == qMetaTypeId<float2Array>())
            ok = arrayFromText<float2Array>(text, value);
        // After a failure the option keeps the value it had before.
        if (ok)
            setVariant(id, owner, value, false);
    }
    }
}

// False means that the name is unknown. A known name with an unreadable value still returns true.
bool BaseOptionList::setOption(const QString &name, const QString &text)
{
    const OptionKey key = OptionKey::fromName(*m_table, name);
    if (key.id < 0)
        return false;
    setFromText(*m_table->definition(key.id, key.owner), text);
    return true;
}

// Rows of a list option add up, while a row of another option replaces its value. The rows "a" and
// "b" give "a,b", and a repeated "a" is added again.
bool BaseOptionList::addOptionRow(const QString &name, const QString &text)
{
    const OptionKey key = OptionKey::fromName(*m_table, name);
    if (key.id < 0)
        return false;
    const OptionDefinition &option = *m_table->definition(key.id, key.owner);
    if (!(option.flags & OptionIsList)) {
        setFromText(option, text);
        return true;
    }
    bool found = false;
    const QString before = getString(key.id, key.owner, found).trimmed();
    // The comma is left out if either side is empty, so that no empty entry arises.
    setFromText(option, before.isEmpty() || text.isEmpty() ? before + text : before + u',' + text);
    return true;
}
