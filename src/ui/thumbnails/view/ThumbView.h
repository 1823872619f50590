#pragma once

#include "ui/thumbnails/actions/PhotoActions.h"
#include "ui/thumbnails/layout/ThumbLayout.h"
#include "ui/thumbnails/pictures/ThumbPictures.h"
#include "ui/thumbnails/view/ThumbController.h"
#include "ui/thumbnails/view/ThumbItem.h"

#include "Commands/selection/SelectionList.h"

#include <QAbstractScrollArea>
#include <QTimer>
#include <QVariantAnimation>

#include <optional>

class LabelPopup;
class QSplitter;

/// The photos of Desk::instance().browser as thumbnails: in a grid, or as a strip where there is only room for one row or column. One
/// widget paints all cells. The user selects here, rates, flags and labels, opens stacks and puts photos in order; all of these are
/// steps that can be taken back.
///
/// In a splitter it becomes a strip when it is made so thin that only one row or column has room, and is as thick as that.
class ThumbView : public QAbstractScrollArea
{
    Q_OBJECT

public:
    using Mode = ThumbLayout::Mode;
    static constexpr int smallest = 95, largest = 500; ///< sides of a cell

    explicit ThumbView(QWidget *parent = nullptr);
    ~ThumbView() override;

    Mode mode() const { return m_mode; }
    int thumbSize() const { return m_side; }
    const ThumbLayout &positions() const { return *m_layout; }
    /// Where a photo's cell is in the viewport; empty if it has none.
    QRect cellOf(const HID &entry) const;

    /// As the selection has a photo that is shown here.
    static SelectionRecord recordOf(const FilterEntry &entry) { return {entry.hid, entry.parentId, entry.id, SelectionRecord::Visible}; }

    /// What a click does: on a photo, or with an invalid entry beside them all.
    void activateThumb(const HID &entry, Qt::KeyboardModifiers modifiers);
    void ensureVisible(const HID &entry);
    /// Selected photos in the order in which they stand here; those that aren't shown come last.
    SelectionList::Records screenOrder(const SelectionList::Records &records) const;

public slots:
    void setThumbSize(int side);
    void selectAll();
    void selectNone();
    void selectNext() { press(Qt::Key_Right); }
    void selectPrevious() { press(Qt::Key_Left); }

signals:
    void thumbSizeChanged(int side);
    /// Photos stand in other places now.
    void thumbPositionsChanged();
    /// For whoever has more to offer for the selected photos, such as queues.
    void menuAboutToShow(QMenu *menu);

protected:
    void paintEvent(QPaintEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;
    void scrollContentsBy(int dx, int dy) override;
    void wheelEvent(QWheelEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void mouseDoubleClickEvent(QMouseEvent *event) override;
    void contextMenuEvent(QContextMenuEvent *event) override;
    void dragEnterEvent(QDragEnterEvent *event) override;
    void dragMoveEvent(QDragMoveEvent *event) override;
    void dragLeaveEvent(QDragLeaveEvent *event) override;
    void dropEvent(QDropEvent *event) override;
    bool viewportEvent(QEvent *event) override;

private:
    /// A cell on its way to another place.
    struct Glide
    {
        ThumbItem item;
        QPoint from;
        double fromAlpha, toAlpha;
    };

    static SelectionList &selection();
    QPoint offset() const;
    QRect visibleRect() const { return {offset(), viewport()->size()}; }
    void scrollTo(QPoint place);

    void listChanged();
    void assignPositions();
    void followSizes();
    void followHot();
    /// `seen` has what was in view, with pictures that nobody else holds any more.
    void animateItems(const ThumbLayout &before, const std::vector<ThumbItem> &seen);
    void placeItems();
    int thickness() const;
    QSplitter *splitter() const;
    void followShape();
    void fitSplitter();
    bool takesOrder() const;
    void sayWhyNoOrder() const;
    void drop(const ThumbLayout::Gap &gap, const SelectionList::Records &photos);
    void moveSelected(int direction);
    void pictureCame(const HID &entry);

    static void markSelected(ThumbItem &item);
    ThumbItem item(int position) const;
    ThumbItem item(const FilterEntry &entry, const QRect &cell) const;
    void paintFrames(QPainter &painter, const std::vector<int> &positions) const;
    DbID hoveredStack() const;
    int clickedAt(QPoint point, Qt::KeyboardModifiers modifiers) const;
    void hover(QPoint point);
    void tellHover(const ThumbItem &item, QPoint point) const;
    void toggleStack(const DbID &stack);
    void fillMenu(QMenu *menu, const FilterEntry &photo);
    bool featureClicked(const ThumbItem &item, int feature, QMouseEvent *event);
    void drag(const ThumbItem &item);
    void press(Qt::Key arrow);
    void moveHot(int target, int direction, Qt::KeyboardModifiers modifiers);

    Mode m_mode = Mode::Grid;
    int m_side;
    bool m_showsNames = false;
    std::shared_ptr<const ThumbLayout> m_layout = std::make_shared<const ThumbLayout>();
    BaseAssetPtr m_container; ///< whose photos are laid out
    HID m_hot;
    HID m_last; ///< the last hot one; when it has gone, or all were deselected, keys go on from there
    int m_lastPosition = -1; ///< where it stood when it was last here
    ThumbPictures m_pictures;
    std::vector<int> m_wanted; ///< whose pictures were asked for last
    ThumbController m_controller;
    LabelPopup *const m_labelPopup;

    std::vector<Glide> m_glides;
    QVariantAnimation m_gliding;

    HID m_hovered;
    int m_hoveredFeature = 0;
    HID m_pressed;
    QPoint m_pressedAt;
    int m_wheel = 0; ///< touchpad steps that don't make a whole one yet
    DbID m_hoveredFrame;
    QTimer m_sizeTimer; ///< stores the size when the user has settled on it
    QTimer m_fitTimer;  ///< brings a strip's pane to its size
    QTimer m_layoutTimer; ///< once for all pictures that have come

    std::optional<ThumbLayout::Gap> m_gap; ///< where a drop would go, while something is dragged over the view
    QTimer m_dragTimer;                    ///< scrolls at the edges meanwhile

    PhotoActions m_actions{*this};
};
