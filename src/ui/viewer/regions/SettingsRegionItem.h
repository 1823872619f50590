#pragma once

#include "settings/model/SettingsLayer.h"

#include <QGraphicsObject>

class ICloneRegion;
class ImageItem;

/// The outline and handles of a region, over its photo in the viewer. The item draws and changes a copy of the region,
/// which the photo's item pushes as undo steps after the event. All positions are in the photo as it was shot.
class SettingsRegionItem : public QGraphicsObject
{
    Q_OBJECT

public:
    SettingsRegionItem(ImageItem *photo, const SettingsLayer &layer, const SettingsRegion &region);
    ~SettingsRegionItem() override;

    SettingsRegion::RegionType regionType() const { return m_region->type(); }
    /// Copies the current region. During a gesture, the item keeps the copy that it is changing.
    virtual void myUpdate(const SettingsRegion &region, const SettingsLayer &layer);

    QRectF boundingRect() const override { return m_bounds; }
    bool contains(const QPointF &point) const override;
    bool collidesWithPath(const QPainterPath &path, Qt::ItemSelectionMode) const override { return contains(path.boundingRect().center()); }

protected:
    /// The part of the region that is at the pointer.
    struct Grip
    {
        enum Part { Nothing, Inside, Point, Line, OuterLine, Source };
        Part part = Nothing;
        int point = -1;
    };
    virtual Grip gripAt(QPointF place) const = 0;
    /// Applies a drag to the region, which is in its state before the drag. Returns the name of the undo step.
    virtual QString drag(const Grip &grip, QPointF from, QPointF to) = 0;
    /// Changes the radius, feather or brush size when the wheel is turned. Returns the name of the undo step, or an
    /// empty text for a brush, which has none.
    virtual QString enlarge(double factor) = 0;

    template<class Kind> Kind &as() const { return dynamic_cast<Kind &>(*m_region); }
    /// Returns null if the region doesn't clone, or if it heals.
    const ICloneRegion *cloneSource() const;
    bool isCurrent() const { return m_isCurrent; }
    /// The largest distance from a handle at which a click hits it.
    double reach() const;
    QPointF shot(const QPointF &point) const;
    QRectF wholePicture() const;
    /// Updates the bounding rectangle and repaints the item.
    void outlineChanged();
    virtual QRectF outlineRect() const = 0;

    // A gesture is one undo step, however often it changes the region.
    void beginGesture();
    void change(const QString &text);
    void endGesture();

    void drawLine(QPainter &painter, const QPainterPath &line, Qt::PenStyle style = Qt::SolidLine) const;
    void drawPoint(QPainter &painter, QPointF place) const;

    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseMoveEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void wheelEvent(QGraphicsSceneWheelEvent *event) override;
    void contextMenuEvent(QGraphicsSceneContextMenuEvent *event) override;

    ImageItem *const m_photo;

private:
    int m_layerID;
    bool m_isCurrent = false;
    std::unique_ptr<SettingsRegion> m_region;
    QRectF m_bounds;

    // State of the gesture
    std::unique_ptr<SettingsRegion> m_atPress;
    quint64 m_lastStep = 0;
    Grip m_grip;
    QPointF m_pressed;
    bool m_isMoving = false;
    int m_wheel = 0; ///< collects the small steps of touchpads
};

/// Creates the item for a region, according to its type.
SettingsRegionItem *createGraphicsItem(ImageItem *photo, const SettingsLayer &layer, const SettingsRegion &region);
