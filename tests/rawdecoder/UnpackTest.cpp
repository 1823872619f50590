#include "RawWriter.h"
#include "Told.h"
#include "TiffWriter.h"
#include "rawdecoder/loaders/Unpack.h"
#include "support/TestMain.h"

#include <functional>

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
    void handsOnAllFacts_data();
    void handsOnAllFacts();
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

    // With the curve that the file contains
    const auto source = ByteSource::fromMemory(file);
    Identity id = identify(*source);
    for (int level = 0; level < 65536; ++level)
        id.tone_curve.push_back(std::uint16_t(3 * std::min(level, 4095)));
    Work work;
    const RawFrame frame = unpack(*source, id, work);
    QVERIFY(std::equal(mosaic.samples.begin(), mosaic.samples.end(), frame.samples.data(), [](int stored, int light) { return light == 3 * stored; }));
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

/// Returns a frame of 60x40 16-bit words, with a picture of 48x40 and masked columns on its left.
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
        // A few damaged samples are ignored
        for (int column = 0; column < 60; ++column)
            RawWriter::put16(file, row == 7 && column < 8 ? 60000 : column < 12 ? 100 + row % 2 * 20 + column % 2 * 5 : 1000);
    }
    Work work;
    for (const int top : {0, 1}) { // the picture may also begin in an odd row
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

void UnpackTest::handsOnAllFacts_data()
{
    QTest::addColumn<Identity>("id");
    QTest::addColumn<QString>("expected");
    const auto row = [](const char *name, const char *expected, const std::function<void(Identity &)> &change) {
        Identity id = maskedFrame();
        id.masked_areas = {};
        id.flip = 0;
        change(id);
        QTest::newRow(name) << id << QString(expected);
    };
    row("balance and black of the camera", "48 x 40 at 12 0 of 60 x 40, black 111 212 311 112 211 312 114 213 314 113 214 313, white 4095, balance 500 256 400 257, daylight 2 1 1.5 1.01, aspect 1.5, turned 5, mixed green 1", [](Identity &id) {
        id.camera_multipliers = {500, 256, 400, 257};
        id.daylight_multipliers = {2, 1, 1.5f, 1.01f};
        id.black = 10;
        id.channel_black = {1, 2, 3, 4};
        id.black_rows = 1, id.black_columns = 3;
        id.black_pattern = {100, 200, 300};
        id.flip = 270;
        id.pixel_aspect = 1.5;
        id.mixed_green = true;
    });
    row("colours of the camera", "48 x 40 at 12 0 of 60 x 40, black 60, white 4095, XYZ 8000 2000, sRGB 1.5 0, turned 5", [](Identity &id) {
        id.camera_from_xyz[0] = {0.8, 0.1, 0};
        id.camera_from_xyz[2] = {0, 0.2, 0.9};
        id.use_raw_color = false;
        id.rgb_from_camera[0] = {1.5f, -0.5f, 0, 0};
        id.table_black = 60;
        id.flip = unsigned(-90);
    });
    row("four colours", "48 x 40 at 12 0 of 60 x 40, e1e4e1e4, colours 4, black 1 2 3 4 2 1 3 4 1 2 3 4, white 4095", [](Identity &id) {
        id.colors = 4;
        id.cfa_pattern = 0xe1e4e1e4;
        id.camera_multipliers = {0, 1, 2, 3};
        id.channel_black = {1, 2, 3, 4};
    });
    row("x-trans", "48 x 40 at 12 0 of 60 x 40, 6 x 6, cells 1 2 1 1 0 1, black 20 30 20 20 10 20 10 20 10 30 20 30, white 4095, turned 3", [](Identity &id) {
        id.cfa_pattern = 9;
        id.xtrans_pattern = {{{1, 2, 1, 1, 0, 1}, {0, 1, 0, 2, 1, 2}, {1, 2, 1, 1, 0, 1}, {1, 0, 1, 1, 2, 1}, {2, 1, 2, 0, 1, 0}, {1, 0, 1, 1, 2, 1}}};
        id.channel_black = {10, 20, 30, 20};
        id.flip = 180;
    });
    row("white paper instead of a balance", "48 x 40 at 12 0 of 60 x 40, black 100, white 4095, balance 0.00188679 0.0015873 0.00119048 0.00135135", [](Identity &id) {
        id.black = 100;
        for (std::size_t y = 0; y < 8; ++y)
            for (std::size_t x = 0; x < 8; ++x)
                id.white[y][x] = std::uint16_t(600 + 200 * (y % 2) + 100 * (x % 2) + 10 * y);
        id.camera_multipliers = {2, 1, 3, 0};
    });
    row("diagonal cells", "48 x 40 at 0 0 of 60 x 40, white 4095, diagonal 20 1", [](Identity &id) {
        id.diagonal_width = 20;
        id.diagonal_layout = 1;
        id.left_margin = 0;
    });
    // Black isn't measured if the camera has no masked cells, or if these are as bright as white
    for (const auto &[name, loader, model, white, expected] : {std::tuple("DC20", Loader::EightBit, "DC20", 255, "48 x 40 at 12 0 of 60 x 40, black 9, white 255"),
                                                               {"packed without masked cells", Loader::Packed, "X", 4095, "48 x 40 at 12 0 of 60 x 40, black 9, white 4095"},
                                                               {"lit masked cells", Loader::LosslessJpeg, "X", 200, "48 x 40 at 12 0 of 60 x 40, black 9, white 200"}})
        row(name, expected, [loader, model, white](Identity &id) {
            id.raw_loader = loader;
            id.model = model;
            id.bits_per_sample = loader == Loader::EightBit ? 8 : 12;
            id.maximum = std::uint32_t(white);
            id.loader_flags = 0;
            id.black = 9;
        });
    // The positions of the masked cells in the codings of some cameras. Here, the level of a cell is its position.
    for (const auto &[name, loader, expected] : {std::tuple("beside lossless JPEG", Loader::LosslessJpeg, "40 x 30 at 12 4 of 60 x 40, black 275 279 287 291, white 4095"), {"beside bytes", Loader::EightBit, "40 x 30 at 12 4 of 60 x 40, black 69 70 72 73, white 255"},
                                                 {"above Nokia's", Loader::Nokia, "40 x 30 at 12 4 of 60 x 40, black 291 170 343 203, white 1023"}, {"in packed words", Loader::Packed, "40 x 30 at 12 4 of 60 x 40, black 276 280 288 292, white 4095"}})
        row(name, expected, [loader](Identity &id) {
            id.raw_loader = loader;
            id.top_margin = 4;
            id.height = 30;
            id.width = 40;
            id.bits_per_sample = loader == Loader::EightBit ? 8 : loader == Loader::Nokia ? 10 : 12;
            id.loader_flags = loader == Loader::Packed ? 32 : 0;
            id.black = 9; // replaced by the measured level
            id.channel_black = {7, 7, 7, 7};
            id.masked_areas[0].left = loader == Loader::EightBit || loader == Loader::Packed ? 2 : 0;
        });
}

void UnpackTest::handsOnAllFacts()
{
    QFETCH(Identity, id);
    QFETCH(QString, expected);
    RawWriter::Mosaic mosaic{60, 40, std::vector<std::uint16_t>(60 * 40)};
    const int scale = id.raw_loader == Loader::EightBit ? 1 : 4;
    for (int row = 0; row < 40; ++row)
        for (int column = 0; column < 60; ++column)
            mosaic.at(row, column) = std::uint16_t(scale * (20 + column / 4 + 10 * (row / 4) + row % 2 * 3 + column % 2));
    RawWriter::Data file;
    if (id.raw_loader == Loader::LosslessJpeg) {
        file = RawWriter::losslessJpeg(mosaic, {12, 2});
    } else if (id.raw_loader == Loader::Packed || id.raw_loader == Loader::Nokia) {
        RawWriter::BitWriter bits;
        for (const std::uint16_t sample : mosaic.samples)
            bits.put(sample, id.bits_per_sample);
        file = bits.finish();
    } else {
        for (const std::uint16_t sample : mosaic.samples)
            id.raw_loader == Loader::EightBit ? file.push_back(std::uint8_t(sample)) : RawWriter::put16(file, sample);
    }
    Work work;
    QCOMPARE(told(unpack(*ByteSource::fromMemory(file), id, work)), expected);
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
    // One maker stores red, green and blue separately, each in two tiles. Another
    // one stores four mosaics, each moved by one cell.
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
    // A small file that states 65000x65000 pixels.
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
