#include "options/list/OptionTable.h"

#include "options/list/BaseOptionList.h"
#include "options/list/BrowsePlace.h"

#include <QCoreApplication>
#include <QDebug>

// Higher ids are looked up in a hash, as an array for them would be mostly empty.
static constexpr int builtInIdLimit = 4096;

OptionTable::OptionTable() = default;
OptionTable::~OptionTable() = default;

static OptionDefinition makeDefinition(int id, int owner, const QString &name, const QString &displayName,
                                       const QString &group, const QString &description, const QString &filter,
                                       unsigned flags, int type, QVariant value)
{
    OptionDefinition made;
    made.name = name;
    made.displayName = displayName;
    made.groupKey = group;
    made.description = description;
    made.filter = filter;
    made.flags = flags;
    made.id = id;
    made.owner = owner;
    made.type = type;
    made.defaultValue = std::move(value);
    return made;
}

bool OptionTable::addInt(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                         const QString &description, const QString &filter, int value, unsigned flags)
{
    return add(makeDefinition(id, owner, name, displayName, group, description, filter, flags, IntOption, value));
}

bool OptionTable::addDouble(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                            const QString &description, const QString &filter, double value, unsigned flags)
{
    return add(makeDefinition(id, owner, name, displayName, group, description, filter, flags, DoubleOption, value));
}

bool OptionTable::addBool(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                          const QString &description, const QString &filter, bool value, unsigned flags)
{
    return add(makeDefinition(id, owner, name, displayName, group, description, filter, flags, BoolOption, value));
}

bool OptionTable::addString(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                            const QString &description, const QString &filter, const QString &value, unsigned flags)
{
    return add(makeDefinition(id, owner, name, displayName, group, description, filter, flags, StringOption, value));
}

bool OptionTable::addVariant(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                             const QString &description, const QString &filter, const QVariant &value, unsigned flags)
{
    return add(makeDefinition(id, owner, name, displayName, group, description, filter, flags, VariantOption, value));
}

bool OptionTable::add(OptionDefinition definition)
{
    static const char *const operations[] = {"addInt", "addDouble", "addBool", "addString", "addVariant"};
    if (!checkGrowth()) {
        qDebug("%s() - no room left in the option table", operations[definition.type - 1]);
        return false;
    }
    if (m_final)
        qFatal("Tried to add an index to a final table: %s", qPrintable(definition.name));
    if (lookUp(definition.id, definition.owner) >= 0) {
        qDebug("Tried to index the same option twice: %s", qPrintable(definition.name));
        return false;
    }
    if (m_ids.contains({definition.name, definition.owner})) {
        qDebug() << "Option group - " << definition.groupKey << " - already contains an option with name - "
                 << definition.name;
        qDebug("  Option was not registered.");
        return false;
    }
    definition.group = QCoreApplication::translate("QObject", definition.groupKey.toUtf8().constData());
    if (definition.flags & OptionIsBrowsable)
        findBrowsePlace(definition);

    const Place place{qint16(count()), qint16(definition.type), -1};
    setPlace(definition.id, definition.owner, place);
    m_places.push_back(place);
    m_ids.insert({definition.name, definition.owner}, definition.id);
    m_definitions.push_back(std::move(definition));
    return true;
}

void OptionTable::setPlace(int id, int owner, const Place &place)
{
    if (owner == 0 && id >= 0 && id < builtInIdLimit) {
        if (size_t(id) >= m_builtIn.size())
            m_builtIn.resize(size_t(id) + 1);
        m_builtIn[size_t(id)] = place;
    } else {
        m_others.insert({id, owner}, place);
    }
}

const OptionTable::Place &OptionTable::placeElsewhere(int id, int owner) const
{
    static const Place none;
    if (id < 0 || owner < 0)
        qDebug() << "id or owner < in lookup" << id << owner;
    const auto found = m_others.constFind({id, owner});
    return found == m_others.constEnd() ? none : *found;
}

// Values are stored by size: bools, 32-bit indexes of texts and variants, ints, and doubles aligned to 8 bytes.
bool OptionTable::finalize()
{
    if (m_final)
        qFatal("Tried to finalize a final table");

    int offset = 0;
    const auto layOut = [&](int width, std::initializer_list<int> types) {
        for (Place &place : m_places) {
            if (std::find(types.begin(), types.end(), place.type) != types.end()) {
                place.offset = offset;
                offset += width;
            }
        }
    };
    layOut(1, {BoolOption});
    offset = offset / 4 * 4 + 4;
    layOut(4, {StringOption, VariantOption});
    layOut(4, {IntOption});
    offset = (offset + 7) / 8 * 8;
    layOut(8, {DoubleOption});
    m_blockSize = offset;

    for (int slot = 0; slot < count(); ++slot)
        setPlace(m_definitions[size_t(slot)].id, m_definitions[size_t(slot)].owner, m_places[size_t(slot)]);
    m_ids.squeeze();
    m_final = true;

    auto defaults = std::make_unique<BaseOptionList>(this);
    for (const OptionDefinition &option : m_definitions)
        defaults->setValue(option.id, option.owner, option.defaultValue);
    m_defaultList = std::move(defaults);
    return true;
}

int OptionTable::idFromName(const QString &name, int owner) const
{
    return m_ids.value({name, owner}, -1);
}

bool OptionTable::getIdGroup(int slot, int &id, int &owner) const
{
    const OptionDefinition *option = definition(slot);
    if (!option)
        return false;
    id = option->id;
    owner = option->owner;
    return true;
}

QString OptionTable::nameFromId(int slot) const
{
    const OptionDefinition *option = definition(slot);
    return option ? option->name : QString();
}

QString OptionTable::displayNameFromId(int slot) const
{
    const OptionDefinition *option = definition(slot);
    return option ? option->displayName : QString();
}

QString OptionTable::groupFromId(int slot) const
{
    const OptionDefinition *option = definition(slot);
    return option ? option->group : QString();
}

QStringList OptionTable::properties() const
{
    QStringList names;
    names.reserve(count());
    for (const OptionDefinition &option : m_definitions)
        names.append(option.name);
    return names;
}

bool OptionTable::sameLayout(const OptionTable &other) const
{
    if (this == &other)
        return true;
    const auto sameKey = [](const OptionDefinition &a, const OptionDefinition &b) { return a.id == b.id && a.owner == b.owner; };
    return m_places == other.m_places
        && std::equal(m_definitions.begin(), m_definitions.end(), other.m_definitions.begin(), sameKey);
}
