#pragma once

#include <QPolygonF>
#include <QSize>

class OptionList;

/// A crop with the values of its options. `width` and `height` are in units of `scale` pixels: units of the aspect
/// ratio, or pixels if the user wants an exact size.
struct CropFit
{
    double width = 3, height = 2;
    double left = -1, top = -1; ///< as fractions of the rotated picture's size
    double scale = 1;
    double percent = 1;         ///< the part of the picture's side that the crop's longer side covers; 1 for all of it
    bool isExactSize = false;
    bool isMirrored = false;    ///< the picture is mirrored after the rotation
    /// The crop's size before a rotation made it smaller: its scale, or for an exact size its width. -1 if there is
    /// none. The crop grows back to this size as soon as there is room.
    double remembered = -1;
    QPointF centre{-1, -1}; ///< in the picture before the rotation

    /// True if the photo has a crop, or one that is switched off.
    static bool isSet(const OptionList &options);
    /// Returns the crop that is shown in a picture of this size. If no crop is on, that is the whole picture.
    static CropFit shown(const OptionList &options, QSize picture);
    /// Returns the size in pixels of the rotated picture. Empty if the options make no crop.
    static QSizeF pixelSize(const OptionList &options, QSizeF turned);

    /// Returns the crop after a rotation by `radians`. It gets smaller if there isn't enough room around its centre.
    CropFit inTurnedPicture(QSize picture, double radians) const;
    /// True if the crop contains areas beside the rotated picture.
    bool showsCorners(QSize picture, double radians) const;
    /// True if the crop leaves nothing of the picture out. Only for pictures without a rotation.
    bool isWhole(QSize picture) const;
    void store(OptionList &options, bool isOn) const;

    /// Returns the corners of a picture after a rotation by `radians`, beginning with the upper left one.
    static QPolygonF turnedOutline(QSize picture, double radians);
    /// Returns the largest scale at which a crop of this shape fits into the middle of the rotated picture.
    static double largestScale(QSizeF shape, QSize picture, double radians);
};
