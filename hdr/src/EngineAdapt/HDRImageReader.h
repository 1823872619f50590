#pragma once

#include "io/HDRImage.h"
#include "io/HDRThumbnailImage.h"

#include <QList>

class ProgressDelegate;

/// Reads photos with their shooting data: ordinary files as 8-bit images, camera raw files as 16-bit images. Can be
/// used on any thread. Delegates may be null; they can cancel.
class HDRImageReader
{
public:
    static constexpr QSize FixThumbnailSize{325, 325};
    /// The most pixels that a JPEG or TIFF file may have. A damaged file may claim more, which might need all memory.
    static constexpr qint64 mostPixels = 250'000'000;

    /// In stops, for raw files.
    void setExposure(double stops) { m_exposure = stops; }
    double exposure() const { return m_exposure; }

    /// Checks only the name. All other files are treated as raw files.
    static bool isQImageSupportedImageFormats(const QString &path);

    /// Throws an HDRException if the file can't be read completely.
    HDRImage read(const QString &path, ProgressDelegate *delegate = nullptr) const;
    /// Returns images of a raw file with several exposures, but decodes it only once. The exposure times of the images
    /// are in proportion to their brightness.
    static QList<HDRImage> readExposures(const QString &path, const QList<double> &stops, ProgressDelegate *delegate = nullptr);
    /// Returns a thumbnail that fits into `size`. For raw files, this is the embedded one, unless it is tiny.
    HDRThumbnailImage readThumbnail(const QString &path, const QSize &size = FixThumbnailSize, ProgressDelegate *delegate = nullptr) const;

private:
    double m_exposure = 0;
};
