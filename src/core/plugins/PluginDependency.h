#pragma once

/// What a filter or a data object may name as needed before it runs: tiles and data objects.
class PluginDependency
{
public:
    virtual ~PluginDependency() = default;
};
