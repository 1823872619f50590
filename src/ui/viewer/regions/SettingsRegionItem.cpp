#include "ui/viewer/regions/SettingsRegionItem.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Regions/ICloneRegion.h"
#include "core/settings/Globals.h"
#include "settings/store/SettingsAsset.h"
#include "ui/layers/CRegionManager.h"
#include "ui/layers/context/ILayerContextView.h"
#include "ui/layers/context/LayerContextViewFactory.h"
#include "ui/viewer/ImageItem.h"
#include "ui/viewer/regions/CBrushRegionItem.h"
#include "ui/viewer/regions/CShapeRegionItem.h"
#include "ui/viewer/regions/CircularRegionItem.h"
#include "ui/viewer/regions/RegionSurfaceItem.h"
#include "ui/widgets/panels/CHudWidget.h"

#include <QDialog>
#include <QGraphicsSceneMouseEvent>
#include <QGraphicsSceneWheelEvent>
#include <QPainter>
#include <QScreen>

SettingsRegionItem *createGraphicsItem(ImageItem *photo, const SettingsLayer &layer, const SettingsRegion &region)
{
    SettingsRegionItem *item = nullptr;
    switch (region.type()) {
    case SettingsRegion::Circular:
    case SettingsRegion::CircularClone:
        item = new CircularRegionItem(photo, layer, region);
        break;
    case SettingsRegion::Brush:
        item = new CBrushRegionItem(photo, layer, region);
        break;
    default:
        item = new CShapeRegionItem(photo, layer, region);
    }
    item->myUpdate(region, layer);
    return item;
}

SettingsRegionItem::SettingsRegionItem(ImageItem *photo, const SettingsLayer &layer, const SettingsRegion &region)
    : QGraphicsObject(photo->surface()), m_photo(photo), m_layerID(layer.id), m_region(region.duplicate())
{
    setAcceptHoverEvents(true);
}

SettingsRegionItem::~SettingsRegionItem() = default;

void SettingsRegionItem::myUpdate(const SettingsRegion &region, const SettingsLayer &layer)
{
    m_layerID = layer.id;
    m_isCurrent = layer.curRegion == region.id;
    if (!m_atPress)
        m_region = region.duplicate();
    outlineChanged();
}

// --- Positions

double SettingsRegionItem::reach() const { return 7 / m_photo->zoom(); }

QPointF SettingsRegionItem::shot(const QPointF &point) const { return m_photo->surface()->shot(point); }

QRectF SettingsRegionItem::wholePicture() const { return m_photo->surface()->mapRectFromParent(m_photo->boundingRect()); }

bool SettingsRegionItem::contains(const QPointF &point) const { return gripAt(shot(point)).part != Grip::Nothing; }

void SettingsRegionItem::outlineChanged()
{
    // Space for the handles, whose size on the screen doesn't depend on the zoom, and for the lens correction.
    constexpr double margin = 400;
    prepareGeometryChange();
    m_bounds = outlineRect().marginsAdded(QMarginsF() + margin);
    update();
}

const ICloneRegion *SettingsRegionItem::cloneSource() const
{
    const auto *const clone = dynamic_cast<const ICloneRegion *>(m_region.get());
    return clone && clone->compositionMode() == ICloneRegion::Clone ? clone : nullptr;
}

// --- Drawing

void SettingsRegionItem::drawLine(QPainter &painter, const QPainterPath &line, Qt::PenStyle style) const
{
    const QPainterPath shown = m_photo->surface()->shown(line);
    QPen pen(QColor(0, 0, 0, 191), 3);
    pen.setCosmetic(true);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.strokePath(shown, pen);
    pen.setColor(QColor(0xE6, 0xE6, 0xE6));
    pen.setWidth(1);
    pen.setStyle(style);
    painter.strokePath(shown, pen);
}

void SettingsRegionItem::drawPoint(QPainter &painter, QPointF place) const
{
    QPainterPath point;
    point.moveTo(place);
    const QPointF centre = m_photo->surface()->shown(point).elementAt(0);
    const double half = 3.5 / m_photo->zoom();
    QPen pen(QColor(0, 0, 0, 191), 1);
    pen.setCosmetic(true);
    painter.setPen(pen);
    painter.setBrush(QColor(0xE6, 0xE6, 0xE6));
    painter.drawRect(QRectF(centre - QPointF(half, half), QSizeF(2 * half, 2 * half)));
    painter.setBrush(Qt::NoBrush);
}

// --- Gestures

void SettingsRegionItem::beginGesture()
{
    m_atPress = m_region->duplicate();
    m_lastStep = BUndoCommand::latest();
    m_photo->version()->settingsAsset()->closeCurrentHistory();
}

void SettingsRegionItem::change(const QString &text)
{
    outlineChanged();
    m_photo->scheduleChange(m_layerID, m_region->duplicate(), text, false);
}

void SettingsRegionItem::endGesture()
{
    m_atPress.reset();
    // After the event, as a step may delete the item
    QMetaObject::invokeMethod(m_photo, [photo = m_photo, last = m_lastStep] {
        photo->sendChange();
        Commander::the()->join(last);
        photo->version()->settingsAsset()->closeCurrentHistory();
    }, Qt::QueuedConnection);
}

void SettingsRegionItem::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() != Qt::LeftButton) {
        event->setAccepted(event->button() == Qt::RightButton); // a context menu event follows
        return;
    }
    m_pressed = shot(event->pos());
    m_grip = gripAt(m_pressed);
    m_isMoving = false;
    beginGesture();
}

void SettingsRegionItem::mouseMoveEvent(QGraphicsSceneMouseEvent *event)
{
    if (!m_atPress)
        return;
    const QPoint way = event->screenPos() - event->buttonDownScreenPos(Qt::LeftButton);
    m_isMoving = m_isMoving || way.manhattanLength() > 3;
    if (!m_isMoving)
        return;
    m_region = m_atPress->duplicate(); // prevents that rounding errors add up
    change(drag(m_grip, m_pressed, shot(event->pos())));
}

void SettingsRegionItem::mouseReleaseEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() != Qt::LeftButton || !m_atPress)
        return;
    if (m_isMoving) {
        endGesture();
        return;
    }
    m_atPress.reset();
    if (m_isCurrent)
        return;
    QMetaObject::invokeMethod(&CRegionManager::instance(), [layer = m_layerID, region = m_region->id] {
        const SettingsLayer *const current = CRegionManager::instance().currentLayer();
        if (current && current->id == layer)
            CRegionManager::instance().setCurrentRegion(current->regionsByID.byID(region));
    }, Qt::QueuedConnection);
}

void SettingsRegionItem::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    Commander::the()->sendMouseHover(m_photo->version()->dbId(), mapToItem(m_photo, event->pos()));
}

void SettingsRegionItem::wheelEvent(QGraphicsSceneWheelEvent *event)
{
    m_wheel += event->delta();
    const int notches = m_wheel / 120;
    m_wheel %= 120;
    if (!notches)
        return;
    const bool upEnlarges = globals->settings.value(QStringLiteral("Preferences/wheelUpZoomsIn"), true).toBool();
    if (const QString text = enlarge(std::pow(1.1, upEnlarges ? notches : -notches)); !text.isEmpty())
        change(text);
}

void SettingsRegionItem::contextMenuEvent(QGraphicsSceneContextMenuEvent *event)
{
    ILayerContextView *const view = LayerContextViewFactory::createContexView(m_region.get());
    if (!view)
        return;
    auto *const popup = new CHudPopup({}, QStringLiteral("region"), event->widget());
    view->setContentsMargins(8, 8, 8, 8);
    popup->setWidget(view);
    const auto show = [view, layer = m_layerID, region = m_region->id] {
        const SettingsLayer *const current = CRegionManager::instance().currentLayer();
        view->update(current && current->id == layer ? current->regionsByID.byID(region) : nullptr);
    };
    show();
    QObject::connect(&CRegionManager::instance(), &CRegionManager::changed, view, show);
    QObject::connect(popup, &CHudWidget::closed, popup, [popup] {
        // The popup is hidden while the user picks a colour in a dialog, which belongs to it.
        if (const auto *const dialog = popup->findChild<QDialog *>())
            QObject::connect(dialog, &QObject::destroyed, popup, &QObject::deleteLater);
        else
            popup->deleteLater();
    });
    popup->adjustSize();
    const QRect screen = popup->screen()->availableGeometry();
    const QPoint farthest = screen.bottomRight() - popup->rect().bottomRight();
    popup->move(std::min(event->screenPos().x(), farthest.x()), std::min(event->screenPos().y(), farthest.y()));
    popup->show();
    popup->activateWindow();
}
