#include "tasks/scheduler/ResourceManager.h"

#include "core/settings/Preferences.h"
#include "tasks/scheduler/CpuLoopCrew.h"
#include "tasks/scheduler/GuiMangler.h"
#include "tasks/scheduler/Scheduler.h"
#include "tasks/scheduler/Snatch.h"

#include <QThread>

#include <cmath>

std::atomic<TMResource *> ResourceManager::s_cpu{nullptr};
std::atomic<TMResource *> ResourceManager::s_io{nullptr};
std::atomic<TMResource *> ResourceManager::s_rows{nullptr};
std::atomic<TMResource *> ResourceManager::s_gui{nullptr};

static GuiMangler *s_guiMangler = nullptr;
static Snatch *s_snatch = nullptr;
static constinit CpuLoopCrew s_loopCrew; // has no state, and outlives all loops

int ResourceManager::defaultCpuThreads() { return std::max(2, QThread::idealThreadCount()); }

int ResourceManager::maxIoThreads() { return std::max(4, defaultCpuThreads() / 2); }

int ResourceManager::defaultBatchItems() { return std::min(4, int(std::floor(std::log2(defaultCpuThreads()) + 0.5))); }

ResourceManager::ResourceManager()
{
    TMMangler::instance()->start();
    const auto preferences = Preferences::current();

    int cpuThreads = preferences->maxCpu > 0 ? std::min(preferences->maxCpu, defaultCpuThreads()) : defaultCpuThreads();
    if (qEnvironmentVariableIsSet("CORES")) {
        cpuThreads = std::clamp(qEnvironmentVariableIntValue("CORES"), 1, 64);
        qDebug("cores set to %d", cpuThreads);
    }
    s_cpu = new TMResource(cpuThreads, nullptr, QStringLiteral("cpu"));
    qDebug("Cpu Manager init: %d", cpuThreads);

    const int ioThreads = preferences->maxIo > 0 ? std::min(preferences->maxIo, maxIoThreads()) : defaultIoThreads();
    s_io = new TMResource(ioThreads, nullptr, QStringLiteral("io"));
    m_blockedSlotsTimer.callOnTimeout([] { Scheduler::instance().lendBlockedSlots(s_io); });
    m_blockedSlotsTimer.start(1000);
    // Two threads, as one task may have to wait for settings that are being written.
    s_rows = new TMResource(2, nullptr, QStringLiteral("rows"));

    s_guiMangler = new GuiMangler;
    s_gui = s_guiMangler->resource();
    LoopCrew::setCurrent(&s_loopCrew);
}

/// Ends all tasks before it deletes the resources.
ResourceManager::~ResourceManager()
{
    LoopCrew::setCurrent(nullptr);
    // End the snatch here, as its timer can't fire while this thread waits in shutDown().
    if (s_snatch)
        s_snatch->release();
    TMMangler::instance()->shutDown();
    delete std::exchange(s_snatch, nullptr);
    delete s_cpu.exchange(nullptr);
    delete s_io.exchange(nullptr);
    delete s_rows.exchange(nullptr);
    s_gui = nullptr;
    delete std::exchange(s_guiMangler, nullptr);
}

bool ResourceManager::haltAll() { return Scheduler::instance().haltAll(); }

void ResourceManager::resumeAll() { Scheduler::instance().resumeAll(); }

void ResourceManager::snatch()
{
    if (!s_snatch)
        s_snatch = new Snatch(s_cpu);
    s_snatch->snatch();
}
