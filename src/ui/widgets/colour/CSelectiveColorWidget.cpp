#include "ui/widgets/colour/CSelectiveColorWidget.h"

#include "core/image/color/ColorSpaces.h"
#include "core/settings/Globals.h"
#include "ui/style/Icons.h"
#include "ui/widgets/buttons/CIconButton.h"
#include "ui/widgets/colour/CColorDropper.h"
#include "ui/widgets/colour/CColorWell.h"
#include "ui/widgets/fields/NumberSlider.h"

#include <QCheckBox>
#include <QGridLayout>
#include <QHBoxLayout>

CSelectiveColorWidget::CSelectiveColorWidget(QWidget *parent)
    : QWidget(parent)
    , m_well(new CColorWell(this))
    , m_dropperButton(new CIconButton(this))
    , m_dropper(new CColorDropper(this))
{
    setObjectName(QStringLiteral("selective_color_widget"));
    auto *const column = new QVBoxLayout(this);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(4);
    addSwatches();

    auto *const chooser = new QHBoxLayout;
    chooser->addStretch(1);
    chooser->addWidget(m_well);
    chooser->addWidget(m_dropperButton);
    chooser->addStretch(1);
    column->addLayout(chooser);
    m_well->setToolTip(tr("Choose the color to change"));
    m_dropperButton->setIcon(drawnIcon(QStringLiteral("colorDropper")));
    m_dropperButton->setIconSize(QSize(19, 19));
    m_dropperButton->setToolTip(tr("Pick the color to change from the photo"));
    connect(m_well, &CColorWell::colorChanged, this, &CSelectiveColorWidget::chooseColor);
    connect(m_dropperButton, &CIconButton::clicked, m_dropper, &QWidget::show);
    connect(m_dropper, &CColorDropper::closed, this, [this] {
        if (m_dropper->pickedColor().isValid())
            chooseColor(m_dropper->pickedColor());
    });

    addParameter("sc_hue", tr("Hue"), &Entry::hue, -180, 180);
    addParameter("sc_sat", tr("Saturation"), &Entry::saturation, -100, 100);
    addParameter("sc_lum", tr("Luminance"), &Entry::lightness, -100, 100);
    addParameter("sc_range", tr("Range"), &Entry::window, 0, 120);
    if (globals->settings.value(QStringLiteral("Preferences/SelectiveColorWidget/showAdvancedControls"), false).toBool()) {
        addParameter("sc_dist", tr("Distance"), &Entry::softEdge, 1, 180);
        addParameter("sc_satFalloff", tr("Sat. Falloff"), &Entry::saturationFalloff, 0, 100, 100);
        addParameter("sc_valFalloff", tr("Val. Falloff"), &Entry::lightnessFalloff, 0, 100, 100);
        m_showMask = new QCheckBox(tr("Show Mask"), this);
        column->addWidget(m_showMask);
        connect(m_showMask, &QCheckBox::clicked, this, [this](bool on) {
            m_data.entries[size_t(range())].showsMask = on;
            tell();
        });
    }
    updateControls();
}

void CSelectiveColorWidget::addSwatches()
{
    struct Swatch
    {
        const char *objectName;
        QString name;
        QColor color;
    };
    const Swatch fixed[] = {{"btnRed", tr("Reds"), {215, 0, 8}},      {"btnYlw", tr("Yellows"), {217, 219, 11}}, {"btnGrn", tr("Greens"), {25, 222, 7}},
                            {"btnCyn", tr("Cyans"), {24, 207, 205}}, {"btnBlu", tr("Blues"), {0, 0, 204}},      {"btnMag", tr("Magentas"), {202, 0, 205}}};
    auto *const grid = new QGridLayout;
    grid->setSpacing(4);
    grid->setColumnStretch(0, 1);
    grid->setColumnStretch(CSelectiveColorData::fixedRanges + 1, 1);
    for (int i = 0; i < int(m_data.entries.size()); ++i) {
        const int own = i - CSelectiveColorData::fixedRanges;
        auto *const well = new CColorWell(this);
        well->setObjectName(own < 0 ? QString::fromLatin1(fixed[i].objectName) : QStringLiteral("btnCstm%1").arg(own + 1));
        well->setToolTip(own < 0 ? fixed[i].name : tr("Custom Color %1").arg(own + 1));
        well->setColor(own < 0 ? fixed[i].color : QColor(Qt::white));
        well->setCheckable(true);
        m_swatches.addButton(well, i);
        grid->addWidget(well, own < 0 ? 0 : 1, 1 + (own < 0 ? i : own));
    }
    static_cast<QVBoxLayout *>(layout())->addLayout(grid);
    swatch(0)->setChecked(true);
    connect(&m_swatches, &QButtonGroup::idClicked, this, &CSelectiveColorWidget::updateControls);
}

void CSelectiveColorWidget::addParameter(const char *name, const QString &title, double Entry::*value, int minimum, int maximum, double factor)
{
    const Entry normal;
    auto *const field = new NumberSlider(title, minimum, maximum, qRound(normal.*value * factor));
    field->setObjectName(QLatin1String(name));
    layout()->addWidget(field);
    m_parameters.push_back({value, factor, field});
    connect(field, &NumberSlider::valueChanged, this, [this, value, factor](int shown) {
        m_data.entries[size_t(range())].*value = shown / factor;
        tell();
    });
}

CColorWell *CSelectiveColorWidget::swatch(int range) const
{
    return static_cast<CColorWell *>(m_swatches.button(range));
}

/// False if the user hasn't picked a colour for this range yet.
bool CSelectiveColorWidget::hasColor(int range) const
{
    return range < CSelectiveColorData::fixedRanges || m_data.entries[size_t(range)].degrees != 0;
}

void CSelectiveColorWidget::setDataText(const QString &text)
{
    m_data.setData(text);
    updateControls();
}

void CSelectiveColorWidget::changeColor(int range)
{
    swatch(range)->setChecked(true);
    updateControls();
}

void CSelectiveColorWidget::tell()
{
    updateControls();
    emit dataChanged(m_data.data());
}

/// If a range already has this colour, selects that range. Otherwise gives the colour to the selected custom range or,
/// if that has none yet, to the first custom range without a colour.
void CSelectiveColorWidget::chooseColor(const QColor &color)
{
    double hue = 0, saturation = 0, value = 0;
    RGBtoHSV(color.redF(), color.greenF(), color.blueF(), &hue, &saturation, &value);
    int target = m_data.indexForHue(hue);
    if (target >= 0) {
        changeColor(target);
        return;
    }
    target = range();
    if (target < CSelectiveColorData::fixedRanges)
        return;
    if (!hasColor(target)) {
        target = CSelectiveColorData::fixedRanges;
        while (hasColor(target))
            ++target;
    }
    m_data.setColor(target, color);
    swatch(target)->setChecked(true);
    tell();
}

void CSelectiveColorWidget::updateControls()
{
    const CSelectiveColorData normal;
    for (int i = 0; i < int(m_data.entries.size()); ++i) {
        const Entry &entry = m_data.entries[size_t(i)];
        swatch(i)->setWindowModified(entry != normal.entries[size_t(i)]);
        if (i >= CSelectiveColorData::fixedRanges)
            swatch(i)->setColor(QColor(entry.red, entry.green, entry.blue));
    }
    const Entry &shown = m_data.entries[size_t(range())];
    const bool isOwn = range() >= CSelectiveColorData::fixedRanges;
    m_well->setVisible(isOwn);
    m_dropperButton->setVisible(isOwn);
    {
        const QSignalBlocker isNoChoice(m_well);
        m_well->setColor(QColor(shown.red, shown.green, shown.blue));
    }
    for (const Parameter &parameter : m_parameters) {
        parameter.field->setValue(int(std::lround(shown.*parameter.value * parameter.factor)));
        parameter.field->setEnabled(hasColor(range()));
    }
    if (m_showMask) {
        m_showMask->setChecked(shown.showsMask);
        m_showMask->setEnabled(hasColor(range()));
    }
}
