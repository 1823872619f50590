#pragma once

#include "core/values/DbID.h"
#include "settings/model/CopiedPhoto.h"
#include "settings/model/ProcessingSettings.h"
#include "settings/model/SettingsLayer.h"

#include <QMap>
#include <QMultiMap>

class PluginImageSettingsImpl;
struct MetaChildItem;

/// A version's adjustments, as layers; or a change to them, which holds only what an edit touches: some layers with some
/// options and regions, and the IDs of what is to be deleted.
///
///     auto change = Settings::withMainLayer();
///     change.mainLayer()->options->set(Options::exposureval, 0.5);
///     settings->update(&change, true);
///
/// Copying is cheap, as layers share their options and regions. There is no lock: what other threads read is a copy that
/// never changes.
class Settings
{
public:
    static constexpr int currentVersion = 66;
    /// Whether settings that were stored in this form can be read.
    static constexpr bool canRead(int version) { return version >= 65 && version <= 67; }

    /// Without layers.
    Settings() : Settings(false) {}
    /// The main layer has no options yet.
    static Settings withMainLayer() { return Settings(true); }
    explicit Settings(bool withMainLayer);
    /// Without layers if `other` is null.
    explicit Settings(const Settings *other);
    /// A copy is in today's form whatever the other was read from.
    Settings(const Settings &other);
    /// Still says what it was read from.
    Settings(Settings &&other);
    /// Leaves adjustsCrop alone.
    Settings &operator=(const Settings &other);
    virtual ~Settings();

    Ordered<SettingsLayer> layersByID;
    int curLayer = -1;        ///< ID of the layer that the user edits, -1 none; in a change: -1 leaves it
    QList<int> delLayers;     ///< in a change: IDs of layers to be deleted
    bool resetsAll = false;   ///< on a change that replaces all adjustments: the image view works out its geometry anew
    bool adjustsCrop = false; ///< on a change by the crop tool: the same
    bool replacesLists = false; ///< on a change that puts back what was: lists as keywords are never merged
    CopiedPhoto source; ///< on what was copied from a photo. Regions are in pixels of its picture
    int settingsVersion = currentVersion; ///< of the stored form that was read
    bool respectsTransform = true;        ///< regions are in the coordinates of the turned picture

    /// -1 also finds the main layer.
    const SettingsLayer *layerByID(int id) const;
    SettingsLayer *layerByID(int id) { return const_cast<SettingsLayer *>(std::as_const(*this).layerByID(id)); }
    const SettingsLayer *mainLayer() const { return layersByID.byID(SettingsLayer::mainID); }
    SettingsLayer *mainLayer() { return const_cast<SettingsLayer *>(std::as_const(*this).mainLayer()); }
    /// The one that adjustments go to: the current one, or the main layer while the user heals and clones.
    const SettingsLayer *adjustedLayer() const { return curLayer == SettingsLayer::healID ? mainLayer() : layerByID(curLayer); }
    const SettingsLayer *layerByPos(int position) const { return layersByID.atPosition(position); }
    std::vector<const SettingsLayer *> layersByPos() const { return layersByID.byPosition(); }

    /// Replaces a layer with the same ID. Without a position it comes last.
    SettingsLayer *addLayer(const SettingsLayer &layer, int position = -1);
    void removeLayer(int id);
    void moveLayer(int from, int to) { layersByID.move(from, to); }
    void reorderLayers();

    /// Applies a change. With `merge`, lists as keywords are merged element by element.
    void update(const Settings *change, bool merge);
    /// Whether both changes touch the same things, so that they can be one step of the history.
    bool similar(const Settings *other) const;
    /// Moves copied regions to where another photo shows the same part of the picture. Dust that was healed lies on the sensor.
    void fitRegions(const PhotoPose &other);
    /// Gives the main layer the factory default for every option that it lacks.
    void mergeWithDefaults();

    // These two fill settings without layers.
    /// The change that turns one into the other.
    void diff(const Settings *from, const Settings *to);
    /// The change that undoes `change` once it has been applied to `current`.
    void inverse(const Settings *current, const Settings *change);

    /// The kinds of the list options present, quoted, with "," between them.
    QString multiMetaTypes() const;

    // As the catalog's rows, keyed by layer; see NewSettingsItem
    /// With a reference, only what differs from it, with its values as the old ones.
    bool toSettingsItems(QMultiMap<int, NewSettingsItem> &rows, DbID settings, bool writeCurLayer,
                         const Settings *reference) const;
    /// `complete` means whole settings, not a change. Old values give the change that undoes the rows.
    bool fromSettingsItems(const QMultiMap<int, NewSettingsItem> &rows, DbID settings, bool complete, bool newValues);

    // As an XMP tree below `path`, which ends in "/"; `carried` are properties of plug-ins that aren't loaded, by layer ID
    bool exportXMP(XmpPacket &packet, const QByteArray &path, const QByteArray &ns, const CarriedByLayer &carried = {}) const;
    /// Settings from a later program, or none at all, give the factory defaults and true: look first whether they are there.
    bool importXMP(const XmpPacket &packet, const QByteArray &path, const QByteArray &ns, CarriedByLayer *carried = nullptr);
    /// As a packet of its own. False without layers.
    bool writeToString(QString &text) const;
    /// False for any text that holds no settings.
    bool readFromString(const QString &text);

    /// The view through which plug-ins read the settings; made on first use by the plug-in host.
    PluginImageSettingsImpl *proxy() const;

private:
    void addMainLayer(const OptionList &options);
    /// Where a layer goes that is read: to its own position, or behind the others if that is taken, missing or absurd.
    int freePosition(const SettingsLayer &layer) const;
    /// After reading: if the current layer doesn't exist, the first one takes its place.
    void repairCurrentLayer();

    mutable std::shared_ptr<PluginImageSettingsImpl> m_proxy; // of this object alone

public:
    // --- Neither program uses what follows

    /// The layer above the one taken out becomes the current one, or else the main layer.
    std::optional<SettingsLayer> takeLayerByID(int id);
    /// Adds the nodes of the metadata tree that the values imply, keyed by path.
    void metaPaths(QMap<QString, MetaChildItem> &paths, bool withParents) const;

    void print() const;
    static void print(const QMultiMap<int, NewSettingsItem> &rows);
};
