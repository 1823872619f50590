/*
 * Tests the raw decoders by a round trip. Each builder in the first half makes a small frame,
 * encodes it by the reverse of one coding, and returns the file with the Identity that a decoder
 * needs and the frame it must give. The table in cases() pairs the builders with expected texts,
 * and the tests run unpack on the file as written, cut short, damaged, and with a tone curve.
 * Codings without an encoder here get fixed pseudo-random bytes, and their result is compared by
 * checksum. Sizes and contents are tuned to the expected texts, so a change to a builder usually
 * changes its row in the table too.
 */
#include "RawWriter.h"
#include "Told.h"
#include "rawdecoder/loaders/Unpack.h"
#include "rawdecoder/source/SonyCipher.h"
#include "support/TestMain.h"

#include <bit>
#include <functional>
#include <numeric>
#include <random>

using namespace rawdecoder;
using namespace RawWriter;

namespace {

/// A small file in one coding, and the frame that it must give: all samples of a row, in all colours.
struct Coded
{
    // What the decoder is told about the file. Builders start from identityOf and change the
    // fields that their coding depends on.
    Identity id;
    Data file;
    // The width counts samples, not pixels: a picture of 30 pixels with three samples each has a
    // frame 90 wide. Lossy builders change this frame while encoding, so that it holds what
    // decoding gives and not what was put in.
    Mosaic frame;
};

// Describes a picture without borders, as the raw and the visible size are the same. For 10 bits
// the maximum is 1018, so a decoder that sets the white level itself, to 1023 for instance, can be
// told apart in the expected facts.
Identity identityOf(Loader loader, int width, int height, int bits)
{
    Identity id;
    id.raw_loader = loader;
    id.raw_width = id.width = width;
    id.raw_height = id.height = height;
    id.bits_per_sample = bits;
    id.maximum = (1u << bits) - 6; // some codings set another value
    // A pattern other than 0 means a mosaic. Builders of pictures with three samples per pixel set
    // it to 0, except sinarShots, which needs it to know the colour that each shot measures.
    id.cfa_pattern = 0x94949494;
    id.flip = 0;
    return id;
}

// The two arguments must be different objects, because a vector can't insert a range of its own
// elements.
void append(Data &data, const Data &more)
{
    data.insert(data.end(), more.begin(), more.end());
}

// Two bytes per sample, row after row without padding, from the low byte unless bigEndian is set.
Data words(const Mosaic &mosaic, bool bigEndian = false)
{
    Data data;
    for (const std::uint16_t sample : mosaic.samples)
        put16(data, sample, bigEndian);
    return data;
}

// The flags choose the layout as they do for the decoder: 1 adds a byte after ten samples, 2 puts
// the even rows first, 4 moves the odd rows to offset 2048, 8 and 16 give the size of the reversed
// words, 64 exchanges neighbouring samples and 128 pads rows to an even length.
Coded packed(int bits, unsigned flags)
{
    Coded coded{identityOf(Loader::Packed, 40, 9, bits), {}, noisyMosaic(40, 9, bits)};
    coded.id.loader_flags = flags;
    // The flags 0, 8, 16 and 24 give words of 1, 2, 3 and 4 bytes.
    const int wordBytes = 1 + int(flags & 24) / 8;
    std::vector<int> rows(9);
    std::iota(rows.begin(), rows.end(), 0);
    if (flags & 2)
        rows = {0, 2, 4, 6, 8, 1, 3, 5, 7};
    for (const int row : rows) {
        BitWriter writer;
        for (int column = 0; column < 40; ++column) {
            // With 64 | 16, a pair is written in reverse and then its three bytes are turned over,
            // which puts the first sample at the low end. The samples 0x123 and 0x456 are written
            // as 45 61 23 and stored as 23 61 45.
            writer.put(coded.frame.at(row, flags & 64 ? column ^ 1 : column), bits);
            // Ten samples of 12 bits fill 15 bytes, five whole words of 3, so the reversal stays
            // within the group and the filler makes it 16 bytes. The writer starts anew, and after
            // column 39 nothing is left for the end of the row.
            if (flags & 1 && column % 10 == 9) {
                append(coded.file, reverseWords(writer.finish(), wordBytes));
                coded.file.push_back(0);
                writer = BitWriter();
            }
        }
        append(coded.file, reverseWords(writer.finish(), wordBytes));
        // 40 samples of 13 bits take 65 bytes, so a row gets one more. Testing the size of the
        // whole file is enough, because each row before has ended at an even offset.
        if (flags & 128 && coded.file.size() % 2 != 0)
            coded.file.push_back(0);
        // Row 8 is the last of the even rows, so this needs flag 2 as well. The five even rows
        // take 300 bytes, and the gap up to 2048 is filled with zeros. Two thirds of the file end
        // in this gap, which is why only row 0 counts as complete there.
        if (flags & 4 && row == 8)
            coded.file.resize(2048);
    }
    if (flags & 4)
        coded.id.compression = 1;
    return coded;
}

Coded unpacked()
{
    Coded coded{identityOf(Loader::Unpacked, 30, 8, 12), {}, noisyMosaic(30, 8, 12)};
    coded.id.byte_order = ByteOrder::Big;
    coded.id.loader_flags = 4;
    // The sample is in the upper 12 bits, and loader_flags is the shift of 4 that removes the
    // rest. The 9 in the low bits shows whether they are dropped: 0x123 is stored as 0x1239.
    for (const std::uint16_t sample : coded.frame.samples)
        put16(coded.file, sample << 4 | 9, true);
    return coded;
}

// Four samples take five bytes: the upper 8 bits of each, then one byte with the low 2 bits of all
// four, where the first sample has the lowest place. Low bits of 1, 2, 3 and 0 give 1 + 8 + 48 =
// 57.
Coded nokia()
{
    Coded coded{identityOf(Loader::Nokia, 16, 8, 10), {}, noisyMosaic(16, 8, 10)};
    for (std::size_t at = 0; at < coded.frame.samples.size(); at += 4) {
        const std::uint16_t *const s = &coded.frame.samples[at];
        unsigned low = 0;
        for (int i = 0; i < 4; ++i) {
            coded.file.push_back(std::uint8_t(s[i] >> 2));
            low |= (s[i] & 3) << 2 * i;
        }
        coded.file.push_back(std::uint8_t(low));
    }
    // The words of four bytes cross the groups of five, but not the rows, so reversing the whole
    // file at once is the same as reversing row by row.
    coded.file = reverseWords(coded.file, 4); // 20 bytes per row
    return coded;
}

// Even rows are stored before odd ones. Eight samples take ten bytes: bytes 0 and 2 to 8 have the
// upper 8 bits, and bytes 1 and 9 have the low 2 bits of four samples each.
Coded canon600()
{
    Coded coded{identityOf(Loader::Canon600, 896, 5, 10), {}, noisyMosaic(896, 5, 10)};
    for (const int row : {0, 2, 4, 1, 3}) {
        for (int column = 0; column < 896; column += 8) {
            const std::uint16_t *const s = &coded.frame.at(row, column);
            const unsigned b1 = (s[0] & 3) << 6 | (s[1] & 3) << 4 | (s[2] & 3) << 2 | (s[3] & 3);
            // The order is opposite to that of b1: here the last sample of the four has the
            // highest bits.
            const unsigned b9 = (s[7] & 3) << 6 | (s[6] & 3) << 4 | (s[5] & 3) << 2 | (s[4] & 3);
            coded.file.push_back(std::uint8_t(s[0] >> 2));
            coded.file.push_back(std::uint8_t(b1));
            for (int i = 1; i < 8; ++i)
                coded.file.push_back(std::uint8_t(s[i] >> 2));
            coded.file.push_back(std::uint8_t(b9));
        }
    }
    return coded;
}

// Three samples are in bits 2 to 31 of a word, the first one lowest. The stored rows are shifted
// by four columns, so each one begins with the last four samples of another row.
Coded canonRmf()
{
    Coded coded{identityOf(Loader::CanonRmf, 12, 6, 10), {}, noisyMosaic(12, 6, 10)};
    for (int row = 0; row < 6; ++row) {
        for (int column = 0; column < 12; column += 3) {
            std::uint32_t word = 0;
            for (int c = 0; c < 3; ++c) {
                // In stored row 2 the first target is -4, which becomes column 8 of row (2 + 4) %
                // 6 = 0. The end of row 0 is therefore stored two rows later. With two thirds of
                // the file, stored rows 0 to 3 exist and just rows 0 and 1 are complete.
                const int target = column + c - 4;
                word |= std::uint32_t(target < 0 ? coded.frame.at((row + 4) % 6, target + 12) : coded.frame.at(row, target)) << (10 * c + 2);
            }
            put32(coded.file, word);
        }
    }
    return coded;
}

// The first 200 samples are in the low 10 bits of 16-bit words. The other 120 are spread over the
// free upper 6 bits: five words carry 30 bits, which are three samples. So 40 groups hold the 320
// samples.
Coded rollei()
{
    Coded coded{identityOf(Loader::Rollei, 32, 10, 10), {}, noisyMosaic(32, 10, 10)};
    for (int group = 0; group < 40; ++group) {
        const std::uint16_t *const upper = &coded.frame.samples[group * 5], *const lower = &coded.frame.samples[200 + group * 3];
        const std::uint32_t rest = lower[0] << 20 | lower[1] << 10 | lower[2];
        // Takes the 30 bits from the top in steps of 6, at shifts of 24, 18, 12, 6 and 0.
        for (int i = 0; i < 5; ++i)
            put16(coded.file, upper[i] | (rest >> (24 - 6 * i) & 63) << 10, true);
    }
    return coded;
}

Coded slicedJpeg()
{
    Coded coded{identityOf(Loader::LosslessJpeg, 50, 12, 12), {}, noisyMosaic(50, 12, 12)};
    // Two slices of 16 columns, then a last one of 18, together 50.
    coded.id.slice_widths = {2, 16, 18};
    Mosaic stream{50, 12, {}};
    // The slices follow each other in the JPEG, each with its 12 rows, while a row of the JPEG
    // still has 50 samples. One JPEG row thus holds pieces of several picture rows. As the right
    // slice comes last, a truncated file has no complete row.
    for (const auto &[left, width] : {std::pair(0, 16), std::pair(16, 16), std::pair(32, 18)}) {
        for (int row = 0; row < 12; ++row)
            stream.samples.insert(stream.samples.end(), &coded.frame.at(row, left), &coded.frame.at(row, left) + width);
    }
    coded.file = losslessJpeg(stream, {12, 2});
    return coded;
}

// The JPEG rows alternate between the top and the bottom of the picture: the even ones go down
// from row 0, the odd ones go up from row 7. They meet at rows 3 and 4, which are stored last.
Coded jpegFields()
{
    Coded coded{identityOf(Loader::LosslessJpeg, 20, 8, 12), {}, noisyMosaic(20, 8, 12)};
    coded.id.loader_flags = 1;
    Mosaic stream{20, 8, {}};
    for (const int row : {0, 7, 1, 6, 2, 5, 3, 4})
        stream.samples.insert(stream.samples.end(), &coded.frame.at(row, 0), &coded.frame.at(row, 0) + 20);
    coded.file = losslessJpeg(stream, {12, 2});
    return coded;
}

/// Three samples per pixel, and a border outside the picture.
Coded linearDng(Loader loader)
{
    Coded coded{identityOf(loader, 30, 12, 16), {}, noisyMosaic(90, 12, 16)};
    coded.id.cfa_pattern = 0;
    coded.id.samples_per_pixel = 3;
    // Of 30 columns, 5 on the left and 5 on the right are border. The frame still contains them,
    // because the decoder returns the raw size and only notes where the picture is.
    coded.id.width = 20;
    coded.id.left_margin = 5;
    coded.file = loader == Loader::PackedDng ? words(coded.frame) : losslessJpeg(coded.frame, {16, 3, 6});
    return coded;
}

Coded canonSraw()
{
    // A grey picture, so all differences after the first group are 0.
    constexpr int gray = 5000;
    // The samples set here are replaced at the end, when the change of colour is known.
    Coded coded{identityOf(Loader::CanonSraw, 24, 6, 15), {}, {72, 6, std::vector<std::uint16_t>(72 * 6, gray * 2)}};
    coded.id.cfa_pattern = 0;
    coded.id.unique_id = 0x80000218;
    coded.id.model2 = "Firmware Version 1.0.6";
    coded.id.sraw_multipliers = {2048, 2048, 2048};
    // A JPEG header written by hand. Its table has three codes of 2 bits, for differences of 0, 14
    // and 15 bits, and must agree with the CodeBook below. The frame is 24 x 6 with 15 bits, and
    // the sampling 0x21 gives two brightness values per pair of colour differences.
    coded.file = {0xFF, 0xD8, 0xFF, 0xC4, 0, 22, 0, 0, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 14, 15,
                  0xFF, 0xC3, 0, 17, 15, 0, 6, 0, 24, 3, 0, 0x21, 0, 1, 0x11, 0, 2, 0x11, 0,
                  0xFF, 0xDA, 0, 12, 3, 0, 0, 1, 0, 2, 0, 1, 0, 0};
    BitWriter bits(true);
    const CodeBook codes({0x200, 0x20E, 0x20F});
    for (int line = 0; line < 6; ++line) {
        // A group covers two columns: two brightness values and two colour differences. The
        // prediction starts at 16384, so the first value stores 5000 - 16384 = -11384, which needs
        // 14 bits. The rest repeats it with a difference of 0.
        for (int group = 0; group < 12; ++group) {
            for (int c = 0; c < 4; ++c)
                codes.putDifference(bits, line == 0 && group == 0 && c == 0 ? gray - 16384 : 0);
        }
    }
    append(coded.file, bits.finish());
    // The colour differences are changed by a hue that older firmware stores, here 2 * 4.
    const int hue = 8;
    // The shift rounds down, also below zero: green gets -17391 * 8 / 16384 = -8.49, which becomes
    // -9. The pixel is 5011, 4991, 5014, and the frame holds twice that.
    const int rgb[3] = {gray + ((50 + 22929) * hue >> 14), gray + ((-5640 - 11751) * hue >> 14), gray + ((29040 - 101) * hue >> 14)};
    for (std::size_t i = 0; i < coded.frame.samples.size(); ++i)
        coded.frame.samples[i] = std::uint16_t(rgb[i % 3] * 2);
    return coded;
}

/// Writes differences from the sample two columns to the left, or two rows above in the first two columns.
template <typename Put>
void putRunningDifferences(const Mosaic &mosaic, Put put)
{
    for (int row = 0; row < mosaic.height; ++row) {
        for (int column = 0; column < mosaic.width; ++column) {
            // The column decides first, so rows from 2 on look upwards in just their first two
            // columns. The mosaic is read again for each sample, so put may change it while this
            // runs; nikonLossy relies on that.
            const int before = column >= 2 ? mosaic.at(row, column - 2) : row >= 2 ? mosaic.at(row - 2, column) : 0;
            put(row, column, mosaic.at(row, column) - before);
        }
    }
}

Coded nikonLossless()
{
    // The header begins with two bytes that choose the code table. The zeros up to offset 12 are
    // four start samples and an empty curve, which fits putRunningDifferences, where the first
    // samples are predicted as 0.
    Coded coded{identityOf(Loader::Nikon, 30, 10, 14), {0x46, 0x30}, noisyMosaic(30, 10, 14)};
    coded.file.resize(12);
    coded.id.data_offset = 12;
    BitWriter bits;
    // A specification has 16 counts, for the codes of 1 to 16 bits, followed by what the codes
    // mean, here the number of bits of a difference. The only code of 2 bits stands for 7, the
    // next four of 3 bits for 6, 8, 5 and 9.
    const CodeBook codes = CodeBook::fromSpecification({0, 1, 4, 2, 2, 3, 1, 2, 0, 0, 0, 0, 0, 0, 0, 0, 7, 6, 8, 5, 9, 4, 10, 3, 11, 12, 2, 0, 1, 13, 14});
    putRunningDifferences(coded.frame, [&](int, int, int difference) { codes.putDifference(bits, difference); });
    append(coded.file, bits.finish());
    return coded;
}

Coded nikonLossy()
{
    // A curve of five points with slope 2. From row 4 on, other codes are used, which omit low bits.
    Coded coded{identityOf(Loader::Nikon, 30, 10, 12), {0x44, 0x20}, noisyMosaic(30, 10, 11)};
    for (const unsigned value : {100, 100, 100, 100, 5, 0, 2048, 4096, 6144, 8192})
        put16(coded.file, value);
    // The row where the codes change is at offset 562, and the data begins right after it at 564.
    coded.file.resize(562);
    put16(coded.file, 4);
    coded.id.data_offset = coded.file.size();
    coded.id.maximum = 8191;
    BitWriter bits;
    const CodeBook before = CodeBook::fromSpecification({0, 1, 5, 1, 1, 1, 1, 1, 1, 2, 0, 0, 0, 0, 0, 0, 5, 4, 3, 6, 2, 7, 1, 0, 8, 9, 11, 10, 12, 0});
    const CodeBook after = CodeBook::fromSpecification({0, 1, 5, 1, 1, 1, 1, 1, 1, 2, 0, 0, 0, 0, 0, 0, 0x39, 0x5A, 0x38, 0x27, 0x16, 5, 4, 3, 2, 1, 0, 11, 12, 12});
    for (int column = 0; column < 30; ++column) {
        for (int row = 4; row < 10; ++row)
            coded.frame.at(row, column) = coded.frame.at(row % 2 + 2, column % 2); // constant, so the differences are 0
    }
    // The first two samples of rows 0 and 1 are stored relative to the four start samples of 100
    // from the header, so 100 is taken off there.
    putRunningDifferences(coded.frame, [&](int row, int column, int difference) {
        if (row == 5 && column == 20) {
            // A difference of 9 bits without the low 3: 100001 means 33.5 * 8.
            after.put(bits, 0x39);
            // In 0x39 the 9 is the full number of bits and the 3 is how many of them are omitted,
            // so 6 follow. The decoder puts the result in the middle of the omitted range: 33.5 *
            // 8 = 268.
            bits.put(33, 6);
            // The later samples of the same colour are predicted from this one, so they rise by
            // 268 too and their differences stay 0. This has to happen before the loop gets to
            // column 22.
            for (int rest = column; rest < 30; rest += 2)
                coded.frame.at(5, rest) = std::uint16_t(coded.frame.at(5, rest) + 268);
            return;
        }
        (row < 4 ? before : after).putDifference(bits, row < 2 && column < 2 ? difference - 100 : difference);
    });
    append(coded.file, bits.finish());
    // Applies the curve to the expected samples. It has to come last, since the differences are
    // made from the values before the curve.
    for (std::uint16_t &sample : coded.frame.samples)
        sample *= 2;
    return coded;
}

Coded pentax()
{
    // 15 codes of 4 bits. The file contains the start of each one.
    Coded coded{identityOf(Loader::Pentax, 30, 10, 14), {}, noisyMosaic(30, 10, 14)};
    std::vector<std::uint16_t> codes;
    // The header has a number at its start, the first bits of the 15 codes from offset 14, and
    // then one byte with the length of each code. The data begins at 14 + 30 + 15 = 59.
    put16(coded.file, 3);
    coded.file.resize(14);
    // A start is stored as 12 bits with the code in the highest four: code 5 is 0x500. The
    // position of a code in the list is also the number of bits of its difference. In the CodeBook
    // the upper byte is the length of the code and the lower byte its meaning.
    for (int code = 0; code < 15; ++code) {
        put16(coded.file, code * 256);
        codes.push_back(std::uint16_t(4 << 8 | code));
    }
    coded.file.insert(coded.file.end(), 15, 4);
    coded.id.data_offset = coded.file.size();
    BitWriter bits;
    putRunningDifferences(coded.frame, [&, book = CodeBook(codes)](int, int, int difference) { book.putDifference(bits, difference); });
    append(coded.file, bits.finish());
    return coded;
}

Coded samsung2()
{
    Coded coded{identityOf(Loader::Samsung2, 30, 10, 12), {}, noisyMosaic(30, 10, 12)};
    // An entry 0x304 is a code of 3 bits for a difference of 4 bits. The list covers 0 to 13 bits,
    // more than samples of 12 bits need.
    const CodeBook book({0x304, 0x307, 0x206, 0x205, 0x403, 0x600, 0x709, 0x80A, 0x90B, 0xA0C, 0xA0D, 0x501, 0x408, 0x402});
    BitWriter bits;
    putRunningDifferences(coded.frame, [&](int, int, int difference) { book.putDifference(bits, difference); });
    coded.file = bits.finish();
    return coded;
}

Coded samsung()
{
    // Rows of 32 samples after a list of their offsets. Each difference from the previous group has 13 bits.
    Coded coded{identityOf(Loader::Samsung, 32, 4, 12), Data(16), noisyMosaic(32, 4, 12)};
    Mosaic stored = coded.frame;
    // In each pair of rows, the odd columns of the upper row change places with the even columns
    // of the lower one. The decoder has to undo this, so the frame keeps the original places.
    for (int row = 0; row < 4; row += 2) {
        for (int column = 0; column < 32; column += 2)
            std::swap(stored.at(row, column + 1), stored.at(row + 1, column));
    }
    Data offsets;
    for (int row = 0; row < 4; ++row) {
        // Noted before the row is appended. The first 16 bytes of the file were reserved for these
        // four offsets and are filled at the end.
        put32(offsets, std::uint32_t(coded.file.size()));
        BitWriter bits;
        for (int group = 0; group < 32; group += 16) {
            // A group begins with a bit for the direction, here 0 for prediction from the left.
            // Four pairs of ones announce that four lengths follow explicitly, each of them 13.
            bits.put(0, 1);
            bits.put(0xFF, 8);
            for (int i = 0; i < 4; ++i)
                bits.put(13, 4);
            for (int i = 0; i < 16; ++i) {
                // The even columns of a group come first, then the odd ones: i = 7 gives 14, i = 8
                // gives 1 and i = 15 gives 15.
                const int c = i < 8 ? 2 * i : 2 * i - 15;
                // All samples of a group use the same two predecessors, the last even and the last
                // odd column of the previous group, or 128 in the first group. A difference of
                // 12-bit samples is between -4095 and 4095, which fits in 13 bits with a sign.
                const int before = group == 0 ? 128 : stored.at(row, group - 2 + c % 2);
                bits.put(std::uint32_t(stored.at(row, group + c) - before), 13);
            }
        }
        append(coded.file, reverseWords(bits.finish(), 4));
    }
    std::copy(offsets.begin(), offsets.end(), coded.file.begin());
    return coded;
}

// An adaptive code: the number of low bits and the mean depend on the samples before. The state
// must be updated exactly as in the decoder, because one deviation would make the rest of the row
// unreadable.
Coded olympus()
{
    Coded coded{identityOf(Loader::Olympus, 30, 10, 12), Data(7), noisyMosaic(30, 10, 12, 100)};
    const Mosaic &frame = coded.frame;
    BitWriter bits;
    for (int row = 0; row < frame.height; ++row) {
        // Even and odd columns have a state each, and both begin anew in every row.
        struct { int last = 0, mean = 0, quiet = 0; } carries[2];
        for (int column = 0; column < frame.width; ++column) {
            auto &carry = carries[column & 1];
            int prediction = 0;
            // Uses the neighbours of the same colour, two steps away. If nw is between w and n,
            // the prediction is their mean, or w + n - nw where a step is larger than 32: 100, 160
            // and 120 give 140. Otherwise it is the neighbour across the larger change. The first
            // two rows and columns have one neighbour, and the first four samples have none.
            if (row >= 2 && column >= 2) {
                const int w = frame.at(row, column - 2), n = frame.at(row - 2, column), nw = frame.at(row - 2, column - 2);
                if (std::min(w, n) < nw && nw < std::max(w, n))
                    prediction = std::abs(w - nw) > 32 || std::abs(n - nw) > 32 ? w + n - nw : (w + n) >> 1;
                else
                    prediction = std::abs(n - nw) < std::abs(w - nw) ? w : n;
            } else if (row >= 2 || column >= 2) {
                prediction = row >= 2 ? frame.at(row - 2, column) : frame.at(row, column - 2);
            }
            // The first three samples, and the three after a large value, use more low bits. With
            // last = 100 and extra = 2, low starts at 4 and becomes 5, since 100 >> 6 is 1 but 100
            // >> 7 is 0.
            const int extra = carry.quiet < 3 ? 2 : 0;
            int low = 2 + extra;
            while (carry.last >> (low + extra) != 0)
                ++low;
            const int difference = frame.at(row, column) - prediction;
            const int coarse = (difference >> 2) - carry.mean;
            // The low 2 bits of the difference are stored directly, along with a sign. A negative
            // coarse part is stored as its complement: a difference of -7 has the low bits 1 and
            // the coarse part -2, so with a mean of 0 this writes 4 | 1 and continues with 1.
            bits.put((coarse < 0 ? 4 : 0) | (difference & 3), 3);
            carry.last = coarse < 0 ? ~coarse : coarse;
            const int high = carry.last >> low;
            // A small upper part is stored as that many zeros and a one. Twelve zeros mean that
            // the number itself follows.
            if (high < 12) {
                bits.put(1, high + 1);
            } else {
                bits.put(0, 12);
                bits.put(high << 1, 16 - low);
            }
            bits.put(carry.last, low);
            // Uses the difference before the mean was taken off, and must come after the coarse
            // part was calculated with the old mean.
            carry.mean = ((difference >> 2) * 3 + carry.mean) >> 5;
            carry.quiet = carry.last > 16 ? 0 : carry.quiet + 1;
        }
    }
    append(coded.file, bits.finish());
    return coded;
}

Coded sonyArw()
{
    Coded coded{identityOf(Loader::SonyArw, 10, 6, 12), {}, noisyMosaic(10, 6, 12)};
    const CodeBook book({0xF11, 0xF10, 0xE0F, 0xD0E, 0xC0D, 0xB0C, 0xA0B, 0x90A, 0x809, 0x708, 0x607, 0x506, 0x405, 0x304, 0x303, 0x300, 0x202, 0x201});
    BitWriter bits;
    int before = 0;
    // Stored by columns from right to left, in each one the even rows before the odd. One
    // predecessor runs through the whole picture, also from the end of a column to the start of
    // the next. The left columns come last, so a truncated file has no complete row.
    for (int column = 9; column >= 0; --column) {
        for (const int row : {0, 2, 4, 1, 3, 5}) {
            book.putDifference(bits, coded.frame.at(row, column) - before);
            before = coded.frame.at(row, column);
        }
    }
    coded.file = bits.finish();
    return coded;
}

// Blocks of 16 bytes hold 16 samples of every other column. The largest and smallest are exact
// with 11 bits, each with a position of 4 bits. The other 14 get 7 bits each, above the smallest:
// 30 + 14 * 7 = 128 bits.
Coded sonyArw2()
{
    Coded coded{identityOf(Loader::SonyArw2, 64, 4, 12), {}, noisyMosaic(64, 4, 10, 60)};
    for (int row = 0; row < 4; ++row) {
        for (int block = 0; block < 4; ++block) {
            std::array<int, 16> values;
            for (int i = 0; i < 16; ++i)
                values[i] = coded.frame.at(row, block / 2 * 32 + block % 2 + 2 * i);
            // minmax_element gives the first smallest and the last largest sample. Even in a block
            // of equal samples these are two different places, so 14 others always remain.
            const auto [least, most] = std::minmax_element(values.begin(), values.end());
            unsigned __int128 bits = unsigned(*most | *least << 11) | unsigned(most - values.begin()) << 22
                                     | unsigned(least - values.begin()) << 26;
            int shift = 0, at = 30;
            // Finds the shift with which the range fits in 7 bits. A range of 300 is not below 128
            // or 256 but below 512, so the shift is 2.
            while (shift < 4 && 128 << shift <= *most - *least)
                ++shift;
            for (int i = 0; i < 16; ++i) {
                if (values.begin() + i == most || values.begin() + i == least)
                    continue;
                const int delta = (values[i] - *least) >> shift;
                bits |= static_cast<unsigned __int128>(delta) << at;
                at += 7;
                // The shifted bits are lost, so the expected sample becomes what can be restored.
                // The copy in values is unchanged, which keeps the two iterators and the range
                // valid.
                coded.frame.at(row, block / 2 * 32 + block % 2 + 2 * i) = std::uint16_t((delta << shift) + *least);
            }
            for (int i = 0; i < 16; ++i)
                coded.file.push_back(std::uint8_t(bits >> 8 * i));
        }
    }
    // The decoder returns half of the stored value, rounded down.
    for (std::uint16_t &sample : coded.frame.samples)
        sample /= 2;
    return coded;
}

Coded sonySrf()
{
    Coded coded{identityOf(Loader::Sony, 30, 8, 14), Data(201000), noisyMosaic(30, 8, 13)};
    coded.id.data_offset = 201000;
    coded.file[200896] = 2; // the first key is 8 bytes farther
    // The last byte of a big-endian key of four bytes, which begins 8 bytes after the place above.
    // The key 77 opens the block at 164600, and that block contains the key 99 for the samples.
    coded.file[200896 + 11] = 77;
    coded.file[164600 + 22] = 99;
    // The cipher is its own reverse, so decrypting plain bytes encrypts them. The 10 words cover
    // byte 22, so the second key must be in place before this call.
    SonyCipher(77).sony_decrypt(&coded.file[164600], 10);
    Data data = words(coded.frame, true);
    SonyCipher(99).sony_decrypt(data.data(), data.size() / 4);
    append(coded.file, data);
    return coded;
}

// A group of 14 samples takes 16 bytes: two samples of 12 bits, twelve of 8 bits, and four shifts
// of 2 bits, one for each three samples. The first half of a row uses fine differences, the second
// half coarse ones.
Coded panasonic()
{
    constexpr int rotation = 0x2008, block = 0x4000;
    Coded coded{identityOf(Loader::Panasonic, 28, 300, 12), {}, noisyMosaic(28, 300, 12, 60)};
    coded.id.loader_flags = rotation;
    Data groups;
    for (std::size_t at = 0; at < coded.frame.samples.size(); at += 14) {
        const bool coarse = at % 28 != 0;
        BitWriter bits;
        for (int i = 0; i < 14; ++i) {
            if (i % 3 == 2)
                bits.put(coarse ? 3 : 0, 2); // 0: unshifted differences, 3: all but the last 4 bits are new
            std::uint16_t &sample = coded.frame.samples[at + i];
            // A coarse sample takes its low 4 bits from the previous one of its colour, which was
            // changed in the same way before. So all of them have the low bits of the first two
            // samples in the group.
            if (coarse && i >= 2)
                sample = std::uint16_t((sample & ~15) | (coded.frame.samples[at + i - 2] & 15));
            if (i < 2)
                bits.put(sample, 12);
            else if (coarse)
                bits.put(sample >> 4, 8);
            else
                bits.put(sample - std::max(0, coded.frame.samples[at + i - 2] - 128), 8);
        }
        append(groups, reverseWords(bits.finish(), 16));
    }
    // The decoder works on whole blocks of 0x4000 bytes, so the 9600 bytes of groups are filled up
    // to one block. Each block is stored from byte 0x2008 on, followed by its start. The first row
    // is therefore at 0x1FF8 = 8184, and a file cut at 10922 bytes has 2738 bytes from there,
    // which are 85 rows of 32 bytes.
    groups.resize((groups.size() + block - 1) / block * block);
    for (std::size_t start = 0; start < groups.size(); start += block)
        std::rotate(groups.begin() + start, groups.begin() + start + rotation, groups.begin() + start + block);
    coded.file = groups;
    return coded;
}

Coded phaseOne()
{
    // The four bytes before the data are the keys 0x1234 and 0x5678, low byte first.
    Coded coded{identityOf(Loader::PhaseOne, 30, 8, 16), {0x34, 0x12, 0x78, 0x56}, noisyMosaic(30, 8, 16)};
    coded.id.data_offset = 4;
    coded.id.phase_one.format = 1;
    Mosaic stored = coded.frame;
    for (std::size_t i = 0; i < stored.samples.size(); i += 2) {
        const unsigned a = stored.samples[i], b = stored.samples[i + 1];
        // Two neighbours exchange their odd bits and are then combined with the keys. For 0xFFFF
        // and 0 this stores 0x5555 ^ 0x1234 = 0x4761 and 0xAAAA ^ 0x5678 = 0xFCD2. Exchanging the
        // bits a second time restores them.
        stored.samples[i] = std::uint16_t(((a & 0x5555) | (b & 0xAAAA)) ^ 0x1234);
        stored.samples[i + 1] = std::uint16_t(((b & 0x5555) | (a & 0xAAAA)) ^ 0x5678);
    }
    append(coded.file, words(stored));
    return coded;
}

Coded phaseOneCompressed(bool ownBlack = false)
{
    // The first 8 samples of a row are plain, followed by differences of
    // 13 bits. The remaining samples are plain again.
    Coded coded{identityOf(Loader::PhaseOneCompressed, 28, 6, 16), Data(24), noisyMosaic(28, 6, 13)};
    Identity::PhaseOne &back = coded.id.phase_one;
    back.black = 100;
    if (ownBlack) {
        // The halves of each row and column have their own black levels, and dark samples follow a curve.
        coded.frame.samples[40] = 200;
        back.format = 5;
        back.split_row = 2, back.split_column = 10;
        // Two black levels per row, for the left and the right part, and below two per column, for
        // the upper and the lower part. The negative ones are stored as 16 bits, so the decoder
        // must read them with a sign. Both offsets are noted before their table is written.
        back.row_black_offset = coded.file.size();
        for (int row = 0; row < 6; ++row)
            put16(coded.file, unsigned(3 * row)), put16(coded.file, unsigned(-row));
        back.column_black_offset = coded.file.size();
        for (int column = 0; column < 28; ++column)
            put16(coded.file, unsigned(column)), put16(coded.file, 50);
    }
    Data offsets;
    for (int row = 0; row < 6; ++row) {
        put32(offsets, std::uint32_t(coded.file.size()));
        BitWriter bits;
        for (int column = 0; column < 28; ++column) {
            switch (column) {
            // Two codes of 6 bits. These select plain samples of 16 bits, those at column 8 select
            // differences of 13 bits, and a single one at column 16 keeps a length.
            case 0: bits.put(0b000000'000000, 12); break;
            case 8: bits.put(0b000001'000001, 12); break;
            case 16: bits.put(0b11, 2); break; // the same lengths as before
            default: break;
            }
            const int value = coded.frame.at(row, column);
            if (column < 8 || column >= 24)
                bits.put(value, 16);
            else
                bits.put(value - coded.frame.at(row, column - 2) + 4095, 13);
        }
        append(coded.file, reverseWords(bits.finish(), 4));
    }
    std::copy(offsets.begin(), offsets.end(), coded.file.begin());
    // The frame is changed after encoding, because the file holds the samples before scaling and
    // black. Sample 40 goes from 200 to 40000 / 3.969 = 10078, and with the black levels -1 and 12
    // it becomes 10078 * 4 - 100 + 11 = 40223.
    for (int row = 0; row < 6; ++row) {
        for (int column = 0; column < 28; ++column) {
            std::uint16_t &sample = coded.frame.at(row, column);
            const int value = ownBlack && sample < 256 ? int(sample * sample / 3.969 + 0.5) : sample;
            const int black = !ownBlack ? 0 : (column < 10 ? 3 * row : -row) + (row < 2 ? column : 50);
            sample = std::uint16_t(value * 4 - 100 + black);
        }
    }
    return coded;
}

Coded hasselblad()
{
    Coded coded{identityOf(Loader::Hasselblad, 30, 8, 16), {}, noisyMosaic(30, 8, 16)};
    coded.id.loader_flags = 256; // added to the start value of each row
    std::vector<std::uint16_t> codes;
    // Sixteen counts, of which the fifth says that there are 17 codes of 5 bits, for lengths from
    // 0 to 16. The same codes go into the CodeBook, in the same order.
    Data specification(16);
    specification[4] = 17;
    for (int length = 0; length <= 16; ++length) {
        codes.push_back(std::uint16_t(5 << 8 | length));
        specification.push_back(std::uint8_t(length));
    }
    coded.file = {0xFF, 0xD8, 0xFF, 0xC3, 0, 11, 16, 0, 8, 0, 30, 1, 0, 0x11, 0, 0xFF, 0xC4, 0, 36, 0};
    append(coded.file, specification);
    append(coded.file, {0xFF, 0xDA, 0, 8, 1, 0, 0, 8, 0, 0});
    BitWriter bits;
    for (int row = 0; row < 8; ++row) {
        for (int column = 0; column < 30; column += 2) {
            // Both lengths are stored before both differences.
            std::array<int, 2> differences, lengths;
            for (int c = 0; c < 2; ++c) {
                // The first two samples of a row are predicted as 32768 plus loader_flags. The
                // difference wraps at 16 bits: a sample of 100 gives 100 - 33024 = -32924, stored
                // as 32612, and the decoder's 33024 + 32612 = 65636 is 100 again in 16 bits.
                differences[c] = std::int16_t(coded.frame.at(row, column + c) - (column == 0 ? 32768 + 256 : coded.frame.at(row, column + c - 2)));
                lengths[c] = int(std::bit_width(unsigned(std::abs(differences[c]))));
                CodeBook(codes).put(bits, lengths[c]);
            }
            for (int c = 0; c < 2; ++c)
                bits.put(differences[c] < 0 ? differences[c] + (1 << lengths[c]) - 1 : differences[c], lengths[c]);
        }
    }
    append(coded.file, reverseWords(bits.finish(), 4));
    return coded;
}

// The colours are stored one after another, each in two tiles of three rows, and the expected
// frame has them side by side. The six offsets go through the tiles of the first plane, then of
// the second and third. As the last plane is at the end, a truncated file has no complete row.
Coded leafPlanes()
{
    Coded coded{identityOf(Loader::LeafHdr, 20, 6, 16), {}, noisyMosaic(60, 6, 16)};
    coded.id.cfa_pattern = 0;
    coded.id.samples_per_pixel = 3;
    coded.id.tile_length = 3;
    TiffDirectory tiles;
    for (int plane = 0; plane < 3; ++plane) {
        for (int row = 0; row < 6; ++row) {
            if (row % 3 == 0)
                tiles.offsets.push_back(coded.file.size());
            for (int column = 0; column < 20; ++column)
                put16(coded.file, coded.frame.at(row, 3 * column + plane));
        }
    }
    coded.id.ifds = {tiles};
    coded.id.raw_ifd = 0;
    return coded;
}

Coded sinarShots()
{
    // One picture in four shots, between which the mosaic moves.
    const Mosaic picture = noisyMosaic(48, 10, 14);
    Coded coded{identityOf(Loader::Sinar4Shot, 16, 10, 14), {}, {48, 10, std::vector<std::uint16_t>(480)}};
    TiffDirectory tiles;
    for (int shot = 0; shot < 4; ++shot) {
        tiles.offsets.push_back(coded.file.size());
        for (int row = 0; row < 10; ++row) {
            for (int column = 0; column < 16; ++column) {
                // Each shot is moved by no or one row and column, while the mosaic on the sensor
                // stays. So a pixel is seen through the four places of the pattern and gets its
                // three colours, green twice with the same value. In x the colour is included; a
                // column of -1 gives -3 to -1, so the test below still finds it.
                const int y = row - (shot >> 1), x = 3 * (column - (shot & 1)) + patternColor(coded.id.cfa_pattern, row, column);
                put16(coded.file, y < 0 || x < 0 ? 0 : picture.at(y, x));
                // The last row and column aren't reached by the moved shots, and what they miss
                // stays 0 in the expected frame.
                if (y >= 0 && x >= 0)
                    coded.frame.at(y, x) = picture.at(y, x);
            }
        }
    }
    coded.id.ifds = {tiles};
    coded.id.raw_ifd = 0;
    return coded;
}

// Plain words with three samples per pixel. The number of samples isn't set in the identity, but
// the facts expect 3, so the decoder has to know it from the coding.
Coded imacon()
{
    Coded coded{identityOf(Loader::ImaconFull, 16, 6, 16), {}, noisyMosaic(48, 6, 16)};
    coded.id.cfa_pattern = 0;
    coded.file = words(coded.frame);
    return coded;
}

Coded kodak262()
{
    Coded coded{identityOf(Loader::Kodak262, 30, 40, 8), {}, noisyMosaic(30, 40, 8, 16)};
    const std::array<CodeBook, 2> books{CodeBook::fromSpecification({0, 1, 5, 1, 1, 2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9}),
                                        CodeBook::fromSpecification({0, 3, 1, 1, 1, 1, 1, 2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9})};
    const auto sample = [&](int row, int column) { return int(coded.frame.at(row, column)); };
    Data strips;
    for (const int top : {0, 32}) {
        // Strips of 32 rows are preceded by their offsets in the file. The 8 is the size of the
        // two offsets.
        put32(coded.file, std::uint32_t(8 + strips.size()), true);
        BitWriter bits;
        for (int row = top; row < std::min(top + 32, 40); ++row) {
            for (int column = 0; column < 30; ++column) {
                // The squares of a chessboard use two code tables and two kinds of prediction: one
                // from the diagonal neighbours in the row above, the other from samples two steps
                // away. Both count rows from the top of the strip, so a strip can be read without
                // the one before.
                const int chess = (row + column) & 1, y = row - top;
                // The neighbour to the right of a row's end is the start of the next row.
                const int right = column == 29 ? sample(row, 0) : y > 0 ? sample(row - 1, column + 1) : 0;
                int prediction;
                if (y == 0)
                    prediction = column > 1 ? sample(row, column - 2) : 0;
                else if (chess == 0)
                    prediction = column == 0 ? right : (sample(row - 1, column - 1) + right) >> 1;
                else if (y == 1)
                    prediction = column > 1 ? sample(row, column - 2) : 0;
                else
                    prediction = column > 1 ? (sample(row, column - 2) + sample(row - 2, column)) >> 1 : sample(row - 2, column);
                books[chess].putDifference(bits, sample(row, column) - prediction);
            }
        }
        append(strips, bits.finish());
    }
    append(coded.file, strips);
    return coded;
}

/// Writes a block of up to 768 differences: all lengths, then the bits in
/// little-endian words with swapped pairs of bytes.
void putKodakBlock(Data &file, std::vector<int> differences)
{
    // Lengths are stored in pairs, and blocks in fours of samples. The zeros added here have a
    // length of 0 and take no bits.
    differences.resize((differences.size() + 3) / 4 * 4);
    std::vector<unsigned> lengths;
    for (const int difference : differences)
        lengths.push_back(std::bit_width(unsigned(std::abs(difference))));
    for (std::size_t i = 0; i < lengths.size(); i += 2)
        file.push_back(std::uint8_t(lengths[i] | lengths[i + 1] << 4));
    Data bytes;
    std::uint64_t bits = 0;
    unsigned count = 0;
    for (std::size_t i = 0; i < differences.size(); ++i) {
        // The lowest bits come first. A negative difference is stored as in a lossless JPEG: -5
        // has 3 bits and becomes -5 + 8 - 1 = 2.
        bits |= std::uint64_t(differences[i] < 0 ? differences[i] + (1 << lengths[i]) - 1 : differences[i]) << count;
        for (count += lengths[i]; count >= 8; count -= 8, bits >>= 8)
            bytes.push_back(std::uint8_t(bits));
    }
    bytes.push_back(std::uint8_t(bits));
    // Begins with half a word if the number of samples isn't a multiple of eight.
    const std::size_t half = differences.size() % 8 == 4 ? 2 : 0;
    // Fills up to whole words after the half one. With 12 differences and 11 bytes, 2 + 12 = 14
    // bytes remain.
    bytes.resize(half + (std::max(bytes.size(), half) - half + 3) / 4 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 2)
        std::swap(bytes[i], bytes[i + 1]);
    // The decoder reads words only when it needs them.
    unsigned valid = half * 8;
    std::size_t used = half;
    // Counts the words as the decoder takes them, four bytes as soon as too few bits are left. The
    // next block must begin right after the last word that was read; one word too many would shift
    // everything that follows.
    for (const unsigned length : lengths) {
        if (valid < length) {
            valid += 32;
            used += 4;
        }
        valid -= length;
    }
    bytes.resize(used);
    append(file, bytes);
}

Coded kodak65000()
{
    Coded coded{identityOf(Loader::Kodak65000, 268, 4, 12), {}, noisyMosaic(268, 4, 12)};
    for (int row = 0; row < 4; ++row) {
        // A row is split into blocks of 256 samples, and the prediction starts at 0 in each. The
        // second block has 12 samples, which is the case with half a word at the start.
        for (const auto &[start, end] : {std::pair(0, 256), std::pair(256, 268)}) {
            std::vector<int> differences;
            for (int column = start; column < end; ++column)
                differences.push_back(coded.frame.at(row, column) - (column < start + 2 ? 0 : coded.frame.at(row, column - 2)));
            putKodakBlock(coded.file, differences);
        }
    }
    return coded;
}

Coded kodakRgb()
{
    Coded coded{identityOf(Loader::KodakRgb, 24, 4, 12), {}, noisyMosaic(72, 4, 12)};
    coded.id.cfa_pattern = 0;
    for (int row = 0; row < 4; ++row) {
        std::vector<int> differences;
        for (int x = 0; x < 72; ++x)
            differences.push_back(coded.frame.at(row, x) - (x < 3 ? 0 : coded.frame.at(row, x - 3)));
        putKodakBlock(coded.file, differences);
    }
    return coded;
}

Coded kodakYcbcr()
{
    // Each pair of columns is slightly brighter, with the same colour.
    Coded coded{identityOf(Loader::KodakYcbcr, 24, 4, 10), {}, {72, 4, std::vector<std::uint16_t>(288)}};
    coded.id.cfa_pattern = 0;
    coded.id.maximum = 4095;
    // The green part is -((40 - 20 + 2) >> 2) = -5, so the first pixel with brightness 300 is 275,
    // 295, 335.
    constexpr int blue = 40, red = -20, green = -((blue + red + 2) >> 2);
    for (int row = 0; row < 4; row += 2) {
        std::vector<int> values;
        for (int column = 0; column < 24; column += 2) {
            const int step = column == 0 ? 300 : 10;
            // For two rows and two columns: four brightness values, then blue and red. A value is
            // relative to the one to its left, so a pair begins 10 above the end of the pair
            // before: 300, 301, 311, 312. The colours add up along the row, so after the first
            // pair their differences are 0.
            for (const int value : {step, 1, step, 1, column == 0 ? blue : 0, column == 0 ? red : 0})
                values.push_back(value);
        }
        putKodakBlock(coded.file, values);
        for (int y = 0; y < 2; ++y) {
            for (int column = 0; column < 24; ++column) {
                const int luma = 300 + column / 2 * 11 + column % 2;
                const int rgb[3] = {luma + green + red, luma + green, luma + green + blue};
                std::copy_n(rgb, 3, &coded.frame.at(row + y, 3 * column));
            }
        }
    }
    return coded;
}

Coded kodakYrgb()
{
    Coded coded{identityOf(Loader::KodakYrgb, 24, 4, 8), {}, {72, 4, std::vector<std::uint16_t>(288)}};
    coded.id.cfa_pattern = 0;
    // Two rows share three parts of 24 bytes: the brightness of the upper row, the colours around
    // 128, blue in even and red in odd columns, and the brightness of the lower row. The first
    // pixel has brightness 50, so green is 50 - 1 = 49, red 43 and blue 59.
    for (int row = 0; row < 4; row += 2) {
        for (int part = 0; part < 3; ++part) {
            for (int column = 0; column < 24; ++column)
                coded.file.push_back(std::uint8_t(part == 1 ? 128 + (column % 2 == 0 ? 10 : -6) : 50 + row * 9 + part * 4 + column));
        }
        for (int y = 0; y < 2; ++y) {
            for (int column = 0; column < 24; ++column) {
                const int green = 50 + row * 9 + y * 8 + column - ((10 - 6 + 2) >> 2);
                const int rgb[3] = {green - 6, green, green + 10};
                std::copy_n(rgb, 3, &coded.frame.at(row + y, 3 * column));
            }
        }
    }
    return coded;
}

/// The range coder of SMaL's cameras, without the additional bit after a
/// byte of ones. Pictures that need it aren't used.
Coded smal(int seed = 1)
{
    constexpr int pixels = 96;
    Coded coded{identityOf(Loader::SmalV6, 12, 8, 8), Data(18), {12, 8, std::vector<std::uint16_t>(pixels)}};
    coded.file[16] = 17; // the data begins after this byte
    // Each of the three models has, from its fifth byte on, falling limits between the symbols.
    // The bytes before are a mask, the symbol that gives up its share, a counter and the limit of
    // the counter.
    std::uint8_t models[3][13] = {{7, 7, 0, 0, 63, 55, 47, 39, 31, 23, 15, 7, 0}, {7, 7, 0, 0, 63, 55, 47, 39, 31, 23, 15, 7, 0},
                                  {3, 3, 0, 0, 63, 47, 31, 15, 0, 0, 0, 0, 0}};
    // The sum of all steps as binary digits, highest first; digits may exceed 1 before carrying.
    std::vector<int> digits(8);
    int high = 255;
    std::uint8_t before[2] = {};
    for (int pixel = 0; pixel < pixels; ++pixel) {
        // Two large differences bring the picture to a middle level, the others are between -6 and
        // 6. The seed changes their order.
        const int difference = pixel < 2 ? 90 : pixel * (36 + seed) % 13 - 6;
        const int size = std::abs(difference);
        before[pixel & 1] = std::uint8_t(before[pixel & 1] + difference);
        coded.frame.samples[pixel] = before[pixel & 1];
        // The size is split into 2, 3 and the remaining bits, with the sign in the first symbol.
        // 90 gives 2, 6 and 2, as 2 + 6 * 4 + 2 * 32 = 90.
        const int symbols[3] = {(size & 3) | (difference < 0 ? 4 : 0), size >> 2 & 7, size >> 5};
        for (int s = 0; s < 3; ++s) {
            std::uint8_t *const h = models[s];
            const int bin = symbols[s];
            // Narrows the range to the part of the symbol. At the start high is 255, and symbol 2
            // has the limits 39 and 47: 39 * 15 >> 2 = 146 and 47 * 15 >> 2 = 176. A range of 30
            // remains, which is doubled three times to 240, with a new digit each time.
            const int step = h[5 + bin] * (high >> 4) >> 2;
            digits.back() += step;
            high = (bin != 0 ? h[4 + bin] * (high >> 4) >> 2 : high) - step;
            for (; high < 128; high *= 2)
                digits.push_back(0);
            int next = h[1];
            if (++h[2] > h[3]) {
                next = (next + 1) & h[0];
                h[3] = std::uint8_t((h[next + 4] - h[next + 5]) >> 2);
                h[2] = 1;
            }
            // Moves the limits between the two symbols by one, so that the coded symbol gets a
            // larger part and the one in h[1] a smaller one. The test keeps that part from
            // becoming empty. The decoder makes the same changes after each symbol, so their order
            // matters.
            if (h[h[1] + 4] - h[h[1] + 5] > 1) {
                if (bin < h[1]) {
                    for (int i = bin; i < h[1]; ++i)
                        --h[i + 5];
                } else if (next <= bin) {
                    for (int i = h[1]; i < bin; ++i)
                        ++h[i + 5];
                }
            }
            h[1] = std::uint8_t(next);
        }
    }
    // Carries from the lowest digit up, after which the digits are plain bits.
    for (std::size_t i = digits.size() - 1; i > 0; --i) {
        digits[i - 1] += digits[i] / 2;
        digits[i] %= 2;
    }
    BitWriter bits;
    int ones = 0;
    for (const int digit : digits) {
        bits.put(digit, 1);
        // Eight ones in a row would call for the additional bit, so the picture is dropped and
        // made again with another seed.
        ones = digit == 1 ? ones + 1 : 0;
        if (ones == 8)
            return smal(seed + 1);
    }
    append(coded.file, bits.finish());
    coded.file.resize(coded.file.size() + 8);
    return coded;
}

}

namespace {

struct Case
{
    const char *name;
    // A plain function pointer, so builders with arguments, also default ones, are wrapped in
    // lambdas without captures.
    Coded (*make)();
    const char *facts; ///< description of the frame
    const char *ended; ///< result for two thirds of the file: number of complete rows, and of errors
    const char *damaged; ///< number of errors if 24 bytes in the middle are 0 or 255
};

std::span<const Case> cases()
{
    // Static, because the returned span refers to it. The test rows use the position in this list,
    // and followsTheCurveOfTheFile expects the names in this order.
    static constexpr Case all[] = {
        {"packed, 12 bits", [] { return packed(12, 0); }, "40 x 9, white 4090", "rows 6, faults 1", "0, 0"},
        {"packed, 14 bits", [] { return packed(14, 0); }, "40 x 9, white 16378", "rows 6, faults 1", "0, 0"},
        {"packed, 10 bits in words of 16", [] { return packed(10, 8); }, "40 x 9, white 1018", "rows 6, faults 1", "0, 0"},
        {"packed, 12 bits from the low end", [] { return packed(12, 64 | 16); }, "40 x 9, white 4090", "rows 6, faults 1", "0, 0"},
        {"packed, 12 bits in words of 32", [] { return packed(12, 24); }, "40 x 9, white 4090", "rows 6, faults 1", "0, 0"},
        {"packed, with fillers", [] { return packed(12, 64 | 16 | 1); }, "40 x 9, white 4090", "rows 6, faults 1", "0, 1"},
        {"packed, rows of even length", [] { return packed(13, 128); }, "40 x 9, white 8186", "rows 6, faults 1", "0, 0"},
        {"packed, even rows first", [] { return packed(12, 2); }, "40 x 9, white 4090", "rows 3, faults 1", "0, 0"},
        {"packed, odd rows elsewhere", [] { return packed(12, 2 | 4); }, "40 x 9, white 4090", "rows 1, faults 1", "0, 0"},
        {"unpacked", unpacked, "30 x 8, white 4090", "rows 5, faults 1", "0, 0"},
        {"words from the low end", [] {
            // Reuses the identity and the frame, but stores the samples without a shift, so
            // loader_flags has to be 0.
            Coded coded = unpacked();
            coded.id.loader_flags = 0;
            coded.file = words(coded.frame, true);
            return coded;
        }, "30 x 8, white 4090", "rows 5, faults 1", "0, 1"},
        {"Nokia", nokia, "16 x 8, white 1023", "rows 5, faults 1", "0, 0"},
        {"Canon 600", canon600, "896 x 5, white 1018", "rows 1, faults 1", "0, 0"},
        {"Canon RMF", canonRmf, "12 x 6, white 1023", "rows 2, faults 1", "0, 0"},
        {"Rollei", rollei, "32 x 10, white 1023", "rows 4, faults 1", "0, 0"},
        {"lossless JPEG in slices", slicedJpeg, "50 x 12, white 4090", "rows 0, faults 1", "1, 1"},
        {"lossless JPEG in fields", jpegFields, "20 x 8, white 4090", "rows 2, faults 1", "0, 1"},
        {"linear DNG", [] { return linearDng(Loader::PackedDng); }, "20 x 12 at 5 0 of 30 x 12, samples 3, no mosaic, black 0 0 0, white 65530", "rows 8, faults 1", "0, 0"},
        {"linear DNG, lossless JPEG", [] { return linearDng(Loader::LosslessDng); }, "20 x 12 at 5 0 of 30 x 12, samples 3, no mosaic, black 0 0 0, white 65530", "rows 7, faults 2", "0, 2"},
        {"Canon sRAW", canonSraw, "24 x 6, samples 3, no mosaic, black 0 0 0, white 16383", "rows 2, faults 1", "0, refused"},
        {"Nikon, lossless", nikonLossless, "30 x 10, white 16378", "rows 6, faults 1", "1, 4"},
        {"Nikon, lossy", nikonLossy, "30 x 10, white 8191", "refused", "3, 2"},
        {"Pentax", pentax, "30 x 10, white 16378", "rows 5, faults 1", "1, 0"},
        {"Samsung", samsung, "32 x 4, white 4090", "rows 2, faults 1", "0, 0"},
        {"Samsung 2", samsung2, "30 x 10, white 4090", "rows 6, faults 1", "1, 0"},
        {"Olympus", olympus, "30 x 10, white 4090", "rows 6, faults 1", "2, 3"},
        {"Sony ARW", sonyArw, "10 x 6, white 4090", "rows 0, faults 1", "1, 0"},
        {"Sony ARW 2", sonyArw2, "64 x 4, white 4090", "rows 2, faults 1", "0, 0"},
        {"Sony SRF", sonySrf, "30 x 8, white 16368", "refused", "1, 1"},
        {"Panasonic", panasonic, "28 x 300, white 4090", "rows 85, faults 1", "0, 0"},
        {"Phase One", phaseOne, "30 x 8, white 65530", "rows 5, faults 1", "0, 0"},
        {"Phase One, compressed", [] { return phaseOneCompressed(); }, "28 x 6, white 65432", "rows 3, faults 1", "0, 0"},
        {"Phase One, with its black", [] { return phaseOneCompressed(true); }, "28 x 6, white 65432", "rows 3, faults 1", "0, 0"},
        {"Hasselblad", hasselblad, "30 x 8, white 65535", "rows 4, faults 1", "0, 0"},
        {"Leaf, planes", leafPlanes, "20 x 6, samples 3, no mosaic, black 0 0 0, white 65535", "rows 0, faults 1", "0, 0"},
        {"Sinar, four shots", sinarShots, "16 x 10, samples 3, no mosaic, black 0 0 0, white 16378", "refused", "0, 0"},
        {"Imacon", imacon, "16 x 6, samples 3, no mosaic, black 0 0 0, white 65530", "rows 4, faults 1", "0, 0"},
        {"Kodak 262", kodak262, "30 x 40, white 250", "rows 26, faults 1", "4, 8"},
        {"Kodak 65000", kodak65000, "268 x 4, white 4090", "rows 2, faults 1", "2, 2"},
        {"Kodak RGB", kodakRgb, "24 x 4, samples 3, no mosaic, black 0 0 0, white 4090", "rows 2, faults 1", "2, 2"},
        {"Kodak YCbCr", kodakYcbcr, "24 x 4, samples 3, no mosaic, black 0 0 0, white 4095", "rows 2, faults 1", "0, 1"},
        {"Kodak YRGB", kodakYrgb, "24 x 4, samples 3, no mosaic, black 0 0 0, white 255", "rows 2, faults 1", "0, 0"},
        {"SMaL", [] { return smal(); }, "12 x 8, white 255", "rows 3, faults 1", "1, 0"},
    };
    return all;
}

}

/// Returns for a truncated file how many rows from the top are correct, and how many errors are reported.
static QString endedAfter(const Coded &coded, std::size_t size)
{
    Work work;
    try {
        const RawFrame part = unpack(*ByteSource::fromMemory(std::span(coded.file).first(size)), coded.id, work);
        int rows = 0;
        // Stops at the first wrong row, even if later ones are correct. With even rows first, two
        // thirds of the 540 bytes hold rows 0, 2, 4, 6, 8 and 1, which counts as 3.
        while (rows < part.height && std::ranges::equal(part.row(rows), std::span(coded.frame.samples).subspan(std::size_t(rows) * coded.frame.width, coded.frame.width)))
            ++rows;
        return QString("rows %1, faults %2").arg(rows).arg(part.dataErrors);
    } catch (const RawError &error) {
        // A file that ends too early must be reported as bad data. Another result gives a text
        // that no case expects.
        return error.result() == Result::BadData ? "refused" : "refused for another reason";
    }
}

// Unlike endedAfter, this accepts any RawError as a refusal and doesn't look at the samples.
static QString faultsIn(const Data &file, const Identity &id)
{
    Work work;
    try {
        return QString::number(unpack(*ByteSource::fromMemory(file), id, work).dataErrors);
    } catch (const RawError &) {
        return "refused";
    }
}

// The class is declared in a source file, so the generated .moc file has to be included at the
// end. Qt Test calls the function with the suffix _data first, and then the test once for each of
// its rows.
class LoadersTest : public QObject
{
    Q_OBJECT
private slots:
    void readsWhatWasWritten_data();
    void readsWhatWasWritten();
    void followsTheCurveOfTheFile();
    void readsQuicktake();
    void knowsSonysCipher();
    void readsRareCodings_data();
    void readsRareCodings();
};

void LoadersTest::readsWhatWasWritten_data()
{
    QTest::addColumn<int>("index");
    for (int i = 0; i < int(std::size(cases())); ++i)
        QTest::newRow(cases()[i].name) << i;
}

void LoadersTest::readsWhatWasWritten()
{
    QFETCH(int, index);
    // The file is made here and not in the table of rows, so a builder runs just for the test that
    // is selected.
    const Coded coded = cases()[index].make();
    const auto source = ByteSource::fromMemory(coded.file);
    Work work;
    const RawFrame frame = unpack(*source, coded.id, work);
    // The width of the frame is in pixels and includes the border, while the expected one is in
    // samples.
    QCOMPARE(frame.width * frame.samplesPerPixel, coded.frame.width);
    QCOMPARE(frame.height, coded.frame.height);
    for (int row = 0; row < frame.height; ++row) {
        const auto samples = frame.row(row);
        for (int column = 0; column < coded.frame.width; ++column) {
            if (samples[column] != coded.frame.at(row, column))
                QFAIL(qPrintable(QStringLiteral("row %1, column %2: %3 instead of %4").arg(row).arg(column).arg(samples[column]).arg(coded.frame.at(row, column))));
        }
    }
    QCOMPARE(told(frame), cases()[index].facts);

    // A truncated file gives the existing rows or an error, but never more.
    QCOMPARE(endedAfter(coded, coded.file.size() * 2 / 3), cases()[index].ended);
    // The first size keeps what is before the data but no sample, the second is an empty file.
    // Neither may give a frame.
    for (const std::size_t size : {coded.id.data_offset, std::size_t(0)})
        QCOMPARE(endedAfter(coded, size), "refused");

    QStringList faults;
    for (const int byte : {0, 255}) {
        Data file = coded.file;
        // The middle of the data, not of the file, so that a long header isn't hit instead. For
        // Sony SRF this is (201000 + 201480) / 2 = 201240, half way through the 480 bytes of
        // samples.
        const auto middle = file.begin() + std::ptrdiff_t(coded.id.data_offset + file.size()) / 2;
        std::fill(middle, std::min(middle + 24, file.end()), byte);
        faults << faultsIn(file, coded.id);
    }
    QCOMPARE(faults.join(", "), cases()[index].damaged);
}

// Finds out which codings send their samples through the tone curve of the identity. The curve
// halves each value, so a decoder that uses it returns half of the expected frame. The others drop
// out of the list, and a decoder that starts or stops using the curve changes the text.
void LoadersTest::followsTheCurveOfTheFile()
{
    QStringList coded;
    for (const Case &test : cases()) {
        Coded file = test.make();
        for (int level = 0; level < 65536; ++level)
            file.id.tone_curve.push_back(std::uint16_t(level / 2));
        Work work;
        const RawFrame frame = unpack(*ByteSource::fromMemory(file.file), file.id, work);
        if (std::equal(file.frame.samples.begin(), file.frame.samples.end(), frame.samples.data(), [](int stored, int light) { return light == stored / 2; }))
            coded += test.name;
    }
    QCOMPARE(coded.join("; "), "Canon RMF; lossless JPEG in slices; lossless JPEG in fields; linear DNG; linear DNG, lossless JPEG; Nikon, lossless; "
                                "Sony ARW 2; Kodak 262; Kodak 65000; Kodak YCbCr; Kodak YRGB");
}

void LoadersTest::readsQuicktake()
{
    // Alternating steps of -2 and 2, then of -1 and 1.
    Identity id = identityOf(Loader::Quicktake100, 32, 16, 8);
    // 128 bytes of 0x78 are followed by 64 bytes of 0x66: the file is first filled with the second
    // value, then its start is overwritten.
    Data file(32 * 16 / 4 + 32 * 16 / 8, 0x66);
    std::fill_n(file.begin(), 32 * 16 / 4, 0x78);
    Work work;
    const RawFrame frame = unpack(*ByteSource::fromMemory(file), id, work);
    QCOMPARE(frame.dataErrors, 0);
    // Calculated independently of the decoder.
    const std::array<std::uint16_t, 8> first{184, 177, 188, 186, 184, 177, 188, 186}, eighth{134, 168, 160, 177, 158, 175, 168, 181};
    QVERIFY(std::equal(first.begin(), first.end(), frame.row(0).begin()));
    QVERIFY(std::equal(eighth.begin(), eighth.end(), frame.row(7).begin()));
}

void LoadersTest::knowsSonysCipher()
{
    // Calculated independently of the decoder, because the other tests encrypt with it.
    std::array<std::uint8_t, 1200> bytes = {};
    SonyCipher cipher(0x12345678);
    cipher.sony_decrypt(bytes.data(), 100);
    // Continues at word 100, where the first call ended. The words 127, 128 and 299 are correct
    // only if the cipher keeps its state between calls.
    cipher.sony_decrypt(bytes.data() + 400, 200);
    for (const auto &[word, expected] : {std::pair(0, 0x14c5e9bbu), {1, 0xa232dc7du}, {127, 0x9513e9e4u}, {128, 0xf3e32a58u}, {299, 0x04dd5282u}})
        QCOMPARE(std::uint32_t(bytes[4 * word] << 24 | bytes[4 * word + 1] << 16 | bytes[4 * word + 2] << 8 | bytes[4 * word + 3]), expected);
}

void LoadersTest::readsRareCodings_data()
{
    // These bytes don't come from a camera, but are all valid. The checksums are the results when the test was written:
    // they detect changes, but don't prove that a picture is correct.
    QTest::addColumn<Identity>("id");
    QTest::addColumn<QByteArray>("file");
    QTest::addColumn<QString>("expected");
    const auto row = [](const char *name, Loader loader, int width, int height, int bits, const char *expected, const std::function<void(Identity &, Data &)> &change = {}) {
        Identity id = identityOf(loader, width, height, bits);
        // The standard defines the numbers of this generator exactly, so the bytes, and with them
        // the checksums, are the same on each platform.
        std::minstd_rand random(7);
        Data file(1 << 21);
        // The remainder is at most 254, so the byte 0xFF, which begins a marker, can't occur.
        for (std::uint8_t &byte : file)
            byte = std::uint8_t((random() >> 12) % 255); // without the markers of some codings
        // Comes after the random bytes, so a change can write a header over them.
        if (change)
            change(id, file);
        QTest::newRow(name) << id << QByteArray(reinterpret_cast<const char *>(file.data()), qsizetype(file.size())) << QString(expected);
    };
    row("Minolta RD175", Loader::MinoltaRd175, 1534, 986, 6, "1534 x 986, white 510, sum 2154e3c5");
    row("QuickTake 100", Loader::Quicktake100, 640, 480, 8, "640 x 480, white 1023, sum abe6e8fa");
    row("Kodak DC120", Loader::KodakDc120, 848, 20, 8, "848 x 20, white 255, sum ecc7a16a");
    row("Kodak RADC", Loader::KodakRadc, 768, 64, 8, "768 x 64, white 16383, sum d8ae5919", [](Identity &id, Data &) { id.model = "DC50"; });
    row("QuickTake 150", Loader::KodakRadc, 640, 64, 8, "640 x 64, white 16383, faults 1, sum 7523bc3", [](Identity &id, Data &) { id.model = "QuickTake 150"; });
    // The white level is the end of the curve: 255 * 255 / 16 = 4064.
    row("bytes with a curve", Loader::EightBit, 30, 9, 8, "30 x 9, white 4064, sum 737bca49", [](Identity &id, Data &) {
        id.tone_curve.resize(65536);
        for (int i = 0; i < 256; ++i)
            id.tone_curve[std::size_t(i)] = std::uint16_t(i * i / 16);
    });
    row("Canon CRW", Loader::Canon, 128, 24, 12, "128 x 24, white 4090, faults 3, sum 4f9fc493");
    // The second and third entries differ just in the table. Table 9 doesn't exist and must give
    // the same checksum as table 2.
    for (const auto &[name, table, expected] : {std::tuple("Canon CRW, second table", 1, "128 x 24, white 4090, faults 3, sum 15bde933"), {"Canon CRW, third table", 2, "128 x 24, white 4090, faults 3, sum db5a7adb"}, {"Canon CRW, an unknown table", 9, "128 x 24, white 4090, faults 3, sum db5a7adb"}})
        row(name, Loader::Canon, 128, 24, 12, expected, [table](Identity &id, Data &) { id.compression = table; });
    // The dark samples of this camera are raised.
    row("Canon CRW, 2672 wide", Loader::Canon, 2672, 16, 12, "2672 x 16, white 4090, faults 2, sum be471760");
    row("Sony ARW", Loader::SonyArw, 64, 24, 12, "64 x 24, white 4090, faults 1, sum 5fcf0a6b");
    row("Sony ARW 2", Loader::SonyArw2, 64, 24, 12, "64 x 24, white 4090, sum 4019ffa9");
    row("Olympus", Loader::Olympus, 60, 24, 12, "60 x 24, white 4090, faults 24, sum a3e4e2c3");
    row("Kodak 65000", Loader::Kodak65000, 300, 9, 12, "300 x 9, white 4090, sum 66d60656");
    row("Kodak RGB", Loader::KodakRgb, 30, 9, 12, "30 x 9, samples 3, no mosaic, black 0 0 0, white 4090, faults 9, sum be6bac8", [](Identity &id, Data &) { id.cfa_pattern = 0; });
    // The curve stops rising at 252, where it is 252 * 252 / 16 + 1 = 3970. The YCbCr coding
    // stores pairs of rows and columns, so a size of 25 x 9 becomes 26 x 10.
    for (const auto &[name, loader, expected] : {std::tuple("Kodak YCbCr", Loader::KodakYcbcr, "26 x 10, samples 3, no mosaic, black 0 0 0, white 250, faults 5, sum 72ff5d9c"), {"Kodak YRGB", Loader::KodakYrgb, "25 x 9, samples 3, no mosaic, black 0 0 0, white 3970, sum ddfbbe2d"}})
        row(name, loader, 25, 9, 8, expected, [](Identity &id, Data &) {
            id.cfa_pattern = 0;
            id.tone_curve.resize(65536);
            for (int i = 0; i < 65536; ++i)
                id.tone_curve[std::size_t(i)] = std::uint16_t(std::min(i, 252) * std::min(i, 252) / 16 + 1);
        });
    // The list of row offsets can't be random. The rows are placed 1000 bytes apart, starting at
    // 1000, low byte first.
    row("Samsung", Loader::Samsung, 64, 7, 12, "64 x 7, white 4090, sum 9f051970", [](Identity &, Data &file) {
        for (std::size_t i = 0; i < 7; ++i)
            for (std::size_t byte = 0; byte < 4; ++byte)
                file[4 * i + byte] = std::uint8_t((1000 * (i + 1)) >> 8 * byte);
    });
    const auto smallPicture = [](unsigned camera, int sampling) {
        return [camera, sampling](Identity &id, Data &file) {
            // The table of this header has three codes of 2 bits and two of 3 bits, for
            // differences of 5, 3, 7, 9 and 11 bits. The random bytes after the header serve as
            // the coded data. The sampling 0x21 has two brightness values per group, 0x22 has
            // four.
            const Data head = {0xFF, 0xD8, 0xFF, 0xC4, 0, 24, 0, 0, 3, 2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 5, 3, 7, 9, 11,
                               0xFF, 0xC3, 0, 17, 15, 0, 8, 0, 24, 3, 0, std::uint8_t(sampling), 0, 1, 0x11, 0, 2, 0x11, 0,
                               0xFF, 0xDA, 0, 12, 3, 0, 0, 1, 0, 2, 0, 1, 0, 0};
            std::ranges::copy(head, file.begin());
            id.cfa_pattern = 0;
            id.unique_id = camera;
            id.model2 = "Firmware Version 1.1.2";
            id.sraw_multipliers = {2500, 1024, 1700, 1000};
        };
    };
    row("small pictures of the first cameras", Loader::CanonSraw, 24, 8, 15, "24 x 8, samples 3, no mosaic, black 0 0 0, white 16383, sum 6e662953", smallPicture(0x80000190, 0x21));
    row("small pictures of later ones", Loader::CanonSraw, 24, 8, 15, "24 x 8, samples 3, no mosaic, black 0 0 0, white 16383, sum caf4815a", smallPicture(0x80000218, 0x21));
    row("small pictures of the last ones", Loader::CanonSraw, 24, 8, 15, "24 x 8, samples 3, no mosaic, black 0 0 0, white 16383, sum 9d7dfea2", smallPicture(0x80000285, 0x22));
    for (const auto &[name, version, subversion, expected] : {std::tuple("Nikon 44 20", 0x44, 0x20, "60 x 24, white 16383, faults 22, sum 3051cdf0"), {"Nikon 49 58", 0x49, 0x58, "60 x 24, white 16383, faults 24, sum 6dcc8e21"}, {"Nikon 44 10", 0x44, 0x10, "60 x 24, white 16383, faults 24, sum 6dcc8e21"},
                                                              {"Nikon 46 30", 0x46, 0x30, "60 x 24, white 16383, faults 24, sum 7f1819a0"}})
        row(name, Loader::Nikon, 60, 24, 14, expected, [version, subversion](Identity &id, Data &file) {
            // With the first byte 0x49, the start samples and the curve come 2110 bytes later.
            // Even then they end before the data at 4096.
            const std::size_t start = version == 0x49 ? 2112 : 2;
            file[0] = std::uint8_t(version), file[1] = std::uint8_t(subversion);
            // Four samples of 257, followed by a curve of 33 points.
            std::fill_n(file.begin() + std::ptrdiff_t(start), 8, 1);
            // The number of points, then the points themselves in steps of 40, each with the low
            // byte first.
            file[start + 8] = 33, file[start + 9] = 0;
            for (int i = 0; i < 33; ++i)
                file[start + 10 + 2 * std::size_t(i)] = std::uint8_t(i * 40), file[start + 11 + 2 * std::size_t(i)] = std::uint8_t(i * 40 >> 8);
            id.data_offset = 4096;
            id.maximum = 16383;
        });
    row("SMaL 6", Loader::SmalV6, 40, 24, 8, "40 x 24, white 255, sum fb933067");
    row("SMaL 9", Loader::SmalV9, 40, 24, 8, "40 x 24, white 255, sum e8916dbc", [](Identity &id, Data &file) {
        const auto put = [&file](std::size_t at, std::uint32_t value) {
            for (std::size_t byte = 0; byte < 4; ++byte)
                file[at + byte] = std::uint8_t(value >> 8 * byte);
        };
        id.data_offset = 1000;
        put(67, 100), file[71] = 2; // two segments, and missing samples in some rows
        // The table that offset 67 points to, with two pairs: 0 and 10, then 500 and 3000. Its
        // length must agree with the number of segments in byte 71.
        put(100, 0), put(104, 10), put(108, 500), put(112, 3000);
        file[78] = 0x11;
        put(88, 9000);
    });
}

void LoadersTest::readsRareCodings()
{
    QFETCH(Identity, id);
    QFETCH(QByteArray, file);
    QFETCH(QString, expected);
    Work work;
    const RawFrame frame = unpack(*ByteSource::fromMemory({reinterpret_cast<const std::uint8_t *>(file.constData()), std::size_t(file.size())}), id, work);
    // The checksum is written in hexadecimal without leading zeros, so an expected text can have
    // fewer than eight digits. Faults are part of the text, so their number is checked as well.
    QCOMPARE(told(frame) + ", sum " + QString::number(checksum(frame), 16), expected);
}

GLINTMARK_TEST(LoadersTest)
#include "LoadersTest.moc"
