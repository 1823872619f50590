/*
 * Builds the test input for the raw decoders: synthetic mosaics, bit streams, lossless JPEG data
 * and complete DNG files. A mosaic goes through losslessJpeg, which turns prediction errors into
 * Huffman codes with CodeBook and collects them in a BitWriter. dngFile cuts a mosaic into strips
 * or tiles, codes each one, and puts the directory behind them, when all offsets are known. Sizes
 * and options are mostly taken as given, so callers must pass combinations that fit.
 */
#include "RawWriter.h"

#include <algorithm>
#include <bit>
#include <cstdlib>
#include <random>
#include <stdexcept>

namespace RawWriter {

// Adds noise to a triangle wave that is shifted for each of the four positions in a 2x2 cell. The
// samples stay between 64 and 2^bits - 65, so 64 to 4031 for 12 bits. `noise` must be positive and
// less than 2^bits - 128, or a remainder below would divide by zero or the range would vanish.
Mosaic noisyMosaic(int width, int height, int bits, int noise)
{
    Mosaic mosaic{width, height, std::vector<std::uint16_t>(std::size_t(width) * height)};
    // The seed depends only on the size, so equal arguments give equal mosaics on every run.
    std::minstd_rand random(width * 31 + height);
    const int range = (1 << bits) - 128 - noise;
    for (int row = 0; row < height; ++row) {
        for (int column = 0; column < width; ++column) {
            const int color = (row & 1) * 2 + (column & 1);
            // The wave rises up to `range` and falls back, which avoids a jump where the remainder
            // wraps.
            const int slope = (row * 7 + column * 3 + color * range / 8) % (2 * range);
            mosaic.at(row, column) = std::uint16_t(64 + (slope < range ? slope : 2 * range - slope) + int(random() >> 8) % noise);
        }
    }
    return mosaic;
}

void BitWriter::putBit(unsigned bit)
{
    m_byte = m_byte << 1 | bit;
    if (++m_count < 8)
        return;
    m_bytes.push_back(std::uint8_t(m_byte));
    // In JPEG data 0xFF begins a marker. A zero behind it tells the decoder that it is an ordinary
    // byte.
    if (m_stuffed && m_byte == 0xFF)
        m_bytes.push_back(0);
    m_byte = 0;
    m_count = 0;
}

// Writes the lowest `count` bits, highest first: put(5, 3) writes 1, 0, 1. A count of 0 writes
// nothing.
void BitWriter::put(std::uint32_t value, int count)
{
    while (count-- > 0)
        putBit(value >> count & 1);
}

// Fills the last byte with ones and hands over the bytes. Going through putBit means that a filled
// byte of 0xFF gets its zero too. The bytes are moved out, so assign a new writer before writing
// more.
Data BitWriter::finish()
{
    while (m_count != 0)
        putBit(1);
    return std::move(m_bytes);
}

// Fills up with zeros to whole words before reversing each one: 1 2 3 4 5 in words of 4 becomes 4
// 3 2 1 0 0 0 5.
Data reverseWords(Data data, int wordBytes)
{
    data.resize((data.size() + wordBytes - 1) / wordBytes * wordBytes);
    for (std::size_t at = 0; at < data.size(); at += wordBytes)
        std::reverse(data.begin() + at, data.begin() + at + wordBytes);
    return data;
}

// Each item holds the code length in its high byte and the symbol in its low byte. Codes are
// handed out in ascending order, so shorter ones must come first. Lengths 2, 2, 3, 3 move `next`
// through 0, 0x4000, 0x8000 and 0xA000, which gives 00, 01, 100 and 101.
CodeBook::CodeBook(const std::vector<std::uint16_t> &codes)
{
    std::uint32_t next = 0; // as a fraction of 2^16
    for (const std::uint16_t code : codes) {
        const int length = code >> 8;
        m_codes[code & 0xFF] = {length, next >> (16 - length)};
        next += 0x10000u >> length;
    }
}

// Takes the layout of a JPEG table: 16 counts, one for each length from 1 to 16, then the symbols
// in order of length. There must be as many symbols as the counts add up to.
CodeBook CodeBook::fromSpecification(const Data &specification)
{
    std::vector<std::uint16_t> codes;
    std::size_t symbol = 16;
    for (int length = 1; length <= 16; ++length) {
        for (int i = 0; i < specification[length - 1]; ++i)
            codes.push_back(std::uint16_t(length << 8 | specification[symbol++]));
    }
    return CodeBook(codes);
}

void CodeBook::put(BitWriter &bits, unsigned symbol) const
{
    // A length of 0 marks a symbol without a code. Throwing here stops a test from going on with
    // data that silently lacks a symbol.
    if (m_codes[symbol].length == 0)
        throw std::logic_error("the code has no such symbol");
    bits.put(m_codes[symbol].bits, m_codes[symbol].length);
}

// The symbol is the number of bits in the magnitude, and that many bits follow. Negative values
// are shifted so that their first bit is 0: 5 becomes 101, while -5 becomes -5 + 7 = 2, written as
// 010. A difference of 0 has no further bits.
void CodeBook::putDifference(BitWriter &bits, int difference) const
{
    const int length = std::bit_width(unsigned(std::abs(difference)));
    put(bits, length);
    bits.put(std::uint32_t(difference < 0 ? difference + (1 << length) - 1 : difference), length);
}

void put16(Data &data, unsigned value, bool bigEndian)
{
    data.push_back(std::uint8_t(bigEndian ? value >> 8 : value));
    data.push_back(std::uint8_t(bigEndian ? value : value >> 8));
}

void put32(Data &data, std::uint32_t value, bool bigEndian)
{
    // put16 keeps only the low 16 bits, so the low half can be passed without a mask.
    put16(data, bigEndian ? value >> 16 : value, bigEndian);
    put16(data, bigEndian ? value : value >> 16, bigEndian);
}

// Codes `components` neighbouring samples as one JPEG column, so 60 samples with 2 components are
// 30 columns. The width should be a multiple of the component count, as samples beyond the last
// whole column are left out.
Data losslessJpeg(const Mosaic &lines, const JpegOptions &options)
{
    // Seventeen lengths of differences. The most frequent ones have short codes.
    const Data specification{0, 2, 2, 2, 2, 2, 2, 2, 3, 0, 0, 0, 0, 0, 0, 0, 5, 6, 4, 7, 3, 8, 2, 9, 1, 10, 0, 11, 12, 13, 14, 15, 16};
    const int components = options.components;
    const int columns = lines.width / components;
    Data data{0xFF, 0xD8};
    const auto segment = [&data](int marker, const Data &body) {
        put16(data, marker, true);
        // The length counts its own two bytes but not the marker.
        put16(data, unsigned(body.size()) + 2, true);
        data.insert(data.end(), body.begin(), body.end());
    };
    Data frame{std::uint8_t(options.bits)};
    put16(frame, lines.height, true);
    put16(frame, columns, true);
    frame.push_back(std::uint8_t(components));
    Data scan{std::uint8_t(components)};
    for (int component = 0; component < components; ++component) {
        frame.insert(frame.end(), {std::uint8_t(component), 0x11, 0});
        scan.insert(scan.end(), {std::uint8_t(component), 0});
    }
    scan.insert(scan.end(), {std::uint8_t(options.predictor), 0, 0});
    segment(0xFFC3, frame);
    Data tables{0};
    tables.insert(tables.end(), specification.begin(), specification.end());
    segment(0xFFC4, tables);
    if (options.restartLines != 0 || options.zeroInterval) {
        Data interval;
        // The interval is counted in columns, not lines: 3 lines of 30 columns give 90.
        put16(interval, options.zeroInterval ? 0 : options.restartLines * columns, true);
        segment(0xFFDD, interval);
    }
    segment(0xFFDA, scan);

    const CodeBook codes = CodeBook::fromSpecification(specification);
    BitWriter bits(true);
    // Completes the current byte, since markers must start on a byte boundary, and goes straight
    // to `data`, where markers get no stuffing. The new writer replaces the one that finish()
    // emptied.
    const auto flush = [&] {
        const Data coded = bits.finish();
        data.insert(data.end(), coded.begin(), coded.end());
        bits = BitWriter(true);
    };
    for (int line = 0; line < lines.height; ++line) {
        const bool restart = options.restartLines != 0 && line % options.restartLines == 0;
        if (restart && line != 0) {
            flush();
            put16(data, 0xFFD0 + (line / options.restartLines - 1) % 8, true);
        }
        for (int at = 0; at < columns * components; ++at) {
            int prediction;
            // The first column has no left neighbour. It starts from half the range, 2048 for 12
            // bits, or takes the sample above.
            if (at < components) {
                prediction = restart || line == 0 ? 1 << (options.bits - 1) : lines.at(line - 1, at);
            } else {
                const int a = lines.at(line, at - components);
                const int b = line == 0 ? 0 : lines.at(line - 1, at), c = line == 0 ? 0 : lines.at(line - 1, at - components);
                const std::array<int, 8> predictions{0, a, b, c, a + b - c, a + ((b - c) >> 1), b + ((a - c) >> 1), (a + b) >> 1};
                prediction = predictions[line == 0 ? 1 : options.predictor];
            }
            // Differences wrap at 16 bits, which keeps their length within the 17 symbols of the
            // table. 65000 - 100 becomes -636, and adding that modulo 65536 restores the sample.
            codes.putDifference(bits, std::int16_t(lines.at(line, at) - prediction));
        }
    }
    flush();
    put16(data, 0xFFD9, true);
    return data;
}

Data dngFile(const Mosaic &mosaic, const Dng &options)
{
    const bool big = options.bigEndian;
    const int pieceWidth = options.tileWidth != 0 ? options.tileWidth : mosaic.width;
    const int pieceHeight = options.tileHeight != 0 ? options.tileHeight : mosaic.height;

    Data data;
    put16(data, big ? 0x4D4D : 0x4949);
    put16(data, 42, big);
    // Holds the place of the directory's offset, which is filled in at the end.
    put32(data, 0, big);
    std::vector<std::uint32_t> offsets, lengths;
    for (int top = 0; top < mosaic.height; top += pieceHeight) {
        for (int left = 0; left < mosaic.width; left += pieceWidth) {
            // Tiles are always complete, whatever the size of the frame. Strips aren't.
            const int height = options.tileWidth != 0 ? pieceHeight : std::min(pieceHeight, mosaic.height - top);
            Mosaic piece{pieceWidth, height, std::vector<std::uint16_t>(std::size_t(pieceWidth) * height)};
            for (int row = 0; row < height; ++row) {
                // Tiles that reach over the edge repeat the last row and column. With 60 columns
                // and tiles of 32, columns 60 to 63 of the second tile are copies of column 59.
                for (int column = 0; column < pieceWidth; ++column)
                    piece.at(row, column) = mosaic.at(std::min(top + row, mosaic.height - 1), std::min(left + column, mosaic.width - 1));
            }
            Data coded;
            if (options.coding == Dng::Coding::Jpeg) {
                // Two components per column, so the width of a piece should be even.
                coded = losslessJpeg(piece, {options.bits, 2, options.predictor, 0, options.zeroInterval});
            } else {
                for (int row = 0; row < height; ++row) {
                    // A new writer for each row makes packed rows start on a whole byte: 5 samples
                    // of 12 bits take 8 bytes. For the other coding it stays empty.
                    BitWriter bits;
                    for (int column = 0; column < pieceWidth; ++column) {
                        if (options.coding == Dng::Coding::Packed)
                            bits.put(piece.at(row, column), options.bits);
                        else
                            put16(coded, piece.at(row, column), big);
                    }
                    const Data packed = bits.finish();
                    coded.insert(coded.end(), packed.begin(), packed.end());
                }
            }
            offsets.push_back(std::uint32_t(data.size()));
            // The length is noted before the padding that puts the next piece at an even offset.
            lengths.push_back(std::uint32_t(coded.size()));
            data.insert(data.end(), coded.begin(), coded.end());
            data.resize((data.size() + 1) / 2 * 2);
        }
    }

    struct Entry
    {
        int tag;
        int type; // 1 byte, 2 text, 3 short, 4 long
        std::vector<std::uint32_t> values;
    };
    const std::uint32_t width = mosaic.width, height = mosaic.height;
    const bool words = options.coding == Dng::Coding::Words;
    std::vector<Entry> entries{
        {254, 4, {0}}, {256, 4, {width}}, {257, 4, {height}}, {258, 3, {std::uint32_t(words ? 16 : options.bits)}},
        {259, 3, {options.coding == Dng::Coding::Jpeg ? 7u : 1u}}, {262, 3, {32803}},
        {271, 2, {'M', 'a', 'k', 'e', 'r', 0}}, {272, 2, {'M', 'o', 'd', 'e', 'l', 0}}, {277, 3, {1}}};
    if (options.tileWidth != 0) {
        entries.push_back({322, 4, {std::uint32_t(pieceWidth)}});
        entries.push_back({323, 4, {std::uint32_t(pieceHeight)}});
        entries.push_back({324, 4, offsets});
        entries.push_back({325, 4, lengths});
    } else {
        entries.push_back({273, 4, offsets});
        entries.push_back({278, 4, {std::uint32_t(pieceHeight)}});
        entries.push_back({279, 4, lengths});
    }
    entries.push_back({33421, 3, {2, 2}});
    entries.push_back({33422, 1, {0, 1, 1, 2}});
    entries.push_back({50706, 1, {1, 4, 0, 0}});
    entries.push_back({50717, 4, {std::uint32_t(options.white)}});
    // TIFF wants the tags in ascending order, and the strip tags were added after higher ones.
    std::sort(entries.begin(), entries.end(), [](const Entry &a, const Entry &b) { return a.tag < b.tag; });

    Data directory;
    put16(directory, unsigned(entries.size()), big);
    for (const Entry &entry : entries) {
        Data value;
        for (const std::uint32_t item : entry.values) {
            if (entry.type < 3)
                value.push_back(std::uint8_t(item));
            else if (entry.type == 3)
                put16(value, item, big);
            else
                put32(value, item, big);
        }
        put16(directory, entry.tag, big);
        put16(directory, entry.type, big);
        put32(directory, std::uint32_t(entry.values.size()), big);
        // Up to 4 bytes of values sit in the entry itself, filled up with zeros. Longer ones go to
        // `data` and the entry holds their offset: one strip offset is stored directly, two
        // aren't.
        if (value.size() > 4) {
            put32(directory, std::uint32_t(data.size()), big);
            data.insert(data.end(), value.begin(), value.end());
            data.resize((data.size() + 1) / 2 * 2);
        } else {
            value.resize(4);
            directory.insert(directory.end(), value.begin(), value.end());
        }
    }
    // No further directory follows.
    put32(directory, 0, big);
    Data start;
    // Only now has `data` stopped growing, so its size is where the directory will begin.
    put32(start, std::uint32_t(data.size()), big);
    std::copy(start.begin(), start.end(), data.begin() + 4);
    data.insert(data.end(), directory.begin(), directory.end());
    return data;
}

}
