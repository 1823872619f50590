#pragma once

#include <QPolygonF>
#include <QSize>

class OptionList;

/// A crop as its options say it. Width and height are in units, of which `scale` says how many pixels they are: units of the
/// aspect ratio, or pixels where the user wants an exact size.
struct CropFit
{
    double width = 3, height = 2;
    double left = -1, top = -1; ///< as parts of the turned picture
    double scale = 1;
    double percent = 1;         ///< of the picture's side that the crop's longer one covers
    bool isExactSize = false;
    bool isMirrored = false;    ///< the picture is, after it is turned
    /// What the user had before a rotation made the crop smaller: its scale, or its width where it is exact. The crop grows
    /// back as soon as there is room.
    double remembered = -1;
    QPointF centre{-1, -1}; ///< in the picture before it is turned

    /// Whether the photo has a crop, or had one that was switched off.
    static bool isSet(const OptionList &options);
    /// The crop that is shown in a picture of that size: the whole picture, if no crop is on.
    static CropFit shown(const OptionList &options, QSize picture);
    /// In pixels of a turned picture; empty if the options make no crop.
    static QSizeF pixelSize(const OptionList &options, QSizeF turned);

    /// The crop in a picture of that size, turned by so many radians: as large as it was, or as there is room around its centre.
    CropFit inTurnedPicture(QSize picture, double radians) const;
    /// Whether it holds some of what lies beside such a picture, once that is turned.
    bool showsCorners(QSize picture, double radians) const;
    /// Whether there is nothing to cut off a picture that isn't turned.
    bool isWhole(QSize picture) const;
    void store(OptionList &options, bool isOn) const;

    /// Where the corners of a picture go when it is turned by so many radians, from the upper left one on.
    static QPolygonF turnedOutline(QSize picture, double radians);
    /// How many pixels each unit of a shape can have in the middle of such a picture.
    static double largestScale(QSizeF shape, QSize picture, double radians);
};
