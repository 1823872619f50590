#include "ui/toolbars/ZoltriToolBar.h"

#include "settings/model/Settings.h"
#include "ui/desk/Desk.h"
#include "ui/style/Icons.h"
#include "ui/widgets/buttons/ButtonMenu.h"

#include <QLabel>
#include <QSlider>

#include <cmath>

ZoltriToolBar::ZoltriToolBar(QWidget *parent)
    : HotnessToolBar(parent)
    , m_regions(new QToolButton(this))
    , m_zoom(new QSlider(Qt::Horizontal, this))
    , m_zoomText(new QLabel(this))
{
    setWindowTitle(tr("Glintmark 2 Toolbar"));
    setObjectName(QStringLiteral("ZoltriToolBar"));
    using enum ActionTable::Actions;
    const ActionTable &actions = Desk::instance().actions;
    CursorModes &cursor = Desk::instance().cursor;
    for (const ActionTable::Actions id : {Pan, ClickWhite, Crop, Redeye, Straighten})
        addAction(actions[id]);
    for (const ActionTable::Actions id : {Pan, PanMenu, ClickWhite, ClickWhiteMenu})
        actions[id]->setVisible(true);

    // One button for all kinds of regions, which activates the last one used
    auto *const shapes = new QMenu(m_regions);
    for (const ActionTable::Actions id : {CircleRegion, PolygonRegion, CurveRegion, BrushRegion})
        shapes->addAction(actions[id]);
    setButtonMenu(m_regions, shapes);
    m_regions->setCheckable(true);
    m_regions->setFocusPolicy(Qt::NoFocus);
    m_regions->setIcon(drawnIcon(QStringLiteral("region-brush-toolbar")));
    m_regions->setProperty("mode", int(CursorModes::BrushRegionMode));
    connect(m_regions, &QToolButton::clicked, &cursor, [this, &cursor](bool on) {
        cursor.setCursorMode(on ? CursorModes::cursorModes(m_regions->property("mode").toInt()) : CursorModes::PanMode);
    });
    QAction *const regions = addWidget(m_regions);
    const auto showRegions = [=, &actions] { regions->setVisible(actions[BrushRegion]->isVisible()); };
    connect(actions[BrushRegion], &QAction::changed, regions, showRegions);
    showRegions();

    for (const int group : {11, 12}) {
        connect(actions.group(group), &QActionGroup::triggered, &cursor, [&cursor](const QAction *chosen) {
            cursor.setCursorMode(CursorModes::cursorModes(chosen->data().toInt()));
        });
    }
    connect(actions.group(25), &QActionGroup::triggered, &cursor, [&cursor](const QAction *picker) {
        cursor.setCursorMode(CursorModes::cursorModes(picker->data().toInt()), true);
    });
    connect(&cursor, &CursorModes::cursorModeChanged, this, &ZoltriToolBar::showMode);

    addSpace();
    for (QWidget *const control : std::initializer_list<QWidget *>{m_zoom, m_zoomText}) {
        control->setToolTip(tr("Image Zoom"));
        addWidget(control);
        addSpace(8);
    }
    m_zoom->setMinimumWidth(60); // so that all tools fit into a small window
    m_zoom->setMaximumWidth(120);
    m_zoom->setPageStep(1);
    m_zoom->setRange(-10, 6);
    m_zoom->setFocusPolicy(Qt::NoFocus);
    connect(m_zoom, &QSlider::valueChanged, this, &ZoltriToolBar::zoomChosen);
    m_zoomText->setMinimumWidth(40);
    m_zoomText->setStyleSheet(QStringLiteral("color: #929292;"));
    addAction(actions[ToggleOneToOne]);
    addAction(actions[ToggleFit]);
    setFixedHeight(m_isSmall ? 24 : 32);
    showMode(cursor.cursorMode());
    photoChanged();
}

// --- Current tool

void ZoltriToolBar::showMode(CursorModes::cursorModes mode)
{
    const ActionTable &actions = Desk::instance().actions;
    for (const int group : {11, 12, 25})
        for (QAction *const action : actions.group(group)->actions())
            action->setChecked(action->data().toInt() == mode);
    const bool isRegion = CursorModes::isRegionMode(mode);
    m_regions->setChecked(isRegion);
    if (!isRegion)
        return;
    m_regions->setProperty("mode", int(mode));
    m_regions->setIcon(mode == CursorModes::BrushRegionMode ? drawnIcon(QStringLiteral("region-brush-toolbar")) : actions.group(12)->checkedAction()->icon());
}

/// The main layer can't have regions, so their tooltips say what to do, and their tools are switched off.
void ZoltriToolBar::photoChanged()
{
    const SettingsLayer *const layer = Desk::instance().photo.layer();
    const bool isMainLayer = layer && layer->id == SettingsLayer::mainID;
    const QString hint = isMainLayer ? tr("\nYou must create a Layer in order to add regions.") : QString();
    const ActionTable &actions = Desk::instance().actions;
    m_regions->setToolTip(tr("Region Cursors") + hint);
    actions[ActionTable::CircleRegion]->setToolTip(tr("Circle") + hint);
    actions[ActionTable::PolygonRegion]->setToolTip(tr("Polygon") + hint);
    actions[ActionTable::CurveRegion]->setToolTip(tr("Curve") + hint);
    actions[ActionTable::BrushRegion]->setToolTip(tr("Brush") + hint);
    actions[ActionTable::BrushRegion]->setEnabled(!layer || layer->id != SettingsLayer::healID);
    CursorModes &cursor = Desk::instance().cursor;
    if (isMainLayer && CursorModes::isRegionMode(cursor.cursorMode()))
        cursor.setCursorMode(CursorModes::PanMode);
    if (!Desk::instance().photo.version())
        m_zoomText->clear();
}

// --- Zoom

static QString percent(double zoom) { return QString::number(int(zoom * 100 + 0.5)) + u'%'; }

QString ZoltriToolBar::zoomString(int index) { return percent(std::exp2(index / 2.0)); }

void ZoltriToolBar::showZoom(double zoom) { m_zoomText->setText(percent(zoom)); }

void ZoltriToolBar::zoomChanged(int index)
{
    const QSignalBlocker quiet(m_zoom);
    m_zoom->setValue(index);
    m_zoomText->setText(zoomString(index));
}

void ZoltriToolBar::zoomRangeChanged(int lowest, int highest)
{
    const QSignalBlocker quiet(m_zoom);
    m_zoom->setRange(lowest, highest);
    m_zoomText->setText(zoomString(m_zoom->value()));
}
