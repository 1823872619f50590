/*
 * Holds one look, the values of all adjustments, and keeps the controls in step with it. Input
 * from the user goes into m_look first, then changed() is emitted; for buttons and presets,
 * showLook() updates the controls in between. m_first is the look that "Reset" and the presets
 * start from, and m_preset is kept so that a preset can be applied again when m_first changes.
 * While showLook() moves the sliders, m_isShowing marks their signals as not coming from the user.
 */
#include "ui/adjust/AdjustmentsControlPanel.h"

#include "ui/adjust/PresetsAccordion.h"
#include "ui/widgets/PanelParts.h"

#include <QButtonGroup>
#include <QCheckBox>
#include <QComboBox>
#include <QPushButton>
#include <QScrollArea>
#include <QSlider>
#include <QSpinBox>
#include <QVBoxLayout>

namespace {

constexpr int rowSpacing = 4;

}

AdjustmentsControlPanel::AdjustmentsControlPanel(QWidget *parent)
    : QWidget(parent)
    , m_results(new QCheckBox(tr("Preview results")))
    , m_presets(new PresetsAccordion([this] { return m_look; }))
    , m_colors(new QButtonGroup(this))
    , m_balance(new QCheckBox(tr("White Balance")))
    , m_dropper(new QPushButton(QIcon(QStringLiteral(":/resources/images/PickColor.png")), {}))
    , m_sample(new QLabel)
    , m_balanceRows(new QWidget)
    , m_vibrancyRow(new QWidget)
    , m_mode(new QComboBox)
{
    m_results->setChecked(true);
    m_dropper->setToolTip(tr("Dropper tool"));
    m_dropper->setCheckable(true);
    m_dropper->setFlat(true);
    m_dropper->setFixedSize(26, 26);
    m_sample->setFixedSize(26, 26);
    auto *autoWhite = new QPushButton(tr("Auto"));
    m_mode->addItems({tr("Natural detail"), tr("Creative detail")});
    auto *reset = new QPushButton(tr("Reset"));

    auto *colors = new QHBoxLayout;
    colors->setSpacing(0);
    colors->addStretch();
    // The ids of the buttons are 0 for colour and 1 for grey, the same values as in
    // Look::blackAndWhite. The doubled & shows a single one instead of marking a shortcut.
    for (const bool grey : {false, true}) {
        auto *button = new QPushButton(grey ? tr("B&&W") : tr("Color"));
        button->setCheckable(true);
        button->setFixedWidth(110);
        m_colors->addButton(button, grey);
        colors->addWidget(button);
    }
    colors->addStretch();

    QVBoxLayout *const balance = panelColumn(m_balanceRows, rowSpacing);
    auto *white = new QHBoxLayout;
    white->addWidget(m_balance, 1);
    white->addWidget(m_dropper);
    white->addWidget(m_sample);
    white->addWidget(autoWhite);
    balance->addLayout(white);
    addRow(balance, tr("Temperature:"), 2000, 13000, &Look::temperature);
    addRow(balance, tr("Tint:"), -100, 100, &Look::tint);
    addRow(panelColumn(m_vibrancyRow, rowSpacing), tr("Vibrancy:"), -100, 100, &Look::vibrance);

    auto *controls = new QWidget;
    auto *column = new QVBoxLayout(controls);
    column->setContentsMargins(9, 4, 11, 4);
    column->setSpacing(5);
    column->addWidget(m_balanceRows);
    column->addWidget(panelLine());
    addRow(column, tr("Contrast:"), -100, 100, &Look::coarseContrast);
    addRow(column, tr("Highlights:"), -100, 100, &Look::coarseHighlight);
    addRow(column, tr("Midtones:"), -100, 100, &Look::coarseMidtone);
    addRow(column, tr("Shadows:"), -100, 100, &Look::coarseShadow);
    column->addWidget(panelLine());
    column->addWidget(m_vibrancyRow);
    column->addWidget(panelLine());
    column->addWidget(m_mode);
    m_natural = new QWidget;
    QVBoxLayout *const natural = panelColumn(m_natural, rowSpacing);
    addRow(natural, tr("Local highlights:"), -100, 100, &Look::detailHighlight);
    addRow(natural, tr("Local midtones:"), -100, 100, &Look::detailMidtone);
    addRow(natural, tr("Local shadows:"), -100, 100, &Look::detailShadow);
    column->addWidget(m_natural);
    m_creative = new QWidget;
    QVBoxLayout *const creative = panelColumn(m_creative, rowSpacing);
    addRow(creative, tr("Strength:"), 0, 100, &Look::localToneStrength);
    addRow(creative, tr("Blocks (x by x):"), 8, 50, &Look::localToneBlock);
    column->addWidget(m_creative);
    column->addWidget(panelLine());
    column->addWidget(reset);
    column->addStretch();
    QScrollArea *const scroll = panelScroll(controls);

    QVBoxLayout *const all = panelColumn(this, rowSpacing);
    all->addWidget(panelText(tr("Step 2: HDR Adjustments"), QStringLiteral("paneltitle")));
    all->addWidget(panelText(tr("Use the tools below to adjust the color and tone of your HDR image."), QStringLiteral("panelhelp")));
    auto *results = new QHBoxLayout;
    results->setContentsMargins(9, 4, 9, 4);
    // This box stays outside the scrolled controls, which are disabled when it is off. Otherwise
    // it couldn't be switched on again.
    results->addWidget(m_results);
    all->addLayout(results);
    all->addWidget(m_presets);
    all->addWidget(panelLine());
    all->addLayout(colors);
    all->addWidget(scroll, 1);

    // Wraps a handler so that the look is changed first, then shown, then announced. The parameter
    // is generic because the signals pass numbers, booleans or presets.
    const auto change = [this](auto work) {
        return [this, work](const auto &value) {
            work(value);
            showLook();
            emit changed();
        };
    };
    // The look itself stays the same here; changed() is needed because showsResults() now gives
    // another answer.
    connect(m_results, &QCheckBox::toggled, this, [this, scroll](bool on) {
        scroll->setEnabled(on);
        m_presets->setEnabled(on);
        emit changed();
    });
    // These handlers use signals that only the user's actions cause, such as clicked() and
    // activated(). showLook() sets the same controls from code, which would run the handlers again
    // with toggled() or currentIndexChanged().
    connect(m_colors, &QButtonGroup::idClicked, this, change([this](int grey) { m_look.blackAndWhite = grey; }));
    connect(m_balance, &QCheckBox::clicked, this, change([this](bool on) { m_look.enableWhiteBalance = on; }));
    connect(m_mode, &QComboBox::activated, this, change([this](int mode) { m_look.mode = mode; }));
    connect(reset, &QPushButton::clicked, this, change([this](bool) {
        // "Reset" keeps the chosen kind of detail, so the visible group of sliders doesn't change.
        const int mode = m_look.mode;
        m_look = m_first;
        m_look.mode = mode;
        m_presets->resetFocus();
    }));
    connect(m_presets, &PresetsAccordion::picked, this, change([this](const PresetLook &preset) {
        // Has to be stored first, because presetLook() applies m_preset.
        m_preset = preset;
        m_look = presetLook();
    }));
    connect(autoWhite, &QPushButton::clicked, this, &AdjustmentsControlPanel::autoWhiteClicked);
    connect(m_dropper, &QPushButton::toggled, this, &AdjustmentsControlPanel::dropperToggled);
    // Comes last because it needs all rows, both colour buttons and both groups for detail.
    showLook();
}

void AdjustmentsControlPanel::addRow(QVBoxLayout *column, const QString &name, int minimum, int maximum, int Look::*value)
{
    auto *number = new QSpinBox;
    // Otherwise typing 50 would first apply 5.
    number->setKeyboardTracking(false);
    number->setRange(minimum, maximum);
    auto *slider = new QSlider(Qt::Horizontal);
    slider->setPageStep(5);
    slider->setRange(minimum, maximum);
    slider->setFocusPolicy(Qt::ClickFocus); // Tab goes to the next number
    slider->setAccessibleName(name);
    column->addLayout(panelRow(panelText(name), number));
    column->addWidget(slider);
    m_rows << Row{slider, value};
    // The slider and the number set each other without an endless loop, because setValue() emits
    // nothing if the value stays the same. A typed number reaches the look through the slider, so
    // each change is handled once.
    connect(slider, &QSlider::valueChanged, number, &QSpinBox::setValue);
    connect(number, &QSpinBox::valueChanged, slider, &QSlider::setValue);
    connect(slider, &QSlider::valueChanged, this, [this, value](int wanted) {
        // Without this, showing a look would emit changed() for each slider that moves, and a new
        // temperature would switch on the white balance.
        if (m_isShowing)
            return;
        m_look.*value = wanted;
        if (value == &Look::temperature || value == &Look::tint) {
            m_look.enableWhiteBalance = 1;
            // setChecked() doesn't emit clicked(), so the handler of the box isn't run and
            // changed() is emitted just once.
            m_balance->setChecked(true);
        }
        emit changed();
    });
}

void AdjustmentsControlPanel::setOptions(const Look &look)
{
    m_look = look;
    showLook();
}

void AdjustmentsControlPanel::reset(const Look &first)
{
    // Makes isChanged() false, so that setFirstLook() takes over the new look completely instead
    // of keeping changes made for the previous bracket.
    m_look = m_first;
    m_presets->resetFocus();
    m_dropper->setChecked(false);
    setFirstLook(first);
}

void AdjustmentsControlPanel::setFirstLook(const Look &first)
{
    // Both comparisons need the old m_first, so they come before it is replaced.
    const bool isPreset = m_look == presetLook(), isFirst = !isChanged();
    m_first = first;
    // An untouched look follows the new one, and an unchanged preset is applied to it again.
    // Anything else stays whole: if the user has only moved the temperature from 5000 to 6000, all
    // other values are kept too, even where the new first look differs.
    setOptions(isFirst ? first : isPreset ? presetLook() : m_look);
}

ExternalOptimizationParams AdjustmentsControlPanel::presetLook() const
{
    Look look = m_preset.appliedTo(m_first);
    // Presets for natural detail set the strength of creative detail to 0, which would have no effect later.
    if (!look.mode) {
        // As these two values come from m_look, they also don't count when setFirstLook() checks
        // whether the look is still that of the preset.
        look.localToneStrength = m_look.localToneStrength;
        look.localToneBlock = m_look.localToneBlock;
    }
    return look;
}

void AdjustmentsControlPanel::showPresetsOf(const ComposedDataSet &merge)
{
    // The presets get the first look, not the current one, so a new first look has to be set
    // before this call.
    m_presets->setMerge(merge, m_first);
}

void AdjustmentsControlPanel::showLook()
{
    m_isShowing = true;
    // A slider limits its value to its range, but m_look keeps the original: a temperature of
    // 15000 is shown as 13000 and stays 15000 until the user moves the slider.
    for (const Row &row : m_rows)
        row.slider->setValue(m_look.*row.value);
    m_isShowing = false;
    // Any mode other than 0 counts as creative. The result is also the index in the list, where
    // natural detail is 0.
    const bool grey = m_look.blackAndWhite, creative = m_look.mode;
    m_colors->button(grey)->setChecked(true);
    m_balanceRows->setEnabled(!grey);
    m_vibrancyRow->setEnabled(!grey);
    m_balance->setChecked(m_look.enableWhiteBalance);
    m_mode->setCurrentIndex(creative);
    m_natural->setVisible(!creative);
    m_creative->setVisible(creative);
}

bool AdjustmentsControlPanel::showsResults() const
{
    return m_results->isChecked();
}

void AdjustmentsControlPanel::showSample(const QColor &color)
{
    m_sample->setStyleSheet(QStringLiteral("background: ") + color.name());
}

void AdjustmentsControlPanel::setWhitePoint(const QColor &color)
{
    showSample(color);
    WhiteBalanceOptions white;
    white.setRGBWhitePoint(ushort(color.red()), ushort(color.green()), ushort(color.blue()));
    // The look keeps the white point as well as the temperature and tint calculated from it, which
    // the sliders show.
    white.getRGBWhitePoint(m_look.whitePointRed, m_look.whitePointGreen, m_look.whitePointBlue);
    m_look.temperature = white.temperature();
    m_look.tint = white.tint();
    m_look.enableWhiteBalance = 1;
    // Moves both sliders without their handlers, so that a single changed() follows.
    showLook();
    emit changed();
}
