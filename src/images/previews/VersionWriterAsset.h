#pragma once

#include "images/output/JpegOutputAsset.h"
#include "images/previews/PictureBatch.h"
#include "tasks/io/IoAsset.h"
#include "tasks/requestors/VersionWriting.h"

class RowRenderer;
class VersionAsset;

/// Renders a version once, and stores the picture twice: in the preview cache, and reduced as the catalog's thumbnail. If the
/// settings change meanwhile it starts over, so that what is stored in the end shows the last edit.
class VersionWriterAsset : public IoAsset, public VersionWriting
{
public:
    explicit VersionWriterAsset(VersionAsset *version);

    /// The stored pictures show the settings.
    bool valid() override;
    TMReturnStatus run() override;
    void dequeued() override;
    QString caption() override { return QStringLiteral("VersionWriter"); }

    AssetPtr<VersionAsset> version() const;
    BaseAssetPtr writtenVersion() override { return parentAsset(); }
    void setWriteAgain(bool again) override { m_again = again; }
    bool writeAgain() override { return m_again; }

    /// Whether the last run can have failed only because the photo's disk is away, or that for its pictures is full. Looks at the disk.
    bool mayComeLater() const;
    /// Called once, on any thread, when the next run has only to store what it has made.
    void setPicturesMade(const std::function<void()> &made);

    /// The mip level of the preview of a picture of that width.
    static int mipFor(int width);

private:
    /// The preview, from which the thumbnail is made as soon as it is encoded.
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
    std::shared_ptr<PictureBatch::Entry> hand(const QString &previewFile);

    TMReturnStatus endWithoutRoom();

    std::atomic<bool> m_again{false};
    std::atomic<bool> m_hasNoRoom{false}; ///< the disk for the pictures
    std::function<void()> m_made; // under the data lock
    // Of the run
    AssetPtr<Pictures> m_pictures;
    AssetPtr<TileStack> m_source; ///< the version's, from which they are made
    int m_revision = 0;           ///< of m_source when the pictures were made
    AssetPtr<RowRenderer> m_decoder; ///< of a file that is decoded row by row
    std::shared_ptr<PictureBatch::Entry> m_entry;
};
