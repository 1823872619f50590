#include "io/HDRBaseImage.h"

#include "io/MetaData.h"

#include <QCoreApplication>

namespace {

QString shutterText(double seconds)
{
    if (seconds <= 0)
        return QStringLiteral("0");
    return seconds >= 1 ? QObject::tr("%1 sec").arg(seconds) : QObject::tr("1/%1 sec").arg(qRound64(1 / seconds));
}

/// A whole number, a fraction or both, as cameras show them.
QString biasText(qint64 numerator, qint64 denominator)
{
    const int sign = numerator < 0 ? -1 : 1;
    numerator *= sign;
    if (numerator % 2 == 0 && denominator % 2 == 0) {
        numerator /= 2;
        denominator /= 2;
    }
    QString text;
    if (numerator == 0)
        text = QStringLiteral("0");
    else if (denominator == 1)
        text = QString::number(sign * numerator);
    else if (numerator <= denominator || denominator == 0)
        text = QStringLiteral("%1/%2").arg(sign * numerator).arg(denominator);
    else if (numerator % denominator == 0)
        text = QString::number(sign * (numerator / denominator));
    else
        text = QStringLiteral("%1 %2/%3").arg(sign * (numerator / denominator)).arg(numerator % denominator).arg(denominator);
    return text + QStringLiteral(" EV");
}

}

void HDRBaseImageAttributes::setMetaData(const MetaData &data)
{
    exif.isoSpeed = data.isoSpeed;
    exif.iso = QString::number(data.isoSpeed);
    exif.dateTimeValue = data.dateTime;
    exif.dataTime = data.dateTime.toString(QStringLiteral("yyyy-MM-dd HH:mm:ss"));
    exif.exifMake = QString::fromLatin1(data.make);
    exif.shutterSpeedEx = data.exposureTime;
    exif.shutterSpeed = shutterText(data.exposureTime);
    exif.exposureValue = data.exposureBias;
    exif.exposure = biasText(data.exposureBiasNumerator, data.exposureBiasDenominator);
    hasExposure |= data.exposureBiasNumerator != 0 || data.exposureBiasDenominator != 0;
    exif.transltedExposureTime = data.translatedExposureTime;
    exif.fStop = data.fNumber;
    exif.numberOfFStop = QObject::tr("f/%1").arg(data.fNumber, 0, 'g', 2);
}

const HDRBaseImageAttributes &HDRBaseImage::attributes() const
{
    static const HDRBaseImageAttributes none;
    return m_attributes ? *m_attributes : none;
}

QString HDRBaseImage::damage() const
{
    return attributes().isDamaged ? QObject::tr("The file is damaged: a part of the picture is missing.") : QString();
}

HDRBaseImageAttributes &HDRBaseImage::ownAttributes()
{
    if (!m_attributes || m_attributes.use_count() > 1)
        m_attributes = std::make_shared<HDRBaseImageAttributes>(attributes());
    return *m_attributes;
}
