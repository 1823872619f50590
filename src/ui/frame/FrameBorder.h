#pragma once

#include <QPoint>
#include <QWidget>

class FramelessDialog;

/// One edge or corner of the main frame, by which the user resizes it.
class FrameBorder : public QWidget
{
    Q_OBJECT
public:
    /// Edges: 0 top, 1 bottom, 2 left, 3 right, 4 top left, 5 top right, 6 bottom left, 7 bottom right.
    FrameBorder(FramelessDialog *frame, int edge);

protected:
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void enterEvent(QEnterEvent *event) override;
    void leaveEvent(QEvent *event) override;

private:
    FramelessDialog *m_frame;
    int m_edge;
    QPoint m_lastPosition;
};
