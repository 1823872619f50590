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

/// Encodes the picture of a tile stack, for a file or in memory. It goes through the picture in stripes of tiles, in the order
/// in which the encoder wants its rows, and has the next stripes computed meanwhile.
///
///     AssetPtr<JpegOutputAsset> output(new JpegOutputAsset);
///     output->setImage(stack);
///     output->need(user);
///     store(output->data());
///
/// The public members are set before the first run. Afterwards fileName is the one that was written.
class OutputAsset : public Asset
{
public:
    /// The error of a run that has found no room for its file.
    static constexpr int diskFull = ENOSPC;

    explicit OutputAsset(const BaseAssetPtr &parent = {});
    ~OutputAsset() override;

    AssetPtr<ExifAsset> exifAsset;         ///< of the master; null: the file gets no metadata of it
    AssetPtr<SettingsAsset> settingsAsset; ///< of the version, for what the user says about the picture
    BString fileName;                      ///< empty: the result stays in memory
    bool allowOverwrite = false;           ///< else a free name is found
    int rotation = 0;                      ///< quarter turns to the left
    bool sixteenBit = false;
    EmbeddedInfo embed;
    AssetPtr<TileStack> spentSource;       ///< the edited picture, if nobody needs it afterwards: its tiles go as they are written
    std::function<void()> outputComplete;  ///< called once the last row is encoded

    /// Of a run that has failed: the picture was there, but not the file.
    bool hasWriteFailed() const { return m_hasWriteFailed; }

    void setImage(const AssetPtr<TileStack> &stack);
    AssetPtr<TileStack> image() const;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    void dequeued() override;

    /// The encoded file, unless it went to the disk as it was made.
    virtual QByteArray data() { return {}; }
    virtual qint64 size() { return 0; }
    /// False when not all of it could be written.
    virtual bool writeOutput(QFile &) { return false; }

protected:
    /// Begins a picture of that size, already turned. The inputs are valid.
    virtual bool setupOutput(QSize size) = 0;
    /// Red, green and blue of each pixel, in bytes or 16-bit numbers.
    virtual bool outputScanline(const uchar *row) = 0;
    virtual bool cleanupOutput() = 0;
    /// Gives up what was begun.
    virtual void abandonOutput() = 0;
    /// The encoder writes the file itself.
    virtual bool doesOwnOutput() const { return false; }
    virtual bool diskWasFull() const { return false; }

    /// Moves fileName to a free name, unless files may be overwritten.
    void chooseFileName();

private:
    friend class OutputWriterAsset;

    struct Stripe
    {
        int first = 0, end = 0; ///< rows of the picture, or columns if it is turned by a quarter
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

    AssetPtr<TileStack> m_image; // under the data lock
    std::atomic<bool> m_valid{false}, m_hasWriteFailed{false};
    AssetPtr<OutputWriterAsset> m_writer;

    // Of the picture that is being encoded
    int m_revision = 0; ///< the stack's; 0: not begun yet
    QSize m_size;
    QSize m_tileSize;
    bool m_isSetUp = false;
    int m_nextStripe = 0;         ///< to be requested
    std::deque<Stripe> m_stripes; ///< requested; the first is written next
    std::vector<uchar> m_row;
};
