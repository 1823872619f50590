#pragma once

#include "spare/animation/StepTimer.h"

#include <QMap>
#include <QPointer>
#include <QWidget>

/// Lets widgets glide to their places, slowly at both ends. With `sizeMode` it changes their maximum size instead.
class QWidgetAnimator : public QObject
{
    Q_OBJECT

public:
    QWidgetAnimator(QObject *parent, bool sizeMode);

    /// On its way to another place it turns from where it is. Without `animate` it is there at once; an invalid place is out of sight.
    void animate(QWidget *widget, const QRect &finalGeometry, bool animate);
    bool animating() const { return m_timer->isActive(); }
    bool animating(QWidget *widget) const { return widget && m_animations.value(widget).widget == widget; }

signals:
    void finished(QWidget *widget);
    void animated(QWidget *widget); ///< a step further, but not there yet
    void finishedAll();

private slots:
    void animationStep();

private:
    struct AnimationItem
    {
        QPointer<QWidget> widget; ///< may be deleted on its way
        QRect start, end;
        int step = 0;
    };

    QMap<QWidget *, AnimationItem> m_animations;
    StepTimer *const m_timer;
    const bool m_sizeMode;
};
