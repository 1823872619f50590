#pragma once

#include <QPoint>
#include <QWidget>

class FramelessDialog;

/// The main frame's title bar: moves the frame when dragged, maximises or restores it by a double click.
class DragableSystemMenu : public QWidget
{
    Q_OBJECT
public:
    static constexpr int barHeight = 20;

    explicit DragableSystemMenu(FramelessDialog *frame);

protected:
    void mousePressEvent(QMouseEvent *event) override;
    void mouseDoubleClickEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;

private:
    FramelessDialog *m_frame;
    QPoint m_lastPosition;
};
