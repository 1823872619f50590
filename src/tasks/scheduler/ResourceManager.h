#pragma once

#include <QString>
#include <QTimer>

#include <atomic>

class TMResource;

/// Creates the resources that run tasks: "cpu" for computations, "io" for files, "rows" for tasks that only read or
/// write a few rows of a catalog and so never have to wait for a slow disk, and "gui" for tasks that have to run on the
/// GUI thread. Create it once, at start-up on the GUI thread. The numbers of threads are preferences of the user.
class ResourceManager
{
public:
    ResourceManager();
    ~ResourceManager();
    ResourceManager(const ResourceManager &) = delete;
    ResourceManager &operator=(const ResourceManager &) = delete;

    static TMResource *cpu() { return s_cpu; }
    static TMResource *io(const QString &name = QString()) { Q_UNUSED(name) return s_io; }
    static TMResource *rows() { return s_rows; }
    static TMResource *gui() { return s_gui; }

    static int defaultCpuThreads();
    static int maxCpuThreads() { return defaultCpuThreads(); }
    static int defaultIoThreads() { return 1; }
    static int maxIoThreads();
    static int defaultBatchItems();
    static int maxBatchItems() { return defaultBatchItems() + 2; }

    static void resumeAll();

private:
    static std::atomic<TMResource *> s_cpu;
    static std::atomic<TMResource *> s_io;
    static std::atomic<TMResource *> s_rows;
    static std::atomic<TMResource *> s_gui;
    QTimer m_blockedSlotsTimer; ///< frees the slots of io tasks that a disk blocks; see Scheduler::lendBlockedSlots()

public:
    // --- Neither program uses what follows

    /// If no task is running, prevents new ones from starting until resumeAll(), and returns true. Never blocks.
    static bool haltAll();
    /// Keeps a processor free while the GUI paints. Disabled, see Snatch.
    static void snatch();
};
