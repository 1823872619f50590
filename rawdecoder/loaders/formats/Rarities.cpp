// Codings used by a single camera each: Rollei d530flex, Minolta RD175, QuickTake 100.
#include "rawdecoder/loaders/BitReader.h"
#include "rawdecoder/loaders/Loaders.h"

#include <array>

namespace rawdecoder {

// One pass fills both parts of the frame from their first samples: group g writes five samples
// from g * 5 and three from lowerPart + g * 3. Ten bytes thus give eight samples.
void rollei_load_raw(LoadJob &job)
{
    // Groups of ten bytes: the low ten bits of each word are samples of the upper part of the frame. The
    // remaining bits form three samples of the lower part.
    const std::size_t frameSize = std::size_t(job.id.raw_width) * job.id.raw_height;
    // Five of eight samples belong to the upper part, so the lower part begins at 5/8 of the
    // frame.
    const std::size_t lowerPart = frameSize * 5 / 8;
    const Bytes data = job.data();
    // The second limit lets the five-sample writes alone cover the frame, which is more than eight
    // samples per group need. The index checks in the loop drop what goes beyond the frame.
    const std::size_t groups = std::min(data.size() / 10, (frameSize + 4) / 5);
    if (groups * 8 < frameSize)
        job.endsAfter(int(groups * 5 / std::max(1, job.id.raw_width)));
    std::uint16_t *const samples = job.frame.samples.data();
    for (std::size_t group = 0; group < groups; ++group) {
        std::uint32_t rest = 0;
        for (std::size_t i = 0; i < 5; ++i) {
            const unsigned word = read16(data.data() + group * 10 + i * 2, ByteOrder::Big);
            if (group * 5 + i < frameSize)
                samples[group * 5 + i] = word & 1023;
            // The six high bits of the first word end up at bits 24 to 29, those of the last word
            // at bits 0 to 5. The shifts by 20, 10 and 0 below then cut out three samples.
            rest = rest << 6 | word >> 10;
        }
        for (std::size_t i = 0; i < 3; ++i) {
            const std::size_t at = lowerPart + group * 3 + i;
            if (at < frameSize)
                samples[at] = rest >> (20 - 10 * i) & 1023;
        }
    }
    job.id.maximum = 1023;
}

void minolta_rd175_load_raw(LoadJob &job)
{
    constexpr int lines = 1481, lineBytes = 768, columns = 1534;
    const RawFrame &frame = job.frame;
    const Bytes data = job.source.bytes(job.id.data_offset, lines * lineBytes);
    // Drops samples outside the frame, since the numbers of lines and columns are fixed whatever
    // the frame's size is.
    const auto store = [&](int row, int column, int value) {
        if (row >= 0 && row < frame.height && column < frame.width)
            job.row(row)[column] = std::uint16_t(value);
    };
    for (int line = 0; line < lines; ++line) {
        if ((line + 1) * std::size_t(lineBytes) > data.size()) {
            job.endsAfter(line);
            break;
        }
        const std::uint8_t *const pixel = data.data() + std::size_t(line) * lineBytes;
        int box = line / 82;
        int row = line % 82 * 12 + (box < 12 ? box | 1 : (box - 12) * 2);
        switch (line) {
        case 1477:
        case 1479: continue;
        case 1476: row = 984; break;
        case 1480: row = 985; break;
        case 1478: row = 985; box = 1; break;
        default: break;
        }
        if (box < 12 && box & 1) {
            // Switches between the two rows with each column. Half of the columns take the sum of
            // two bytes, e.g. column 6 is pixel[2] + pixel[4]. The others take one byte twice,
            // which gives the same scale.
            for (int column = 0; column < columns - 1; ++column, row ^= 1) {
                // For column 1, the sum would start at pixel[-1].
                if (column != 1)
                    store(row, column, (column + 1) & 2 ? pixel[column / 2 - 1] + pixel[column / 2 + 1] : pixel[column / 2] * 2);
            }
            // After 1533 switches, row is the even one of the two, where the zigzag puts odd
            // columns.
            store(row, 1, pixel[1] * 2);
            store(row, 1533, pixel[765] * 2);
        } else {
            for (int column = row & 1; column < columns; column += 2)
                store(row, column, pixel[column / 2] * 2);
        }
    }
    // Twice the largest byte, as a sample is a doubled byte or the sum of two.
    job.id.maximum = 510;
}

namespace {

constexpr int quicktakeRows = 484, quicktakeColumns = 644;

constexpr std::uint16_t quicktakeCurve[256] = {
    0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30,
    32, 33, 34, 35, 36, 37, 38, 39, 40, 41, 42, 43, 44, 45, 46, 47, 48, 49, 50, 51, 53, 54, 55, 56, 57, 58, 59, 60,
    61, 62, 63, 64, 65, 66, 67, 68, 69, 70, 71, 72, 74, 75, 76, 77, 78, 79, 80, 81, 82, 83, 84, 86, 88, 90, 92, 94,
    97, 99, 101, 103, 105, 107, 110, 112, 114, 116, 118, 120, 123, 125, 127, 129, 131, 134, 136, 138, 140, 142, 144,
    147, 149, 151, 153, 155, 158, 160, 162, 164, 166, 168, 171, 173, 175, 177, 179, 181, 184, 186, 188, 190, 192,
    195, 197, 199, 201, 203, 205, 208, 210, 212, 214, 216, 218, 221, 223, 226, 230, 235, 239, 244, 248, 252, 257,
    261, 265, 270, 274, 278, 283, 287, 291, 296, 300, 305, 309, 313, 318, 322, 326, 331, 335, 339, 344, 348, 352,
    357, 361, 365, 370, 374, 379, 383, 387, 392, 396, 400, 405, 409, 413, 418, 422, 426, 431, 435, 440, 444, 448,
    453, 457, 461, 466, 470, 474, 479, 483, 487, 492, 496, 500, 508, 519, 531, 542, 553, 564, 575, 587, 598, 609,
    620, 631, 643, 654, 665, 676, 687, 698, 710, 721, 732, 743, 754, 766, 777, 788, 799, 810, 822, 833, 844, 855,
    866, 878, 889, 900, 911, 922, 933, 945, 956, 967, 978, 989, 1001, 1012, 1023};

}

// Decodes in three passes over an 8-bit grid. The first fills the cells where row + column is
// even, the second the other cells, and the third combines the two kinds. The second pass reads on
// where the first stopped in the bits, and predictions use cells decoded before, so the order of
// passes and cells is part of the format.
void quicktake_100_load_raw(LoadJob &job)
{
    static constexpr int greenSteps[16] = {-89, -60, -44, -32, -22, -15, -8, -2, 2, 8, 15, 22, 32, 44, 60, 89};
    static constexpr int colorSteps[6][4] = {{-3, -1, 1, 3},   {-5, -1, 1, 5},   {-8, -2, 2, 8},
                                             {-13, -3, 3, 13}, {-19, -4, 4, 19}, {-28, -6, 6, 28}};
    const int width = std::min(job.id.width, quicktakeColumns - 4);
    const int height = std::min(job.id.height, quicktakeRows - 4);
    // With a margin of two cells on each side, the predictions need no bounds checks.
    std::vector<std::array<std::uint8_t, quicktakeColumns>> grid(quicktakeRows);
    for (auto &row : grid)
        row.fill(128);
    BitReader<BitOrder::Bytes> bits(job.data());

    int value = 0;
    for (int row = 2; row < height + 2; ++row) {
        int column = 2 + (row & 1);
        for (; column < width + 2; column += 2) {
            // The cell above right counts twice. With 100 above left, 110 above right and 104 to
            // the left, the prediction is (100 + 220 + 104) >> 2 = 106.
            const int predicted = (grid[row - 1][column - 1] + 2 * grid[row - 1][column + 1] + grid[row][column - 2]) >> 2;
            value = std::clamp(predicted + greenSteps[bits.take(4)], 0, 255);
            grid[row][column] = std::uint8_t(value);
            // Copies the row's first value into the left margin of this row and the next, where
            // the predictions at the start of the next row read it.
            if (column < 4)
                grid[row][column - 2] = grid[row + 1][~row & 1] = std::uint8_t(value);
            // In the first row, the margin above follows the decoded values, so the next column
            // isn't predicted from the initial 128.
            if (row == 2)
                grid[row - 1][column + 1] = grid[row - 1][column + 3] = std::uint8_t(value);
        }
        // Extends the row into the right margin, for the prediction above right in the next row
        // and for the right neighbour in the third pass.
        grid[row][column] = std::uint8_t(value);
        if (bits.overrun()) {
            job.endsAfter(row - 2);
            break;
        }
    }

    // Even rows come first, then odd rows. Predictions reach two rows up and two columns left, so
    // the two sets don't depend on each other.
    for (int first = 2; first < 4; ++first) {
        for (int row = first; row < height + 2; row += 2) {
            for (int column = 3 - (row & 1); column < width + 2; column += 2) {
                const int above = grid[row - 2][column], left = grid[row][column - 2];
                int sharpness = 2;
                // The first cells have no decoded corner and keep the middle step table.
                if (row >= 4 && column >= 4) {
                    const int corner = grid[row - 2][column - 2];
                    // The more the three neighbours differ, the larger the steps. Above 100, left
                    // 110 and corner 104 give 10 + 4 + 6 = 20, so table 3, and a prediction of
                    // 105.
                    const int change = std::abs(above - left) + std::abs(above - corner) + std::abs(left - corner);
                    sharpness = change < 4 ? 0 : change < 8 ? 1 : change < 16 ? 2 : change < 32 ? 3 : change < 48 ? 4 : 5;
                }
                value = std::clamp(((above + left) >> 1) + colorSteps[sharpness][bits.take(2)], 0, 255);
                grid[row][column] = std::uint8_t(value);
                if (row < 4)
                    grid[row - 2][column + 2] = std::uint8_t(value);
                if (column < 4)
                    grid[row + 2][column - 2] = std::uint8_t(value);
            }
        }
    }

    for (int row = 2; row < height + 2; ++row) {
        for (int column = 3 - (row & 1); column < width + 2; column += 2) {
            // These cells hold half the difference from the neighbours' mean, plus 128. With
            // neighbours 100 and 104 and a cell of 138, the result is ((100 + 552 + 104) >> 1) -
            // 256 = 122, which is 102 + 2 * 10.
            value = ((grid[row][column - 1] + 4 * grid[row][column] + grid[row][column + 1]) >> 1) - 256;
            grid[row][column] = std::uint8_t(std::clamp(value, 0, 255));
        }
    }
    for (int row = 0; row < std::min(height, job.frame.height); ++row) {
        for (int column = 0; column < std::min(width, job.frame.width); ++column)
            job.row(row)[column] = quicktakeCurve[grid[row + 2][column + 2]];
    }
    job.id.maximum = 1023;
}

}
