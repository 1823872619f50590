#include "ui/developer/RawStatistics.h"

#include "cameras/CWbLut.h"
#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "core/parallel/ParallelLoop.h"
#include "core/values/BError.h"
#include "metadata/ExifList.h"

#include <mutex>

using Histogram = std::vector<qint64>;
static constexpr int sampleValues = 1 << 16;

RawStatistics::RawStatistics()
{
    for (auto &row : values)
        row.fill(-1);
}

/// Aligns the region to multiples of 4, so that it begins with the same cell of the mosaic's pattern.
QRect RawStatistics::centre(QSize size)
{
    const auto start = [](int length) { return (length / 2 - length / 4) / 4 * 4; };
    const auto extent = [](int length) { return (length / 4 + 3) / 4 * 4; };
    return {start(size.width()), start(size.height()), extent(size.width()), extent(size.height())};
}

static std::array<int, RawStatistics::measures> measure(const Histogram &histogram, int bits)
{
    constexpr int ourBits = 14;
    qint64 count = 0, sum = 0, upTo = 0;
    int least = -1, most = -1, median = -1;
    for (int value = 0; value < sampleValues; ++value) {
        if (!histogram[value])
            continue;
        least = least < 0 ? value : least;
        most = value;
        count += histogram[value];
        sum += value * histogram[value];
    }
    if (count == 0)
        return {-1, -1, -1, -1};
    while (upTo <= count / 2)
        upTo += histogram[++median];
    const auto scaled = [bits](int value) { return bits <= ourBits ? value >> (ourBits - bits) : value << (bits - ourBits); };
    return {scaled(least), scaled(most), scaled(median), scaled(int(sum / count))};
}

RawStatistics RawStatistics::of(const TBufferedPointer<unsigned short> &samples, const Mosaic &mosaic, bool onlyCentre)
{
    const QRect area = (onlyCentre ? centre(mosaic.size) : QRect({}, mosaic.size)) & QRect({}, mosaic.size);
    std::array<Histogram, 4> cells;
    cells.fill(Histogram(sampleValues));
    std::mutex lock;
    parallelRows(area.height(), 256, [&](int first, int end) {
        std::array<Histogram, 4> own;
        own.fill(Histogram(sampleValues));
        TBufferedPointer<unsigned short> line(samples);
        for (int row = area.top() + first; row < area.top() + end; ++row) {
            const bool hasRed = row % 2 == mosaic.redRow;
            line.seek(quint64(row) * quint64(mosaic.size.width()));
            const quint16 *const cell = line.current(); // rows are contiguous in the buffer
            for (int column = area.left(); column <= area.right(); ++column) {
                const bool isGreen = (column % 2 == mosaic.greenColumn) == hasRed;
                ++own[hasRed ? (isGreen ? G1 : R1) : (isGreen ? G2 : B1)][cell[column]];
            }
        }
        const std::lock_guard guard(lock);
        for (int cell = 0; cell < 4; ++cell)
            std::ranges::transform(cells[cell], own[cell], cells[cell].begin(), std::plus());
    });

    RawStatistics result;
    for (int cell = 0; cell < 4; ++cell)
        result.values[cell] = measure(cells[cell], mosaic.bits);
    std::ranges::transform(cells[G1], cells[G2], cells[G1].begin(), std::plus());
    result.values[AllGreen] = measure(cells[G1], mosaic.bits);
    for (const Set other : {R1, B1})
        std::ranges::transform(cells[G1], cells[other], cells[G1].begin(), std::plus());
    result.values[All] = measure(cells[G1], mosaic.bits);
    return result;
}

RawStatistics RawStatistics::ofFile(const QString &path, bool onlyCentre, const Steps &steps)
{
    RawStatistics result;
    const std::unique_ptr<CameraReader> reader = CameraReaderFactory::createCameraReader(path);
    const std::unique_ptr<ExifList> exif = reader ? reader->readExif() : nullptr;
    if (!exif || !reader->isRAW())
        return result;
    reader->setupFromExif(exif.get());
    result.iso = reader->iso;
    if (reader->dataFormat != CameraReader::Mosaic || reader->isXTrans)
        return result;
    const CWbLut::Steps own(steps.blackSubtraction, steps.inputScaling, steps.applyGains);
    TBufferedPointer<unsigned char> bytes;
    TBufferedPointer<unsigned short> samples;
    int bits = 0;
    try {
        if (!reader->extractRawData(bytes) || !reader->decompressRawData(samples, bytes, &bits, nullptr))
            return result;
    } catch (const BError &error) {
        error.printMessage();
        return result;
    }
    const Mosaic mosaic{{reader->rawWidth, reader->rawHeight}, reader->cfaGrY, reader->cfaGrX, reader->bitDepth()};
    const int iso = result.iso;
    result = of(samples, mosaic, onlyCentre);
    result.iso = iso;
    return result;
}
