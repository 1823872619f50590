#pragma once

#include "PluginOptionList_0.h"

/// The settings of a photo: its layers by their position, of which 0 is the lowest. Valid only during the call that
/// passes them. Never change the order of these functions.
class PluginImageSettings_0
{
public:
    virtual ~PluginImageSettings_0() = default;

    virtual int count() const = 0;
    /// Null if there is no such layer, or if it has no options.
    virtual PluginOptionList_0 *options(int layer) const = 0;
    /// The layer that the user edits, or -1 if there is none.
    virtual int currentLayer() const = 0;
};

using PluginImageSettings = PluginImageSettings_0;
