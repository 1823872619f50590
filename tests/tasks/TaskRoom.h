#pragma once

#include "tasks/ShutDown.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/assets/Sweeper.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/scheduler/ResourceManager.h"

#include <QByteArray>

/// Sets up the task system like the program's start, with the number of CPU threads that a test needs.
class TaskRoom
{
public:
    explicit TaskRoom(int cpuThreads = 4)
    {
        qputenv("CORES", QByteArray::number(cpuThreads));
        m_resources = std::make_unique<ResourceManager>();
        MemoryManager::instance();
        AssetHub::instance();
    }
    ~TaskRoom() { shutDownTasks(std::move(m_resources)); }

    void endAllWork() { m_resources.reset(); }

private:
    std::unique_ptr<ResourceManager> m_resources;
};
