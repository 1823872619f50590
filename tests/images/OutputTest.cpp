#include "Pipe/Pictures.h"
#include "color/ColorRoom.h"
#include "support/TestMain.h"
#include "support/TiffText.h"

#include "Asset/source/ExifAsset.h"
#include "Pipe/output/VersionStackSrcFilter.h"
#include "cameras/JpegHeader.h"
#include "core/tiff/Tiffer.h"
#include "core/values/BError.h"
#include "images/output/ImageOutputAsset.h"
#include "images/output/JpegOutputAsset.h"
#include "images/output/TiffOutputAsset.h"
#include "metadata/Tables.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"

#include <QBuffer>
#include <QColorSpace>
#include <QDir>
#include <QTemporaryDir>
#include <QtEndian>

#include <tiffio.h>

namespace {

int drawn(int x, int y, int c) { return 1000 * x + 37 * y + 20000 * c + 5; }

class NumberedPixels : public PipeFilter
{
public:
    explicit NumberedPixels(QSize size) : m_size(size) {}
    QString name() const override { return "Numbered"; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &) const override { return m_size; }
    void run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override
    {
        ++runs;
        BImage &image = *tile.imageOfFormat(3, 2, pipe.tilePad);
        for (int c = 0; c < 3; ++c)
            for (int y = 0; y < image.height; ++y)
                for (int x = 0; x < image.width; ++x)
                    image.origin16[y * (image.rowBytes / 2) + c * (image.planeBytes / 2) + x] = quint16(drawn(tile.x + x, tile.y + y, c));
    }
    mutable std::atomic<int> runs{0};

private:
    const QSize m_size;
};

/// A picture whose pixels are numbered.
class NumberedPicture
{
public:
    explicit NumberedPicture(QSize size)
    {
        m_pipe.addFilter(&m_source.emplace(size), ImagePipeline::Back);
        m_pipe.numberSteps();
        stack = new TileStack(m_pipe, nullptr, {}, 0, true);
    }
    ~NumberedPicture()
    {
        stack.clear();
        Sweeper::instance()->flush();
    }

    int runs() const { return m_source->runs; }

    AssetPtr<TileStack> stack;

private:
    std::optional<NumberedPixels> m_source;
    ImagePipeline m_pipe;
};

int finished(const BaseAssetPtr &output)
{
    const int references = output->refs();
    const int result = [&] {
        AutoUser user;
        return output->waitBlock(user);
    }();
    // The task still frees tiles, and needs the test's pipeline for this.
    return TestSupport::waitFor([&] { return output->refs() <= references; }) ? result : -1;
}

/// Settings without a catalog. They are loaded when they are needed.
class SaidByUser : public SettingsAsset
{
public:
    explicit SaidByUser(const Settings &settings) : SettingsAsset({}, {}), m_said(settings) {}
    bool valid() override { return m_isThere; }
    TMReturnStatus run() override
    {
        showStoredChange(m_said);
        m_isThere = true;
        return endRun(this);
    }

private:
    const Settings m_said;
    std::atomic<bool> m_isThere{false};
};

/// Metadata without a file. It is loaded when it is needed.
class ToldByFile : public ExifAsset
{
public:
    explicit ToldByFile(std::shared_ptr<const ExifList> list) : ExifAsset(nullptr), m_list(std::move(list)) {}
    TMReturnStatus run() override
    {
        setExifList(m_list);
        return endRun(this);
    }

private:
    const std::shared_ptr<const ExifList> m_list;
};

}

/// Pictures as files, and the metadata in them.
class OutputTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        buildTables();
        TileSize::s_width = TileSize::s_height = 16;
        m_room = std::make_unique<TaskRoom>();
    }
    void cleanupTestCase() { m_room.reset(); }
    void tiffsHoldEachPixelTurned_data();
    void tiffsHoldEachPixelTurned();
    void pngsHoldEachPixelAndWord();
    void bothKindsSayTheSame();
    void filesHoldWhatWasChosen();
    void longTextsLeaveTheOthersTheirRoom();
    void smallFilesSayNothing();
    void failuresLeaveNoFile();
    void anEditMeanwhileShowsInTheWholeFile();

private:
    QString file(const char *name) const { return m_folder.filePath(name); }

    QTemporaryDir m_folder;
    const ColorRoom m_profiles;
    std::unique_ptr<TaskRoom> m_room;
};

void OutputTest::tiffsHoldEachPixelTurned_data()
{
    QTest::addColumn<int>("rotation");
    QTest::addColumn<bool>("sixteenBit");
    for (int rotation = 0; rotation < 4; ++rotation)
        for (const bool sixteenBit : {false, true})
            QTest::addRow("%d turns, %d bits", rotation, sixteenBit ? 16 : 8) << rotation << sixteenBit;
}

void OutputTest::tiffsHoldEachPixelTurned()
{
    QFETCH(int, rotation);
    QFETCH(bool, sixteenBit);
    const QSize size(85, 53), turned = rotation % 2 ? size.transposed() : size;
    const NumberedPicture picture(size);
    AssetPtr<TiffOutputAsset> output(new TiffOutputAsset);
    output->setImage(picture.stack);
    output->fileName = file("turned.tif");
    output->allowOverwrite = true;
    output->rotation = rotation;
    output->sixteenBit = sixteenBit;
    QCOMPARE(finished(output), 0);
    QCOMPARE(picture.runs(), 6 * 4); // no tile is freed before it was written

    TIFF *tiff = TIFFOpen(file("turned.tif").toLocal8Bit().constData(), "r");
    QVERIFY(tiff);
    quint32 width = 0, height = 0;
    TIFFGetField(tiff, TIFFTAG_IMAGEWIDTH, &width);
    TIFFGetField(tiff, TIFFTAG_IMAGELENGTH, &height);
    QCOMPARE(QSize(int(width), int(height)), turned);
    std::vector<quint8> row(size_t(TIFFScanlineSize(tiff)));
    for (int y = 0; y < turned.height(); ++y) {
        QCOMPARE(TIFFReadScanline(tiff, row.data(), quint32(y), 0), 1);
        for (int x = 0; x < turned.width(); ++x) {
            const QPoint from = rotation == 0 ? QPoint(x, y)
                              : rotation == 1 ? QPoint(size.width() - 1 - y, x)
                              : rotation == 2 ? QPoint(size.width() - 1 - x, size.height() - 1 - y)
                                              : QPoint(y, size.height() - 1 - x);
            for (int c = 0; c < 3; ++c) {
                const int value = sixteenBit ? reinterpret_cast<const quint16 *>(row.data())[3 * x + c] : row[size_t(3 * x + c)];
                QCOMPARE(value, sixteenBit ? quint16(drawn(from.x(), from.y(), c)) : quint16(drawn(from.x(), from.y(), c)) >> 8);
            }
        }
    }
    TIFFClose(tiff);
}

void OutputTest::pngsHoldEachPixelAndWord()
{
    const QSize size(37, 21);
    const NumberedPicture picture(size);
    auto master = std::make_shared<ExifList>();
    master->setString("TIFFTAG_MODEL", 0, "D300");
    const AssetPtr<ExifAsset> exif(new ToldByFile(master));
    master->set(ExifFields::subject, "Dome");
    Settings said(true);
    said.mainLayer()->options->setString("title", 0, "x-default|Köln");
    said.mainLayer()->options->set(Options::keywordlist, "Dome"); // the user has kept this keyword
    const AssetPtr<SettingsAsset> settings(new SaidByUser(said));
    for (const bool sixteenBit : {false, true}) {
        const AssetPtr<ImageOutputAsset> output(new ImageOutputAsset);
        output->setImage(picture.stack);
        output->exifAsset = exif;
        output->settingsAsset = settings;
        output->embed.exif = output->embed.xmp = true;
        output->fileName = file("picture.png");
        output->allowOverwrite = true;
        output->sixteenBit = sixteenBit;
        output->embed.profilePath = "srgb.icm";
        output->embed.profile = true;
        output->embed.dpi = 300;
        int told = 0;
        output->outputComplete = [&] { ++told; };
        QCOMPARE(finished(output), 0);
        QCOMPARE(told, 1);

        const QImage written(file("picture.png"));
        QVERIFY(output->valid());
        QCOMPARE(written.size(), size);
        QVERIFY(written.colorSpace() == QColorSpace::fromIccProfile(ICCManager::instance()->getProfile("srgb.icm")->data()));
        QCOMPARE(written.depth(), sixteenBit ? 64 : 32);
        QCOMPARE(qRound(written.dotsPerMeterX() * 0.0254), 300);
        QCOMPARE(written.dotsPerMeterY(), written.dotsPerMeterX());
        QVERIFY(written.text("XML:com.adobe.xmp").contains("Köln") && written.text("XML:com.adobe.xmp").contains("<rdf:li>Dome</rdf:li>"));
        QFile png(file("picture.png"));
        QVERIFY(png.open(QIODevice::ReadOnly));
        const QByteArray bytes = png.readAll();
        QByteArrayList chunks;
        for (qsizetype at = 8; at + 8 < bytes.size(); at += 12 + qFromBigEndian<quint32>(bytes.constData() + at))
            chunks += bytes.mid(at + 4, 4);
        // Many programs only read chunks before the pixels.
        QCOMPARE(chunks.mid(0, 3).join(' ') + " … " + chunks.last(), "IHDR eXIf iTXt … IEND");
        const Tiffer reader(&png, bytes.indexOf("eXIf") + 4);
        QVERIFY(reader.isValid());
        QCOMPARE(reader.directory(reader.firstOffset())->text(272), "D300");
        for (int y = 0; y < size.height(); ++y)
            for (int x = 0; x < size.width(); ++x) {
                const QRgba64 pixel = written.pixelColor(x, y).rgba64();
                const int found[] = {pixel.red(), pixel.green(), pixel.blue()};
                for (int c = 0; c < 3; ++c)
                    QVERIFY2(std::abs(found[c] - quint16(drawn(x, y, c))) <= (sixteenBit ? 0 : 257), qPrintable(QString("%1, %2").arg(x).arg(y)));
            }
    }
}

void OutputTest::bothKindsSayTheSame()
{
    auto master = std::make_shared<ExifList>();
    master->setString("TIFFTAG_MODEL", 0, "D300");
    master->setDouble("TIFFTAG_FNUMBER", 0, 2.8);
    master->setString("TIFFTAG_FNUMBERRAT", 0, "28/10");
    master->setInt("TIFFTAG_IMAGEWIDTH", 0, 4288);
    master->setString("TIFFTAG_SOFTWARE", 0, "Ver.1.00");
    master->set(ExifFields::CFAPatternValues, "0 1 1 2");
    master->set(ExifFields::CFAPattern, "RGGB");
    master->set(ExifFields::CFAPatternRows, 2);
    master->set(ExifFields::CFAPatternColumns, 2);
    master->setString("subject", 0, "Client"); // a keyword that the user has removed
    master->setString("SupplementalCategory", 0, "Sport"); // removed, too
    const AssetPtr<ExifAsset> exif(new ToldByFile(master));
    Settings said(true);
    said.mainLayer()->options->setString("rights", 0, "en-US|(c) 2010 Studio");
    said.mainLayer()->options->setString("title", 0, "Beach");
    said.mainLayer()->options->setString("subject", 0, "Client");
    said.mainLayer()->options->setString("description", 0, "x-default|Low tide");
    const AssetPtr<SettingsAsset> settings(new SaidByUser(said));
    const NumberedPicture picture({20, 10});
    for (const char *name : {"out.tif", "out.jpg"})
        (void)QFile(file(name)).open(QIODevice::WriteOnly); // existing files that must not be changed

    const AssetPtr<TiffOutputAsset> tiff(new TiffOutputAsset);
    const AssetPtr<JpegOutputAsset> jpeg(new JpegOutputAsset);
    tiff->fileName = file("out.tif");
    jpeg->fileName = file("out.jpg");
    for (const AssetPtr<OutputAsset> &output : {AssetPtr<OutputAsset>(BaseAssetPtr(tiff)), AssetPtr<OutputAsset>(BaseAssetPtr(jpeg))}) {
        output->setImage(picture.stack);
        output->exifAsset = exif;
        output->settingsAsset = settings;
        output->embed.dpi = 300;
        output->embed.profilePath = "Adobe.icm";
        output->embed.exif = output->embed.xmp = output->embed.iptc = true;
        QCOMPARE(finished(output), 0);

        QFile written(output->fileName);
        QVERIFY(written.open(QIODevice::ReadOnly));
        const std::optional<JpegHeader> header = JpegHeader::read(written);
        const Tiffer reader(&written, header ? header->exifPosition : 0);
        QVERIFY(reader.isValid());
        const TiffDirectory main = *reader.directory(reader.firstOffset()), details = *reader.subDirectory(main, 34665);
        QCOMPARE(tiffText(main), header ? "270 Low tide, 272 D300, 282 300, 283 300, 296 2, 531 1, 33432 (c) 2010 Studio"
                                    : "256 20, 257 10, 258 8 8 8, 259 1, 262 2, 270 Low tide, 271 , 272 D300, 274 1, 277 3, 278 1, 282 300, 283 300, 284 1, 296 2, "
                                      "700 data, 33432 (c) 2010 Studio, 33723 data");
        QCOMPARE(tiffText(details), header ? "33437 2.8, 36864 48 50 51 48, 37121 1 2 3 0, 40960 48 49 48 48, 40961 65535, 40962 20, 40963 10"
                                       : "33437 2.8, 36864 48 50 51 48, 40960 48 49 48 48, 40961 65535"); // not sRGB
        QCOMPARE(details.entry(33437).rationals(), QList<TiffRational>({{28, 10}}));
        // Some programs show a warning if there is data after the name.
        QCOMPARE(main.entry(305).bytes(), main.text(305) + '\0');
        const QByteArray xmp = header ? header->xmp : main.entry(700).bytes();
        QVERIFY(xmp.contains("Beach") && xmp.contains("ImageWidth=\"20\"") && xmp.contains("ImageLength=\"10\""));
        QVERIFY(!xmp.contains("4288") && !xmp.contains("Ver.1.00") && !xmp.contains("CFAPattern"));
        const QByteArray iptc = header ? header->photoshop : main.entry(33723).bytes();
        QVERIFY(iptc.contains(QByteArray("\x1C\x02\x05\0\x05" "Beach", 10)));
        for (const char *removed : {"Client", "Sport"})
            QVERIFY2(!iptc.contains(removed) && !xmp.contains(removed), removed);
    }
    QCOMPARE((QStringList{tiff->fileName, jpeg->fileName}), (QStringList{file("out_1.tif"), file("out_1.jpg")}));
    QVERIFY(QFileInfo(file("out.tif")).size() == 0 && QFileInfo(file("out.jpg")).size() == 0);
}

void OutputTest::filesHoldWhatWasChosen()
{
    auto master = std::make_shared<ExifList>();
    master->setString("TIFFTAG_MODEL", 0, "D300");
    const AssetPtr<ExifAsset> exif(new ToldByFile(master));
    Settings said(true);
    said.mainLayer()->options->setString("rights", 0, "x-default|(c) 2010 Studio");
    const AssetPtr<SettingsAsset> settings(new SaidByUser(said));
    const NumberedPicture picture({20, 10});
    const std::pair<const char *, bool EmbeddedInfo::*> parts[] = {{"exif", &EmbeddedInfo::exif}, {"xmp", &EmbeddedInfo::xmp},
        {"iptc", &EmbeddedInfo::iptc}, {"copyright", &EmbeddedInfo::copyright}, {"profile", &EmbeddedInfo::profile}};
    for (const bool isJpeg : {false, true}) {
        for (size_t without = 0; without <= std::size(parts); ++without) {
            const AssetPtr<OutputAsset> output(isJpeg ? BaseAssetPtr(new JpegOutputAsset) : BaseAssetPtr(new TiffOutputAsset));
            output->setImage(picture.stack);
            output->exifAsset = exif;
            output->settingsAsset = settings;
            output->embed.profilePath = "srgb.icm";
            output->fileName = file("parts");
            output->allowOverwrite = true;
            QStringList chosen, found;
            for (size_t i = 0; i < std::size(parts); ++i) {
                output->embed.*parts[i].second = i != without;
                if (i != without)
                    chosen << parts[i].first;
            }
            QCOMPARE(finished(output), 0);

            QFile written(output->fileName);
            QVERIFY(written.open(QIODevice::ReadOnly));
            const std::optional<JpegHeader> header = JpegHeader::read(written);
            const Tiffer reader(&written, header ? header->exifPosition : 0);
            const TiffDirectory main = *reader.directory(reader.firstOffset());
            const bool there[] = {main.contains(34665), header ? !header->xmp.isEmpty() : main.contains(700),
                                  header ? !header->photoshop.isEmpty() : main.contains(33723), main.contains(33432),
                                  header ? !header->profile.isEmpty() : main.contains(34675)};
            for (size_t i = 0; i < std::size(parts); ++i)
                if (there[i])
                    found << parts[i].first;
            QCOMPARE(found, chosen);
            QCOMPARE(main.text(33432), main.contains(33432) ? "(c) 2010 Studio" : "");
            if (main.contains(34665))
                QCOMPARE(reader.subDirectory(main, 34665)->integer(40961), 1); // sRGB
        }
    }

    for (const int managed : {0, 1}) { // the pictures are in the working colour space then
        said.mainLayer()->options->set(Options::colormode, managed);
        const AssetPtr<JpegOutputAsset> output(new JpegOutputAsset);
        output->setImage(picture.stack);
        output->exifAsset = exif;
        output->settingsAsset = new SaidByUser(said);
        output->embed.exif = output->embed.profile = true;
        QCOMPARE(finished(output), 0);
        QByteArray bytes = output->data();
        QBuffer written(&bytes);
        QVERIFY(written.open(QIODevice::ReadOnly));
        QCOMPARE(JpegHeader::read(written)->profile, managed ? ICCManager::instance()->getProfile(ICCManager::linearProfile)->data() : QByteArray());
    }
}

/// The metadata of a JPEG is limited to 64 kB.
void OutputTest::longTextsLeaveTheOthersTheirRoom()
{
    auto master = std::make_shared<ExifList>();
    master->setString("TIFFTAG_MODEL", 0, "D300");
    const AssetPtr<ExifAsset> exif(new ToldByFile(master));
    const NumberedPicture picture({20, 10});
    constexpr int tooLong = 70000;
    for (const auto &[caption, rights] : {std::pair(100, 100), {tooLong, 100}, {100, tooLong}, {tooLong, tooLong}}) {
        Settings said(true);
        said.mainLayer()->options->setString("description", 0, "x-default|" + QString(caption, 'c'));
        said.mainLayer()->options->setString("rights", 0, "x-default|" + QString(rights, 'r'));
        const AssetPtr<JpegOutputAsset> output(new JpegOutputAsset);
        output->setImage(picture.stack);
        output->exifAsset = exif;
        output->settingsAsset = new SaidByUser(said);
        output->embed.exif = true;
        QCOMPARE(finished(output), 0);
        QByteArray bytes = output->data();
        QBuffer written(&bytes);
        QVERIFY(written.open(QIODevice::ReadOnly));
        const Tiffer reader(&written, JpegHeader::read(written)->exifPosition);
        const TiffDirectory main = *reader.directory(reader.firstOffset());
        QCOMPARE(main.text(272), "D300");
        QCOMPARE((std::pair(main.text(270).size(), main.text(33432).size())), (std::pair<qsizetype, qsizetype>(caption == tooLong || rights == tooLong ? 0 : caption, rights == tooLong ? 0 : rights)));
    }
}

void OutputTest::smallFilesSayNothing()
{
    const NumberedPicture picture({20, 10});
    for (const int quality : {84, 85}) {
        const AssetPtr<JpegOutputAsset> output(new JpegOutputAsset);
        output->setImage(picture.stack);
        output->quality = quality;
        QCOMPARE(finished(output), 0);
        QByteArray bytes = output->data();
        QVERIFY(bytes.startsWith(QByteArray("\xFF\xD8\xFF\xE0\0\x10JFIF\0", 11)));
        QVERIFY(!bytes.contains("\xFF\xE1") && !bytes.contains("\xFF\xE2"));
        const qsizetype frame = bytes.indexOf("\xFF\xC0");
        QCOMPARE(int(bytes[frame + 11]), quality < 85 ? 0x22 : 0x11); // samples of brightness per sample of colour
        QCOMPARE(QImage::fromData(bytes).size(), QSize(20, 10));
    }
}

void OutputTest::failuresLeaveNoFile()
{
    const AssetPtr<JpegOutputAsset> without(new JpegOutputAsset);
    QCOMPARE(finished(without), int(BError::NoInput));
    const NumberedPicture nothing({0, 10}), picture({20, 10});
    without->setImage(nothing.stack);
    QCOMPARE(finished(without), int(BError::BadImageSize));
    QVERIFY(!without->hasWriteFailed());

    const AssetPtr<JpegOutputAsset> jpeg(new JpegOutputAsset);
    const AssetPtr<TiffOutputAsset> tiff(new TiffOutputAsset);
    for (const AssetPtr<OutputAsset> &output : {AssetPtr<OutputAsset>(BaseAssetPtr(tiff)), AssetPtr<OutputAsset>(BaseAssetPtr(jpeg))}) {
        output->setImage(picture.stack);
        output->fileName = file("missing/out");
        QCOMPARE(finished(output), 1);
        QVERIFY(!output->valid() && output->hasWriteFailed());
        QTRY_COMPARE(output->refs(), 2); // only those of this function; the writer has released the file
        // The failure doesn't affect a second attempt
        output->fileName = file("second");
        output->allowOverwrite = true;
        QCOMPARE(finished(output), 0);
    }
}

template<class Kind> struct Interrupted : Kind
{
    bool outputScanline(const uchar *row) override
    {
        if (edit)
            std::exchange(edit, nullptr)();
        return Kind::outputScanline(row);
    }
    std::function<void()> edit;
};

void OutputTest::anEditMeanwhileShowsInTheWholeFile()
{
    struct Grey : NumberedPixels
    {
        Grey() : NumberedPixels({16, 320}) {}
        void run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const override
        {
            BImage &image = *tile.imageOfFormat(3, 2, pipe.tilePad);
            const int level = settings.mainLayer()->options->getInt("rating") * 50;
            for (int c = 0; c < 3; ++c)
                for (int y = 0; y < image.height; ++y)
                    std::fill_n(image.origin16 + y * (image.rowBytes / 2) + c * (image.planeBytes / 2), image.width, quint16(level << 8));
        }
    };
    struct Monitor : PipeFilter
    {
        QString name() const override { return "WorkingToMonitor"; }
    };
    const auto rated = [](int stars) { return settingsWith([=](Settings &all) { all.mainLayer()->options->setInt("rating", 0, stars); }); };
    OwnPipe editing{new Grey, new Monitor}, writing{new VersionStackSrcFilter};
    const auto sweep = qScopeGuard([] { Sweeper::instance()->flush(); });
    const AssetPtr<TestVersion> version(new TestVersion(rated(1)));
    const AssetPtr<TileStack> edited(new TileStack(editing, nullptr, version, 0, true));
    version->setTileStack(0, edited.get());

    const auto write = [&](auto *interrupted) {
        const AssetPtr<OutputAsset> output(interrupted);
        output->setImage(new TileStack(writing, nullptr, version, 0, true));
        output->fileName = file("edited");
        output->allowOverwrite = true;
        version->change(rated(1), 0);
        interrupted->edit = [&] { version->change(rated(4), 0); };
        const int error = finished(output);
        const QImage written(output->fileName);
        return QList<int>{error, written.height(), qGray(written.pixel(8, 0)), qGray(written.pixel(8, 319))};
    };
    const QList<int> edited4{0, 320, 200, 200};
    QCOMPARE(write(new Interrupted<JpegOutputAsset>), edited4);
    QCOMPARE(write(new Interrupted<TiffOutputAsset>), edited4);
    QCOMPARE(write(new Interrupted<ImageOutputAsset>), edited4);
}

GLINTMARK_TEST(OutputTest)
#include "OutputTest.moc"
