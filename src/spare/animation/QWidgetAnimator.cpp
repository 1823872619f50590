#include "spare/animation/QWidgetAnimator.h"

/// How far a movement has come after each step, in thousandths.
static constexpr int s_curve[StepTimer::s_steps + 1] = {0, 5, 23, 58, 116, 199, 307, 433, 566, 692, 799, 883, 941, 976, 1000};

static int between(int start, int end, int step)
{
    return start + int((qint64(end) - start) * s_curve[step] / 1000);
}

QWidgetAnimator::QWidgetAnimator(QObject *parent, bool sizeMode) : QObject(parent), m_timer(new StepTimer(this)), m_sizeMode(sizeMode)
{
    connect(m_timer, &QTimer::timeout, this, &QWidgetAnimator::animationStep);
}

void QWidgetAnimator::animate(QWidget *widget, const QRect &finalGeometry, bool animate)
{
    QRect start = widget->geometry(), end = finalGeometry;
    if (start.right() < 0 || start.bottom() < 0)
        start = {}; // out of sight
    if (animating(widget)) {
        if (m_animations[widget].end == end)
            return;
    } else if (start == end) {
        emit finished(widget);
        return;
    }
    if (animate && !start.isNull() && !end.isNull()) {
        m_animations[widget] = {widget, start, end};
        m_timer->begin();
        return;
    }
    m_animations.remove(widget);
    if (m_animations.isEmpty())
        m_timer->stop();
    if (!end.isValid() && !widget->isWindow())
        end = {QPoint(-500 - widget->width(), -500 - widget->height()), widget->size()};
    widget->setGeometry(end);
    emit finished(widget);
    if (m_animations.isEmpty())
        emit finishedAll();
}

void QWidgetAnimator::animationStep()
{
    const int passed = m_timer->take();
    for (QWidget *key : m_animations.keys()) { // who hears of one may start or end others
        const auto found = m_animations.find(key);
        if (found == m_animations.end())
            continue;
        found->step = StepTimer::advanced(found->step, passed);
        const auto [widget, start, end, step] = *found;
        if (!widget || step == StepTimer::s_steps)
            m_animations.erase(found);
        if (!widget)
            continue;
        const QSize size(between(start.width(), end.width(), step), between(start.height(), end.height(), step));
        if (m_sizeMode)
            widget->setMaximumSize(size);
        else
            widget->setGeometry({QPoint(between(start.x(), end.x(), step), between(start.y(), end.y(), step)), size});
        if (step == StepTimer::s_steps)
            emit finished(widget);
        else
            emit animated(widget);
    }
    if (m_animations.isEmpty() && m_timer->isActive()) {
        m_timer->stop();
        emit finishedAll();
    }
}
