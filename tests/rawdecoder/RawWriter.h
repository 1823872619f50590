// Writes small raw data with known contents, in the codings defined by the makers.
#pragma once

#include "rawdecoder/frame/Identity.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace RawWriter {

using Data = std::vector<std::uint8_t>;

/// The samples of a frame, or of consecutive lines.
struct Mosaic
{
    int width = 0;
    int height = 0;
    std::vector<std::uint16_t> samples;

    std::uint16_t at(int row, int column) const { return samples[std::size_t(row) * width + column]; }
    std::uint16_t &at(int row, int column) { return samples[std::size_t(row) * width + column]; }
};

/// Returns gradients with noise. Each sample differs from its neighbours, and all are in 64 .. 2^bits - 64.
Mosaic noisyMosaic(int width, int height, int bits, int noise = 32);

/// Writes bits, most significant first.
class BitWriter
{
public:
    explicit BitWriter(bool stuffed = false) : m_stuffed(stuffed) { }
    void put(std::uint32_t value, int count);
    /// Fills the last byte with ones and returns all bytes.
    Data finish();

private:
    void putBit(unsigned bit);

    Data m_bytes;
    unsigned m_byte = 0;
    int m_count = 0;
    bool m_stuffed;
};

/// Reverses the bytes of each word of `wordBytes` bytes, like little-endian files that contain a stream of bits.
Data reverseWords(Data data, int wordBytes);

/// A prefix code. Created from (length << 8 | symbol), in the order of the codes.
class CodeBook
{
public:
    explicit CodeBook(const std::vector<std::uint16_t> &codes);
    /// Creates a code from its JPEG form: 16 counts, then the symbols.
    static CodeBook fromSpecification(const Data &specification);

    void put(BitWriter &bits, unsigned symbol) const;
    /// Writes a difference in JPEG format: the code for its length, then its bits.
    void putDifference(BitWriter &bits, int difference) const;

private:
    struct Code
    {
        int length = 0;
        std::uint32_t bits = 0;
    };
    std::array<Code, 256> m_codes;
};

struct JpegOptions
{
    int bits = 12;
    int components = 1;
    int predictor = 1;
    int restartLines = 0;      ///< 0: no restarts
    bool zeroInterval = false; ///< writes a restart interval of 0
};
Data losslessJpeg(const Mosaic &lines, const JpegOptions &options = {});

void put16(Data &data, unsigned value, bool bigEndian = false);
void put32(Data &data, std::uint32_t value, bool bigEndian = false);

/// Options for a DNG with one image directory, stored as strips or tiles.
struct Dng
{
    enum class Coding { Words, Packed, Jpeg };
    Coding coding = Coding::Words;
    int bits = 12;
    int tileWidth = 0; ///< 0: strips of tileHeight rows
    int tileHeight = 0;
    int predictor = 1;
    bool zeroInterval = false;
    bool bigEndian = false;
    int white = 4095;
};
Data dngFile(const Mosaic &mosaic, const Dng &options);

}
