#include "ui/tools/SettingsWindow.h"

#include "core/settings/Globals.h"
#include "ui/curves/CurvesWidget.h"
#include "ui/desk/Desk.h"
#include "ui/tools/SettingsForm.h"
#include "ui/tools/SettingsReceiver.h"
#include "ui/widgets/toolbox/BToolBox.h"

#include <QDirIterator>
#include <QMainWindow>

QList<SettingsFile> SettingsWindow::s_tools;
static QList<SettingsWindow *> s_windows;

/// The tabs that come with the program.
[[maybe_unused]] static const char *const tabNames[] = {
    QT_TRANSLATE_NOOP("SettingsWindow", "Adjust"),   QT_TRANSLATE_NOOP("SettingsWindow", "Color"),   QT_TRANSLATE_NOOP("SettingsWindow", "Detail"),
    QT_TRANSLATE_NOOP("SettingsWindow", "Geometry"), QT_TRANSLATE_NOOP("SettingsWindow", "Effects"), QT_TRANSLATE_NOOP("SettingsWindow", "Metadata"),
    QT_TRANSLATE_NOOP("SettingsWindow", "Plug-ins")};

void SettingsWindow::init(const QString &folder, const QString &plugin)
{
    const QDir forms(folder.isEmpty() ? globals->systemHome + QLatin1String("/forms") : folder);
    QStringList paths;
    for (QDirIterator files(forms.path(), {QStringLiteral("*.ui")}, QDir::Files, QDirIterator::Subdirectories); files.hasNext();)
        paths += files.next();
    paths.sort();
    for (const QString &path : std::as_const(paths)) {
        const QFileInfo file(path);
        const auto isKnown = [&](const SettingsFile &tool) { return tool.path == path; };
        if (std::ranges::none_of(s_tools, isKnown))
            s_tools.append({path, forms.relativeFilePath(file.path()), file.completeBaseName(), plugin});
    }
}

SettingsWindow::SettingsWindow(QMainWindow *parent)
    : QDockWidget(tr("Tools"), parent)
    , m_receiver(new SettingsReceiver(this))
    , m_box(new BToolBox(false, this, "Tools", {}, true))
{
    setObjectName(QStringLiteral("Tools")); // under which the main window keeps its place
    setAllowedAreas(Qt::LeftDockWidgetArea | Qt::RightDockWidgetArea);
    setWidget(m_box);
    connect(this, &QDockWidget::topLevelChanged, this, &SettingsWindow::followFloating);
    followFloating(false);
    parent->addDockWidget(Qt::RightDockWidgetArea, this);
    s_windows += this;
    connect(&Desk::the().views, &ViewModes::panesChanged, this, [this] { setVisible(Desk::the().views.shows(ViewModes::ToolsPane)); });

    const auto follow = [this](int id, void (SettingsWindow::*slot)()) {
        if (QAction *const action = Desk::the().actions[id]) {
            connect(action, &QAction::triggered, this, slot);
            action->setVisible(true);
        }
    };
    follow(ActionTable::DockToolsPanel, &SettingsWindow::restoreDefaultPosition);
    follow(ActionTable::FloatToolsPanel, &SettingsWindow::askedToFloat);
    follow(ActionTable::ShowFloatingToolsPanel, &SettingsWindow::askedToShowHideFloating);
}

SettingsWindow::~SettingsWindow() { s_windows.removeOne(this); }

// Tools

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
    if (!left.isEmpty())
        addTab(QStringLiteral("Plug-ins"), left);
    m_box->restorePinned();
    m_box->restoreDisclosed();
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
        for (const int picker : {ActionTable::BlackPointTool, ActionTable::GreyPointTool, ActionTable::WhitePointTool})
            if (QAction *const action = Desk::the().actions[picker])
                connect(action, &QAction::triggered, curves, &CurvesWidget::curvesDropper);
}

SettingsWindow *SettingsWindow::findByName(const QString &name, bool isTitle)
{
    for (SettingsWindow *const window : std::as_const(s_windows))
        for (const SettingsForm *const form : std::as_const(window->m_forms))
            if ((isTitle ? form->windowTitle() : form->file().name) == name)
                return window;
    return nullptr;
}

// Its place

/// Docked it needs no title bar.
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
    show();
}

void SettingsWindow::askedToFloat()
{
    setFloating(true);
    show();
}

void SettingsWindow::askedToShowHideFloating()
{
    if (isFloating())
        setVisible(!isVisible());
}

void SettingsWindow::askedToBeVisible() { show(); }
