#pragma once

#include "cameras/readers/RenderedReader.h"

/// TIFF files of three colours with 8 or 16 bits, stored in strips. Ignores other channels, such as transparency.
class TiffReader : public RenderedReader
{
public:
    using RenderedReader::RenderedReader;

    BString fileType() const override;
    BString defaultProfile() const override;
    /// Reads the preview in the file, or else the picture itself at a smaller size.
    bool extractJpegThumb(QByteArray &jpeg) const override;
    bool extractStoredThumb(QByteArray &jpeg) const override;
    /// The pipeline reads the file itself.
    bool extractRawData(TBufferedPointer<unsigned char> &) const override { return false; }

protected:
    bool learn(ExifList &facts) override;
    std::unique_ptr<QIODevice> openFile() const override;
    qint64 metadataPosition(QIODevice &) const override { return 0; }
};
