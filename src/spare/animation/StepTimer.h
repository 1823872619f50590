#pragma once

#include <QElapsedTimer>
#include <QTimer>

#include <algorithm>

/// The steps of what moves on the screen, by the time that has passed: after late ticks there are several at once.
class StepTimer : public QTimer
{
public:
    static constexpr int s_steps = 14; ///< of a whole movement

    explicit StepTimer(QObject *parent) : QTimer(parent)
    {
        setTimerType(Qt::PreciseTimer);
        setInterval(20);
    }
    void begin()
    {
        if (isActive())
            return;
        start();
        m_clock.start();
    }
    /// Where a movement is now that was at `step` at the last tick, `passed` steps ago.
    static int advanced(int step, int passed) { return std::min(s_steps, step + passed); }
    /// Those since the last call.
    int take() { return int(std::min<qint64>(s_steps, (m_clock.restart() + 1) / interval())); }

private:
    QElapsedTimer m_clock;
};
