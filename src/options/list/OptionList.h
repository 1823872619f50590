#pragma once

#include "options/list/TypedList.h"

class ExifList;

/// The settings and metadata of a version or a layer, of presets, defaults and batch outputs: a list over the one
/// settings table, which buildFactoryDefaults makes at start-up.
class OptionList : public TypedList<Option>
{
public:
    OptionList() : OptionList(true) {}
    static OptionList factoryDefaults() { return OptionList(false); }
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
    static bool addToTables(OptionDefinition definition, const QVariant &value, const QVariant &zeroValue);

public:
    // --- Neither program uses what follows

    /// Every option: as this list holds it, otherwise at its factory default. The caller owns the result.
    OptionList *mergedWithDefault() const;
};
