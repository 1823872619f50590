#include "support/TestMain.h"

#include "core/image/BImage.h"
#include "core/image/files/JpegStreams.h"
#include "core/values/BString.h"

#include <QDir>
#include <QTemporaryDir>

#include <random>

class JpegSamplesTest : public QObject
{
    Q_OBJECT
private slots:
    void initTestCase()
    {
        if (TestSupport::samplesFolder().isEmpty())
            QSKIP("no samples");
    }

    void damageIsNoticed()
    {
        const auto isDamaged = [](const QByteArray &jpeg) {
            JpegRowReader reader(reinterpret_cast<const uchar *>(jpeg.constData()), size_t(jpeg.size()), nullptr);
            const bool started = reader.open(8) && reader.start();
            std::vector<uchar> row(size_t(reader.width()) * 3);
            for (int y = 0; started && y < reader.height(); ++y)
                reader.readRow(row.data());
            return !reader.finish() || reader.isDamaged();
        };
        for (const char *name : {"canon-eos-350d.jpg", "pentax-ist-dl.jpg"}) { // the second has restart markers
            QFile sample(QDir(TestSupport::samplesFolder()).filePath(name));
            QVERIFY(sample.open(QIODevice::ReadOnly));
            const QByteArray content = sample.readAll();
            QVERIFY2(!isDamaged(content) && isDamaged(content.left(content.size() / 2)), name);
        }
        // Most damage inside the picture is only detected by the data that remains at the end
        QFile sample(QDir(TestSupport::samplesFolder()).filePath("orientation-6.jpg"));
        QVERIFY(sample.open(QIODevice::ReadOnly));
        QByteArray content = sample.readAll();
        QVERIFY(!isDamaged(content));
        QVERIFY(isDamaged(content.replace(content.size() / 2, 64, QByteArray(64, 'U'))));
    }

    void damagedJpegsNameTheFile()
    {
        const QDir samples(TestSupport::samplesFolder());
        std::mt19937 random(7);
        const QTemporaryDir folder;
        const QString path = folder.filePath(QStringLiteral("damaged.jpg"));
        for (const QString &name : samples.entryList({"exif-*.jpg", "*20.jpg"})) {
            QFile sample(samples.filePath(name));
            QVERIFY(sample.open(QIODevice::ReadOnly));
            const QByteArray content = sample.readAll();
            const std::unique_ptr<BImage> whole(BImage::loadJpegMemory(reinterpret_cast<const uchar *>(content.constData()),
                                                                       int(content.size()), 8, 1, 1, false, nullptr));
            QVERIFY(whole);
            for (int round = 0; round < 12; ++round) {
                QByteArray damaged = content;
                if (round < 5)
                    damaged.truncate(content.size() * round / 5 + round);
                else
                    for (int bits = 0; bits < 20; ++bits)
                        damaged[qsizetype(random() % (round < 9 ? 700 : damaged.size()))] ^= char(1 << random() % 8);
                QFile file(path);
                QVERIFY(file.open(QIODevice::WriteOnly) && file.write(damaged) == damaged.size());
                file.close();
                if (round < 5)
                    QTest::ignoreMessage(QtDebugMsg, QRegularExpression("BError: .*damaged\\.jpg: "));
                const std::unique_ptr<BImage> image(BImage::loadJpeg(path, 16, 1, 1, true, nullptr));
                QVERIFY(!image || image->width > 0);
            }
        }
    }
};
GLINTMARK_TEST(JpegSamplesTest)
#include "JpegSamplesTest.moc"
