#include "ui/adjust/AdjustmentsControlPanel.h"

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

QVBoxLayout *rowsIn(QWidget *widget)
{
    auto *column = new QVBoxLayout(widget);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(4);
    return column;
}

}

AdjustmentsOptions AdjustmentsControlPanel::defaultOptions()
{
    AdjustmentsOptions options;
    options.tone.setStrength(20);
    return options;
}

AdjustmentsControlPanel::AdjustmentsControlPanel(QWidget *parent)
    : QWidget(parent)
    , m_results(new QCheckBox(tr("Preview results")))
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
    for (const bool grey : {false, true}) {
        auto *button = new QPushButton(grey ? tr("B&&W") : tr("Color"));
        button->setCheckable(true);
        button->setFixedWidth(110);
        m_colors->addButton(button, grey);
        colors->addWidget(button);
    }
    colors->addStretch();

    QVBoxLayout *const balance = rowsIn(m_balanceRows);
    auto *white = new QHBoxLayout;
    white->addWidget(m_balance, 1);
    white->addWidget(m_dropper);
    white->addWidget(m_sample);
    white->addWidget(autoWhite);
    balance->addLayout(white);
    addRow(balance, tr("Temperature:"), 2000, 13000, [](const auto &options) { return options.whiteBalance.temperature(); },
           [](auto &options, int value) { options.whiteBalance.setTemperature(value); options.balancesWhite = true; });
    addRow(balance, tr("Tint:"), -100, 100, [](const auto &options) { return options.whiteBalance.tint(); },
           [](auto &options, int value) { options.whiteBalance.setTint(value); options.balancesWhite = true; });
    addRow(rowsIn(m_vibrancyRow), tr("Vibrancy:"), -100, 100, [](const auto &options) { return options.vibrancy; },
           [](auto &options, int value) { options.vibrancy = value; });

    auto *controls = new QWidget;
    auto *column = new QVBoxLayout(controls);
    column->setContentsMargins(9, 4, 11, 4);
    column->setSpacing(5);
    column->addWidget(m_balanceRows);
    column->addWidget(panelLine());
    const auto addTone = [this](QVBoxLayout *column, const QString &name, int minimum, int (OptimizationOptions::*value)() const,
                                void (OptimizationOptions::*setValue)(int), int maximum = 100) {
        addRow(column, name, minimum, maximum, [value](const auto &options) { return (options.tone.*value)(); },
               [setValue](auto &options, int number) { (options.tone.*setValue)(number); });
    };
    using Tone = OptimizationOptions;
    addTone(column, tr("Contrast:"), -100, &Tone::coarseContrast, &Tone::setCoarseContrast);
    addTone(column, tr("Highlights:"), -100, &Tone::coarseHighlight, &Tone::setCoarseHighlight);
    addTone(column, tr("Midtones:"), -100, &Tone::coarseMidtone, &Tone::setCoarseMidtone);
    addTone(column, tr("Shadows:"), -100, &Tone::coarseShadow, &Tone::setCoarseShadow);
    column->addWidget(panelLine());
    column->addWidget(m_vibrancyRow);
    column->addWidget(panelLine());
    column->addWidget(m_mode);
    m_natural = new QWidget;
    QVBoxLayout *const natural = rowsIn(m_natural);
    addTone(natural, tr("Local highlights:"), -100, &Tone::detailHighlight, &Tone::setDetailHighlight);
    addTone(natural, tr("Local midtones:"), -100, &Tone::detailMidtone, &Tone::setDetailMidtone);
    addTone(natural, tr("Local shadows:"), -100, &Tone::detailShadow, &Tone::setDetailShadow);
    column->addWidget(m_natural);
    m_creative = new QWidget;
    QVBoxLayout *const creative = rowsIn(m_creative);
    addTone(creative, tr("Strength:"), 0, &Tone::strength, &Tone::setStrength);
    addTone(creative, tr("Blocks(x by x):"), 8, &Tone::blockSize, &Tone::setBlockSize, 50);
    column->addWidget(m_creative);
    column->addWidget(panelLine());
    column->addWidget(reset);
    column->addStretch();
    auto *scroll = new QScrollArea;
    scroll->setWidget(controls);
    scroll->setWidgetResizable(true);
    scroll->setFrameShape(QFrame::NoFrame);
    scroll->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);

    auto *all = rowsIn(this);
    all->addWidget(panelText(tr("Step 2:HDR Adjustments"), QStringLiteral("paneltitle")));
    all->addWidget(panelText(tr("Use the tools below to adjust the color and tone of your HDR image."), QStringLiteral("panelhelp")));
    auto *results = new QHBoxLayout;
    results->setContentsMargins(9, 4, 9, 4);
    results->addWidget(m_results);
    all->addLayout(results);
    all->addLayout(colors);
    all->addWidget(scroll, 1);

    const auto change = [this](auto work) {
        return [this, work](auto value) {
            work(value);
            showOptions();
            emit changed();
        };
    };
    connect(m_results, &QCheckBox::toggled, this, [this, scroll](bool on) {
        scroll->setEnabled(on);
        emit changed();
    });
    connect(m_colors, &QButtonGroup::idClicked, this, change([this](int grey) { m_options.tone.setGrayScaledEnable(grey); }));
    connect(m_balance, &QCheckBox::clicked, this, change([this](bool on) { m_options.balancesWhite = on; }));
    connect(m_mode, &QComboBox::activated, this, change([this](int mode) { m_options.tone.setMode(Tone::OptimizationMode(mode)); }));
    connect(reset, &QPushButton::clicked, this, change([this](bool) {
        const auto mode = m_options.tone.mode();
        m_options = defaultOptions();
        m_options.tone.setMode(mode);
    }));
    connect(autoWhite, &QPushButton::clicked, this, &AdjustmentsControlPanel::autoWhiteClicked);
    connect(m_dropper, &QPushButton::toggled, this, &AdjustmentsControlPanel::dropperToggled);
    showOptions();
}

void AdjustmentsControlPanel::addRow(QVBoxLayout *column, const QString &name, int minimum, int maximum,
                                     std::function<int(const AdjustmentsOptions &)> value, std::function<void(AdjustmentsOptions &, int)> setValue)
{
    auto *number = new QSpinBox;
    number->setKeyboardTracking(false);
    number->setRange(minimum, maximum);
    auto *slider = new QSlider(Qt::Horizontal);
    slider->setPageStep(5);
    slider->setRange(minimum, maximum);
    auto *row = new QHBoxLayout;
    row->addWidget(panelText(name), 9);
    row->addWidget(number, 4);
    column->addLayout(row);
    column->addWidget(slider);
    m_rows << Row{slider, value};
    connect(slider, &QSlider::valueChanged, number, &QSpinBox::setValue);
    connect(number, &QSpinBox::valueChanged, slider, &QSlider::setValue);
    connect(slider, &QSlider::valueChanged, this, [this, value, setValue](int wanted) {
        if (m_isShowing || value(m_options) == wanted)
            return;
        setValue(m_options, wanted);
        m_balance->setChecked(m_options.balancesWhite);
        emit changed();
    });
}

void AdjustmentsControlPanel::setOptions(const AdjustmentsOptions &options)
{
    m_options = options;
    showOptions();
}

void AdjustmentsControlPanel::reset()
{
    m_dropper->setChecked(false);
    setOptions(defaultOptions());
}

void AdjustmentsControlPanel::showOptions()
{
    m_isShowing = true;
    for (const Row &row : m_rows)
        row.slider->setValue(row.value(m_options));
    m_isShowing = false;
    const bool grey = m_options.tone.isGrayScaled(), creative = m_options.tone.mode() == OptimizationOptions::CreativeDetail;
    m_colors->button(grey)->setChecked(true);
    m_balanceRows->setEnabled(!grey);
    m_vibrancyRow->setEnabled(!grey);
    m_balance->setChecked(m_options.balancesWhite);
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
    m_options.whiteBalance.setRGBWhitePoint(ushort(color.red()), ushort(color.green()), ushort(color.blue()));
    m_options.balancesWhite = true;
    showOptions();
    emit changed();
}
