#include "ui/tools/SettingsWindow.h"

#include "Commands/Commander.h"
#include "core/settings/Globals.h"
#include "core/settings/PreferenceNotices.h"
#include "plugins/PluginHubImpl.h"
#include "ui/curves/CurvesWidget.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManagerView.h"
#include "ui/tools/SettingsForm.h"
#include "ui/tools/SettingsReceiver.h"
#include "ui/widgets/toolbox/BToolBox.h"
#include "ui/widgets/toolbox/BToolBoxContainer.h"

#include <QAbstractItemView>
#include <QDirIterator>
#include <QLabel>
#include <QMainWindow>
#include <QVBoxLayout>

QList<SettingsFile> SettingsWindow::s_tools;
static QList<SettingsWindow *> s_toolWindows;

/// The names of the default tabs, for the translation.
[[maybe_unused]] static const char *const toolTabNames[] = {
    QT_TRANSLATE_NOOP("SettingsWindow", "Adjust"),   QT_TRANSLATE_NOOP("SettingsWindow", "Color"),   QT_TRANSLATE_NOOP("SettingsWindow", "Detail"),
    QT_TRANSLATE_NOOP("SettingsWindow", "Geometry"), QT_TRANSLATE_NOOP("SettingsWindow", "Effects"), QT_TRANSLATE_NOOP("SettingsWindow", "Metadata"),
    QT_TRANSLATE_NOOP("SettingsWindow", "Plugins")};

void SettingsWindow::init(const QString &folder, const QString &plugin)
{
    const QDir forms(folder.isEmpty() ? globals->systemHome + QLatin1String("/forms") : folder);
    QStringList paths;
    for (QDirIterator files(forms.path(), {QStringLiteral("*.ui")}, QDir::Files, QDirIterator::Subdirectories); files.hasNext();)
        paths += files.next();
    paths.sort();
    const auto note = [](const SettingsFile &found) {
        const auto isKnown = [&](const SettingsFile &tool) { return tool.path == found.path; };
        if (std::ranges::none_of(s_tools, isKnown))
            s_tools.append(found);
    };
    for (const QString &path : std::as_const(paths)) {
        const QFileInfo file(path);
        note({path, forms.relativeFilePath(file.path()), file.completeBaseName(), plugin});
    }
    if (!folder.isEmpty())
        return;
    for (const PluginHubImpl::Tools &tools : PluginHubImpl::instance()->tools())
        for (const QString &path : tools.files)
            note({path, tools.group, QFileInfo(path).completeBaseName(), tools.group});
}

SettingsWindow::SettingsWindow(QMainWindow *parent)
    : QDockWidget(tr("Tools"), parent)
    , m_receiver(new SettingsReceiver(this))
    , m_box(new BToolBox(false, this, "Tools", {}, true))
{
    setObjectName(QStringLiteral("Tools")); // the main window stores the panel's position under this name
    setAllowedAreas(Qt::LeftDockWidgetArea | Qt::RightDockWidgetArea);
    setWidget(m_box);
    connect(this, &QDockWidget::topLevelChanged, this, &SettingsWindow::followFloating);
    followFloating(false);
    parent->addDockWidget(Qt::RightDockWidgetArea, this);
    s_toolWindows += this;
    connect(&Desk::instance().views, &ViewModes::panesChanged, this, [this] { setVisible(Desk::instance().views.shows(ViewModes::ToolsPane)); });

    addPhotoCount();

    ActionTable &actions = Desk::instance().actions;
    actions.connect(ActionTable::DockToolsPanel, this, &SettingsWindow::restoreDefaultPosition);
    actions.connect(ActionTable::FloatToolsPanel, this, &SettingsWindow::askedToFloat);
    actions.connect(ActionTable::ShowFloatingToolsPanel, this, &SettingsWindow::askedToShowHideFloating);
    // Only for a floating panel. If it is docked, the tool box collapses.
    actions.connect(ActionTable::ToggleRightPanel, this, &SettingsWindow::askedToShowHideFloating);
    // The tool box has the button for this action.
    if (QAction *const collapse = actions[ActionTable::ToggleRightPanel])
        collapse->setVisible(true);
    actions.connect(ActionTable::ResetAllSettings, m_receiver, &SettingsReceiver::resetAll);
}

SettingsWindow::~SettingsWindow() { s_toolWindows.removeOne(this); }

/// Adds a line above "Reset All" while edits change several photos, as the user may see only one of them.
void SettingsWindow::addPhotoCount()
{
    auto *const line = new QLabel;
    line->setObjectName(QStringLiteral("PhotoCount"));
    line->setAlignment(Qt::AlignCenter);
    line->setWordWrap(true);
    static_cast<QVBoxLayout *>(m_box->dWidgets()->layout())->insertWidget(1, line);
    const auto follow = [this, line] {
        const qsizetype photos = m_receiver->photoCount();
        line->setText(tr("Sliders change the %1 selected photos").arg(photos));
        line->setVisible(photos > 1);
    };
    connect(m_receiver, &SettingsReceiver::changed, line, follow);
    connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), line, follow);
    connect(&Desk::instance().views, &ViewModes::panesChanged, line, follow);
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, line, follow);
    follow();
}

// --- Tools

void SettingsWindow::defaultSetup()
{
    for (const QString &path : {globals->userHome + QLatin1String("/ToolTabs.txt"), globals->systemHome + QLatin1String("/forms/tabs")}) {
        QFile file(path);
        const QString tabs = file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
        if (tabs.trimmed().isEmpty())
            continue;
        addTabs(tabs.split(u'\n', Qt::SkipEmptyParts));
        break;
    }
    QStringList left;
    for (const SettingsFile &tool : std::as_const(s_tools)) {
        const auto isHere = [&](const SettingsForm *form) { return form->file().path == tool.path; };
        if (!tool.plugin.isEmpty() && std::ranges::none_of(m_forms, isHere))
            left += tool.folder + u'/' + tool.name;
    }
    QList<QWidget *> widgets;
    for (const PluginHubImpl::Tools &tools : PluginHubImpl::instance()->tools())
        std::ranges::copy_if(tools.widgets, std::back_inserter(widgets), [](const QWidget *widget) { return !widget->parent(); });
    if (!left.isEmpty() || !widgets.isEmpty())
        addTab(QStringLiteral("Plugins"), left);
    for (QWidget *const widget : std::as_const(widgets))
        m_box->addWidget(widget, tr("Plugins"), int(left.size() + widgets.indexOf(widget)), true);
    for (const ToolPage &page : layersPages(this)) {
        m_box->addWidget(page.content, tr(page.tab.toUtf8().constData()), page.position, true);
        keepInPlace(page.content);
        connect(&Desk::instance().cursor, &CursorModes::toolEnabled, page.content, [this, page](CursorModes::cursorModes tool, bool on) {
            // Don't scroll the panel away under the pointer.
            if (on && CursorModes::isRegionMode(tool) && !page.content->underMouse())
                m_box->reveal(page.content);
        });
    }
    m_box->restorePinned();
    m_box->restoreDisclosed();
}

/// In the tab with the layers panel, puts the hints why tools are disabled over their controls. Above them, the hints
/// would move the layers panel away under the pointer.
void SettingsWindow::keepInPlace(const QWidget *layers)
{
    const QList<DWidget *> sections = m_box->findChildren<DWidget *>();
    const auto panel = std::ranges::find(sections, layers, &DWidget::widget);
    for (const DWidget *const section : sections)
        if (auto *const form = qobject_cast<SettingsForm *>(section->widget()); form && panel != sections.end() && section->page == (*panel)->page)
            form->putHintOverControls();
}

void SettingsWindow::addTabs(const QStringList &tabs)
{
    for (const QString &tab : tabs) {
        QStringList tools;
        for (const QString &tool : tab.section(u':', 1).split(u',', Qt::SkipEmptyParts))
            tools += tool.trimmed();
        addTab(tab.section(u':', 0, 0).trimmed(), tools);
    }
}

void SettingsWindow::addTab(const QString &name, const QStringList &tools)
{
    const QString title = tr(name.toUtf8().constData());
    m_box->addTab(title, m_tabs++);
    for (int position = 0; position < tools.size(); ++position) {
        const auto isWanted = [&](const SettingsFile &tool) { return tool.folder + u'/' + tool.name == tools[position]; };
        if (const auto file = std::ranges::find_if(s_tools, isWanted); file != s_tools.end())
            addForm(*file, title, position);
        else
            qWarning().noquote() << "There is no tool" << tools[position];
    }
}

void SettingsWindow::addForm(const SettingsFile &file, const QString &tab, int position)
{
    SettingsForm *const form = SettingsForm::load(file, m_receiver);
    if (!form)
        return;
    m_forms += form;
    m_box->addWidget(form, tab, position, true);
    if (auto *const curves = form->findChild<CurvesWidget *>(QStringLiteral("curvesWidget")))
        for (const auto picker : {ActionTable::BlackPointTool, ActionTable::GreyPointTool, ActionTable::WhitePointTool})
            Desk::instance().actions.connect(picker, curves, &CurvesWidget::curvesDropper);
}

SettingsWindow *SettingsWindow::findByName(const QString &name, bool isTitle)
{
    for (SettingsWindow *const window : std::as_const(s_toolWindows))
        for (const SettingsForm *const form : std::as_const(window->m_forms))
            if ((isTitle ? form->windowTitle() : form->file().name) == name)
                return window;
    return nullptr;
}

/// True if the user can type digits into the widget. Elsewhere, they rate the photo.
static bool takesTyping(const QWidget *widget) { return widget->testAttribute(Qt::WA_InputMethodEnabled) && !qobject_cast<const QAbstractItemView *>(widget); }

/// Tab moves the focus to the next field. If the focused field was hidden together with its tab, no widget gets the
/// focus: the next one in the window may be a tree, where keys would select something else.
bool SettingsWindow::focusNextPrevChild(bool next)
{
    QWidget *const before = window()->focusWidget();
    if (!before)
        return false;
    for (QWidget *widget = before; before->isVisible();) {
        widget = next ? widget->nextInFocusChain() : widget->previousInFocusChain();
        if (widget == before)
            break;
        if (isAncestorOf(widget) && widget->isVisible() && widget->isEnabled() && !widget->focusProxy() && (widget->focusPolicy() & Qt::TabFocus)
            && takesTyping(widget)) {
            widget->setFocus(next ? Qt::TabFocusReason : Qt::BacktabFocusReason);
            return true;
        }
    }
    before->clearFocus();
    return true;
}

// --- Position

/// Hides the title bar while the panel is docked.
void SettingsWindow::followFloating(bool isFloating)
{
    QWidget *const before = titleBarWidget();
    setTitleBarWidget(isFloating ? nullptr : new QWidget(this));
    delete before;
    m_box->setFloating(isFloating);
    if (isFloating)
        m_box->disclose();
}

void SettingsWindow::restoreDefaultPosition()
{
    setFloating(false);
    if (auto *const main = qobject_cast<QMainWindow *>(parentWidget()))
        main->addDockWidget(Qt::RightDockWidgetArea, this);
    askedToBeVisible();
}

void SettingsWindow::askedToFloat()
{
    setFloating(true);
    askedToBeVisible();
}

void SettingsWindow::askedToShowHideFloating()
{
    if (isFloating())
        setVisible(!isVisible());
}

void SettingsWindow::askedToBeVisible()
{
    Desk::instance().views.showPane(ViewModes::ToolsPane, true);
    show();
}
