#pragma once

#include "core/values/BString.h"
#include "options/list/Array2D.h"
#include "options/list/OptionValues.h"
#include "options/table/OptionTable.h"

#include <QSharedDataPointer>

#include <memory>
#include <optional>

class PluginOptionListImpl;
class XmpPacket;
struct BrowseTableItem;
struct MetaChildItem;
struct MetaVersionList;

/// A property of a plug-in that isn't loaded, kept so that rewriting a sidecar doesn't lose it.
struct CarriedOption
{
    QString name; ///< with its prefix, as the packet gave it
    QString value;
};
using CarriedOptions = QList<CarriedOption>;
using CarriedByLayer = QHash<int, CarriedOptions>;

/// Values for the options of one table. A list knows for each option whether it holds a value itself; reading one that
/// it doesn't hold gives the table's default, with `found` false. Options are named by (id, owner), with owner 0 for
/// the built-in ones. Copies share their values until one changes, so passing lists by value costs nothing. A list has
/// no lock: one thread uses it at a time, but copies may go to other threads.
class BaseOptionList
{
public:
    BaseOptionList();
    explicit BaseOptionList(const OptionTable *table);
    BaseOptionList(const BaseOptionList &other);
    /// Takes the other list's values and keeps this list's table. Refused, with a line in the log, when the tables
    /// don't hold the same options.
    BaseOptionList &operator=(const BaseOptionList &other);
    virtual ~BaseOptionList();

    void init(const OptionTable *table);
    void init(const BaseOptionList &other) { *this = other; }

    virtual const OptionTable *table() const { return m_table; }
    virtual const OptionTable *constTable() const { return m_table; }

    // Presence
    bool add(int slot);
    bool add(int id, int owner);
    bool contains(int slot) const { return slot >= 0 && slot < m_table->count() && m_values->contains(slot); }
    bool contains(int id, int owner) const { return contains(m_table->lookUp(id, owner)); }
    bool contains(const QString &name, int owner) const { return contains(idFromName(name, owner), owner); }
    bool clear(int id, int owner);
    void clearAll();
    int count() const { return m_values->count(); }

    // Values. The last argument of a setter, true, stores the value and leaves the option absent. Setters answer false
    // and change nothing for an option that the table lacks or that is of another type.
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
    /// The value of an option of any type, and the other way round.
    QVariant getValue(int id, int owner, bool &found) const;
    bool setValue(int id, int owner, const QVariant &value);

    // By name; without an owner, of built-in options
    int getInt(const QString &name, int owner, bool &found) const
    {
        return getInt(idFromName(name, owner), owner, found);
    }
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
    bool setBool(const QString &name, int owner, bool value)
    {
        return setBool(idFromName(name, owner), owner, value, false);
    }
    bool setString(const QString &name, int owner, const QString &value)
    {
        return setString(idFromName(name, owner), owner, value, false);
    }

    // Definitions, whatever the list holds
    int getType(int id, int owner, bool &found) const;
    QString getName(int id, int owner) const;
    QString getDisplayName(int id, int owner) const;
    QString getGroup(int id, int owner) const;
    QString getDescription(int id, int owner, bool &found) const;
    QString getDescription(const QString &name) const;
    bool isVariableSize(int id, int owner) const;
    bool global(int id, int owner) const;
    bool layered(int id, int owner) const;
    QStringList properties() const { return m_table->properties(); }
    int idFromName(const QString &name, int owner) const { return m_table->idFromName(name, owner); }

    // Summaries of what the list holds
    QStringList filtersPresent() const;
    /// The group may be given as shown or untranslated.
    bool groupPresent(const QString &group, int owner = 0) const;
    void flagsPresent(unsigned &any, unsigned &none) const;

    // Merging and copying
    /// With mergeLists, list options are merged element by element: in the other's text "--" empties the list first and
    /// "-x" takes x out.
    void update(const BaseOptionList *other, bool mergeLists);
    void removeUpdate(const BaseOptionList *other);
    void copyOption(const BaseOptionList *other, int id, int owner);

    /// While on, only the texts of present options are kept in memory. False when nothing changed.
    bool setAutoCompact(bool on);

    void printOptions() const;
    friend QDebug operator<<(QDebug debug, const BaseOptionList &list);

    /// The view through which plug-ins read and write the list; made on first use by the plug-in host.
    PluginOptionListImpl *pluginView();

    // Arrays and texts
    static QString myVarToString(const QVariant &value);
    static QString makeIntArrayString(const int2Array &array, const char *separator);
    static QVariant makeFloatArrayFromString(const QString &text, const char *separator);
    /// Reads the rationals "n/d,n/d" of one built-in text option into the array of another.
    bool convertStringToFloatArray(const char *source, const char *target);

    // Catalog rows. A name may be "group.option" for plug-ins.
    bool setOption(const QString &name, const QString &text);
    /// As setOption, but a list option takes the text as a further element.
    bool addOptionRow(const QString &name, const QString &text);
    /// Takes a layer's rows with their new values or, to undo, their old ones. Names that begin with "-" aren't options.
    template<class SettingsItem> bool fromSettingsItems(const QList<SettingsItem> &rows, bool, bool useValue)
    {
        for (const SettingsItem &row : rows) {
            if (!row.name.startsWith(u'-'))
                addOptionRow(row.name, useValue ? row.value : row.oldValue);
        }
        return true;
    }

    // The option as a property of the program's own XMP namespace
    bool exportXMP(XmpPacket &packet, const QString &path, const QString &ns, const CarriedOptions &carried = {}) const;
    /// Without `keep` the list is emptied first. `carried` receives the properties of plug-ins that aren't loaded.
    bool importXMP(const XmpPacket &packet, const QString &path, const QString &ns, int settingsVersion, bool keep,
                   CarriedOptions *carried = nullptr);

    // Single properties of the standard XMP namespaces. The path is "prefix:name"; where it may be null, the option's
    // description is used. The typed ones answer whether they had a value to write or to store.
    static bool writeXmpTag(XmpPacket &packet, const QString &path, const QString &value);
    static bool readXmpTag(const XmpPacket &packet, const QString &path, QString &value);
    bool writeXmpStructTag(XmpPacket &packet, const char *name) const;
    bool writeStdXmpTag(XmpPacket &packet, const char *name, const char *path = nullptr) const;
    bool writeXmpStringTag(XmpPacket &packet, const char *name, const char *path, bool force) const;
    bool writeXmpUShortTag(XmpPacket &packet, const char *name, const char *path = nullptr) const;
    bool writeXmpUShortTagModulate(XmpPacket &packet, const char *name, const char *path = nullptr) const;
    bool writeXmpIntArrayTag(XmpPacket &packet, const char *name, const char *path = nullptr) const;
    bool writeXmpFloatArrayTag(XmpPacket &packet, const char *name, const char *path = nullptr) const;
    bool writeXmpUnorderedStringArray(XmpPacket &packet, const QString &name) const;
    bool writeXmpOrderedStringArray(XmpPacket &packet, const QString &name) const;
    bool writeXmpAltLangTag(XmpPacket &packet, const QString &name) const;
    bool readStdXMPTag(const XmpPacket &packet, const char *name, const char *path, int owner);
    bool readXmpStringTag(const XmpPacket &packet, const char *name, const char *path = nullptr);
    bool readXmpUShortTag(const XmpPacket &packet, const char *name, const char *path = nullptr);
    bool readXmpRationalTag(const XmpPacket &packet, const char *name, const char *path = nullptr);
    bool readXmpIntArrayTag(const XmpPacket &packet, const char *name, const char *path = nullptr);

    // GPS coordinates: three rationals with a reference of their own in EXIF, "42,20.5N" in XMP
    QString makeXMPLongLatString(const QString &coordinateName, const QString &referenceName) const;
    static bool makeEXIFLongLatStrings(const QString &xmpText, QString &rationals, QString &reference);
    bool writeXmpLongLatTag(XmpPacket &packet, const char *coordinateName, const char *referenceName, const char *path,
                            bool force) const;

    // The metadata browser's tree: an option's node and kind, empty for options that it doesn't show
    QString getMetaName(int id, int owner) const;
    QString getMetaType(int id, int owner) const;
    MetaChildItem getMetaItem(int id, int owner) const;
    // These file the value of a built-in option under a path below `prefix`.
    bool appendMetaDate(int id, int owner, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> browseRows,
                        const BString &prefix) const;
    bool appendMetaInteger(int id, int owner, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> browseRows,
                           const BString &prefix) const;
    bool appendMetaRational(int id, int owner, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> browseRows,
                            const BString &prefix) const;
    bool appendMetaString(int id, int owner, QHash<QString, MetaVersionList> &nodes, QList<BrowseTableItem> browseRows,
                          const BString &prefix, const BString &valueLabel) const;

    static const char *const iptcnames[]; ///< ended by null, like the next
    static const char *const gpsnames[];

private:
    void setFromText(const OptionDefinition &option, const QString &text);
    /// The definition of a built-in option if the list holds it, otherwise null.
    const OptionDefinition *held(const QString &name) const;
    std::optional<QString> propertyText(const XmpPacket &packet, const char *name, const char *path) const;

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
    std::shared_ptr<PluginOptionListImpl> m_pluginView; // of this list alone: copies make their own
    bool m_autoCompact = false;
};
