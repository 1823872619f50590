#pragma once

#include <QString>

class ExifList;

/// What tells a photo from others with the same file name. What isn't known is empty.
struct Shot
{
    QString camera, taken, pixels; ///< the last as CameraReader::pixelCheck() tells
    QString fraction;              ///< of the second
};

enum class ShotMatch { Same, Another, Unknown };

Shot shotOf(const ExifList &exif);
/// Whether a file still is the photo that it was: camera and time are equal, or the pixels. For a raw file and its JPEG see compareShots().
ShotMatch comparePhotos(const Shot &one, const Shot &two);
/// Some tell only tenths of a second.
bool haveOneFraction(const Shot &one, const Shot &two);

/// The shot as a text, by which a sidecar names its photo. Empty where the pixels aren't known.
QString nameOf(const Shot &shot);
/// Whether these are surely the names of two photos, by comparePhotos().
bool areTwoPhotos(const QString &name, const QString &other);

/// What a finished picture says of its photo and version, see hiddenNameIn(). All but the pixels are 16-bit checksums, which many photos share. So they don't
/// reveal the photo's name, nor when it was taken.
struct HiddenName
{
    HiddenName() = default;
    /// `birth`: of the version, see EditTimes::birth().
    HiddenName(const Shot &shot, const QString &photo, qint64 birth);
    explicit HiddenName(const QString &text);
    QString text() const;
    static QString versionBorn(qint64 birth);

    QString pixels;  ///< as in Shot
    QString taken;   ///< camera and time, only if the file has a name by a camera
    QString path;
    QString version; ///< empty in pictures by earlier builds
};

/// Whether both stand for one photo, which may have been retouched in its place. Unknown: only if it was moved or renamed as well.
ShotMatch comparePhotos(const HiddenName &one, const HiddenName &two);
