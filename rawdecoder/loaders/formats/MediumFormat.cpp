// Backs of medium format cameras: Phase One, Hasselblad, Leaf, Sinar, Imacon.
#include "rawdecoder/frame/Bands.h"
#include "rawdecoder/loaders/Loaders.h"
#include "rawdecoder/loaders/LosslessJpeg.h"

namespace rawdecoder {

void phase_one_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    ByteCursor keys = job.cursorAt(id.phase_one.key_offset);
    const std::uint16_t keyA = keys.get2(), keyB = keys.get2();
    const std::uint16_t mask = id.phase_one.format == 1 ? 0x5555 : 0x1354;
    const std::size_t pairsEnd = std::size_t(id.raw_width) * id.raw_height / 2 * 2;
    job.eachStoredRow(id.raw_height, std::size_t(id.raw_width) * 2, [&](int row, const std::uint8_t *bytes) {
        read_shorts(bytes, id.byte_order, job.row(row), id.raw_width);
    });
    if (id.phase_one.format == 0)
        return;
    std::uint16_t *const samples = job.frame.samples.data();
    for (std::size_t i = 0; i < pairsEnd; i += 2) {
        const std::uint16_t a = samples[i] ^ keyA, b = samples[i + 1] ^ keyB;
        samples[i] = std::uint16_t((a & mask) | (b & ~mask));
        samples[i + 1] = std::uint16_t((b & mask) | (a & ~mask));
    }
}

namespace {

/// Reads pairs of black values, one for each half of the sensor. All 0 if the file contains none.
std::vector<std::array<std::int16_t, 2>> readBlackPairs(const LoadJob &job, std::uint64_t offset, int count)
{
    std::vector<std::array<std::int16_t, 2>> pairs(count);
    if (offset != 0) {
        ByteCursor cursor = job.cursorAt(offset);
        for (auto &pair : pairs) {
            for (std::int16_t &value : pair)
                value = cursor.remaining() >= 2 ? std::int16_t(cursor.get2()) : std::int16_t(0);
        }
    }
    return pairs;
}

template <BitOrder Order>
bool decodePhaseOneRow(BitReader<Order> bits, std::vector<std::uint16_t> &values, bool &clean)
{
    static constexpr int lengthTable[] = {8, 7, 6, 9, 11, 10, 5, 12, 14, 13};
    const int width = int(values.size());
    std::array<int, 2> predicted{}, lengths{14, 14};
    for (int column = 0; column < width; ++column) {
        if (column >= (width & ~7)) {
            lengths = {14, 14};
        } else if (column % 8 == 0) {
            for (int &length : lengths) {
                int zeros = 0;
                while (zeros < 5 && bits.take(1) == 0)
                    ++zeros;
                if (zeros > 0)
                    length = lengthTable[(zeros - 1) * 2 + int(bits.take(1))];
            }
        }
        const int length = lengths[column & 1];
        int &value = predicted[column & 1];
        if (length == 14)
            value = int(bits.take(16));
        else
            value += int(bits.take(length)) + 1 - (1 << (length - 1));
        clean = clean && value >> 16 == 0;
        values[column] = std::uint16_t(value);
    }
    return !bits.overrun();
}

}

void phase_one_load_raw_c(LoadJob &job)
{
    const Identity &id = job.id;
    const auto &phaseOne = id.phase_one;
    const auto rowBlack = readBlackPairs(job, phaseOne.row_black_offset, id.raw_height);
    const auto columnBlack = readBlackPairs(job, phaseOne.column_black_offset, id.raw_width);
    std::vector<std::uint64_t> offsets(id.raw_height);
    ByteCursor cursor = job.cursorAt(id.strip_offset);
    for (std::uint64_t &offset : offsets)
        offset = id.data_offset + cursor.get4();
    std::array<std::uint16_t, 256> darkCurve;
    for (int i = 0; i < 256; ++i)
        darkCurve[i] = std::uint16_t(i * i / 3.969 + 0.5);

    std::atomic<int> wholeRows = 0;
    inBands(id.raw_height, 32, [&](int first, int end) {
        job.work.poll();
        std::vector<std::uint16_t> values(id.raw_width);
        for (int row = first; row < end; ++row) {
            const Bytes data = job.source.bytes(offsets[row]);
            bool clean = true;
            const bool whole = id.byte_order == ByteOrder::Little
                                   ? decodePhaseOneRow(BitReader<BitOrder::Words32>(data), values, clean)
                                   : decodePhaseOneRow(BitReader<BitOrder::Bytes>(data), values, clean);
            if (!whole)
                continue;
            ++wholeRows;
            if (!clean)
                job.damaged();
            std::uint16_t *const samples = job.row(row);
            for (int column = 0; column < id.raw_width; ++column) {
                int value = values[column];
                if (phaseOne.format == 5 && value < 256)
                    value = darkCurve[value];
                value = value * 4 - int(phaseOne.black) + rowBlack[row][std::uint32_t(column) >= phaseOne.split_column]
                        + columnBlack[column][std::uint32_t(row) >= phaseOne.split_row];
                samples[column] = clipTo16(value);
            }
        }
    }, job.threads);
    if (wholeRows < id.raw_height)
        job.endsAfter(wholeRows);
    job.id.maximum = phaseOne.black < 65532 ? 65532 - phaseOne.black : 65532;
}

void hasselblad_load_raw(LoadJob &job)
{
    Identity &id = job.id;
    LosslessJpeg jpeg;
    if (!jpeg.ljpeg_start(job.data()))
        throw RawError(Result::BadData, "the pixel data has no header");
    id.byte_order = ByteOrder::Little;
    const HuffmanTable &table = jpeg.table(0).lengths();
    BitReader<BitOrder::Words32> bits(jpeg.codedData());
    for (int row = 0; row < id.raw_height; ++row) {
        job.work.pollAtRow(row);
        std::uint16_t *const samples = job.row(row);
        std::array<int, 2> predicted;
        predicted.fill(int(0x8000 + id.loader_flags));
        for (int column = 0; column < id.raw_width; column += 2) {
            const std::array<int, 2> lengths{int(table.decode(bits)), int(table.decode(bits))};
            for (int c = 0; c < 2; ++c) {
                const int length = std::min(lengths[c], 16);
                int difference = signedDifference(bits.take(length), length);
                if (difference == 65535)
                    difference = -32768;
                predicted[c] += difference;
                if (column + c < id.raw_width)
                    samples[column + c] = std::uint16_t(predicted[c]);
            }
        }
        if (bits.overrun()) {
            job.endsWithin(row);
            break;
        }
    }
    id.maximum = 65535;
}

void leaf_hdr_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const bool mosaic = id.cfa_pattern != 0;
    const int planes = mosaic ? 1 : std::min(job.frame.samplesPerPixel, std::max(1, id.samples_per_pixel));
    const int tileLength = std::clamp(id.tile_length, 1, std::max(1, id.raw_height));
    const std::size_t rowBytes = std::size_t(id.raw_width) * 2;
    std::vector<std::uint16_t> line(id.raw_width);
    std::size_t tile = 0;
    int wholeRows = 0;
    for (int plane = 0; plane < planes; ++plane) {
        Bytes data;
        for (int row = 0; row < id.raw_height; ++row) {
            job.work.pollAtRow(row);
            if (row % tileLength == 0)
                data = job.piece(tile++, tileLength * rowBytes);
            if (data.size() < rowBytes)
                continue;
            ++wholeRows;
            if (mosaic) {
                read_shorts(data.data(), id.byte_order, job.row(row), id.raw_width);
            } else {
                read_shorts(data.data(), id.byte_order, line.data(), id.raw_width);
                for (int column = 0; column < id.raw_width; ++column)
                    job.pixel(row, column)[plane] = line[column];
            }
            data = data.subspan(rowBytes);
        }
    }
    if (wholeRows < planes * id.raw_height)
        job.endsAfter(wholeRows);
    if (!mosaic) {
        job.id.maximum = 65535;
        job.id.use_raw_color = true;
    }
}

void sinar_4shot_load_raw(LoadJob &job)
{
    // The sensor moves by one cell between the shots, so all colours are measured for each pixel.
    const Identity &id = job.id;
    const std::size_t rowBytes = std::size_t(id.raw_width) * 2;
    std::vector<std::uint16_t> line(id.raw_width);
    for (int shot = 0; shot < 4; ++shot) {
        const Bytes data = job.piece(std::size_t(shot), rowBytes * id.raw_height);
        const int wholeRows = int(data.size() / std::max<std::size_t>(rowBytes, 1));
        if (wholeRows < id.raw_height)
            job.endsAfter(wholeRows);
        for (int stored = 0; stored < wholeRows; ++stored) {
            job.work.pollAtRow(stored);
            const int row = stored - id.top_margin - (shot >> 1 & 1);
            if (row < 0 || row >= job.frame.height)
                continue;
            read_shorts(data.data() + stored * rowBytes, id.byte_order, line.data(), id.raw_width);
            for (int storedColumn = 0; storedColumn < id.raw_width; ++storedColumn) {
                const int column = storedColumn - id.left_margin - (shot & 1);
                const int color = patternColor(id.cfa_pattern, stored, storedColumn);
                if (column >= 0 && column < job.frame.width && color < job.frame.samplesPerPixel)
                    job.pixel(row, column)[color] = line[storedColumn];
            }
        }
    }
    job.id.cfa_pattern = 0;
}

void imacon_full_load_raw(LoadJob &job)
{
    const int width = job.frame.width;
    job.eachStoredRow(job.frame.height, std::size_t(width) * 6, [&](int row, const std::uint8_t *bytes) {
        read_shorts(bytes, job.id.byte_order, job.row(row), std::size_t(width) * 3);
    });
}

}
