/*
 * Tests the merging of exposures into one radiance picture, along with the helpers for resampling,
 * convolution and bilateral filtering. Merging follows one path: curveFile() makes a camera curve,
 * CurveFolder writes it to disk, CwRecoverHDRI reads it, exposure() makes rows of grey pixels, and
 * merged() returns the logarithm of the result. With this curve, value Z at exposure time t gives
 * Z / 100 - ln t in the first channel, from which the expected numbers are derived. Where several
 * exposures contribute, their logarithms are averaged by weight.
 */
#include "HDREngine/math/Fourier.h"
#include "HDREngine/merge/BilateralFilter.h"
#include "HDREngine/merge/CwRecoverHDRI.h"
#include "HDREngine/merge/ExposureHistory.h"
#include "HDREngine/merge/ImageResample.h"
#include "HDREngine/merge/ImageUtils.h"
#include "support/TestMain.h"

#include <QTemporaryDir>

#include <cmath>
#include <limits>
#include <numeric>

using namespace HDREngine;

namespace {

/// Returns a curve file whose channels increase at different rates: value Z
/// stands for an exposure of ln (c + 1) * Z / 100.
QByteArray curveFile()
{
    // The floats start at offset 520, with 256 for each channel in turn, in the byte order of the
    // machine.
    QByteArray bytes(520, '\0');
    for (int c = 0; c < 3; ++c) {
        for (int z = 0; z < 256; ++z) {
            const float value = float(c + 1) * float(z) / 100;
            bytes.append(reinterpret_cast<const char *>(&value), 4);
        }
    }
    return bytes;
}

class CurveFolder
{
public:
    // The name is fixed, so each call replaces the last file. The folder is deleted with this
    // object. A temporary CurveFolder lives until the end of the full expression, long enough for
    // a reader in the same statement.
    QString write(const QByteArray &bytes) const
    {
        QFile file(m_folder.filePath("camera.CCF"));
        (void)file.open(QIODevice::WriteOnly);
        file.write(bytes);
        return file.fileName();
    }

private:
    QTemporaryDir m_folder;
};

/// Returns a row of grey pixels.
template<typename T>
ComposeData<const T> exposure(std::initializer_list<int> greys, float time)
{
    const BaseData<T> data(int(greys.size()), 1, 3);
    T *to = data.data();
    for (const int grey : greys)
        to = std::fill_n(to, 3, T(grey));
    ComposeData<const T> source{BaseData<const T>(data)};
    source.exposureTime = time;
    return source;
}

/// Returns the natural logarithm of a channel's radiance.
template<typename T>
QList<double> merged(const CwRecoverHDRI &recovery, const std::vector<ComposeData<const T>> &exposures, int channel = 0)
{
    const int width = exposures[0].width();
    const BaseData<float> radiance(width, 1, 3), intensity(width, 1, 1);
    // An empty list stands for a failed merge.
    if (!recovery.constructHDRI<T>(radiance, intensity, exposures, nullptr))
        return {};
    QList<double> result;
    for (int x = 0; x < width; ++x)
        result << std::log(radiance.data()[3 * x + channel]);
    return result;
}

bool near(double a, double b, double tolerance = 1e-4)
{
    // A NaN fails this comparison and so counts as a difference.
    if (std::abs(a - b) <= tolerance)
        return true;
    qWarning("%g instead of %g", a, b);
    return false;
}

}

class RecoverTest : public QObject
{
    Q_OBJECT
private slots:
    void readsCurves();
    void weightsFavourTheMiddle();
    void eachChannelHasItsCurve();
    void stopsAtTheFirstSaturatedExposure();
    void ghostsAreReplaced();
    void historyMatchesHistograms();
    void resamples_data();
    void resamples();
    void convolves();
    void bilateralFilterKeepsEdges();
};

void RecoverTest::readsCurves()
{
    const CurveFolder folder;
    CwRecoverHDRI recovery;
    // Trailing bytes are accepted, but a file that is one byte short is not.
    QVERIFY(recovery.readCameraCurve(folder.write(curveFile() + QByteArray(408, 'x'))));
    QVERIFY(!recovery.readCameraCurve(folder.write(curveFile().chopped(1))));
    QByteArray damaged = curveFile();
    const float nan = std::numeric_limits<float>::quiet_NaN();
    // The NaN replaces a whole float: (2000 - 520) / 4 = 370, which is value 114 of the second
    // channel.
    damaged.replace(2000, 4, reinterpret_cast<const char *>(&nan), 4);
    QVERIFY(!recovery.readCameraCurve(folder.write(damaged)));
    QVERIFY(!recovery.readCameraCurve("missing.CCF"));
}

void RecoverTest::weightsFavourTheMiddle()
{
    const CwRecoverHDRI recovery;
    QVERIFY(near(recovery.weight(0), 3.486) && near(recovery.weight(127), 127) && near(recovery.weight(255), 0.0001, 1e-9));
    // The weights range from 5.5e-7 to 128, so their quotient is compared with 1. An absolute
    // tolerance would accept nearly anything for the smallest ones.
    const QList<QPair<int, double>> expected = {{1, 3.487516}, {2047, 8.096894}, {2304, 9}, {32768, 127.9961},
                                                {63233, 8.095703}, {65279, 1.386662e-4}, {65535, 5.50222e-7}};
    for (const auto &[code, weight] : expected)
        QVERIFY(near(recovery.weight16(ushort(code)) / weight, 1));
}

void RecoverTest::eachChannelHasItsCurve()
{
    CwRecoverHDRI recovery;
    QVERIFY(recovery.readCameraCurve(CurveFolder().write(curveFile())));
    for (int c = 0; c < 3; ++c) {
        // The logarithm of the time is subtracted, so the third channel gives 3 + 0.693. In the
        // 16-bit case, 100 * 256 + 128 reads the curve at 100.5, hence 1.005.
        QVERIFY(near(merged<uchar>(recovery, {exposure<uchar>({100}, 0.5f)}, c)[0], c + 1 - std::log(0.5)));
        // 16-bit pictures use the same curve for all channels
        QVERIFY(near(merged<ushort>(recovery, {exposure<ushort>({100 * 256 + 128}, 0.5f)}, c)[0], 1.005 - std::log(0.5)));
    }
}

void RecoverTest::stopsAtTheFirstSaturatedExposure()
{
    CwRecoverHDRI recovery;
    QVERIFY(recovery.readCameraCurve(CurveFolder().write(curveFile())));
    const std::vector exposures{exposure<uchar>({100, 250, 255, 255, 230}, 1), exposure<uchar>({200, 245, 235, 230, 251}, 1)};
    const QList<double> light = merged<uchar>(recovery, exposures);
    // The level 200 weighs only 255 - 200 = 55, which gives 210 / 155 = 1.355.
    QVERIFY(near(light[0], (100 * 1.0 + 55 * 2.0) / 155));
    QVERIFY(near(light[1], 2.5));  // ignores the second exposure, which isn't brighter
    QVERIFY(near(light[2], 2.55)); // the same after a white one
    QVERIFY(near(light[3], 2.3));  // just dark enough to be used
    QVERIFY(near(light[4], 2.3));  // white isn't a measurement, whatever its level
    // If 235 at time 4 counted, it would mean 2.35 - 1.386 = 0.96 and pull the result below 1.5.
    QVERIFY(near(merged<uchar>(recovery, {exposure<uchar>({150}, 1), exposure<uchar>({235}, 4)})[0], 1.5));
    // Around neon lights, a JPEG may contain values above its white level
    QVERIFY(near(merged<uchar>(recovery, {exposure<uchar>({100, 100, 100}, 1), exposure<uchar>({235, 235, 248}, 4)})[0], 1));
    // An aligned exposure is ignored outside its area
    const auto gap = [](float time) {
        ComposeData<const uchar> source = exposure<uchar>({0}, time);
        source.hasGaps = true;
        return source;
    };
    // Level 0 has a weight of 3.486, so the black gap pixels would shift the result if they
    // weren't left out.
    QVERIFY(near(merged<uchar>(recovery, {exposure<uchar>({5}, 1), gap(2), gap(4)})[0], 0.05));
    QVERIFY(near(merged<uchar>(recovery, {gap(0.5f), exposure<uchar>({30}, 1)})[0], 0.3));
}

void RecoverTest::ghostsAreReplaced()
{
    CwRecoverHDRI recovery;
    QVERIFY(recovery.readCameraCurve(CurveFolder().write(curveFile())));
    // Both exposures have the same brightness. In the last pixel, a person stands in the second one.
    std::vector exposures{exposure<uchar>({20, 40, 60, 80, 100}, 1), exposure<uchar>({20, 40, 60, 80, 10}, 1)};
    const QList<double> plain = merged<uchar>(recovery, exposures);
    // A new mask is all zeros and masks nothing.
    BaseData<uchar> mask(5, 1, 1);
    exposures[1].removeMask = mask;
    QCOMPARE(merged<uchar>(recovery, exposures), plain);
    // The exposure shares its pixels with mask, so writing here changes what the next merge sees.
    mask.data()[4] = 170;
    const QList<double> without = merged<uchar>(recovery, exposures);
    QVERIFY(near(without[4], 1) && near(without[3], plain[3]));
    mask.data()[4] = 100; // at a soft edge, both are mixed
    const double half = std::exp(merged<uchar>(recovery, exposures)[4]);
    // 170 masks completely, and 100 does so by 100 / 170 = 150 / 255. Radiances are mixed, not
    // their logarithms, hence exp().
    QVERIFY(near(half, (150 * std::exp(1) + 105 * std::exp(plain[4])) / 255));
    exposures[0].removeMask = mask; // if all exposures are masked, the mask is ignored
    QVERIFY(near(merged<uchar>(recovery, exposures)[4], plain[4]));
    // If a pixel is white in all remaining exposures, it is at least as bright as white
    mask = BaseData<uchar>(2, 1, 1);
    std::fill_n(mask.data(), 2, 255);
    // At time 0.1, level 200 means 2 + 2.303 = 4.303 and level 20 means 0.2 + 2.303 = 2.503, while
    // white at time 1 is 2.55. With the first exposure masked, the first pixel keeps its 4.303,
    // which is above white, and the second one rises to 2.55.
    std::vector window{exposure<uchar>({200, 20}, 0.1f), exposure<uchar>({255, 255}, 1)};
    const QList<double> whole = merged<uchar>(recovery, window);
    window[0].removeMask = mask;
    const QList<double> brushed = merged<uchar>(recovery, window);
    // A dark person in the second exposure.
    QVERIFY(near(brushed[0], whole[0]) && brushed[0] > 4 && near(brushed[1], 2.55));
}

void RecoverTest::historyMatchesHistograms()
{
    // The second exposure is twice as bright as the first one
    std::vector<BaseData<uchar>> exposures{{128, 1, 3}, {128, 1, 3}};
    for (int i = 0; i < 3 * 128; ++i) {
        exposures[0].data()[i] = uchar(i / 3);
        exposures[1].data()[i] = uchar(i / 3 * 2);
    }
    const CExposureHistory history{CExposureHistograms(exposures)};
    // The last argument of GetPixel() tells which entry is known. The 7 is a wrong value that the
    // call has to replace.
    int levels[] = {50, 7};
    history.GetPixel(1, levels, 0);
    QCOMPARE(levels[1], 100);
    levels[0] = 7;
    levels[1] = 101; // between two measured levels
    history.GetPixel(1, levels, 1);
    QVERIFY(levels[0] == 50 || levels[0] == 51);

    // In a wide gap, only the ends are known, and no darker or brighter levels
    for (BaseData<uchar> &exposure : exposures) {
        // Both exposures have 20 and 200 in the same places, so each level tried below should map
        // to itself, even where none was measured.
        for (int i = 0; i < 3 * 128; ++i)
            exposure.data()[i] = i < 3 * 64 ? 20 : 200;
    }
    const CExposureHistory gap{CExposureHistograms(exposures)};
    for (const int level : {0, 10, 20, 110, 200, 230, 255}) {
        levels[0] = level;
        gap.GetPixel(1, levels, 0);
        QCOMPARE(levels[1], level);
    }
}

void RecoverTest::resamples_data()
{
    QTest::addColumn<QList<int>>("source");
    QTest::addColumn<int>("width");
    QTest::addColumn<QList<int>>("expected");
    QTest::newRow("same size") << QList<int>{1, 65535, 30} << 3 << QList<int>{1, 65535, 30};
    // Each target pixel is the mean of the stretch it covers. Here that is 2.5 pixels: (1000 +
    // 2000 + 0.5 * 3000) / 2.5 = 1800.
    QTest::newRow("5 to 2") << QList<int>{1000, 2000, 3000, 4000, 5000} << 2 << QList<int>{1800, 4200};
    QTest::newRow("4 to 3") << QList<int>{0, 4000, 8000, 12000} << 3 << QList<int>{1000, 6000, 11000};
    // Each target pixel covers 0.4 source pixels, so only the middle one mixes both. Linear
    // interpolation would give 100 in the second place.
    QTest::newRow("larger") << QList<int>{0, 1000} << 5 << QList<int>{0, 0, 500, 1000, 1000};
    QTest::newRow("even") << QList<int>(7, 65535) << 3 << QList<int>(3, 65535);
}

void RecoverTest::resamples()
{
    QFETCH(QList<int>, source);
    QFETCH(int, width);
    QFETCH(QList<int>, expected);
    const BaseData<ushort> from(int(source.size()), 2, 3), to(width, 2, 3);
    for (int i = 0; i < 3 * source.size(); ++i)
        from.row(0)[i] = from.row(1)[i] = ushort(source[i / 3]);
    QVERIFY(imageResample<ushort>(to, from));
    for (int x = 0; x < width; ++x)
        QVERIFY2(std::abs(to.row(1)[3 * x + 1] - expected[x]) <= 1, qPrintable(QString::number(to.row(1)[3 * x + 1])));
    QVERIFY(!imageResample<ushort>(BaseData<ushort>(0, 2, 3), from));
}

void RecoverTest::convolves()
{
    // A single value spreads over the whole kernel: 2 - i times 1, 2 and 3.
    const std::vector<complex> stretched = Convolution(1, 1, {1, 2, 3}, 3, 1).convolutionByFFT({{2, -1}});
    for (int i = 0; i < 3; ++i)
        QVERIFY(near(stretched[i].real(), 2 * (i + 1)) && near(stretched[i].imag(), -(i + 1)));
    // The surroundings count as zero. At a corner, 4 of the 9 kernel cells lie in the picture, so
    // 9 * 4 / 9 = 4 remains. Index 7 is column 2 of row 1, where the whole kernel fits.
    const std::vector<complex> boxed = Convolution(5, 4, std::vector<float>(9, 1 / 9.0f), 3, 3).imageConvolutionByFFT(std::vector<complex>(20, 9));
    QVERIFY(near(boxed[7].real(), 9) && near(boxed[0].real(), 4) && near(boxed[19].real(), 4));
}

void RecoverTest::bilateralFilterKeepsEdges()
{
    // Two areas with a difference of 2 and a pattern of 0.1
    const BaseData<float> plane(300, 240, 1);
    const auto fill = [&](float edge) {
        for (int y = 0; y < 240; ++y) {
            for (int x = 0; x < 300; ++x)
                plane.row(y)[x] = (x < 150 ? 0 : edge) + ((x / 4 + y / 4) % 2 ? 0.1f : 0);
        }
    };
    fill(2);
    fastBilaterFilter(plane, 0.4f);
    for (int y = 0; y < 240; y += 7) {
        // 0.05 is the mean of the pattern. Columns 147 and 152 show that smoothing works close to
        // the step without crossing it.
        for (const int x : {0, 20, 80, 140, 147})
            QVERIFY(near(plane.row(y)[x], 0.05, 0.04) && near(plane.row(y)[299 - x], 2.05, 0.04));
    }
    fill(0.2f); // unchanged, because there is hardly any contrast
    fastBilaterFilter(plane, 0.4f);
    // The values range from 0 to 0.3 here, less than the 0.4 passed to the filter.
    QCOMPARE(plane.row(0)[4], 0.1f);

    for (int y = 0; y < 240; ++y) { // a gradient stays unchanged
        for (int x = 0; x < 300; ++x)
            plane.row(y)[x] = float(x + y) / 100;
    }
    fastBilaterFilter(plane, 0.4f);
    // Slopes are compared instead of values, and only at a distance from the borders.
    for (int i = 60; i < 180; ++i)
        QVERIFY(near(plane.row(i + 1)[100] - plane.row(i)[100], 0.01, 0.004) && near(plane.row(100)[i + 1] - plane.row(100)[i], 0.01, 0.004));

    const BaseData<float> tiny(3, 2, 1);
    std::iota(tiny.data(), tiny.data() + 6, 0.0f);
    fastBilaterFilter(tiny, 0.4f);
    // Each pixel of a picture this small lies on the border. The result only has to stay within
    // the source's range of 0 to 5.
    QVERIFY(std::all_of(tiny.data(), tiny.data() + 6, [](float v) { return v >= -0.01f && v <= 5.01f; }));
}

GLINTMARK_TEST(RecoverTest)
#include "RecoverTest.moc"
