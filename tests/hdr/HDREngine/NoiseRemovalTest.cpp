/*
 * Checks noise removal, mostly on pictures with a sharp step from dark to light grey and
 * repeatable noise. denoised() runs the complete command, while tilesDontShow() takes separate
 * steps: measure the noise at sample points, complete the curves, build a filter from them and
 * apply it. measure() reduces a square to mean and deviation. Choosing sample points and
 * completing curves have tests of their own.
 */
#include "HDREngine/noise/NoiseRemovalCommand.h"

#include "support/TestMain.h"

#include <random>
#include <set>

using namespace HDREngine;

class NoiseRemovalTest : public QObject
{
    Q_OBJECT

private slots:
    void smoothsNoiseAndKeepsEdges();
    void tilesDontShow();
    void findsTheFlattestPlaces();
    void completesCurves();
};

namespace {

constexpr int edge = 300;

/// Returns two greys with noise. The seed only affects the noise.
BaseData<unsigned short> noisyStep(int width, int height, double strength)
{
    const BaseData<unsigned short> image(width, height, 3);
    // The fixed seed gives the same noise in each run. The numbers are drawn row by row, so
    // pictures of different widths have different noise.
    std::mt19937 numbers(1);
    std::normal_distribution<double> noise(0, strength);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            for (int c = 0; c < 3; ++c)
                image.pixel(x, y)[c] = static_cast<unsigned short>(std::clamp((x < edge ? 70 : 170) + noise(numbers), 0.0, 255.0) * 257);
    return image;
}

/// Returns mean and standard deviation of a square, as 8-bit values.
std::pair<double, double> measure(const BaseData<unsigned short> &image, int left, int top, int side, int channel)
{
    double sum = 0, squares = 0;
    for (int y = top; y < top + side; ++y) {
        for (int x = left; x < left + side; ++x) {
            const double value = image.pixel(x, y)[channel] / 257.0;
            sum += value;
            squares += value * value;
        }
    }
    const double mean = sum / (side * side);
    // Rounding can push the difference slightly below zero in an even area, and the root of that
    // would be NaN.
    return {mean, std::sqrt(std::max(0.0, squares / (side * side) - mean * mean))};
}

BaseData<unsigned short> denoised(const BaseData<unsigned short> &image, double detail, double blending)
{
    NoiseRemovalCommand<unsigned short> command;
    command.source = image;
    // The result gets its size here, before doImpl() runs.
    command.result = BaseData<unsigned short>(image.width(), image.height(), 3);
    command.detail.fill(detail);
    command.blending = blending;
    command.doImpl();
    return command.result;
}

}

void NoiseRemovalTest::smoothsNoiseAndKeepsEdges()
{
    const auto image = noisyStep(600, 400, 6);
    const auto result = denoised(image, 60, 100);
    for (int c = 0; c < 3; ++c) {
        const auto [mean, deviation] = measure(result, 100, 100, 100, c);
        QVERIFY2(std::abs(mean - measure(image, 100, 100, 100, c).first) < 0.1, "no tint");
        QVERIFY2(deviation < 2, qPrintable(QString::number(deviation)));
        // These squares leave two pixels to the step on either side. Blurring across it would pull
        // 70 and 170 towards 120.
        QVERIFY(measure(result, edge - 4, 100, 2, c).first < 85);
        QVERIFY(measure(result, edge + 2, 100, 2, c).first > 155);
    }
    const auto untouched = denoised(image, 60, 0);
    for (std::size_t i = 0; i < image.size(); ++i)
        QVERIFY(std::abs(untouched.data()[i] - image.data()[i]) <= 1);
}

void NoiseRemovalTest::tilesDontShow()
{
    // The same pixels are in the middle of a tile, and after cropping the
    // picture on the left, on the border of two tiles.
    const auto image = noisyStep(1100, 140, 6);
    // Both pictures use levels measured once in the uncropped one. Otherwise, differences could
    // come from the measurement instead of the tiles.
    NoiseLevels levels = getDeviationArraysFromSamples<unsigned short>(image, {{100, 60}, {700, 60}}, 65);
    // The samples lie in areas around 70 and 170, so the curves have to be completed for other
    // levels before the filter uses them.
    for (NoiseCurves *curves : {&levels.residual, &levels.directional})
        for (auto &channel : *curves)
            std::for_each(channel.begin(), channel.end(), completeNoiseCurve);
    const NoiseFilter filter(levels, {0.5, 0.5, 0.5}, 1, 0);
    const auto filtered = [&](int cut) {
        const BaseData<unsigned short> part(image.width() - cut, image.height(), 3), result(image.width() - cut, image.height(), 3);
        for (int y = 0; y < part.height(); ++y)
            std::copy_n(image.pixel(cut, y), 3 * part.width(), part.row(y));
        iISONoiseRemovalTiled<unsigned short>(part, result, filter, nullptr);
        return result;
    };
    constexpr int cut = 200; // a multiple of the reduction, so that the smaller copies have the same samples
    const auto whole = filtered(0), moved = filtered(cut);
    for (int y = 0; y < 140; ++y)
        for (int x = 450; x < 1000; ++x)
            for (int c = 0; c < 3; ++c)
                QVERIFY2(std::abs(whole.pixel(x, y)[c] - moved.pixel(x - cut, y)[c]) < 0.1 * 257, qPrintable(QStringLiteral("%1 %2").arg(x).arg(y)));
}

void NoiseRemovalTest::findsTheFlattestPlaces()
{
    // Texture everywhere except in two squares, a dark one and a light one.
    const BaseData<unsigned char> image(400, 300, 3);
    for (int y = 0; y < 300; ++y) {
        for (int x = 0; x < 400; ++x) {
            const bool dark = x >= 40 && x < 100 && y >= 50 && y < 110, light = x >= 250 && x < 310 && y >= 180 && y < 240;
            const int value = dark ? 60 : light ? 180 : x * 200 / 400 + 20 + (x * 7 + y * 11) % 23;
            std::fill_n(image.pixel(x, y), 3, static_cast<unsigned char>(value));
        }
    }
    const auto points = iAutoSamplesAllocation<unsigned char>(image, 2, 41, nullptr);
    QCOMPARE(points.size(), std::size_t(2));
    std::set<bool> found;
    for (const auto &point : points) {
        const bool dark = point.x < 200;
        found.insert(dark);
        // A sample of 41 reaches 20 pixels from its centre, so a centre from 60 to 79 keeps it
        // inside the square from 40 to 99.
        QVERIFY(dark ? point.x >= 60 && point.x < 80 && point.y >= 70 && point.y < 90
                     : point.x >= 270 && point.x < 290 && point.y >= 200 && point.y < 220);
    }
    QCOMPARE(found.size(), std::size_t(2));
}

void NoiseRemovalTest::completesCurves()
{
    NoiseCurve curve;
    // Here -1 stands for a level without a measurement. Outside the known levels the curve has to
    // stay constant, and between them it rises, to about 3 half-way.
    curve.fill(-1);
    curve[100] = 2;
    curve[200] = 4;
    completeNoiseCurve(curve);
    QCOMPARE(curve[0], 2.f);
    QCOMPARE(curve[102], 2.f); // up to the value itself
    QVERIFY(std::abs(curve[149] - 3) < 0.05);
    QCOMPARE(curve[255], 4.f);
    // Without a single measurement, the curve has to become 0 instead of staying negative.
    curve.fill(-1);
    completeNoiseCurve(curve);
    QCOMPARE(curve[128], 0.f);
}

GLINTMARK_TEST(NoiseRemovalTest)
#include "NoiseRemovalTest.moc"
