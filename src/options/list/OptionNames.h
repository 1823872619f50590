#pragma once

#include <QString>

class OptionTable;
struct OptionDefinition;

/// An option as stored names call it: "name", or "group.name" for an option of a plug-in.
struct OptionKey
{
    /// id is -1 for a name that the table lacks, owner -1 for a plug-in group that isn't loaded.
    static OptionKey fromName(const OptionTable &table, const QString &name);
    /// The same for the name of an XMP property, where characters that XML names can't have are written as "_x0020_".
    static OptionKey fromXmpName(const OptionTable &table, const QString &name);

    int id = -1;
    int owner = 0;
};

/// Whether a version's settings have an option of this name that is a list.
bool isListOption(const QString &name);

/// Empty for an option without a name.
QString xmpOptionName(const OptionDefinition &option);
