#pragma once

#include "tasks/assets/Asset.h"

#include <QList>

class CameraReader;
class StackTile;
class TileStack;
class VersionAsset;

/// Saves a shot for programs that measure cameras: at full size, in the camera's own colours, as a TIFF of 16 bits. Only a pipe that
/// was built for profiling has such a picture.
class ProfileImageAsset : public Asset
{
public:
    /// Without a folder that exists, it goes to folder().
    explicit ProfileImageAsset(const AssetPtr<VersionAsset> &version, const QString &folder = {});
    ~ProfileImageAsset() override;

    /// Where the pictures and their measurements lie.
    static QString folder();
    /// Camera, date and time, as all files of one measurement are called; empty without a reader.
    static QString nameWithTimestamp(const CameraReader *reader);

    /// Ask once the asset is valid.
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
    QList<AssetPtr<StackTile>> m_tiles; // of the run
};
