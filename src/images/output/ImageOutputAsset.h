#pragma once

#include "images/output/OutputAsset.h"

#include <QImage>

/// Creates a picture in memory, for a printed page or a PNG file.
class ImageOutputAsset : public OutputAsset
{
public:
    explicit ImageOutputAsset(const BaseAssetPtr &parent = {});

    /// Only call this when the asset is valid, and if it has no file name. The picture has the colour space and
    /// resolution with which it is to be saved.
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
    QByteArray m_encoded;  ///< the whole file
    int m_nextRow = 0;
};
