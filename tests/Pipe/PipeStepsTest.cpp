#include "Pipe/Pictures.h"
#include "support/TestMain.h"
#include "support/TiffText.h"
#include "tasks/WorkAsset.h"
#include "tasks/assets/EndRun.h"

#include "Pipe/measure/StackFinding.h"
#include "Pipe/output/PostImageFilter.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "Pipe/raw/DNGWriter.h"
#include "Pipe/raw/DemosaicFilter.h"
#include "Pipe/raw/RawNoiseFilter.h"
#include "Pipe/raw/UncompressedRawDataFilter.h"
#include "Pipe/sources/JpegRenderer.h"
#include "Pipe/sources/MipFilter.h"
#include "Pipe/sources/RenderedSourceFilter.h"
#include "Pipe/sources/TiffRenderer.h"
#include "metadata/Tables.h"

#include <QImageWriter>
#include <QTemporaryDir>

#include <tiffio.h>

namespace {

/// A source of known pixels.
class DrawnSource : public PipeFilter
{
public:
    using Draw = std::function<int(int x, int y, int c)>;
    DrawnSource(QSize size, Draw draw) : m_size(size), m_draw(std::move(draw)) {}
    QString name() const override { return "Drawn"; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &) const override { return m_size; }
    void run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override
    {
        BImage &image = *tile.imageOfFormat(3, 2, pipe.tilePad);
        image.clear(0, 0, 0);
        for (int c = 0; c < 3; ++c)
            for (int y = 0; y < image.height; ++y)
                for (int x = 0; x < image.width; ++x)
                    image.origin16[y * (image.rowBytes / 2) + c * (image.planeBytes / 2) + x] = quint16(m_draw(tile.x + x, tile.y + y, c));
    }

private:
    const QSize m_size;
    const Draw m_draw;
};

}

/// The effect of each pipeline step on known pixels.
class PipeStepsTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        buildTables();
        TileSize::s_width = TileSize::s_height = 64;
        m_room = std::make_unique<TaskRoom>();
    }
    void cleanupTestCase() { m_room.reset(); }
    void edgesAreSharpInAllPhases_data();
    void edgesAreSharpInAllPhases();
    void hotPhotositesGo();
    void colorsOfRawPhotosInAllSizes();
    void rawPhotosAsDng();
    void jpegAndItsSmallerSizes();
    void aJpegIsDecodedOnce();
    void jpegsThatCantBeShown();
    void tiffs_data();
    void tiffs();
    void damagedTiffsShowWhatIsThere();
    void enlargedReducedAndCropped();
    void sharpeningSeesAcrossTiles();
    void missingProfilesFail();
    void areasThatMeetBecomeOne();

private:
    std::unique_ptr<TaskRoom> m_room;
};

void PipeStepsTest::edgesAreSharpInAllPhases_data()
{
    QTest::addColumn<int>("redX");
    QTest::addColumn<int>("redY");
    QTest::addColumn<bool>("upright");
    for (int phase = 0; phase < 4; ++phase)
        for (bool upright : {true, false})
            QTest::addRow("phase %d %s", phase, upright ? "column" : "row") << (phase & 1) << (phase >> 1) << upright;
}

void PipeStepsTest::edgesAreSharpInAllPhases()
{
    QFETCH(int, redX);
    QFETCH(int, redY);
    QFETCH(bool, upright);
    OwnPipe pipe{new UncompressedRawDataFilter, new DemosaicFilter};
    const auto reader = std::make_shared<MosaicReader>(QSize(120, 110), QRect(5, 3, 100, 90), redX, redY);
    // Masked photosites around the picture must not affect it
    const auto site = [=](int x, int y) {
        if (!QRect(5, 3, 100, 90).contains(x, y))
            return 60000;
        return (upright ? x - 5 : y - 3) < 33 ? 1000 : 9000;
    };
    const AssetPtr<TestVersion> version = rawVersion(reader, defaults(), site);
    const AssetPtr<TileStack> stack(new TileStack(pipe, nullptr, version, 0, true));
    const Picture picture(*stack);
    QCOMPARE(picture.error, 0);
    QCOMPARE(picture.size, QSize(100, 90));
    for (int y = 0; y < 90; ++y)
        for (int x = 0; x < 100; ++x)
            for (int c = 0; c < 3; ++c)
                if (picture.at(x, y, c) != site(x + 5, y + 3))
                    QFAIL(qPrintable(QString("%1, %2, %3: %4").arg(x).arg(y).arg(c).arg(picture.at(x, y, c))));
}

void PipeStepsTest::hotPhotositesGo()
{
    OwnPipe pipe{new UncompressedRawDataFilter, new RawNoiseFilter, new DemosaicFilter};
    const auto reader = std::make_shared<MosaicReader>(QSize(100, 100), QRect(0, 0, 100, 100), 1, 0);
    reader->iso = 800;
    // Four hot photosites, one for each cell of the pattern, and a green one in a smooth area that is brighter by 100
    const auto site = [](int x, int y) { return (x == 20 || x == 61) && (y == 30 || y == 65) ? 16383 : x == 41 && y == 40 ? 1100 : 1000; };
    const AssetPtr<TestVersion> version = rawVersion(reader, defaults(), site);
    const AssetPtr<TileStack> stack(new TileStack(pipe, nullptr, version, 0, true));
    const Picture clean(*stack);
    QCOMPARE(clean.error, 0);
    QCOMPARE(*std::max_element(clean.samples.begin(), clean.samples.end()), quint16(1000));

    // Smoothing at ISO 800: samples whose neighbours have a range of 100 move half-way to the median
    const auto twoGreens = [](int x, int y) { return x == 41 && (y == 40 || y == 42) ? 1100 : 1000; };
    const AssetPtr<TestVersion> smooth = rawVersion(reader, settingsWith([](Settings &settings) {
        settings.mainLayer()->options->set(Options::rn_smooth_enabled, true);
    }), twoGreens);
    const AssetPtr<TileStack> smoothed(new TileStack(pipe, nullptr, smooth, 0, true));
    smooth->setTileStack(0, smoothed.get());
    const Picture result(*smoothed);
    QCOMPARE(result.at(41, 40, 1), 1050);
    smooth->change(defaults(), 1);
    QCOMPARE(Picture(*smoothed).at(41, 40, 1), 1100);
}

void PipeStepsTest::colorsOfRawPhotosInAllSizes()
{
    OwnPipe pipe{new UncompressedRawDataFilter, new DemosaicFilter};
    // The colours don't depend on where the picture begins on the sensor
    for (const QPoint corner : {QPoint(8, 4), QPoint(8, 5), QPoint(7, 4)}) {
        const auto reader = std::make_shared<MosaicReader>(QSize(420, 300), QRect(corner, QSize(401, 290)), (1 + corner.x()) & 1, corner.y() & 1);
        const AssetPtr<TestVersion> version = rawVersion(reader, defaults(), [&](int x, int y) { return 1000 * (1 + (x & 1) + (y & 1)); });
        for (int mip : {0, 1}) {
            const AssetPtr<TileStack> stack(new TileStack(pipe, nullptr, version, mip, true));
            const Picture picture(*stack);
            QCOMPARE(picture.error, 0);
            QCOMPARE(picture.size, QSize(401 >> mip, 290 >> mip));
            for (const QPoint at : {QPoint(0, 0), QPoint(100, 70), QPoint(199, 144)})
                for (int c = 0; c < 3; ++c)
                    QCOMPARE(picture.at(at.x(), at.y(), c), (c + 1) * 1000);
            version->setTileStack(mip, stack.get());
            for (int edit = 0; edit < 3; ++edit) { // only changes later steps, so the mosaic is reused
                version->change(defaults(), 1);
                QVERIFY(Picture(*stack).samples == picture.samples);
            }
        }
    }
}

void PipeStepsTest::rawPhotosAsDng()
{
    const auto reader = std::make_shared<MosaicReader>(QSize(90, 70), QRect(2, 2, 80, 60), 1, 0);
    tag_dngcamerainfo &info = reader->dngInfo;
    info.uniqueCameraModel = "Maker Model";
    info.dateTime = "2011:05:04 10:20:30";
    info.whiteLevel = 16383;
    info.cfaRepeatRows = info.cfaRepeatColumns = 2;
    info.cfaPattern = QByteArray("\0\1\1\2", 4);
    info.colorMatrix1 = {3, 3, {0.5f, -0.25f, 0, 0, 1, 0, 0, 0, 1}};
    info.calibrationIlluminant1 = 17;
    info.colorMatrix2 = {3, 3, {1, 0, 0, 0.125f, 1, 0, 0, 0, 0.5f}};
    info.calibrationIlluminant2 = 21;
    info.asShotNeutral = {0.5f, 1, 0.75f};
    info.orientation = 6;
    reader->pixelScaleY = 1.5;
    const AssetPtr<TestVersion> version = rawVersion(reader, defaults(), [](int x, int y) { return x * 100 + y; });
    QTemporaryDir folder;
    const AssetPtr<DNGWriter> writer(new DNGWriter(version, folder.filePath("a.dng")));
    QCOMPARE(waitFor(writer), 0);

    QFile file(folder.filePath("a.dng"));
    QVERIFY(file.open(QIODevice::ReadOnly));
    QCOMPARE(tiffText(Tiffer(&file).directories().value(0)),
             "254 0, 256 90, 257 70, 258 16, 259 1, 262 32803, 271 Maker, 272 Model, 274 6, 277 1, 278 70, 284 1, 33421 2 2, 33422 0 1 1 2, 50706 1 1 0 0, "
             "50708 Maker Model, 50717 16383, 50718 1 1.5, 50719 0 0, 50720 80 60, 50721 0.5 -0.25 0 0 1 0 0 0 1, 50722 1 0 0 0.125 1 0 0 0 0.5, 50728 0.5 1 0.75, "
             "50778 17, 50779 21, 50829 2 2 62 82");

    // Reads the file like any raw file
    const std::unique_ptr<CameraReader> back = CameraReaderFactory::createCameraReader(folder.filePath("a.dng"));
    const auto metadata = back ? back->readExif() : nullptr;
    QVERIFY(metadata);
    QCOMPARE(metadata->getString("TIFFTAG_MODEL"), "Model");
    QCOMPARE(metadata->getString("TIFFTAG_ORIGINALDATETIME"), "2011:05:04 10:20:30");
    QCOMPARE(QSize(back->rawWidth, back->rawHeight), QSize(90, 70));
    QCOMPARE(back->imageRect, reader->imageRect);
    QCOMPARE(back->pixelScaleY, 1.5);
    QCOMPARE(back->getRawRGB(0, 0), reader->getRawRGB(0, 0));
    TBufferedPointer<unsigned char> bytes;
    TBufferedPointer<unsigned short> samples;
    int bits = 0;
    QVERIFY(back->extractRawData(bytes) && back->decompressRawData(samples, bytes, &bits, nullptr));
    samples.seek(33 * 90 + 40); // a green sample, which the white balance doesn't change
    QCOMPARE(int(*samples.current()), 40 * 100 + 33);

    ExifList shot;
    shot.setInt("TIFFTAG_ISO", 0, 800);
    shot.setString("TIFFTAG_COPYRIGHT", 0, "Zoë");
    QVERIFY(DNGWriter::write(*reader, version->samples, folder.filePath("b.dng"), shot));
    const auto told = CameraReaderFactory::createCameraReader(folder.filePath("b.dng"))->readExif();
    QCOMPARE(told->getInt("TIFFTAG_ISO"), 800);
    QCOMPARE(told->getString("TIFFTAG_COPYRIGHT"), "Zoë");
    QCOMPARE(told->getString("TIFFTAG_ORIGINALDATETIME"), "2011:05:04 10:20:30");

    const AssetPtr<DNGWriter> nowhere(new DNGWriter(version, folder.filePath("no/folder/a.dng")));
    QCOMPARE(waitFor(nowhere), 1);
}

void PipeStepsTest::jpegAndItsSmallerSizes()
{
    // Not a multiple of any tile size, and a height whose last row of tiles has two lines
    BImage drawn(1, 301, 194, 3, 1, false, 0);
    for (int y = 0; y < 194; ++y)
        for (int x = 0; x < 301; ++x)
            for (int c = 0; c < 3; ++c)
                drawn.origin8[y * drawn.rowBytes + 3 * x + c] = quint8(x * 200 / 301 + (c == 1 ? y / 4 : 0));
    OwnPipe pipe{new JpegSrcFilter, new MipFilter};
    const AssetPtr<TestVersion> version = jpegVersion(drawn, pipe);
    const Picture full(*version->tileStack(0));
    QCOMPARE(full.error, 0);
    const Picture decoded(*version->tileStack(0), 0);
    for (const QPoint at : {QPoint(0, 0), QPoint(150, 100), QPoint(300, 193), QPoint(64, 192)}) {
        const int expected = drawn.origin8[at.y() * drawn.rowBytes + 3 * at.x()];
        QVERIFY(std::abs(decoded.at(at.x(), at.y(), 0) - expected) <= 4);
        QCOMPARE(full.at(at.x(), at.y(), 0), decoded.at(at.x(), at.y(), 0) * 256);
    }

    for (const int mip : {1, 2, 3, 4}) {
        const int every = 1 << mip;
        const Picture small(*jpegStack(version, pipe, mip));
        QCOMPARE(small.error, 0);
        QCOMPARE(small.size, QSize(301 / every, 194 / every));
        for (int y = 0; y < small.size.height(); ++y)
            for (int x = 0; x < small.size.width(); ++x)
                QVERIFY(std::abs(small.at(x, y, 1) - full.at(every * x + every / 2, every * y + every / 2, 1)) <= 3 * 256);
    }
    QCOMPARE(version->corrected, QSize()); // the catalog keeps the file's own size

    // The last lines are mirrored into the padding
    const AssetPtr<StackTile> last = version->tileStack(0)->tileAt(0, 3, 0);
    AutoUser user;
    last->waitBlock(user);
    for (int beyond = 0; beyond < 4; ++beyond)
        QCOMPARE(Picture::sampleOf(*last->image(), 10, 2 + beyond, 0), quint16(decoded.at(10, 193 - beyond, 0)));
}

void PipeStepsTest::aJpegIsDecodedOnce()
{
    struct CountedBytes : BytesAsset
    {
        using BytesAsset::BytesAsset;
        bool valid() override
        {
            ++asked;
            return BytesAsset::valid();
        }
        std::atomic<int> asked{0};
    };
    OwnPipe pipe{new JpegSrcFilter, new MipFilter};
    BImage drawn(1, 100, 600, 3, 1, false, 0);
    drawn.clear(90, 90, 90);
    const AssetPtr<TestVersion> version = jpegVersion(drawn, pipe);
    const AssetPtr<CountedBytes> bytes(new CountedBytes(version->bytes->bytes()));
    version->bytes = bytes.get();
    const AssetPtr<TileStack> stack = version->tileStack(0);
    const auto read = [&](int row) {
        AutoUser user;
        return stack->tileAt(0, row)->waitBlock(user);
    };
    // A reader that is slow between two rows
    for (int row = 0; row < 10; ++row) {
        QCOMPARE(read(row), 0);
        QCOMPARE(bytes->asked.load(), 1);
    }
    // Purged tiles are read again
    QVERIFY(TestSupport::waitFor([&] {
        stack->childAsset("JpegRenderer")->doPurge(); // unless the last row's task still uses it
        stack->purgeTiles(1);
        return read(4) == 0 && bytes->asked == 2;
    }));
}

void PipeStepsTest::jpegsThatCantBeShown()
{
    OwnPipe pipe{new JpegSrcFilter, new MipFilter};
    BImage tiny(1, 3, 2, 3, 1, false, 0);
    tiny.clear(90, 90, 90);
    QCOMPARE(Picture(*jpegVersion(tiny, pipe)->tileStack(0)).at(2, 1, 0) / 256, 90);

    const AssetPtr<TestVersion> broken = jpegVersion(tiny, pipe);
    broken->bytes = new BytesAsset("no picture at all");
    QCOMPARE(Picture(*broken->tileStack(0)).error, 1016);

    struct UnreadableFile : BytesAsset
    {
        UnreadableFile() : BytesAsset("there") { m_valid = false; }
        TMReturnStatus run() override { return endRun(this, 1); }
    };
    const AssetPtr<TestVersion> gone = jpegVersion(tiny, pipe);
    gone->bytes = new UnreadableFile;
    QCOMPARE(Picture(*gone->tileStack(0)).error, 1017);

    struct ChangingFile : BytesAsset
    {
        explicit ChangingFile(const QByteArray &bytes) : BytesAsset(bytes) { m_valid = false; }
        TMReturnStatus run() override
        {
            m_valid = std::exchange(isRead, true);
            return endRun(this, m_valid ? 0 : int(TaskError::Outdated));
        }
        bool isRead = false;
    };
    const AssetPtr<TestVersion> changing = jpegVersion(tiny, pipe);
    changing->bytes = new ChangingFile(changing->bytes->bytes());
    QCOMPARE(Picture(*changing->tileStack(0)).at(2, 1, 0) / 256, 90);

    // The catalog has stored another size than the file has
    const AssetPtr<TestVersion> other = jpegVersion(tiny, pipe);
    other->size = {30, 20};
    other->tileStack(0)->versionSettingsChanged(0);
    QCOMPARE(Picture(*other->tileStack(0)).error, 1016);
    QCOMPARE(other->corrected, QSize(3, 2));
}

void PipeStepsTest::tiffs_data()
{
    QTest::addColumn<int>("bits");
    QTest::addColumn<int>("samples");
    QTest::addColumn<bool>("planes");
    QTest::addColumn<int>("rowsPerStrip");
    QTest::addColumn<int>("compression");
    QTest::addColumn<int>("error");
    QTest::addRow("8 bits") << 8 << 3 << false << 7 << COMPRESSION_NONE << 0;
    QTest::addRow("16 bits") << 16 << 3 << false << 50 << COMPRESSION_LZW << 0;
    QTest::addRow("planes of 8 bits") << 8 << 3 << true << 7 << COMPRESSION_LZW << 0;
    QTest::addRow("planes of 16 bits") << 16 << 3 << true << 100 << COMPRESSION_NONE << 0;
    QTest::addRow("one strip") << 8 << 3 << false << 100000 << COMPRESSION_LZW << 0;
    QTest::addRow("transparency") << 8 << 4 << false << 7 << COMPRESSION_LZW << 0;
    QTest::addRow("transparency in one strip") << 16 << 4 << false << 100000 << COMPRESSION_LZW << 0;
    QTest::addRow("a plane of transparency") << 16 << 4 << true << 7 << COMPRESSION_NONE << 0;
    QTest::addRow("grey") << 8 << 1 << false << 7 << COMPRESSION_NONE << 1019;
    QTest::addRow("4 bits") << 4 << 3 << false << 7 << COMPRESSION_NONE << 1019;
    QTest::addRow("no file") << 0 << 0 << false << 0 << 0 << 1020;
}

void PipeStepsTest::tiffs()
{
    QFETCH(int, bits);
    QFETCH(int, samples);
    QFETCH(bool, planes);
    QFETCH(int, rowsPerStrip);
    QFETCH(int, compression);
    QFETCH(int, error);
    constexpr int width = 130, height = 101;
    const auto value = [=](int x, int y, int c) { return (x * 3 + y * 2 + c * 50) % 251 * (bits == 16 ? 256 : 1); };

    QTemporaryDir folder;
    const QString path = folder.filePath("picture.tif");
    if (bits) {
        TIFF *tif = TIFFOpen(path.toLocal8Bit().constData(), "w");
        TIFFSetField(tif, TIFFTAG_IMAGEWIDTH, width);
        TIFFSetField(tif, TIFFTAG_IMAGELENGTH, height);
        TIFFSetField(tif, TIFFTAG_BITSPERSAMPLE, bits);
        TIFFSetField(tif, TIFFTAG_SAMPLESPERPIXEL, samples);
        TIFFSetField(tif, TIFFTAG_PHOTOMETRIC, samples >= 3 ? PHOTOMETRIC_RGB : PHOTOMETRIC_MINISBLACK);
        TIFFSetField(tif, TIFFTAG_PLANARCONFIG, planes ? PLANARCONFIG_SEPARATE : PLANARCONFIG_CONTIG);
        TIFFSetField(tif, TIFFTAG_ROWSPERSTRIP, std::min(rowsPerStrip, height));
        TIFFSetField(tif, TIFFTAG_COMPRESSION, compression);
        const quint16 transparency = EXTRASAMPLE_UNASSALPHA;
        if (samples == 4)
            TIFFSetField(tif, TIFFTAG_EXTRASAMPLES, 1, &transparency);
        std::vector<quint16> line(width * samples);
        for (int plane = 0; plane < (planes ? samples : 1); ++plane) {
            for (int y = 0; y < height; ++y) {
                const int perPixel = planes ? 1 : samples;
                for (int i = 0; i < width * perPixel; ++i) {
                    const int sample = value(i / perPixel, y, planes ? plane : i % perPixel);
                    bits == 16 ? line[i] = quint16(sample) : reinterpret_cast<quint8 *>(line.data())[i] = quint8(sample);
                }
                TIFFWriteScanline(tif, line.data(), quint32(y), quint16(plane));
            }
        }
        TIFFClose(tif);
    }

    OwnPipe pipe{new TiffSrcFilter, new MipFilter};
    AssetPtr<TestVersion> version(new TestVersion(defaults(), "GenericTiff"));
    version->size = {width, height};
    version->path = path;
    const AssetPtr<TileStack> stack(new TileStack(pipe, nullptr, version, 0, true));
    stack->addChildAsset("TiffRenderer", BaseAssetPtr(new TiffRenderer(stack)));
    const Picture picture(*stack);
    QCOMPARE(picture.error, error);
    QCOMPARE(version->fileExists, std::optional(error != 1020));
    for (int y = 0; y < height && !error; ++y)
        for (int x = 0; x < width; ++x)
            for (int c = 0; c < 3; ++c)
                QCOMPARE(picture.at(x, y, c), value(x, y, c) * (bits == 16 ? 1 : 256));

    // Smaller pictures are made from the full size
    version->setTileStack(0, stack.get());
    const AssetPtr<TileStack> quarter(new TileStack(pipe, nullptr, version, 2, true));
    const Picture small(*quarter);
    QCOMPARE(small.size, QSize(width / 4, height / 4));
    for (int y = 0; y < height / 4 && !error; ++y)
        for (int x = 0; x < width / 4; ++x)
            for (int c = 0; c < 3; ++c)
                QCOMPARE(small.at(x, y, c), value(4 * x, 4 * y, c) * (bits == 16 ? 1 : 256));
}

void PipeStepsTest::damagedTiffsShowWhatIsThere()
{
    constexpr int width = 200, height = 300;
    const auto value = [](int x, int y) { return (x * 7 + y * y) % 256; };
    QTemporaryDir folder;
    const QString path = folder.filePath("picture.tif");
    for (const int rowsPerStrip : {7, height}) {
        TIFF *const tif = TIFFOpen(path.toLocal8Bit().constData(), "w");
        TIFFSetField(tif, TIFFTAG_IMAGEWIDTH, width);
        TIFFSetField(tif, TIFFTAG_IMAGELENGTH, height);
        TIFFSetField(tif, TIFFTAG_BITSPERSAMPLE, 8);
        TIFFSetField(tif, TIFFTAG_SAMPLESPERPIXEL, 3);
        TIFFSetField(tif, TIFFTAG_PHOTOMETRIC, PHOTOMETRIC_RGB);
        TIFFSetField(tif, TIFFTAG_PLANARCONFIG, PLANARCONFIG_CONTIG);
        TIFFSetField(tif, TIFFTAG_ROWSPERSTRIP, rowsPerStrip);
        TIFFSetField(tif, TIFFTAG_COMPRESSION, COMPRESSION_LZW);
        for (int y = 0; y < height; ++y) {
            std::vector<quint8> line;
            for (int x = 0; x < 3 * width; ++x)
                line.push_back(quint8(value(x, y)));
            QCOMPARE(TIFFWriteScanline(tif, line.data(), quint32(y), 0), 1);
        }
        TIFFClose(tif);
        QFile file(path);
        QVERIFY(file.open(QIODevice::ReadWrite) && file.seek(file.size() / 2) && file.write(QByteArray(64, '\xFF')) == 64);
        file.close();

        OwnPipe pipe{new TiffSrcFilter, new MipFilter};
        AssetPtr<TestVersion> version(new TestVersion(defaults(), "GenericTiff"));
        version->reader = CameraReaderFactory::createCameraReader(path);
        version->size = {width, height};
        version->path = path;
        const AssetPtr<TileStack> stack(new TileStack(pipe, nullptr, version, 0, true));
        stack->addChildAsset("TiffRenderer", BaseAssetPtr(new TiffRenderer(stack)));
        const Picture picture(*stack);
        QCOMPARE(picture.error, 0);
        QVERIFY(version->reader->isDamaged());
        for (const int y : {0, 100, height - 1}) // data after the damage is lost only in the same strip
            QCOMPARE(picture.at(50, y, 0) == value(150, y) * 256, y < 200 || rowsPerStrip < height);
        int whole = 0;
        for (int y = 0; y < height; ++y)
            whole += picture.at(0, y, 0) == value(0, y) * 256 && picture.at(width - 1, y, 2) == value(3 * width - 1, y) * 256;
        QVERIFY2(whole < height && (rowsPerStrip == height || whole > height - rowsPerStrip), qPrintable(QString::number(whole)));
    }
}

void PipeStepsTest::enlargedReducedAndCropped()
{
    const auto output = [](QSize size, DrawnSource::Draw draw, auto wish) {
        OwnPipe pipe{new DrawnSource(size, std::move(draw)), new PostImageFilter};
        auto *wishes = new PostImageExtraPipeSettings;
        wish(*wishes);
        const AssetPtr<TileStack> stack(new TileStack(pipe, wishes, {}, 0, true));
        Picture picture(*stack);
        if (picture.error)
            qWarning("error %d", picture.error);
        return picture;
    };

    const Picture large = output({6, 6}, [](int x, int, int) { return x < 3 ? 0 : 60000; }, [](auto &wishes) { wishes.scale = 2; });
    QCOMPARE(large.size, QSize(12, 12));
    const int expected[] = {0, 0, 0, 0, 0, 30000, 60000, 65535, 60000, 60000, 60000, 60000};
    for (int y : {0, 5, 11})
        for (int x = 0; x < 12; ++x)
            QCOMPARE(large.at(x, y, 1), expected[x]);

    // A gradient stays a gradient at each scale, and tile borders are invisible
    const auto ramp = [](int x, int y, int) { return 1000 + 20 * x + 10 * y; };
    const Picture small = output({700, 500}, ramp, [](auto &wishes) { wishes.scale = 0.3; });
    QCOMPARE(small.size, QSize(210, 150));
    for (int y = 10; y < 140; ++y)
        for (int x = 10; x < 200; ++x)
            QVERIFY(std::abs(small.at(x, y, 0) - ramp(0, 0, 0) - (20 * x + 10 * y) / 0.3) < 60);

    const Picture part = output({300, 200}, ramp, [](auto &wishes) { wishes.crop = {QPoint(37, 11), QPoint(236, 150)}; });
    QCOMPARE(part.size, QSize(200, 140));
    for (const QPoint at : {QPoint(0, 0), QPoint(199, 139), QPoint(64, 63)})
        QCOMPARE(part.at(at.x(), at.y(), 2), ramp(at.x() + 37, at.y() + 11, 2));
}

void PipeStepsTest::sharpeningSeesAcrossTiles()
{
    // A wide radius: the same picture in tiles of any size
    const auto sharpened = [](int side, double radius, double scale) {
        TileSize::s_width = TileSize::s_height = side;
        OwnPipe pipe{new DrawnSource({700, 150}, [](int x, int y, int c) { return 20000 + (x * x * 7 + y * 311 + c * 5000) % 20000; }), new PostImageFilter};
        auto *wishes = new PostImageExtraPipeSettings;
        wishes->scale = scale;
        wishes->sharpens = true;
        wishes->sharpenRadius = radius;
        wishes->sharpenAmount = 80;
        const AssetPtr<TileStack> stack(new TileStack(pipe, wishes, {}, 0, true));
        const Picture picture(*stack);
        TileSize::s_width = TileSize::s_height = 64;
        return picture.error ? std::vector<quint16>() : picture.samples;
    };
    for (const double scale : {1.0, 0.9, 1.1}) {
        const auto whole = sharpened(1024, 3.5, scale);
        QVERIFY(!whole.empty());
        QVERIFY(sharpened(64, 3.5, scale) == whole);
        QVERIFY(whole != sharpened(64, 0, scale));
    }
}

void PipeStepsTest::missingProfilesFail()
{
    OwnPipe pipe{new DrawnSource({20, 20}, [](int, int, int) { return 5; }), new PostImageFilter};
    auto *wishes = new PostImageExtraPipeSettings;
    wishes->inputProfile = "nowhere.icc";
    wishes->outputProfile = "neither.icc";
    const AssetPtr<TileStack> stack(new TileStack(pipe, wishes, {}, 0, true));
    QCOMPARE(Picture(*stack).error, 8088);
}

void PipeStepsTest::areasThatMeetBecomeOne()
{
    struct Areas : StackFinding
    {
        using StackFinding::joined;
    };
    // The third area touches only the second one, but both together touch the first one
    const std::vector<QRect> areas{{0, 0, 10, 10}, {20, 5, 10, 10}, {}, {5, 14, 20, 10}, {40, 40, 5, 5}};
    QCOMPARE(Areas::joined(areas), (std::vector<QRect>{{0, 0, 30, 24}, {40, 40, 5, 5}}));
}

GLINTMARK_TEST(PipeStepsTest)
#include "PipeStepsTest.moc"
