#pragma once

#include <QCursor>
#include <QGraphicsItem>
#include <QObject>

class HDRPreviewImage;

/// What the user works with on a picture: a brush, a crop frame, a clone source. A scene has at most one and tells it
/// everything that it needs to know. Coordinates are those of the whole photo.
class HDRTool : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    virtual QCursor toolCursor() const = 0;
    /// What it shows in the scene; it stays the tool's. Most tools are such an item themselves.
    virtual QGraphicsItem *item() { return nullptr; }

    virtual void onAttached() = 0;
    virtual void onDetached() = 0;
    /// The picture has another size.
    virtual void onTargetRectChanged(const QRectF &rect) = 0;
    /// The preview may be smaller than the photo.
    virtual void onPreviewImageChanged(const HDRPreviewImage &) {}
    /// In per cent.
    virtual void onZoomFactorChanged(int) {}
    virtual void onVisibleSceneRectChanged(const QRectF &) {}
    /// The button was released, wherever that was.
    virtual void onMouseReleased(QGraphicsSceneMouseEvent *) {}

signals:
    void toolCursorChanged();
};

/// Base of the tools that are items themselves: it covers the picture, unseen.
class CoveringTool : public HDRTool, public QGraphicsItem
{
    Q_OBJECT
public:
    QGraphicsItem *item() override { return this; }
    void onAttached() override {}
    void onDetached() override {}
    void onTargetRectChanged(const QRectF &rect) override
    {
        prepareGeometryChange();
        m_target = rect;
    }

    QRectF boundingRect() const override { return m_target; }
    void paint(QPainter *, const QStyleOptionGraphicsItem *, QWidget *) override {}

protected:
    QRectF m_target; ///< the whole picture
};
