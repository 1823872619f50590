#pragma once

#include "core/tiff/Tiffer.h"

#include <QFile>

/// The EXIF data of a photo's file: of a JPEG, a TIFF, or a raw file that is built like one or holds one.
struct PhotoExif
{
    explicit PhotoExif(const QString &path);

    QFile file; ///< from which the directories read
    const Tiffer tiffer;
    const std::optional<TiffDirectory> main; ///< none when there is no such data, or no file
};
