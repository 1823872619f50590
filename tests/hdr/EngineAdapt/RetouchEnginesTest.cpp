/*
 * Runs the retouching engines on small painted pictures for which the right result can be worked
 * out. A test paints its input with paint(), applies an engine and reads pixels back with
 * colourAt(), which uses the 8-bit scale, so one set of expected colours serves both depths. The
 * engines report the rectangle they changed, and sameOutside() holds them to it. Those for red
 * eyes, blemishes and teeth return a new picture together with that rectangle, whereas the clone
 * and suntan brushes paint into the picture they are given, which is why their tests work on
 * copies.
 */
#include "EngineAdapt/RetouchEngines.h"
#include "HDREngine/blend/RowBlend.h"
#include "HDREngine/brush/BrushTip.h"

#include "support/TestMain.h"

#include <cmath>
#include <cstring>

// Qt Test runs the private slots as tests. A slot ending in _data is no test itself: it fills the
// table for the slot of the same name without that ending, which then runs once per row.
class RetouchEnginesTest : public QObject
{
    Q_OBJECT

private slots:
    void redEyesTurnGrey_data();
    void redEyesTurnGrey();
    void blemishesGo_data();
    void blemishesGo();
    void whatABlemishHidGoesOn_data();
    void whatABlemishHidGoesOn();
    void teethTurnWhite_data();
    void teethTurnWhite();
    void brushTips_data();
    void brushTips();
    void clonedRowsDontEcho();
    void brushesStayWithinThePicture();
};

namespace {

using Colour = std::array<int, 3>;

/// Returns a picture. `colourAt` returns 8-bit values, which are scaled for 16-bit pictures.
template<class ColourAt>
HDRImage paint(int width, int height, bool wide, ColourAt colourAt)
{
    HDRImage image(width, height, wide ? HDRFormatRGB161616 : HDRFormatRGB888);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const Colour colour = colourAt(x, y);
            for (int c = 0; c < 3; ++c) {
                // The factor 257 stretches 8 bits to 16 without a remainder, as 255 * 257 = 65535.
                // colourAt() divides by it again, so 200 is stored as 51400 and read as 200.
                if (wide)
                    reinterpret_cast<unsigned short *>(image.scanLine(y))[3 * x + c] = (unsigned short)(257 * colour[c]);
                else
                    image.scanLine(y)[3 * x + c] = (unsigned char)colour[c];
            }
        }
    }
    return image;
}

Colour colourAt(const HDRImage &image, int x, int y)
{
    Colour colour;
    for (int c = 0; c < 3; ++c)
        colour[c] = image.isHDRImage() ? reinterpret_cast<const unsigned short *>(image.constScanLine(y))[3 * x + c] / 257 : image.constScanLine(y)[3 * x + c];
    return colour;
}

/// True if the pictures are the same outside `part`.
bool sameOutside(const HDRImage &one, const HDRImage &other, const QRect &part)
{
    // An empty rectangle contains no pixel, so passing {} as `part` compares the pictures
    // completely.
    for (int y = 0; y < one.height(); ++y) {
        for (int x = 0; x < one.width(); ++x) {
            if (!part.contains(x, y) && colourAt(one, x, y) != colourAt(other, x, y))
                return false;
        }
    }
    return true;
}

void bothDepths()
{
    QTest::addColumn<bool>("wide");
    QTest::newRow("8 bits") << false;
    QTest::newRow("16 bits") << true;
}

}

void RetouchEnginesTest::redEyesTurnGrey_data()
{
    QTest::addColumn<bool>("wide");
    QTest::addColumn<QPoint>("eye");
    QTest::addColumn<int>("size");
    QTest::newRow("8 bits") << false << QPoint(60, 60) << 40;
    QTest::newRow("16 bits") << true << QPoint(60, 60) << 40;
    QTest::newRow("near the corner") << false << QPoint(15, 15) << 40;
    QTest::newRow("at the edge") << false << QPoint(1, 60) << 40;
    QTest::newRow("as large as the ring") << false << QPoint(60, 60) << 10;
}

void RetouchEnginesTest::redEyesTurnGrey()
{
    QFETCH(bool, wide);
    QFETCH(QPoint, eye);
    QFETCH(int, size);
    // Zones around the eye: pupil up to 8 pixels from the centre, iris up to 14, skin beyond. The
    // reflection is tested first because it covers part of the pupil, as a disc of radius 4 whose
    // centre is one pixel to the right and two up.
    const HDRImage face = paint(120, 120, wide, [eye](int x, int y) {
        const double distance = std::hypot(x - eye.x(), y - eye.y());
        if (std::hypot(x - eye.x() - 1, y - eye.y() + 2) <= 4) // reflection of the flash
            return Colour{250, 190, 200};
        return distance <= 8 ? Colour{200, 30, 40} : distance <= 14 ? Colour{90, 110, 130} : Colour{210, 180, 160};
    });
    const Retouched result = ImageRedEyeEngine().apply(face, {eye, double(size)}, nullptr);
    for (int y = eye.y() - 6; y <= eye.y() + 6; ++y) {
        // Only the left side needs a limit. The eye at (1, 60) would start at column -5, but no
        // row of the table has an eye within 6 pixels of another edge.
        for (int x = std::max(eye.x() - 6, 0); x <= eye.x() + 6; ++x) {
            const auto [red, green, blue] = colourAt(result.image, x, y);
            if (std::hypot(x - eye.x(), y - eye.y()) <= 6)
                QVERIFY2(std::max({red, green, blue}) - std::min({red, green, blue}) <= 2, qPrintable(QStringLiteral("%1 %2: %3 %4 %5").arg(x).arg(y).arg(red).arg(green).arg(blue)));
        }
    }
    // This point is 6.4 pixels from the centre and 7.2 from that of the reflection, so its red was
    // 200. Being grey is not enough, the pupil must be dark too.
    QVERIFY(colourAt(result.image, eye.x() + 5, eye.y() + 4)[0] < 100);
    QCOMPARE(colourAt(result.image, eye.x() + 20, eye.y()), (Colour{210, 180, 160}));
    QVERIFY(sameOutside(face, result.image, result.changed));
}

void RetouchEnginesTest::blemishesGo_data()
{
    bothDepths();
}

void RetouchEnginesTest::blemishesGo()
{
    QFETCH(bool, wide);
    // The grey rises by one per row, from 120 to 219. A repair that took its pixels from another
    // row without adapting them would be off by the distance of the rows.
    const auto clean = [](int, int y) { return Colour{120 + y, 120 + y, 120 + y}; };
    for (const QPoint &spot : {QPoint(30, 50), QPoint(30, 82), QPoint(2, 3)}) {
        const HDRImage skin = paint(60, 100, wide, [&](int x, int y) {
            return std::hypot(x - spot.x(), y - spot.y()) <= 10 ? Colour{0, 0, 0} : clean(x, y);
        });
        const Retouched result = ImageBlemishFixerEngine().apply(skin, {spot, 20, 100}, nullptr);
        if (spot.x() == 30) // a mirrored border would show the blemish again
            QVERIFY(sameOutside(paint(60, 100, wide, clean), result.image, {}));
        QVERIFY(sameOutside(skin, result.image, result.changed));
        QVERIFY(sameOutside(skin, ImageBlemishFixerEngine().apply(skin, {spot, 20, 0}, nullptr).image, {}));
    }
}

/// Wrinkles and edges continue through the retouched area, in any direction.
void RetouchEnginesTest::whatABlemishHidGoesOn_data()
{
    QTest::addColumn<int>("degrees");
    QTest::addColumn<int>("size");
    for (const int degrees : {0, 20, 45, 65, 90, 110, 135, 160})
        QTest::addRow("%d degrees", degrees) << degrees << 24;
    QTest::newRow("large, flat") << 17 << 130;
    QTest::newRow("large, steep") << 118 << 130;
}

void RetouchEnginesTest::whatABlemishHidGoesOn()
{
    QFETCH(int, degrees);
    QFETCH(int, size);
    const double angle = qDegreesToRadians(double(degrees));
    const QPoint spot(3 * size / 2, 2 * size);
    // The brightness depends on the signed distance from a line through the spot, and tanh makes a
    // soft edge of it that widens with `size`. For size 24, a pixel 4 away on the bright side gets
    // tanh(1) * 60, cut to 45, and so a red of 215.
    const auto edge = [=](int x, int y) {
        const int light = int(60 * std::tanh(((x - spot.x()) * std::sin(angle) - (y - spot.y()) * std::cos(angle)) * 6 / size));
        return Colour{170 + light, 130 + light, 110 + light};
    };
    const HDRImage skin = paint(3 * size, 4 * size, false, [&](int x, int y) { return std::hypot(x - spot.x(), y - spot.y()) <= size / 2 - 1 ? Colour{70, 30, 20} : edge(x, y); });
    const Retouched result = ImageBlemishFixerEngine().apply(skin, {spot, size, 100}, nullptr);
    // The result is compared with the edge as it was without the blemish. Red suffices, since
    // `light` is added to all channels alike. Both sides differ by up to 120, so a fill that
    // ignores the edge exceeds the tolerance of 15.
    for (int y = result.changed.top(); y <= result.changed.bottom(); ++y) {
        for (int x = result.changed.left(); x <= result.changed.right(); ++x) {
            const int difference = std::abs(colourAt(result.image, x, y)[0] - edge(x, y)[0]);
            QVERIFY2(difference <= 15, qPrintable(QStringLiteral("%1 at %2 %3").arg(difference).arg(x).arg(y)));
        }
    }
}

void RetouchEnginesTest::teethTurnWhite_data()
{
    bothDepths();
}

void RetouchEnginesTest::teethTurnWhite()
{
    QFETCH(bool, wide);
    const HDRImage mouth = paint(60, 20, wide, [](int x, int) { return x % 30 < 20 ? Colour{200, 180, 120} : Colour{150, 40, 50}; });
    const Retouched result = ImageToothBrushEngine().apply(mouth, {{5, 5}, 50}, nullptr);
    // Green and blue go half the way to the largest channel, 200: from 180 to 190 and from 120 to
    // 160. Red stays, so the tooth loses colour without getting darker.
    QCOMPARE(colourAt(result.image, 10, 10), (Colour{200, 190, 160}));
    // The second tooth, in columns 30 to 49, has the same colour but lies behind the gums and must
    // not change.
    QCOMPARE(result.changed, QRect(0, 0, 20, 20));
    QVERIFY(sameOutside(mouth, result.image, result.changed));
    for (const QPoint &outside : {QPoint(-1, 5), QPoint(60, 5), QPoint(5, -1), QPoint(5, 20)})
        QVERIFY_THROWS_EXCEPTION(HDRException, ImageToothBrushEngine().apply(mouth, {outside, 50}, nullptr));
}

void RetouchEnginesTest::brushTips_data()
{
    QTest::addColumn<HDREngine::BrushShape>("shape");
    QTest::addColumn<QSize>("size");
    QTest::addColumn<int>("step"); // distance between dabs: a quarter of the shorter side
    // A quarter of one pixel would be cut to 0, and dabs with that distance would never advance,
    // hence 1.
    QTest::newRow("one pixel") << HDREngine::BrushShape{0, 1, 100, 50, 0} << QSize(1, 1) << 1;
    QTest::newRow("hard") << HDREngine::BrushShape{0, 10, 100, 100, 0} << QSize(10, 10) << 2;
    QTest::newRow("thin") << HDREngine::BrushShape{0, 40, 50, 100, 0} << QSize(20, 40) << 5;
    QTest::newRow("turned") << HDREngine::BrushShape{0, 40, 50, 100, 90} << QSize(40, 20) << 5;
    QTest::newRow("rectangular") << HDREngine::BrushShape{1, 20, 50, 100, 0} << QSize(10, 20) << 2;
    // The step is a quarter of the nominal 10, cut to 2. A quarter of the softened 14 would give
    // 3.
    QTest::newRow("soft edges reach further") << HDREngine::BrushShape{0, 10, 100, 50, 0} << QSize(14, 14) << 2;
}

void RetouchEnginesTest::brushTips()
{
    QFETCH(HDREngine::BrushShape, shape);
    const QImage mask = ImageCloneBrushEngine::createMask(shape);
    QTEST(mask.size(), "size");
    QTEST(HDREngine::BrushTip::of(shape).GetScaledStepSize(25), "step");
    QCOMPARE(qAlpha(mask.pixel(mask.width() / 2, mask.height() / 2)), 255);
}

void RetouchEnginesTest::clonedRowsDontEcho()
{
    for (const bool wide : {false, true}) {
        const HDRImage rows = paint(100, 100, wide, [](int, int y) { return Colour{y, y, y}; });
        HDRImage image = rows.copy();
        CloneBrushOptions options;
        options.shape = {HDREngine::BrushShape::Round, 10, 100, 100, 0};
        options.source = {50, 50};
        // The destination is only 3 rows below the source, so the areas overlap. Row 56 must
        // receive the grey 53. If row 53 were read after it had been painted itself, 50 would
        // appear instead.
        options.destination = {50, 53};
        const QRect changed = ImageCloneBrushEngine().apply(image, options);
        QVERIFY(sameOutside(rows, image, changed));
        int count = 0;
        for (int y = changed.top(); y <= changed.bottom(); ++y) {
            for (int x = changed.left(); x <= changed.right(); ++x) {
                if (const int grey = colourAt(image, x, y)[0]; grey != y) {
                    QCOMPARE(grey, y - 3);
                    ++count;
                }
            }
        }
        // A cloned pixel differs from its row number by 3, so none escapes the count. A circle 10
        // pixels wide has an area of about 78.5, which 80 whole pixels come close to.
        QCOMPARE(count, 80);
    }
}

void RetouchEnginesTest::brushesStayWithinThePicture()
{
    const HDRImage before = paint(40, 30, false, [](int x, int y) { return Colour{6 * x, 8 * y, 100}; });
    HDRImage image = before.copy();
    CloneBrushOptions options;
    // The first source, (12, -7), lies above the picture. The call comes first in the condition,
    // so it also runs for the stroke at -60, where just the returned rectangle is not checked.
    for (const QPoint &destination : {QPoint(0, 0), QPoint(39, 29), QPoint(-60, 10)}) {
        options.source = destination + QPoint(12, -7);
        options.destination = destination;
        QVERIFY(QRect(0, 0, 40, 30).contains(ImageCloneBrushEngine().apply(image, options)) || destination.x() < 0);
    }
    // An offset of 40 is the full width of the picture, so each of its pixels would have to be
    // read from beyond the right edge.
    options.source = options.destination + QPoint(40, 0);
    QVERIFY_THROWS_EXCEPTION(HDRException, ImageCloneBrushEngine().apply(image, options));

    HDRImage tanned = before.copy();
    const QRect changed = ImageCloneBrushEngine().apply(tanned, SuntanBrushOptions{{20, 15}, 8, 100});
    QVERIFY(sameOutside(before, tanned, changed));
    // Without this check, a brush that does nothing would pass as well.
    QVERIFY(!sameOutside(before, tanned, {}));
}

GLINTMARK_TEST(RetouchEnginesTest)
#include "RetouchEnginesTest.moc"
