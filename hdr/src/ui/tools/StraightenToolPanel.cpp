/*
 * Connects the straightening line on the image with the controls for angle, mode and cropping. The
 * angle exists in both the spin box and the line, and each updates the other without causing a
 * loop. Apply reads the line and the controls into one set of options, emits it and resets the
 * line. Presets pass through preset() and showPreset(), which store the line relative to the
 * image's size.
 */
#include "ui/tools/StraightenToolPanel.h"

#include "ui/tools/PresetsToolWidget.h"
#include "ui/widgets/ComboSpinBox.h"
#include "ui/widgets/SignalBlocker.h"
#include "ui/widgets/ToolWidgets.h"

#include <QCheckBox>
#include <QComboBox>
#include <QFormLayout>
#include <QPushButton>

StraightenToolPanel::StraightenToolPanel(QWidget *parent)
    : ToolPanel(parent)
    , m_angle(new ComboDoubleSpinBox)
    , m_mode(new QComboBox)
    , m_crop(new QCheckBox(tr("Crop image")))
    , m_apply(new QPushButton(QIcon(QStringLiteral(":/resources/images/Apply.png")), tr("Apply")))
    , m_reset(new QPushButton(QIcon(QStringLiteral(":/resources/images/Reset.png")), tr("Reset")))
    , m_presets(new ToolPopButton)
{
    setStatusTip(tr("Straighten Tool: Drag rotation points to surface that should be horizontal or vertical, then click Apply"));
    m_angle->setRange(0, 359.99);
    m_mode->addItems({tr("Auto"), tr("Make vertical"), tr("Make horizontal")});
    auto *buttons = new QHBoxLayout;
    buttons->addWidget(m_apply);
    buttons->addWidget(m_reset);
    auto *form = new QFormLayout(this);
    m_presets->setFixedSize(40, 24);
    m_presets->setIcon(QIcon(QStringLiteral(":/resources/images/Straighten.png")));
    auto *presets = new PresetsToolWidget(ToolPreset::Straighten, [this] { return preset(); });
    m_presets->addToolWidget(presets);
    // The list is read again each time the menu is about to open, so it shows the files that exist
    // then.
    connect(m_presets, &ToolPopButton::aboutshowMenu, presets, &PresetsToolWidget::refresh);
    connect(presets, &PresetsToolWidget::picked, this, &StraightenToolPanel::showPreset);
    // A newly made preset stands for the defaults and takes the same way as a picked one.
    connect(presets, &PresetsToolWidget::resetDefault, this, [this] { showPreset(ToolPreset(ToolPreset::Straighten)); });
    form->addRow(tr("Presets:"), m_presets);
    form->addRow(tr("Angle:"), m_angle);
    form->addRow(tr("Mode:"), m_mode);
    form->addRow(m_crop);
    form->addRow(buttons);

    connect(&m_tool, &StraightenTool::angleChanged, this, [this](double angle) {
        // Without this, the box would call setAngle() during a drag and turn the line about its
        // centre, moving the end that the user isn't holding. As its signal is blocked, the
        // buttons are updated by hand.
        const SignalBlocker silent{m_angle};
        m_angle->setValue(angle);
        updateButtons();
    });
    connect(m_angle, &ComboDoubleSpinBox::valueChanged, this, [this](double angle) {
        m_tool.setAngle(angle);
        updateButtons();
    });
    connect(m_mode, &QComboBox::currentIndexChanged, this, &StraightenToolPanel::updateButtons);
    connect(m_apply, &QPushButton::clicked, this, &StraightenToolPanel::apply);
    connect(m_reset, &QPushButton::clicked, this, [this] {
        m_mode->setCurrentIndex(0);
        m_crop->setChecked(true);
        // Also sets the angle box to 0, through angleChanged().
        m_tool.reset();
    });
    updateButtons();
}

void StraightenToolPanel::updateButtons()
{
    // The crop box alone doesn't count, since it has no effect without a rotation or a mode.
    const bool does = m_angle->value() != 0 || m_mode->currentIndex() != 0;
    m_apply->setEnabled(does);
    m_reset->setEnabled(does);
}

ToolPreset StraightenToolPanel::preset() const
{
    ToolPreset preset(ToolPreset::Straighten);
    const QLineF line = m_tool.line();
    const QSizeF picture = m_tool.boundingRect().size();
    preset.set("CropImage", m_crop->isChecked());
    preset.set("GuidlineRotateAngle", m_angle->value());
    // Without an image size there is nothing to divide by, so the preset then has no centre or
    // length. A centre at x = 250 of 1000 pixels is stored as 0.25.
    if (!picture.isEmpty()) {
        preset.set("GuidelineCenter", QStringLiteral("(%1,%2)").arg(line.center().x() / picture.width()).arg(line.center().y() / picture.height()));
        preset.set("GuidlineLength", line.length() / picture.width());
    }
    return preset;
}

void StraightenToolPanel::showPreset(const ToolPreset &preset)
{
    m_mode->setCurrentIndex(0); // preset files contain no other mode
    m_crop->setChecked(preset.isTrue("CropImage"));
    m_angle->setValue(preset.real("GuidlineRotateAngle"));
    // Unless the preset gives exactly two numbers, the line keeps its place and length, and only
    // its angle changes. Otherwise setLine() keeps the angle set just before.
    const QList<double> centre = preset.numbersIn("GuidelineCenter");
    if (centre.size() == 2)
        m_tool.setLine({centre[0], centre[1]}, preset.real("GuidlineLength"));
    m_presets->hideMenu();
}

void StraightenToolPanel::apply()
{
    StraightenOptions options;
    // The index is cast directly, so the entries of the mode box must stay in the order of
    // RotateMode.
    options.setMode(StraightenOptions::RotateMode(m_mode->currentIndex()));
    options.setLine(m_tool.line());
    options.setCropImage(m_crop->isChecked());
    emit applied(options);
    // Only after emitting, as the options are read from the line. Mode and crop keep their values
    // for the next use.
    m_tool.reset();
}

void StraightenToolPanel::showStep(const FineTuneOptions &options, bool)
{
    // Brings back only the angle of the step, not the place of its line. fmod() turns the 360 of a
    // horizontal line into 0, as the box ends at 359.99.
    if (const auto *straighten = std::get_if<StraightenOptions>(&options))
        m_angle->setValue(std::fmod(360 - straighten->line().angle(), 360));
}
