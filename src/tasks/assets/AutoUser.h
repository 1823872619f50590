#pragma once

#include "tasks/assets/AssetPtr.h"

#include <vector>

class TmTask;

/// Keeps assets alive and their data in memory until the end of the scope. If a wait list is locked then, as at the end
/// of a run that parks, the running task keeps them until its next run has ended.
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

/// One AutoUser per thread until the outermost scope ends. It keeps the tiles that plug-ins get from the program.
class ThreadSharedAutoUser
{
public:
    ThreadSharedAutoUser();
    ~ThreadSharedAutoUser();
    ThreadSharedAutoUser(const ThreadSharedAutoUser &) = delete;
    ThreadSharedAutoUser &operator=(const ThreadSharedAutoUser &) = delete;

    /// Returns the thread's AutoUser, or null outside any scope.
    static AutoUser *current();
};
