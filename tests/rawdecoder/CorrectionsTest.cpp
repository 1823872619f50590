/*
 * Checks the sample corrections of two raw loaders by building small camera files in memory and
 * unpacking them. For Phase One, a table of correction records is written behind the samples, and
 * the frame is compared with a checksum and, where a formula exists, with expected values cell by
 * cell. For Canon 600, packed 10-bit rows are written, and the scaled samples, white level, white
 * balance and colour matrix are checked. The records pass from the data slot through phaseOneFrame
 * to the loader, and each call builds its own file.
 */
#include "RawWriter.h"
#include "Told.h"
#include "rawdecoder/loaders/Unpack.h"
#include "support/TestMain.h"

#include <bit>
#include <functional>

using namespace rawdecoder;
using namespace RawWriter;

namespace {

// The split row isn't the middle of the 30 rows. A loader that halved the height would split at 15
// and give row 14 the gain of the upper quadrants, so 1500 instead of 500 in the quadrants test.
constexpr int frameWidth = 40, frameHeight = 30, splitRow = 14, splitColumn = 20, gray = 1000;

struct Record
{
    std::uint32_t tag;
    Data data;
};

Data shorts(std::initializer_list<unsigned> values)
{
    Data data;
    for (const unsigned value : values)
        put16(data, value);
    return data;
}

// Writes the bits of each float unchanged. Converting the value to an integer instead would turn
// 0.5 into 0.
Data floats(std::initializer_list<float> values)
{
    Data data;
    for (const float value : values)
        put32(data, std::bit_cast<std::uint32_t>(value));
    return data;
}

Data operator+(Data data, const Data &more)
{
    data.insert(data.end(), more.begin(), more.end());
    return data;
}

/// Unpacks a Phase One frame with these records about its sensor. The frame is grey, or contains a picture. It has a
/// bad cell at row 10, column 10, and a bad column 24.
RawFrame phaseOneFrame(const std::vector<Record> &records, bool hasPicture = false)
{
    const Mosaic picture = noisyMosaic(frameWidth, frameHeight, 14);
    Data file;
    // The bad cell is sample 10 * 40 + 10 = 410. Its 9999 and the 5 in column 24 are far from
    // grey, so a missing repair shows up in the comparison.
    for (int i = 0; i < frameWidth * frameHeight; ++i)
        put16(file, i == 10 * frameWidth + 10 ? 9999 : i % frameWidth == 24 ? 5 : hasPicture ? picture.samples[std::size_t(i)] : gray);
    Identity id;
    id.raw_loader = Loader::PhaseOne;
    id.raw_width = id.width = frameWidth;
    id.raw_height = id.height = frameHeight;
    id.maximum = 65535;
    id.cfa_pattern = 0x94949494;
    id.phase_one.split_row = splitRow;
    id.phase_one.split_column = splitColumn;
    id.phase_one.tag_21a = 50;
    id.phase_one.tag_210 = 40;
    // The records start right behind the samples, at 1200 * 2 = 2400 bytes. Offsets inside the
    // block count from here, not from the start of the file.
    id.meta_offset = file.size();

    Data block{'I', 'I', 0, 0, 0, 0, 0, 0};
    // The directory starts at byte 12 of the block, with the number of records and a zero word.
    // The entries follow at byte 20.
    put32(block, 12);
    put32(block, std::uint32_t(records.size()));
    put32(block, 0);
    // Contents come after all entries, so their offset has to be known before the entries are
    // written. With two records, the first content is at 20 + 2 * 12 = 44, and each later one
    // follows the previous without a gap.
    std::uint32_t next = std::uint32_t(block.size() + 12 * records.size());
    Data contents;
    for (const Record &record : records) {
        put32(block, record.tag);
        put32(block, std::uint32_t(record.data.size()));
        put32(block, next);
        next += std::uint32_t(record.data.size());
        contents = contents + record.data;
    }
    file = file + block + contents;
    id.meta_length = std::uint32_t(file.size() - id.meta_offset);
    Work work;
    return unpack(*ByteSource::fromMemory(file), id, work);
}

// Each defect takes four words: column, row, type and 0. Here type 129 is the single cell and 131
// the whole column, whose row is not needed.
const Record defects{0x400, shorts({10, 10, 129, 0, 24, 0, 131, 0})};

/// Gains of the four quadrants, minus 1.
Record quadrantGains(float a, float b, float c, float d)
{
    // The zero bytes place the gains at offsets 16, 40, 56 and 72, in the order upper left, upper
    // right, lower left, lower right. A gain of 0.5 turns 1000 into 1500, and -0.5 turns it into
    // 500.
    return {0x41E, Data(16) + floats({a}) + Data(20) + floats({b}) + Data(12) + floats({c}) + Data(12) + floats({d})};
}

/// Adds row * 2 * factor to each row. If there are several records, the one closest to the camera's own value is used.
Record rowSteps(unsigned key, float factor)
{
    Data data;
    // Words 1 and 3 multiply to the number of values in the first group, words 2 and 4 to that in
    // the second: 2 * 1 + 2 * 1 = 4 factors, then as many levels. All factors are equal, so the
    // level of a sample doesn't matter.
    for (const std::uint32_t value : {0, 2, 2, 1, 1, 0, 0, 0, 0})
        put32(data, value);
    return {0x412, data + shorts({key}) + floats({factor, factor, factor, factor}) + shorts({100, 60000, 100, 60000})};
}

}

// Qt Test runs phaseOne once for each row that phaseOne_data adds, matching the two by name. The
// names have to change together.
class CorrectionsTest : public QObject
{
    Q_OBJECT
private slots:
    void phaseOne_data();
    void phaseOne();
    void powerShot600();
};

using Expected = int (*)(int row, int column);

void CorrectionsTest::phaseOne_data()
{
    QTest::addColumn<std::vector<Record>>("records");
    QTest::addColumn<Expected>("expected");
    QTest::addColumn<QString>("sum");
    const auto add = [](const char *name, std::vector<Record> records, const char *sum, Expected expected) {
        // The frame has its bad cells in every test, so the record that repairs them goes in front
        // of the others. The first test passes no records and has only this one.
        records.insert(records.begin(), defects);
        QTest::newRow(name) << records << expected << QString(sum);
    };
    add("defects", {}, "96c91cd9", [](int, int) { return gray; });
    add("quadrants, the first record only", {quadrantGains(0.5f, 1, -0.5f, 0), quadrantGains(3, 3, 3, 3)}, "da8992ce", [](int row, int column) {
        return row < splitRow ? (column < splitColumn ? 1500 : 2000) : (column < splitColumn ? 500 : 1000);
    });
    // Nodes are 10 apart, which gives 4 * 3 = 12 gains. The last nodes are at column 30 and row
    // 20, and only cells between nodes change, so the right and bottom edges stay grey.
    add("flat field", {{0x401, shorts({0, 0, 40, 30, 10, 10, 0, 0}) + floats({2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2})}},
        "6c47cfca", [](int row, int column) { return row < 20 && column < 30 ? 2 * gray : gray; });
    // The factor is added to 1: a sample of 1000 becomes 1000 * (1 + 1) + 7 = 2007.
    add("curve of the right half", {{0x419, Data(4) + floats({0, 7, 0, 1, 0, 0, 0, 0})}},
        "ce3e90fe", [](int, int column) { return column < splitColumn ? gray : 2 * gray + 7; });
    // The frame's tag_21a is 50, so key 51 wins. Key 40 equals tag_210, so comparing with the
    // wrong field would choose the factor 200 and fail.
    add("rows, the closest record only", {rowSteps(90, 300), rowSteps(51, 5), rowSteps(40, 200)}, "4d50acd1", [](int row, int) { return gray + 10 * row; });
    // Sixteen points that are the same in all quadrants don't change the samples.
    // A last point of 0 would cause a division by 0.
    Data points;
    for (int i = 0; i < 64; ++i)
        put32(points, std::uint32_t(i % 16 + 1) * 4000);
    // This checksum is the one of the defects test. Wherever it appears again, the added records
    // must have no effect on the picture.
    add("linearisation", {{0x41F, points}}, "96c91cd9", [](int, int) { return gray; });
    add("linearisation without an end", {{0x41F, Data(256)}}, "96c91cd9", [](int, int) { return gray; });
    // In a grey frame, most errors could go unnoticed. These records have curves and gains that differ by position
    // and level. The checksums only detect changes.
    const auto steps = [](int from, int step, int count) {
        Data data;
        for (int i = 1; i <= count; ++i)
            put32(data, std::uint32_t(from + i * step));
        return data;
    };
    // A null function makes phaseOne stop after the checksum.
    const auto onlyPicture = [&](const char *name, std::vector<Record> records, const char *sum) { add(name, std::move(records), sum, nullptr); };
    onlyPicture("linearisation by quadrant", {{0x41F, steps(0, 900, 16) + steps(25, 875, 16) + steps(-13, 913, 16) + steps(50, 888, 16)},
                                               {0x41F, steps(0, 3600, 16) + steps(100, 3500, 16) + steps(-50, 3650, 16) + steps(200, 3550, 16)}}, "9d68f9b7");
    onlyPicture("curves that fall", {{0x41F, steps(60000, -3000, 16) + steps(60000, -3000, 16) + steps(60000, -3000, 16) + steps(60000, -3000, 16)},
                                     {0x431, steps(60000, -3000, 7) + steps(10000, 50, 28)}}, "96c91cd9");
    // Each record has one zero in its header: in turn the column step, the row step, the width and
    // the height.
    onlyPicture("fields without steps", {{0x401, shorts({0, 0, 40, 30, 0, 10, 0, 0}) + Data(100, 60)}, {0x401, shorts({0, 0, 40, 30, 10, 0, 0, 0}) + Data(100, 60)},
                                         {0x401, shorts({0, 0, 0, 30, 10, 10, 0, 0}) + Data(100, 60)}, {0x401, shorts({0, 0, 40, 0, 10, 10, 0, 0}) + Data(100, 60)}}, "96c91cd9");
    onlyPicture("quadrants by level", {{0x431, steps(0, 2000, 7) + steps(10000, 50, 7) + steps(10100, -40, 7) + steps(9900, 30, 7) + steps(10000, 10, 7)},
                                       quadrantGains(3, 3, 3, 3)}, "efd0e987");
    onlyPicture("polynomial", {{0x41A, floats({10, 0.01f, 0.00001f, 0})}}, "3d7ebfe9");
    onlyPicture("curve by temperature", {{0x419, Data(4) + floats({0, 7, 0, 0.1f, 0, 0.00001f, 0.01f, 20})}}, "432de2b");
    // The remainder spreads the gains unevenly between 0.8 and 1.1, for example 0.8 + 0.03 * 7 =
    // 1.01 for the second.
    onlyPicture("flat field of nodes", {{0x401, shorts({2, 4, 36, 24, 10, 8, 0, 0}) + [] {
                                             Data gains;
                                             for (int i = 0; i < 2 * 4 * 4; ++i)
                                                 put32(gains, std::bit_cast<std::uint32_t>(0.8f + 0.03f * float(i * 7 % 11)));
                                             return gains;
                                         }()}}, "60f09db5");
    onlyPicture("flat field of words", {{0x410, shorts({0, 0, 40, 30, 10, 10, 0, 0, 32768, 30000, 33000, 35000, 32000, 31000, 36000, 32768, 30500, 33500, 34000, 32100})},
                                        {0x40B, shorts({0, 0, 40, 30, 20, 15, 0, 0}) + Data(200, 120)}}, "85feca85");
    // Covers a bad cell beside a bad column, two opposite corners, and the types 137 and 130.
    // Column 60 and row 50 lie outside the frame.
    onlyPicture("more defects", {{0x400, shorts({12, 0, 131, 0, 13, 5, 129, 0, 30, 0, 137, 0, 20, 20, 130, 0, 39, 29, 129, 0, 0, 0, 129, 0, 60, 0, 131, 0, 5, 50, 129, 0})}}, "971f0171");
    Data rows;
    for (const std::uint32_t value : {0, 3, 2, 2, 1, 0, 0, 0, 0})
        put32(rows, value);
    Data noRows, endlessRows;
    for (const std::uint32_t value : {0, 0, 2, 2, 1, 0, 0, 0, 0})
        put32(noRows, value);
    // These sizes ask for 30000 * 30000 values in the first group, while the record holds only
    // about a hundred bytes after its header.
    for (const std::uint32_t value : {0, 30000, 2, 30000, 1, 0, 0, 0, 0})
        put32(endlessRows, value);
    onlyPicture("rows without levels", {{0x412, noRows + shorts({50}) + Data(100, 60)}}, "96c91cd9");
    onlyPicture("more rows than there are", {{0x412, endlessRows + shorts({50}) + Data(100, 60)}}, "96c91cd9");
    onlyPicture("rows by level and place", {{0x412, rows + shorts({50}) + floats({1, 3, -2, 4, 0, 2, 1, 1}) + shorts({500, 2000, 4000, 300, 3000, 5000, 1, 1})}}, "ddda3ff7");
}

void CorrectionsTest::phaseOne()
{
    QFETCH(std::vector<Record>, records);
    QFETCH(Expected, expected);
    QFETCH(QString, sum);
    // The number has no leading zeros, so an expected sum can be shorter than eight digits, such
    // as 432de2b.
    QCOMPARE(QString::number(checksum(phaseOneFrame(records, true)), 16), sum);
    if (!expected)
        return;
    const RawFrame frame = phaseOneFrame(records);
    // Repairing the column needs the rows above and below.
    for (int row = 2; row < frameHeight - 2; ++row) {
        for (int column = 0; column < frameWidth; ++column) {
            // Off by one is accepted, as gains and curves can round either way.
            const int difference = frame.row(row)[column] - expected(row, column);
            QVERIFY2(std::abs(difference) <= 1, qPrintable(QStringLiteral("row %1, column %2: %3 off").arg(row).arg(column).arg(difference)));
        }
    }
}

/// Returns a frame of 896 columns with 10-bit samples. The last columns are masked, with a level of 60.
static RawFrame powerShot600Frame(Identity id, const std::function<int(int row, int column)> &sample)
{
    id.raw_loader = Loader::Canon600;
    id.raw_width = 896;
    id.width = 854;
    id.raw_height = id.height;
    id.colors = 4;
    id.cfa_pattern = 0xe1e4e1e4;
    id.maximum = 1023;
    Data file;
    for (int stored = 0; stored < id.height; ++stored) {
        // The odd rows are stored last.
        const int row = stored * 2 < id.height ? stored * 2 : (stored * 2 - id.height) | 1;
        BitWriter bits;
        for (int group = 0; group < 112; ++group) {
            std::array<unsigned, 8> s;
            for (int i = 0; i < 8; ++i)
                s[i] = group * 8 + i < id.width ? unsigned(sample(row, group * 8 + i)) : 60;
            // Eight samples take ten bytes. The low two bits of samples 0 to 3 share the second
            // byte, with sample 0 on top. Those of samples 4 to 7 share the tenth byte in reverse,
            // with sample 7 on top.
            const unsigned low = (s[0] & 3) << 6 | (s[1] & 3) << 4 | (s[2] & 3) << 2 | (s[3] & 3);
            const unsigned high = (s[7] & 3) << 6 | (s[6] & 3) << 4 | (s[5] & 3) << 2 | (s[4] & 3);
            bits.put(s[0] >> 2, 8);
            bits.put(low, 8);
            for (int i = 1; i < 8; ++i)
                bits.put(s[i] >> 2, 8);
            bits.put(high, 8);
        }
        file = file + bits.finish();
    }
    Work work;
    return unpack(*ByteSource::fromMemory(file), id, work);
}

void CorrectionsTest::powerShot600()
{
    Identity id;
    id.height = 25; // too few rows to measure the white balance
    const RawFrame frame = powerShot600Frame(id, [](int, int) { return 300; });
    // The black level is 56, which is 4 less than the masked columns contain. The factor depends
    // on the position: 244 * 1141 >> 9 is 543 here, and 1149 gives 547 below.
    QCOMPARE(frame.row(0)[0], (300 - 56) * 1141 >> 9);
    QCOMPARE(frame.row(6)[1], (300 - 56) * 1149 >> 9);
    QCOMPARE(frame.blackAt(0, 0), 0.0f);
    QCOMPARE(frame.white, float((1023 - 56) * 1109 >> 9));
    // Without a measurement, the multipliers come from a fixed mix of two lights. For the first
    // colour it is 0.686 * 485 + 0.314 * 396, about 457, and the multiplier is its reciprocal.
    const float part = 192.0f / 280;
    QCOMPARE(frame.daylightMultipliers[0], 1 / (part * 485 + (1 - part) * 396));
    QCOMPARE(frame.daylightMultipliers[3], 1 / (part * 688 + (1 - part) * 537));
    QVERIFY(frame.rgbFromCamera[0][1] != 0);

    // Grey and nearly grey columns, in light that changes from left to right. If there are enough grey ones, only these
    // are used. The result contains the gains of the colours relative to the first one, and identifies the matrix.
    id.height = 40;
    // The lambda refers to id, so the changes to exposure_comp and flash_used further down affect
    // every later call.
    const auto balance = [&](int greyColumns, int third, int fourth) {
        const RawFrame frame = powerShot600Frame(id, [&](int row, int column) {
            const std::array levels{300, column < greyColumns ? 270 : 330, third + column / 8, fourth + column / 8};
            // The black level is added because the loader subtracts it again. The highest sample
            // is 56 + 470 + 106 = 632, which fits into 10 bits.
            return 56 + levels[std::size_t(patternColor(0xe1e4e1e4, row, column))];
        });
        const auto &gains = frame.daylightMultipliers;
        return QString::asprintf("%.3f %.3f %.3f, %.3f", gains[1] / gains[0], gains[2] / gains[0], gains[3] / gains[0], frame.rgbFromCamera[0][2]);
    };
    QCOMPARE(balance(300, 200, 200), "1.096 1.392 1.416, -1.834");
    QCOMPARE(balance(0, 200, 200), "1.012 1.202 1.222, -1.834");
    QCOMPARE(balance(300, 300, 354), "1.096 0.947 0.825, -1.109");
    QCOMPARE(balance(300, 400, 470), "1.096 0.727 0.633, -1.842");
    // More magenta or yellow than any light causes, or than the matrix supports
    QCOMPARE(balance(300, 200, 235), "1.096 1.392 1.220, -1.834");
    QCOMPARE(balance(300, 300, 310), "1.096 0.955 0.942, -1.834");
    QCOMPARE(balance(300, 200, 275), "1.100 1.202 0.949, -1.834");
    QCOMPARE(balance(0, 200, 275), "1.098 1.202 0.949, -1.834");
    QCOMPARE(balance(300, 200, 300), "1.098 1.179 0.908, -1.834");
    id.exposure_comp = 13; // fewer colours count as grey
    QCOMPARE(balance(300, 200, 200), "1.054 1.392 1.416, -1.834");
    // exposure_comp is still 13 here, yet the gains are those from before it was set. Only the
    // matrix differs.
    id.flash_used = 1;
    QCOMPARE(balance(300, 200, 200), "1.096 1.392 1.416, -1.743");
    QCOMPARE(balance(300, 200, 300), "1.047 1.202 1.189, -1.743");
}

// The class is declared in a source file, so the output of moc has to be included after it.
GLINTMARK_TEST(CorrectionsTest)
#include "CorrectionsTest.moc"
