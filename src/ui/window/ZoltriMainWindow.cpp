#include "ui/window/ZoltriMainWindow.h"

#include "Asset/import/ImportSettings.h"
#include "Asset/query/NContainerAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "CameraReader/CameraReaderFactory.h"
#include "Commands/Commander.h"
#include "Commands/selection/SelectionCommand.h"
#include "Pipe/color/CMWorkingToMonitor.h"
#include "catalog/connections/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/settings/Globals.h"
#include "ui/browse/FolderList.h"
#include "ui/browser/view/ThumbView.h"
#include "ui/menus/QuickAdjustments.h"
#include "ui/open/CFileOpener.h"
#include "ui/organize/UberWindow.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/viewer/MultiImageView.h"
#include "ui/window/CEHandler.h"
#include "ui/window/StepProgress.h"

#include <QAction>
#include <QCloseEvent>
#include <QFileDialog>
#include <QLabel>
#include <QMenu>
#include <QMenuBar>
#include <QMessageBox>
#include <QStatusBar>

ZoltriMainWindow::ZoltriMainWindow(QWidget *parent)
    : QMainWindow(parent)
{
    globals->mainWindow = this;
    globals->ceHandler = new CEHandler(this);
    globals->style->applyTo(this);
    createMenus();
    new StepProgress(this);
    connect(Commander::the(), &Commander::writing, this, [this](const LongStep *step) {
        if (!step && std::exchange(m_closesSoon, false))
            window()->close();
    });
    createPanes();
    Commander::the()->setupAlphaMessages(m_organizeWindow->photo()->viewport());
    m_status = new QLabel(this);
    m_status->setTextFormat(Qt::PlainText);
    m_status->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred); // a long name doesn't widen the window
    statusBar()->addWidget(m_status, 1);
    connect(m_organizeWindow->photo(), &MultiImageView::problemChanged, this, &ZoltriMainWindow::updateStatus);
    connect(Commander::the(), &Commander::hotnessChanged, this, &ZoltriMainWindow::updateStatus);
    updateStatus();
}

ZoltriMainWindow::~ZoltriMainWindow()
{
    globals->mainWindow = nullptr;
    globals->ceHandler = nullptr;
}

QAction *ZoltriMainWindow::createAction(Actions id, const QString &text, const QKeySequence &shortcut)
{
    auto *action = new QAction(text, this);
    action->setShortcut(shortcut);
    Desk::the().actions.add(action, id);
    return action;
}

void ZoltriMainWindow::createPanes()
{
    m_theWindow = new QMainWindow(this);
    m_theWindow->setWindowFlags(Qt::Widget); // its constructor makes it a window of its own
    m_theWindow->setObjectName(QStringLiteral("m_theWindow"));
    setCentralWidget(m_theWindow);
    m_organizeWindow = new UberWindow(m_theWindow);
    m_theWindow->setCentralWidget(m_organizeWindow);
    // The tools panel docks at the right: m_theWindow->addDockWidget(Qt::RightDockWidgetArea, ...)
    connect(&Desk::the().browser, &ThumbFilter::containerChanged, this, &ZoltriMainWindow::updateStatus);
}

void ZoltriMainWindow::createMenus()
{
    QMenu *file = menuBar()->addMenu(tr("&File"));
    file->addAction(createAction(NewCatalog, tr("New Catalog..."), QKeySequence::New));
    connect(action(NewCatalog), &QAction::triggered, this, [](bool on) { DbManager::instance()->newCatalog(on); });
    file->addAction(createAction(OpenCatalog, tr("Open Catalog..."), QKeySequence::Open));
    connect(action(OpenCatalog), &QAction::triggered, this, [](bool on) { DbManager::instance()->openCatalog(on); });
    file->addSeparator();
    file->addAction(createAction(OpenFile, tr("Open File...")));
    connect(action(OpenFile), &QAction::triggered, this, &ZoltriMainWindow::chooseFiles);
    file->addAction(createAction(ImportFolder, tr("Import Photos from Folder..."), QKeySequence(QStringLiteral("CTRL+I"))));
    connect(action(ImportFolder), &QAction::triggered, this, &ZoltriMainWindow::importFolder);
    file->addSeparator();
    file->addAction(createAction(Exit, tr("Exit"), QKeySequence::Quit));
    createEditMenu();
    QMenu *view = menuBar()->addMenu(tr("&View"));
    view->addAction(createAction(FullScreenMenu, tr("Full Screen"), Qt::Key_F11));
    view->addSeparator();
    const auto addMode = [&](Actions id, const QString &text, const QKeySequence &shortcut, ViewModes::viewModes mode) {
        view->addAction(createAction(id, text, shortcut));
        connect(action(id), &QAction::triggered, this, [mode] { Desk::the().views.setViewMode(mode); });
    };
    addMode(ImageViewMenu, tr("Image View"), Qt::Key_F6, ViewModes::ImageView);
    addMode(StandardViewMenu, tr("Standard View"), Qt::Key_F7, ViewModes::BrowseView);
    addMode(ThumbnailViewMenu, tr("Thumbnail View"), Qt::Key_F8, ViewModes::ThumbnailView);
    view->addSeparator();
    view->addAction(createAction(ToggleFitMenu, tr("Toggle Fit"), Qt::Key_F));
    view->addAction(createAction(ToggleOneToOneMenu, tr("Toggle 1:1"), Qt::Key_Z));
    view->addAction(createAction(IncreaseZoom, tr("Increase Zoom"), Qt::CTRL | Qt::Key_Plus));
    view->addAction(createAction(DecreaseZoom, tr("Decrease Zoom"), Qt::CTRL | Qt::Key_Minus));
    view->addAction(createAction(ToggleMultiView, tr("Toggle Multi-Image View"), Qt::Key_M));
    action(ToggleMultiView)->setCheckable(true);
    view->addSeparator();
    view->addAction(createAction(NextImage, tr("Next Image"), Qt::Key_BracketRight));
    connect(action(NextImage), &QAction::triggered, this, [this] { stepBy(1); });
    view->addAction(createAction(PreviousImage, tr("Previous Image"), Qt::Key_BracketLeft));
    connect(action(PreviousImage), &QAction::triggered, this, [this] { stepBy(-1); });
    view->addSeparator();
    view->addAction(createAction(ToggleClippingWarning, tr("Toggle Clipping Warning"), Qt::Key_W));
    action(ToggleClippingWarning)->setCheckable(true);
    connect(action(ToggleClippingWarning), &QAction::toggled, this, [](bool on) {
        WorkingToMonitor::s_marksClipped = on;
        VersionAllocator::instance()->doGuiSettingsChanged();
    });
}

void ZoltriMainWindow::createEditMenu()
{
    QMenu *const edit = menuBar()->addMenu(tr("&Edit"));
    edit->addAction(Commander::the()->createUndoAction(this));
    edit->addAction(Commander::the()->createRedoAction(this));
    edit->addSeparator();

    struct Adjustment
    {
        Actions id;
        const char *text;
        const char *shortcut;
        double value;
    };
    const auto addAdjustments = [&](const QString &title, std::initializer_list<Adjustment> adjustments, const auto &adjust) {
        QMenu *const menu = edit->addMenu(title);
        menu->setEnabled(false);
        connect(Commander::the(), &Commander::hotnessChanged, menu, [menu](const AssetPtr<VersionAsset> &hot) { menu->setEnabled(bool(hot)); });
        for (const Adjustment &adjustment : adjustments) {
            QAction *const entry = createAction(adjustment.id, tr(adjustment.text), QKeySequence(QLatin1String(adjustment.shortcut)));
            connect(entry, &QAction::triggered, this, [entry, adjust, value = adjustment.value] { adjust(entry->text(), value); });
            menu->addAction(entry);
        }
    };
    addAdjustments(tr("Rotation"),
                   {{Rotate0, QT_TR_NOOP("Rotate 0°"), "ALT+I", 0},
                    {RotateLeft90, QT_TR_NOOP("Rotate Left 90°"), "ALT+J", 1},
                    {Rotate180, QT_TR_NOOP("Rotate 180°"), "ALT+K", 2},
                    {RotateRight90, QT_TR_NOOP("Rotate Right 90°"), "ALT+M", 3}},
                   [](const QString &name, double turns) { QuickAdjustments::adjustRotation(name, int(turns)); });
    addAdjustments(tr("Exposure"),
                   {{AddTenthStop, QT_TR_NOOP("+1/10 Stop EV"), "ALT+X", 0.1},
                    {AddHalfStop, QT_TR_NOOP("+1/2 Stop EV"), "CTRL+ALT+SHIFT+X", 0.5},
                    {AddThirdStop, QT_TR_NOOP("+1/3 Stop EV"), "ALT+SHIFT+X", 0.3335},
                    {SubtractTenthStop, QT_TR_NOOP("-1/10 Stop EV"), "ALT+Z", -0.1},
                    {SubtractHalfStop, QT_TR_NOOP("-1/2 Stop EV"), "CTRL+ALT+SHIFT+Z", -0.5},
                    {SubtractThirdStop, QT_TR_NOOP("-1/3 Stop EV"), "ALT+SHIFT+Z", -0.3335},
                    {NoExposure, QT_TR_NOOP("Reset to 0 EV"), "SHIFT+Z", 0}},
                   &QuickAdjustments::adjustExposure);
}

// Photos

void ZoltriMainWindow::openSig(const QString &message)
{
    activateWindow();
    qDebug().noquote() << "Activate\t" + message;
    openFiles(message.split(QLatin1String("||"), Qt::SkipEmptyParts));
}

void ZoltriMainWindow::chooseFiles()
{
    const QString folderKey = QStringLiteral("Dialogs/FileOpen/LastFolder"), filterKey = QStringLiteral("Dialogs/FileOpen/LastFilter");
    QStringList filters{tr("All Files (*)")};
    CameraReaderFactory::buildFileFilterList(filters);
    QString filter = globals->settings.value(filterKey, filters.last()).toString();
    const QStringList files = QFileDialog::getOpenFileNames(this, tr("Select files to open"), globals->settings.value(folderKey).toString(),
                                                            filters.join(QLatin1String(";;")), &filter);
    if (files.isEmpty())
        return;
    globals->settings.setValue(folderKey, QFileInfo(files.first()).absolutePath());
    globals->settings.setValue(filterKey, filter);
    openFiles(files);
}

void ZoltriMainWindow::openFiles(const QStringList &files)
{
    if (files.isEmpty())
        return;
    auto *const opener = new CFileOpener(files, this);
    connect(opener, &CFileOpener::opened, this, [this, isFirst = true](const DbID &version, const HID &entry) mutable {
        m_opened.removeOne({version, entry});
        m_opened.append({version, entry});
        if (std::exchange(isFirst, false)) {
            const AssetPtr<NContainerAsset> neighbours(new NContainerAsset);
            neighbours->initialize(entry);
            neighbours->reinitialized();
            Desk::the().browser.setContainer(neighbours);
            showPhoto(m_opened.size() - 1);
        }
        updateStatus();
    });
    connect(opener, &CFileOpener::refused, this, [this](QStringList refused) {
        constexpr qsizetype mostLines = 15; // the box has to fit the screen
        if (const qsizetype more = refused.size() - mostLines; more > 1)
            refused = refused.first(mostLines) << tr("... and %1 more.").arg(more);
        auto *const box = new QMessageBox(QMessageBox::Warning, tr("Open File"), tr("These files can't be opened:") + QLatin1String("\n\n") + refused.join(u'\n'),
                                          QMessageBox::Ok, this);
        box->setTextFormat(Qt::PlainText);
        box->setAttribute(Qt::WA_DeleteOnClose);
        box->open();
    });
}

/// It may still be loading.
qsizetype ZoltriMainWindow::shownNumber() const
{
    const DbID hot = Commander::the()->selection().hotness().id;
    const auto shown = std::ranges::find(m_opened, hot, &QPair<DbID, HID>::first);
    return shown == m_opened.end() ? -1 : shown - m_opened.begin();
}

void ZoltriMainWindow::showPhoto(qsizetype number)
{
    if (number < 0 || number >= m_opened.size())
        return;
    const auto &[photo, entry] = m_opened[number];
    const SelectionRecord selected{entry, {}, photo, SelectionRecord::Visible | SelectionRecord::Active | SelectionRecord::Hot};
    Commander::the()->push(new SelectionCommand(tr("Selection"), [selected](SelectionList &list) { list.setList({selected}); }));
    updateStatus();
}

/// Through the opened files, or else through what the browser shows.
void ZoltriMainWindow::stepBy(int photos)
{
    if (const qsizetype shown = shownNumber(); shown >= 0)
        showPhoto(shown + photos);
    else if (photos > 0)
        m_organizeWindow->thumbView()->selectNext();
    else
        m_organizeWindow->thumbView()->selectPrevious();
}

/// The photos stay where they are.
void ZoltriMainWindow::importFolder()
{
    const DbIndex catalog = m_organizeWindow->folders()->catalog();
    if (!catalog)
        return;
    const QString folder = QFileDialog::getExistingDirectory(this, tr("Import photos into \"%1\": they stay where they are").arg(DbManager::instance()->spec(catalog).name));
    if (folder.isEmpty())
        return;
    ImportSettings settings;
    settings.moveCopy = ImportSettings::AddInPlace;
    settings.importPath = folder;
    settings.libraryID = 1;
    settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
    settings.recurse = true;
    m_chores.run([settings, catalog] {
        const QUuid job = QUuid::createUuid();
        CatalogTables::instance().importJobTable.createJob({job, 0, DbManager::instance()->guid(catalog), false, settings.toString()}, job);
    }, [] {});
}

void ZoltriMainWindow::updateStatus()
{
    const qsizetype shown = shownNumber(), inBrowser = qsizetype(Desk::the().browser.list()->entries.size());
    action(PreviousImage)->setEnabled(shown < 0 ? inBrowser > 0 : shown > 0);
    action(NextImage)->setEnabled(shown < 0 ? inBrowser > 0 : shown + 1 < m_opened.size());
    const AssetPtr<VersionAsset> photo = Commander::the()->hotness();
    if (!photo)
        return;
    QStringList parts{photo->name()};
    if (m_opened.size() > 1 && shown >= 0)
        parts << tr("%1 of %2").arg(shown + 1).arg(m_opened.size());
    if (!m_organizeWindow->photo()->problem().isEmpty())
        parts << m_organizeWindow->photo()->problem();
    m_status->setText(parts.join(QStringLiteral("  ·  ")));
}

void ZoltriMainWindow::closeEvent(QCloseEvent *event)
{
    if (!Commander::the()->isBusy()) {
        event->accept();
        return;
    }
    event->ignore();
    m_closesSoon = true; // once the last step is written
}
