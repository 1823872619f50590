#include "options/list/HeldOptions.h"
#include "settings/model/Settings.h"

// Returns the current region for a change, where -1 would keep the selection and -2 clears it.
static int selectionForChange(const SettingsLayer &layer)
{
    return layer.curRegion == -1 ? -2 : layer.curRegion;
}

void Settings::diff(const Settings *from, const Settings *to)
{
    curLayer = to->curLayer;
    replacesLists = true;
    for (const auto &[id, layer] : from->layersByID) {
        if (!to->layersByID.contains(id))
            delLayers.append(id);
    }
    for (const auto &[id, target] : to->layersByID) {
        SettingsLayer layer = target;
        if (const SettingsLayer *source = from->layersByID.byID(id)) {
            layer.curRegion = selectionForChange(target);
            layer.delRegions.clear();
            for (const auto &[region, held] : source->regionsByID)
                layer.delRegions.append(region);
            if (target.options && source->options) {
                for (const OptionDefinition *option : heldOptions(*source->options)) {
                    if (target.options->contains(option->id, option->owner))
                        continue;
                    if (!layer.removedOptions)
                        layer.removedOptions.emplace();
                    layer.removedOptions->add(option->id, option->owner);
                }
            }
        }
        addLayer(layer);
    }
}

// Adds what undoes a change of the layer's options: values to restore, and options to remove.
static void invertOptions(SettingsLayer &inverse, const SettingsLayer &current, const SettingsLayer &change)
{
    const BaseOptionList *held = current.options ? &*current.options : nullptr;
    auto restore = [&](const OptionList &changed, bool removed) {
        for (const OptionDefinition *option : heldOptions(changed)) {
            const bool wasThere = held && held->contains(option->id, option->owner);
            std::optional<OptionList> &list = wasThere || removed ? inverse.options : inverse.removedOptions;
            if (!list)
                list.emplace();
            if (wasThere || removed)
                list->copyOption(wasThere ? held : changed.table()->defaultList(), option->id, option->owner);
            else
                list->add(option->id, option->owner);
        }
    };
    if (change.options)
        restore(*change.options, false);
    if (change.removedOptions)
        restore(*change.removedOptions, true);
}

void Settings::inverse(const Settings *current, const Settings *change)
{
    curLayer = current->curLayer;
    resetsAll = change->resetsAll;
    replacesLists = true;
    for (const auto &[id, layer] : change->layersByID) {
        if (!current->layersByID.contains(id))
            delLayers.append(id);
    }
    for (const int id : change->delLayers) {
        if (const SettingsLayer *deleted = current->layerByID(id))
            addLayer(*deleted);
    }
    for (const auto &[id, changed] : change->layersByID) {
        const SettingsLayer *held = current->layersByID.byID(id);
        if (!held || change->delLayers.contains(id))
            continue;
        SettingsLayer layer;
        layer.id = id;
        layer.position = held->position;
        layer.name = held->name;
        layer.curRegion = selectionForChange(*held);
        layer.setEnabled(held->enabled());
        invertOptions(layer, *held, changed);
        for (const auto &[regionID, region] : changed.regionsByID) {
            const auto old = held->regionsByID.find(regionID);
            if (old != held->regionsByID.end())
                layer.regionsByID[regionID] = old->second;
            else
                layer.delRegions.append(regionID);
        }
        for (const int regionID : changed.delRegions) {
            const auto old = held->regionsByID.find(regionID);
            if (old != held->regionsByID.end())
                layer.regionsByID[regionID] = old->second;
        }
        addLayer(layer);
    }
}
