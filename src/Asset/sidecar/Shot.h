#pragma once

#include <QString>

class ExifList;

/// What tells a photo from others with the same file name. Texts are empty where that isn't known.
struct Shot
{
    QString camera, taken, pixels; ///< the last as CameraReader::pixelCheck() tells
    QString fraction;              ///< of the second
};

enum class ShotMatch { Same, Another, Unknown };

Shot shotOf(const ExifList &exif);
/// Whether a file of that name is still the same photo.
ShotMatch compare(const Shot &one, const Shot &two);
/// Some tell only tenths of a second.
bool haveOneFraction(const Shot &one, const Shot &two);

/// What the photo's sidecar calls its shot, as another one may come to lie beside it. Empty where the pixels aren't known.
QString nameOf(const Shot &shot);
/// What a finished picture calls its photo. From that nobody learns the photo's name, nor when it was taken.
QString hiddenNameOf(const Shot &shot, const QString &photo);
/// Whether these are surely two shots. Not if either name is empty, or somebody has corrected a time or a camera.
bool areTwoShots(const QString &name, const QString &other);
