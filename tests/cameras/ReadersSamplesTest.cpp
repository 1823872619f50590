#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "support/TestMain.h"

#include <QDir>
#include <QImage>
#include <QTemporaryDir>

#include <cmath>

namespace {

struct Sample
{
    const char *file;
    const char *reader;
    QSize size;
    const char *model;
    QSize thumbnail;
    int orientation = 1;
    bool developable = true;
};

}

/// Every photograph of the samples, through the reader that the factory picks.
class ReadersSamplesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        if (TestSupport::samplesFolder().isEmpty())
            QSKIP("no samples");
        if (!OptionList::s_table)
            OptionList::buildFactoryDefaults();
        if (!ExifList::s_table)
            ExifList::buildFactoryDefaults();
    }

    void opens_data();
    void opens();
    void tellsLenses_data();
    void tellsLenses();
    void readsTheSidecarOfOldCameras();
    void findsTheLightThatACameraKeptNoRecordOf();
    void knowsTheLightOfPicturesThatComeDeveloped();
};

void ReadersSamplesTest::opens_data()
{
    static const Sample samples[] = {
        {"canon-eos-30d.cr2", "CanonCR2", {3504, 2336}, "Canon EOS 30D", {432, 288}},
        {"canon-eos-350d.jpg", "GenericJpeg", {1728, 1152}, "Canon EOS DIGITAL REBEL XT", {216, 144}},
        {"canon-eos-6d-lossy.dng", "DngReader", {1224, 816}, "Canon EOS 6D", {512, 342}, 1, false},
        {"canon-powershot-a20.jpg", "GenericJpeg", {1600, 1200}, "Canon PowerShot A20", {160, 120}},
        {"canon-powershot-g2.crw", "CanonCRW", {2272, 1704}, "PowerShot G2", {640, 480}},
        {"canon-powershot-g2.jpg", "GenericJpeg", {2272, 1704}, "Canon PowerShot G2", {160, 120}},
        {"exif-canon-5d2-macro.jpg", "GenericJpeg", {160, 120}, "Canon EOS 5D Mark II", {160, 120}},
        {"exif-canon-70d-sigma.jpg", "GenericJpeg", {160, 120}, "Canon EOS 70D", {160, 120}},
        {"exif-fuji-f550exr.jpg", "GenericJpeg", {160, 120}, "FinePix F550EXR", {160, 120}},
        {"exif-minolta-maxxum-7d.jpg", "GenericJpeg", {160, 120}, "MAXXUM 7D", {160, 120}},
        {"exif-nikon-d5300-sigma.jpg", "GenericJpeg", {160, 120}, "NIKON D5300", {160, 120}},
        {"exif-olympus-u10d.jpg", "GenericJpeg", {160, 120}, "u10D,S300D,u300D", {160, 120}},
        {"exif-panasonic-zs7.jpg", "GenericJpeg", {160, 120}, "DMC-ZS7", {160, 120}},
        {"exif-pentax-k100d.jpg", "GenericJpeg", {160, 120}, "PENTAX K100D", {160, 120}},
        {"exif-pentax-k30.jpg", "GenericJpeg", {160, 120}, "PENTAX K-30", {160, 120}},
        {"exif-sony-a100.jpg", "GenericJpeg", {160, 120}, "DSLR-A100", {160, 120}},
        {"exif-sony-slt-a58.jpg", "GenericJpeg", {160, 120}, "SLT-A58", {160, 120}},
        {"fuji-s1pro-gps.jpg", "GenericJpeg", {600, 400}, "FinePixS1Pro", {128, 85}},
        {"fuji-s2pro-gps-angel.jpg", "GenericJpeg", {600, 400}, "FinePixS2Pro", {128, 85}},
        {"fuji-s2pro-gps-tower.jpg", "GenericJpeg", {600, 400}, "FinePixS2Pro", {256, 171}},
        {"header-canon-350d.cr2", "CanonCR2", {0, 0}, "Canon EOS 350D DIGITAL", {}, 1, false},
        {"header-fuji-s5pro.raf", "FujiReader", {3584, 3583}, "FinePix S5Pro", {160, 120}, 1, false},
        {"header-minolta-dimage-a2.mrw", "MinoltaReader", {3272, 2456}, "DiMAGE A2", {}, 1, false},
        {"header-nikon-d70.nef", "NefReader", {3039, 2014}, "NIKON D70", {}, 1, false},
        {"header-panasonic-lx3.rw2", "RW2Reader", {3648, 2736}, "DMC-LX3", {8, 8}, 1, false},
        {"header-pentax-k3ii.pef", "PefReader", {6080, 4032}, "PENTAX K-3 II", {160, 120}, 1, false},
        {"header-sony-a330.arw", "ARWReader", {3880, 2608}, "DSLR-A330", {160, 120}, 1, false},
        {"header-sony-zv-e10.arw", "ARWReader", {0, 0}, "ZV-E10", {160, 120}, 6, false},
        {"kodak-dc120.kdc", "KodakReader", {848, 976}, "Kodak DC120 ZOOM Digital Camera", {80, 60}},
        {"kodak-dc50.kdc", "KodakReader", {768, 512}, "Kodak Digital Science DC50 Zoom Camera", {96, 64}},
        {"nikon-d1.nef", "NefReader", {2012, 1324}, "NIKON D1", {160, 120}},
        {"nikon-d1x.jpg", "GenericJpeg", {600, 391}, "NIKON D1X", {150, 98}},
        {"nikon-d5000-bracket-1.dng", "DngReader", {4294, 2852}, "NIKON D5000", {320, 213}},
        {"nikon-d5000-bracket-2.dng", "DngReader", {4294, 2852}, "NIKON D5000", {320, 213}},
        {"nikon-d5000-bracket-3.dng", "DngReader", {4294, 2852}, "NIKON D5000", {320, 213}},
        {"olympus-e420.jpg", "GenericJpeg", {400, 300}, "E-420", {160, 120}},
        {"orientation-6.jpg", "GenericJpeg", {1800, 1200}, "", {225, 150}, 6},
        {"panasonic-lc40.jpg", "GenericJpeg", {1200, 1600}, "DMC-LC40", {150, 200}},
        {"pentax-ist-dl.jpg", "GenericJpeg", {2400, 1600}, "PENTAX *ist DL", {300, 200}},
        {"scene-16bit.tif", "GenericTiff", {480, 360}, "", {240, 180}},
        {"scene-8bit-adobergb-lzw-be.tif", "GenericTiff", {480, 360}, "", {240, 180}},
        {"scene-8bit-planar-deflate.tif", "GenericTiff", {480, 360}, "", {240, 180}},
        {"sony-hx5v-gps.jpg", "GenericJpeg", {730, 547}, "DSC-HX5V", {160, 120}},
        {"window-bracket-1.jpg", "GenericJpeg", {1600, 1200}, "E995", {160, 120}},
        {"window-bracket-2.jpg", "GenericJpeg", {1600, 1200}, "E995", {160, 120}},
        {"window-bracket-3.jpg", "GenericJpeg", {1600, 1200}, "E995", {160, 120}},
        {"window-bracket-4.jpg", "GenericJpeg", {1600, 1200}, "E995", {160, 120}},
        {"window-bracket-5.jpg", "GenericJpeg", {1600, 1200}, "E995", {160, 120}},
        {"window-bracket-6.jpg", "GenericJpeg", {1600, 1200}, "E995", {160, 120}},
    };
    QTest::addColumn<const Sample *>("sample");
    QStringList listed{QStringLiteral("scene-16bit-prophoto-tiled-lzw-be.tif")}; // refused
    for (const Sample &sample : samples) {
        QTest::newRow(sample.file) << &sample;
        listed += QLatin1String(sample.file);
    }
    for (const QString &name : QDir(TestSupport::samplesFolder()).entryList(QDir::Files))
        QVERIFY2(listed.contains(name) || !CameraReaderFactory::supportedExtension(name), qPrintable(name));
}

void ReadersSamplesTest::opens()
{
    QFETCH(const Sample *, sample);
    const auto reader = CameraReaderFactory::createCameraReader(QDir(TestSupport::samplesFolder()).filePath(sample->file));
    QCOMPARE(reader->qualName(), QLatin1String(sample->reader));
    const auto exif = reader->readExif();
    QVERIFY2(exif, qPrintable(reader->problem()));
    QCOMPARE(reader->problem().isEmpty(), sample->developable);
    reader->setupFromExif(exif.get());
    QCOMPARE(reader->imageRect.size(), sample->size);
    QCOMPARE(exif->getInt("TIFFTAG_IMAGEWIDTH"), sample->size.width());
    QCOMPARE(reader->model(), QLatin1String(sample->model));
    QCOMPARE(reader->orientation, sample->orientation);
    QByteArray jpeg;
    QCOMPARE(reader->extractJpegThumb(jpeg), sample->thumbnail.isValid());
    QCOMPARE(QImage::fromData(jpeg).size(), sample->thumbnail.isValid() ? sample->thumbnail : QSize(0, 0));

    if (reader->isRAW() && sample->developable) {
        TBufferedPointer<unsigned char> bytes;
        TBufferedPointer<unsigned short> samples;
        int bits = 0;
        QVERIFY(reader->extractRawData(bytes) && reader->decompressRawData(samples, bytes, &bits, nullptr));
        QCOMPARE(samples.count, quint64(reader->rawWidth) * quint64(reader->rawHeight));
    }
}

void ReadersSamplesTest::tellsLenses_data()
{
    QTest::addColumn<QString>("name");
    QTest::addColumn<QString>("id");
    QTest::addColumn<int>("longestFocal");
    QTest::newRow("exif-canon-5d2-macro.jpg") << "EF100mm f/2.8L Macro IS USM" << "254" << 100;
    QTest::newRow("canon-eos-30d.cr2") << "EF-S18-55mm f/3.5-5.6" << "" << 55;
    QTest::newRow("exif-minolta-maxxum-7d.jpg") << "" << "25881" << 0;
    QTest::newRow("exif-nikon-d5300-sigma.jpg") << "" << "" << 250;
    QTest::newRow("exif-pentax-k100d.jpg") << "" << "7 238" << 0;
    QTest::newRow("header-pentax-k3ii.pef") << "" << "8 242" << 0;
    QTest::newRow("exif-sony-slt-a58.jpg") << "24-70mm F2.8 ZA SSM" << "48" << 70;
    QTest::newRow("header-sony-a330.arw") << "" << "56" << 0;
}

void ReadersSamplesTest::tellsLenses()
{
    const QDir folder(TestSupport::samplesFolder());
    const auto exif = CameraReaderFactory::createCameraReader(folder.filePath(QTest::currentDataTag()))->readExif();
    QTEST(QString(exif->getString("TIFFTAG_LENS")), "name");
    QTEST(QString(exif->getString("EL_TIFFTAG_LENSID")), "id");
    QTEST(int(exif->getDouble("TIFFTAG_FOCALMAX")), "longestFocal");
}

void ReadersSamplesTest::readsTheSidecarOfOldCameras()
{
    const QDir folder(TestSupport::samplesFolder());
    QTemporaryDir card;
    QVERIFY(QFile::copy(folder.filePath("canon-powershot-g2.crw"), card.filePath("CRW_1.CRW")));
    QVERIFY(QFile::copy(folder.filePath("canon-powershot-g2.jpg"), card.filePath("CRW_1.THM")));
    const auto exif = CameraReaderFactory::createCameraReader(card.filePath("CRW_1.CRW"))->readExif();
    QCOMPARE(exif->getDouble("TIFFTAG_FOCALMAX"), 21.0);
    QCOMPARE(exif->getInt("TIFFTAG_IMAGEWIDTH"), 2272);
}

void ReadersSamplesTest::findsTheLightThatACameraKeptNoRecordOf()
{
    const QString sound = QDir(TestSupport::samplesFolder()).filePath("canon-powershot-g2.crw");
    QFile file(sound);
    QVERIFY(file.open(QIODevice::ReadOnly));
    QByteArray bytes = file.readAll();
    const qsizetype record = bytes.lastIndexOf(QByteArray("\x2c\x10\0\1\0\0", 6)); // the balance of the shot
    QVERIFY(record > 0);
    bytes[record] = '\x7f';
    QTemporaryDir folder;
    QStringList files{sound};
    const auto write = [&](const QString &name) {
        QFile without(folder.filePath(name));
        files += without.fileName();
        return without.open(QIODevice::WriteOnly) && without.write(bytes) == bytes.size();
    };
    QVERIFY(write("without.crw"));

    // The first cameras list the same presets as levels of white, in a shorter record
    constexpr quint16 greenRedBlue[][3] = {{893, 835, 2277}, {827, 1622, 1169}, {852, 2501, 880}, {857, 1782, 988}, {833, 1580, 1085}, {1029, 1707, 1674}};
    const qsizetype size = bytes.lastIndexOf(QByteArray("\x32\0\0\x08\0\0", 6)) + 3;
    const qsizetype presets = bytes.indexOf(QByteArray(reinterpret_cast<const char *>(greenRedBlue[0]), sizeof greenRedBlue[0])) + 2;
    QVERIFY(size > 3 && presets > 2);
    bytes[size] = '\x03';
    QList<quint16> levels;
    for (const auto &[green, red, blue] : greenRedBlue)
        levels << 1024 * green / red << 1024 << 1024 << 1024 * green / blue;
    bytes.replace(presets, levels.size() * 2, reinterpret_cast<const char *>(levels.constData()), levels.size() * 2);
    QVERIFY(write("first.crw"));

    float red[3], blue[3];
    for (int i = 0; i < 3; ++i) {
        const auto reader = CameraReaderFactory::createCameraReader(files[i]);
        const auto exif = reader->readExif();
        QVERIFY(exif);
        reader->setupFromExif(exif.get());
        reader->getAsShotWBGains(red[i], blue[i]);
        QVERIFY(i == 0 || red[i] != red[0]);
        QVERIFY(std::abs(std::log2(red[i] / red[0])) < 0.2);
        QVERIFY(std::abs(std::log2(blue[i] / blue[0])) < 0.2);
    }
}

void ReadersSamplesTest::knowsTheLightOfPicturesThatComeDeveloped()
{
    QTemporaryDir folder;
    QFile file(folder.filePath("diagonal.raf"));
    QVERIFY(QFile::copy(QDir(TestSupport::samplesFolder()).filePath("header-fuji-s5pro.raf"), file.fileName()));
    file.setPermissions(QFile::ReadOwner | QFile::WriteOwner);
    QVERIFY(file.resize(26'000'000)); // where its pixels would be
    const auto reader = CameraReaderFactory::createCameraReader(file.fileName());
    const auto exif = reader->readExif();
    QVERIFY2(exif && reader->problem().isEmpty(), qPrintable(reader->problem()));
    reader->setupFromExif(exif.get());
    QCOMPARE(reader->dataFormat, int(CameraReader::RawRgb));
    QVERIFY(std::abs(reader->temperature - 4650) < 50);
}

GLINTMARK_TEST(ReadersSamplesTest)
#include "ReadersSamplesTest.moc"
