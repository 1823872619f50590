#pragma once

#include <QString>
#include <QTimer>

#include <atomic>

class TMResource;

/// The resources on which tasks run: cpu for computing, io for files, rows for what only reads or writes a few rows of a
/// catalog and so never waits for a slow disk behind others, gui for what has to run on the GUI thread. Made once, at
/// start-up on the GUI thread, with the user's thread preferences.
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
    QTimer m_relief; ///< for the io resource, when a disk doesn't answer

public:
    // --- Neither program uses what follows

    /// If no task is at work, no more will start until resumeAll(), and the answer is true. Never waits.
    static bool haltAll();
    /// Would keep a processor free while the GUI paints; switched off.
    static void snatch();
};
