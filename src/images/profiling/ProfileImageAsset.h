#pragma once

#include "tasks/assets/Asset.h"

#include <QList>

class CameraReader;
class StackTile;
class TileStack;
class VersionAsset;

/// Saves a photo for programs that profile cameras: at full size, in the camera's own colours, as a TIFF file with 16
/// bits. Requires a pipeline that was created for profiling.
class ProfileImageAsset : public Asset
{
public:
    /// If `folder` doesn't exist, the file is saved in folder().
    explicit ProfileImageAsset(const AssetPtr<VersionAsset> &version, const QString &folder = {});
    ~ProfileImageAsset() override;

    /// The folder for the pictures and their measurements.
    static QString folder();
    /// Returns the base name for all files of one measurement: camera, date and time. Empty without a reader.
    static QString nameWithTimestamp(const CameraReader *reader);

    /// Only call this when the asset is valid.
    QString path() const { return m_path; }
    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("Profile image"); }

private:
    bool save(TileStack &stack, int step);
    void dropTiles();

    const AssetPtr<VersionAsset> m_version;
    const QString m_folder;
    QString m_path;
    std::atomic<bool> m_valid{false};
    QList<AssetPtr<StackTile>> m_tiles; // used by the run
};
