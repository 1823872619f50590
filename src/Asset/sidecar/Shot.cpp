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

static QString shortChecksum(const QString &text) { return QString::number(qChecksum(text.toUtf8())); }

HiddenName::HiddenName(const Shot &shot, const QString &photo, qint64 version, const QString &format)
    : pixels(shot.pixels), path(pathChecksum(photo)), version(versionChecksum(version)), format(shortChecksum(format))
{
    // Cameras reuse names such as DSC_0001, so another photo may have had the same path: then the time has to be the
    // same, too. If the user has named the file, it may be the same photo with a corrected time
    static const QRegularExpression ofCamera(QStringLiteral("^[A-Z0-9_]{4}\\d{4}$"));
    if (!shot.taken.isEmpty() && QFileInfo(photo).completeBaseName().contains(ofCamera))
        taken = shortChecksum(shot.camera + shot.taken);
}

HiddenName::HiddenName(const QString &text)
    : pixels(text.section(u'|', 1, 1)), taken(text.section(u'|', 2, 2)), path(text.section(u'|', 3, 3)), version(text.section(u'|', 4, 4)),
      format(text.section(u'|', 5, 5))
{
}

// hiddenNameIn() recognises the text by its leading "|"
QString HiddenName::text() const { return QStringList{QString(), pixels, taken, path, version, format}.join(u'|'); }

QString HiddenName::pathChecksum(const QString &photo) { return shortChecksum(photo); }

QString HiddenName::versionChecksum(qint64 version) { return version ? shortChecksum(QString::number(version)) : QStringLiteral("0"); }

ShotMatch comparePhotos(const HiddenName &one, const HiddenName &two)
{
    if (!one.pixels.isEmpty() && one.pixels == two.pixels)
        return ShotMatch::Same;
    // A scan may get its time only when it is retouched
    if (!one.taken.isEmpty() && !two.taken.isEmpty() && one.taken != two.taken)
        return ShotMatch::Another;
    return one.path == two.path ? ShotMatch::Same : ShotMatch::Unknown;
}
