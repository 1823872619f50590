#pragma once

#include "settings/files/DefaultSettings.h"
#include "tasks/io/IoAsset.h"

#include <QDateTime>

class CameraReader;
class ExifList;
class ImageMasterAsset;

/// The camera reader of a master's file. It is set up, and doesn't change any more. This asset also provides the file's
/// metadata, which the reader needs to be set up: from the catalog, or if there is none, from the file.
class CameraReaderAsset : public IoAsset, public FileCamera
{
public:
    explicit CameraReaderAsset(ImageMasterAsset *master);

    bool valid() override { return bool(cameraReader()); }
    TMReturnStatus run() override;
    /// Does the work of run() on this thread. `anew`: reads the file even if the catalog has its metadata. Objects that
    /// other threads hold don't change. Returns false and changes nothing if no reader supports the file.
    bool runInline(bool anew = false);
    /// Call it before you read the file. Creates a new reader if the file was moved or replaced, or is available again.
    void followFile();
    /// Reads the metadata that a catalog stores of a file. Null if the file can't be read.
    static std::unique_ptr<ExifList> readMetadata(CameraReader &reader);
    QString caption() override { return QStringLiteral("CameraReader"); }

    AssetPtr<ImageMasterAsset> imageMaster() const;
    /// Null until the asset is valid.
    std::shared_ptr<const CameraReader> cameraReader() const;
    /// The metadata that the reader was set up with.
    std::shared_ptr<const ExifList> exifList() const;
    std::optional<Kind> camera() override;

private:
    /// Stores the metadata in the catalog.
    void store();

    mutable std::mutex m_lock;
    std::shared_ptr<const CameraReader> m_reader;
    std::shared_ptr<const ExifList> m_exif;
    QDateTime m_fileDate; ///< when the reader was created; invalid if the file couldn't be read
};
