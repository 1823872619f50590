/*
 * Drives the layer manager, its tree model and the panel on an open photo, and compares the
 * outcome with expected undo steps, stored values and displayed rows. A change goes to the manager
 * directly or through a widget of the panel, and its effect may arrive later, so the tests poll
 * for it with QTRY macros or run the gesture through made, which reports the step and the values
 * it changed. The manager, the undo history and the desk are shared singletons, while the photo is
 * built anew before each test and each data row. Layers are named by position in calls such as
 * getLayer, but by id in tree() and in the stored values.
 */
#include "ui/HotPhoto.h"
#include "ui/Made.h"

#include "Commands/settings/Edits.h"
#include "Pipe/core/TileStack.h"
#include "Regions/CBrushRegion.h"
#include "Regions/CircularSettingsRegion.h"
#include "core/application/UserPrompt.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionDataModel.h"
#include "ui/layers/CRegionManager.h"
#include "ui/layers/CRegionManagerView.h"
#include "ui/layers/RegionMimeData.h"
#include "ui/layers/context/ILayerContextView.h"
#include "ui/widgets/ItemKeys.h"
#include "ui/widgets/fields/NumberSlider.h"

#include <QComboBox>
#include <QGraphicsView>
#include <QPushButton>
#include <QScrollArea>
#include <QSignalSpy>
#include <QSlider>
#include <QToolButton>
#include <QTreeView>

/// The layers panel, and its effects on the photo.
class LayersTest : public QObject
{
    Q_OBJECT

private slots:
    // Qt Test calls init before each test function and each data row, so every run starts with a
    // new photo that has just the main layer, id 0.
    void init() { m_photo = std::make_unique<HotPhoto>(QSize(64, 48)); }
    void cleanup() { m_photo.reset(); }
    void layersGetFreeNumbers();
    void layersAndRegionsAreDragged();
    void aSelectionRendersNothing();
    void healingLimitsACircle();
    void aWideFeatherIsShownWhole();
    void aDragIsOneStep();
    void theCurrentLayerStaysMarked();
    void thePanelChangesLayers();
    void deleteIsForWhatIsDrawn();
    void controlsShapeTheirRegion_data();
    void controlsShapeTheirRegion();

private:
    static CRegionManager &manager() { return CRegionManager::instance(); }
    /// Returns the layers from bottom to top, each with its regions.
    static QString tree()
    {
        QStringList layers;
        // Positions start at 0 with the main layer, and getLayer returns null past the last one,
        // which ends the loop. The ids printed here are independent of the positions: "0, 1, 3" is
        // a stack whose third layer has id 3.
        for (int position = 0; const SettingsLayer *layer = manager().getLayer(position); ++position) {
            QString text = QString::number(layer->id);
            for (const SettingsRegion *region : layer->regionsByPos())
                text += QString(" %1").arg(region->name());
            layers << text;
        }
        return layers.join(", ");
    }
    // Posts a new region to the current layer and polls until the layer holds one more. The id and
    // position must come from the layer before posting, and the count must be taken before it as
    // well, or the wait would have nothing to compare with. The checks return from this helper on
    // failure, not from the calling test.
    template<class Region> static void addRegion(const QString &name)
    {
        auto region = std::make_shared<Region>();
        const SettingsLayer *const layer = manager().currentLayer();
        region->id = layer->nextRegionID();
        region->position = layer->nextRegionPos();
        region->setName(name);
        const int count = CRegionManager::regionCount(layer);
        QVERIFY(manager().postRegionChange(layer, region, "New"));
        QTRY_COMPARE(CRegionManager::regionCount(manager().currentLayer()), count + 1);
    }

    std::unique_ptr<HotPhoto> m_photo;
};

void LayersTest::layersGetFreeNumbers()
{
    // Keeps the title of a warning instead of displaying it, so that the test can tell whether and
    // why an action was refused.
    struct Prompt : UserPrompt
    {
        void warn(const QString &title, const QString &) override { said = title; }
        QString said;
    } prompt;
    UserPrompt::set(&prompt);
    for (int i = 0; i < 3; ++i) {
        manager().addLayer();
        // The main layer already counts as one, so after the first pass (i = 0) there are 2
        // layers. Waiting in each pass keeps the next addLayer from working with an outdated
        // count.
        QTRY_COMPARE(manager().layerCount(), i + 2);
    }
    // Position 2 holds id 2 here, so a gap remains between ids 1 and 3 that a later layer can
    // fill.
    manager().deleteLayer(manager().getLayer(2));
    QTRY_COMPARE(tree(), "0, 1, 3");
    manager().addHealCloneLayer();
    // The heal and clone layer has the largest int as its fixed id and goes directly above the
    // main layer, whatever else exists. There can be one of them, hence canAddLayer(true) is false
    // afterwards.
    QTRY_COMPARE(tree(), "0, 2147483647, 1, 3");
    QVERIFY(!manager().canAddLayer(true));
    manager().addLayer();
    // The new layer takes the free id 2 but goes on top. The number in its name is not its id: it
    // is called Adjust Layer 4.
    QTRY_COMPARE(tree(), "0, 2147483647, 1, 3, 2");
    QCOMPARE(m_photo->lastStep(), "New Layer: Adjust Layer 4");
    Commander::the()->undo();
    QTRY_COMPARE(tree(), "0, 2147483647, 1, 3");

    // Starts with the four layers left after the undo and adds one at a time until the limit. No
    // warning may appear on the way, not even for the last layer that fits.
    while (manager().layerCount() < CRegionManager::mostLayers) {
        const int count = manager().layerCount();
        manager().addLayer();
        QTRY_COMPARE(manager().layerCount(), count + 1);
    }
    QVERIFY(prompt.said.isEmpty());
    const QString last = m_photo->lastStep();
    // One layer too many is refused at once, with a warning and without an undo step, so no
    // waiting is needed here. Duplicating must respect the same limit.
    manager().addLayer();
    QCOMPARE(prompt.said, "Too Many Layers");
    QCOMPARE(m_photo->lastStep(), last);
    manager().duplicateCurrentLayer();
    QCOMPARE(m_photo->lastStep(), last);
    // Built when the limit is already reached, so the buttons must get their state from the
    // manager at construction, not from a later change.
    const CRegionManagerView panel(nullptr, &manager());
    QStringList off;
    for (const auto *const button : panel.findChildren<QToolButton *>())
        if (!button->isEnabled())
            off << button->toolTip();
    QCOMPARE(off, (QStringList{"Add Layer", "Add Heal/Clone Layer"}));
    manager().deleteLayer(manager().getLayer(0)); // the main layer can't be deleted
    QCOMPARE(m_photo->lastStep(), last);
    // The prompt is a local object, so it has to be unregistered before it goes out of scope.
    UserPrompt::set(nullptr);
}

void LayersTest::layersAndRegionsAreDragged()
{
    for (int i = 0; i < 3; ++i) {
        manager().addLayer();
        QTRY_COMPARE(manager().layerCount(), i + 2);
    }
    // The layer added last is the current one, so the three regions go to the layer with id 3.
    for (const char *name : {"a", "b", "c"})
        addRegion<CircularSettingsRegion>(name);
    CRegionDataModel model(&manager());
    // No panel exists in this test, so the model has to be connected by hand. Without this, its
    // rows would not follow the drops and the indexes below would point to the wrong layers.
    connect(&manager(), &CRegionManager::changed, &model, &CRegionDataModel::follow);
    // Imitates a drag by packing the dragged rows into mime data and dropping them at a row of the
    // parent, where no parent means the list of layers. Returns whether the model accepted the
    // drop. A row of -1 means onto the parent itself, not between its children.
    const auto drop = [&](const QModelIndexList &dragged, int row, const QModelIndex &parent = {}) {
        const std::unique_ptr<QMimeData> data(model.mimeData(dragged));
        return model.dropMimeData(data.get(), Qt::MoveAction, row, 0, parent);
    };
    const auto region = [&](int row, int layer) { return model.index(row, 0, model.index(layer, 0)); };
    QCOMPARE(tree(), "0, 1, 2, 3 a b c");

    // Drop rows are counted while the dragged row is still in place: row 1 dropped at row 3 ends
    // at row 2, because the rows after it move up by one.
    QVERIFY(drop({model.index(1, 0)}, 3)); // between the last two
    QTRY_COMPARE(tree(), "0, 2, 1, 3 a b c");
    QVERIFY(drop({model.index(3, 0)}, 1));
    QTRY_COMPARE(tree(), "0, 3 a b c, 2, 1");
    // Region a is at row 0 of its layer. Dropped before row 2, it lands between b and c.
    QVERIFY(drop({region(0, 1)}, 2, model.index(1, 0)));
    QTRY_COMPARE(tree(), "0, 3 b a c, 2, 1");
    // Takes b and c, which are not neighbours, from rows 0 and 2 of one layer and drops them onto
    // another. They keep their order there.
    QVERIFY(drop({region(0, 1), region(2, 1)}, -1, model.index(2, 0)));
    QTRY_COMPARE(tree(), "0, 3 a, 2 b c, 1");
    QVERIFY(drop({region(0, 1)}, 1, model.index(2, 0)));
    QTRY_COMPARE(tree(), "0, 3, 2 b a c, 1");
    // A move between layers changes two of them but must be a single step, so one undo brings the
    // region back to its old layer.
    Commander::the()->undo();
    QTRY_COMPARE(tree(), "0, 3 a, 2 b c, 1");

    manager().addHealCloneLayer();
    QTRY_COMPARE(manager().layerCount(), 5);
    const auto takes = [&](const QModelIndex &row) { // the actions that are possible on a row
        QString gestures;
        // The order of these pairs sets the order of the words in the expected texts. The first
        // three end with a space, which is why a row without drop gives "rename check drag ".
        for (const auto &[flag, gesture] : {std::pair(Qt::ItemIsEditable, "rename "), {Qt::ItemIsUserCheckable, "check "}, {Qt::ItemIsDragEnabled, "drag "}, {Qt::ItemIsDropEnabled, "drop"}})
            gestures += model.flags(row).testFlag(flag) ? gesture : "";
        return gestures;
    };
    QCOMPARE(takes(model.index(0, 0)), "");
    // The rows are now the main layer, heal and clone, then the layers with ids 3, 2 and 1. The
    // heal and clone layer can't be dragged, as its place is fixed, but it takes regions.
    QCOMPARE(takes(model.index(1, 0)), "rename check drop");
    QCOMPARE(takes(model.index(2, 0)), "rename check drag drop");
    QCOMPARE(takes(region(0, 2)), "rename check drag ");
    // The invalid index stands for the space between layers. It has to accept drops, or layers
    // could not be reordered.
    QCOMPARE(takes({}), "drop");
    QVERIFY(!drop({model.index(4, 0)}, 0));                     // below the main layer
    QVERIFY(!drop({model.index(4, 0)}, 1));                     // below the layer for heal and clone
    QVERIFY(!drop({model.index(4, 0)}, -1, model.index(3, 0))); // onto a layer
    QVERIFY(!drop({region(0, 2)}, -1, model.index(1, 0)));      // a region that can't clone
}

void LayersTest::aSelectionRendersNothing()
{
    manager().addLayer();
    QTRY_COMPARE(manager().layerCount(), 2);
    const AssetPtr<TileStack> stack = m_photo->version->tileStack(0);
    // Lets the rendering caused by the new layer finish, so that it isn't counted as an effect of
    // the selection or the renaming.
    QTest::qWait(50);
    const int revision = stack->revision();
    manager().setCurrentLayer(manager().getLayer(0));
    QTRY_COMPARE(manager().currentLayer()->id, 0);
    manager().setLayerName(manager().getLayer(1), "Sky");
    QTRY_COMPARE(manager().getLayer(1)->name, "Sky");
    // A needless rendering could start late, so the revision is compared after a pause and not
    // right after the name arrives.
    QTest::qWait(50);
    QCOMPARE(stack->revision(), revision);
    // The counterpart to the check above: disabling the layer changes the picture and must raise
    // the revision, which shows that the counter does react.
    manager().setLayerEnabled(manager().getLayer(1), false);
    QTRY_VERIFY(stack->revision() > revision);
}

void LayersTest::healingLimitsACircle()
{
    CRegionManagerView panel(nullptr, &manager());
    manager().addHealCloneLayer();
    QTRY_COMPARE(manager().layerCount(), 2);
    addRegion<CircularCloneRegion>("spot");
    const auto circle = [] { return dynamic_cast<const CircularCloneRegion *>(manager().currentRegion()); };
    auto large = std::make_shared<CircularCloneRegion>(*circle());
    // Radii of 80 and 180 are fine for cloning but above what healing permits, so switching the
    // mode has to reduce them to 50 and 125.
    large->setRadii(80, 180);
    QVERIFY(manager().postRegionChange(manager().currentLayer(), large, "Large"));
    QTRY_COMPARE(circle()->innerRadius(), 80);
    const int steps = Commander::the()->index();

    auto *const mode = panel.findChild<QComboBox *>();
    QVERIFY(mode);
    // The list has no focus and must ignore the wheel, or scrolling the panel would change the
    // mode unnoticed. Strong focus covers tabbing and clicking, but not the wheel.
    TestSupport::turnWheel(mode, {5, 5}, {0, -120}); // only scrolls the panel
    QCOMPARE(mode->focusPolicy(), Qt::StrongFocus); // not by the wheel
    QCOMPARE(mode->currentIndex(), int(ICloneRegion::Clone));
    // Qt emits activated when a user chooses an entry, and not when the index is set by code, so
    // the signal is emitted directly.
    emit mode->activated(ICloneRegion::Heal);
    QTRY_COMPARE(circle()->compositionMode(), ICloneRegion::Heal);
    QVERIFY(TestSupport::shown(panel).contains("  [Swap Source] off")); // a heal region has no source
    // A name that was generated while the region cloned is displayed to match its present mode:
    // Clone becomes Heal and the number 3 stays.
    CircularCloneRegion made(*circle());
    made.setName("Circle Clone 3");
    QCOMPARE(CRegionManager::regionName(&made), "Circle Heal 3");
    QCOMPARE(circle()->innerRadius(), 50);
    QCOMPARE(circle()->outerRadius(), 125);
    QTest::qWait(50); // displaying the region doesn't edit it
    // The smaller radii must belong to the step that changed the mode. If the controls wrote back
    // what they display, there would be a second step and undoing would take two.
    QVERIFY(Commander::the()->index() <= steps + 1);
    QCOMPARE(m_photo->lastStep(), "Change mode to Heal ");
    // The copy is an adjustment layer for the same area
    QCOMPARE(::made([] { manager().duplicateCurrentLayer(); }), TestSupport::lines(R"(
        Duplicate Heal/Clone Layer
        1 -enabled=true
        1 -layerID=1
        1 -layerPos=2
        1 -name=Heal/Clone Layer Copy
        1 0 blendMode=0
        1 0 center=0,0
        1 0 enabled=True
        1 0 name=spot
        1 0 rad1=50
        1 0 rad2=125
        1 0 regionVersion=1
        1 0 regionid=0
        1 0 regionpos=0
        1 0 type=Circular)"));
}

/// The feather can be as wide as a large photo allows.
void LayersTest::aWideFeatherIsShownWhole()
{
    // Destroys the small photo first. Assigning alone would build the new photo while the old one
    // still exists, because the right side is evaluated before the old object is released.
    m_photo.reset();
    m_photo = std::make_unique<HotPhoto>(QSize(3000, 2000));
    CRegionManagerView panel(nullptr, &manager());
    manager().addLayer();
    QTRY_COMPARE(manager().layerCount(), 2);
    auto shape = std::make_shared<CPolygonRegion>();
    for (const QPoint corner : {QPoint(0, 0), {900, 0}, {900, 600}, {0, 600}})
        shape->addPoint(corner, -1);
    shape->setFeatherRadius(620);
    QVERIFY(manager().postRegionChange(manager().currentLayer(), shape, "New"));
    QTRY_VERIFY(manager().currentRegion());
    // The first two texts of the controls are the label and the number with its range. The range
    // has to grow with the photo: it ends at 1785 here, but at 400 for the 64×48 photo of the
    // other tests. With that limit, 620 would be cut off.
    QTRY_COMPARE(TestSupport::shown(*panel.findChild<ILayerContextView *>()).first(2), (QStringList{"Feather", "620, 2…1785"}));
}

void LayersTest::aDragIsOneStep()
{
    CRegionManagerView panel(nullptr, &manager());
    manager().addLayer();
    QTRY_COMPARE(manager().layerCount(), 2);
    auto *const opacity = panel.findChild<NumberSlider *>()->slider();
    const int steps = Commander::the()->index();
    // Moving the slider without holding it down is a complete edit and makes a step of its own.
    opacity->setSliderPosition(900); // like a key press
    for (const int thousandths : {705, 300}) {
        opacity->setSliderDown(true);
        // Each drag passes four positions, such as 708, 707, 706 and 705. Just the last one,
        // 0.705, may remain in the history.
        for (const int part : {3, 2, 1, 0})
            opacity->setSliderPosition(thousandths + part);
        opacity->setSliderDown(false);
    }
    const auto held = [] { return manager().currentLayer()->options->held(Options::layerOpacity); };
    QTRY_COMPARE(held(), 0.3);
    // Three steps: one for 900 and one for each drag, though the slider moved nine times.
    QCOMPARE(Commander::the()->index(), steps + 3);
    for (const double before : {0.705, 0.9}) {
        Commander::the()->undo();
        QTRY_COMPARE(held(), before);
    }
}

void LayersTest::theCurrentLayerStaysMarked()
{
    CRegionManagerView panel(nullptr, &manager());
    manager().addLayer();
    QTRY_COMPARE(manager().layerCount(), 2);
    auto *const tree = panel.findChild<QTreeView *>();
    tree->clearSelection(); // like a click below all layers
    // There is no waiting here, because the selection has to be back as soon as clearSelection
    // returns.
    QCOMPARE(tree->selectionModel()->selectedIndexes(), QModelIndexList{tree->currentIndex()});
    QCOMPARE(manager().currentLayer(), manager().getLayer(1));
}

void LayersTest::thePanelChangesLayers()
{
    CRegionManagerView panel(nullptr, &manager());
    auto *const tree = panel.findChild<QTreeView *>();
    // Lists the rows from top to bottom as displayed, with a star at the current one. Since
    // indexBelow skips the children of collapsed rows, this also checks that layers are expanded.
    // A row without a check state gets no "(off)".
    const auto shown = [&] {
        QStringList rows;
        for (QModelIndex row = tree->model()->index(0, 0); row.isValid(); row = tree->indexBelow(row)) {
            const QVariant isOn = row.data(Qt::CheckStateRole);
            rows << (row == tree->currentIndex() ? "*" : "") + row.data().toString() + (isOn.isValid() && isOn != Qt::Checked ? " (off)" : "");
        }
        return rows.join(", ");
    };
    // Finds the first row with this exact name, from the top and including regions. When two
    // layers have a Sun, this is the one in the lower layer. The index is invalid if there is
    // none.
    const auto row = [&](const char *name) { return tree->model()->match(tree->model()->index(0, 0), Qt::DisplayRole, QString(name), 1, Qt::MatchExactly | Qt::MatchRecursive).value(0); };
    // Returns a function instead of editing at once, so that made can run it. The row is looked up
    // when the function runs, as rows may have moved by then.
    const auto edit = [&](const char *name, const QVariant &value, int role) { return [=] { tree->model()->setData(row(name), value, role); }; };
    const auto press = [&](const char *button) {
        return [&panel, button] {
            for (auto *const one : panel.findChildren<QToolButton *>())
                if (one->toolTip() == QLatin1String(button))
                    one->click();
        };
    };
    const auto usable = [&] {
        QStringList names;
        for (const auto *const one : panel.findChildren<QToolButton *>())
            if (one->isEnabled())
                names << one->toolTip() + (one->isChecked() ? "!" : "");
        return names.join(", ");
    };
    using Made = QStringList;
    // Hides the global function of the same name and gives it the panel's text without the items 5
    // to 9, which are the five tools from Pan to Brush. The result has the name of the step first,
    // then the changed values.
    const auto made = [&](const std::function<void()> &gesture) {
        return ::made(gesture, [&] {
            const QStringList all = TestSupport::shown(panel);
            return (all.first(5) + all.mid(10)).join(u'\n'); // leaves out the tools, whose state doesn't change
        });
    };
    QCOMPARE(TestSupport::shown(panel), TestSupport::lines(R"(
        [Adjust]
        [Heal/Clone]
        [Duplicate] off
        [Invert Layer] off
        [Delete] off
        [Pan: on]
        [Circle]
        [Polygon]
        [Curve]
        [Brush]
        -* Main Layer
        Add Adjust or Heal/Clone layer to start.)"));
    QCOMPARE(made(press("Add Layer")), (Made{"New Layer: Adjust Layer 1", "-curLayer=1", "1 -enabled=true", "1 -layerID=1", "1 -layerPos=1", "1 -name=Adjust Layer 1"}));
    QCOMPARE(shown(), "Main Layer, *Adjust Layer 1");
    QCOMPARE(usable(), "Add Layer, Add Heal/Clone Layer, Duplicate, Invert Layer, Delete, Pan, Circle!, Polygon, Curve, Brush");

    // These get the region ids 0 and 1 in layer 1, so their values are stored under "1 0" and "1
    // 1".
    addRegion<CPolygonRegion>("shape");
    addRegion<CircularSettingsRegion>("spot");
    QCOMPARE(made(edit("spot", "Sun", Qt::EditRole)), (Made{"Change Region Name: spot", "1 1 name=Sun"}));
    // Ends with the region disabled on purpose. The later lists show it as off, and the copied
    // layer has to take over that state.
    for (const auto &[state, step, stored] : {std::tuple(Qt::Unchecked, "Disable Region: shape", "1 0 enabled=False"), {Qt::Checked, "Enable Region: shape", "1 0 enabled=True"},
                                              {Qt::Unchecked, "Disable Region: shape", "1 0 enabled=False"}})
        QCOMPARE(made(edit("shape", state, Qt::CheckStateRole)), (Made{step, stored}));
    QCOMPARE(made(press("Invert Layer")), (Made{"Invert Layer: 1", "1 invertRegions=1"}));
    QVERIFY(usable().contains("Invert Layer!"));

    // A copy contains everything of its layer, but has its own masks
    QCOMPARE(made(press("Duplicate")).first(), "Duplicate Adjust Layer 1");
    // Duplicating leaves the current region where it was: the star stays at the Sun of the
    // original layer.
    QCOMPARE(shown(), "Main Layer, Adjust Layer 1, shape (off), *Sun, Adjust Layer 1 Copy, shape (off), Sun");
    // Collects the values of one layer without their prefix, so that two layers can be compared
    // key by key. The prefix needs its trailing space, or "1 " would also match a layer 10.
    const auto valuesIn = [](const QString &layer) {
        QMap<QString, QString> values;
        for (const auto &[name, value] : storedValues().asKeyValueRange())
            if (name.startsWith(layer))
                values[name.mid(layer.size())] = value;
        return values;
    };
    QCOMPARE(changes(valuesIn("1 "), valuesIn("2 ")), (QStringList{"-layerID=2", "-layerPos=2", "-name=Adjust Layer 1 Copy"}));
    // Returns the cache id of the polygon in the layer. The cast to a reference throws if the
    // first region has another type, instead of giving a null pointer.
    const auto mask = [](int layer) { return dynamic_cast<const CShapeRegion &>(*CRegionManager::getRegion(manager().getLayer(layer), 0)).getCacheID(); };
    QVERIFY(mask(1) != mask(2));

    // Neither an empty name nor the same name may add a step, so the duplication is still the step
    // to undo.
    edit("Adjust Layer 1 Copy", "", Qt::EditRole)(); // an empty name isn't accepted
    edit("Sun", "Sun", Qt::EditRole)();
    QCOMPARE(Commander::the()->undoText(), "Duplicate Adjust Layer 1");
    QCOMPARE(made(edit("Adjust Layer 1 Copy", "Sky", Qt::EditRole)), (Made{"Change Layer Name: Adjust Layer 1 Copy", "2 -name=Sky"}));
    for (const auto &[state, step, stored] : {std::tuple(Qt::Unchecked, "Disable Layer: Sky", "2 -enabled=false"), {Qt::Checked, "Enable Layer: Sky", "2 -enabled=true"},
                                              {Qt::Unchecked, "Disable Layer: Sky", "2 -enabled=false"}})
        QCOMPARE(made(edit("Sky", state, Qt::CheckStateRole)), (Made{step, stored}));
    made([&] { tree->setCurrentIndex(row("Sky")); });
    QCOMPARE(shown(), "Main Layer, Adjust Layer 1, shape (off), Sun, *Sky (off), shape (off), Sun");
    // The layer stays disabled.
    QCOMPARE(made([&] { panel.findChild<NumberSlider *>()->slider()->setValue(500); }), (Made{"Layer Opacity", "2 layerOpacity=0.5"}));
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    // Edits a copy, because the region held by the layer must keep its old feather for the undo.
    // Posting the copy replaces the region with the same id.
    const std::shared_ptr<SettingsRegion> softer = CRegionManager::getRegion(manager().currentLayer(), 0)->duplicate();
    dynamic_cast<CShapeRegion &>(*softer).setFeatherRadius(77);
    // Enables the layer, so that the change is visible.
    QCOMPARE(made([&] { manager().postRegionChange(manager().currentLayer(), softer, "Softer"); }), (Made{"Softer", "2 -enabled=true", "2 0 feather=77"}));
    Commander::the()->undo();
    QVERIFY(areStepsDone());
    // With the disabled layer current, Invert Layer and Brush are not available.
    QCOMPARE(usable(), "Add Layer, Add Heal/Clone Layer, Duplicate, Delete, Pan, Circle!, Polygon, Curve");
    // Crop mode is set outside the panel, which must then clear the mark of its circle tool.
    Desk::instance().cursor.setCursorMode(CursorModes::CropMode);
    QCOMPARE(usable(), "Add Layer, Add Heal/Clone Layer, Duplicate, Delete, Pan, Circle, Polygon, Curve");
    // Pan is chosen last, yet the new layer below turns Curve on: adding a layer returns to the
    // region tool used before.
    for (const char *const tool : {"Curve", "Pan"})
        press(tool)();
    QCOMPARE(made(press("Add Heal/Clone Layer")).first(), "New Layer: Heal/Clone Layer");
    QCOMPARE(TestSupport::shown(panel), TestSupport::lines(R"(
        [Adjust]
        [Heal/Clone] off
        [Duplicate]
        [Invert Layer] off
        [Delete]
        [Pan]
        [Circle]
        [Polygon]
        [Curve: on]
        [Brush] off
        - Main Layer
        -* [x] Heal/Clone Layer
        - [x] Adjust Layer 1
          - [ ] shape
          - [x] Sun
        - [ ] Sky
          - [ ] shape
          - [x] Sun
        To adjust the photo, choose another layer.
        = Heal/Clone Layer
          Opacity
          100.0, 0…100
          1000, 0…1000)"));

    made([&] { tree->setCurrentIndex(row("Sun")); });
    // Deletes the Sun of Adjust Layer 1, the first match from the top. Its sibling becomes
    // current, not the layer.
    QCOMPARE(made(press("Delete")).first(), "Delete Region: Circular1");
    QCOMPARE(shown(), "Main Layer, Heal/Clone Layer, Adjust Layer 1, *shape (off), Sky (off), shape (off), Sun");
    tree->setCurrentIndex(row("Adjust Layer 1"));
    // Delete removes the current region if there is one, so the key has to wait until the layer
    // itself is current.
    QTRY_VERIFY(!manager().currentRegion());
    // The step names the position 2, above the heal and clone layer, although the id of this layer
    // is 1.
    QCOMPARE(made([&] { QTest::keyClick(tree, Qt::Key_Delete); }).first(), "Delete Layer: 2"); // instead of the photo
    QCOMPARE(shown(), "Main Layer, *Heal/Clone Layer, Sky (off), shape (off), Sun");
    made([&] { tree->setCurrentIndex(row("Sun")); });
    QVERIFY(made(press("Delete")).contains("2 -enabled=true")); // enables the layer, so that the change is visible
}

void LayersTest::deleteIsForWhatIsDrawn()
{
    manager().addLayer();
    QTRY_COMPARE(manager().layerCount(), 2);
    addRegion<CircularSettingsRegion>("Sun");
    QWidget window;
    Desk::instance().actions.create(&window);
    QAction *const remove = Desk::instance().actions[ActionTable::RemoveVersion];
    remove->setVisible(true);
    const QSignalSpy removed(remove, &QAction::triggered);
    new ItemKeys(&window);
    layersPages(&window).first().content->hide(); // as while another page of tools is shown
    QTreeView presets(&window);
    QGraphicsView picture(&window);
    picture.move(200, 0);
    window.show();
    QVERIFY(QTest::qWaitForWindowActive(&window));
    CursorModes &cursor = Desk::instance().cursor;
    // Clicks in the area, if one is given, and then moves the focus to the picture, so that the
    // last click and not the focus decides what Delete is for. The key goes to the window, as a
    // real one would. Returns the last step, which stays the same if nothing was deleted in the
    // layers.
    const auto pressDeleteAfterClickIn = [&](QAbstractScrollArea *area) {
        if (area)
            QTest::mouseClick(area->viewport(), Qt::LeftButton);
        picture.setFocus();
        remove->setEnabled(true); // as if a photo was selected
        QTest::keyClick(window.windowHandle(), Qt::Key_Delete);
        return m_photo->lastStep();
    };
    cursor.setCursorMode(CursorModes::CircleRegionMode);
    // After a click among the presets nothing may be deleted, so the last step is still the one
    // that added the region.
    QCOMPARE(pressDeleteAfterClickIn(&presets), "New");
    QCOMPARE(pressDeleteAfterClickIn(&picture), "Delete Region: Circular0");
    QTRY_VERIFY(!manager().currentRegion());
    // Without another click, Delete still belongs to the layers. With the region gone, the layer
    // is next.
    QCOMPARE(pressDeleteAfterClickIn(nullptr), "Delete Layer: 1");
    QTRY_COMPARE(manager().layerCount(), 1);
    cursor.setCursorMode(CursorModes::PanMode); // as the tool bar does then
    // Just the main layer is left, so the step stays the same. The photo must not be removed
    // instead, which the count of triggers confirms below.
    QCOMPARE(pressDeleteAfterClickIn(nullptr), "Delete Layer: 1");
    cursor.setCursorMode(CursorModes::CropMode);
    pressDeleteAfterClickIn(&picture);
    QCOMPARE(removed.size(), 0);
    QScrollArea panel(&window); // floats, and has been clicked
    panel.setWindowFlags(Qt::Tool);
    panel.show();
    // The comma expression asks for activation and focus again at each poll, since a window system
    // may not grant them at the first request.
    QTRY_VERIFY((panel.activateWindow(), panel.setFocus(), panel.hasFocus()));
    QTest::keyClick(panel.windowHandle(), Qt::Key_Delete);
    QCOMPARE(removed.size(), 0);
    panel.hide();
    QTRY_VERIFY((window.activateWindow(), window.isActiveWindow()));
    cursor.setCursorMode(CursorModes::PanMode);
    // A new click in the picture in pan mode, with nothing left to delete in the layers, gives the
    // key back to the photo: the action is triggered once.
    pressDeleteAfterClickIn(&picture);
    QCOMPARE(removed.size(), 1);
}

void LayersTest::controlsShapeTheirRegion_data()
{
    QTest::addColumn<QString>("kind");
    QTest::addColumn<QString>("text");
    QTest::addColumn<QStringList>("edits");
    // The region starts with radii 31 and 81: the feather is their difference, 50, and the size is
    // the diameter, 62. Setting the feather to 60 gives rad2 = 31 + 60 = 91. Setting the size to
    // 60 then gives rad1 = 30 and keeps the feather, so rad2 = 90.
    QTest::newRow("circle") << "Circular" << "Feather, 50, 2…400, 50, 2…400, Size, 62, 5…1000, 62, 5…1000, Blending, {*Additive | Subtractive}"
                             << QStringList{"Resize Feather, rad2=91", "Resize Circle, rad1=30, rad2=90", "Change Blending Mode, blendMode=1"};
    QTest::newRow("polygon") << "Polygon" << "Feather, 50, 2…400, 50, 2…400, Blending, {*Additive | Subtractive}"
                             << QStringList{"Resize Feather, feather=60", "Change Blending Mode, blendMode=1"};
    // Swapping moves the circle to its source and reverses the offset: from center 0,0 with offset
    // 50,50 to center 50,50 with offset -50,-50.
    QTest::newRow("cloned circle") << "CircleClone" << "Feather, 50, 2…400, 50, 2…400, Size, 62, 5…1000, 62, 5…1000, Mode, {*Clone | Heal}, [Swap Source]"
                             << QStringList{"Resize Feather, rad2=91", "Resize Circle, rad1=30, rad2=90",
                                            "Swap clone source with destination., center=50,50, cloneOffset=-50,-50", "Change mode to Heal , compositionMode=1"};
    QTest::newRow("cloned curve") << "BezierClone" << "Feather, 50, 2…400, 50, 2…400, [Swap Source]"
                             << QStringList{"Resize Feather, feather=60", "Swap clone source with destination., cloneOffset=-200,-200, pos=200,200"};
}

void LayersTest::controlsShapeTheirRegion()
{
    QFETCH(const QString, kind);
    QFETCH(const QString, text);
    QFETCH(const QStringList, edits);
    CRegionManagerView panel(nullptr, &manager());
    const std::shared_ptr<SettingsRegion> region = SettingsRegion::create(kind);
    // Cloning regions belong in the heal and clone layer and the others in an adjustment layer, so
    // the kind decides which one is added.
    region->clones() ? manager().addHealCloneLayer() : manager().addLayer();
    QTRY_COMPARE(manager().layerCount(), 2);
    if (auto *const circle = dynamic_cast<CircularSettingsRegion *>(region.get()))
        circle->setRadii(31, 81);
    else
        dynamic_cast<CShapeRegion &>(*region).setFeatherRadius(50);
    // The id differs from the position so that the stored values, which appear under "1 ", show
    // that they are filed by id.
    region->id = 1;
    region->position = 0;
    QVERIFY(manager().postRegionChange(manager().currentLayer(), region, "New"));
    QTRY_VERIFY(manager().currentRegion());
    QTRY_COMPARE(panel.findChildren<ILayerContextView *>().size(), 1); // the controls of the layer are gone
    const auto *const controls = panel.findChild<ILayerContextView *>();
    QCOMPARE(TestSupport::shown(*controls).join(", "), text);
    QStringList done;
    // Runs one gesture as a step of its own and adds the step's name and changed values to the
    // list. beginStep keeps it from merging with the previous edit. The prefix with layer and
    // region id is removed, because the layer's id depends on the kind of region.
    const auto note = [&](const std::function<void()> &gesture) {
        const QString layer = QString::number(manager().currentLayer()->id);
        done += made([&] {
            Edits::beginStep();
            gesture();
        }, [&] { return TestSupport::shown(*controls).join(", "); }).join(", ").remove(layer + " 1 ");
    };
    // The order of the loops is that of the expected edits: sliders, then buttons, then lists. The
    // circle's size edit relies on the feather having been set before it.
    for (const NumberSlider *const field : controls->findChildren<NumberSlider *>())
        note([&] { field->slider()->setValue(60); });
    for (QPushButton *const button : controls->findChildren<QPushButton *>())
        note([&] { button->click(); });
    for (QComboBox *const list : controls->findChildren<QComboBox *>())
        note([&] { emit list->activated(1); });
    QCOMPARE(done, edits);
    // Emitting the signal doesn't move a list by itself, so index 1 shows that the controls were
    // updated from the changed region.
    for (const QComboBox *const list : controls->findChildren<QComboBox *>())
        QCOMPARE(list->currentIndex(), 1);
    // Starts a new step first, so that choosing the current value again could not hide in the
    // previous one. The history must not grow.
    Edits::beginStep();
    const int steps = Commander::the()->index();
    for (QComboBox *const list : controls->findChildren<QComboBox *>())
        emit list->activated(1); // the current value
    QCOMPARE(Commander::the()->index(), steps);
    // A new region starts with the same size.
    if (const auto next = std::dynamic_pointer_cast<CircularSettingsRegion>(std::shared_ptr<SettingsRegion>(SettingsRegion::create(kind)))) {
        // The preferences hold the size after the last edit, 30 and 90, and not the 31 and 81 the
        // region began with. Polygons and curves don't get here, as the cast gives null for them.
        next->loadPrefs();
        QCOMPARE((QList{next->innerRadius(), next->outerRadius()}), (QList{30, 90}));
        if (const auto *const clone = dynamic_cast<const ICloneRegion *>(next.get()))
            QCOMPARE(clone->compositionMode(), ICloneRegion::Heal);
    }
}

// The moc file is included after this because the class with Q_OBJECT is declared in a source
// file, not in a header.
GLINTMARK_TEST(LayersTest)
#include "LayersTest.moc"
