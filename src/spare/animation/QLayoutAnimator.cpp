/*
 * Times layout changes and reports their end by signals, without resizing anything. animate()
 * enters a layout in the map, and animationStep() advances the entries at each tick until they
 * have all their steps. The timer runs while there are entries.
 */
#include "spare/animation/QLayoutAnimator.h"

QLayoutAnimator::QLayoutAnimator(QObject *parent) : QObject(parent), m_timer(new StepTimer(this))
{
    connect(m_timer, &QTimer::timeout, this, &QLayoutAnimator::animationStep);
}

void QLayoutAnimator::animate(QLayout *layout, const QSize &finalSize, bool animate)
{
    QSize start = layout->maximumSize();
    if (!start.isValid())
        start = {};
    if (animating(layout)) {
        if (m_animations[layout].end == finalSize)
            return;
    } else if (start == finalSize) {
        // Nothing was started, so finishedAll() isn't emitted here.
        emit finished(layout);
        return;
    }
    if (animate && !start.isNull() && !finalSize.isNull()) {
        m_animations[layout] = {layout, start, finalSize};
        m_timer->begin();
        return;
    }
    m_animations.remove(layout);
    if (m_animations.isEmpty())
        m_timer->stop();
    emit finished(layout);
    if (m_animations.isEmpty())
        emit finishedAll();
}

void QLayoutAnimator::animationStep()
{
    const int passed = m_timer->take();
    for (QLayout *key : m_animations.keys()) { // who hears of one may start or end others
        const auto found = m_animations.find(key);
        if (found == m_animations.end())
            continue;
        // Capped at the last step: from step 12, 3 passed steps give 14, which ends the wait.
        found->step = StepTimer::advanced(found->step, passed);
        const QPointer<QLayout> layout = found->layout;
        if (layout && found->step < StepTimer::s_steps)
            continue;
        // Erased before the signal, so that a receiver can start the same layout again without
        // losing the new entry. A deleted layout is dropped silently.
        m_animations.erase(found);
        if (layout)
            emit finished(layout);
    }
    if (m_animations.isEmpty() && m_timer->isActive()) {
        m_timer->stop();
        emit finishedAll();
    }
}
