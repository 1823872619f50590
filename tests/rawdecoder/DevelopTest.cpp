/*
 * Checks development with artificial frames, for which the right result is known in advance.
 * mosaic() samples a function of position and colour through a sensor pattern, and develop() turns
 * the frame into colour planes. The tests then compare these planes, or the rows that deliver()
 * hands out, with the same function, with fixed numbers or with a second run under other settings.
 * No state is shared between tests: each one builds its own frame and sets just the fields it is
 * about, such as black, white, multipliers or pixel aspect.
 */
#include "rawdecoder/develop/ColourMatrix.h"
#include "rawdecoder/develop/Delivery.h"
#include "rawdecoder/develop/Develop.h"
#include "rawdecoder/frame/Identity.h"
#include "support/TestMain.h"

#include <QPoint>

#include <cmath>

using namespace rawdecoder;
using Demosaicing = DevelopSettings::Demosaicing;

static constexpr std::uint32_t bayerPatterns[] = {rggb, bggr, grbg, gbrg};

/// Returns a frame whose picture begins at (left, top). `light` returns the sample for a position and colour.
static RawFrame mosaic(int width, int height, std::uint32_t pattern, auto light, int left = 0, int top = 0)
{
    RawFrame frame;
    // Besides the left and top margins, there are 3 columns on the right and 1 row at the bottom
    // that don't belong to the picture. Only the picture is filled below.
    frame.width = width + left + 3;
    frame.height = height + top + 1;
    frame.samples = SampleBuffer(std::size_t(frame.width) * frame.height);
    frame.active = {left, top, width, height};
    frame.pattern = pattern;
    // Six rows of six colour numbers: 0 is red, 1 is green and 2 is blue. Every frame gets them,
    // but the loop below reads them only if the pattern is 9.
    static constexpr char xtrans[] = "121101" "010212" "121101" "101121" "212010" "101121";
    for (int i = 0; i < 36; ++i)
        frame.xtrans[i / 6][i % 6] = std::uint8_t(xtrans[i] - '0');
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            // The pattern holds two bits for each cell of 8 rows by 2 columns. At (1, 1) the shift
            // is (2 | 1) << 1 = 6, so 0x94949494 gives colour 2 there, and 0, 1 and 1 in the rest
            // of the 2 x 2 block. Positions count from the corner of the picture, not of the
            // frame.
            const int colour = pattern == 9 ? frame.xtrans[y % 6][x % 6] : pattern >> (((y << 1 & 14) | (x & 1)) << 1) & 3;
            frame.row(top + y)[left + x] = std::uint16_t(light(x, y, colour));
        }
    }
    return frame;
}

/// Returns smooth light with an edge, with a different strength for each colour.
static double scene(int x, int y, int colour)
{
    const double strength[3] = {0.6, 1.0, 0.8};
    // The values stay between 18000 * 0.6 = 10800 and 51000 * 1.0, so no sample is clipped and
    // errors come from interpolation alone.
    const double wave = 30000 + 12000 * std::sin(x / 17.0) * std::cos(y / 23.0) + (x > 70 ? 9000 : 0);
    return wave * strength[colour];
}

class DevelopTest : public QObject
{
    Q_OBJECT
private slots:
    void developsKnownNumbers()
    {
        // 72x56 samples. The picture has 64x48 pixels from (6, 4), of which the first 8x8 are clipped.
        const float black[2][2] = {{512, 520}, {520, 528}};
        RawFrame frame = mosaic(64, 48, rggb, [&](int x, int y, int colour) {
            return x < 8 && y < 8 ? 16383 : int(black[y & 1][x & 1]) + (colour == 0 ? 1500 : colour == 1 ? 2000 : 1000);
        }, 6, 4);
        // The four black levels are listed row by row for a 2 x 2 block. The margins of 6 and 4
        // are even, so the blocks of the frame and of the picture coincide.
        frame.blackRows = frame.blackColumns = 2;
        frame.black = {512, 520, 520, 528};
        frame.white = 16383;
        // Without black, the samples are 1500, 2000 and 1000. These multipliers turn them into
        // 3000, 2000 and 1250 before the colour matrix is applied.
        frame.cameraMultipliers = {2, 1, 1.25, 0};
        frame.rgbFromCamera = cam_xyz_coeff({{{.7, -.1, -.1}, {-.4, 1.2, .2}, {-.1, .2, .6}}}, 3).srgbFromCamera;

        // Apart from the clipped corner, the light is uniform. There is no detail to interpolate
        // differently at the far corner, so both methods must arrive at the same numbers.
        for (const Demosaicing method : {Demosaicing::Fast, Demosaicing::Quality}) {
            const Developed developed = develop(frame, {.demosaicing = method});
            std::vector<std::uint16_t> picture;
            const double mean = deliver(developed, {.brightness = 2, .flip = 6}, [&](int y, const std::uint16_t *row) {
                // Rows have to arrive from the top down without gaps, because the picture is built
                // by appending them. A turned row has 48 pixels.
                Q_ASSERT(y * 48 * 3 == int(picture.size()));
                picture.insert(picture.end(), row, row + 48 * 3);
                return true;
            });
            QCOMPARE(picture.size(), std::size_t(48 * 64 * 3));
            const auto pixel = [&](int x, int y, int i) { return int(picture[(y * 48 + x) * 3 + i]); };
            const int wanted[3] = {45041, 32837, 20997};
            double sum = 0;
            for (const std::uint16_t value : picture)
                sum += value;
            // deliver() returns the mean of all values it handed out, after brightness and tone.
            // Both sides become float because the last digits of a double depend on the order of
            // summing.
            QCOMPARE(float(mean), float(sum / double(picture.size())));
            for (int i = 0; i < 3; ++i) {
                // Flip 6 swaps the axes and mirrors the rows. The delivered pixel (47, 0)
                // therefore comes from (0, 0), inside the clipped corner, and (0, 63) comes from
                // (63, 47), the opposite corner.
                QCOMPARE(pixel(47, 0, i), 65535);
                QCOMPARE(pixel(0, 63, i), wanted[i]);
            }
        }
    }

    void restoresASmoothScene_data()
    {
        QTest::addColumn<std::uint32_t>("pattern");
        QTest::addColumn<int>("method");
        QTest::addColumn<bool>("greensApart");
        // The tolerance is the mean absolute error over all pixels and colours, in 16-bit steps.
        QTest::addColumn<double>("tolerance");
        for (const std::uint32_t pattern : bayerPatterns) {
            const QByteArray name = QByteArray::number(pattern, 16);
            QTest::newRow(name + " fast") << pattern << int(Demosaicing::Fast) << false << 150.0;
            QTest::newRow(name + " quality") << pattern << int(Demosaicing::Quality) << false << 60.0;
            QTest::newRow(name + " greens apart") << pattern << int(Demosaicing::Quality) << true << 120.0;
        }
        // The suffix matters: the column holds an unsigned number, and Qt Test rejects a value of
        // another type.
        QTest::newRow("X-Trans fast") << 9u << int(Demosaicing::Fast) << false << 400.0;
        QTest::newRow("X-Trans quality") << 9u << int(Demosaicing::Quality) << false << 250.0;
    }

    void restoresASmoothScene()
    {
        QFETCH(std::uint32_t, pattern);
        QFETCH(int, method);
        QFETCH(bool, greensApart);
        QFETCH(double, tolerance);
        constexpr int width = 311;
        constexpr int height = 107;
        // Odd margins shift the pattern against the frame, so code that counts cells from the
        // frame's corner would mix up the colours. The odd width and height leave incomplete
        // blocks at the edges.
        const RawFrame frame = mosaic(width, height, pattern, scene, 5, 3);
        const DevelopSettings settings{.demosaicing = Demosaicing(method), .balance = {.camera = false}, .threads = 1, .greensApart = greensApart};
        const Developed developed = develop(frame, settings);
        QCOMPARE(developed.picture.colours(), 3);
        double error = 0;
        for (int i = 0; i < 3; ++i) {
            for (int y = 0; y < height; ++y) {
                for (int x = 0; x < width; ++x)
                    error += std::abs(developed.picture.planes[i].row(y)[x] - scene(x, y, i));
            }
        }
        error /= 3.0 * width * height;
        QVERIFY2(error < tolerance, qPrintable(QString::number(error)));

        DevelopSettings parallel = settings;
        parallel.threads = 7;
        // The number of threads must not change a single sample. Rows follow each other without
        // padding, so row(height) is the end of the plane and one call compares all of it.
        const Developed again = develop(frame, parallel);
        for (int i = 0; i < 3; ++i)
            QVERIFY(std::equal(again.picture.planes[i].row(0), again.picture.planes[i].row(height), developed.picture.planes[i].row(0)));
    }

    /// Uniform grey light gives a uniform grey picture with all sensors and settings, including the edges.
    void keepsGreyFlat_data()
    {
        QTest::addColumn<std::uint32_t>("pattern");
        QTest::addColumn<bool>("halfSize");
        QTest::addColumn<int>("highlights");
        QTest::addColumn<float>("noise");
        QTest::addColumn<int>("diagonal");
        QTest::newRow("X-Trans") << 9u << false << 0 << 0.0f << 0;
        QTest::newRow("X-Trans, half size") << 9u << true << 0 << 0.0f << 0;
        QTest::newRow("Bayer, half size") << rggb << true << 0 << 0.0f << 0;
        QTest::newRow("Bayer, highlights blended") << rggb << false << 2 << 0.0f << 0;
        QTest::newRow("Bayer, highlights rebuilt") << rggb << false << 9 << 0.0f << 0;
        QTest::newRow("Bayer, noise reduced") << rggb << false << 0 << 500.0f << 0;
        QTest::newRow("X-Trans, noise reduced") << 9u << false << 0 << 500.0f << 0;
    }

    void keepsGreyFlat()
    {
        QFETCH(std::uint32_t, pattern);
        QFETCH(bool, halfSize);
        QFETCH(int, highlights);
        QFETCH(float, noise);
        const int level[3] = {3000, 6000, 4000};
        RawFrame frame = mosaic(67, 49, pattern, [&](int, int, int colour) { return 200 + level[colour]; }, 1, 1);
        // Only the first level is set. As each plane is checked against the same grey, it has to
        // count for all colours.
        frame.black = {200};
        frame.white = 16383;
        frame.cameraMultipliers = {2, 1, 1.5, 0};
        const Developed developed = develop(frame, {.halfSize = halfSize, .highlights = highlights, .noiseThreshold = noise});
        // Half size rounds up, so an odd last column or row isn't lost: 67 x 49 becomes 34 x 25.
        // developedSize() must predict this without developing anything.
        QCOMPARE(std::pair(developed.picture.width(), developed.picture.height()), halfSize ? std::pair(34, 25) : std::pair(67, 49));
        const PictureSize size = developedSize(67, 49, true, halfSize, 0, 1);
        QCOMPARE(std::pair(size.width, size.height), std::pair(developed.picture.width(), developed.picture.height()));
        // The multipliers bring all colours to 6000: 3000 * 2, 6000 * 1 and 4000 * 1.5. Stretched
        // to 16 bits, this is about 24298. Modes that treat highlights leave room for the largest
        // multiplier, 2, so the result is half of that.
        const double wanted = 6000 * 65535.0 / (16383 - 200) / (highlights ? 2 : 1);
        for (const Plane &plane : developed.picture.planes) {
            for (int i = 0; i < plane.width * plane.height; ++i)
                QVERIFY2(std::abs(plane.samples[i] - wanted) < wanted / 100, qPrintable(QString("%1: %2, wanted %3").arg(i).arg(plane.samples[i]).arg(wanted)));
        }
    }

    void choosesTheBalance()
    {
        // Half of the picture is clipped, and isn't used to determine the light.
        RawFrame frame = mosaic(64, 64, rggb, [](int x, int, int colour) { return x >= 32 ? 65535 : colour == 0 ? 10000 : colour == 1 ? 20000 : 5000; });
        frame.daylightMultipliers = {1.5f, 1, 1.2f, 0};
        // Returns the source and the ratio of red to green. The frame is captured by reference, so
        // camera multipliers that are set further down take effect.
        const auto red = [&](BalanceWish wish) {
            const Balance balance = develop(frame, {.balance = wish}).balance;
            return std::pair(balance.source, balance.multipliers[0] / balance.multipliers[1]);
        };
        QCOMPARE(red({.camera = false}), std::pair(BalanceSource::Daylight, 1.5f));
        QCOMPARE(red({.multipliers = {3, 1, 1, 1}}), std::pair(BalanceSource::Caller, 3.0f));
        // The unclipped half has 20000 for green and 10000 for red, hence 2. If the clipped half
        // counted too, the ratio would be about 1.13.
        QCOMPARE(red({.automatic = true}), std::pair(BalanceSource::Automatic, 2.0f));
        QCOMPARE(red({.automaticForMissingCamera = true}), std::pair(BalanceSource::Automatic, 2.0f));
        QCOMPARE(red({.automaticForMissingCamera = false}), std::pair(BalanceSource::Daylight, 1.5f));
        frame.cameraMultipliers = {5, 2, 2, 0};
        // Once the camera has values, they take precedence over both the caller's multipliers and
        // automatic balance. 5 / 2 gives 2.5.
        QCOMPARE(red({.multipliers = {3, 1, 1, 1}, .automatic = true}), std::pair(BalanceSource::Camera, 2.5f));
        const auto multipliers = develop(frame).balance.multipliers;
        QCOMPARE(multipliers[3], multipliers[1]); // the second green has the same multiplier as the first one

        // Missing values of a camera or a caller
        using Multipliers = std::array<float, 4>;
        frame.cameraMultipliers = {3, 0, 2, 0};
        // A missing green becomes 1, and the second green follows it.
        QCOMPARE(develop(frame).balance.multipliers, (Multipliers{3, 1, 2, 1}));
        frame.cameraMultipliers = {0, 2, 2, 0};
        // Missing red becomes 1 and isn't taken from the daylight values, which are still set. The
        // other values are relative to green, so 2 and 2 become 1 and 1.
        QCOMPARE(develop(frame).balance.multipliers, (Multipliers{1, 1, 1, 1}));
    }

    /// Red is clipped first. Without correction, the sky becomes pink or yellow. If highlights are faded or
    /// reconstructed, it keeps the colour of its surroundings.
    void recoversHighlights()
    {
        const double light[3] = {1.0, 0.8, 0.5};
        RawFrame frame = mosaic(128, 64, rggb, [&](int x, int, int colour) { return std::min(65535.0, light[colour] * (40000 + 400 * x)); });
        // The multipliers are the inverse of the light, so unclipped areas are grey. Red is
        // clipped from column 64 and green from column 105, while blue never is. At column 110,
        // where cast() looks, blue would be 42000 * 2 = 84000, but red is stuck at 65535.
        frame.cameraMultipliers = {1, 1.25f, 2, 0};
        const auto cast = [&](int highlights) {
            const Developed developed = develop(frame, {.highlights = highlights});
            const auto &planes = developed.picture.planes;
            return double(planes[0].row(32)[110]) / planes[2].row(32)[110];
        };
        QVERIFY(cast(0) == 1);              // white
        QVERIFY(cast(2) > 0.75);
        QVERIFY(cast(3) > 0.9 && cast(3) < 1.1);
        QVERIFY(cast(9) > 0.9 && cast(9) < 1.1);
    }

    void takesNoiseAway()
    {
        quint32 seed = 1;
        RawFrame frame = mosaic(128, 128, rggb, [&](int x, int, int) {
            // The sequence is the same in every run. The unsigned number wraps around, and its
            // highest byte gives noise from -128 to 127.
            seed = seed * 1664525 + 1013904223;
            return (x < 64 ? 2000 : 9000) + int(seed >> 24) - 128;
        });
        frame.white = 16383;
        const auto deviation = [&](float threshold) {
            const Developed developed = develop(frame, {.balance = {.camera = false}, .noiseThreshold = threshold});
            double sum = 0;
            double squares = 0;
            // The area keeps away from the borders and from the step in brightness at column 64,
            // which would count as deviation. It has 88 rows of 40 pixels.
            for (int y = 20; y < 108; ++y) {
                for (int x = 8; x < 48; ++x) {
                    const double value = developed.picture.planes[1].row(y)[x];
                    sum += value;
                    squares += value * value;
                }
            }
            const double count = 88 * 40;
            return std::pair(sum / count, std::sqrt(squares / count - sum / count * (sum / count)));
        };
        const auto [noisyMean, noisy] = deviation(0);
        const auto [calmMean, calm] = deviation(1000);
        QVERIFY2(calm < noisy / 3, qPrintable(QString("%1 %2").arg(calm).arg(noisy)));
        // Smoothing must not shift the brightness by more than one percent.
        QVERIFY(qAbs(calmMean - noisyMean) < noisyMean / 100);
    }

    void makesPixelsSquareAndTurns()
    {
        RawFrame frame = mosaic(40, 30, rggb, [](int x, int y, int) { return 1000 * x + 100 * y; });
        const Developed developed = develop(frame, {.balance = {.camera = false}});
        const Plane &shown = developed.picture.planes[0];
        // Pixels are only stretched, never shrunk. Below 1 the height grows, as in 30 / 0.7 = 43,
        // and above 1 the width does, as in 40 * 1.39 = 56.
        for (const auto &[aspect, width, height] : {std::tuple(0.7, 40, 43), {0.5, 40, 60}, {2.0, 80, 30}, {1.39, 56, 30}}) {
            frame.pixelAspect = aspect;
            const Developed square = develop(frame, {.balance = {.camera = false}});
            QCOMPARE(std::pair(square.picture.width(), square.picture.height()), std::pair(width, height));
            const PictureSize size = developedSize(40, 30, true, false, 0, aspect);
            QCOMPARE(std::pair(size.width, size.height), std::pair(width, height));
            // Both positions show the same spot, a quarter across and half down. A column is worth
            // 1000, so 600 allows a shift of about half a sample.
            QVERIFY(std::abs(square.picture.planes[0].row(height / 2)[width / 4] - shown.row(15)[10]) < 600);
        }
        constexpr int wide = 600, high = 530; // more rows than are delivered at a time, in all orientations
        const Developed large = develop(mosaic(wide, high, rggb, [](int x, int y, int) { return 20 * x + 30 * y; }), {.balance = {.camera = false}});
        std::vector<std::uint16_t> shot, back(wide * high * 3);
        for (int flip = 0; flip < 8; ++flip) {
            deliver(large, {.flip = flip}, [&](int y, const std::uint16_t *row) {
                // Puts each delivered pixel back to where it came from. Bit 4 swaps the axes, bit
                // 1 mirrors the columns and bit 2 the rows, so each orientation must restore the
                // picture of flip 0.
                for (int x = 0; x < (flip & 4 ? high : wide); ++x) {
                    const QPoint upright = flip & 4 ? QPoint(y, x) : QPoint(x, y);
                    const QPoint place(flip & 1 ? wide - 1 - upright.x() : upright.x(), flip & 2 ? high - 1 - upright.y() : upright.y());
                    std::copy_n(row + 3 * x, 3, back.begin() + 3 * (place.y() * wide + place.x()));
                }
                return true;
            });
            if (flip == 0)
                shot = back;
            QVERIFY2(back == shot, qPrintable(QString::number(flip)));
        }
        // An entirely black picture would also pass the comparisons above. The light rises from 0
        // in the first corner to 27850 in the last.
        QVERIFY(shot.back() > shot.front());
    }

    void turnsDiagonalSensorsUpright()
    {
        // 40 by 60 cells, stored by columns of a diamond.
        RawFrame frame = mosaic(77, 59, rggb, [](int, int, int) { return 20000; });
        // Replaces the area set by mosaic() with the bounds of the diamond: 40 + 60 columns and
        // one row less.
        frame.active = {0, 0, 100, 99};
        frame.diagonalWidth = 40;
        frame.diagonalLayout = 0;
        std::vector<Stage> reached;
        const Developed developed = develop(frame, {.balance = {.camera = false}}, [&](Stage stage) { reached.push_back(stage); });
        // Each stage is reported once, in this order. The extra parentheses keep the commas of the
        // list from splitting the macro's arguments.
        QVERIFY((reached == std::vector{Stage::Scale, Stage::Prepare, Stage::Demosaic, Stage::Convert}));
        const Picture &picture = developed.picture;
        QCOMPARE(int(picture.planes[0].row(20)[20]), 20000);
        // The area around the diamond isn't part of the picture, but affects its edge in demosaicing.
        QCOMPARE(std::pair(picture.width(), picture.height()), std::pair(55, 84));
        for (int y = 1; y < picture.height() - 1; ++y)
            QVERIFY2(picture.planes[1].row(y)[0] > 8000, qPrintable(QString::number(y)));
        const Balance automatic = develop(frame, {.balance = {.automatic = true}}).balance;
        QCOMPARE(automatic.source, BalanceSource::Automatic);
        // The light is the same for all colours, so automatic balance must find almost equal
        // multipliers in spite of the area around the diamond.
        QVERIFY(std::abs(automatic.multipliers[0] / automatic.multipliers[1] - 1) < 0.03f);

        // Callers that can't develop such a sensor get an ordinary picture in linear sRGB.
        QVERIFY(needsDevelopedFrame(frame));
        frame.flip = 5;
        frame.dataErrors = 3;
        // The new frame keeps the flip and the error count. Its width is that of the unturned
        // picture, so turning is still left to delivery.
        const RawFrame plain = developedFrame(frame);
        QCOMPARE(std::pair(plain.flip, plain.dataErrors), std::pair(5, 3));
        QVERIFY(!needsDevelopedFrame(plain));
        QCOMPARE(plain.active.width, developed.picture.width());
        QCOMPARE(int(develop(plain).picture.planes[2].row(20)[20]), 20000);
        // The samples are already sRGB, so the matrix derived from the frame must be the identity,
        // and developing again leaves 20000 as it is.
        const CameraColour colour = cam_xyz_coeff(*plain.cameraFromXyz, 3);
        for (int i = 0; i < 3; ++i) {
            for (int j = 0; j < 3; ++j)
                QVERIFY(std::abs(colour.srgbFromCamera[i][j] - (i == j)) < 1e-3f);
        }
    }

    /// Extreme neighbouring colours, as in damaged files, must not cause an overflow in the calculation of chroma.
    void bearsAnyColours()
    {
        quint32 seed = 1;
        RawFrame frame = mosaic(80, 60, rggb, [&](int, int, int) { return (seed = seed * 1664525 + 1013904223) >> 31 ? 65535 : 1; });
        // Red becomes 8 times the difference of red and green, up to 524272 in either direction.
        // It has to be limited to 16 bits instead of wrapping around, so both ends of the range
        // are expected below.
        frame.rgbFromCamera = {{{8, -8, 0, 0}, {-4, 4, 0, 0}, {0, 0, 1, 0}}};
        const Developed developed = develop(frame, {.balance = {.camera = false}});
        const Plane &red = developed.picture.planes[0];
        const auto [least, most] = std::minmax_element(red.row(0), red.row(60));
        QVERIFY(*least <= 1 && *most == 65535);
    }

    void stopsWhenAsked()
    {
        const RawFrame frame = mosaic(64, 64, rggb, scene);
        // The callback throws at the first stage it is told about. develop() must let the
        // exception through to its caller.
        QVERIFY_EXCEPTION_THROWN(develop(frame, {}, [](Stage) { throw RawError(Result::Aborted); }), RawError);
    }
};
GLINTMARK_TEST(DevelopTest)
#include "DevelopTest.moc"
