#pragma once

#include "core/values/BString.h"
#include "options/list/OptionTable.h"
#include "options/list/OptionValues.h"
#include "options/values/Array2D.h"

#include <QSharedDataPointer>

#include <memory>
#include <optional>

class PluginOptionListImpl;

/// Values for the options of one table. A list may lack any of the options: then getters return the table's default and
/// set `found` to false. An option is identified by its id and owner; the owner of built-in options is 0. Copies share
/// their values until one of them is changed, so passing lists by value is cheap. A list has no lock: use it on one
/// thread at a time. Copies may be used on other threads.
class BaseOptionList
{
public:
    explicit BaseOptionList(const OptionTable *table);
    BaseOptionList(const BaseOptionList &other);
    /// Copies the values and keeps this list's table. If the tables have different options, only writes to the log.
    BaseOptionList &operator=(const BaseOptionList &other);
    virtual ~BaseOptionList();

    const OptionTable *table() const { return m_table; }

    // Presence
    bool add(int slot);
    bool add(int id, int owner);
    bool contains(int slot) const { return slot >= 0 && slot < m_table->count() && m_values->contains(slot); }
    bool contains(int id, int owner) const { return contains(m_table->lookUp(id, owner)); }
    bool contains(const QString &name, int owner) const { return contains(idFromName(name, owner), owner); }
    bool clear(int id, int owner);
    void clearAll();
    int count() const { return m_values->count(); }

    // Values. With `unmark`, a setter stores the value, but the option still counts as missing. Setters return false
    // and change nothing if the table lacks the option, or if it has another type.
    int getInt(int id, int owner, bool &found) const { return get<int>(id, owner, found); }
    double getDouble(int id, int owner, bool &found) const { return get<double>(id, owner, found); }
    bool getBool(int id, int owner, bool &found) const { return get<bool>(id, owner, found); }
    BString getString(int id, int owner, bool &found) const { return get<QString>(id, owner, found); }
    QVariant getVariant(int id, int owner, bool &found) const { return get<QVariant>(id, owner, found); }
    bool setInt(int id, int owner, int value, bool unmark) { return set<int>(id, owner, value, unmark); }
    bool setDouble(int id, int owner, double value, bool unmark) { return set<double>(id, owner, value, unmark); }
    bool setBool(int id, int owner, bool value, bool unmark) { return set<bool>(id, owner, value, unmark); }
    bool setString(int id, int owner, const QString &value, bool unmark);
    bool setVariant(int id, int owner, const QVariant &value, bool unmark);
    /// Reads or writes an option of any type.
    QVariant getValue(int id, int owner, bool &found) const;
    bool setValue(int id, int owner, const QVariant &value);

    // Values as text, as in settings rows, presets and sidecars
    void setFromText(const OptionDefinition &option, const QString &text);
    /// `name`: for an option of a plug-in, "group.option".
    bool setOption(const QString &name, const QString &text);
    /// Like setOption(), but adds the text to an option that is a list.
    bool addOptionRow(const QString &name, const QString &text);

    // By name; functions without an owner are for built-in options
    int getInt(const QString &name) const { return getByName<int>(name); }
    double getDouble(const QString &name) const { return getByName<double>(name); }
    bool getBool(const QString &name) const { return getByName<bool>(name); }
    BString getString(const QString &name) const { return getByName<QString>(name); }
    bool setInt(const QString &name, int owner, int value)
    {
        return setInt(idFromName(name, owner), owner, value, false);
    }
    bool setDouble(const QString &name, int owner, double value)
    {
        return setDouble(idFromName(name, owner), owner, value, false);
    }
    bool setString(const QString &name, int owner, const QString &value)
    {
        return setString(idFromName(name, owner), owner, value, false);
    }

    // Definitions, whether the list has the option or not
    QString getDescription(int id, int owner, bool &found) const;
    QString getDescription(const QString &name) const;
    bool layered(int id, int owner) const;
    int idFromName(const QString &name, int owner) const { return m_table->idFromName(name, owner); }

    // Summaries of the options in the list
    QStringList filtersPresent() const;
    /// `group`: the translated name or the original one.
    bool groupPresent(const QString &group, int owner = 0) const;
    void flagsPresent(unsigned &any, unsigned &none) const;

    // Merging and copying
    /// With `mergeLists`, options that are lists are merged element by element: in the other list, "--" empties this
    /// list first, and "-x" removes x from it.
    void update(const BaseOptionList *other, bool mergeLists);
    void removeUpdate(const BaseOptionList *other);
    void copyOption(const BaseOptionList *other, int id, int owner);

    /// Returns the object through which plug-ins read and write the list. Creates it on the first call.
    PluginOptionListImpl *pluginView();

    static const char *const iptcnames[]; ///< like the next one, ends with null
    static const char *const gpsnames[];

protected:
    template<OptionValue T> T get(int id, int owner, bool &found) const
    {
        const OptionTable::Place &place = m_table->place(id, owner);
        found = place.type == optionTypeOf<T> && m_values->contains(place.slot);
        if (found)
            return m_values->get<T>(place);
        return place.type == optionTypeOf<T> ? defaultValues().get<T>(place) : T();
    }
    template<OptionValue T> bool set(int id, int owner, const T &value, bool unmark)
    {
        const OptionTable::Place place = m_table->place(id, owner);
        if (place.type != optionTypeOf<T>)
            return false;
        m_values->set<T>(place, value);
        if (unmark)
            m_values->unmark(place.slot);
        else
            m_values->mark(place.slot);
        return true;
    }

private:
    template<OptionValue T> T getByName(const QString &name) const
    {
        bool found = false;
        return get<T>(idFromName(name, 0), 0, found);
    }
    const OptionValues &defaultValues() const
    {
        const BaseOptionList *defaults = m_table->defaultList();
        return defaults ? *defaults->m_values.constData() : *m_values.constData();
    }

    const OptionTable *m_table;
    QSharedDataPointer<OptionValues> m_values;
    std::shared_ptr<PluginOptionListImpl> m_pluginView; // not shared with copies
    bool m_autoCompact = false;

public:
    // --- Neither program uses what follows

    BaseOptionList();
    void init(const OptionTable *table);
    void init(const BaseOptionList &other) { *this = other; }
    const OptionTable *constTable() const { return m_table; }

    int getInt(const QString &name, int owner, bool &found) const
    {
        return getInt(idFromName(name, owner), owner, found);
    }
    bool setBool(const QString &name, int owner, bool value)
    {
        return setBool(idFromName(name, owner), owner, value, false);
    }

    int getType(int id, int owner, bool &found) const;
    QString getName(int id, int owner) const;
    QString getDisplayName(int id, int owner) const;
    QString getGroup(int id, int owner) const;
    bool isVariableSize(int id, int owner) const;
    bool global(int id, int owner) const;
    QStringList properties() const { return m_table->properties(); }

    /// When switched on, deletes the texts of options that the list lacks. Returns false if it was already set so.
    bool setAutoCompact(bool on);

    void printOptions() const;
    friend QDebug operator<<(QDebug debug, const BaseOptionList &list);
};
