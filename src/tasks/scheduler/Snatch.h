#pragma once

#include "tasks/scheduler/TmTask.h"

#include <QObject>
#include <QTimer>

#include <condition_variable>

/// A task that keeps one worker of a resource busy until 10 ms after the last snatch(). Does nothing unless enabled.
class Snatch : public QObject, public TmTask
{
    Q_OBJECT

public:
    explicit Snatch(TMResource *resource);
    ~Snatch() override;

    void setEnabled(bool enabled) { m_enabled = enabled; }

    TMResource *resource() const override { return m_resource; }
    TMReturnStatus run() override;
    void queued() override;
    void dequeued() override;

public slots:
    void snatch();
    void release();

private:
    TMResource *const m_resource;
    TMWaitList m_list;
    QTimer m_release;
    std::mutex m_mutex;
    std::condition_variable m_changed;
    bool m_enabled = false;
    bool m_active = false;
    bool m_underWay = false;
};
