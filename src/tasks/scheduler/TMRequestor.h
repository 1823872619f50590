#pragma once

#include <atomic>
#include <vector>

class AssetRequestor;
class TmTask;

/// Requests tasks, and so determines their priority: the requestor's base priority plus an offset for each task. Adding
/// a task again replaces its offset; a single call of removeTask() removes it.
class TMRequestor
{
public:
    TMRequestor() = default;
    virtual ~TMRequestor();
    TMRequestor(const TMRequestor &) = delete;
    TMRequestor &operator=(const TMRequestor &) = delete;

    void addTask(TmTask *task, int offset);
    void removeTask(TmTask *task, bool tell = true);
    void setPriority(TmTask *task, int offset);
    void setBasePriority(int priority);
    int basePriority() const { return m_basePriority.load(std::memory_order_relaxed); }

protected:
    virtual AssetRequestor *asAssetRequestor() { return nullptr; }

private:
    friend class Scheduler;

    std::atomic<int> m_basePriority{1};
    std::vector<TmTask *> m_tasks; // guarded by the scheduler's mutex

public:
    // --- Neither program uses what follows

    /// Returns the base priority plus the offset of a task that was added, else 0.
    int priority(TmTask *task) const;
};
