/*
 * Shows and edits the brush settings, which are static values of CBrushRegion and not part of a
 * region. The controls write straight to them, so changing one makes no edit of the current layer.
 * In the other direction, showValues() copies the static values into the controls, both for a
 * region and whenever the manager emits brushChanged. Changes to the display of strokes are also
 * announced through the manager.
 */
#include "ui/layers/context/BrushContextView.h"

#include "Regions/CBrushRegion.h"
#include "ui/layers/CRegionManager.h"
#include "ui/style/Icons.h"
#include "ui/widgets/colour/CColorWell.h"
#include "ui/widgets/fields/NumberSlider.h"

#include <QButtonGroup>
#include <QCheckBox>
#include <QGridLayout>
#include <QHBoxLayout>
#include <QLabel>
#include <QSignalBlocker>
#include <QToolButton>

BrushContextView::BrushContextView(QWidget *parent)
    : RegionContextView(parent)
    , m_size(addSlider(tr("Size"), 2, 400, 50))
    , m_intensity(addSlider(tr("Intensity"), 1, 100, 100))
    , m_paintMode(new QButtonGroup(this))
    , m_strokes(new QCheckBox(tr("Show Strokes")))
    , m_color(new CColorWell)
{
    addBlending();
    auto *const row = new QHBoxLayout;
    const auto addMode = [&](CBrushRegion::PaintMode mode, const QString &drawing, const QString &name) {
        auto *const button = new QToolButton;
        button->setIcon(drawnIcon(drawing));
        button->setIconSize({20, 20});
        button->setCheckable(true);
        button->setAutoRaise(true);
        button->setToolTip(name);
        // The button's ID is the paint mode itself; the click handler and showValues() both rely
        // on that.
        m_paintMode->addButton(button, mode);
        row->addWidget(button);
    };
    addMode(CBrushRegion::Normal, QStringLiteral("region-brush-add"), tr("Normal Brush"));
    addMode(CBrushRegion::Eraser, QStringLiteral("region-eraser"), tr("Eraser Brush"));
    row->addStretch();
    row->addWidget(m_strokes);
    row->addWidget(new QLabel(tr("Color")));
    row->addWidget(m_color);
    rows()->addLayout(row, rows()->rowCount(), 0, 1, 3);
    m_color->setToolTip(tr("Display color for brush strokes."));

    // Size, intensity and mode only apply to new strokes
    connect(m_size, &NumberSlider::valueChanged, this, [](int size) { CBrushRegion::setBrushSize(size); });
    // The slider works in percent and the brush in fractions, so 40 is stored as 0.4.
    connect(m_intensity, &NumberSlider::valueChanged, this, [](int percent) { CBrushRegion::setIntensity(percent / 100.0); });
    connect(m_paintMode, &QButtonGroup::idClicked, this, [](int mode) { CBrushRegion::setPaintMode(CBrushRegion::PaintMode(mode)); });
    // Strokes that exist already are affected as well, so the change has to be announced, unlike
    // that of size or intensity.
    connect(m_strokes, &QCheckBox::toggled, this, [](bool on) {
        CBrushRegion::setShowStrokes(on);
        emit CRegionManager::instance().strokesShownChanged();
    });
    connect(m_color, &CColorWell::colorChanged, this, [](const QColor &color) {
        CBrushRegion::setBrushColor(color);
        emit CRegionManager::instance().strokesShownChanged();
    });
    // The default region is only there to satisfy the signature, since showValues() doesn't look
    // at it.
    const auto showBrush = [this] { showValues(CBrushRegion()); };
    connect(&CRegionManager::instance(), &CRegionManager::brushChanged, this, showBrush);
    showBrush(); // there may be no region before the first stroke
}

// Ignores the region, because the values describe the next stroke.
void BrushContextView::showValues(const SettingsRegion &)
{
    m_size->setValue(CBrushRegion::brushSize());
    // Rounds, since a product such as 100 * 0.29 can end up just below 29 and would be cut to 28.
    m_intensity->setValue(qRound(100 * CBrushRegion::intensity()));
    // Needs a button for the current mode, so a new paint mode must get an addMode() call too.
    // Checking it by code doesn't emit idClicked.
    m_paintMode->button(CBrushRegion::paintMode())->setChecked(true);
    // Setting these two would otherwise run their handlers and announce a change of the strokes
    // that nobody made.
    const QSignalBlocker strokes(m_strokes), color(m_color);
    m_strokes->setChecked(CBrushRegion::doesShowStrokes());
    m_color->setColor(CBrushRegion::brushColor());
}
