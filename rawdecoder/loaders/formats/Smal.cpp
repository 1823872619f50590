// SMaL's card-sized cameras: an adaptive range coder over segments of the frame.
#include "rawdecoder/loaders/BitReader.h"
#include "rawdecoder/loaders/Loaders.h"

#include <array>

namespace rawdecoder {

namespace {

/// The probabilities of up to eight symbols. Adapts with each symbol.
class SymbolModel
{
public:
    // `start` holds the mask, the current symbol, the count and the limit, then nine thresholds.
    // The mask is the number of symbols minus one, which must be a power of two minus one.
    explicit SymbolModel(std::array<std::uint8_t, 13> start)
        : m_mask(start[0]), m_current(start[1]), m_count(start[2]), m_limit(start[3])
    {
        std::copy(start.begin() + 4, start.end(), m_thresholds.begin());
    }

    /// Returns the symbol whose range contains `value`. The thresholds decrease from first to last.
    int find(int value) const
    {
        // With the thresholds 63, 55, 47 and so on, 50 gives symbol 1, whose range is 47 to 54.
        // Values from the first threshold up still give symbol 0.
        int symbol = 0;
        while (symbol < 7 && m_thresholds[symbol + 1] > value)
            ++symbol;
        return symbol;
    }
    int lowerEnd(int symbol) const { return m_thresholds[symbol + 1]; }
    int upperEnd(int symbol) const { return m_thresholds[symbol]; }

    // Moves one unit of range from the current symbol to the one just decoded. The current symbol
    // changes in turn, so that each gives up some of its range. The outermost thresholds stay, and
    // with them the total.
    void learn(int symbol)
    {
        int next = m_current;
        if (++m_count > m_limit) {
            next = (m_current + 1) & m_mask;
            m_count = 1;
            // A wide symbol stays current for longer: its turn lasts a quarter of its width,
            // measured before the move below.
            m_limit = std::uint8_t((m_thresholds[next] - m_thresholds[next + 1]) >> 2);
        }
        // A symbol keeps at least one unit, or it could no longer be decoded.
        if (m_thresholds[m_current] - m_thresholds[m_current + 1] > 1) {
            if (symbol < m_current) {
                // Lowers the thresholds between the two symbols, and the symbols in between keep
                // their width. If 7 is current and 3 was decoded, 31, 23, 15 and 7 become 30, 22,
                // 14 and 6: symbol 3 grows to nine units, symbol 7 shrinks to six.
                for (int i = symbol; i < m_current; ++i)
                    --m_thresholds[i + 1];
            } else if (next <= symbol) {
                for (int i = m_current; i < symbol; ++i)
                    ++m_thresholds[i + 1];
            }
        }
        m_current = next;
    }

private:
    int m_mask;
    int m_current;
    std::uint8_t m_count;
    std::uint8_t m_limit;
    std::array<std::uint8_t, 9> m_thresholds{};
};

struct SegmentEnd
{
    // An index into the samples of the whole frame, row after row.
    std::uint32_t pixel = 0;
    // A position in the file.
    std::uint64_t offset = 0;
};

/// True if every other pair of samples is missing in this row. `holes`: a bit for
/// each of 8 rows, counted from the frame's end.
bool isHole(const LoadJob &job, int holes, int row)
{
    // The & 7 also maps negative differences to 0 to 7: the last row has -1 and tests bit 7.
    return holes >> ((row - job.id.raw_height) & 7) & 1;
}

// Keeps a range within a 16-bit window of the data. Models share one decoder, so symbols must be
// decoded in the order of the file, each with its own model.
class RangeDecoder
{
public:
    explicit RangeDecoder(Bytes data) : m_start(data.data()), m_bits(data) {}

    /// Returns -1 if the data is invalid.
    int decode(SymbolModel &model)
    {
        refill();
        const int unit = m_high >> 4;
        if (unit == 0)
            return -1;
        // Thresholds count in 64ths of the range. With m_high = 255, unit is 15. A distance of 190
        // from m_low gives (191 * 4 - 1) / 15 = 50, so symbol 1 of a new eight-symbol model. Its
        // range goes from 47 * 15 >> 2 = 176 to 55 * 15 >> 2 = 206.
        const int place = (((m_data - m_low + 1) & 0xFFFF) * 4 - 1) / unit;
        const int symbol = model.find(place);
        const int step = model.lowerEnd(symbol) * unit >> 2;
        // Symbol 0 reaches up to the end of the range, so what the rounding of unit leaves over
        // belongs to it.
        m_high = (symbol > 0 ? model.upperEnd(symbol) * unit >> 2 : m_high) - step;
        // The loop below would not end with an empty range.
        if (m_high <= 0)
            return -1;
        m_newBits = 0;
        // Brings the range back to 128 or more: a width of 30 needs three bits and becomes 240.
        // The next refill() shifts m_data by the same number.
        while (m_high << m_newBits < 128)
            ++m_newBits;
        m_low = (m_low + step) << m_newBits & 0xFFFF;
        m_high <<= m_newBits;
        model.learn(symbol);
        return symbol;
    }

    bool overrun() const { return m_bits.overrun(); }
    std::size_t bytesTaken() const { return m_bits.bytesTaken(m_start); }

private:
    void refill()
    {
        m_data = (m_data << m_newBits | int(m_bits.take(m_newBits))) & 0xFFFF;
        // A negative m_carry is the number of bits missing until eight have followed the last run
        // of ones. The search starts behind that run, so its bits aren't counted twice.
        if (m_carry < 0) {
            m_newBits += m_carry + 1;
            m_carry = m_newBits < 1 ? m_newBits - 1 : 0;
        }
        // After a byte with all bits set, there is an additional bit for a carry.
        while (--m_newBits >= 0) {
            if ((m_data >> m_newBits & 0xFF) == 0xFF)
                break;
        }
        if (m_newBits > 0) {
            const int bit = 1 << (m_newBits - 1);
            // Takes out the bit after the run, adds it to the bits above and closes the gap. With
            // m_newBits = 2, 0x3FE becomes 0x400. The bit read next fills the free place at the
            // bottom; if m_newBits is 0, that bit is itself the carry.
            m_data = ((m_data & (bit - 1)) << 1) | ((m_data + ((m_data & bit) << 1)) & -(1 << m_newBits));
        }
        if (m_newBits >= 0) {
            m_data += int(m_bits.take(1));
            m_carry = m_newBits - 8;
        }
        m_data &= 0xFFFF;
    }

    const std::uint8_t *m_start;
    BitReader<BitOrder::Bytes> m_bits;
    int m_low = 0;
    // The width of the range, not its upper end.
    int m_high = 255;
    int m_data = 0;
    // The number of bits that the next refill() must read, at first a whole byte.
    int m_newBits = 8;
    int m_carry = 0;
};

// Each segment starts with new models and predictions of 0, so it doesn't depend on the others.
void smal_decode_segment(const LoadJob &job, SegmentEnd start, SegmentEnd end, int holes)
{
    const std::uint32_t frameSize = std::uint32_t(job.id.raw_width) * job.id.raw_height;
    end.pixel = std::min(end.pixel, frameSize);
    // Also skips table entries beyond the end of the file, which read as 0xFFFFFFFF.
    if (start.pixel >= end.pixel)
        return;
    const std::uint64_t first = start.offset + 1;
    RangeDecoder decoder(job.source.bytes(first));
    SymbolModel low({7, 7, 0, 0, 63, 55, 47, 39, 31, 23, 15, 7, 0});
    SymbolModel middle({7, 7, 0, 0, 63, 55, 47, 39, 31, 23, 15, 7, 0});
    SymbolModel high({3, 3, 0, 0, 63, 47, 31, 15, 0, 0, 0, 0, 0});
    std::array<std::uint8_t, 2> predicted{};
    for (std::uint32_t pixel = start.pixel; pixel < end.pixel; ++pixel) {
        const int lowBits = decoder.decode(low), middleBits = decoder.decode(middle), highBits = decoder.decode(high);
        if (lowBits < 0 || middleBits < 0 || highBits < 0 || decoder.overrun()) {
            job.endsAfter(int(pixel / job.id.raw_width));
            return;
        }
        // Seven bits of magnitude, with the sign in bit 2 of the low symbol. Symbols 6, 2 and 1
        // give 1 << 5 | 2 << 2 | 2 = 42, so -42. A negative zero stands for -128.
        int difference = highBits << 5 | middleBits << 2 | (lowBits & 3);
        if (lowBits & 4)
            difference = difference != 0 ? -difference : -128;
        // Close to the end of the segment, the symbols are ignored and the last values repeat.
        if (first + decoder.bytesTaken() + 12 >= end.offset)
            difference = 0;
        // Even and odd pixels have separate predictions, which wrap around at eight bits.
        predicted[pixel & 1] = std::uint8_t(predicted[pixel & 1] + difference);
        job.frame.samples[pixel] = predicted[pixel & 1];
        // Together with the loop's own step, this goes from pixel 0 to 3, then to 4 and 7. Pixels
        // 1, 2, 5 and 6 stay for fill_holes().
        if (pixel % 2 == 0 && isHole(job, holes, int(pixel / job.id.raw_width)))
            pixel += 2;
    }
}

int median4(int a, int b, int c, int d)
{
    const auto [smallest, largest] = std::minmax({a, b, c, d});
    // The mean of the two middle values: 10, 12, 20 and 90 give (132 - 10 - 90) >> 1 = 16.
    return (a + b + c + d - smallest - largest) >> 1;
}

void fill_holes(const LoadJob &job, int holes)
{
    const int width = std::min(job.id.width, job.frame.width);
    const int height = std::min(job.id.height, job.frame.height);
    for (int row = 2; row < height - 2; ++row) {
        if (!isHole(job, holes, row))
            continue;
        std::uint16_t *const samples = job.row(row);
        const std::uint16_t *const above = job.row(row - 1), *const below = job.row(row + 1);
        for (int column = 1; column < width - 1; column += 4)
            samples[column] = std::uint16_t(median4(above[column - 1], above[column + 1], below[column - 1], below[column + 1]));
        // The samples two rows away are used if neither of those rows has holes itself.
        const bool alone = !isHole(job, holes, row - 2) && !isHole(job, holes, row + 2);
        for (int column = 2; column < width - 2; column += 4) {
            const int left = samples[column - 2], right = samples[column + 2];
            samples[column] = std::uint16_t(
                alone ? median4(left, right, job.row(row - 2)[column], job.row(row + 2)[column]) : (left + right) >> 1);
        }
    }
}

}

void smal_v6_load_raw(LoadJob &job)
{
    ByteCursor cursor = job.cursorAt(16);
    smal_decode_segment(job, {0, cursor.get2()}, {UINT32_MAX, UINT64_MAX}, 0);
    job.id.maximum = 255;
}

void smal_v9_load_raw(LoadJob &job)
{
    const std::uint64_t dataOffset = job.id.data_offset;
    ByteCursor cursor = job.cursorAt(67);
    const std::uint32_t table = cursor.get4();
    const int count = cursor.get1();
    // The additional entry ends the last segment. Its pixel number is cut to the frame's size when
    // decoding.
    std::vector<SegmentEnd> segments(count + 1);
    cursor.seek(table);
    for (int i = 0; i < count; ++i) {
        segments[i].pixel = cursor.get4();
        segments[i].offset = dataOffset + cursor.get4();
    }
    cursor.seek(78);
    const int holes = cursor.get1();
    cursor.seek(88);
    segments[count] = {UINT32_MAX, dataOffset + cursor.get4()};
    for (int i = 0; i < count; ++i) {
        job.work.poll();
        smal_decode_segment(job, segments[i], segments[i + 1], holes);
    }
    // Runs after all segments, as it needs the rows below a hole.
    if (holes != 0)
        fill_holes(job, holes);
    job.id.maximum = 255;
}

}
