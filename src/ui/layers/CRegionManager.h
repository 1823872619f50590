#pragma once

#include "settings/model/Settings.h"

#include <QEvent>
#include <QObject>
#include <QPointer>

class CRegionManagerView;
class QSlider;
class RegionMimeData;

/// Asks the manager to delete a region. Posted by the region's handle, which must not be deleted during its own event.
class DeleteRegionEvent : public QEvent
{
public:
    DeleteRegionEvent(int layer, int region) : QEvent(type()), layer(layer), region(region) {}
    static Type type();

    const int layer, region; ///< their IDs
};

/// The layers and regions of the photo being edited. All panels and handles show and edit them through this class. An
/// edit is a step.
///
///     const SettingsLayer *layer = CRegionManager::instance().currentLayer();
///     CRegionManager::instance().setLayerName(layer, tr("Sky"));
///
/// Layers and regions are immutable, and pointers to them are valid until changed() is emitted.
class CRegionManager : public QObject
{
    Q_OBJECT

public:
    /// Exists as long as the desk.
    static CRegionManager &instance();

    static constexpr int mostLayers = 11;

    // Null while no photo is being edited.
    /// Returns the main layer if the settings name one that doesn't exist.
    const SettingsLayer *currentLayer() const;
    const SettingsRegion *currentRegion() const;

    int layerCount() const { return m_settings ? int(m_settings->layersByID.size()) : 0; }
    const SettingsLayer *getLayer(int position) const { return m_settings ? m_settings->layerByPos(position) : nullptr; }
    static int regionCount(const SettingsLayer *layer) { return int(layer->regionsByID.size()); }
    static int regionIndex(const SettingsLayer *layer, const SettingsRegion *region);
    static const SettingsRegion *getRegion(const SettingsLayer *layer, int position);
    const SettingsLayer *layerForRegion(const SettingsRegion *region) const;
    static QString layerName(const SettingsLayer *layer);
    static QString regionName(const SettingsRegion *region) { return region->shownName(); }

    /// Keeps the panel up to date from now on.
    void addView(CRegionManagerView *view);

    // Edits that aren't allowed do nothing
    void addLayer();
    /// There is at most one such layer.
    void addHealCloneLayer();
    bool canAddLayer(bool healClone) const;
    void duplicateCurrentLayer();
    void deleteLayer(const SettingsLayer *layer);
    void deleteRegion(const SettingsRegion *region);
    void invertCurrentLayer();
    void setLayerName(const SettingsLayer *layer, const QString &name);
    void setRegionName(const SettingsRegion *region, const QString &name);
    void setLayerEnabled(const SettingsLayer *layer, bool enabled);
    void setRegionEnabled(const SettingsRegion *region, bool enabled);
    /// Also selects one of its regions, or none.
    void setCurrentLayer(const SettingsLayer *layer, const SettingsRegion *region = nullptr);
    void setCurrentRegion(const SettingsRegion *region) { setCurrentLayer(layerForRegion(region), region); }
    /// Moves dragged layers before the one at `row`, or dragged regions before the one at `row` of the parent layer. -1
    /// is the end. Returns false if they can't be moved there.
    bool dropMove(const RegionMimeData *data, int row, int column, const SettingsLayer *parentLayer);

    /// `change` only holds the values that change, as in any change of settings.
    bool postLayerChange(const SettingsLayer &change, const QString &text);
    /// Replaces the region that has the same ID, and selects it. Enables its layer, so that the edit is visible.
    bool postRegionChange(const SettingsLayer *layer, const RegionPtr &region, const QString &text);

    /// Hides the brush strokes while the user holds this slider, as they would cover its effect.
    void addEffectSlider(const QSlider *slider);
    bool areStrokesShown() const;

signals:
    void changed();
    // The settings of the brush, see CBrushRegion, have changed. Emitted by the code that changes them
    void brushChanged();
    void strokesShownChanged();

protected:
    bool event(QEvent *event) override;

private:
    explicit CRegionManager(QObject *parent);

    /// Returns a change for this layer that changes nothing yet.
    static SettingsLayer emptyChangeOf(const SettingsLayer &layer);
    bool push(const Settings &change, const QString &text);
    /// Pushes a step that is never merged with the previous or the next one.
    bool pushAlone(const Settings &change, const QString &text);
    bool postAlone(const SettingsLayer &change, const QString &text);
    void addLayer(const SettingsLayer &layer);
    bool hasRoom() const;
    bool moveLayers(const QList<int> &moved, int row);
    bool moveRegions(const RegionMimeData &data, int row, const SettingsLayer &target);

    std::shared_ptr<const Settings> m_settings;
    QPointer<const QSlider> m_lastHeld;
};
