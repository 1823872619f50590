/*
 * Keeps one preview item in the scene and at most one tool working on it. A new image goes to the
 * item first, then to the tool, and finally imageSet tells the views. Attaching brings a tool up
 * to date with the image's area and preview, and then asks the views for their zoom and visible
 * area. The scene doesn't own the tool, so it also watches for its destruction.
 */
#include "ui/view/HDRImageScene.h"

#include "EngineAdapt/ImageConversion.h"
#include "base/HDRException.h"
#include "ui/view/HDRTool.h"

#include <QPainter>

void HDRPreviewImageItem::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    // Reduced images and small previews are smoothed. Otherwise, enlarged pixels keep their sharp edges.
    const double scale = painter->worldTransform().m11() * m_size.width() / std::max(1, m_preview.size().width());
    // The scale is screen pixels per preview pixel: at zoom 0.5, a photo 4000 wide with a preview
    // 1000 wide gives 0.5 * 4000 / 1000 = 2.
    painter->setRenderHint(QPainter::SmoothPixmapTransform, scale < 1 || m_preview.size() != m_size);
    painter->drawImage(boundingRect(), m_preview.toQImage());
}

void HDRPreviewImageItem::setPreview(const HDRPreviewImage &preview, const QSize &size)
{
    // Must come before m_size changes, because boundingRect() is computed from it.
    if (size != m_size)
        prepareGeometryChange();
    m_preview = preview;
    m_size = size;
    update();
}

void HDRPreviewImageItem::updatePreview(const HDRImage &image, const QRect &part)
{
    // Hands the old preview over rather than sharing it, so m_preview is empty during the call.
    m_preview = toPreview(image, part, std::exchange(m_preview, {}));
    update(part);
}

HDRImageScene::HDRImageScene(QObject *parent) : QGraphicsScene(parent) {}

void HDRImageScene::setSceneImage(const HDRImage &image, const QSize &fullSize)
{
    if (image.isNull())
        throw InvalidArgumentException(QStringLiteral("null image given"));
    setSceneImage(toPreview(image), fullSize);
}

void HDRImageScene::setSceneImage(const HDRPreviewImage &preview, const QSize &fullSize)
{
    if (preview.isNull())
        throw InvalidArgumentException(QStringLiteral("null image given"));
    if (!m_item) {
        m_item = new HDRPreviewImageItem;
        addItem(m_item);
    }
    const QRectF before = imageRect();
    m_item->setPreview(preview, fullSize.isEmpty() ? preview.size() : fullSize);
    // The tool hears of its area only if that has changed, and before it gets the new preview.
    if (before != imageRect()) {
        setSceneRect(imageRect());
        if (m_tool)
            m_tool->onTargetRectChanged(imageRect());
    }
    if (m_tool)
        m_tool->onPreviewImageChanged(preview);
    emit imageSet();
}

void HDRImageScene::updateSceneImage(const HDRImage &image, const QRect &part)
{
    if (m_item && !part.isEmpty())
        m_item->updatePreview(image, part);
}

void HDRImageScene::clear()
{
    detachTool();
    // m_item is already null when the item is deleted, so imageRect() is empty for those who
    // receive imageSet.
    delete std::exchange(m_item, nullptr);
    setSceneRect({});
    emit imageSet();
}

void HDRImageScene::attachTool(HDRTool *tool)
{
    if (!m_item || tool == m_tool)
        return;
    detachTool();
    if (QGraphicsItem *item = tool->item())
        addItem(item);
    m_tool = tool;
    tool->onAttached();
    tool->onTargetRectChanged(imageRect());
    tool->onPreviewImageChanged(m_item->preview());
    // Views answer by asking for attachedTool(), so m_tool must be set by now.
    emit needChangeVisibleSceneRect();
    setItemCursor(tool->toolCursor());
    connect(tool, &HDRTool::toolCursorChanged, this, [this] { setItemCursor(m_tool->toolCursor()); });
    // A tool that is being destroyed can't be called any more, so the pointer is just cleared.
    connect(tool, &QObject::destroyed, this, [this] { m_tool = nullptr; });
}

void HDRImageScene::detachTool()
{
    HDRTool *const tool = std::exchange(m_tool, nullptr);
    if (!tool)
        return;
    // Ends the destroyed connection too. Otherwise, deleting this tool later would clear the
    // pointer to its successor.
    tool->disconnect(this);
    tool->onDetached();
    if (QGraphicsItem *item = tool->item(); item && item->scene() == this)
        removeItem(item);
    setItemCursor(Qt::OpenHandCursor);
}

void HDRImageScene::setItemCursor(const QCursor &cursor)
{
    if (m_item)
        m_item->setCursor(cursor);
}

void HDRImageScene::mouseReleaseEvent(QGraphicsSceneMouseEvent *event)
{
    if (m_tool)
        m_tool->onMouseReleased(event);
    QGraphicsScene::mouseReleaseEvent(event);
}
