#include "ui/HotPhoto.h"
#include "ui/Made.h"

#include "Commands/settings/Edits.h"
#include "Pipe/redeye/RedeyeSpots.h"
#include "Regions/CBrushRegion.h"
#include "Regions/CircularSettingsRegion.h"
#include "settings/store/SettingsAsset.h"
#include "ui/crop/CropEdits.h"
#include "ui/dialogs/crop/CropSettings.h"
#include "ui/layers/CRegionManager.h"
#include "ui/layers/CRegionManagerView.h"
#include "ui/organize/PictureTools.h"
#include "ui/redeye/RedeyeItem.h"
#include "ui/viewer/ImageItem.h"
#include "ui/viewer/regions/RegionSurfaceItem.h"
#include "ui/widgets/fields/NumberSlider.h"
#include "ui/widgets/panels/CHudWidget.h"

#include <QCheckBox>
#include <QComboBox>
#include <QContextMenuEvent>
#include <QGraphicsView>
#include <QMainWindow>
#include <QSlider>
#include <QToolButton>
#include <QWheelEvent>

/// Regions that the user draws and changes with the mouse.
class RegionHandlesTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_photo = std::make_unique<HotPhoto>(QSize(400, 300));
        m_scene = std::make_unique<QGraphicsScene>();
        m_photo->version->imageMaster()->updateProperties();
        m_photoItem = new ImageItem(Commander::the()->hotPhoto());
        m_scene->addItem(m_photoItem);
        m_view = std::make_unique<QGraphicsView>(m_scene.get());
        m_view->setFrameStyle(QFrame::NoFrame);
        m_view->resize(400, 300);
        m_view->show();
        QVERIFY(QTest::qWaitForWindowExposed(m_view.get()));
    }
    void cleanup()
    {
        m_view.reset();
        m_scene.reset();
        m_photo.reset();
    }
    void drawsAndBendsAShape();
    void paintsAndErases();
    void movesACloneAndItsSource();
    void placesAreThoseOfTheShot();
    void cropsAndStraightens();

private:
    static CRegionManager &manager() { return CRegionManager::instance(); }
    template<class Kind> static const Kind *current() { return dynamic_cast<const Kind *>(manager().currentRegion()); }
    static QString step() { return Commander::the()->undoText(); }
    void takeUp(CursorModes::cursorModes tool, bool heals = false)
    {
        heals ? manager().addHealCloneLayer() : manager().addLayer();
        QTRY_COMPARE(manager().layerCount(), 2);
        Desk::instance().cursor.setCursorMode(tool);
    }
    void click(QPoint at) { QTest::mouseClick(m_view->viewport(), Qt::LeftButton, {}, at); }
    void move(QPointF to, Qt::MouseButtons held = {})
    {
        QMouseEvent move(QEvent::MouseMove, to, m_view->viewport()->mapToGlobal(to), Qt::NoButton, held, {});
        QApplication::sendEvent(m_view->viewport(), &move);
    }
    void drag(QPoint from, QPoint to)
    {
        QTest::mousePress(m_view->viewport(), Qt::LeftButton, {}, from);
        for (int i = 1; i <= 4; ++i)
            move(from + (to - from) * i / 4.0, Qt::LeftButton);
        QTest::mouseRelease(m_view->viewport(), Qt::LeftButton, {}, to);
    }

    std::unique_ptr<HotPhoto> m_photo;
    std::unique_ptr<QGraphicsScene> m_scene;
    ImageItem *m_photoItem = nullptr;
    std::unique_ptr<QGraphicsView> m_view;
};

void RegionHandlesTest::drawsAndBendsAShape()
{
    takeUp(CursorModes::PolygonRegionMode);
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
    click(square[0]); // closed: another click inside adds nothing
    click({150, 150});
    QTest::qWait(80);
    QCOMPARE(corners(), square);
    QCOMPARE(step(), "Add Point");

    const int steps = Commander::the()->index();
    QTest::mousePress(m_view->viewport(), Qt::LeftButton, {}, {200, 200});
    move({240, 200}, Qt::LeftButton);
    QTRY_COMPARE(corners()[2], QPoint(240, 200));
    m_photo->version->settingsAsset()->closeCurrentHistory(); // as the settings are written while the user rests
    move({250, 220}, Qt::LeftButton);
    QTest::mouseRelease(m_view->viewport(), Qt::LeftButton, {}, {250, 220});
    QTRY_COMPARE(corners()[2], QPoint(250, 220));
    drag({150, 100}, {150, 60});
    QTRY_COMPARE(corners(), (QList<QPoint>{{100, 100}, {150, 60}, {200, 100}, {250, 220}, {100, 200}}));
    drag({150, 150}, {160, 140});
    QTRY_COMPARE(corners()[0], QPoint(110, 90));
    QTRY_COMPARE(Commander::the()->index(), steps + 3);
    QCOMPARE(step(), "Move Region");
    for (int i = 0; i < 3; ++i)
        Commander::the()->undo();
    QTRY_COMPARE(corners(), square);
    QTest::mouseDClick(m_view->viewport(), Qt::LeftButton, {}, square[3]);
    QTRY_COMPARE(corners(), square.first(3));
    QTest::mouseDClick(m_view->viewport(), Qt::LeftButton, {}, square[0]);
    QTRY_COMPARE(CRegionManager::regionCount(manager().currentLayer()), 0);
}

void RegionHandlesTest::paintsAndErases()
{
    takeUp(CursorModes::BrushRegionMode);
    move({50, 50});
    QTRY_VERIFY(current<CBrushRegion>());
    drag({50, 50}, {150, 50});
    QTRY_COMPARE(current<CBrushRegion>()->strokes().size(), 1);
    QCOMPARE(current<CBrushRegion>()->strokes()[0].points, (QList<QPoint>{{50, 50}, {150, 50}}));
    QCOMPARE(step(), "Paint");
    CRegionManagerView panel(nullptr, &manager());
    const auto isMarked = [&](QPoint at) { return m_view->grab().toImage().pixelColor(at).green() < 200; };
    QVERIFY(isMarked({100, 60}) && !isMarked({100, 90}));
    auto *const showStrokes = panel.findChild<QCheckBox *>();
    for (const bool on : {false, true}) {
        showStrokes->setChecked(on);
        QCOMPARE(isMarked({100, 60}), on);
    }

    // The next stroke is of the brush that the panel shows
    const QList<NumberSlider *> numbers = panel.findChildren<NumberSlider *>();
    QCOMPARE(numbers.size(), 2);
    numbers[0]->slider()->setValue(30);
    numbers[1]->slider()->setValue(40);
    const auto press = [&](const char *name) {
        for (auto *const button : panel.findChildren<QToolButton *>())
            if (button->toolTip() == QLatin1String(name))
                button->click();
    };
    QWheelEvent wheel({50, 50}, m_view->viewport()->mapToGlobal(QPointF(50, 50)), {}, {0, 120}, Qt::NoButton, {}, Qt::NoScrollPhase, false);
    QApplication::sendEvent(m_view->viewport(), &wheel);
    QCOMPARE(numbers[0]->value(), 33);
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

    manager().setCurrentLayer(manager().currentLayer());
    QTRY_VERIFY(!manager().currentRegion());
    drag({50, 90}, {150, 90}); // the panel shows the brush that is in use
    QTRY_VERIFY(current<CBrushRegion>() && current<CBrushRegion>()->strokes().size() == 3);
}

void RegionHandlesTest::movesACloneAndItsSource()
{
    takeUp(CursorModes::CircleRegionMode, true);
    click({200, 150});
    QTRY_VERIFY(current<CircularCloneRegion>());
    const auto spot = [] { return *current<CircularCloneRegion>(); };
    const QPoint offset = spot().offset();
    drag({200, 150}, {150, 150});
    QTRY_COMPARE(spot().center, QPoint(150, 150));
    drag(QPoint(150, 150) + offset, QPoint(150, 150) + offset + QPoint(60, 20));
    QTRY_COMPARE(spot().offset(), offset + QPoint(60, 20));
    QCOMPARE(step(), "Move Clone Source");
    const int radius = spot().innerRadius() + 10;
    drag({160 - radius, 150}, {150 - radius, 150});
    QTRY_COMPARE(spot().innerRadius(), radius);
    QCOMPARE(step(), "Resize Circle");
    QWheelEvent wheel({150, 150}, m_view->viewport()->mapToGlobal(QPointF(150, 150)), {}, {0, 120}, Qt::NoButton, {}, Qt::NoScrollPhase, false);
    QApplication::sendEvent(m_view->viewport(), &wheel);
    QTRY_VERIFY(spot().innerRadius() > radius);

    // Its controls come by a right click, and go with whatever the user turns to
    QContextMenuEvent rightClick(QContextMenuEvent::Mouse, {150, 150}, m_view->viewport()->mapToGlobal(QPoint(150, 150)));
    QApplication::sendEvent(m_view->viewport(), &rightClick);
    const QPointer<CHudPopup> popup = m_view->findChild<CHudPopup *>();
    QVERIFY(popup && popup->isVisible());
    emit popup->findChild<QComboBox *>()->activated(ICloneRegion::Heal);
    QTRY_COMPARE(spot().compositionMode(), ICloneRegion::Heal);
    m_view->activateWindow();
    QTRY_VERIFY(!popup);
}

void RegionHandlesTest::placesAreThoseOfTheShot()
{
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
    const QPoint centre = current<CircularSettingsRegion>()->center, mirrored(400 - place.x(), place.y());
    const double moved = QLineF(centre, mirrored).length();
    QVERIFY(moved > 5 && moved < 60);
    drag(place, place + QPoint(-30, 0)); // its handles are where it was set
    QTRY_VERIFY(current<CircularSettingsRegion>()->center.x() > centre.x() + 20);

    new RedeyeItem(m_photoItem);
    click(place);
    QTRY_VERIFY(!m_photo->options().get(Options::redeyeTrack).isEmpty());
    const QList<RedeyeRect> eyes = RedeyeRect::read(m_photo->options().get(Options::redeyeTrack), {400, 300});
    QVERIFY(eyes.size() == 1 && QLineF(QPointF(eyes[0].x, eyes[0].y), centre).length() < 2);
}

void RegionHandlesTest::cropsAndStraightens()
{
    QMainWindow window;
    const PictureTools tools(&window);
    CursorModes &cursor = Desk::instance().cursor;
    cursor.setCursorMode(CursorModes::CropMode);
    m_photoItem->setActive(true);
    m_photoItem->viewportChanged({400, 300}, {});
    const auto crop = [](const std::function<void()> &gesture) {
        const QString step = made([&] {
            Edits::beginStep();
            gesture();
        }).first();
        const QRect rect = CropEdits::rect().toRect();
        return QString("%1: %2,%3 %4x%5").arg(step).arg(rect.x()).arg(rect.y()).arg(rect.width()).arg(rect.height());
    };
    const auto wheel = [&](int delta) {
        QWheelEvent turn({150, 100}, m_view->viewport()->mapToGlobal(QPointF(150, 100)), {}, {0, delta}, Qt::NoButton, {}, Qt::NoScrollPhase, false);
        QApplication::sendEvent(m_view->viewport(), &turn);
    };
    // Of three to two, as long as that is locked
    QCOMPARE(crop([&] { drag({50, 60}, {250, 160}); }), "Adjust crop: 50,60 200x133");
    QCOMPARE(crop([&] { drag({250, 193}, {280, 203}); }), "Adjust crop: 50,60 230x153");
    QCOMPARE(crop([&] { drag({150, 120}, {160, 100}); }), "Adjust crop: 60,40 230x153");
    QCOMPARE(crop([&] { drag({60, 100}, {30, 100}); }), "Adjust crop: 30,30 260x173");
    // What it leaves out is dark
    QTRY_VERIFY(m_photoItem->isReady());
    const QImage seen = m_view->grab().toImage();
    const auto green = [&](int x, int y) { return seen.pixelColor(x, y).green(); };
    QVERIFY(green(50, 50) > 100 && green(270, 180) > 100);
    for (const QPoint outside : {QPoint(15, 100), QPoint(150, 15), QPoint(310, 100), QPoint(150, 220)})
        QVERIFY(green(outside.x(), outside.y()) < 90);

    QCOMPARE(crop([&] { wheel(120); }), "Adjust crop: 5,13 310x207");
    QCOMPARE(crop([&] { click({390, 290}); }), "Fit Crop: 0,17 400x267");
    QCOMPARE(crop([] { CropEdits::choose({"small", 100, 80, 1, false}); }), "Select crop size: 150,110 100x80");
    QCOMPARE(crop([&] { click({300, 200}); }), "Adjust crop: 250,160 100x80"); // so many pixels are put there
    cursor.setCursorMode(CursorModes::PanMode);
    QTRY_COMPARE(m_photoItem->surface()->mapToParent(QPointF(250, 160)), QPointF(0, 0));
    QCOMPARE(m_photoItem->boundingRect(), QRectF(0, 0, 100, 80));

    // Marks keep their place in the photo
    manager().addLayer();
    QTRY_COMPARE(manager().layerCount(), 2);
    cursor.setCursorMode(CursorModes::CircleRegionMode);
    m_view->setSceneRect(0, 0, 400, 300);
    click({30, 20});
    QTRY_VERIFY(current<CircularSettingsRegion>());
    QCOMPARE(current<CircularSettingsRegion>()->center, QPoint(280, 180));
    made([&] { drag({30, 20}, {40, 50}); });
    QCOMPARE(current<CircularSettingsRegion>()->center, QPoint(290, 210));

    cursor.setCursorMode(CursorModes::StraightenMode);
    QCOMPARE(made([&] { drag({10, 10}, {90, 20}); }).first().left(21), "Straighten angle -7.1");
    QCOMPARE(qRound(10 * m_photo->options().get(Options::rotateangle)), -71);
}

GLINTMARK_TEST(RegionHandlesTest)
#include "RegionHandlesTest.moc"
