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
    /// The run's work on this thread. The master's camera reader must be valid.
    bool runInline();
    QString caption() override { return QStringLiteral("Exif"); }

    AssetPtr<ImageMasterAsset> imageMaster() const;
    /// Null until the asset is valid. A list never changes: who has something to add publishes another one.
    std::shared_ptr<const ExifList> exifList() const;
    void setExifList(std::shared_ptr<const ExifList> list);
    /// As the catalog has it: to load the photo would take ten times as long. A copy may not have been read yet. Null after a failure. For workers.
    static std::shared_ptr<const ExifList> listOf(const DbID &master);

private:
    mutable std::mutex m_lock;
    std::shared_ptr<const ExifList> m_list;

public:
    // --- Neither program uses what follows

    /// Files the master's versions under the file's camera, lens, exposure and so on in the metadata tree.
    bool appendEXIF(QHash<QString, MetaVersionList> &nodes);
};
