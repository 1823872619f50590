#include "Asset/sidecar/Shot.h"

#include "metadata/ExifList.h"
#include "options/texts/BModulator.h"

#include <QRegularExpression>

Shot shotOf(const ExifList &exif)
{
    const auto text = [&exif](const ExifField<QString> &field) { return exif.get(field).simplified(); };
    const QString taken = text(ExifFields::originalDateTime);
    static const QRegularExpression trailingZeros(QStringLiteral("(?<=.)0+$"));
    // In files without this date, the field contains the date of the last change
    const bool isOwnDate = taken != text(ExifFields::dateTime) || exif.get(ExifFields::exposureTime) > 0;
    return {text(ExifFields::model).toCaseFolded(), isOwnDate ? BModulator().exifToSQLDate(taken, {}) : QString(), exif.get(ExifFields::pixelCheck),
            exif.held(ExifFields::subSecTimeOriginal) ? text(ExifFields::subSecTimeOriginal).remove(trailingZeros) : QString()};
}

bool haveOneFraction(const Shot &one, const Shot &two)
{
    return one.fraction.startsWith(two.fraction) || two.fraction.startsWith(one.fraction);
}

ShotMatch comparePhotos(const Shot &one, const Shot &two)
{
    if (!one.pixels.isEmpty() && one.pixels == two.pixels)
        return ShotMatch::Same; // the user may have corrected the camera or the time
    if (!one.camera.isEmpty() && !two.camera.isEmpty() && one.camera != two.camera)
        return ShotMatch::Another;
    if (one.taken.isEmpty() || two.taken.isEmpty())
        return ShotMatch::Unknown;
    return one.taken == two.taken && haveOneFraction(one, two) ? ShotMatch::Same : ShotMatch::Another;
}

QString nameOf(const Shot &shot)
{
    return shot.pixels.isEmpty() ? QString() : QStringList{shot.camera, shot.taken, shot.pixels, shot.fraction}.join(u'|');
}

bool areTwoPhotos(const QString &name, const QString &other)
{
    const auto shot = [](const QStringList &parts) { return Shot{parts.value(0), parts.value(1), parts.value(2), parts.value(3)}; };
    return !name.isEmpty() && !other.isEmpty() && comparePhotos(shot(name.split(u'|')), shot(other.split(u'|'))) == ShotMatch::Another;
}
