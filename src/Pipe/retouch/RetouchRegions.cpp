/*
 * Collects the enabled regions of one mode from the layer with healID, or none if that layer is
 * missing or disabled. The pointers lead into the settings, which have to outlive them.
 */
#include "Pipe/retouch/RetouchRegions.h"

#include "settings/model/Settings.h"

RetouchRegions::RetouchRegions(const ProcessingSettings &settings, ICloneRegion::eCompositionMode mode)
{
    const SettingsLayer *const found = settings.layerByID(SettingsLayer::healID);
    if (!found || !found->enabled())
        return;
    layer = found;
    for (const auto &[id, region] : found->regionsByID) {
        const auto *const source = dynamic_cast<const ICloneRegion *>(region.get());
        if (source && source->compositionMode() == mode && region->enabled())
            regions.push_back(region.get());
    }
}
