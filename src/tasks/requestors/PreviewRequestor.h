#pragma once

#include "core/values/DbID.h"
#include "tasks/requestors/AssetRequestor.h"
#include "tasks/scheduler/Priorities.h"

#include <map>
#include <mutex>

/// Has the previews of changed versions written, three at a time.
class PreviewRequestor : public AssetRequestor
{
public:
    static constexpr int s_atOnce = 3;

    static PreviewRequestor *instance();
    static void destroy();

    void addVersion(const DbID &version);
    void addVersion(const BaseAssetPtr &version);

    void assetComplete(const BaseAssetPtr &asset, int status) override;

private:
    template <class> friend class Sole;
    PreviewRequestor() { setBasePriority(Priority::Previews); }
    void startWaiting();
    bool follow(const BaseAssetPtr &writer);

    std::mutex m_lock;
    std::map<DbID, BaseAssetPtr> m_waiting; // the versions; null if only the id is known
    std::map<DbID, BaseAssetPtr> m_writing; // the writers; null while the version is looked up
};
