#include "Asset/PhotoCatalog.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "support/Shown.h"
#include "ui/SelectedPhotos.h"
#include "ui/desk/Desk.h"

#include <QSignalSpy>

/// The objects that all windows share.
class DeskTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_catalog = std::make_unique<PhotoCatalog>(); }
    void cleanup()
    {
        Desk::destroy();
        Commander::destroy();
        m_catalog.reset();
    }
    void aToolLaidOverAnotherComesOff();
    void onePictureStandsAloneForAWhile();
    void panelsShowTheLayerThatIsEdited();
    void noTwoActionsShareAKey();

private:
    std::unique_ptr<PhotoCatalog> m_catalog;
};

void DeskTest::aToolLaidOverAnotherComesOff()
{
    CursorModes &cursor = Desk::instance().cursor;
    QStringList told;
    connect(&cursor, &CursorModes::toolEnabled, this, [&](int tool, bool on) { told << QString::number(on ? tool : -tool); });
    connect(&cursor, &CursorModes::toolPanelToggled, this, [&] { told << "toggled"; });
    cursor.setCursorMode(CursorModes::CropMode);
    cursor.setCursorMode(CursorModes::PanMode, true); // while a key is held
    cursor.setCursorMode(CursorModes::PanMode, true); // while a second key is held
    cursor.restoreCursorMode();
    QCOMPARE(cursor.cursorMode(), CursorModes::PanMode);
    cursor.restoreCursorMode();
    QCOMPARE(cursor.cursorMode(), CursorModes::CropMode);
    cursor.setCursorMode(CursorModes::CropMode);
    cursor.setCursorMode(CursorModes::BrushRegionMode);
    QCOMPARE(told.join(u' '), "3 toggled -3 10");
    // A tool that is selected while the key is held stays active
    cursor.setCursorMode(CursorModes::PanMode, true);
    cursor.setCursorMode(CursorModes::CropMode);
    cursor.restoreCursorMode();
    QCOMPARE(cursor.cursorMode(), CursorModes::CropMode);
    QCOMPARE(told.join(u' '), "3 toggled -3 10 -10 3");
    // One picker replaces the other
    cursor.setCursorMode(CursorModes::GreyPointMode, true);
    cursor.setCursorMode(CursorModes::BlackPointMode, true);
    QCOMPARE(cursor.cursorMode(), CursorModes::BlackPointMode);
    cursor.restoreCursorMode();
    QCOMPARE(cursor.cursorMode(), CursorModes::CropMode);
    QCOMPARE(told.join(u' '), "3 toggled -3 10 -10 3");
    for (int i = 0; i < 2; ++i) // the same key closes the tool's panel
        cursor.setCursorMode(CursorModes::RedeyeMode);
    QCOMPARE(told.mid(6).join(u' '), "-3 4 toggled");
}

void DeskTest::onePictureStandsAloneForAWhile()
{
    ViewModes views;
    const QSignalSpy told(&views, &ViewModes::panesChanged);
    const auto shown = [&] { // tool box, thumbnails, picture and tools
        QString panes;
        for (const auto &[pane, letter] : {std::pair(ViewModes::ToolBoxPane, 'b'), {ViewModes::ThumbnailPane, 't'}, {ViewModes::ImagePane, 'p'}, {ViewModes::ToolsPane, 's'}})
            panes += views.shows(pane) ? QChar(letter) : QChar('-');
        return panes + QString::number(told.size());
    };
    QCOMPARE(shown(), "btps0");
    QVERIFY(!views.clearImageOnlyMode());
    views.setViewMode(ViewModes::ThumbnailView);
    QCOMPARE(shown(), "bt-s1");
    views.showPane(ViewModes::ToolsPane, false);
    views.showPane(ViewModes::ToolsPane, false);
    QCOMPARE(shown(), "bt--2");
    views.setImageOnlyMode();
    QCOMPARE(shown(), "b-p-3");
    QVERIFY(views.clearImageOnlyMode());
    QCOMPARE(shown(), "bt--4");
    views.setImageOnlyMode();
    views.setViewMode(ViewModes::ImageView); // selected by the user
    QVERIFY(!views.clearImageOnlyMode());
}

void DeskTest::panelsShowTheLayerThatIsEdited()
{
    m_catalog->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> photo = PhotoCatalog::addVersion(m_catalog->master("a.jpg"));
    const EditedPhoto &shown = Desk::instance().photo;
    QSignalSpy changed(&shown, &EditedPhoto::changed);
    select({photo});
    QVERIFY(shown.hasFile() && !shown.isRaw());
    QVERIFY(Edits::layer("Exposure", [](OptionList &options) {
        options.setDouble("exposureval", 0, 2);
        options.setInt("kelvin", 0, 6000);
    }));
    QTRY_COMPARE(shown.options().getDouble("exposureval"), 2.0);

    Settings layer(false);
    layer.addLayer(SettingsLayer(OptionList(true), 1));
    layer.curLayer = 1;
    Commander::the()->push(new SettingsChangedCmd({photo->dbId()}, layer, "Add Layer"));
    QTRY_COMPARE(shown.layer()->id, 1);
    QCOMPARE(shown.options().getDouble("exposureval"), 0.0); // the layer doesn't change the exposure yet
    const int kelvin = shown.options().getInt("kelvin"); // the value of the main layer
    QVERIFY(kelvin != 5000 && kelvin == shown.settings()->mainLayer()->options->getInt("kelvin"));
    const qsizetype before = changed.size();
    select({});
    QVERIFY(!shown.version() && !shown.layer() && changed.size() > before);
}

void DeskTest::noTwoActionsShareAKey()
{
    QWidget window;
    ActionTable &actions = Desk::instance().actions;
    actions.create(&window);
    QHash<QKeySequence, int> owners;
    for (int id = 0; id < ActionTable::count; ++id) {
        if (!actions[id] || actions[id]->shortcut().isEmpty())
            continue;
        QVERIFY2(!owners.contains(actions[id]->shortcut()), qPrintable(actions[id]->text() + " and " + actions[owners.value(actions[id]->shortcut())]->text()));
        owners.insert(actions[id]->shortcut(), id);
    }
    QVERIFY(owners.size() > 70);

    QStringList tips; // texts that contain more than the action's name
    for (int id = 0; id < ActionTable::count; ++id)
        if (actions[id] && actions[id]->toolTip() != QAction(actions[id]->text()).toolTip())
            tips += actions[id]->text() + ": " + actions[id]->toolTip();
    QCOMPARE(tips, TestSupport::lines(R"(
        Straightening: Straightening. Draw a line along the horizon or an upright edge.
        Quick Import of Selected Files: Import selected files using the last import settings.
        Glintmark 2 Learning Center: Online resource to learn about RAW Workflow and how to get the most out of your digital images with Glintmark.
        Black Point Tool: Black Point tool. Click the image to set the black point.
        Grey Point Tool: Grey Point tool. Click the image to set the grey point.
        White Point Tool: White Point tool. Click the image to set the white point.)"));
}

GLINTMARK_TEST(DeskTest)
#include "DeskTest.moc"
