/*
 * Shows the layers panel: a tree of layers and regions, buttons for edits and drawing tools, and a
 * box with the controls of whatever is selected. Clicks ask the manager or the desk's cursor for a
 * change, and the answer comes back by signal: changed() leads to updateControls(), and
 * cursorModeChanged() to changeCursorMode(). Both end in updateContextBox(), because the box
 * depends on the selection and on the tool. While the code itself sets the tree's selection, the
 * signals of the selection model are blocked, or a refresh would look like a choice by the user.
 */
#include "ui/layers/CRegionManagerView.h"

#include "Regions/CBrushRegion.h"
#include "core/settings/Preferences.h"
#include "frame/WheelScrolls.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionDataModel.h"
#include "ui/layers/CRegionManager.h"
#include "ui/layers/context/ILayerContextView.h"
#include "ui/layers/context/LayerContextViewFactory.h"
#include "ui/style/Icons.h"

#include <QButtonGroup>
#include <QGroupBox>
#include <QHBoxLayout>
#include <QKeyEvent>
#include <QLabel>
#include <QSignalBlocker>
#include <QToolButton>
#include <QTreeView>

QList<ToolPage> layersPages(QWidget *parent)
{
    auto *const panel = new CRegionManagerView(parent, &CRegionManager::instance());
    panel->setWindowTitle(CRegionManagerView::tr("Layers"));
    return {{QStringLiteral("Adjust"), 3, panel}};
}

static QLabel *hint(const QString &text)
{
    auto *const label = new QLabel(text);
    label->setAlignment(Qt::AlignCenter);
    label->setWordWrap(true);
    return label;
}

QLabel *CRegionManagerView::makeOtherLayerHint() { return hint(tr("To adjust the photo, choose another layer.")); }

CRegionManagerView::CRegionManagerView(QWidget *parent, CRegionManager *manager)
    : QWidget(parent)
    , m_manager(manager)
    , m_model(new CRegionDataModel(manager, this))
    , m_modes(new QButtonGroup(this))
    , m_tree(new QTreeView)
    , m_contextBox(new QGroupBox)
    , m_healHint(makeOtherLayerHint())
    , m_help(hint(tr("Add Adjust or Heal/Clone layer to start.")))
{
    setObjectName(QStringLiteral("RegionManager"));
    auto *const tools = new QHBoxLayout;
    tools->setSpacing(2);
    // Makes a button, appends it to the row and connects it. Buttons therefore appear in the order
    // of the calls, with the stretch between them pushing the later ones to the right.
    const auto addTool = [&](const QString &drawing, const QString &toolTip, auto action, const QString &text = {}) {
        auto *const button = new QToolButton;
        button->setIcon(drawnIcon(drawing));
        button->setIconSize({18, 18});
        button->setAutoRaise(true);
        button->setToolTip(toolTip);
        if (!text.isEmpty()) {
            button->setText(text);
            button->setToolButtonStyle(Qt::ToolButtonTextBesideIcon);
        }
        tools->addWidget(button);
        connect(button, &QToolButton::clicked, this, action);
        return button;
    };
    m_addLayer = addTool(QStringLiteral("addButtonMuted"), tr("Add Layer"), &CRegionManagerView::addLayer, tr("Adjust"));
    m_healClone = addTool(QStringLiteral("addButtonMuted"), tr("Add Heal/Clone Layer"), &CRegionManagerView::addHealCloneLayer, tr("Heal/Clone"));
    tools->addStretch();
    m_duplicate = addTool(QStringLiteral("duplicateLayerButton"), tr("Duplicate"), &CRegionManagerView::duplicateLayer);
    m_invert = addTool(QStringLiteral("region-invert-off"), tr("Invert Layer"), &CRegionManagerView::invertLayer);
    // A click toggles the button by itself, before the edit is made. updateControls() then sets it
    // from the layer's options, which have the last word.
    m_invert->setCheckable(true);
    m_delete = addTool(QStringLiteral("Delete-Layer"), tr("Delete"), &CRegionManagerView::deleteSelected);

    auto *const modes = new QHBoxLayout;
    modes->setSpacing(2);
    modes->addStretch();
    const auto addMode = [&](CursorModes::cursorModes mode, const QString &drawing, const QString &name) {
        auto *const button = new QToolButton;
        button->setIcon(drawnIcon(drawing));
        button->setIconSize({24, 24});
        button->setAutoRaise(true);
        button->setCheckable(true);
        button->setToolTip(name);
        // The mode serves as the button's ID, so idClicked() hands it back directly and
        // button(mode) finds the button again.
        m_modes->addButton(button, mode);
        modes->addWidget(button);
    };
    addMode(CursorModes::PanMode, QStringLiteral("pan"), tr("Pan"));
    addMode(CursorModes::CircleRegionMode, QStringLiteral("region-circle"), tr("Circle"));
    addMode(CursorModes::PolygonRegionMode, QStringLiteral("region-polygon"), tr("Polygon"));
    addMode(CursorModes::CurveRegionMode, QStringLiteral("region-curve"), tr("Curve"));
    addMode(CursorModes::BrushRegionMode, QStringLiteral("region-brush-toolbar"), tr("Brush"));
    modes->addStretch();

    m_tree->setObjectName(QStringLiteral("Layers")); // for ItemKeys
    m_tree->setModel(m_model);
    m_tree->setHeaderHidden(true);
    m_tree->setAlternatingRowColors(Preferences::current()->altRowColor);
    m_tree->setEditTriggers(QAbstractItemView::DoubleClicked | QAbstractItemView::EditKeyPressed);
    // Drags stay within the tree and are moves, the one action that the model supports.
    m_tree->setDragDropMode(QAbstractItemView::InternalMove);
    m_tree->setDropIndicatorShown(true);
    m_tree->setMinimumHeight(48); // a panel pinned for the main layer has no room for more above the brush
    m_tree->expandAll();

    m_contextBox->setLayout(new QVBoxLayout);
    m_contextBox->layout()->setContentsMargins(4, 4, 4, 4);
    m_contextBox->hide();

    auto *const layout = new QVBoxLayout(this);
    layout->setContentsMargins(5, 5, 5, 5);
    layout->addLayout(tools);
    layout->addLayout(modes);
    layout->addWidget(m_tree, 1);
    layout->addWidget(m_healHint); // below the tree, which must not move when it is clicked
    layout->addWidget(m_contextBox);
    layout->addWidget(m_help);

    connect(m_modes, &QButtonGroup::idClicked, this, [this](int mode) { setRegionMode(CursorModes::cursorModes(mode)); });
    connect(&Desk::instance().cursor, &CursorModes::cursorModeChanged, this, &CRegionManagerView::changeCursorMode);
    // The argument holds only what was newly selected, so it is empty when the user merely clears
    // the selection. The panel always works on a current layer, so the tree's selection is then
    // restored from the manager.
    connect(m_tree->selectionModel(), &QItemSelectionModel::selectionChanged, this, [this](const QItemSelection &selected) {
        if (selected.isEmpty())
            updateTreeSelection(); // a click on the empty area changes nothing
        else
            selectCurrent(selected.indexes().value(0));
    });
    m_manager->addView(this);
    // The signals connected above only report later changes, so the present tool and layers are
    // fetched once here. The buttons and the model must exist by now.
    changeCursorMode(Desk::instance().cursor.cursorMode());
    updateControls();
}

void CRegionManagerView::addLayer()
{
    m_manager->addLayer();
    // Returns to the region tool used last, so that the user can draw on the new layer at once,
    // even if another tool was active.
    setRegionMode(m_regionMode);
}

void CRegionManagerView::addHealCloneLayer()
{
    m_manager->addHealCloneLayer();
    // Heal/clone layers have no brush
    setRegionMode(m_regionMode == CursorModes::BrushRegionMode ? CursorModes::CircleRegionMode : m_regionMode);
}

void CRegionManagerView::duplicateLayer() { m_manager->duplicateCurrentLayer(); }

void CRegionManagerView::invertLayer() { m_manager->invertCurrentLayer(); }

void CRegionManagerView::deleteSelected()
{
    // A selected region goes first; the layer is deleted only when none of its regions is
    // selected.
    if (const SettingsRegion *region = m_manager->currentRegion())
        m_manager->deleteRegion(region);
    else
        m_manager->deleteLayer(m_manager->currentLayer());
}

/// ItemKeys sends Delete here, also from the photo while the user draws regions.
void CRegionManagerView::keyPressEvent(QKeyEvent *event)
{
    // Delete goes through the button, and click() does nothing while it is disabled, so the key
    // obeys the same rule as the mouse: the main layer stays. Repeats are swallowed, or holding
    // the key would delete one item after another.
    if (event->key() != Qt::Key_Delete)
        QWidget::keyPressEvent(event);
    else if (!event->isAutoRepeat())
        m_delete->click();
}

void CRegionManagerView::setRegionMode(CursorModes::cursorModes mode)
{
    // Doesn't touch the buttons: the cursor reports the new mode, and changeCursorMode() checks
    // the right one.
    if (mode != Desk::instance().cursor.cursorMode())
        Desk::instance().cursor.setCursorMode(mode);
}

/// Checks the button of the current tool. If the tool has no button here, unchecks all.
void CRegionManagerView::changeCursorMode(CursorModes::cursorModes mode)
{
    // Remembers only region tools, so panning in between doesn't change what addLayer() returns
    // to.
    if (CursorModes::isRegionMode(mode))
        m_regionMode = mode;
    QAbstractButton *const button = m_modes->button(mode);
    // An exclusive group refuses to uncheck its checked button, so it must stop being exclusive
    // before the last branch can clear it.
    m_modes->setExclusive(button != nullptr);
    if (button)
        button->setChecked(true);
    else if (QAbstractButton *before = m_modes->checkedButton())
        before->setChecked(false);
    // Choosing the brush on an empty layer brings up the controls of a new brush, so the tool
    // matters to the box too.
    updateContextBox();
}

void CRegionManagerView::selectCurrent(const QModelIndex &index)
{
    // Selecting a region also makes its layer the current one. For a layer's row,
    // setCurrentLayer() is called without a region, so none stays selected.
    if (const SettingsRegion *region = CRegionDataModel::region(index, m_manager))
        m_manager->setCurrentRegion(region);
    else
        m_manager->setCurrentLayer(CRegionDataModel::layer(index, m_manager));
}

void CRegionManagerView::updateTreeSelection()
{
    const QModelIndex current = m_model->createModelIndex(m_manager->currentLayer(), m_manager->currentRegion());
    const QSignalBlocker blocker(m_tree->selectionModel()); // selectCurrent() is only for selections by the user
    // Compared before the selection is set, as afterwards both would be equal. Scrolling only on a
    // real change leaves the tree where the user scrolled it while edits refresh the panel.
    const bool isOther = m_tree->currentIndex() != current;
    m_tree->selectionModel()->setCurrentIndex(current, QItemSelectionModel::ClearAndSelect);
    if (isOther)
        m_tree->scrollTo(current);
    // The blocked signals are also those by which the tree learns what to repaint, so it is told
    // to repaint everything.
    m_tree->viewport()->update();
}

void CRegionManagerView::updateControls()
{
    // Must come first: the index of the current layer is checked against the model's row counts. A
    // reset collapses the tree, so it is expanded again before the selection is set.
    m_model->follow();
    m_tree->expandAll();
    updateTreeSelection();

    const SettingsLayer *const layer = m_manager->currentLayer();
    // The main layer counts as an adjustment here, unlike in updateContextBox(). It is not local,
    // though, so it has a brush but can't be inverted, duplicated or deleted.
    const bool isAdjustment = layer && layer->id != SettingsLayer::healID;
    const bool isLocal = layer && layer->id != SettingsLayer::mainID;
    const bool canInvert = isAdjustment && isLocal && layer->enabled();
    // A layer may have no options, which counts as not inverted.
    const bool isInverted = canInvert && layer->options && layer->options->get(Options::invertRegions);
    m_addLayer->setEnabled(m_manager->canAddLayer(false));
    m_healClone->setEnabled(m_manager->canAddLayer(true));
    m_duplicate->setEnabled(isLocal);
    m_delete->setEnabled(isLocal);
    m_invert->setEnabled(canInvert);
    m_invert->setChecked(isInverted);
    m_invert->setIcon(drawnIcon(isInverted ? QStringLiteral("region-invert-on") : QStringLiteral("region-invert-off")));
    // The shapes work on any layer, including the heal/clone one, and need only a photo.
    for (const CursorModes::cursorModes mode : {CursorModes::CircleRegionMode, CursorModes::PolygonRegionMode, CursorModes::CurveRegionMode})
        m_modes->button(mode)->setEnabled(layer != nullptr);
    // The brush needs an enabled layer that isn't for healing. Without a layer isAdjustment is
    // false, so the pointer isn't used.
    m_modes->button(CursorModes::BrushRegionMode)->setEnabled(isAdjustment && layer->enabled());
    // Explains why all tools are disabled while the heal/clone layer is selected
    m_healHint->setVisible(layer && !isAdjustment);
    // One layer means that there is only the main one, so the hint disappears with the first layer
    // added.
    m_help->setVisible(m_manager->layerCount() <= 1);
    updateContextBox();
}

void CRegionManagerView::updateContextBox()
{
    const SettingsLayer *const layer = m_manager->currentLayer();
    const SettingsRegion *const region = m_manager->currentRegion();
    static const CBrushRegion newBrush; // until the first stroke adds a region to the layer
    const bool isAdjustment = layer && layer->id != SettingsLayer::mainID && layer->id != SettingsLayer::healID;
    // True for the brush tool on an added layer without regions. Nothing can be selected there
    // yet, but the brush must be adjustable before the first stroke.
    const bool isNew = isAdjustment && layer->regionsByID.empty() && Desk::instance().cursor.cursorMode() == CursorModes::BrushRegionMode;
    // A selected region comes before the new brush, and that before the layer. Without a photo the
    // subject is null.
    const ILayer *const subject = region ? region : isNew ? &newBrush : static_cast<const ILayer *>(layer);
    // The view is kept while the type stays the same and only gets new values below. Replacing it
    // at each edit would destroy a control that the user is just dragging.
    if (!m_contextView || m_contextView->contextViewType() != LayerContextViewFactory::type(subject)) {
        if (m_contextView) {
            // deleteLater() takes effect only once control is back in the event loop, so the old
            // view is hidden now, or it would stand beside the new one until then.
            m_contextView->hide();
            m_contextView->deleteLater(); // this may be called by one of its signals
        }
        m_contextView = LayerContextViewFactory::createContexView(subject);
        if (m_contextView) {
            new WheelScrolls(m_contextView);
            m_contextBox->layout()->addWidget(m_contextView);
        }
    }
    // With a new brush as the subject, the layer's own controls would be missing, so a second view
    // shows them above the brush. It is created at the first need and from then on only shown or
    // hidden.
    if (isNew && !m_opacity) {
        m_opacity = LayerContextViewFactory::createContexView(layer);
        new WheelScrolls(m_opacity);
        static_cast<QVBoxLayout *>(m_contextBox->layout())->insertWidget(0, m_opacity);
    }
    if (m_opacity) {
        m_opacity->setVisible(isNew);
        m_opacity->update(layer);
    }
    // A subject without controls leaves no view, and an empty frame would only take room from the
    // tree.
    m_contextBox->setVisible(m_contextView != nullptr);
    if (!m_contextView)
        return;
    // For a new brush the title is the layer's name, since there is no region to name yet.
    m_contextBox->setTitle(region ? CRegionManager::regionName(region) : CRegionManager::layerName(layer));
    m_contextView->update(subject);
}
