// Moves layers and regions by drag and drop.
#include "ui/layers/CRegionManager.h"

#include "core/values/BError.h"
#include "ui/layers/RegionMimeData.h"

/// Moves some IDs together before the one at `row`, or to the end.
static QList<int> reordered(QList<int> ids, const QList<int> &moved, int row)
{
    // IDs that come from another layer aren't in `ids`, so they don't shift the place and are only
    // inserted below.
    const auto isMoved = [&](int id) { return moved.contains(id); };
    const auto end = row < 0 || row > ids.size() ? ids.end() : ids.begin() + row;
    // Counts the moved IDs that stand before the drop point, because their removal shifts that
    // point to the left. With IDs 0, 1, 2, 3, moving 1 to row 3 gives 3 - 1 = 2, so the result is
    // 0, 2, 1, 3. This must be computed before removeIf(), which invalidates `end`.
    qsizetype place = end - ids.begin() - std::count_if(ids.begin(), end, isMoved);
    ids.removeIf(isMoved);
    for (const int id : moved)
        ids.insert(place++, id);
    return ids;
}

// Keeps the order of `items`, so a list sorted by position gives IDs sorted by position.
template<class Item> static QList<int> idsOf(const std::vector<const Item *> &items)
{
    QList<int> ids;
    for (const Item *item : items)
        ids += item->id;
    return ids;
}

// Row 0 is refused, and so is row 1 while there is a heal/clone layer. A negative row passes both
// checks and means the end. Throws a BError before anything is pushed.
bool CRegionManager::moveLayers(const QList<int> &moved, int row)
{
    if (row == 0)
        throw BError(QStringLiteral("Layers can't be positioned before the main layer."), BError::DropNotAllowed);
    if (row == 1 && m_settings->layersByID.contains(SettingsLayer::healID))
        throw BError(QStringLiteral("Layers can't be positioned before the Heal/Clone layer."), BError::DropNotAllowed);
    for (const int id : moved) {
        if (!m_settings->layersByID.contains(id))
            throw BError(QStringLiteral("Can't find layer (%1) to be moved.").arg(id), BError::NoLayer);
    }
    Settings change;
    int position = 0;
    // Renumbers all layers from 0, not just the moved ones, so that positions stay free of gaps
    // and duplicates. Each change holds only the new position.
    for (const int id : reordered(idsOf(m_settings->layersByPos()), moved, row)) {
        SettingsLayer layer = emptyChangeOf(*m_settings->layerByID(id));
        layer.position = position++;
        change.addLayer(layer);
    }
    return pushAlone(change, tr("Move layer"));
}

// Regions that are already in `target` are only reordered and keep their IDs. Those from other
// layers are copied under a new ID and deleted from their old layer within the same change, so a
// move can't be applied by half.
bool CRegionManager::moveRegions(const RegionMimeData &data, int row, const SettingsLayer &target)
{
    Ordered<RegionPtr> regions = target.regionsByID;
    QList<int> moved;
    Settings change;
    for (const RegionMimeData::RegionInfo &info : data.regions()) {
        const SettingsLayer *const source = getLayer(info.parentPos);
        if (!source)
            throw BError(QStringLiteral("Can't find layer (%1) that contains region for drop.").arg(info.parentPos), BError::NoLayer);
        // Both layers must be the heal/clone layer, or neither of them.
        if ((source->id == SettingsLayer::healID) != (target.id == SettingsLayer::healID))
            throw BError(QStringLiteral("Invalid drop - heal/clone regions cannot be be moved to/from other layers"), BError::DropNotAllowed);
        const SettingsRegion *const region = source->regionsByID.byID(info.id);
        if (!region)
            throw BError(QStringLiteral("Region not found for drop, LayerPos: %1, RegionID: %2").arg(info.parentPos).arg(info.id), BError::NoRegion);
        if (source->id == target.id) {
            moved += region->id;
            continue;
        }
        std::unique_ptr<SettingsRegion> copy = region->duplicate();
        // The copy has to be in `regions` before the next nextID() call, or two arriving regions
        // would get the same ID.
        moved += copy->id = regions.nextID();
        regions[copy->id] = std::move(copy);
        // try_emplace() keeps a change that an earlier region of the same source layer has begun,
        // so its delRegions add up.
        SettingsLayer &left = change.layersByID.try_emplace(source->id, emptyChangeOf(*source)).first->second;
        left.delRegions += region->id;
    }
    SettingsLayer entered = emptyChangeOf(target);
    int position = 0;
    // The target's own list doesn't contain the arriving regions yet; reordered() inserts them
    // through `moved`.
    for (const int id : reordered(idsOf(target.regionsByPos()), moved, row)) {
        regions.setPosition(id, position++);
        entered.regionsByID[id] = regions[id];
    }
    change.addLayer(entered);
    return pushAlone(change, tr("Move region"));
}

// Checks the whole selection before moving anything, so layers and regions can't be mixed in one
// drop. An error is printed and reported as false.
bool CRegionManager::dropMove(const RegionMimeData *data, int row, int, const SettingsLayer *parentLayer)
{
    if (!data || !m_settings || data->regions().isEmpty())
        return false;
    try {
        QList<int> layers;
        for (const RegionMimeData::RegionInfo &info : data->regions()) {
            const bool isRegion = info.type == RegionMimeData::RegionInfo::Region;
            if (isRegion && !parentLayer)
                throw BError(QStringLiteral("Region dropped on NULL layer."), BError::NoLayer);
            if (!isRegion && parentLayer)
                throw BError(QStringLiteral("Can't drop a layer on another layer."), BError::DropNotAllowed);
            // Also collects region IDs, but the list is only used without a parent layer, where
            // the checks above let nothing but layers through.
            layers += info.id;
        }
        return parentLayer ? moveRegions(*data, row, *parentLayer) : moveLayers(layers, row);
    } catch (const BError &error) {
        error.printMessage();
        return false;
    }
}
