#include "ui/window/ViewCommands.h"

#include "Asset/container/ContainerAsset.h"
#include "ICCManager/ICCManager.h"
#include "core/settings/Globals.h"
#include "core/settings/PreferenceNotices.h"
#include "ui/browser/view/ThumbView.h"
#include "ui/folders/DirectoryView.h"
#include "ui/metaedit/CExifHud.h"
#include "ui/open/OpenedFiles.h"
#include "ui/organize/ModeSettings.h"
#include "ui/organize/QueueToolBox.h"
#include "ui/organize/UberWindow.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"
#include "ui/style/Icons.h"
#include "ui/toolbars/ThumbZoomBar.h"
#include "ui/toolbars/TopToolBar.h"
#include "ui/toolbars/ZoltriToolBar.h"
#include "ui/viewer/CAntKillerView.h"
#include "ui/widgets/panels/CHudWidget.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QStatusBar>

ViewCommands::ViewCommands(ZoltriMainWindow *window) : QObject(window), m_window(window)
{
    connectPanes();
    connectStatusBar();
    connectToolBars();
    connectMagnifier();
    connectZoom();
    ActionTable &actions = Desk::the().actions;
    actions.connect(RefreshFileSystem, this, &ViewCommands::refreshFolder);
    actions.connect(RecentFiles, this, &ViewCommands::showOpenedFiles);
}

void ViewCommands::connectPanes()
{
    ActionTable &actions = Desk::the().actions;
    const auto shows = [&](ActionTable::Actions button, ActionTable::Actions entry, ViewModes::viewModes mode) {
        for (const auto id : {button, entry})
            actions.connect(id, this, [mode] { Desk::the().views.setViewMode(mode); });
    };
    shows(ImageView, ImageViewMenu, ViewModes::ImageView);
    shows(StandardView, StandardViewMenu, ViewModes::BrowseView);
    shows(ThumbnailView, ThumbnailViewMenu, ViewModes::ThumbnailView);
    actions.connect(NextImage, this, [this] { m_window->organizeWindow()->thumbView()->selectNext(); });
    actions.connect(PreviousImage, this, [this] { m_window->organizeWindow()->thumbView()->selectPrevious(); });
    actions.connect(ToggleOrientation, this, [this] {
        const ViewModes &views = Desk::the().views;
        if (views.shows(ViewModes::ThumbnailPane) && views.shows(ViewModes::ImagePane))
            m_window->organizeWindow()->toggleOrientation();
    });
    actions.connect(ToggleBothPanels, this, [] {
        for (const int side : {ToggleLeftPanel, ToggleRightPanel})
            Desk::the().actions[side]->trigger();
    });
}

void ViewCommands::connectStatusBar()
{
    static const QString key = QStringLiteral("MainWindow/StatusBar");
    QStatusBar *const bar = m_window->statusBar();
    bar->setVisible(globals->settings.value(key, true).toBool());
    Desk::the().actions.connect(ToggleStatusBar, this, [bar] {
        bar->setVisible(bar->isHidden());
        globals->settings.setValue(key, !bar->isHidden());
    });
}

/// One entry of the menu for each bar, and those for the place of the tools panel.
void ViewCommands::connectToolBars()
{
    ActionTable &actions = Desk::the().actions;
    QActionGroup *const group = actions.group(24);
    group->setExclusionPolicy(QActionGroup::ExclusionPolicy::None);
    const auto add = [&](ActionTable::Actions id, QToolBar *bar, const char *name) {
        const QString key = QStringLiteral("MainWindow/") + bar->objectName();
        bar->setVisible(globals->settings.value(key, true).toBool());
        QAction *const shows = bar->toggleViewAction();
        connect(shows, &QAction::triggered, this, [key](bool on) { globals->settings.setValue(key, on); });
        group->addAction(shows);
        actions.add(shows, id);
        m_window->addAction(shows);
        ShortcutSettingsModel::the().addAction(shows, QLatin1String(name), shows->text());
    };
    add(ShowTopToolBar, m_window->findChild<TopToolBar *>(), "Top Toolbar");
    add(ShowThumbZoomBar, m_window->findChild<ThumbZoomBar *>(), "Thumb Zoom Toolbar");
    add(ShowImageToolBar, m_window->findChild<ZoltriToolBar *>(), "Glintmark 2 Toolbar");
    group->addAction(QString())->setSeparator(true);
    group->addAction(actions[FloatToolsPanel]);
    group->addAction(actions[DockToolsPanel]);
}

void ViewCommands::connectMagnifier()
{
    const auto flags = [](const Preferences &preferences) {
        return CHudWidget::HudNoTitleBar | CHudWidget::HudFreeSize | (preferences.magRound ? CHudWidget::HudRound : 0u);
    };
    m_magnifier = new CHudWidget(tr("Magnifier"), QStringLiteral("Magnifier"), m_window, flags(*Preferences::current()));
    auto *const view = new CAntKillerView(m_magnifier);
    m_magnifier->setWidget(view);
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, m_magnifier,
            [this, flags](const Preferences &, const Preferences &now) { m_magnifier->setFlags(flags(now)); });

    ActionTable &actions = Desk::the().actions;
    // Only one of them has its place beside the pointer
    auto *const metadata = m_window->findChild<CExifHud *>();
    for (const auto id : {Magnifier, MagnifierMenu})
        actions.connect(id, this, [this, metadata] {
            metadata->switchOn(false);
            m_magnifier->setVisible(!m_magnifier->isVisible());
        });
    actions.connect(ExifViewer, m_magnifier, &QWidget::hide);
    actions.connect(IncreaseMagnifierZoom, view, &CAntKillerView::increaseZoom);
    actions.connect(DecreaseMagnifierZoom, view, &CAntKillerView::decreaseZoom);
    actions.connect(IncreaseMagnifierSize, view, &CAntKillerView::increaseSize);
    actions.connect(DecreaseMagnifierSize, view, &CAntKillerView::decreaseSize);
}

/// Whether pictures keep their place and zoom: side by side, and from one to the next.
void ViewCommands::connectZoom()
{
    QAction *const lock = Desk::the().actions[LockZoom];
    const auto showLock = [lock](bool on) { lock->setIcon(quietIcon(on ? QStringLiteral("lock") : QStringLiteral("unlock"))); };
    showLock(lock->isChecked());
    Desk::the().actions.connect(LockZoom, this, [showLock](bool on) {
        Preferences::change([on](Preferences &preferences) { preferences.lockZoom = on; });
        showLock(on);
    });
    Desk::the().actions.connect(MaintainZoom, this, [] {
        Preferences::change([](Preferences &preferences) { preferences.maintainZoomWhenSwitchingImages = !preferences.maintainZoomWhenSwitchingImages; });
    });
}

void ViewCommands::refreshFolder()
{
    DirectoryView *const folders = m_window->organizeWindow()->toolBox()->folderTree();
    folders->refresh();
    if (!folders->cleanDir().isEmpty()) // else the browser shows something else
        m_window->organizeWindow()->refresh();
}

void ViewCommands::showOpenedFiles()
{
    const auto opened = std::make_shared<DbID>();
    m_chores.run(
        [opened] {
            if (const AssetPtr<ContainerAsset> container = OpenedFiles::container())
                *opened = container->dbId();
        },
        [this, opened] {
            if (opened->isValid())
                m_window->organizeWindow()->showContainer(*opened);
        });
}

// The organize window

void ViewCommands::newUber()
{
    m_window->organizeWindow()->show();
    m_window->organizeWindow()->setView(1);
}

void ViewCommands::newJWindow()
{
    ICCManager::instance()->cleanUp();
    m_window->organizeWindow()->show();
    m_window->organizeWindow()->setView(0);
}

void ViewCommands::closeAs() { m_window->window()->close(); }

static int numberOf(const QObject *sender) { return sender ? sender->objectName().toInt() : 0; }

void ViewCommands::doView(bool)
{
    constexpr int turned = ModeSettings::count / 2;
    UberWindow *const organize = m_window->organizeWindow();
    organize->setView(numberOf(sender()) + (organize->viewMode() < turned ? 0 : turned));
}

void ViewCommands::doPanel(bool on)
{
    if (const int pane = numberOf(sender()); pane >= ViewModes::ToolBoxPane && pane <= ViewModes::ToolsPane)
        Desk::the().views.showPane(ViewModes::Pane(pane), on);
}

void ViewCommands::copySettingsSet()
{
    const int number = numberOf(sender());
    qDebug("Settings: %d", number);
    emit settingsSetCopied(number);
}
