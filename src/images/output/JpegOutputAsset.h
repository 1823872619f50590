#pragma once

#include "core/image/files/CBufferedJpegCompressor.h"
#include "images/output/OutputAsset.h"

class JpegWriter;

/// Encodes a picture as a JPEG in memory, for a file or for the catalog.
class JpegOutputAsset : public OutputAsset
{
public:
    explicit JpegOutputAsset(const BaseAssetPtr &parent = {});
    ~JpegOutputAsset() override;

    int quality = 85; ///< from 85 on, colours keep their full resolution

    QByteArray data() override;
    qint64 size() override { return m_encoded.size(); }
    bool writeOutput(QFile &file) override;
    QString caption() override { return QStringLiteral("JpegOutput"); }

protected:
    bool setupOutput(QSize size) override;
    bool outputScanline(const uchar *row) override;
    bool cleanupOutput() override;
    void abandonOutput() override;

private:
    CBufferedJpegCompressor m_encoded;
    std::unique_ptr<JpegWriter> m_jpeg;
};
