#pragma once

#include <QPoint>
#include <QWidget>

class FrameWindow;

/// A window's title bar: moves the window when dragged, maximises or restores it by a double click.
class DragableSystemMenu : public QWidget
{
    Q_OBJECT
public:
    explicit DragableSystemMenu(FrameWindow *window);

protected:
    void mousePressEvent(QMouseEvent *event) override;
    void mouseDoubleClickEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;

private:
    FrameWindow *m_window;
    QPoint m_lastPosition;
    bool m_isDragged = false;
};
