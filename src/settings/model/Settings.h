#pragma once

#include "core/values/DbID.h"
#include "settings/model/CopiedPhoto.h"
#include "settings/model/ProcessingSettings.h"
#include "settings/model/SettingsLayer.h"

#include <QMap>
#include <QMultiMap>

class PluginImageSettingsImpl;
struct MetaChildItem;

/// A version's adjustments, in layers. Also a change of them, which contains only what an edit changes: some layers
/// with some options and regions, and the IDs of what is to be deleted.
///
///     auto change = Settings::withMainLayer();
///     change.mainLayer()->options->set(Options::exposureval, 0.5);
///     settings->update(&change, true);
///
/// Copies are cheap, because layers share their options and regions. There is no lock: other threads read copies that
/// never change.
class Settings
{
public:
    static constexpr int currentVersion = 66;
    /// True if settings with this version of the format can be read.
    static constexpr bool canRead(int version) { return version >= 65 && version <= 67; }

    /// Creates settings without layers.
    Settings() : Settings(false) {}
    /// Creates settings with a main layer that has no options yet.
    static Settings withMainLayer() { return Settings(true); }
    explicit Settings(bool withMainLayer);
    /// Without layers if `other` is null.
    explicit Settings(const Settings *other);
    /// The copy has the current version of the format, whatever `other` was read from.
    Settings(const Settings &other);
    /// Keeps the version of the format that was read.
    Settings(Settings &&other);
    /// Doesn't change adjustsCrop and the version of the format.
    Settings &operator=(const Settings &other);
    virtual ~Settings();

    Ordered<SettingsLayer> layersByID;
    int curLayer = -1;        ///< ID of the layer that the user edits, -1 for none; in a change: -1 keeps it
    QList<int> delLayers;     ///< in a change: IDs of layers to delete
    bool resetsAll = false;   ///< in a change that replaces all adjustments: the view fits the picture anew
    bool adjustsCrop = false; ///< in a change by the crop tool: undo has the view fit the picture anew
    bool replacesLists = false; ///< in a change that restores earlier values: lists such as keywords aren't merged
    CopiedPhoto source; ///< the photo from which these settings were copied; regions are in pixels of its picture
    int settingsVersion = currentVersion; ///< the version of the format that was read
    bool respectsTransform = true;        ///< regions are in coordinates of the picture before its rotation

    /// With -1, returns the main layer.
    const SettingsLayer *layerByID(int id) const;
    SettingsLayer *layerByID(int id) { return const_cast<SettingsLayer *>(std::as_const(*this).layerByID(id)); }
    const SettingsLayer *mainLayer() const { return layersByID.byID(SettingsLayer::mainID); }
    SettingsLayer *mainLayer() { return const_cast<SettingsLayer *>(std::as_const(*this).mainLayer()); }
    /// The layer that adjustments apply to: the current one, or the main layer while the heal and clone tools are used.
    const SettingsLayer *adjustedLayer() const { return curLayer == SettingsLayer::healID ? mainLayer() : layerByID(curLayer); }
    const SettingsLayer *layerByPos(int position) const { return layersByID.atPosition(position); }
    std::vector<const SettingsLayer *> layersByPos() const { return layersByID.byPosition(); }

    /// Replaces a layer with the same ID. Adds the layer at the end if neither `position` nor the layer has a position.
    SettingsLayer *addLayer(const SettingsLayer &layer, int position = -1);
    void removeLayer(int id);
    void moveLayer(int from, int to) { layersByID.move(from, to); }
    void reorderLayers();

    /// Applies a change. With `merge`, merges lists such as keywords element by element.
    void update(const Settings *change, bool merge);
    /// True if both changes affect the same options and regions, so that they can be one step of the history.
    bool similar(const Settings *other) const;
    /// Moves copied regions to the part of another photo that shows the same part of the picture. Regions of the heal
    /// tools keep their place on the sensor, where the dust is.
    void fitRegions(const PhotoPose &other);
    /// Adds the factory default of each option that the main layer lacks.
    void mergeWithDefaults();

    // Call these two functions on settings without layers.
    /// Makes this object the change that turns `from` into `to`.
    void diff(const Settings *from, const Settings *to);
    /// Makes this object the change that undoes `change`. `current`: the settings before `change` is applied.
    void inverse(const Settings *current, const Settings *change);

    /// Returns the types of all list options that are present, in quotes and separated by commas.
    QString multiMetaTypes() const;

    // Conversion to and from rows of the catalog, by layer; see NewSettingsItem
    /// With `reference`, writes only what differs from it. The values of `reference` are the old values.
    bool toSettingsItems(QMultiMap<int, NewSettingsItem> &rows, DbID settings, bool writeCurLayer,
                         const Settings *reference) const;
    /// `complete`: the rows are whole settings, not a change. Without `newValues`, reads the change that undoes them.
    bool fromSettingsItems(const QMultiMap<int, NewSettingsItem> &rows, DbID settings, bool complete, bool newValues);

    // Conversion to and from an XMP tree below `path`, which ends in "/". `carried`: properties of plug-ins that aren't
    // loaded, by layer ID.
    bool exportXMP(XmpPacket &packet, const QByteArray &path, const QByteArray &ns, const CarriedByLayer &carried = {}) const;
    /// If there are no settings, or only those of a later version, reads the factory defaults and returns true. So
    /// check for settings first.
    bool importXMP(const XmpPacket &packet, const QByteArray &path, const QByteArray &ns, CarriedByLayer *carried = nullptr);
    /// Writes the settings as a packet of their own. Returns false if there are no layers.
    bool writeToString(QString &text) const;
    /// Returns false if the text contains no settings.
    bool readFromString(const QString &text);

    /// Returns the object through which plug-ins read the settings. Creates it on the first call.
    PluginImageSettingsImpl *proxy() const;

private:
    void addMainLayer(const OptionList &options);
    /// Returns the position for a layer that was read: its own one, or the end if that is taken, missing or too high.
    int freePosition(const SettingsLayer &layer) const;
    /// Called after reading. If the current layer doesn't exist, makes the first one current.
    void repairCurrentLayer();

    mutable std::shared_ptr<PluginImageSettingsImpl> m_proxy; // not shared with copies

public:
    // --- Neither program uses what follows

    /// Makes the layer above the removed one current, or the main layer if there is none.
    std::optional<SettingsLayer> takeLayerByID(int id);
    /// Adds the nodes of the metadata tree in which these values are filed, by path.
    void metaPaths(QMap<QString, MetaChildItem> &paths, bool withParents) const;

    void print() const;
    static void print(const QMultiMap<int, NewSettingsItem> &rows);
};
