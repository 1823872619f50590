#pragma once

#include "ui/browser/layout/ThumbLayout.h"
#include "ui/browser/pictures/ThumbPictures.h"
#include "ui/browser/view/ThumbController.h"
#include "ui/browser/view/ThumbItem.h"

#include "Commands/selection/SelectionList.h"

#include <QAbstractScrollArea>
#include <QVariantAnimation>

class LabelPopup;

/// The photos of Desk::the().browser as thumbnails: in a grid, or as a strip where there is only room for one row or column. One
/// widget paints all cells. The user selects here, rates, flags and labels; all of these are steps that can be taken back.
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

    /// As a click on that photo, or beside them all, selects.
    void activateThumb(const HID &entry, Qt::KeyboardModifiers modifiers);
    void ensureVisible(const HID &entry);
    /// Selected photos in the order in which they stand here; those that aren't shown come last.
    SelectionList::Records screenOrder(const SelectionList::Records &records) const;

public slots:
    void setThumbSize(int side);
    void selectAll();
    void selectNone();
    void selectNext();
    void selectPrevious();

signals:
    void thumbSizeChanged(int side);
    /// Photos stand in other places now.
    void thumbPositionsChanged();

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
    void animateItems(const ThumbLayout &before);
    void placeItems();
    void followShape();
    void pictureCame(const HID &entry);

    ThumbItem item(int position) const;
    ThumbItem item(const FilterEntry &entry, const QRect &cell) const;
    void hover(QPoint point);
    bool featureClicked(const ThumbItem &item, int feature, QMouseEvent *event);
    void drag(const ThumbItem &item);
    void moveHot(int target, int direction, Qt::KeyboardModifiers modifiers);

    Mode m_mode = Mode::Grid;
    int m_side;
    bool m_showsNames = false;
    std::shared_ptr<const ThumbLayout> m_layout = std::make_shared<const ThumbLayout>();
    BaseAssetPtr m_container; ///< whose photos are laid out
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
};
