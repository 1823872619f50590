/*
 * Builds the controls of the merge step, keeps coupled controls in agreement and translates their
 * state into options for the page. User actions leave as signals, after which the page reads the
 * new state through the getters; the page in turn reports the photos, the measured interval and
 * the alignment through the setters. One container holds the alignment and brush controls, so
 * enableEditing() switches them all at once, and brush() relies on that state. Profile, colours,
 * method and auto crop are loaded on construction and stored by saveUserOpt().
 */
#include "ui/merge/MergeControlPanel.h"

#include "base/SettingArchive.h"
#include "ui/merge/CurveProfileBox.h"
#include "ui/merge/MergeUserOptData.h"
#include "ui/widgets/ColorPickerButton.h"
#include "ui/widgets/PanelParts.h"
#include "ui/widgets/SignalBlocker.h"

#include <QButtonGroup>
#include <QCheckBox>
#include <QDoubleSpinBox>
#include <QGridLayout>
#include <QPushButton>
#include <QScrollArea>
#include <QSlider>

#include <cmath>

namespace {

const QString settingsGroup = QStringLiteral("MergeOpt");

QPushButton *brushButton(const QString &icon, const QString &text)
{
    auto *button = new QPushButton(QIcon(QStringLiteral(":/resources/images/") + icon), text);
    button->setStyleSheet(QStringLiteral("QPushButton { padding-left: 27px; text-align: left; }"));
    button->setFixedHeight(31);
    button->setFocusPolicy(Qt::NoFocus);
    return button;
}

QSlider *slider(int minimum, int maximum)
{
    auto *slider = new QSlider(Qt::Horizontal);
    slider->setRange(minimum, maximum);
    return slider;
}

}

MergeControlPanel::MergeControlPanel(QWidget *parent)
    : QWidget(parent)
    , m_curve(new CurveProfileBox)
    , m_interval(new QWidget)
    , m_intervalBox(new QDoubleSpinBox)
    , m_intervalSlider(slider(0, 100))
    , m_editing(new QWidget)
    , m_method(new QComboBox)
    , m_autoCrop(new QCheckBox(tr("Auto crop")))
    , m_align(new QPushButton(tr("Align")))
    , m_brushes(new QButtonGroup(this))
    , m_inColor(new ColorPickerButton)
    , m_outColor(new ColorPickerButton)
    , m_brushSize(new QSpinBox)
    , m_strokes(new QCheckBox(tr("Show brushstrokes")))
    , m_preview(new QCheckBox(tr("Preview Alignment")))
{
    m_intervalBox->setDecimals(1);
    m_intervalBox->setRange(0, 10);
    // Reports a typed value only when the entry is complete. Otherwise the handler below, which
    // rounds down and rewrites the field, would interfere with typing.
    m_intervalBox->setKeyboardTracking(false);
    auto *interval = new QVBoxLayout(m_interval);
    interval->setContentsMargins(0, 0, 0, 0);
    interval->addLayout(panelRow(panelText(tr("EV interval:")), m_intervalBox));
    interval->addWidget(m_intervalSlider);

    m_method->addItems({tr("Edge-based"), tr("Feature-based")});
    // The checked state shows whether the photos are aligned. A click changes it at once, so the
    // page has to set it right with setAligned().
    m_align->setCheckable(true);
    m_align->setFocusPolicy(Qt::NoFocus);
    QPushButton *const autoBrush = brushButton(QStringLiteral("AutoBrush.png"), tr("Auto brush"));
    QPushButton *const clear = brushButton(QStringLiteral("Clear.png"), tr("Clear"));
    auto *brushes = new QGridLayout;
    brushes->setColumnStretch(0, 1);
    brushes->setVerticalSpacing(5);
    brushes->addWidget(autoBrush, 0, 0);
    brushes->addWidget(panelText(tr("If ghosts remain where someone moved, select one photo and brush that area in.")), 1, 0, 1, 2);
    const struct { GhostMasks::PaintMode mode; const char *icon; QString text; ColorPickerButton *color; } kinds[] = {
        {GhostMasks::PaintMode::BrushIn, "BrushIn.png", tr("Brush in"), m_inColor},
        {GhostMasks::PaintMode::BrushOut, "BrushOut.png", tr("Brush out"), m_outColor},
        {GhostMasks::PaintMode::Erase, "ArtEraser.png", tr("Eraser"), nullptr},
    };
    for (const auto &kind : kinds) {
        QPushButton *const button = brushButton(QLatin1String(kind.icon), kind.text);
        button->setCheckable(true);
        // The mode serves as the button's id, which brush() casts back, and also determines the
        // row in the grid.
        m_brushes->addButton(button, kind.mode);
        brushes->addWidget(button, 1 + kind.mode, 0);
        if (kind.color) {
            kind.color->setFixedSize(45, 31);
            brushes->addWidget(kind.color, 1 + kind.mode, 1);
        }
    }
    brushes->addWidget(clear, 5, 0);
    m_brushSize->setRange(5, 600);
    QSlider *const sizeSlider = slider(5, 600);

    QVBoxLayout *const editing = panelColumn(m_editing, 5);
    editing->addWidget(panelText(tr("Alignment:")));
    editing->addLayout(panelRow(panelText(tr("Method:")), m_method, 3, 2));
    editing->addLayout(panelRow(m_autoCrop, m_align, 3, 2));
    editing->addWidget(panelLine());
    editing->addWidget(panelText(tr("Custom editing:")));
    editing->addWidget(panelText(tr("Click a thumbnail in the tray and brush in or brush out areas in the preview window. Use the Eraser to refine or remove a brushstroke.")));
    editing->addSpacing(2);
    editing->addLayout(brushes);
    editing->addSpacing(2);
    editing->addLayout(panelRow(panelText(tr("Brush size:")), m_brushSize));
    editing->addWidget(sizeSlider);
    editing->addWidget(m_strokes);

    auto *controls = new QWidget;
    auto *column = new QVBoxLayout(controls);
    column->setContentsMargins(9, 4, 11, 4);
    column->setSpacing(5);
    column->addWidget(panelText(tr("Camera response curve profile:")));
    column->addWidget(m_curve);
    column->addWidget(m_interval);
    column->addWidget(panelLine());
    column->addWidget(m_editing);
    column->addWidget(m_preview);
    column->addStretch();
    // Only the controls scroll; the title and the help text stay in view.
    QScrollArea *const scroll = panelScroll(controls);
    QVBoxLayout *const all = panelColumn(this);
    all->addWidget(panelText(tr("Step 1: Merge"), QStringLiteral("paneltitle")));
    all->addWidget(panelText(tr("Combine two or more photos of the same scene to create a beautifully exposed high dynamic range (HDR) image.\n\nFor best results, vary only the shutter speed and keep the camera steady between shots."), QStringLiteral("panelhelp")));
    all->addWidget(scroll, 1);

    connect(m_intervalSlider, &QSlider::valueChanged, this, [this](int tenths) {
        // Without the blocker, the field's own handler would round the value down: 15 tenths would
        // end as 1 instead of 1.5.
        const SignalBlocker blocker{m_intervalBox};
        m_intervalBox->setValue(tenths * 0.1);
    });
    // The field accepts only whole stops; the slider has tenths
    connect(m_intervalBox, &QDoubleSpinBox::valueChanged, this, [this](double stops) {
        // Both are blocked, since each setValue() below would call a handler again. An entry of
        // 2.7 becomes 2.0 in the field and 20 on the slider.
        const SignalBlocker blocker{m_intervalBox, m_intervalSlider};
        m_intervalBox->setValue(std::floor(stops));
        m_intervalSlider->setValue(10 * int(stops));
    });
    // The two connections don't loop, because setting an unchanged value emits nothing.
    connect(sizeSlider, &QSlider::valueChanged, m_brushSize, &QSpinBox::setValue);
    connect(m_brushSize, &QSpinBox::valueChanged, sizeSlider, &QSlider::setValue);
    // Comes after the connections so that the slider follows. The same holds for the interval,
    // which setInterval() sets through its slider.
    m_brushSize->setValue(200);
    setInterval(1);
    loadUserOpt();

    connect(m_align, &QPushButton::clicked, this, &MergeControlPanel::alignClicked);
    connect(autoBrush, &QPushButton::clicked, this, &MergeControlPanel::autoBrushClicked);
    connect(clear, &QPushButton::clicked, this, &MergeControlPanel::clearClicked);
    // Reacts to clicks only, so the deselection in setPhotos() doesn't show the strokes. If they
    // were hidden, brushChanged() is emitted twice, once through the toggled check box.
    connect(m_brushes, &QButtonGroup::idClicked, this, [this] {
        m_strokes->setChecked(true);
        emit brushChanged();
    });
    connect(m_inColor, &ColorPickerButton::pickedColorChanged, this, &MergeControlPanel::brushChanged);
    connect(m_outColor, &ColorPickerButton::pickedColorChanged, this, &MergeControlPanel::brushChanged);
    connect(m_brushSize, &QSpinBox::valueChanged, this, &MergeControlPanel::brushChanged);
    connect(m_strokes, &QCheckBox::toggled, this, &MergeControlPanel::brushChanged);
    // Uses clicked() rather than toggled(), so setPhotos() can uncheck the box without a
    // previewToggled(). Editing is switched first because receivers ask for brush(), which depends
    // on it.
    connect(m_preview, &QCheckBox::clicked, this, [this] {
        enableEditing();
        emit previewToggled();
    });
    setPhotos(0, true);
}

ComposeOptions MergeControlPanel::composeOptions(const HDRBaseImage &first) const
{
    ComposeOptions options = m_curve->composeOptions(first);
    // The interval is set even while its controls are hidden because all exposure times are known.
    options.setFStop(float(m_intervalBox->value()));
    return options;
}

ImageAlignEngine::AlignMethod MergeControlPanel::alignMethod() const
{
    // Relies on the order in which the constructor adds the methods, as the texts are translated.
    return m_method->currentIndex() == 0 ? ImageAlignEngine::EdgeBased : ImageAlignEngine::FeatureBased;
}

bool MergeControlPanel::isAutoCrop() const
{
    return m_autoCrop->isChecked();
}

std::optional<GhostMasks::PaintMode> MergeControlPanel::brush() const
{
    // A brush button stays checked while the alignment preview disables editing, so the same brush
    // is back when the preview ends. The group returns -1 if no button is checked.
    if (!m_editing->isEnabled() || m_brushes->checkedId() < 0)
        return {};
    return GhostMasks::PaintMode(m_brushes->checkedId());
}

int MergeControlPanel::brushSize() const
{
    return m_brushSize->value();
}

QColor MergeControlPanel::brushInColor() const
{
    return m_inColor->pickedColor();
}

QColor MergeControlPanel::brushOutColor() const
{
    return m_outColor->pickedColor();
}

bool MergeControlPanel::showsStrokes() const
{
    // The preview overrides the check box without changing it.
    return m_strokes->isChecked() && !showsAlignment();
}

void MergeControlPanel::showStrokes()
{
    m_strokes->setChecked(true);
}

bool MergeControlPanel::showsAlignment() const
{
    return m_preview->isChecked();
}

void MergeControlPanel::setPhotos(int count, bool allTimesKnown)
{
    m_count = count;
    m_curve->setEnabled(count > 0);
    m_interval->setVisible(count > 0 && !allTimesKnown);
    if (count < 2) {
        m_preview->setChecked(false);
        // An exclusive group doesn't let its checked button be unchecked, so exclusivity is lifted
        // for a moment.
        m_brushes->setExclusive(false);
        if (QAbstractButton *brush = m_brushes->checkedButton())
            brush->setChecked(false);
        m_brushes->setExclusive(true);
    }
    // Must follow the reset of the preview box, whose state it reads.
    enableEditing();
    emit brushChanged();
}

void MergeControlPanel::setInterval(double stops)
{
    // Goes through the slider because the field's handler would drop the tenths: 1.33 stops become
    // 13 on the slider and 1.3 in the field. The slider also limits the value to 0 to 10 stops.
    m_intervalSlider->setValue(int(std::lround(stops * 10)));
}

void MergeControlPanel::enableEditing()
{
    m_preview->setEnabled(m_count > 1);
    m_editing->setEnabled(m_count > 1 && !m_preview->isChecked());
}

void MergeControlPanel::setAligned(bool aligned)
{
    // Doesn't emit alignClicked(), which is tied to clicks, so the page can call this while it
    // handles one.
    m_align->setChecked(aligned);
}

void MergeControlPanel::saveUserOpt() const
{
    // The EV interval and the brush size are not stored; they start at 1 and 200 in each new
    // panel.
    MergeUserOptData data;
    data.curveProfile = m_curve->profile();
    // An opaque colour doesn't fit into a positive int and is stored as a negative number; the
    // cast to QRgb in loadUserOpt() restores it.
    data.brushInColor = int(brushInColor().rgb());
    data.brushOutColor = int(brushOutColor().rgb());
    data.isMethodEdgeBased = m_method->currentIndex() == 0;
    data.isAutoCrop = isAutoCrop();
    SettingArchive(settingsGroup).save(data);
}

void MergeControlPanel::loadUserOpt()
{
    const auto data = SettingArchive(settingsGroup).load<MergeUserOptData>();
    m_inColor->setDefaultColor(QColor(QRgb(data.brushInColor)));
    m_outColor->setDefaultColor(QColor(QRgb(data.brushOutColor)));
    m_autoCrop->setChecked(data.isAutoCrop);
    m_curve->setProfile(data.curveProfile);
    m_method->setCurrentIndex(data.isMethodEdgeBased ? 0 : 1);
}
