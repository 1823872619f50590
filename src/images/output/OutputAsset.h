#pragma once

#include "core/values/BString.h"
#include "images/output/EmbeddedInfo.h"
#include "tasks/assets/Asset.h"

#include <QSize>

#include <cerrno>
#include <deque>
#include <functional>

class ExifAsset;
class OutputWriterAsset;
class QFile;
class SettingsAsset;
class StackTile;
class TileStack;

/// Encodes the picture of a tile stack, for a file or in memory. Processes the picture in stripes of tiles, in the
/// order in which the encoder needs its rows, while the next stripes are computed.
///
///     AssetPtr<JpegOutputAsset> output(new JpegOutputAsset);
///     output->setImage(stack);
///     output->need(user);
///     store(output->data());
///
/// Set the public members before the first run. Afterwards, `fileName` is the name of the file that was written.
class OutputAsset : public Asset
{
public:
    /// The error of a run that had no room for its file.
    static constexpr int diskFull = ENOSPC;

    explicit OutputAsset(const BaseAssetPtr &parent = {});
    ~OutputAsset() override;

    AssetPtr<ExifAsset> exifAsset;         ///< of the master; if null, the file gets none of its metadata
    AssetPtr<SettingsAsset> settingsAsset; ///< of the version, for the metadata from the user
    BString fileName;                      ///< if empty, the result stays in memory
    QString hiddenName;                    ///< identifies the photo and its version in the file, see HiddenName
    bool allowOverwrite = false;           ///< if false, a free name is used
    int rotation = 0;                      ///< quarter turns to the left
    bool sixteenBit = false;
    EmbeddedInfo embed;
    AssetPtr<TileStack> purgeableSource;   ///< the edited picture, if no longer needed: its written tiles are purged
    std::function<void()> outputComplete;  ///< called when the last row is encoded

    /// After a failed run: true if the picture was computed, but the file couldn't be written.
    bool hasWriteFailed() const { return m_hasWriteFailed; }

    void setImage(const AssetPtr<TileStack> &stack);
    AssetPtr<TileStack> image() const;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    void dequeued() override;

    /// Returns the encoded file. Empty if it was written directly to the disk.
    virtual QByteArray data() { return {}; }
    virtual qint64 size() { return 0; }
    /// Returns false if the file couldn't be written completely.
    virtual bool writeOutput(QFile &) { return false; }

protected:
    /// Starts a picture of this size, which is already rotated. The inputs are valid.
    virtual bool setupOutput(QSize size) = 0;
    /// `row`: red, green and blue of each pixel, in bytes or 16-bit numbers.
    virtual bool outputScanline(const uchar *row) = 0;
    virtual bool cleanupOutput() = 0;
    /// Discards an unfinished picture.
    virtual void abandonOutput() = 0;
    /// True if the encoder writes the file itself.
    virtual bool doesOwnOutput() const { return false; }
    virtual bool diskWasFull() const { return false; }

    /// Changes `fileName` to a free name, unless files may be overwritten.
    void chooseFileName();

private:
    friend class OutputWriterAsset;

    struct Stripe
    {
        int first = 0, end = 0; ///< rows of the picture, or columns if it is rotated by a quarter turn
        QList<AssetPtr<StackTile>> tiles;
    };

    TMReturnStatus finish(int error);
    TMReturnStatus failToWrite(const char *reason);
    void startOver();
    int stripeCount() const;
    bool beginsAtTheEnd() const { return rotation == 1 || rotation == 2; }
    QRect stripeArea(int first, int end) const;
    Stripe stripe(TileStack &stack, int number) const;
    void requestStripes(TileStack &stack);
    void releaseStripe(const Stripe &stripe);
    bool writeStripe(const Stripe &stripe);
    void purgeWritten() const;

    AssetPtr<TileStack> m_image; // protected by the data lock
    std::atomic<bool> m_valid{false}, m_hasWriteFailed{false};
    AssetPtr<OutputWriterAsset> m_writer;

    // For the picture that is being encoded
    int m_revision = 0; ///< of the stack; 0 if not started yet
    QSize m_size;
    QSize m_tileSize;
    bool m_isSetUp = false;
    int m_nextStripe = 0;         ///< the next one to request
    std::deque<Stripe> m_stripes; ///< requested ones; the first is written next
    std::vector<uchar> m_row;
};
