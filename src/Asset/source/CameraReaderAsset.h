#pragma once

#include "settings/files/DefaultSettings.h"
#include "tasks/io/IoAsset.h"

#include <QDateTime>

class CameraReader;
class ExifList;
class ImageMasterAsset;

/// The camera reader of a master's file, set up, so that it is only read from now on. It also brings the file's metadata,
/// since a reader is set up by them: from the catalog, or if that has none, from the file.
class CameraReaderAsset : public IoAsset, public FileCamera
{
public:
    explicit CameraReaderAsset(ImageMasterAsset *master);

    bool valid() override { return bool(cameraReader()); }
    TMReturnStatus run() override;
    /// The run's work on this thread. `anew` reads the file even if the catalog knows its metadata; what others hold stays as
    /// it is. False, with nothing changed, when nobody reads the file.
    bool runInline(bool anew = false);
    /// Makes a new reader if the file has moved, or is another one by now, or has come back after it couldn't be opened. For whoever
    /// is about to read it.
    void followFile();
    /// What the catalog keeps of a file; null when it can't be read.
    static std::unique_ptr<ExifList> readMetadata(CameraReader &reader);
    QString caption() override { return QStringLiteral("CameraReader"); }

    AssetPtr<ImageMasterAsset> imageMaster() const;
    /// Null until the asset is valid.
    std::shared_ptr<const CameraReader> cameraReader() const;
    /// The metadata by which the reader was set up.
    std::shared_ptr<const ExifList> exifList() const;
    std::optional<Kind> camera() override;

private:
    /// Gives the catalog the metadata.
    void store();

    mutable std::mutex m_lock;
    std::shared_ptr<const CameraReader> m_reader;
    std::shared_ptr<const ExifList> m_exif;
    QDateTime m_fileDate; ///< when the reader was made; invalid if the file was away
};
