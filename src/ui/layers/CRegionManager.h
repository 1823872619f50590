#pragma once

#include "settings/model/Settings.h"

#include <QEvent>
#include <QObject>
#include <QPointer>

class CRegionManagerView;
class QSlider;
class RegionMimeData;

/// Asks the manager to delete a region, once the event in which a region's own handle does so is over.
class DeleteRegionEvent : public QEvent
{
public:
    DeleteRegionEvent(int layer, int region) : QEvent(type()), layer(layer), region(region) {}
    static Type type();

    const int layer, region; ///< their IDs
};

/// The layers and regions of the photo that is being edited: what all panels and handles show, and how they change it. Each edit is
/// a step.
///
///     const SettingsLayer *layer = CRegionManager::instance().currentLayer();
///     CRegionManager::instance().setLayerName(layer, tr("Sky"));
///
/// Layers and regions never change, and last until changed(): then ask for them again.
class CRegionManager : public QObject
{
    Q_OBJECT

public:
    /// It lives as long as the desk.
    static CRegionManager &instance();

    static constexpr int mostLayers = 11;

    // Null while no photo is being edited.
    /// The main layer if the settings name one that isn't there.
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

    /// The panel shows what changes.
    void addView(CRegionManagerView *view);

    // What isn't allowed does nothing.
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
    /// With one of its regions, or none.
    void setCurrentLayer(const SettingsLayer *layer, const SettingsRegion *region = nullptr);
    void setCurrentRegion(const SettingsRegion *region) { setCurrentLayer(layerForRegion(region), region); }
    /// Layers go before the one at that row, regions before that of the parent layer; -1 is the end. False if they can't stand there.
    bool dropMove(const RegionMimeData *data, int row, int column, const SettingsLayer *parentLayer);

    /// The layer holds what is to be changed, as in any change of settings.
    bool postLayerChange(const SettingsLayer &change, const QString &text);
    /// Puts a region in the place of the one with its ID, and makes it the current one. Its layer is switched on, so that the edit can be seen.
    bool postRegionChange(const SettingsLayer *layer, const RegionPtr &region, const QString &text);

    /// Strokes would cover what such a slider does: they hide as long as the user holds it.
    void addEffectSlider(const QSlider *slider);
    bool areStrokesShown() const;

signals:
    void changed();
    // Of the brush in the user's hand; see CBrushRegion. Who changes it says so.
    void brushChanged();
    void strokesShownChanged();

protected:
    bool event(QEvent *event) override;

private:
    explicit CRegionManager(QObject *parent);

    /// Changes nothing yet.
    static SettingsLayer changeOf(const SettingsLayer &layer);
    bool push(const Settings &change, const QString &text);
    /// Never as a part of the step before, nor the next one as a part of this.
    bool pushAlone(const Settings &change, const QString &text);
    bool postAlone(const SettingsLayer &change, const QString &text);
    void addLayer(const SettingsLayer &layer);
    bool hasRoom() const;
    bool moveLayers(const QList<int> &moved, int row);
    bool moveRegions(const RegionMimeData &data, int row, const SettingsLayer &target);

    std::shared_ptr<const Settings> m_settings;
    QPointer<const QSlider> m_lastHeld;
};
