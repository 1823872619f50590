#include "support/TestMain.h"

#include "core/image/color/CGammaLut.h"
#include "core/image/color/ColorSpaces.h"

#include <QFile>

#include <array>
#include <cmath>
#include <lcms2.h>

using Color = std::array<double, 3>;
Q_DECLARE_METATYPE(Color)

static bool closeTo(const Color &a, const Color &b, double tolerance = 1e-9)
{
    for (int i = 0; i < 3; ++i)
        if (!(std::abs(a[i] - b[i]) <= tolerance))
            return false;
    return true;
}

class ColorSpacesTest : public QObject
{
    Q_OBJECT
private slots:
    void hues_data()
    {
        QTest::addColumn<Color>("rgb");
        QTest::addColumn<Color>("hsv");
        QTest::addColumn<Color>("hsl");
        QTest::newRow("red") << Color{1, 0, 0} << Color{0, 1, 1} << Color{0, 1, 0.5};
        QTest::newRow("blue") << Color{0, 0, 1} << Color{240, 1, 1} << Color{240, 1, 0.5};
        QTest::newRow("black") << Color{0, 0, 0} << Color{0, 0, 0} << Color{0, 0, 0};
        QTest::newRow("white") << Color{1, 1, 1} << Color{0, 0, 1} << Color{0, 0, 1};
        QTest::newRow("rose") << Color{0.8, 0.4, 0.6} << Color{330, 0.5, 0.8} << Color{330, 0.5, 0.6};
        QTest::newRow("grey") << Color{0.4, 0.4, 0.4} << Color{0, 0, 0.4} << Color{0, 0, 0.4};
        QTest::newRow("olive") << Color{0.4, 0.4, 0.1} << Color{60, 0.75, 0.4} << Color{60, 0.6, 0.25};
        QTest::newRow("mint") << Color{0.1, 0.4, 0.25} << Color{150, 0.75, 0.4} << Color{150, 0.6, 0.25};
        QTest::newRow("steel") << Color{0.1, 0.25, 0.4} << Color{210, 0.75, 0.4} << Color{210, 0.6, 0.25};
        QTest::newRow("violet") << Color{0.25, 0.1, 0.4} << Color{270, 0.75, 0.4} << Color{270, 0.6, 0.25};
        QTest::newRow("moss") << Color{0.2, 0.4, 0.1} << Color{100, 0.75, 0.4} << Color{100, 0.6, 0.25};
    }
    void hues()
    {
        QFETCH(Color, rgb);
        QFETCH(Color, hsv);
        QFETCH(Color, hsl);
        Color result;
        RGBtoHSV(rgb[0], rgb[1], rgb[2], &result[0], &result[1], &result[2]);
        QVERIFY(closeTo(result, hsv));
        HSVtoRGB(&result[0], &result[1], &result[2], hsv[0], hsv[1], hsv[2]);
        QVERIFY(closeTo(result, rgb));
        RGBtoHSL(rgb[0], rgb[1], rgb[2], &result[0], &result[1], &result[2]);
        QVERIFY(closeTo(result, hsl));
        HSLtoRGB(&result[0], &result[1], &result[2], hsl[0], hsl[1], hsl[2]);
        QVERIFY(closeTo(result, rgb));
    }

    void toneCurves()
    {
        QCOMPARE(LtoY(1), 1.0);
        QCOMPARE(LtoY(0.08), 8 * 27 / 24389.0);
        QCOMPARE(LtoY(-0.5), -LtoY(0.5));
        QCOMPARE(YtoD(0.0031308), 12.92 * 0.0031308);
        QCOMPARE(DtoY(0.5), 0.21404114048223255);
        for (const double x : {-0.3, 0.001, 0.02, 0.18, 0.5, 1.2}) {
            QVERIFY(std::abs(YtoL(LtoY(x)) - x) < 1e-12);
            QVERIFY(std::abs(DtoY(YtoD(x)) - x) < 1e-7);
        }
    }

    void lab()
    {
        QVERIFY(closeTo(RGBYtoLab({1, 1, 1}, profileSRGB), {100, 0, 0}));
        QVERIFY(closeTo(RGBYtoLab({1, 0, 0}, profileSRGB), {54.29, 80.8, 69.9}, 0.05)); // sRGB red under D50
        for (const Color &colour : {Color{0.2, 0.5, 0.9}, Color{0.001, 0.0002, 0.003}})
            QVERIFY(closeTo(LabtoRGBY(RGBYtoLab(colour, profileSRGB), profileSRGB), colour, 1e-6));
        QCOMPARE(RGBYGetC({0.3, 0.3, 0.3}, profileSRGB), 0.0);

        const std::array<unsigned char, 3> white = EncodeLab({100, 0, 0}, true);
        QCOMPARE(white, (std::array<unsigned char, 3>{255, 128, 128}));
        QVERIFY(closeTo(DecodeLab(white, true), {100, 0, 0}));
        QCOMPARE(int(CastReal64toFF(0.5)), 127);
        QCOMPARE(int(CastReal64toFF(-0.1)), 0);
    }

    void gammaTables()
    {
        CGammaLut lut;
        QVERIFY(!lut.init(0.0) && !lut.lut);
        QVERIFY(lut.init(2.0));
        QCOMPARE(int(lut.lut[32768]), 16384);
        QCOMPARE(int(lut.inverseLut[16384]), 32768);

        const auto encode = CGammaLut::create_sRGBLut();
        const auto decode = CGammaLut::create_sRGBInverseLut();
        QVERIFY(encode[0] == 0 && decode[0] == 0);
        QCOMPARE(int(encode[65535]), 65535);
        QCOMPARE(int(decode[65535]), 65533);

        cmsToneCurve *soft = cmsBuildGamma(nullptr, 1.8);
        cmsToneCurve *hard = cmsBuildGamma(nullptr, 2.2);
        cmsCIExyY white = {0.3457, 0.3585, 1};
        cmsCIExyYTRIPLE primaries = {{0.64, 0.33, 1}, {0.3, 0.6, 1}, {0.15, 0.06, 1}};
        for (cmsToneCurve *blue : {hard, soft}) {
            cmsToneCurve *curves[] = {hard, hard, blue};
            cmsHPROFILE profile = cmsCreateRGBProfile(&white, &primaries, curves);
            QCOMPARE(lut.init(profile), blue == hard);
            if (blue == hard) {
                QCOMPARE(lut.inverseLut[30000], cmsEvalToneCurve16(hard, 30000));
                QVERIFY(std::abs(lut.lut[lut.inverseLut[30000]] - 30000) < 8);
            }
            cmsCloseProfile(profile);
        }
        QVERIFY(!lut.lut && !lut.inverseLut);
        QVERIFY(!lut.init(QByteArray("no profile")));
        cmsFreeToneCurve(soft);
        cmsFreeToneCurve(hard);
    }
};
GLINTMARK_TEST(ColorSpacesTest)
#include "ColorSpacesTest.moc"
