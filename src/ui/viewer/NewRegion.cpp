#include "ui/viewer/NewRegion.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "Regions/CBrushRegion.h"
#include "Regions/CircularSettingsRegion.h"
#include "core/application/UserPrompt.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsAsset.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManager.h"
#include "ui/viewer/ImageItem.h"

template<class Shape> static std::unique_ptr<SettingsRegion> shapeFrom(QPoint place)
{
    auto shape = std::make_unique<Shape>();
    shape->setPos(place);
    shape->addPoint({0, 0}, -1);
    return shape;
}

template<class Circle> static std::unique_ptr<SettingsRegion> circleAround(QPoint place)
{
    auto circle = std::make_unique<Circle>();
    circle->center = place;
    return circle;
}

/// Returns null for a brush in the heal layer.
static std::unique_ptr<SettingsRegion> make(CursorModes::cursorModes tool, bool heals, QPoint place)
{
    switch (tool) {
    case CursorModes::CircleRegionMode:
        return heals ? circleAround<CircularCloneRegion>(place) : circleAround<CircularSettingsRegion>(place);
    case CursorModes::PolygonRegionMode:
        return heals ? shapeFrom<PolygonCloneRegion>(place) : shapeFrom<CPolygonRegion>(place);
    case CursorModes::CurveRegionMode:
        return heals ? shapeFrom<BezierCloneRegion>(place) : shapeFrom<CBezierRegion>(place);
    default:
        return heals ? nullptr : std::make_unique<CBrushRegion>();
    }
}

static const char *textFor(CursorModes::cursorModes tool)
{
    switch (tool) {
    case CursorModes::CircleRegionMode: return QT_TRANSLATE_NOOP("ImageItem", "Add Circular Region");
    case CursorModes::PolygonRegionMode: return QT_TRANSLATE_NOOP("ImageItem", "Add Polygonal Region");
    case CursorModes::CurveRegionMode: return QT_TRANSLATE_NOOP("ImageItem", "Add Curved Region");
    default: return QT_TRANSLATE_NOOP("ImageItem", "Add Brush Region");
    }
}

/// True if the layer can take another region: up to 40 circles for healing, but only 11 other regions.
static bool hasRoom(const SettingsLayer &layer, CursorModes::cursorModes tool)
{
    const bool heals = layer.id == SettingsLayer::healID, isSpot = heals && tool == CursorModes::CircleRegionMode;
    const auto alike = std::ranges::count_if(layer.regionsByID, [&](const auto &entry) {
        return !heals || (entry.second->type() == SettingsRegion::CircularClone) == isSpot;
    });
    return alike < (isSpot ? 40 : 11);
}

static void number(SettingsRegion &region, const SettingsLayer &layer)
{
    region.id = layer.nextRegionID();
    region.position = layer.nextRegionPos();
    region.setName(region.genericName() + " " + BString(QString::number(region.position + 1)));
}

static bool hasBrush(const SettingsLayer &layer)
{
    return std::ranges::any_of(layer.regionsByID, [](const auto &entry) { return entry.second->type() == SettingsRegion::Brush; });
}

RegionPtr newBrush(const SettingsLayer &layer)
{
    const bool isMissing = layer.id != SettingsLayer::mainID && !hasBrush(layer) && hasRoom(layer, CursorModes::BrushRegionMode);
    std::unique_ptr<SettingsRegion> brush = isMissing ? make(CursorModes::BrushRegionMode, layer.id == SettingsLayer::healID, {}) : nullptr;
    if (brush)
        number(*brush, layer);
    return brush;
}

/// Returns the latest settings. Those in the panels may lack a region that was added a moment ago.
static std::shared_ptr<const Settings> settingsOf(const AssetPtr<VersionAsset> &photo) { return photo ? photo->settingsAsset()->settings() : nullptr; }

bool addPointToNewRegion(CursorModes::cursorModes tool, QPoint place)
{
    const AssetPtr<VersionAsset> version = Desk::instance().photo.version();
    const std::shared_ptr<const Settings> settings = settingsOf(version);
    const SettingsLayer *const layer = settings ? settings->layerByID(settings->curLayer) : nullptr;
    const SettingsRegion *const begun = layer ? layer->regionsByID.byID(layer->curRegion) : nullptr;
    std::shared_ptr<SettingsRegion> next = begun ? begun->duplicate() : nullptr;
    const std::unique_ptr<SettingsRegion> alike = layer ? make(tool, layer->id == SettingsLayer::healID, place) : nullptr;
    auto *const shape = dynamic_cast<CShapeRegion *>(next.get());
    if (!shape || !alike || shape->type() != alike->type() || shape->points().isEmpty() || shape->points().size() >= 3)
        return false;
    shape->addDrawnPoint(place, version->mipSize(0));
    return CRegionManager::instance().postRegionChange(layer, next, ImageItem::tr("Add Point"));
}

void addNewRegion(CursorModes::cursorModes tool, QPoint place, bool saysWhy)
{
    const AssetPtr<VersionAsset> version = Desk::instance().photo.version();
    const std::shared_ptr<const Settings> settings = settingsOf(version);
    const SettingsLayer *const layer = settings ? settings->layerByID(settings->curLayer) : nullptr;
    if (!layer)
        return;
    const auto refuse = [saysWhy](const QString &why) {
        if (saysWhy)
            Commander::the()->showMessage(why, 3, true);
    };
    if (layer->id == SettingsLayer::mainID)
        return refuse(ImageItem::tr("Add Adjust or Heal/Clone layer to start."));
    if (!layer->enabled())
        return refuse(ImageItem::tr("This layer is switched off."));
    const bool affectsAll = layer->regionsByID.empty() && layer->options && layer->options->count() > 0;
    if (tool == CursorModes::BrushRegionMode && (hasBrush(*layer) || affectsAll))
        return; // the brush's item takes all strokes
    if (!hasRoom(*layer, tool)) {
        if (saysWhy)
            UserPrompt::instance().warn(ImageItem::tr("Region Limit"), ImageItem::tr("You've reached the maximum number of regions allowed."));
        return;
    }
    std::unique_ptr<SettingsRegion> region = make(tool, layer->id == SettingsLayer::healID, place);
    if (!region)
        return refuse(ImageItem::tr("Heal and clone with circles, polygons or curves."));
    region->loadPrefs();
    if (auto *const clone = dynamic_cast<ICloneRegion *>(region.get())) {
        // The source is towards the centre of the photo, where there are pixels.
        const QPoint middle = QRect({}, version->mipSize(0)).center(), offset = clone->offset();
        clone->setOffset({place.x() > middle.x() ? -offset.x() : offset.x(), place.y() > middle.y() ? -offset.y() : offset.y()});
        clone->keepSourceApart(version->mipSize(0));
    }
    number(*region, *layer);

    SettingsLayer changed;
    changed.id = layer->id;
    changed.curRegion = region->id;
    changed.keepsEnabled = true;
    changed.regionsByID.emplace(region->id, std::move(region));
    Settings change;
    change.addLayer(changed, layer->position);
    change.curLayer = layer->id;
    if (Commander::the()->push(new SettingsChangedCmd({version->dbId()}, change, ImageItem::tr(textFor(tool)))))
        version->settingsAsset()->closeCurrentHistory();
}
