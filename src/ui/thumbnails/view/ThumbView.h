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

/// Shows the photos of Desk::instance().browser as thumbnails: in a grid, or in a strip if there is only space for one
/// row or column. One widget paints all cells. Here, the user selects, rates, flags, labels and arranges photos, and
/// opens stacks. All of these are undo steps.
///
/// If its pane in a splitter is too thin for a second row or column, the view becomes a strip, and the pane adapts.
class ThumbView : public QAbstractScrollArea
{
    Q_OBJECT

public:
    using Mode = ThumbLayout::Mode;
    static constexpr int smallest = 95, largest = 500; ///< side lengths of a cell

    explicit ThumbView(QWidget *parent = nullptr);
    ~ThumbView() override;

    Mode mode() const { return m_mode; }
    int thumbSize() const { return m_side; }
    const ThumbLayout &positions() const { return *m_layout; }
    /// The position of a photo's cell in the viewport; empty if it has none.
    QRect cellOf(const HID &entry) const;

    /// Returns the selection's record for a photo that is shown here.
    static SelectionRecord recordOf(const FilterEntry &entry) { return {entry.hid, entry.parentId, entry.id, SelectionRecord::Visible}; }

    /// Changes the selection as a click does. `entry`: the clicked photo, or invalid for a click beside all photos.
    void activateThumb(const HID &entry, Qt::KeyboardModifiers modifiers);
    void ensureVisible(const HID &entry);
    /// Sorts selected photos by their positions in this view. Photos that aren't shown come last.
    SelectionList::Records screenOrder(const SelectionList::Records &records) const;

public slots:
    void setThumbSize(int side);
    void selectAll();
    void selectNone();
    void selectNext() { press(Qt::Key_Right); }
    void selectPrevious() { press(Qt::Key_Left); }

signals:
    void thumbSizeChanged(int side);
    /// Emitted when the positions of photos have changed.
    void thumbPositionsChanged();
    /// Emitted so that other classes can add their commands for the selected photos, such as queues.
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
    /// A cell that moves to another position.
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
    /// `seen`: the cells that were visible before, with pictures that may already be released elsewhere.
    void animateItems(const ThumbLayout &before, const std::vector<ThumbItem> &seen);
    void placeItems();
    int thickness() const;
    QSplitter *splitter() const;
    void followShape();
    void fitSplitter();
    bool takesOrder() const;
    bool isClick(const QDropEvent *event) const;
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
    BaseAssetPtr m_container; ///< the container whose photos are shown
    HID m_hot;
    HID m_last; ///< the last hot photo; the arrow keys continue from there if it was removed or deselected
    int m_lastPosition = -1; ///< the last known position of m_last
    ThumbPictures m_pictures;
    std::vector<int> m_wanted; ///< the positions for which pictures were requested last
    ThumbController m_controller;
    LabelPopup *const m_labelPopup;

    std::vector<Glide> m_glides;
    QVariantAnimation m_gliding;

    HID m_hovered;
    int m_hoveredFeature = 0;
    HID m_pressed;
    QPoint m_pressedAt;
    int m_wheel = 0; ///< collects small steps of touchpads
    DbID m_hoveredFrame;
    QTimer m_sizeTimer; ///< stores the size when the user has stopped changing it
    QTimer m_fitTimer;  ///< adjusts the pane of a strip to its thickness
    QTimer m_layoutTimer; ///< updates the layout once for all pictures that are ready

    std::optional<ThumbLayout::Gap> m_gap; ///< where a drop would go, while something is dragged over the view
    QTimer m_dragTimer;                    ///< scrolls at the edges during a drag

    PhotoActions m_actions{*this};
};
