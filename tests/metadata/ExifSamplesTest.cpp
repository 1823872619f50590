#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "metadata/ExifList.h"
#include "metadata/Tables.h"
#include "options/list/OptionList.h"
#include "support/TestMain.h"

#include <QDir>

namespace {
// The values read by exiftool 12, without maker notes and embedded
// pictures. 0 and empty texts stand for missing values.
struct PhotoFacts
{
    const char *file;
    const char *make, *software, *taken;
    double exposureTime, fNumber, focalLength, bias;
    int iso, orientation, flash, metering;
    const char *lens = "", *copyright = "", *keywords = "", *subSecond = "";
    double latitude = 0, longitude = 0, altitude = 0;
    const char *gpsTime = "";
};
}

/// Compares the metadata of real files with the values that another program reads.
class ExifSamplesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        if (TestSupport::samplesFolder().isEmpty())
            QSKIP("no samples");
        buildTables();
    }
    void agrees_data();
    void agrees();
};

void ExifSamplesTest::agrees_data()
{
    static const PhotoFacts photos[] = {
        {"canon-eos-30d.cr2", "Canon", "", "2009:07:21 13:03:20", 1 / 400., 22, 22, 0, 640, 1, 16, 6, "EF-S18-55mm f/3.5-5.6"},
        {"canon-eos-350d.jpg", "Canon", "", "2020:03:05 09:41:42", 1 / 50., 4.5, 35, 0, 100, 1, 16, 5},
        {"exif-canon-70d-sigma.jpg", "Canon", "", "2020:09:21 10:58:07", 1 / 30., 1.8, 25, 2 / 3., 640, 1, 16, 5, "18-35mm",
         "(c) Leonardo Brondani Schenkel. All rights reserved.", "", "00"},
        {"exif-sony-slt-a58.jpg", "SONY", "SLT-A58 v1.00", "2013:04:05 11:18:36", 0.1, 8, 70, 0, 100, 1, 16, 5, "24-70mm F2.8 ZA SSM"},
        {"fuji-s2pro-gps-angel.jpg", "FUJIFILM", "Adobe Photoshop 7.0", "2002:09:01 12:03:56", 0.05812237484, 0.2001953125, 2.400390625,
         -0.99, 0, 1, 0, 5, "", "FreeFoto.com", "The Gateshead Angel", "", 54.9135, 1.58883333, 0, "11:03:52"},
        {"nikon-d1.nef", "NIKON CORPORATION", "Ver.1.05", "2000:11:19 13:01:50", 1 / 250., 7.6, 20, 0, 200, 1, 0, 5, "",
         "Copyright,NIKON CORPORATION,1999", "", "24"},
        {"nikon-d5000-bracket-1.dng", "NIKON CORPORATION", "Ver.1.00", "2014:03:09 13:25:51", 1 / 640., 6.3, 24, 0, 200, 1, 0, 5},
        {"sony-hx5v-gps.jpg", "SONY", "", "2010:05:15 17:12:05", 1 / 250., 3.5, 4.25, 0, 125, 1, 16, 5, "", "", "", "", 51.778615,
         8.365638056, 93.3, "15:12:07"},
        {"header-fuji-s5pro.raf", "FUJIFILM", "Digital Camera FinePix S5Pro   Ver1.06", "2007:05:22 13:58:30", 1 / 250., 8, 70, 0, 100, 1,
         16, 5},
        {"header-minolta-dimage-a2.mrw", "Konica Minolta Camera, Inc.", "DiMAGE A2 Ver.1.12", "2004:11:18 23:14:58", 0.2, 2.8, 7.203125, 0,
         64, 1, 16, 0},
        {"header-panasonic-lx3.rw2", "Panasonic", "", "2008:08:06 15:21:56", 1 / 250., 4, 5.1, 0, 80, 1, 16, 5},
        {"header-sony-zv-e10.arw", "SONY", "ZV-E10 v1.00", "2021:07:24 14:23:06", 1 / 160., 18, 29, 0, 100, 6, 16, 5,
         "E PZ 16-50mm F3.5-5.6 OSS", "", "", "583"},
    };
    QTest::addColumn<const PhotoFacts *>("photo");
    for (const PhotoFacts &photo : photos)
        QTest::newRow(photo.file) << &photo;
}

void ExifSamplesTest::agrees()
{
    QFETCH(const PhotoFacts *, photo);
    const auto reader = CameraReaderFactory::createCameraReader(QDir(TestSupport::samplesFolder()).filePath(photo->file));
    const std::unique_ptr<ExifList> exif = reader->readExif();
    QVERIFY(exif);
    const auto degrees = [&](const char *name) {
        bool found = false;
        const auto parts = exif->getVariant(exif->idFromName(name, 0), 0, found).value<float2Array>();
        return found ? parts.get(0, 0) + (parts.rows() > 1 ? parts.get(0, 1) / 60 + parts.get(0, 2) / 3600 : 0) : 0;
    };
    const std::pair<const char *, double> numbers[] = {
        {"TIFFTAG_EXPOSEURETIME", photo->exposureTime}, {"TIFFTAG_FNUMBER", photo->fNumber}, {"TIFFTAG_FOCALLENGTH", photo->focalLength},
        {"TIFFTAG_EXPOSUREBIAS", photo->bias}};
    for (const auto &[name, value] : numbers)
        QVERIFY2(qAbs(exif->getDouble(name) - value) < 1e-6, qPrintable(QStringLiteral("%1 %2").arg(name).arg(exif->getDouble(name), 0, 'g', 9)));
    const std::pair<const char *, int> integers[] = {{"TIFFTAG_ISO", photo->iso}, {"TIFFTAG_ORIENTATION", photo->orientation},
                                                     {"TIFFTAG_FLASH", photo->flash}, {"TIFFTAG_METERINGMODE", photo->metering}};
    for (const auto &[name, value] : integers)
        QVERIFY2(exif->getInt(name) == value, qPrintable(QStringLiteral("%1 %2").arg(name).arg(exif->getInt(name))));
    const std::pair<const char *, const char *> texts[] = {
        {"TIFFTAG_MAKE", photo->make}, {"TIFFTAG_SOFTWARE", photo->software}, {"TIFFTAG_ORIGINALDATETIME", photo->taken},
        {"TIFFTAG_LENS", photo->lens}, {"TIFFTAG_COPYRIGHT", photo->copyright}, {"subject", photo->keywords},
        {"GPSTimeStamp", photo->gpsTime}};
    for (const auto &[name, value] : texts)
        QVERIFY2(exif->getString(name) == QLatin1String(value), qPrintable(QString(name) + u' ' + exif->getString(name)));
    if (*photo->subSecond)
        QCOMPARE(exif->getString("TIFFTAG_SUBSECTIMEORIGINAL"), photo->subSecond);
    QVERIFY(qAbs(degrees("GPSLatitude") - photo->latitude) < 1e-6);
    QVERIFY(qAbs(degrees("GPSLongitude") - photo->longitude) < 1e-6);
    QVERIFY(qAbs(degrees("GPSAltitude") - photo->altitude) < 1e-5);
}

GLINTMARK_TEST(ExifSamplesTest)
#include "ExifSamplesTest.moc"
