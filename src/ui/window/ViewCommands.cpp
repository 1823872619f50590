#include "ui/window/ViewCommands.h"

#include "Asset/container/ContainerAsset.h"
#include "color/profiles/ICCManager.h"
#include "core/settings/Globals.h"
#include "core/settings/PreferenceNotices.h"
#include "ui/folders/DirectoryView.h"
#include "ui/metaedit/CExifHud.h"
#include "ui/open/OpenedFiles.h"
#include "ui/organize/ModeSettings.h"
#include "ui/organize/QueueToolBox.h"
#include "ui/organize/UberWindow.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"
#include "ui/style/Icons.h"
#include "ui/thumbnails/view/ThumbView.h"
#include "ui/toolbars/ThumbZoomBar.h"
#include "ui/toolbars/TopToolBar.h"
#include "ui/toolbars/ZoltriToolBar.h"
#include "ui/viewer/CAntKillerView.h"
#include "ui/widgets/panels/CHudWidget.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QStatusBar>

static const QString statusBarKey = QStringLiteral("MainWindow/StatusBar");

static void showLock(bool locked) { Desk::instance().actions[ActionTable::LockZoom]->setIcon(quietIcon(locked ? QStringLiteral("lock") : QStringLiteral("unlock"))); }

ViewCommands::ViewCommands(ZoltriMainWindow *window) : QObject(window), m_window(window)
{
    connectPanes();
    connectToolBars();
    createMagnifier();
    m_window->statusBar()->setVisible(globals->settings.value(statusBarKey, true).toBool());
    ActionTable &actions = Desk::instance().actions;
    actions.connect(ToggleStatusBar, this, &ViewCommands::toggleStatusBar);
    actions.connect(ToggleBothPanels, this, &ViewCommands::toggleBothLeftRightPanel);
    actions.connect(RefreshFileSystem, this, &ViewCommands::refreshFileSystem);
    actions.connect(RecentFiles, this, &ViewCommands::showOpenedFiles);
    actions.connect(LockZoom, this, &ViewCommands::setLockedZoom);
    actions.connect(MaintainZoom, this, &ViewCommands::toggleMaintainZoomWhenSwitchingImages);
    showLock(actions[LockZoom]->isChecked());
}

void ViewCommands::connectPanes()
{
    ActionTable &actions = Desk::instance().actions;
    const auto shows = [&](ActionTable::Actions button, ActionTable::Actions entry, ViewModes::viewModes mode) {
        for (const auto id : {button, entry})
            actions.connect(id, this, [mode] { Desk::instance().views.setViewMode(mode); });
    };
    shows(ImageView, ImageViewMenu, ViewModes::ImageView);
    shows(StandardView, StandardViewMenu, ViewModes::BrowseView);
    shows(ThumbnailView, ThumbnailViewMenu, ViewModes::ThumbnailView);
    actions.connect(NextImage, this, [this] { m_window->organizeWindow()->thumbView()->selectNext(); });
    actions.connect(PreviousImage, this, [this] { m_window->organizeWindow()->thumbView()->selectPrevious(); });
    actions.connect(ToggleOrientation, this, [this] {
        const ViewModes &views = Desk::instance().views;
        if (views.shows(ViewModes::ThumbnailPane) && views.shows(ViewModes::ImagePane))
            m_window->organizeWindow()->toggleOrientation();
    });
}

/// Adds a menu entry for each tool bar, and the entries for the position of the tools panel.
void ViewCommands::connectToolBars()
{
    ActionTable &actions = Desk::instance().actions;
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
        ShortcutSettingsModel::instance().addAction(shows, QLatin1String(name), shows->text());
    };
    add(ShowTopToolBar, m_window->findChild<TopToolBar *>(), "Top Toolbar");
    add(ShowThumbZoomBar, m_window->findChild<ThumbZoomBar *>(), "Thumb Zoom Toolbar");
    add(ShowImageToolBar, m_window->findChild<ZoltriToolBar *>(), "Glintmark 2 Toolbar");
    group->addAction(QString())->setSeparator(true);
    group->addAction(actions[FloatToolsPanel]);
    group->addAction(actions[DockToolsPanel]);
}

void ViewCommands::createMagnifier()
{
    const auto flags = [](const Preferences &preferences) {
        return CHudWidget::HudNoTitleBar | CHudWidget::HudFreeSize | (preferences.magRound ? CHudWidget::HudRound : 0u);
    };
    m_magnifier = new CHudWidget(tr("Magnifier"), QStringLiteral("antKillerTool"), m_window, flags(*Preferences::current()));
    auto *const view = new CAntKillerView(m_magnifier);
    m_magnifier->setWidget(view);
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, m_magnifier,
            [this, flags](const Preferences &, const Preferences &now) { m_magnifier->setFlags(flags(now)); });

    ActionTable &actions = Desk::instance().actions;
    for (const auto id : {Magnifier, MagnifierMenu})
        actions.connect(id, this, &ViewCommands::toggleAntKillerView);
    actions.connect(ExifViewer, m_magnifier, &QWidget::hide);
    actions.connect(IncreaseMagnifierZoom, view, &CAntKillerView::increaseZoom);
    actions.connect(DecreaseMagnifierZoom, view, &CAntKillerView::decreaseZoom);
    actions.connect(IncreaseMagnifierSize, view, &CAntKillerView::increaseSize);
    actions.connect(DecreaseMagnifierSize, view, &CAntKillerView::decreaseSize);
    actions.group(16)->setEnabled(false);
    connect(m_magnifier, &CHudWidget::closed, actions.group(16), [] { Desk::instance().actions.group(16)->setEnabled(false); });
}

void ViewCommands::toggleStatusBar()
{
    QStatusBar *const bar = m_window->statusBar();
    bar->setVisible(bar->isHidden());
    globals->settings.setValue(statusBarKey, !bar->isHidden());
}

void ViewCommands::toggleBothLeftRightPanel()
{
    for (const int side : {ToggleLeftPanel, ToggleRightPanel})
        Desk::instance().actions[side]->trigger();
}

/// Hides the EXIF viewer, because both follow the pointer.
void ViewCommands::toggleAntKillerView()
{
    m_window->findChild<CExifHud *>()->switchOn(false);
    m_magnifier->setVisible(!m_magnifier->isVisible());
    Desk::instance().actions.group(16)->setEnabled(m_magnifier->isVisible());
}

void ViewCommands::setLockedZoom(bool locked)
{
    Preferences::change([locked](Preferences &preferences) { preferences.lockZoom = locked; });
    showLock(locked);
}

void ViewCommands::toggleMaintainZoomWhenSwitchingImages()
{
    Preferences::change([](Preferences &preferences) { preferences.maintainZoomWhenSwitchingImages = !preferences.maintainZoomWhenSwitchingImages; });
}

void ViewCommands::refreshFileSystem()
{
    DirectoryView *const folders = m_window->organizeWindow()->toolBox()->folderTree();
    folders->refresh();
    if (!folders->cleanDir().isEmpty()) // the browser shows a folder of the disk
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

// --- The organize window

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
        Desk::instance().views.showPane(ViewModes::Pane(pane), on);
}

void ViewCommands::copySettingsSet()
{
    const int number = numberOf(sender());
    qDebug("Settings: %d", number);
    emit settingsSetCopied(number);
}
