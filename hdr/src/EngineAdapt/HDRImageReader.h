#pragma once

#include "io/HDRImage.h"
#include "io/HDRThumbnailImage.h"

#include <QList>

class ProgressDelegate;

/// Reads photos: ordinary files as 8-bit pictures, camera raw files as 16-bit ones, both with their shooting data. Works on
/// any thread. Delegates may be null; they cancel.
class HDRImageReader
{
public:
    static constexpr QSize FixThumbnailSize{325, 325};
    static constexpr qint64 mostPixels = 250'000'000; ///< a JPEG or TIFF that claims more isn't opened: its picture may take all memory

    /// In stops, for raw files.
    void setExposure(double stops) { m_exposure = stops; }
    double exposure() const { return m_exposure; }

    /// By the name. All others are taken for raw files.
    static bool isQImageSupportedImageFormats(const QString &path);

    /// Throws an HDRException for what can't be read whole.
    HDRImage read(const QString &path, ProgressDelegate *delegate = nullptr) const;
    /// A raw file as it would have come out with other exposures: decoded once. Each picture's exposure time says how much
    /// brighter it is.
    static QList<HDRImage> readExposures(const QString &path, const QList<double> &stops, ProgressDelegate *delegate = nullptr);
    /// Fits the size. Raw files give the picture that their camera has put in, if it isn't tiny.
    HDRThumbnailImage readThumbnail(const QString &path, const QSize &size = FixThumbnailSize, ProgressDelegate *delegate = nullptr) const;

private:
    double m_exposure = 0;
};
