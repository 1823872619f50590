#pragma once

#include "options/list/XmpForm.h"

#include <QHash>
#include <QStringList>
#include <QVariant>

#include <concepts>
#include <memory>
#include <vector>

class BaseOptionList;

/// The bits of OptionDefinition::flags that the program uses. Other bits are kept, but have no effect.
enum OptionFlag : unsigned {
    OptionNotFromDefaults = 0x2,   ///< isn't copied from the default settings to versions that lack it
    OptionNotInPresets = 0x8,      ///< can't be chosen for presets and copying, as with OptionInternal
    OptionNotLayered = 0x800,      ///< only the main layer can have it
    OptionNeedsPreview = 0x1000,   ///< bulk edits of it make new previews, like OptionNeedsPreviewToo
    OptionGlobal = 0x2000,         ///< local layers show the main layer's value
    OptionInternal = 0x4000,
    OptionNeedsPreviewToo = 0x8000,
    OptionIsMetadata = 0x10000,
    OptionIsList = 0x20000,        ///< a text with elements separated by ","
    OptionIsBrowsable = 0x40000,   ///< shown in the metadata browser's tree
    OptionFromMainLayer = 0x80000, ///< the panel of a local layer starts with the main layer's value
};

/// The definition of an option: its texts, type, default value and flags.
struct OptionDefinition
{
    QString name;        ///< the key, never translated
    QString displayName;
    QString group;       ///< translated at start-up
    QString groupKey;    ///< the group's original name: use this one for comparisons
    QString description; ///< for metadata, the XMP property that contains the value
    QString filter;      ///< the pipeline filter that uses the option, or empty
    unsigned flags = 0;
    int id = -1;
    int owner = 0;       ///< 0 for built-in options, otherwise a plug-in group
    int type = 0;        ///< OptionTable::optionType
    QVariant defaultValue;
    QString browsePath;  ///< the node in the metadata browser's tree; empty unless OptionIsBrowsable
    QString browseType;
    XmpForm xmpForm = XmpForm::None;
};

/// The definitions of options, by id and owner. The table is filled at start-up. finalize() then determines where lists
/// store the values. After that, the table never changes, and any thread can use it without a lock.
class OptionTable
{
public:
    enum optionType { IntOption = 1, DoubleOption, BoolOption, StringOption, VariantOption };
    static constexpr int capacity = 2048;

    /// The index of an option in the table, and where lists store its value.
    struct Place
    {
        qint16 slot = -1;
        qint16 type = 0;
        qint32 offset = -1;
        bool operator==(const Place &) const = default;
    };

    OptionTable();
    ~OptionTable();
    OptionTable(const OptionTable &) = delete;
    OptionTable &operator=(const OptionTable &) = delete;

    /// Returns false and writes to the log if the key or name is taken, or if the table is full.
    bool add(OptionDefinition definition);
    bool checkGrowth() const { return count() < capacity; }
    bool finalize();

    /// Returns all definitions in the order of their slots.
    const std::vector<OptionDefinition> &definitions() const { return m_definitions; }
    int count() const { return int(m_definitions.size()); }
    int lookUp(int id, int owner) const { return place(id, owner).slot; }
    int idFromName(const QString &name, int owner) const;

    const OptionDefinition *definition(int slot) const
    {
        return slot >= 0 && slot < count() ? &m_definitions[size_t(slot)] : nullptr;
    }
    const OptionDefinition *definition(int id, int owner) const { return definition(lookUp(id, owner)); }

    /// Null until finalize() is called.
    const BaseOptionList *defaultList() const { return m_defaultList.get(); }
    int staticBlockSize() const { return m_blockSize; }

    const Place &place(int id, int owner) const
    {
        if (owner == 0 && size_t(unsigned(id)) < m_builtIn.size())
            return m_builtIn[size_t(id)];
        return placeElsewhere(id, owner);
    }
    const Place &place(int slot) const { return m_places[size_t(slot)]; }

    /// True if lists of the two tables can copy each other's values directly.
    bool sameLayout(const OptionTable &other) const;

private:
    const Place &placeElsewhere(int id, int owner) const;
    void setPlace(int id, int owner, const Place &place);

    std::vector<OptionDefinition> m_definitions;
    std::vector<Place> m_places;  // by slot
    std::vector<Place> m_builtIn; // by id, for owner 0: fast, as every tile reads options through it
    QHash<std::pair<int, int>, Place> m_others;
    QHash<std::pair<QString, int>, int> m_ids;
    std::unique_ptr<BaseOptionList> m_defaultList;
    int m_blockSize = 0;
    bool m_final = false;

public:
    // --- Neither program uses what follows

    // Like add(), with the original name of the group.
    bool addInt(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                const QString &description, const QString &filter, int value, unsigned flags);
    bool addDouble(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                   const QString &description, const QString &filter, double value, unsigned flags);
    bool addBool(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                 const QString &description, const QString &filter, bool value, unsigned flags);
    bool addString(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                   const QString &description, const QString &filter, const QString &value, unsigned flags);
    bool addVariant(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                    const QString &description, const QString &filter, const QVariant &value, unsigned flags);
    bool getIdGroup(int slot, int &id, int &owner) const;
    QString nameFromId(int slot) const;
    QString displayNameFromId(int slot) const;
    QString groupFromId(int slot) const;
    QStringList properties() const;
    const BaseOptionList *constDefaultList() const { return m_defaultList.get(); }
};

/// The type codes for the C++ types of option values.
template<class T> inline constexpr int optionTypeOf = 0;
template<> inline constexpr int optionTypeOf<int> = OptionTable::IntOption;
template<> inline constexpr int optionTypeOf<double> = OptionTable::DoubleOption;
template<> inline constexpr int optionTypeOf<bool> = OptionTable::BoolOption;
template<> inline constexpr int optionTypeOf<QString> = OptionTable::StringOption;
template<> inline constexpr int optionTypeOf<QVariant> = OptionTable::VariantOption;

template<class T> concept OptionValue = optionTypeOf<T> != 0;
