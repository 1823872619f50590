#pragma once

#include <QGraphicsObject>
#include <QVariantAnimation>

/// A window onto a picture that lies behind it, larger or smaller, and can be moved and scaled there. It takes the mouse where that
/// moves or zooms the picture; everything else goes to the picture and what lies on it.
class ViewportItem : public QGraphicsObject
{
    Q_OBJECT

public:
    /// The picture belongs to it from now on.
    explicit ViewportItem(QGraphicsItem *content);

    QSizeF size() const { return m_size; }
    virtual void setSize(QSizeF size);
    QRectF boundingRect() const override { return QRectF(QPointF(), m_size); }
    void paint(QPainter *, const QStyleOptionGraphicsItem *, QWidget *) override {}

    /// Whether a press moves or zooms the picture.
    static bool takesPress(Qt::MouseButton button, Qt::KeyboardModifiers modifiers);

protected:
    /// Moves the picture there, at once or within half a second.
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
    int m_wheel = 0; ///< what touchpads send in small pieces
};
