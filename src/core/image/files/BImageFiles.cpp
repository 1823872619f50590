#include "core/image/BImage.h"

#include "core/files/SafeFile.h"
#include "core/image/ConversionKernels.h"
#include "core/image/files/CBufferedJpegCompressor.h"
#include "core/image/files/JpegStreams.h"
#include "core/tiff/tif_qt.h"
#include "core/values/BError.h"
#include "core/values/BString.h"

#include <QDebug>
#include <QFileInfo>
#include <QImage>

#include <limits>

// Reads and writes image files.

namespace {

quint16 *in16Bits(quint8 *row) { return reinterpret_cast<quint16 *>(row); }

/// Stores a row of RGB bytes as row y of an image of any layout.
void storeRgbRow(const quint8 *rgb, BImage &image, int y)
{
    const qsizetype plane = image.stripes[0]->planeBytes;
    quint8 *row = image.scanlines[y];
    if (!image.planar && image.bytesPerChannel == 2)
        ConversionKernels::widen(rgb, in16Bits(row), image.width * 3);
    else if (!image.planar)
        memcpy(row, rgb, image.width * 3);
    else if (image.bytesPerChannel == 2)
        ConversionKernels::widenSeparated(rgb, in16Bits(row), in16Bits(row + plane), in16Bits(row + 2 * plane), image.width);
    else
        ConversionKernels::separate(rgb, row, row + plane, row + 2 * plane, image.width);
}

/// Returns row y as interleaved bytes with one or three channels. Uses `buffer` if the row has to be converted.
const quint8 *bytesOfRow(const BImage &image, int y, std::vector<quint8> &buffer)
{
    const qsizetype plane = image.stripes[0]->planeBytes;
    const int channels = image.channels == 1 ? 1 : 3;
    quint8 *row = image.scanlines[y];
    const bool together = image.channels == channels && (channels == 1 || !image.planar);
    if (together && image.bytesPerChannel == 1)
        return row;
    buffer.resize(size_t(image.width) * channels);
    if (together) {
        ConversionKernels::narrow(in16Bits(row), buffer.data(), image.width * channels);
    } else if (image.planar) {
        if (image.bytesPerChannel == 2)
            ConversionKernels::narrowInterleaved(in16Bits(row), in16Bits(row + plane), in16Bits(row + 2 * plane), buffer.data(), image.width);
        else
            ConversionKernels::interleave(row, row + plane, row + 2 * plane, buffer.data(), image.width);
    } else {
        for (int x = 0; x < image.width; ++x)
            for (int c = 0; c < 3; ++c)
                buffer[3 * x + c] = row[(x * image.channels + c + 1) * image.bytesPerChannel - 1];
    }
    return buffer.data();
}

void printProblem(const QString &name, const QString &problem, BError::eType type)
{
    BError(QStringLiteral("%1: %2").arg(name, problem), type).printMessage();
}

BImage *decodeJpeg(const QString &name, const unsigned char *data, size_t length, int bits, int scaleDenominator, int stripes, bool planar,
                   const volatile bool *cancel)
{
    if (cancel && *cancel)
        return nullptr;
    JpegRowReader reader(data, length, cancel);
    try {
        std::unique_ptr<BImage> image;
        std::vector<quint8> row;
        bool read = reader.open(scaleDenominator);
        if (read) {
            image = std::make_unique<BImage>(stripes, reader.width(), reader.height(), 3, bits / 8, planar, 16);
            row.resize(size_t(reader.width()) * 3);
            read = reader.start();
        }
        for (int y = 0; read && y < reader.height(); ++y) {
            if (cancel && *cancel)
                return nullptr;
            read = reader.readRow(row.data());
            storeRgbRow(row.data(), *image, y);
        }
        read = read && reader.finish();
        if (!reader.problem().isEmpty() && !(cancel && *cancel))
            printProblem(name, (read ? QStringLiteral("the picture is damaged: ") : QString()) + reader.problem(), BError::BadJpegStream);
        return read ? image.release() : nullptr;
    } catch (const BError &error) {
        printProblem(name, error.message(), error.type());
    } catch (const std::bad_alloc &) {
        printProblem(name, QStringLiteral("not enough memory"), BError::BadImageSize);
    }
    return nullptr;
}

bool encodeJpeg(const BImage &image, int quality, CBufferedJpegCompressor &output)
{
    if (image.channels == 2 || image.bytesPerChannel > 2)
        return false;
    JpegWriter writer;
    output.init(writer.jpeg());
    std::vector<quint8> buffer;
    bool written = writer.start(image.width, image.height, image.channels == 1 ? 1 : 3, quality);
    for (int y = 0; written && y < image.height; ++y)
        written = writer.writeRow(bytesOfRow(image, y, buffer));
    written = written && writer.finish();
    if (!written)
        printProblem(QStringLiteral("JPEG"), writer.problem(), BError::UnsupportedFormat);
    return written;
}

}

BImage *BImage::loadJpeg(const BString &path, int bits, int scaleDenominator, int stripes, bool planar, const volatile bool *cancel)
{
    if (path.isEmpty())
        return nullptr;
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly | QIODevice::Unbuffered)) {
        printProblem(path, file.errorString(), BError::CannotOpen);
        return nullptr;
    }
    // Other files may be huge, so don't read them completely just to reject them.
    unsigned char start[2] = {};
    const bool isJpeg = file.read(reinterpret_cast<char *>(start), 2) == 2 && start[0] == 0xff && start[1] == 0xd8;
    if (!isJpeg || file.size() > std::numeric_limits<int>::max()) {
        printProblem(path, QStringLiteral("not a JPEG file"), BError::UnsupportedFormat);
        return nullptr;
    }
    file.seek(0);
    const QByteArray content = file.read(file.size());
    if (content.size() != file.size()) {
        printProblem(path, file.errorString(), BError::ReadFailed);
        return nullptr;
    }
    return decodeJpeg(path, reinterpret_cast<const unsigned char *>(content.constData()), size_t(content.size()), bits, scaleDenominator,
                      stripes, planar, cancel);
}

BImage *BImage::loadJpegMemory(const unsigned char *data, int length, int bits, int scaleDenominator, int stripes, bool planar,
                               const volatile bool *cancel)
{
    if (!data || length <= 0)
        return nullptr;
    return decodeJpeg(QStringLiteral("JPEG in memory"), data, size_t(length), bits, scaleDenominator, stripes, planar, cancel);
}

BImage *BImage::loadPng(const char *, int)
{
    return nullptr;
}

unsigned char *BImage::saveJpegMemory(int quality, bool, int &size) const
{
    CBufferedJpegCompressor output;
    if (!encodeJpeg(*this, quality, output))
        return nullptr;
    size = output.size();
    auto *data = new unsigned char[size];
    output.serializeData(data);
    return data;
}

bool BImage::saveJpeg(const BString &path, int quality, bool) const
{
    CBufferedJpegCompressor output;
    if (!encodeJpeg(*this, quality, output))
        return false;
    SafeFile file(path);
    if (!file.open()) {
        qDebug("Jpeg Open Failed\n");
        return false;
    }
    if (output.writeOutput(file) != output.size() || !file.commit()) {
        qDebug("Jpeg write failed\n");
        return false;
    }
    return true;
}

bool BImage::savePng(const BString &path) const
{
    QImage image;
    convertToImage(image);
    SafeFile file(path);
    return !image.isNull() && file.open() && image.save(&file, "PNG") && file.commit();
}

bool BImage::saveTiff(const QString &wantedPath) const
{
    const QString suffix = QFileInfo(wantedPath).suffix().toLower();
    const QString path = suffix == QLatin1String("tif") || suffix == QLatin1String("tiff") ? wantedPath : wantedPath + QLatin1String(".tiff");
    try {
        SafeFile file(path);
        if (!file.open())
            throw BError(QStringLiteral("Error opening file for writing: %1").arg(path), BError::CannotOpen);
        const std::unique_ptr<TIFF, decltype(&TIFFClose)> tiff(openTiffOver(file, path.toLocal8Bit().constData(), "w"), TIFFClose);
        if (!tiff)
            throw BError(QStringLiteral("Error opening TIFF for writing: %1").arg(path), BError::CannotOpenTiff);
        TIFFSetField(tiff.get(), TIFFTAG_IMAGEWIDTH, width);
        TIFFSetField(tiff.get(), TIFFTAG_IMAGELENGTH, height);
        TIFFSetField(tiff.get(), TIFFTAG_BITSPERSAMPLE, 8 * bytesPerChannel);
        TIFFSetField(tiff.get(), TIFFTAG_SAMPLESPERPIXEL, channels);
        TIFFSetField(tiff.get(), TIFFTAG_PLANARCONFIG, PLANARCONFIG_CONTIG);
        TIFFSetField(tiff.get(), TIFFTAG_PHOTOMETRIC, channels < 3 ? PHOTOMETRIC_MINISBLACK : PHOTOMETRIC_RGB);
        TIFFSetField(tiff.get(), TIFFTAG_COMPRESSION, COMPRESSION_NONE);
        TIFFSetField(tiff.get(), TIFFTAG_ORIENTATION, ORIENTATION_TOPLEFT);
        TIFFSetField(tiff.get(), TIFFTAG_ROWSPERSTRIP, 1);
        TIFFSetField(tiff.get(), TIFFTAG_SAMPLEFORMAT, bytesPerChannel == 4 ? SAMPLEFORMAT_IEEEFP : SAMPLEFORMAT_UINT);

        const qsizetype plane = stripes[0]->planeBytes;
        const int pixelBytes = channels * bytesPerChannel;
        std::vector<quint8> row(size_t(width) * pixelBytes);
        for (int y = 0; y < height; ++y) {
            for (int c = 0; c < channels; ++c)
                for (int x = 0; x < width; ++x)
                    memcpy(&row[x * pixelBytes + c * bytesPerChannel], scanlines[y] + c * plane + x * nextPixel * bytesPerChannel, bytesPerChannel);
            if (TIFFWriteScanline(tiff.get(), row.data(), unsigned(y), 0) != 1)
                throw BError(QStringLiteral("Error writing TIFF scanline."), BError::CannotWriteTiffLine);
        }
        // Flush first, because the TIFF directory is written last, and TIFFClose() reports no errors.
        if (!TIFFFlush(tiff.get()) || !file.commit())
            throw BError(QStringLiteral("Error writing %1: %2").arg(path, file.problem()), BError::CannotWriteTiffLine);
        return true;
    } catch (const BError &error) {
        error.printMessage();
        return false;
    }
}

void BImage::dump(const char *name) const
{
    if (!name || !data8)
        return;
    const int paddedWidth = width + 2 * pad, paddedHeight = height + 2 * padLines;
    const QString path = QString::asprintf("%s_%ibit_%ix%i_%ichan_%s.raw", name, bytesPerChannel == 2 ? 16 : 8, paddedWidth, paddedHeight,
                                           channels, planar ? "planar" : "interleaved");
    QFile file(path);
    if (file.open(QIODevice::WriteOnly)) {
        const int parts = planar ? channels : 1;
        const qint64 length = qint64(paddedWidth) * bytesPerChannel * (planar ? 1 : channels);
        for (int part = 0; part < parts; ++part)
            for (int row = 0; row < paddedHeight; ++row)
                file.write(reinterpret_cast<const char *>(paddedRow(row) + part * planeBytes), length);
    }
    qDebug("Dumped BImage %s", qPrintable(path));
}
