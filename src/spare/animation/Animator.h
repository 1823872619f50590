#pragma once

#include <QElapsedTimer>
#include <QMap>
#include <QObject>
#include <QPointer>
#include <QTimer>

#include <algorithm>

/// Moves objects to other places in steps. The number of steps depends on the elapsed time, so there are several at
/// once after a late timer event. Subclasses define how a step changes the object.
template<class Object, class Place>
class Animator : public QObject
{
public:
    static constexpr int s_steps = 14; ///< of a whole movement

    explicit Animator(QObject *parent) : QObject(parent)
    {
        m_timer.setTimerType(Qt::PreciseTimer);
        m_timer.setInterval(20);
        connect(&m_timer, &QTimer::timeout, this, [this] { animationStep(); });
    }

    /// Moves an object, from where it is if it is moving already. Without `animate`, it is there at once.
    void animate(Object *object, const Place &end, bool animate)
    {
        const Place start = placeOf(*object);
        if (animating(object)) {
            if (m_animations[object].end == end)
                return;
        } else if (start == end) {
            tellFinished(object);
            return;
        }
        if (animate && !start.isNull() && !end.isNull()) {
            m_animations[object] = {object, start, end};
            if (!animating()) {
                m_timer.start();
                m_clock.start();
            }
            return;
        }
        m_animations.remove(object);
        if (m_animations.isEmpty())
            m_timer.stop();
        moveAtOnce(object, end);
        tellFinished(object);
        if (m_animations.isEmpty())
            tellFinishedAll();
    }
    bool animating() const { return m_timer.isActive(); }
    bool animating(Object *object) const { return object && m_animations.value(object).object == object; }

protected:
    struct AnimationItem
    {
        QPointer<Object> object; ///< may be deleted during the movement
        Place start, end;
        int step = 0;
    };

    /// Null if the object isn't visible.
    virtual Place placeOf(const Object &object) const = 0;
    virtual void moveAtOnce(Object *, const Place &) {}
    virtual void moveOn(const AnimationItem &) {}
    virtual void tellFinished(Object *object) = 0;
    virtual void tellFinishedAll() = 0;

private:
    void animationStep()
    {
        const qint64 passed = (m_clock.restart() + 1) / m_timer.interval();
        // Uses a copy of the keys, as the receivers of signals may start or end other movements
        for (Object *key : m_animations.keys()) {
            const auto found = m_animations.find(key);
            if (found == m_animations.end())
                continue;
            found->step = int(std::min<qint64>(s_steps, found->step + passed));
            const AnimationItem item = *found;
            if (!item.object || item.step == s_steps)
                m_animations.erase(found);
            if (!item.object)
                continue;
            moveOn(item);
            if (item.step == s_steps)
                tellFinished(item.object);
        }
        if (m_animations.isEmpty() && animating()) {
            m_timer.stop();
            tellFinishedAll();
        }
    }

    QMap<Object *, AnimationItem> m_animations;
    QTimer m_timer;
    QElapsedTimer m_clock;
};
