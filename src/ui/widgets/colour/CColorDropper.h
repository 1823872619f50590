#pragma once

#include "ui/widgets/PointerCompanion.h"

#include <QImage>
#include <QWidget>

/// A loupe with which the user takes a colour from any of the program's windows. Show it; after closed(), pickedColor() is what he clicked,
/// or invalid if he thought better of it.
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
