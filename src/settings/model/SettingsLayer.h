#pragma once

#include "core/values/BString.h"
#include "options/list/OptionList.h"
#include "options/xmp/OptionProperties.h"
#include "settings/model/ILayer.h"
#include "settings/model/Ordered.h"
#include "settings/model/SettingsRegion.h"

#include <QList>

#include <optional>

struct NewSettingsItem;

/// Adjustments for the parts of the picture that the layer's regions cover. The main layer, with ID 0, applies to the
/// whole picture and also contains the metadata. Copies are cheap, because they share options and regions.
///
/// In a change, a layer contains only what is to be changed: see the fields.
class SettingsLayer : public ILayer
{
public:
    static constexpr int mainID = 0;
    static constexpr int healID = 2147483647; ///< the layer of the heal and clone tools

    SettingsLayer() = default;
    explicit SettingsLayer(const OptionList &options, int id = -1, int position = -1)
        : id(id), position(position), options(options)
    {
    }

    int id = -1;
    int position = -1; ///< in a change: -1 keeps it
    BString name;      ///< in a change: an empty name keeps it
    /// In a change: the options to set.
    std::optional<OptionList> options;
    /// In a change: the options to remove, whatever their values.
    std::optional<OptionList> removedOptions;
    Ordered<RegionPtr> regionsByID;
    QList<int> delRegions; ///< in a change: IDs of regions to delete, before those in regionsByID are added
    int curRegion = -1;    ///< the selected region, -1 for none; in a change: -1 keeps it, -2 clears it
    bool keepsEnabled = false; ///< in a change: ignore enabled()

    /// Layers without a name are shown with their position.
    QString shownName() const;
    bool enabled() const { return m_enabled; }
    /// The main layer can't be switched off.
    void setEnabled(bool enabled) { m_enabled = enabled || id == mainID; }

    std::vector<const SettingsRegion *> regionsByPos() const { return regionsByID.byPosition(); }
    /// Adds the region at the end if it has no position. If its ID is taken, gives it the next free one.
    void addRegion(RegionPtr region);
    int nextRegionID() const { return regionsByID.nextID(); }
    int nextRegionPos() const { return regionsByID.nextPosition(); }
    /// Has the masks of all regions drawn again.
    void resetRegionCaches();

    /// Applies a change. With `merge`, merges lists such as keywords element by element.
    void update(const SettingsLayer &change, bool merge);
    /// True if both changes affect the same options and regions.
    bool similar(const SettingsLayer &other) const;

    // Reading and writing
    /// Options without a row get their defaults. With `fromDefaults` false, they are left out.
    bool fromSettingsItems(const QList<NewSettingsItem> &rows, bool fromDefaults, bool newValues);
    bool saveXMP(XmpPacket &packet, const QByteArray &path, const QByteArray &ns, const CarriedOptions &carried = {}) const;
    bool loadXMP(const XmpPacket &packet, const QByteArray &path, bool first, const QByteArray &ns, int settingsVersion,
                 CarriedOptions *carried = nullptr);

private:
    void putRegion(RegionPtr region, bool inverts);

    bool m_enabled = true;

public:
    // --- Neither program uses what follows

    void removeRegionWithID(int id);
    void moveRegion(int from, int to) { regionsByID.move(from, to); }
    void reorderRegions() { regionsByID.renumber(); }
};
