/*
 * Checks where pixels end up by painting pictures whose colours tell their position, so that a
 * colour read from the result names the pixel it came from. A test builds a Bench around a filter,
 * sets its options, calls showSettings() and reads pixels, often on both sides of the tile seams
 * at multiples of 256. Retouching and masks come as extra layers, which retouch() or the test
 * itself puts into the version once the stack exists. The expected places are worked out
 * separately, from the geometry or the lens formula. The tests share one FilterRoom, which has to
 * exist before the first Bench.
 */
#include "Pipe/FilterBench.h"

#include "Pipe/color/InvertFilter.h"
#include "Pipe/core/LensWarp.h"
#include "Pipe/geometry/CropFilter.h"
#include "Pipe/geometry/MirrorFilter.h"
#include "Pipe/geometry/SpatialDistortionFilter.h"
#include "Pipe/retouch/CloneLayerFilter.h"
#include "Pipe/retouch/HealRendererFilter.h"
#include "Regions/CBrushRegion.h"
#include "Regions/CircularSettingsRegion.h"

#include <cmath>

/// Filters that move pixels, and those that replace pixels by others.
class GeometryFiltersTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<FilterRoom> m_room;

private slots:
    void initTestCase() { m_room = std::make_unique<FilterRoom>(); }
    void cleanupTestCase() { m_room.reset(); }

    void cropsWhatTheOptionsSay();
    void mirrorsAcrossTiles();
    void turns();
    void undoesTheLens();
    void masksFollowTheLens();
    void localEditsStayOnTheirPlaces_data();
    void localEditsStayOnTheirPlaces();
    void clonesAsThePictureWas();
    void healsAcrossTiles_data();
    void healsAcrossTiles();
    void healedPlacesHaveGrain();
};

// One column adds 20 to red and one row adds 20 to green, so a shift of half a pixel shows as 10.
// The largest value here is 20 * 899 + 100 = 18080, far from overflow.
static Color place(int x, int y) { return {20 * x + 100, 20 * y + 100, 5000}; }

void GeometryFiltersTest::cropsWhatTheOptionsSay()
{
    using namespace Options;
    // With left and top both at -1 the frame is centred. They are fractions of the picture
    // otherwise.
    const auto sized = [](double width, double height, double left = -1, double top = -1) {
        return [=](OptionList &o) {
            o.set(cropstyle, 1);
            o.set(cropwidth, width);
            o.set(cropheight, height);
            o.set(cropleft, left);
            o.set(croptop, top);
        };
    };
    // A left of 0.9 would be column 810, but a frame 300 wide has to begin at 600 to fit. 1800 x
    // 600 is too wide and shrinks to 900 x 300 with its ratio kept. A size of 0 or NaN leaves the
    // whole picture. Half of the largest 2:3 frame, 400 x 600, is 200 x 300, and 4 x 1 at 100 dpi
    // is 400 x 100.
    const struct
    {
        std::function<void(OptionList &)> set;
        QRect crop; ///< of 900 x 600 pixels
    } cases[] = {
        {[](OptionList &) {}, {0, 0, 900, 600}}, // as large as possible with an aspect ratio of 3:2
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
        // A new bench for each case keeps the options of one case out of the next.
        Bench bench(new CropFilter, jpeg, place, {900, 600});
        bench.options.set(cropon, true);
        test.set(bench.options);
        bench.showSettings();
        QCOMPARE(bench.stack->size(), test.crop.size());
        // Two opposite corners prove both the offset and the extent. Cropping moves whole pixels,
        // so the colours must match exactly.
        for (const QPoint at : {QPoint(0, 0), QPoint(test.crop.width() - 1, test.crop.height() - 1)}) {
            const Color expected = place(at.x() + test.crop.x(), at.y() + test.crop.y());
            QCOMPARE(bench.colorAt(at.x(), at.y()), expected);
        }
    }
    Bench whole(new CropFilter, jpeg, place, {900, 600}); // as shown in the crop tool
    whole.crops = false;
    whole.options.set(cropon, true);
    sized(300, 300)(whole.options);
    whole.showSettings();
    QCOMPARE(whole.stack->size(), QSize(900, 600));
}

void GeometryFiltersTest::mirrorsAcrossTiles()
{
    Bench bench(new MirrorFilter, jpeg, place, {600, 300});
    bench.options.set(Options::bMirrorOn, true);
    // These are the first and last columns and those beside the seams. The first tile of the
    // result needs columns 344 to 599 of the source, which lie in two tiles.
    for (const int x : {0, 255, 256, 511, 512, 599})
        QCOMPARE(bench.colorAt(x, 299), place(599 - x, 299));
}

void GeometryFiltersTest::turns()
{
    Bench bench(new SpatialDistortionFilter, jpeg, place, {600, 400});
    bench.options.set(Options::rotateangle, 90);
    bench.showSettings();
    QCOMPARE(bench.stack->size(), QSize(400, 600));
    // A quarter turn clockwise: the result's first pixel comes from the source's last row, (0,
    // 399), and its last pixel from (599, 0).
    for (const QPoint at : {QPoint(0, 0), QPoint(256, 255), QPoint(399, 599)}) // whole pixels aren't blurred
        QVERIFY(isNear(bench.colorAt(at.x(), at.y()), place(at.y(), 399 - at.x()), 1));
    bench.options.set(Options::rotateangle, 5);
    bench.showSettings();
    // The frame grows to hold the turned picture: 600 * cos 5° + 400 * sin 5° = 632.6 and 600 *
    // sin 5° + 400 * cos 5° = 450.8, rounded up.
    QCOMPARE(bench.stack->size(), QSize(633, 451));
    // The corner and the middles of the edges lie outside the turned picture and are filled with
    // grey. In the middle of the top edge, the picture begins about 25 rows further down.
    for (const QPoint outside : {QPoint(0, 0), QPoint(316, 0), QPoint(0, 225), QPoint(632, 225), QPoint(316, 450)})
        QCOMPARE(bench.colorAt(outside.x(), outside.y()), (Color{32768, 32768, 32768}));
    // The middle of this pixel falls on the corner between four source pixels, so its colour is
    // about 10 off. The tolerance of 20 is one pixel.
    QVERIFY(isNear(bench.colorAt(316, 225), place(300, 200), 20));
}

void GeometryFiltersTest::undoesTheLens()
{
    const QSize size(600, 400);
    Bench bench(new SpatialDistortionFilter, jpeg, place, size);
    bench.options.set(Options::warpon, true);
    bench.options.set(Options::warpresize, false);
    bench.showSettings();
    // Without any coefficients and without resizing the correction would change nothing, so the
    // step must be skipped.
    QVERIFY(!bench.stack->stepRuns(1));
    bench.options.set(Options::warpcaon, true);
    bench.options.set(Options::warpcaby, -2);
    bench.showSettings();
    QVERIFY(bench.stack->stepRuns(1)); // only needed for the colour fringes
    bench.options.set(Options::warpcarc, 1);
    bench.options.set(Options::warpa, 0.01);
    bench.options.set(Options::warpb, -0.04);
    bench.options.set(Options::warpc, 0.02);
    bench.showSettings();
    const std::optional<LensWarp> lens = LensWarp::of(*bench.stack, 1);
    QVERIFY(lens);
    for (const QPoint at : {QPoint(300, 200), QPoint(300, 20), QPoint(255, 256), QPoint(550, 350), QPoint(30, 380)}) {
        const QPointF middle = at + QPointF(0.5, 0.5), offset = middle - QPointF(300, 200);
        // The radius is measured in halves of the shorter side, here 200 pixels. The constant 1.01
        // is 1 - (0.01 - 0.04 + 0.02), which makes the factor exactly 1 at radius 1, so points 200
        // pixels from the middle keep their distance.
        const double radius = std::hypot(offset.x(), offset.y()) / 200, green = 1.01 + 0.01 * std::pow(radius, 3) - 0.04 * radius * radius + 0.02 * radius;
        const QPointF shot = QPointF(300, 200) + offset * green;
        QVERIFY(QLineF(lens->shot(middle), shot).length() < 1e-6);
        // A fringe setting of -2 lowers the factor of blue by 0.01, and the 1 for red raises its
        // factor by 0.005. place() has a constant blue, so the shift of blue can't be seen in
        // pixels and is checked here alone.
        QVERIFY(QLineF(lens->shot(middle, 2), shot - offset * 0.01).length() < 1e-6); // blue
        QVERIFY(QLineF(lens->corrected(shot), middle).length() < 0.01);
        const Color found = bench.colorAt(at.x(), at.y());
        // Positions count from the pixel's edge and place() from its index, hence 299.5 instead of
        // 300. Red tells the column and so follows the red factor, green tells the row and follows
        // the green one. A tolerance of 2 is a tenth of a pixel.
        QVERIFY(std::abs(found[0] - (20 * (299.5 + offset.x() * (green + 0.005)) + 100)) < 2);
        QVERIFY(std::abs(found[1] - (20 * (shot.y() - 0.5) + 100)) < 2);
    }

    // Without blank edges: no point of the frame comes from outside the shot, and one comes from its very edge
    bench.options.set(Options::warpcaon, false);
    bench.options.set(Options::warpresize, true);
    bench.options.set(Options::warpa, 0);
    bench.options.set(Options::warpc, 0.1);
    // The two signs put the critical point at different places. Before resizing, the factor 0.86 +
    // 0.1 r + 0.04 r² grows up to the corners, while 0.94 + 0.1 r - 0.04 r² peaks at radius 1.25,
    // which is near columns 150 and 450 of the top edge.
    for (const double strength : {-0.04, 0.04}) {
        bench.options.set(Options::warpb, strength);
        bench.showSettings();
        const LensWarp full = *LensWarp::of(*bench.stack, 1);
        double nearest = 1000;
        // The whole top edge is scanned, as its ends alone would miss a bulge between them.
        for (int x = 0; x <= 600; ++x)
            nearest = std::min(nearest, full.shot(QPointF(x, 0)).y());
        QVERIFY(nearest > -1e-6 && nearest < 0.1);
    }
}

// A clone shows at its centre what the shot has at centre + offset. The outer radius is 2 larger
// than the inner one, which gives the spot a soft rim.
static std::shared_ptr<CircularCloneRegion> spot(QPoint center, int radius, ICloneRegion::eCompositionMode mode, QPoint offset = {})
{
    // Counting on through all tests keeps ids unique. The elements of a braced list are evaluated
    // from left to right, so regions written later also get later positions.
    static int made = 0;
    auto region = std::make_shared<CircularCloneRegion>();
    region->id = region->position = made++;
    region->setCompositionMode(mode);
    region->setOffset(offset);
    region->center = center;
    region->setRadii(radius, radius + 2);
    return region;
}

// The settings are built anew, so a further call replaces the regions of the one before.
static void retouch(Bench &bench, const std::vector<RegionPtr> &regions, bool isOn = true)
{
    // Makes sure that the version has a stack before it is changed.
    bench.showSettings();
    bench.version->change(settingsWith([&](Settings &all) {
        all.mainLayer()->options = bench.options;
        SettingsLayer layer(OptionList(false), SettingsLayer::healID);
        for (const RegionPtr &region : regions)
            layer.addRegion(region);
        layer.setEnabled(isOn);
        all.addLayer(layer);
    }), 1);
}

void GeometryFiltersTest::masksFollowTheLens()
{
    // A spot in the shot, and a layer that inverts just there
    const QPoint centre(400, 140);
    // The spot's bright 60000 becomes 5535 where the mask covers it, close to the 5000 around it.
    // Where mask and spot don't coincide, a pixel is about 55000 off.
    const Paint spotted = [=](int x, int y) { return std::hypot(x + 0.5 - centre.x(), y + 0.5 - centre.y()) < 30 ? Color{60000, 60000, 60000} : Color{5000, 5000, 5000}; };
    Bench bench(new SpatialDistortionFilter, jpeg, spotted, {600, 400});
    bench.pipeline.addFilter(new InvertFilter, ImagePipeline::Back);
    // The bench numbered just its source and the first filter. With the added one, the distortion
    // is step 1 and the inversion step 2.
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
    // The lens must move the spot by a clear distance, or a mask that stays in place would pass as
    // well.
    QVERIFY(QLineF(there, centre).length() > 15);
    for (int degrees = 0; degrees < 360; degrees += 45) {
        // The edge is at 30, so both radii keep 4 pixels away from the mask's soft rim and the
        // blur of the resampling.
        for (const int radius : {26, 34}) {
            const QPointF edge = centre + radius * QPointF(std::cos(degrees * M_PI / 180), std::sin(degrees * M_PI / 180));
            // A point of the shot is first freed from the lens distortion and then rotated and
            // shifted into the frame, which gives the pixel to read.
            const QPoint at = bench.stack->stepTransform(2).map(lens.corrected(edge)).toPoint();
            QVERIFY(isNear(bench.colorAt(at.x(), at.y()), radius < 30 ? Color{5535, 5535, 5535} : Color{5000, 5000, 5000}, 2));
        }
    }
}

void GeometryFiltersTest::localEditsStayOnTheirPlaces_data()
{
    QTest::addColumn<int>("mip");
    QTest::newRow("full size") << 0;
    QTest::newRow("half size") << 1;
}

/// Clones and layers of all kinds in a picture that is rotated, mirrored and cropped.
/// Compares each pixel with its position in the shot.
void GeometryFiltersTest::localEditsStayOnTheirPlaces()
{
    QFETCH(int, mip);
    const int scale = 1 << mip;
    // The source is asked for pixels of the reduced size, and the colours tell positions at full
    // size. Thus the same regions and expectations serve both sizes.
    const Paint shot = [=](int x, int y) { return place(x * scale, y * scale); };
    Bench bench(new CloneLayerFilter, jpeg, shot, {600, 400});
    bench.mip = mip;
    // Cloning comes before the geometry and inverting after it, so regions given in the shot's
    // coordinates have to work on both sides of it.
    for (PipeFilter *const filter : std::initializer_list<PipeFilter *>{new SpatialDistortionFilter, new MirrorFilter, new CropFilter, new InvertFilter})
        bench.pipeline.addFilter(filter, ImagePipeline::Back);
    bench.pipeline.numberSteps();
    bench.options.set(Options::rotateangle, 90);
    bench.options.set(Options::bMirrorOn, true);
    bench.options.set(Options::cropon, true);
    bench.options.set(Options::cropstyle, 1);
    bench.options.set(Options::cropwidth, 300);
    bench.options.set(Options::cropheight, 500);
    // The turned picture has 400 x 600 pixels, so the frame begins at column 0.1 * 400 = 40 and
    // row 0.05 * 600 = 30.
    bench.options.set(Options::cropleft, 0.1);
    bench.options.set(Options::croptop, 0.05);
    bench.showSettings();

    const auto circle = [](QPoint centre, int radius) {
        auto region = std::make_unique<CircularSettingsRegion>();
        region->center = centre;
        region->setRadii(radius - 1, radius + 1);
        return region;
    };
    const auto add = [](SettingsLayer &layer, std::unique_ptr<SettingsRegion> region) {
        region->id = layer.nextRegionID();
        layer.addRegion(std::move(region));
    };
    const auto inverting = [](int id) {
        SettingsLayer layer(OptionList(true), id, id);
        layer.options->set(Options::bInvertOn, true);
        return layer;
    };
    bench.version->change(settingsWith([&](Settings &all) {
        all.mainLayer()->options = bench.options;
        SettingsLayer retouched(OptionList(true), SettingsLayer::healID, 1);
        // Copies from around (450, 120). The next region is disabled and must leave no trace.
        retouched.addRegion(spot({300, 200}, 40, ICloneRegion::Clone, {150, -80}));
        auto unused = spot({450, 300}, 30, ICloneRegion::Clone, {-150, 80});
        unused->setEnabled(false);
        retouched.addRegion(unused);
        all.addLayer(retouched);

        SettingsLayer drawn = inverting(2);
        auto brush = std::make_unique<CBrushRegion>();
        brush->setFeatherRadius(2);
        // The size belongs to the class and not to this brush, so it has to be set before the
        // stroke is added.
        CBrushRegion::setBrushSize(40);
        brush->addStroke({{60, 60}, {60, 330}});
        auto square = std::make_unique<CPolygonRegion>();
        square->setFeatherRadius(2);
        square->setPos({350, 50});
        // The corners are relative to the position, so the square covers columns 350 to 500 and
        // rows 50 to 150. The hole below sits in its middle.
        for (const QPoint corner : {QPoint(0, 0), QPoint(150, 0), QPoint(150, 100), QPoint(0, 100)})
            square->addPoint(corner, -1);
        auto hole = circle({425, 100}, 30), off = circle({450, 300}, 60);
        hole->setBlendMode(SettingsRegion::Subtractive);
        off->setEnabled(false);
        add(drawn, std::move(brush));
        add(drawn, std::move(square));
        add(drawn, std::move(hole));
        add(drawn, std::move(off));
        all.addLayer(drawn);

        SettingsLayer around = inverting(3); // a quarter of the effect, everywhere outside a circle
        around.options->set(Options::layerOpacity, 0.25);
        around.options->set(Options::invertRegions, true);
        add(around, circle({150, 300}, 60));
        all.addLayer(around);

        SettingsLayer veil = inverting(5); // without regions, it applies to the whole picture
        veil.options->set(Options::layerOpacity, 0.1);
        all.addLayer(veil);

        SettingsLayer hidden = inverting(4);
        hidden.setEnabled(false);
        all.addLayer(hidden);
    }), 1);

    const Picture picture(*bench.stack);
    QCOMPARE(picture.error, 0);
    QCOMPARE(picture.size, QSize(300, 500) / scale);
    int compared = 0;
    for (int y = 0; y < picture.size.height(); ++y) {
        for (int x = 0; x < picture.size.width(); ++x) {
            // The turn takes (x, y) from (y, 399 - x), and mirroring makes that (y, x). The offset
            // of the crop is then added to each.
            const QPoint from(y + 30 / scale, x + 40 / scale); // rotated and mirrored, so rows become columns
            const QPointF at = (QPointF(from) + QPointF(0.5, 0.5)) * scale;
            // Distances to an edge are negative inside a shape and positive outside. The clone's
            // radius of 41 is the middle of its soft rim.
            const auto beyond = [&](double centreX, double centreY, double radius) { return std::hypot(at.x() - centreX, at.y() - centreY) - radius; };
            // Clamping the row finds the nearest point of the stroke's line, which gives it round
            // ends.
            const double clone = beyond(300, 200, 41), stroke = beyond(60, std::clamp(at.y(), 60.0, 330.0), 20), hole = beyond(425, 100, 30),
                         square = std::max(std::abs(at.x() - 425) - 75, std::abs(at.y() - 100) - 50), inner = beyond(150, 300, 60);
            // Pixels less than 10 from an edge are skipped, since soft rims and resampling mix
            // colours there.
            if (std::ranges::any_of(std::initializer_list<double>{clone, stroke, hole, square, inner}, [](double edge) { return std::abs(edge) < 10; }))
                continue;
            Color expected = clone < 0 ? shot(from.x() + 150 / scale, from.y() - 80 / scale) : shot(from.x(), from.y());
            // The layers act one after the other, each on the result of the last. Partial opacity
            // moves a value part of the way to its inverse: outside the other shapes 5000 becomes
            // 5000 + 55535 / 4 = 18883, and then 18883 + 27769 / 10 = 21659.
            for (int &value : expected) {
                if (stroke < 0 || (square < 0 && hole > 0))
                    value = 65535 - value;
                if (inner > 0)
                    value += (65535 - 2 * value) / 4;
                value += (65535 - 2 * value) / 10;
            }
            const Color found{picture.at(x, y, 0), picture.at(x, y, 1), picture.at(x, y, 2)};
            QVERIFY2(isNear(found, expected, 3), qPrintable(QString("%1, %2: %3 %4 %5").arg(x).arg(y).arg(found[0]).arg(found[1]).arg(found[2])));
            ++compared;
        }
    }
    // Guards against a test that passes because nearly all pixels were skipped.
    QVERIFY(compared > picture.size.width() * picture.size.height() / 2);
}

void GeometryFiltersTest::clonesAsThePictureWas()
{
    Bench bench(new CloneLayerFilter, jpeg, place, {600, 400});
    // The second clone copies from the area that the first one changes, and overlaps it
    retouch(bench, {spot({256, 256}, 20, ICloneRegion::Clone, {200, -100}), spot({270, 256}, 4, ICloneRegion::Clone, {-14, 0}),
                    spot({100, 100}, 20, ICloneRegion::Heal)});
    QVERIFY(isNear(bench.colorAt(255, 256), place(455, 156), 1));
    QVERIFY(isNear(bench.colorAt(256, 255), place(456, 155), 1));
    // The first clone puts the colour of (456, 156) at (256, 256), but the second must still copy
    // the original colour from there.
    QVERIFY(isNear(bench.colorAt(270, 256), place(256, 256), 1));
    QCOMPARE(bench.colorAt(290, 256), place(290, 256));
    // The clone filter leaves healing regions alone.
    QCOMPARE(bench.colorAt(100, 100), place(100, 100));
    retouch(bench, {spot({256, 256}, 20, ICloneRegion::Clone, {200, -100})}, false);
    QCOMPARE(bench.colorAt(256, 256), place(256, 256));
}

void GeometryFiltersTest::healsAcrossTiles_data()
{
    QTest::addColumn<QPoint>("centre");
    QTest::addColumn<int>("radius");
    QTest::newRow("on a seam") << QPoint(256, 256) << 5;
    QTest::newRow("large") << QPoint(300, 200) << 45;
    QTest::newRow("at the picture's last corner") << QPoint(598, 398) << 10;
    QTest::newRow("at its first") << QPoint(2, 1) << 10;
}

void GeometryFiltersTest::healsAcrossTiles()
{
    QFETCH(QPoint, centre);
    QFETCH(int, radius);
    const Paint blemished = [=](int x, int y) {
        // The blemish ends one pixel inside the region, so its colour doesn't reach into the
        // surroundings that healing draws on.
        const bool isBlemish = std::hypot(x + 0.5 - centre.x(), y + 0.5 - centre.y()) < radius - 1;
        return isBlemish ? Color{50000, 0, 50000} : Color{1000, 1000, 2 * x + 1000};
    };
    Bench bench(new HealRendererFilter, jpeg, blemished, {600, 400});
    retouch(bench, {spot(centre, radius, ICloneRegion::Heal)});
    // Goes 3 pixels beyond the radius to include the soft rim, and stops at the picture's borders,
    // which the spots in the corners cross.
    for (int y = std::max(centre.y() - radius - 3, 0); y < std::min(centre.y() + radius + 3, 400); ++y) {
        for (int x = std::max(centre.x() - radius - 3, 0); x < std::min(centre.x() + radius + 3, 600); ++x) {
            const Color found = bench.colorAt(x, y);
            QVERIFY2(isNear({found[0], found[1], 0}, {1000, 1000, 0}, 1), qPrintable(QString("%1, %2").arg(x).arg(y)));
            // Blue rises by 2 per column and must go on doing so under the spot. A flat fill would
            // be off by up to 90 at the sides of the large one.
            QVERIFY2(std::abs(found[2] - (2 * x + 1000)) < 30, qPrintable(QString("%1, %2: %3").arg(x).arg(y).arg(found[2])));
        }
    }
    QCOMPARE(bench.colorAt(20, 20), (Color{1000, 1000, 1040}));
}

void GeometryFiltersTest::healedPlacesHaveGrain()
{
    // A noisy sky with a wire on one side, and a small smooth area
    const Paint sky = [](int x, int y) {
        // Unsigned products wrap around, which makes a repeatable noise from the position alone.
        // The shift by 8 keeps the number positive as an int, so the remainder is never negative.
        const unsigned random = (unsigned(x) * 2654435761u ^ unsigned(y) * 2246822519u) * 3266489917u;
        const int level = (x == 240 ? 5000 : 30000) + int(random >> 8) % (x > 75 && x < 160 && y > 110 && y < 189 ? 900 : 1000);
        return Color{level, level, level};
    };
    // Returns the standard deviation of green, from the mean of the squares less the square of the
    // mean.
    const auto spread = [](Bench &bench, const QRect &area) {
        double sum = 0, squares = 0;
        for (int y = area.top(); y <= area.bottom(); ++y) {
            for (int x = area.left(); x <= area.right(); ++x) {
                const double value = bench.colorAt(x, y)[1];
                sum += value;
                squares += value * value;
            }
        }
        const double count = area.width() * area.height();
        return std::sqrt(squares / count - sum * sum / count / count);
    };
    Bench bench(new HealRendererFilter, jpeg, sky, {600, 400});
    retouch(bench, {spot({300, 200}, 20, ICloneRegion::Heal), spot({480, 200}, 100, ICloneRegion::Heal)});
    // The reference lies just below the smooth area, in untouched sky.
    const double grain = spread(bench, {100, 190, 20, 20});
    for (const QRect &healed : {QRect(290, 190, 20, 20), QRect(470, 190, 20, 20)}) {
        const double left = spread(bench, healed);
        // A blurred fill would have too little spread, and a copy of the wire far too much.
        QVERIFY2(left > 0.85 * grain && left < 1.15 * grain, qPrintable(QString("%1 of %2").arg(left).arg(grain)));
    }

    // The smooth area is too small for a source beside the retouched one. Mirrored pixels would be visible.
    retouch(bench, {spot({31, 200}, 45, ICloneRegion::Heal), spot({75, 64}, 45, ICloneRegion::Heal)});
    for (int axis = 20; axis < 60; ++axis) {
        int alike = 0;
        // Compares 200 pairs of pixels around the axis. With independent noise about a tenth of
        // them differ by less than 50, so some 20 are alike by chance, while a mirror image would
        // give nearly 200.
        for (int y = 190; y < 210; ++y) {
            for (int x = 1; x <= 10; ++x)
                alike += std::abs(bench.colorAt(axis + x, y)[1] - bench.colorAt(axis + 1 - x, y)[1]) < 50;
        }
        QVERIFY2(alike < 100, qPrintable(QString("%1: %2").arg(axis).arg(alike)));
    }
}

GLINTMARK_TEST(GeometryFiltersTest)
#include "GeometryFiltersTest.moc"
