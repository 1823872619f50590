/*
 * Runs the fill light filter and the averaging blur on synthetic pictures and checks properties of
 * the results, or exact values where the arithmetic is simple. filled() takes the filter through
 * its order of calls: Init() with the source, then Process() with the same source, a target of
 * equal size and the two strengths. Pictures from landscape() offer both shadows and highlights to
 * compare.
 */
#include "HDREngine/convolve/GaussianBlur.h"
#include "HDREngine/filllight/FillLight.h"

#include "support/TestMain.h"

using namespace HDREngine;

class FillLightTest : public QObject
{
    Q_OBJECT

private slots:
    void averagesLines();
    void brightensShadowsSmoothly();
    void clarityMovesAllChannelsAlike();
    void gradientsStaySmooth();
};

namespace {

/// Returns a picture that is dark on the left and light on the right, with some colour and texture.
template<class T>
BaseData<T> landscape(int width, int height)
{
    // 257 maps 8-bit levels onto 16 bits, as 255 * 257 = 65535. The largest level is 20 + 179 + 7
    // + 8 = 214, so the cast can't overflow.
    constexpr int scale = sizeof(T) == 2 ? 257 : 1;
    const BaseData<T> image(width, height, 3);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            for (int c = 0; c < 3; ++c)
                image.pixel(x, y)[c] = T((20 + 180 * x / width + (x * 5 + y * 3) % 8 + 4 * c) * scale);
    return image;
}

template<class T>
BaseData<T> filled(const BaseData<T> &image, int fillLight, int clarity)
{
    FillLight<T> filter;
    filter.Init(image, nullptr);
    const BaseData<T> result(image.width(), image.height(), 3);
    filter.Process(image, result, {fillLight, clarity}, nullptr);
    return result;
}

}

void FillLightTest::averagesLines()
{
    for (const int size : {3, 5}) {
        const BaseData<unsigned char> row(3, 1, 1), column(1, 3, 1);
        for (int i = 0; i < 3; ++i)
            *row.pixel(i, 0) = *column.pixel(0, i) = static_cast<unsigned char>(10 * i + 10);
        avgBlur_8u_C1(row, 2, size, false, nullptr);
        avgBlur_8u_C1(column, 2, size, false, nullptr);
        for (int i = 0; i < 3; ++i) {
            // Averaging 10, 20, 30 over three pixels, with the end pixels repeated and fractions
            // dropped, gives 13, 20, 26, and a second time 15, 19, 24. Size 5 has to give the same
            // on a line of three.
            QCOMPARE(int(*row.pixel(i, 0)), (QList<int>{15, 19, 24}[i]));
            QCOMPARE(int(*column.pixel(0, i)), (QList<int>{15, 19, 24}[i]));
        }
    }
    // A single bright pixel is spread over its box, 14.17 in each pixel
    const BaseData<unsigned char> plane(60, 1, 1);
    plane.row(0)[30] = 255;
    avgBlur_8u_C1(plane, 1, 18, true, nullptr);
    // A box from x - 9 to x + 8 has 18 pixels and contains pixel 30 for x from 22 to 39.
    for (int x = 0; x < 60; ++x)
        QCOMPARE(int(plane.row(0)[x]), x >= 22 && x <= 39 ? 14 : 0);
}

void FillLightTest::brightensShadowsSmoothly()
{
    const auto image = landscape<unsigned short>(400, 300);
    const auto same = filled(image, 0, 0);
    QVERIFY(std::equal(image.data(), image.data() + image.size(), same.data()));

    const auto result = filled(image, 90, 0);
    // Eight neighbouring columns contain each remainder of the texture's modulo 8 once, so the
    // texture cancels out and strips can be compared.
    const auto meanOf = [](const BaseData<unsigned short> &picture, int left) {
        double sum = 0;
        for (int y = 100; y < 200; ++y)
            for (int x = left; x < left + 8; ++x)
                sum += picture.pixel(x, y)[1] / 257.0;
        return sum / 800;
    };
    QVERIFY(meanOf(result, 8) > 1.5 * meanOf(image, 8));
    QVERIFY(meanOf(result, 380) < 1.2 * meanOf(image, 380));
    // The source itself rises by 180 * 8 / 400 = 3.6 levels from strip to strip.
    for (int x = 0; x < 384; x += 8) // no steps between blocks
        QVERIFY2(std::abs(meanOf(result, x + 8) - meanOf(result, x)) < 12, qPrintable(QString::number(x)));
}

void FillLightTest::clarityMovesAllChannelsAlike()
{
    const auto image = landscape<unsigned char>(300, 200);
    const auto result = filled(image, 0, 100);
    int changed = 0;
    for (int y = 0; y < 200; ++y) {
        for (int x = 0; x < 300; ++x) {
            const auto *const from = image.pixel(x, y), *const to = result.pixel(x, y);
            QCOMPARE(to[1] - from[1], to[0] - from[0]);
            QCOMPARE(to[2] - from[2], to[0] - from[0]);
            changed += to[0] != from[0];
        }
    }
    // Without this count, a filter that changes nothing would pass.
    QVERIFY(changed > 1000);
}

void FillLightTest::gradientsStaySmooth()
{
    const BaseData<unsigned short> image(2000, 60, 3);
    for (int y = 0; y < 60; ++y)
        for (int x = 0; x < 2000; ++x)
            std::fill_n(image.pixel(x, y), 3, static_cast<unsigned short>(2000 + 6 * x));
    const auto result = filled(image, 99, 0);
    for (int x = 1; x < 2000; ++x) {
        // One 8-bit level is 257 of these.
        const int step = result.pixel(x, 30)[1] - result.pixel(x - 1, 30)[1];
        // The source rises by 6 per pixel. A result rounded to 8 bits would jump by 257 and fail.
        QVERIFY2(step > -20 && step < 60, qPrintable(QStringLiteral("%1: %2").arg(x).arg(step)));
    }
    QCOMPARE(int(result.pixel(700, 30)[0]), int(result.pixel(700, 30)[2]));
}

GLINTMARK_TEST(FillLightTest)
#include "FillLightTest.moc"
