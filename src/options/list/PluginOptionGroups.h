#pragma once

#include <QString>

/// The data about loaded plug-ins that the option tables, and the reading and writing of options, need. Implemented in
/// src/plugins, and set before the tables are created.
class PluginOptionGroups
{
public:
    virtual ~PluginOptionGroups() = default;
    /// Returns the owner of the group's options, which is above 0, or -1 if no loaded plug-in has this group.
    virtual int groupId(const QString &group) const = 0;
    virtual QString groupName(int owner) const = 0;
    /// Has each plug-in add its options by OptionList::madd().
    virtual void registerPluginOptions() = 0;

    static inline PluginOptionGroups *installed = nullptr;
};
