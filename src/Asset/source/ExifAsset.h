#pragma once

#include "tasks/io/IoAsset.h"

#include <QHash>

class ExifList;
class ImageMasterAsset;
struct MetaVersionList;

/// The metadata of a master's file.
class ExifAsset : public IoAsset
{
public:
    explicit ExifAsset(ImageMasterAsset *master);

    bool valid() override { return bool(exifList()); }
    TMReturnStatus run() override;
    /// Does the work of run() on this thread. The master's camera reader must be valid.
    bool runInline();
    QString caption() override { return QStringLiteral("Exif"); }

    AssetPtr<ImageMasterAsset> imageMaster() const;
    /// Null until the asset is valid. A list never changes. To add something, set a new one.
    std::shared_ptr<const ExifList> exifList() const;
    void setExifList(std::shared_ptr<const ExifList> list);
    /// Returns the metadata from the catalog, which is ten times as fast as loading the photo. Loads the photo if the
    /// catalog lacks the metadata, as of a new copy. Null after a failure. For workers.
    static std::shared_ptr<const ExifList> listOf(const DbID &master);

private:
    mutable std::mutex m_lock;
    std::shared_ptr<const ExifList> m_list;

public:
    // --- Neither program uses what follows

    /// Adds the master's versions to `nodes`, under the file's camera, lens, exposure and so on.
    bool appendEXIF(QHash<QString, MetaVersionList> &nodes);
};
