#include "support/TestMain.h"

#include "core/image/BImage.h"
#include "core/plugins/PluginImage_0.h"
#include "core/values/BError.h"

#include <memory>

namespace {

quint16 &sample(const BImage &image, int x, int y, int c)
{
    return reinterpret_cast<quint16 *>(image.scanlines[y] + c * image.stripes[0]->planeBytes)[x * image.nextPixel16];
}

quint8 &byteSample(const BImage &image, int x, int y, int c)
{
    return (image.scanlines[y] + c * image.stripes[0]->planeBytes)[x * image.nextPixel];
}

int valueAt(int x, int y, int c) { return (x * 7 + y * 31 + c * 83 + 5) & 0xff; }

void paint(BImage &image)
{
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x)
            for (int c = 0; c < image.channels; ++c) {
                if (image.bytesPerChannel == 1)
                    byteSample(image, x, y, c) = quint8(valueAt(x, y, c));
                else
                    sample(image, x, y, c) = quint16(valueAt(x, y, c) * 256 + 77);
            }
}

}

class BImageTest : public QObject
{
    Q_OBJECT
private slots:
    void layout()
    {
        const BImage planar(1, 10, 10, 3, 2, true, 4);
        QCOMPARE(planar.rowBytes, 48);
        QCOMPARE(planar.planeBytes, 864);
        QCOMPARE(planar.originOffset, 200);
        QCOMPARE(planar.pixelBytes, 2592);
        QCOMPARE(planar.padLine(0), planar.scanlines[0] - 8);
        QCOMPARE(planar.padLine(4), planar.scanlines[9] - 8 + 4 * 48);
        QVERIFY(!planar.padLine(5) && !planar.padLine(-5));
        QCOMPARE(planar.proxy()->scanLine16(0), planar.data16 + 4 * 24 + 4);

        const BImage interleaved(1, 5, 3, 3, 1, false, 0);
        QCOMPARE(interleaved.rowBytes, 16);

        const BImage striped(3, 6, 10, 3, 2, true, 2);
        QCOMPARE(striped.rowsPerStripe, 4);
        QCOMPARE(striped.stripes[2]->firstRow, 8);
        QCOMPARE(striped.scanlines[9], striped.stripes[2]->scanlines[1]);
        QCOMPARE(striped.scanlines[10], striped.scanlines[9]);
    }

    void refusesImpossibleSizes()
    {
        QVERIFY_THROWS_EXCEPTION(BError, BImage(1, 65000, 65000, 3, 2, true, 16));
        QVERIFY_THROWS_EXCEPTION(BError, BImage(1, 0, 10, 3, 2, true, 16));
        QVERIFY_THROWS_EXCEPTION(BError, BImage(11, 10, 10, 3, 2, true, 0));
    }

    void copyConverts_data()
    {
        QTest::addColumn<int>("channels");
        QTest::addColumn<int>("fromBytes");
        QTest::addColumn<bool>("fromPlanar");
        QTest::addColumn<int>("toBytes");
        QTest::addColumn<bool>("toPlanar");
        QTest::addColumn<bool>("works");
        QTest::newRow("same planar") << 3 << 2 << true << 2 << true << true;
        QTest::newRow("same interleaved") << 3 << 2 << false << 2 << false << true;
        QTest::newRow("planar to bytes") << 3 << 2 << true << 1 << false << true;
        QTest::newRow("interleaved to bytes") << 3 << 2 << false << 1 << false << true;
        QTest::newRow("interleave") << 3 << 2 << true << 2 << false << true;
        QTest::newRow("separate") << 3 << 2 << false << 2 << true << true;
        QTest::newRow("planar bytes widen") << 3 << 1 << true << 2 << true << true;
        QTest::newRow("interleaved bytes widen") << 3 << 1 << false << 2 << true << true;
        QTest::newRow("grey widens") << 1 << 1 << true << 2 << true << true;
        QTest::newRow("grey narrows") << 1 << 2 << true << 1 << true << true;
        QTest::newRow("unknown pair") << 3 << 1 << false << 1 << true << false;
    }
    void copyConverts()
    {
        QFETCH(int, channels);
        QFETCH(int, fromBytes);
        QFETCH(bool, fromPlanar);
        QFETCH(int, toBytes);
        QFETCH(bool, toPlanar);
        QFETCH(bool, works);
        BImage from(1, 37, 9, channels, fromBytes, fromPlanar, 3);
        from.clear(0x1111, 0x1111, 0x1111);
        paint(from);
        BImage to(1, 37, 9, channels, toBytes, toPlanar, 3);
        to.clear(0x2222, 0x2222, 0x2222);
        QCOMPARE(to.copy(&from), works);
        for (int y = 0; y < 9; ++y)
            for (int x = 0; x < 37; ++x)
                for (int c = 0; c < channels; ++c) {
                    const int value = works ? valueAt(x, y, c) : 0x22;
                    const int low = !works ? 0x22 : fromBytes == 2 ? 77 : 0;
                    if (toBytes == 1)
                        QCOMPARE(int(byteSample(to, x, y, c)), value);
                    else
                        QCOMPARE(int(sample(to, x, y, c)), value * 256 + low);
                }
        if (works)
            QCOMPARE(int(to.padLine(-3)[0]), toBytes == 1 || fromBytes == 2 ? 0x11 : 0);
    }

    void copyCutsFromLargerImages()
    {
        BImage large(1, 28, 18, 3, 2, true, 4);
        large.clear(1, 2, 3);
        paint(large);
        BImage small(1, 20, 10, 3, 2, true, 2);
        QVERIFY(small.copy(&large));
        QCOMPARE(sample(small, 19, 9, 2), sample(large, 19, 9, 2));
        QCOMPARE(sample(small, 21, 9, 1), sample(large, 21, 9, 1)); // the padding contains the surrounding pixels
        QCOMPARE(sample(small, -2, 3, 1), quint16(2));
        QVERIFY(!large.copy(&small));
    }

    void stripesHoldTheSamePicture()
    {
        BImage whole(1, 40, 23, 3, 2, true, 16);
        whole.clear(9, 9, 9);
        paint(whole);
        const std::unique_ptr<BImage> striped(BImage::getBImage(&whole, 4, 2, true));
        const std::unique_ptr<BImage> back(BImage::getBImage(striped.get(), 1, 2, true));
        for (int y = 0; y < 23; ++y)
            for (int x = 0; x < 40; ++x)
                QCOMPARE(sample(*back, x, y, 1), sample(whole, x, y, 1));
        // The padding of a stripe contains its surroundings in the picture.
        const BImage *second = striped->stripes[1];
        QCOMPARE(second->padLine16(-2)[16 + 5], sample(whole, 5, second->firstRow - 2, 0));

        BImage part(1, 8, 5, 3, 2, true, 0);
        part.copyPlanarWithRect(whole, QRect(3, 2, 8, 5), 0);
        QCOMPARE(sample(part, 7, 4, 2), sample(whole, 10, 6, 2));
    }

    void clippingWarning_data()
    {
        QTest::addColumn<QList<int>>("before");
        QTest::addColumn<QList<int>>("after");
        QTest::newRow("white") << QList{250 << 8, 250 << 8, 250 << 8} << QList{0, 0, 0x8000};
        QTest::newRow("red only") << QList{250 << 8, 100 << 8, 100 << 8} << QList{0, 100 << 8, 100 << 8};
        QTest::newRow("black") << QList{5 << 8, 5 << 8, 5 << 8} << QList{0x8000, 0, 0};
        QTest::newRow("no red") << QList{5 << 8, 100 << 8, 250 << 8} << QList{0xff00, 100 << 8, 0};
        QTest::newRow("at the limits") << QList{16 << 8, 240 << 8, 100 << 8} << QList{16 << 8, 240 << 8, 100 << 8};
    }
    void clippingWarning()
    {
        QFETCH(QList<int>, before);
        QFETCH(QList<int>, after);
        for (const bool planar : {true, false}) {
            BImage image(1, 3, 2, 3, 2, planar, 1);
            for (int c = 0; c < 3; ++c)
                sample(image, 2, 1, c) = quint16(before[c]);
            image.warnImage(16 << 8, 240 << 8);
            for (int c = 0; c < 3; ++c)
                QCOMPARE(int(sample(image, 2, 1, c)), after[c]);
        }
    }
};
GLINTMARK_TEST(BImageTest)
#include "BImageTest.moc"
