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
