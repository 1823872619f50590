#include "ui/tools/CropToolWidget.h"

#include "ui/widgets/ComboSpinBox.h"
#include "ui/widgets/SignalBlocker.h"

#include <QCheckBox>
#include <QGridLayout>
#include <QLabel>

CropToolWidget::CropToolWidget(QWidget *parent)
    : ToolPanel(parent)
    , m_maintainRatio(new QCheckBox(tr("Maintain aspect ratio")))
    , m_width(new ComboSpinBox)
    , m_height(new ComboSpinBox)
    , m_angle(new ComboDoubleSpinBox)
{
    setStatusTip(tr("Crop Tool: Click and drag to draw crop rectangle. Right-click to clear."));
    m_maintainRatio->setChecked(true);
    m_angle->setRange(0, 359.9);
    auto *grid = new QGridLayout(this);
    grid->setHorizontalSpacing(15);
    grid->setVerticalSpacing(10);
    grid->addWidget(m_maintainRatio, 0, 0, 1, 2);
    grid->addWidget(new QLabel(tr("Width:")), 1, 0);
    grid->addWidget(new QLabel(tr("Height:")), 1, 1);
    grid->addWidget(m_width, 2, 0);
    grid->addWidget(m_height, 2, 1);
    grid->addWidget(new QLabel(tr("Angle:")), 3, 0);
    grid->addWidget(m_angle, 4, 0);
    grid->setRowStretch(5, 1);

    connect(m_maintainRatio, &QCheckBox::toggled, this, [this](bool maintains) { m_tool.setMaintainRatio(maintains); });
    connect(m_width, &ComboSpinBox::valueChanged, this, [this](int width) {
        CropFrame frame = m_tool.frame();
        if (m_maintainRatio->isChecked() && frame.size.width() > 0)
            frame.size.setHeight(std::max(1.0, frame.size.height() * width / frame.size.width()));
        frame.size.setWidth(width);
        changeFrame(frame);
    });
    connect(m_height, &ComboSpinBox::valueChanged, this, [this](int height) {
        CropFrame frame = m_tool.frame();
        if (m_maintainRatio->isChecked() && frame.size.height() > 0)
            frame.size.setWidth(std::max(1.0, frame.size.width() * height / frame.size.height()));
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
}

void CropToolWidget::changeFrame(const CropFrame &frame)
{
    if (m_tool.isActive())
        m_tool.setFrame(frame);
    else if (!m_tool.pictureSize().isEmpty()) // typed after it was cleared: a new one, in the middle
        m_tool.setFrame({QRectF({}, m_tool.pictureSize()).center(), frame.size.expandedTo({1, 1}), frame.angle});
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
