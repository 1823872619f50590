/*
 * Decodes lossless JPEG streams to 16-bit samples, one line per call. readHeader() walks the
 * segments up to the scan and serves both the header-only function and the class, which also needs
 * the Huffman tables. ljpeg_row() then drives the rest: it restarts the prediction where an
 * interval begins, decodes the line, and on an overrun rolls back the reader and the column
 * predictors and decodes again in careful mode. The reader, the column predictors and the two line
 * buffers carry over from line to line, so lines can't be skipped or reordered.
 */
#include "rawdecoder/loaders/LosslessJpeg.h"

#include <algorithm>

namespace rawdecoder {

namespace {

constexpr int startOfFrame = 0xFFC0, startOfLosslessFrame = 0xFFC3, defineTables = 0xFFC4, startOfScan = 0xFFDA,
              defineRestartInterval = 0xFFDD;

// Makes no bounds check: the caller must know that two bytes exist at `at`.
int bigEndian16(std::span<const std::uint8_t> data, std::size_t at)
{
    return data[at] << 8 | data[at + 1];
}

/// Reads the segments before the pixel data, which is stored in `coded`.
/// `tables` may be null. Returns false on failure.
bool readHeader(std::span<const std::uint8_t> data, LosslessJpegHeader &header, std::array<HuffmanTable, 4> *tables,
                std::span<const std::uint8_t> &coded)
{
    header = {};
    if (data.size() < 2 || data[1] != 0xD8)
        return false;
    data = data.subspan(2);
    for (;;) {
        if (data.size() < 4)
            return false;
        const int tag = bigEndian16(data, 0);
        const int length = bigEndian16(data, 2);
        if (tag <= 0xFF00 || length < 2 || std::size_t(length) + 2 > data.size())
            return false;
        auto segment = data.subspan(4, length - 2);
        // From here on, `data` starts behind the current segment, so at the scan segment it is
        // exactly the pixel data.
        data = data.subspan(length + 2);
        switch (tag) {
        case startOfLosslessFrame:
        case startOfFrame:
            if (segment.size() < 6)
                return false;
            // The byte holds the two sampling factors of the first component. 0x21 gives 2 * 1 - 1
            // = 1 extra luma and 0x22 gives 3, so three components become groups of 4 or 6
            // samples. 0x11 gives 0, an ordinary stream.
            if (tag == startOfLosslessFrame && segment.size() > 7)
                header.sraw_groups = ((segment[7] >> 4) * (segment[7] & 15) - 1) & 3;
            header.sample_bits = segment[0];
            header.jpeg_rows = bigEndian16(segment, 1);
            header.jpeg_columns = bigEndian16(segment, 3);
            header.components = segment[5] + header.sraw_groups;
            // Some cameras add a padding byte to the header of a single component.
            if (segment.size() == 9 && data.size() >= 2 && (data[0] != 0xFF || data[1] == 0xFF))
                data = data.subspan(1);
            break;
        case defineTables:
            // One segment can hold several tables. Ids above 3 have no slot in the array and end
            // the loop.
            while (tables && !segment.empty() && segment[0] <= 3) {
                const int id = segment[0];
                segment = segment.subspan(1);
                (*tables)[id] = HuffmanTable::make_decoder_ref(segment);
            }
            break;
        case defineRestartInterval:
            if (segment.size() < 2)
                return false;
            header.restart_interval = bigEndian16(segment, 0);
            if (header.restart_interval == 0)
                header.restart_interval = std::numeric_limits<int>::max();
            break;
        case startOfScan: {
            const std::size_t components = segment.empty() ? 0 : segment[0];
            if (segment.size() < 4 + 2 * components)
                return false;
            header.predictor = segment[1 + 2 * components];
            // The low four bits are the point transform: precision 14 with a transform of 2 leaves
            // samples of 12 bits.
            header.sample_bits -= segment[3 + 2 * components] & 15;
            coded = data;
            return true;
        }
        default:
            break;
        }
    }
}

}

bool ljpeg_start(std::span<const std::uint8_t> data, LosslessJpegHeader &header)
{
    std::span<const std::uint8_t> coded;
    return readHeader(data, header, nullptr, coded);
}

bool LosslessJpeg::ljpeg_start(std::span<const std::uint8_t> data, bool bitsFollowLength16)
{
    *this = {};
    std::array<HuffmanTable, 4> tables;
    if (!readHeader(data, m_header, &tables, m_coded))
        return false;
    // At most 6 components fit the fixed arrays. Table 0 must exist, because it is the last resort
    // for components without a table of their own.
    if (m_header.components < 1 || m_header.components > int(m_tableOf.size()) || m_header.jpeg_columns < 1
        || m_header.sample_bits < 1 || m_header.sample_bits > 16 || tables[0].empty())
        return false;

    // A component without its own table uses that of the component before it. With tables 0 and 1,
    // the result is 0, 1, 1, 1, 1, 1.
    for (int component = 1; component < int(m_tableOf.size()); ++component) {
        const bool own = component < int(tables.size()) && !tables[component].empty();
        m_tableOf[component] = own ? component : m_tableOf[component - 1];
    }
    for (std::size_t i = 0; i < tables.size(); ++i) {
        if (!tables[i].empty())
            m_tables[i] = DifferenceTable(std::move(tables[i]), bitsFollowLength16);
    }
    // Lumas share table 0, and the colour samples share the table of component 1. One extra luma
    // gives 0, 0, 1, 1, 1, 1, three give 0, 0, 0, 0, 1, 1. The first fill must stay first, as it
    // reads the entry that the second overwrites.
    if (m_header.sraw_groups != 0) {
        std::fill(m_tableOf.begin() + 2, m_tableOf.end(), m_tableOf[1]);
        std::fill_n(m_tableOf.begin() + 1, m_header.sraw_groups, 0);
    }
    m_lines.assign(2 * std::size_t(lineLength()), 0);
    m_bits = Bits(m_coded);
    return true;
}

const std::uint16_t *LosslessJpeg::ljpeg_row(int jrow)
{
    const std::int64_t groups = std::int64_t(jrow) * m_header.jpeg_columns;
    if (groups % m_header.restart_interval == 0)
        restart(jrow);

    const std::size_t length = lineLength();
    m_line = m_lines.data() + (jrow & 1) * length;
    m_above = m_lines.data() + (~jrow & 1) * length;

    // The fast decoder returns invalid samples when the data ends. Then a slower one repeats the line.
    const Bits bits = m_bits;
    const auto columnPredictors = m_columnPredictors;
    // decodeSubsampledLine() adds to m_seen without clearing it, so it is cleared before each
    // attempt.
    m_seen = 0;
    decodeLine(jrow == 0, false);
    if (m_bits.overrun()) {
        // The first attempt has moved the reader and added to the column predictors. The line
        // above is untouched, so restoring these two is enough to repeat the line.
        m_bits = bits;
        m_columnPredictors = columnPredictors;
        m_seen = 0;
        decodeLine(jrow == 0, true);
        // With restart intervals, later lines may still be found behind the next marker. The
        // stream has then ended only if fewer than the two bytes of a marker are left.
        m_ended = m_header.restart_interval == std::numeric_limits<int>::max()
                  || m_coded.data() + m_coded.size() - m_bits.position() < 2;
        ++m_errors;
    } else if (m_seen >> m_header.sample_bits != 0) {
        ++m_errors;
    }
    return m_line;
}

void LosslessJpeg::restart(int jrow)
{
    // Prediction starts at half the range, 8192 for 14 bits.
    m_columnPredictors.fill(std::uint16_t(1u << (m_header.sample_bits - 1)));
    if (jrow == 0)
        return;
    // The reader may have stopped anywhere before the marker, but not behind it.
    auto rest = m_coded.subspan(m_bits.position() - m_coded.data());
    while (rest.size() >= 2 && !(rest[0] == 0xFF && rest[1] >= 0xD0 && rest[1] <= 0xD7))
        rest = rest.subspan(1);
    // Without a marker, the reader gets the empty end of m_coded, so that its position still lies
    // within m_coded for the subtractions here and in ljpeg_row().
    m_bits = Bits(rest.size() >= 2 ? rest.subspan(2) : rest.last(0));
}

void LosslessJpeg::decodeLine(bool first, bool careful)
{
    if (m_header.sraw_groups != 0)
        return careful ? decodeSubsampledLine<true>(first) : decodeSubsampledLine<false>(first);
    // Turns the predictor into a template argument, so that the inner loop needn't choose it again
    // for each sample.
    const auto decode = [this, careful]<int Predictor>() {
        careful ? decodeLineOf<Predictor, true>() : decodeLineOf<Predictor, false>();
    };
    // The first line has none above it, so it is predicted from the left whatever the header says.
    // Numbers outside 1 to 7 predict 0.
    switch (first ? 1 : m_header.predictor) {
    case 1: return decode.operator()<1>();
    case 2: return decode.operator()<2>();
    case 3: return decode.operator()<3>();
    case 4: return decode.operator()<4>();
    case 5: return decode.operator()<5>();
    case 6: return decode.operator()<6>();
    case 7: return decode.operator()<7>();
    default: return decode.operator()<0>();
    }
}

// Makes the component counts 1, 2 and 4 constants in the loops. 0 stands for other counts, which
// are then taken from the header.
template <int Predictor, bool Careful>
void LosslessJpeg::decodeLineOf()
{
    switch (m_header.components) {
    case 1: return decodeLineWith<Predictor, 1, Careful>();
    case 2: return decodeLineWith<Predictor, 2, Careful>();
    case 4: return decodeLineWith<Predictor, 4, Careful>();
    default: return decodeLineWith<Predictor, 0, Careful>();
    }
}

namespace {

// With left 100, above 110 and aboveLeft 104, predictors 4 to 7 give 106, 103, 108 and 105. The
// shift rounds negative differences down.
template <int Predictor>
int predict(int left, int above, int aboveLeft)
{
    switch (Predictor) {
    case 1: return left;
    case 2: return above;
    case 3: return aboveLeft;
    case 4: return left + above - aboveLeft;
    case 5: return left + ((above - aboveLeft) >> 1);
    case 6: return above + ((left - aboveLeft) >> 1);
    case 7: return (left + above) >> 1;
    default: return 0;
    }
}

}

template <int Predictor, int Components, bool Careful>
void LosslessJpeg::decodeLineWith()
{
    const int components = Components != 0 ? Components : m_header.components;
    const int length = lineLength();
    std::array<const DifferenceTable *, 6> tables;
    for (int component = 0; component < components; ++component)
        tables[component] = &table(component);

    Bits bits = m_bits;
    std::uint16_t *const line = m_line;
    const std::uint16_t *const above = m_above;
    unsigned seen = 0;
    const auto difference = [&](int component) {
        const int value = tables[component]->ljpeg_diff(bits);
        // Once the data has run out, a difference of 0 makes each sample equal to its prediction.
        return Careful && bits.overrun() ? 0 : value;
    };

    // Whatever the predictor, the first group continues from the first group of the previous line,
    // or from half the range after a restart. Sums wrap at 16 bits.
    for (int component = 0; component < components; ++component) {
        m_columnPredictors[component] += difference(component);
        line[component] = m_columnPredictors[component];
        seen |= line[component];
    }
    for (int group = components; group < length; group += components) {
        for (int component = 0; component < components; ++component) {
            const int at = group + component;
            // Neighbours belong to the same component: with 2 components, sample 5 is predicted
            // from sample 3 of this line and samples 5 and 3 of the line above.
            const int prediction = predict<Predictor>(line[at - components], above[at], above[at - components]);
            line[at] = std::uint16_t(prediction + difference(component));
            seen |= line[at];
        }
    }
    // The loops used local copies. ljpeg_row() checks both members next, so they must be stored.
    m_bits = bits;
    m_seen = seen;
}

// Decodes groups that hold their lumas first and then the colour samples. The lumas form one chain
// through the line, while each colour sample follows the same component of the previous group.
template <bool Careful>
void LosslessJpeg::decodeSubsampledLine(bool first)
{
    const int components = m_header.components;
    const int lumas = m_header.sraw_groups + 1;
    const int predictor = first ? 1 : m_header.predictor;
    int luma = 0;
    for (int column = 0; column < m_header.jpeg_columns; ++column) {
        for (int component = 0; component < components; ++component) {
            int difference = table(component).ljpeg_diff(m_bits);
            if (Careful && m_bits.overrun())
                difference = 0;
            const int at = column * components + component;
            int prediction;
            if (component < lumas && at != 0) {
                prediction = luma; // each luma is predicted from the previous one, across groups
            } else if (column != 0) {
                prediction = m_line[at - components];
            } else {
                // Taken before the update, so that the sample stored below equals the new column
                // predictor.
                prediction = m_columnPredictors[component];
                m_columnPredictors[component] += difference;
            }
            // Column 0 keeps its prediction, as it has no group to the upper left.
            if (column != 0 && predictor != 1) {
                const int above = m_above[at], aboveLeft = m_above[at - components];
                switch (predictor) {
                case 2: prediction = predict<2>(prediction, above, aboveLeft); break;
                case 3: prediction = predict<3>(prediction, above, aboveLeft); break;
                case 4: prediction = predict<4>(prediction, above, aboveLeft); break;
                case 5: prediction = predict<5>(prediction, above, aboveLeft); break;
                case 6: prediction = predict<6>(prediction, above, aboveLeft); break;
                case 7: prediction = predict<7>(prediction, above, aboveLeft); break;
                default: prediction = 0; break;
                }
            }
            m_line[at] = std::uint16_t(prediction + difference);
            m_seen |= m_line[at];
            if (component < lumas)
                luma = m_line[at];
        }
    }
}

}
