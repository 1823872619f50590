/*
 * Connects the brush controls, the presets and the pointer tool through one set of options,
 * m_options. Edits in the fields write straight into it, while presets and shown steps go through
 * setOptions(), which also updates the fields. Either way showTip() then redraws the outline at
 * the pointer and the small picture on the tip button. During a stroke, the tool's signals lead to
 * dabAt() and paintTo(), which fill in the two positions and emit the options once for each dab.
 */
#include "ui/tools/CloneBrushToolPanel.h"

#include "EngineAdapt/RetouchEngines.h"
#include "HDREngine/blend/RowBlend.h"
#include "ui/tools/PresetsToolWidget.h"
#include "ui/widgets/ComboSpinBox.h"
#include "ui/widgets/SignalBlocker.h"
#include "ui/widgets/ToolWidgets.h"

#include <QButtonGroup>
#include <QCheckBox>
#include <QComboBox>
#include <QGridLayout>
#include <QLabel>
#include <QPainter>
#include <QPushButton>

namespace {

using namespace HDREngine;

// QT_TRANSLATE_NOOP only marks the names; tr() looks them up in the constructor, so the context
// here must stay the name of the class. The mode is stored as item data, so the order affects only
// the display.
constexpr std::pair<const char *, BlendMode> blendMap[] = {
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Normal"), BlendNormal},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Darken"), BlendDarken},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Lighten"), BlendLighten},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Hue"), BlendTrueHue},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Hue (Legacy)"), BlendLegacyHue},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Saturation"), BlendTrueSaturation},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Saturation (Legacy)"), BlendLegacySaturation},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Color"), BlendTrueColor},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Color (Legacy)"), BlendLegacyColor},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Luminance"), BlendTrueLightness},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Luminance (Legacy)"), BlendLegacyLuminosity},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Multiply"), BlendMultiply},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Screen"), BlendScreen},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Dissolve"), BlendDissolve},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Overlay"), BlendOverlay},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "HardLight"), BlendHardLight},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "SoftLight"), BlendSoftLight},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Difference"), BlendDifference},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Dodge"), BlendDodge},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Burn"), BlendBurn},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Exclusion"), BlendExclusion},
    {QT_TRANSLATE_NOOP("CloneBrushToolPanel", "Paint Behind"), BlendPaintBehind},
};

constexpr int previewSize = 21;

/// Returns the outline of the area that the brush covers, including its soft edge.
QPainterPath outlineOf(BrushShape shape)
{
    // The rotation is taken out first and applied to the finished path. The mask of a turned brush
    // would only give its bounding box, not the outline itself.
    const int rotation = std::exchange(shape.rotation, 0);
    const BaseData<const unsigned char> mask = BrushTip::of(shape).mask();
    // Centred on the origin, because the tool moves the outline by setting its position to the
    // pointer.
    const QRectF box(-mask.width() / 2.0, -mask.height() / 2.0, mask.width(), mask.height());
    QPainterPath path;
    if (shape.form == BrushShape::Round)
        path.addEllipse(box);
    else
        path.addRoundedRect(box, 100 - shape.hardness, 100 - shape.hardness, Qt::RelativeSize);
    return QTransform().rotate(rotation).map(path);
}

}

CloneBrushToolPanel::CloneBrushToolPanel(QWidget *parent)
    : ToolPanel(parent)
    , m_form(new QButtonGroup(this))
    , m_blendMode(new QComboBox)
    , m_continuous(new QCheckBox(tr("Continuous")))
    , m_aligned(new QCheckBox(tr("Aligned mode")))
    , m_tips(new ToolPopButton)
    , m_presets(new ToolPopButton)
{
    setStatusTip(tr("Clone Brush: Right-click on any image to select source, then click and drag to clone."));
    m_tips->setFixedSize(56, 24);
    m_tips->setIconSize({previewSize, previewSize});
    m_presets->setFixedSize(40, 24);
    m_presets->setIcon(QIcon(QStringLiteral(":/resources/images/Clone.png")));
    // Both widgets get a function instead of a preset, so that they can ask for the settings as
    // they are at that moment.
    auto *tips = new BrushToolWidget([this] { return preset(); });
    auto *presets = new PresetsToolWidget(ToolPreset::CloneBrush, [this] { return preset(); });
    m_tips->addToolWidget(tips);
    m_presets->addToolWidget(presets);
    connect(m_tips, &ToolPopButton::aboutshowMenu, tips, &PresetsToolWidget::refresh);
    connect(m_presets, &ToolPopButton::aboutshowMenu, presets, &PresetsToolWidget::refresh);
    // A tip changes only the brush, while a preset also changes how it paints. A reset from either
    // menu is a complete preset.
    connect(tips, &PresetsToolWidget::picked, this, [this](const ToolPreset &tip) { showPreset(tip, true); });
    connect(presets, &PresetsToolWidget::picked, this, [this](const ToolPreset &preset) { showPreset(preset, false); });
    // The cast gives both list elements the same type, without which the loop wouldn't compile.
    for (PresetsToolWidget *widget : {static_cast<PresetsToolWidget *>(tips), presets})
        connect(widget, &PresetsToolWidget::resetDefault, this, [this] { showPreset(ToolPreset(ToolPreset::CloneBrush), false); });
    auto *forms = new QHBoxLayout;
    for (const auto &[icon, name] : {std::pair("Round.png", tr("Round")), std::pair("Square.png", tr("Square"))}) {
        auto *button = new QPushButton(QIcon(QStringLiteral(":/resources/images/") + QLatin1String(icon)), {});
        button->setCheckable(true);
        button->setFixedSize(24, 24);
        button->setProperty("ToolButton", true);
        button->setToolTip(name);
        // The ids count up from 0 in the order of the list and are stored as shape.form, so this
        // order must match the values of BrushShape.
        m_form->addButton(button, int(m_form->buttons().size()));
        forms->addWidget(button);
    }
    forms->addWidget(m_tips);
    forms->addWidget(m_presets);
    forms->addStretch();

    auto *grid = new QGridLayout(this);
    grid->setContentsMargins(4, 9, 0, 9);
    grid->setHorizontalSpacing(3);
    grid->addWidget(new QLabel(tr("Shape:")), 0, 0);
    grid->addLayout(forms, 0, 1, 1, 3);
    struct Number
    {
        QString name;
        int *value;
        int from, to;
    };
    // The fields keep pointers into m_options. They stay valid because m_options is only assigned
    // to, never replaced by another object.
    BrushShape &shape = m_options.shape;
    for (const Number &number : {Number{tr("Size:"), &shape.size, 1, 999}, {tr("Hardness:"), &shape.hardness, 0, 100},
                                 {tr("Opacity:"), &m_options.opacity, 1, 100}, {tr("Step:"), &m_options.step, 1, 200},
                                 {tr("Density:"), &m_options.density, 1, 100}, {tr("Thickness:"), &shape.thickness, 1, 100},
                                 {tr("Rotation:"), &shape.rotation, 0, 359}}) {
        // Two fields share a row, each with its label on the left. Step has place 3, so it gets
        // row 2 with columns 2 and 3; Rotation has place 6 and gets row 4 with columns 0 and 1. An
        // eighth field would still fit there, but a ninth would collide with the blend mode in row
        // 5.
        const int place = int(m_numbers.size()), value = *number.value;
        auto *box = new ComboSpinBox;
        box->setRange(number.from, number.to);
        box->setValue(value);
        grid->addWidget(new QLabel(number.name), 1 + place / 2, place % 2 * 2);
        grid->addWidget(box, 1 + place / 2, place % 2 * 2 + 1);
        m_numbers << std::pair(box, number.value);
        // The pointer is copied into the handler, because `number` lives only as long as the loop.
        connect(box, &ComboSpinBox::valueChanged, this, [this, target = number.value](int now) {
            *target = now;
            showTip();
        });
    }
    for (const auto &[name, mode] : blendMap)
        m_blendMode->addItem(tr(name), int(mode));
    auto *blending = new QHBoxLayout; // outside the grid, because its label may be longer than the others
    blending->setSpacing(5);
    blending->addWidget(new QLabel(tr("Blend mode:")));
    blending->addWidget(m_blendMode, 1);
    grid->addLayout(blending, 5, 0, 1, 4);
    m_continuous->setToolTip(tr("A stroke covers evenly, even where it crosses itself"));
    m_aligned->setToolTip(tr("The source keeps moving with the brush from stroke to stroke"));
    // The connection to the tool is made later, so the tool isn't told; its own default is true as
    // well.
    m_aligned->setChecked(true);
    grid->addWidget(m_continuous, 6, 0, 1, 2);
    grid->addWidget(m_aligned, 6, 2, 1, 2);
    grid->setRowStretch(7, 1);

    m_form->button(BrushShape::Round)->setChecked(true);
    // Changing the shape toggles two buttons, the old one off and the new one on. Only the latter
    // may set the form.
    connect(m_form, &QButtonGroup::idToggled, this, [this](int form, bool checked) {
        if (checked)
            m_options.shape.form = form;
        showTip();
    });
    connect(m_blendMode, &QComboBox::currentIndexChanged, this, [this] { m_options.blendMode = m_blendMode->currentData().toInt(); });
    connect(m_continuous, &QCheckBox::toggled, this, [this](bool continuous) { m_options.continuous = continuous; });
    connect(m_aligned, &QCheckBox::toggled, this, [this](bool aligned) { m_tool.setAligned(aligned); });
    connect(&m_tool, &CloneBrushTool::pressed, this, &CloneBrushToolPanel::dabAt);
    connect(&m_tool, &CloneBrushTool::moved, this, &CloneBrushToolPanel::paintTo);
    connect(&m_tool, &CloneBrushTool::released, this, &ToolPanel::strokeEnded);
    connect(&m_tool, &CloneBrushTool::sourceMissing, this, [this] { showError(this, tr("\nRight-click to select source.\n")); });
    // Nothing above has drawn the tip yet, as the fields got their values before they were
    // connected.
    showTip();
}

void CloneBrushToolPanel::showTip()
{
    BrushShape shape = m_options.shape;
    m_tool.setOutline(outlineOf(shape));
    // The outline above needs the real size, but the picture on the button has room for only 21
    // pixels. Larger brushes are therefore shown at that size, with their other properties
    // unchanged.
    shape.size = std::min(shape.size, previewSize);
    const QImage mask = ImageCloneBrushEngine::createMask(shape);
    QPixmap preview(previewSize, previewSize);
    preview.fill(Qt::white);
    // A mask 15 pixels wide starts at (21 - 15) / 2 = 3. The temporary painter ends with this
    // statement, before the pixmap is turned into an icon.
    QPainter(&preview).drawImage((previewSize - mask.width()) / 2, (previewSize - mask.height()) / 2, mask);
    m_tips->setIcon(preview);
}

ToolPreset CloneBrushToolPanel::preset() const
{
    // Starting from the last complete preset keeps its values that have no field here. The blend
    // mode isn't written, so it is lost when settings are saved as a preset.
    ToolPreset preset = m_preset;
    const BrushShape &shape = m_options.shape;
    preset.set("BrushTip/Shape", QStringLiteral("App.Constants.BrushShape.") + (shape.form == BrushShape::Round ? "Round" : "Rectangular"));
    preset.set("BrushTip/Size", shape.size);
    preset.set("BrushTip/Hardness", shape.hardness);
    preset.set("BrushTip/Thickness", shape.thickness);
    preset.set("BrushTip/Rotation", shape.rotation);
    preset.set("BrushTip/Step", m_options.step);
    preset.set("BrushTip/Density", m_options.density);
    preset.set("Brush/Opacity", m_options.opacity);
    preset.set("Brush/ContinuousPaint", m_options.continuous);
    preset.set("Aligned", m_aligned->isChecked());
    return preset;
}

void CloneBrushToolPanel::showPreset(const ToolPreset &preset, bool isTip)
{
    // Starting from the current options keeps what the preset doesn't set: for a tip, these are
    // opacity, blend mode and continuous painting.
    CloneBrushOptions options = m_options;
    options.shape = brushShapeOf(preset);
    options.step = preset.number("BrushTip/Step");
    options.density = preset.number("BrushTip/Density");
    if (!isTip) {
        options.opacity = preset.number("Brush/Opacity");
        options.blendMode = BlendNormal; // preset files contain no other mode
        options.continuous = preset.isTrue("Brush/ContinuousPaint");
        // The aligned mode isn't part of the options. The check box passes it on to the tool when
        // it changes.
        m_aligned->setChecked(preset.isTrue("Aligned"));
        // A tip isn't remembered, so that preset() continues to build on the last complete preset.
        m_preset = preset;
    }
    setOptions(options);
    m_tips->hideMenu();
    m_presets->hideMenu();
}

void CloneBrushToolPanel::dabAt(const QPointF &point)
{
    m_last = point;
    const QPointF source = point + m_tool.offset();
    // With the offset (-30, -20), a dab at (200.7, 100.2) has the destination (200, 100) and the
    // source (170, 80), as the fractions are cut off.
    m_options.destination = {int(point.x()), int(point.y())};
    m_options.source = {int(source.x()), int(source.y())};
    emit brushed(m_options);
}

void CloneBrushToolPanel::paintTo(const QPointF &point)
{
    // The pointer may have moved further than the distance between two dabs
    const QLineF way(m_last, point);
    // A way of 25 with a step size of 10 gives 2 dabs, at 12.5 and 25, so the last one is always
    // at the pointer. A way shorter than the step size still gives one dab.
    const int steps = std::max(1, int(way.length() / BrushTip::of(m_options.shape).GetScaledStepSize(m_options.step)));
    // dabAt() moves m_last, but `way` is a copy and keeps the start of the movement.
    for (int i = 1; i <= steps; ++i)
        dabAt(way.pointAt(double(i) / steps));
}

void CloneBrushToolPanel::setOptions(const CloneBrushOptions &options)
{
    m_options = options;
    for (const auto &[box, value] : std::as_const(m_numbers)) {
        // Blocked, so that the handlers don't redraw the tip for each field. The limited value
        // must therefore be written back by hand below.
        const SignalBlocker silent{box};
        box->setValue(*value);
        *value = box->value(); // limits values from preset files to the field's range
    }
    m_form->button(options.shape.form)->setChecked(true);
    // The mode is found by its item data, not by its position in the list.
    m_blendMode->setCurrentIndex(m_blendMode->findData(options.blendMode));
    m_continuous->setChecked(options.continuous);
    // Needed even if the shape button has just redrawn the tip, because that happens only when the
    // form changes.
    showTip();
}

void CloneBrushToolPanel::showStep(const FineTuneOptions &options, bool)
{
    // The variant may hold the options of another tool, which leave this panel as it is.
    if (const auto *clone = std::get_if<CloneBrushOptions>(&options))
        setOptions(*clone);
}
