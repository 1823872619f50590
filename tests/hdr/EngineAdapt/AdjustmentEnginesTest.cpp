#include "EngineAdapt/AdjustmentEngines.h"
#include "base/HDRException.h"
#include "base/ProgressDelegate.h"

#include "support/ReferenceScene.h"
#include "support/TestMain.h"

using Adjustment = std::function<HDRImage(const HDRImage &, ProgressDelegate *)>;
Q_DECLARE_METATYPE(Adjustment)

class AdjustmentEnginesTest : public QObject
{
    Q_OBJECT

private slots:
    void everyEngine_data();
    void everyEngine();
    void brightnessAndContrast_data();
    void brightnessAndContrast();
    void vibrancy();
    void whitePoint();
    void smartOptionsShareUntilWritten();
    void smartRefusesWhatIsOutOfRange();
    void smartSuggestions();
    void noiseRemovalLeavesFlatPictures();
    void highPassLeavesFlatAreas();
    void localToneMapping();
};

namespace {

using Colour = std::array<int, 3>;

/// Returns a picture. `colour` returns samples from 0 to 255 for all formats.
HDRImage picture(int width, int height, bool wide, const std::function<Colour(int x, int y)> &colour)
{
    HDRImage image(width, height, wide ? HDRFormatRGB161616 : HDRFormatRGB888);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const Colour samples = colour(x, y);
            for (int c = 0; c < 3; ++c) {
                if (wide)
                    reinterpret_cast<quint16 *>(image.scanLine(y))[3 * x + c] = quint16(samples[c] * 257);
                else
                    image.scanLine(y)[3 * x + c] = uchar(samples[c]);
            }
        }
    }
    return image;
}

HDRImage flatPicture(Colour colour, bool wide = false, int width = 4, int height = 3)
{
    return picture(width, height, wide, [colour](int, int) { return colour; });
}

Colour colourAt(const HDRImage &image, int x, int y)
{
    Colour colour;
    for (int c = 0; c < 3; ++c)
        colour[c] = image.isHDRImage() ? reinterpret_cast<const quint16 *>(image.constScanLine(y))[3 * x + c] : image.constScanLine(y)[3 * x + c];
    return colour;
}

struct CountingDelegate : DefaultProgressDelegate
{
    QList<int> reports;
    mutable std::atomic<int> questions = 0;
    int cancelsAt = INT_MAX;
    bool finished = false;

    void reportFinishedAsync(int, const ProgressRange &, const QString &) override { finished = true; }
    void reportProgressAsync(int value, const ProgressRange &, const QString &) override { reports << value; }
    bool testCancelled() const override { return ++questions >= cancelsAt; }
};

}

void AdjustmentEnginesTest::everyEngine_data()
{
    QTest::addColumn<Adjustment>("adjust");
    QTest::newRow("brightness") << Adjustment([](auto &image, auto *delegate) { return ImageAdjustBrightContrastEngine().adjust(image, {10, 20}, delegate); });
    QTest::newRow("fill light") << Adjustment([](auto &image, auto *delegate) { return ImageAdjustFillLightClarityEngine().adjust(image, {50, 40}, delegate); });
    QTest::newRow("vibrancy") << Adjustment([](auto &image, auto *delegate) { return ImageVibrancyEngine().apply(image, 60, delegate); });
    QTest::newRow("noise") << Adjustment([](auto &image, auto *delegate) {
        NoiseRemovalOptions options;
        options.setSharpening(50);
        return ImageNoiseRemovalEngine().adjust(image, options, delegate);
    });
    QTest::newRow("sharp high pass") << Adjustment([](auto &image, auto *delegate) { return ImageHighPassEngine().apply(image, {2, 100, 0}, delegate); });
    QTest::newRow("wide high pass") << Adjustment([](auto &image, auto *delegate) { return ImageHighPassEngine().apply(image, {40, 100, 2}, delegate); });
    QTest::newRow("local tone mapping") << Adjustment([](auto &image, auto *delegate) { return ImageLocalToneMappingEngine().adjust(image, {60, 8}, delegate); });
    QTest::newRow("smart fix") << Adjustment([](auto &image, auto *delegate) {
        return ImageSmartAdjustEngine().adjust(image, ImageSmartAdjustEngine::getSuggestedOptions(image), delegate);
    });
}

void AdjustmentEnginesTest::everyEngine()
{
    QFETCH(Adjustment, adjust);
    for (const bool wide : {false, true}) {
        // Greys stay neutral, even beside colours.
        const HDRImage image = picture(120, 90, wide, [](int x, int y) {
            const int grey = (x * 2 + y * 7 % 5) % 256;
            return y < 80 ? Colour{grey, grey, grey} : Colour{200, x, 40};
        });
        const HDRImage result = adjust(image, nullptr);
        QCOMPARE(result.imageSize(), image.imageSize());
        QCOMPARE(result.isHDRImage(), wide);
        for (int x = 0; x < 120; ++x) {
            const auto [r, g, b] = colourAt(result, x, 30);
            QVERIFY2(std::max({r, g, b}) - std::min({r, g, b}) <= (wide ? 64 : 0), qPrintable(QStringLiteral("%1: %2 %3 %4").arg(x).arg(r).arg(g).arg(b)));
        }

        for (const QSize size : {QSize(1, 1), QSize(2, 5), QSize(40, 3), QSize(3, 200), QSize(33, 34)})
            QCOMPARE(adjust(flatPicture({90, 120, 60}, wide, size.width(), size.height()), nullptr).imageSize(), size);

        for (const int question : {1, 2, 4}) {
            CountingDelegate delegate;
            delegate.cancelsAt = question;
            QVERIFY_THROWS_EXCEPTION(CancellationException, adjust(image, &delegate));
        }
    }
}

void AdjustmentEnginesTest::brightnessAndContrast_data()
{
    QTest::addColumn<int>("brightness");
    QTest::addColumn<int>("contrast");
    QTest::addColumn<QList<int>>("expected"); // for the inputs 0, 100, 128 and 255
    QTest::newRow("neither") << 0 << 0 << QList<int>{0, 100, 128, 255};
    QTest::newRow("brighter") << 50 << 0 << QList<int>{50, 150, 178, 255};
    QTest::newRow("more contrast") << 0 << 50 << QList<int>{0, 73, 128, 255};
    QTest::newRow("less contrast") << 0 << -50 << QList<int>{63, 114, 128, 192};
    QTest::newRow("no contrast") << 99 << -100 << QList<int>{127, 127, 127, 127};
}

void AdjustmentEnginesTest::brightnessAndContrast()
{
    QFETCH(int, brightness);
    QFETCH(int, contrast);
    QFETCH(QList<int>, expected);
    const ImageAdjustBrightContrastEngine engine;
    const auto colour = [](int x, int) { return Colour{QList<int>{0, 100, 128, 255}[x], 0, 0}; };
    const HDRImage bytes = engine.adjust(picture(4, 1, false, colour), {brightness, contrast}, nullptr);
    const HDRImage words = engine.adjust(picture(4, 1, true, colour), {brightness, contrast}, nullptr);
    for (int x = 0; x < 4; ++x) {
        QCOMPARE(colourAt(bytes, x, 0)[0], expected[x]);
        QVERIFY(std::abs(colourAt(words, x, 0)[0] / 257.0 - expected[x]) < 1.01);
    }
    CountingDelegate delegate;
    QVERIFY_THROWS_EXCEPTION(HDRException, engine.adjust(bytes, {0, 101}, &delegate));
    QVERIFY2(!delegate.finished, "a failure must not look like success");
}

void AdjustmentEnginesTest::vibrancy()
{
    const ImageVibrancyEngine engine;
    const auto changed = [&](Colour colour, int amount) { return colourAt(engine.apply(flatPicture(colour), amount, nullptr), 1, 1); };
    QCOMPARE(changed({255, 0, 0}, -100), (Colour{153, 153, 153}));
    QCOMPARE(changed({0, 0, 255}, -100), (Colour{61, 61, 61}));
    QCOMPARE(changed({0, 255, 0}, 0), (Colour{48, 251, 2}));
    QCOMPARE(changed({0, 0, 0}, 100), (Colour{0, 0, 0}));
    QCOMPARE(changed({40, 100, 170}, 15), (Colour{23, 100, 178})); // a deep blue sky keeps some red

    CountingDelegate delegate;
    engine.apply(flatPicture({1, 2, 3}), 50, &delegate);
    QCOMPARE(delegate.reports, (QList<int>{33, 66, 100}));
}

void AdjustmentEnginesTest::whitePoint()
{
    const ImageAutoWhitePointEngine engine;
    const auto found = [&](const HDRImage &image) {
        short white[3] = {255, 239, 239};
        engine.calculateWhitePoint(image, white, nullptr);
        return Colour{quint16(white[0]), quint16(white[1]), quint16(white[2])};
    };
    const auto mostlyGrey = [](int x, int) { return x % 10 ? Colour{128, 128, 128} : Colour{200, 100, 50}; };
    QCOMPARE(found(picture(100, 40, false, mostlyGrey)), (Colour{128, 128, 128}));
    QCOMPARE(found(picture(1000, 400, true, mostlyGrey)), (Colour{128 * 257, 128 * 257, 128 * 257}));
    const auto greyAtTheRight = [](int x, int y) { return x < 70 || y < 10 ? Colour{200, 100, 50} : Colour{120, 130, 125}; };
    QCOMPARE(found(picture(100, 40, false, greyAtTheRight)), (Colour{120, 130, 125}));
    const auto besideALamp = [](int x, int) { return x < 30 ? Colour{255, 255, 255} : Colour{120, 130, 125}; };
    QCOMPARE(found(picture(100, 40, false, besideALamp)), (Colour{120, 130, 125}));
    QCOMPARE(found(flatPicture({10, 10, 10})), (Colour{255, 239, 239})); // too dark for a result
    QVERIFY_THROWS_EXCEPTION(InvalidArgumentException, found(HDRImage()));
}

void AdjustmentEnginesTest::smartOptionsShareUntilWritten()
{
    SmartAdjustOptions first;
    QCOMPARE(first.whitePoint(), 100);
    first.setShadow(5).setBlackPoint(150);
    SmartAdjustOptions second = first;
    second.setShadow(7);
    QCOMPARE(first.shadow(), 5);
    QCOMPARE(second.blackPoint(), 150);
}

void AdjustmentEnginesTest::smartRefusesWhatIsOutOfRange()
{
    const ImageSmartAdjustEngine engine;
    const HDRImage image = flatPicture({200, 100, 50});
    QVERIFY_THROWS_EXCEPTION(HDRException, engine.adjust(image, SmartAdjustOptions().setBlackPoint(10).setWhitePoint(10), nullptr));
    QVERIFY_THROWS_EXCEPTION(HDRException, engine.adjust(image, SmartAdjustOptions().setBrightness(101), nullptr));

    QCOMPARE(colourAt(engine.adjust(image, {}, nullptr), 0, 0), (Colour{200, 100, 50}));
    const auto [r, g, b] = colourAt(engine.adjust(image, SmartAdjustOptions().setSaturation(-100), nullptr), 0, 0);
    QVERIFY(r == g && g == b && r > 110 && r < 140);
}

void AdjustmentEnginesTest::smartSuggestions()
{
    const auto suggested = [](const HDRImage &image) {
        const SmartAdjustOptions options = ImageSmartAdjustEngine::getSuggestedOptions(image);
        return QList<int>{options.blackPoint(), options.whitePoint(), options.brightness(), options.shadow(),
                          options.highlight(), options.saturation(), options.record().sharpenAmount};
    };
    QCOMPARE(suggested(flatPicture({132, 132, 132}, false, 60, 40)), (QList<int>{0, 100, 23, -50, -20, 99, 99}));

    // Returns all measurements, which show the reason for the suggestion
    const auto found = [](const HDRImage &image) {
        const auto record = ImageSmartAdjustEngine::getSuggestedOptions(image).record();
        QString text = QString::asprintf("%d to %d, brightness %d, shadow %d, highlight %d, saturation %d, sharpening %d, lightness %.3f, samples", record.blackPoint, record.whitePoint,
                                         record.brightness, record.shadow, record.highlight, record.saturation, record.sharpenAmount, record.meanLightness);
        for (int c = 0; c < 3; ++c)
            text += QString::asprintf(" %.2f-%.2f", record.channelLow[c], record.channelHigh[c]);
        for (const auto &point : record.referencePoints)
            text += QString::asprintf(", neutral %.2f %.2f %.2f at %d %d", point.colour[0], point.colour[1], point.colour[2], point.x, point.y);
        return text + QString::asprintf(", colours move by %.1f, at most %.1f", record.colorDeltaRms, record.colorDeltaMax);
    };

    // A room in warm light. The lamp is overexposed, and there is no white to measure the colour of the light.
    const HDRImage room = picture(200, 150, false, [](int x, int y) {
        if (x >= 190 && y < 40)
            return Colour{255, 255, 255};
        if (y > 130 && x < 60)
            return x < 30 ? Colour{254, 240, 200} : Colour{20, 16, 8};
        return Colour{60 + x / 2, 50 + x / 2, 30 + x / 2};
    });
    QCOMPARE(found(room), "4 to 100, brightness 29, shadow -60, highlight 10, saturation 20, sharpening 6, lightness 0.479, samples 0.08-1.00 0.06-1.00 0.03-1.00, "
                          "colours move by 12.4, at most 15.8");
    // Bright colours aren't increased. Pale ones are, and their white
    // balance is based on colours that should be neutral.
    const auto scene = [](double paleness, bool wide) {
        return picture(4 * ReferenceScene::width, 4 * ReferenceScene::height, wide, [paleness](int x, int y) {
            const auto [r, g, b] = ReferenceScene::colour(x / 4, y / 4);
            return Colour{int(20 + 235 * std::lerp(r, g, paleness)), int(16 + 235 * g), int(10 + 232 * std::lerp(b, g, paleness))};
        });
    };
    QCOMPARE(found(scene(0, false)), "7 to 100, brightness -2, shadow 30, highlight -15, saturation 0, sharpening 26, lightness 0.613, samples 0.08-1.00 0.06-0.98 0.04-0.95, "
                                     "neutral 0.99 0.98 0.94 at 340 23, neutral 0.06 0.05 0.03 at 27 23, colours move by 5.7, at most 8.7");
    QCOMPARE(found(scene(0.7, true)), "7 to 99, brightness -2, shadow 30, highlight -5, saturation 2, sharpening 23, lightness 0.606, samples 0.08-1.00 0.06-0.98 0.04-0.95, "
                                      "neutral 0.99 0.98 0.94 at 340 23, neutral 0.06 0.05 0.03 at 27 23, colours move by 5.0, at most 11.2");

    // In portrait format and with a colour cast: at night, in mist, and much too dark
    const auto veiled = [](int black, int white, double power, bool wide) {
        return picture(150, 260, wide, [=](int x, int y) {
            const auto [r, g, b] = ReferenceScene::colour(y * 96 / 260, x * 64 / 150);
            const auto sample = [=](double light, double cast) { return int(std::lerp(black, white * cast, std::pow(light, power))); };
            return Colour{sample(r, 1), sample(g, 0.94), sample(b, 0.8)};
        });
    };
    QCOMPARE(found(veiled(0, 250, 3, false)), "0 to 94, brightness 28, shadow 0, highlight 10, saturation 0, sharpening 30, lightness 0.345, samples 0.00-0.98 0.00-0.92 0.00-0.78, "
                                              "colours move by 13.8, at most 26.7");
    QCOMPARE(found(veiled(120, 240, 0.6, true)), "7 to 99, brightness -21, shadow -20, highlight 0, saturation 15, sharpening 75, lightness 0.761, samples 0.47-0.94 0.47-0.88 0.47-0.75, "
                                                 "colours move by 8.9, at most 13.3");
    QCOMPARE(found(veiled(30, 110, 1, true)), "1 to 94, brightness 28, shadow -10, highlight 20, saturation 0, sharpening 77, lightness 0.292, samples 0.12-0.43 0.12-0.40 0.12-0.35, "
                                              "colours move by 15.8, at most 23.1");

    // A picture with low contrast is stretched.
    const HDRImage dull = picture(200, 150, true, [](int x, int y) { return Colour{30 + x, 30 + x + y % 3, 28 + x}; });
    const SmartAdjustOptions stretch = ImageSmartAdjustEngine::getSuggestedOptions(dull);
    QVERIFY(stretch.blackPoint() >= 5 && stretch.whitePoint() <= 97);
    const HDRImage fixed = ImageSmartAdjustEngine().adjust(dull, stretch, nullptr);
    QVERIFY(colourAt(fixed, 0, 70)[0] < colourAt(dull, 0, 70)[0]);
    QVERIFY(colourAt(fixed, 199, 70)[0] > colourAt(dull, 199, 70)[0]);
}

void AdjustmentEnginesTest::noiseRemovalLeavesFlatPictures()
{
    for (const bool wide : {false, true}) {
        for (const Colour colour : {Colour{100, 100, 100}, Colour{30, 200, 90}}) {
            const HDRImage image = flatPicture(colour, wide, 100, 80);
            const HDRImage result = ImageNoiseRemovalEngine().adjust(image, {}, nullptr);
            for (int c = 0; c < 3; ++c)
                QVERIFY(std::abs(colourAt(result, 50, 40)[c] - colourAt(image, 50, 40)[c]) <= (wide ? 2 : 0));
        }
    }
}

void AdjustmentEnginesTest::highPassLeavesFlatAreas()
{
    const HDRImage image = picture(200, 60, false, [](int x, int) { return x < 100 ? Colour{80, 90, 100} : Colour{160, 150, 140}; });
    for (const double radius : {0.0, 3.0, 12.0}) {
        const HDRImage result = ImageHighPassEngine().apply(image, {radius, 100, HighPassOptions::HardLight}, nullptr);
        for (const int x : {5, 195})
            for (int c = 0; c < 3; ++c)
                QVERIFY(std::abs(colourAt(result, x, 30)[c] - colourAt(image, x, 30)[c]) <= 2);
        const int contrast = colourAt(result, 101, 30)[1] - colourAt(result, 98, 30)[1];
        QVERIFY2(radius == 0 ? contrast <= 62 : contrast > 70, qPrintable(QString::number(contrast)));
    }
}

void AdjustmentEnginesTest::localToneMapping()
{
    const ImageLocalToneMappingEngine engine;
    const HDRImage grey = flatPicture({100, 100, 100}, false, 100, 100);
    QCOMPARE(colourAt(engine.adjust(grey, {}, nullptr), 50, 50), (Colour{100, 100, 100}));
    QCOMPARE(colourAt(engine.adjust(grey, {1, 1}, nullptr), 50, 50), (Colour{102, 102, 102}));
    QCOMPARE(colourAt(engine.adjust(grey, {100, 1}, nullptr), 50, 50), (Colour{106, 106, 106}));
    const HDRImage slope = picture(120, 90, false, [](int x, int y) { return Colour{x * 2, x + y, y * 2}; });
    QVERIFY(colourAt(engine.adjust(slope, {60, 8}, nullptr), 30, 70) != colourAt(engine.adjust(slope, {60, 30}, nullptr), 30, 70));
}

GLINTMARK_TEST(AdjustmentEnginesTest)
#include "AdjustmentEnginesTest.moc"
