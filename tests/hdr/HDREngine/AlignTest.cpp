/*
 * Checks that photos of one scene, taken with different exposures from different positions, are
 * brought to lie over each other. scene() shows the same rectangles through a given matrix, so the
 * movement to be found is known beforehand. The tests then compare aligned pictures with an
 * unmoved one by difference(), or send points through the matrix found and look where they land. A
 * matrix leads from a position in the output to the one it is read from in the input, and elements
 * 6 and 7 hold the translation. Other tests take single steps: level matching, the common part,
 * the border, and input that is refused.
 */
#include "EngineAdapt/ImageAlignEngine.h"
#include "EngineAdapt/ImageViews.h"
#include "HDREngine/Align/RefinedAlignment.h"
#include "HDREngine/merge/ImageResample.h"
#include "support/TestMain.h"

#include <QRandomGenerator>

using namespace HDREngine;

namespace {

/// Returns overlapping rectangles, as seen by a camera that has moved. `matrix`: the movement.
HDRImage scene(const AlignMatrix &matrix, double exposure = 1, HDRImageFormat format = HDRFormatRGB888)
{
    HDRImage whole(700, 500, HDRFormatRGB888);
    std::fill_n(whole.bits(), whole.pixels().size(), uchar(60));
    // The fixed seed lets each call draw the same rectangles. Two scenes therefore differ only by
    // matrix, exposure and format, without which a comparison of them would mean nothing.
    QRandomGenerator random(3);
    for (int i = 0; i < 600; ++i) {
        const int left = random.bounded(680);
        const int top = random.bounded(480);
        // `left` is at most 679 and `top` at most 479, so at least 21 pixels remain in either
        // direction. A rectangle is thus never empty and never leaves the picture.
        const int width = std::min(700 - left, 5 + random.bounded(60));
        const int height = std::min(500 - top, 5 + random.bounded(60));
        const uchar colour[3] = {uchar(random.bounded(20, 230)), uchar(random.bounded(20, 230)), uchar(random.bounded(20, 230))};
        for (int y = top; y < top + height; ++y) {
            for (int x = left; x < left + width; ++x)
                std::copy_n(colour, 3, whole.scanLine(y) + 3 * x);
        }
    }
    // The camera sees the central 600 x 400 pixels.
    const AlignMatrix inner = {1, 0, 0, 0, 1, 0, 50, 50, 1};
    HDRImage seen(600, 400, HDRFormatRGB888);
    // The margin of 50 pixels lets the camera move that far before it sees past the rectangles.
    // With shift(12, -7), the first pixel shows the point (62, 43) of the whole.
    warpImage(viewOf<uchar>(std::as_const(whole)), matrix * inner, 0, 0, viewOf<uchar>(seen), nullptr);
    HDRImage image(600, 400, format);
    for (int y = 0; y < 400; ++y) {
        for (int i = 0; i < 1800; ++i) {
            // The exposure is applied and clipped at 255 before the step to 16 bits, so both
            // formats hold the same picture.
            const int sample = std::min(255, int(seen.scanLine(y)[i] * exposure));
            if (format == HDRFormatRGB888)
                image.scanLine(y)[i] = uchar(sample);
            else
                reinterpret_cast<quint16 *>(image.scanLine(y))[i] = quint16(sample * 257);
        }
    }
    return image;
}

/// Returns the mean difference of the samples, except for the borders.
double difference(const HDRImage &a, const HDRImage &b)
{
    double sum = 0;
    // For 16 bits only the second byte of a sample is compared, the high one on little-endian
    // machines. The result is then on the 8-bit scale for both formats. The outer 50 pixels are
    // left out because an aligned photo may have no content there.
    const int step = a.isHDRImage() ? 2 : 1;
    for (int y = 50; y < a.height() - 50; ++y) {
        for (int i = 150; i < (a.width() - 50) * 3; ++i)
            sum += std::abs(a.constScanLine(y)[i * step + step - 1] - b.constScanLine(y)[i * step + step - 1]);
    }
    return sum / (a.height() - 100) / (a.width() - 100) / 3;
}

AlignMatrix shift(double x, double y)
{
    return {1, 0, 0, 0, 1, 0, x, y, 1};
}

// Keeps the reported values in order, so that a test can compare the whole course of the progress.
struct Listener : DefaultProgressDelegate
{
    QList<int> values;
    void reportProgressAsync(int value, const ProgressRange &, const QString &) override { values << value; }
};

}

class AlignTest : public QObject
{
    Q_OBJECT
private slots:
    void movedPhotosComeToLieOverTheirReference_data()
    {
        QTest::addColumn<int>("method");
        QTest::addColumn<int>("format");
        QTest::addColumn<double>("degrees");
        QTest::newRow("edges, shifted") << int(ImageAlignEngine::EdgeBased) << int(HDRFormatRGB888) << 0.0;
        QTest::newRow("edges, turned") << int(ImageAlignEngine::EdgeBased) << int(HDRFormatRGB161616) << 1.0;
        QTest::newRow("features, shifted") << int(ImageAlignEngine::FeatureBased) << int(HDRFormatRGB161616) << 0.0;
        QTest::newRow("features, turned") << int(ImageAlignEngine::FeatureBased) << int(HDRFormatRGB888) << 0.7;
    }
    void movedPhotosComeToLieOverTheirReference()
    {
        QFETCH(int, method);
        QFETCH(int, format);
        QFETCH(double, degrees);
        // The first of two photos is the reference, with either method.
        const AlignMatrix turn = modelCoeffsToMatrix({0, 0, qDegreesToRadians(degrees), 0, 0}, 600, 400);
        const QList<HDRImage> images = {scene(identityMatrix, 1, HDRImageFormat(format)), scene(shift(12, -7) * turn, 0.6, HDRImageFormat(format))};
        // This is how the second photo should look once aligned: not moved, but still with its own
        // exposure of 0.6, as aligning must not alter the brightness.
        const HDRImage ideal = scene(identityMatrix, 0.6, HDRImageFormat(format));
        const ImageAlignEngine engine;
        const QList<HDRImage> aligned = engine.align(images, ImageAlignEngine::AlignMethod(method), false, nullptr);
        const double before = difference(images[1], ideal);
        const double after = difference(aligned[1], ideal);
        // The limit is relative because resampling softens the edges of the rectangles, so some
        // difference remains even with the right matrix.
        QVERIFY2(after < before / 6, qPrintable(QStringLiteral("%1 from %2").arg(after).arg(before)));
        QCOMPARE(difference(aligned[0], images[0]), 0.0);

        const QList<HDRImage> cropped = engine.align(images, ImageAlignEngine::AlignMethod(method), true, nullptr);
        QCOMPARE(cropped[0].imageSize(), cropped[1].imageSize());
        // The shift by 12 alone leaves about 588 of 600 columns, and a turn costs a few more. The
        // lower limits keep the crop from taking much more than that.
        QVERIFY(cropped[0].width() < 600 && cropped[0].width() > 560 && cropped[0].height() > 360);
    }

    void aHandThatMovedFarLeavesLessThanAPixel()
    {
        // A turn by 0.01 radians together with a scale of 1.01, so more than shift and turn has to
        // be found.
        const double factor = 1.01, c = factor * std::cos(0.01), s = factor * std::sin(0.01);
        const AlignMatrix turnedAndAhead = {c, s, 0, -s, c, 0, 42, -20, 1};
        const AlignMatrix aslant = shift(12, -7) * modelCoeffsToMatrix({0, 0, qDegreesToRadians(-7.0), 0, 0}, 600, 400);
        for (const AlignMatrix &moved : {turnedAndAhead, aslant}) {
            const HDRImage reference = scene(identityMatrix), moving = scene(moved, 0.6);
            const std::vector<BaseData<const uchar>> exposures = {viewOf<uchar>(reference), viewOf<uchar>(moving)};
            for (const auto &matrices : {alignByFeature(exposures, nullptr), alignByEdge(exposures, nullptr)}) {
                for (const QPoint corner : {QPoint(60, 60), QPoint(540, 60), QPoint(60, 340), QPoint(540, 340)}) {
                    // The matrix found leads from the reference to the moving photo, and `moved`
                    // leads back. With a perfect result each point returns to where it started, so
                    // what is left is the error in pixels.
                    const HDRPoint<double> there = mapPoint(matrices[1], corner.x(), corner.y()), back = mapPoint(moved, there.x, there.y);
                    QVERIFY2(std::hypot(back.x - corner.x(), back.y - corner.y()) < 0.7, qPrintable(QStringLiteral("%1 %2").arg(back.x).arg(back.y)));
                }
            }
        }
    }

    /// Such a distance is only detected in much smaller copies.
    void largePhotosMayLieFarApart()
    {
        constexpr int width = 2040, height = 1360;
        const auto enlarged = [](const HDRImage &image) {
            HDRImage large(width, height, HDRFormatRGB888);
            imageResample<uchar>(viewOf<uchar>(large), viewOf<uchar>(image));
            return large;
        };
        // The views are 100 and 66 pixels apart. Both sides are enlarged by 3.4 (2040 / 600 and
        // 1360 / 400), which makes 340 and 224.4 pixels, the amounts subtracted below. The sign is
        // positive because the moving photo sees each point farther to the right and down.
        const HDRImage reference = enlarged(scene(shift(50, 33), 0.4)), moving = enlarged(scene(shift(-50, -33), 0.3));
        const std::vector<BaseData<const uchar>> exposures = {viewOf<uchar>(reference), viewOf<uchar>(moving)};
        for (const auto &matrices : {alignByFeature(exposures, nullptr), alignByEdge(exposures, nullptr)}) {
            for (const QPoint corner : {QPoint(0, 0), QPoint(width, 0), QPoint(0, height), QPoint(width, height)}) {
                const HDRPoint<double> there = mapPoint(matrices[1], corner.x(), corner.y());
                const double x = there.x - corner.x() - 100 * width / 600.0, y = there.y - corner.y() - 66 * height / 400.0;
                QVERIFY2(std::hypot(x, y) < 1, qPrintable(QStringLiteral("%1 %2").arg(x).arg(y)));
            }
        }
    }

    /// For large photos, only reduced copies are compared, whose pixels have other positions.
    void largePhotosAreRefinedAsWell()
    {
        constexpr int size = 8;
        const auto enlarged = [](const HDRImage &image) {
            HDRImage large(size * image.width(), size * image.height(), HDRFormatRGB888);
            imageResample<uchar>(viewOf<uchar>(large), viewOf<uchar>(image));
            return large;
        };
        const HDRImage reference = enlarged(scene(identityMatrix)), moving = enlarged(scene(shift(3, 2)));
        const std::vector<BaseData<const uchar>> exposures = {viewOf<uchar>(std::as_const(reference)), viewOf<uchar>(std::as_const(moving))};
        const MatchedExposures<uchar> matched(exposures, nullptr);
        // The true translation is -24, -16: the shift by 3 and 2, enlarged by 8 and reversed,
        // since the matrix leads from the reference to the moving photo. The search starts from
        // -19, -20 instead, which is 6.4 pixels off, so returning the start unchanged would fail
        // the limit of 0.7.
        const AlignMatrix found = refinedAlignment(matched.pyramid(0, 1, nullptr), matched.pyramid(1, 0, nullptr), shift(-3 * size + 5, -2 * size - 4), DefaultProgressDelegate());
        for (const QPoint corner : {QPoint(400, 400), QPoint(4400, 400), QPoint(400, 2800), QPoint(4400, 2800)}) {
            const HDRPoint<double> there = mapPoint(found, corner.x(), corner.y());
            const double away = std::hypot(there.x - corner.x() + 3 * size, there.y - corner.y() + 2 * size);
            QVERIFY2(away < 0.7, qPrintable(QString::number(away)));
        }
    }

    void steadyAndEmptyFramesStayAsTheyAre()
    {
        const HDRImage photo = scene(identityMatrix);
        HDRImage white = photo.copy();
        // A white frame has no structure to align by. It must be left where it is, since a
        // movement found by chance would also shrink the common part and with it all three
        // results.
        std::fill_n(white.bits(), white.pixels().size(), uchar(255));
        for (const auto method : {ImageAlignEngine::FeatureBased, ImageAlignEngine::EdgeBased}) {
            Listener listener;
            const QList<HDRImage> images = {photo, scene(identityMatrix, 0.5), white};
            const QList<HDRImage> aligned = ImageAlignEngine().align(images, method, true, &listener);
            for (int i = 0; i < 3; ++i) {
                QCOMPARE(aligned[i].imageSize(), photo.imageSize());
                QCOMPARE(difference(aligned[i], images[i]), 0.0);
            }
            // The list fixes the number, order and size of the progress steps, so it has to follow
            // any change to the stages of this method.
            if (method == ImageAlignEngine::FeatureBased)
                QCOMPARE(listener.values, QList<int>({18, 36, 70, 85, 100}));
        }
    }

    void brightnessIsMatchedByWhatOccurs()
    {
        std::array<double, 256> photo = {}, flat = {};
        flat[100] = 50;
        for (const int level : {3, 18, 19, 120, 250})
            photo[std::size_t(level)] = level;
        const auto toItself = matchedLevels(photo, photo);
        // Levels 0 and 255 have no share in `photo`, yet they must map to themselves like those
        // that have one.
        for (const std::size_t level : {0, 3, 18, 19, 120, 250, 255})
            QCOMPARE(std::size_t(toItself[level]), level);
        QCOMPARE(int(matchedLevels(flat, photo)[0x12]), 0x12); // a flat picture provides no information
    }

    void theCommonPartHoldsNoBorder_data()
    {
        QTest::addColumn<QList<AlignMatrix>>("matrices");
        QTest::addColumn<QRect>("part");
        QTest::newRow("one") << QList{identityMatrix} << QRect(0, 0, 300, 200);
        // Column x is read from x + 3, which must not exceed 299. The last one is therefore 296,
        // and 297 columns remain. In the same way 198 rows do.
        QTest::newRow("right and down") << QList{identityMatrix, shift(3, 2)} << QRect(0, 0, 297, 198);
        QTest::newRow("both ways") << QList{shift(-3, -2), identityMatrix, shift(3, 2)} << QRect(3, 2, 294, 196);
        // The columns are read from x + 0.25 and x - 0.25. Column 299 would need 299.25 and column
        // 0 would need -0.25, so 1 to 298 are left.
        QTest::newRow("part of a pixel") << QList{shift(0.25, 0), shift(-0.25, 0)} << QRect(1, 0, 298, 200);
        QTest::newRow("nothing") << QList{identityMatrix, shift(400, 0)} << QRect();
    }
    void theCommonPartHoldsNoBorder()
    {
        QFETCH(QList<AlignMatrix>, matrices);
        const auto common = getAutoCropRect({matrices.begin(), matrices.end()}, 300, 200);
        QTEST(common ? QRect(common->left, common->top, common->width(), common->height()) : QRect(), "part");
    }

    /// A photo is extended slightly beyond its edge. Farther outside it is black, which a merge ignores.
    void whatNoPhotoReachesIsBlack()
    {
        HDRImage photo(40, 30, HDRFormatRGB888);
        std::fill_n(photo.bits(), photo.pixels().size(), uchar(100));
        // The photo is extended by 8 pixels. With shift(-12, 0), column 4 is read from -8 and
        // still covered, while column 3 would need -9. With shift(0, 11.5), row 25 is read from
        // 36.5, but row 26 from 37.5, more than 8 below the last row, 29.
        for (const auto &[matrix, expected] : {std::pair(shift(-12, 0), QRect(4, 0, 36, 30)), {shift(0, 11), QRect(0, 0, 40, 27)}, {shift(-11.5, 0), QRect(4, 0, 36, 30)},
                                               {shift(0, 11.5), QRect(0, 0, 40, 26)}}) {
            HDRImage moved(40, 30, HDRFormatRGB888);
            warpImage(viewOf<uchar>(std::as_const(photo)), matrix, 0, 0, viewOf<uchar>(moved), nullptr);
            QRect covered;
            for (int y = 0; y < 30; ++y)
                for (int x = 0; x < 40; ++x)
                    if (std::as_const(moved).constScanLine(y)[3 * x] == 100)
                        covered |= QRect(x, y, 1, 1);
            QCOMPARE(covered, expected);
        }
    }

    void photosTooFarApartAreRefused()
    {
        // These are more than a fifth of the width or height: 130 of 600 and 90 of 400.
        // largePhotosMayLieFarApart() still expects a match at about a sixth.
        for (const AlignMatrix &far : {shift(130, 0), shift(0, -90)})
            QVERIFY_THROWS_EXCEPTION(HDRException, ImageAlignEngine().align({scene(identityMatrix), scene(far)}, ImageAlignEngine::EdgeBased, false, nullptr));
    }

    void photosOfOtherSizesAreRefused()
    {
        const HDRImage photo(20, 20, HDRFormatRGB888);
        const ImageAlignEngine engine;
        QVERIFY_EXCEPTION_THROWN(engine.align({}, ImageAlignEngine::EdgeBased, true, nullptr), InvalidArgumentException);
        QVERIFY_EXCEPTION_THROWN(engine.align({photo, HDRImage(20, 21, HDRFormatRGB888)}, ImageAlignEngine::EdgeBased, true, nullptr),
                                 InvalidArgumentException);
        DefaultProgressDelegate cancelled;
        // The photos are valid and of equal size, so it is the cancellation, set before the start,
        // that ends the call.
        cancelled.cancel();
        QVERIFY_EXCEPTION_THROWN(engine.align({photo, photo}, ImageAlignEngine::FeatureBased, true, &cancelled), CancellationException);
    }
};
GLINTMARK_TEST(AlignTest)
#include "AlignTest.moc"
