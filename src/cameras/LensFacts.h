#pragma once

#include <QString>

class Tiffer;

/// What a photo says about its lens: in EXIF's own fields, or in the notes that makers add in forms of their own.
struct LensFacts
{
    QString name;
    QString id; ///< the maker's number for it, or numbers
    double shortestFocal = 0;
    double longestFocal = 0;

    static LensFacts read(const Tiffer &exifStream);
};
