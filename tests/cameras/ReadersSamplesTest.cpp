#include "ToldByReader.h"
#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "metadata/ExifList.h"
#include "metadata/Tables.h"
#include "options/list/OptionList.h"
#include "support/TestMain.h"

#include <QDir>
#include <QImage>
#include <QTemporaryDir>

#include <cmath>

/// Opens all sample photos with the reader that the factory selects.
class ReadersSamplesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        if (TestSupport::samplesFolder().isEmpty())
            QSKIP("no samples");
        buildTables();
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
    static constexpr std::pair<const char *, const char *> samples[] = {
        {"canon-eos-30d.cr2",
         "CanonCR2: 3504 x 2336 at 84 19 of 3596 x 2360, Canon | Canon EOS 30D | , ISO 640, depth 12, profile Canon EOS 30D.icm, mosaic, red at 1 0, noise 225, light 5694 K 3, balance 2.174 1 1.45, in lamplight 1.333 1 2.841, as DNG Canon EOS 30D of 2009:07:21 13:03:20, 1.36 -0.066 -0.217 -0.788 1.562 0.24 -0.249 0.276 1.022 for 21, white 16383, turned 1, pattern 2 x 2 00010102, thumbnail 432 x 288, preview 1728 x 1152, 12 bits with levels 1152 1248 1406 1253 1370 1486 1652 1489"},
        {"canon-eos-350d.jpg",
         "GenericJpeg: 1728 x 1152, Canon | Canon EOS DIGITAL REBEL XT | , depth 0, else Adobe.icm, thumbnail 216 x 144"},
        {"canon-eos-6d-lossy.dng",
         "DngReader: 1224 x 816, Canon | Canon EOS 6D | Adobe Photoshop Camera Raw 11.3.1 (Macintosh), ISO 1000, depth 0, XMP of 12350, mosaic, light 5000 K 0, balance -1 -1 -1, in lamplight 0.927 1 2.531, thumbnail 512 x 342, preview 1024 x 683, problem: The file can't be developed: lossy DNG is not supported"},
        {"canon-powershot-a20.jpg",
         "GenericJpeg: 1600 x 1200, Canon | Canon PowerShot A20 | , depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"canon-powershot-g2.crw",
         "CanonCRW: 2272 x 1704 at 32 14 of 2376 x 1728, Canon | PowerShot G2 | , ISO 50, depth 10, profile Canon PowerShot G2.icm, mosaic, red at 1 0, noise 172, light 4138 K -1, balance 1.628 1 1.597, in lamplight 1.215 1 2.376, tones 5 0, as DNG Canon PowerShot G2 of 2022:01:20 08:13:24, 1.48 -0.439 -0.171 -0.671 1.438 0.254 -0.366 0.45 1.244 for 21, white 16383, turned 1, pattern 2 x 2 00010102, thumbnail 640 x 480, preview 640 x 480, 10 bits with levels 4999 3728 3486 3732 4143 3393 2877 3358"},
        {"canon-powershot-g2.jpg",
         "GenericJpeg: 2272 x 1704, Canon | Canon PowerShot G2 | , depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"exif-canon-5d2-macro.jpg",
         "GenericJpeg: 160 x 120, Canon | Canon EOS 5D Mark II | Digital Photo Professional, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"exif-canon-70d-sigma.jpg",
         "GenericJpeg: 160 x 120, Canon | Canon EOS 70D | , ISO 640, depth 0, else Adobe.icm, thumbnail 160 x 120"},
        {"exif-fuji-f550exr.jpg",
         "GenericJpeg: 160 x 120, FUJIFILM | FinePix F550EXR | Digital Camera FinePix F550EXR Ver1.00, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"exif-minolta-maxxum-7d.jpg",
         "GenericJpeg: 160 x 120, KONICA MINOLTA | MAXXUM 7D | MAXXUM 7D v1.10, ISO 125, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"exif-nikon-d5300-sigma.jpg",
         "GenericJpeg: 160 x 120, NIKON CORPORATION | NIKON D5300 | Ver.1.00, ISO 200, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"exif-olympus-u10d.jpg",
         "GenericJpeg: 160 x 120, OLYMPUS CORPORATION | u10D,S300D,u300D | 22-1014, called olympus_corporation_u10d_s300d_u300d, ISO 80, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"exif-panasonic-zs7.jpg",
         "GenericJpeg: 160 x 120, Panasonic | DMC-ZS7 | Ver.1.0, called panasonic_dmc_zs7, ISO 80, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"exif-pentax-k100d.jpg",
         "GenericJpeg: 160 x 120, PENTAX Corporation | PENTAX K100D | K100D Ver 1.02, ISO 400, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"exif-pentax-k30.jpg",
         "GenericJpeg: 160 x 120, PENTAX | PENTAX K-30 | K-30 Ver 1.00, called pentax_pentax_k_30, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"exif-sony-a100.jpg",
         "GenericJpeg: 160 x 120, SONY | DSLR-A100 | DSLR-A100 v1.00, called sony_dslr_a100, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"exif-sony-slt-a58.jpg",
         "GenericJpeg: 160 x 120, SONY | SLT-A58 | SLT-A58 v1.00, called sony_slt_a58, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"fuji-s1pro-gps.jpg",
         "GenericJpeg: 600 x 400, FUJIFILM | FinePixS1Pro | Adobe Photoshop 7.0, depth 0, profile IEC http://www.iec.ch - IEC 61966-2.1 Default RGB colour space - sRGB, else srgb.icm, XMP of 7661, thumbnail 128 x 85"},
        {"fuji-s2pro-gps-angel.jpg",
         "GenericJpeg: 600 x 400, FUJIFILM | FinePixS2Pro | Adobe Photoshop 7.0, depth 0, profile IEC http://www.iec.ch - IEC 61966-2.1 Default RGB colour space - sRGB, else srgb.icm, XMP of 7678, thumbnail 128 x 85"},
        {"fuji-s2pro-gps-tower.jpg",
         "GenericJpeg: 600 x 400, FUJIFILM | FinePixS2Pro | Adobe Photoshop 7.0, depth 0, profile IEC http://www.iec.ch - IEC 61966-2.1 Default RGB colour space - sRGB, else srgb.icm, XMP of 5263, thumbnail 256 x 171"},
        {"header-canon-350d.cr2",
         "CanonCR2: 0 x 0, Canon | Canon EOS 350D DIGITAL | , ISO 400, depth 0, mosaic, light 5000 K 0, balance -1 -1 -1, in lamplight 0.927 1 2.531, problem: The file can't be developed: not a raw file that can be read"},
        {"header-fuji-s5pro.raf",
         "FujiReader: 3584 x 3583, FUJIFILM | FinePix S5Pro | Digital Camera FinePix S5Pro Ver1.06, depth 0, mosaic, light 5000 K 0, balance -1 -1 -1, in lamplight 0.927 1 2.531, thumbnail 160 x 120, preview 160 x 120, problem: The file can't be developed: the file ends before the first row of its picture"},
        {"header-minolta-dimage-a2.mrw",
         "MinoltaReader: 3272 x 2456, Konica Minolta Camera, Inc. | DiMAGE A2 | DiMAGE A2 Ver.1.12, called konica_minolta_camera_inc__dimage_a2, ISO 64, depth 0, mosaic, light 5000 K 0, balance -1 -1 -1, in lamplight 0.927 1 2.531, tones 5 0, problem: The file can't be developed: the file ends before the first row of its picture"},
        {"header-nikon-d70.nef",
         "NefReader: 3039 x 2014, NIKON CORPORATION | NIKON D70 | Nikon Capture Editor 4.3.1 W, ISO 200, depth 0, mosaic, light 5000 K 0, balance -1 -1 -1, in lamplight 0.927 1 2.531, problem: The file can't be developed: the file contains no image data"},
        {"header-panasonic-lx3.rw2",
         "RW2Reader: 3648 x 2736, Panasonic | DMC-LX3 | , called panasonic_dmc_lx3, ISO 80, depth 0, mosaic, light 5000 K 0, balance -1 -1 -1, in lamplight 0.927 1 2.531, thumbnail 8 x 8, preview 8 x 8, problem: The file can't be developed: the file ends before the first row of its picture"},
        {"header-pentax-k3ii.pef",
         "PefReader: 6080 x 4032, RICOH IMAGING COMPANY, LTD. | PENTAX K-3 II | PENTAX K-3 II Ver. 1.10, called ricoh_imaging_company_ltd__pentax_k_3_ii, depth 0, mosaic, light 5000 K 0, balance -1 -1 -1, in lamplight 0.927 1 2.531, thumbnail 160 x 120, preview 160 x 120, problem: The file can't be developed: the file ends before the first row of its picture"},
        {"header-sony-a330.arw",
         "ARWReader: 3880 x 2608, SONY | DSLR-A330 | DSLR-A330 v1.10, called sony_dslr_a330, depth 0, mosaic, light 5000 K 0, balance -1 -1 -1, in lamplight 0.927 1 2.531, thumbnail 160 x 120, preview 160 x 120, problem: The file can't be developed: the file ends before the first row of its picture"},
        {"header-sony-zv-e10.arw",
         "ARWReader: 0 x 0, SONY | ZV-E10 | ZV-E10 v1.00, called sony_zv_e10, turned 6, depth 0, XMP of 4096, mosaic, light 5000 K 0, balance -1 -1 -1, in lamplight 0.927 1 2.531, thumbnail 160 x 120, preview 160 x 120, problem: The file can't be developed: not a raw file that can be read"},
        {"kodak-dc120.kdc",
         "KodakReader: 848 x 976 at 0 0 of 1280 x 976, Eastman Kodak Company | Kodak DC120 ZOOM Digital Camera | DC120 Camera V1.3, depth 8, pixels 1.535 : 1, profile Kodak DC120.icm, mosaic, red at 0 0, noise 172, light 5000 K 9, balance 1 1 1, in lamplight 0.639 1 1.674, tones 5 0, as DNG Kodak DC120 of 1994:01:02 15:54:58, 2.001 -0.675 -0.209 -0.732 1.513 0.168 -0.257 0.324 0.845 for 21, white 16383, turned 1, pattern 2 x 2 01000201, thumbnail 80 x 60, preview 80 x 60, 8 bits with levels 5384 3965 3352 4012 6820 5651 5065 5674"},
        {"kodak-dc50.kdc",
         "KodakReader: 768 x 512, Eastman Kodak Company | Kodak Digital Science DC50 Zoom Camera | DC50 Camera V1.1, depth 8, profile Kodak DC50.icm, mosaic, red at 0 0, noise 172, light 5000 K 9, balance 1 1 1, in lamplight 0.758 1 1.134, tones 5 0, as DNG Kodak DC50 of 1994:01:01 14:40:06, 1.912 -0.623 -0.178 0.027 0.914 0.055 0.452 0.211 0.33 for 21, white 16383, turned 1, pattern 2 x 2 01000201, thumbnail 96 x 64, preview 96 x 64, 14 bits with levels 2684 2563 2346 2553 3898 3649 3398 3652"},
        {"nikon-d1.nef",
         "NefReader: 2012 x 1324, NIKON CORPORATION | NIKON D1 | Ver.1.05, ISO 200, depth 12, profile Nikon D1.icm, mosaic, red at 0 1, noise 21, light 5000 K -16, balance 1 1.042 1.084, in lamplight 0.661 1 1.978, tones 5 0, as DNG Nikon D1 of 2000:11:19 13:01:50, 1.677 -0.473 -0.214 -0.793 1.636 0.205 -0.309 0.379 1.032 for 21, white 16383, turned 1, pattern 2 x 2 02010100, thumbnail 160 x 120, preview 160 x 120, 12 bits with levels 1404 1649 1539 1650 2370 2433 2283 2436"},
        {"nikon-d1x.jpg",
         "GenericJpeg: 600 x 391, NIKON CORPORATION | NIKON D1X | Ver.5.01, depth 0, else srgb.icm, thumbnail 150 x 98"},
        {"nikon-d5000-bracket-1.dng",
         "DngReader: 4294 x 2852 at 8 8 of 4310 x 2868, NIKON CORPORATION | NIKON D5000 | Ver.1.00, ISO 200, depth 12, profile Nikon D5000.icm, XMP of 7549, mosaic, red at 1 1, noise 225, light 4555 K -8, balance 1.734 1 1.395, in lamplight 1.259 1 2.333, as DNG Nikon D5000 of 2014:03:09 13:25:51, 1.268 -0.243 -0.09 -0.847 1.601 0.262 -0.339 0.394 1.125 for 21, white 16383, turned 1, pattern 2 x 2 01020001, thumbnail 320 x 213, preview 1280 x 850, 12 bits with levels 1956 2020 2194 2025 1756 2010 2437 2015"},
        {"nikon-d5000-bracket-2.dng",
         "DngReader: 4294 x 2852 at 8 8 of 4310 x 2868, NIKON CORPORATION | NIKON D5000 | Ver.1.00, ISO 200, depth 12, profile Nikon D5000.icm, XMP of 7550, mosaic, red at 1 1, noise 225, light 4555 K -8, balance 1.734 1 1.395, in lamplight 1.259 1 2.333, as DNG Nikon D5000 of 2014:03:09 13:25:51, 1.268 -0.243 -0.09 -0.847 1.601 0.262 -0.339 0.394 1.125 for 21, white 16383, turned 1, pattern 2 x 2 01020001, thumbnail 320 x 213, preview 1280 x 850, 12 bits with levels 7739 7885 8664 7890 6994 7926 9662 7930"},
        {"nikon-d5000-bracket-3.dng",
         "DngReader: 4294 x 2852 at 8 8 of 4310 x 2868, NIKON CORPORATION | NIKON D5000 | Ver.1.00, ISO 200, depth 12, profile Nikon D5000.icm, XMP of 7549, mosaic, red at 1 1, noise 225, light 4555 K -8, balance 1.734 1 1.395, in lamplight 1.259 1 2.333, as DNG Nikon D5000 of 2014:03:09 13:25:51, 1.268 -0.243 -0.09 -0.847 1.601 0.262 -0.339 0.394 1.125 for 21, white 16383, turned 1, pattern 2 x 2 01020001, thumbnail 320 x 213, preview 1280 x 850, 12 bits with levels 20061 13051 16695 13054 20566 13466 17548 13467"},
        {"olympus-e420.jpg",
         "GenericJpeg: 400 x 300, OLYMPUS IMAGING CORP. | E-420 | OLYMPUS Master 2.04W, called olympus_imaging_corp__e_420, depth 0, profile IEC http://www.iec.ch - IEC 61966-2.1 Default RGB colour space - sRGB, else srgb.icm, thumbnail 160 x 120"},
        {"orientation-6.jpg",
         "GenericJpeg: 1800 x 1200,  |  | , called , turned 6, depth 0, else srgb.icm, thumbnail 225 x 150"},
        {"panasonic-lc40.jpg",
         "GenericJpeg: 1200 x 1600, Panasonic | DMC-LC40 | Ver.1.0, called panasonic_dmc_lc40, depth 0, else srgb.icm, thumbnail 150 x 200"},
        {"pentax-ist-dl.jpg",
         "GenericJpeg: 2400 x 1600, PENTAX Corporation | PENTAX *ist DL | *ist DL Ver 1.00, called pentax_corporation_pentax_ist_dl, ISO 200, depth 0, else srgb.icm, thumbnail 300 x 200"},
        {"scene-16bit.tif",
         "GenericTiff: 480 x 360,  |  | , called , depth 16, profile sRGB, else srgb.icm, thumbnail 240 x 180"},
        {"scene-8bit-adobergb-lzw-be.tif",
         "GenericTiff: 480 x 360,  |  | , called , depth 8, profile A98C, else srgb.icm, thumbnail 240 x 180"},
        {"scene-8bit-planar-deflate.tif",
         "GenericTiff: 480 x 360,  |  | , called , depth 8, profile sRGB, else srgb.icm, thumbnail 240 x 180"},
        {"sony-hx5v-gps.jpg",
         "GenericJpeg: 730 x 547, SONY | DSC-HX5V | , called sony_dsc_hx5v, ISO 125, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"window-bracket-1.jpg",
         "GenericJpeg: 1600 x 1200, NIKON | E995 | E995v1.6, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"window-bracket-2.jpg",
         "GenericJpeg: 1600 x 1200, NIKON | E995 | E995v1.6, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"window-bracket-3.jpg",
         "GenericJpeg: 1600 x 1200, NIKON | E995 | E995v1.6, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"window-bracket-4.jpg",
         "GenericJpeg: 1600 x 1200, NIKON | E995 | E995v1.6, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"window-bracket-5.jpg",
         "GenericJpeg: 1600 x 1200, NIKON | E995 | E995v1.6, depth 0, else srgb.icm, thumbnail 160 x 120"},
        {"window-bracket-6.jpg",
         "GenericJpeg: 1600 x 1200, NIKON | E995 | E995v1.6, depth 0, else srgb.icm, thumbnail 160 x 120"},
    };
    QTest::addColumn<QString>("expected");
    QStringList listed{QStringLiteral("scene-16bit-prophoto-tiled-lzw-be.tif")}; // can't be read
    for (const auto &[file, expected] : samples) {
        QTest::newRow(file) << QString(expected);
        listed += QLatin1String(file);
    }
    for (const QString &name : QDir(TestSupport::samplesFolder()).entryList(QDir::Files))
        QVERIFY2(listed.contains(name) || !CameraReaderFactory::supportedExtension(name), qPrintable(name));
}

void ReadersSamplesTest::opens()
{
    QTEST(toldByReader(QDir(TestSupport::samplesFolder()).filePath(QTest::currentDataTag())), "expected");
}

void ReadersSamplesTest::tellsLenses_data()
{
    QTest::addColumn<QString>("name");
    QTest::addColumn<QString>("id");
    QTest::addColumn<int>("longestFocal");
    QTest::newRow("exif-canon-5d2-macro.jpg") << "EF100mm f/2.8L Macro IS USM" << "254" << 100;
    QTest::newRow("canon-eos-30d.cr2") << "EF-S18-55mm f/3.5-5.6" << "" << 55;
    QTest::newRow("nikon-d5000-bracket-1.dng") << "Nikon AF-S DX VR Zoom-Nikkor 18-55mm f/3.5-5.6G" << "" << 55;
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
    QTEST(exif->get(ExifFields::lens) + exif->get(ExifFields::lensOfPacket), "name");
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

    // Without the JPEG, the metadata of the raw file is used, whose time is local
    const QByteArray zone = qgetenv("TZ");
    const auto travel = [](const QByteArray &to) {
        to.isEmpty() ? qunsetenv("TZ") : qputenv("TZ", to);
        ::tzset();
    };
    travel("Asia/Tokyo");
    const QScopeGuard back([&] { travel(zone); });
    QVERIFY(QFile::remove(card.filePath("CRW_1.THM")));
    const auto alone = CameraReaderFactory::createCameraReader(card.filePath("CRW_1.CRW"))->readExif();
    QCOMPARE(qRound(1 / alone->get(ExifFields::exposureTime)), 50);
    QCOMPARE(alone->get(ExifFields::fNumber), 4.0);
    QCOMPARE(alone->get(ExifFields::originalDateTime), "2022:01:20 08:13:24");
}

void ReadersSamplesTest::findsTheLightThatACameraKeptNoRecordOf()
{
    const QString sound = QDir(TestSupport::samplesFolder()).filePath("canon-powershot-g2.crw");
    QFile file(sound);
    QVERIFY(file.open(QIODevice::ReadOnly));
    QByteArray bytes = file.readAll();
    const qsizetype record = bytes.lastIndexOf(QByteArray("\x2c\x10\0\1\0\0", 6)); // the white balance of the shot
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

    // The first cameras store the same presets as white levels, in a shorter record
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
    QVERIFY(file.resize(26'000'000)); // as large as if it contained its pixels
    const auto reader = CameraReaderFactory::createCameraReader(file.fileName());
    const auto exif = reader->readExif();
    QVERIFY2(exif && reader->problem().isEmpty(), qPrintable(reader->problem()));
    reader->setupFromExif(exif.get());
    QCOMPARE(reader->dataFormat, int(CameraReader::RawRgb));
    QVERIFY(std::abs(reader->temperature - 4650) < 50);
}

GLINTMARK_TEST(ReadersSamplesTest)
#include "ReadersSamplesTest.moc"
