#include "EngineAdapt/IURawDecoderObj.h"

#include "EngineAdapt/CCameraRawObj.h"
#include "EngineAdapt/PhotoExif.h"
#include "core/tiff/NotedColors.h"
#include "io/MetaData.h"

#include <cmath>

namespace {

struct ExifTag
{
    enum : quint16 {
        Make = 271,
        Orientation = 274,
        DateTime = 306,
        ExposureTime = 33434,
        FNumber = 33437,
        ExifDirectory = 34665,
        IsoSpeed = 34855,
        DateTimeOriginal = 36867,
        ExposureBias = 37380,
    };
};

QDateTime timeIn(const TiffDirectory &directory, quint16 tag)
{
    return QDateTime::fromString(QString::fromLatin1(directory.text(tag).left(19)), QStringLiteral("yyyy:MM:dd HH:mm:ss"));
}

void readDirectories(const Tiffer &tiffer, const TiffDirectory &main, MetaData &data)
{
    data.dateTime = timeIn(main, ExifTag::DateTime);
    if (main.contains(ExifTag::Make))
        data.make = main.text(ExifTag::Make);
    data.orientation = int(main.integer(ExifTag::Orientation).value_or(data.orientation));

    const auto exif = tiffer.subDirectory(main, ExifTag::ExifDirectory);
    if (!exif)
        return;
    if (const QDateTime shot = timeIn(*exif, ExifTag::DateTimeOriginal); shot.isValid())
        data.dateTime = shot; // DateTime is the time of the file's last change
    data.isoSpeed = int(exif->integer(ExifTag::IsoSpeed).value_or(data.isoSpeed));
    const auto rational = [&exif](quint16 tag) { return exif->entry(tag).rationals().value(0); };
    if (const double time = rational(ExifTag::ExposureTime).value(); time > 0)
        data.exposureTime = time;
    if (const double number = rational(ExifTag::FNumber).value(); number > 0)
        data.fNumber = number;
    if (exif->contains(ExifTag::ExposureBias)) {
        const TiffRational bias = rational(ExifTag::ExposureBias);
        data.exposureBias = bias.value();
        data.exposureBiasNumerator = int(bias.numerator);
        data.exposureBiasDenominator = int(bias.denominator);
    }
    data.isAdobeRgb = isNotedAsAdobeRgb(tiffer, main).value_or(false);
}

bool readExif(const QString &path, MetaData &data)
{
    const PhotoExif photo(path);
    if (photo.main)
        readDirectories(photo.tiffer, *photo.main, data);
    return photo.main.has_value();
}

}

int IURawDecoderObj::GetRawEXIFData(const QString &path, IURawDecoderObj *decoder, MetaData *data)
{
    if (!readExif(path, *data)) {
        if (!decoder)
            return RAW_UNSUPPORTED;
        if (const int result = decoder->getMetaData(data); result != RAW_OK)
            return result;
    }
    if (data->isoSpeed)
        data->translatedExposureTime = GetTranslatedExposureTime(data->isoSpeed, data->exposureTime, data->fNumber);
    return RAW_OK;
}

IURawDecoderObj *IURawDecoderObj::Create(const wchar_t *path) { return new CCameraRawObj(path); }

void IURawDecoderObj::Release(IURawDecoderObj **object)
{
    if (object)
        delete static_cast<CCameraRawObj *>(*object);
}

const char *IURawDecoderObj::GetDecoderVersion() { return "9.08"; }

double IURawDecoderObj::AdjustISOValue(double iso) { return std::pow(10, std::round(10 * std::log10(iso)) / 10); }

double IURawDecoderObj::CalculateEV(double iso, double exposureTime, double fNumber)
{
    return 3.3219 * std::log10(100 * fNumber * fNumber / (AdjustISOValue(iso) * exposureTime));
}

double IURawDecoderObj::GetTranslatedExposureTime(double iso, double exposureTime, double fNumber)
{
    if (!(iso > 0 && exposureTime > 0 && fNumber > 0))
        return 0;
    return std::exp2(-CalculateEV(iso, exposureTime, fNumber));
}
