#pragma once

#include "rawdecoder/loaders/HuffmanTable.h"

#include <array>
#include <cstdint>
#include <limits>
#include <span>
#include <vector>

namespace rawdecoder {

/// The contents of the markers before the pixel data of a lossless JPEG stream.
struct LosslessJpegHeader
{
    int sample_bits = 0;  ///< precision minus the point transform
    int jpeg_rows = 0;
    int jpeg_columns = 0; ///< groups of samples in a line
    int components = 0;   ///< samples in a group
    int sraw_groups = 0;  ///< number of luma samples beyond the first in a group with subsampled colour, else 0
    int predictor = 0;
    int restart_interval = std::numeric_limits<int>::max(); ///< in groups
};

/// Reads only the header, for the picture's size. Accepts ordinary JPEGs, too. Returns false if there is no header.
bool ljpeg_start(std::span<const std::uint8_t> data, LosslessJpegHeader &header);

/// Decodes a lossless JPEG stream in memory, line by line in order.
class LosslessJpeg
{
public:
    /// Returns false if the stream can't be decoded. `bitsFollowLength16`: see DifferenceTable. True for DNG 1.0.
    bool ljpeg_start(std::span<const std::uint8_t> data, bool bitsFollowLength16 = false);

    const LosslessJpegHeader &header() const { return m_header; }

    /// The number of samples in a line.
    int lineLength() const { return m_header.jpeg_columns * m_header.components; }

    /// For files that state twice the actual number of groups per line. Call it before the first line.
    void halveColumns() { m_header.jpeg_columns /= 2; }

    /// Decodes the next line. `jrow` must increase by 1 from 0. The result is valid until the second call after it.
    const std::uint16_t *ljpeg_row(int jrow);

    /// True if the data ended early: the last line is incomplete, and no other follows.
    bool ended() const { return m_ended; }

    /// Number of lines with samples that exceed the precision or are past the end of the data.
    int errors() const { return m_errors; }

    const DifferenceTable &table(int component) const { return m_tables[m_tableOf[component]]; }

    /// The data after the header.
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
    std::vector<std::uint16_t> m_lines; ///< two lines, alternately the current one and the one above it
    std::uint16_t *m_line = nullptr;
    const std::uint16_t *m_above = nullptr;
    unsigned m_seen = 0; ///< all samples of the line combined by OR, to detect any that exceed the precision
    int m_errors = 0;
    bool m_ended = false;
};

}
