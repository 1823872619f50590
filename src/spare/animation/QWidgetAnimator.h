#pragma once

#include "spare/animation/Animator.h"

#include <QWidget>

/// Lets widgets glide to their places, slowly at both ends. With `sizeMode` it changes their maximum size instead. An invalid place is out
/// of sight.
class QWidgetAnimator : public Animator<QWidget, QRect>
{
    Q_OBJECT

public:
    QWidgetAnimator(QObject *parent, bool sizeMode) : Animator(parent), m_sizeMode(sizeMode) {}

signals:
    void finished(QWidget *widget);
    void animated(QWidget *widget); ///< a step further, but not there yet
    void finishedAll();

private:
    QRect placeOf(const QWidget &widget) const override;
    void moveAtOnce(QWidget *widget, const QRect &end) override;
    void moveOn(const AnimationItem &item) override;
    void tellFinished(QWidget *widget) override { emit finished(widget); }
    void tellFinishedAll() override { emit finishedAll(); }

    const bool m_sizeMode;
};
