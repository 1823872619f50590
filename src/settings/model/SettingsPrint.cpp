/*
 * Writes settings to the debug output: either the layers with their regions and options, or a list
 * of rows with old and new values. Neither function changes what it prints.
 */
#include "settings/model/NewSettingsItem.h"
#include "settings/model/Settings.h"

void Settings::print() const
{
    qDebug("vv------- Settings -------------------------------------vv");
    qDebug("  Layers: %d\n", int(layersByID.size()));
    for (const auto &[id, layer] : layersByID) {
        // The texts from qPrintable() live only until the end of the statement, so they can't be
        // kept in variables for later lines.
        qDebug("  ------- Layer ID: %d, pos: %d, enabled: %s, name: \"%s\", %d regions, curr region: %d-------", id, layer.position,
               layer.enabled() ? "true" : "false", qPrintable(layer.name), int(layer.regionsByID.size()), layer.curRegion);
        // Regions are listed by position, while the layers follow the order of their container.
        for (const SettingsRegion *region : layer.regionsByPos())
            qDebug("    -- Region: %d, ID: %d, Type: %d, Name: \"%s\"", region->position, region->id, region->type(), qPrintable(region->name()));
        if (!layer.delRegions.isEmpty())
            qDebug("\n    -- Delete Regions: ");
        for (const int region : layer.delRegions)
            qDebug("      RegionID = %d", region);
        qDebug("  -------");
        if (layer.options)
            layer.options->printOptions();
    }
    if (!delLayers.isEmpty())
        qDebug("\n  ----- Deleting Layers%d", int(delLayers.size()));
    qDebug("^^------------------------------------------------------^^\n\n");
}

void Settings::print(const QMultiMap<int, NewSettingsItem> &rows)
{
    // A layer occurs once per row, and the map sorts the rows by layer ID.
    for (const auto &[layer, row] : rows.asKeyValueRange()) {
        qDebug("  Layer: %d, revision: %lld, name: %s, value: %s, old value: %s", layer, row.revision, qPrintable(row.name),
               qPrintable(row.value), qPrintable(row.oldValue));
    }
}
