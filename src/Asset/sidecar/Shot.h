#pragma once

#include <QString>

class ExifList;

/// The properties that distinguish a photo from others with the same file name. Unknown ones are empty.
struct Shot
{
    QString camera, taken, pixels; ///< `pixels`: see CameraReader::pixelCheck()
    QString fraction;              ///< of the second in `taken`
};

enum class ShotMatch { Same, Another, Unknown };

Shot shotOf(const ExifList &exif);
/// Tells whether a file still contains the same photo: either the pixels are equal, or the camera and the time. To
/// compare a raw file with its JPEG, call compareShots().
ShotMatch comparePhotos(const Shot &one, const Shot &two);
/// True if the fractions of the second agree. Some files contain only tenths, or no fraction.
bool haveOneFraction(const Shot &one, const Shot &two);

/// Returns the shot as text, by which a sidecar identifies its photo. Empty if the pixels are unknown.
QString nameOf(const Shot &shot);
/// True if two results of nameOf() certainly belong to different photos, see comparePhotos().
bool areTwoPhotos(const QString &name, const QString &other);

/// Identifies the photo and version in a finished picture, see hiddenNameIn(). All values but the pixels are 16-bit
/// checksums, which many photos share. So they reveal neither the photo's name nor when it was taken.
struct HiddenName
{
    HiddenName() = default;
    /// `version`: a number that identifies the version. `format`: the template for the picture's name.
    HiddenName(const Shot &shot, const QString &photo, qint64 version, const QString &format);
    explicit HiddenName(const QString &text);
    QString text() const;
    static QString pathChecksum(const QString &photo);
    static QString versionChecksum(qint64 version);

    QString pixels;  ///< as in Shot
    QString taken;   ///< camera and time; empty if the file's name isn't from a camera
    QString path;
    QString version; ///< empty in pictures from earlier builds
    QString format;  ///< also empty in these
};

/// Tells whether two pictures show the same photo, which may have been retouched in place. Unknown: it can only be the
/// same photo if it was also moved or renamed.
ShotMatch comparePhotos(const HiddenName &one, const HiddenName &two);
