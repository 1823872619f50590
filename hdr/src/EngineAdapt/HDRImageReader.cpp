#include "EngineAdapt/HDRImageReader.h"

#include "EngineAdapt/IURawDecoderObj.h"
#include "EngineAdapt/ImageConversion.h"
#include "base/HDRException.h"
#include "base/Rows.h"
#include "core/files/FileUtils.h"
#include "core/image/files/JpegStreams.h"
#include "io/MetaData.h"

#include <QColorSpace>
#include <QFileInfo>
#include <QImageReader>
#include <QTransform>

#include <array>
#include <cstring>

namespace {

/// A file for Qt's image readers, from which no more can be read once the delegate is cancelled.
class CancellableFile : public QFile
{
public:
    CancellableFile(const QString &path, const ProgressDelegate *delegate) : QFile(path), m_delegate(delegate) {}

protected:
    qint64 readData(char *data, qint64 length) override
    {
        return m_delegate && m_delegate->isCancelled() ? -1 : QFile::readData(data, length);
    }

private:
    const ProgressDelegate *m_delegate;
};

void throwIfCancelled(const ProgressDelegate *delegate)
{
    if (delegate)
        delegate->throwIfCancelled();
}

/// Throws if reading has failed, for example because the disk was removed.
void throwIfReadFailed(const QFile &file)
{
    if (file.error() == QFileDevice::ReadError)
        throw IOException(file.errorString());
}

/// Throws if the file can't be opened. Otherwise, the user would be told that its format is unknown.
void checkReadable(const QString &path)
{
    QFile file(path);
    if (!file.exists())
        throw IOException(QObject::tr("File Not Found"));
    if (!openRegularFile(file))
        throw IOException(file.errorString());
    file.getChar(nullptr);
    throwIfReadFailed(file);
}

/// Owns a decoder object, which stops when the delegate is cancelled.
class RawFile
{
public:
    RawFile(const QString &path, const ProgressDelegate *delegate)
        : RawFile(IURawDecoderObj::Create(path.toStdWString().c_str()), path, delegate)
    {
    }
    ~RawFile() { IURawDecoderObj::Release(&m_decoder); }
    RawFile(const RawFile &) = delete;
    RawFile &operator=(const RawFile &) = delete;

    void convert(bool halfSize, bool fast)
    {
        RawDecodeParam param = parameters();
        param.halfSize = halfSize;
        param.fastInterpolation = fast;
        m_decoder->SetDecodeParam(param);
        check(m_decoder->UnpackFile(), QT_TRANSLATE_NOOP("QObject", "Unsupported Format"));
        check(m_decoder->ConvertRawToRGB(), QT_TRANSLATE_NOOP("QObject", "Invalid Data"));
    }

    /// Returns the image that convert() has created. Can be called only once: for more images, make a clone first.
    HDRImage image(double exposure)
    {
        RawDecodeParam param = parameters();
        param.exposure = exposure;
        m_decoder->SetDecodeParam_Exposure(param);

        HDRImage image;
        SRawDecodeCB callbacks{};
        callbacks.structSize = sizeof callbacks;
        callbacks.rgbOrder = 1;
        callbacks.userData = &image;
        callbacks.createCB = [](void *image, int width, int height, int) {
            auto &target = *static_cast<HDRImage *>(image);
            target = HDRImage(width, height, HDRFormatRGB161616);
            return int(!target.isNull());
        };
        callbacks.getRowCB = [](void *image, unsigned char *&row, int y) {
            row = static_cast<HDRImage *>(image)->scanLine(y);
            return 1;
        };
        callbacks.releaseRowCB = [](void *, unsigned char *&, int) { return 1; };
        check(m_decoder->GetDecodedImage(callbacks), QT_TRANSLATE_NOOP("QObject", "Invalid Data"));

        HDRBaseImageAttributes &attributes = image.ownAttributes();
        MetaData data;
        if (IURawDecoderObj::GetRawEXIFData(m_path, m_decoder, &data) == RAW_OK) {
            data.exposureBias = exposure;
            attributes.setMetaData(data);
            const double factor = m_decoder->GetExposureFactor();
            attributes.exif.shutterSpeedEx *= factor;
            attributes.exif.transltedExposureTime *= factor;
        }
        attributes.filePath = m_path;
        attributes.isDamaged = m_decoder->GetDataErrorCount() > 0;
        if (attributes.isDamaged)
            checkReadable(m_path); // throws if the disk was removed
        attributes.exif.brightnessMean = m_decoder->GetMeanBrightness();
        return image;
    }

    std::unique_ptr<RawFile> clone() const
    {
        IURawDecoderObj *clone = m_decoder->Clone();
        if (!clone)
            throw OutOfMemoryException();
        return std::unique_ptr<RawFile>(new RawFile(clone, m_path, m_delegate));
    }

    /// Null if the file doesn't contain one.
    QImage thumbnail()
    {
        char *bytes = nullptr;
        unsigned length = 0;
        ThumbnailFormat format = THUMB_NONE;
        const int result = m_decoder->GetThumbnail(&bytes, &length, &format);
        if (result == RAW_OUT_OF_MEMORY || result == RAW_ABORTED)
            check(result, "");
        return result == RAW_OK && format == THUMB_JPEG ? QImage::fromData(reinterpret_cast<uchar *>(bytes), int(length), "JPG") : QImage();
    }

private:
    RawFile(IURawDecoderObj *decoder, const QString &path, const ProgressDelegate *delegate)
        : m_decoder(decoder), m_path(path), m_delegate(delegate)
    {
        if (delegate)
            m_decoder->SetStopped([delegate] { return delegate->isCancelled(); });
    }

    RawDecodeParam parameters() const
    {
        RawDecodeParam param{};
        param.structSize = sizeof param;
        m_decoder->InitDecodeParam(param);
        return param;
    }

    static void check(int result, const char *failure)
    {
        if (result == RAW_ABORTED)
            throw CancellationException();
        if (result == RAW_OUT_OF_MEMORY)
            throw OutOfMemoryException();
        if (result != RAW_OK)
            throw HDRException(QObject::tr(failure));
    }

    IURawDecoderObj *m_decoder;
    const QString m_path;
    const ProgressDelegate *const m_delegate;
};

MetaData metaDataOf(const QString &path, HDRBaseImageAttributes &attributes)
{
    MetaData data;
    if (IURawDecoderObj::GetRawEXIFData(path, nullptr, &data) == RAW_OK)
        attributes.setMetaData(data);
    return data;
}

/// Converts the image according to the file's profile, or to the camera's metadata. Uses all cores, because Qt alone
/// takes a second for a large photo.
QImage toSrgb(QImage image, const MetaData &data, ProgressDelegate *delegate)
{
    const bool hasProfile = image.colorSpace().isValid();
    if (!hasProfile && !data.isAdobeRgb)
        return image;
    const QColorSpace colours = hasProfile ? image.colorSpace() : QColorSpace::AdobeRgb;
    const QColorTransform transform = colours.transformationToColorSpace(QColorSpace::SRgb);
    if (transform.isIdentity())
        return image;
    image.convertTo(image.depth() == 64 ? QImage::Format_RGBX64 : QImage::Format_RGB888);
    uchar *const bits = image.bits();
    const qsizetype stride = image.bytesPerLine(), used = qsizetype(image.width()) * image.depth() / 8;
    parallelRows(image.height(), delegate, [&, width = image.width(), format = image.format()](int first, int end) {
        QImage band(bits + stride * first, width, end - first, stride, format);
        band.applyColorTransform(transform);
        for (int y = first; y < end; ++y)
            std::memmove(bits + stride * y, band.constScanLine(y - first), size_t(used));
    });
    return image;
}

QImage turned(const QImage &image, int orientation)
{
    const int angle = orientation == 6 ? 90 : orientation == 8 ? 270 : orientation == 3 ? 180 : 0;
    return angle ? image.transformed(QTransform().rotate(angle)) : image;
}

HDRImage imageFrom(const QImage &source)
{
    const QImage picture = source.convertToFormat(QImage::Format_RGB888);
    if (picture.isNull())
        throw OutOfMemoryException();
    HDRImage image;
    image.realloc(picture.width(), picture.height(), HDRFormatRGB888);
    for (int y = 0; y < picture.height(); ++y)
        std::memcpy(image.scanLine(y), picture.constScanLine(y), size_t(picture.width()) * 3);
    return image;
}

/// Uses libjpeg, because it reports incomplete and damaged files. Qt shows grey areas instead.
HDRImage readJpeg(const QString &path, const ProgressDelegate *delegate, QColorSpace &colours)
{
    QFile file(path);
    if (!openWholeFile(file, largestPhoto))
        throw IOException(QObject::tr("Load Image Failed"));
    QByteArray bytes; // not mapped, because a card may be removed meanwhile
    bytes.reserve(file.size());
    for (QByteArray part; !(part = file.read(1 << 20)).isEmpty(); bytes += part)
        throwIfCancelled(delegate);
    throwIfReadFailed(file);
    JpegRowReader reader(reinterpret_cast<const uchar *>(bytes.constData()), size_t(bytes.size()), nullptr);
    if (!reader.open(1) || qint64(reader.width()) * reader.height() > HDRImageReader::mostPixels)
        throw IOException(QObject::tr("Load Image Failed"));
    if (const QByteArray profile = reader.colourProfile(); !profile.isEmpty())
        colours = QColorSpace::fromIccProfile(profile);
    HDRImage image;
    image.realloc(reader.width(), reader.height(), HDRFormatRGB888);
    bool succeeded = reader.start();
    for (int y = 0; succeeded && y < image.height(); ++y) {
        if (y % 16 == 0)
            throwIfCancelled(delegate);
        succeeded = reader.readRow(image.scanLine(y)) && !reader.isDamaged();
    }
    if (!succeeded)
        throw IOException(QObject::tr("Load Image Failed"));
    return image;
}

/// With a box, the image may be reduced, but it is still larger than the box.
QImage readByQt(const QString &path, const ProgressDelegate *delegate, const QSize &box = {})
{
    CancellableFile file(path, delegate);
    QImageReader reader(&file);
    const QSize whole = reader.size();
    if (!box.isEmpty() && whole.width() > 2 * box.width() && whole.height() > 2 * box.height())
        reader.setScaledSize(whole.scaled(2 * box, Qt::KeepAspectRatioByExpanding));
    const QImage picture = reader.read();
    throwIfCancelled(delegate);
    if (picture.isNull() && reader.error() == QImageReader::FileNotFoundError)
        throw IOException(QObject::tr("File Not Found"));
    throwIfReadFailed(file);
    return picture;
}

bool isJpeg(const QString &path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) && file.read(3) == "\xff\xd8\xff";
}

HDRImage readRaw(const QString &path, double exposure, const ProgressDelegate *delegate, bool halfSize = false, bool fast = false)
{
    RawFile file(path, delegate);
    file.convert(halfSize, fast);
    return file.image(exposure);
}

}

bool HDRImageReader::isQImageSupportedImageFormats(const QString &path)
{
    static constexpr std::array extensions = {"gif", "jpg", "jpeg", "jif", "jpe", "mng", "png", "pbm", "pgm", "ppm", "tiff", "tif", "xbm", "xpm", "svg"};
    const QString extension = QFileInfo(path).suffix().toLower();
    return std::any_of(extensions.begin(), extensions.end(), [&](const char *known) { return extension == QLatin1String(known); });
}

HDRImage HDRImageReader::read(const QString &path, ProgressDelegate *delegate) const
{
    checkReadable(path);
    if (!isQImageSupportedImageFormats(path))
        return readRaw(path, m_exposure, delegate);
    HDRImage image;
    QImage picture;
    if (isJpeg(path)) {
        QColorSpace colours;
        image = readJpeg(path, delegate, colours);
        picture = QImage(image.bits(), image.width(), image.height(), image.pixels().bytesPerLine(), QImage::Format_RGB888);
        picture.setColorSpace(colours);
    } else if (picture = readByQt(path, delegate); picture.isNull()) {
        // The raw files of some cameras have the suffix of TIFF.
        return readRaw(path, m_exposure, delegate);
    }
    HDRBaseImage shot;
    const MetaData data = metaDataOf(path, shot.ownAttributes());
    shot.ownAttributes().filePath = path;
    picture = turned(toSrgb(std::move(picture), data, delegate), data.orientation);
    if (picture.constBits() != image.constBits()) // otherwise the pixels of a JPEG were converted in place
        image = imageFrom(picture);
    image.updateAttributesIgnoreSizeAndFormat(shot);
    image.ownAttributes().exif.brightnessMean = calcBrightnessMean(image, delegate);
    return image;
}

QList<HDRImage> HDRImageReader::readExposures(const QString &path, const QList<double> &stops, ProgressDelegate *delegate)
{
    checkReadable(path);
    RawFile file(path, delegate);
    file.convert(false, false);
    QList<HDRImage> images;
    for (const double exposure : stops) {
        throwIfCancelled(delegate);
        images << file.clone()->image(exposure);
    }
    return images;
}

HDRThumbnailImage HDRImageReader::readThumbnail(const QString &path, const QSize &size, ProgressDelegate *delegate) const
{
    checkReadable(path);
    const QSize box = size.width() < 1 || size.height() < 1 ? FixThumbnailSize : size;
    QImage picture;
    const bool isRaw = !isQImageSupportedImageFormats(path);
    if (isRaw) {
        picture = RawFile(path, delegate).thumbnail();
        if (picture.width() < 512 && picture.height() < 512)
            return toThumbnail(readRaw(path, m_exposure, delegate, true, true), box);
    } else {
        picture = readByQt(path, delegate, box);
        if (picture.isNull())
            throw HDRException(QObject::tr("thumbnail read failed"));
    }
    HDRThumbnailImage thumbnail;
    HDRBaseImageAttributes &attributes = thumbnail.ownAttributes();
    const MetaData data = metaDataOf(path, attributes);
    thumbnail.thumbnail = toSrgb(turned(picture, data.orientation).scaled(box, Qt::KeepAspectRatio, Qt::SmoothTransformation), data, delegate);
    const QSize told = isRaw ? picture.size() : thumbnail.thumbnail.size();
    attributes.width = told.width();
    attributes.height = told.height();
    attributes.format = isRaw ? HDRFormatNone : HDRFormatRGB888;
    attributes.filePath = path;
    return thumbnail;
}
