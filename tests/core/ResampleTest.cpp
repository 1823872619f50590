#include "support/TestMain.h"

#include "core/image/BImage.h"

#include <cmath>
#include <numbers>

class ResampleTest : public QObject
{
    Q_OBJECT

    static quint16 &at(const BImage &image, int x, int y, int plane = 0)
    {
        return reinterpret_cast<quint16 *>(image.scanlines[y] + plane * image.stripes[0]->planeBytes)[x];
    }

    static std::unique_ptr<BImage> numbered(int width, int height, int stripes = 1)
    {
        auto image = std::make_unique<BImage>(stripes, width, height, 3, 2, true, 4);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                for (int plane = 0; plane < 3; ++plane)
                    at(*image, x, y, plane) = quint16(100 * y + 10 * x + plane);
        return image;
    }

private slots:
    void reducesByAveraging()
    {
        const auto source = numbered(12, 9);
        BImage third(1, 4, 3, 3, 2, true, 4);
        QRect all;
        QCOMPARE(third.scale(source.get(), all), 1);
        QCOMPARE(all, QRect(0, 0, 12, 9));
        QCOMPARE(int(at(third, 0, 0, 1)), 111); // the middle of each 3 x 3
        QCOMPARE(int(at(third, 3, 2, 2)), 802);

        // 5 to 2: a sample covers two and a half.
        BImage odd(1, 5, 4, 3, 2, true, 4), small(1, 2, 2, 3, 2, true, 4);
        odd.clear(0, 0, 0);
        for (int y = 0; y < 4; ++y)
            at(odd, 2, y) = 1000;
        all = QRect();
        small.scale(&odd, all);
        QCOMPARE(int(at(small, 0, 0)), 200);
        QCOMPARE(int(at(small, 1, 1)), 200);
    }

    void enlargesLinearly()
    {
        const auto source = numbered(10, 10);
        BImage twice(1, 8, 8, 3, 2, true, 4);
        QRect part(2, 3, 4, 4);
        twice.scale(source.get(), part);
        QCOMPARE(int(at(twice, 0, 0)), 320);           // the edge repeats
        QCOMPARE(int(at(twice, 3, 4)), 3 * 100 + 175 + 20 + 13); // rounded up from 12.5
        BImage bytes(1, 8, 8, 3, 1, false, 4);
        QCOMPARE(bytes.scale(source.get(), part), 1);
        QCOMPARE(int(bytes.scanlines[7][0]), (600 + 20) >> 8);
        BImage fromBytes(1, 4, 4, 3, 2, true, 4);
        QRect all;
        QCOMPARE(fromBytes.scale(&bytes, all), 1);
        QCOMPARE(int(at(fromBytes, 0, 3)), 512);
        QRect outside(5, 5, 10, 10);
        twice.scale(source.get(), outside);
        QCOMPARE(int(at(twice, 0, 0)), 320);
    }

    void sameSizeCopies()
    {
        const auto source = numbered(30, 20);
        BImage same(1, 30, 20, 3, 2, true, 4);
        QRect all;
        same.scale(source.get(), all);
        QCOMPARE(int(at(same, 29, 19, 2)), 2192);
    }

    void quarterTurns()
    {
        for (const int stripes : {1, 3}) {
            const auto source = numbered(70, 40, stripes);
            BImage upright(stripes, 40, 70, 3, 2, true, 4), turned(stripes, 70, 40, 3, 2, true, 4);
            upright.clear(7, 7, 7);
            for (const int nothing : {0, 4, -1, -2})
                QCOMPARE(upright.rotate(source.get(), nothing, -1), 1);
            QCOMPARE(int(at(upright, 3, 3)), 7);

            QCOMPARE(upright.rotate(source.get(), 5, -1), 1);
            for (int y = 0; y < 70; ++y)
                for (int x = 0; x < 40; ++x)
                    QCOMPARE(at(upright, x, y, 1), at(*source, 69 - y, x, 1));
            for (int stripe = 0; stripe < stripes; ++stripe)
                upright.rotate(source.get(), 3, stripe);
            for (int y = 0; y < 70; ++y)
                for (int x = 0; x < 40; ++x)
                    QCOMPARE(at(upright, x, y, 2), at(*source, y, 39 - x, 2));
            for (int stripe = 0; stripe < stripes; ++stripe)
                turned.rotate(source.get(), 2, stripe);
            QCOMPARE(at(turned, 5, 6, 2), at(*source, 64, 33, 2));
            QCOMPARE(turned.rotate(source.get(), 1, -1), 0);
        }
    }

    void anyAngle()
    {
        const auto source = numbered(41, 41);
        BImage turned(1, 41, 41, 3, 2, true, 4);
        turned.rotateAngle(source.get(), float(std::numbers::pi / 2), QRect(0, 0, 41, 41), nullptr);
        QVERIFY(std::abs(at(turned, 25, 22) - at(*source, 22, 15)) <= 10);
        turned.rotateAngle(source.get(), 0, QRect(0, 0, 41, 41), nullptr);
        QCOMPARE(at(turned, 30, 30, 2), at(*source, 30, 30, 2));
        QCOMPARE(int(at(turned, 40, 3)), 2047);
    }
};
GLINTMARK_TEST(ResampleTest)
#include "ResampleTest.moc"
