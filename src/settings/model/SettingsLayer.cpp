/*
 * Keeps a layer's regions by ID and applies changes to the layer. Stored regions are shared and
 * const, so code that needs another ID, position or inversion duplicates the region, edits the
 * copy and stores that. update() works through a change field by field and hands its regions to
 * putRegion(), which decides where each one ends up.
 */
#include "settings/model/SettingsLayer.h"

#include <QCoreApplication>

#include <ranges>

QString SettingsLayer::shownName() const
{
    return !name.isEmpty() ? QString(name) : QCoreApplication::translate("SettingsLayer", "Layer") + u' ' + QString::number(position);
}

// Counts up from the region's own ID until one is free: with 3 and 4 taken, a region with ID 3 is
// stored as 5. The caller's object keeps its old ID.
void SettingsLayer::addRegion(RegionPtr region)
{
    int newID = region->id;
    while (regionsByID.contains(newID)) {
        qDebug() << "ERROR: Layer already contains region ID =" << newID << ", something is wrong here!";
        ++newID;
    }
    if (region->id != newID || region->position < 0) {
        std::unique_ptr<SettingsRegion> own = region->duplicate();
        own->id = newID;
        if (own->position < 0)
            own->position = nextRegionPos();
        region = std::move(own);
    }
    regionsByID.emplace(newID, std::move(region));
}

void SettingsLayer::removeRegionWithID(int id)
{
    if (regionsByID.erase(id))
        regionsByID.renumber();
}

// A new region makes room at its own position, or goes to the end if that is negative. A
// replacement of another type takes over the old position, and so does one without a position.
void SettingsLayer::putRegion(RegionPtr region, bool inverts)
{
    if (region->invertsAlpha() != inverts) {
        std::unique_ptr<SettingsRegion> own = region->duplicate();
        own->setInvertsAlpha(inverts);
        region = std::move(own);
    }
    const SettingsRegion *old = regionsByID.byID(region->id);
    const int position = region->position;
    const int oldPosition = old ? old->position : -1;
    const bool otherKind = old && old->type() != region->type();
    if (!old && position >= 0)
        regionsByID.makeRoom(position);
    // Both values are read before the region is stored: afterwards it would itself count for the
    // next position, and `region` would be empty.
    const int next = nextRegionPos();
    const int regionID = region->id;
    regionsByID[regionID] = std::move(region);
    if (otherKind)
        regionsByID.setPosition(regionID, oldPosition);
    else if (position < 0)
        regionsByID.setPosition(regionID, old ? oldPosition : next);
}

void SettingsLayer::update(const SettingsLayer &change, bool merge)
{
    if (change.position >= 0)
        position = change.position;
    if (change.options) {
        if (!options)
            options.emplace();
        options->update(&*change.options, merge);
    }
    // Removal follows setting, so an option in both lists is removed.
    if (change.removedOptions && options)
        options->removeUpdate(&*change.removedOptions);

    const OptionList *inverting = change.options ? &*change.options : options ? &*options : nullptr;
    const bool inverts = inverting && inverting->get(Options::invertRegions);

    for (const int region : change.delRegions)
        regionsByID.erase(region);
    if (!change.delRegions.isEmpty())
        regionsByID.renumber();
    bool kindsChanged = false;
    for (const auto &[regionID, region] : change.regionsByID) {
        const SettingsRegion *old = regionsByID.byID(regionID);
        // The types must be compared before putRegion() replaces the old region.
        kindsChanged = kindsChanged || (old && old->type() != region->type());
        putRegion(region, inverts);
    }
    if (kindsChanged)
        regionsByID.renumber();

    if (!change.name.isEmpty())
        name = change.name;
    if (change.curRegion != -1)
        curRegion = change.curRegion == -2 ? -1 : change.curRegion;
    if (!change.keepsEnabled)
        m_enabled = change.m_enabled;
}

// A missing list matches only another missing list, not an empty one.
static bool sameOptionsPresent(const std::optional<OptionList> &a, const std::optional<OptionList> &b)
{
    return a && b ? a->similar(&*b) : !a && !b;
}

// Regions are compared by ID only, not by content. The order in delRegions counts: 1, 2 differs
// from 2, 1.
bool SettingsLayer::similar(const SettingsLayer &other) const
{
    return std::ranges::equal(regionsByID | std::views::keys, other.regionsByID | std::views::keys) && delRegions == other.delRegions
        && sameOptionsPresent(options, other.options) && sameOptionsPresent(removedOptions, other.removedOptions)
        && m_enabled == other.m_enabled;
}

void SettingsLayer::resetRegionCaches()
{
    for (auto &[regionID, region] : regionsByID)
        ownItem(region)->resetCacheID();
}
