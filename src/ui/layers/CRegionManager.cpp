/*
 * Gives panels and handles one view of the edited photo's settings and turns their edits into
 * commands. It holds a shared snapshot of the settings, replaces it when the photo reports a
 * change, and then emits changed(). An edit never touches the snapshot: it builds a sparse change,
 * which push() wraps in a command, and the result arrives by the same signal as any other change.
 */
#include "ui/layers/CRegionManager.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "Regions/CBrushRegion.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManagerView.h"

#include <QSlider>

QEvent::Type DeleteRegionEvent::type()
{
    // Registered once, at the first call, so that all these events share one type.
    static const int type = registerEventType();
    return Type(type);
}

CRegionManager &CRegionManager::instance()
{
    // The photo owns the manager. When it is destroyed the pointer becomes null, and the next call
    // creates a new manager.
    static QPointer<CRegionManager> s_manager;
    if (!s_manager)
        s_manager = new CRegionManager(&Desk::instance().photo);
    return *s_manager;
}

CRegionManager::CRegionManager(QObject *parent) : QObject(parent), m_settings(Desk::instance().photo.settings())
{
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, [this] {
        // The old settings are held until the end of this function, so pointers into them stay
        // valid while the receivers of changed() run. The photo may also report changes that leave
        // the settings object the same; those aren't passed on.
        const std::shared_ptr<const Settings> before = std::exchange(m_settings, Desk::instance().photo.settings());
        if (m_settings != before)
            emit changed();
    });
}

void CRegionManager::addView(CRegionManagerView *view) { connect(this, &CRegionManager::changed, view, &CRegionManagerView::updateControls); }

void CRegionManager::addEffectSlider(const QSlider *slider)
{
    connect(slider, &QSlider::sliderPressed, this, [this, slider] {
        // Set before the signal, because receivers ask areStrokesShown() for the new state.
        // Releasing needs no reset, as isSliderDown() is false by then, and a deleted slider turns
        // the pointer into null.
        m_lastHeld = slider;
        emit strokesShownChanged();
    });
    connect(slider, &QSlider::sliderReleased, this, &CRegionManager::strokesShownChanged);
}

bool CRegionManager::areStrokesShown() const { return CBrushRegion::doesShowStrokes() && !(m_lastHeld && m_lastHeld->isSliderDown()); }

const SettingsLayer *CRegionManager::currentLayer() const
{
    const SettingsLayer *const layer = m_settings ? m_settings->layerByID(m_settings->curLayer) : nullptr;
    // Falls back to the main layer if the current ID matches none; without settings the result
    // stays null.
    return layer || !m_settings ? layer : m_settings->mainLayer();
}

const SettingsRegion *CRegionManager::currentRegion() const
{
    const SettingsLayer *const layer = currentLayer();
    return layer ? layer->regionsByID.byID(layer->curRegion) : nullptr;
}

const SettingsRegion *CRegionManager::getRegion(const SettingsLayer *layer, int position)
{
    return layer ? layer->regionsByID.atPosition(position) : nullptr;
}

int CRegionManager::regionIndex(const SettingsLayer *layer, const SettingsRegion *region)
{
    // Compares the objects, not just the IDs: a pointer to an earlier state of the region, since
    // replaced by an edit, gives -1.
    return region && layer->regionsByID.byID(region->id) == region ? region->position : -1;
}

const SettingsLayer *CRegionManager::layerForRegion(const SettingsRegion *region) const
{
    if (region && m_settings) {
        for (const SettingsLayer *layer : m_settings->layersByPos()) {
            if (regionIndex(layer, region) >= 0)
                return layer;
        }
    }
    return nullptr;
}

QString CRegionManager::layerName(const SettingsLayer *layer)
{
    return layer->id == SettingsLayer::mainID ? tr("Main Layer") : layer->shownName();
}

bool CRegionManager::push(const Settings &change, const QString &text)
{
    // Without a photo there is no version to edit, so nothing is pushed and the result is false.
    const AssetPtr<VersionAsset> photo = Desk::instance().photo.version();
    return photo && Commander::the()->push(new SettingsChangedCmd({photo->dbId()}, change, text));
}

bool CRegionManager::pushAlone(const Settings &change, const QString &text)
{
    // The first call separates the edit from the one before, the second from the one after. With
    // either missing, it could merge on that side.
    Edits::beginStep();
    const bool isDone = push(change, text);
    Edits::beginStep();
    return isDone;
}

static Settings changeWith(const SettingsLayer &layer)
{
    Settings change;
    change.addLayer(layer);
    return change;
}

bool CRegionManager::postLayerChange(const SettingsLayer &change, const QString &text) { return push(changeWith(change), text); }

bool CRegionManager::postAlone(const SettingsLayer &change, const QString &text) { return pushAlone(changeWith(change), text); }

bool CRegionManager::postRegionChange(const SettingsLayer *layer, const RegionPtr &region, const QString &text)
{
    // Holds just this region, so the layer's other regions and its options stay as they are.
    // keepsEnabled is set by emptyChangeOf() and has to be cleared again for the edit to enable
    // the layer.
    SettingsLayer change = emptyChangeOf(*layer);
    change.regionsByID[region->id] = region;
    change.curRegion = region->id;
    change.keepsEnabled = false;
    return postLayerChange(change, text);
}

SettingsLayer CRegionManager::emptyChangeOf(const SettingsLayer &layer)
{
    SettingsLayer change;
    // The ID tells which layer the change is for.
    change.id = layer.id;
    change.position = layer.position;
    change.keepsEnabled = true;
    return change;
}

bool CRegionManager::event(QEvent *event)
{
    const auto *deletion = dynamic_cast<DeleteRegionEvent *>(event);
    if (!deletion)
        return QObject::event(event);
    // The event carries IDs because the settings may have been replaced between posting and
    // delivery, which would leave pointers dangling. If the layer has gone by then, the event
    // counts as handled and nothing is deleted.
    if (const SettingsLayer *layer = m_settings ? m_settings->layersByID.byID(deletion->layer) : nullptr)
        deleteRegion(layer->regionsByID.byID(deletion->region));
    return true;
}
