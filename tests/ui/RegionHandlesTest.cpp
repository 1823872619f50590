#include "ui/HotPhoto.h"

#include "Commands/settings/Edits.h"
#include "Pipe/redeye/RedeyeSpots.h"
#include "Regions/CBrushRegion.h"
#include "Regions/CircularSettingsRegion.h"
#include "settings/store/SettingsAsset.h"
#include "ui/layers/CRegionManager.h"
#include "ui/redeye/RedeyeItem.h"
#include "ui/viewer/ImageItem.h"
#include "ui/widgets/panels/CHudWidget.h"

#include <QComboBox>
#include <QContextMenuEvent>
#include <QGraphicsView>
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
    CBrushRegion::setPaintMode(CBrushRegion::Eraser);
    drag({50, 50}, {60, 50});
    QTRY_COMPARE(current<CBrushRegion>()->strokes().size(), 2);
    CBrushRegion::setPaintMode(CBrushRegion::Normal);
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
    drag({150 - spot().innerRadius(), 150}, {150 - spot().innerRadius() - 10, 150});
    QTRY_COMPARE(step(), "Resize Circle");
    const int radius = spot().innerRadius();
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

GLINTMARK_TEST(RegionHandlesTest)
#include "RegionHandlesTest.moc"
