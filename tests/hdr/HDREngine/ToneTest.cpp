/*
 * Tests the steps that turn scenes with a high dynamic range into ordinary pictures, and the local
 * contrast and white balance applied to pictures. Scenes are built as a ComposedDataSet: linear
 * radiance, a base layer with the logarithm of the brightness, and the limits of both.
 * ImageOptimizeEngine compresses such a scene or renders it directly, while CClahe and
 * ImageWhiteBalanceEngine work on finished samples. Exact values are compared where the result is
 * simple; elsewhere the tests check order, hue or the difference from a grey scene.
 */
#include "EngineAdapt/AdjustmentEngines.h"
#include "EngineAdapt/ImageOptimizeEngine.h"
#include "HDREngine/tone/CClahe.h"
#include "HDREngine/tone/HarbexUtils.h"
#include "base/ProgressDelegate.h"
#include "support/TestMain.h"

#include <QColor>

#include <algorithm>
#include <cmath>

using namespace HDREngine;

namespace {

/// Returns greys from dark on the left to bright on the right, over `decades`, in columns with light and dark detail.
ComposedDataSet ramp(int width, int height, float decades)
{
    // A const BaseData can still be written through row() and data(); const doesn't protect the
    // samples.
    const BaseData<float> radiance(width, height, 3), base(width, height, 1);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            // The base is a base-10 logarithm from 0 to `decades`, so the width must be at least
            // 2.
            base.row(y)[x] = decades * float(x) / float(width - 1);
            // Odd rows are 0.05 above the base and even rows 0.05 below it. Neighbouring rows thus
            // differ by a factor of 10^0.1, about 1.26, which is the detail the tests look for.
            std::fill_n(radiance.row(y) + 3 * x, 3, std::pow(10.0f, base.row(y)[x] + (y % 2 ? 0.05f : -0.05f)));
        }
    }
    MapLimits limits;
    limits.base = ImageUtils::getMaxMin(base);
    // The intensity includes the detail, so its limits are wider than those of the base by the
    // same 0.05.
    limits.intensity = {limits.base.min - 0.05f, limits.base.max + 0.05f};
    limits.samples = ImageUtils::getMaxMin(radiance, true);
    return {radiance, base, limits};
}

// Returns a scene of one pixel, which needs exactly three samples. The limits of base and
// intensity are both 0 to 0, so only the sample limits tell how far the scene reaches.
ComposedDataSet flat(std::initializer_list<float> colour)
{
    const BaseData<float> radiance(1, 1, 3);
    std::copy(colour.begin(), colour.end(), radiance.data());
    return {radiance, BaseData<float>(1, 1, 1), {{0, 0}, {0, 0}, ImageUtils::getMaxMin(radiance, true)}};
}

HDRImage greys(std::initializer_list<int> values)
{
    // The picture has a single row, so padding at line ends can't get between the pixels. fill_n
    // returns the position after the pixel it wrote, where the next one starts.
    HDRImage image(int(values.size()), 1, HDRFormatRGB888);
    unsigned char *to = image.bits();
    for (const int value : values)
        to = std::fill_n(to, 3, uchar(value));
    return image;
}

// Reads three bytes per pixel, so it fits 8-bit RGB pictures only.
QList<int> pixel(const HDRImage &image, int x, int y = 0)
{
    const unsigned char *const p = image.constScanLine(y) + 3 * x;
    return {p[0], p[1], p[2]};
}

}

class ToneTest : public QObject
{
    Q_OBJECT
private slots:
    void curves_data();
    void curves();
    void fitsTheSceneIntoThePicture();
    void previewsLookLikeTheWhole();
    void extremeSlidersGiveWholePictures();
    void theStrongestChannelFollowsTheCurve();
    void coloursStayWhatTheyAre_data();
    void coloursStayWhatTheyAre();
    void rendersExposures();
    void localContrast();
    void localContrastKeepsSixteenBits();
    void whiteBalance_data();
    void whiteBalance();
    void whatIsPickedBecomesGrey();
    void whiteBalanceFollowsTheLight();
    void cancels();
};

void ToneTest::curves_data()
{
    QTest::addColumn<int>("highlight");
    QTest::addColumn<int>("midtone");
    QTest::addColumn<int>("shadow");
    QTest::addColumn<QList<int>>("expected"); // for the inputs 0, 1, 128 and 255
    QTest::newRow("untouched") << 0 << 0 << 0 << QList<int>{0, 1, 128, 255};
    // A midtone of -1 lies within a dead zone and leaves the curve as it was.
    QTest::newRow("too small to matter") << 0 << -1 << 0 << QList<int>{0, 1, 128, 255};
    QTest::newRow("all highlights") << 100 << 0 << 0 << QList<int>{0, 255, 255, 255};
    QTest::newRow("no highlights") << -100 << 0 << 0 << QList<int>{0, 0, 0, 0};
    QTest::newRow("lifted shadows") << 0 << 0 << 100 << QList<int>{255, 255, 255, 255};
    // The values fit a power curve with an exponent of about 0.42: 255 * (1 / 255)^0.42 = 25 and
    // 255 * (128 / 255)^0.42 = 191. Black and white stay fixed.
    QTest::newRow("brighter") << 0 << 50 << 0 << QList<int>{0, 25, 191, 255};
    // Highlights and shadows moved by equal amounts cut off both ends, so 1 falls to 0, while the
    // middle stays at 128.
    QTest::newRow("levels") << 20 << 0 << -20 << QList<int>{0, 0, 128, 255};
}

void ToneTest::curves()
{
    QFETCH(int, highlight);
    QFETCH(int, midtone);
    QFETCH(int, shadow);
    HarbexUtils::HMS sliders;
    sliders.highlight[0] = highlight;
    sliders.midtone[0] = midtone;
    sliders.shadow[0] = shadow;
    const auto curve = HarbexUtils::adjustHMS<uchar>(sliders, 1)[0];
    // qData returns an untyped pointer, so the type id and the cast must both match the type of
    // the column.
    QCOMPARE((QList<int>{curve[0], curve[1], curve[128], curve[255]}), *static_cast<QList<int> *>(QTest::qData("expected", qMetaTypeId<QList<int>>())));
    // The same with 16 bits, as a common curve after unchanged curves for the channels
    const auto fine = HarbexUtils::adjustHMS<ushort>(sliders, 3);
    // 16-bit curves are indexed by the full code. v * 257 runs from 0 to 65535, and the results
    // may differ by 1.5 levels of 8 bits.
    for (int v = 0; v < 256; ++v)
        QVERIFY(std::abs(fine[2][v * 257] / 257.0 - curve[v]) <= 1.5);
}

void ToneTest::fitsTheSceneIntoThePicture()
{
    // Five decades are a contrast of 100000 to 1, far more than 8 bits can hold without
    // compression.
    const ComposedDataSet scene = ramp(200, 20, 5);
    OptimizationOptions options;
    for (const auto mode : {OptimizationOptions::NaturalDetail, OptimizationOptions::CreativeDetail}) {
        options.setMode(mode);
        const HDRImage picture = ImageOptimizeEngine().optimize(scene, scene.size(), options, nullptr, false);
        for (int x = 10; x < 200; x += 10) {
            // Columns are compared within the same row, since the detail of light and dark rows
            // would otherwise mix with the gradient.
            QVERIFY(pixel(picture, x, 1)[0] > pixel(picture, x - 10, 1)[0]);
            QVERIFY(pixel(picture, x, 1)[0] > pixel(picture, x, 0)[0]); // the detail is preserved
        }
        QVERIFY(pixel(picture, 0)[0] < 40 && pixel(picture, 199, 1)[0] > 240);
    }
    // The scene has no range to compress, so samples pass through as they are: 300 is limited to
    // 255, -5 to 0, and 17.9 is cut to 17.
    const HDRImage same = ImageOptimizeEngine().optimize(flat({300, -5, 17.9f}), {1, 1}, {}, nullptr, false);
    QCOMPARE(pixel(same, 0), (QList<int>{255, 0, 17}));
    QVERIFY_EXCEPTION_THROWN(ImageOptimizeEngine().optimize({}, {1, 1}, {}, nullptr, false), InvalidArgumentException);
}

void ToneTest::previewsLookLikeTheWhole()
{
    const ComposedDataSet scene = ramp(200, 20, 4);
    const HDRImage whole = ImageOptimizeEngine().optimize(scene, scene.size(), {}, nullptr, false);
    // One size is a fifth of the scene, one changes its proportions and one doubles it.
    for (const QSize size : {QSize(40, 4), QSize(50, 60), QSize(400, 40)}) {
        const HDRImage picture = ImageOptimizeEngine().optimize(scene, size, {}, nullptr, false);
        const HDRImage ofCopy = ImageOptimizeEngine().optimize(scene.scaled(size), size, {}, nullptr, false);
        for (int x = 0; x < size.width(); ++x) {
            // A preview pixel takes the scene pixel under its centre. For a width of 40, x = 0
            // gives 0.5 * 5 = 2.5 and thus column 2; for 400, x = 0 and x = 1 both give column 0.
            const int column = int((x + 0.5) * 200 / size.width()), row = int(0.5 * 20 / size.height());
            QCOMPARE(pixel(picture, x), pixel(whole, column, row));
            // Scaling the scene first must pick the same pixels and keep the same tone curve, so
            // the comparison is exact.
            QCOMPARE(pixel(ofCopy, x), pixel(picture, x));
        }
    }
}

void ToneTest::extremeSlidersGiveWholePictures()
{
    const ComposedDataSet scene = ramp(60, 20, 3);
    OptimizationOptions options;
    options.setCoarseShadow(-100);
    HDRImage picture = ImageOptimizeEngine().optimize(scene, scene.size(), options, nullptr, true);
    // The last argument asked for 16 bits per sample, so the bytes are read as ushort. This is the
    // darkest column in a dark row, and it has to be fully black.
    QCOMPARE(*reinterpret_cast<const ushort *>(picture.constBits()), 0);
    options.setCoarseShadow(26); // bright midtones don't raise black a second time
    options.setCoarseMidtone(50);
    picture = ImageOptimizeEngine().optimize(scene, scene.size(), options, nullptr, false);
    QVERIFY2(pixel(picture, 0)[0] < 60 && pixel(picture, 59, 1)[0] > 250, qPrintable(QString::number(pixel(picture, 0)[0])));
    // Values far outside a slider's range must neither throw nor turn the picture upside down.
    // Dark and bright may become equal, so only their order is checked. The coarse shadow of 26 is
    // still set here.
    for (const int extreme : {-30000, 30000}) {
        options.setCoarseContrast(extreme);
        options.setCoarseMidtone(extreme);
        options.setDetailMidtone(extreme);
        options.setDetailShadow(extreme);
        options.setStrength(extreme);
        options.setBlockSize(extreme);
        for (const auto mode : {OptimizationOptions::NaturalDetail, OptimizationOptions::CreativeDetail}) {
            options.setMode(mode);
            picture = ImageOptimizeEngine().optimize(scene, scene.size(), options, nullptr, false);
            QVERIFY(pixel(picture, 59, 1)[0] >= pixel(picture, 0, 0)[0]);
        }
    }
}

void ToneTest::theStrongestChannelFollowsTheCurve()
{
    // Without compression, the strongest channel gets the same value as a grey of this brightness. The
    // others keep their ratio to it, also in dark areas.
    const ComposedDataSet scene = ramp(100, 2, 1);
    const BaseData<float> cream(100, 2, 3), base(100, 2, 1);
    // x counts the pixels of both rows, 100 * 2, and relies on the rows following each other
    // without a gap.
    for (int x = 0; x < 200; ++x) {
        for (int c = 0; c < 3; ++c)
            cream.data()[3 * x + c] = scene.radiance.data()[3 * x + c] * (c == 2 ? 0.5f : 1);
        const float *const rgb = &cream.data()[3 * x];
        // Halving the third channel lowers the brightness to 0.943 of the grey, so the base has to
        // be calculated again. It is taken from each pixel and so contains the detail too.
        base.data()[x] = std::log10(0.299f * rgb[0] + 0.587f * rgb[1] + 0.114f * rgb[2]);
    }
    // The limits of the grey scene are kept, so both scenes are mapped over the same range and can
    // be compared.
    const ComposedDataSet coloured{cream, base, scene.limits};
    const HDRImage picture = ImageOptimizeEngine().optimize(coloured, scene.size(), {}, nullptr, false);
    const HDRImage greys = ImageOptimizeEngine().optimize(scene, scene.size(), {}, nullptr, false);
    for (int x = 10; x < 100; ++x) {
        const QList<int> rgb = pixel(picture, x);
        // Half the light is about 0.73 of the value after encoding with a gamma of 2.2, since
        // 0.5^(1 / 2.2) = 0.73. The bounds leave room around this.
        const bool isCream = rgb[2] > rgb[0] * 0.5 && rgb[2] < rgb[0] * 0.85;
        QVERIFY2(rgb[0] == rgb[1] && std::abs(rgb[0] - pixel(greys, x)[0]) <= 2 && isCream, qPrintable(QString("%1: %2 %3").arg(x).arg(rgb[0]).arg(rgb[2])));
    }
    OptimizationOptions grey;
    grey.setGrayScaledEnable(true);
    const QList<int> rgb = pixel(ImageOptimizeEngine().optimize(coloured, scene.size(), grey, nullptr, false), 50);
    QVERIFY(rgb[0] > 0 && rgb[0] == rgb[1] && rgb[1] == rgb[2]);
}

void ToneTest::coloursStayWhatTheyAre_data()
{
    QTest::addColumn<float>("decades");
    QTest::addColumn<QList<float>>("tint");
    QTest::addColumn<int>("column");
    QTest::newRow("haze") << 0.15f << QList<float>{0.97f, 1, 1.06f} << 10;
    // The third channel is about 2.5 times as bright as the pixel as a whole. Near the right edge
    // it goes past white while the others don't.
    QTest::newRow("a bright sky") << 3.0f << QList<float>{0.4f, 1, 2.5f} << 190;
    QTest::newRow("a red car in the sun") << 3.0f << QList<float>{2.9f, 0.2f, 0.1f} << 180;
}

/// A tint isn't increased in scenes with low contrast, and doesn't vanish
/// if one of its channels is brighter than white.
void ToneTest::coloursStayWhatTheyAre()
{
    QFETCH(float, decades);
    QFETCH(QList<float>, tint);
    QFETCH(int, column);
    const ComposedDataSet greys = ramp(200, 2, decades);
    const BaseData<float> light(200, 2, 3);
    const float intensity = 0.299f * tint[0] + 0.587f * tint[1] + 0.114f * tint[2];
    // Dividing by the intensity of the tint keeps the brightness of each pixel, so the base layer
    // and limits of the grey scene remain valid. The 1200 samples are 200 * 2 pixels with three
    // channels, and i % 3 is the channel.
    for (int i = 0; i < 1200; ++i)
        light.data()[i] = greys.radiance.data()[i] * tint[i % 3] / intensity;
    const HDRImage picture = ImageOptimizeEngine().optimize({light, greys.baseLayer, greys.limits}, greys.size(), {}, nullptr, false);
    const QColor seen(pixel(picture, column)[0], pixel(picture, column)[1], pixel(picture, column)[2]);
    // The strongest channel is scaled to 1 and the others keep their ratio to it, encoded with a
    // gamma of 2.2. This gives the hue and saturation to expect, whatever the brightness.
    const auto encoded = [&](int channel) { return std::pow(tint[channel] / *std::max_element(tint.begin(), tint.end()), 1 / 2.2f); };
    const QColor meant = QColor::fromRgbF(encoded(0), encoded(1), encoded(2));
    const QString text = QString("%1 for %2").arg(seen.name(), meant.name());
    QVERIFY2(std::abs(seen.hsvHue() - meant.hsvHue()) < 12, qPrintable(text));
    // Compression may change the saturation, so the test only excludes a tint that is tripled or
    // reduced to a quarter.
    QVERIFY2(seen.hsvSaturation() < 3 * meant.hsvSaturation() && seen.hsvSaturation() > meant.hsvSaturation() / 4, qPrintable(text));
    const int grey = pixel(ImageOptimizeEngine().optimize(greys, greys.size(), {}, nullptr, false), column)[0];
    QVERIFY2(std::abs(qGray(seen.rgb()) - grey) < 60, qPrintable(text + QString(", %1").arg(grey)));
}

void ToneTest::rendersExposures()
{
    const HDRImage picture = ImageOptimizeEngine().render(flat({1, 16, 256}), {1, 1}, nullptr);
    // The smallest sample becomes black and the largest white. 16 is midway between 1 and 256 in
    // logarithms but gets 90, below the middle of the output range.
    QCOMPARE(pixel(picture, 0), (QList<int>{0, 90, 255}));
    QCOMPARE(pixel(ImageOptimizeEngine().render(flat({0.01f, 1, 100}), {1, 1}, nullptr), 0), (QList<int>{0, 111, 255}));
    // A scene without light has no range and no logarithm, and still has to come out black.
    QCOMPARE(pixel(ImageOptimizeEngine().render(flat({0, 0, 0}), {1, 1}, nullptr), 0), (QList<int>{0, 0, 0}));
}

void ToneTest::localContrast()
{
    const BaseData<uchar> grey(100, 100, 3);
    for (const auto &[strength, expected] : {std::pair(1, 102), std::pair(100, 106)}) {
        // ProcessImage writes into the same samples it reads, so each strength needs a fresh grey.
        // The fill must come before the CClahe object is made, since that is given the samples
        // too.
        std::fill_n(grey.data(), grey.size(), 100);
        CClahe<uchar>(grey, 1, strength, nullptr).ProcessImage(grey);
        // A flat area isn't left untouched: 100 becomes 102 at the lowest strength and 106 at 100.
        // Index 150 is the first channel of column 50.
        QCOMPARE(int(grey.row(50)[150]), expected);
        QVERIFY(std::abs(grey.row(50)[151] - expected) <= 1 && std::abs(grey.row(50)[152] - expected) <= 1);
    }
}

void ToneTest::localContrastKeepsSixteenBits()
{
    // A fine gradient within a few 8-bit levels stays smooth
    const BaseData<ushort> ramp(2000, 8, 3);
    for (int y = 0; y < 8; ++y) {
        for (int i = 0; i < 6000; ++i)
            ramp.row(y)[i] = ushort(20000 + i / 3);
    }
    CClahe<ushort>(ramp, 1, 20, nullptr).ProcessImage(ramp);
    int values = 1;
    for (int x = 1; x < 2000; ++x)
        values += ramp.row(4)[3 * x + 1] != ramp.row(4)[3 * x - 2];
    QVERIFY2(values > 500, qPrintable(QString::number(values)));
}

void ToneTest::whiteBalance_data()
{
    QTest::addColumn<int>("sensitivity");
    QTest::addColumn<int>("grey");
    QTest::addColumn<QList<int>>("expected");
    QTest::newRow("dark") << 100 << 64 << QList<int>{65, 65, 65};
    QTest::newRow("middle") << 100 << 128 << QList<int>{129, 129, 129};
    QTest::newRow("bright adapts less") << 100 << 250 << QList<int>{251, 251, 251};
    QTest::newRow("not adapted") << 0 << 128 << QList<int>{130, 130, 130};
}

void ToneTest::whiteBalance()
{
    QFETCH(int, sensitivity);
    QFETCH(int, grey);
    QFETCH(QList<int>, expected);
    WhiteBalanceOptions options;
    options.setTemperature(0);
    options.setSensitivity(sensitivity);
    const QList<int> rgb = pixel(ImageWhiteBalanceEngine().apply(greys({grey}), options, nullptr), 0);
    // Each channel is checked by itself, so a grey that picks up a visible tint fails even if its
    // brightness is right.
    for (int c = 0; c < 3; ++c)
        QVERIFY2(std::abs(rgb[c] - expected[c]) <= 1, qPrintable(QString("%1 %2 %3").arg(rgb[0]).arg(rgb[1]).arg(rgb[2])));
}

void ToneTest::whatIsPickedBecomesGrey()
{
    for (const QList<int> &picked : {QList<int>{128, 128, 128}, {150, 160, 180}, {180, 150, 120}, {120, 160, 120}, {160, 120, 160}, {200, 60, 50}}) {
        HDRImage image(1, 1, HDRFormatRGB888);
        std::copy(picked.begin(), picked.end(), image.scanLine(0));
        WhiteBalanceOptions options;
        // The only pixel of the picture is also the white point, so the correction has to cancel
        // its tint. For (200, 60, 50) the channels start 150 apart and may end at most 4 apart.
        options.setRGBWhitePoint(ushort(picked[0]), ushort(picked[1]), ushort(picked[2]));
        const QList<int> rgb = pixel(ImageWhiteBalanceEngine().apply(image, options, nullptr), 0);
        const auto [low, high] = std::minmax_element(rgb.begin(), rgb.end());
        QVERIFY2(*high - *low <= 4, qPrintable(QString("%1 %2 %3 at %4 K").arg(rgb[0]).arg(rgb[1]).arg(rgb[2]).arg(options.temperature())));
    }
}

void ToneTest::whiteBalanceFollowsTheLight()
{
    WhiteBalanceOptions options;
    // A warmer light is compensated, so the picture becomes cooler. All temperatures are accepted.
    QList<int> blues;
    // The last two are far beyond the range of ordinary light. They must be accepted and correct
    // at least as strongly as 3000 and 12000.
    for (const int kelvin : {3000, 6500, 12000, 10, 1000000}) {
        options.setTemperature(kelvin);
        blues << pixel(ImageWhiteBalanceEngine().apply(greys({128}), options, nullptr), 0)[2];
    }
    // The indexes follow the list above: blue falls from 3000 to 6500 to 12000. The extremes are
    // compared with >= and <=, so stopping at a limit is allowed.
    QVERIFY(blues[0] > blues[1] && blues[1] > blues[2] && blues[3] >= blues[0] && blues[4] <= blues[2]);
    options.setTemperature(8000);
    const QList<int> cloud = pixel(ImageWhiteBalanceEngine().apply(greys({240}), options, nullptr), 0);
    // A cool light is compensated towards red. Red and green may be equal, as so bright a grey can
    // bring both to the upper end.
    QVERIFY2(cloud[0] >= cloud[1] && cloud[1] > cloud[2], qPrintable(QString("%1 %2 %3").arg(cloud[0]).arg(cloud[1]).arg(cloud[2])));
}

void ToneTest::cancels()
{
    DefaultProgressDelegate delegate;
    // The delegate is cancelled before any work starts, so both calls must ask it on their own and
    // throw instead of returning a partial picture.
    delegate.cancel();
    const ComposedDataSet scene = ramp(60, 20, 3);
    QVERIFY_EXCEPTION_THROWN(ImageOptimizeEngine().optimize(scene, scene.size(), {}, &delegate, false), CancellationException);
    QVERIFY_EXCEPTION_THROWN(ImageOptimizeEngine().render(scene, scene.size(), &delegate), CancellationException);
}

GLINTMARK_TEST(ToneTest)
#include "ToneTest.moc"
