#pragma once

#include "PluginOptionList_0.h"

/// A photo's settings: layers, by their position; 0 is the lowest. Valid only during the call that passes them. The order of these operations is fixed.
class PluginImageSettings_0
{
public:
    virtual ~PluginImageSettings_0() = default;

    virtual int count() const = 0;
    /// Null where there is no layer, or one without options.
    virtual PluginOptionList_0 *options(int layer) const = 0;
    /// That which the user edits; -1 if there is none.
    virtual int currentLayer() const = 0;
};

using PluginImageSettings = PluginImageSettings_0;
