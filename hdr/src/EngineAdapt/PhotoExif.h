#pragma once

#include "core/tiff/Tiffer.h"

#include <QFile>

/// The EXIF data of a photo file: a JPEG, a TIFF, or a raw file that has such a structure or contains such a file.
struct PhotoExif
{
    explicit PhotoExif(const QString &path);

    QFile file; ///< the directories read from it
    const Tiffer tiffer;
    const std::optional<TiffDirectory> main; ///< empty if the file doesn't exist or has no EXIF data
};
