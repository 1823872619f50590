#include "EngineAdapt/HDRImageReader.h"
#include "EngineAdapt/IURawDecoderObj.h"
#include "base/HDRException.h"
#include "base/ProgressDelegate.h"
#include "io/MetaData.h"
#include "support/TestMain.h"

#include <QElapsedTimer>

#include <thread>

class PhotosSamplesTest : public QObject
{
    Q_OBJECT
private slots:
    void initTestCase()
    {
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
    }

    void oneRawFileGivesABracket()
    {
        const QString path = TestSupport::samplesFolder() + QStringLiteral("/nikon-d5000-bracket-1.dng");
        const QList<HDRImage> images = HDRImageReader::readExposures(path, {-1, 0, 1});
        const HDRImage single = HDRImageReader().read(path);
        QCOMPARE(images.size(), 3);
        QVERIFY(images[1].isHDRImage());
        QCOMPARE(images[1].brightnessMean(), single.brightnessMean());
        QCOMPARE(images[1].shutterSpeedEx(), single.shutterSpeedEx());
        QCOMPARE(images[0].exposureValue(), -1);
        QVERIFY(images[0].brightnessMean() < images[1].brightnessMean() && images[1].brightnessMean() < images[2].brightnessMean());
        QCOMPARE(images[0].shutterSpeedEx() / single.shutterSpeedEx(), 0.75);
        QCOMPARE(images[2].shutterSpeedEx() / single.shutterSpeedEx(), 1.75);
    }

    void aCancelEndsADecodeAtAnyMoment()
    {
        const QString path = TestSupport::samplesFolder() + QStringLiteral("/nikon-d5000-bracket-2.dng");
        QElapsedTimer timer;
        timer.start();
        HDRImageReader().read(path);
        const qint64 whole = timer.elapsed();
        for (const double place : {0.1, 0.4, 0.7}) {
            DefaultProgressDelegate delegate;
            std::thread user([&] {
                std::this_thread::sleep_for(std::chrono::milliseconds(int(double(whole) * place)));
                delegate.cancel();
            });
            bool cancelled = false;
            try {
                HDRImageReader().read(path, &delegate);
            } catch (const CancellationException &) {
                cancelled = true;
            }
            user.join();
            QVERIFY(cancelled);
        }
    }
};
GLINTMARK_TEST(PhotosSamplesTest)
#include "PhotosSamplesTest.moc"
