/*
 * Checks the tone curve on three levels: the arithmetic of ToneCurves on plain values, the
 * gestures and buttons of CurvesWidget on an opened photo, and the painted graph against stored
 * pictures. The gesture tests build a Panel, send mouse events to it, and then read the layer's
 * options back through stored() or look at the undo steps in Commander, so they test what was
 * saved and not the widget's own state. The photo's settings and Commander's history are shared by
 * everything within a test, which makes the order of gestures, undo and redo part of what is
 * tested. The drawn graphs set up their own photo and widget in drawn().
 */
#include "ui/HotPhoto.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Pipe/measure/CurvesLut.h"
#include "Pipe/measure/HistogramAssetData.h"
#include "color/Vuzuduza.h"
#include "core/settings/Globals.h"
#include "options/Tables.h"
#include "support/Pointer.h"
#include "support/ReferenceSheet.h"
#include "ui/Made.h"
#include "ui/curves/CurvesWidget.h"
#include "ui/curves/HistogramWidget.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManager.h"

#include <QClipboard>
#include <QFrame>
#include <QPainter>
#include <QPushButton>
#include <QSpinBox>

/// Tone curves: the functions that change points, and the mouse gestures.
class CurvesTest : public QObject
{
    Q_OBJECT

private slots:
    void pointsKeepTheirOrder();
    void greyThingsBecomeGrey();
    void levelsCutWhatIsRare();
    void aGreyPhotoHasOneBar();
    void theMouseMakesPoints();
    void theMouseMovesTheMarks();
    // Qt Test calls the function with the _data suffix first and then runs the test once for each
    // row, so the two names have to stay in step.
    void pointsLieOnThePicturesCurve_data();
    void pointsLieOnThePicturesCurve();
    void whoMovesAPointWantsToSeeIt();
    void aColourLeavesTheOthersAlone();
    void theLayerThatHealsHasNoCurves();
    void theLineFollowsThePointer();
    void theGraphIsDrawn_data() { m_graphs.addRows(); }
    void theGraphIsDrawn() { m_graphs.compare(); }

private:
    using Points = QList<QPair<int, int>>;
    // Copies one channel into a plain list, so that a single comparison covers the number, the
    // order and the places of the points, including both ends.
    static Points pointsOf(const ToneCurves &curves, int channel)
    {
        Points points;
        for (int point = 0; point < curves.pointCount(channel); ++point)
            points.emplace_back(curves.x.get(point, channel), curves.y.get(point, channel));
        return points;
    }
    /// The panel as used in the tools, with a grey photo.
    struct Panel
    {
        Panel()
        {
            curves->setProperty("m_edit", true);
            // The graph has a margin of 10 pixels on each side, which leaves 256 pixels here, so
            // one pixel stands for 256 units of the 16-bit scale. The mouse position (202, 74)
            // means x = 202 - 10 = 192 and y = 266 - 74 = 192, which is the point (49152, 49152).
            // The positions and results in the gesture tests depend on this size.
            curves->resize(276, 276);
            // Nothing hands the fields and the button to the curves widget, so their object names
            // are the link between them. Renaming one here would cut it off from the selected
            // point.
            in->setObjectName("in_edit");
            out->setObjectName("out_edit");
            remove->setObjectName("delete_button");
            for (QSpinBox *const field : {in, out})
                field->setRange(0, 255);
            form.show();
        }
        static QImage grey()
        {
            QImage grey(200, 100, QImage::Format_RGB32);
            grey.fill(qRgb(128, 128, 128));
            return grey;
        }
        // Builds a new ToneCurves from the main layer's options on each call. The result is a
        // snapshot: one taken before a gesture keeps the old points, which
        // aColourLeavesTheOthersAlone() uses.
        ToneCurves stored() const { return ToneCurves(*photo.version->settingsAsset()->settings()->mainLayer()->options); }
        void click(QPoint at) const { QTest::mouseClick(curves, Qt::LeftButton, {}, at); }
        void drag(QPoint from, QPoint to) const { TestSupport::drag(curves, from, to); }

        // The order of these members matters. The form has to exist before the widgets that take
        // it as parent, and as members are destroyed in reverse, the form deletes its children
        // while the photo is still open.
        HotPhoto photo{grey()};
        QWidget form;
        CurvesWidget *const curves = new CurvesWidget(&form);
        QSpinBox *const in = new QSpinBox(&form), *const out = new QSpinBox(&form);
        QPushButton *const remove = new QPushButton(&form);
    };
    // What one row of the reference sheet varies. An empty type means that setType() isn't called
    // and the widget keeps the grid it starts with.
    struct Graph
    {
        int channel = 0;
        QString histogram = "Before";
        bool isEdited = true;
        std::optional<CurvesWidget::CurvesType> type{};
    };
    static QImage drawn(const Graph &graph);

    // Each row pairs a name with a function that paints its picture. The size has to match the 160
    // x 130 pixels to which drawn() resizes the widget.
    ReferenceSheet m_graphs{"ui/Curves.png", {160, 130}, {
        {"all colors", [] { return drawn({}); }},
        {"after the curve", [] { return drawn({0, "After"}); }},
        {"red", [] { return drawn({1}); }},
        {"green", [] { return drawn({2}); }},
        {"blue", [] { return drawn({3}); }},
        {"histogram alone", [] { return drawn({0, "Before", false}); }},
        {"finer grid", [] { return drawn({0, "Before", true, CurvesWidget::linear}); }},
    }};
};

void CurvesTest::pointsKeepTheirOrder()
{
    buildOptionTables();
    ToneCurves curves{OptionList(true)};
    QCOMPARE(curves.insert(0, {0, 100}), std::nullopt); // directly above the first point
    QCOMPARE(curves.insert(0, {65535, 100}), std::nullopt);
    // insert() returns the index that the new point gets among the sorted points, or nothing if it
    // is refused, as above where x already belongs to an end point.
    QCOMPARE(curves.insert(0, {30000, 20000}), 1);
    QCOMPARE(curves.insert(0, {50000, 60000}), 2);
    // A point is found only if both coordinates are near: 1000 units away in x and y is a hit, but
    // the right x with a distant y is none, nor the reverse.
    QCOMPARE(curves.pointAt(0, {31000, 21000}), 1);
    QCOMPARE(curves.pointAt(0, {31000, 60000}), std::nullopt);
    QCOMPARE(curves.pointAt(0, {60000, 21000}), std::nullopt);
    // A move may pass a neighbour. The point then changes its index, and the caller has to go on
    // with the returned one: 30000 becomes 55000, passes 50000, and index 1 turns into 2.
    QCOMPARE(curves.move(0, 1, {55000, 10000}), 2); // beyond the next point
    // Another point already has x = 50000, so the move is refused and the points stay as they
    // were.
    QCOMPARE(curves.move(0, 2, {50000, 10000}), std::nullopt);
    QCOMPARE(curves.move(0, 2, {20000, 5000}), 1); // and back
    QVERIFY(pointsOf(curves, 0) == (Points{{0, 0}, {20000, 5000}, {50000, 60000}, {65535, 65535}}));
    QCOMPARE(curves.move(0, 1, {55000, 10000}), 2);
    const Points points{{0, 0}, {50000, 60000}, {55000, 10000}, {65535, 65535}};
    QVERIFY(pointsOf(curves, 0) == points);
    // The text holds linear light, while the points are kept in sRGB encoding. For example, 50000
    // / 65535 = 0.763 decodes to 0.543, which is written as 35580.
    QCOMPARE(curves.text(), "x = { 0, 35580, 44072, 65535 }; \ny = { 0, 53642, 1324, 65535 }; \n");
    curves.x.set(2, 0, 50000); // as earlier versions of the program could store it
    // Two of the four stored points now share x = 50000. applied() keeps one of them, so the curve
    // gets strictly rising x values.
    QCOMPARE(curves.applied().curves[0].points.size(), size_t(3));
    // Four points shrink to two, and the third removal is refused because a curve keeps at least
    // two points. Removing from the highest index down leaves the lower indices valid.
    QVERIFY(curves.remove(0, 3) && curves.remove(0, 2) && !curves.remove(0, 1));
    for (const QPair<int, int> &place : {qMakePair(30000, 20000), {10000, 5000}, {20000, 40000}})
        QVERIFY(curves.insert(2, place));
    QVERIFY(pointsOf(curves, 2) == (Points{{0, 0}, {10000, 5000}, {20000, 40000}, {30000, 20000}, {65535, 65535}}));
    QVERIFY(curves.remove(2, 1));
    QVERIFY(pointsOf(curves, 2) == (Points{{0, 0}, {20000, 40000}, {30000, 20000}, {65535, 65535}}));
    OptionList foreign(true); // for example, from a damaged catalog
    int2Array counts = foreign.get(Options::curves_m_cn);
    counts.set(0, 0, 500);
    foreign.set(Options::curves_m_cn, counts);
    // A count read from options is limited to mostPoints, so 500 can't lead to reads beyond the
    // arrays.
    QCOMPARE(ToneCurves(foreign).pointCount(0), ToneCurves::mostPoints);
    for (int x = 1; curves.pointCount(1) < ToneCurves::mostPoints; ++x)
        QVERIFY(curves.insert(1, {1000 * x, 0}));
    // No point has x = 500, so this refusal comes from the full channel and not from a duplicate.
    QCOMPARE(curves.insert(1, {500, 0}), std::nullopt);

    QCOMPARE(ToneCurves::toCurve(100, 200, 300), 0);
    QCOMPARE(ToneCurves::toCurve(400, 200, 300), 65535);
    // toCurve() decodes the value and both ends to linear light, takes the value's share of the
    // way between the ends, and encodes that share again. Here the share is 0.5, which is 48192 in
    // sRGB.
    QCOMPARE(ToneCurves::toCurve(250, 200, 300), 48192);
    // The ends may be reversed. Decoded, the three values are about 0.076, 0.818 and 0.020, so the
    // share is (0.076 - 0.818) / (0.020 - 0.818) = 0.93, encoded as 63485.
    QCOMPARE(ToneCurves::toCurve(20000, 60000, 10000), 63485);
    // Equal ends would mean a division by zero; the result is defined as 0.
    QCOMPARE(ToneCurves::toCurve(200, 200, 200), 0);
    QCOMPARE(ToneCurves::gammaAt(32768), 1.0);
    // The gamma is 1 in the middle of the scale and is limited to 16 at its edge, the same limit
    // that dragging the mark reaches in theMouseMovesTheMarks().
    QCOMPARE(ToneCurves::gammaAt(0), 16.0);
}

void CurvesTest::greyThingsBecomeGrey()
{
    buildOptionTables();
    ToneCurves curves{OptionList(true)};
    const ToneCurves::Color first{{1, 48000}, {2, 47800}, {3, 47000}}, second{{1, 30000}, {2, 33000}, {3, 36000}};
    // Sends each channel's level through decoding, its applied curve and encoding, then compares
    // the largest and smallest result. One 8-bit level is 256 units of the 16-bit scale.
    const auto isGrey = [&](const ToneCurves::Color &color) { // with a tolerance of one screen level
        const quint16 *const linear = Vuzuduza::sRgbLut().inverseLut.get();
        QList<int> levels;
        for (const int channel : {1, 2, 3})
            levels += Vuzuduza::sRgbLut().lut[curves.applied().curves[size_t(channel)].applied({linear[color[channel]]}).front()];
        return *std::ranges::max_element(levels) - *std::ranges::min_element(levels) < 256;
    };
    // The ends decide where a colour falls on its curve, so new ends would leave the old grey
    // points in the wrong place. The grey is therefore read before the ends change and set again
    // afterwards.
    const auto pickEnds = [&](int2Array &ends, const std::array<int, 3> &levels) {
        const ToneCurves::Color grey = curves.grey();
        for (int i = 0; i < 3; ++i)
            ends.set(0, i + 1, quint16(levels[size_t(i)]));
        curves.setGrey(grey);
    };
    for (int2Array *const ends : {&curves.inputHigh, &curves.inputLow}) // selected before
        for (int i = 0; i < 3; ++i)
            ends->set(0, i + 1, quint16((ends == &curves.inputHigh ? 60000 : 3000) + 1000 * i));
    QVERIFY(!isGrey(first) && curves.grey().isEmpty());
    curves.setGrey(first);
    QVERIFY(isGrey(first));
    pickEnds(curves.inputHigh, {65000, 62000, 63000}); // selected afterwards
    pickEnds(curves.inputLow, {5000, 2000, 1000});
    QVERIFY(isGrey(first));
    curves.move(1, 1, {30000, 20000}); // moved by the user
    // Moving a grey point by hand makes its channel forget the grey, while the other channels keep
    // theirs.
    QVERIFY(!curves.grey().contains(1) && curves.grey().contains(3));
    curves.setGrey(second);
    QVERIFY(isGrey(second) && pointsOf(curves, 1).last() == qMakePair(65535, 65535));
    curves.insert(2, {20000, 30000});
    curves.setGrey(second);
    // Four points are the two ends, the inserted one and a single grey point: setting the same
    // grey again replaces the earlier point instead of adding another.
    QVERIFY(isGrey(second) && curves.pointCount(2) == 4);
}

void CurvesTest::levelsCutWhatIsRare()
{
    HistogramAssetData histogram;
    histogram.total = 1000;
    histogram.bins[HistogramAssetData::Luminance][64] = 10;
    histogram.bins[HistogramAssetData::Luminance][128] = 980;
    histogram.bins[HistogramAssetData::Luminance][255] = 10;
    // The limits are percentages of the total. 0.2 % of 1000 is 2, less than the 10 in bin 64, so
    // that bin stays the dark end. With 2 % the limit is 20, the 10 are cut, and the dark end
    // moves on to bin 128.
    QCOMPARE(ToneCurves::levelsOf(histogram, 0.2, 0.2), qMakePair(quint16(16385), quint16(65535)));
    // Only the dark end is cut.
    QCOMPARE(ToneCurves::levelsOf(histogram, 2, 0.2), qMakePair(quint16(32770), quint16(65535)));
    histogram.bits = 16;
    QCOMPARE(ToneCurves::levelsOf(histogram, 0.2, 0.2), qMakePair(quint16(16384), quint16(65535)));
}

void CurvesTest::aGreyPhotoHasOneBar()
{
    const Panel panel;
    // Returns the strongest green along row 50 between two columns, which tells a histogram bar
    // from the darker background.
    const auto brightest = [&](int from, int to) {
        const QImage seen = panel.curves->grab().toImage();
        int found = 0;
        for (int x = from; x < to; ++x)
            found = std::max(found, seen.pixelColor(x, 50).green());
        return found;
    };
    // The histogram arrives some time after the widget is shown, hence the waiting. Level 128 lies
    // at x = 10 + 128 = 138.
    QTRY_VERIFY(brightest(130, 150) > 80);
    QVERIFY(brightest(20, 120) < 60);
    panel.curves->resize(536, 276);
    // The graph is now 516 pixels wide, so level 128 moves to 10 + 128 * 516 / 256 = 268.
    QVERIFY(brightest(255, 285) > 80 && brightest(130, 150) < 60);

    // Another program makes the photo darker
    QImage dark = Panel::grey();
    dark.fill(qRgb(32, 32, 32));
    QVERIFY(dark.save(panel.photo.catalog.file("photo.jpg"), "JPG", 100));
    QVERIFY(panel.photo.version->imageMaster()->refresh());
    // Level 32 lies at 10 + 32 * 516 / 256 = 74. The bar at the old place has to vanish too, or
    // the histogram would still be the one of the former picture.
    QTRY_VERIFY(brightest(40, 90) > 80 && brightest(255, 285) < 60);
}

void CurvesTest::theMouseMakesPoints()
{
    const Panel panel;
    QTest::mousePress(panel.curves, Qt::LeftButton, {}, {138, 138});
    for (int move = 1; move <= 20; ++move) {
        // Twenty steps of 3.2 pixels lead from (138, 138) to (202, 74), the place of the release.
        TestSupport::movePointer(panel.curves, {138 + 3.2 * move, 138 - 3.2 * move}, Qt::LeftButton);
        if (move == 10)
            panel.photo.version->settingsAsset()->closeCurrentHistory(); // like a long pause
    }
    QTest::mouseRelease(panel.curves, Qt::LeftButton, {}, {202, 74});
    // The drag gives two steps because the history was closed halfway: one that adds the point and
    // moves it, and one for the rest of the way.
    QCOMPARE(Commander::the()->count(), 2);
    QCOMPARE(Commander::the()->undoText(), "Curve Point");
    const Points points{{0, 0}, {49152, 49152}, {65535, 65535}};
    QVERIFY(pointsOf(panel.stored(), 0) == points);
    QVERIFY(panel.photo.options().get(Options::curveson));
    QCOMPARE(panel.in->value(), 192);
    QVERIFY(panel.remove->isEnabled());
    panel.click({230, 30});
    QVERIFY(areStepsDone());
    QCOMPARE(panel.stored().pointCount(0), 4);
    // The first undo takes back the click, the second only the later half of the drag, so the
    // count stays at 3, and the third removes the dragged point.
    for (const int left : {3, 3, 2}) {
        Commander::the()->undo();
        QVERIFY(areStepsDone());
        QCOMPARE(panel.stored().pointCount(0), left);
    }
    QVERIFY(!panel.in->isEnabled()); // the point was removed
    // Two steps restore the dragged point at its final place but leave out the click, so the press
    // below finds it at (202, 74).
    for (int i = 0; i < 2; ++i)
        Commander::the()->redo();
    QVERIFY(areStepsDone());
    QTest::mousePress(panel.curves, Qt::LeftButton, {}, {202, 74});
    QCOMPARE(panel.in->value(), 192);
    QTest::keyClick(panel.curves, Qt::Key_Delete);
    // The deleted point was the one being dragged. The rest of the gesture must neither bring it
    // back nor move another point.
    TestSupport::movePointer(panel.curves, {150, 150}, Qt::LeftButton); // the button is still pressed
    QTest::mouseRelease(panel.curves, Qt::LeftButton, {}, {150, 150});
    QVERIFY(pointsOf(panel.stored(), 0) == (Points{{0, 0}, {65535, 65535}}));
    Commander::the()->undo();
    QCOMPARE(panel.stored().pointCount(0), 3);
    panel.curves->modeChanged(1);
    // The selection belongs to the former channel, so after the change there is nothing to edit or
    // remove.
    QVERIFY(!panel.in->isEnabled() && !panel.remove->isEnabled());
}

void CurvesTest::theMouseMovesTheMarks()
{
    const Panel panel;
    panel.drag({138, 270}, {0, 270}); // the mark for middle grey, moved as far as possible
    QCOMPARE(panel.stored().gamma.get(0, 0), 16.0);
    panel.curves->buttonResetAll();
    QCOMPARE(panel.stored().gamma.get(0, 0), 1.0);
    panel.curves->modeChanged(2);
    // Grabbed at its left half.
    QCOMPARE(made([&] { panel.drag({7, 274}, {42, 270}); }), (QStringList{"Curve Point", "curves_m_ilo=4,1,0,0,8192,0"}));
    // The settings list one value for each of the four channels, and only channel 2 may differ:
    // 202 - 10 = 192, and 192 * 256 = 49152.
    QCOMPARE(made([&] { panel.drag({266, 270}, {202, 270}); }), (QStringList{"Curve Point", "curves_m_ihi=4,1,65535,65535,49152,65535"}));
    // The marks for the output lie in the left margin and are measured upwards from y = 266, so
    // 234 gives 32 * 256 = 8192.
    QCOMPARE(made([&] { panel.drag({5, 266}, {5, 234}); }), (QStringList{"Curve Point", "curves_m_olo=4,1,0,0,8192,0"}));
    QCOMPARE(made([&] { panel.drag({5, 10}, {5, 74}); }), (QStringList{"Curve Point", "curves_m_ohi=4,1,65535,65535,49152,65535"}));
    made([&] { panel.curves->buttonReset(); });
    QVERIFY(panel.stored().inputLow.get(0, 2) == 0 && panel.stored().outputHigh.get(0, 2) == 65535);
}

void CurvesTest::pointsLieOnThePicturesCurve_data()
{
    QTest::addColumn<QPoint>("mark"); // start of the drag
    QTest::addColumn<QPoint>("to");
    QTest::newRow("black") << QPoint(10, 270) << QPoint(80, 270);
    QTest::newRow("white") << QPoint(266, 270) << QPoint(200, 270);
    QTest::newRow("darker middle") << QPoint(138, 270) << QPoint(90, 270);
    QTest::newRow("brighter middle") << QPoint(138, 270) << QPoint(170, 270);
    QTest::newRow("black of the output") << QPoint(5, 266) << QPoint(5, 200);
    QTest::newRow("white of the output") << QPoint(5, 10) << QPoint(5, 60);
}

void CurvesTest::pointsLieOnThePicturesCurve()
{
    QFETCH(const QPoint, mark);
    QFETCH(const QPoint, to);
    const Panel panel;
    panel.drag(mark, to);
    // Takes a place in the graph as input and expected output. The input is decoded, sent through
    // the applied curve with its marks, and encoded again; the result may differ by half a pixel,
    // 128 units.
    const auto isOnCurve = [&](QPoint place) {
        const CGammaLut &sRgb = Vuzuduza::sRgbLut();
        const quint16 input = sRgb.inverseLut[size_t(place.x() - 10) * 256];
        const int output = sRgb.lut[panel.stored().applied().curves[0].applied({input}).front()];
        return std::abs(output - (266 - place.y()) * 256) < 128;
    };
    const QPoint added(150, 120), moved(120, 170);
    panel.click(added);
    QVERIFY(isOnCurve(added));
    // The press is 15 pixels off in both directions but still within reach of the point. The count
    // of 3 shows that no second point was added, and the check after it that the point ends under
    // the pointer without keeping the offset.
    panel.drag(added + QPoint(15, -15), moved); // grabs the new point
    QCOMPARE(panel.stored().pointCount(0), 3);
    QVERIFY(isOnCurve(moved));
}

void CurvesTest::whoMovesAPointWantsToSeeIt()
{
    const Panel panel;
    const auto switchOff = [] { made([] { Edits::layer("Off", [](OptionList &options) { options.set(Options::curveson, false); }); }); };
    panel.click({202, 74});
    switchOff();
    made([&] { panel.click({74, 202}); });
    switchOff();
    // The press takes hold of a point that exists already, so this covers moving, not only adding:
    // either way the curves are switched on again.
    QVERIFY(made([&] { panel.drag({74, 202}, {74, 150}); }).contains("curveson=1"));
}

void CurvesTest::aColourLeavesTheOthersAlone()
{
    const Panel panel;
    const ToneCurves untouched = panel.stored();
    const auto bend = [&](int channel) {
        panel.curves->modeChanged(channel);
        // Pressing above the diagonal adds a point at x = 64 pixels, and the drag lowers it to y =
        // 64, which is (16384, 16384). It lies on the straight line, so only the number of points
        // tells the curve from an untouched one.
        made([&] { panel.drag({74, 138}, {74, 202}); });
    };
    bend(2);
    QVERIFY(pointsOf(panel.stored(), 2) == (Points{{0, 0}, {16384, 16384}, {65535, 65535}}));
    panel.in->setValue(100);
    // Two entries are the name of the step and one changed setting: each field changes its own
    // coordinate only. 100 * 256 = 25600 and 30 * 256 = 7680.
    QCOMPARE(made([&] { panel.curves->inValChanged(); }).size(), 2);
    panel.out->setValue(30);
    QCOMPARE(made([&] { panel.curves->outValChanged(); }).size(), 2);
    QVERIFY(pointsOf(panel.stored(), 2) == (Points{{0, 0}, {25600, 7680}, {65535, 65535}}));
    for (const int channel : {0, 1, 3})
        QVERIFY(pointsOf(panel.stored(), channel) == pointsOf(untouched, channel));
    made([&] { panel.curves->buttonReset(); });
    QVERIFY(pointsOf(panel.stored(), 2) == pointsOf(untouched, 2));

    for (int channel = 0; channel < ToneCurves::channels; ++channel)
        bend(channel);
    QCOMPARE(made([&] { panel.curves->buttonResetAll(); }).first(), "Reset Curve");
    for (int channel = 0; channel < ToneCurves::channels; ++channel)
        QVERIFY(pointsOf(panel.stored(), channel) == pointsOf(untouched, channel));
    panel.curves->copyCurvesToClipboard();
    QCOMPARE(QGuiApplication::clipboard()->text(), "x = { 0, 65535 }; \ny = { 0, 65535 }; \n");
    QCOMPARE(made([&] { panel.curves->autoContrast(); }), QStringList("Auto Contrast"));
}

void CurvesTest::theLayerThatHealsHasNoCurves()
{
    const Panel panel;
    CRegionManager::instance().addHealCloneLayer();
    // The new layer becomes the current one with a delay. Clicking earlier would still reach the
    // layer that has curves.
    QTRY_COMPARE(Desk::instance().photo.layer()->id, SettingsLayer::healID);
    const int steps = Commander::the()->count();
    panel.click({138, 138});
    QCOMPARE(Commander::the()->count(), steps);
}

void CurvesTest::theLineFollowsThePointer()
{
    HistogramWidget histogram;
    histogram.resize(512, 90);
    QFrame line(&histogram);
    line.setObjectName("line");
    histogram.show();
    histogram.rgbHover(0, 0, 0, 32768);
    // The 16-bit value is scaled to the width: 32768 * 512 / 65536 = 256.
    QCOMPARE(line.pos(), QPoint(256, 0));
    Commander::the()->sendMouseHoverLeave();
    // Leaving hides the line after a delay, whereas the change of the hot photo below has to hide
    // it at once, so that check doesn't wait.
    QTRY_VERIFY(!line.isVisible());
    histogram.rgbHover(0, 0, 0, 65535);
    // The largest value stops at 510, so that the line stays inside the 512 pixels of the widget.
    QCOMPARE(line.pos(), QPoint(510, 0));
    QVERIFY(line.isVisible());
    emit Commander::the()->hotnessChanged({});
    QVERIFY(!line.isVisible());
    // This test opens no photo, so it ends the Commander that it has used itself.
    Commander::destroy();
}

/// Returns the graph of a photo that isn't grey, and has more dark than bright areas.
QImage CurvesTest::drawn(const Graph &graph)
{
    constexpr int side = 32, columns = 25, rows = 16;
    QImage patches(columns * side, rows * side, QImage::Format_RGB32);
    QPainter painter(&patches);
    for (int i = 0; i < columns * rows; ++i) {
        // The square makes the level rise slowly at first: the first 200 of the 400 patches stay
        // at 75 or below, and the last one reaches 30 + 5 * 39 = 225.
        const int level = 30 + 5 * (i * i / 4000);
        painter.fillRect(i % columns * side, i / columns * side, side, side, QColor(level, 20 + level * 3 / 4, 230 - level));
    }
    painter.end();
    HotPhoto photo(patches);

    ToneCurves curves{OptionList(true)};
    // Different numbers for each channel make a mix-up of channels visible in the picture. Channel
    // 0, for example, gets the point (23000, 27000), the input range 3000 to 57000 and a gamma of
    // 1.
    const int levels[] = {3000, 9000, 14000, 0}; // one for each channel
    for (int channel = 0; channel < ToneCurves::channels; ++channel) {
        curves.insert(channel, {20000 + levels[channel], 30000 - levels[channel]});
        curves.inputLow.set(0, channel, quint16(levels[channel]));
        curves.inputHigh.set(0, channel, quint16(60000 - levels[channel]));
        curves.outputLow.set(0, channel, quint16(2 * levels[channel]));
        curves.outputHigh.set(0, channel, quint16(64000 - levels[channel] / 2));
        curves.gamma.set(0, channel, 0.7 + levels[channel] / 10000.0);
    }
    curves.insert(0, {50000, 40000});
    Edits::layer("Curves", [&](OptionList &options) {
        curves.write(options);
        options.set(Options::curveson, true);
    });
    // QTRY_VERIFY returns without a value when it fails, which doesn't compile in a function that
    // returns a QImage; the lambda gives it a void function to leave.
    [&] { QTRY_VERIFY(photo.options().get(Options::curveson)); }();

    // The choice of histogram reaches the widget only through this setting, so it is stored before
    // the widget is made.
    globals->settings.setValue("/LastRun/Tools/Color/Curves/HistogramType", graph.histogram);
    CurvesWidget widget;
    widget.setProperty("m_edit", graph.isEdited);
    widget.setPalette(QColor(70, 70, 70));
    widget.resize(160, 130);
    widget.show();
    widget.modeChanged(graph.channel);
    if (graph.type)
        widget.setType(*graph.type);
    // Turns 23000 from the left and 38000 from the top into pixels of the 140 x 110 graph inside
    // the margins, which gives (59, 73). Each channel gets the same click.
    const QPoint point(10 + 140 * 23000 / 65536, 10 + 110 * 38000 / 65536);
    QTest::mouseClick(&widget, Qt::LeftButton, {}, point);
    QImage seen;
    // The background has the value 70, so brighter pixels in row 117, just above the lower edge,
    // belong to the histogram. More than 10 of the 80 columns must have one. The picture returned
    // is the last one grabbed here, the same that was tested.
    TestSupport::waitFor([&] { // waits for the histogram
        seen = widget.grab().toImage();
        int bright = 0;
        for (int x = 40; x < 120; ++x)
            bright += seen.pixelColor(x, 117).value() > 70;
        return bright > 10;
    });
    return seen;
}

GLINTMARK_TEST(CurvesTest)
#include "CurvesTest.moc"
