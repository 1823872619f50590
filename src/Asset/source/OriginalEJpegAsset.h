#pragma once

#include "tasks/assets/IoDataAsset.h"

class ImageMasterAsset;

/// A JPEG that the camera has put into a file, as bytes: neither decoded nor turned.
class OriginalEJpegAsset : public IoDataAsset
{
public:
    explicit OriginalEJpegAsset(ImageMasterAsset *master);

    /// Empty until the asset is valid.
    QByteArray jpeg() const;

protected:
    AssetPtr<ImageMasterAsset> imageMaster() const;
    TMReturnStatus finish(const QByteArray &jpeg);
    void setJpeg(const QByteArray &jpeg);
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

    TMReturnStatus run() override;
    /// The run's work on this thread, for imports: the master's camera reader must be valid, and the master's row is left for
    /// the import to write. False when the file has no picture.
    bool runInline();
    QString caption() override { return QStringLiteral("OriginalThumb"); }

private:
    QByteArray load();
};
