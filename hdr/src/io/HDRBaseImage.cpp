/*
 * Fills in the shooting data, and manages attributes that copies of an image share. Reading goes
 * through attributes(), which also works for an image that has none; changes go through
 * ownAttributes(), which first separates the image from its copies.
 */
#include "io/HDRBaseImage.h"

#include "core/values/ShownTexts.h"
#include "io/MetaData.h"

#include <QCoreApplication>

void HDRBaseImageAttributes::setMetaData(const MetaData &data)
{
    exif.isoSpeed = data.isoSpeed;
    exif.iso = QString::number(data.isoSpeed);
    exif.dateTimeValue = data.dateTime;
    exif.dataTime = data.dateTime.toString(QStringLiteral("yyyy-MM-dd HH:mm:ss"));
    exif.exifMake = QString::fromLatin1(data.make);
    exif.shutterSpeedEx = data.exposureTime;
    exif.shutterSpeed = exposureTimeText(data.exposureTime);
    exif.exposureValue = data.exposureBias;
    exif.exposure = exposureBiasText(data.exposureBiasNumerator, data.exposureBiasDenominator);
    // A bias of 0/10 counts as known because of its denominator. With 0/0 the flag keeps its
    // value, as this line never clears it.
    hasExposure |= data.exposureBiasNumerator != 0 || data.exposureBiasDenominator != 0;
    exif.transltedExposureTime = data.translatedExposureTime;
    exif.fStop = data.fNumber;
    exif.numberOfFStop = fNumberText(data.fNumber);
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
    // attributes() serves both cases: it gives the defaults if there are none yet, and otherwise
    // the shared ones to copy.
    if (!m_attributes || m_attributes.use_count() > 1)
        m_attributes = std::make_shared<HDRBaseImageAttributes>(attributes());
    return *m_attributes;
}
