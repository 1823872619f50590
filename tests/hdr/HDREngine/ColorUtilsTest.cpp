/*
 * Checks the colour conversions against fixed values, by going there and back, and by properties
 * such as a lightness that never falls. Colours are compared by near(). Functions that depend on
 * the RGB space get `spec`, which the tests share and none changes: the one that needs other
 * curves works on a copy.
 */
#include "HDREngine/colour/ColorUtils.h"
#include "HDREngine/colour/GamutSetters.h"
#include "HDREngine/colour/HueModels.h"
#include "support/TestMain.h"

#include <cmath>

using namespace HDREngine;
using namespace HDREngine::ColorUtils;

namespace {

const SColorSpecRGB spec = getSColorSpecRGB();

bool near(const Triple &a, const Triple &b, double tolerance = 1e-6)
{
    for (int i = 0; i < 3; ++i) {
        // The condition is negated so that NaN, for which every comparison is false, counts as a
        // mismatch.
        if (!(std::abs(a[i] - b[i]) <= tolerance)) {
            qWarning("%g %g %g instead of %g %g %g", a[0], a[1], a[2], b[0], b[1], b[2]);
            return false;
        }
    }
    return true;
}

}

class ColorUtilsTest : public QObject
{
    Q_OBJECT
private slots:
    void encodingsGoThereAndBack_data();
    void encodingsGoThereAndBack();
    void whiteIsWhite();
    void differences();
    void temperatures_data();
    void temperatures();
    void packsRadiance();
    void lightnessWithinTheCube();
    void hues();
};

void ColorUtilsTest::encodingsGoThereAndBack_data()
{
    QTest::addColumn<int>("curve");
    QTest::addColumn<double>("gamma");
    QTest::addColumn<double>("linearOfHalf");
    QTest::newRow("power") << int(SColorSpecRGB::Power) << 2.0 << 0.25;
    // Without an exponent, and for the unknown curve 7 below, the sRGB curve applies: ((0.5 +
    // 0.055) / 1.055) ^ 2.4 = 0.214041.
    QTest::newRow("power without an exponent") << int(SColorSpecRGB::Power) << 0.0 << 0.214041;
    QTest::newRow("sRGB") << int(SColorSpecRGB::SRGB) << 0.0 << 0.214041;
    // Half of the range is a lightness of 50, so the result is ((50 + 16) / 116) ^ 3 = 0.184187.
    QTest::newRow("lightness") << int(SColorSpecRGB::Lightness) << 0.0 << 0.184187;
    QTest::newRow("video") << int(SColorSpecRGB::BT709) << 0.0 << 0.259589;
    QTest::newRow("unknown") << 7 << 0.0 << 0.214041;
}

void ColorUtilsTest::encodingsGoThereAndBack()
{
    QFETCH(int, curve);
    QFETCH(double, gamma);
    QFETCH(double, linearOfHalf);
    SColorSpecRGB own = spec;
    own.eCurveType = curve;
    own.dGamma = gamma;
    QVERIFY(std::abs(DtoY(0.5, own) - linearOfHalf) < 1e-6);
    // Negative values must survive as well, since the curves are mirrored at 0 instead of clipped.
    // 0.01 lies on the straight part of the sRGB curve near black.
    for (const double value : {-0.5, 0.0, 0.01, 0.3, 1.0})
        QVERIFY2(std::abs(YtoD(DtoY(value, own), own) - value) < 1e-4, qPrintable(QString::number(value)));
    QCOMPARE(DtoY(-0.5, own), -DtoY(0.5, own));
}

void ColorUtilsTest::whiteIsWhite()
{
    QVERIFY(near(RGBDtoXYZ({1, 1, 1}, spec), {0.96421991, 1, 0.82520699}));
    QVERIFY(near(RGBYtoLab({1, 1, 1}, spec), {100, 0, 0}));
    QVERIFY(near(XYZ2MonitorRGB({2, 2, -1}), {1, 1, 0}));
    // So dark a colour falls into the linear part of the Lab formula, which the white above does
    // not reach.
    const Triple dark{0.0021, 0.0015, 0.0031};
    QVERIFY(near(LabtoRGBY(RGBYtoLab(dark, spec), spec), dark, 1e-5));
    // The hue is counted from 0 to 360 degrees, so straight down is 270 and not -90.
    QVERIFY(near(LabtoLCHab({50, 0, -10}), {50, 10, 270}));
    QVERIFY(near(DecodeLab(EncodeLab({100, 127, -128}, true), true), {100, 127, -128}));
}

void ColorUtilsTest::differences()
{
    // A pair from the published test data of CIEDE2000, with hues on both sides of 0 degrees
    const Triple first{50, 2.5, 0}, second{61, -5, 29};
    QVERIFY(std::abs(DeltaE(first, second, DeltaE2000) - 22.8977) < 1e-4);
    QVERIFY(std::abs(DeltaE({50, -1, 2}, {50, 0, 0}, DeltaE2000) - 2.3669) < 1e-4);
    // An unknown type yields the plain distance, here from the differences 11, 7.5 and 29.
    QVERIFY(std::abs(DeltaE(first, second, EDeltaEType(9)) - std::hypot(11, 7.5, 29)) < 1e-9);
    for (const EDeltaEType type : {DeltaECMC, DeltaE76, DeltaE94, DeltaE2000})
        QCOMPARE(DeltaE(second, second, type), 0.0);
}

void ColorUtilsTest::temperatures_data()
{
    QTest::addColumn<double>("red");
    QTest::addColumn<double>("green");
    QTest::addColumn<double>("blue");
    QTest::addColumn<int>("temperature");
    QTest::addColumn<int>("tint");
    QTest::newRow("grey") << 128.0 << 128.0 << 128.0 << 5001 << 6;
    QTest::newRow("candle light") << 255.0 << 200.0 << 150.0 << 3129 << -2;
    QTest::newRow("no light") << 255.0 << 0.0 << 0.0 << 0 << 0;
    QTest::newRow("black") << 0.0 << 0.0 << 0.0 << 0 << 0;
}

void ColorUtilsTest::temperatures()
{
    QFETCH(double, red);
    QFETCH(double, green);
    QFETCH(double, blue);
    // Where no temperature can be given, 0 is expected. Starting from -1 shows that the function
    // really writes it.
    int temperature = -1, tint = -1;
    RGBtoTempTint(red, green, blue, &temperature, &tint, spec);
    QTEST(temperature, "temperature");
    QTEST(tint, "tint");

    // From here on nothing depends on the row. A temperature that is too low yields no value, so
    // the results are tested before they are used.
    QVERIFY(!TempTinttoxy(1600, 0));
    const auto point = TempTinttoxy(6500, 0);
    QVERIFY(point && std::abs(point->x - 0.31353) < 1e-5 && std::abs(point->y - 0.32353) < 1e-5);
    const auto white = TempTinttoXYZ(4000, 0.004);
    QVERIFY(white);
    const auto back = XYZtoTempTint(*white);
    QVERIFY(back && std::abs(back->temperature - 4000) < 5 && std::abs(back->tint - 0.004) < 1e-5);
}

void ColorUtilsTest::packsRadiance()
{
    const auto packed = [](float r, float g, float b) {
        // The bytes start as 1, so the zeros expected for a very dim colour must have been
        // written.
        QByteArray bytes(4, 1);
        Float2RGBE(reinterpret_cast<unsigned char *>(bytes.data()), r, g, b);
        return bytes.toHex();
    };
    // The largest channel sets the common exponent: 1 = 0.5 * 2 ^ 1 gives 0.5 * 256 = 0x80 and 1 +
    // 128 = 0x81. The others are scaled alike, to 0x40 and 0x20.
    QCOMPARE(packed(1, 0.5f, 0.25f), "80402081");
    QCOMPARE(packed(1e-33f, 0, 0), "00000000");
}

void ColorUtilsTest::lightnessWithinTheCube()
{
    // The colour moves away from the grey 0.25 until a channel reaches 1. Red is 0.25 away and
    // gets three times that distance, while green and blue have none to stretch.
    QVERIFY(near(ExpandRGBColor3D({0.5, 0.25, 0.25}, 0.25), {1, 0.25, 0.25}));
    QVERIFY(near(ClampRGBColor3D({1.5, 0.5, 0.5}, 0.5), {1, 0.5, 0.5}));
    // Only white has a luminance of 1 within the cube, so even pure red must give up its colour.
    QVERIFY(near(RGBYSetY({1, 0, 0}, spec, 1), {1, 1, 1}));
    QVERIFY(near(RGBYSetY({0.2, 0.2, 0.2}, spec, 0.7), {0.7, 0.7, 0.7}));
    const Triple green{0.1, 0.6, 0.2};
    QVERIFY(near(RGBYSetY(green, spec, RGBYGetY(green, spec) / 2), {0.05, 0.3, 0.1}));
    QVERIFY(std::abs(RGBYGetSR(RGBYSetSR(green, spec, 0.3), spec) - 0.3) < 1e-9);
    // All colours stay inside the cube, and get lighter with the target
    for (const Triple &colour : {green, Triple{0, 0, 1}, Triple{0.9, 0.9, 0.1}}) {
        // Starts below any lightness, so the first step passes. Equal values are allowed, but no
        // step may get darker.
        double before = -1;
        for (int step = 0; step <= 20; ++step) {
            const Triple set = RGBDSetL(colour, spec, step / 20.0, 0.5);
            for (const double channel : set)
                QVERIFY(channel >= -1e-9 && channel <= 1 + 1e-6);
            const double lightness = RGBDGetL(set, spec);
            QVERIFY(lightness >= before);
            before = lightness;
        }
    }
}

void ColorUtilsTest::hues()
{
    const auto bytes = [](unsigned char r, unsigned char g, unsigned char b) {
        unsigned char H, S, L;
        RGB_to_HSL(r, g, b, H, S, L);
        return QList<int>{H, S, L};
    };
    QCOMPARE(bytes(255, 0, 0), (QList<int>{0, 255, 128}));
    QCOMPARE(bytes(0, 255, 0)[0], 85);
    // The full circle is 256 steps, and two thirds of it, 170.67, are rounded to 171.
    QCOMPARE(bytes(0, 0, 255)[0], 171);
    // This hue is just short of the full circle. It rounds to 256, which has to wrap to 0.
    QCOMPARE(bytes(255, 0, 1)[0], 0);
    QCOMPARE(bytes(200, 200, 200), (QList<int>{0, 0, 200}));
    // Saturation is relative to what the lightness allows, so even this near-white reaches 255.
    QCOMPARE(bytes(255, 255, 254)[1], 255);
    unsigned short H, S, L;
    RGB_to_HSL(0, 65535, 0, H, S, L);
    QCOMPARE((QList<int>{H, S, L}), (QList<int>{21844, 65535, 32768}));

    for (const Triple &colour : {Triple{0.2, 0.7, 0.4}, Triple{0.9, 0.1, 0.6}, Triple{0.3, 0.3, 0.3}})
        QVERIFY(near(ClassicHSLtoRGB(ClassicRGBtoHSL(colour)), colour, 1e-9));
    QCOMPARE(HSY_Fract_to_RGB(RGB_to_HSY_Fract(40, 200, 90)), (std::array<unsigned char, 3>{40, 200, 90}));
    QCOMPARE(HSY_Fract_to_RGB({0, 4080, 4080}), (std::array<unsigned char, 3>{255, 255, 255}));
    // A setting of 0.5 is neutral. The contrast of 0.8 below drives values away from the middle.
    QCOMPARE(Brightness(0.3, 0.5), 0.3);
    QVERIFY(Contrast(0.3, 0.8) < 0.3 && Contrast(0.7, 0.8) > 0.7);
}

GLINTMARK_TEST(ColorUtilsTest)
#include "ColorUtilsTest.moc"
