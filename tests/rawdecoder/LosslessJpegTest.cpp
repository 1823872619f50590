/*
 * Codes noisy mosaics with RawWriter and checks that the lossless JPEG decoder returns the same
 * samples. Since coder and decoder are separate code, equality tests both against each other over
 * bit depths, component counts, predictors and restarts. The other cases cut, pad or alter the
 * coded bytes at fixed offsets, so they depend on the exact header layout that
 * RawWriter::losslessJpeg writes.
 */
#include "RawWriter.h"
#include "rawdecoder/loaders/LosslessJpeg.h"
#include "support/TestMain.h"

using namespace rawdecoder;

class LosslessJpegTest : public QObject
{
    Q_OBJECT
private slots:
    void decodesWhatWasCoded_data();
    void decodesWhatWasCoded();
    void keepsTheRowsBeforeABreak();
    void takesHeadersThatWereFilledUp();
    void refusesDamagedHeaders();
};

void LosslessJpegTest::decodesWhatWasCoded_data()
{
    QTest::addColumn<int>("bits");
    QTest::addColumn<int>("components");
    QTest::addColumn<int>("predictor");
    QTest::addColumn<int>("restartLines");
    // The component count runs 2, 3, 4, 1, 2, 3, 4 along with the predictor. Each divides the line
    // width of 60, which the coder needs to keep whole lines.
    for (int predictor = 1; predictor <= 7; ++predictor)
        QTest::addRow("predictor %d", predictor) << 12 << 1 + predictor % 4 << predictor << 0;
    QTest::newRow("16 bits") << 16 << 2 << 6 << 0;
    QTest::newRow("restarts") << 14 << 2 << 1 << 3;
}

void LosslessJpegTest::decodesWhatWasCoded()
{
    QFETCH(int, bits);
    QFETCH(int, components);
    QFETCH(int, predictor);
    QFETCH(int, restartLines);
    // Noise over the full range causes bytes of 0xFF and the longest differences.
    const auto lines = RawWriter::noisyMosaic(60, 24, bits, 1 << (bits - 1));
    const auto data = RawWriter::losslessJpeg(lines, {bits, components, predictor, restartLines});
    LosslessJpeg jpeg;
    QVERIFY(jpeg.ljpeg_start(data));
    QCOMPARE(jpeg.header().sample_bits, bits);
    QCOMPARE(jpeg.header().jpeg_rows, 24);
    // Samples per line, not columns: with 4 components the frame header says 15 columns.
    QCOMPARE(jpeg.lineLength(), 60);
    for (int line = 0; line < lines.height; ++line) {
        const std::uint16_t *const samples = jpeg.ljpeg_row(line);
        QVERIFY(std::equal(samples, samples + lines.width, lines.samples.begin() + line * lines.width));
    }
    QVERIFY(!jpeg.ended());
    QCOMPARE(jpeg.errors(), 0);
}

void LosslessJpegTest::keepsTheRowsBeforeABreak()
{
    const auto lines = RawWriter::noisyMosaic(60, 24, 12);
    auto data = RawWriter::losslessJpeg(lines);
    data.resize(data.size() / 2);
    LosslessJpeg jpeg;
    QVERIFY(jpeg.ljpeg_start(data));
    int whole = 0;
    for (; whole < lines.height; ++whole) {
        const std::uint16_t *const samples = jpeg.ljpeg_row(whole);
        // The line in which the data ran out isn't compared or counted, as its samples may be
        // incomplete.
        if (jpeg.ended())
            break;
        QVERIFY(std::equal(samples, samples + lines.width, lines.samples.begin() + whole * lines.width));
    }
    QVERIFY(whole > 8 && whole < 14);
    QCOMPARE(jpeg.errors(), 1);
}

/// Some cameras add padding to the header of a single component.
void LosslessJpegTest::takesHeadersThatWereFilledUp()
{
    const auto lines = RawWriter::noisyMosaic(60, 24, 12);
    auto data = RawWriter::losslessJpeg(lines);
    // 2 bytes of start marker, 4 of segment marker and length, 9 of frame body. The extra zero
    // lies behind the declared length, just before the next marker.
    constexpr int endOfFrameHeader = 15;
    data.insert(data.begin() + endOfFrameHeader, 0);
    LosslessJpeg jpeg;
    QVERIFY(jpeg.ljpeg_start(data));
    const std::uint16_t *const samples = jpeg.ljpeg_row(0);
    QVERIFY(std::equal(samples, samples + lines.width, lines.samples.begin()));
}

void LosslessJpegTest::refusesDamagedHeaders()
{
    const auto good = RawWriter::losslessJpeg(RawWriter::noisyMosaic(8, 2, 12));
    LosslessJpeg jpeg;
    LosslessJpegHeader header;
    // The intact file must pass first, otherwise the refusals below would prove nothing.
    QVERIFY(ljpeg_start(good, header) && header.jpeg_columns == 8);
    const struct
    {
        const char *what;
        std::size_t at;
        std::uint8_t value;
    } faults[] = {{"no start", 1, 0}, {"segment shorter than its length", 5, 1}, {"no bits", 6, 0}, {"17 bits", 6, 17},
                  {"seven components", 11, 7}, {"more symbols than the segment holds", 24, 200}};
    // Each fault changes one byte of a fresh copy. Offset 24, for example, is the number of 5-bit
    // codes in the table segment, which holds only 17 symbols.
    for (const auto &fault : faults) {
        auto data = good;
        data[fault.at] = fault.value;
        QVERIFY2(!jpeg.ljpeg_start(data), fault.what);
    }
    // The headers take 63 bytes with one component, so each of these lengths ends within them.
    for (std::size_t size = 0; size < 60; ++size)
        QVERIFY(!jpeg.ljpeg_start(std::span(good).first(size)));
}

GLINTMARK_TEST(LosslessJpegTest)
#include "LosslessJpegTest.moc"
