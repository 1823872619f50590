#pragma once

#include "rawdecoder/loaders/HuffmanTable.h"

#include <array>
#include <cstdint>
#include <limits>
#include <span>
#include <vector>

namespace rawdecoder {

/// What the markers before the pixel data of a lossless JPEG stream say.
struct LosslessJpegHeader
{
    int sample_bits = 0;  ///< precision less the point transform
    int jpeg_rows = 0;
    int jpeg_columns = 0; ///< groups of samples in a line
    int components = 0;   ///< samples in a group
    int sraw_groups = 0;  ///< luma samples beyond the first in a group of subsampled colour; else 0
    int predictor = 0;
    int restart_interval = std::numeric_limits<int>::max(); ///< in groups
};

/// Reads the header alone: enough to learn the size of the picture, also of an ordinary JPEG. False where `data` holds none.
bool ljpeg_start(std::span<const std::uint8_t> data, LosslessJpegHeader &header);

/// Decodes a lossless JPEG stream in memory, line by line from the first to the last.
class LosslessJpeg
{
public:
    /// False when the stream can't be decoded. In DNG 1.0 differences of 16 bits are followed by these bits.
    bool ljpeg_start(std::span<const std::uint8_t> data, bool bitsFollowLength16 = false);

    const LosslessJpegHeader &header() const { return m_header; }

    /// Samples in a line.
    int lineLength() const { return m_header.jpeg_columns * m_header.components; }

    /// Some files state twice the number of groups that a line holds. Only before the first line.
    void halveColumns() { m_header.jpeg_columns /= 2; }

    /// Decodes the next line; `jrow` counts from 0 without gaps. The result stays valid until the second call after it.
    const std::uint16_t *ljpeg_row(int jrow);

    /// The data broke off: the last line is whole only up to that place, and no other will come.
    bool ended() const { return m_ended; }

    /// Lines with samples beyond the precision or past the end of the data.
    int errors() const { return m_errors; }

    const DifferenceTable &table(int component) const { return m_tables[m_tableOf[component]]; }

    /// What follows the header.
    std::span<const std::uint8_t> codedData() const { return m_coded; }

private:
    using Bits = BitReader<BitOrder::StuffedBytes>;

    void restart(int jrow);
    void decodeLine(bool first, bool careful);
    template <int Predictor, bool Careful>
    void decodeLineOf();
    template <int Predictor, int Components, bool Careful>
    void decodeLineWith();
    template <bool Careful>
    void decodeSubsampledLine(bool first);

    LosslessJpegHeader m_header;
    std::span<const std::uint8_t> m_coded;
    Bits m_bits;
    std::array<DifferenceTable, 4> m_tables;
    std::array<int, 6> m_tableOf{};
    std::array<std::uint16_t, 6> m_columnPredictors{};
    std::vector<std::uint16_t> m_lines; ///< two lines, in turn the current and the one above
    std::uint16_t *m_line = nullptr;
    const std::uint16_t *m_above = nullptr;
    unsigned m_seen = 0; ///< all samples of the line ORed: shows whether one exceeds the precision
    int m_errors = 0;
    bool m_ended = false;
};

}
