#pragma once

#include "Regions/ICloneRegion.h"
#include "settings/model/ProcessingSettings.h"

#include <vector>

class SettingsLayer;
class SettingsRegion;

/// The regions of the layer of the heal and clone tools that work in that mode, in the order in which they came.
struct RetouchRegions
{
    RetouchRegions(const ProcessingSettings &settings, ICloneRegion::eCompositionMode mode);

    const SettingsLayer *layer = nullptr; ///< null if it isn't there, or switched off
    std::vector<const SettingsRegion *> regions; ///< the enabled ones
};
