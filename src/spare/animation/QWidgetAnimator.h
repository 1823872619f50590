#pragma once

#include "spare/animation/Animator.h"

#include <QWidget>

/// Moves widgets to their places, slowly at the beginning and at the end. `sizeMode`: changes their maximum size
/// instead. An invalid place is outside the visible area.
class QWidgetAnimator : public Animator<QWidget, QRect>
{
    Q_OBJECT

public:
    QWidgetAnimator(QObject *parent, bool sizeMode) : Animator(parent), m_sizeMode(sizeMode) {}

signals:
    void finished(QWidget *widget);
    void animated(QWidget *widget); ///< after each step but the last
    void finishedAll();

private:
    QRect placeOf(const QWidget &widget) const override;
    void moveAtOnce(QWidget *widget, const QRect &end) override;
    void moveOn(const AnimationItem &item) override;
    void tellFinished(QWidget *widget) override { emit finished(widget); }
    void tellFinishedAll() override { emit finishedAll(); }

    const bool m_sizeMode;
};
