#pragma once

#include "Regions/ICloneRegion.h"
#include "settings/model/ProcessingSettings.h"

#include <vector>

class SettingsLayer;
class SettingsRegion;

/// The regions of the layer for the heal and clone tools that have this mode, in the order in which they were created.
struct RetouchRegions
{
    RetouchRegions(const ProcessingSettings &settings, ICloneRegion::eCompositionMode mode);

    const SettingsLayer *layer = nullptr; ///< null if there is none, or if it is disabled
    std::vector<const SettingsRegion *> regions; ///< the enabled ones
};
