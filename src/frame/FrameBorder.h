#pragma once

#include <QPoint>
#include <QRect>
#include <QWidget>

class FrameWindow;

enum BorderType {
    BorderTop,
    BorderBottom,
    BorderLeft,
    BorderRight,
    BorderTopLeft,
    BorderTopRight,
    BorderBottomLeft,
    BorderBottomRight
};

/// One edge or corner of a window, by which the user resizes it. Style sheets find it as QWidget[name="border"].
class FrameBorder : public QWidget
{
    Q_OBJECT
public:
    FrameBorder(FrameWindow *window, BorderType type);

protected:
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void enterEvent(QEnterEvent *event) override;
    void leaveEvent(QEvent *event) override;

private:
    FrameWindow *m_window;
    BorderType m_type;
    QPoint m_pressedAt;
    QRect m_pressedGeometry;
};
