#pragma once

#include "core/values/DbID.h"
#include "tasks/io/IoAsset.h"

#include <functional>

class VersionAsset;

/// Writes the pictures of one version, whether or not they are outdated. An entry in the queue of the PreviewManager.
class PreviewJob : public IoAsset
{
public:
    /// `made` is called when the pictures are complete and only have to be stored.
    PreviewJob(const DbID &version, const std::function<void()> &made);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("PreviewJob"); }

private:
    const DbID m_id;
    const std::function<void()> m_made;
    AssetPtr<VersionAsset> m_version;
    std::atomic<bool> m_valid{false};
};
