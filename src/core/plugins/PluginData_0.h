#pragma once

#include "PluginDependency.h"
#include "PluginImageSettings_0.h"
#include "PluginPipeSettings_0.h"

/// Data that is computed once for a photo, for filters and tools. Its full name is "<plug-in's name>:<data's name>".
/// The plug-in owns the object and keeps it until the program ends. Never change the order of these functions.
class PluginData_0 : public PluginDependency
{
public:
    enum Result { Done = 1, RunAgain = 2 };

    /// Returns tiles and other data that are needed first. The tiles are those of a small image, of mip level 4.
    virtual QList<PluginDependency *> prerequisites(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) const = 0;
    /// Computes the data. Returns a Result; all other values mean failure.
    virtual int run(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) = 0;
    /// True if run() reads files rather than computes.
    virtual bool requiresDisk() const = 0;
    /// The step whose changes make the data invalid. If there is no step of that name, it always stays valid.
    virtual QString filterName() const = 0;
};

using PluginData = PluginData_0;
