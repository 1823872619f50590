#include "rawdecoder/frame/Identity.h"
#include "support/TestMain.h"

#include <QDateTime>

using namespace rawdecoder;

/// What the photographs' metadata say, read with a tool of its own.
struct Sample
{
    const char *file;
    const char *camera;
    std::array<int, 4> picture; ///< left, top, width, height
    std::uint32_t pattern;
    std::array<float, 3> multipliers;
    std::uint32_t white;
    float iso;
    float shutter;
    const char *time;
    int thumbnailWidth;
};

static const Sample samples[] = {
    {"canon-eos-30d.cr2", "Canon EOS 30D", {74, 12, 3522, 2348}, rggb, {2226, 1024, 1485}, 3398, 640, 1 / 400.0f, "2009-07-21 13:03:20", 1728},
    {"canon-powershot-g2.crw", "Canon PowerShot G2", {12, 6, 2312, 1720}, rggb, {1687, 1036, 1655}, 1023, 50, 1 / 52.0f, "2022-01-20 08:13:24", 640},
    {"nikon-d1.nef", "Nikon D1", {0, 0, 2012, 1324}, bggr, {1.9766f * 256 / 527, 1, 1.2891f * 256 / 317}, 4095, 200, 1 / 250.0f, "2000-11-19 13:01:50", 160},
    {"nikon-d5000-bracket-1.dng", "Nikon D5000", {0, 0, 4310, 2868}, gbrg, {1.7344f, 1, 1.3945f}, 3840, 200, 1 / 640.0f, "2014-03-09 13:25:51", 1280},
    {"header-nikon-d70.nef", "Nikon D70", {0, 0, 3039, 2014}, bggr, {478, 265, 493}, 4095, 200, 1 / 20.0f, "2004-06-09 16:02:35", 160},
    {"header-minolta-dimage-a2.mrw", "Minolta DiMAGE A2", {0, 0, 3272, 2456}, rggb, {438, 256, 509}, 3965, 64, 1 / 5.0f, "2004-11-18 23:14:58", 0},
    {"header-panasonic-lx3.rw2", "Panasonic DMC-LX3", {8, 6, 3648, 2736}, bggr, {570, 263, 438}, 3971, 80, 1 / 250.0f, "2008-08-06 15:21:56", 8},
    {"header-pentax-k3ii.pef", "Pentax K-3 II", {0, 0, 6080, 4032}, rggb, {19200, 8192, 11584}, 16317, 100, 1 / 40.0f, "2021-02-05 10:56:53", 160},
    {"header-fuji-s5pro.raf", "Fujifilm S5Pro", {32, 2, 3584, 3583}, gbrg, {601, 384, 515}, 15872, 100, 1 / 250.0f, "2007-05-22 13:58:30", 160},
    {"header-sony-a330.arw", "Sony DSLR-A330", {0, 0, 3880, 2608}, rggb, {1800, 1024, 1584}, 4095, 100, 1 / 160.0f, "2009-11-13 13:33:25", 160},
};

class IdentifySamplesTest : public QObject
{
    Q_OBJECT
private slots:
    void tellsWhatTheCamerasWrote()
    {
        const QString folder = TestSupport::samplesFolder();
        if (folder.isEmpty())
            QSKIP("the sample photographs aren't here");
        for (const Sample &sample : samples) {
            const Identity id = identify(*ByteSource::openFile((folder + '/' + sample.file).toStdString()));
            QVERIFY2(id.raw_count > 0, sample.file);
            QCOMPARE(QString::fromStdString(id.make + ' ' + id.model), QString(sample.camera));
            QCOMPARE((std::array{id.left_margin, id.top_margin, id.width, id.height}), sample.picture);
            QCOMPARE(id.cfa_pattern, sample.pattern);
            for (int c = 0; c < 3; ++c)
                QVERIFY2(qAbs(id.camera_multipliers[c] - sample.multipliers[c]) < 0.001f * sample.multipliers[c], sample.file);
            QCOMPARE(id.maximum, sample.white);
            QCOMPARE(id.iso_speed, sample.iso);
            QVERIFY2(qAbs(id.shutter / sample.shutter - 1) < 0.05f, sample.file);
            QCOMPARE(QDateTime::fromSecsSinceEpoch(id.timestamp).toString("yyyy-MM-dd HH:mm:ss"), QString(sample.time));
            QCOMPARE(id.thumb_width, sample.thumbnailWidth);
            QCOMPARE(int(id.flip), 0);
            QVERIFY(!id.use_raw_color);
        }
    }

    void tellsWhoMadeWhatItRefuses()
    {
        const QString folder = TestSupport::samplesFolder();
        if (folder.isEmpty())
            QSKIP("the sample photographs aren't here");
        for (const auto &[file, model, flip] : {std::tuple("canon-eos-6d-lossy.dng", "EOS 6D", 0), std::tuple("header-sony-zv-e10.arw", "ZV-E10", 6),
                                                std::tuple("canon-eos-350d.jpg", "EOS DIGITAL REBEL XT", 0)}) {
            const Identity id = identify(*ByteSource::openFile((folder + '/' + file).toStdString()));
            QCOMPARE(id.raw_count, 0);
            QCOMPARE(QString::fromStdString(id.model), QString(model));
            QCOMPARE(int(id.flip), flip);
        }
    }
};

GLINTMARK_TEST(IdentifySamplesTest)
#include "IdentifySamplesTest.moc"
