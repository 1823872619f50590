/*
 * Sends mouse, wheel and context menu events to a graphics view that shows one photo, and checks
 * what the tools for regions, crop, red eyes and straightening make of them. A gesture passes from
 * the viewport to the items in the scene, becomes an undoable edit, and is then read back from the
 * region manager, the options or the grabbed picture. Many edits arrive with a delay, so the tests
 * wait with QTRY macros, made() or areStepsDone() before they go on. Brush settings, cursor mode
 * and preferences are shared by the tests, so changed values are put back where later steps depend
 * on them.
 */
#include "ui/HotPhoto.h"
#include "ui/Made.h"

#include "Commands/settings/Edits.h"
#include "Pipe/redeye/RedeyeSpots.h"
#include "Regions/CBrushRegion.h"
#include "Regions/CircularSettingsRegion.h"
#include "core/settings/Preferences.h"
#include "settings/store/SettingsAsset.h"
#include "support/PaintedTexts.h"
#include "support/Pointer.h"
#include "support/ReferenceSheet.h"
#include "support/Shown.h"
#include "ui/crop/CropEdits.h"
#include "ui/dialogs/crop/CropSettings.h"
#include "ui/layers/CRegionManager.h"
#include "ui/layers/CRegionManagerView.h"
#include "ui/layers/context/ILayerContextView.h"
#include "ui/organize/PictureTools.h"
#include "ui/redeye/RedeyeItem.h"
#include "ui/redeye/RedeyeToolSetting.h"
#include "ui/viewer/ImageItem.h"
#include "ui/viewer/regions/RegionSurfaceItem.h"
#include "ui/widgets/colour/CColorWell.h"
#include "ui/widgets/fields/NumberSlider.h"
#include "ui/widgets/panels/CHudWidget.h"

#include <QCheckBox>
#include <QComboBox>
#include <QContextMenuEvent>
#include <QDockWidget>
#include <QGraphicsView>
#include <QMainWindow>
#include <QRegularExpression>
#include <QScreen>
#include <QSignalSpy>
#include <QSlider>
#include <QToolButton>

/// Regions that the user draws and changes with the mouse.
class RegionHandlesTest : public QObject
{
    Q_OBJECT

private slots:
    // Qt Test calls this before each test function and each row of data, so a test starts with a
    // new photo, scene and view. The photo has to exist first, because the item made by
    // showPhoto() asks Commander for it.
    void init()
    {
        m_photo = std::make_unique<HotPhoto>(QSize(400, 300));
        m_scene = std::make_unique<QGraphicsScene>();
        showPhoto();
        m_view = std::make_unique<QGraphicsView>(m_scene.get());
        // Without a frame the viewport has exactly the 400 x 300 pixels of the photo. That is why
        // most tests can use the same numbers for places on the screen and in the photo.
        m_view->setFrameStyle(QFrame::NoFrame);
        m_view->resize(400, 300);
        m_view->show();
        QVERIFY(QTest::qWaitForWindowExposed(m_view.get()));
    }
    // Takes things down in the opposite order. The scene deletes its items, including the one
    // m_photoItem points to, so that pointer is merely cleared: deleting it here as well would be
    // a double deletion. The photo goes last because the item was built on it.
    void cleanup()
    {
        m_view.reset();
        m_scene.reset();
        m_photoItem = nullptr;
        m_photo.reset();
    }
    void drawsAndBendsAShape();
    void paintsAndErases();
    void movesACloneAndItsSource();
    void aSourceKeepsItsDistance();
    void placesAreThoseOfTheShot();
    void cropsAndStraightens();
    void eachToolMakesItsRegion_data();
    void eachToolMakesItsRegion();
    void aClickTakesUpARegion();
    void theCursorTellsWhereTheCropGoes();
    // The rows are the cases from drawings(). QtTest calls the test once for each of them, and a
    // case doesn't draw before it is compared.
    void everythingIsDrawn_data() { m_handles.addRows(); }
    void everythingIsDrawn() { m_handles.compare(); }

private:
    static CRegionManager &manager() { return CRegionManager::instance(); }
    /// Shows the photo. Can be called again, like switching to another photo and back.
    void showPhoto()
    {
        // The destructor of a graphics item removes it from its scene, so no separate removal is
        // needed. At the first call the pointer is null, and deleting that does nothing. The new
        // item belongs to the scene again.
        delete std::exchange(m_photoItem, nullptr);
        m_photoItem = new ImageItem(Commander::the()->hotPhoto());
        m_scene->addItem(m_photoItem);
    }
    // Looks the region up anew at each call, because an edit or undo may change which region is
    // current. The result is null if there is no current region or if it is of another kind, so
    // wait for it before using its members.
    template<class Kind> static const Kind *current() { return dynamic_cast<const Kind *>(manager().currentRegion()); }
    static QString step() { return Commander::the()->undoText(); }
    // Adds a layer of the wanted kind and then selects the tool, which needs a layer to put its
    // regions on. Waiting for exactly two layers means that this works once per photo, while there
    // is just the main layer. If the wait fails, the macro leaves this helper but not the test
    // that called it.
    void takeUp(CursorModes::cursorModes tool, bool heals = false)
    {
        heals ? manager().addHealCloneLayer() : manager().addLayer();
        QTRY_COMPARE(manager().layerCount(), 2);
        Desk::instance().cursor.setCursorMode(tool);
    }
    void click(QPoint at) { QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, at); }
    // `held` has to name the pressed button while a drag is under way, otherwise the move looks
    // like plain hovering.
    void move(QPointF to, Qt::MouseButtons held = {}) { TestSupport::movePointer(m_view->viewport(), to, held); }
    void drag(QPoint from, QPoint to, Qt::KeyboardModifiers keys = {}) { TestSupport::drag(m_view->viewport(), from, to, keys); }
    /// `by`: 120 per notch.
    void turnWheel(QPoint at, int by) { TestSupport::turnWheel(m_view->viewport(), at, {0, by}); }

    template<class Region> void add(const std::function<void(Region &)> &shape);
    template<class Circle> void addCircle(QPoint centre, int inner, int outer, ICloneRegion::eCompositionMode mode = ICloneRegion::Clone);
    template<class Shape> void addShape(QPoint place);
    // Sets the brush that following strokes take over. These values are static and outlive the
    // test, so a test that relies on a certain brush has to set it. The intensity goes up to 1,
    // where the panel shows 100.
    static void brush(int size, double intensity, CBrushRegion::PaintMode mode = CBrushRegion::Normal)
    {
        CBrushRegion::setBrushSize(size);
        CBrushRegion::setIntensity(intensity);
        CBrushRegion::setPaintMode(mode);
    }
    QImage drawn(const std::function<void()> &prepare);
    void holdCrop(QPoint at, bool drags = false);
    QList<ReferenceSheet::Case> drawings();

    // This initializer runs before the members below are constructed. That works because
    // drawings() merely builds closures that hold `this`; it must not touch the photo or the view
    // itself. The size is that of the view in drawn().
    ReferenceSheet m_handles{"ui/Handles.png", {160, 120}, drawings()};
    std::unique_ptr<HotPhoto> m_photo;
    std::unique_ptr<QGraphicsScene> m_scene;
    ImageItem *m_photoItem = nullptr;
    std::unique_ptr<QGraphicsView> m_view;
};

void RegionHandlesTest::drawsAndBendsAShape()
{
    takeUp(CursorModes::PolygonRegionMode);
    // Points are stored relative to the position of the shape, so both are added to get places in
    // the photo. Without a current polygon the list is empty, which lets the QTRY macros wait for
    // the first click to take effect.
    const auto corners = [] {
        QList<QPoint> corners;
        if (const auto *shape = current<CPolygonRegion>()) {
            for (const QPoint point : shape->points())
                corners << shape->pos() + point;
        }
        return corners;
    };
    const QList<QPoint> square{{100, 100}, {200, 100}, {200, 200}, {100, 200}};
    for (int i = 0; i < 4; ++i) {
        click(square[i]);
        QTRY_COMPARE(corners(), square.first(i + 1));
    }
    // Closing the shape isn't a step of its own: after it, two undos take away two of the four
    // corners and the shape is open again.
    click(square[0]);
    for (int i = 0; i < 2; ++i)
        Commander::the()->undo();
    QTRY_COMPARE(corners(), square.first(2));
    for (int i = 2; i < 4; ++i) { // continues the shape
        click(square[i]);
        QTRY_COMPARE(corners(), square.first(i + 1));
    }
    click(square[0]); // closes the shape, so further clicks inside add nothing
    click({150, 150});
    // Something that must not happen can't be waited for, so the test gives an unwanted point some
    // time to appear before it looks.
    QTest::qWait(80);
    QCOMPARE(corners(), square);
    QCOMPARE(step(), "Add Point");

    // Three gestures follow: a corner is moved, an edge is pulled out into a new corner, and the
    // whole shape is moved. Each must be one step, hence steps + 3 below, even though the first is
    // interrupted by closing the history in the middle of the drag.
    const int steps = Commander::the()->index();
    QTest::mousePress(m_view->viewport(), Qt::LeftButton, {}, {200, 200});
    move({240, 200}, Qt::LeftButton);
    QTRY_COMPARE(corners()[2], QPoint(240, 200));
    m_photo->version->settingsAsset()->closeCurrentHistory(); // like a pause, in which the settings are stored
    move({250, 220}, Qt::LeftButton);
    QTest::mouseRelease(m_view->viewport(), Qt::LeftButton, {}, {250, 220});
    QTRY_COMPARE(corners()[2], QPoint(250, 220));
    // Grabs the middle of the upper edge, so the new point goes between the first and the second
    // corner.
    drag({150, 100}, {150, 60});
    QTRY_COMPARE(corners(), (QList<QPoint>{{100, 100}, {150, 60}, {200, 100}, {250, 220}, {100, 200}}));
    // Grabs the inside, so the whole shape moves by (10, -10) and its first corner goes from (100,
    // 100) to (110, 90).
    drag({150, 150}, {160, 140});
    QTRY_COMPARE(corners()[0], QPoint(110, 90));
    QTRY_COMPARE(Commander::the()->index(), steps + 3);
    QCOMPARE(step(), "Move Region");
    for (int i = 0; i < 3; ++i)
        Commander::the()->undo();
    QTRY_COMPARE(corners(), square);
    QVERIFY(areStepsDone());
    made([&] { drag({100, 150}, {80, 150}); }); // adds a point between the last and the first one
    QCOMPARE(corners(), square + QList{QPoint(80, 150)});
    Commander::the()->undo();
    QTRY_COMPARE(corners(), square);
    QVERIFY(areStepsDone());
    // Begins a new step each time. Otherwise successive turns could be joined into one, and the
    // number of undos below would no longer be right.
    const auto turn = [&](int by) {
        Edits::beginStep();
        turnWheel({150, 150}, by);
    };
    // A notch of 120 changes the feather by a tenth: two of them take it from 40 over 44 to 48.
    // The numbers before the name are the ids of the layer and the region.
    QCOMPARE(made([&] { turn(240); }), (QStringList{"Resize Feather", "1 0 feather=48"}));
    // Eight turns by 15 add up to one notch, 48 * 1.1 = 52.8. There is a single step in spite of
    // eight beginnings, so the turns before the notch is complete change nothing, and one undo is
    // enough.
    QCOMPARE(made([&] { // small steps, as from a touchpad
        for (int i = 0; i < 8; ++i)
            turn(15);
    }), (QStringList{"Resize Feather", "1 0 feather=53"}));
    // Back to 48 for the next series. Twenty notches down divide 44 by 1.1 twenty times, which
    // leaves 6.5, rounded to 7. At the end 5 / 1.1 = 4.5 would round to 5 again, so a notch
    // changes the value by at least 1 and gives 4.
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    // Small values change, too.
    for (const auto &[delta, feather] : {std::pair(-120, 44), {-2400, 7}, {-120, 6}, {-120, 5}, {-120, 4}})
        QCOMPARE(made([&] { turn(delta); }), (QStringList{"Resize Feather", QString("1 0 feather=%1").arg(feather)}));
    // Six steps are left: the first turn to 48 and the five of the loop. The one from the small
    // turns has already been undone.
    for (int i = 0; i < 6; ++i)
        Commander::the()->undo();
    QVERIFY(areStepsDone());
    // A double click on a corner removes it. The square becomes a triangle, and when that loses a
    // corner too, the whole region goes, because two points enclose nothing.
    QTest::mouseDClick(m_view->viewport(), Qt::LeftButton, {}, square[3]);
    QTRY_COMPARE(corners(), square.first(3));
    QTest::mouseDClick(m_view->viewport(), Qt::LeftButton, {}, square[0]);
    QTRY_COMPARE(CRegionManager::regionCount(manager().currentLayer()), 0);
}

void RegionHandlesTest::paintsAndErases()
{
    takeUp(CursorModes::BrushRegionMode);
    // With the brush, pointing at the photo is enough to create a region. It has no strokes until
    // the first drag.
    move({50, 50});
    QTRY_VERIFY(current<CBrushRegion>());
    drag({50, 50}, {150, 50});
    QTRY_COMPARE(current<CBrushRegion>()->strokes().size(), 1);
    QCOMPARE(current<CBrushRegion>()->strokes()[0].points, (QList<QPoint>{{50, 50}, {150, 50}}));
    QCOMPARE(step(), "Paint");
    CRegionManagerView panel(nullptr, &manager());
    // The marks tint the photo, which lowers its green. The stroke runs along y = 50 with a brush
    // of size 50, so it reaches down to y = 75: the pixel at y = 60 is covered and the one at y =
    // 90 is not.
    const auto isMarked = [&](QPoint at) { return m_view->grab().toImage().pixelColor(at).green() < 200; };
    QVERIFY(isMarked({100, 60}) && !isMarked({100, 90}));
    Commander::the()->undo();
    QTRY_VERIFY(!isMarked({100, 60}));
    Commander::the()->redo();
    QTRY_VERIFY(isMarked({100, 60}) && areStepsDone());
    // Tells the viewport that the pointer has left, and returns the picture without the outline of
    // the brush. The event is sent directly, since the real pointer plays no part here.
    const auto withoutPointer = [&] {
        QEvent leave(QEvent::Leave);
        QApplication::sendEvent(m_view->viewport(), &leave);
        return m_view->grab().toImage();
    };
    const QImage alone = withoutPointer();
    move({250, 200});
    QVERIFY(m_view->grab().toImage() != alone);
    QCOMPARE(withoutPointer(), alone); // the outline of the brush disappears with the pointer
    auto *const showStrokes = panel.findChild<QCheckBox *>();
    // Ends with the marks switched on, because the checks below look for them.
    for (const bool on : {false, true}) {
        showStrokes->setChecked(on);
        QCOMPARE(isMarked({100, 60}), on);
    }
    // The colour is shared by all brush regions, so the usual one is set again at the end. For
    // that last round no comparison is made; for the others it is enough that blue and green stand
    // in the same order as in the chosen colour, since the photo shines through.
    const QColor usual = CBrushRegion::brushColor();
    for (const QColor &color : {QColor(0, 0, 255), QColor(0, 255, 0), usual}) {
        panel.findChild<CColorWell *>()->setColor(color);
        const QColor seen = m_view->grab().toImage().pixelColor(100, 60);
        QVERIFY(color == usual || (seen.blue() > seen.green()) == (color.blue() > color.green()));
    }

    // The next stroke uses the brush shown in the panel
    const QList<NumberSlider *> numbers = panel.findChildren<NumberSlider *>();
    // The first field is the size, the second the intensity in percent.
    QCOMPARE(numbers.size(), 2);
    numbers[0]->slider()->setValue(30);
    numbers[1]->slider()->setValue(40);
    // Finds buttons by their tool tip, since they carry no text. A name that doesn't match presses
    // nothing, and the checks after it would have to notice.
    const auto press = [&](const char *name) {
        for (auto *const button : panel.findChildren<QToolButton *>())
            if (button->toolTip() == QLatin1String(name))
                button->click();
    };
    // One notch adds a tenth, 30 * 1.1 = 33. With the preference switched off the same turn makes
    // the brush smaller: 33 / 1.1 = 30, then 27.3 and 24.5, rounded to 27 and 25.
    turnWheel({50, 50}, 120);
    QCOMPARE(numbers[0]->value(), 33);
    globals->settings.setValue("Preferences/wheelUpZoomsIn", false);
    for (const int size : {30, 27, 25})
        QCOMPARE((turnWheel({50, 50}, 120), numbers[0]->value()), size);
    // 4 / 1.1 = 3.6 would round back to 4, so the value has to drop by a whole 1.
    numbers[0]->slider()->setValue(4); // small values change, too
    turnWheel({50, 50}, 120);
    QCOMPARE(numbers[0]->value(), 3);
    // Puts back the size that the eraser stroke is expected to have, and the direction of the
    // wheel.
    numbers[0]->slider()->setValue(33);
    globals->settings.setValue("Preferences/wheelUpZoomsIn", true);
    // The stroke must take over size, intensity and mode at the time it is painted. Going back to
    // the normal brush directly afterwards must not change it.
    press("Eraser Brush");
    drag({50, 50}, {60, 50});
    press("Normal Brush");
    QTRY_COMPARE(current<CBrushRegion>()->strokes().size(), 2);
    const CBrushRegion::Stroke first = current<CBrushRegion>()->strokes()[0], second = current<CBrushRegion>()->strokes()[1];
    QCOMPARE(std::tuple(first.size, first.intensity, first.mode), std::tuple(50, 1.0, CBrushRegion::Normal));
    QCOMPARE(std::tuple(second.size, second.intensity, second.mode), std::tuple(33, 0.4, CBrushRegion::Eraser));
    QCOMPARE(step(), "Erase");
    Commander::the()->undo();
    QTRY_COMPARE(current<CBrushRegion>()->strokes().size(), 1);
    Commander::the()->redo();
    QTRY_COMPARE(current<CBrushRegion>()->strokes().size(), 2);

    // Choosing the layer again, even the current one, deselects the region.
    manager().setCurrentLayer(manager().currentLayer());
    QTRY_VERIFY(!manager().currentRegion());
    QSlider *const opacity = panel.findChild<ILayerContextView *>()->findChild<QSlider *>();
    for (const bool isHeld : {true, false}) { // the marks would hide the effect of the slider
        opacity->setSliderDown(isHeld);
        QCOMPARE(isMarked({100, 60}), !isHeld);
    }
    // No region is selected now. The drag must add a third stroke to the existing brush region
    // instead of starting another region.
    drag({50, 90}, {150, 90}); // the panel shows the current brush
    QTRY_VERIFY(current<CBrushRegion>() && current<CBrushRegion>()->strokes().size() == 3);
    QVERIFY(areStepsDone());
    const auto *const controls = panel.findChild<ILayerContextView *>();
    QCOMPARE(TestSupport::shown(*controls).join(", "), "Size, 33, 2…400, 33, 2…400, Intensity, 40, 1…100, 40, 1…100, Blending, {*Additive | Subtractive}, "
                                                        "[Normal Brush: on], [Eraser Brush], [x] Show Strokes, Color, [Display color for brush strokes.]");
    QCOMPARE(made([&] { emit controls->findChild<QComboBox *>()->activated(1); }), (QStringList{"Change Blending Mode", "1 0 blendMode=1"}));
    // The tool has to change with the layer, and the circle takes the place of the brush.
    press("Add Heal/Clone Layer"); // this layer has no brush
    QCOMPARE(Desk::instance().cursor.cursorMode(), CursorModes::CircleRegionMode);

    // Other tools don't paint
    QTRY_COMPARE(manager().layerCount(), 3);
    // The argument is a place in the list of layers, not an id: the layer at 2 has the id 1, and
    // it is the one with the strokes.
    manager().setCurrentLayer(manager().getLayer(2));
    QTRY_COMPARE(manager().currentLayer()->id, 1);
    Desk::instance().cursor.setCursorMode(CursorModes::PolygonRegionMode);
    click({300, 250});
    QTRY_VERIFY(current<CPolygonRegion>());

    // A region copied from another photo may be in another place
    manager().addLayer();
    QTRY_COMPARE(manager().layerCount(), 4);
    QVERIFY(areStepsDone());
    Desk::instance().cursor.setCursorMode(CursorModes::BrushRegionMode);
    add<CBrushRegion>([](CBrushRegion &region) {
        region.setPos({20, 10});
        region.addStroke({{0, 0}, {30, 0}});
    });
    // Strokes are stored relative to the position of the region. With the region at (20, 10), a
    // stroke from (100, 100) to (150, 100) must be kept as (80, 90) to (130, 90).
    drag({100, 100}, {150, 100});
    QTRY_COMPARE(current<CBrushRegion>()->strokes().size(), 2);
    QCOMPARE(current<CBrushRegion>()->strokes()[1].points, (QList<QPoint>{{80, 90}, {130, 90}}));
}

void RegionHandlesTest::movesACloneAndItsSource()
{
    takeUp(CursorModes::CircleRegionMode, true);
    click({200, 150});
    QTRY_VERIFY(current<CircularCloneRegion>());
    // Returns a copy, so values taken from it stay as they were when the region changes. It needs
    // a current clone circle.
    const auto spot = [] { return *current<CircularCloneRegion>(); };
    const QPoint offset = spot().offset();
    drag({200, 150}, {150, 150});
    QTRY_COMPARE(spot().center, QPoint(150, 150));
    // The source lies at the centre plus the offset. Moving the circle before has left the offset
    // alone, so the source is now found at (150, 150) + offset, and dragging it changes nothing
    // but the offset.
    drag(QPoint(150, 150) + offset, QPoint(150, 150) + offset + QPoint(60, 20));
    QTRY_COMPARE(spot().offset(), offset + QPoint(60, 20));
    QCOMPARE(step(), "Move Clone Source");
    // Calculated from the current radii, since new circles may start with other sizes. With an
    // inner radius of 25 the drag leads from x = 125 to x = 115 and gives 35. The outer circle
    // moves along, so the width of the soft edge stays the same.
    const int radius = spot().innerRadius() + 10, feather = spot().outerRadius() - spot().innerRadius();
    drag({160 - radius, 150}, {150 - radius, 150});
    QTRY_COMPARE(spot().innerRadius(), radius);
    QCOMPARE(spot().outerRadius(), radius + feather);
    QCOMPARE(step(), "Resize Circle");
    turnWheel({150, 150}, 120);
    QTRY_VERIFY(spot().innerRadius() > radius);

    // A right click opens its controls, which close when the user does something else
    const QPoint place(155, 142);
    QContextMenuEvent rightClick(QContextMenuEvent::Mouse, place, m_view->viewport()->mapToGlobal(place));
    QApplication::sendEvent(m_view->viewport(), &rightClick);
    // The popup deletes itself on closing. A QPointer turns null then, which is how the test
    // notices; a plain pointer would dangle.
    const QPointer<CHudPopup> popup = m_view->findChild<CHudPopup *>();
    QVERIFY(popup && popup->isVisible());
    QCOMPARE(popup->pos(), rightClick.globalPos());
    // QComboBox sends this signal when the user picks an entry, not when the program sets the
    // index, so the test sends it itself.
    emit popup->findChild<QComboBox *>()->activated(ICloneRegion::Heal);
    QTRY_COMPARE(spot().compositionMode(), ICloneRegion::Heal);
    QTRY_COMPARE(popup->findChild<QComboBox *>()->currentIndex(), int(ICloneRegion::Heal));
    Commander::the()->undo(); // the controls are updated
    QTRY_COMPARE(popup->findChild<QComboBox *>()->currentIndex(), int(ICloneRegion::Clone));
    Commander::the()->redo();
    QTRY_COMPARE(spot().compositionMode(), ICloneRegion::Heal);
    m_view->activateWindow();
    QTRY_VERIFY(!popup);
    QVERIFY(areStepsDone());
    const QRect screen = m_view->screen()->availableGeometry();
    const QPoint before = m_view->pos();
    // Puts the clicked place 20 pixels from the lower right corner of the screen. Controls that
    // opened right there would stick out.
    m_view->move(screen.bottomRight() - place - QPoint(20, 20)); // the controls stay on the screen
    QContextMenuEvent inTheCorner(QContextMenuEvent::Mouse, place, m_view->viewport()->mapToGlobal(place));
    QApplication::sendEvent(m_view->viewport(), &inTheCorner);
    const QPointer<CHudPopup> another = m_view->findChild<CHudPopup *>();
    QVERIFY(another && screen.contains(another->geometry()));
    m_view->move(before);
    m_view->activateWindow();
    QTRY_VERIFY(!another);
    // The pointer asks for a radius of 130, but the spot has been healing since the popup was
    // used, and stops at 50.
    made([&] { drag({150 - spot().innerRadius(), 150}, {20, 150}); });
    QCOMPARE(spot().innerRadius(), 50); // the maximum size of a heal region

    // The shape has the offset (150, 90), so a press at (270, 200) falls on the source of the
    // point (120, 110) inside it. Dragging by (10, -10) gives 160,80. The ids are cut out of the
    // text, as they don't matter here.
    addShape<PolygonCloneRegion>({40, 60});
    QVERIFY(areStepsDone());
    QCOMPARE(made([&] { drag({270, 200}, {280, 190}); }).join(' ').remove(QRegularExpression("\\d+ \\d+ (?=cl)")), "Move Clone Source cloneOffset=160,80");
    // The place looked up below is (80, 40) inside this triangle plus the offset, far outside the
    // photo of 400 x 300.
    add<PolygonCloneRegion>([](PolygonCloneRegion &shape) {
        for (const QPoint point : {QPoint(0, 0), {130, 20}, {100, 110}})
            shape.addPoint(point, -1);
        shape.setOffset({1900, 1400});
    });
    QTRY_VERIFY(!m_scene->items(QPointF(1980, 1440)).isEmpty()); // a source can be grabbed at any distance
}

// A source that nobody has moved grows away from its region, so that the two don't overlap. For
// circles the diagonal distance fits the sum of both radii: 25 + 45 = 70 gives 50 on each axis,
// and 45 + 65 = 110 gives 78.
void RegionHandlesTest::aSourceKeepsItsDistance()
{
    takeUp(CursorModes::CircleRegionMode, true);
    click({100, 140});
    QTRY_VERIFY(current<CircularCloneRegion>());
    QCOMPARE(current<CircularCloneRegion>()->offset(), QPoint(50, 50));
    made([&] { drag({75, 140}, {55, 140}); });
    QCOMPARE(current<CircularCloneRegion>()->offset(), QPoint(78, 78));
    // The radii are now 60 and 80, which would need about 99 on each axis. Below the centre at y =
    // 140 there is room for 80, as 140 + 80 + 80 = 300 is the lower edge.
    made([&] { drag({55, 140}, {40, 140}); }); // limited by the edge of the photo
    QCOMPARE(current<CircularCloneRegion>()->offset(), QPoint(80, 80));

    Desk::instance().cursor.setCursorMode(CursorModes::PolygonRegionMode);
    // One point or a line keeps the starting offset. The third corner makes the shape 80 wide and
    // 40 high, and the offset grows to the longer side. Here the source lies to the left, towards
    // the middle of the photo.
    for (const auto &[point, offset] : {std::pair(QPoint(280, 40), QPoint(-50, 50)), {{360, 40}, {-50, 50}}, {{360, 80}, {-80, 80}}}) {
        made([&] { click(point); });
        QCOMPARE(current<PolygonCloneRegion>()->offset(), offset);
    }
}

void RegionHandlesTest::placesAreThoseOfTheShot()
{
    // Mirrors the photo and bends it like another lens. Regions are stored in places of the shot
    // before these changes, so what is clicked and what is stored must differ from here on.
    Edits::mainLayer("Geometry", [](OptionList &options) {
        options.set(Options::warpon, true);
        options.set(Options::warpb, -0.2);
        options.set(Options::warpresize, false);
        options.set(Options::bMirrorOn, true);
    });
    QTRY_VERIFY(m_photo->options().get(Options::bMirrorOn));
    takeUp(CursorModes::CircleRegionMode);
    const QPoint place(300, 220);
    click(place);
    QTRY_VERIFY(current<CircularSettingsRegion>());
    // Mirroring turns x = 300 into 100. The lens correction adds a further shift, which is tested
    // as a range instead of an exact number: more than 5 shows that it was applied, less than 60
    // that it is plausible.
    const QPoint centre = current<CircularSettingsRegion>()->center, mirrored(400 - place.x(), place.y());
    const double moved = QLineF(centre, mirrored).length();
    QVERIFY(moved > 5 && moved < 60);
    // On the mirrored photo a drag to the left increases the stored x. A bit less than 30 is
    // accepted because the lens correction also changes distances.
    drag(place, place + QPoint(-30, 0)); // its handles are at the position where it was added
    QTRY_VERIFY(current<CircularSettingsRegion>()->center.x() > centre.x() + 20);

    // The item becomes a child of the photo's item, which deletes it later.
    new RedeyeItem(m_photoItem);
    click(place);
    QTRY_VERIFY(!m_photo->options().get(Options::redeyeTrack).isEmpty());
    QVERIFY(m_photo->options().get(Options::redeyeEnable) && m_photo->options().get(Options::hasSettings));
    const QImage pointed = m_view->grab().toImage();
    QEvent leave(QEvent::Leave);
    QApplication::sendEvent(m_view->viewport(), &leave);
    QVERIFY(m_view->grab().toImage() != pointed); // the outline disappears with the pointer
    const QList<RedeyeRect> eyes = RedeyeRect::read(m_photo->options().get(Options::redeyeTrack), {400, 300});
    // A red eye must go through the same conversion as a region: the same click leads to the same
    // place, apart from rounding.
    QVERIFY(eyes.size() == 1 && QLineF(QPointF(eyes[0].x, eyes[0].y), centre).length() < 2);
    QCOMPARE(eyes[0].radius, 10.0f);
    QTest::mouseClick(m_view->viewport(), Qt::RightButton, {}, QPoint(100, 80));
    click(QPoint(120, 90)); // the other eye
    QTRY_VERIFY(m_photo->options().get(Options::redeyeTrack).count(';') > 1);
    const QList<RedeyeRect> both = RedeyeRect::read(m_photo->options().get(Options::redeyeTrack), {400, 300});
    // The first eye stays where it was. For the second one, mirroring turns x = 120 into 280, and
    // the tolerance leaves room for the lens correction.
    QVERIFY(both.size() == 2 && both[0].x == eyes[0].x && QLineF(QPointF(both[1].x, both[1].y), QPointF(280, 90)).length() < 60);
    Commander::the()->undo(); // each eye is a separate step
    QTRY_COMPARE(RedeyeRect::read(m_photo->options().get(Options::redeyeTrack), {400, 300}).size(), 1);
    Commander::the()->redo();
    QTRY_COMPARE(RedeyeRect::read(m_photo->options().get(Options::redeyeTrack), {400, 300}).size(), 2);
    RedeyeToolSetting panel;
    QCOMPARE(TestSupport::shown(panel), (QStringList{"[x] Enable Redeye Removal", "Size:", "20, 5…250", "20, 5…250"}));
    QCOMPARE(made([&] { panel.findChild<QCheckBox *>()->click(); }), (QStringList{"Enable/disable redeye", "redeyeEnable=0"}));
    // Each drag passes through four positions but must make one step, from pressing the slider to
    // letting it go. Two step names and a single changed option are therefore expected.
    QCOMPARE(made([&] { // two drags
        QSlider &size = *panel.findChild<NumberSlider *>()->slider();
        for (const int to : {40, 60}) {
            size.setSliderDown(true);
            for (int position = to - 3; position <= to; ++position)
                size.setSliderPosition(position);
            size.setSliderDown(false);
        }
    }, [&] { return TestSupport::shown(panel).join(' '); }), (QStringList{"Set redeye size", "Set redeye size", "redeyeSize=60"}));
    QCOMPARE(TestSupport::shown(panel), (QStringList{"[ ] Enable Redeye Removal", "Size:", "60, 5…250", "60, 5…250"}));
}

/// Sets a locked crop with an aspect ratio of 3:2.
static void beginThreeToTwo()
{
    // Waits until the ratio has arrived, because crops drawn before that would not be held to it.
    CropEdits::post("3 : 2", [](OptionList &options) { options.set(Options::cropleft, 0); });
    QTRY_COMPARE(CropEdits::ratio(), 1.5);
}

void RegionHandlesTest::cropsAndStraightens()
{
    QMainWindow window;
    Desk::instance().actions.create(&window);
    const PictureTools tools(&window);
    CursorModes &cursor = Desk::instance().cursor;
    window.show();
    const auto *const panel = window.findChild<QDockWidget *>("cropping.tool");
    for (const bool isShown : {true, false, true}) { // the same button closes it again
        cursor.setCursorMode(CursorModes::CropMode);
        QCOMPARE(!panel->isHidden(), isShown);
    }
    QCOMPARE(TestSupport::shown(*panel).first(3), (QStringList{"= Cropping", "  [ ] Enable Crop", "  [Fit]"}));
    window.hide();
    m_photoItem->setActive(true);
    m_photoItem->viewportChanged({400, 300}, {});
    // Describes a gesture by its step and the resulting crop, rounded to whole pixels. Beginning a
    // new step keeps it from being joined with the gesture before.
    const auto crop = [](const std::function<void()> &gesture) {
        const QString step = made([&] {
            Edits::beginStep();
            gesture();
        }).first();
        const QRect rect = CropEdits::rect().toRect();
        return QString("%1: %2,%3 %4x%5").arg(step).arg(rect.x()).arg(rect.y()).arg(rect.width()).arg(rect.height());
    };
    // Turning the wheel must not create a crop out of nothing.
    turnWheel({150, 100}, -120); // there is no crop yet
    QVERIFY(CropEdits::rect().isEmpty());
    beginThreeToTwo();
    // The width of the drag counts, and the ratio gives the height: 200 / 1.5 = 133. The next drag
    // therefore takes the corner at (250, 193), not at the place where the pointer was released.
    QCOMPARE(crop([&] { drag({50, 60}, {250, 160}); }), "Adjust crop: 50,60 200x133");
    QCOMPARE(crop([&] { drag({250, 193}, {280, 203}); }), "Adjust crop: 50,60 230x153");
    QCOMPARE(crop([&] { drag({150, 120}, {160, 100}); }), "Adjust crop: 60,40 230x153");
    // Pulling one side also changes the height, 260 / 1.5 = 173. The middle at y = 116.7 stays in
    // place, so the crop now begins at y = 30.
    QCOMPARE(crop([&] { drag({60, 100}, {30, 100}); }), "Adjust crop: 30,30 260x173");
    const auto pointed = [&](QPoint at) { // returns the position whose colour the status bar shows
        const QSignalSpy told(Commander::the(), &Commander::versionHover);
        move(at);
        return told.isEmpty() ? QPoint() : told.last()[1].toPointF().toPoint();
    };
    QCOMPARE(pointed({150, 120}), QPoint(150, 120));
    // None of the three gestures may leave a step: a click in the frame, a movement of two pixels,
    // and a right click.
    const int steps = Commander::the()->index();
    click({150, 120}); // inside the frame
    drag({150, 120}, {152, 121}); // like a click with an unsteady hand
    QTest::mouseClick(m_view->viewport(), Qt::RightButton, {}, QPoint(390, 290));
    QCOMPARE(Commander::the()->index(), steps);

    // Another photo beside it has no crop, and doesn't react to the tool
    const auto besides = PhotoCatalog::addVersion(m_photo->catalog.master("photo.jpg"));
    const AssetPtr<LoadedPhoto> other(new LoadedPhoto(besides->dbId()));
    PhotoCatalog::load(other);
    {
        ImageItem beside(other);
        m_scene->addItem(&beside);
        beside.setPos(0, 300);
        m_view->resize(400, 600);
        m_view->setSceneRect(0, 0, 400, 600);
        for (const CursorModes::cursorModes tool : {CursorModes::StraightenMode, CursorModes::CropMode}) {
            cursor.setCursorMode(tool);
            drag({50, 360}, {250, 460});
        }
        m_view->resize(400, 300);
        m_view->setSceneRect({});
    }
    QCOMPARE(Commander::the()->index(), steps);
    // The area outside the crop is dark
    QTRY_VERIFY(m_photoItem->isReady());
    const QImage seen = m_view->grab().toImage();
    const auto green = [&](int x, int y) { return seen.pixelColor(x, y).green(); };
    QVERIFY(green(50, 50) > 100 && green(270, 180) > 100);
    // The crop reaches from (30, 30) to (290, 203), so there is one place beyond each of its four
    // sides.
    for (const QPoint outside : {QPoint(15, 100), QPoint(150, 15), QPoint(310, 100), QPoint(150, 220)})
        QVERIFY(green(outside.x(), outside.y()) < 90);

    // A notch adds 50 to the width around the centre: 260 becomes 310, and the height follows with
    // 207. The next one gives 360 x 240, which would begin above and to the left of the photo and
    // is pushed back to 0,0.
    QCOMPARE(crop([&] { turnWheel({150, 100}, 120); }), "Adjust crop: 5,13 310x207");
    QCOMPARE(crop([&] { // small steps, as from a touchpad
        for (int i = 0; i < 8; ++i)
            turnWheel({150, 100}, 15);
    }), "Adjust crop: 0,0 360x240");
    // A click outside the frame fits the largest crop of this ratio into the photo: 400 / 1.5 =
    // 267, centred with (300 - 267) / 2 = 17 above it.
    QCOMPARE(crop([&] { click({390, 290}); }), "Fit Crop: 0,17 400x267");
    showPhoto(); // the tool stays active
    m_photoItem->setActive(true);
    m_photoItem->viewportChanged({400, 300}, {});
    // With Shift, the aspect ratio of a free crop is kept
    CropEdits::post("Free", [](OptionList &options) { options.set(Options::cropstyle, 1), options.set(Options::croplocked, false); });
    QTRY_COMPARE(CropEdits::ratio(), 0.0);
    // The corner moves by the distance of the drag, not to the pointer: 400 - 60 = 340 and 267 -
    // 10 = 257. In the following drag Shift keeps 340 : 257, so a width of 280 gives 212 although
    // the pointer moves down.
    QCOMPARE(crop([&] { drag({398, 280}, {338, 270}); }), "Adjust crop: 0,17 340x257");
    QCOMPARE(crop([&] { drag({338, 270}, {278, 280}, Qt::ShiftModifier); }), "Adjust crop: 0,17 280x212");
    // Reverses the wheel, so turning it down enlarges the crop. Both sides of the free crop grow
    // by the same amount until the height is used up: 212 + 88 = 300 and 280 + 88 = 368.
    globals->settings.setValue("Preferences/wheelUpZoomsIn", false);
    // Limited by the size of the photo.
    QCOMPARE(crop([&] { turnWheel({150, 100}, -1200); }), "Adjust crop: 0,0 368x300");
    QCOMPARE(crop([&] { click({390, 290}); }), "Fit Crop: 0,0 400x300");
    // Begins in the middle of the photo: (400 - 100) / 2 = 150 and (300 - 80) / 2 = 110. The click
    // after it becomes the new centre, so 300 - 50 = 250 and 200 - 40 = 160.
    QCOMPARE(crop([] { CropEdits::choose({"small", 100, 80, 1, false}); }), "Select crop size: 150,110 100x80");
    // Moves a crop with a fixed number of pixels to this position.
    QCOMPARE(crop([&] { click({300, 200}); }), "Adjust crop: 250,160 100x80");
    // Restores the crop from the time when the tool was selected.
    QCOMPARE(crop([] { CropEdits::takeBack(); }), "Cancel Crop: 0,17 400x267");
    // Undoes the cancelling, so the crop of 100 x 80 at 250,160 is back for the rest of the test.
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    cursor.setCursorMode(CursorModes::PanMode);
    // Without the crop tool just the cropped part is shown. The surface with the whole photo is
    // shifted so that the corner of the crop lies at the origin of the item.
    QTRY_COMPARE(m_photoItem->surface()->mapToParent(QPointF(250, 160)), QPointF(0, 0));
    QCOMPARE(m_photoItem->boundingRect(), QRectF(0, 0, 100, 80));
    for (const QPoint corner : {QPoint(200, 90), {250, 160}}) { // also if only its position changes
        CropEdits::setRect({corner, QSize(100, 80)});
        QTRY_COMPARE(m_photoItem->surface()->mapToParent(QPointF(corner)), QPointF(0, 0));
    }

    // Regions keep their position in the photo
    manager().addLayer();
    QTRY_COMPARE(manager().layerCount(), 2);
    cursor.setCursorMode(CursorModes::CircleRegionMode);
    // A view centres a scene that is smaller than itself. The fixed rectangle keeps the small crop
    // in the upper left corner, so viewport and item have the same coordinates.
    m_view->setSceneRect(0, 0, 400, 300);
    // The crop begins at (250, 160), so a click at (30, 20) means (280, 180) in the photo, for the
    // region as well as for the red eye below.
    click({30, 20});
    QTRY_VERIFY(current<CircularSettingsRegion>());
    QCOMPARE(current<CircularSettingsRegion>()->center, QPoint(280, 180));
    made([&] { drag({30, 20}, {40, 50}); });
    QCOMPARE(current<CircularSettingsRegion>()->center, QPoint(290, 210));
    const QSignalSpy hovered(Commander::the(), &Commander::versionHover);
    // The hover signal, unlike the regions, reports the place in the cropped picture.
    move({42, 53});
    QVERIFY(!hovered.isEmpty() && QLineF(hovered.last()[1].toPointF(), {42, 53}).length() < 1);

    cursor.setCursorMode(CursorModes::RedeyeMode);
    click({30, 20});
    QTRY_VERIFY(!m_photo->options().get(Options::redeyeTrack).isEmpty());
    const QList<RedeyeRect> eyes = RedeyeRect::read(m_photo->options().get(Options::redeyeTrack), {400, 300});
    QVERIFY(eyes.size() == 1 && QLineF(QPointF(eyes[0].x, eyes[0].y), QPointF(280, 180)).length() < 2);
    move({33, 24});
    QVERIFY(QLineF(hovered.last()[1].toPointF(), {33, 24}).length() < 1);

    cursor.setCursorMode(CursorModes::StraightenMode);
    QCOMPARE(pointed({50, 40}), QPoint(50, 40));
    // The line falls by 10 over a width of 80, an angle of 7.1 degrees, and the photo is turned
    // back by as much. The text is cut after the first decimal.
    QCOMPARE(made([&] { drag({10, 10}, {90, 20}); }).first().left(21), "Straighten angle -7.1");
    QCOMPARE(qRound(10 * m_photo->options().get(Options::rotateangle)), -71);
    const int straight = Commander::the()->index();
    const QSignalSpy said(Commander::the(), &Commander::messageSent);
    // A click draws no line, so it makes no step and the user gets a hint instead.
    click({50, 50});
    QCOMPARE(Commander::the()->index(), straight);
    QCOMPARE(said.value(0).value(0), "Straightening. Draw a line along the horizon or an upright edge.");
}

void RegionHandlesTest::eachToolMakesItsRegion_data()
{
    // The expected text is the step followed by the options of the new region, without the ids in
    // front. Shapes begin with one point at 0,0 relative to their position, the clicked place. The
    // brush region has neither points nor strokes, since it comes from pointing alone.
    QTest::addColumn<int>("tool");
    QTest::addColumn<bool>("heals");
    QTest::addColumn<QString>("expected");
    using enum CursorModes::cursorModes;
    QTest::newRow("circle") << int(CircleRegionMode) << false
        << "Add Circular Region, blendMode=0, center=300,100, enabled=True, name=Circle 1, rad1=60, rad2=90, regionVersion=1, regionid=0, regionpos=0, type=Circular";
    QTest::newRow("polygon") << int(PolygonRegionMode) << false
        << "Add Polygonal Region, blendMode=0, enabled=True, feather=40, name=Polygon 1, points=0,0, pos=300,100, regionVersion=1, regionid=0, regionpos=0, type=Polygon";
    QTest::newRow("curve") << int(CurveRegionMode) << false
        << "Add Curved Region, blendMode=0, enabled=True, feather=40, name=Curve 1, points=0,0, pos=300,100, regionVersion=1, regionid=0, regionpos=0, type=Bezier";
    QTest::newRow("brush") << int(BrushRegionMode) << false
        << "Add Brush Region, blendMode=0, enabled=True, feather=40, name=Brush 1, points=, pos=0,0, regionVersion=1, regionid=0, regionpos=0, strokes=, type=Brush";
    // Clone circles don't use the stored radii of 60 and 90 but begin smaller. The sources lie to
    // the left because the click is in the right half of the photo.
    QTest::newRow("healing circle") << int(CircleRegionMode) << true
        << "Add Circular Region, blendMode=0, center=300,100, cloneOffset=-50,50, compositionMode=0, enabled=True, name=Circle Clone 1, rad1=25, rad2=45, regionVersion=1, regionid=0, regionpos=0, type=CircleClone";
    QTest::newRow("healing polygon") << int(PolygonRegionMode) << true
        << "Add Polygonal Region, blendMode=0, cloneOffset=-50,50, compositionMode=0, enabled=True, feather=40, name=Polygon Clone 1, points=0,0, pos=300,100, regionVersion=1, regionid=0, regionpos=0, type=PolygonClone";
    QTest::newRow("healing curve") << int(CurveRegionMode) << true
        << "Add Curved Region, blendMode=0, cloneOffset=-200,200, compositionMode=0, enabled=True, feather=40, name=Curve Clone 1, points=0,0, pos=300,100, regionVersion=1, regionid=0, regionpos=0, type=BezierClone";
}

void RegionHandlesTest::eachToolMakesItsRegion()
{
    QFETCH(const int, tool);
    QFETCH(const bool, heals);
    QFETCH(const QString, expected);
    CircularSettingsRegion last; // the panel stores its size
    last.setRadii(60, 90);
    last.savePrefs(0);
    takeUp(CursorModes::cursorModes(tool), heals);
    QVERIFY(areStepsDone());
    const QString layer = QString::number(manager().currentLayer()->id);
    // The rectangle of a scene grows with its items. If it weren't fixed, handles that stick out
    // could move the photo in the view, and the comparisons with this first picture would fail.
    m_view->setSceneRect(0, 0, 400, 300);
    const QImage before = m_view->grab().toImage();
    QCOMPARE(made([&] { tool == CursorModes::BrushRegionMode ? move({300, 100}) : click({300, 100}); }).join(", ").remove(layer + " 0 "), expected);
    if (tool == CursorModes::PolygonRegionMode || tool == CursorModes::CurveRegionMode) {
        // The menu must not end the shape: the following clicks still add to it, and there is one
        // region at the end.
        QTest::mouseClick(m_view->viewport(), Qt::RightButton, {}, {320, 90}); // opens the menu
        for (int count = 1; const QPoint place : {QPoint(350, 110), {340, 160}, {290, 150}}) {
            click(place);
            ++count;
            QTRY_COMPARE(current<CShapeRegion>()->points().size(), count);
        }
        QCOMPARE(CRegionManager::regionCount(manager().currentLayer()), 1);
    }
    move({305, 100});
    QVERIFY(m_view->grab().toImage() != before);
    manager().setLayerEnabled(manager().currentLayer(), false);
    QTRY_COMPARE(m_view->grab().toImage(), before); // a disabled layer shows no handles
    const QSignalSpy said(Commander::the(), &Commander::messageSent);
    click({200, 250});
    QTRY_COMPARE(said.value(0).value(0), "This layer is switched off.");
    Commander::the()->undo();
    // The pointer is moved again at each attempt, so that the handles are drawn once the layer is
    // back.
    QTRY_VERIFY((move({305, 100}), m_view->grab().toImage() != before));
    Desk::instance().cursor.setCursorMode(CursorModes::PanMode);
    QCOMPARE(m_view->grab().toImage(), before); // the handles disappear with the tool
}

void RegionHandlesTest::aClickTakesUpARegion()
{
    takeUp(CursorModes::CircleRegionMode);
    addCircle<CircularSettingsRegion>({110, 180}, 60, 90);
    addCircle<CircularSettingsRegion>({290, 130}, 50, 70);
    // The new item has to find the existing regions by itself, as after a change of photo.
    showPhoto();
    for (const QPoint place : {QPoint(110, 180), {290, 130}}) {
        click(place);
        QTRY_COMPARE(current<CircularSettingsRegion>()->center, place);
    }
    QCOMPARE(CRegionManager::regionCount(manager().currentLayer()), 2);
    QVERIFY(areStepsDone());
    // Ids count from 0, so "1 1" is the second circle on layer 1. The drag begins on its outer
    // circle, 70 to the right of the centre.
    QCOMPARE(made([&] { drag({290 + 70, 130}, {290 + 90, 130}); }), (QStringList{"Resize Feather", "1 1 rad2=90"}));
    click({290, 130});
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    // The edge is there again after the undo.
    QCOMPARE(made([&] { drag({290 + 70, 130}, {290 + 85, 130}); }), (QStringList{"Resize Feather", "1 1 rad2=85"}));
    // Never inside the inner circle.
    QCOMPARE(made([&] { drag({290 + 85, 130}, {290 + 20, 130}); }), (QStringList{"Resize Feather", "1 1 rad2=52"}));
    // The limit was 52, two more than the inner radius of 50. The undo brings back 85.
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    QCOMPARE(made([&] { drag({300, 140}, {310, 150}); }), (QStringList{"Move Region", "1 1 center=300,140"}));
    drag({310, 150}, {312, 150}); // ignored, like an unsteady hand
    QTest::qWait(80);
    QCOMPARE(current<CircularSettingsRegion>()->center, QPoint(300, 140));
    // The drag has already moved the centre by (20, 10) when the item under the pointer is
    // deleted. That change must be kept, and the release must not reach the deleted item.
    QTest::mousePress(m_view->viewport(), Qt::LeftButton, {}, {300, 140});
    move({320, 150}, Qt::LeftButton);
    showPhoto(); // another photo is shown during the drag
    QTest::mouseRelease(m_view->viewport(), Qt::LeftButton, {}, {320, 150});
    QTRY_COMPARE(current<CircularSettingsRegion>()->center, QPoint(320, 150));
    QVERIFY(areStepsDone());
    m_view->setSceneRect(0, 0, 400, 300);
    m_view->scale(0.25, 0.25); // the distance to lines is measured on the screen
    m_view->grab();
    // The place lies 16 beyond the outer circle in the photo, but that is 4 pixels on the screen
    // at this zoom, near enough to grab the line. Painting before it lets the handles adapt to the
    // zoom.
    const QPoint beside = m_view->mapFromScene(110, 180 + 90 + 16);
    QCOMPARE(made([&] { drag(beside, beside + QPoint(0, 6)); }).value(0), "Resize Feather");
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    m_view->resetTransform();
    m_view->grab();
    // The circle has a minimum size.
    QCOMPARE(made([&] { drag({110, 240}, {110, 181}); }), (QStringList{"Resize Circle", "1 0 rad1=2", "1 0 rad2=32"}));
    // The smallest radius is 2, and the outer circle has kept its distance: 2 + 30 = 32.
    // Afterwards the circle has its 60 and 90 again for the next drag.
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    made([&] { drag({110, 180}, {120, 185}); }); // needn't be selected before
    QCOMPARE(current<CircularSettingsRegion>()->center, QPoint(120, 185));
    Commander::the()->undo();
    QVERIFY(areStepsDone());

    // A double click ends a shape
    Desk::instance().cursor.setCursorMode(CursorModes::PolygonRegionMode);
    const auto points = [] { return current<CPolygonRegion>() ? current<CPolygonRegion>()->points().size() : 0; };
    for (int count = 0; const QPoint place : {QPoint(20, 20), {60, 25}, {50, 60}, {20, 70}}) {
        ++count;
        click(place);
        QTRY_COMPARE(points(), count);
    }
    // A double click also contains a normal click. On the last corner this must neither add a
    // fifth point nor remove one, as a double click does on a finished shape.
    QTest::mouseDClick(m_view->viewport(), Qt::LeftButton, {}, {20, 70});
    QTRY_COMPARE(points(), 4);
    click({40, 40}); // inside the shape
    QTest::qWait(80);
    QCOMPARE(points(), 4);
    QCOMPARE(CRegionManager::regionCount(manager().currentLayer()), 3);
    // A triangle that loses a point is deleted, but no other region
    const auto polygon = [] { return dynamic_cast<const CPolygonRegion *>(manager().currentLayer()->regionsByID.byID(2)); };
    QTest::mouseDClick(m_view->viewport(), Qt::LeftButton, {}, {20, 20});
    QTRY_COMPARE(polygon()->points().size(), 3);
    QTest::mouseDClick(m_view->viewport(), Qt::LeftButton, {}, {60, 25});
    QTRY_VERIFY(!polygon());
    QCOMPARE(CRegionManager::regionCount(manager().currentLayer()), 2);

    for (int count = 0; const QPoint place : {QPoint(20, 20), {60, 25}, {50, 60}}) {
        ++count;
        click(place);
        QTRY_COMPARE(points(), count);
    }
    click({20, 20}); // three points are sufficient for a shape
    // The triangle is closed, so a click elsewhere begins another shape with one point.
    click({300, 270});
    QTRY_COMPARE(points(), 1);
    Desk::instance().cursor.setCursorMode(CursorModes::CurveRegionMode);
    click({350, 275}); // another tool starts another shape
    // Two circles, the triangle, the polygon with one point and the new curve make five.
    QTRY_COMPARE(CRegionManager::regionCount(manager().currentLayer()), 5);

    // The wheel also changes small regions
    Desk::instance().cursor.setCursorMode(CursorModes::CircleRegionMode);
    addCircle<CircularSettingsRegion>({40, 250}, 4, 30);
    QVERIFY(areStepsDone());
    // A tenth of 4 would be lost in rounding, so the radius grows by at least 1. The outer circle
    // keeps its distance of 26.
    QCOMPARE(made([&] {
        Edits::beginStep();
        turnWheel({40, 250}, 120);
    }), (QStringList{"Resize Circle", "1 5 rad1=5", "1 5 rad2=31"}));
}

void RegionHandlesTest::theCursorTellsWhereTheCropGoes()
{
    QMainWindow window;
    const PictureTools tools(&window);
    holdCrop({});
    // Places are given in the photo, with the crop from (80, 50) to (320, 210). When the photo is
    // turned by 90 degrees, its upright edges run across and the diagonals swap, so the arrows
    // have to change too. (80, 72) is near a corner but already belongs to the left edge.
    const struct { QPoint place; Qt::CursorShape upright, turned; } grips[] = {
        {{20, 20}, Qt::CrossCursor, Qt::CrossCursor},       {{80, 50}, Qt::SizeFDiagCursor, Qt::SizeBDiagCursor}, {{200, 50}, Qt::SizeVerCursor, Qt::SizeHorCursor},
        {{320, 50}, Qt::SizeBDiagCursor, Qt::SizeFDiagCursor}, {{80, 130}, Qt::SizeHorCursor, Qt::SizeVerCursor},    {{200, 130}, Qt::SizeAllCursor, Qt::SizeAllCursor},
        {{320, 130}, Qt::SizeHorCursor, Qt::SizeVerCursor}, {{80, 210}, Qt::SizeBDiagCursor, Qt::SizeFDiagCursor}, {{200, 210}, Qt::SizeVerCursor, Qt::SizeHorCursor},
        {{320, 210}, Qt::SizeFDiagCursor, Qt::SizeBDiagCursor}, {{80, 72}, Qt::SizeHorCursor, Qt::SizeVerCursor},
        // Beyond the end of an edge.
        {{360, 210}, Qt::CrossCursor, Qt::CrossCursor},     {{80, 240}, Qt::CrossCursor, Qt::CrossCursor}};
    for (const bool isTurned : {false, true}) {
        if (isTurned)
            m_photoItem->setRotation(90);
        for (const auto &[place, upright, turned] : grips) {
            // Goes through the scene, because the turned photo no longer has the coordinates of
            // the view.
            move(m_view->mapFromScene(m_photoItem->mapToScene(place)));
            QCOMPARE(m_view->viewport()->cursor().shape(), isTurned ? turned : upright);
        }
        // The position and size of the crop, as seen on the screen
        Preferences::change([](Preferences &preferences) { preferences.cropShowSize = 0; });
        // Turned clockwise, the lower edge becomes the left one. The crop then begins at x = 300 -
        // 210 = 90 and y = 80, and width and height swap.
        QCOMPARE(TestSupport::paintedTexts(*m_view).join(u'|'), isTurned ? "90, 80|160 x 240" : "80, 50|240 x 160");
    }
    CropEdits::setRect({80, 50, 60, 40});
    QTRY_COMPARE(CropEdits::rect(), QRectF(80, 50, 60, 40));
    QVERIFY(areStepsDone());
    QCOMPARE(TestSupport::paintedTexts(*m_view), QStringList()); // the texts would hide a small crop
}

/// Returns the view with everything that is drawn over the photo. The photo is reduced on the screen, as usual.
QImage RegionHandlesTest::drawn(const std::function<void()> &prepare)
{
    // The window and its tools have to exist while the view is grabbed, because the crop tool is
    // used through them.
    QMainWindow window;
    const PictureTools tools(&window);
    m_view->resize(160, 120);
    m_view->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    m_view->setVerticalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    m_view->setBackgroundBrush(QColor(90, 120, 150));
    m_view->setSceneRect(0, 0, 400, 300);
    // 400 x 300 reduced to 0.4 fills the view of 160 x 120 exactly. Places passed to the mouse
    // functions are in these small pixels, whereas regions added directly use those of the photo.
    m_view->scale(0.4, 0.4);
    m_view->grab(); // the size of the handles depends on this zoom
    // Cases may change preferences and hide the strokes. Both are shared with the other tests and
    // are put back after the picture is taken. This also happens if a check in prepare() fails,
    // since that leaves just the closure.
    const Preferences before = *Preferences::current();
    prepare();
    const QImage seen = m_view->grab().toImage();
    Preferences::change([&](Preferences &preferences) { preferences = before; });
    CBrushRegion::setShowStrokes(true);
    return seen;
}

// Sets up the crop from (80, 50) to (320, 210) and points at `at`, in pixels of the view. With
// `drags` the button stays pressed on return, so that a picture can show the state in the middle
// of a drag.
void RegionHandlesTest::holdCrop(QPoint at, bool drags)
{
    Desk::instance().cursor.setCursorMode(CursorModes::CropMode);
    beginThreeToTwo();
    CropEdits::setRect({80, 50, 240, 160});
    QTRY_COMPARE(CropEdits::rect(), QRectF(80, 50, 240, 160));
    QVERIFY(areStepsDone());
    move(at);
    if (!drags)
        return;
    QTest::mousePress(m_view->viewport(), Qt::LeftButton, {}, at);
    move(at + QPoint(12, 8), Qt::LeftButton);
}

template<class Region> void RegionHandlesTest::add(const std::function<void(Region &)> &shape)
{
    // Adds a region without the mouse, so its shape can be given exactly. Id and position must
    // come from the layer before the region is posted, or it could collide with an existing one.
    // The number of regions is read first, since the wait at the end compares with it.
    const auto region = std::make_shared<Region>();
    shape(*region);
    const SettingsLayer *const layer = manager().currentLayer();
    const int count = CRegionManager::regionCount(layer);
    region->id = layer->nextRegionID();
    region->position = layer->nextRegionPos();
    manager().postRegionChange(layer, region, "New");
    QTRY_COMPARE(CRegionManager::regionCount(manager().currentLayer()), count + 1);
}

template<class Circle> void RegionHandlesTest::addCircle(QPoint centre, int inner, int outer, ICloneRegion::eCompositionMode mode)
{
    add<Circle>([=](Circle &circle) {
        circle.center = centre;
        circle.setRadii(inner, outer);
        // Circles for settings have no source, so this part must not even be compiled for them,
        // and `mode` has no effect there.
        if constexpr (std::is_base_of_v<ICloneRegion, Circle>) {
            circle.setOffset({130, -70});
            circle.setCompositionMode(mode);
        }
    });
}

template<class Shape> void RegionHandlesTest::addShape(QPoint place)
{
    // The points are relative to `place`. For clones the fixed offset determines where their
    // source can be grabbed in movesACloneAndItsSource().
    add<Shape>([=](Shape &shape) {
        shape.setPos(place);
        for (const QPoint point : {QPoint(0, 0), {130, 20}, {100, 110}, {10, 70}})
            shape.addPoint(point, -1);
        if constexpr (std::is_base_of_v<ICloneRegion, Shape>)
            shape.setOffset({150, 90});
    });
}

QList<ReferenceSheet::Case> RegionHandlesTest::drawings()
{
    // In the reduced view the crop reaches from (32, 20) to (128, 84), because 80 * 0.4 = 32 and
    // so on. The places in the list below are chosen from these numbers: (32, 50) is on the left
    // side and (128, 20) the upper right corner.
    const auto crop = [this](QPoint at, bool drags = false, int frame = 0, int grid = 0, int sections = 3, float dark = 50) {
        return [=, this] {
            return drawn([&] {
                Preferences::change([&](Preferences &wishes) {
                    wishes.cropShowSize = 1; // fonts differ between machines
                    wishes.cropFrameOn = frame;
                    wishes.cropGridOn = grid;
                    wishes.cropGridSize = sections;
                    wishes.cropOpacity = dark;
                });
                holdCrop(at, drags);
            });
        };
    };
    const auto tool = [this](CursorModes::cursorModes mode, const std::function<void()> &gesture) {
        return [=, this] {
            return drawn([&] {
                Desk::instance().cursor.setCursorMode(mode);
                gesture();
            });
        };
    };
    // The layer is added within drawn(), after the view has its final zoom, so the handles get
    // their right size from the start.
    const auto regions = [this](CursorModes::cursorModes mode, bool heals, const std::function<void()> &make) {
        return [=, this] {
            return drawn([&] {
                takeUp(mode, heals);
                make();
            });
        };
    };
    using enum CursorModes::cursorModes;
    return {
        {"crop", crop({70, 50})},
        {"left side of crop", crop({32, 50})},
        {"lower side of crop", crop({80, 84}, false, 1)},
        {"upper right corner", crop({128, 20}, false, 0, 1, 3, 90)},
        {"lower left corner", crop({32, 84}, false, 2, 2)},
        {"dragged crop", crop({70, 50}, true, 2, 2, 5)},
        {"new horizon", tool(StraightenMode, [this] {
             // The button isn't released, as the line exists just during the drag.
             QTest::mousePress(m_view->viewport(), Qt::LeftButton, {}, {60, 70});
             move({130, 40}, Qt::LeftButton);
         })},
        {"red eye", tool(RedeyeMode, [this] {
             Edits::mainLayer("Size", [](OptionList &options) { options.set(Options::redeyeSize, 60); });
             // Waits for the size before the pointer moves, so that the outline is drawn with it.
             QTRY_COMPARE(m_photo->options().get(Options::redeyeSize), 60);
             move({60, 50});
         })},
        {"circles", regions(CircleRegionMode, false, [this] {
             addCircle<CircularSettingsRegion>({110, 180}, 60, 90);
             addCircle<CircularSettingsRegion>({250, 130}, 70, 110);
         })},
        {"spots", regions(CircleRegionMode, true, [this] {
             addCircle<CircularCloneRegion>({300, 80}, 25, 40, ICloneRegion::Heal);
             addCircle<CircularCloneRegion>({100, 210}, 50, 70);
         })},
        {"shapes", regions(PolygonRegionMode, false, [this] {
             addShape<CPolygonRegion>({30, 30});
             addShape<CBezierRegion>({210, 150});
         })},
        {"cloned shapes", regions(CurveRegionMode, true, [this] {
             addShape<BezierCloneRegion>({90, 20});
             addShape<PolygonCloneRegion>({40, 60});
         })},
        {"begun shape", regions(PolygonRegionMode, false, [this] {
             for (int count = 0; const QPoint point : {QPoint(30, 30), {120, 40}, {90, 100}}) {
                 click(point);
                 // Waiting after each click keeps the points in order. The shape stays open, and
                 // the pointer comes to rest away from its first point.
                 QTRY_VERIFY(current<CPolygonRegion>() && current<CPolygonRegion>()->points().size() == count + 1);
                 ++count;
             }
             move({40, 80});
         })},
        {"strokes", regions(BrushRegionMode, false, [this] {
             add<CBrushRegion>([this](CBrushRegion &region) {
                 // A stroke takes over the brush that is set when it is added, hence the
                 // alternation. The second brush is used twice, the second time for a single dot.
                 // The eraser comes last and crosses the strokes before it.
                 brush(60, 1);
                 region.addStroke({{60, 60}, {300, 90}});
                 brush(90, 0.5);
                 region.addStroke({{100, 220}, {200, 200}, {330, 240}});
                 region.addStroke({{330, 150}});
                 brush(30, 0.8, CBrushRegion::Eraser);
                 region.addStroke({{150, 20}, {170, 270}});
             });
             // Replaces the eraser, which would otherwise remain as the brush under the pointer
             // and for later tests.
             brush(50, 1);
             move({60, 60});
         })},
        {"stroke on its way", regions(BrushRegionMode, false, [this] {
             CBrushRegion::setShowStrokes(false);
             add<CBrushRegion>([](CBrushRegion &region) { region.addStroke({{60, 60}, {300, 90}}); });
             brush(40, 0.6);
             QTest::mousePress(m_view->viewport(), Qt::LeftButton, {}, {40, 90});
             m_view->grab(); // the frame grows with each move
             move({80, 60}, Qt::LeftButton);
             move({130, 70}, Qt::LeftButton);
         })},
        {"mirrored, other lens", regions(CircleRegionMode, false, [this] {
             Edits::mainLayer("Geometry", [](OptionList &options) {
                 options.set(Options::warpon, true);
                 options.set(Options::warpb, -0.2);
                 options.set(Options::warpresize, false);
                 options.set(Options::bMirrorOn, true);
             });
             // The geometry has to be in effect before the regions are added. They are given in
             // places of the shot, so the picture shows them mirrored and bent.
             QTRY_VERIFY(m_photo->options().get(Options::bMirrorOn));
             addCircle<CircularSettingsRegion>({130, 170}, 60, 90);
             addShape<CPolygonRegion>({230, 60});
         })},
    };
}

GLINTMARK_TEST(RegionHandlesTest)
#include "RegionHandlesTest.moc"
