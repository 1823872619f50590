// Kodak's codings: RADC of the first cameras (also QuickTake 150 and Fotoman), and the later ones in TIFF-based files.
#include "rawdecoder/frame/Bands.h"
#include "rawdecoder/loaders/HuffmanTable.h"
#include "rawdecoder/loaders/Loaders.h"

#include <array>

namespace rawdecoder {

void kodak_dc120_load_raw(LoadJob &job)
{
    constexpr int rowBytes = 848;
    const int width = std::min(job.id.width, job.frame.width);
    job.eachStoredRow(std::min(job.id.height, job.frame.height), rowBytes, [&](int row, const std::uint8_t *bytes) {
        // Each row is rotated by a different amount.
        static constexpr int factor[4] = {162, 192, 187, 92};
        static constexpr int shift[4] = {0, 636, 424, 212};
        // Rotation within the 848 bytes: column 0 of row 1 is read from (192 + 636) % 848 = 828.
        for (int column = 0; column < width; ++column)
            job.row(row)[column] = bytes[(column + row * factor[row & 3] + shift[row & 3]) % rowBytes];
    });
    job.id.maximum = 255;
}

namespace {

// The bits of a code are not stored. They follow from its place in the tree, because the codes
// fill the table one after the other.
struct RadcCode
{
    std::uint8_t length; ///< 0 marks the end of a tree
    std::int8_t value;
};

// Trees 0 to 8 select the kind of the next block, depending on the one before. Tree 9 contains
// lengths of runs, tree 10 the corrections within them, and trees 11 to 17 the differences for
// kinds 1 to 7.
constexpr RadcCode radcTrees[18][9] = {
    {{1, 1}, {2, 3}, {3, 4}, {4, 2}, {5, 7}, {6, 5}, {7, 6}, {7, 8}},
    {{1, 0}, {2, 1}, {3, 3}, {4, 4}, {5, 2}, {6, 7}, {7, 6}, {8, 5}, {8, 8}},
    {{2, 1}, {2, 3}, {3, 0}, {3, 2}, {3, 4}, {4, 6}, {5, 5}, {6, 7}, {6, 8}},
    {{2, 0}, {2, 1}, {2, 3}, {3, 2}, {4, 4}, {5, 6}, {6, 7}, {7, 5}, {7, 8}},
    {{2, 1}, {2, 4}, {3, 0}, {3, 2}, {3, 3}, {4, 7}, {5, 5}, {6, 6}, {6, 8}},
    {{2, 3}, {3, 1}, {3, 2}, {3, 4}, {3, 5}, {3, 6}, {4, 7}, {5, 0}, {5, 8}},
    {{2, 3}, {2, 6}, {3, 0}, {3, 1}, {4, 4}, {4, 5}, {4, 7}, {5, 2}, {5, 8}},
    {{2, 4}, {2, 7}, {3, 3}, {3, 6}, {4, 1}, {4, 2}, {4, 5}, {5, 0}, {5, 8}},
    {{2, 6}, {3, 1}, {3, 3}, {3, 5}, {3, 7}, {3, 8}, {4, 0}, {5, 2}, {5, 4}},
    {{2, 0}, {2, 1}, {3, 2}, {3, 3}, {4, 4}, {4, 5}, {5, 6}, {5, 7}, {4, 8}},
    {{1, 0}, {2, 2}, {2, -2}},
    {{1, -3}, {1, 3}},
    {{2, -17}, {2, -5}, {2, 5}, {2, 17}},
    {{2, -7}, {2, 2}, {2, 9}, {2, 18}},
    {{2, -18}, {2, -9}, {2, -2}, {2, 7}},
    {{2, -28}, {2, 28}, {3, -49}, {3, -9}, {3, 9}, {4, 49}, {5, -79}, {5, 79}},
    {{2, -1}, {2, 13}, {2, 26}, {3, 39}, {4, -16}, {5, 55}, {6, -37}, {6, 76}},
    {{2, -26}, {2, -13}, {2, 1}, {3, -39}, {4, 16}, {5, -55}, {6, -76}, {6, 37}},
};

/// Creates look-up tables of 8 bits from the trees. The last one contains levels with a precision of `levelBits`.
std::vector<HuffmanTable> makeRadcTables(int levelBits)
{
    std::vector<HuffmanTable> tables;
    for (const auto &tree : radcTrees) {
        std::vector<std::uint16_t> entries;
        for (const RadcCode code : tree) {
            // A code of 3 bits occupies 32 of the 256 entries. The value is stored as an unsigned
            // byte, so that a negative one does not overwrite the length; `token` restores the
            // sign.
            if (code.length != 0)
                entries.insert(entries.end(), 256 >> code.length, std::uint16_t(code.length << 8 | std::uint8_t(code.value)));
        }
        tables.push_back(HuffmanTable::fromEntries(8, std::move(entries)));
    }
    std::vector<std::uint16_t> levels(256);
    // Drops the lowest bits and puts the middle of the interval in their place. With `levelBits`
    // 2, a code has 6 bits, and index 183 gives level 182.
    for (int c = 0; c < 256; ++c)
        levels[c] = std::uint16_t((8 - levelBits) << 8 | c >> levelBits << levelBits | 1 << (levelBits - 1));
    tables.push_back(HuffmanTable::fromEntries(8, std::move(levels)));
    return tables;
}

std::vector<std::uint16_t> radcCurve()
{
    // Straight lines between these points: 640 is halfway to 1280 and gives 672. Above 4095 the
    // curve stays at 16383, so any 16-bit value can be looked up.
    static constexpr std::array<int, 2> knots[] = {{0, 0}, {1280, 1344}, {2320, 3616}, {3328, 8000}, {4095, 16383}, {65535, 16383}};
    std::vector<std::uint16_t> curve(65536);
    for (std::size_t knot = 1; knot < std::size(knots); ++knot) {
        const auto [x0, y0] = knots[knot - 1];
        const auto [x1, y1] = knots[knot];
        for (int x = x0; x <= x1; ++x)
            curve[x] = std::uint16_t(float(x - x0) / float(x1 - x0) * float(y1 - y0) + float(y0) + 0.5f);
    }
    return curve;
}

/// Decodes bands of four rows. Each colour is coded from right to left in blocks of 2x2, and predicted
/// from the rows above and the blocks to the right.
class RadcDecoder
{
public:
    RadcDecoder(Bytes data, int levelBits, int width) : m_bits(data), m_tables(makeRadcTables(levelBits)), m_width(width)
    {
        // 2048 is the neutral value. It matches the initial multipliers of 16, for which `deliver`
        // returns a sample unchanged.
        for (auto &color : m_work) {
            for (auto &row : color)
                row.fill(2048);
        }
        for (auto &row : m_band)
            row.resize(width);
    }

    /// Returns false if the data ended or is invalid.
    bool decodeBand()
    {
        std::array<int, 3> multipliers;
        for (int &multiplier : multipliers)
            multiplier = int(m_bits.take(6));
        // The multipliers are divisors in `deliver` and, as `m_last`, in `rescale` of the next
        // band, so 0 cannot be accepted.
        if (std::count(multipliers.begin(), multipliers.end(), 0) != 0)
            return false;
        for (int color = 0; color < 3; ++color) {
            rescale(color, multipliers[color]);
            // Green has two samples in each cell of 2x2 and needs two passes for the four rows.
            // The other colours have one each, so a single pass covers the band.
            for (int pass = 0; pass < (color == 0 ? 2 : 1); ++pass) {
                decodePass(color, multipliers[color]);
                deliver(color, pass, multipliers[color]);
                // Copies the rows that the next pass is predicted from. Those of green are shifted by one column.
                const int shift = color == 0 ? 1 : 0;
                auto &work = m_work[color];
                std::copy_n(work[2].begin(), work[2].size() - shift, work[0].begin() + shift);
            }
        }
        // The other colours are stored as half their distance from green, with 2048 as zero. 2100
        // between greens of 1000 and 1100 becomes 104 + 1050 = 1154. At the edges, the one
        // neighbour there is counts twice.
        for (int y = 0; y < 4; ++y) {
            auto &row = m_band[y];
            for (int x = ~y & 1; x < m_width; x += 2) {
                const int left = row[x > 0 ? x - 1 : x + 1], right = row[x + 1 < m_width ? x + 1 : x - 1];
                row[x] = std::max(0, (row[x] - 2048) * 2 + (left + right) / 2);
            }
        }
        return !m_bits.overrun();
    }

    const std::vector<int> &bandRow(int y) const { return m_band[y]; }

private:
    int token(int tree) { return std::int8_t(m_tables[tree].decode(m_bits)); }

    void rescale(int color, int multiplier)
    {
        // The samples in `m_work` are proportional to the multiplier, so those left from the last
        // band are converted before they serve as predictors. From 16 to 32 the factor is 8192,
        // and with a shift of 12 the values double.
        std::int64_t factor = std::int64_t((0x1000000 / m_last[color] + 0x7FF) >> 12) * multiplier;
        const int shift = factor > 65564 ? 10 : 12;
        factor <<= 12 - shift;
        const std::int64_t rounding = (1 << (shift - 1)) - 1;
        for (auto &row : m_work[color]) {
            for (std::int16_t &value : row)
                value = std::int16_t((value * factor + rounding) >> shift);
        }
        m_last[color] = multiplier;
    }

    /// Calls `value` for each sample of the block at `column`, from right to left and from top to bottom.
    template <typename Value>
    void eachOfBlock(int column, Value value)
    {
        // This order matters for `predict`, which uses the sample above and the one to the right.
        // Both are complete by the time they are needed.
        for (int y = 1; y < 3; ++y) {
            for (int x = column + 1; x >= column; --x)
                value(y, x);
        }
    }

    int predict(int color, int y, int x) const
    {
        const auto &work = m_work[color];
        if (color != 0)
            return (work[y - 1][x] + work[y][x + 1]) / 2;
        // Green uses three neighbours, with double weight for the one directly above.
        return (work[y - 1][x + 1] + 2 * work[y - 1][x] + work[y][x + 1]) / 4;
    }

    void decodePass(int color, int multiplier)
    {
        auto &work = m_work[color];
        int column = m_width / 2;
        // The column right of the frame serves as the first neighbour. `multiplier << 7` is 2048
        // at the current scale.
        work[1][column] = work[2][column] = std::int16_t(multiplier << 7);
        int tree = 1;
        while (column > 0 && !m_bits.overrun()) {
            // The kind of the last block selects the tree for the next kind. After a run this is
            // tree 0, which contains no 0, so one run does not directly follow another.
            tree = token(tree);
            if (tree != 0) {
                column -= 2;
                eachOfBlock(column, [&](int y, int x) {
                    // Kind 8 contains four complete levels, kinds 1 to 7 differences from the
                    // prediction. Kind 3 reads tree 13, where a value of 9 adds 144. Levels go up
                    // to 255, so the sign that `token` gives them is removed.
                    work[y][x] = std::int16_t(tree == 8 ? std::uint8_t(token(18)) * multiplier : token(tree + 10) * 16 + predict(color, y, x));
                });
                continue;
            }
            int repeats;
            do {
                // Tree 9 gives 0 to 8, hence runs of 1 to 9. If only one block remains, no length
                // is stored.
                repeats = column > 2 ? token(9) + 1 : 1;
                // A length of 9 stands for eight blocks and another length after them, so that
                // longer runs are possible.
                for (int i = 0; i < 8 && i < repeats && column > 0; ++i) {
                    column -= 2;
                    eachOfBlock(column, [&](int y, int x) { work[y][x] = std::int16_t(predict(color, y, x)); });
                    // Every second block of a run is followed by a single correction of -32, 0 or
                    // 32 for its four samples. It has to be applied before the next block is
                    // predicted from them.
                    if (i & 1) {
                        const int step = token(10) * 16;
                        eachOfBlock(column, [&](int y, int x) { work[y][x] = std::int16_t(work[y][x] + step); });
                    }
                }
            } while (repeats == 9 && column > 0);
        }
    }

    void deliver(int color, int pass, int multiplier)
    {
        for (int y = 0; y < 2; ++y) {
            for (int x = 0; x < m_width / 2; ++x) {
                // Removes the multiplier: 4096 at a multiplier of 32 becomes 2048.
                const int value = std::max(0, m_work[color][y + 1][x] * 16 / multiplier);
                // Green goes to the even columns of even rows and the odd columns of odd rows.
                // Colour 1 fills the gaps in the even rows, colour 2 those in the odd rows.
                if (color == 0)
                    m_band[2 * pass + y][2 * x + y] = value;
                else
                    m_band[2 * y + color - 1][2 * x + 2 - color] = value;
            }
        }
    }

    BitReader<BitOrder::Bytes> m_bits;
    std::vector<HuffmanTable> m_tables;
    int m_width;
    // Indexed by colour, row and column. Row 0 contains the end of the previous pass, rows 1 and 2
    // the current one. Half of the greatest width, 768, is 384, and the neighbour on the right
    // needs one column more.
    std::array<std::array<std::array<std::int16_t, 386>, 3>, 3> m_work;
    std::array<int, 3> m_last{16, 16, 16};
    std::array<std::vector<int>, 4> m_band;
};

}

void kodak_radc_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const int width = id.width;
    // The blocks advance by two columns in half the width, so only a multiple of 4 lets them end
    // exactly at column 0. The upper limit comes from the size of `m_work`.
    if (width <= 0 || width > 768 || width % 4 != 0 || width > job.frame.width)
        throw RawError(Result::BadData, "the frame has an impossible width");
    const auto curve = radcCurve();
    RadcDecoder decoder(job.data(), id.kodak_bpp == 243 ? 2 : 3, width);
    const int height = std::min(id.height, job.frame.height);
    for (int row = 0; row < height; row += 4) {
        job.work.pollAtRow(row);
        // A band in which the data ends is dropped entirely.
        if (!decoder.decodeBand()) {
            job.endsAfter(row);
            break;
        }
        // The decoder delivers four rows at a time, of which the last band may need fewer.
        for (int y = 0; y < std::min(4, height - row); ++y) {
            std::transform(decoder.bandRow(y).begin(), decoder.bandRow(y).end(), job.row(row + y),
                           [&curve](int value) { return curve[clipTo16(value)]; });
        }
    }
    job.id.maximum = 16383;
}

void kodak_262_load_raw(LoadJob &job)
{
    constexpr int stripRows = 32;
    // One table for each colour of the chequerboard. The first 16 numbers count the codes of 1 to
    // 16 bits, and the ten after them are the leaves.
    const std::array<DifferenceTable, 2> tables{
        DifferenceTable(HuffmanTable::make_decoder({0, 1, 5, 1, 1, 2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9})),
        DifferenceTable(HuffmanTable::make_decoder({0, 3, 1, 1, 1, 1, 1, 2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9}))};
    const Identity &id = job.id;
    const int width = id.raw_width;
    const int strips = (id.raw_height + stripRows - 1) / stripRows;
    std::vector<std::uint32_t> offsets(strips);
    ByteCursor cursor = job.cursorAt(id.data_offset);
    // The offsets are big-endian, whatever order the rest of the file uses.
    cursor.order = ByteOrder::Big;
    for (std::uint32_t &offset : offsets)
        offset = cursor.get4();

    std::atomic<int> wholeRows = 0;
    inBands(strips, 1, [&](int strip, int) {
        job.work.poll();
        BitReader<BitOrder::Bytes> bits(job.source.bytes(offsets[strip]));
        // Each strip has its own pixels and predicts from nothing outside them. This is what
        // allows the strips to be decoded in parallel.
        std::vector<std::uint8_t> pixels(std::size_t(width) * stripRows);
        int at = 0;
        const int end = std::min(id.raw_height, (strip + 1) * stripRows);
        for (int row = strip * stripRows; row < end; ++row) {
            bool clean = true;
            for (int column = 0; column < width; ++column, ++at) {
                // As on a chequerboard, half of the cells are predicted from
                // left and above, the others from the diagonals.
                const int chess = (row + column) & 1;
                int first = chess ? at - 2 : at - width - 1;
                int second = chess ? at - 2 * width : at - width + 1;
                // There is no pixel to the left here. Without this, the index would lead to the
                // end of a row above.
                if (column <= chess)
                    first = -1;
                if (first < 0)
                    first = second;
                if (second < 0)
                    second = first;
                // In the first row of a strip, both diagonals can be missing. The second pixel to
                // the left takes their place, and at the very start the prediction is 0.
                if (first < 0 && column > 1)
                    first = second = at - 2;
                const int predicted = first < 0 ? 0 : (pixels[first] + pixels[second]) >> 1;
                const int value = predicted + tables[chess].ljpeg_diff(bits);
                clean = clean && value >> 8 == 0;
                pixels[at] = std::uint8_t(value);
            }
            if (bits.overrun())
                break;
            ++wholeRows;
            if (!clean)
                job.damaged();
            // `at` is already past the row, hence the subtraction. Only the copy in the frame is
            // linearised, since the next rows are predicted from the values as decoded.
            std::copy_n(pixels.data() + at - width, width, job.row(row));
            job.linearise(job.row(row), width);
        }
    }, job.threads);
    if (wholeRows < id.raw_height)
        job.endsAfter(wholeRows);
}

namespace {

/// Decodes blocks of up to 256 pixels: plain 12-bit values, or the lengths of all differences and then their bits.
class Kodak65000
{
public:
    explicit Kodak65000(const LoadJob &job) : m_cursor(job.cursorAt(job.id.data_offset)) {}

    /// Returns true if `out` contains plain values, false if it contains differences.
    bool kodak_65000_decode(int count)
    {
        // The data is stored in groups of four values, so a block can give more values than
        // requested. Callers use only the first `count`.
        const int rounded = (count + 3) & ~3;
        // The kind of a block shows only while its lengths are read, so plain values have to be
        // read again from here.
        const std::uint64_t start = m_cursor.position();
        std::array<std::uint8_t, 768> lengths;
        bool plain = false;
        for (int i = 0; i < rounded; i += 2) {
            const int both = m_cursor.get1();
            lengths[i] = both & 15;
            lengths[i + 1] = std::uint8_t(both >> 4);
            // No difference has more than 12 bits. A greater length means that these bytes are not
            // lengths but plain values.
            if (lengths[i] > 12 || lengths[i + 1] > 12) {
                plain = true;
                break;
            }
        }
        if (plain) {
            m_cursor.seek(start);
            for (int i = 0; i < rounded; i += 8) {
                std::array<std::uint16_t, 6> words;
                for (std::uint16_t &word : words)
                    word = m_cursor.get2();
                // Six words contain eight values. The top four bits of words 0, 2 and 4 form the
                // first: 0xA123, 0xB456 and 0xC789 there give 0xABC. The low 12 bits are values of
                // their own, such as 0x123.
                out[i] = words[0] >> 12 << 8 | words[2] >> 12 << 4 | words[4] >> 12;
                out[i + 1] = words[1] >> 12 << 8 | words[3] >> 12 << 4 | words[5] >> 12;
                for (int j = 0; j < 6; ++j)
                    out[i + 2 + j] = words[j] & 4095;
            }
            return true;
        }
        std::uint64_t bits = 0;
        int valid = 0;
        // With an odd number of groups, two bytes come first, and the loads of four bytes follow
        // them.
        if (rounded % 8 == 4) {
            bits = std::uint64_t(m_cursor.get1()) << 8;
            bits += m_cursor.get1();
            valid = 16;
        }
        for (int i = 0; i < rounded; ++i) {
            const int length = lengths[i];
            if (valid < length) {
                // The bytes come in pairs with the high byte first: `byte ^ 8` puts them at 8, 0,
                // 24 and 16. The values are then taken from the low end.
                for (int byte = 0; byte < 32; byte += 8)
                    bits += std::uint64_t(m_cursor.get1()) << (valid + (byte ^ 8));
                valid += 32;
            }
            out[i] = signedDifference(std::uint32_t(bits & ((1u << length) - 1)), length);
            bits >>= length;
            valid -= length;
        }
        return false;
    }

    bool ended() const { return m_cursor.position() > m_cursor.end(); }

    // Room for 3 * 256 values, with a margin because plain values are written eight at a time.
    std::array<int, 768 + 8> out{};

private:
    ByteCursor m_cursor;
};

}

void kodak_65000_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    Kodak65000 block(job);
    const int width = std::min(id.width, job.frame.width);
    for (int row = 0; row < std::min(id.height, job.frame.height); ++row) {
        job.work.pollAtRow(row);
        std::uint16_t *const samples = job.row(row);
        bool clean = true;
        for (int start = 0; start < width; start += 256) {
            const int count = std::min(256, width - start);
            const bool plain = block.kodak_65000_decode(count);
            // Even and odd columns have separate sums, which start again at 0 in each block of
            // 256.
            std::array<int, 2> sums{};
            for (int i = 0; i < count; ++i) {
                const int value = plain ? block.out[i] : sums[i & 1] += block.out[i];
                // The curve is applied only to the stored sample. The sum continues without it, as
                // the next difference refers to the decoded value.
                samples[start + i] = id.toneCurve(clipTo16(value));
                clean = clean && value >= 0 && samples[start + i] >> 12 == 0;
            }
        }
        if (block.ended())
            return job.endsWithin(row);
        if (!clean)
            job.damaged();
    }
}

void kodak_rgb_load_raw(LoadJob &job)
{
    Kodak65000 block(job);
    for (int row = 0; row < job.frame.height; ++row) {
        job.work.pollAtRow(row);
        bool clean = true;
        for (int start = 0; start < job.frame.width; start += 256) {
            const int count = std::min(256, job.frame.width - start);
            block.kodak_65000_decode(3 * count);
            // One sum for each colour, restarted with every block of up to 256 pixels.
            std::array<int, 3> sums{};
            for (int i = 0; i < count; ++i) {
                for (int c = 0; c < 3; ++c) {
                    sums[c] += block.out[3 * i + c];
                    clean = clean && sums[c] >> 12 == 0;
                    job.pixel(row, start + i)[c] = std::uint16_t(sums[c]);
                }
            }
        }
        if (block.ended())
            return job.endsAfter(row);
        if (!clean)
            job.damaged();
    }
}

void kodak_ycbcr_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    Kodak65000 block(job);
    for (int row = 0; row < job.frame.height; row += 2) {
        job.work.pollAtRow(row);
        bool clean = true;
        for (int start = 0; start < job.frame.width; start += 128) {
            const int count = std::min(128, job.frame.width - start);
            // A block covers two rows of up to 128 columns. Each cell of 2x2 has six values: four
            // lumas, then one blue and one red difference.
            block.kodak_65000_decode(3 * count);
            int lumas[2][2] = {};
            int blue = 0, red = 0;
            const int *next = block.out.data();
            for (int i = 0; i < count; i += 2, next += 6) {
                blue += next[4];
                red += next[5];
                // With blue 10 and red 20, green is lowered by 8. The offsets for red, green and
                // blue are then 12, -8 and 2.
                const int green = -((blue + red + 2) >> 2);
                const std::array<int, 3> offsets{green + red, green, green + blue};
                for (int j = 0; j < 2; ++j) {
                    for (int k = 0; k < 2; ++k) {
                        // The left luma continues from the right one of the previous cell, the
                        // right one from the left one just decoded. This makes one running sum per
                        // row.
                        lumas[j][k] = lumas[j][k ^ 1] + next[2 * j + k];
                        clean = clean && lumas[j][k] >> 10 == 0;
                        // Only the storing is skipped outside the frame. The sums above have to
                        // include these values.
                        if (row + j >= job.frame.height || start + i + k >= job.frame.width)
                            continue;
                        for (int c = 0; c < 3; ++c)
                            job.pixel(row + j, start + i + k)[c] = id.toneCurve(std::clamp(lumas[j][k] + offsets[c], 0, 4095));
                    }
                }
            }
        }
        if (block.ended())
            return job.endsAfter(row);
        if (!clean)
            job.damaged();
    }
}

void kodak_yrgb_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const int width = std::min(job.frame.width, id.raw_width);
    // A pair of rows occupies three parts of equal length: the lumas of the first row, the colours
    // for both, and the lumas of the second.
    const std::size_t pairBytes = std::size_t(id.raw_width) * 3;
    job.eachStoredRow((job.frame.height + 1) / 2, pairBytes, [&](int pair, const std::uint8_t *bytes) {
        for (int row = 2 * pair; row < std::min(2 * pair + 2, job.frame.height); ++row) {
            for (int column = 0; column < width; ++column) {
                // Two neighbouring columns share a blue and a red byte. The limit keeps the red
                // one within the pair when the width is odd.
                const std::size_t chroma = std::min<std::size_t>(width + (column & ~1), pairBytes - 2);
                const int luma = bytes[width * 2 * (row & 1) + column];
                // 128 stands for no colour; then all three channels equal the luma.
                const int blue = bytes[chroma] - 128, red = bytes[chroma + 1] - 128;
                const int green = luma - ((blue + red + 2) >> 2);
                std::uint16_t *const pixel = job.pixel(row, column);
                // Limited to 8 bits before the curve, so the curve's value at 255 is the maximum
                // set below.
                pixel[0] = id.toneCurve(std::clamp(green + red, 0, 255));
                pixel[1] = id.toneCurve(std::clamp(green, 0, 255));
                pixel[2] = id.toneCurve(std::clamp(green + blue, 0, 255));
            }
        }
    });
    job.id.maximum = id.toneCurve(255);
}

}
