#pragma once

#include "spare/animation/StepTimer.h"

#include <QLayout>
#include <QMap>
#include <QPointer>

/// Tells when layouts have had the time to come to a new size. It doesn't change them.
class QLayoutAnimator : public QObject
{
    Q_OBJECT

public:
    explicit QLayoutAnimator(QObject *parent);

    void animate(QLayout *layout, const QSize &finalSize, bool animate);
    bool animating() const { return m_timer->isActive(); }
    bool animating(QLayout *layout) const { return layout && m_animations.value(layout).layout == layout; }

signals:
    void finished(QLayout *layout);
    void finishedAll();

private slots:
    void animationStep();

private:
    struct AnimationItem
    {
        QPointer<QLayout> layout; ///< may be deleted meanwhile
        QSize start, end;
        int step = 0;
    };

    QMap<QLayout *, AnimationItem> m_animations;
    StepTimer *const m_timer;
};
