#pragma once

#include "tasks/scheduler/TMResource.h"

#include <QObject>

/// Runs gui tasks on the GUI thread, for a short time per turn of the event loop, so that painting and input stay fast.
class GuiMangler : public QObject, public TMResourceDispatcher
{
    Q_OBJECT

public:
    static constexpr int s_runTime = 10; ///< milliseconds per turn

    GuiMangler();

    TMResource *resource() { return &m_resource; }
    void aboutToDispatch(TMResource *resource) override;

protected:
    bool event(QEvent *event) override;

private:
    TMResource m_resource;
    std::atomic<bool> m_posted{false};
};
