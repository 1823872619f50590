#include "ui/organize/UberWindow.h"

#include "Asset/query/NContainerAsset.h"
#include "Commands/Commander.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/manager/DbManager.h"
#include "core/application/ProgramArguments.h"
#include "core/settings/Globals.h"
#include "core/values/ShownTexts.h"
#include "ui/catalogs/DBDialog.h"
#include "ui/catalogs/DBView.h"
#include "ui/desk/Desk.h"
#include "ui/desk/LastSelection.h"
#include "ui/dialogs/CatalogChoice.h"
#include "ui/folders/DirectoryView.h"
#include "ui/metadata/BrowseMetaWidget.h"
#include "ui/organize/CatalogHint.h"
#include "ui/organize/ContainerSelectionController.h"
#include "ui/organize/ModeSettings.h"
#include "ui/organize/QueueToolBox.h"
#include "ui/organize/UberPopupMenu.h"
#include "ui/queues/ExportActions.h"
#include "ui/status/WorkProgressWidget.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/style/PlainToolTip.h"
#include "ui/thumbnails/view/ThumbView.h"
#include "ui/toolbars/ThumbZoomBar.h"
#include "ui/toolbars/ZoltriToolBar.h"
#include "ui/viewer/MultiImageView.h"
#include "ui/widgets/ContainerTree.h"
#include "ui/widgets/fields/CSimpleSearchWidget.h"

#include <QAbstractButton>
#include <QApplication>
#include <QComboBox>
#include <QDirIterator>
#include <QDockWidget>
#include <QEvent>
#include <QLabel>
#include <QMimeDatabase>
#include <QPainter>
#include <QScreen>
#include <QScrollArea>
#include <QSlider>
#include <QSplitter>
#include <QStyleOption>
#include <QVBoxLayout>

using namespace std::chrono_literals;

static constexpr int boxPane = ViewModes::ToolBoxPane, thumbnails = ViewModes::ThumbnailPane, image = ViewModes::ImagePane;
static const QString orientationKey = QStringLiteral("UberWindow/alt1");

static QVBoxLayout *tightColumn(QWidget *pane)
{
    auto *const column = new QVBoxLayout(pane);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(0);
    return column;
}

namespace {

/// The splitter between the left panel and the photos. It looks like the edge of the right panel, which is a dock, so
/// that users notice that they can drag it.
class PanelSplitter : public QSplitter
{
public:
    using QSplitter::QSplitter;

protected:
    QSplitterHandle *createHandle() override
    {
        struct Handle : QSplitterHandle
        {
            using QSplitterHandle::QSplitterHandle;
            void paintEvent(QPaintEvent *) override
            {
                QPainter painter(this);
                QStyleOption option;
                option.initFrom(this);
                option.state |= QStyle::State_Horizontal;
                if (globals->style) // not through the style sheet, which draws plain handles
                    globals->style->drawControl(QStyle::CE_Splitter, &option, &painter, this);
            }
        };
        return new Handle(orientation(), this);
    }
};

}

/// True if the user has only clicked a slider, button or list. Unlike after Tab, these don't need the focus any longer.
static bool isOnlyClicked(const QWidget &control)
{
    return QApplication::mouseButtons() && !control.testAttribute(Qt::WA_InputMethodEnabled)
        && (qobject_cast<const QAbstractSlider *>(&control) || qobject_cast<const QAbstractButton *>(&control) || qobject_cast<const QComboBox *>(&control));
}

UberWindow::UberWindow(QWidget *parent) : QWidget(parent)
{
    setObjectName(QStringLiteral("UberWindow"));
    globals->addWindow(this);
    ModeSettings::loadAllModes(screen()->availableSize());
    m_outer = new PanelSplitter(Qt::Horizontal, this);
    m_inner = new QSplitter(m_outer);
    m_outer->setHandleWidth(style()->pixelMetric(QStyle::PM_DockWidgetSeparatorExtent));
    m_inner->setHandleWidth(3);
    for (QSplitter *splitter : {m_outer, m_inner})
        splitter->setChildrenCollapsible(false);
    tightColumn(this)->addWidget(m_outer);
    m_panes = {createToolBoxPane(), createThumbnailPane(), createImagePane()};
    createHint();
    for (QWidget *const bar : {static_cast<QWidget *>(findChild<ThumbZoomBar *>()), static_cast<QWidget *>(findChild<ZoltriToolBar *>())})
        new UberPopupMenu(this, bar);

    m_saveTimer.setSingleShot(true);
    m_saveTimer.setInterval(300ms);
    connect(&m_saveTimer, &QTimer::timeout, this, &UberWindow::saveSettings);
    connect(&Desk::instance().views, &ViewModes::panesChanged, this, &UberWindow::followPanes);
    // The photos get the focus as soon as no other widget needs the arrow keys. Otherwise, an arrow key might not lead
    // to the next photo, and the user would rate the same photo again.
    connect(qApp, &QApplication::focusChanged, this, [this](QWidget *before, QWidget *now) {
        const QWidget *const active = QApplication::activeWindow();
        const bool isFree = now ? isOnlyClicked(*now) : before && before->window() == active;
        if (active == window() && (isFree || !now || now == window() || qobject_cast<QScrollArea *>(now)))
            focusPhotos(!isFree && qobject_cast<const ContainerTree *>(before));
        else if (isFree && qobject_cast<const QDockWidget *>(active) && !qobject_cast<QComboBox *>(now)) // floating
            window()->activateWindow();
    });
    connect(&Desk::instance().cursor, &CursorModes::toolEnabled, this, [this] {
        if (window()->focusWidget() == m_thumbView) // also while a floating panel is active
            focusPhotos();
    });
    connect(&Desk::instance().browser, &ThumbFilter::containerChanged, this, &UberWindow::followBrowser);
    connect(DbManager::instance(), &DbManager::waitingCatalogsChanged, this, &UberWindow::followBrowser);
    const bool isOtherOrientation = globals->settings.value(orientationKey, false).toBool();
    setView(isOtherOrientation ? 5 : 1);
    for (QWidget *pane : m_panes)
        pane->installEventFilter(this);
}

UberWindow::~UberWindow()
{
    disconnect(qApp, nullptr, this, nullptr); // the panes may lose the focus when they are deleted
    if (globals)
        globals->removeWindow(this);
}

// --- The panes

/// The tool box, and below it the running jobs.
QWidget *UberWindow::createToolBoxPane()
{
    auto *const pane = new QWidget(this);
    m_toolBox = new QueueToolBox(pane);
    m_controller = new ContainerSelectionController(*m_toolBox, m_browsedFolder);
    chooseCatalog = &DBDialog::chooseCatalog;
    connect(m_toolBox->dbView(), &DBView::menuAboutToShow, &ExportActions::addForContainer);
    connect(m_toolBox->folderTree(), &DirectoryView::menuAboutToShow, &ExportActions::addForFolder);
    QVBoxLayout *const column = tightColumn(pane);
    column->addWidget(m_toolBox, 1);
    auto *const work = new MinimizableWorkProgressWidget(pane);
    column->addWidget(work);
    connect(m_toolBox, &BToolBox::minimized, work, &CMinimizableWidget::minimize);
    connect(m_toolBox, &BToolBox::maximized, work, &CMinimizableWidget::maximize);
    for (const auto change : {&BToolBox::minimized, &BToolBox::maximized})
        connect(m_toolBox, change, this, &UberWindow::placeToolBox);
    // The tool box has the button for this action.
    if (QAction *const collapse = Desk::instance().actions[ActionTable::ToggleLeftPanel])
        collapse->setVisible(true);
    m_toolBox->restoreDisclosed();
    return pane;
}

/// The thumbnails, and below them the slider for their size.
QWidget *UberWindow::createThumbnailPane()
{
    auto *const pane = new QWidget(this);
    pane->setMinimumWidth(165);
    m_thumbView = new ThumbView(pane);
    connect(m_thumbView, &ThumbView::menuAboutToShow, &ExportActions::addForSelected);
    auto *const bar = new ThumbZoomBar(pane);
    bar->setFixedHeight(20);
    bar->slider()->setRange(ThumbView::smallest, ThumbView::largest);
    bar->slider()->setValue(m_thumbView->thumbSize());
    connect(bar->slider(), &QSlider::valueChanged, m_thumbView, &ThumbView::setThumbSize);
    connect(m_thumbView, &ThumbView::thumbSizeChanged, bar->slider(), &QSlider::setValue);
    m_locked = new QLabel(pane);
    m_locked->setObjectName(QStringLiteral("LockedMetadata"));
    m_locked->setWordWrap(true);
    m_locked->setMargin(4);
    m_locked->hide();
    connect(m_locked, &QLabel::linkActivated, m_toolBox->metaBrowser(), &BrowseMetaWidget::unlockAll);
    QVBoxLayout *const column = tightColumn(pane);
    column->addWidget(m_locked);
    column->addWidget(m_thumbView, 1);
    column->addWidget(bar);
    return pane;
}

/// The picture, and below it its tool bar.
QWidget *UberWindow::createImagePane()
{
    auto *const pane = new QWidget(this);
    pane->setMinimumSize(150, 110); // with the panels and the thumbnails it fits a screen of 800 pixels
    m_viewer = new MultiImageView(pane);
    auto *const bar = new ZoltriToolBar(pane);
    QVBoxLayout *const column = tightColumn(pane);
    column->addWidget(m_viewer, 1);
    column->addWidget(bar);
    connect(m_viewer, &MultiImageView::zoomIndexChanged, bar, &ZoltriToolBar::zoomChanged);
    connect(m_viewer, &MultiImageView::zoomChanged, bar, &ZoltriToolBar::showZoom);
    connect(m_viewer, &MultiImageView::zoomLevelsChanged, bar, &ZoltriToolBar::zoomRangeChanged);
    connect(bar, &ZoltriToolBar::zoomChosen, m_viewer, &MultiImageView::setZoomIndex);
    connect(m_viewer, &MultiImageView::keyPressed, m_thumbView, [this](QKeyEvent *event) { QCoreApplication::sendEvent(m_thumbView, event); });
    return pane;
}

static bool isBrowserEmpty()
{
    const ThumbFilter &browser = Desk::instance().browser;
    const AssetPtr<NContainerAsset> shown = browser.container();
    // Reading fails while the disk of the catalog is missing.
    const bool isRead = shown && (browser.isUpToDate() || shown->waitList()->error());
    return isRead && browser.list()->entries.empty() && !Commander::the()->hotness();
}

static const QString filterLink = QStringLiteral("filter"), subfoldersLink = QStringLiteral("subfolders"), lockedLink = QStringLiteral("locked");

/// Returns a link in the colour of the surrounding text.
static QString linked(const QString &link, const QString &words) { return QStringLiteral(" <a href=\"%1\" style=\"color: #CCCCCC\">%2</a>").arg(link, words); }

/// Creates the label that tells the user why there are no photos, and how to get some.
void UberWindow::createHint()
{
    m_hint = new QLabel(this);
    m_hint->setObjectName(QStringLiteral("EmptyHint"));
    m_hint->setAlignment(Qt::AlignCenter);
    m_hint->setWordWrap(true);
    m_hint->hide();
    connect(m_hint, &QLabel::linkActivated, this, [this](const QString &link) {
        if (link == subfoldersLink)
            m_toolBox->dbView()->chooseRecursive(true);
        else if (link == lockedLink)
            m_toolBox->metaBrowser()->unlockAll();
        else
            Desk::instance().browser.clearFilter();
    });
}

void UberWindow::showHint(const QString &text)
{
    m_hint->setText(text);
    m_hint->setVisible(!text.isEmpty() && isBrowserEmpty());
    placeHint();
}

/// The other panes get the space of a collapsed tool box. When it is opened, it has its previous width.
void UberWindow::placeToolBox()
{
    const bool isOpen = m_toolBox->isDisclosed();
    if (m_viewMode < 0 || isOpen == (m_panes[boxPane]->maximumWidth() == QWIDGETSIZE_MAX))
        return;
    if (!isOpen)
        saveView();
    const int width = isOpen ? ModeSettings::all()[size_t(m_viewMode)].outerSizes.value(0) : m_toolBox->minimumWidth();
    m_panes[boxPane]->setMaximumWidth(isOpen ? QWIDGETSIZE_MAX : width);
    m_outer->setSizes({width, m_outer->width() - width});
}

void UberWindow::placeHint()
{
    const QWidget *const pane = m_panes[m_panes[image]->isVisible() ? image : thumbnails];
    const QRect area = QRect(pane->mapTo(this, QPoint()), pane->size()).adjusted(16, 16, -16, -16);
    constexpr int widest = 400;
    m_hint->setWordWrap(false);
    const int width = std::min({area.width(), widest, m_hint->sizeHint().width()});
    m_hint->setWordWrap(true);
    // Not larger than the text, as clicks beside it are for the widget below.
    QRect place(0, 0, width, m_hint->heightForWidth(width));
    place.moveCenter(area.center());
    m_hint->setGeometry(place);
    m_hint->raise();
}

void UberWindow::followPanes()
{
    const ViewModes &views = Desk::instance().views;
    for (const int pane : {boxPane, thumbnails, image})
        m_panes[size_t(pane)]->setVisible(views.shows(ViewModes::Pane(pane)));
    focusPhotos();
    placeHint();
}

/// While the user draws in the picture, Delete is for that, unless the user has clicked a thumbnail or a folder.
void UberWindow::focusPhotos(bool isFolderClicked)
{
    const bool isDrawing = !isFolderClicked && m_viewer->isVisible() && CursorModes::isTool(Desk::instance().cursor.cursorMode());
    if (Desk::instance().views.shows(ViewModes::ThumbnailPane) && !isDrawing)
        m_thumbView->setFocus();
    else
        m_viewer->setFocus(); // it forwards keys to the thumbnails
}

static bool hasSubfolders(const DbID &folder)
{
    BSqlQuery query(folder.db, false);
    return query.exec(QStringLiteral("SELECT 1 FROM Container WHERE id = ? AND type = 4 AND isStack = 0 AND remove = 0 LIMIT 1"), {folder.id}) && query.next();
}

/// Says why no photos of a folder on the disk are shown, for example if all are HEIC photos of a phone.
static QString folderHint(const QString &folder)
{
    bool hasFolders = false;
    QString unread;
    for (QDirIterator entries(folder, QDir::AllDirs | QDir::Files | QDir::NoDotAndDotDot); entries.hasNext();) {
        const QFileInfo entry = entries.nextFileInfo();
        if (entry.isDir())
            hasFolders = true;
        else if (CameraReaderFactory::supportedExtension(entry.fileName()))
            return {};
        else if (unread.isEmpty() && QMimeDatabase().mimeTypeForFile(entry, QMimeDatabase::MatchExtension).name().startsWith(u"image/"))
            unread = entry.fileName();
    }
    const QString hint = !unread.isEmpty() ? plainToolTip(labelled(unread, QCoreApplication::translate("FolderImportAsset", "Files of this kind can't be opened.")))
        : hasFolders ? UberWindow::tr("There are no photos directly in this folder.") : QString();
    return hasFolders ? hint + u' ' + UberWindow::tr("Choose one of the folders below it.") : hint;
}

void UberWindow::followBrowser()
{
    const bool isOnDisk = !m_toolBox->folderTree()->cleanDir().isEmpty(); // there, metadata doesn't limit the photos
    QString locked = isOnDisk ? QString() : m_toolBox->metaBrowser()->lockedText().toHtmlEscaped();
    if (!locked.isEmpty())
        locked = tr("Only photos with %1 are shown.").arg(locked) + linked(lockedLink, tr("Show all"));
    m_locked->setText(locked);
    m_locked->setVisible(!locked.isEmpty() && (!isBrowserEmpty() || Desk::instance().browser.list()->total));
    if (!isBrowserEmpty()) {
        m_hint->hide();
    } else if (Desk::instance().browser.list()->total) {
        showHint(tr("The filter hides all photos here.") + linked(filterLink, tr("Show them")));
    } else { // an empty folder needs no hint if the catalog has other photos
        const auto hint = std::make_shared<QString>();
        const bool isSearch = !m_toolBox->searchWidget()->text().isEmpty();
        const QList<DbID> chosen = m_toolBox->dbView()->selectedContainerIds();
        m_chores.ask([hint, isSearch, locked, catalog = chosen.size() == 1 ? chosen.first().db : 0, folder = Desk::instance().browser.container()->singleContainer(),
                      browsed = m_toolBox->folderTree()->cleanDir()] {
            if (!browsed.isEmpty()) {
                *hint = folderHint(browsed);
                return;
            }
            *hint = plainToolTip(catalogHint(catalog));
            if (!hint->isEmpty())
                return;
            if (!locked.isEmpty())
                *hint = locked;
            else if (isSearch)
                *hint = tr("No photos match your search.");
            else if (folder.isValid() && hasSubfolders(folder))
                *hint = tr("There are no photos directly in this folder.") + linked(subfoldersLink, tr("Show the photos in its subfolders"));
        }, [this, hint] {
            if (!Desk::instance().browser.list()->total) // otherwise, photos were added meanwhile, and there is another hint
                showHint(*hint);
        });
    }
}

// --- Layout

int UberWindow::paneOf(const QWidget *widget) const
{
    const auto pane = std::ranges::find_if(m_panes, [widget](const QWidget *pane) { return pane->isAncestorOf(widget); });
    return pane == m_panes.end() ? -1 : int(pane - m_panes.begin());
}

void UberWindow::setView(int mode, bool force)
{
    if ((mode == m_viewMode && !force) || mode < 0 || mode >= ModeSettings::count)
        return;
    const ModeSettings settings = ModeSettings::all()[size_t(mode)];
    m_viewMode = mode;
    setArrangement(settings.layout, settings.priority);
    redoLayout();
    m_panes[boxPane]->setMaximumWidth(QWIDGETSIZE_MAX);
    m_outer->setSizes(settings.outerSizes);
    m_inner->setSizes(settings.innerSizes);
    for (const int pane : {boxPane, thumbnails, image})
        Desk::instance().views.showPane(ViewModes::Pane(pane), !settings.hidden[size_t(pane)]);
    followPanes();
    placeToolBox();
}

void UberWindow::setArrangement(int layout, const Panes &priorities)
{
    m_layout = layout;
    m_priorities = priorities;
}

/// The tool box is always on the left, whatever its priority.
void UberWindow::redoLayout()
{
    const bool isVertical = m_layout % 2;
    m_outer->insertWidget(0, m_panes[boxPane]);
    m_outer->setStretchFactor(0, 0);
    m_outer->setStretchFactor(1, 1);
    m_inner->setOrientation(isVertical ? Qt::Vertical : Qt::Horizontal);
    const bool isImageFirst = isVertical || m_priorities[image] < m_priorities[thumbnails];
    m_inner->insertWidget(0, m_panes[isImageFirst ? image : thumbnails]);
    m_inner->insertWidget(1, m_panes[isImageFirst ? thumbnails : image]);
    m_inner->setStretchFactor(m_inner->indexOf(m_panes[image]), 1); // the picture grows with the window
    m_inner->setStretchFactor(m_inner->indexOf(m_panes[thumbnails]), 0);
}

void UberWindow::resetView()
{
    if (m_viewMode < 0)
        return;
    ModeSettings::all()[size_t(m_viewMode)].loadDefaultConfig(m_viewMode, size());
    setView(m_viewMode, true);
}

void UberWindow::toggleOrientation()
{
    saveView();
    setView((m_viewMode + 4) % ModeSettings::count);
}

void UberWindow::saveView()
{
    if (!isVisible() || m_viewMode < 0)
        return;
    ModeSettings &settings = ModeSettings::all()[size_t(m_viewMode)];
    settings.layout = m_layout;
    settings.priority = m_priorities;
    settings.size = size();
    // If only one pane is visible, its size isn't a choice of the user.
    if (m_panes[thumbnails]->isVisible() && m_panes[image]->isVisible())
        settings.innerSizes = m_inner->sizes();
    if (m_panes[boxPane]->isVisible() && m_panes[boxPane]->maximumWidth() == QWIDGETSIZE_MAX)
        settings.outerSizes = m_outer->sizes();
    ModeSettings::all()[size_t((m_viewMode + 4) % ModeSettings::count)].outerSizes = settings.outerSizes;
}

void UberWindow::saveWidgetSizes()
{
    for (const int pane : {thumbnails, image})
        m_paneSizes[size_t(pane)] = m_inner->sizes().value(m_inner->indexOf(m_panes[size_t(pane)]));
}

void UberWindow::restoreWidgetSizes()
{
    QList<int> sizes{0, 0};
    for (const int pane : {thumbnails, image})
        sizes[m_inner->indexOf(m_panes[size_t(pane)])] = m_paneSizes[size_t(pane)];
    m_inner->setSizes(sizes);
}

bool UberWindow::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::Resize) {
        placeHint();
        if (!m_isFirstShow && !globals->settings.value(QStringLiteral("Preferences/layout"), false).toBool())
            m_saveTimer.start();
    }
    return QWidget::eventFilter(watched, event);
}

// --- Settings

void UberWindow::saveSettings()
{
    saveView();
    ModeSettings::saveAllModes();
    globals->settings.setValue(orientationKey, m_viewMode > 3);
    // Otherwise, keep the last one: it may be on a disk that is missing now.
    if (const HID photo = Commander::the()->selection().hotness().hid; photo.isValid())
        LastSelection::store(photo);
}

void UberWindow::showEvent(QShowEvent *event)
{
    QWidget::showEvent(event);
    if (std::exchange(m_isFirstShow, false))
        QTimer::singleShot(0, this, &UberWindow::restoreLastRun);
}

/// Looks for new photos when the window is activated: the user may return from an editor that has saved a picture.
bool UberWindow::event(QEvent *event)
{
    // Otherwise, the browser shows photos of catalogs.
    if (event->type() == QEvent::WindowActivate && !m_toolBox->folderTree()->cleanDir().isEmpty())
        m_browsedFolder.lookForNew();
    return QWidget::event(event);
}

void UberWindow::restoreLastRun()
{
    if (globals->programArguments && !globals->programArguments->namedFiles().isEmpty())
        return; // the named files are shown instead
    m_controller->restore();
}

void UberWindow::showContainer(const DbID &container)
{
    const AssetPtr<NContainerAsset> shown = Desk::instance().browser.container();
    if (!shown || shown->singleContainer() != container)
        m_controller->showOnly(container);
}

// --- A folder of the disk

void UberWindow::showFolder(const QString &path)
{
    m_toolBox->setCurrentTab(1);
    m_toolBox->folderTree()->choose(path);
}

void UberWindow::setBrowseDir(const QString &path, bool show)
{
    if (show)
        setView(m_viewMode > 4 ? 5 : 1);
    Desk::instance().browser.setContainer(m_browsedFolder.open(path));
}

void UberWindow::refresh()
{
    if (const AssetPtr<NContainerAsset> container = m_browsedFolder.refresh())
        Desk::instance().browser.setContainer(container);
}
