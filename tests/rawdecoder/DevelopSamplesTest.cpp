/*
 * Develops real photographs from unpack() through develop() to deliver(), and judges the pictures
 * by their size and by their likeness to the preview stored in the same file. A second test
 * develops six files one after another, then on one thread per file, and expects identical pixels.
 * Both tests go through pictureOf(), which turns the delivered rows into an 8-bit image.
 * initTestCase() has to find the sample folder first, because the paths start with m_samples;
 * without a folder, the whole class is skipped.
 */
#include "rawdecoder/develop/Delivery.h"
#include "rawdecoder/develop/Develop.h"
#include "rawdecoder/frame/Thumbnail.h"
#include "rawdecoder/loaders/Unpack.h"
#include "support/Likeness.h"
#include "support/TestMain.h"

#include <QImage>
#include <QTransform>

#include <thread>

using namespace rawdecoder;

namespace {

QImage pictureOf(const RawFrame &frame, const DevelopSettings &settings = {})
{
    const Developed developed = rawdecoder::develop(frame, settings);
    // deliver() turns the picture by the same flip, so the image must have the size of the turned
    // picture. With the unturned size, rows and lines of an upright photo wouldn't match.
    const PictureSize size = deliveredSize(developed, frame.flip);
    QImage image(size.width, size.height, QImage::Format_RGB888);
    deliver(developed, {.brightness = 2, .flip = frame.flip}, [&](int y, const std::uint16_t *row) {
        // QImage pads its lines to a multiple of four bytes, so each line is looked up by its
        // number. A width of 4310 needs 12930 bytes but takes up 12932.
        uchar *line = image.scanLine(y);
        for (int i = 0; i < 3 * size.width; ++i)
            line[i] = uchar(row[i] >> 8);
        return true;
    });
    return image;
}

QImage preview(const QString &path, int flip)
{
    const auto source = ByteSource::openFile(path.toStdString());
    const Thumbnail thumbnail = readThumbnail(*source, identify(*source));
    // fromData() decodes into memory of its own, while the other constructor only borrows the
    // bytes. copy() is needed because thumbnail is destroyed on return.
    QImage image = thumbnail.jpeg ? QImage::fromData(thumbnail.bytes.data(), int(thumbnail.bytes.size()))
                                  : QImage(thumbnail.bytes.data(), thumbnail.width, thumbnail.height, 3 * thumbnail.width, QImage::Format_RGB888).copy();
    // Cameras store previews without rotation.
    return flip ? image.transformed(QTransform().rotate(flip == 3 ? 180 : flip == 5 ? 270 : 90)) : image;
}

}

/// Develops real files. If GLINTMARK_PICTURES is a folder, the pictures are saved there.
class DevelopSamplesTest : public QObject
{
    Q_OBJECT
private slots:
    void initTestCase()
    {
        m_samples = TestSupport::samplesFolder();
        if (m_samples.isEmpty())
            QSKIP("no sample photographs here");
    }

    // Correlation is a lower limit and cast an upper one. A correlation of 0 ends the test after
    // the size check, so a limit of 9.0 beside it is never applied.
    void looksLikeThePreview_data()
    {
        QTest::addColumn<QSize>("size");
        QTest::addColumn<double>("correlation");
        QTest::addColumn<double>("cast");
        QTest::newRow("nikon-d5000-bracket-1.dng") << QSize(4310, 2868) << 0.95 << 0.35;
        QTest::newRow("nikon-d5000-bracket-2.dng") << QSize(4310, 2868) << 0.9 << 0.5;
        QTest::newRow("nikon-d5000-bracket-3.dng") << QSize(4310, 2868) << 0.8 << 0.5;
        QTest::newRow("canon-eos-30d.cr2") << QSize(3522, 2348) << 0.95 << 0.35;
        QTest::newRow("nikon-d1.nef") << QSize(2012, 1324) << 0.85 << 0.5;
        QTest::newRow("canon-powershot-g2.crw") << QSize(2312, 1720) << 0.85 << 0.5;
        // The width counts square pixels: 848 samples with an aspect of 1.53459 give 1301.
        QTest::newRow("kodak-dc120.kdc") << QSize(1301, 976) << 0.0 << 9.0;
        QTest::newRow("kodak-dc50.kdc") << QSize(768, 512) << 0.0 << 9.0;
    }

    void looksLikeThePreview()
    {
        QFETCH(QSize, size);
        QFETCH(double, correlation);
        QFETCH(double, cast);
        const QString name = QTest::currentDataTag();
        const QString path = m_samples + '/' + name;
        const RawFrame frame = unpack(path.toStdString());
        QCOMPARE(frame.dataErrors, 0);
        const QImage picture = pictureOf(frame);
        const QString folder = qEnvironmentVariable("GLINTMARK_PICTURES");
        if (!folder.isEmpty())
            picture.save(folder + '/' + name + ".png");
        QCOMPARE(picture.size(), size);
        if (correlation == 0)
            return;
        QImage small = preview(path, frame.flip);
        QVERIFY(!small.isNull());
        // Some previews have black bars because of a different aspect ratio.
        const QSize filled = picture.size().scaled(small.size(), Qt::KeepAspectRatio);
        // A 2012 x 1324 picture fits into a 160 x 120 preview as 160 x 105. This is below the
        // limit of 108, so 7 lines are cut off at the top and 105 are kept.
        if (filled.height() < small.height() * 9 / 10)
            small = small.copy((small.width() - filled.width()) / 2, (small.height() - filled.height()) / 2, filled.width(), filled.height());
        if (!folder.isEmpty())
            small.save(folder + '/' + name + ".preview.png");
        const Likeness likeness = compare(picture, small);
        const QByteArray found = QStringLiteral("correlation %1, %2 stops, cast %3").arg(likeness.correlation).arg(likeness.stops).arg(likeness.cast).toUtf8();
        qInfo("%s", found.constData());
        QVERIFY2(likeness.correlation > correlation && qAbs(likeness.stops) < 1 && likeness.cast < cast, found);
    }

    /// Files that are developed on several threads give the same results as one at a time.
    void developsFilesSideBySide()
    {
        const QStringList names = {"nikon-d1.nef", "canon-eos-30d.cr2", "canon-powershot-g2.crw", "kodak-dc120.kdc", "kodak-dc50.kdc", "nikon-d5000-bracket-2.dng"};
        const auto half = [&](const QString &name) { return pictureOf(unpack((m_samples + '/' + name).toStdString()), {.halfSize = true}); };
        QList<QImage> alone;
        for (const QString &name : names)
            alone << half(name);
        // The vector has its full length before the threads start, so each thread writes to an
        // element of its own and nothing is moved. The index is captured by value because the loop
        // goes on while they run.
        std::vector<QImage> together(names.size());
        std::vector<std::thread> threads;
        for (int i = 0; i < names.size(); ++i)
            threads.emplace_back([&, i] { together[i] = half(names[i]); });
        for (std::thread &thread : threads)
            thread.join();
        for (int i = 0; i < names.size(); ++i)
            QVERIFY2(together[i] == alone[i], qPrintable(names[i]));
    }

private:
    QString m_samples;
};
GLINTMARK_TEST(DevelopSamplesTest)
#include "DevelopSamplesTest.moc"
