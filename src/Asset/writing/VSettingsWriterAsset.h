#pragma once

#include "tasks/io/IoAsset.h"
#include "tasks/requestors/VersionWriting.h"

class VersionAsset;

/// Writes the settings of its version to the catalog, and then the photo's sidecar. Started when the user pauses.
class VSettingsWriterAsset : public IoAsset, public VersionWriting
{
public:
    explicit VSettingsWriterAsset(VersionAsset *version);

    bool valid() override { return m_valid && !m_again; } // an edit may arrive just as run() ends
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("VSettingsWriter"); }

    AssetPtr<VersionAsset> version() const;
    BaseAssetPtr writtenVersion() override { return parentAsset(); }
    void setWriteAgain(bool again) override;
    bool writeAgain() override { return m_again; }

private:
    std::atomic<bool> m_valid{false};
    std::atomic<bool> m_again{false};
};
