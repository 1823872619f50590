#include "Asset/sidecar/Shot.h"

#include "metadata/ExifList.h"
#include "options/texts/BModulator.h"

#include <QFileInfo>
#include <QRegularExpression>

Shot shotOf(const ExifList &exif)
{
    const auto text = [&exif](const ExifField<QString> &field) { return exif.get(field).simplified(); };
    const QString taken = text(ExifFields::originalDateTime);
    static const QRegularExpression trailingZeros(QStringLiteral("(?<=.)0+$"));
    // Where a file has no such date, its last change stands there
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
        return ShotMatch::Same; // somebody may have corrected its camera or its time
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

QString hiddenNameOf(const Shot &shot, const QString &photo)
{
    const auto checksum = [](const QString &text) { return QString::number(qChecksum(text.toUtf8())); }; // many others have the same
    // Cameras count anew, as by DSC_0001, so a file's place may have been another photo's. Who gives names himself wants the pictures to follow them
    static const QRegularExpression ofCamera(QStringLiteral("^[A-Z0-9_]{4}\\d{4}$"));
    const bool isCounted = QFileInfo(photo).completeBaseName().contains(ofCamera);
    const QString moment = isCounted && !shot.taken.isEmpty() ? checksum(shot.camera + shot.taken) : QString();
    return QStringList{QString(), shot.pixels, moment, checksum(photo)}.join(u'|'); // begins with "|", by which hiddenNameIn() knows it
}

ShotMatch compareHiddenNames(const QString &one, const QString &other)
{
    constexpr int pixels = 1, moment = 2, path = 3;
    const QStringList here = one.split(u'|'), there = other.split(u'|');
    const auto areKnown = [&](int part) { return !here.value(part).isEmpty() && !there.value(part).isEmpty(); };
    if (!areKnown(path) || (areKnown(pixels) && here[pixels] == there[pixels]))
        return ShotMatch::Same;
    if (areKnown(moment) && here[moment] != there[moment]) // a scan may get its time only when it is retouched
        return ShotMatch::Another;
    return here[path] == there[path] ? ShotMatch::Same : ShotMatch::Unknown;
}
