#pragma once

#include "tasks/io/IoDataAsset.h"

class ImageMasterAsset;

/// A JPEG that the camera has put into a file, as bytes: neither decoded nor turned.
class OriginalEJpegAsset : public IoDataAsset
{
public:
    explicit OriginalEJpegAsset(ImageMasterAsset *master);

    /// Empty until the asset is valid.
    QByteArray jpeg() const { return bytes(); }

protected:
    AssetPtr<ImageMasterAsset> imageMaster() const;
};

/// The large one, read from the file each time.
class OriginalPreviewAsset : public OriginalEJpegAsset
{
public:
    using OriginalEJpegAsset::OriginalEJpegAsset;

    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("OriginalPreview"); }
};

/// The small one. The catalog keeps it, so that it is taken from the file only once.
class OriginalThumbAsset : public OriginalEJpegAsset
{
public:
    using OriginalEJpegAsset::OriginalEJpegAsset;

    /// Some files have no small picture: then a large one is made smaller.
    TMResource *resource() const override;
    TMReturnStatus run() override;
    /// The run's work on this thread. The master's camera reader must be valid. `anew` takes it from the file even if the
    /// catalog has it. False when there is no picture. The asset is valid before the catalog has the picture.
    bool runInline(bool anew = false);
    QString caption() override { return QStringLiteral("OriginalThumb"); }

private:
    void store();
};
