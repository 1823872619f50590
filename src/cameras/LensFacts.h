#pragma once

#include <QString>

class Tiffer;

/// A photo's data about its lens, except EXIF's field for the name. Mostly from maker notes, whose formats differ.
struct LensFacts
{
    QString name;
    QString id; ///< the maker's number for the lens, or several numbers
    double shortestFocal = 0;
    double longestFocal = 0;

    static LensFacts read(const Tiffer &exifStream);
};
