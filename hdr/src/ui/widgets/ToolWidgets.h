// Small widgets of the tool panels.
#pragma once

#include <QComboBox>
#include <QPushButton>

/// Opens a whole widget, such as a list of presets, as its menu.
class ToolPopButton : public QPushButton
{
    Q_OBJECT
public:
    using QPushButton::QPushButton;

    /// Takes the widget. Call it once.
    void addToolWidget(QWidget *widget);
    void hideMenu();

signals:
    void aboutshowMenu();
};

/// For a tool bar that stands in a scene. Its list is a window of its own: Qt's would open somewhere in the scene.
class HDRToolComboBox : public QComboBox
{
    Q_OBJECT
public:
    using QComboBox::QComboBox;

    void showPopup() override;
};

/// A strip from black to white with a marker for each end, to drag.
class SamplingSlideWidget : public QWidget
{
    Q_OBJECT
public:
    explicit SamplingSlideWidget(QWidget *parent = nullptr);

    /// 0 to 50.
    void setBlackValue(int value);
    /// 51 to 100.
    void setWhiteValue(int value);

signals:
    /// The user has let a marker go at a new place.
    void blackValueChanged(int value);
    void whiteValueChanged(int value);

protected:
    void paintEvent(QPaintEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;

private:
    double valueAt(const QPointF &point) const;
    /// The marker below the pointer, or null.
    int *markerAt(const QPointF &point);

    int m_black = 0;
    int m_white = 100;
    int *m_dragged = nullptr;
    int m_valueBefore = 0;

public:
    // --- Neither program uses what follows

    void reset();
};

/// The shadow that a panel throws on the strip below it.
class ShadowWidget : public QWidget
{
    Q_OBJECT
public:
    ShadowWidget() { setFixedHeight(10); }

protected:
    void paintEvent(QPaintEvent *event) override;
};
