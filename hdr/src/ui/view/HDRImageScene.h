#pragma once

#include "io/HDRPreviewImage.h"

#include <QGraphicsItem>
#include <QGraphicsScene>

class HDRImage;
class HDRTool;

/// Draws an image, scaled to the size of the photo that it represents.
class HDRPreviewImageItem : public QGraphicsItem
{
public:
    enum { Type = UserType + 1000 };

    int type() const override { return Type; }
    QRectF boundingRect() const override { return {QPointF(), m_size}; }
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *option, QWidget *widget) override;

    const HDRPreviewImage &preview() const { return m_preview; }
    void setPreview(const HDRPreviewImage &preview, const QSize &size);
    /// Updates only this part of the image.
    void updatePreview(const HDRImage &image, const QRect &part);

private:
    HDRPreviewImage m_preview;
    QSize m_size;
};

/// The scene that shows the image of a page or a photo, with the tool that works on it.
class HDRImageScene : public QGraphicsScene
{
    Q_OBJECT
public:
    explicit HDRImageScene(QObject *parent = nullptr);

    /// Shows an image. `fullSize`: the size of the photo, if the image was computed in a smaller one.
    void setSceneImage(const HDRImage &image, const QSize &fullSize = {});
    void setSceneImage(const HDRPreviewImage &preview, const QSize &fullSize = {});
    /// Updates a part of the image, for example for a brush.
    void updateSceneImage(const HDRImage &image, const QRect &part);
    /// Removes the image and the tool.
    void clear();
    /// Null if no image is shown.
    const HDRPreviewImageItem *previewItem() const { return m_item; }
    QRectF imageRect() const { return m_item ? m_item->boundingRect() : QRectF(); }

    /// Detaches the previous tool. Does nothing if no image is shown.
    void attachTool(HDRTool *tool);
    void detachTool();
    HDRTool *attachedTool() const { return m_tool; }
    void setItemCursor(const QCursor &cursor);

signals:
    void imageSet();
    /// A tool was attached. Views must report their zoom and their visible area to it.
    void needChangeVisibleSceneRect();

protected:
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *event) override;

private:
    HDRPreviewImageItem *m_item = nullptr;
    HDRTool *m_tool = nullptr;
};
