#pragma once

#include "io/HDRPreviewImage.h"

#include <QGraphicsItem>
#include <QGraphicsScene>

class HDRImage;
class HDRTool;

/// Paints a picture, stretched to the size of the photo that it stands for.
class HDRPreviewImageItem : public QGraphicsItem
{
public:
    enum { Type = UserType + 1000 };

    int type() const override { return Type; }
    QRectF boundingRect() const override { return {QPointF(), m_size}; }
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *option, QWidget *widget) override;

    const HDRPreviewImage &preview() const { return m_preview; }
    void setPreview(const HDRPreviewImage &preview, const QSize &size);
    /// Only this part of the picture is new.
    void updatePreview(const HDRImage &image, const QRect &part);

private:
    HDRPreviewImage m_preview;
    QSize m_size;
};

/// Where a page or a photo shows its picture, with the tool that works on it.
class HDRImageScene : public QGraphicsScene
{
    Q_OBJECT
public:
    explicit HDRImageScene(QObject *parent = nullptr);

    /// Shows a picture. One that was computed smaller stands for a photo of `fullSize`.
    void setSceneImage(const HDRImage &image, const QSize &fullSize = {});
    void setSceneImage(const HDRPreviewImage &preview, const QSize &fullSize = {});
    /// Shows what has changed in a part of the picture, as a brush needs it.
    void updateSceneImage(const HDRImage &image, const QRect &part);
    /// Shows nothing.
    void clear();
    /// Null when nothing is shown.
    const HDRPreviewImageItem *previewItem() const { return m_item; }
    QRectF imageRect() const { return m_item ? m_item->boundingRect() : QRectF(); }

    /// Detaches the former tool. Without a picture there is nothing to work on, and no tool.
    void attachTool(HDRTool *tool);
    void detachTool();
    HDRTool *attachedTool() const { return m_tool; }
    void setItemCursor(const QCursor &cursor);

signals:
    void imageSet();
    /// A tool is new: views tell it their zoom and what they show.
    void needChangeVisibleSceneRect();

protected:
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *event) override;

private:
    HDRPreviewImageItem *m_item = nullptr;
    HDRTool *m_tool = nullptr;
};
