#include "EngineAdapt/BracketEngines.h"
#include "EngineAdapt/ImageComposeEngine.h"
#include "EngineAdapt/ImageOptimizeEngine.h"
#include "HDREngine/merge/CwRecoverHDRI.h"
#include "HDREngine/merge/PaintBrushCommand.h"
#include "base/ProgressDelegate.h"
#include "support/TestMain.h"

#include <QImage>

#include <algorithm>
#include <cmath>

using namespace HDREngine;

namespace {

/// The metadata by which the exposures differ.
enum class Told { Shutter,
                  Aperture,
                  Sensitivity,
                  Nothing };

/// Returns a 16-bit exposure of a scene with four patches, each four stops brighter than the
/// previous one. The camera clips values above white.
HDRImage shot(double seconds, Told told = Told::Shutter)
{
    HDRImage image(40, 10, HDRFormatRGB161616);
    double sum = 0;
    for (int y = 0; y < 10; ++y) {
        auto *const row = reinterpret_cast<ushort *>(image.scanLine(y));
        for (int i = 0; i < 120; ++i) {
            row[i] = ushort(std::min(std::pow(seconds * std::exp2(4 * (i / 30)), 0.5) * 4000, 65535.0));
            sum += row[i];
        }
    }
    HDRBaseImageAttributes &attributes = image.ownAttributes();
    attributes.exif.shutterSpeedEx = told == Told::Shutter ? seconds : told != Told::Nothing;
    attributes.exif.fStop = told == Told::Aperture ? 1 / std::sqrt(seconds) : 0;
    attributes.exif.isoSpeed = told == Told::Sensitivity ? int(100 * seconds) : 0;
    attributes.exif.transltedExposureTime = told == Told::Aperture || told == Told::Sensitivity ? seconds : 0;
    attributes.exif.brightnessMean = sum / 1200;
    return image;
}

/// Returns a gradient from black to white, brightened by `stops`.
HDRImage slope(double stops, double seconds = 0)
{
    HDREngine::CwRecoverHDRI curve;
    curve.readCameraCurve(ComposeOptions().getCCFFile());
    HDRImage image(300, 20, HDRFormatRGB888);
    double sum = 0;
    for (int i = 0; i < 300 * 20; ++i) {
        const double light = curve.logExposure(0, 110) + (i % 300 - 150) / 25.0 + stops * std::log(2.0);
        int level = 0;
        while (level < 255 && curve.logExposure(0, level + 1) <= light)
            ++level;
        std::fill_n(image.scanLine(i / 300) + 3 * (i % 300), 3, uchar(level));
        sum += level;
    }
    image.ownAttributes().exif.brightnessMean = sum / (300 * 20);
    image.ownAttributes().exif.shutterSpeedEx = seconds;
    return image;
}

double light(const ComposedDataSet &set, int x)
{
    return set.radiance.row(5)[3 * x + 1];
}

ComposeOptions rawCurve()
{
    ComposeOptions options;
    options.setCCFFile("Raw");
    return options;
}

struct Reports : DefaultProgressDelegate
{
    QList<int> values;
    void reportProgressAsync(int value, const ProgressRange &, const QString &) override { values << value; }
};

HDRImage photo(const QString &name, double seconds)
{
    const QImage file = QImage(TestSupport::samplesFolder() + "/" + name).convertToFormat(QImage::Format_RGB888);
    HDRImage image(file.width(), file.height(), HDRFormatRGB888);
    for (int y = 0; y < file.height(); ++y)
        std::copy_n(file.constScanLine(y), 3 * file.width(), image.scanLine(y));
    image.ownAttributes().exif.shutterSpeedEx = seconds;
    return image;
}

}

class ComposeTest : public QObject
{
    Q_OBJECT
private slots:
    void anyOrderGivesTheSameLight();
    void findsHowExposuresLieApart_data();
    void findsHowExposuresLieApart();
    void picturesComeBeforeTheirTimes();
    void passersByLeaveTheRest();
    void refusesWhatDoesntFit();
    void smallerMergesTakeTheirMasksAlong();
    void reportsInFiveSteps();
    void findsCurves();
    void paintsMasks();
    void mergesAWindow_data();
    void mergesAWindow();
};

void ComposeTest::anyOrderGivesTheSameLight()
{
    const QList<HDRImage> shots{shot(0.01), shot(1), shot(100)};
    const ComposedDataSet sorted = ImageComposeEngine().compose(shots, rawCurve(), nullptr);
    QVERIFY(sorted.isValid());
    QCOMPARE(sorted.size(), QSize(40, 10));
    for (int x = 5; x < 30; x += 10)
        QVERIFY(light(sorted, x + 10) > 5 * light(sorted, x));
    for (const Told told : {Told::Shutter, Told::Aperture, Told::Sensitivity, Told::Nothing}) {
        ComposeOptions options = rawCurve();
        options.setFStop(6.64f);
        const ComposedDataSet set = ImageComposeEngine().compose({shot(1, told), shot(100, told), shot(0.01, told)}, options, nullptr);
        for (int x = 5; x < 40; x += 10) // without exposure times, only the absolute brightness is unknown
            QVERIFY(std::abs(light(set, x) / light(set, 5) / (light(sorted, x) / light(sorted, 5)) - 1) < 0.02);
        // If one photo has no exposure time, those of the others can't be used.
        const ComposedDataSet mixed = ImageComposeEngine().compose({shot(1, Told::Nothing), shot(100, told), shot(0.01, told)}, options, nullptr);
        for (int x = 5; x < 40; x += 10)
            QVERIFY(std::abs(light(mixed, x) / light(mixed, 5) / (light(sorted, x) / light(sorted, 5)) - 1) < 0.02);
    }
}

void ComposeTest::findsHowExposuresLieApart_data()
{
    QTest::addColumn<double>("stops");
    for (const double stops : {0.7, 1.0, 2.0, 3.0})
        QTest::addRow("%.1f", stops) << stops;
}

/// Determined from the pictures alone, in any order, although large parts of them are black or white.
void ComposeTest::findsHowExposuresLieApart()
{
    QFETCH(double, stops);
    const QList<HDRImage> images{slope(stops), slope(-stops), slope(0)};
    const ComposeOptions options;
    const float found = ImageComposeEngine().exposureStep(images, options, nullptr);
    QVERIFY2(std::abs(found - stops) < 0.15, qPrintable(QString::number(found)));
}

/// The pictures take precedence over the exposure times, because a cloud may pass
/// between two shots, and photos may have been edited.
void ComposeTest::picturesComeBeforeTheirTimes()
{
    const QList<QList<std::pair<double, double>>> brackets = {// stops, and exposure time in seconds
                                                              {{-2, 1}, {0, 1}, {2, 1}},
                                                              {{-2, 1}, {-1, 4}, {1, 1}, {2, 4}},
                                                              {{-2, 1}, {0, 4}, {1, 4}, {2, 16}},
                                                              {{-2, 1}, {3, 4}, {5, 4}}};
    for (const auto &bracket : brackets) {
        QList<HDRImage> told, meant;
        for (const auto &[stops, seconds] : bracket) {
            told << slope(stops, seconds);
            meant << slope(stops, std::exp2(stops));
        }
        const ComposedDataSet set = ImageComposeEngine().compose(told, {}, nullptr), expected = ImageComposeEngine().compose(meant, {}, nullptr);
        for (int x = 50; x < 260; x += 30) {
            const double error = light(set, x) / light(set, 150) / (light(expected, x) / light(expected, 150));
            QVERIFY2(std::abs(error - 1) < 0.25, qPrintable(QString("%1 at %2 of %3").arg(error).arg(x).arg(bracket.size())));
        }
    }
}

/// A person in dark clothes makes the brightest photo darker than the previous one, but only in one place.
void ComposeTest::passersByLeaveTheRest()
{
    QList<HDRImage> photos{slope(-1, 0.5), slope(0, 1), slope(1, 2)};
    const ComposedDataSet expected = ImageComposeEngine().compose(photos, {}, nullptr);
    for (int y = 0; y < 20; ++y)
        std::fill_n(photos[2].scanLine(y) + 3 * 210, 3 * 90, 10);
    photos[2].ownAttributes().exif.brightnessMean = photos[1].brightnessMean() - 20;
    const ComposedDataSet set = ImageComposeEngine().compose(photos, {}, nullptr);
    for (int x = 50; x < 200; x += 30)
        QCOMPARE(light(set, x), light(expected, x));
}

void ComposeTest::refusesWhatDoesntFit()
{
    const ImageComposeEngine engine;
    QVERIFY_EXCEPTION_THROWN(engine.compose({}, {}, nullptr), InvalidArgumentException);
    QVERIFY_EXCEPTION_THROWN(engine.compose({shot(1), HDRImage(40, 10, HDRFormatRGB888)}, {}, nullptr), InvalidArgumentException);
    QVERIFY_EXCEPTION_THROWN(engine.compose({shot(1), shot(2)}, {ImageMasks()}, {}, nullptr), InvalidArgumentException);
}

void ComposeTest::smallerMergesTakeTheirMasksAlong()
{
    // A person stands in the right half of the brighter photo
    HDRImage clean = shot(1), disturbed = shot(2);
    for (int y = 0; y < 10; ++y)
        std::fill_n(reinterpret_cast<ushort *>(disturbed.scanLine(y)) + 60, 60, 3000);
    BaseData<uchar> mask(40, 10, 1);
    for (int y = 0; y < 10; ++y)
        std::fill_n(mask.row(y) + 20, 20, 255);
    const QList<ImageMasks> masks{{}, {{}, mask}};
    ComposeOptions options = rawCurve();
    const double expected = light(ImageComposeEngine().compose({clean}, options, nullptr), 25);
    const auto near = [&](double value) { return std::abs(value / expected - 1) < 0.1; };
    QVERIFY(!near(light(ImageComposeEngine().compose({clean, disturbed}, options, nullptr), 25)));
    QVERIFY(near(light(ImageComposeEngine().compose({clean, disturbed}, masks, options, nullptr), 25)));
    QVERIFY(near(light(ImageComposeEngine().compose({disturbed, clean}, {masks[1], masks[0]}, options, nullptr), 25)));
    options.setComposeRect({0, 0, 20, 10});
    const ComposedDataSet small = ImageComposeEngine().compose({clean, disturbed}, masks, options, nullptr);
    QCOMPARE(small.size(), QSize(20, 10));
    QVERIFY(near(light(small, 12)));
}

void ComposeTest::reportsInFiveSteps()
{
    Reports reports;
    ImageComposeEngine().compose({shot(1)}, rawCurve(), &reports);
    QCOMPARE(reports.values, (QList<int>{0, 34, 57, 99, 100}));
    reports.cancel();
    QVERIFY_EXCEPTION_THROWN(ImageComposeEngine().compose({shot(1)}, rawCurve(), &reports), CancellationException);
}

void ComposeTest::findsCurves()
{
    ComposeOptions options;
    const QString standard = options.getCCFFile();
    QVERIFY(QFile::exists(standard));
    options.setCCFFile("Nikon");
    QVERIFY(options.getCCFFile().endsWith("/CameraCurve/Nikon.CCF"));
    options.setCCFFile("Nobody");
    QCOMPARE(options.getCCFFile(), standard);
    QVERIFY_EXCEPTION_THROWN(options.setCCFFile(QString(260, 'x')), LogicException);

    const QList<QPair<const char *, const char *>> makers = {{"NIKON CORPORATION", "Nikon"}, {"EASTMAN KODAK COMPANY", "Kodak"},
                                                             {"KONICA MINOLTA", "Konica Minolta"}, {"Nobody", "Canon"}, {"", "Canon"}};
    for (const auto &[make, curve] : makers) {
        HDRImage photo(1, 1, HDRFormatRGB888);
        photo.ownAttributes().exif.exifMake = make;
        options.setCCFFileFor(photo);
        QCOMPARE(QFileInfo(options.getCCFFile()).completeBaseName(), curve);
    }
    options.setCCFFileFor(shot(1));
    QCOMPARE(QFileInfo(options.getCCFFile()).completeBaseName(), "Raw");
}

void ComposeTest::paintsMasks()
{
    std::vector<PaintBrushData> images(3, PaintBrushData{300, 100, {}, {}});
    PaintBrushCommand brush;
    for (PaintBrushData &image : images)
        brush.imageList.push_back(&image);
    brush.baseDataIndex = 1;
    brush.setBurshSize(40);
    const auto values = [&](int x) {
        QList<int> list;
        for (const PaintBrushData &image : images) {
            for (const BaseData<uchar> &mask : {image.addSectionMask, image.removeSectionMask})
                list << (mask.isNull() ? 0 : *mask.pixel(x, 99));
        }
        return list;
    };
    brush.pointList = {{50, 99}, {150, 99}};
    QVERIFY(brush.doImpl());
    QCOMPARE(values(100), (QList<int>{0, 255, 255, 0, 0, 255}));
    QCOMPARE(values(200), (QList<int>{0, 0, 0, 0, 0, 0}));
    const int rim = values(33)[2];
    QVERIFY(rim > 0 && rim < 255);

    brush.paintMode = PaintBrushCommand::Erase; // erases the marks of the other mode, too
    brush.pointList = {{100, 99}};
    brush.doImpl();
    QCOMPARE(values(100), (QList<int>{0, 0, 0, 0, 0, 0}));
    QCOMPARE(values(60), (QList<int>{0, 255, 255, 0, 0, 255}));

    brush.paintMode = PaintBrushCommand::BrushOut;
    brush.doImpl();
    QCOMPARE(values(100), (QList<int>{0, 0, 0, 255, 0, 0}));
}

void ComposeTest::mergesAWindow_data()
{
    QTest::addColumn<bool>("autoBrush");
    QTest::newRow("all of each photo") << false;
    QTest::newRow("without what seems to have moved") << true;
}

/// No photo of this bracket shows both the trees outside and the room, but their merge does.
void ComposeTest::mergesAWindow()
{
    if (TestSupport::samplesFolder().isEmpty())
        QSKIP("no sample photographs");
    QList<HDRImage> photos;
    const double seconds[] = {1 / 1000.0, 1 / 250.0, 1 / 60.0, 1 / 15.0, 1 / 4.0, 1};
    for (int i = 0; i < 6; ++i)
        photos << photo(QString("window-bracket-%1.jpg").arg(i + 1), seconds[i]);
    ComposeOptions options;
    options.setCCFFile("Nikon");
    options.setComposeRect({0, 0, 400, 300});
    QList<ImageMasks> masks;
    QFETCH(bool, autoBrush);
    if (autoBrush) {
        for (const BaseData<uchar> &moved : ImageAutoBrushEngine().apply(photos, nullptr)) {
            const qsizetype marked = std::count(moved.data(), moved.data() + moved.size(), 255);
            QVERIFY2(marked < qsizetype(moved.size()) / 20, qPrintable(QString::number(marked))); // nothing has moved
            masks << ImageMasks{{}, moved};
        }
    }
    const ComposedDataSet set = ImageComposeEngine().compose(photos, masks, options, nullptr);
    const HDRImage picture = ImageOptimizeEngine().optimize(set, set.size(), {}, nullptr, false);
    const auto mean = [&](const QRect &rect) {
        QList<double> sums{0, 0, 0};
        for (int y = rect.top(); y <= rect.bottom(); ++y) {
            for (int x = rect.left(); x <= rect.right(); ++x) {
                for (int c = 0; c < 3; ++c)
                    sums[c] += double(picture.constScanLine(y)[3 * x + c]) / (rect.width() * rect.height());
            }
        }
        return sums;
    };
    const QList<double> sky = mean({165, 28, 50, 12}), wall = mean({290, 60, 60, 60}), chair = mean({220, 230, 40, 40});
    QVERIFY(sky[0] > 100 && sky[0] < 220 && sky[2] > sky[0] + 30);                // blue, not clipped
    QVERIFY(wall[0] > 40 && wall[2] > 0.6 * wall[0] && wall[1] > 0.85 * wall[0]); // cream, not brown
    QVERIFY(chair[0] > 2 * chair[1] && chair[0] > 60);
}

GLINTMARK_TEST(ComposeTest)
#include "ComposeTest.moc"
