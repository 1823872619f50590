#include "EngineAdapt/GeometryEngines.h"
#include "HDREngine/warp/CCoordinator.h"

#include "support/TestMain.h"

Q_DECLARE_METATYPE(CropOptions)

class GeometryEnginesTest : public QObject
{
    Q_OBJECT

private slots:
    void quarterTurns();
    void straightens_data();
    void straightens();
    void straightenedPicturesAreWhole();
    void crops_data();
    void crops();
    void thinifies();
};

namespace {

/// Returns a picture in which the colour of each pixel encodes its position: red the column, green the row.
HDRImage places(int width, int height, bool wide = false)
{
    HDRImage image(width, height, wide ? HDRFormatRGB161616 : HDRFormatRGB888);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const int samples[3] = {x + 1, y + 1, 100};
            for (int c = 0; c < 3; ++c) {
                if (wide)
                    reinterpret_cast<quint16 *>(image.scanLine(y))[3 * x + c] = quint16(samples[c] * 200);
                else
                    image.scanLine(y)[3 * x + c] = uchar(samples[c]);
            }
        }
    }
    return image;
}

/// Returns the position encoded in a pixel. Null for white and black.
QPoint placeAt(const HDRImage &image, int x, int y)
{
    if (image.isHDRImage()) {
        const quint16 *const pixel = reinterpret_cast<const quint16 *>(image.constScanLine(y)) + 3 * x;
        return pixel[2] == 100 * 200 ? QPoint((pixel[0] + 100) / 200 - 1, (pixel[1] + 100) / 200 - 1) : QPoint(-1, -1);
    }
    const uchar *const pixel = image.constScanLine(y) + 3 * x;
    return pixel[2] == 100 ? QPoint(pixel[0] - 1, pixel[1] - 1) : QPoint(-1, -1);
}

}

void GeometryEnginesTest::quarterTurns()
{
    const ImageRotate90Engine engine;
    for (const bool wide : {false, true}) {
        const HDRImage image = places(3, 40, wide);
        const HDRImage right = engine.rotate(image, 0, nullptr), left = engine.rotate(image, -1, nullptr);
        QCOMPARE(right.imageSize(), QSize(40, 3));
        QCOMPARE(right.isHDRImage(), wide);
        QCOMPARE(placeAt(right, 0, 0), QPoint(0, 39));
        QCOMPARE(placeAt(right, 39, 2), QPoint(2, 0));
        QCOMPARE(placeAt(left, 0, 0), QPoint(2, 0));
        QCOMPARE(placeAt(left, 39, 2), QPoint(0, 39));
    }
}

void GeometryEnginesTest::straightens_data()
{
    QTest::addColumn<QLineF>("line");
    QTest::addColumn<int>("mode");
    QTest::addColumn<QLineF>("expected"); // the direction of the line in the result
    const QLineF level(0, 0, 1, 0), upright(0, 0, 0, 1);
    QTest::newRow("falling, level") << QLineF(20, 40, 120, 50) << int(StraightenOptions::Horizontal) << level;
    QTest::newRow("backwards") << QLineF(120, 50, 20, 40) << int(StraightenOptions::Horizontal) << level;
    QTest::newRow("rising, by itself") << QLineF(20, 60, 120, 40) << int(StraightenOptions::Automatic) << level;
    QTest::newRow("steep, by itself") << QLineF(60, 10, 75, 90) << int(StraightenOptions::Automatic) << upright;
    QTest::newRow("steep the other way") << QLineF(75, 10, 60, 90) << int(StraightenOptions::Vertical) << upright;
    QTest::newRow("a quarter turn") << QLineF(20, 50, 120, 50) << int(StraightenOptions::Vertical) << upright;
}

void GeometryEnginesTest::straightens()
{
    QFETCH(QLineF, line);
    QFETCH(int, mode);
    QFETCH(QLineF, expected);
    StraightenOptions options;
    options.setLine(line);
    options.setMode(StraightenOptions::RotateMode(mode));
    const HDRImage result = ImageStraightenEngine().adjust(places(150, 100), options, nullptr);
    // Finds the new positions of the line's ends.
    const auto find = [&](QPointF place) {
        QPointF best;
        double distance = 4;
        for (int y = 0; y < result.height(); ++y) {
            for (int x = 0; x < result.width(); ++x) {
                const QPointF away = placeAt(result, x, y) - place;
                if (const double d = std::hypot(away.x(), away.y()); placeAt(result, x, y).x() >= 0 && d < distance) {
                    distance = d;
                    best = QPointF(x, y);
                }
            }
        }
        return best;
    };
    const QPointF moved = find(line.p2()) - find(line.p1());
    const double along = std::abs(moved.x() * expected.dx() + moved.y() * expected.dy());
    QVERIFY2(std::abs(along - line.length()) < 3, qPrintable(QString::number(along)));
    QVERIFY(std::abs(moved.x() * expected.dy() - moved.y() * expected.dx()) <= 2);
}

void GeometryEnginesTest::straightenedPicturesAreWhole()
{
    const ImageStraightenEngine engine;
    const HDRImage image = places(200, 100, true);
    StraightenOptions options;
    const HDRImage same = engine.adjust(image, options, nullptr); // a line without length
    QCOMPARE(same.imageSize(), image.imageSize());
    QCOMPARE(placeAt(same, 199, 99), QPoint(199, 99));

    options.setLine({0, 0, 100, 17.6}); // ten degrees
    const HDRImage whole = engine.adjust(image, options, nullptr);
    QCOMPARE(whole.imageSize(), QSize(215, 134));
    QCOMPARE(placeAt(whole, 0, 133), QPoint(-1, -1));

    for (const double rise : {0.5, 17.6, 80.0}) {
        options.setLine({0, 0, 100, rise});
        options.setCropImage(true);
        const HDRImage cropped = engine.adjust(image, options, nullptr);
        QVERIFY(std::abs(double(cropped.width()) / cropped.height() - 2) < 0.05);
        for (int x = 0; x < cropped.width(); ++x)
            QVERIFY(placeAt(cropped, x, 0).x() >= 0 && placeAt(cropped, x, cropped.height() - 1).x() >= 0);
        for (int y = 0; y < cropped.height(); ++y)
            QVERIFY(placeAt(cropped, 0, y).x() >= 0 && placeAt(cropped, cropped.width() - 1, y).x() >= 0);
    }
}

void GeometryEnginesTest::crops_data()
{
    QTest::addColumn<CropOptions>("options");
    QTest::addColumn<QSize>("size");
    QTest::addColumn<QPoint>("topLeft");
    QTest::addColumn<QPoint>("bottomRight");
    const QPoint nothing(-1, -1);
    QTest::newRow("upright") << CropOptions({20, 10, 40, 30}, 0) << QSize(40, 30) << QPoint(20, 10) << QPoint(59, 39);
    QTest::newRow("odd") << CropOptions({20, 10, 41, 31}, 0) << QSize(40, 30) << QPoint(20, 10) << QPoint(59, 39);
    QTest::newRow("no size") << CropOptions({20, 10, 0, 1}, 0) << QSize(2, 2) << QPoint(19, 9) << QPoint(20, 10);
    QTest::newRow("quarter turn") << CropOptions({40, 40, 40, 20}, 90) << QSize(40, 20) << QPoint(50, 69) << QPoint(69, 30);
    QTest::newRow("over the edge") << CropOptions({-10, 10, 40, 30}, 0) << QSize(40, 30) << nothing << QPoint(29, 39);
    QTest::newRow("outside") << CropOptions({500, 500, 40, 30}, 20) << QSize(40, 30) << nothing << nothing;
}

void GeometryEnginesTest::crops()
{
    QFETCH(CropOptions, options);
    for (const bool wide : {false, true}) {
        const HDRImage result = ImageCropEngine().adjust(places(120, 100, wide), options, nullptr);
        QTEST(result.imageSize(), "size");
        QTEST(placeAt(result, 0, 0), "topLeft");
        QTEST(placeAt(result, result.width() - 1, result.height() - 1), "bottomRight");
    }
}

void GeometryEnginesTest::thinifies()
{
    HDREngine::HDRPoint<int> points[101];
    HDREngine::CCoordinatorThinify(101, 50, 0.5, 50).GetCoordinates(points, 7, 0, 101);
    QCOMPARE(points[0].x, 0);
    QCOMPARE(points[25].x, 5119);
    QCOMPARE(points[40].x, 9523);
    QCOMPARE(points[60].x, 16077);
    QCOMPARE(points[100].x, 25600);
    QCOMPARE(points[40].y, 7 * 256);

    const HDRImage image = places(200, 30);
    const HDRImage same = ImageThinifyEngine().apply(image, {0, 50}, nullptr);
    const HDRImage thinner = ImageThinifyEngine().apply(image, {1, 30}, nullptr);
    for (const int x : {0, 60, 199})
        QCOMPARE(placeAt(same, x, 29), QPoint(x, 29));
    QCOMPARE(placeAt(thinner, 0, 10), QPoint(0, 10));
    QCOMPARE(placeAt(thinner, 199, 10), QPoint(199, 10));
    QVERIFY(placeAt(thinner, 70, 10).x() - placeAt(thinner, 50, 10).x() > 22);
}

GLINTMARK_TEST(GeometryEnginesTest)
#include "GeometryEnginesTest.moc"
