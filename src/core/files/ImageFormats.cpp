#include "core/files/ImageFormats.h"

#include <algorithm>

static constexpr ImageFormat formats[] = {
    {"DngReader", ".DNG", nullptr, "", QT_TRANSLATE_NOOP("QObject", "DNG RAW files ( *.dng *.DNG )")},
    {"FujiReader", ".RAF", nullptr, "FUJIFILM", QT_TRANSLATE_NOOP("QObject", "Fuji RAW files ( *.raf *.RAF )")},
    {"KodakReader", ".DCR", ".KDC", "Kodak", QT_TRANSLATE_NOOP("QObject", "Kodak RAW files ( *.dcr *.DCR *.kdc *.KDC )")},
    {"MinoltaReader", ".MRW", nullptr, "Minolta Co., Ltd.",
     QT_TRANSLATE_NOOP("QObject", "Minolta RAW files ( *.mrw *.MRW )")},
    {"PanasonicReader", ".RAW", nullptr, "Panasonic", QT_TRANSLATE_NOOP("QObject", "Panasonic RAW files ( *.raw *.RAW )")},
    {"RW2Reader", ".RW2", ".RWL", "Panasonic",
     QT_TRANSLATE_NOOP("QObject", "Panasonic RAW files ( *.rw2 *.RW2 *.rwl *.RWL )")},
    {"SamsungReader", ".SRW", nullptr, "SAMSUNG", QT_TRANSLATE_NOOP("QObject", "Samsung RAW files ( *.srw *.SRW )")},
    {"GenericTiff", ".TIF", ".TIFF", "", QT_TRANSLATE_NOOP("QObject", "Generic TIFF Files ( *.tif *.TIF *.tiff *.TIFF)")},
    {"GenericJpeg", ".JPG", ".JPEG", "", QT_TRANSLATE_NOOP("QObject", "Generic JPEG Files ( *.jpg *.JPG *.jpeg *.JPEG)")},
    {"ARWReader", ".ARW", nullptr, "SONY ", QT_TRANSLATE_NOOP("QObject", "Sony RAW files ( *.arw *.ARW )")},
    {"PefReader", ".PEF", ".DNG", "PENTAX Corporation ",
     QT_TRANSLATE_NOOP("QObject", "Pentax/Samsung RAW files ( *.pef *.PEF )"), ImageFormat::PentaxOrSamsungMake},
    {"PentaxBase", nullptr, nullptr, "", nullptr},
    {"SonyReader", ".SR2", nullptr, "SONY ", QT_TRANSLATE_NOOP("QObject", "Sony RAW files ( *.sr2 *.SR2 )")},
    {"OrfReader", ".ORF", nullptr, "OLYMPUS OPTICAL CO.,LTD",
     QT_TRANSLATE_NOOP("QObject", "Olympus RAW files ( *.orf *.ORF )")},
    {"OlympusReader", nullptr, nullptr, "Olympus", nullptr},
    {"CanonCR2", ".TIF", ".CR2", "Canon", QT_TRANSLATE_NOOP("QObject", "Canon RAW Files ( *.tif *.TIF *.cr2 *.CR2)"),
     ImageFormat::CanonRawTiff},
    {"CanonOld", nullptr, nullptr, "Canon", nullptr},
    {"CanonCRW", ".CRW", nullptr, "Canon", QT_TRANSLATE_NOOP("QObject", "Canon RAW Files ( *.crw *.CRW )")},
    {"NefReader", ".NEF", ".NRW", "NIKON CORPORATION",
     QT_TRANSLATE_NOOP("QObject", "Nikon RAW files ( *.nef *.NEF *.nrw *.NRW)")},
};

std::span<const ImageFormat> imageFormats()
{
    return formats;
}

bool ImageFormat::hasExtension(const QString &suffix) const
{
    return (extension && suffix == QLatin1String(extension)) || (extension1 && suffix == QLatin1String(extension1));
}

QString upperExtension(const QString &fileName)
{
    const qsizetype dot = fileName.lastIndexOf(u'.');
    return dot < 0 ? QString() : fileName.mid(dot).toUpper();
}

bool isImageFileName(const QString &fileName)
{
    const QString extension = upperExtension(fileName);
    return !extension.isEmpty() && std::ranges::any_of(formats, [&](const ImageFormat &format) { return format.hasExtension(extension); });
}

bool isRawFileName(const QString &fileName)
{
    return isImageFileName(fileName) && !QStringList{".JPG", ".JPEG", ".TIF", ".TIFF"}.contains(upperExtension(fileName));
}
