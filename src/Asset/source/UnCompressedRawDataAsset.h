#pragma once

#include "tasks/assets/Asset.h"
#include "tasks/strips/TBufferedPointer.h"

class ImageMasterAsset;

/// The decoded samples of a raw file, black at 0 and white at CameraReader::sampleWhite. They are kept for the masters used
/// last. A decoding that nobody wants any more gives up.
class UnCompressedRawDataAsset : public Asset
{
public:
    explicit UnCompressedRawDataAsset(ImageMasterAsset *master);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    void purge() override;
    QString caption() override { return QStringLiteral("UnCompressedRawData"); }

    AssetPtr<ImageMasterAsset> imageMaster() const;
    /// Rows of the reader's rawWidth. Empty unless the asset is valid: hold a use of it.
    TBufferedPointer<unsigned short> samples() const;

    static Allocator *s_allocator;

private:
    std::atomic<bool> m_valid{false};
    std::atomic<int> m_bitsPerSample{12};
    TBufferedPointer<unsigned short> m_samples; // under the data lock

public:
    // --- Neither program uses what follows

    /// The bits of a sample in the file, before it was brought to CameraReader::sampleWhite.
    int bitsPerSample() const { return m_bitsPerSample; }
    /// As in RawDataAsset.
    void invalidate();
};
