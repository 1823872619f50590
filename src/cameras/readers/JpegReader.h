#pragma once

#include "cameras/readers/RenderedReader.h"

/// JPEG files.
class JpegReader : public RenderedReader
{
public:
    using RenderedReader::RenderedReader;

    BString fileType() const override;
    BString defaultProfile() const override;
    /// Reads the thumbnail in the file's metadata, or else the picture itself at a smaller size.
    bool extractJpegThumb(QByteArray &jpeg) const override;
    bool extractStoredThumb(QByteArray &jpeg) const override;

protected:
    bool learn(ExifList &facts) override;
    qint64 metadataPosition(QIODevice &) const override { return m_exifPosition ? m_exifPosition : -1; }
    void completeMetadata(ExifList &list) const override;

private:
    bool hasShapeOfPicture(QByteArray &thumbnail) const;

    qint64 m_exifPosition = 0;
    std::optional<bool> m_isAdobeRgb; ///< from EXIF; no value if it is unknown
    QByteArray m_iptc;
};
