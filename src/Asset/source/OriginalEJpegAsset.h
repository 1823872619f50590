#pragma once

#include "tasks/io/IoDataAsset.h"

class ImageMasterAsset;

/// A JPEG that the camera has embedded in the file, as bytes: neither decoded nor rotated.
class OriginalEJpegAsset : public IoDataAsset
{
public:
    explicit OriginalEJpegAsset(ImageMasterAsset *master);

    /// Empty until the asset is valid.
    QByteArray jpeg() const { return bytes(); }

protected:
    AssetPtr<ImageMasterAsset> imageMaster() const;
};

/// The large embedded JPEG, which is read from the file each time.
class OriginalPreviewAsset : public OriginalEJpegAsset
{
public:
    using OriginalEJpegAsset::OriginalEJpegAsset;

    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("OriginalPreview"); }
};

/// The small embedded JPEG. The catalog stores it, so that it is read from the file only once.
class OriginalThumbAsset : public OriginalEJpegAsset
{
public:
    using OriginalEJpegAsset::OriginalEJpegAsset;

    /// The CPU, because a large picture is scaled down if the file has no small one.
    TMResource *resource() const override;
    TMReturnStatus run() override;
    /// Does the work of run() on this thread. The master's camera reader must be valid. `anew`: reads the file even if
    /// the catalog has the picture. False if there is none. The asset is valid before the picture is stored.
    bool runInline(bool anew = false);
    QString caption() override { return QStringLiteral("OriginalThumb"); }

private:
    void store();
};
