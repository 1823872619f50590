#include "Pipe/FilterBench.h"

#include "Pipe/color/InvertFilter.h"
#include "Pipe/core/LensWarp.h"
#include "Pipe/geometry/CropFilter.h"
#include "Pipe/geometry/MirrorFilter.h"
#include "Pipe/geometry/SpatialDistortionFilter.h"
#include "Pipe/retouch/CloneLayerFilter.h"
#include "Pipe/retouch/HealRendererFilter.h"
#include "Regions/CircularSettingsRegion.h"

#include <cmath>

/// Steps that move pixels, and those that cover some with others.
class GeometryFiltersTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<ColorRoom> m_colors;
    std::unique_ptr<TaskRoom> m_tasks;

private slots:
    void initTestCase()
    {
        m_colors = std::make_unique<ColorRoom>();
        buildOptionTables();
        m_tasks = std::make_unique<TaskRoom>();
    }
    void cleanupTestCase()
    {
        m_tasks.reset();
        m_colors.reset();
    }

    void cropsWhatTheOptionsSay();
    void mirrorsAcrossTiles();
    void turns();
    void undoesTheLens();
    void masksFollowTheLens();
    void clonesAsThePictureWas();
    void healsAcrossTiles_data();
    void healsAcrossTiles();
};

static Color place(int x, int y) { return {20 * x + 100, 20 * y + 100, 5000}; }

void GeometryFiltersTest::cropsWhatTheOptionsSay()
{
    using namespace Options;
    const auto sized = [](double width, double height, double left = -1, double top = -1) {
        return [=](OptionList &o) {
            o.set(cropstyle, 1);
            o.set(cropwidth, width);
            o.set(cropheight, height);
            o.set(cropleft, left);
            o.set(croptop, top);
        };
    };
    const struct
    {
        std::function<void(OptionList &)> set;
        QRect crop; ///< of 900 x 600 pixels
    } cases[] = {
        {[](OptionList &) {}, {0, 0, 900, 600}}, // 3:2 as large as there is room
        {sized(300, 300), {300, 150, 300, 300}},
        {sized(300, 300, 0.9, 0.25), {600, 150, 300, 300}},
        {sized(300, 300, -1, 0.25), {0, 150, 300, 300}},
        {sized(1800, 600), {0, 0, 900, 300}},
        {sized(0, 300), {0, 0, 900, 600}},
        {sized(300, qQNaN()), {0, 0, 900, 600}},
        {[](OptionList &o) { o.set(cropwidth, 2); o.set(cropheight, 3); o.set(croppercent, 0.5); }, {350, 150, 200, 300}},
        {[](OptionList &o) { o.set(cropwidth, 4); o.set(cropheight, 1); o.set(cropdpi, 100); }, {250, 250, 400, 100}},
    };
    for (const auto &test : cases) {
        Bench bench(new CropFilter, jpeg, place, {900, 600});
        bench.options.set(cropon, true);
        test.set(bench.options);
        bench.showSettings();
        QCOMPARE(bench.stack->size(), test.crop.size());
        for (const QPoint at : {QPoint(0, 0), QPoint(test.crop.width() - 1, test.crop.height() - 1)}) {
            const Color expected = place(at.x() + test.crop.x(), at.y() + test.crop.y());
            QCOMPARE(bench.colorAt(at.x(), at.y()), expected);
        }
    }
}

void GeometryFiltersTest::mirrorsAcrossTiles()
{
    Bench bench(new MirrorFilter, jpeg, place, {600, 300});
    bench.options.set(Options::bMirrorOn, true);
    for (const int x : {0, 255, 256, 511, 512, 599})
        QCOMPARE(bench.colorAt(x, 299), place(599 - x, 299));
}

void GeometryFiltersTest::turns()
{
    Bench bench(new SpatialDistortionFilter, jpeg, place, {600, 400});
    bench.options.set(Options::rotateangle, 90);
    bench.showSettings();
    QCOMPARE(bench.stack->size(), QSize(400, 600));
    for (const QPoint at : {QPoint(0, 0), QPoint(256, 255), QPoint(399, 599)}) // whole pixels stay sharp
        QVERIFY(isNear(bench.colorAt(at.x(), at.y()), place(at.y(), 399 - at.x()), 1));
    bench.options.set(Options::rotateangle, 5);
    bench.showSettings();
    QCOMPARE(bench.stack->size(), QSize(633, 451));
    QCOMPARE(bench.colorAt(0, 0), (Color{32768, 32768, 32768}));
    QVERIFY(isNear(bench.colorAt(316, 225), place(300, 200), 20));
}

void GeometryFiltersTest::undoesTheLens()
{
    const QSize size(600, 400);
    Bench bench(new SpatialDistortionFilter, jpeg, place, size);
    bench.options.set(Options::warpon, true);
    bench.options.set(Options::warpresize, false);
    bench.showSettings();
    QVERIFY(!bench.stack->stepRuns(1));
    bench.options.set(Options::warpb, -0.04);
    bench.options.set(Options::warpcaon, true);
    bench.options.set(Options::warpcarc, 1);
    bench.options.set(Options::warpcaby, -2);
    bench.showSettings();
    const std::optional<LensWarp> lens = LensWarp::of(*bench.stack, 1);
    QVERIFY(lens);
    for (const QPoint at : {QPoint(300, 200), QPoint(300, 20), QPoint(255, 256), QPoint(550, 350), QPoint(30, 380)}) {
        const QPointF middle = at + QPointF(0.5, 0.5), offset = middle - QPointF(300, 200);
        const double radius = std::hypot(offset.x(), offset.y()) / 200, green = 1.04 - 0.04 * radius * radius;
        const QPointF shot = QPointF(300, 200) + offset * green;
        QVERIFY(QLineF(lens->shot(middle), shot).length() < 1e-6);
        QVERIFY(QLineF(lens->shot(middle, 2), shot - offset * 0.01).length() < 1e-6); // blue
        QVERIFY(QLineF(lens->corrected(shot), middle).length() < 0.01);
        const Color found = bench.colorAt(at.x(), at.y());
        QVERIFY(std::abs(found[0] - (20 * (299.5 + offset.x() * (green + 0.005)) + 100)) < 2);
        QVERIFY(std::abs(found[1] - (20 * (shot.y() - 0.5) + 100)) < 2);
    }

    // Without blank edges: no point of the frame comes from outside, and one from its very edge
    bench.options.set(Options::warpcaon, false);
    bench.options.set(Options::warpresize, true);
    for (const double strength : {-0.04, 0.04}) {
        bench.options.set(Options::warpb, strength);
        bench.showSettings();
        const LensWarp full = *LensWarp::of(*bench.stack, 1);
        double nearest = 1000;
        for (int x = 0; x <= 600; ++x)
            nearest = std::min(nearest, full.shot(QPointF(x, 0)).y());
        QVERIFY(nearest > -1e-6 && nearest < 0.1);
    }
}

static std::shared_ptr<CircularCloneRegion> spot(QPoint center, int radius, ICloneRegion::eCompositionMode mode, QPoint offset = {})
{
    static int made = 0;
    auto region = std::make_shared<CircularCloneRegion>();
    region->id = region->position = made++;
    region->setCompositionMode(mode);
    region->setOffset(offset);
    region->center = center;
    region->setRadii(radius, radius + 2);
    return region;
}

static void retouch(Bench &bench, const std::vector<RegionPtr> &regions)
{
    bench.showSettings();
    bench.version->change(settingsWith([&](Settings &all) {
        all.mainLayer()->options = bench.options;
        SettingsLayer layer(OptionList(false), SettingsLayer::healID);
        for (const RegionPtr &region : regions)
            layer.addRegion(region);
        all.addLayer(layer);
    }), 1);
}

void GeometryFiltersTest::masksFollowTheLens()
{
    // A spot in the shot, and a layer that inverts just there
    const QPoint centre(400, 140);
    const Paint spotted = [=](int x, int y) { return std::hypot(x + 0.5 - centre.x(), y + 0.5 - centre.y()) < 30 ? Color{60000, 60000, 60000} : Color{5000, 5000, 5000}; };
    Bench bench(new SpatialDistortionFilter, jpeg, spotted, {600, 400});
    bench.pipeline.addFilter(new InvertFilter, ImagePipeline::Back);
    bench.pipeline.numberSteps();
    bench.options.set(Options::warpon, true);
    bench.options.set(Options::warpa, -0.3);
    bench.options.set(Options::rotateangle, 10);
    bench.showSettings();
    bench.version->change(settingsWith([&](Settings &all) {
        all.mainLayer()->options = bench.options;
        OptionList options(false);
        options.set(Options::bInvertOn, true);
        SettingsLayer layer(options, 1);
        const auto circle = std::make_shared<CircularSettingsRegion>();
        circle->id = circle->position = 0;
        circle->center = centre;
        circle->setRadii(29, 31);
        layer.addRegion(circle);
        all.addLayer(layer);
    }), 1);
    const LensWarp lens = *LensWarp::of(*bench.stack, 2);
    const QPointF there = lens.corrected(centre);
    QVERIFY(QLineF(there, centre).length() > 15);
    for (int degrees = 0; degrees < 360; degrees += 45) {
        for (const int radius : {26, 34}) {
            const QPointF edge = centre + radius * QPointF(std::cos(degrees * M_PI / 180), std::sin(degrees * M_PI / 180));
            const QPoint at = bench.stack->stepTransform(2).map(lens.corrected(edge)).toPoint();
            QVERIFY(isNear(bench.colorAt(at.x(), at.y()), radius < 30 ? Color{5535, 5535, 5535} : Color{5000, 5000, 5000}, 2));
        }
    }
}

void GeometryFiltersTest::clonesAsThePictureWas()
{
    Bench bench(new CloneLayerFilter, jpeg, place, {600, 400});
    // The second one takes its pixels from where the first one puts others, and overlaps it
    retouch(bench, {spot({256, 256}, 20, ICloneRegion::Clone, {200, -100}), spot({270, 256}, 4, ICloneRegion::Clone, {-14, 0}),
                    spot({100, 100}, 20, ICloneRegion::Heal)});
    QVERIFY(isNear(bench.colorAt(255, 256), place(455, 156), 1));
    QVERIFY(isNear(bench.colorAt(256, 255), place(456, 155), 1));
    QVERIFY(isNear(bench.colorAt(270, 256), place(256, 256), 1));
    QCOMPARE(bench.colorAt(290, 256), place(290, 256));
    QCOMPARE(bench.colorAt(100, 100), place(100, 100));
}

void GeometryFiltersTest::healsAcrossTiles_data()
{
    QTest::addColumn<QPoint>("centre");
    QTest::addColumn<int>("radius");
    QTest::newRow("on a seam") << QPoint(256, 256) << 5;
    QTest::newRow("large") << QPoint(300, 200) << 45;
    QTest::newRow("at the picture's edge") << QPoint(598, 398) << 10;
}

void GeometryFiltersTest::healsAcrossTiles()
{
    QFETCH(QPoint, centre);
    QFETCH(int, radius);
    const Paint blemished = [=](int x, int y) {
        const bool isBlemish = std::hypot(x + 0.5 - centre.x(), y + 0.5 - centre.y()) < radius - 1;
        return isBlemish ? Color{50000, 0, 50000} : Color{1000, 1000, 2 * x + 1000};
    };
    Bench bench(new HealRendererFilter, jpeg, blemished, {600, 400});
    retouch(bench, {spot(centre, radius, ICloneRegion::Heal)});
    for (int x = std::max(centre.x() - radius - 3, 0); x < std::min(centre.x() + radius + 3, 600); ++x) {
        const Color found = bench.colorAt(x, centre.y());
        QVERIFY2(isNear({found[0], found[1], 0}, {1000, 1000, 0}, 1), qPrintable(QString::number(x)));
        QVERIFY2(std::abs(found[2] - (2 * x + 1000)) < 30, qPrintable(QString::number(found[2])));
    }
    QCOMPARE(bench.colorAt(20, 20), (Color{1000, 1000, 1040}));
}

GLINTMARK_TEST(GeometryFiltersTest)
#include "GeometryFiltersTest.moc"
