#pragma once

#include <QGraphicsObject>
#include <QVariantAnimation>

/// A viewport onto a picture that can be moved and scaled behind it. Handles the mouse events that move or zoom the
/// picture. All others go to the picture and to the items on it.
class ViewportItem : public QGraphicsObject
{
    Q_OBJECT

public:
    /// Takes ownership of the picture.
    explicit ViewportItem(QGraphicsItem *content);

    QSizeF size() const { return m_size; }
    virtual void setSize(QSizeF size);
    QRectF boundingRect() const override { return QRectF(QPointF(), m_size); }
    void paint(QPainter *, const QStyleOptionGraphicsItem *, QWidget *) override {}

    /// True if pressing this button moves or zooms the picture.
    static bool takesPress(Qt::MouseButton button, Qt::KeyboardModifiers modifiers);

protected:
    /// Applies a transform to the picture, at once or animated within half a second.
    void showContent(const QTransform &transform, bool animated);

    virtual void dragged(QPointF by) = 0;
    virtual void wheelTurned(int notches, QPointF at) = 0;
    virtual void doubleClicked(QPointF at) = 0;

    bool sceneEvent(QEvent *event) override;
    bool sceneEventFilter(QGraphicsItem *, QEvent *event) override;
    void wheelEvent(QGraphicsSceneWheelEvent *event) override;

private:
    bool take(QGraphicsSceneMouseEvent &event);

    QSizeF m_size{100, 100};
    QGraphicsItem *const m_content;
    QVariantAnimation m_motion;
    QTransform m_from, m_to;
    bool m_isDragging = false;
    int m_wheel = 0; ///< collects the small steps of touchpads
};
