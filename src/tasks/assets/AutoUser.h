#pragma once

#include "tasks/assets/AssetPtr.h"

#include <vector>

class TmTask;

/// Keeps assets, and their data in memory, for a scope. If the scope ends with a wait list locked, as at the end of a run
/// that parks, the running task keeps them until its next run has ended.
class AutoUser
{
public:
    AutoUser() = default;
    ~AutoUser() { clear(); }
    AutoUser(const AutoUser &) = delete;
    AutoUser &operator=(const AutoUser &) = delete;

    void use(Asset *asset);
    void use(const BaseAssetPtr &asset) { use(asset.get()); }
    void clear();

private:
    std::vector<TmTask *> m_used;
};

/// Gives the thread one shared AutoUser until its outermost scope ends: plug-in calls use it for the tiles they hand out.
class ThreadSharedAutoUser
{
public:
    ThreadSharedAutoUser();
    ~ThreadSharedAutoUser();
    ThreadSharedAutoUser(const ThreadSharedAutoUser &) = delete;
    ThreadSharedAutoUser &operator=(const ThreadSharedAutoUser &) = delete;

    /// The thread's AutoUser, or null outside any scope.
    static AutoUser *current();
};
