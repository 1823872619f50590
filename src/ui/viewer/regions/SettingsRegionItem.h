#pragma once

#include "settings/model/SettingsLayer.h"

#include <QGraphicsObject>

class ICloneRegion;
class ImageItem;

/// The outline and handles of a region, over its photo in the viewer. It draws and changes a copy of its own, and has the photo push that as
/// steps once the event is over. All places are in the photo as it was shot.
class SettingsRegionItem : public QGraphicsObject
{
    Q_OBJECT

public:
    SettingsRegionItem(ImageItem *photo, const SettingsLayer &layer, const SettingsRegion &region);
    ~SettingsRegionItem() override;

    SettingsRegion::RegionType regionType() const { return m_region->type(); }
    /// The region as it is now. In the middle of a gesture the copy stays as it is.
    virtual void myUpdate(const SettingsRegion &region, const SettingsLayer &layer);

    QRectF boundingRect() const override { return m_bounds; }
    bool contains(const QPointF &point) const override;
    bool collidesWithPath(const QPainterPath &path, Qt::ItemSelectionMode) const override { return contains(path.boundingRect().center()); }

protected:
    /// What the pointer has hold of.
    struct Grip
    {
        enum Part { Nothing, Inside, Point, Line, OuterLine, Source };
        Part part = Nothing;
        int point = -1;
    };
    virtual Grip gripAt(QPointF place) const = 0;
    /// Changes the region, which is as it was at the press, and returns the step's name.
    virtual QString drag(const Grip &grip, QPointF from, QPointF to) = 0;
    /// What a turn of the wheel changes: radius, feather or brush. Returns the name of the step; empty for a brush, which makes none.
    virtual QString enlarge(double factor) = 0;

    template<class Kind> Kind &as() const { return dynamic_cast<Kind &>(*m_region); }
    /// Null for regions that don't, or that heal.
    const ICloneRegion *cloneSource() const;
    bool isCurrent() const { return m_isCurrent; }
    /// A click on the screen hits what is this near.
    double reach() const;
    QPointF shot(const QPointF &point) const;
    QRectF wholePicture() const;
    /// What is drawn has another extent.
    void outlineChanged();
    virtual QRectF outlineRect() const = 0;

    // A gesture is one step, however often it changes the region.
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

    // Of a gesture
    std::unique_ptr<SettingsRegion> m_atPress;
    quint64 m_lastStep = 0;
    Grip m_grip;
    QPointF m_pressed;
    bool m_isMoving = false;
    int m_wheel = 0; ///< what touchpads send in small pieces
};

/// The item for a region's kind, over the photo.
SettingsRegionItem *createGraphicsItem(ImageItem *photo, const SettingsLayer &layer, const SettingsRegion &region);
