#include "support/TestMain.h"

#include "core/image/BImage.h"

#include <cmath>
#include <functional>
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

    static QString summary(const BImage &image)
    {
        QStringList planes;
        for (int plane = 0; plane < 3; ++plane) {
            double sum = 0, across = 0, down = 0;
            for (int y = 0; y < image.height; ++y)
                for (int x = 0; x < image.width; ++x) {
                    const double value = at(image, x, y, plane);
                    sum += value;
                    across += value * x;
                    down += value * y;
                }
            planes += QString("%1 at %2 %3").arg(std::lround(sum / image.width / image.height)).arg(across / sum, 0, 'f', 2).arg(down / sum, 0, 'f', 2);
        }
        return planes.join(", ");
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

        // From 5 to 2 pixels, each of which covers 2.5.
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
        QCOMPARE(int(at(twice, 0, 0)), 320);           // the edge is repeated
        QCOMPARE(int(at(twice, 3, 4)), 3 * 100 + 175 + 20 + 13); // rounded up from 12.5
        BImage asLarge(1, 10, 10, 3, 2, true, 4);
        asLarge.scale(source.get(), part);
        QCOMPARE(int(at(asLarge, 0, 0)), 320);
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

    void wholePictures_data()
    {
        // The mean of each of the three planes, and its centre of gravity in x and y.
        QTest::addColumn<std::function<QString(const BImage &)>>("change");
        QTest::addColumn<QString>("expected");
        static const volatile bool go = false;
        const auto row = [](const char *name, const char *expected, const std::function<QString(const BImage &)> &change) {
            QTest::newRow(name) << change << QString(expected);
        };
        row("scaled down from a part", "22370 at 9.26 6.12, 24653 at 9.23 6.20, 26935 at 9.00 6.27", [](const BImage &source) {
            BImage result(1, 17, 12, 3, 2, true, 4);
            QRect part(9, 4, 40, 30);
            result.scale(&source, part);
            return summary(result);
        });
        row("scaled up from a part", "20906 at 33.95 22.16, 22887 at 33.56 22.41, 24876 at 32.11 22.61", [](const BImage &source) {
            BImage result(1, 60, 41, 3, 2, true, 4);
            QRect part(9, 4, 33, 30);
            result.scale(&source, part);
            return summary(result);
        });
        row("wider and lower", "22372 at 51.19 10.54, 24657 at 51.02 10.68, 26937 at 49.82 10.79", [](const BImage &source) {
            BImage result(1, 90, 20, 3, 2, true, 4);
            QRect part(9, 4, 40, 30);
            result.scale(&source, part);
            return summary(result);
        });
        row("by the other ways", "22370 at 9.26 6.12, 24653 at 9.23 6.20, 26935 at 9.00 6.27; 21058 at 33.92 22.15, 23064 at 33.56 22.39, 25060 at 32.14 22.60; 21073 at 33.92 22.14, 23069 at 33.57 22.39, 25067 at 32.15 22.60", [](const BImage &source) {
            BImage a(1, 17, 12, 3, 2, true, 4), b(1, 60, 41, 3, 2, true, 4), c(1, 60, 41, 3, 2, true, 4);
            a.pnmscale(source, a, {9, 4, 40, 30});
            b.oldscale(&source, {9, 4, 33, 30});
            cube(&source, &c, {9, 4, 33, 30});
            return summary(a) + "; " + summary(b) + "; " + summary(c);
        });
        row("from and to bytes", "22122 at 16.75 14.97, 24397 at 16.70 15.16, 26685 at 16.29 15.32", [](const BImage &source) {
            BImage bytes(1, 70, 50, 3, 1, false, 4), result(1, 30, 28, 3, 1, false, 4), words(1, 30, 28, 3, 2, true, 4);
            bytes.copy(&source);
            QRect part(9, 4, 40, 30);
            result.scale(&bytes, part);
            words.copy(&result);
            return summary(words);
        });
        row("turned by an angle", "21064 at 39.13 29.35, 24262 at 38.56 29.78, 27234 at 37.77 29.90", [](const BImage &source) {
            BImage result(1, 70, 50, 3, 2, true, 4);
            result.clear(9, 9, 9);
            result.rotateAngle(&source, 0.3f, {3, 5, 60, 40}, nullptr);
            return summary(result);
        });
        row("a part copied", "19047 at 15.44 10.42, 20237 at 15.28 10.39, 21427 at 14.35 10.37", [](const BImage &source) {
            BImage result(1, 30, 20, 3, 2, true, 0);
            result.clear(0, 0, 0);
            result.copyPlanarWithRect(source, {11, 7, 28, 20}, 0);
            return summary(result);
        });
        row("sharpened", "25826 at 41.13 27.30, 30052 at 40.42 28.08, 33474 at 39.71 28.69; 25619 at 41.19 27.32, 29616 at 40.52 28.13, 33063 at 39.99 28.92; 25934 at 41.11 27.28, 30027 at 40.43 28.08, 33331 at 39.64 28.62", [](const BImage &source) {
            BImage a(1, 70, 50, 3, 2, true, 4), b(1, 70, 50, 3, 2, true, 4), c(1, 70, 50, 3, 2, true, 4);
            a.copy(&source);
            b.copy(&source);
            c.copy(&source);
            a.newunsharpenPlane(0, 1, 130, 20, 0, go, 1);
            a.newunsharpenPlane(1, 0, 90, 10, 1, go, 1);
            a.newunsharpenPlaneSIMD(2, 2, 200, 5, 1, go, 1);
            b.unsharpenPlane(0, 0, 0, go, 1);
            b.unsharpenPlane(1, 1, 1, go, 1);
            b.unsharpenPlane(2, 0, 2, go, 1);
            BImage mask(1, 70, 50, 1, 2, true, 4);
            mask.clear(50000, 0, 0);
            c.newunsharpenPlaneAlpha(0, 0, 130, 20, 0, go, 1, &mask, &source);
            c.newunsharpenPlaneAlpha(1, 1, 130, 20, 1, go, 1, &mask, &source);
            return summary(a) + "; " + summary(b) + "; " + summary(c);
        });
        row("smoothed", "25223 at 41.10 27.26, 28527 at 40.38 27.97, 33322 at 39.63 28.60; 25618 at 41.19 27.31, 29647 at 40.54 28.13, 1013 at 39.85 28.48", [](const BImage &source) {
            BImage a(1, 70, 50, 3, 2, true, 6), b(1, 70, 50, 3, 2, true, 4);
            a.clear(0, 0, 0);
            a.copyPlanarWithRect(source, {0, 0, 70, 50}, 0);
            b.copy(&source);
            a.vgausPlane(0, 0.8f, 0, go);
            a.vgausPlane(1, 1.6f, 0, go);
            a.susanPlane(2, 12, go);
            b.gausPlane(0, 2, go);
            b.gausPlane7(1, 1, go);
            b.variancePlane(2, 0, go);
            return summary(a) + "; " + summary(b);
        });
    }
    void wholePictures()
    {
        QFETCH(std::function<QString(const BImage &)>, change);
        BImage source(1, 70, 50, 3, 2, true, 4);
        for (int y = -4; y < 54; ++y)
            for (int x = -4; x < 74; ++x)
                for (int plane = 0; plane < 3; ++plane) // gradients with edges and points
                    reinterpret_cast<quint16 *>(source.origin8 + y * qsizetype(source.rowBytes) + plane * source.planeBytes)[x]
                        = quint16(5000 + 300 * x + 200 * y * (plane + 1) + (x > 20 + 9 * plane && y > 12 ? 9000 : 0) + (x * 5 + y * 3) % 17 / 16 * 12000);
        QTEST(change(source), "expected");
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
            turned.clear(7, 7, 7);
            for (int stripe = 0; stripe < stripes; ++stripe) {
                QCOMPARE(at(turned, 5, 0), quint16(7));
                // The last rows come first, in the order in which the source is read.
                turned.rotate(source.get(), 2, stripe);
            }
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
