#pragma once

#include "tasks/assets/Asset.h"
#include "tasks/strips/TBufferedPointer.h"

class ImageMasterAsset;

/// The decoded samples of a raw file, with black at 0 and white at CameraReader::sampleWhite. They are cached for the
/// masters that were used last. Decoding is cancelled when the samples aren't needed any more.
class UnCompressedRawDataAsset : public Asset
{
public:
    explicit UnCompressedRawDataAsset(ImageMasterAsset *master);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    void purge() override;
    QString caption() override { return QStringLiteral("UnCompressedRawData"); }

    AssetPtr<ImageMasterAsset> imageMaster() const;
    /// Rows of the reader's rawWidth. Empty unless the asset is valid, so keep it in use meanwhile.
    TBufferedPointer<unsigned short> samples() const;

    static Allocator *s_allocator;

private:
    std::atomic<bool> m_valid{false};
    std::atomic<int> m_bitsPerSample{12};
    TBufferedPointer<unsigned short> m_samples; // guarded by the data lock

public:
    // --- Neither program uses what follows

    /// The bits per sample in the file, before they were scaled to CameraReader::sampleWhite.
    int bitsPerSample() const { return m_bitsPerSample; }
    /// See RawDataAsset::invalidate().
    void invalidate();
};
