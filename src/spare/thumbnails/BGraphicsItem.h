#pragma once

#include <QGraphicsItem>
#include <QImage>
#include <QPointer>
#include <QSvgRenderer>

class ThumbController;

/// An item that is drawn in a rectangle of its own, which is scaled to another one of the scene.
class BGraphicsItem : public QGraphicsItem
{
public:
    explicit BGraphicsItem(ThumbController *controller) : m_controller(controller) {}

    QRectF boundingRect() const override { return m_base; }
    void setBoundingRect(const QRectF &base);
    /// Sets the rectangle in the item's parent, or in the scene if there is none.
    void setRect(const QRectF &target);
    /// For animated items. Called with values from 0 to 1.
    virtual void setStep(double) {}

protected:
    ThumbController *const m_controller;

private:
    QRectF m_base{-50, -50, 100, 100}, m_target = m_base;
};

class SimpleImageItem : public BGraphicsItem
{
public:
    explicit SimpleImageItem(ThumbController *controller, const QImage &image = {}) : BGraphicsItem(controller), m_image(image) {}
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

private:
    const QImage m_image;
};

class SvgItem : public BGraphicsItem
{
public:
    using BGraphicsItem::BGraphicsItem;
    void setRenderer(QSvgRenderer *renderer);
    /// If the name is empty, draws the whole drawing.
    void setElement(const QString &element);
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

private:
    QPointer<QSvgRenderer> m_renderer;
    QString m_element;
};

/// A text that has the same size on the screen at any zoom.
class TextItem : public BGraphicsItem
{
public:
    using BGraphicsItem::BGraphicsItem;
    void setText(const QString &text);
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

private:
    QString m_text;
};
