/*
 * Turns single clicks on the image into options for red-eye removal and for five makeover tools,
 * and emits them with applied(). The makeover tools share one pair of spin boxes, while m_settings
 * keeps the values of each. Choosing a tool loads its values into the boxes, and editing a box
 * writes back to the entry of the checked tool. Changes of size or tool also renew the outline at
 * the pointer. In the other direction, showStep() puts the values of an existing step back into
 * the controls.
 */
#include "ui/tools/RetouchPanels.h"

#include "ui/widgets/ComboSpinBox.h"

#include <QButtonGroup>
#include <QFormLayout>
#include <QLabel>
#include <QPushButton>

namespace {

const QString images = QStringLiteral(":/resources/images/");

// What distinguishes one makeover button from the next. A brush range of 0 to 0 marks a tool
// without a brush size, for which the size box is disabled. The texts are only marked for
// translation here and pass through tr() when they are shown.
struct MakeoverTool
{
    const char *icon;
    const char *cursor;
    const char *name;
    const char *tip;
    int smallestBrush;
    int largestBrush;
};

/// In the order of MakeOverToolWidget::Tool.
constexpr MakeoverTool makeoverTools[] = {
    {"Blemish_remover.png", "BlemishFixerCur.png", QT_TRANSLATE_NOOP("MakeOverToolWidget", "Blemish Fixer"), QT_TRANSLATE_NOOP("MakeOverToolWidget", "Makeover - Blemish Fixer Tool: Click to remove blemishes."), 2, 500},
    {"ToothBrush.png", "ToothbrushCur.png", QT_TRANSLATE_NOOP("MakeOverToolWidget", "Toothbrush"), QT_TRANSLATE_NOOP("MakeOverToolWidget", "Makeover - Toothbrush Tool: Click to whiten teeth."), 0, 0},
    {"EyeDrop.png", "EyeDropCursor.png", QT_TRANSLATE_NOOP("MakeOverToolWidget", "Eye Drop"), QT_TRANSLATE_NOOP("MakeOverToolWidget", "Makeover - Eye Drop Tool: Click to whiten eyes."), 0, 0},
    {"Suntan.png", "SuntanBrush.png", QT_TRANSLATE_NOOP("MakeOverToolWidget", "Suntan"), QT_TRANSLATE_NOOP("MakeOverToolWidget", "Makeover - Suntan Brush: Click and drag to apply suntan."), 1, 999},
    {"thinify.png", "ThinifyCur.png", QT_TRANSLATE_NOOP("MakeOverToolWidget", "Thinify"), QT_TRANSLATE_NOOP("MakeOverToolWidget", "Makeover - Thinify Tool: Click to make thinner."), 0, 0},
};

}

RedeyeToolPanel::RedeyeToolPanel(QWidget *parent) : ToolPanel(parent), m_size(new ComboSpinBox)
{
    setStatusTip(tr("Red Eye Tool: Click to remove red eye"));
    auto *form = new QFormLayout(this);
    form->addRow(tr("Size of Red-Eye:"), m_size);
    m_size->setRange(5, 500);
    // The box holds a radius, but ring() takes a diameter: 40 gives a ring 80 pixels across.
    connect(m_size, &ComboSpinBox::valueChanged, this, [this](int size) { m_tool.setOutline(InteractiveOutline::ring(2 * size)); });
    // Set after the connection is made, so that the signal can draw the first outline.
    m_size->setValue(40);
    m_tool.setToolCursor(images + QStringLiteral("RedeyeCursor.png"));
    connect(&m_tool, &PressedTool::pressed, this,
            [this](const QPointF &point) { emit applied(RedEyeOptions{roundedPoint(point), double(m_size->value())}); });
}

void RedeyeToolPanel::showStep(const FineTuneOptions &options, bool)
{
    if (const auto *redEye = std::get_if<RedEyeOptions>(&options))
        m_size->setValue(int(redEye->redEyeSize));
}

MakeOverToolWidget::MakeOverToolWidget(QWidget *parent)
    : ToolPanel(parent), m_tools(new QButtonGroup(this)), m_strength(new ComboSpinBox), m_brushSize(new ComboSpinBox)
{
    auto *row = new QHBoxLayout;
    for (const MakeoverTool &tool : makeoverTools) {
        auto *button = new QPushButton(QIcon(images + QLatin1String(tool.icon)), {});
        button->setCheckable(true);
        button->setFixedSize(35, 35);
        button->setProperty("ToolButton", true);
        button->setIconSize({24, 24});
        button->setToolTip(tr(tool.name));
        // The position in the table becomes the button's id. So checkedId() is at once a Tool, a
        // row of makeoverTools and an index into m_settings, and all three must keep the same
        // order. The loop variable has to be a reference for this subtraction to work.
        m_tools->addButton(button, int(&tool - makeoverTools));
        row->addWidget(button);
    }
    auto *form = new QFormLayout(this);
    form->addRow(row);
    form->addRow(tr("Strength:"), m_strength);
    form->addRow(tr("Brush Size:"), m_brushSize);
    // Set before the connections below. No button is checked yet, so checkedId() is -1, and a
    // change of value would make the handler index m_settings with it.
    m_strength->setRange(1, 100);

    connect(m_tools, &QButtonGroup::idToggled, this, [this](int, bool checked) {
        // Switching tools toggles two buttons, and only the newly checked one counts.
        if (checked)
            showCurrent();
    });
    connect(m_strength, &ComboSpinBox::valueChanged, this, [this](int strength) { m_settings[m_tools->checkedId()].strength = strength; });
    connect(m_brushSize, &ComboSpinBox::valueChanged, this, [this](int size) {
        m_settings[m_tools->checkedId()].brushSize = size;
        showOutline();
    });
    connect(&m_tool, &PressedTool::pressed, this, &MakeOverToolWidget::onPressed);
    // Comes last because it runs showCurrent() through the connection above, which fills all
    // controls for the first time.
    m_tools->button(BlemishFixer)->setChecked(true);
}

void MakeOverToolWidget::showCurrent()
{
    const MakeoverTool &tool = makeoverTools[m_tools->checkedId()];
    // A copy, because the setters below can trigger the handlers that write to m_settings. If the
    // box still holds 999 from Suntan, the Blemish Fixer's limit of 500 can overwrite the stored
    // size, but the copy still has the right one.
    const Settings settings = m_settings[m_tools->checkedId()];
    m_strength->setValue(settings.strength);
    // The range comes before the value. After Toothbrush, with its range of 0 to 0, a size of 32
    // wouldn't fit otherwise.
    m_brushSize->setRange(tool.smallestBrush, tool.largestBrush);
    m_brushSize->setValue(settings.brushSize);
    m_brushSize->setEnabled(tool.largestBrush > 0);
    m_tool.setToolCursor(images + QLatin1String(tool.cursor));
    // Needed even if the size stays the same, since two tools can draw different outlines for
    // equal sizes.
    showOutline();
    setStatusTip(tr(tool.tip));
    emit statusTipChanged(statusTip());
}

void MakeOverToolWidget::showOutline()
{
    const int size = m_settings[m_tools->checkedId()].brushSize;
    QPainterPath outline;
    // A blemish brush of 20 shows circles with diameters of 20 and 10, and a suntan brush of 32
    // shows one of 64. The other tools get an empty path.
    if (m_tools->checkedId() == BlemishFixer) {
        outline = InteractiveOutline::ring(size);
        outline.addPath(InteractiveOutline::ring(size / 2.0));
    } else if (m_tools->checkedId() == Suntan) {
        outline = InteractiveOutline::ring(2 * size); // the soft edge reaches almost that far
    }
    m_tool.setOutline(outline);
}

void MakeOverToolWidget::onPressed(const QPointF &place)
{
    const auto [strength, brushSize] = m_settings[m_tools->checkedId()];
    // Toothbrush and Eye Drop need the pixel that contains the click, so the fraction is cut off:
    // 10.7 lies in pixel 10.
    const QPoint point = roundedPoint(place), pixel(int(place.x()), int(place.y()));
    switch (Tool(m_tools->checkedId())) {
    case BlemishFixer:
        emit applied(BlemishFixerOptions{point, brushSize, strength});
        break;
    case Toothbrush:
        emit applied(ToothbrushOptions{pixel, strength});
        break;
    case EyeDrop:
        emit applied(EyeDropOptions{{pixel, strength}});
        break;
    case Suntan:
        emit applied(SuntanBrushOptions{point, brushSize, strength});
        break;
    case Thinify:
        // The strength becomes a fraction and the place a percentage of the image's width:
        // strength 10 gives 0.1, and a click at 300 of 1200 pixels gives 25.
        emit applied(ThinifyOptions{strength / 100.0, place.x() / m_tool.boundingRect().width() * 100});
        break;
    }
}

void MakeOverToolWidget::showStep(const FineTuneOptions &options, bool)
{
    // Stores the step's values under its own tool without checking that tool's button, so they may
    // become visible only when the user switches to it. Thinify's fraction is rounded, because
    // 0.29 * 100 is slightly below 29 in floating point.
    if (const auto *blemish = std::get_if<BlemishFixerOptions>(&options))
        m_settings[BlemishFixer] = {blemish->strength, blemish->brushSize};
    else if (const auto *teeth = std::get_if<ToothbrushOptions>(&options))
        m_settings[Toothbrush].strength = teeth->strength;
    else if (const auto *eyes = std::get_if<EyeDropOptions>(&options))
        m_settings[EyeDrop].strength = eyes->strength;
    else if (const auto *suntan = std::get_if<SuntanBrushOptions>(&options))
        m_settings[Suntan] = {suntan->strength, suntan->brushSize};
    else if (const auto *thinner = std::get_if<ThinifyOptions>(&options))
        m_settings[Thinify].strength = qRound(thinner->strength * 100);
    else
        return;
    showCurrent();
}
