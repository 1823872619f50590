/*
 * Drives a real MultiImageView with simulated mouse, wheel, key and menu input, and checks the
 * result in its framing, in grabbed pixels and in the undo history. The photos are generated as
 * JPEG files in a temporary catalog, so the expected colours and positions can be calculated.
 * Selections are pushed as commands through select() and step(), which wait until the viewer has
 * followed. The test methods share the view, the photo list, the preferences, the current tool and
 * the undo history, so each one has to put back what later ones rely on. They depend on running in
 * their declared order.
 */
#include "Commands/Commander.h"
#include "Commands/SelectionCommand.h"
#include "Commands/settings/Edits.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "Regions/CBrushRegion.h"
#include "Regions/ICloneRegion.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Preferences.h"
#include "support/PaintedTexts.h"
#include "support/Pointer.h"
#include "ui/DeskCatalog.h"
#include "ui/Made.h"
#include "ui/crop/CropEdits.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManager.h"
#include "ui/layers/CRegionManagerView.h"
#include "ui/layers/context/ILayerContextView.h"
#include "ui/viewer/CAntKillerView.h"
#include "ui/viewer/ImageItem.h"
#include "ui/viewer/ImageViewportItem.h"
#include "ui/viewer/MultiImageView.h"
#include "ui/viewer/NewRegion.h"
#include "ui/widgets/panels/CHudWidget.h"

#include <QAction>
#include <QElapsedTimer>
#include <QImage>
#include <QRegularExpression>
#include <QSignalSpy>

/// The user's actions on photos in the viewer.
class ViewerTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // The catalog must exist before the pictures, because add() saves into its folder and
        // reads the photos back from it.
        m_catalog = std::make_unique<DeskCatalog>();
        QImage picture(1800, 1200, QImage::Format_RGB32);
        // Photos 0 and 1 have the same brown, and photo 2 is black. In a uniform photo, the
        // expected colour doesn't depend on the position or the zoom.
        for (int i = 0; i < 3; ++i) {
            picture.fill(i < 2 ? QColor(140, 120, 100) : QColor(Qt::black));
            add(QString("%1.jpg").arg(i), picture);
        }
        // With the animation, the picture's transform would reach the new zoom only after some
        // time, and zoomsAndMoves() compares it at once.
        Preferences::change([](Preferences &preferences) { preferences.doImageViewZoomAnimation = false; });
        // The menu actions are created here without a main window, and before the view.
        // followsTheMenuAndTools() triggers them by their id.
        for (const ActionTable::Actions id : {ActionTable::ZoomOneToOne, ActionTable::ToggleOneToOne, ActionTable::ToggleOneToOneMenu, ActionTable::ZoomToFit,
                                              ActionTable::ToggleFit, ActionTable::ToggleFitMenu, ActionTable::IncreaseZoom, ActionTable::DecreaseZoom})
            Desk::instance().actions.add(new QAction(this), id);
        m_view = std::make_unique<MultiImageView>();
        // The view keeps a border of 2 pixels around the photo. That leaves 900 x 600, so the
        // photos of 1800 x 1200 are fitted at exactly 0.5.
        m_view->resize(904, 604);
        m_view->show();
    }
    void cleanupTestCase()
    {
        // The view goes first, while the catalog with its photos still exists.
        m_view.reset();
        m_catalog.reset();
    }
    // Qt Test runs these slots in the order of their declaration. The last two share the map at
    // index 3 of m_photos, so methods that add a photo of their own and expect it at that index
    // must come before them.
    void zoomsAndMoves();
    void followsTheMenuAndTools();
    void framesWhatComes();
    void noPhotoIsShownWithoutItsPicture();
    void showsSeveralTogether();
    void aDraggedSliderIsSeenOnItsWay();
    void picksWhite();
    void addsRegionsWhileThereIsRoom();
    void aNewLayerTakesTheFirstStroke();
    void aLayerIsLimitedByTheFirstStroke();
    void showsEachPlaceWhereItBelongs();
    void theMagnifierShowsThePlaceUnderThePointer();

private:
    void add(const QString &name, const QImage &picture)
    {
        // On a failure, QVERIFY only leaves this helper, not the test that called it. No id is
        // appended then, so the indices in m_photos would no longer match the photos that were
        // meant.
        QVERIFY(picture.save(m_catalog->file(name), "JPG", 98));
        m_photos << m_catalog->readPhoto(name)->dbId();
    }
    /// Shows a photo whose red and green values encode the position. One spot is white.
    void showMap()
    {
        // Four pixels share one value: x = 400 gives red 20 + 100 = 120. The offset of 20 keeps
        // the values away from black, and the largest red is 20 + 224 = 244. The white spot covers
        // 9 x 9 pixels around (620, 500).
        QImage map(900, 600, QImage::Format_RGB32);
        for (int y = 0; y < map.height(); ++y)
            for (int x = 0; x < map.width(); ++x)
                map.setPixel(x, y, std::max(std::abs(x - 620), std::abs(y - 500)) <= 4 ? 0xFFFFFFFF : qRgb(20 + x / 4, 20 + y / 4, 128));
        // The map is added by the first caller and stays for the next one. This relies on earlier
        // methods having removed their additional photos, so that three are left.
        if (m_photos.size() == 3)
            add("map.jpg", map);
        QVERIFY(step(3));
    }
    /// True if `at` in the view shows `place` of this photo.
    static bool isSeen(QWidget &view, QPoint at, QPoint place)
    {
        // Reverses the coding of showMap(): red 120 means x = 4 * (120 - 20) = 400. The tolerance
        // of 12 pixels is three colour values, for rounding and JPEG losses. The view is grabbed
        // again on each try, because the sharp picture may arrive late.
        return TestSupport::waitFor([&] {
            const QColor seen = view.grab().toImage().pixelColor(at);
            const QPoint shown(4 * (seen.red() - 20), 4 * (seen.green() - 20));
            return std::max(std::abs(shown.x() - place.x()), std::abs(shown.y() - place.y())) <= 12;
        });
    }
    // Selects the first `count` photos, with the first one as the photo being edited, and waits
    // until both the desk and the viewer show it with a finished picture.
    void select(int count)
    {
        SelectionList::Records records;
        // The HID is one higher than the index, as in step(). Tests that address a record by its
        // HID rely on this: HID{2, 2} is photo 1.
        for (int i = 0; i < count; ++i)
            records.append({HID{2, quint64(i + 1)}, {}, m_photos[i], SelectionRecord::Visible | (i ? 0u : SelectionRecord::Hot)});
        Commander::the()->push(new SelectionCommand("Select", [records](SelectionList &list) { list.setList(records); }));
        // Without the multi view, one photo is shown however many are selected.
        QTRY_COMPARE(m_view->items().size(), Preferences::current()->multiView ? count : 1);
        // The desk and the viewer are waited for separately, as one may be ready before the other.
        QTRY_VERIFY(Desk::instance().photo.version() && Desk::instance().photo.version()->dbId() == m_photos[0]);
        QTRY_VERIFY(m_view->items().first()->imageItem()->photo()->id == m_photos[0] && m_view->items().first()->imageItem()->isReady());
    }
    // Selects photo `i` alone and returns whether it has appeared. Unlike select(), it doesn't
    // wait for the finished picture, so tests that look at pixels must wait for isReady()
    // themselves.
    bool step(int i)
    {
        const SelectionRecord hot{HID{2, quint64(i + 1)}, {}, m_photos[i], SelectionRecord::Visible | SelectionRecord::Hot};
        Commander::the()->push(new SelectionCommand("Select", [hot](SelectionList &list) { list.setList({hot}); }));
        // The list of items is checked for being empty first, because first() must not be called
        // on an empty list.
        return TestSupport::waitFor([&] { return Desk::instance().photo.version() && !m_view->items().isEmpty() && m_view->items().first()->imageItem()->photo()->id == m_photos[i]; });
    }
    // In Qt, 120 is one notch of a usual mouse wheel, and smaller values come from finer devices.
    void wheel(QPoint at, int by, Qt::KeyboardModifiers keys = {}) { TestSupport::turnWheel(m_view->viewport(), at, {0, by}, keys); }
    // The reference belongs to the item, so it must not be kept when the selection changes. Tests
    // that compare with an earlier framing copy its state.
    const Framing &framing(int i = 0) const { return m_view->items()[i]->framing(); }

    std::unique_ptr<DeskCatalog> m_catalog;
    // Indices 0 to 2 are the photos from initTestCase(). A photo that a test appends has index 3
    // and is taken out again with removeLast(), except for the map.
    QList<DbID> m_photos;
    std::unique_ptr<MultiImageView> m_view;
};

void ViewerTest::zoomsAndMoves()
{
    select(1);
    QCOMPARE(framing().zoom(), 0.5);
    // Neighbouring levels differ by the factor √2, and level 0 is 1:1. The fitted zoom of 0.5 is
    // level -2, so one notch leads to -1, which is about 0.71.
    wheel({450, 300}, 120);
    QCOMPARE(framing().level(), -1);
    // Without an animation, as set in the preferences.
    QCOMPARE(m_view->items().first()->imageItem()->transform().m11(), framing().zoom());
    // The small steps have to be added up: 8 * 15 = 120 is one notch, which leads from level -1 to
    // 0.
    for (int i = 0; i < 8; ++i)
        wheel({450, 300}, 15); // small steps, as from a touchpad
    // The horizontal part is much larger than the vertical one, so the level must stay at 0.
    TestSupport::turnWheel(m_view->viewport(), {450, 300}, {-240, 15}); // sideways
    QCOMPARE(framing().level(), 0);
    // With this tool, the wheel only zooms with Ctrl.
    Desk::instance().cursor.setCursorMode(CursorModes::ClickWhiteMode);
    // The same notch is tried without and with Ctrl: the level stays at 0, then becomes 1.
    wheel({450, 300}, 120);
    QCOMPARE(framing().level(), 0);
    wheel({450, 300}, 120, Qt::ControlModifier);
    QCOMPARE(framing().level(), 1);
    // The centre is a fraction of the photo's size. It's copied here, because framing() changes
    // with the drag.
    const double before = framing().state().center.x();
    // Ctrl temporarily activates the pan tool.
    for (const auto &[action, at] : {std::pair(QTest::MousePress, QPoint(400, 300)), {QTest::MouseMove, {310, 300}}, {QTest::MouseRelease, {310, 300}}})
        QTest::mouseEvent(action, m_view->windowHandle(), Qt::LeftButton, Qt::ControlModifier, at);
    QVERIFY(framing().state().center.x() > before);
    Desk::instance().cursor.setCursorMode(CursorModes::PanMode);
    // The level goes 1, 0, 1, 0: the first turn down reduces the photo, the second enlarges it
    // because the setting is reversed in between, and the turn up then reduces it.
    wheel({450, 300}, -120);
    globals->settings.setValue("Preferences/wheelUpZoomsIn", false);
    wheel({450, 300}, -120);
    QCOMPARE(framing().level(), 1);
    wheel({450, 300}, 120);
    globals->settings.setValue("Preferences/wheelUpZoomsIn", true);
    QCOMPARE(framing().level(), 0);

    // The photo follows the pointer.
    for (const auto &[level, button] : {std::pair(2, Qt::MiddleButton), {0, Qt::LeftButton}}) {
        // Each button is tried at another zoom, with the middle one at 2:1 and the left one at
        // 1:1.
        m_view->items().first()->setZoomIndex(level);
        const QPointF before = framing().state().center;
        QTest::mousePress(m_view->viewport(), button, {}, {400, 300});
        QTest::mouseMove(m_view->viewport(), {310, 300});
        QTest::mouseRelease(m_view->viewport(), button, {}, {310, 300});
        // The drag covers 90 pixels, and the photo is 1800 * zoom pixels wide on the screen. The
        // centre therefore moves by 90 / 1800 = 0.05 divided by the zoom: 0.025 at level 2 and
        // 0.05 at level 0. Dragging to the left moves the centre to the right.
        QVERIFY(qAbs(framing().state().center.x() - before.x() - 0.05 / framing().zoom()) < 1e-6);
    }
    for (const int level : {2, 0}) {
        m_view->items().first()->setZoomIndex(level);
        for (const auto &[key, way] : {std::pair(Qt::Key_Left, QPointF(-1, 0)), {Qt::Key_Down, {0, 1}}, {Qt::Key_Right, {1, 0}}, {Qt::Key_Up, {0, -1}}, {Qt::Key_Left, {-1, 0}}}) {
            const QPointF from = framing().state().center;
            QTest::keyClick(m_view.get(), key);
            // The factor 10 * zoom makes the expected value the same for both levels. A fifth of
            // the height is 604 / 5 = 120.8 pixels, or 120.8 / (1800 * zoom) of the width.
            // Multiplied, this is 604 / 900 across, and 604 / 600 down, where the photo has 1200
            // pixels.
            const QPointF moved = (framing().state().center - from) * 10 * framing().zoom(); // a fifth of the view's height
            QVERIFY(QLineF(moved, {way.x() * 604 / 900, way.y() * 604 / 600}).length() < 0.01);
        }
    }
    // Counts the keys that the view passes on instead of using them to move the photo.
    QSignalSpy keys(m_view.get(), &MultiImageView::keyPressed);
    // Passed on, because the browser extends the selection with it.
    QTest::keyClick(m_view.get(), Qt::Key_Left, Qt::ShiftModifier);
    QCOMPARE(keys.size(), 2); // including the modifier key
    keys.clear();
    // A copy, since the double clicks below change the framing itself.
    const Framing::State close = framing().state();
    QTest::mouseDClick(m_view->viewport(), Qt::MiddleButton, {}, {400, 300}); // the middle button only moves the photo
    QCOMPARE(framing().state(), close);
    QTest::mouseDClick(m_view->viewport(), Qt::LeftButton, {}, {400, 300});
    QVERIFY(framing().isFitted());
    // Without the border of 2 pixels, the click is at (360, 240) of 900 x 600, so at 0.4 of both
    // sides. The photo is then shown at 1:1 with this place in the middle.
    QTest::mouseDClick(m_view->viewport(), Qt::LeftButton, {}, {362, 242}); // moves this position to the middle
    QCOMPARE(framing().state(), (Framing::State{false, false, 0, {0.4, 0.4}}));
    QTest::mouseDClick(m_view->viewport(), Qt::LeftButton, {}, {400, 300});
    QVERIFY(framing().isFitted());
    // The position is given in pixels of the photo: 720 / 1800 = 0.4 and 600 / 1200 = 0.5.
    m_view->items().first()->doViewportCenterChanged({720, 600}, 0);
    QCOMPARE(framing().state(), (Framing::State{false, false, 0, {0.4, 0.5}}));
    m_view->items().first()->setZoomFit();

    QTest::keyClick(m_view.get(), Qt::Key_Left); // the photo can't be moved, so the browser changes the photo
    QCOMPARE(keys.size(), 1);
}

void ViewerTest::followsTheMenuAndTools()
{
    select(1);
    QStringList told;
    // The connections end when this object is destroyed. It's declared after `told`, so it goes
    // first, and no slot can write to a list that no longer exists.
    const QObject listener;
    // This signal starts the list anew and the next two append to it. The expected texts therefore
    // also check that the range of levels is reported before the level and the zoom.
    connect(m_view.get(), &MultiImageView::zoomLevelsChanged, &listener, [&](int lowest, int highest) { told = {QString::number(lowest), QString::number(highest)}; });
    connect(m_view.get(), &MultiImageView::zoomIndexChanged, &listener, [&](int level) { told += QString::number(level); });
    connect(m_view.get(), &MultiImageView::zoomChanged, &listener, [&](double zoom) { told += QString::number(zoom); });
    QStringList zooms;
    // The order shows what the toggles remember. From level 1, ToggleOneToOne goes to 0 and back
    // to 1, and ToggleFit goes to the fitted zoom and back to 1. After ZoomToFit, both menu
    // variants switch between fitted and 1:1.
    for (const ActionTable::Actions id : {ActionTable::ZoomOneToOne, ActionTable::IncreaseZoom, ActionTable::ToggleOneToOne, ActionTable::ToggleOneToOne,
                                          ActionTable::ToggleFit, ActionTable::ToggleFit, ActionTable::DecreaseZoom, ActionTable::ZoomToFit,
                                          ActionTable::ToggleFitMenu, ActionTable::ToggleFitMenu, ActionTable::ToggleOneToOneMenu, ActionTable::ToggleOneToOneMenu}) {
        // Each action must report its result before trigger() returns, as the list is read without
        // waiting.
        Desk::instance().actions[id]->trigger();
        zooms += told.join(' ') + (framing().isFitted() ? " fitted" : "");
    }
    // The range of levels, the current level and its zoom
    QCOMPARE(zooms.join(", "), "-3 6 0 1, -3 6 1 1.41421, -3 6 0 1, -3 6 1 1.41421, -3 6 -2 0.5 fitted, -3 6 1 1.41421, -3 6 0 1, -3 6 -2 0.5 fitted, "
                               "-3 6 0 1, -3 6 -2 0.5 fitted, -3 6 0 1, -3 6 -2 0.5 fitted");
    // Setting the level directly reports the same three signals as the menu. Level 2 is a zoom of
    // 2.
    m_view->setZoomIndex(2);
    QCOMPARE(told.join(' '), "-3 6 2 2");
    const QSize size = m_view->size();
    m_view->resize(700, 500); // the zoom doesn't depend on the window's size
    // The new layout may arrive later, so the size is awaited before the level is compared. 696 x
    // 496 is the window without its border of 2 pixels on each side.
    QTRY_COMPARE(m_view->items().first()->size(), QSizeF(696, 496));
    QCOMPARE(framing().level(), 2);
    m_view->resize(size);
    m_view->items().first()->setZoomFit();
    m_view->setZoomIndex(-2); // the current level, so the photo stays fitted
    QVERIFY(framing().isFitted());

    // 1500 / 1800 = 0.83 lies between level -1, about 0.71, and level 0. Switching to 1:1 must
    // still be told apart from the fitted state, although the two look similar.
    m_view->resize(1504, 1004); // the fitted zoom is nearly 1:1
    for (const bool isFitted : {false, true}) {
        // The photo is fitted before the loop, so the first trigger gives 1:1 and the second the
        // fitted zoom again.
        Desk::instance().actions[ActionTable::ToggleOneToOne]->trigger();
        QCOMPARE(std::pair(framing().isFitted(), framing().zoom() == 1), std::pair(isFitted, !isFitted));
    }
    m_view->resize(size);

    // The pixel at (0, 0) is in the border beside the photo, where the background is visible.
    // Black comes last and remains for the following tests.
    for (const unsigned colour : {0xFF204060u, 0xFF000000u}) {
        Preferences::change([colour](Preferences &preferences) { preferences.imageBackground = colour; });
        QCOMPARE(m_view->grab().toImage().pixel(0, 0), colour);
    }

    using enum CursorModes::cursorModes;
    // PanMode is last, so that the pickers below begin from the usual tool.
    for (const auto &[tool, cursor] : {std::pair(StraightenMode, Qt::UpArrowCursor), {CropMode, Qt::ArrowCursor}, {BrushRegionMode, Qt::CrossCursor}, {CircleRegionMode, Qt::CrossCursor},
                                       {PanMode, Qt::OpenHandCursor}}) {
        Desk::instance().cursor.setCursorMode(tool);
        QCOMPARE(m_view->viewport()->cursor().shape(), cursor);
    }
    // These tools have pictures as cursors, so the pixels are compared with the image files. The
    // white point shares its picture with the white balance tool.
    for (const auto &[tool, picture] : {std::pair(ClickWhiteMode, "clickwhite"), {WhitePointMode, "clickwhite"}, {GreyPointMode, "clickgrey"}, {BlackPointMode, "clickblack"}}) {
        Desk::instance().cursor.setCursorMode(tool);
        QCOMPARE(m_view->viewport()->cursor().pixmap().toImage(), QPixmap(globals->systemHome + "/images/" + picture + ".png").toImage());
    }
    // The tool belongs to the desk, not to this test, so it would remain active in the next one.
    Desk::instance().cursor.setCursorMode(PanMode);
}

void ViewerTest::framesWhatComes()
{
    QVERIFY(step(0));
    m_view->items().first()->setZoomOneToOne();
    // Photo 0 was enlarged before, and it's also fitted when it comes back at the end.
    for (const int photo : {1, 2, 0}) { // each photo is fitted again
        QVERIFY(step(photo));
        QVERIFY(framing().isFitted());
    }
    // The preference stays on after the loop, and photo 1 is left at 1:1. The steps with the small
    // photo begin from there.
    for (const bool isKept : {false, true}) {
        Preferences::change([isKept](Preferences &preferences) { preferences.maintainZoomWhenSwitchingImages = isKept; });
        QVERIFY(step(0));
        m_view->items().first()->setZoomOneToOne();
        QVERIFY(step(1));
        QCOMPARE(framing().isFitted(), !isKept);
    }
    // Only the size matters here: at 1:1, 300 x 200 fits into the view of 900 x 600.
    add("small.jpg", QImage(300, 200, QImage::Format_RGB32));
    // A small photo in between is shown completely, and doesn't affect the zoom of the next one.
    for (const int photo : {3, 0, 1}) {
        QVERIFY(step(photo));
        QCOMPARE(std::pair(framing().isFitted(), framing().level()), std::pair(false, 0));
    }
    QVERIFY(step(3));
    m_view->items().first()->setZoomIndex(1); // unless the user has enlarged it
    QVERIFY(step(0));
    QCOMPARE(framing().level(), 1);
    // Side by side, the other photos are reduced together with one that is already at its minimum
    m_view->doMulti(true);
    // Photo 0 comes first, but the small photo is the one being edited. Its HID follows the rule
    // of select(): index 3 has HID{2, 4}.
    const SelectionList::Records both{{HID{2, 1}, {}, m_photos[0], SelectionRecord::Visible}, {HID{2, 4}, {}, m_photos[3], SelectionRecord::Visible | SelectionRecord::Hot}};
    Commander::the()->push(new SelectionCommand("Select", [both](SelectionList &list) { list.setList(both); }));
    QTRY_COMPARE(m_view->items().size(), 2);
    // The zoom is linked, so photo 0 follows to level 1 although only the small one is addressed.
    m_view->items()[1]->setZoomIndex(1);
    QCOMPARE(std::pair(framing(0).level(), framing(1).level()), std::pair(1, 1));
    // The small photo goes from level 1 to 0, its minimum. Photo 0 doesn't stop at level 0 with
    // it, but goes down to -5, since otherwise it couldn't be reduced any further from here.
    m_view->items()[1]->decrementZoom();
    QCOMPARE(std::pair(framing(0).level(), framing(1).level()), std::pair(-5, 0));
    m_view->doMulti(false);
    // Frees index 3 for the next test that adds a photo.
    m_photos.removeLast();
    // Zoom 1:1 is set in photo 0 and carried over to photo 1, as the preference is still on. The
    // crop is then tested with a photo that isn't fitted.
    QVERIFY(step(0));
    m_view->items().first()->setZoomOneToOne();
    QVERIFY(step(1));
    Preferences::change([](Preferences &preferences) { preferences.maintainZoomWhenSwitchingImages = false; });

    // Without its crop, more of the photo is visible
    QVERIFY(Edits::mainLayer("Crop", [](OptionList &options) { options.set(Options::cropon, true); }));
    // The edit reaches the desk later. Without waiting, the next check would still see the photo
    // before the change.
    QTRY_VERIFY(Desk::instance().photo.options().get(Options::cropon));
    QVERIFY(!framing().isFitted());
    Commander::the()->undo();
    QTRY_VERIFY(framing().isFitted());
    m_view->items().first()->setZoomOneToOne();
    // A reset must fit the photo too, even though the crop has already been undone at this point.
    Settings defaults(true);
    defaults.resetsAll = true;
    Commander::the()->push(new SettingsChangedCmd({m_photos[1]}, defaults, "Reset"));
    QTRY_VERIFY(framing().isFitted());
    // Takes the reset back, so that photo 1 has its former settings in later tests.
    Commander::the()->undo();
    QVERIFY(step(0));

    // A photo that is smaller than the view isn't enlarged
    const QSize size = m_view->size();
    // 1808 x 1208 leaves 1804 x 1204 for the photo. Filling it would need a zoom of 1804 / 1800 =
    // 1.002, so a photo that was enlarged after the undo would miss the exact 1.0 below.
    m_view->resize(2 * size);
    m_view->items().first()->setZoomOneToOne();
    QVERIFY(Edits::mainLayer("Crop", [](OptionList &options) { options.set(Options::cropon, true); }));
    QTRY_VERIFY(Desk::instance().photo.options().get(Options::cropon));
    Commander::the()->undo();
    QTRY_VERIFY(!Desk::instance().photo.options().get(Options::cropon));
    QCOMPARE(framing().zoom(), 1.0);
    m_view->resize(size);
    m_view->items().first()->setZoomFit();
}

void ViewerTest::noPhotoIsShownWithoutItsPicture()
{
    select(1);
    QElapsedTimer since;
    // Collects the colour in the middle of the view during each change of photo.
    QStringList seen;
    // When another photo is shown.
    const auto watching = connect(m_view.get(), &MultiImageView::problemChanged, this, [&] {
        if (since.elapsed() < 140) // later, an incomplete picture is allowed
            seen += m_view->grab().toImage().pixelColor(450, 300).name();
    });
    // None of the photos has this blue, so finding it in the middle means that the background was
    // visible.
    Preferences::change([](Preferences &preferences) { preferences.imageBackground = 0xFF204060; });
    Settings brighter(true); // for which no pictures exist yet
    for (const int photo : {1, 2, 0}) {
        // Each photo gets another exposure, 1.3, 2.3 and 0.3, so that its picture has to be
        // computed.
        brighter.mainLayer()->options->set(Options::exposureval, 0.3 + photo);
        Commander::the()->push(new SettingsChangedCmd({m_photos[photo]}, brighter, "Exposure"));
        // The edit must be finished before the clock starts. Otherwise its time would count
        // towards the 140 ms in which a complete picture is required.
        QTRY_VERIFY(!Commander::the()->isBusy());
        since.start();
        QVERIFY(step(photo));
        QTRY_VERIFY(m_view->items().first()->imageItem()->isReady());
    }
    QVERIFY2(!seen.contains("#204060"), qPrintable(seen.join(' ')));
    // The connection has the test object as its context, which outlives this method, while the
    // lambda refers to local variables. It must therefore be cut here.
    disconnect(watching);
    Preferences::change([](Preferences &preferences) { preferences.imageBackground = 0xFF000000; });

    // There are no gaps while a sharper picture is being computed
    const auto corners = [&] {
        const QImage seen = m_view->grab().toImage();
        QStringList colours;
        for (const QPoint corner : {QPoint(20, 20), {880, 20}, {20, 580}, {880, 580}})
            colours += seen.pixelColor(corner).name();
        return colours;
    };
    // Photo 0 came last in the loop, so this is its colour with the changed exposure.
    const QStringList whole = corners();
    m_view->hide(); // as when only thumbnails are shown
    QVERIFY(step(1));
    m_view->show();
    QTRY_VERIFY(m_view->items().first()->imageItem()->isReady());
    QVERIFY(step(0));
    QTRY_COMPARE(corners(), whole);
    // Counts the pictures that arrive from now on. The item stays the same while only the zoom
    // changes.
    const QSignalSpy better(m_view->items().first()->imageItem(), &ImageItem::pictureChanged);
    m_view->items().first()->setZoomOneToOne();
    // Checked at once, before the sharper picture can be expected: the smaller one has to fill the
    // view until then.
    QCOMPARE(corners(), whole);
    QTRY_VERIFY(better.size() >= 2); // the sharper picture is ready
    // Far more than the photo's size, so the movement ends at the bottom right corner. The photo
    // must still cover the whole view there.
    m_view->items().first()->reframe([](Framing &framing) { framing.move({1e6, 1e6}); }, false);
    QCOMPARE(corners(), whole);
    m_view->items().first()->setZoomFit();

    // The photo is sharp at every position
    QImage lines(1800, 1200, QImage::Format_RGB32);
    for (int y = 0; y < lines.height(); ++y)
        for (int x = 0; x < lines.width(); ++x)
            lines.setPixel(x, y, x % 2 ? 0xFFFFFFFF : 0xFF000000);
    add("lines.jpg", lines);
    QVERIFY(step(3));
    const auto pair = [&] { // the values of two neighbouring pixels
        // The braces choose the overload of std::minmax that returns values. With two plain
        // arguments, it would return references to temporaries. The pair is ordered, so the
        // contrast is positive whichever column is white.
        const QImage picture = m_view->grab().toImage();
        return std::minmax({picture.pixelColor(880, 580).green(), picture.pixelColor(881, 580).green()});
    };
    const auto contrast = [&] { return pair().second - pair().first; };
    QTRY_VERIFY(m_view->items().first()->imageItem()->isReady());
    QVERIFY(contrast() < 60); // each pixel shows the mean of two lines
    m_view->items().first()->setZoomOneToOne();
    // Moves to the bottom right corner, because a picture that is only sharp around the middle
    // would pass otherwise.
    m_view->items().first()->reframe([](Framing &framing) { framing.move({1e6, 1e6}); }, false);
    QTRY_VERIFY(contrast() > 150);
    // The events are processed after each edit, so that new edits arrive while pictures for
    // earlier ones are still being computed. The exposure ends at -0.1 * 20 = -2.
    for (int i = 1; i <= 20; ++i) { // also after quick edits
        Edits::mainLayer("Exposure", [i](OptionList &options) { options.set(Options::exposureval, -0.1 * i); });
        QCoreApplication::processEvents();
    }
    // Both conditions are needed: below 180, the white lines show the darker exposure, and the
    // contrast shows that this picture is also sharp.
    QTRY_VERIFY(pair().second < 180 && contrast() > 80);
    m_photos.removeLast();
    QVERIFY(step(0));
    // Goes back over the edits and the selections between them until another kind of step is
    // reached. picksWhite() needs photo 0 with its original colours.
    while (Commander::the()->undoText() == "Select" || Commander::the()->undoText() == "Exposure")
        Commander::the()->undo();
    QTRY_VERIFY(!Commander::the()->isBusy());
}

void ViewerTest::showsSeveralTogether()
{
    // Beside a photo that fits at 1:1, larger photos are still shown completely
    const QSize size = m_view->size();
    // A single photo of 1800 x 1200 fits into this view at 1:1, which is the state that three
    // photos at once must not take over.
    m_view->resize(2000, 1300);
    for (const int photo : {1, 0}) {
        QVERIFY(step(photo));
        m_view->items().first()->setZoomOneToOne();
    }
    m_view->doMulti(true);
    select(3);
    for (int i = 0; i < 3; ++i)
        QVERIFY(framing(i).isFitted());
    m_view->resize(size);
    // Two notches over the first photo. The zoom is linked, so the third one must have the same
    // level.
    wheel(m_view->items()[0]->sceneBoundingRect().center().toPoint(), 240);
    QCOMPARE(framing(2).level(), framing(0).level());
    QVERIFY(!framing(2).isFitted());
    // Returns copies, so that the positions before and after a drag can be compared.
    const auto centers = [&] { return QList{framing(0).state().center, framing(1).state().center}; };
    const QList<QPointF> together = centers();
    const QPoint there = m_view->items()[0]->sceneBoundingRect().center().toPoint();
    for (const auto &[action, to] : {std::pair(QTest::MousePress, 0), {QTest::MouseMove, -30}, {QTest::MouseRelease, -30}})
        QTest::mouseEvent(action, m_view->windowHandle(), Qt::LeftButton, Qt::ControlModifier | Qt::AltModifier, there + QPoint(to, 0));
    // The button is already released. If the drag were still active, returning to the start would
    // move the photo back, and the next check would fail.
    QTest::mouseMove(m_view->windowHandle(), there);
    QVERIFY(centers()[0].x() > together[0].x());
    QCOMPARE(centers()[1], together[1]); // with these keys, the other photos don't move
    for (const int count : {2, 3}) // a photo that is added again gets the zoom of the others
        select(count);
    QCOMPARE(framing(2).level(), framing(0).level());
    QVERIFY(!framing(2).isFitted());
    // They are arranged so that they have the most space
    select(2);
    // Photo 1 is either to the right of photo 0 or below it.
    const auto areBeside = [&] { return m_view->items()[1]->x() > m_view->items()[0]->x(); };
    QVERIFY(!areBeside());
    // Turned, photo 0 is 1200 wide and 1800 high. With half of the height it would be shown at
    // about 302 / 1800 = 0.17, but beside the other photo at about 604 / 1800 = 0.34.
    QVERIFY(Edits::mainLayer("Turn", [](OptionList &options) { options.set(Options::autorotate, 1); }));
    QTRY_VERIFY(areBeside());
    Commander::the()->undo();
    QTRY_VERIFY(!areBeside());
    select(3);
    // A click on another photo makes it the one being edited
    QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, m_view->items()[1]->sceneBoundingRect().center().toPoint());
    QTRY_COMPARE(Commander::the()->hotness()->dbId(), m_photos[1]);
    QCOMPARE(m_view->items().size(), 3);
    // Tells for each photo whether it has the grey frame of the one being edited. The frame lies
    // outside the item, so the pixel above and to the left of its corner is taken.
    const auto framed = [&] {
        const QImage seen = m_view->grab().toImage();
        QList<bool> isFramed;
        for (const ImageViewportItem *const item : m_view->items())
            isFramed += seen.pixelColor(item->sceneBoundingRect().toRect().topLeft() - QPoint(1, 1)) == QColor(0xB8, 0xB8, 0xB8);
        return isFramed;
    };
    QCOMPARE(framed(), (QList{false, true, false}));

    // Each photo separately, if this is set in the preferences
    Preferences::change([](Preferences &preferences) { preferences.lockZoom = false; });
    // The level before the wheel is turned. Photo 1 starts from the same one, as the zoom was
    // linked until now.
    const int level = framing(0).level();
    wheel(m_view->items()[1]->sceneBoundingRect().center().toPoint(), 120);
    QCOMPARE(framing(1).level(), level + 1);
    QCOMPARE(framing(0).level(), level);
    const QSignalSpy told(m_view.get(), &MultiImageView::zoomIndexChanged);
    for (const int photo : {0, 1}) {
        QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, m_view->items()[photo]->sceneBoundingRect().center().toPoint());
        // Photo 0 is at `level` and photo 1 one above it, hence the sum. value() gives an empty
        // result if no signal has come yet, so the comparison simply goes on waiting.
        QTRY_COMPARE(told.value(told.size() - 1).value(0), level + photo); // updates the zoom slider
    }
    const QPoint third = m_view->items()[2]->sceneBoundingRect().center().toPoint();
    // A copy of the position before the drag.
    const QPointF unmoved = framing(2).state().center;
    // It can be dragged immediately, without selecting it before.
    QTest::mousePress(m_view->viewport(), Qt::LeftButton, {}, third);
    QTest::mouseMove(m_view->viewport(), third - QPoint(30, 0));
    QTest::mouseRelease(m_view->viewport(), Qt::LeftButton, {}, third - QPoint(30, 0));
    QTRY_COMPARE(Commander::the()->hotness()->dbId(), m_photos[2]);
    QVERIFY(framing(2).state().center.x() > unmoved.x());
    m_view->setZoomIndex(4); // only changes the photo with the frame
    QCOMPARE((QList{framing(0).level(), framing(1).level(), framing(2).level()}), (QList{level, level + 1, 4}));
    // Photo 2 is removed and added again. In contrast to the linked zoom above, it gets back its
    // own level and not that of the others.
    for (const int count : {2, 3})
        select(count);
    QCOMPARE(framing(2).level(), 4); // the zoom is kept
    // The other tests expect the linked zoom.
    Preferences::change([](Preferences &preferences) { preferences.lockZoom = true; });

    QCOMPARE(TestSupport::paintedTexts(*m_view), QStringList());
    SelectionList::Records many; // one of the photos has just been removed
    // Nine records with different HIDs, but just three existing photos that repeat. The sixth has
    // an id that isn't in the catalog, and the viewer must cope with it.
    for (int i = 0; i < 9; ++i)
        many.append({HID{2, quint64(i + 1)}, {}, i == 5 ? DbID(2, 999) : m_photos[i % 3], SelectionRecord::Visible | (i ? 0u : SelectionRecord::Hot)});
    Commander::the()->push(new SelectionCommand("Select", [many](SelectionList &list) { list.setList(many); }));
    QTRY_COMPARE(TestSupport::paintedTexts(*m_view), QStringList("and 3 others..."));
    // The last 20 pixels of the height have to stay free for the text.
    QTRY_VERIFY(m_view->items().last()->sceneBoundingRect().bottom() <= m_view->height() - 20); // below the photos
    // Remembered to be restored by the second round of the loop.
    const int most = Preferences::current()->maxMultiviewImages;
    for (const int count : {2, most}) {
        Preferences::change([count](Preferences &preferences) { preferences.maxMultiviewImages = count; });
        m_view->doMulti(true);
        // The records name three existing photos, so three items are expected at most: two with
        // the limit of 2, and three with the usual one.
        QTRY_COMPARE(m_view->items().size(), std::min(count, 3));
    }
    m_view->doMulti(false);
    QTRY_COMPARE(m_view->items().size(), 1);
    QTRY_COMPARE(TestSupport::paintedTexts(*m_view), QStringList());
    // A single photo has no frame, even though it's the one being edited.
    QCOMPARE(framed(), QList{false});
}

void ViewerTest::aDraggedSliderIsSeenOnItsWay()
{
    select(1);
    // A set, so repeated pictures with the same brightness count once.
    QSet<int> seen;
    const auto watching = connect(m_view->items().first()->imageItem(), &ImageItem::pictureChanged, this,
                                  [&] { seen += m_view->grab().toImage().pixelColor(450, 300).green(); });
    int position = 0;
    // Runs again on each try of waitFor(), so the edits follow each other without a pause. More
    // than four different brightnesses must be seen meanwhile, which would fail if pictures were
    // computed only after the last edit.
    const auto drag = [&] { // never pauses
        ++position;
        // The exposure goes from 0 down to -1.98 and starts again after 100 steps, so the photo
        // doesn't become ever darker if the wait is long.
        return Edits::mainLayer("Exposure", [=](OptionList &options) { options.set(Options::exposureval, -0.02 * (position % 100)); }) && seen.size() > 4;
    };
    QVERIFY(TestSupport::waitFor(drag));
    // Must come before the end of the method, because the slot writes to a local set.
    disconnect(watching);
    while (Commander::the()->undoText() == "Exposure") // there are several steps if the edit was stored during the drag
        Commander::the()->undo();
}

void ViewerTest::picksWhite()
{
    select(1);
    const auto colour = [&] { return m_view->grab().toImage().pixelColor(450, 300); };
    // The original colour is (140, 120, 100). A few values of difference are allowed for JPEG.
    const auto isUnedited = [&] { return qAbs(colour().red() - 140) < 4 && qAbs(colour().blue() - 100) < 4; };
    QTRY_VERIFY(isUnedited());
    // Each picker only changes its own end of the curves. Values are compared in
    // thousands, because JPEG decoders round differently.
    const auto pick = [&](CursorModes::cursorModes picker) {
        // With `true`, the tool applies to one click, and the former tool returns afterwards. The
        // edit is undone at the end, so QTRY_COMPARE may call this repeatedly.
        Desk::instance().cursor.setCursorMode(picker, true);
        QString done = made([&] { QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, {450, 300}); }).join(' ');
        // Writes 65535 as 66k, for example. The matches are taken from a copy, because the text
        // itself changes within the loop.
        for (const QRegularExpressionMatch &match : QRegularExpression("\\d{4,}").globalMatch(QString(done)))
            done.replace(match.captured(), QString::number(qRound(match.captured().toInt() / 1000.0)) + 'k');
        // The lists have room for 20 points per curve, and the rest is filled with zeros. The zero
        // with which the next curve starts disappears with them, so the expected texts show
        // "33k,66k" where a curve is 0, 33k, 66k.
        done.remove(QRegularExpression("(,0){4,}")); // unused points
        Commander::the()->undo();
        areStepsDone();
        return done;
    };
    // After the size 4 x 1 come the values for the common curve, red, green and blue. The common
    // one stays at its default, here 0, and the three colours take the clicked values.
    QCOMPARE(pick(CursorModes::BlackPointMode), "Set Curves Black Point curves_m_ilo=4,1,0,33k,31k,27k curveson=1 hasSettings=1 optionchanged=1");
    // The counts 2,3,3,3 mean that red, green and blue get a third point between their ends, while
    // the common curve keeps its two.
    QCOMPARE(pick(CursorModes::GreyPointMode), "Set Curves Gray Point curves_m_cn=4,1,2,3,3,3 curves_m_cx=4,20,0,66k,33k,66k,31k,66k,27k,66k "
                                               "curves_m_cy=4,20,0,66k,31k,66k,31k,66k,31k,66k curveson=1 hasSettings=1 optionchanged=1");
    QCOMPARE(pick(CursorModes::WhitePointMode), "Set Curves White Point curves_m_ihi=4,1,66k,33k,31k,27k curveson=1 hasSettings=1 optionchanged=1");
    // The pickers were chosen for one click each, so the tool from before them is active again.
    QCOMPARE(Desk::instance().cursor.cursorMode(), CursorModes::PanMode);
    Edits::layer("Curve", [](OptionList &options) {
        int2Array count = Desk::instance().photo.options().get(Options::curves_m_cn);
        // Index 2 is green. With a count of 4, it has more points than the grey picker would set.
        count.set(0, 2, 4);
        options.set(Options::curves_m_cn, count);
    });
    QVERIFY(areStepsDone());
    // Green already has additional points.
    QCOMPARE(pick(CursorModes::GreyPointMode), "Set Curves Gray Point curves_m_cn=4,1,2,3,4,3 curves_m_cx=4,20,0,66k,33k,66k,66k,27k,66k "
                                               "curves_m_cy=4,20,0,66k,31k,66k,66k,31k,66k curveson=1 hasSettings=1 optionchanged=1");
    // Removes the changed count, so that the next comparisons begin without curves.
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    Desk::instance().cursor.setCursorMode(CursorModes::WhitePointMode, true);
    // Here the white point isn't undone, in contrast to pick(). The black point that follows must
    // get the same 33k, 31k, 27k as in the unedited photo.
    made([&] { QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, {450, 300}); });
    // The colour before the curves are applied.
    QCOMPARE(pick(CursorModes::BlackPointMode), "Set Curves Black Point curves_m_ilo=4,1,0,33k,31k,27k");
    Commander::the()->undo();
    QTRY_VERIFY(isUnedited());
    Desk::instance().cursor.setCursorMode(CursorModes::ClickWhiteMode);
    QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, {450, 300});
    QTRY_COMPARE(Commander::the()->undoText(), "Set Click White Balance");
    QTRY_COMPARE(Desk::instance().photo.options().get(Options::whitetype), 6);
    QVERIFY(Desk::instance().photo.options().get(Options::hasSettings));
    // The clicked colour is grey now
    QTRY_VERIFY(qAbs(colour().red() - colour().blue()) < 6);
    // The pickers are updated a little later.
    QTRY_COMPARE(pick(CursorModes::WhitePointMode), "Set Curves White Point curves_m_ihi=4,1,66k,31k,31k,31k curveson=1");

    Desk::instance().cursor.setCursorMode(CursorModes::WhitePointMode, true);
    QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, {450, 300});
    QTRY_COMPARE(Commander::the()->undoText(), "Set Curves White Point");
    // The tool that was active before, not PanMode in general.
    QCOMPARE(Desk::instance().cursor.cursorMode(), CursorModes::ClickWhiteMode);
    // The clicked place has become white, because its colour is now the upper end of the curves.
    QTRY_VERIFY(colour().red() > 245 && colour().blue() > 245);
    // The new layer lies above the one with the white point. Its picker sees the result of the
    // lower layer, which is already white, so it takes 66k for each colour.
    Settings local(false); // the white point is set in this layer
    local.addLayer(SettingsLayer(OptionList(true), 1, 1));
    local.curLayer = 1;
    Commander::the()->push(new SettingsChangedCmd({m_photos[0]}, local, "Layer"));
    QTRY_COMPARE(Desk::instance().photo.layer()->id, 1);
    QTRY_COMPARE(pick(CursorModes::WhitePointMode), "Set Curves White Point 1 curves_m_ihi=4,1,66k,66k,66k,66k 1 curveson=1 1 hasSettings=1 1 optionchanged=1");
    Commander::the()->undo();
    QTRY_COMPARE(Desk::instance().photo.layer()->id, SettingsLayer::mainID);

    // If the user selects another photo meanwhile, the click doesn't apply to it
    m_view->doMulti(true);
    // Photo 0 is clicked first, and photo 1 becomes the one being edited before the click has been
    // processed.
    select(2);
    Desk::instance().cursor.setCursorMode(CursorModes::WhitePointMode, true);
    QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, m_view->items()[0]->sceneBoundingRect().center().toPoint());
    Commander::the()->push(new SelectionCommand("Select", [](SelectionList &list) { list.setHot(HID{2, 2}, true); }));
    QTRY_COMPARE(Commander::the()->hotness()->dbId(), m_photos[1]);
    Desk::instance().cursor.setCursorMode(CursorModes::BlackPointMode, true);
    QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, m_view->items()[1]->sceneBoundingRect().center().toPoint());
    // The black point is awaited as proof that clicks have been processed by now. The white point
    // of the earlier click would have arrived too, so the unchanged 65535 below is meaningful.
    QTRY_VERIFY(Desk::instance().photo.options().get(Options::curves_m_ilo).get(0, 1) > 0);
    QCOMPARE(Desk::instance().photo.options().get(Options::curves_m_ihi).get(0, 1), 65535);
    Commander::the()->undo();
    m_view->doMulti(false);

    // Black can't be used as a reference, and some layers can't change colours
    QSignalSpy said(Commander::the(), &Commander::messageSent);
    // Returns the message after a click, with an exclamation mark for each step that was added.
    // Comparing with the plain message therefore also checks that nothing was edited. Without a
    // message, the result is empty.
    const auto refused = [&] {
        const int steps = Commander::the()->count();
        said.clear();
        QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, {450, 300});
        TestSupport::waitFor([&] { return !said.isEmpty(); });
        return said.value(0).value(0).toString() + QString(Commander::the()->count() - steps, u'!');
    };
    // Photo 2 is the black one.
    QVERIFY(step(2));
    QCOMPARE(refused(), "Too dark to tell: click a lighter grey.");
    QVERIFY(step(1));
    // Two kinds of layers refuse: an ordinary one that is switched off, and the heal layer
    // although it's switched on.
    for (const int id : {1, SettingsLayer::healID}) {
        Settings layers(false);
        SettingsLayer layer(OptionList(true), id, 1);
        layer.setEnabled(id != 1);
        layers.addLayer(layer);
        layers.curLayer = id;
        Commander::the()->push(new SettingsChangedCmd({m_photos[1]}, layers, "Layer"));
        QTRY_COMPARE(Desk::instance().photo.layer()->id, id);
        QCOMPARE(refused(), "Colors can't be changed in this layer.");
        // The next round needs the photo without this layer, because each round brings its own set
        // of layers.
        Commander::the()->undo();
        QTRY_COMPARE(Desk::instance().photo.layer()->id, SettingsLayer::mainID);
    }
    Desk::instance().cursor.setCursorMode(CursorModes::PanMode);
}

void ViewerTest::addsRegionsWhileThereIsRoom()
{
    // Collects the titles of warnings, so that tests can compare them and no dialog has to be
    // answered.
    struct Prompt : UserPrompt
    {
        void warn(const QString &title, const QString &) override { warnings << title; }
        QStringList warnings;
    } prompt;
    UserPrompt::set(&prompt);
    select(1);
    QSignalSpy said(Commander::the(), &Commander::messageSent);
    const int steps = Commander::the()->count();
    // The last argument decides whether the user is told: the first call is refused silently, the
    // second with a message, so one message is expected in total.
    addNewRegion(CursorModes::CircleRegionMode, {50, 40}, false);
    addNewRegion(CursorModes::CircleRegionMode, {50, 40}, true);
    QCOMPARE(said.size(), 1);
    QCOMPARE(said.last().first(), "Add Adjust or Heal/Clone layer to start.");
    QCOMPARE(Commander::the()->count(), steps);
    Settings layers(false);
    layers.addLayer(SettingsLayer(OptionList(true), SettingsLayer::healID, 1));
    layers.curLayer = SettingsLayer::healID;
    Commander::the()->push(new SettingsChangedCmd({m_photos[0]}, layers, "Heal"));
    QTRY_COMPARE(Desk::instance().photo.layer()->id, SettingsLayer::healID);
    const auto click = [&](CursorModes::cursorModes tool, int times) {
        Desk::instance().cursor.setCursorMode(tool);
        for (int i = 0; i < times; ++i) {
            // A grid with 16 places per row, 40 pixels apart: i = 17 is at (140, 140).
            const QPoint place(100 + 40 * (i % 16), 100 + 40 * (i / 16));
            if (tool == CursorModes::PolygonRegionMode) // clicks would add points to the first shape
                addNewRegion(tool, place, true);
            else
                QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, place);
            // Lets pending events be processed before the next click.
            QTest::qWait(1);
        }
    };
    // A brush isn't possible in the heal layer, so this adds a message but no region. The count
    // below starts from zero.
    addNewRegion(CursorModes::BrushRegionMode, {50, 40}, true);
    QCOMPARE(said.last().first(), "Heal and clone with circles, polygons or curves.");
    const auto count = [] { return Desk::instance().photo.layer()->regionsByID.size(); };
    click(CursorModes::PolygonRegionMode, 11);
    QTRY_COMPARE(count(), 11u);
    // Five pixels from the top right corner of the full-size photo. A source further to the right
    // or above would lie outside, so the offset must point to the left and down.
    addNewRegion(CursorModes::CircleRegionMode, QPoint(Desk::instance().photo.version()->mipSize(0).width() - 5, 5), true);
    QTRY_COMPARE(count(), 12u);
    // The map is ordered by id, so its last entry is the newest region.
    const auto *const spot = dynamic_cast<const ICloneRegion *>(Desk::instance().photo.layer()->regionsByID.rbegin()->second.get());
    QVERIFY(spot && spot->offset().x() < 0 && spot->offset().y() > 0); // the source is inside the photo
    // 11 polygons, the circle in the corner and these 39 make 51 regions, the most that the layer
    // takes.
    click(CursorModes::CircleRegionMode, 39);
    QTRY_COMPARE(count(), 51u);
    QVERIFY(prompt.warnings.isEmpty());
    const int level = framing().level();
    // This place is in the middle of one of the circles just added.
    wheel({140, 100}, 120, Qt::ControlModifier); // zooms the photo, even over a region
    QCOMPARE(framing().level(), level + 1);
    m_view->items().first()->setZoomFit();
    // The layer is full, so each tool causes one warning, and the count stays at 51.
    for (const auto tool : {CursorModes::PolygonRegionMode, CursorModes::CircleRegionMode})
        addNewRegion(tool, {700, 500}, true);
    QCOMPARE(count(), 51u);
    QCOMPARE(prompt.warnings, QStringList({"Region Limit", "Region Limit"}));
    const SettingsRegion *const last = Desk::instance().photo.layer()->regionsByID.rbegin()->second.get();
    // Positions count from 0, so the 51st region has 50.
    QCOMPARE(last->position, 50);

    // The brush doesn't start a stroke in a photo that appears under the pointer
    QVERIFY(step(1));
    // Photo 1 needs an ordinary layer, where the brush can paint. Otherwise the missing stroke
    // below would prove nothing.
    Settings local(false);
    local.addLayer(SettingsLayer(OptionList(true), 1, 1));
    local.curLayer = 1;
    Commander::the()->push(new SettingsChangedCmd({m_photos[1]}, local, "Layer"));
    QTRY_COMPARE(Desk::instance().photo.layer()->id, 1);
    QVERIFY(step(0));
    Desk::instance().cursor.setCursorMode(CursorModes::BrushRegionMode);
    // Leaves the pointer resting over photo 0, at the place where photo 1 appears next.
    for (const QPoint place : {QPoint(400, 300), {405, 300}})
        QTest::mouseMove(m_view->viewport(), place);
    QVERIFY(step(1));
    QTRY_VERIFY(m_view->items().first()->imageItem()->isReady());
    QTest::qWait(1);
    // The selection is still the last step, so no region has been added. The brush only begins
    // with the movement that follows.
    QCOMPARE(Commander::the()->undoText(), "Select");
    QTest::mouseMove(m_view->viewport(), {410, 300});
    QTRY_COMPARE(Commander::the()->undoText(), "Add Brush Region");
    Desk::instance().cursor.setCursorMode(CursorModes::PanMode);
    // The prompt is a local variable and must not be used after this method.
    UserPrompt::set(nullptr);
}

/// Even if the pointer arrives in the photo before all receivers know of the layer.
void ViewerTest::aNewLayerTakesTheFirstStroke()
{
    select(1);
    CRegionManager &layers = CRegionManager::instance();
    Desk::instance().cursor.setCursorMode(CursorModes::BrushRegionMode);
    // The second round adds a layer to a photo that already has one with a stroke.
    for (int i = 0; i < 2; ++i) {
        TestSupport::movePointer(m_view->viewport(), {1, 1}); // beside the photo
        // The mode is shared by the brushes and not bound to a layer. A new layer has nothing to
        // erase, so its first stroke has to paint in spite of it.
        CBrushRegion::setPaintMode(CBrushRegion::Eraser); // for another layer
        // The pointer enters the photo directly after this, without waiting for the layer to
        // arrive.
        layers.addLayer();
        TestSupport::movePointer(m_view->viewport(), {400, 300});
        TestSupport::drag(m_view->viewport(), {400, 300}, {500, 300});
        // Gives 0 as long as there is no region, since a dynamic_cast of a null pointer is null
        // too.
        const auto strokes = [&] {
            const auto *const brush = dynamic_cast<const CBrushRegion *>(layers.currentRegion());
            return brush ? brush->strokes().size() : 0;
        };
        QTRY_COMPARE(strokes(), 1);
    }
    // One undo takes away both the stroke and the region that was made for it.
    Commander::the()->undo();
    QTRY_VERIFY(!layers.currentRegion());
    for (const QPoint place : {QPoint(1, 1), {400, 300}})
        TestSupport::movePointer(m_view->viewport(), place);
    QTest::qWait(1);
    // A new step would discard the steps that can be redone. If "Paint" is still there, the
    // pointer hasn't added one.
    QCOMPARE(Commander::the()->redoText(), "Paint"); // the pointer adds no region, which would be a step
    Desk::instance().cursor.setCursorMode(CursorModes::PanMode);
}

/// A layer without regions affects the whole photo. Neither clicks beside the photo nor the pointer over it change that.
void ViewerTest::aLayerIsLimitedByTheFirstStroke()
{
    QVERIFY(step(2));
    // The photo remains 900 wide in the 1100 that are available, which leaves 100 pixels on each
    // side. So x = 50 is beside the photo.
    m_view->resize(1104, 604); // has space beside the photo
    QTRY_VERIFY(m_view->items().first()->imageItem()->isReady());
    // Moves the pointer and returns the view as it looks a moment later, when the brush outline
    // has followed.
    const auto point = [this](QPoint at) {
        TestSupport::movePointer(m_view->viewport(), at);
        QTest::qWait(80);
        return m_view->grab().toImage();
    };
    point({50, 300});
    Desk::instance().cursor.setCursorMode(CursorModes::BrushRegionMode);
    SettingsLayer layer(OptionList(), 1, 1);
    layer.options->set(Options::exposureval, 1.0);
    Settings change;
    change.addLayer(layer);
    change.curLayer = 1;
    // Pushed while the pointer rests beside the photo.
    Commander::the()->push(new SettingsChangedCmd({m_photos[2]}, change, "Layer"));
    QTRY_COMPARE(Desk::instance().photo.layer()->id, 1);
    QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, {50, 300});
    // The photo is plain black, and brightening leaves it so. The two images can therefore only
    // differ in the outline, which shows that the brush is ready although the layer has no region.
    QVERIFY(point({500, 300}) != point({520, 300})); // the outline of the brush
    const CRegionManagerView panel(nullptr, &CRegionManager::instance());
    QCOMPARE(panel.findChildren<ILayerContextView *>().size(), 2); // the controls of the brush and of the layer
    // Neither the click beside the photo nor the pointer over it has added a step.
    QCOMPARE(Commander::the()->undoText(), "Layer");
    const auto regions = [] { return Desk::instance().photo.layer()->regionsByID.size(); };
    // Starts beside the photo and ends within it, which is enough for a region.
    TestSupport::drag(m_view->viewport(), {50, 300}, {500, 300});
    QTRY_COMPARE(regions(), 1u);
    // Without its region, the layer affects the whole photo again.
    Commander::the()->undo();
    QTRY_COMPARE(regions(), 0u);

    // While another photo is loading, this one is still shown, but not edited
    const SelectionRecord next{HID{2, 1}, {}, m_photos[0], SelectionRecord::Visible | SelectionRecord::Hot};
    // Not done with step(), which would wait until the other photo is shown. The drag has to
    // happen before that.
    Commander::the()->push(new SelectionCommand("Select", [next](SelectionList &list) { list.setList({next}); }));
    TestSupport::drag(m_view->viewport(), {400, 300}, {500, 300});
    // Leaves time for a step that the drag might have caused.
    QTest::qWait(80);
    QCOMPARE(Commander::the()->undoText(), "Select");
    Desk::instance().cursor.setCursorMode(CursorModes::PanMode);
    m_view->resize(904, 604);
}

void ViewerTest::showsEachPlaceWhereItBelongs()
{
    showMap();
    const auto shows = [&](QPoint at, QPoint place) { return isSeen(*m_view, at, place); };
    // The map of 900 x 600 is fitted at 1:1, so view and photo differ just by the border of 2
    // pixels.
    QVERIFY(shows({202, 102}, {200, 100}) && shows({702, 402}, {700, 400}));
    const auto isTold = [&](QPoint at, QPoint place) { // checks the reported position
        QSignalSpy hovered(Commander::the(), &Commander::versionHover);
        // Goes to a neighbouring place first, so that the second move is a real one even if the
        // pointer was already there.
        for (const QPoint by : {QPoint(5, 5), QPoint()})
            QTest::mouseMove(m_view->viewport(), at + by);
        return !hovered.isEmpty() && hovered.last()[0].value<DbID>() == m_photos[3] && QLineF(hovered.last()[1].toPointF(), place).length() < 3;
    };
    // Uses the black point picker as a probe: it writes the clicked colour into the curves, from
    // where red, green and blue are read. The edit is undone, so the photo is the same for the
    // next call. If no edit arrives, the list stays empty.
    const auto picked = [&](QPoint at) {
        const QString last = Commander::the()->undoText();
        Desk::instance().cursor.setCursorMode(CursorModes::BlackPointMode, true);
        QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, at);
        QList<int> colour;
        if (TestSupport::waitFor([&] { return Commander::the()->undoText() == "Set Curves Black Point" && areStepsDone(); }))
            for (int i = 1; i <= 3; ++i)
                colour += Desk::instance().photo.options().get(Options::curves_m_ilo).get(0, i);
        Commander::the()->undo();
        TestSupport::waitFor([&] { return Commander::the()->undoText() == last && areStepsDone(); });
        return colour;
    };
    QVERIFY(isTold({202, 102}, {200, 100}));
    const QSignalSpy hovered(Commander::the(), &Commander::versionHover), left(Commander::the(), &Commander::hoverLeave);
    for (const int photo : {0, 3}) { // the next photo appears under the resting pointer
        QVERIFY(step(photo));
        QTRY_VERIFY(!hovered.isEmpty() && hovered.last()[0].value<DbID>() == m_photos[photo]);
    }
    const qsizetype before = left.size();
    // Sent directly to the viewport, so the signal can be checked without waiting. Exactly one is
    // expected.
    QEvent leave(QEvent::Leave);
    QApplication::sendEvent(m_view->viewport(), &leave);
    QCOMPARE(left.size(), before + 1);
    // The colour at (750, 375) of the map, kept to be compared after the photo has been turned,
    // mirrored and cropped.
    const QList<int> there = picked({752, 377});
    // The smallest size only covers the white spot.
    for (const auto &[size, isPure] : {std::pair(0, false), {2, true}}) {
        Preferences::change([size](Preferences &preferences) { preferences.clickToolSize = size; });
        const int blue = picked({622, 502}).value(2);
        QVERIFY2((blue > 58000) == isPure && blue > 38000, qPrintable(QString::number(blue)));
    }
    Preferences::change([](Preferences &preferences) { preferences.clickToolSize = 0; });
    // These places are 8 and 10 pixels from the middle of the spot, in opposite directions. Blue
    // must still be raised by the few white pixels at the edge of the sample.
    for (const QPoint place : {QPoint(630, 510), {612, 492}}) // the spot is in a corner of the sampled area
        QVERIFY(picked(place).value(2) > 35000);
    Preferences::change([](Preferences &preferences) { preferences.doImageViewZoomAnimation = true; });
    // At 2:1, distances from the middle are halved: view x 202 is 250 pixels left of it, so 450 -
    // 125 = 325, and y is 300 - 100 = 200. The animation is on, and isSeen() waits for its end.
    m_view->items().first()->setZoomIndex(2);
    QVERIFY(shows({202, 102}, {325, 200}));
    Preferences::change([](Preferences &preferences) { preferences.doImageViewZoomAnimation = false; });
    m_view->items().first()->decrementZoom();
    QCOMPARE(framing().level(), 1);
    // Level 1 is remembered when switching to 1:1, so the second call returns to it.
    m_view->items().first()->toggleZoomOneToOne();
    QCOMPARE(framing().level(), 0);
    m_view->items().first()->toggleZoomOneToOne();
    QCOMPARE(framing().level(), 1);
    m_view->items().first()->setZoomFit();

    // Two turns give (900 - 200, 600 - 100). Turned once or three times, the photo is 600 x 900
    // and fitted at 2/3, 400 pixels wide from x = 252. The place (302, 102) is then 50 / (2/3) =
    // 75 from the left and 150 from the top, which is (750, 75) after one turn and (150, 525)
    // after three.
    for (const auto &[turns, at, place] : {std::tuple(2, QPoint(202, 102), QPoint(700, 500)), {3, {302, 102}, {150, 525}}, {1, {302, 102}, {750, 75}}}) {
        Edits::mainLayer("Turn", [turns = turns](OptionList &options) { options.set(Options::autorotate, turns); });
        QVERIFY(shows(at, place) && isTold(at, place));
    }
    // Added to the single turn that the loop ends with. Mirroring changes the distance of 75 into
    // 600 - 75 = 525.
    Edits::mainLayer("Mirror", [](OptionList &options) { options.set(Options::bMirrorOn, true); });
    QVERIFY(shows({302, 102}, {750, 525}));
    // In the turned view, the remaining part is 200 wide and 300 high and is fitted at zoom 2. The
    // place (302, 102) is then 25 and 50 pixels from its corner, instead of 75 and 150 from that
    // of the whole photo.
    CropEdits::setRect({100, 200, 300, 200});
    QVERIFY(shows({302, 102}, {750, 375}));
    const QList<int> here = picked({302, 102}); // the same position as before
    // The picker must find the same colour as before, whatever the geometry. 1500 of 65535 allows
    // for the different sampling. A missing value counts as 0 and fails.
    for (int i = 0; i < 3; ++i)
        QVERIFY2(std::abs(here.value(i) - there.value(i)) < 1500, qPrintable(QString("%1: %2, %3").arg(i).arg(here.value(i)).arg(there.value(i))));
    // The crop tool shows the whole photo, without effects that are applied after cropping
    Edits::mainLayer("Vignette", [](OptionList &options) {
        options.set(Options::vignetteon, true);
        options.set(Options::vignetteamt, -0.8);
    });
    // The turned photo begins at x = 252, so this is 4 pixels inside its top left corner. Blue is
    // 128 there without the vignette.
    const auto blueInCorner = [&] { return m_view->grab().toImage().pixelColor(256, 6).blue(); };
    QTRY_VERIFY(blueInCorner() < 80);
    Desk::instance().cursor.setCursorMode(CursorModes::CropMode);
    // The same place as before cropping, since the whole photo is back while the tool is active.
    QVERIFY(shows({302, 102}, {750, 525}));
    QVERIFY(blueInCorner() > 110);
    QVERIFY(step(0));
    // Undoes the selection, so the map returns with the crop tool still active and must be shown
    // uncropped at once.
    Commander::the()->undo(); // the tool stays active
    QTRY_VERIFY(m_view->items().first()->imageItem()->photo()->id == m_photos[3]);
    QVERIFY(shows({302, 102}, {750, 525}));
    Desk::instance().cursor.setCursorMode(CursorModes::PanMode);
    QTRY_VERIFY(blueInCorner() < 80);
    // Removes the turns, the mirroring, the crop and the vignette. The magnifier test uses the
    // same photo and expects it unedited.
    while (Commander::the()->undoText() != "Select")
        Commander::the()->undo();
    QVERIFY(shows({202, 102}, {200, 100}));
}

/// Shown in its middle.
void ViewerTest::theMagnifierShowsThePlaceUnderThePointer()
{
    showMap();
    QSize size;
    // The second round creates the magnifier again, as after a new start, and checks that size and
    // zoom have been kept.
    for (const bool isNextStart : {false, true}) {
        CHudWidget panel("Magnifier", "magnifier", nullptr, CHudWidget::HudNoTitleBar | CHudWidget::HudFreeSize);
        auto *const magnifier = new CAntKillerView(&panel);
        panel.setWidget(magnifier);
        panel.show();
        QCOMPARE(panel.size(), isNextStart ? size : QSize(300, 300));
        // Both messages are sent without a pause. The picture of the first photo must not replace
        // that of the second if it arrives late.
        for (const int photo : {0, 3}) // quickly across another photo
            Commander::the()->sendMouseHover(m_photos[photo], {500, 240});
        const QPoint middle = magnifier->rect().center();
        QVERIFY(isSeen(*magnifier, middle, {500, 240}));
        // 100 pixels to the right are 50 in the photo, and 60 down are 30. This is the 2:1 that
        // was set at the end of the first round.
        if (isNextStart) {
            QVERIFY(isSeen(*magnifier, middle + QPoint(100, 60), {550, 270}));
            continue;
        }
        for (const bool isRound : {true, false}) {
            // The frame of the square form reaches the left edge at a quarter of the height, while
            // the round form leaves that place free.
            Preferences::change([isRound](Preferences &preferences) { preferences.magRound = isRound; });
            // The colour of its frame.
            QCOMPARE(magnifier->grab().toImage().pixelColor(0, magnifier->height() / 4) == QColor(0xA4, 0xA4, 0xA4), !isRound);
        }
        Edits::mainLayer("Turn", [](OptionList &options) { options.set(Options::autorotate, 1); });
        // The photo is turned around the observed place: right in the magnifier is down in the
        // photo, and down is left. At 1:1, (100, 60) therefore leads to (500 - 60, 240 + 100).
        QVERIFY(isSeen(*magnifier, middle + QPoint(100, 60), {440, 340}));
        Commander::the()->undo();
        magnifier->decreaseZoom(); // never below 1:1
        // At 1:1, the offset of (100, 60) is simply added to (500, 240).
        QVERIFY(isSeen(*magnifier, middle + QPoint(100, 60), {600, 300}));
        QList<QPoint> places; // the magnifier follows the pointer
        for (const QPoint pointer : {QPoint(60, 80), QPoint(700, 90), QPoint(700, 500)}) {
            QTest::mouseMove(m_view->viewport(), pointer);
            // Counts different positions of the panel. Each of the three pointer positions must
            // give a new one.
            if (!places.contains(panel.pos()))
                places += panel.pos();
        }
        QCOMPARE(places.size(), 3);
        panel.hide();
        // Sent while the panel is hidden. When shown again, it must have the latest place and not
        // the one from before.
        Commander::the()->sendMouseHover(m_photos[3], {200, 440});
        panel.show();
        QVERIFY(isSeen(*magnifier, middle, {200, 440}));
        Commander::the()->sendMouseHover(m_photos[3], {500, 240});
        // Two steps of √2 each lead from 1:1 to 2:1.
        magnifier->increaseZoom();
        magnifier->increaseZoom();
        // Eight steps are more than the range allows, so the size must stop at its limits of 150
        // and 450.
        for (const auto &[change, side] : {std::pair(&CAntKillerView::decreaseSize, 150), {&CAntKillerView::increaseSize, 450}}) {
            for (int i = 0; i < 8; ++i)
                (magnifier->*change)();
            QCOMPARE(panel.size(), QSize(side, side));
        }
        // One step below the largest size, so the size to be restored is neither the initial one
        // nor a limit.
        magnifier->decreaseSize();
        // The middle is calculated again, because the magnifier has another size now.
        QVERIFY(isSeen(*magnifier, magnifier->rect().center() + QPoint(100, 60), {550, 270}));
        size = panel.size();
    }
    globals->settings.setValue("Magnifier/size", QSize(2000, 2000)); // stored by a version with other limits
    QWidget panel;
    CAntKillerView magnifier(&panel);
    // The stored size is limited to the largest allowed one. The magnifier resizes the widget it's
    // placed in, here a plain one instead of a CHudWidget.
    QCOMPARE(panel.size(), QSize(450, 450));
    // More steps than there are levels above the current one. The stored level must stop at the
    // highest.
    for (int i = 0; i < 10; ++i)
        magnifier.increaseZoom();
    QCOMPARE(globals->settings.value("Magnifier/zoomIdx"), ZoomLevels::highest);
}

// The class is declared in a source file and uses Q_OBJECT, so the output of moc has to be
// included after it.
GLINTMARK_TEST(ViewerTest)
#include "ViewerTest.moc"
