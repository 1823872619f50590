#include "ui/crop/CropToolWidget.h"

#include "Commands/settings/Edits.h"
#include "core/application/UserPrompt.h"
#include "ui/crop/CropEdits.h"
#include "ui/desk/Desk.h"
#include "ui/style/Icons.h"
#include "ui/widgets/fields/FieldKeys.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDoubleSpinBox>
#include <QGridLayout>
#include <QInputDialog>
#include <QPushButton>
#include <QSignalBlocker>
#include <QToolButton>

#include <cmath>

static QToolButton *toolButton(const QString &drawing, const QString &toolTip)
{
    auto *const button = new QToolButton;
    button->setIcon(drawnIcon(drawing));
    button->setToolTip(toolTip);
    button->setAutoRaise(true);
    button->setFixedSize(24, 24);
    return button;
}

static QDoubleSpinBox *sizeField()
{
    auto *const field = new QDoubleSpinBox;
    field->setRange(0.01, 100000);
    field->setButtonSymbols(QAbstractSpinBox::NoButtons);
    field->setKeyboardTracking(false);
    field->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    field->setMinimumWidth(60);
    new FieldKeys(field); // the next Return finishes the crop
    return field;
}

CropToolWidget::CropToolWidget(QWidget *parent)
    : QWidget(parent)
    , m_enable(new QCheckBox(tr("Enable Crop")))
    , m_preset(new QComboBox)
    , m_width(sizeField())
    , m_height(sizeField())
    , m_units(new QComboBox)
    , m_lock(toolButton(QStringLiteral("unlock"), tr("Lock height and width aspect ratio")))
{
    setWindowTitle(tr("Crop Tool"));
    auto *const fit = new QPushButton(tr("Fit"));
    fit->setToolTip(tr("Fit the crop to the maximum size"));
    auto *const save = toolButton(QStringLiteral("addButtonMuted"), tr("Add the current crop as a preset"));
    auto *const swap = toolButton(QStringLiteral("refresh"), tr("Switch height and width"));
    auto *const done = new QPushButton(tr("Done"));
    m_preset->setToolTip(tr("Select a crop preset"));
    m_units->setToolTip(tr("Crop mode"));
    m_units->addItems({tr("Aspect"), tr("Pixels")});
    m_lock->setCheckable(true);

    auto *const layout = new QGridLayout(this);
    layout->setSpacing(4);
    layout->setContentsMargins(8, 8, 8, 8);
    layout->addWidget(m_enable, 0, 0, 1, 3);
    layout->addWidget(fit, 0, 3, 1, 2);
    layout->addWidget(m_preset, 1, 0, 1, 4);
    layout->addWidget(save, 1, 4);
    layout->addWidget(m_width, 2, 0);
    layout->addWidget(swap, 2, 1);
    layout->addWidget(m_height, 2, 2);
    layout->addWidget(m_units, 2, 3);
    layout->addWidget(m_lock, 2, 4);
    layout->addWidget(done, 3, 3, 1, 2);
    setTabOrder(m_width, m_height); // not to a button, as the next digit would rate the photo

    connect(m_enable, &QCheckBox::toggled, this, &CropToolWidget::enableCrop);
    connect(fit, &QPushButton::clicked, this, [] {
        Edits::beginStep();
        CropEdits::fit();
    });
    connect(m_preset, &QComboBox::activated, this, &CropToolWidget::selectSize);
    connect(save, &QToolButton::clicked, this, &CropToolWidget::saveCropPreset);
    connect(swap, &QToolButton::clicked, this, &CropToolWidget::swapDimensions);
    connect(m_width, &QDoubleSpinBox::valueChanged, this, [this](double width) {
        const double ratio = keptRatio();
        setSize({width, ratio > 0 ? width / ratio : m_height->value()}, tr("Set crop width"));
    });
    connect(m_height, &QDoubleSpinBox::valueChanged, this, [this](double height) {
        const double ratio = keptRatio();
        setSize({ratio > 0 ? height * ratio : m_width->value(), height}, tr("Set crop height"));
    });
    connect(m_units, &QComboBox::activated, this, &CropToolWidget::unitsChanged);
    connect(m_lock, &QToolButton::clicked, this, &CropToolWidget::setLockAspect);
    connect(done, &QPushButton::clicked, this, [] { Desk::instance().cursor.setCursorMode(CursorModes::PanMode); });
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &CropToolWidget::showCrop);
    connect(&Desk::instance().photo, &EditedPhoto::aboutToChange, this, [this] { m_aspect = {}; });
    connect(&CropPresets::instance(), &CropPresets::saved, this, &CropToolWidget::reloadSettings);
    reloadSettings();
}

void CropToolWidget::reloadSettings()
{
    m_presets = CropPresets::load();
    m_preset->clear();
    m_preset->addItem(tr("Custom"));
    for (const CropSettings &preset : m_presets)
        m_preset->addItem(preset.name);
    showCrop();
}

/// Returns a preset's ratio if the photo's own is nearly the same. Photos that cameras call 3:2 may have some pixels
/// more or less, and a ratio such as 2147:1426 means nothing to users.
QSizeF CropToolWidget::shownShape(const OptionList &options) const
{
    const QSizeF shape = CropEdits::shape(options);
    if (options.get(Options::cropstyle) != 0 || !CropEdits::isPhotoShape(shape))
        return shape;
    for (const CropSettings &preset : m_presets) {
        QSizeF usual(preset.width, preset.height);
        if ((usual.width() > usual.height()) != (shape.width() > shape.height()))
            usual.transpose();
        if (preset.aspect && std::abs(shape.width() * usual.height() / (shape.height() * usual.width()) - 1) < 0.005)
            return usual;
    }
    return shape;
}

/// Returns the index of the preset that the photo names, else of the first one with the same shape. 0 is "Custom".
int CropToolWidget::presetFor(const OptionList &options) const
{
    CropSettings now, named;
    now.width = shownShape(options).width();
    now.height = shownShape(options).height();
    now.aspect = options.get(Options::cropstyle) == 0;
    named.fromString(options.get(Options::cropmenuitem));
    const auto isSame = [&](const CropSettings &preset) { return CropSettings::settingsCompatible(now, preset); };
    auto found = std::ranges::find_if(m_presets, [&](const CropSettings &preset) { return preset.name == named.name && isSame(preset); });
    if (found == m_presets.end())
        found = std::ranges::find_if(m_presets, isSame);
    return found == m_presets.end() ? 0 : int(found - m_presets.begin()) + 1;
}

void CropToolWidget::showCrop()
{
    const std::shared_ptr<const OptionList> options = CropEdits::options();
    setEnabled(options != nullptr);
    if (!options)
        return;
    const QSignalBlocker enable(m_enable), width(m_width), height(m_height);
    const bool isRatio = options->get(Options::cropstyle) == 0, isLocked = options->get(Options::croplocked);
    m_enable->setChecked(options->get(Options::cropon));
    m_preset->setCurrentIndex(presetFor(*options));
    m_units->setCurrentIndex(isRatio ? Aspect : Pixels);
    const QSizeF shape = shownShape(*options);
    for (const auto &[field, value] : {std::pair(m_width, shape.width()), std::pair(m_height, shape.height())}) {
        field->setDecimals(isRatio ? 2 : 0);
        field->setSingleStep(isRatio ? 0.1 : 10);
        field->setValue(value);
    }
    m_lock->setChecked(isLocked);
    m_lock->setIcon(drawnIcon(isLocked ? QStringLiteral("lock") : QStringLiteral("unlock")));
}

void CropToolWidget::enableCrop(bool on)
{
    Edits::beginStep();
    CropEdits::post(tr("Enable/Disable Crop"), [on](OptionList &options) { options.set(Options::cropon, on); });
}

void CropToolWidget::selectSize(int index)
{
    if (index == 0) {
        setLockAspect(false); // allows any shape
        return;
    }
    m_aspect = {};
    m_dpi = s_usualDpi;
    Edits::beginStep();
    CropEdits::choose(m_presets[index - 1]);
}

/// Returns the aspect ratio that a typed size in pixels keeps, as the other side follows. If none is locked, returns 0
/// and forgets the ratio that unitsChanged() would restore.
double CropToolWidget::keptRatio()
{
    const double ratio = m_units->currentIndex() == Pixels ? CropEdits::ratio() : 0;
    if (ratio == 0)
        m_aspect = {};
    return ratio;
}

void CropToolWidget::setSize(QSizeF size, const QString &text, float dpi, const QString &name)
{
    const bool isRatio = m_units->currentIndex() == Aspect;
    CropEdits::reshape({name, size.width(), size.height(), isRatio ? dpi : 1, isRatio}, isRatio || CropEdits::ratio() > 0, text);
}

void CropToolWidget::swapDimensions()
{
    Edits::beginStep();
    m_aspect.transpose();
    setSize({m_height->value(), m_width->value()}, tr("Swap Crop Dimensions"), 0, m_preset->currentText());
}

void CropToolWidget::rememberAspect(QSizeF crop)
{
    m_aspect = {m_width->value(), m_height->value()};
    m_dpi = float(crop.width() / m_aspect.width());
}

/// Switches between aspect ratio and pixels. Switching back restores the last ratio, as large as it fits into the crop.
void CropToolWidget::unitsChanged(int units)
{
    const QSizeF shown(m_width->value(), m_height->value()), crop = CropEdits::rect().size();
    const QString text = tr("Adjust Crop Units");
    const std::shared_ptr<const OptionList> now = CropEdits::options();
    if (!now || units == (now->get(Options::cropstyle) == 0 ? Aspect : Pixels))
        return;
    Edits::beginStep();
    if (units == Pixels) {
        const QSizeF pixels = crop.isEmpty() ? QSizeF(CropEdits::picture()) : crop;
        rememberAspect(pixels);
        setSize(pixels, text);
    } else if (m_aspect.width() >= 1 && m_aspect.height() >= 1) {
        setSize(m_aspect, text, float(std::min(shown.width() / m_aspect.width(), shown.height() / m_aspect.height())));
    } else {
        setSize(shown / double(m_dpi), text, m_dpi);
    }
}

/// Aspect ratios are always locked, so unlocking one switches the crop to pixels.
void CropToolWidget::setLockAspect(bool lock)
{
    const QSizeF crop = CropEdits::rect().size();
    Edits::beginStep();
    if (!lock && m_units->currentIndex() == Aspect && !crop.isEmpty()) {
        rememberAspect(crop);
        CropEdits::reshape({tr("Custom"), crop.width(), crop.height(), 1, false}, false, tr("Lock/Unlock Aspect"));
    } else {
        CropEdits::post(tr("Lock/Unlock Aspect"), [lock](OptionList &options) { options.set(Options::croplocked, lock); });
    }
}

void CropToolWidget::saveCropPreset()
{
    const bool isRatio = m_units->currentIndex() == Aspect;
    const double width = m_width->value(), height = m_height->value();
    const QString proposal = isRatio ? QStringLiteral("%1 : %2").arg(width, 0, 'f', 2).arg(height, 0, 'f', 2)
                                     : QStringLiteral("%1x%2").arg(int(width)).arg(int(height));
    auto *const dialog = new QInputDialog(window());
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setWindowTitle(tr("Crop Preset Name"));
    dialog->setLabelText(tr("Enter a name for the crop preset"));
    dialog->setTextValue(proposal);
    connect(dialog, &QInputDialog::textValueSelected, this, [=, this](const QString &text) {
        const QString name = text.trimmed();
        const bool isTaken = m_preset->findText(name, Qt::MatchFixedString) >= 0;
        if (name.isEmpty())
            return;
        if (isTaken || !CropSettings::isName(name)) {
            UserPrompt::instance().warn(tr("Crop Preset Name"), isTaken ? tr("That name is already in the list. Please enter a different name.")
                                                                   : tr("A name can't contain a semicolon."));
            saveCropPreset();
            return;
        }
        QList<CropSettings> presets = m_presets;
        presets += CropSettings{name, width, height, isRatio ? 300.f : 1.f, isRatio};
        if (!CropPresets::save(presets))
            UserPrompt::instance().warn(tr("Crop Preset Name"), tr("The preset can't be saved. Please check that your disk is not full."));
        reloadSettings();
    });
    dialog->open();
}
