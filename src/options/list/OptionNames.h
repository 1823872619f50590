#pragma once

#include <QString>

class OptionTable;
struct OptionDefinition;

/// An option that is given by its stored name: "name", or "group.name" for an option of a plug-in.
struct OptionKey
{
    /// `id` is -1 if the table has no such option, `owner` is -1 if the plug-in isn't loaded.
    static OptionKey fromName(const OptionTable &table, const QString &name);
    /// Like fromName(), for an XMP property. Characters that XML names can't contain are written as "_x0020_".
    static OptionKey fromXmpName(const OptionTable &table, const QString &name);
    /// True if only a plug-in that isn't loaded, or a later version of it, has this option. Its values are kept.
    bool isOfAbsentPlugin() const { return id < 0 && owner != 0; }

    int id = -1;
    int owner = 0;
};

/// True if the settings table has an option with this name that is a list.
bool isListOption(const QString &name);

/// Empty if the option has no name.
QString xmpOptionName(const OptionDefinition &option);
