#pragma once

#include "ui/widgets/SignalBlocker.h"

#include <QDoubleSpinBox>
#include <QFrame>
#include <QSlider>
#include <QToolButton>

#include <memory>

/// A thin slider that moves to wherever it is clicked.
class SlimSlider : public QSlider
{
    Q_OBJECT
public:
    explicit SlimSlider(QWidget *parent = nullptr) : QSlider(Qt::Horizontal, parent) {}

protected:
    void mousePressEvent(QMouseEvent *event) override { follow(event); }
    void mouseMoveEvent(QMouseEvent *event) override { follow(event); }

private:
    void follow(QMouseEvent *event);
};

/// A wider one, which opens as a popup and closes when the mouse button is released.
class DropSlimSlider : public SlimSlider
{
    Q_OBJECT
public:
    DropSlimSlider();

protected:
    void mouseReleaseEvent(QMouseEvent *) override { hide(); }
};

/// Opens a DropSlimSlider with its current value under the pointer.
class SliderDropButton : public QToolButton
{
    Q_OBJECT
public:
    explicit SliderDropButton(QWidget *parent = nullptr);

    DropSlimSlider *dropSlider() const { return m_dropSlider.get(); }

protected:
    void mousePressEvent(QMouseEvent *event) override;

private:
    const std::unique_ptr<DropSlimSlider> m_dropSlider;
};

/// A number field with a thin slider below it, and a button for a wider one. Use ComboSpinBox or ComboDoubleSpinBox.
template<class SpinBox>
class SliderSpinBox : public QFrame
{
public:
    using Value = decltype(std::declval<SpinBox>().value());

    Value value() const { return m_spinBox->value(); }
    void setRange(Value from, Value to);
    /// Emits valueChanged() only once.
    void setValue(Value value);

protected:
    explicit SliderSpinBox(QWidget *parent);
    bool event(QEvent *event) override;
    virtual void tell(Value value) = 0;

private:
    void place(Value value);
    void onSliderMoved(int position);

    SpinBox *const m_spinBox;
    SliderDropButton *const m_button;
    SlimSlider *const m_slider;
};

class ComboSpinBox : public SliderSpinBox<QSpinBox>
{
    Q_OBJECT
public:
    explicit ComboSpinBox(QWidget *parent = nullptr) : SliderSpinBox(parent) {}

signals:
    void valueChanged(int value);

private:
    void tell(int value) override { emit valueChanged(value); }
};

class ComboDoubleSpinBox : public SliderSpinBox<QDoubleSpinBox>
{
    Q_OBJECT
public:
    explicit ComboDoubleSpinBox(QWidget *parent = nullptr) : SliderSpinBox(parent) {}

signals:
    void valueChanged(double value);

private:
    void tell(double value) override { emit valueChanged(value); }
};
