#pragma once

#include <QString>

/// The metadata to embed in an output file.
struct EmbeddedInfo
{
    int dpi = 0;         ///< 0: none
    QString profilePath; ///< the profile of the pixels, even if it isn't embedded
    bool profile = false, exif = false, xmp = false, iptc = false;
    bool copyright = true;
    bool programName = true; ///< if false, the program treats the file as one of the user's own photos
};
