#include "cameras/readers/CameraReaderFactory.h"

#include "cameras/readers/JpegReader.h"
#include "cameras/readers/RawReader.h"
#include "cameras/readers/TiffReader.h"
#include "core/files/FileUtils.h"
#include "core/files/ImageFormats.h"
#include "core/tiff/TiffChecks.h"
#include "core/tiff/Tiffer.h"

/// Returns the first directory of a TIFF-like file. Only valid while `file` exists.
static std::optional<TiffDirectory> firstDirectory(QFile &file)
{
    const Tiffer tiffer(openRegularFile(file) ? &file : nullptr);
    return tiffer.isValid() ? tiffer.directory(tiffer.firstOffset()) : std::nullopt;
}

static bool isPentaxOrSamsung(QFile &file)
{
    const std::optional<TiffDirectory> directory = firstDirectory(file);
    const QByteArray make = directory ? directory->text(271).toLower() : QByteArray();
    return (make.contains("pentax") || make.contains("samsung")) && !make.contains("pentax ricoh");
}

/// True for raw files of early cameras, which have the extension ".TIF".
static bool isCanonRawTiff(QFile &file)
{
    const std::optional<TiffDirectory> directory = firstDirectory(file);
    if (!directory || !directory->text(271).toLower().startsWith("canon") || directory->text(272).isEmpty())
        return false;
    const Tiffer tiffer(&file);
    const std::optional<TiffDirectory> exif = tiffer.subDirectory(*directory, 34665);
    const QByteArray note = exif ? exif->entry(37500).bytes() : QByteArray();
    const std::optional<qint64> data = directory->integer(273);
    return validateTIFFDirectory(reinterpret_cast<const uchar *>(note.constData()), note.size(), 0, tiffer.source().bigEndian)
        && data && file.seek(*data) && file.read(2) == "\xFF\xD8";
}

static bool fitsFile(const ImageFormat &format, const QString &path, const QString &extension)
{
    QFile file(path);
    switch (format.condition) {
    case ImageFormat::Any: return true;
    case ImageFormat::PentaxOrSamsungMake: return extension != QLatin1String(".DNG") || isPentaxOrSamsung(file);
    case ImageFormat::CanonRawTiff: return extension != QLatin1String(".TIF") || isCanonRawTiff(file);
    }
    return false;
}

static std::unique_ptr<CameraReader> makeReader(const ImageFormat &format, const BString &path)
{
    const QLatin1String name(format.reader);
    if (name == QLatin1String("GenericJpeg"))
        return std::make_unique<JpegReader>(path);
    if (name == QLatin1String("GenericTiff"))
        return std::make_unique<TiffReader>(path);
    return std::make_unique<RawReader>(path);
}

std::unique_ptr<CameraReader> CameraReaderFactory::createCameraReader(const BString &path)
{
    const QString extension = upperExtension(path);
    for (const bool ofOneMaker : {true, false}) {
        for (const ImageFormat &format : imageFormats()) {
            if ((*format.maker != 0) == ofOneMaker && format.hasExtension(extension) && fitsFile(format, path, extension)) {
                auto reader = makeReader(format, path);
                reader->m_qualName = format.reader;
                return reader;
            }
        }
    }
    return nullptr;
}

std::unique_ptr<CameraReader> CameraReaderFactory::createCameraReaderFromQualName(const BString &qualName)
{
    for (const ImageFormat &format : imageFormats()) {
        if (qualName == QLatin1String(format.reader)) {
            auto reader = makeReader(format, {});
            reader->m_qualName = qualName;
            return reader;
        }
    }
    return nullptr;
}

bool CameraReaderFactory::supportedExtension(const BString &fileName)
{
    return isImageFileName(fileName);
}

void CameraReaderFactory::buildExtensionList(QStringList &extensions)
{
    for (const ImageFormat &format : imageFormats()) {
        for (const char *extension : {format.extension, format.extension1}) {
            if (extension && !extensions.contains(QLatin1String(extension)))
                extensions += QLatin1String(extension);
        }
    }
}

void CameraReaderFactory::buildFileFilterList(QStringList &filters)
{
    for (const bool ofOneMaker : {true, false}) {
        for (const ImageFormat &format : imageFormats()) {
            if (format.filter && (*format.maker != 0) == ofOneMaker)
                filters += QObject::tr(format.filter);
        }
    }
    QStringList extensions;
    buildExtensionList(extensions);
    QString all = QObject::tr("All supported image types ( ");
    for (const QString &extension : std::as_const(extensions))
        all += u'*' + extension + QLatin1String(" *") + extension.toLower() + u' ';
    filters += all + u')';
}

void CameraReaderFactory::buildFileTypeList(BString &filters, BString &summary)
{
    QStringList list;
    buildFileFilterList(list);
    summary = list.last();
    filters = list.join(QLatin1String(";;"));
}
