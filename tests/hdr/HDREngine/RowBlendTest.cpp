/*
 * Runs RowBlend on small buffers and compares the results with worked values. Most tests go
 * through blendPixel, which blends one brush pixel over one image pixel; the dissolve test hands
 * over a whole row because its result depends on position. The image has three channels per pixel
 * and the brush has four, the last being its coverage. Expected values are written in 8 bits, and
 * the 16-bit version is held to the same table after scaling.
 */
#include "HDREngine/blend/RowBlend.h"

#include "support/TestMain.h"

#include <array>

using namespace HDREngine;

class RowBlendTest : public QObject
{
    Q_OBJECT

private slots:
    // Qt Test runs the private slots as tests. A slot with the suffix _data is not a test itself
    // but fills the table for the slot it is named after, so both names must change together.
    void modes_data();
    void modes();
    void invisibleBrushesChangeNothing();
    void dissolveRepeatsItself();
    void softLightKeepsAllLevels();
};

namespace {

// The image comes in by value and is overwritten by RowBlend, so the returned array is the blended
// copy and the caller's pixel stays as it was.
template<class T>
std::array<T, 3> blendPixel(int mode, std::array<T, 3> image, std::array<T, 4> brush, unsigned opacity = 255)
{
    RowBlend<T>{opacity, mode, {}}(image.data(), brush.data(), 1);
    return image;
}

}

using Bytes = std::array<unsigned char, 3>;
// The alias is needed here: the comma in std::array<unsigned char, 3> would split it into two
// macro arguments.
Q_DECLARE_METATYPE(Bytes)

void RowBlendTest::modes_data()
{
    QTest::addColumn<int>("mode");
    QTest::addColumn<Bytes>("expected"); // (100, 200, 50) over (200, 100, 50)
    QTest::addColumn<Bytes>("atEnds"); // (0, 255, 0) over (255, 0, 0)
    QTest::newRow("normal") << int(BlendNormal) << Bytes{100, 200, 50} << Bytes{0, 255, 0};
    QTest::newRow("darken") << int(BlendDarken) << Bytes{100, 100, 50} << Bytes{0, 0, 0};
    QTest::newRow("lighten") << int(BlendLighten) << Bytes{200, 200, 50} << Bytes{255, 255, 0};
    // Products are rounded to nearest here: 100 * 200 / 255 = 78.4 gives 78, and 50 * 50 / 255 =
    // 9.8 gives 10.
    QTest::newRow("multiply") << int(BlendMultiply) << Bytes{78, 78, 10} << Bytes{0, 0, 0};
    QTest::newRow("screen") << int(BlendScreen) << Bytes{222, 222, 90} << Bytes{255, 255, 0};
    // The brush picks the branch. 100 is dark: 2 * 100 * 200 / 255 = 156.9, cut to 156. 200 is
    // bright: 255 - 2 * 55 * 155 / 255, with the quotient cut to 66, gives 189.
    QTest::newRow("hard light") << int(BlendHardLight) << Bytes{156, 189, 19} << Bytes{0, 255, 0};
    // If the image picked the branch, the first two channels would swap to 189 and 156.
    QTest::newRow("overlay goes by the brush too") << int(BlendOverlay) << Bytes{156, 189, 19} << Bytes{0, 255, 0};
    QTest::newRow("difference") << int(BlendDifference) << Bytes{100, 100, 0} << Bytes{255, 255, 0};
    QTest::newRow("exclusion") << int(BlendExclusion) << Bytes{143, 143, 80} << Bytes{255, 255, 0};
    // The third channel is 50 * 255 / (255 - 50) = 62. At the ends, a full brush would divide by
    // zero; over a black image the result has to stay 0.
    QTest::newRow("dodge") << int(BlendDodge) << Bytes{255, 255, 62} << Bytes{255, 0, 0};
    // The first channel is 255 - 55 * 255 / 100 = 115 with the quotient cut to 140. A brush of 0
    // would divide by zero: white stays 255 and black stays 0.
    QTest::newRow("burn") << int(BlendBurn) << Bytes{115, 58, 0} << Bytes{255, 0, 0};
    QTest::newRow("lightness") << int(BlendTrueLightness) << Bytes{200, 100, 50} << Bytes{255, 0, 0};
    QTest::newRow("hue") << int(BlendTrueHue) << Bytes{100, 200, 50} << Bytes{0, 255, 0};
    // The image has no coverage channel and counts as opaque, so nothing painted behind it shows.
    QTest::newRow("paint behind") << int(BlendPaintBehind) << Bytes{200, 100, 50} << Bytes{255, 0, 0};
}

void RowBlendTest::modes()
{
    QFETCH(int, mode);
    QFETCH(Bytes, expected);
    QFETCH(Bytes, atEnds);
    QCOMPARE(blendPixel<unsigned char>(mode, {200, 100, 50}, {100, 200, 50, 255}), expected);
    QCOMPARE(blendPixel<unsigned char>(mode, {255, 0, 0}, {0, 255, 0, 255}), atEnds);
    // 255 * 257 is 65535, so this factor maps both ends of the 8-bit range exactly. The two depths
    // round differently, hence the tolerance of one 8-bit level below.
    const auto wide = blendPixel<unsigned short>(mode, {200 * 257, 100 * 257, 50 * 257}, {100 * 257, 200 * 257, 50 * 257, 65535});
    const auto wideAtEnds = blendPixel<unsigned short>(mode, {65535, 0, 0}, {0, 65535, 0, 65535});
    for (int c = 0; c < 3; ++c)
        QVERIFY(std::abs(wide[c] / 257.0 - expected[c]) <= 1 && std::abs(wideAtEnds[c] / 257.0 - atEnds[c]) <= 1);
}

void RowBlendTest::invisibleBrushesChangeNothing()
{
    for (int mode = 0; mode < BlendModeCount; ++mode) {
        QCOMPARE(blendPixel<unsigned char>(mode, {200, 100, 50}, {10, 250, 90, 0}), (Bytes{200, 100, 50}));
        QCOMPARE(blendPixel<unsigned char>(mode, {200, 100, 50}, {10, 250, 90, 255}, 0), (Bytes{200, 100, 50}));
    }
    // The count is the first number that is no mode. It must be refused even though this brush
    // pixel is fully transparent.
    QVERIFY_THROWS_EXCEPTION(LogicException, blendPixel<unsigned char>(BlendModeCount, {}, {}));
}

void RowBlendTest::dissolveRepeatsItself()
{
    // The value 128 also fills the coverage channel, so about half of the 256 pixels should be
    // painted.
    const std::vector<unsigned char> brush(4 * 256, 128);
    std::vector<unsigned char> first(3 * 256), again(3 * 256);
    RowBlend<unsigned char>{255, BlendDissolve, {-5, -300}}(first.data(), brush.data(), 256);
    // Moving the position by 128 in both directions must give the same pattern, also from negative
    // coordinates.
    RowBlend<unsigned char>{255, BlendDissolve, {-5 + 128, -300 + 128}}(again.data(), brush.data(), 256);
    QCOMPARE(first, again);
    // Dissolve paints a pixel fully or not at all. A mixed one would hold about 64 and would not
    // be counted; a painted one contributes three samples of 128.
    const auto painted = std::count(first.begin(), first.end(), 128) / 3;
    QVERIFY2(painted > 100 && painted < 156, qPrintable(QString::number(painted)));
}

void RowBlendTest::softLightKeepsAllLevels()
{
    // A flat brush over a gradient: neighbours stay different, and the result never decreases.
    int before = -1, distinct = 0;
    // These 1000 levels span only about four 8-bit steps, so a calculation that passes through 8
    // bits can't reach the 950 distinct results wanted below.
    for (int level = 20000; level < 21000; ++level) {
        const int after = blendPixel<unsigned short>(BlendSoftLight, {static_cast<unsigned short>(level), 0, 0}, {33000, 0, 0, 65535})[0];
        QVERIFY(after >= before);
        distinct += after > before;
        before = after;
    }
    QVERIFY2(distinct > 950, qPrintable(QString::number(distinct)));
}

GLINTMARK_TEST(RowBlendTest)
#include "RowBlendTest.moc"
