/*
 * Compares what identify() finds in real files with a table of expected texts. Each row names a
 * file in the sample folder, and told() puts the whole result into one line, which must match
 * exactly. A change in identification and a change in the wording of told() therefore both make
 * rows fail. The pictures themselves are never unpacked, so the rows say nothing about decoding.
 */
#include "Told.h"
#include "support/TestMain.h"

using namespace rawdecoder;

/// Everything that identification finds in real photos, as reported by this decoder when the table was created. For ten
/// of them, camera, picture, pattern, white balance, white level, exposure and time agree with another tool.
class IdentifySamplesTest : public QObject
{
    Q_OBJECT
private slots:
    // Qt Test calls this function before the test of the same name and then runs that test once
    // for each row. A failure in one file therefore doesn't hide the results of the others.
    void tellsWhatTheCamerasWrote_data()
    {
        QTest::addColumn<QString>("expected");
        // In the texts, the picture comes first, then its place in the stored frame. For the first
        // file, 3522 columns at 74 fill a width of 3596, and 2348 rows at 12 fill a height of
        // 2360. Fractions have at most six significant digits, so smaller differences go
        // unnoticed. A result can also be a refusal, as for the lossy DNG, and this has to stay
        // the same too.
        static constexpr std::pair<const char *, const char *> files[] = {
            {"canon-eos-30d.cr2",
             "Canon EOS 30D: 3522 x 2348 at 74 12 of 3596 x 2360, 12 lossless JPEG, from 751441, shows 10 7 3504 2336, samples 2, blacks 127 128 128 127, usual black 127, white 3398, XYZ 6257 1904, sRGB 1.85 -0.299, daylight 2.19527 0.931093 1.25845 0, slices 1 1798 1798, small pictures by 2052 1024 1574 1024, codes at 2574 0, balance 2226 1024 1485 1024, ISO 640, s 0.00249999, f 22, mm 22, camera 2147484212, thumbnail 83355 373174 of 1728 x 1152, also \"Firmware 1.0.5\", letters of a name 7, 2009-07-21 13:03:20"},
            {"canon-powershot-g2.crw",
             "Canon PowerShot G2: 2312 x 1720 at 12 6 of 2376 x 1728, 12 Canon, from 26, shows 20 8 2272 1704, white 1023, XYZ 9087 2819, sRGB 1.544 -0.374, daylight 2.0826 0.929208 1.09614 0, codes of kind 1, balance 1687 1036 1655 1036, presets 20 1687 1655, ISO 50, s 0.0198289, f 4, mm 7, number 1030304, camera 17825792, thumbnail 2712878 27980 of 640 x 480, 2022-01-20 08:13:24"},
            {"nikon-d1.nef",
             "Nikon D1: 2012 x 1324, bggr, 12 packed, big-endian, from 59642, XYZ 16772 3494, sRGB 1.528 -0.249, daylight 1.12562 0.941079 0.896457 0, balance 0.960152 1 1.04101 0, ISO 200, s 0.004, f 7.6, mm 20, thumbnail 1280 57600 of 160 x 120, kind 1 0, of \"                               \", 2000-11-19 13:01:50"},
            {"nikon-d5000-bracket-1.dng",
             "Nikon D5000: 4310 x 2868, gbrg, 16 DNG, lossless JPEG, from 677728, cells 2 2 0 0, white 3840, XYZ 7309 2826, sRGB 1.827 -0.325, daylight 2.00851 0.925194 1.07605 0, balance 1.73437 1 1.39453 0, ISO 200, s 0.0015625, f 6.3, mm 24, number 16201, thumbnail 400420 277307 of 1280 x 850, 2014-03-09 13:25:51"},
            {"nikon-d5000-bracket-3.dng",
             "Nikon D5000: 4310 x 2868, gbrg, 16 DNG, lossless JPEG, from 516052, cells 2 2 0 0, white 3840, XYZ 7309 2826, sRGB 1.827 -0.325, daylight 2.00851 0.925194 1.07605 0, balance 1.73437 1 1.39453 0, ISO 200, s 0.025, f 6.3, mm 24, number 16202, thumbnail 363364 152687 of 1280 x 850, 2014-03-09 13:25:51"},
            {"kodak-dc120.kdc",
             "Kodak DC120: 848 x 976 at 0 0 of 1280 x 976, grbg, 8 DC120, big-endian, from 15680, aspect 1.53459, XYZ 0 0, sRGB 1.482 -0.215, s 0.00376, f 3.7, mm 37, number 1, thumbnail 1280 14400 of 80 x 60, kind 1 0, of \"P003910\", 1994-01-02 15:54:58"},
            {"kodak-dc50.kdc",
             "Kodak DC50: 768 x 512, grbg, 8 RADC, big-endian, from 19712, XYZ 0 0, sRGB 1.813 -0.417, s 0.03019, f 2.5, mm 37, number 12, thumbnail 1280 18432 of 96 x 64, kind 1 0, of \"DC0012L\", 1994-01-01 14:40:06"},
            {"header-canon-350d.cr2",
             "Canon EOS 350D DIGITAL, balance 2002 1185 2364 1187, ISO 400, s 0.0666667, f 8, mm 55, camera 2147484041, thumbnail 8680 26 of 1536 x 1024, also \"Firmware 1.0.2\", letters of a name 7, 2005-08-03 18:59:18"},
            {"header-nikon-d70.nef",
             "Nikon D70: 3039 x 2014 at 0 0 of 3040 x 2014, bggr, 12 Nikon, from 1376, XYZ 7732 783, sRGB 1.531 -0.28, daylight 2.45827 0.928173 1.25832 0, codes at 2382 0, balance 478 265 493 265, ISO 200, s 0.05, f 3.5, mm 18, thumbnail 6170 18 of 160 x 106, kind 1 0, profile 490 492, 2004-06-09 16:02:35"},
            {"header-minolta-dimage-a2.mrw",
             "Minolta DiMAGE A2: 3272 x 2456, 12 packed, big-endian, from 2580, white 3965, XYZ 9097 981, sRGB 1.516 -0.329, daylight 2.09475 0.9225 1.17442 0, balance 438 256 509 256, ISO 64, s 0.2, f 2.8, mm 7.20313, thumbnail 2130 26, of \"KONICA MINOLTA DIGITAL CAMERA\", 2004-11-18 23:14:58"},
            {"header-panasonic-lx3.rw2",
             "Panasonic DMC-LX3: 3648 x 2736 at 8 6 of 3724 x 2754, bggr, 12 Panasonic, form 8200, from 12322, blacks 15 15 15 15, usual black 15, white 3971, XYZ 8128 2568, sRGB 1.586 -0.554, daylight 2.30193 0.915881 1.33384 0, zeros are dead 1, balance 570 263 438 0, ISO 80, s 0.004, f 4, mm 5.1, thumbnail 1536 10785 of 8 x 8, 2008-08-06 15:21:56"},
            {"header-pentax-k3ii.pef",
             "Pentax K-3 II: 6080 x 4032, 14 Pentax, from 159648, blacks 1 1 1 1, usual black 1, white 16317, XYZ 7415 2157, sRGB 1.67 -0.468, daylight 2.37494 0.927732 1.22598 0, small pictures by 896 11 0 0, codes at 12210 0, balance 19200 8192 11584 8192, ISO 100, s 0.025, f 7.1, mm 50, thumbnail 153088 6540 of 160 x 120, letters of a name 29, 2021-02-05 10:56:53"},
            {"header-fuji-s5pro.raf",
             "Fujifilm S5Pro: 3584 x 3583 at 32 2 of 4352 x 1444, gbrg, 12 words, from 38408, diagonal 2144 0, white 15872, XYZ 12300 2448, sRGB 1.299 -0.212, daylight 1.93766 0.938701 1.06198 0, balance 601 384 515 384, ISO 100, s 0.00390625, f 8, mm 70, thumbnail 2704 9362 of 160 x 120, 2007-05-22 13:58:30"},
            {"header-sony-a330.arw",
             "Sony DSLR-A330: 3880 x 2608, 12 ARW, from 688128, curve 100 15700, XYZ 9847 595, sRGB 1.553 -0.233, daylight 1.90234 0.934243 1.30722 0, balance 1800 1024 1584 1024, ISO 100, s 0.00625, f 4.5, mm 100, thumbnail 32770 3598 of 160 x 120, of \"SONY DSC\", 2009-11-13 13:33:25"},
            {"header-sony-zv-e10.arw",
             "Sony ZV-E10, balance 2760 1024 1960 1024, turned 6, ISO 100, s 0.00625, f 18, mm 29, thumbnail 43302 9461 of 160 x 120, of \"                               \", 2021-07-24 14:23:06"},
            {"canon-eos-6d-lossy.dng",
             "Canon EOS 6D: no lossy DNG"},
            {"canon-eos-350d.jpg",
             "Canon EOS DIGITAL REBEL XT, balance 1946 1016 1725 1022, ISO 100, s 0.0199999, f 4.49999, mm 35, camera 2147484041, thumbnail 9728 6905 of 160 x 120, also \"Firmware 1.0.3\", letters of a name 7, 2020-03-05 09:41:42"},
        };
        // The file name becomes the tag of the row. It has to match the name in the folder
        // exactly, because the test builds its path from it.
        for (const auto &[file, expected] : files)
            QTest::newRow(file) << QString(expected);
    }
    void tellsWhatTheCamerasWrote()
    {
        // The folder is looked up here and not when the table is filled, so the rows exist even
        // without photographs.
        const QString folder = TestSupport::samplesFolder();
        // Skipping ends only the current row. Without a folder, each row is reported as skipped
        // instead of failed.
        if (folder.isEmpty())
            QSKIP("the sample photographs aren't here");
        // The source is kept in a variable because identify() reads from it by reference. It has
        // to stay open until the text is complete.
        const auto source = ByteSource::openFile((folder + '/' + QTest::currentDataTag()).toStdString());
        // QTEST fetches the column with this name and compares it with the result. It needs the
        // same type on both sides, which is why the table stores QString.
        QTEST(told(identify(*source)), "expected");
    }
};

// The class is defined in a source file, so the code that moc generates for it has to be included
// after the definition.
GLINTMARK_TEST(IdentifySamplesTest)
#include "IdentifySamplesTest.moc"
