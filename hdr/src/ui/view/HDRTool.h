#pragma once

#include <QCursor>
#include <QGraphicsItem>
#include <QObject>

class HDRPreviewImage;

/// A tool with which the user works on an image, such as a brush, a crop frame or a clone source. A scene has at most
/// one tool, and calls these functions to inform it. Coordinates are those of the full-size photo.
class HDRTool : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    virtual QCursor toolCursor() const = 0;
    /// Returns what the tool shows in the scene. The tool keeps the ownership. Most tools are such an item themselves.
    virtual QGraphicsItem *item() { return nullptr; }

    virtual void onAttached() = 0;
    virtual void onDetached() = 0;
    /// Called when the size of the image has changed.
    virtual void onTargetRectChanged(const QRectF &rect) = 0;
    /// The preview may be smaller than the photo.
    virtual void onPreviewImageChanged(const HDRPreviewImage &) {}
    /// In per cent.
    virtual void onZoomFactorChanged(int) {}
    virtual void onVisibleSceneRectChanged(const QRectF &) {}
    /// Called when the mouse button is released, wherever the pointer is.
    virtual void onMouseReleased(QGraphicsSceneMouseEvent *) {}

signals:
    void toolCursorChanged();
};

/// The base class of tools that are graphics items themselves. An invisible item that covers the whole image.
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
    QRectF m_target; ///< the area of the whole image
};
