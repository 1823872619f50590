#pragma once

#include <QString>

class Tiffer;

/// What a photo says about its lens beyond EXIF's field for the name: mostly in the notes that makers add, each in a form of
/// his own.
struct LensFacts
{
    QString name;
    QString id; ///< the maker's number for it, or numbers
    double shortestFocal = 0;
    double longestFocal = 0;

    static LensFacts read(const Tiffer &exifStream);
};
