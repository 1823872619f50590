#pragma once

#include "options/list/BaseOptionList.h"
#include "options/table/Options.h"

class ExifList;

/// The settings and metadata of a version or a layer, of presets, defaults and batch outputs: a list over the one
/// settings table, which buildFactoryDefaults makes at start-up.
class OptionList : public BaseOptionList
{
public:
    /// Empty, or with every option at its factory default.
    explicit OptionList(bool empty);
    /// The factory defaults of one group; the group may be given as shown or untranslated.
    explicit OptionList(const QString &group);
    explicit OptionList(const char *group) : OptionList(QString::fromUtf8(group)) {} // a pointer would pass as a bool
    OptionList(const OptionList &) = default;
    OptionList &operator=(const OptionList &) = default;
    OptionList &operator=(const BaseOptionList &other)
    {
        BaseOptionList::operator=(other);
        return *this;
    }

    // By the constants of Options
    /// With the option's default for a list that lacks it.
    template<class T> T get(const Option<T> &option) const
    {
        bool found = false;
        return read(option, found);
    }
    /// Only what the list itself holds.
    template<class T> std::optional<T> held(const Option<T> &option) const
    {
        bool found = false;
        T value = read(option, found);
        return found ? std::optional<T>(std::move(value)) : std::nullopt;
    }
    template<class T, ValueOfOption<T> V> void set(const Option<T> &option, const V &value)
    {
        if constexpr (isArray<T>)
            setVariant(option.id, 0, QVariant::fromValue(value), false);
        else if constexpr (std::same_as<T, QString>)
            setString(option.id, 0, value, false);
        else
            BaseOptionList::set<T>(option.id, 0, T(value), false);
    }
    using BaseOptionList::clear;
    using BaseOptionList::contains;
    template<class T> bool contains(const Option<T> &option) const { return contains(option.id, 0); }
    template<class T> void clear(const Option<T> &option) { clear(option.id, 0); }
    template<class T> static constexpr bool isArray = !OptionValue<T>;
    template<class T> static constexpr int typeOf = isArray<T> ? OptionTable::VariantOption : optionTypeOf<T>;

    /// Whether both hold the same options; the values don't matter.
    bool similar(const OptionList *other) const;
    void clearMetaData();

    /// Builds both tables from the catalogue and the options of loaded plug-ins. The start-up calls it once, before any
    /// list is made, with language and preferences settled.
    static void buildFactoryDefaults();
    /// Registers an option in both tables; true when both took it.
    template<OptionValue T>
    static bool madd(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                     const QString &description, const T &value, const T &zeroValue, unsigned flags, const QString &filter)
    {
        return addToTables({.name = name, .displayName = displayName, .group = {}, .groupKey = group,
                            .description = description, .filter = filter, .flags = flags, .id = id, .owner = owner,
                            .type = optionTypeOf<T>, .defaultValue = {}, .browsePath = {}, .browseType = {}},
                           value, zeroValue);
    }

    // Metadata between lists
    /// Fills what this list lacks from the metadata of the photo's file; keywords and categories are added.
    void copyMetaData(const ExifList *exif);
    void mergeMetaData(const OptionList *other);
    /// What belongs to one picture rather than to a look: place, dates, lens, white balance, rotation.
    void copyImageSpecificData(const OptionList *other);

    static OptionTable *s_table;     ///< every option with its factory default
    static OptionTable *s_ZeroTable; ///< the same options, each at the value that does nothing
    static const char *const metadataNames[]; ///< ended by null

private:
    template<class T> T read(const Option<T> &option, bool &found) const
    {
        if constexpr (isArray<T>)
            return getVariant(option.id, 0, found).template value<T>();
        else
            return BaseOptionList::get<T>(option.id, 0, found);
    }
    static bool addToTables(OptionDefinition definition, const QVariant &value, const QVariant &zeroValue);

public:
    // --- Neither program uses what follows

    /// Every option: as this list holds it, otherwise at its factory default. The caller owns the result.
    OptionList *mergedWithDefault() const;
};
