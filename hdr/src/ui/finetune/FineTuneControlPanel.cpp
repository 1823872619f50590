/*
 * Builds the left panel and translates between its controls and the editing steps of the image. A
 * changed section goes through apply() to the controller's queue, and the controller reports back
 * through adjustmentChanged(), which showAdjustment() turns into control positions. Tool panels
 * send their commands and brush dabs to the controller directly. Opening anything starts with
 * closeAll(), so that the hidden sections, the unchecked buttons and the tool attached to the
 * scene stay consistent. Sections and tools are found by index, so the order in which they are
 * created matters.
 */
#include "ui/finetune/FineTuneControlPanel.h"

#include "ui/finetune/AreaChartView.h"
#include "ui/finetune/FineTuneQueueableAdjustmentController.h"
#include "ui/tools/CloneBrushToolPanel.h"
#include "ui/tools/CropToolWidget.h"
#include "ui/tools/RetouchPanels.h"
#include "ui/tools/StraightenToolPanel.h"
#include "ui/widgets/PanelParts.h"
#include "ui/widgets/SignalBlocker.h"
#include "ui/widgets/StatusBar.h"
#include "ui/widgets/ToolWidgets.h"

#include <QButtonGroup>
#include <QComboBox>
#include <QEvent>
#include <QPushButton>
#include <QScrollArea>
#include <QTimer>
#include <QVBoxLayout>

namespace {

// Describes one control by a getter and a setter for a single kind of options. std::invoke lets
// both be member functions, field pointers or lambdas. The options passed in later must hold
// `Options`, or std::get throws.
template<class Options, class Get, class Set>
AdjustmentSection::Value value(const QString &name, double from, double to, Get get, Set set, int decimals = 0)
{
    return {name, from, to, decimals, [get](const FineTuneOptions &options) { return double(std::invoke(get, std::get<Options>(options))); },
            [set](FineTuneOptions &options, double number) { std::invoke(set, std::get<Options>(options), number); }};
}

// Shorthand for plain fields: the type of options follows from the field pointer. The control's
// double is converted to the type of the field, so an int field would turn 12.7 into 12.
template<class Options, class Number>
AdjustmentSection::Value value(const QString &name, double from, double to, Number Options::*field, int decimals = 0)
{
    return value<Options>(name, from, to, field, [field](Options &options, double number) { options.*field = Number(number); }, decimals);
}

}

// The tools are listed in the order of ToolsStackWidget::Tools, because that value is their index
// in openTool(). addTools() pairs them with its buttons in the same way.
FineTuneControlPanel::FineTuneControlPanel(UndoHDRImageScenePivot &pivot, FineTuneQueueableAdjustmentController &controller,
                                           StatusBarNotifier &notifier, QWidget *parent)
    : QWidget(parent)
    , m_pivot(pivot)
    , m_controller(controller)
    , m_notifier(notifier)
    , m_chart(new AreaChartView)
    , m_stack(new ToolsStackWidget)
    , m_toolButtons(new QButtonGroup(this))
    , m_tools{new CropToolWidget, new StraightenToolPanel, new RedeyeToolPanel, new MakeOverToolWidget, new CloneBrushToolPanel}
{
    m_chart->setFixedHeight(120);
    auto *sections = new QWidget;
    // Must be set before makeSections(), which appends its title buttons and sections to this
    // column. The tool stack comes first, so an open tool appears above all sections.
    m_column = panelColumn(sections);
    m_column->addWidget(m_stack);
    m_sections = makeSections();
    m_column->addStretch();

    QVBoxLayout *const column = panelColumn(this, 4);
    column->addWidget(panelText(tr("Step 3: Fine-Tune"), QStringLiteral("paneltitle")));
    column->addWidget(m_chart);
    // Appends its row to the layout of this widget, so the place of this call puts the buttons
    // between the chart and the scroll area.
    addTools();
    m_scroll = panelScroll(sections);
    column->addWidget(m_scroll, 1);
    // Needs the sections and the tool buttons, so it comes after both were made. The panel starts
    // with nothing open.
    closeAll();

    connect(&m_controller, &FineTuneQueueableAdjustmentController::adjustmentChanged, this, &FineTuneControlPanel::showAdjustment);
    // Goes to every panel, including hidden ones: a step can be undone after its tool was closed.
    connect(&m_controller, &FineTuneQueueableAdjustmentController::toolStepChanged, this, [this](const FineTuneOptions &options, bool undone) {
        for (ToolPanel *panel : std::as_const(m_tools))
            panel->showStep(options, undone);
    });
    // Only the panel on screen is cancelled, and only while no task runs. During a task the open
    // tool stays as it is.
    connect(notifier.statusBar, &StatusBar::cancelled, this, [this] {
        for (ToolPanel *panel : std::as_const(m_tools)) {
            if (panel->isVisible() && !m_controller.isWorking())
                panel->cancel();
        }
    });
}

void FineTuneControlPanel::addTools()
{
    struct ToolButton
    {
        const char *icon;
        QString toolTip;
        QString statusTip;
        const char *shortcut = "";
    };
    // Matched with m_tools by index. A further tool needs an entry here at the same position, or
    // the loop below would read past the end of the array.
    const ToolButton buttons[] = {
        {"Crop.png", tr("Crop Tool (R)"), tr("Crop Tool: Use to eliminate or crop areas of an image"), "R"},
        {"Straighten.png", tr("Straighten Tool"), tr("Straighten Tool: Use to rotate or straighten images")},
        {"RedEye.png", tr("Red Eye Tool"), tr("Red Eye Tool: Use to remove red eye")},
        {"Makeover.png", tr("Makeover Tool"), tr("Makeover Tool: Use to improve facial characteristics")},
        {"Clone.png", tr("Clone Brush (C)"), tr("Clone Brush: Use to create brush strokes that duplicate part of an image"), "C"},
    };
    m_toolButtons->setExclusive(false); // no button is checked while an adjustment is open
    auto *row = new QHBoxLayout;
    row->setContentsMargins(10, 0, 10, 0);
    for (int i = 0; i < m_tools.size(); ++i) {
        const ToolButton &tool = buttons[i];
        auto *button = new QPushButton(QIcon(QStringLiteral(":/resources/images/") + QLatin1String(tool.icon)), {});
        button->setIconSize({24, 24});
        button->setFixedHeight(34);
        button->setProperty("ToolButton", true);
        button->setCheckable(true);
        button->setToolTip(tool.toolTip);
        button->setStatusTip(tool.statusTip);
        button->setShortcut(QKeySequence(QLatin1String(tool.shortcut)));
        // Lets eventFilter() show the status tip of the button while the pointer is over it.
        button->installEventFilter(this);
        m_toolButtons->addButton(button, i);
        row->addWidget(button);

        ToolPanel *const panel = m_tools[i];
        m_stack->setPanel(ToolsStackWidget::Tools(i), panel);
        panel->setFixedSize(m_stack->size());
        // A panel uses applied() for a complete command. brushed() and strokeEnded() form one
        // stroke, which the controller records as a single step.
        connect(panel, &ToolPanel::applied, &m_controller, &FineTuneQueueableAdjustmentController::queue);
        connect(panel, &ToolPanel::brushed, &m_controller, &FineTuneQueueableAdjustmentController::paintDab);
        connect(panel, &ToolPanel::strokeEnded, &m_controller, &FineTuneQueueableAdjustmentController::endStroke);
        connect(panel, &ToolPanel::statusTipChanged, this, [this, panel](const QString &tip) {
            if (panel->isVisible()) // otherwise the panel only follows an undone step
                setMainTip(tip);
        });
    }
    // The cast relies on the constructor having given this widget its vertical layout before
    // calling addTools().
    static_cast<QVBoxLayout *>(layout())->addLayout(row);
    connect(m_toolButtons, &QButtonGroup::idClicked, this, [this](int tool) { openTool(ToolsStackWidget::Tools(tool)); });
}

QList<AdjustmentSection *> FineTuneControlPanel::makeSections()
{
    using Smart = SmartAdjustOptions;
    auto *smart = new AdjustmentSection(Smart());
    auto *suggest = new QPushButton(tr("Suggest Settings"));
    // The button shows no value, so there is nothing to update when options are shown.
    smart->addControl({}, suggest, [](const FineTuneOptions &) {});
    // Bypasses apply(), since the values aren't known yet. They reach the section through
    // adjustmentChanged() once they are computed.
    connect(suggest, &QPushButton::clicked, &m_controller, &FineTuneQueueableAdjustmentController::queueSuggestedSmartAdjustment);
    smart->addValue(value<Smart>(tr("Brightness:"), -100, 100, &Smart::brightness, &Smart::setBrightness));
    smart->addValue(value<Smart>(tr("Shadows:"), -100, 100, &Smart::shadow, &Smart::setShadow));
    smart->addValue(value<Smart>(tr("Highlights:"), -100, 100, &Smart::highlight, &Smart::setHighlight));
    smart->addValue(value<Smart>(tr("Saturation:"), -100, 100, &Smart::saturation, &Smart::setSaturation));
    auto *strip = new SamplingSlideWidget;
    strip->setFixedHeight(30);
    // Blocking the signals keeps a value that is merely shown from coming back as a user's change
    // and queueing another step. The clamps give each handle its own half, so that they can't
    // cross: a black point of 70 is shown at 50, and a white point of 40 at 51. The options
    // themselves keep their values.
    smart->addControl({}, strip, [strip](const FineTuneOptions &options) {
        const SignalBlocker silent{strip};
        strip->setBlackValue(std::clamp(std::get<Smart>(options).blackPoint(), 0, 50));
        strip->setWhiteValue(std::clamp(std::get<Smart>(options).whitePoint(), 51, 100));
    });
    connect(strip, &SamplingSlideWidget::blackValueChanged, smart,
            [smart](int black) { smart->change([black](FineTuneOptions &options) { std::get<Smart>(options).setBlackPoint(black); }); });
    connect(strip, &SamplingSlideWidget::whiteValueChanged, smart,
            [smart](int white) { smart->change([white](FineTuneOptions &options) { std::get<Smart>(options).setWhitePoint(white); }); });

    using White = WhiteBalanceOptions;
    AdjustmentSection::Value temperature = value<White>(tr("Temperature:"), 2000, 9500, &White::temperature, &White::setTemperature);
    temperature.lowEnd = tr("Cooler");
    temperature.highEnd = tr("Warmer");
    AdjustmentSection::Value tint = value<White>(tr("Tint:"), -100, 100, &White::tint, &White::setTint);
    tint.lowEnd = tr("Green");
    tint.highEnd = tr("Purple");

    using Bright = AdjustBrightContrastOptions;
    using Fill = AdjustFillLightClarityOptions;
    using Local = LocalToneMappingOptions;
    using High = HighPassOptions;
    using Noise = NoiseRemovalOptions;
    auto *highPass = new AdjustmentSection(High(), {value(tr("Radius:"), 0, 250, &High::radius, 1), value(tr("Strength:"), 0, 100, &High::strength)});
    auto *mode = new QComboBox;
    mode->addItems({tr("Overlay"), tr("Hard Light"), tr("Soft Light")});
    // setCurrentIndex() would otherwise emit currentIndexChanged() and report a change that the
    // user didn't make. The index is stored as the mode, so reordering the entries would change
    // the meaning of the options.
    highPass->addControl(tr("Blend Mode:"), mode, [mode](const FineTuneOptions &options) {
        const SignalBlocker silent{mode};
        mode->setCurrentIndex(std::get<High>(options).mode);
    });
    connect(mode, &QComboBox::currentIndexChanged, highPass,
            [highPass](int index) { highPass->change([index](FineTuneOptions &options) { std::get<High>(options).mode = index; }); });

    // The order must be that of the alternatives in FineTuneOptions, because showAdjustment() uses
    // the variant's index to find the section. The first entry is also the one that reset() opens
    // and that gets the colour tool in openSection(). The strength of local tone mapping never
    // goes below 1 in the options: a control at 0 stores 1.
    const std::pair<QString, AdjustmentSection *> sections[] = {
        {tr("Quick Fix"), smart},
        {tr("White Balance"), new AdjustmentSection(White(), {temperature, tint})},
        {tr("Brightness/Contrast"),
         new AdjustmentSection(Bright(), {value(tr("Brightness:"), -255, 255, &Bright::brightness), value(tr("Contrast:"), -100, 100, &Bright::contrast)})},
        {tr("Fill Light/Clarity"),
         new AdjustmentSection(Fill(), {value(tr("Fill Light:"), 0, 99, &Fill::fillLight), value(tr("Clarity:"), -127, 127, &Fill::clarity)})},
        {tr("Local Tone Mapping"),
         new AdjustmentSection(Local(0, 8), {value<Local>(tr("Strength:"), 0, 100, &Local::strength,
                                                          [](Local &options, double strength) { options.setStrength(std::max(strength, 1.0)); }),
                                             value<Local>(tr("Block Size:"), 8, 50, &Local::blockSize, [](Local &options, double size) { options.setBlockSize(int(size)); })})},
        {tr("High Pass Sharpen"), highPass},
        {tr("Digital Noise Removal"),
         new AdjustmentSection(Noise(), {value<Noise>(tr("Detail:"), 0, 100, &Noise::detail, &Noise::setDetail, 1),
                                         value<Noise>(tr("Correction blend:"), 0, 100, &Noise::blending, &Noise::setBlending, 1),
                                         value<Noise>(tr("Sharpening:"), 0, 100, &Noise::sharpening, &Noise::setSharpening, 1)})},
    };
    QList<AdjustmentSection *> made;
    for (const auto &[name, section] : sections) {
        auto *button = new QPushButton(name);
        button->setFlat(true);
        button->setCursor(Qt::PointingHandCursor);
        button->setStyleSheet(QStringLiteral("QPushButton { background: transparent; border: none; border-top: 1px solid #141414;"
                                             " border-radius: 0px; text-align: left; font-weight: bold; padding: 3px 10px; }"));
        // The title stays visible, while closeAll() hides the section below it. A click on the
        // title opens the section again.
        m_column->addWidget(button);
        m_column->addWidget(section);
        connect(button, &QPushButton::clicked, this, [this, section = section] { openSection(section); });
        connect(section, &AdjustmentSection::changed, this, [this, section = section](const FineTuneOptions &options) { apply(section, options); });
        // The names of these sections consist of two values, such as "Brightness/Contrast".
        const bool isPair = std::holds_alternative<Bright>(section->options()) || std::holds_alternative<Fill>(section->options());
        // Gives "Adjust Brightness/Contrast: For Help, press F1", but "White Balance: For Help,
        // press F1".
        m_mainTips[section] = tr("%1: For Help, press F1").arg(isPair ? tr("Adjust %1").arg(name) : name);
        made << section;
    }
    return made;
}

// Brings the panel into the state from which openSection() and openTool() start. Unchecking a
// button in code doesn't emit idClicked(), so no tool is opened by it.
void FineTuneControlPanel::closeAll()
{
    m_stack->hide();
    for (AdjustmentSection *section : std::as_const(m_sections))
        section->hide();
    for (QAbstractButton *button : m_toolButtons->buttons())
        button->setChecked(false);
    m_pivot.getHDRScene()->detachTool();
}

void FineTuneControlPanel::openSection(AdjustmentSection *section)
{
    closeAll();
    section->show();
    scrollToLater(section);
    setMainTip(m_mainTips[section]);
    // Only the first section attaches a tool to the scene. For the others, the scene stays without
    // one after closeAll().
    if (section == m_sections.first()) {
        m_pivot.attachTool(&m_colorIdentity);
        emit dragChecked(true);
    } else {
        emit panChecked(false);
    }
}

// `tool` is the id of the clicked button, and serves as the index for the stack, the buttons and
// m_tools alike.
void FineTuneControlPanel::openTool(ToolsStackWidget::Tools tool)
{
    closeAll();
    m_stack->show();
    m_stack->onToolChange(tool);
    scrollToLater(m_stack);
    // A click has already toggled the button, and closeAll() has cleared it. Checking it here
    // keeps it down even if its tool was already open.
    m_toolButtons->button(tool)->setChecked(true);
    // With the pointer on the button, the status bar keeps the button's own tip, and eventFilter()
    // shows the stored text later. After a keyboard shortcut the pointer may be elsewhere, so the
    // text is shown at once.
    if (m_toolButtons->button(tool)->underMouse())
        m_notifier.mainText = m_tools[tool]->statusTip(); // shown when the pointer leaves the button
    else
        setMainTip(m_tools[tool]->statusTip());
    m_pivot.attachTool(m_tools[tool]->tool());
    emit dragChecked(true);
}

void FineTuneControlPanel::scrollToLater(QWidget *part)
{
    // A section that was just shown has no valid position until the layout has run, so scrolling
    // waits for the event loop. With `part` as the context, the call is dropped if that widget is
    // destroyed first.
    QTimer::singleShot(0, part, [this, part] { m_scroll->ensureWidgetVisible(part, 0, 30); }); // including its title
}

void FineTuneControlPanel::onhideAllWidget()
{
    closeAll();
    emit panChecked(true);
}

void FineTuneControlPanel::reset()
{
    // What is shown comes from the steps of the pivot and not from the controls, so values left
    // over from the previous image disappear.
    for (AdjustmentSection *section : std::as_const(m_sections))
        showAdjustment(m_pivot.findLastestUndoCommand(section->options()));
    openSection(m_sections.first());
}

// isVisible() is also false while a parent is hidden, so this has an effect only while the page is
// on screen.
void FineTuneControlPanel::finishTool()
{
    for (ToolPanel *const panel : std::as_const(m_tools))
        if (panel->isVisible())
            panel->finish();
}

// `options` is a copy, so the replaced strength doesn't alter the sender's object. Without a step
// yet, moving the strength from 0 to 40 keeps 40, whereas moving the radius arrives with strength
// 0 and gets the default. Once a step exists, a strength of 0 is taken as the user's choice and is
// queued unchanged.
void FineTuneControlPanel::apply(AdjustmentSection *section, FineTuneOptions options)
{
    if (!m_pivot.hasStep(options)) {
        // The user has changed another control than the strength
        if (auto *highPass = std::get_if<HighPassOptions>(&options); highPass && highPass->strength == 0)
            highPass->strength = HighPassOptions().strength;
        if (auto *noise = std::get_if<NoiseRemovalOptions>(&options); noise && noise->blending() == 0)
            noise->setBlending(NoiseRemovalOptions().blending());
        // Shows the replaced strength at once, so that the controls match what is queued.
        section->showOptions(options);
    }
    m_controller.queue(options);
}

// Only the displayed copy is adapted; the recorded options stay untouched. A strength or blending
// of 0 tells the user that the effect isn't applied, although the options may hold the usual
// default.
void FineTuneControlPanel::showAdjustment(const FineTuneOptions &options)
{
    FineTuneOptions shown = options;
    if (!m_pivot.hasStep(options)) { // the image isn't sharpened, and no noise is removed
        if (auto *highPass = std::get_if<HighPassOptions>(&shown))
            highPass->strength = 0;
        if (auto *noise = std::get_if<NoiseRemovalOptions>(&shown))
            noise->setBlending(0);
    }
    // A block size of 3, for example, is shown as 8.
    if (auto *local = std::get_if<LocalToneMappingOptions>(&shown))
        local->setBlockSize(std::max(local->blockSize(), 8)); // the minimum of the control
    // Valid only because m_sections has the order of the variant's alternatives.
    m_sections[qsizetype(options.index())]->showOptions(shown);
}

// Storing the text lets eventFilter() restore it after a button's tip. Without a status bar it is
// only stored.
void FineTuneControlPanel::setMainTip(const QString &tip)
{
    m_notifier.mainText = tip;
    if (m_notifier.statusBar)
        m_notifier.statusBar->updateStatus(tip);
}

// The filter is installed on the tool buttons, so `watched` can be cast to a widget. Entering a
// button shows its tip, and leaving it brings back the main text. The event is passed on, so the
// button still reacts to the pointer.
bool FineTuneControlPanel::eventFilter(QObject *watched, QEvent *event)
{
    if (m_notifier.statusBar && event->type() == QEvent::Enter)
        m_notifier.statusBar->updateStatus(static_cast<QWidget *>(watched)->statusTip());
    else if (m_notifier.statusBar && event->type() == QEvent::Leave)
        m_notifier.statusBar->updateStatus(m_notifier.mainText);
    return QWidget::eventFilter(watched, event);
}
