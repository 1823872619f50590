#include "ui/tools/CropToolWidget.h"

#include "ui/tools/CropBottomToolBar.h"
#include "ui/tools/PresetsToolWidget.h"
#include "ui/widgets/ComboSpinBox.h"
#include "ui/widgets/SignalBlocker.h"
#include "ui/widgets/ToolWidgets.h"

#include <QCheckBox>
#include <QGridLayout>
#include <QLabel>
#include <QShortcut>

CropToolWidget::CropToolWidget(QWidget *parent)
    : ToolPanel(parent)
    , m_maintainRatio(new QCheckBox(tr("Maintain aspect ratio")))
    , m_width(new ComboSpinBox)
    , m_height(new ComboSpinBox)
    , m_angle(new ComboDoubleSpinBox)
    , m_presetsButton(new ToolPopButton)
    , m_presets(new PresetsToolWidget(ToolPreset::Crop, [this] { return preset(); }))
{
    setStatusTip(tr("Crop Tool: Click and drag to draw crop rectangle. Right-click to clear."));
    m_maintainRatio->setChecked(true);
    m_angle->setRange(0, 359.9);
    auto *grid = new QGridLayout(this);
    grid->setHorizontalSpacing(15);
    grid->setVerticalSpacing(10);
    m_presetsButton->setFixedSize(40, 24);
    m_presetsButton->setIcon(QIcon(QStringLiteral(":/resources/images/Crop.png")));
    m_presetsButton->addToolWidget(m_presets);
    auto *presets = new QHBoxLayout;
    presets->setSpacing(5);
    presets->addWidget(new QLabel(tr("Presets:")));
    presets->addWidget(m_presetsButton);
    presets->addWidget(m_maintainRatio, 1);
    grid->addLayout(presets, 0, 0, 1, 2);
    grid->addWidget(new QLabel(tr("Width:")), 1, 0);
    grid->addWidget(new QLabel(tr("Height:")), 1, 1);
    grid->addWidget(m_width, 2, 0);
    grid->addWidget(m_height, 2, 1);
    grid->addWidget(new QLabel(tr("Angle:")), 3, 0);
    grid->addWidget(m_angle, 4, 0);
    grid->setRowStretch(5, 1);

    CropBottomToolBar *const bar = m_tool.toolBar();
    connect(m_maintainRatio, &QCheckBox::toggled, this, [this, bar](bool maintains) {
        m_tool.setMaintainRatio(maintains);
        if (!maintains)
            bar->selectOwnPreset(QStringLiteral("Free form"));
    });
    connect(m_width, &ComboSpinBox::valueChanged, this, [this](int width) {
        CropFrame frame = m_tool.frame();
        if (m_maintainRatio->isChecked() && frame.size.width() > 0)
            frame.size.setHeight(frame.size.height() * width / frame.size.width());
        frame.size.setWidth(width);
        changeFrame(frame);
    });
    connect(m_height, &ComboSpinBox::valueChanged, this, [this](int height) {
        CropFrame frame = m_tool.frame();
        if (m_maintainRatio->isChecked() && frame.size.height() > 0)
            frame.size.setWidth(frame.size.width() * height / frame.size.height());
        frame.size.setHeight(height);
        changeFrame(frame);
    });
    connect(m_angle, &ComboDoubleSpinBox::valueChanged, this, [this](double angle) {
        CropFrame frame = m_tool.frame();
        frame.angle = angle;
        changeFrame(frame);
    });
    connect(&m_tool, &CropTool::frameChanged, this, &CropToolWidget::showFrame);
    connect(&m_tool, &CropTool::cleared, this, &CropToolWidget::showFrame);
    connect(&m_tool, &CropTool::freeFormStarted, m_maintainRatio, [this] { m_maintainRatio->setChecked(false); });
    connect(&m_tool, &CropTool::applied, this, &CropToolWidget::apply);
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Enter})
        connect(new QShortcut(key, this), &QShortcut::activated, &m_tool, &CropTool::apply);

    connect(m_presetsButton, &ToolPopButton::aboutshowMenu, m_presets, &PresetsToolWidget::refresh);
    connect(m_presets, &PresetsToolWidget::picked, this, &CropToolWidget::showPreset);
    connect(m_presets, &PresetsToolWidget::resetDefault, this, &CropToolWidget::clear);
    connect(bar, &CropBottomToolBar::presetPicked, m_presets, &PresetsToolWidget::pick);
    const auto showPicked = [this, bar] { bar->itemSelectedChange(m_presets->pickedPath()); };
    connect(m_presets, &PresetsToolWidget::picked, bar, showPicked);
    connect(m_presets, &PresetsToolWidget::saved, bar, [this, bar, showPicked] {
        bar->setPresets(m_presets->entries());
        showPicked();
    });
    bar->setPresets(m_presets->entries());
    bar->selectOwnPreset(QStringLiteral("Original proportions"));
}

ToolPreset CropToolWidget::preset() const
{
    ToolPreset preset(ToolPreset::Crop);
    const QRect rect = m_tool.frame().rect().toRect();
    preset.set("CropRect", QStringLiteral("((%1,%2), %3, %4)").arg(rect.x()).arg(rect.y()).arg(rect.width()).arg(rect.height()));
    preset.set("Mode", QStringLiteral("App.Constants.CropMode.") + (m_maintainRatio->isChecked() ? "CustomAR" : "Custom"));
    preset.set("RotationAngle", m_tool.frame().angle);
    return preset;
}

void CropToolWidget::showPreset(const ToolPreset &preset)
{
    const QList<double> numbers = preset.numbersIn("CropRect");
    QRectF rect = numbers.size() == 4 ? QRectF(numbers[0], numbers[1], numbers[2], numbers[3]) : QRectF();
    const QRectF picture({}, m_tool.pictureSize());
    if (rect.isEmpty()) {
        rect = picture;
    } else if (preset.isTrue("AutoFit")) { // only the aspect ratio matters
        rect.setSize(rect.size().scaled(picture.size(), Qt::KeepAspectRatio));
        rect.moveCenter(picture.center());
    }
    m_maintainRatio->setChecked(preset.text("Mode").compare(QLatin1String("App.Constants.CropMode.CustomAR"), Qt::CaseInsensitive) == 0);
    m_tool.setFrame(CropFrame::of(rect, preset.real("RotationAngle")));
    showFrame();
    m_presetsButton->hideMenu();
}

void CropToolWidget::clear()
{
    m_tool.clear();
    showFrame();
    m_presetsButton->hideMenu();
}

void CropToolWidget::changeFrame(const CropFrame &frame)
{
    if (!m_tool.pictureSize().isEmpty())
        m_tool.setFrame(frame);
    showFrame();
}

void CropToolWidget::showFrame()
{
    const SignalBlocker silent{m_width, m_height, m_angle};
    const QSize picture = m_tool.pictureSize().toSize();
    const int longest = std::max({1, picture.width(), picture.height()});
    m_width->setRange(1, longest);
    m_height->setRange(1, longest);
    m_width->setValue(std::max(1, qRound(m_tool.frame().size.width())));
    m_height->setValue(std::max(1, qRound(m_tool.frame().size.height())));
    m_angle->setValue(m_tool.frame().angle);
    m_maintainRatio->setEnabled(m_tool.isActive());
}

void CropToolWidget::apply()
{
    const CropFrame &frame = m_tool.frame();
    const QRectF rect = frame.rect();
    const QRect pixels(roundedPoint(rect.topLeft()), QSize(std::max(1, qRound(rect.width())), std::max(1, qRound(rect.height()))));
    emit applied(CropOptions(pixels, -frame.angle));
    m_tool.clear();
    showFrame();
}

/// Applies the frame that the user sees over the image.
void CropToolWidget::finish()
{
    if (!m_tool.framesWholeImage())
        m_tool.apply();
}

void CropToolWidget::showStep(const FineTuneOptions &options, bool undone)
{
    const auto *crop = std::get_if<CropOptions>(&options);
    if (!crop)
        return;
    if (undone)
        m_tool.setFrame(CropFrame::of(QRectF(crop->cropRect()), -crop->angle()));
    else
        m_tool.clear();
    showFrame();
}
