#include "cameras/readers/TiffThumbnail.h"

#include "cameras/ReducedJpeg.h"
#include "core/tiff/tif_qt.h"

#include <QIODevice>

#include <lcms2.h>

#include <memory>
#include <vector>

static constexpr int thumbnailSide = 255;

/// Adds a row's samples to the sums of the small picture's columns. `step`: the distance of two pixels in samples.
template <class Sample>
static void addRow(const void *row, int step, int channel, int count, int factor, quint64 *sums)
{
    const auto *sample = static_cast<const Sample *>(row);
    constexpr int toWord = sizeof(Sample) == 1 ? 257 : 1;
    for (int x = 0; x < count; ++x, sample += step)
        sums[x / factor * 3 + channel] += quint64(*sample) * toWord;
}

static void toSrgb(const QByteArray &profile, const std::vector<quint16> &words, uchar *bytes)
{
    const std::unique_ptr<void, decltype(&cmsCloseProfile)> from(
        profile.isEmpty() ? nullptr : cmsOpenProfileFromMem(profile.constData(), cmsUInt32Number(profile.size())), cmsCloseProfile);
    const std::unique_ptr<void, decltype(&cmsCloseProfile)> to(cmsCreate_sRGBProfile(), cmsCloseProfile);
    const std::unique_ptr<void, decltype(&cmsDeleteTransform)> transform(
        from ? cmsCreateTransform(from.get(), TYPE_RGB_16, to.get(), TYPE_RGB_8, INTENT_PERCEPTUAL, 0) : nullptr, cmsDeleteTransform);
    if (transform)
        cmsDoTransform(transform.get(), words.data(), bytes, cmsUInt32Number(words.size() / 3));
    else
        std::transform(words.begin(), words.end(), bytes, [](quint16 word) { return uchar(word / 257); });
}

QByteArray tiffThumbnail(QIODevice &file, const QByteArray &profile)
{
    file.seek(0);
    const std::unique_ptr<TIFF, decltype(&TIFFClose)> tiff(openTiffOver(file, "thumbnail", "r"), TIFFClose);
    quint32 width = 0, height = 0;
    quint16 bits = 0, channels = 0, planes = PLANARCONFIG_CONTIG;
    if (!tiff || !TIFFGetField(tiff.get(), TIFFTAG_IMAGEWIDTH, &width) || !TIFFGetField(tiff.get(), TIFFTAG_IMAGELENGTH, &height)
        || !TIFFGetFieldDefaulted(tiff.get(), TIFFTAG_BITSPERSAMPLE, &bits) || !TIFFGetFieldDefaulted(tiff.get(), TIFFTAG_SAMPLESPERPIXEL, &channels)
        || !TIFFGetFieldDefaulted(tiff.get(), TIFFTAG_PLANARCONFIG, &planes) || TIFFIsTiled(tiff.get()) || channels < 3 || (bits != 8 && bits != 16))
        return {};
    const int factor = int((std::max(width, height) + thumbnailSide - 1) / thumbnailSide);
    const int columns = int(width) / factor, rows = int(height) / factor;
    if (columns == 0 || rows == 0)
        return {};

    std::vector<quint64> sums(size_t(columns + 1) * 3 * size_t(rows)); // with a column for the remaining pixels
    const auto rowSize = size_t(TIFFScanlineSize(tiff.get()));
    const bool isPlanar = planes == PLANARCONFIG_SEPARATE;
    const int step = isPlanar ? 1 : channels;
    if (rowSize < size_t(width) * size_t(step) * (bits / 8))
        return {};
    std::vector<uchar> row(rowSize);
    const auto add = bits == 8 ? addRow<uchar> : addRow<quint16>;
    for (int plane = 0; plane < (isPlanar ? 3 : 1); ++plane) {
        for (int y = 0; y < rows * factor; ++y) {
            if (TIFFReadScanline(tiff.get(), row.data(), quint32(y), quint16(plane)) != 1)
                return {};
            quint64 *const into = &sums[size_t(y / factor) * size_t(columns + 1) * 3];
            for (int channel = isPlanar ? plane : 0; channel <= (isPlanar ? plane : 2); ++channel)
                add(row.data() + (isPlanar ? 0 : channel * bits / 8), step, channel, std::min(int(width), (columns + 1) * factor), factor, into);
        }
    }

    std::vector<quint16> words(size_t(columns) * 3 * size_t(rows));
    for (int y = 0; y < rows; ++y) {
        const quint64 *const from = &sums[size_t(y) * size_t(columns + 1) * 3];
        std::transform(from, from + columns * 3, &words[size_t(y) * size_t(columns) * 3],
                       [factor](quint64 sum) { return quint16(sum / quint64(factor) / quint64(factor)); });
    }
    std::vector<uchar> pixels(words.size());
    toSrgb(profile, words, pixels.data());
    return jpegFromRgb(pixels.data(), columns, rows);
}
