#include "EngineAdapt/HDRImageReader.h"
#include "EngineAdapt/IURawDecoderObj.h"
#include "EngineAdapt/ImageConversion.h"
#include "base/HDRException.h"
#include "base/ProgressDelegate.h"
#include "io/MetaData.h"
#include "support/TestMain.h"

#include <QTemporaryDir>

#include <atomic>
#include <climits>

class PhotosSamplesTest : public QObject
{
    Q_OBJECT
private slots:
    void initTestCase()
    {
        qputenv("TZ", "JST-9"); // cameras store local time
        tzset();
        if (TestSupport::samplesFolder().isEmpty())
            QSKIP("no sample photographs");
    }

    void bracketsTellTheirExposure()
    {
        QList<double> times;
        for (int i = 1; i <= 3; ++i) {
            MetaData data;
            const QString path = TestSupport::samplesFolder() + QStringLiteral("/nikon-d5000-bracket-%1.dng").arg(i);
            QCOMPARE(IURawDecoderObj::GetRawEXIFData(path, nullptr, &data), int(RAW_OK));
            QVERIFY(data.make.startsWith("NIKON"));
            QVERIFY(data.dateTime.isValid() && data.isoSpeed > 0 && data.translatedExposureTime > 0);
            times << data.exposureTime;
        }
        QVERIFY(times[0] != times[1] && times[1] != times[2] && times[0] != times[2]);
        MetaData inJpeg;
        QCOMPARE(IURawDecoderObj::GetRawEXIFData(TestSupport::samplesFolder() + "/header-fuji-s5pro.raf", nullptr, &inJpeg), int(RAW_OK));
        QCOMPARE(inJpeg.exposureTime, 1 / 250.0);
        const ExifInfo older = HDRImageReader().read(TestSupport::samplesFolder() + "/canon-powershot-g2.crw").getEXIFInfo(); // has no EXIF data
        QCOMPARE((QStringList{older.dataTime, older.shutterSpeed, older.numberOfFStop, older.exposure, older.iso}).join(" | "), "2022-01-20 08:13:24 | 1/50 sec | f/4 | 0 EV | 50");
    }

    void oneRawFileGivesABracket()
    {
        const QString path = TestSupport::samplesFolder() + QStringLiteral("/nikon-d5000-bracket-1.dng");
        const QList<HDRImage> images = HDRImageReader::readExposures(path, {-1, 0, 1});
        const HDRImage single = HDRImageReader().read(path);
        QCOMPARE(images.size(), 3);
        QVERIFY(images[1].isHDRImage());
        QCOMPARE(images[1].brightnessMean(), single.brightnessMean());
        QCOMPARE(images[0].exposureValue(), -1);
        QVERIFY(images[0].brightnessMean() < images[1].brightnessMean() && images[1].brightnessMean() < images[2].brightnessMean());
        const double factors[] = {0.75, 1, 1.75};
        for (int i = 0; i < 3; ++i) {
            QCOMPARE(images[i].shutterSpeedEx() / single.shutterSpeedEx(), factors[i]);
            QCOMPARE(images[i].transltedExposureTime() / single.transltedExposureTime(), factors[i]);
        }
    }

    void rawPhotosHaveThumbnails()
    {
        // The camera's own picture. If it is too small, the thumbnail is made from the raw data.
        for (const auto &[name, told] : {std::pair("canon-eos-30d.cr2", QSize(1728, 1152)), {"nikon-d1.nef", QSize()}}) {
            const QString path = TestSupport::samplesFolder() + '/' + name;
            const HDRThumbnailImage thumbnail = HDRImageReader().readThumbnail(path, {90, 80});
            QVERIFY2(thumbnail.thumbnail.width() == 90 && std::abs(thumbnail.thumbnail.height() - 60) < 2, name);
            QVERIFY(thumbnail.dateTimeValue().isValid());
            QCOMPARE(thumbnail.getFilePath(), path);
            if (!told.isEmpty())
                QCOMPARE(thumbnail.imageSize(), told);
            const QImage whole = toPreview(HDRImageReader().read(path)).toQImage().scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
            const QImage small = thumbnail.thumbnail.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
            QVERIFY2(std::abs(qGray(whole.pixel(0, 0)) - qGray(small.pixel(0, 0))) < 60, name);
        }
        const QTemporaryDir folder; // some cameras use the ending of TIFF for raw files
        QVERIFY(QFile::copy(TestSupport::samplesFolder() + "/canon-powershot-g2.crw", folder.filePath("raw.tif")));
        QVERIFY(HDRImageReader().read(folder.filePath("raw.tif")).isHDRImage());
    }

    void aCancelEndsADecodeAtAnyMoment()
    {
        const QString path = TestSupport::samplesFolder() + QStringLiteral("/nikon-d5000-bracket-2.dng");
        struct Cancels : DefaultProgressDelegate
        {
            int at = INT_MAX;
            mutable std::atomic<int> questions = 0;
            bool testCancelled() const override { return ++questions >= at; }
        } whole;
        HDRImageReader().read(path, &whole);
        QVERIFY2(whole.questions >= 10, qPrintable(QString::number(whole.questions)));
        for (const int tenth : {1, 4, 7, 10}) {
            Cancels cancels;
            cancels.at = std::max(1, whole.questions * tenth / 10);
            QVERIFY_THROWS_EXCEPTION(CancellationException, HDRImageReader().read(path, &cancels));
        }
    }
};
GLINTMARK_TEST(PhotosSamplesTest)
#include "PhotosSamplesTest.moc"
