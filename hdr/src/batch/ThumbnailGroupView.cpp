/*
 * Lays out photos as square tiles, with a heading above each bracket. m_brackets decides the
 * grouping, and m_items finds the tile of a photo by the address of its image. Adding and grouping
 * only request a refresh(), which computes all positions and headings anew; drawBackground() then
 * paints the headings that refresh() has noted. Removal has to update the scene, m_items and
 * m_brackets together, and refreshes at once.
 */
#include "batch/ThumbnailGroupView.h"

#include <QFileInfo>
#include <QGraphicsItem>
#include <QKeyEvent>
#include <QPainter>
#include <QShortcut>
#include <QTimer>

namespace {

constexpr int cell = 300;
constexpr int headingHeight = 30;

}

/// A photo on its tile. If the photo can't be read, the tile says so.
class ThumbnailItem : public QGraphicsItem
{
public:
    explicit ThumbnailItem(const GroupEngine::Photo &photo) : photo(photo)
    {
        setFlag(ItemIsSelectable);
        setToolTip(photo->getFilePath());
    }

    QRectF boundingRect() const override { return {0, 0, cell, cell}; }

    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override
    {
        painter->setPen(QColor(94, 94, 94));
        painter->setBrush(isSelected() ? QColor(192, 192, 192) : QColor(110, 110, 110));
        // One less than the cell, because the pen draws the right and bottom edges one pixel
        // outside the rectangle.
        painter->drawRect(0, 0, cell - 1, cell - 1);
        const QSize size = photo->thumbnail.size();
        if (size.isEmpty()) {
            painter->setPen(isSelected() ? Qt::black : Qt::white);
            painter->drawText(boundingRect().adjusted(8, 8, -8, -8), Qt::AlignCenter | Qt::TextWrapAnywhere,
                              QObject::tr("%1\ncan't be read").arg(QFileInfo(photo->getFilePath()).fileName()));
            return;
        }
        // Centres the thumbnail without scaling it: one of 200 x 150 pixels is placed at (50, 75).
        const QRect place(QPoint((cell - size.width()) / 2, (cell - size.height()) / 2), size);
        painter->setPen(Qt::NoPen);
        painter->setBrush(QColor(0, 0, 0, 18));
        // Draws eight almost transparent rectangles over each other, the largest first. They
        // overlap most next to the photo, so the shadow is darkest there and fades out over 8
        // pixels.
        for (int spread = 8; spread > 0; --spread)
            painter->drawRoundedRect(place.adjusted(-spread, -spread, spread, spread), spread, spread);
        painter->drawImage(place, photo->thumbnail);
    }

    const GroupEngine::Photo photo;
};

ThumbnailGroupView::ThumbnailGroupView(QWidget *parent) : QGraphicsView(parent)
{
    setScene(new QGraphicsScene(this));
    setBackgroundBrush(QColor(41, 41, 41));
    setDragMode(RubberBandDrag);
    setRubberBandSelectionMode(Qt::IntersectsItemBoundingRect);
    // Otherwise QGraphicsView would centre a scene that is smaller than the viewport.
    setAlignment(Qt::AlignLeft | Qt::AlignTop);
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setViewportUpdateMode(FullViewportUpdate);
    new QShortcut(QKeySequence::SelectAll, this, this, &ThumbnailGroupView::selectAllThumbnails);
}

bool ThumbnailGroupView::setGroupBy(GroupEngine::GroupBy by, unsigned value)
{
    const bool done = m_brackets.setGroupBy(by, value);
    refreshSoon();
    return done;
}

bool ThumbnailGroupView::add(const GroupEngine::Photo &photo)
{
    if (!m_brackets.importImage(photo))
        return false;
    auto *item = new ThumbnailItem(photo);
    scene()->addItem(item);
    // The tile holds the photo, so the address that serves as key stays valid as long as the tile
    // exists.
    m_items.insert(photo.get(), item);
    refreshSoon();
    emit photoCountChanged(m_brackets.itemCount());
    return true;
}

void ThumbnailGroupView::regroup()
{
    m_brackets.regroup();
    refreshSoon();
}

void ThumbnailGroupView::refreshSoon()
{
    // std::exchange returns the old flag, so only the first request since the last refresh()
    // starts a timer.
    if (!std::exchange(m_willRefresh, true))
        QTimer::singleShot(0, this, &ThumbnailGroupView::refresh);
}

void ThumbnailGroupView::refresh()
{
    m_willRefresh = false;
    m_headings.clear();
    // At least one column, because the code below divides by this number. A viewport of 1000
    // pixels has 3 columns.
    const int columns = std::max(1, viewport()->width() / cell);
    int top = 0;
    for (const GroupEngine::Group &group : m_brackets.groupThumbnails()) {
        m_headings.append({top, group.size()});
        top += headingHeight;
        // With 3 columns, the photo with index 4 is in column 1 of row 1, at x = 300 and y = top +
        // 300. Each photo in m_brackets needs an entry in m_items here, otherwise the pointer is
        // null.
        for (int index = 0; index < group.size(); ++index)
            m_items.value(group[index].get())->setPos(index % columns * cell, top + index / columns * cell);
        // Rounds up to full rows: with 3 columns, 3 photos take one row and 4 photos take two.
        top += (int(group.size() - 1) / columns + 1) * cell;
    }
    // Set explicitly, because the rectangle that a scene computes itself grows with its items but
    // doesn't shrink when they are removed.
    setSceneRect(0, 0, std::max(cell, viewport()->width()), top);
    viewport()->update();
}

void ThumbnailGroupView::removeSelectedThumbnails()
{
    QList<GroupEngine::Photo> removed;
    for (QGraphicsItem *item : scene()->selectedItems()) {
        // The copy keeps the photo alive when its tile is deleted. Its address is still needed for
        // m_items, and the photo itself for m_brackets.
        removed += static_cast<ThumbnailItem *>(item)->photo;
        m_items.remove(removed.last().get());
        delete item;
    }
    if (removed.isEmpty())
        return;
    // Must come before refresh(), which looks up a tile for each photo in m_brackets. The tiles of
    // these photos no longer exist.
    m_brackets.removeThumbnails(removed);
    refresh();
    emit photoCountChanged(m_brackets.itemCount());
}

void ThumbnailGroupView::selectAllThumbnails()
{
    for (ThumbnailItem *item : std::as_const(m_items))
        item->setSelected(true);
    setFocus(); // so that the Delete key works
}

void ThumbnailGroupView::keyPressEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_Delete)
        removeSelectedThumbnails();
    else
        QGraphicsView::keyPressEvent(event);
}

void ThumbnailGroupView::drawBackground(QPainter *painter, const QRectF &rect)
{
    QGraphicsView::drawBackground(painter, rect);
    QFont font = painter->font();
    font.setPixelSize(13);
    font.setBold(true);
    painter->setFont(font);
    // The painter uses scene coordinates here, so the headings scroll with the tiles.
    for (const Heading &heading : std::as_const(m_headings)) {
        const QString text = QStringLiteral("( %0 )").arg(heading.count);
        const int line = heading.top + headingHeight / 2;
        const int left = 15 + painter->fontMetrics().horizontalAdvance(text) + 16;
        painter->setPen(QColor(165, 165, 165));
        painter->drawText(QRect(15, heading.top, left, headingHeight), Qt::AlignVCenter, text);
        // A dark line directly above a lighter one looks like a groove.
        painter->setPen(Qt::black);
        painter->drawLine(left, line - 1, int(sceneRect().right()), line - 1);
        painter->setPen(QColor(47, 47, 47));
        painter->drawLine(left, line, int(sceneRect().right()), line);
    }
}

void ThumbnailGroupView::paintEvent(QPaintEvent *event)
{
    QGraphicsView::paintEvent(event);
    if (!m_items.isEmpty())
        return;
    // Painted after the base class, whose background would otherwise cover the text. It is centred
    // in the viewport, not in the scene.
    QPainter painter(viewport());
    painter.setPen(QColor(200, 200, 200));
    painter.drawText(viewport()->rect(), Qt::AlignCenter, tr("Click \"Add Photos\" to include files."));
}

void ThumbnailGroupView::resizeEvent(QResizeEvent *event)
{
    QGraphicsView::resizeEvent(event);
    // The number of columns and the length of the heading lines depend on the width.
    refresh();
}
