/*
 * Triggers the desk's actions on a catalog of three photos and checks what gets stored and what
 * the bars show. init() gives each test its own catalog, window and selection of all three photos,
 * and cleanup() waits for the last step before it takes them down. An action goes through the
 * shared Desk to a step of the shared Commander, and the result is read back with SQL, from the
 * settings of the edited photo, or from icons and texts. Steps can finish after trigger() has
 * returned, so stored results are polled with the QTRY_ macros, while a plain QCOMPARE demands
 * that the state is right at once.
 */
#include "Asset/PhotoCatalog.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "catalog/connections/BSqlQuery.h"
#include "core/settings/Preferences.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/Made.h"
#include "ui/SelectedPhotos.h"
#include "ui/desk/Desk.h"
#include "ui/desk/SortFields.h"
#include "ui/menus/QuickAdjustments.h"
#include "ui/style/Icons.h"
#include "ui/layers/CRegionManager.h"
#include "ui/toolbars/LayerChooser.h"
#include "ui/toolbars/RatingControls.h"
#include "ui/toolbars/SortControls.h"
#include "ui/toolbars/ThumbZoomBar.h"
#include "ui/toolbars/TopToolBar.h"
#include "ui/toolbars/ZoltriToolBar.h"
#include "ui/widgets/filter/FilterWidget.h"
#include "ui/widgets/panels/CFloatingTool.h"

#include <QLabel>
#include <QLineEdit>
#include <QMenu>
#include <QSignalSpy>
#include <QSlider>
#include <QToolButton>

/// The effects of actions on photos, and the states that they show.
class ToolBarsTest : public QObject
{
    Q_OBJECT

private slots:
    // The window has to exist before the actions are created with it, and the catalog before
    // photos can be added. The desk's actions have to be there before a test makes bars or
    // triggers anything.
    void init()
    {
        m_catalog = std::make_unique<PhotoCatalog>();
        m_window = std::make_unique<QWidget>();
        Desk::instance().actions.create(m_window.get());
        QList<AssetPtr<VersionAsset>> photos;
        // A photo is added first and then read back by the same name. The ids are kept in the
        // order of the names, so index 0 is a.jpg, the file that one test renames.
        for (const char *const name : {"a.jpg", "b.jpg", "c.jpg"}) {
            m_catalog->addPhoto(name);
            photos << m_catalog->readPhoto(name);
            m_photos << photos.last()->dbId();
        }
        // With all three selected, an action for the selection changes three rows, which is why
        // expected lists such as {4, 4, 4} have one value for each photo.
        select(photos);
    }
    // The shared objects outlive a single test unless they are destroyed here, and view mode,
    // cursor mode and undo steps would reach the next one. The catalog goes after the window, the
    // desk and the commander, because these work with its photos.
    void cleanup()
    {
        QTRY_VERIFY(!Commander::the()->isBusy()); // a step that is being written still needs the catalog
        m_window.reset();
        Desk::destroy();
        Commander::destroy();
        m_catalog.reset();
        // init() appends to this list, so without the clearing the second test would look at six
        // ids, three of them from a closed catalog.
        m_photos.clear();
    }
    void aLabelThatThePhotoHasIsTakenAway();
    void theOrderIsThereAtTheNextStart();
    void exposureStepsLeadBackToNothing();
    void keysAreForThePhotoThatIsTurnedTo();
    void theToolInUseIsCheckedEverywhere();
    void whatWouldDoNothingIsOff();
    void theBarShowsThePhoto();
    void barsHaveTheirTools();
    void eachActionIsAStep();
    void theFilterFollowsItsPanel();

private:
    // Looks the action up at each call, so no pointer from the table of an earlier test is kept.
    static QAction *action(ActionTable::Actions id) { return Desk::instance().actions[id]; }
    // Reads one column of the Version table for each photo, from the database and not from loaded
    // photos, so a match proves that the step was written. The column name is put into the SQL
    // text because only values can be bound. A photo without a row gives -1, which is none of the
    // values expected here.
    QList<int> marks(const char *kind) const
    {
        QList<int> marks;
        for (const DbID &photo : m_photos) {
            BSqlQuery query(photo.db, false);
            query.exec(QString("SELECT %1 FROM Version WHERE id = ?").arg(kind), {photo.id});
            marks << (query.next() ? query.value(0).toInt() : -1);
        }
        return marks;
    }
    QList<int> labels() const { return marks("label"); }

    std::unique_ptr<PhotoCatalog> m_catalog;
    std::unique_ptr<QWidget> m_window;
    QList<DbID> m_photos; ///< the first one is being edited
};

// A label action sets its label, or takes it away if the photo has it already: Blue gives 4, Red
// replaces it with 1, Red again gives 0, and undo brings back 1.
void ToolBarsTest::aLabelThatThePhotoHasIsTakenAway()
{
    RatingControls ratings(nullptr);
    connect(&Desk::instance().photo, &EditedPhoto::changed, &ratings, &RatingControls::showPhoto);
    action(ActionTable::BlueLabel)->trigger();
    QTRY_COMPARE(labels(), (QList<int>{4, 4, 4}));
    // The row alone isn't enough to wait for. The next label action depends on the label that the
    // edited photo has, so its loaded options must have caught up first.
    QTRY_COMPARE(Desk::instance().photo.settings()->mainLayer()->options->get(Options::label), 4);
    action(ActionTable::RedLabel)->trigger();
    QTRY_COMPARE(labels(), (QList<int>{1, 1, 1}));
    QTRY_COMPARE(Desk::instance().photo.settings()->mainLayer()->options->get(Options::label), 1);
    action(ActionTable::RedLabel)->trigger();
    QTRY_COMPARE(labels(), (QList<int>{0, 0, 0}));
    Commander::the()->undo();
    QTRY_COMPARE(labels(), (QList<int>{1, 1, 1}));

    using enum ActionTable::Actions;
    // Each mark is set on all three photos, so FlagAsReject has to give {2, 2, 2} in the tag
    // column. ClearFlag and NoStars follow a value other than 0, otherwise their 0 would prove
    // nothing.
    for (const auto &[id, kind, value] : {std::tuple(FlagAsPick, "tag", 1), {FlagAsReject, "tag", 2}, {ClearFlag, "tag", 0}, {ThreeStars, "rating", 3}, {NoStars, "rating", 0}}) {
        action(id)->trigger();
        QTRY_COMPARE(marks(kind), QList<int>(3, value));
    }

    // Text being typed is stored first, and typing can continue afterwards
    QLineEdit line(m_window.get());
    // A field in a hidden window can't have the focus. The poll below repeats the activation at
    // each try, since the focus can be lost again in between.
    m_window->show();
    // On the offscreen platform, messages take the focus.
    QTRY_VERIFY((m_window->activateWindow(), line.setFocus(), line.hasFocus()));
    QTest::keyClicks(&line, "Sea");
    // Created after the typing and just before the action, so it counts only the end of editing
    // that the action causes.
    const QSignalSpy stored(&line, &QLineEdit::editingFinished);
    action(TwoStars)->trigger();
    // Compared without waiting, because the text has to be stored within trigger() and not at some
    // later time.
    QCOMPARE(stored.size(), 1);
    QVERIFY(line.hasFocus());
}

// A second SortControls plays the next start: its constructor has to bring back the order that was
// stored while the first one was connected.
void ToolBarsTest::theOrderIsThereAtTheNextStart()
{
    ThumbFilter &browser = Desk::instance().browser;
    // The two turns differ in field and direction, so a value left over from the first turn can't
    // pass in the second. Field 12 is White Balance Mode and field 1 is Date, counted from 0 in
    // the chooser.
    for (const bool isDescending : {true, false}) {
        const SortControls now(m_window.get());
        browser.setSort1(isDescending ? 12 : 1);
        browser.setOrders(isDescending ? SortOrder::Descending : SortOrder::Ascending);
        const ThumbOrder chosen = browser.order();
        // Cuts the first controls off from the browser. Otherwise the changes below would reach
        // them and be stored over the chosen order.
        browser.disconnect(&now);
        // Moves the browser to another field and the opposite direction. If it kept the chosen
        // order, the comparison would succeed even with nothing restored.
        browser.setSort1(0);
        browser.setOrders(isDescending ? SortOrder::Ascending : SortOrder::Descending);
        const SortControls next(m_window.get());
        QVERIFY(browser.order() == chosen);
        QCOMPARE(next.chooser()->currentText() + (next.orderButton()->isChecked() ? " down" : ""), isDescending ? "White Balance Mode down" : "Date");
        // QIcon has no comparison operator, so both icons are drawn at 20 pixels and compared as
        // images.
        QCOMPARE(next.orderButton()->icon().pixmap(20).toImage(), quietIcon(isDescending ? "SortIn" : "SortOut").pixmap(20).toImage());
    }

    // The number of fields is one more than the last valid index, so the stored value names no
    // field and the controls have to fall back to the first one.
    globals->settings.setValue("/LastRun/SortMode", SortFields::all().size()); // stored by a later version
    QCOMPARE(SortControls(m_window.get()).chooser()->currentText(), "Name");

    // Both preferences get opposite values, {true, false} and then {false, true}, so actions that
    // were mixed up or left at a default would show.
    for (const bool isOn : {true, false}) {
        Preferences::change([isOn](Preferences &preferences) {
            preferences.multiView = isOn;
            preferences.lockZoom = !isOn;
        });
        // This table plays the next start: its actions have to take their checked state from the
        // preferences during create().
        ActionTable next;
        QWidget window;
        next.create(&window);
        QCOMPARE((QList{next[ActionTable::ToggleMultiView]->isChecked(), next[ActionTable::LockZoom]->isChecked()}), (QList{isOn, !isOn}));
    }
}

// A third of a stop is a step of 0.3335, so three of them give 1.0005. The way back has to end at
// exactly 0, or a photo without any visible change would still count as adjusted.
void ToolBarsTest::exposureStepsLeadBackToNothing()
{
    QObject owner;
    QuickAdjustments::connectActions(&owner);
    const auto exposure = [] { return Desk::instance().photo.options().get(Options::exposureval); };
    double expected = 0;
    for (int step = 0; step < 3; ++step) {
        action(ActionTable::AddThirdStop)->trigger();
        expected += 0.3335;
        // Waits for each step before the next one. The tolerance covers the rounding of binary
        // fractions when 0.3335 is added repeatedly.
        QTRY_VERIFY(qAbs(exposure() - expected) < 1e-9);
    }
    QCOMPARE(exposure(), 1.0005);
    for (int step = 0; step < 3; ++step) {
        action(ActionTable::SubtractThirdStop)->trigger();
        expected -= 0.3335;
        QTRY_VERIFY(qAbs(exposure() - expected) < 1e-9);
    }
    QVERIFY(exposure() == 0);
    // Three thirds up and two halves down leave 1.0005 - 1.0 = 0.0005, and this remainder has to
    // become 0. The steps are triggered without a wait between them, so none may get lost either.
    for (const auto &[id, times] : {std::pair(ActionTable::AddThirdStop, 3), {ActionTable::SubtractHalfStop, 2}})
        for (int step = 0; step < times; ++step)
            action(id)->trigger();
    // The exposure was 0 before these steps as well. Polling for 0 alone could succeed before the
    // first of them has run, so the commander has to be idle first.
    QTRY_VERIFY(!Commander::the()->isBusy());
    QTRY_VERIFY(exposure() == 0);

    Settings heals(false); // doesn't affect the exposure of the main layer
    heals.addLayer(SettingsLayer(OptionList(true), SettingsLayer::healID, 1));
    // The heal layer is made the current one, so the loop below shows that exposure steps go to
    // the main layer and leave the choice of the layer alone.
    heals.curLayer = SettingsLayer::healID;
    const AssetPtr<SettingsAsset> edited = Desk::instance().photo.version()->settingsAsset();
    edited->changeSettings(&heals);
    for (const double stops : {0.5, 1.0}) {
        action(ActionTable::AddHalfStop)->trigger();
        QTRY_COMPARE(edited->settings()->mainLayer()->options->get(Options::exposureval), stops);
        QCOMPARE(edited->settings()->curLayer, int(SettingsLayer::healID));
    }

    action(ActionTable::Rotate180)->trigger(); // applies to all selected photos
    for (const DbID &photo : std::as_const(m_photos)) {
        // Follows the version to its settings and reads the row for the rotation, where 2 means
        // two quarter turns. While there is no such row the result is -1, and the poll goes on.
        const auto turns = [&] {
            BSqlQuery query(photo.db, false);
            query.exec("SELECT N.value FROM Version V JOIN NewSettings N ON N.settingsID = V.settingID AND N.name = 'autorotate' WHERE V.id = ?", {photo.id});
            return query.next() ? query.value(0).toInt() : -1;
        };
        QTRY_COMPARE(turns(), 2);
    }
}

/// Although none of the photos is loaded yet.
void ToolBarsTest::keysAreForThePhotoThatIsTurnedTo()
{
    QObject owner;
    QuickAdjustments::connectActions(&owner);
    // Makes one photo of the selection the hot one and leaves the others selected. The index
    // refers to the selected list, and the change has to stand between beginChange() and
    // endChange().
    const auto turnTo = [this](int photo) {
        SelectionList &selection = Commander::the()->selection();
        selection.beginChange();
        selection.setHot(selection.selectedList()[photo].hid, true);
        selection.endChange();
    };
    // Turns and steps follow each other without a wait. Each step must go to the photo that is hot
    // when the action is triggered, not to the one that is hot when the step is carried out.
    for (const int photo : {1, 2, 1}) {
        turnTo(photo);
        action(ActionTable::AddTenthStop)->trigger();
    }
    QTRY_VERIFY(!Commander::the()->isBusy());
    for (const int photo : {0, 1, 2}) {
        turnTo(photo);
        Commander::the()->copySettings();
        // Reads the exposure by way of the clipboard and rounds it to whole tenths, so 0.2 becomes
        // 2. As long as the clipboard holds no settings the result is -1, which keeps the poll
        // going.
        const auto tenths = [] {
            const std::unique_ptr<Settings> copied = Commander::the()->copySettingsFromClipboard();
            return copied ? qRound(10 * copied->mainLayer()->options->get(Options::exposureval)) : -1;
        };
        // Photo 1 was turned to twice and has 2 tenths, photo 2 has 1, and photo 0 must have none
        // although it was the edited one at the start.
        QTRY_COMPARE(tenths(), photo == 0 ? 0 : photo == 1 ? 2 : 1);
    }
}

void ToolBarsTest::theToolInUseIsCheckedEverywhere()
{
    ZoltriToolBar bar(nullptr);
    // Collects the checked actions that carry data, which leaves out checked ones without it. The
    // ids come in ascending order, so expected lists must follow the order of the enumeration. An
    // entry of the table can be null and is passed over.
    const auto checked = [] {
        QList<int> ids;
        for (int id = 0; id < ActionTable::count; ++id) {
            if (const QAction *const action = Desk::instance().actions[id]; action && action->isChecked() && action->data().isValid())
                ids << id;
        }
        return ids;
    };
    action(ActionTable::CropMenu)->trigger();
    // The same tool has one action for the bar and one for the menu, and both must be checked
    // whichever was triggered.
    QCOMPARE(checked(), (QList<int>{ActionTable::Crop, ActionTable::CropMenu}));
    CursorModes &cursor = Desk::instance().cursor;
    QCOMPARE(cursor.cursorMode(), CursorModes::CropMode);
    action(ActionTable::GreyPointTool)->trigger(); // active for one click
    QCOMPARE(checked(), (QList<int>{ActionTable::GreyPointTool}));
    // Plays the end of the one click: the mode from before the grey point tool comes back, and
    // with it both crop actions.
    cursor.restoreCursorMode();
    QCOMPARE(checked(), (QList<int>{ActionTable::Crop, ActionTable::CropMenu}));
    QSignalSpy toggled(&cursor, &CursorModes::toolPanelToggled);
    // The tool is in use already, so this leaves the mode as it is and asks for its panel to be
    // shown or hidden.
    action(ActionTable::Crop)->trigger();
    QCOMPARE(toggled.size(), 1);
    QCOMPARE(checked(), (QList<int>{ActionTable::Crop, ActionTable::CropMenu}));
    // Two zoom steps double the size, so step n is 2^(n/2): -1 gives 70.7%, -10 gives 3.1% and 6
    // gives 800%, each rounded to a whole percent.
    QCOMPARE(ZoltriToolBar::zoomString(-1) + ZoltriToolBar::zoomString(-10) + ZoltriToolBar::zoomString(6), "71%3%800%");
}

void ToolBarsTest::whatWouldDoNothingIsOff()
{
    // The flags come in the order of the ids, so a position in the expected list belongs to the
    // same position in the call.
    const auto isOn = [](std::initializer_list<ActionTable::Actions> ids) {
        QList<bool> on;
        for (const ActionTable::Actions id : ids)
            on << action(id)->isEnabled();
        return on;
    };
    using enum ActionTable::Actions;
    // In Qt 6 a hidden action can't be enabled, so without this the checks below would see false
    // for the wrong reason.
    for (const ActionTable::Actions id : {FiveStarsMenu, PasteSettings, ZoomToFit, CropMenu})
        action(id)->setVisible(true); // visible, like after its command is connected
    QCOMPARE(isOn({FiveStarsMenu, PasteSettings, ZoomToFit, CropMenu}), (QList<bool>{true, true, true, true}));
    // Zooming and cropping need a picture in view and go off with thumbnails, while rating and
    // pasting work on the selection and stay on.
    Desk::instance().views.setViewMode(ViewModes::ThumbnailView);
    QCOMPARE(isOn({FiveStarsMenu, PasteSettings, ZoomToFit, CropMenu}), (QList<bool>{true, true, false, false}));
    Desk::instance().views.setViewMode(ViewModes::BrowseView);
    // Most commands are also disabled for a photo whose file is missing, with keys and buttons
    const std::initializer_list<ActionTable::Actions> edits{FlagAsPick, FlagAsPickMenu, FiveStars, RedLabel, AddHalfStop, Rotate180, ResetAllSettings, NewVersionFromCurrent},
        others{FiveStarsMenu, PasteSettings, CopySettings, ExportFiles};
    action(ApplyInitialSettings)->setVisible(true);
    for (const auto &group : {edits, others})
        for (const ActionTable::Actions id : group)
            action(id)->setVisible(true);
    const AssetPtr<ImageMasterAsset> master = Desk::instance().photo.version()->imageMaster();
    // The order of the turns matters: the first moves a.jpg to another name, and the second can
    // bring it back only because of that.
    for (const bool isThere : {false, true}) {
        QVERIFY(isThere ? QFile::rename(m_catalog->file("away"), m_catalog->file("a.jpg")) : QFile::rename(m_catalog->file("a.jpg"), m_catalog->file("away")));
        // Gives the hint again at each poll, because a single one could fall into a running check
        // and be lost.
        const auto isNoticed = [&] {
            master->fileExistsHint(isThere); // ignored while the master is checking the file
            return master->fileExists() == isThere;
        };
        QTRY_VERIFY(isNoticed());
        // The 8 here and the 4 below are the lengths of the two lists, and have to change along
        // with them.
        QTRY_COMPARE(isOn(edits), QList<bool>(8, isThere));
        // No wait is needed: once the edits have changed, an unwanted change of the others would
        // have happened too.
        QCOMPARE(isOn(others), QList<bool>(4, true));
    }
    CRegionManager::instance().addHealCloneLayer(); // this layer has no adjustments
    QTRY_COMPARE(isOn({ResetAllSettings, ApplyInitialSettings}), (QList<bool>{false, true}));
    SelectionList &selection = Commander::the()->selection();
    // Copied before the selection is emptied, so that the same records can be put back later.
    const SelectionList::Records photo = selection.selectedList();
    select({});
    QTRY_COMPARE(isOn({FiveStarsMenu, PasteSettings, CopySettings, ZoomToFit, CropMenu}), (QList<bool>{false, false, false, false, true}));
    selection.beginChange();
    selection.setList(photo); // isn't loaded yet
    selection.endChange();
    // Compared at once, before the photo can be loaded. Rating, pasting and copying need just the
    // selection, but there is no picture yet that could be fitted.
    QCOMPARE(isOn({FiveStarsMenu, PasteSettings, CopySettings, ZoomToFit, CropMenu}), (QList<bool>{true, true, true, false, true}));
}

void ToolBarsTest::theBarShowsThePhoto()
{
    const TopToolBar bar(m_window.get());
    const ZoltriToolBar tools(nullptr);
    auto *const layers = bar.findChild<LayerChooser *>();
    // The label button is recognized by its menu, which contains the action for the red label.
    QToolButton *label = nullptr;
    for (auto *const button : bar.findChildren<QToolButton *>())
        if (button->menu() && button->menu()->actions().contains(action(ActionTable::RedLabel)))
            label = button;
    QVERIFY(layers && label);
    using enum ActionTable::Actions;
    // Sums up the bar in one list: the texts of the lit stars and flags, then the number of the
    // label and the name of the layer. An action counts as lit if its icon looks like the lit
    // drawing. Two stars light both of the first two actions, and Clear Flag is lit while there is
    // no flag.
    const auto shown = [&] {
        QStringList all;
        for (const auto &[id, drawing] : {std::pair(OneStar, "star_on"), {TwoStars, "star_on"}, {ThreeStars, "star_on"}, {FlagAsPick, "action-pick-on"},
                                          {FlagAsReject, "action-reject-on"}, {ClearFlag, "action-pick-clear"}})
            if (action(id)->icon().pixmap(24).toImage() == drawnIcon(drawing).pixmap(24).toImage())
                all << action(id)->text();
        return all << QString::number(label->property("label").toInt()) << layers->currentText();
    };
    QCOMPARE(shown(), (QStringList{"Clear Flag", "0", "Main Layer"}));
    action(TwoStars)->trigger();
    action(FlagAsReject)->trigger();
    action(PurpleLabel)->trigger();
    QTRY_COMPARE(shown(), (QStringList{"1 Star", "2 Stars", "Flag as Reject", "5", "Main Layer"}));
    QCOMPARE(label->toolTip(), "Clear Label");
    QCOMPARE(action(TwoStars)->toolTip() + ", " + action(FiveStarsMenu)->toolTip(), "Rate 2 star(s), Rate 5 star(s)");
    label->click(); // removes the label
    // Follows the click without a wait, so the removal of the label and the new layer must both
    // arrive.
    CRegionManager::instance().addLayer();
    QTRY_COMPARE(shown(), (QStringList{"1 Star", "2 Stars", "Flag as Reject", "0", "Adjust Layer 1"}));
    action(FlagAsPick)->trigger();
    QTRY_COMPARE(shown(), (QStringList{"1 Star", "2 Stars", "Flag as Pick", "0", "Adjust Layer 1"}));
    for (const char *const expected : {"1", "0"}) { // selects the first label, then none again
        label->click();
        // The label is at index 3 only as long as two stars and one flag stand before it.
        QTRY_COMPARE(shown()[3], expected);
    }
    Desk::instance().cursor.setCursorMode(CursorModes::BrushRegionMode);
    // QComboBox emits activated() for a choice by the user and not for setCurrentIndex(), so the
    // test emits it itself. Index 0 is the main layer.
    emit layers->activated(0);
    QTRY_COMPARE(shown().last(), "Main Layer");
    QCOMPARE(Desk::instance().cursor.cursorMode(), CursorModes::PanMode); // the main layer can't have regions
    Desk::instance().views.setViewMode(ViewModes::ImageView);
    QCOMPARE((QList{action(ThumbnailView)->isChecked(), action(StandardView)->isChecked(), action(ImageView)->isChecked()}), (QList{false, false, true}));
    action(BrushRegion)->setVisible(true);
    CRegionManager::instance().addHealCloneLayer(); // the brush can't heal
    QTRY_COMPARE(shown().last(), "Heal/Clone Layer");
    QVERIFY(!action(BrushRegion)->isEnabled());
    // Looks the entry up by its text, since its index depends on the layers added before.
    emit layers->activated(layers->findText("Adjust Layer 1"));
    QTRY_COMPARE(shown().last(), "Adjust Layer 1");
    QVERIFY(action(BrushRegion)->isEnabled());
    select({});
    // Without a photo nothing is lit, not even Clear Flag, and only the label 0 and the default
    // layer remain.
    QTRY_COMPARE(shown(), (QStringList{"0", "Main Layer"}));
}

void ToolBarsTest::barsHaveTheirTools()
{
    using namespace TestSupport;
    QObject owner;
    QuickAdjustments::connectActions(&owner);
    TopToolBar top(m_window.get());
    ZoltriToolBar tools(m_window.get());
    ThumbZoomBar thumbs(m_window.get());
    thumbs.resize(300, 24);
    top.resize(1200, 40);
    tools.resize(800, 32);
    m_window->show();
    // In these texts, braces hold the entries of a chooser with a star before the current one, and
    // brackets hold a button, with "on" if it is checked. A slider is given as its value and its
    // range.
    QCOMPARE(shown(top), lines(R"(
        {*Name | Date | Rating | Label | Flag | Custom | Focal Length | Shutter Speed | F-Number | ISO | Flash | Metering Mode | White Balance Mode}
        [Sort Ascending or Descending]
        [Show Filter Tool]
        [0 Stars]
        [1 Star]
        [2 Stars]
        [3 Stars]
        [4 Stars]
        [5 Stars]
        [Red Label]
        [Flag as Pick]
        [Flag as Reject]
        [Clear Flag]
        [Rotate CCW]
        [Rotate CW]
        {*Main Layer})"));
    QCOMPARE(shown(tools), lines(R"(
        [Pan: on]
        [Click White]
        0, -10…6)"));
    QCOMPARE(shown(thumbs), (QStringList{"(picture)", "106, 106…300", "(picture)"}));
    // Measures how large a drawing is by counting the pixels with an alpha above 60, so faint
    // edges are left out. The index runs row by row: at a width of 20, pixel 45 is at x = 5, y =
    // 2.
    const auto ink = [&](int label) {
        const QImage picture = thumbs.findChildren<QLabel *>()[label]->pixmap().toImage();
        int drawn = 0;
        for (int i = 0; i < picture.width() * picture.height(); ++i)
            drawn += picture.pixelColor(i % picture.width(), i / picture.width()).alpha() > 60;
        return drawn;
    };
    for (const Qt::Orientation way : {Qt::Vertical, Qt::Horizontal}) { // the small bar is on the left, or at the bottom
        thumbs.setOrientation(way);
        // A horizontal bar has the smaller drawing first, and a vertical one must not, so the
        // pictures have to change places with the orientation.
        QCOMPARE(ink(0) < ink(1), way == Qt::Horizontal);
    }

    // The common button for all shapes selects the last one again
    using enum ActionTable::Actions;
    for (const ActionTable::Actions id : {CircleRegion, PolygonRegion, CurveRegion, BrushRegion, ToggleOneToOne, ToggleFit})
        action(id)->setVisible(true); // like after a picture was loaded
    CRegionManager::instance().addLayer();
    // The region tools need a layer other than the main one, so the new layer must have arrived
    // before they are triggered.
    QTRY_COMPARE(Desk::instance().photo.layer()->id, 1);
    const CursorModes &cursor = Desk::instance().cursor;
    action(CurveRegion)->trigger();
    QCOMPARE(cursor.cursorMode(), CursorModes::CurveRegionMode);
    // The first press leaves the curve tool for panning, and the second has to return to the curve
    // and not to the first shape of the list.
    QVERIFY(Answers::press(tools, "Region Cursors"));
    QCOMPARE(cursor.cursorMode(), CursorModes::PanMode);
    QVERIFY(Answers::press(tools, "Region Cursors"));
    QCOMPARE(cursor.cursorMode(), CursorModes::CurveRegionMode);

    // The zoom slider and the view follow each other
    const QSignalSpy chosen(&tools, &ZoltriToolBar::zoomChosen);
    tools.zoomRangeChanged(-7, 8);
    tools.zoomChanged(3);
    QCOMPARE(shown(tools), lines(R"(
        [Pan]
        [Click White]
        [Region Cursors: on]
        3, -7…8
        283%
        [Toggle 1:1]
        [Toggle Fit])"));
    // A zoom reported by the view moves the slider but must not be announced as chosen, or view
    // and slider would keep answering each other.
    QCOMPARE(chosen.size(), 0);
    tools.findChild<QSlider *>()->setValue(-2);
    QCOMPARE(chosen, (QList<QList<QVariant>>{{-2}}));
    // Takes a factor and not a step. 33% lies between the steps -4 (25%) and -3 (35%), so the text
    // must come from the factor itself.
    tools.showZoom(0.333);
    QVERIFY(shown(tools).contains("33%"));
    select({});
    QTRY_COMPARE(shown(tools).filter("%"), QStringList());
    QCOMPARE(shown(top).last(), "{*Main Layer} off");
}

/// Lists the name and the changes of each step.
void ToolBarsTest::eachActionIsAStep()
{
    const RatingControls ratings(nullptr);
    QObject owner;
    QuickAdjustments::connectActions(&owner);
    using enum ActionTable::Actions;
    QStringList steps;
    // The order of the ids counts, because each line lists only what differs from the state before
    // it. For example, metaDirty turns to 1 with the first rating and isn't mentioned again.
    for (const ActionTable::Actions id :
         {ThreeStars, NoStars, OneStarMenu, FiveStarsMenu, NoStarsMenu, YellowLabel, PurpleLabel, NoLabel, FlagAsPick, FlagAsReject, ClearFlag, FlagAsRejectMenu, FlagAsPickMenu,
          ClearFlagMenu, RotateLeft90, Rotate180, RotateRight90, RotateCcw, RotateCw, RotateCwMenu, RotateCcwMenu, Rotate0, AddTenthStop, AddHalfStop, SubtractTenthStop,
          SubtractHalfStop, AddThirdStop, NoExposure, Warmer, MoreTint, Cooler, LessTint, ResetWhiteBalance})
        steps += action(id)->text() + ": " + made([&] {
            Edits::beginStep(); // otherwise quick steps are merged
            action(id)->trigger();
        }).join(", ");
    // The rotation counts quarter turns to the left from 0 to 3. CCW adds one, so 3 becomes 0, and
    // CW takes one away, so 0 becomes 3 and then 2. The actions with a number of degrees set the
    // value whatever it was before.
    QCOMPARE(steps, TestSupport::lines(R"(
        3 Stars: Rating = 3 Star(s), metaDirty=1, rating=3
        0 Stars: Rating = 0 Star(s), rating=0
        1 Star: Rating = 1 Star(s), rating=1
        5 Stars: Rating = 5 Star(s), rating=5
        0 Stars: Rating = 0 Star(s), rating=0
        Yellow Label: Label = Yellow, label=2
        Purple Label: Label = Purple, label=5
        No Label: Label = None, label=0
        Flag as Pick: Flag as Pick, tag=1
        Flag as Reject: Flag as Reject, tag=2
        Clear Flag: Clear Flag, tag=0
        Flag as Reject: Flag as Reject, tag=2
        Flag as Pick: Flag as Pick, tag=1
        Clear Flag: Clear Flag, tag=0
        Rotate Left 90°: Rotate Left 90°, autorotate=1
        Rotate 180°: Rotate 180°, autorotate=2
        Rotate Right 90°: Rotate Right 90°, autorotate=3
        Rotate CCW: Rotate, autorotate=0
        Rotate CW: Rotate, autorotate=3
        Rotate CW: Rotate, autorotate=2
        Rotate CCW: Rotate, autorotate=3
        Rotate 0°: Rotate 0°, autorotate=0
        +1/10 Stop EV: +1/10 Stop EV, exposureval=0.1, hasSettings=1
        +1/2 Stop EV: +1/2 Stop EV, exposureval=0.6
        -1/10 Stop EV: -1/10 Stop EV, exposureval=0.5
        -1/2 Stop EV: -1/2 Stop EV, exposureval=0
        +1/3 Stop EV: +1/3 Stop EV, exposureval=0.3335
        Reset to 0 EV: Reset to 0 EV, exposureval=0
        +50 Temp: +50 Temp, kelvin=4951, tint=9, whiteauto=1, whitetype=6
        +1 Tint: +1 Tint, tint=8
        -50 Temp: -50 Temp, kelvin=5000
        -1 Tint: -1 Tint, tint=9
        Reset White Balance: Reset White Balance, tint=0, whitetype=8)"));
}

// Filter panel, button and browser share one filter: a press in the panel must reach the other two
// at once, and a change in the browser must come back to the panel.
void ToolBarsTest::theFilterFollowsItsPanel()
{
    using namespace TestSupport;
    const TopToolBar bar(m_window.get());
    m_window->show();
    const auto *const button = bar.findChild<QToolButton *>("Filter");
    auto *const panel = m_window->findChild<CFloatingTool *>();
    QVERIFY(button && panel && !panel->isVisible());
    action(ActionTable::FilterPanel)->trigger();
    QVERIFY(panel->isVisible());
    const FilterWidget &filter = *panel->findChild<FilterWidget *>();
    QCOMPARE(shown(filter), lines(R"(
        [ ] Rating
        {Equals | Less than or equals | *More than or equals}
        [No stars]
        [1 star]
        [2 stars]
        [3 stars]
        [4 stars]
        [5 stars]
        [ ] Label
        {*Equals | Does not equal}
        [No label]
        [Red]
        [Yellow]
        [Green]
        [Blue]
        [Purple]
        [ ] Flag
        {*Equals | Does not equal}
        [No flag]
        [Pick]
        [Reject]
        [ ] Always show selected versions
        [x] Require all of the conditions above (uncheck for 'any'))"));
    ThumbFilter &browser = Desk::instance().browser;
    // The condition that requires all is ticked from the start, but it filters nothing by itself.
    QVERIFY(!browser.order().filter.isOn());
    const QImage unlit = button->icon().pixmap(20).toImage();
    QCOMPARE(unlit, drawnIcon("filter").pixmap(20).toImage());
    // Draws the value buttons in the order of the panel: six ratings, six labels and three flags.
    const auto looks = [&] {
        QList<QImage> icons;
        for (const auto *const value : filter.findChildren<QToolButton *>())
            icons += value->icon().pixmap(20).toImage();
        return icons;
    };
    const QList<QImage> atFirst = looks();
    for (const char *const value : {"3 stars", "Green", "Blue"})
        QVERIFY(Answers::press(filter, value));
    QString lit;
    for (qsizetype i = 0; i < atFirst.size(); ++i)
        lit += looks()[i] == atFirst[i] ? '-' : '*';
    // One character for each button, in groups for rating, label and flag. 3 stars also lights 1
    // and 2, but not "No stars", and Blue is added to Green instead of replacing it.
    QCOMPARE(lit, "-***--" "---**-" "---");
    QCOMPARE(browser.order().filter, filter.filter());
    QVERIFY(browser.order().filter.isOn() && button->icon().pixmap(20).toImage() != unlit);
    // Rating and Label were never ticked by hand, so pressing one of their values has to switch
    // them on.
    QCOMPARE(button->toolTip(), "Filtering by Rating and Label");
    QVERIFY(Answers::press(filter, "Require all of the conditions above (uncheck for 'any')"));
    QCOMPARE(button->toolTip(), "Filtering by Rating or Label");
    browser.clearFilter(); // like the hint that is shown if all photos are hidden
    // The condition that requires all was unticked above, so with Rating and Label cleared no tick
    // at all may be left.
    QCOMPARE(shown(filter).filter("[x]"), QStringList());
    QCOMPARE(button->toolTip(), "Show Filter Tool");
    QTest::keyClick(panel, Qt::Key_Escape);
    QTRY_VERIFY(!button->isChecked() && !panel->isVisible());
}

GLINTMARK_TEST(ToolBarsTest)
#include "ToolBarsTest.moc"
