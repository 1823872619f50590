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

/// Adjustments for the parts of the picture that its regions cover. The main layer, with ID 0, is for the whole picture and
/// also holds the metadata. Copies share their options and regions, and so cost next to nothing.
///
/// In a change, a layer holds only what is to be changed: see the fields.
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
    int position = -1; ///< in a change: -1 leaves it
    BString name;      ///< in a change: an empty one leaves it
    /// In a change: those to be set.
    std::optional<OptionList> options;
    /// In a change: those that the layer is to lose, whatever their values.
    std::optional<OptionList> removedOptions;
    Ordered<RegionPtr> regionsByID;
    QList<int> delRegions; ///< in a change: IDs of regions to be deleted, before its own ones are added
    int curRegion = -1;    ///< the selected region, -1 none; in a change: -1 leaves it, -2 clears it
    bool keepsEnabled = false; ///< in a change: whether the layer takes part stays as it is

    /// Layers without a name are called by their position.
    QString shownName() const;
    bool enabled() const { return m_enabled; }
    /// The main layer can't be switched off.
    void setEnabled(bool enabled) { m_enabled = enabled || id == mainID; }

    std::vector<const SettingsRegion *> regionsByPos() const { return regionsByID.byPosition(); }
    /// Without a position it comes last. If its ID is taken it gets the next free one.
    void addRegion(RegionPtr region);
    int nextRegionID() const { return regionsByID.nextID(); }
    int nextRegionPos() const { return regionsByID.nextPosition(); }
    /// Has the masks of all shapes drawn anew.
    void resetRegionCaches();

    /// Applies a change. With `merge`, lists as keywords are merged element by element.
    void update(const SettingsLayer &change, bool merge);
    /// Whether both change the same options and regions.
    bool similar(const SettingsLayer &other) const;

    // Stored forms
    /// Options that no row names are at their defaults, or with `fromDefaults` false absent.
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
