#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/IoAsset.h"

class VersionAsset;

/// Has the pictures of one version written, whether or not they are out of date: an entry of the PreviewManager's queue.
class PreviewJob : public IoAsset
{
public:
    explicit PreviewJob(const DbID &version);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("PreviewJob"); }

private:
    const DbID m_id;
    AssetPtr<VersionAsset> m_version;
    std::atomic<bool> m_valid{false};
};
