#pragma once

#include <QString>

/// The options of loaded plug-ins, as the option tables and their stored forms need them. The plug-in host, which lives
/// above this room, implements it and installs itself before the tables are built.
class PluginOptionGroups
{
public:
    virtual ~PluginOptionGroups() = default;
    /// The owner under which the group's options stand: above 0, or -1 when no loaded plug-in has the group.
    virtual int groupId(const QString &group) const = 0;
    virtual QString groupName(int owner) const = 0;
    /// Lets each plug-in declare its options through OptionList::madd.
    virtual void registerPluginOptions() = 0;

    static inline PluginOptionGroups *installed = nullptr;
};
