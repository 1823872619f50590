#pragma once

#include "tasks/assets/Asset.h"
#include "tasks/scheduler/TMMangler.h"

#include <functional>

/// An asset that runs a function. When this returns, the asset is valid. The
/// function can call end() to fail with an error.
class WorkAsset : public Asset
{
public:
    using Work = std::function<void()>;

    explicit WorkAsset(Work work = {}, TMResource *resource = nullptr, Allocator *allocator = Asset::s_allocator,
                       const BaseAssetPtr &parent = {})
        : Asset(parent, allocator), m_work(std::move(work)), m_resource(resource) {}

    static void end(int error)
    {
        TMWaitList *list = TMMangler::currentTask()->asAsset()->waitList();
        list->lock();
        list->setError(error);
        throw TMReturnStatus(TMReturnStatus::Done, list);
    }

    TMResource *resource() const override { return m_resource ? m_resource : Asset::resource(); }
    bool valid() override { return m_valid; }
    void purge() override
    {
        m_valid = false;
        ++m_purges;
    }
    TMReturnStatus run() override
    {
        ++m_runs;
        if (m_work)
            m_work();
        std::unique_lock lock(*waitList());
        m_valid = true;
        return {TMReturnStatus::Done, lock.release()};
    }
    void dequeued() override
    {
        ++m_ends;
        Asset::dequeued();
    }

    Work m_work;
    TMResource *const m_resource;
    bool m_valid = false;
    std::atomic<int> m_runs{0}, m_ends{0}, m_purges{0};
};

inline int waitFor(const BaseAssetPtr &asset)
{
    AutoUser user;
    return asset->waitBlock(user);
}
