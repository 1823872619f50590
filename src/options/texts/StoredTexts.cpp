// Texts for files and databases: file names, SQL literals, XMP values and GPS positions.
#include "core/files/NameFromText.h"
#include "options/keys/ExifFields.h"
#include "core/values/ShownTexts.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/texts/GpsCoordinate.h"
#include "options/values/ValueText.h"

#include <QDebug>
#include <QRegularExpression>

#include <cmath>
#include <span>

BString BModulator::quoteForSQL(const BString &text) const
{
    return QString(text).replace(u'\'', QLatin1String("''"));
}

BString BModulator::quoteForDirectoryName(const BString &text) const
{
    // These names come from metadata, and must not lead out of the folder in which they are used.
    QStringList levels = nameFromText(text, u"*?<>|\":").split(u'/');
    levels.removeIf([](const QString &level) { return level.trimmed() == QLatin1String(".."); });
    return levels.join(u'/');
}

BString BModulator::quoteForFileName(const BString &text) const
{
    return nameFromText(text);
}

/// In all languages of the program, English first: sidecars contain the label in the language of their program.
static constexpr QStringView colorLabels[] = {u"", u"Red Rot Rouge Rosso Rossa Rood レッド", u"Yellow Gelb Jaune Giallo Gialla Geel イエロー", u"Green Grün Vert Verde Groen グリーン",
                                              u"Blue Blau Bleu Blu Blauw ブルー", u"Purple Violett Lila Violet Viola Paars パープル"};

static constexpr ExifField<QString> rationalTexts[] = {
    ExifFields::exposureTime.exact, ExifFields::fNumber.exact,    ExifFields::aperture.exact, ExifFields::exposureBias.exact,
    ExifFields::focalLength.exact,  ExifFields::brightness.exact, ExifFields::focalX.exact,   ExifFields::focalY.exact,
};
static constexpr ExifField<QString> exifDates[] = {ExifFields::dateTime, ExifFields::originalDateTime, ExifFields::digitizedDateTime};
static constexpr ExifField<QString> subSeconds[] = {ExifFields::subSecTime, ExifFields::subSecTimeOriginal, ExifFields::subSecTimeDigitized};

static bool isOneOf(int id, std::span<const ExifField<QString>> fields)
{
    return std::ranges::find(fields, id, &AnyExifField::id) != fields.end();
}

BString BModulator::xmpString(const QVariant &value, int id, const OptionTable *table) const
{
    const QString text = value.toString();
    if (table == OptionList::s_table) {
        if (id != Options::label.id)
            return text.simplified();
        const int label = value.toInt();
        return label >= 0 && label < int(std::size(colorLabels)) ? colorLabels[label].split(u' ').first().toString() : QString();
    }
    if (!isOneOf(id, rationalTexts))
        return text.simplified();
    const qint64 denominator = text.section(u'/', 1, 1).toLongLong();
    return denominator ? QStringLiteral("%1/%2").arg(text.section(u'/', 0, 0).toLongLong()).arg(denominator)
                       : QStringLiteral("0/1");
}

QVariant BModulator::fromXmpString(const BString &text, int id, int type, const OptionTable *table) const
{
    const bool settings = table == OptionList::s_table;
    if (settings ? id == Options::Date.id : isOneOf(id, exifDates))
        return QString(fromISODateToSQLDate(text));
    if (!settings && isOneOf(id, subSeconds)) {
        const QString digits = subsecToMillisec(text.section(u'.', 1, 1));
        return digits.toInt() ? QVariant(digits) : QVariant();
    }
    if (settings && id == Options::label.id) {
        for (int label = 0; label < int(std::size(colorLabels)); ++label)
            if (colorLabels[label].toString().split(u' ').contains(text, Qt::CaseInsensitive)
                || text.compare(displayString(label, QStringLiteral("label")), Qt::CaseInsensitive) == 0)
                return label;
        return QVariant();
    }
    switch (type) {
    case OptionTable::IntOption: return text.toInt();
    case OptionTable::DoubleOption: return numberFromText(text);
    case OptionTable::BoolOption: return text.compare(QLatin1String("True"), Qt::CaseInsensitive) == 0;
    case OptionTable::StringOption: return text.trimmed();
    }
    qDebug("fromXmpString - invalid option type");
    return false;
}

static constexpr QChar degreeSign(0x02DA);

QString BModulator::xmpLongLatStringToDisplayString(const QString &xmp) const
{
    const std::optional<GpsCoordinate> read = GpsCoordinate::fromXmp(xmp);
    if (!read)
        return QString();
    // Round the whole value, as 59.999 seconds would otherwise be shown as 60.
    const qint64 hundredths = std::llround(read->minutes * 6000) + std::max(0, read->wholeSeconds) * 100;
    return QString::number(read->degrees + hundredths / 360000) + degreeSign + u' '
        + QString::number(hundredths / 6000 % 60) + QLatin1String("' ")
        + shownNumber(double(hundredths % 6000) / 100, 'f', 2) + QLatin1String("\" ") + read->direction;
}

QString BModulator::longLatDisplayStringToXmp(const QString &display) const
{
    // In some languages, the seconds have a decimal comma.
    static const QRegularExpression pattern(
        QStringLiteral("(?<![0-9.,])([0-9]+)%1 ([0-9.,]+)' ([0-9.,]+)\" ([NSEW])").arg(degreeSign));
    if (display.isEmpty())
        return QString();
    const QRegularExpressionMatch match = pattern.match(display);
    if (!match.hasMatch()) {
        qDebug() << "Bad longLat format " << display;
        return QString();
    }
    const auto number = [&](int group) { return numberFromText(match.captured(group).replace(u',', u'.')); };
    return GpsCoordinate::toXmp(match.captured(1).toInt(), number(2) + number(3) / 60, match.captured(4));
}
