#include "cameras/AutoBalance.h"
#include "cameras/CWbLut.h"
#include "cameras/readers/CameraFacts.h"
#include "color/ColorTemperature.h"
#include "color/profiles/EmbeddedProfile.h"
#include "color/profiles/MatrixProfile.h"
#include "rawdecoder/frame/RawFrame.h"
#include "support/TestMain.h"

#include <cmath>

#include <lcms2.h>

static QByteArray bytesOf(cmsHPROFILE profile)
{
    cmsUInt32Number size = 0;
    cmsSaveProfileToMem(profile, nullptr, &size);
    QByteArray bytes(qsizetype(size), '\0');
    const bool isSaved = cmsSaveProfileToMem(profile, bytes.data(), &size);
    cmsCloseProfile(profile);
    return isSaved ? bytes : QByteArray();
}

/// The calculations for white balance.
class ColorTest : public QObject
{
    Q_OBJECT

private slots:
    void temperatures()
    {
        const LightColor d50 = lightColorOf({0.3457, 0.3585});
        QVERIFY(std::abs(d50.temperature - 5001) < 2 && std::abs(d50.tint - 9.6) < 0.1);
        for (const LightColor light : {LightColor{6500, 10}, {2000, -20}, {1700, 5}, {25000, 0}}) {
            const LightColor back = lightColorOf(chromaticityOf(light));
            QVERIFY(std::abs(back.temperature / light.temperature - 1) < 1e-3 && std::abs(back.tint - light.tint) < 0.2);
        }
    }

    void balanceTables_data()
    {
        QTest::addColumn<int>("bits");
        QTest::addColumn<int>("black");
        QTest::addColumn<int>("white");
        QTest::addColumn<float>("gain");
        QTest::addColumn<int>("raw");
        QTest::addColumn<int>("balanced");
        QTest::newRow("12 bits") << 12 << 0 << 4095 << 1.0f << 2748 << 10992;
        QTest::newRow("above white") << 12 << 0 << 4095 << 1.0f << 5000 << 16380;
        QTest::newRow("black") << 14 << 512 << 16383 << 1.0f << 512 << 0;
        QTest::newRow("white") << 14 << 512 << 16383 << 1.0f << 16383 << 16382;
        QTest::newRow("lifted") << 14 << 0 << 16383 << 2.0f << 16383 << 32766;
        QTest::newRow("no more than fits") << 14 << 0 << 16383 << 6.0f << 16383 << 65535;
        QTest::newRow("12 bits in 16") << 16 << 256 << 4095 << 1.0f << 32768 << 7647;
    }
    void balanceTables()
    {
        QFETCH(int, bits);
        QFETCH(int, black);
        QFETCH(int, white);
        QFETCH(float, gain);
        QFETCH(int, raw);
        CWbLut tables;
        QVERIFY(tables.init(bits, black, white, {1, 1, 1, gain}));
        QVERIFY(raw < tables.entries());
        QTEST(int(tables.cell(3)[raw]), "balanced");
    }
    void refusesBlackAboveWhite()
    {
        QVERIFY(!CWbLut().init(12, 4095, 4095, {1, 1, 1, 1}));
    }
    void absurdGainsAreWhite()
    {
        for (const float gain : {3e9f, std::numeric_limits<float>::infinity()}) {
            CWbLut tables;
            QVERIFY(tables.init(12, 0, 4095, {gain, 1, 1, -gain}));
            QCOMPARE(int(tables.cell(0)[4000]), 65535);
            QCOMPARE(int(tables.cell(3)[4000]), int(tables.cell(1)[4000]));
        }
    }

    void measuresAMissingBalance()
    {
        rawdecoder::RawFrame frame;
        frame.width = frame.height = 65;
        frame.active = {1, 1, 64, 64};
        frame.pattern = 0x94949494;
        frame.black = {100};
        frame.samples = rawdecoder::SampleBuffer(65 * 65);
        // Red has half the level of green, but the same one in the first block. Blue is 0.
        for (int y = 1; y < 65; ++y)
            for (int x = 1; x < 65; ++x)
                frame.row(y)[size_t(x)] = x % 2 != y % 2 || x + y == 2 ? 1100 : x % 2 ? 600 : 100;
        const std::array<float, 4> gains = calculateAutoWB(frame);
        QCOMPARE(gains[0], (32 / 17.0f + 1) / 2);
        QCOMPARE(gains[2], 1.0f);
    }

    void levelsByIso()
    {
        QCOMPARE(levelForIso("100,172 800,225 1600,272", 400), 225);
        QCOMPARE(levelForIso("100,172 800,225 1600,272", 6400), 272);
    }

    void profiles()
    {
        const QByteArray profile = linearMatrixProfile("Some Camera", diagonal(whiteD50));
        QCOMPARE(EmbeddedProfile::inspect(profile).name, "Some Camera");
        QVERIFY(EmbeddedProfile::isUsable(profile));
        QVERIFY(!EmbeddedProfile::isUsable({}) && !EmbeddedProfile::isUsable(profile.left(200)));
        QVERIFY(EmbeddedProfile::inspect(profile.left(100)).name.isEmpty());
        cmsToneCurve *const linear = cmsBuildGamma(nullptr, 1);
        // A valid profile, but not for RGB pictures.
        const QByteArray grey = bytesOf(cmsCreateGrayProfile(cmsD50_xyY(), linear));
        cmsFreeToneCurve(linear);
        QVERIFY(!grey.isEmpty() && EmbeddedProfile::inspect(grey).isGray && !EmbeddedProfile::isUsable(grey));

        // Maker and model are shown if the profile contains them, because one maker has many profiles
        cmsHPROFILE made = cmsCreate_sRGBProfile();
        for (const auto &[tag, name] : {std::pair(cmsSigDeviceMfgDescTag, "Maker"), {cmsSigDeviceModelDescTag, "Scanner 2"}}) {
            const std::unique_ptr<cmsMLU, decltype(&cmsMLUfree)> text(cmsMLUalloc(nullptr, 1), cmsMLUfree);
            QVERIFY(cmsMLUsetASCII(text.get(), "en", "US", name) && cmsWriteTag(made, tag, text.get()));
        }
        QCOMPARE(EmbeddedProfile::inspect(bytesOf(made)).name, "Maker - Scanner 2");
    }
};

GLINTMARK_TEST(ColorTest)
#include "ColorTest.moc"
