// Small widgets of the tool panels.
#pragma once

#include <QComboBox>
#include <QPushButton>

/// A button with a menu that contains a widget, such as a list of presets.
class ToolPopButton : public QPushButton
{
    Q_OBJECT
public:
    using QPushButton::QPushButton;

    /// Takes ownership of the widget. Call it only once.
    void addToolWidget(QWidget *widget);
    void hideMenu();

signals:
    void aboutshowMenu();
};

/// A combo box for tool bars in a graphics scene. Its list is a menu, because Qt would open its own at a wrong place.
class HDRToolComboBox : public QComboBox
{
    Q_OBJECT
public:
    using QComboBox::QComboBox;

    void showPopup() override;
};

/// A strip from black to white with two markers, which the user drags to set the black and the white value.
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
    /// The user has released a marker at a new value.
    void blackValueChanged(int value);
    void whiteValueChanged(int value);

protected:
    void paintEvent(QPaintEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;

private:
    double valueAt(const QPointF &point) const;
    /// Returns the marker under the pointer, or null.
    int *markerAt(const QPointF &point);

    int m_black = 0;
    int m_white = 100;
    int *m_dragged = nullptr;
    int m_valueBefore = 0;

public:
    // --- Neither program uses what follows

    void reset();
};

/// The shadow of a panel on the strip below it.
class ShadowWidget : public QWidget
{
    Q_OBJECT
public:
    ShadowWidget() { setFixedHeight(10); }

protected:
    void paintEvent(QPaintEvent *event) override;
};
