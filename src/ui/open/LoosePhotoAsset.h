#pragma once

#include "tasks/assets/IoAsset.h"

class VersionAsset;

/// Finds the version of a photo that lies in no catalog: the cache catalog takes it up, where it is.
class LoosePhotoAsset : public IoAsset
{
public:
    explicit LoosePhotoAsset(const QString &file) : IoAsset({}, s_allocator), file(file) {}

    const QString file; ///< with its whole path
    // Once the asset is valid:
    AssetPtr<VersionAsset> version() const { return m_version; }
    /// For the user: why there is no version.
    QString problem() const { return m_problem; }

    bool valid() override { return m_done; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("Open ") + file; }

private:
    void find(AutoUser &user);
    void takeUp();

    std::atomic<bool> m_done{false};
    AssetPtr<VersionAsset> m_version;
    QString m_problem;
};
