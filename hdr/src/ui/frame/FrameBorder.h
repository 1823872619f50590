#pragma once

#include <QPoint>
#include <QWidget>

class HDRFrame;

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

/// One edge or corner of the frame, by which the user resizes it.
class FrameBorder : public QWidget
{
    Q_OBJECT
public:
    FrameBorder(HDRFrame *frame, BorderType type);

protected:
    void enterEvent(QEnterEvent *event) override;
    void leaveEvent(QEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;

private:
    HDRFrame *m_frame;
    BorderType m_type;
    QPoint m_lastPosition;
};
