// ImageItem's handling of clicks in the photo and of the pointer over it

#include "Commands/Commander.h"
#include "images/view/LoadedPhoto.h"
#include "ui/desk/Desk.h"
#include "ui/viewer/ImageItem.h"
#include "ui/viewer/NewRegion.h"
#include "ui/viewer/Picking.h"
#include "ui/viewer/regions/RegionSurfaceItem.h"

#include <QGraphicsSceneHoverEvent>
#include <QGraphicsSceneMouseEvent>

void ImageItem::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    const CursorModes::cursorModes tool = Desk::instance().cursor.cursorMode();
    if (!m_surface || event->button() != Qt::LeftButton || !isEdited() || (!Picking::isPicker(tool) && !CursorModes::isRegionMode(tool))) {
        event->ignore();
        return;
    }
    if (CursorModes::isRegionMode(tool)) {
        const QPoint place = m_surface->shot(m_surface->mapFromParent(event->pos())).toPoint();
        QTimer::singleShot(0, this, [=] { // after the event, as for all undo steps
            if (!addPointToNewRegion(tool, place))
                addNewRegion(tool, place, true);
        });
        return;
    }
    removeAsset(m_patch);
    m_picker = tool;
    m_patch = Picking::patch(*this, tool, event->pos());
    requestAsset(m_patch);
}

void ImageItem::assetComplete(const BaseAssetPtr &asset, int error)
{
    if (!m_patch || asset != BaseAssetPtr(m_patch))
        return;
    const AssetPtr<PatchAsset> patch = std::exchange(m_patch, nullptr);
    removeAsset(patch);
    if (!error && isEdited())
        Picking::apply(*this, m_picker, patch->color());
}

/// The pickers for points of the curves are switched off after one click.
void ImageItem::mouseReleaseEvent(QGraphicsSceneMouseEvent *event)
{
    if (Desk::instance().cursor.cursorMode() >= CursorModes::WhitePointMode)
        Desk::instance().cursor.restoreCursorMode();
    ShownPhoto::mouseReleaseEvent(event);
}

/// In a new layer, the region for the brush is created as soon as the pointer enters the photo. In a layer that already
/// changes the whole photo, only the first stroke creates it, as the region limits the layer. The same after an undo, as
/// the new step would make a redo impossible.
void ImageItem::hoverEnterEvent(QGraphicsSceneHoverEvent *event)
{
    QTimer::singleShot(0, this, [this] { // after the event, as it may delete items under the pointer
        if (Desk::instance().cursor.cursorMode() == CursorModes::BrushRegionMode && isEdited() && !Commander::the()->canRedo())
            addNewRegion(CursorModes::BrushRegionMode, {}, false);
    });
    ShownPhoto::hoverEnterEvent(event);
}

void ImageItem::hoverMoveEvent(QGraphicsSceneHoverEvent *event) { Commander::the()->sendMouseHover(version()->dbId(), event->pos()); }

void ImageItem::hoverLeaveEvent(QGraphicsSceneHoverEvent *) { Commander::the()->sendMouseHoverLeave(); }
