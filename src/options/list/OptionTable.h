#pragma once

#include "options/list/XmpForm.h"

#include <QHash>
#include <QStringList>
#include <QVariant>

#include <concepts>
#include <memory>
#include <vector>

class BaseOptionList;

/// The bits of OptionDefinition::flags that the program tests. Others are kept as they come.
enum OptionFlag : unsigned {
    OptionNotFromDefaults = 0x2,   ///< a version that lacks it doesn't take it over from the default settings
    OptionNotInPresets = 0x8,      ///< never offered for presets and copying, like OptionInternal
    OptionNotLayered = 0x800,      ///< only the main layer holds it
    OptionNeedsPreview = 0x1000,   ///< a bulk change of it makes new previews, like OptionNeedsPreviewToo
    OptionGlobal = 0x2000,         ///< adjustment layers show the main layer's value
    OptionInternal = 0x4000,
    OptionNeedsPreviewToo = 0x8000,
    OptionIsMetadata = 0x10000,
    OptionIsList = 0x20000,        ///< a text of elements separated by ","
    OptionIsBrowsable = 0x40000,   ///< shown in the metadata browser's tree
    OptionFromMainLayer = 0x80000, ///< an adjustment layer's panel starts with the main layer's value
};

/// What an option is: the texts that name it, its type, its default and its flags.
struct OptionDefinition
{
    QString name;        ///< the key, never translated
    QString displayName;
    QString group;       ///< as shown, in the language of the start-up
    QString groupKey;    ///< the same before translation: compare groups by this one
    QString description; ///< for metadata, the XMP property that carries the value
    QString filter;      ///< the pipeline filter that reads the option, or empty
    unsigned flags = 0;
    int id = -1;
    int owner = 0;       ///< 0: built in; otherwise a plug-in group
    int type = 0;        ///< OptionTable::optionType
    QVariant defaultValue;
    QString browsePath;  ///< node of the metadata browser's tree; empty unless OptionIsBrowsable
    QString browseType;
    XmpForm xmpForm = XmpForm::None;
};

/// The registry of option definitions under (id, owner). It is filled at start-up and then made final, which fixes
/// how the values lie in a list. From then on it never changes, and every thread reads it without a lock.
class OptionTable
{
public:
    enum optionType { IntOption = 1, DoubleOption, BoolOption, StringOption, VariantOption };
    static constexpr int capacity = 2048;

    /// Where an option stands in the table, and its value in a list.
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

    /// False, with a line in the log, when the key or the name is taken or the table is full.
    bool add(OptionDefinition definition);
    bool checkGrowth() const { return count() < capacity; }
    bool finalize();

    /// All of them, in the order of their slots.
    const std::vector<OptionDefinition> &definitions() const { return m_definitions; }
    int count() const { return int(m_definitions.size()); }
    int lookUp(int id, int owner) const { return place(id, owner).slot; }
    int idFromName(const QString &name, int owner) const;

    const OptionDefinition *definition(int slot) const
    {
        return slot >= 0 && slot < count() ? &m_definitions[size_t(slot)] : nullptr;
    }
    const OptionDefinition *definition(int id, int owner) const { return definition(lookUp(id, owner)); }

    /// Null until the table is final.
    const BaseOptionList *defaultList() const { return m_defaultList.get(); }
    int staticBlockSize() const { return m_blockSize; }

    const Place &place(int id, int owner) const
    {
        if (owner == 0 && size_t(unsigned(id)) < m_builtIn.size())
            return m_builtIn[size_t(id)];
        return placeElsewhere(id, owner);
    }
    const Place &place(int slot) const { return m_places[size_t(slot)]; }

    /// Whether the lists of both tables may take each other's values as they are.
    bool sameLayout(const OptionTable &other) const;

private:
    const Place &placeElsewhere(int id, int owner) const;
    void setPlace(int id, int owner, const Place &place);

    std::vector<OptionDefinition> m_definitions;
    std::vector<Place> m_places;  // by slot
    std::vector<Place> m_builtIn; // by id, for owner 0: every tile of the pipeline reads options through it
    QHash<std::pair<int, int>, Place> m_others;
    QHash<std::pair<QString, int>, int> m_ids;
    std::unique_ptr<BaseOptionList> m_defaultList;
    int m_blockSize = 0;
    bool m_final = false;

public:
    // --- Neither program uses what follows

    // Like add(). The group is given untranslated.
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

/// The C++ types that options hold, and the type codes they stand under.
template<class T> inline constexpr int optionTypeOf = 0;
template<> inline constexpr int optionTypeOf<int> = OptionTable::IntOption;
template<> inline constexpr int optionTypeOf<double> = OptionTable::DoubleOption;
template<> inline constexpr int optionTypeOf<bool> = OptionTable::BoolOption;
template<> inline constexpr int optionTypeOf<QString> = OptionTable::StringOption;
template<> inline constexpr int optionTypeOf<QVariant> = OptionTable::VariantOption;

template<class T> concept OptionValue = optionTypeOf<T> != 0;
