#pragma once

#include "images/output/JpegOutputAsset.h"
#include "images/previews/PictureBatch.h"
#include "tasks/io/IoAsset.h"
#include "tasks/requestors/VersionWriting.h"

class RowRenderer;
class VersionAsset;

/// Renders a version once, and stores the picture twice: in the preview cache, and reduced as the thumbnail in the
/// catalog. If the settings change meanwhile, it starts over, so that the stored pictures show the last edit.
class VersionWriterAsset : public IoAsset, public VersionWriting
{
public:
    explicit VersionWriterAsset(VersionAsset *version);

    /// True if the stored pictures show the current settings.
    bool valid() override;
    TMReturnStatus run() override;
    void dequeued() override;
    QString caption() override { return QStringLiteral("VersionWriter"); }

    AssetPtr<VersionAsset> version() const;
    BaseAssetPtr writtenVersion() override { return parentAsset(); }
    void setWriteAgain(bool again) override { m_again = again; }
    bool writeAgain() override { return m_again; }

    /// True if the last run may have failed only because the photo's disk is missing, or because the disk for its
    /// pictures is full. Accesses the disk.
    bool maySucceedLater() const;
    /// `made` is called once, on any thread, when the next run only has to store its pictures.
    void setPicturesMade(const std::function<void()> &made);

    /// Returns the mip level of the preview for a picture of this width.
    static int mipFor(int width);

private:
    /// The preview. Also creates the thumbnail from it when it is encoded.
    class Pictures : public JpegOutputAsset
    {
    public:
        Pictures();
        QByteArray thumb;

    protected:
        bool cleanupOutput() override;
    };

    void render();
    bool showsSettings() const;
    bool hasItsPhoto() const;
    void tellMade();
    std::shared_ptr<PictureBatch::Entry> addToBatch(const QString &previewFile);

    TMReturnStatus endWithoutRoom();

    std::atomic<bool> m_again{false};
    std::atomic<bool> m_hasNoRoom{false}; ///< on the disk for the pictures
    std::function<void()> m_made; // protected by the data lock
    // Used by the run
    AssetPtr<Pictures> m_pictures;
    AssetPtr<TileStack> m_source; ///< the version's stack, from which they are made
    int m_revision = 0;           ///< of m_source when the pictures were made
    AssetPtr<RowRenderer> m_decoder; ///< for files that are decoded row by row
    std::shared_ptr<PictureBatch::Entry> m_entry;
};
