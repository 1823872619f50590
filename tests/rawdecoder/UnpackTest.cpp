#include "RawWriter.h"
#include "TiffWriter.h"
#include "rawdecoder/loaders/Unpack.h"
#include "support/TestMain.h"

using namespace rawdecoder;
using RawWriter::Dng;

class UnpackTest : public QObject
{
    Q_OBJECT
private slots:
    void sameMosaicInEveryCoding_data();
    void sameMosaicInEveryCoding();
    void stopsWhenAsked();
    void measuresBlackBesideThePicture();
    void repairsDeadCells();
    void joinsPlanesAndShots();
    void refusesWhatTheFileCannotHold();
};

void UnpackTest::sameMosaicInEveryCoding_data()
{
    QTest::addColumn<Dng>("coding");
    using Coding = Dng::Coding;
    QTest::newRow("words") << Dng{};
    QTest::newRow("big-endian words in strips") << Dng{.tileHeight = 32, .bigEndian = true};
    QTest::newRow("words in tiles") << Dng{.tileWidth = 32, .tileHeight = 48};
    QTest::newRow("packed strips") << Dng{.coding = Coding::Packed, .tileHeight = 30};
    QTest::newRow("packed tiles") << Dng{.coding = Coding::Packed, .tileWidth = 48, .tileHeight = 32};
    QTest::newRow("one padded tile") << Dng{.coding = Coding::Packed, .tileWidth = 160, .tileHeight = 112};
    QTest::newRow("one padded tile of lossless JPEG") << Dng{.coding = Coding::Jpeg, .tileWidth = 160, .tileHeight = 112};
    QTest::newRow("lossless JPEG strips") << Dng{.coding = Coding::Jpeg, .tileHeight = 32};
    for (int predictor = 1; predictor <= 7; ++predictor) {
        QTest::addRow("lossless JPEG tiles, predictor %d", predictor)
            << Dng{.coding = Coding::Jpeg, .tileWidth = 64, .tileHeight = 32, .predictor = predictor, .zeroInterval = predictor == 3};
    }
}

void UnpackTest::sameMosaicInEveryCoding()
{
    QFETCH(Dng, coding);
    const auto mosaic = RawWriter::noisyMosaic(150, 100, 12);
    const auto file = RawWriter::dngFile(mosaic, coding);
    for (const int threads : {1, 4}) {
        const RawFrame frame = unpack(file, {.threads = threads});
        QCOMPARE(frame.width, mosaic.width);
        QCOMPARE(frame.height, mosaic.height);
        QVERIFY(std::equal(mosaic.samples.begin(), mosaic.samples.end(), frame.samples.data()));
        QCOMPARE(frame.white, 4095.0f);
        QCOMPARE(frame.dataErrors, 0);
    }
}

void UnpackTest::stopsWhenAsked()
{
    const auto file = RawWriter::dngFile(RawWriter::noisyMosaic(150, 100, 12), {.coding = Dng::Coding::Jpeg});
    try {
        unpack(file, {.stopped = [] { return true; }});
        QFAIL("didn't stop");
    } catch (const RawError &error) {
        QCOMPARE(error.result(), Result::Aborted);
    }
}

/// A frame of 60x40 with a picture of 48x40 and masked columns on its left, as 16-bit words.
static Identity maskedFrame()
{
    Identity id;
    id.raw_loader = Loader::Unpacked;
    id.raw_width = 60;
    id.raw_height = id.height = 40;
    id.width = 48;
    id.left_margin = 12;
    id.bits_per_sample = 12;
    id.maximum = 4095;
    id.cfa_pattern = 0x94949494;
    id.masked_areas[0] = {.top = 0, .left = 0, .bottom = 40, .right = 10};
    return id;
}

void UnpackTest::measuresBlackBesideThePicture()
{
    RawWriter::Data file;
    for (int row = 0; row < 40; ++row) {
        for (int column = 0; column < 60; ++column)
            // A few damaged samples don't count
            RawWriter::put16(file, row == 7 && column < 8 ? 60000 : column < 12 ? 100 + row % 2 * 20 + column % 2 * 5 : 1000);
    }
    Work work;
    for (const int top : {0, 1}) { // the picture may begin in an odd row, too
        Identity id = maskedFrame();
        id.top_margin = top;
        id.height -= top;
        const RawFrame frame = unpack(*ByteSource::fromMemory(file), id, work);
        QCOMPARE(frame.active.left, 12);
        QCOMPARE(frame.blackAt(top, 0), 100.0f);
        QCOMPARE(frame.blackAt(top + 2, 1), 105.0f);
        QCOMPARE(frame.blackAt(top + 1, 0), 120.0f);
        QCOMPARE(frame.blackAt(top + 1, 3), 125.0f);
    }
}

void UnpackTest::repairsDeadCells()
{
    RawWriter::Data file;
    for (int row = 0; row < 40; ++row) {
        for (int column = 0; column < 60; ++column)
            RawWriter::put16(file, row == 0 && column == 12 ? 0 : 1000 + row % 2 * 200 + column % 2 * 50);
    }
    Identity id = maskedFrame();
    id.zero_pixels_bad = true;
    id.masked_areas[0] = {};
    Work work;
    const RawFrame frame = unpack(*ByteSource::fromMemory(file), id, work);
    QCOMPARE(frame.row(0)[12], 1000);
}

void UnpackTest::joinsPlanesAndShots()
{
    // One maker stores red, green and blue apart, each in two tiles; the other the mosaic four times, moved by a cell.
    constexpr int width = 40, height = 30;
    for (const bool shots : {false, true}) {
        TiffWriter tiff;
        std::vector<std::int64_t> places, sizes;
        const int tileHeight = shots ? height : height / 2;
        for (int tile = 0; tile < (shots ? 4 : 6); ++tile) {
            RawWriter::Data data;
            for (int row = 0; row < tileHeight; ++row) {
                for (int column = 0; column < width; ++column)
                    RawWriter::put16(data, 1000 * (1 + (shots ? patternColor(0x94949494, row, column) : tile / 2)));
            }
            places.push_back(tiff.add(data));
            sizes.push_back(std::int64_t(data.size()));
        }
        const auto field = [](unsigned tag, const std::vector<std::int64_t> &values) { return TiffWriter::numbers(tag, TiffWriter::Long, values); };
        const RawFrame frame = unpack(tiff.finish(tiff.directory({field(256, {width}), field(257, {height}), field(258, {16}), field(259, {1}),
                                                                  TiffWriter::text(271, shots ? "Sinar" : "Leaf"), field(277, {shots ? 1 : 3}),
                                                                  field(322, {width}), field(323, {tileHeight}), field(324, places), field(325, sizes)})));
        QCOMPARE(frame.samplesPerPixel, 3);
        QCOMPARE(frame.dataErrors, 0);
        for (int row = 0; row < height - 1; ++row) {
            for (int sample = 0; sample < 3 * (width - 1); ++sample)
                QCOMPARE(int(frame.row(row)[std::size_t(sample)]), 1000 * (1 + sample % 3));
        }
    }
}

void UnpackTest::refusesWhatTheFileCannotHold()
{
    // A small file that claims 65000x65000 pixels.
    auto file = RawWriter::dngFile(RawWriter::noisyMosaic(150, 100, 12), {.coding = Dng::Coding::Jpeg});
    Identity id = identify(*ByteSource::fromMemory(file));
    id.raw_width = id.width = id.raw_height = id.height = 65000;
    Work work;
    QVERIFY_THROWS_EXCEPTION(RawError, unpack(*ByteSource::fromMemory(file), id, work));
    QVERIFY_THROWS_EXCEPTION(RawError, unpack(std::string("/nowhere/at/all.dng")));
    file.assign(5000, 'x');
    QVERIFY_THROWS_EXCEPTION(RawError, unpack(file));
}

GLINTMARK_TEST(UnpackTest)
#include "UnpackTest.moc"
