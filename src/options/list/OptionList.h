#pragma once

#include "options/list/TypedList.h"

class ExifList;

/// The settings and metadata of a version or layer, and of presets, defaults and batch outputs. All these lists use the
/// settings table, which buildFactoryDefaults() creates at start-up.
class OptionList : public TypedList<Option>
{
public:
    OptionList() : OptionList(true) {}
    static OptionList factoryDefaults() { return OptionList(false); }
    /// Creates an empty list, or one with the factory defaults of all options.
    explicit OptionList(bool empty);
    /// Creates a list with the factory defaults of a group. `group`: the translated name or the original one.
    explicit OptionList(const QString &group);
    // Needed because a pointer would be converted to bool.
    explicit OptionList(const char *group) : OptionList(QString::fromUtf8(group)) {}
    OptionList(const OptionList &) = default;
    OptionList &operator=(const OptionList &) = default;
    OptionList &operator=(const BaseOptionList &other)
    {
        BaseOptionList::operator=(other);
        return *this;
    }

    /// True if both lists have the same options, whatever their values.
    bool similar(const OptionList *other) const;
    void clearMetaData();

    /// Creates both tables from the built-in options and those of loaded plug-ins. Called once at start-up, after the
    /// language and the preferences are set, and before any list is created.
    static void buildFactoryDefaults();
    /// Adds an option to both tables. Returns false if one of them refuses it.
    template<OptionValue T>
    static bool madd(int id, int owner, const QString &name, const QString &displayName, const QString &group,
                     const QString &description, const T &value, const T &zeroValue, unsigned flags, const QString &filter)
    {
        return addToTables({.name = name, .displayName = displayName, .group = {}, .groupKey = group,
                            .description = description, .filter = filter, .flags = flags, .id = id, .owner = owner,
                            .type = optionTypeOf<T>, .defaultValue = {}, .browsePath = {}, .browseType = {}},
                           value, zeroValue);
    }

    // Copying metadata between lists
    /// Adds metadata from the photo's file for options that this list lacks. Keywords and categories are always added.
    void copyMetaData(const ExifList *exif);
    void mergeMetaData(const OptionList *other);
    /// Copies what belongs to a single photo and not to a look: place, dates, lens, white balance, rotation.
    void copyImageSpecificData(const OptionList *other);

    static OptionTable *s_table;     ///< all options with their factory defaults
    static OptionTable *s_ZeroTable; ///< all options with the values that have no effect
    static const char *const metadataNames[]; ///< ends with null

private:
    static bool addToTables(OptionDefinition definition, const QVariant &value, const QVariant &zeroValue);

public:
    // --- Neither program uses what follows

    /// Returns all options: with the values of this list, or else their factory defaults. The caller owns the result.
    OptionList *mergedWithDefault() const;
};
