// Edits of whole layers and regions.
#include "ui/layers/CRegionManager.h"

#include "Commands/Commander.h"
#include "Regions/CBrushRegion.h"
#include "Regions/CShapeRegion.h"
#include "Regions/CircularSettingsRegion.h"
#include "core/application/UserPrompt.h"

// The limit on the number of layers doesn't apply to the heal/clone layer. That one has a fixed
// ID, so there can be only one of it.
bool CRegionManager::canAddLayer(bool healClone) const
{
    return m_settings && (healClone ? !m_settings->layersByID.contains(SettingsLayer::healID) : layerCount() < mostLayers);
}

// Like canAddLayer(false), but tells the user why it fails. Without settings it returns false
// silently, as the limit isn't the reason then.
bool CRegionManager::hasRoom() const
{
    if (m_settings && !canAddLayer(false))
        UserPrompt::instance().warn(tr("Too Many Layers"), tr("You've reached the maximum number of layers allowed."));
    return canAddLayer(false);
}

// Adds the layer and selects it in the same change. The message only appears if the push
// succeeded.
void CRegionManager::addLayer(const SettingsLayer &layer)
{
    Settings change;
    change.addLayer(layer);
    change.curLayer = layer.id;
    if (pushAlone(change, tr("New Layer: %1").arg(layer.name)))
        Commander::the()->showMessage(tr("Layer added: %1").arg(layer.name), 1.0, false);
}

// The layer is named after its position, so one that is added at position 3 becomes "Adjust Layer
// 3".
void CRegionManager::addLayer()
{
    if (!hasRoom())
        return;
    SettingsLayer layer(OptionList(), m_settings->layersByID.nextID(), m_settings->layersByID.nextPosition());
    layer.name = QObject::tr("Adjust Layer") + ' ' + QString::number(layer.position);
    addLayer(layer);
    CBrushRegion::setPaintMode(CBrushRegion::Normal); // there is nothing to erase yet
    // The brush controls read their values from CBrushRegion only when told to; without this
    // signal they would still show the eraser as chosen.
    emit brushChanged();
}

// Does nothing if the layer exists already. It goes to position 1, right after the main layer, and
// moveLayers() refuses drops before it.
void CRegionManager::addHealCloneLayer()
{
    if (!canAddLayer(true))
        return;
    SettingsLayer layer(OptionList(), SettingsLayer::healID, 1);
    layer.name = QObject::tr("Heal/Clone Layer");
    addLayer(layer);
}

/// Returns a region of the same shape that doesn't copy pixels from elsewhere.
static RegionPtr plainRegion(const RegionPtr &region)
{
    // The cast to the base class makes the copy constructor take only the shape and leave out what
    // the clone class adds. The casts are to references, so a type() that doesn't fit the object's
    // class throws std::bad_cast. Other regions are returned as they are, without a copy.
    switch (region->type()) {
    case SettingsRegion::BezierClone:
        return std::make_shared<CBezierRegion>(dynamic_cast<const CBezierRegion &>(*region));
    case SettingsRegion::PolygonClone:
        return std::make_shared<CPolygonRegion>(dynamic_cast<const CPolygonRegion &>(*region));
    case SettingsRegion::CircularClone:
        return std::make_shared<CircularSettingsRegion>(dynamic_cast<const CircularSettingsRegion &>(*region));
    default:
        return region;
    }
}

// The copy becomes an ordinary layer with a new ID, even if the source is the heal/clone layer.
// The main layer can't be duplicated.
void CRegionManager::duplicateCurrentLayer()
{
    const SettingsLayer *const source = currentLayer();
    if (!hasRoom() || !source || source->id == SettingsLayer::mainID)
        return;
    SettingsLayer copy = *source;
    copy.id = m_settings->layersByID.nextID();
    copy.position = m_settings->layersByID.nextPosition();
    copy.name = source->name + tr(" Copy");
    // Clone regions may only be in the heal/clone layer, the same rule that moveRegions() keeps.
    for (auto &[id, region] : copy.regionsByID)
        region = plainRegion(region);
    // Must follow the loop, which may have replaced regions that the copied layer was using.
    copy.resetRegionCaches();
    Settings change;
    change.addLayer(copy);
    // The source stays selected, whereas addLayer() selects the new layer.
    change.curLayer = source->id;
    pushAlone(change, tr("Duplicate %1").arg(source->name));
}

// Ignores null and the main layer, which has to remain.
void CRegionManager::deleteLayer(const SettingsLayer *layer)
{
    if (!layer || layer->id == SettingsLayer::mainID)
        return;
    Settings change;
    change.delLayers = {layer->id};
    // Selects the layer one position lower, so deleting the one at position 3 selects position 2.
    // If there is none, the main layer is selected.
    const SettingsLayer *const below = getLayer(layer->position - 1);
    change.curLayer = below ? below->id : SettingsLayer::mainID;
    const QString text = tr("Delete Layer: %1").arg(layer->position);
    if (pushAlone(change, text))
        Commander::the()->showMessage(text, 1.0, false); // the list of layers may be hidden
}

// Does nothing for a region that isn't in a layer. The deletion is sent as a change of that layer,
// which lists just the region's ID.
void CRegionManager::deleteRegion(const SettingsRegion *region)
{
    const SettingsLayer *const layer = layerForRegion(region);
    if (!layer)
        return;
    SettingsLayer change = emptyChangeOf(*layer);
    change.delRegions = {region->id};
    change.curRegion = 0;
    change.keepsEnabled = false; // enables the layer, as any edit of a region does
    postAlone(change, tr("Delete Region: %1").arg(region->regionText() + QString::number(region->position)));
}

void CRegionManager::invertCurrentLayer()
{
    const SettingsLayer *const layer = currentLayer();
    if (!layer || layer->id == SettingsLayer::mainID)
        return;
    SettingsLayer change = emptyChangeOf(*layer);
    // The change starts with options of its own, so it carries this one option and not the layer's
    // others.
    change.options.emplace();
    // A layer without options counts as not inverted, so the first call turns the option on and
    // the next one turns it off.
    change.options->set(Options::invertRegions, !(layer->options && layer->options->get(Options::invertRegions)));
    change.regionsByID = layer->regionsByID; // each region has its own copy of this option
    postAlone(change, tr("Invert Layer: %1").arg(layer->id));
}

// An empty name is refused, so a layer can't lose its name this way. The command's text shows the
// old name.
void CRegionManager::setLayerName(const SettingsLayer *layer, const QString &name)
{
    if (!layer || name.isEmpty() || name == layer->name)
        return;
    SettingsLayer change = emptyChangeOf(*layer);
    change.name = name;
    postAlone(change, tr("Change Layer Name: %1").arg(layer->name));
}

void CRegionManager::setLayerEnabled(const SettingsLayer *layer, bool enabled)
{
    if (!layer || layer->id == SettingsLayer::mainID || layer->enabled() == enabled)
        return;
    SettingsLayer change = emptyChangeOf(*layer);
    // Without this the change would leave the layer's state as it is, and the value set next would
    // have no effect.
    change.keepsEnabled = false;
    change.setEnabled(enabled);
    postAlone(change, (enabled ? tr("Enable Layer: %1") : tr("Disable Layer: %1")).arg(layer->name));
}

// Unlike a layer's name, an empty one is accepted here if it differs from what regionName()
// returns.
void CRegionManager::setRegionName(const SettingsRegion *region, const QString &name)
{
    const SettingsLayer *const layer = layerForRegion(region);
    if (!layer || name == regionName(region))
        return;
    SettingsLayer change = emptyChangeOf(*layer);
    // Edits a duplicate, because the region itself belongs to the current settings. Storing it
    // under the same ID makes it replace the original.
    std::unique_ptr<SettingsRegion> copy = region->duplicate();
    copy->setName(name);
    change.regionsByID[region->id] = std::move(copy);
    postAlone(change, tr("Change Region Name: %1").arg(regionName(region)));
}

// Works as setRegionName() does, with a duplicate under the same ID, and does nothing if the state
// is the same already.
void CRegionManager::setRegionEnabled(const SettingsRegion *region, bool enabled)
{
    const SettingsLayer *const layer = layerForRegion(region);
    if (!layer || region->enabled() == enabled)
        return;
    SettingsLayer change = emptyChangeOf(*layer);
    std::unique_ptr<SettingsRegion> copy = region->duplicate();
    copy->setEnabled(enabled);
    change.regionsByID[region->id] = std::move(copy);
    postAlone(change, (enabled ? tr("Enable Region: %1") : tr("Disable Region: %1")).arg(regionName(region)));
}

// Selects a layer and, if given, one of its regions. The selection is a change of the settings
// too: curLayer names the layer, and curRegion within that layer names the region, with -2 if
// there is none.
void CRegionManager::setCurrentLayer(const SettingsLayer *layer, const SettingsRegion *region)
{
    if (!layer)
        return;
    SettingsLayer selected = emptyChangeOf(*layer);
    selected.curRegion = region ? region->id : -2;
    Settings change;
    change.addLayer(selected);
    change.curLayer = layer->id;
    push(change, tr("Select Layer: %1").arg(layerName(layer)));
}
