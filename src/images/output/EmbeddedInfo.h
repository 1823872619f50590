#pragma once

#include <QString>

/// What a file is to say about its picture.
struct EmbeddedInfo
{
    int dpi = 0;         ///< 0: none is written
    QString profilePath; ///< that of the pixels, whether the file has it or not
    bool profile = false, exif = false, xmp = false, iptc = false;
    bool copyright = true;
    bool programName = true; ///< else it becomes a photo like the user's own
};
