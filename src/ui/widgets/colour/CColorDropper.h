#pragma once

#include "ui/widgets/PointerCompanion.h"

#include <QImage>
#include <QWidget>

/// A magnifier with which the user picks a colour from any window of the program. Call show() and wait for closed().
/// Afterwards pickedColor() is the picked colour, or invalid if the user has cancelled.
class CColorDropper : public QWidget
{
    Q_OBJECT
public:
    explicit CColorDropper(QWidget *parent = nullptr);

    QColor pickedColor() const { return m_picked; }

signals:
    void closed();

protected:
    void showEvent(QShowEvent *event) override;
    void hideEvent(QHideEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void keyReleaseEvent(QKeyEvent *event) override;
    void paintEvent(QPaintEvent *event) override;

private:
    void follow(const QPoint &pointer, bool isFollowing);
    void end(const QColor &picked);
    void passOn(QKeyEvent *event);

    PointerCompanion m_companion;
    QImage m_seen; ///< a few pixels around the pointer
    QColor m_picked;

public:
    // --- Neither program uses what follows

    void setPickCursor(const QCursor &cursor) { setCursor(cursor); }
};
