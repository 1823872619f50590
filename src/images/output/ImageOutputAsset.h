#pragma once

#include "images/output/OutputAsset.h"

#include <QImage>

/// Puts a picture together in memory: for a printed page, or for a PNG file.
class ImageOutputAsset : public OutputAsset
{
public:
    explicit ImageOutputAsset(const BaseAssetPtr &parent = {});

    /// Ask once the asset is valid, if it has no file. The picture has the colour space and the resolution that it is to be saved with.
    QImage picture() const { return m_picture; }
    bool writeOutput(QFile &file) override;
    qint64 size() override { return m_picture.sizeInBytes() + m_encoded.size(); }
    QString caption() override { return QStringLiteral("ImageOutput"); }

protected:
    bool setupOutput(QSize size) override;
    bool outputScanline(const uchar *row) override;
    bool cleanupOutput() override;
    void abandonOutput() override;

private:
    QImage m_picture;
    QByteArray m_metadata; ///< chunks of the PNG file
    QByteArray m_encoded;  ///< all of it
    int m_nextRow = 0;
};
