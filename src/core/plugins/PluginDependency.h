#pragma once

/// The base of what filters and data objects can require before they run: tiles and data objects.
class PluginDependency
{
public:
    virtual ~PluginDependency() = default;
};
