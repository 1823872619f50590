#pragma once

#include <QElapsedTimer>
#include <QMap>
#include <QObject>
#include <QPointer>
#include <QTimer>

#include <algorithm>

/// Leads objects from where they are to other places, in steps that go by the time that has passed: after late ticks there are several at
/// once. What a step does to the object is a subclass's affair.
template<class Object, class Place>
class Animator : public QObject
{
public:
    static constexpr int s_steps = 14; ///< of a whole way

    explicit Animator(QObject *parent) : QObject(parent)
    {
        m_timer.setTimerType(Qt::PreciseTimer);
        m_timer.setInterval(20);
        connect(&m_timer, &QTimer::timeout, this, [this] { animationStep(); });
    }

    /// On its way to another place it turns from where it is. Without `animate` it is there at once.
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
        QPointer<Object> object; ///< may be deleted on its way
        Place start, end;
        int step = 0;
    };

    /// Null when it is out of sight.
    virtual Place placeOf(const Object &object) const = 0;
    virtual void moveAtOnce(Object *, const Place &) {}
    virtual void moveOn(const AnimationItem &) {}
    virtual void tellFinished(Object *object) = 0;
    virtual void tellFinishedAll() = 0;

private:
    void animationStep()
    {
        const qint64 passed = (m_clock.restart() + 1) / m_timer.interval();
        for (Object *key : m_animations.keys()) { // who hears of one may start or end others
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
