#pragma once

#include "images/output/OutputAsset.h"

#include <QImage>

/// Puts a picture together in memory: for a printed page, or for a PNG file.
class ImageOutputAsset : public OutputAsset
{
public:
    explicit ImageOutputAsset(const BaseAssetPtr &parent = {});

    /// Ask once the asset is valid. The picture has the colour space and the resolution that it is to be saved with.
    QImage picture() const { return m_picture; }
    bool writeOutput(QFile &file) override;
    qint64 size() override { return m_picture.sizeInBytes(); }
    QString caption() override { return QStringLiteral("ImageOutput"); }

protected:
    bool setupOutput(QSize size) override;
    bool outputScanline(const uchar *row) override;
    bool cleanupOutput() override;
    void abandonOutput() override;

private:
    QImage m_picture;
    QByteArray m_metadata; ///< chunks of the PNG file
    int m_nextRow = 0;
};
