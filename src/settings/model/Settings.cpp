#include "settings/model/Settings.h"

#include <QTransform>

Settings::Settings(bool withMainLayer)
{
    if (withMainLayer)
        addMainLayer(OptionList());
}

Settings::Settings(const Settings *other)
{
    if (other) {
        *this = *other;
        adjustsCrop = other->adjustsCrop;
    }
}

Settings::Settings(const Settings &other) : Settings(&other) {}

Settings::Settings(Settings &&other) : Settings(&other)
{
    settingsVersion = other.settingsVersion;
    respectsTransform = other.respectsTransform;
}

Settings &Settings::operator=(const Settings &other)
{
    layersByID = other.layersByID;
    delLayers = other.delLayers;
    resetsAll = other.resetsAll;
    replacesLists = other.replacesLists;
    source = other.source;
    curLayer = other.curLayer;
    return *this;
}

Settings::~Settings() = default;

void Settings::addMainLayer(const OptionList &options)
{
    addLayer(SettingsLayer(options, SettingsLayer::mainID, 0));
    curLayer = SettingsLayer::mainID;
}

int Settings::freePosition(const SettingsLayer &layer) const
{
    constexpr int farthest = 1000; // each tile reserves a mask for every position
    const SettingsLayer *const there = layersByID.atPosition(layer.position);
    const bool isTaken = there && there->id != layer.id; // a layer of the same ID will be replaced
    return layer.position < 0 || layer.position > farthest || isTaken ? layersByID.nextPosition() : layer.position;
}

void Settings::repairCurrentLayer()
{
    const auto first = layersByID.lower_bound(0);
    if (curLayer != -1 && !layersByID.contains(curLayer) && first != layersByID.end())
        curLayer = first->first;
}

const SettingsLayer *Settings::layerByID(int id) const
{
    const SettingsLayer *layer = layersByID.byID(id);
    return layer || id != -1 ? layer : mainLayer();
}

SettingsLayer *Settings::addLayer(const SettingsLayer &layer, int position)
{
    const int own = position >= 0 ? position : layer.position;
    const int last = layersByID.nextPosition();
    SettingsLayer &added = layersByID.insert_or_assign(layer.id, layer).first->second;
    added.position = own >= 0 ? own : last;
    return &added;
}

std::optional<SettingsLayer> Settings::takeLayerByID(int id)
{
    const auto found = layersByID.find(id);
    if (id < 0 || found == layersByID.end())
        return std::nullopt;
    const SettingsLayer taken = found->second;
    layersByID.erase(found);
    curLayer = SettingsLayer::mainID;
    for (const SettingsLayer *layer : layersByPos()) {
        if (layer->position > taken.position) {
            curLayer = layer->id;
            break;
        }
    }
    reorderLayers();
    return taken;
}

void Settings::removeLayer(int id)
{
    if (id >= 0)
        layersByID.erase(id);
    if (layersByID.empty())
        curLayer = -1;
    else if (!layersByID.contains(curLayer)) {
        const auto next = layersByID.upper_bound(curLayer);
        curLayer = next != layersByID.end() ? next->first : layersByID.rbegin()->first;
    }
}

void Settings::reorderLayers()
{
    layersByID.renumber();
    if (!layersByID.contains(curLayer))
        curLayer = SettingsLayer::mainID;
}

void Settings::update(const Settings *change, bool merge)
{
    if (!change)
        return;
    merge = merge && !change->replacesLists;
    for (const auto &[id, layer] : change->layersByID) {
        if (const auto own = layersByID.find(id); own != layersByID.end()) {
            own->second.update(layer, merge);
        } else {
            layersByID.makeRoom(layer.position);
            addLayer(layer);
        }
    }
    for (const int id : change->delLayers)
        layersByID.erase(id);
    if (change->curLayer != -1)
        curLayer = change->curLayer;
    if (!change->delLayers.isEmpty())
        reorderLayers();
}

bool Settings::similar(const Settings *other) const
{
    return delLayers == other->delLayers
        && std::ranges::equal(layersByID, other->layersByID,
                              [](const auto &a, const auto &b) { return a.first == b.first && a.second.similar(b.second); });
}

void Settings::fitRegions(const PhotoPose &other)
{
    const PhotoPose own = std::exchange(static_cast<PhotoPose &>(source), other);
    if (own.picture.isEmpty() || other.picture.isEmpty())
        return;
    const QTransform seen = own.toSeen() * other.toSeen().inverted();
    for (auto &[id, layer] : layersByID) {
        const QTransform place = id == SettingsLayer::healID ? QTransform() : seen;
        if (place.isIdentity() && own.picture == other.picture)
            continue;
        const QTransform moved = QTransform::fromScale(1.0 / own.picture.width(), 1.0 / own.picture.height()) * place
            * QTransform::fromScale(other.picture.width(), other.picture.height());
        for (auto &[regionID, region] : layer.regionsByID)
            ownItem(region)->applyTransform(moved);
    }
}

void Settings::mergeWithDefaults()
{
    SettingsLayer *main = mainLayer();
    if (!main)
        return;
    if (!main->options)
        main->options.emplace();
    const auto defaults = OptionList::factoryDefaults();
    const OptionTable *table = defaults.table();
    for (int slot = 0; slot < table->count(); ++slot) {
        const OptionDefinition *option = table->definition(slot);
        if (!main->options->contains(slot) && defaults.contains(slot) && !(option->flags & OptionNotFromDefaults))
            main->options->copyOption(&defaults, option->id, option->owner);
    }
}
