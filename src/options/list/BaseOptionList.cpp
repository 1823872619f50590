#include "options/list/BaseOptionList.h"

#include "options/list/HeldOptions.h"
#include "options/list/OptionNames.h"
#include "options/values/LanguageTag.h"
#include "options/values/ValueText.h"

#include <QDebug>

#include <set>

static const OptionTable &emptyTable()
{
    static const OptionTable table;
    return table;
}

BaseOptionList::BaseOptionList() : BaseOptionList(&emptyTable()) {}

BaseOptionList::BaseOptionList(const OptionTable *table) : m_table(table), m_values(new OptionValues(*table)) {}

BaseOptionList::BaseOptionList(const BaseOptionList &other)
    : m_table(other.m_table), m_values(other.m_values), m_autoCompact(other.m_autoCompact)
{
}

BaseOptionList::~BaseOptionList() = default;

BaseOptionList &BaseOptionList::operator=(const BaseOptionList &other)
{
    if (!m_table->sameLayout(*other.m_table)) {
        qDebug("An option list can't take the values of one with other options");
        return *this;
    }
    m_values = other.m_values;
    m_autoCompact = other.m_autoCompact;
    return *this;
}

void BaseOptionList::init(const OptionTable *table)
{
    m_table = table;
    m_values = new OptionValues(*table);
    m_autoCompact = false;
}

bool BaseOptionList::add(int slot)
{
    if (slot < 0 || slot >= m_table->count())
        return false;
    m_values->mark(slot);
    return true;
}

bool BaseOptionList::add(int id, int owner)
{
    return add(m_table->lookUp(id, owner));
}

bool BaseOptionList::clear(int id, int owner)
{
    const int slot = m_table->lookUp(id, owner);
    if (!contains(slot))
        return false;
    m_values->unmark(slot);
    return true;
}

void BaseOptionList::clearAll()
{
    m_values->unmarkAll();
}

bool BaseOptionList::setString(int id, int owner, const QString &value, bool unmark)
{
    const qsizetype end = value.indexOf(QChar(0));
    return set<QString>(id, owner, end < 0 ? value : value.left(end), unmark);
}

bool BaseOptionList::setVariant(int id, int owner, const QVariant &value, bool unmark)
{
    if (value.userType() != qMetaTypeId<float2Array>())
        return set<QVariant>(id, owner, value, unmark);
    auto array = value.value<float2Array>();
    array.narrow();
    return set<QVariant>(id, owner, QVariant::fromValue(array), unmark);
}

QVariant BaseOptionList::getValue(int id, int owner, bool &found) const
{
    switch (m_table->place(id, owner).type) {
    case OptionTable::IntOption: return getInt(id, owner, found);
    case OptionTable::DoubleOption: return getDouble(id, owner, found);
    case OptionTable::BoolOption: return getBool(id, owner, found);
    case OptionTable::StringOption: return get<QString>(id, owner, found);
    case OptionTable::VariantOption: return getVariant(id, owner, found);
    }
    found = false;
    return QVariant();
}

bool BaseOptionList::setValue(int id, int owner, const QVariant &value)
{
    switch (m_table->place(id, owner).type) {
    case OptionTable::IntOption: return setInt(id, owner, value.toInt(), false);
    case OptionTable::DoubleOption: return setDouble(id, owner, value.toDouble(), false);
    case OptionTable::BoolOption: return setBool(id, owner, value.toBool(), false);
    case OptionTable::StringOption: return setString(id, owner, value.toString(), false);
    case OptionTable::VariantOption: return setVariant(id, owner, value, false);
    }
    return false;
}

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

void BaseOptionList::setFromText(const OptionDefinition &option, const QString &text)
{
    const int id = option.id, owner = option.owner;
    switch (option.type) {
    case OptionTable::IntOption: setInt(id, owner, text.toInt(), false); break;
    case OptionTable::DoubleOption: setDouble(id, owner, numberFromText(text), false); break;
    case OptionTable::BoolOption: setBool(id, owner, boolFromText(text), false); break;
    case OptionTable::StringOption:
        setString(id, owner, option.xmpForm == XmpForm::LanguageText && !text.isEmpty() ? withLanguageTag(text) : text, false);
        break;
    case OptionTable::VariantOption: {
        // The default value has the type that the text is converted to.
        QVariant value = option.defaultValue;
        bool ok = true;
        if (value.userType() == qMetaTypeId<int2Array>())
            ok = arrayFromText<int2Array>(text, value);
        else if (value.userType() == qMetaTypeId<float2Array>())
            ok = arrayFromText<float2Array>(text, value);
        if (ok)
            setVariant(id, owner, value, false);
    }
    }
}

bool BaseOptionList::setOption(const QString &name, const QString &text)
{
    const OptionKey key = OptionKey::fromName(*m_table, name);
    if (key.id < 0)
        return false;
    setFromText(*m_table->definition(key.id, key.owner), text);
    return true;
}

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
    setFromText(option, before.isEmpty() || text.isEmpty() ? before + text : before + u',' + text);
    return true;
}

int BaseOptionList::getType(int id, int owner, bool &found) const
{
    const OptionTable::Place &place = m_table->place(id, owner);
    found = place.slot >= 0;
    return place.type;
}

QString BaseOptionList::getName(int id, int owner) const
{
    return m_table->nameFromId(m_table->lookUp(id, owner));
}

QString BaseOptionList::getDisplayName(int id, int owner) const
{
    return id < 0 ? QString() : m_table->displayNameFromId(m_table->lookUp(id, owner));
}

QString BaseOptionList::getGroup(int id, int owner) const
{
    return id < 0 ? QString() : m_table->groupFromId(m_table->lookUp(id, owner));
}

QString BaseOptionList::getDescription(int id, int owner, bool &found) const
{
    const OptionDefinition *option = id < 0 ? nullptr : m_table->definition(id, owner);
    found = option != nullptr;
    return option ? option->description : QString();
}

QString BaseOptionList::getDescription(const QString &name) const
{
    bool found = false;
    return getDescription(idFromName(name, 0), 0, found);
}

bool BaseOptionList::isVariableSize(int id, int owner) const
{
    const int type = m_table->place(id, owner).type;
    return type == OptionTable::StringOption || type == OptionTable::VariantOption;
}

bool BaseOptionList::global(int id, int owner) const
{
    const OptionDefinition *option = m_table->definition(id, owner);
    return option && option->flags & OptionGlobal;
}

bool BaseOptionList::layered(int id, int owner) const
{
    const OptionDefinition *option = m_table->definition(id, owner);
    return !option || !(option->flags & OptionNotLayered);
}

QStringList BaseOptionList::filtersPresent() const
{
    std::set<QString> filters;
    for (const OptionDefinition *option : heldOptions(*this))
        if (!option->filter.isEmpty())
            filters.insert(option->filter);
    return QStringList(filters.begin(), filters.end());
}

bool BaseOptionList::groupPresent(const QString &group, int) const
{
    const auto isOfGroup = [&](const OptionDefinition *option) { return option->groupKey == group || option->group == group; };
    return std::ranges::any_of(heldOptions(*this), isOfGroup);
}

void BaseOptionList::flagsPresent(unsigned &any, unsigned &none) const
{
    any = 0;
    for (const OptionDefinition *option : heldOptions(*this))
        any |= option->flags;
    none = 0x7FFFFFF & ~any;
}

static QString mergedElements(const QString &mine, const QString &theirs)
{
    const QStringList before = mine.split(u',', Qt::SkipEmptyParts);
    std::set<QString> kept(before.begin(), before.end());
    const QStringList changes = theirs.split(u',', Qt::SkipEmptyParts);
    if (changes.contains(QLatin1String("--")))
        kept.clear();
    for (const QString &change : changes) {
        if (change.startsWith(u'-'))
            kept.erase(change.mid(1));
    }
    for (const QString &change : changes) {
        if (!change.startsWith(u'-'))
            kept.insert(change);
    }
    return QStringList(kept.begin(), kept.end()).join(u',');
}

void BaseOptionList::update(const BaseOptionList *other, bool mergeLists)
{
    for (const OptionDefinition *option : heldOptions(*other)) {
        if (mergeLists && option->type == OptionTable::StringOption && option->flags & OptionIsList) {
            bool found = false;
            setString(option->id, option->owner,
                      mergedElements(getString(option->id, option->owner, found),
                                     other->getString(option->id, option->owner, found)), false);
        } else {
            copyOption(other, option->id, option->owner);
        }
    }
}

void BaseOptionList::removeUpdate(const BaseOptionList *other)
{
    for (const OptionDefinition *option : heldOptions(*other))
        clear(option->id, option->owner);
}

void BaseOptionList::copyOption(const BaseOptionList *other, int id, int owner)
{
    bool found = false;
    setValue(id, owner, other->getValue(id, owner, found));
}

void OptionValues::pack(const OptionTable &table)
{
    std::vector<QString> texts;
    std::vector<QVariant> variants;
    for (int slot = 0; slot < table.count(); ++slot) {
        const OptionTable::Place &place = table.place(slot);
        const auto keep = [&](auto &from, auto &to) {
            const quint32 item = cell<quint32>(place.offset);
            if (item && contains(slot)) {
                to.push_back(from[item - 1]);
                setCell(place.offset, quint32(to.size()));
            } else {
                setCell(place.offset, quint32(0));
            }
        };
        if (place.type == OptionTable::StringOption)
            keep(m_texts, texts);
        else if (place.type == OptionTable::VariantOption)
            keep(m_variants, variants);
    }
    m_texts = std::move(texts);
    m_variants = std::move(variants);
}

bool BaseOptionList::setAutoCompact(bool on)
{
    if (on == m_autoCompact)
        return false;
    m_autoCompact = on;
    if (on)
        m_values->pack(*m_table);
    return true;
}

static void printOption(QDebug debug, const BaseOptionList &list, const OptionDefinition &option)
{
    bool found = false;
    debug << "ID: " << option.id << "\tName: " << option.name << "\tGroup: " << option.group
          << "\tValue: " << variantToString(list.getValue(option.id, option.owner, found));
}

void BaseOptionList::printOptions() const
{
    qDebug("------- Option List -------------------------------------");
    for (const OptionDefinition *option : heldOptions(*this))
        printOption(qDebug(), *this, *option);
    qDebug("---------------------------------------------------------\n\n");
}

QDebug operator<<(QDebug debug, const BaseOptionList &list)
{
    for (const OptionDefinition *option : heldOptions(list)) {
        printOption(debug, list, *option);
        debug << "\n";
    }
    return debug;
}
