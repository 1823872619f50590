#include "ui/menus/ZoltriMenuBar.h"

#include "batch/editors/ExternalEditor.h"
#include "ui/desk/Desk.h"
#include "ui/style/Icons.h"
#include "ui/widgets/colour/SoftProofingMenu.h"

#include <QKeyEvent>

/// An entry of a menu: an action, or a submenu with a group of actions.
struct ZoltriMenuBar::Line
{
    Line(ActionTable::Actions action) : action(action) {}
    Line(const char *submenu, int group, const char *icon = "") : submenu(submenu), group(group), icon(icon) {}

    ActionTable::Actions action = Separator;
    const char *submenu = nullptr;
    int group = 0;
    const char *icon = "";
};

const std::initializer_list<ZoltriMenuBar::Line> ZoltriMenuBar::fileMenu = {
    NewCatalog, OpenCatalog, CloseCatalog, Separator,
    OpenFile, {QT_TR_NOOP("Export"), 27}, {QT_TR_NOOP("Export with Batch Preset"), 28}, RecentFiles, Download, ImportFolder, ImportSelected,
    QuickImportSelected, ImportKeywords, InstallPlugin, Separator,
    Print, Separator,
    OpenPreferences, Separator,
    Exit};

const std::initializer_list<ZoltriMenuBar::Line> ZoltriMenuBar::editMenu = {
    Undo, Redo, CopySettings, CopySelectiveSettings, PasteSettings, PasteToActive, Separator,
    SelectAll, DeselectAll, Separator,
    {QT_TR_NOOP("Cursor Mode"), 12}, {QT_TR_NOOP("Rotation"), 20}, {QT_TR_NOOP("Exposure"), 17}, {QT_TR_NOOP("White Balance"), 18}, Separator,
    {QT_TR_NOOP("Rating"), 5}, {QT_TR_NOOP("Labels"), 6}, {QT_TR_NOOP("Flags"), 8}, {QT_TR_NOOP("Settings"), 1}, {QT_TR_NOOP("Version"), 3},
    {QT_TR_NOOP("Stacking"), 2}, {QT_TR_NOOP("XMP"), 21}, RebuildPreviews};

const std::initializer_list<ZoltriMenuBar::Line> ZoltriMenuBar::viewMenu = {
    ImageViewMenu, StandardViewMenu, ThumbnailViewMenu, ToggleLeftPanel, ToggleRightPanel, ToggleBothPanels, ToggleMultiView, LockZoom,
    FullScreenMenu, ToggleStatusBar, ToggleOrientation, RefreshFileSystem, Separator,
    NextImage, PreviousImage, Separator,
    MagnifierMenu, {QT_TR_NOOP("Magnifier Sizing"), 16}, History, ExifViewer, SlideshowMenu, FilterPanel, ToggleClippingWarning, Separator,
    ToggleSoftProofing, Separator,
    {QT_TR_NOOP("Zoom"), 15, "zoom"}, {QT_TR_NOOP("&Toolbars"), 24}};

const std::initializer_list<ZoltriMenuBar::Line> ZoltriMenuBar::helpMenu = {About, CheckForUpdates, Separator, SystemInfo, Separator, Help, LearningCenter};

ZoltriMenuBar::ZoltriMenuBar(QWidget *parent)
    : QMenuBar(parent)
{
    add(tr("&File"), fileMenu);
    add(tr("&Edit"), editMenu)->addAction(ExternalEditor::instance()->action);
    add(tr("&View"), viewMenu);
    add(tr("&Help"), helpMenu);
}

QMenu *ZoltriMenuBar::add(const QString &title, std::initializer_list<Line> lines)
{
    const ActionTable &actions = Desk::instance().actions;
    QMenu *const menu = addMenu(title);
    menu->installEventFilter(this);
    for (const Line &line : lines) {
        if (!line.submenu) {
            line.action == Separator ? void(menu->addSeparator()) : menu->addAction(actions[line.action]);
            if (line.action == ToggleSoftProofing)
                menu->addMenu(new SoftProofingMenu(tr("Soft Proofing Profile"), menu));
            continue;
        }
        QMenu *const submenu = menu->addMenu(tr(line.submenu));
        if (*line.icon)
            submenu->setIcon(quietIcon(QLatin1String(line.icon)));
        connect(menu, &QMenu::aboutToShow, submenu, [=] {
            submenu->clear();
            submenu->addActions(Desk::instance().actions.group(line.group)->actions());
            const QList<QAction *> entries = submenu->actions();
            submenu->menuAction()->setVisible(std::ranges::any_of(entries, [](const QAction *entry) { return entry->isVisible() && !entry->isSeparator(); }));
        });
    }
    return menu;
}

/// Closes the menu on Escape. Qt alone would then select the menu's title, and the next keys wouldn't reach the photos.
bool ZoltriMenuBar::eventFilter(QObject *watched, QEvent *event)
{
    auto *const menu = qobject_cast<QMenu *>(watched); // a QMenuBar also filters the events of its window
    if (!menu || event->type() != QEvent::KeyPress || !static_cast<QKeyEvent *>(event)->matches(QKeySequence::Cancel))
        return QMenuBar::eventFilter(watched, event);
    menu->close();
    keyPressEvent(static_cast<QKeyEvent *>(event)); // gives the keyboard focus back to the photos
    return true;
}
