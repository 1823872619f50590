#pragma once

#include "images/output/OutputAsset.h"

class SafeFile;
struct OutputMetadata;
struct tiff;

/// Writes a picture to an uncompressed TIFF file with 8 or 16 bits, row by row.
class TiffOutputAsset : public OutputAsset
{
public:
    explicit TiffOutputAsset(const BaseAssetPtr &parent = {});
    ~TiffOutputAsset() override;

    TMResource *resource() const override;
    QString caption() override { return QStringLiteral("TiffOutput"); }

protected:
    bool setupOutput(QSize size) override;
    bool outputScanline(const uchar *row) override;
    bool cleanupOutput() override;
    void abandonOutput() override;
    bool doesOwnOutput() const override { return true; }
    bool diskWasFull() const override;

private:
    void closeStream();

    std::unique_ptr<SafeFile> m_file;
    std::unique_ptr<OutputMetadata> m_metadata; ///< written after the pixels
    tiff *m_stream = nullptr;
    quint32 m_nextRow = 0;
};
