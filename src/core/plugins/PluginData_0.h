#pragma once

#include "PluginDependency.h"
#include "PluginImageSettings_0.h"
#include "PluginPipeSettings_0.h"

/// Something that is worked out once for a photo, for filters and tools: "<plug-in's name>:<data's name>". The plug-in keeps it while the program runs. The
/// order of these operations is fixed.
class PluginData_0 : public PluginDependency
{
public:
    enum Result { Done = 1, RunAgain = 2 };

    /// Tiles and other data that are needed first. The picture is a small one, of mip level 4.
    virtual QList<PluginDependency *> prerequisites(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) const = 0;
    /// Anything but a Result is a failure.
    virtual int run(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) = 0;
    /// Whether run() reads files rather than computes.
    virtual bool requiresDisk() const = 0;
    /// The step whose changes make it stale. If there is none of that name, nothing does.
    virtual QString filterName() const = 0;
};

using PluginData = PluginData_0;
