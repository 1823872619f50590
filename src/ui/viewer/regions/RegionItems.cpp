#include "ui/viewer/regions/RegionItems.h"

#include "Asset/version/VersionAsset.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManager.h"
#include "ui/viewer/ImageItem.h"
#include "ui/viewer/NewRegion.h"
#include "ui/viewer/regions/SettingsRegionItem.h"

RegionItems::RegionItems(ImageItem *photo) : QObject(photo), m_photo(photo)
{
    connect(&CRegionManager::instance(), &CRegionManager::changed, this, &RegionItems::updateRegions);
    connect(photo, &ImageItem::edited, this, &RegionItems::updateRegions);
    connect(&Desk::instance().cursor, &CursorModes::cursorModeChanged, this, &RegionItems::updateRegions);
    updateRegions();
}

RegionItems::~RegionItems() { qDeleteAll(m_items); }

void RegionItems::updateRegions()
{
    const SettingsLayer *layer = m_photo->isEdited() ? CRegionManager::instance().currentLayer() : nullptr;
    const CursorModes::cursorModes tool = Desk::instance().cursor.cursorMode();
    if (layer && (!layer->enabled() || !CursorModes::isRegionMode(tool)))
        layer = nullptr;
    Ordered<RegionPtr> regions = layer ? layer->regionsByID : Ordered<RegionPtr>();
    if (const RegionPtr brush = layer && tool == CursorModes::BrushRegionMode ? newBrush(*layer) : nullptr)
        regions[brush->id] = brush;
    m_items.removeIf([&](const auto &entry) {
        const SettingsRegion *const region = layer && layer->id == m_layer ? regions.byID(entry.key()) : nullptr;
        if (region && *entry && region->type() == (*entry)->regionType())
            return false;
        delete *entry;
        return true;
    });
    m_layer = layer ? layer->id : -1;
    if (!layer)
        return;
    for (const auto &[id, region] : regions) {
        if (SettingsRegionItem *const item = m_items.value(id))
            item->myUpdate(*region, *layer);
        else
            m_items[id] = createGraphicsItem(m_photo, *layer, *region);
    }
}
