#include "ui/window/ZoltriMainWindow.h"

#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/SelectionCommand.h"
#include "Commands/catalog/FolderFollowers.h"
#include "Pipe/color/CMWorkingToMonitor.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "ui/catalogs/DBView.h"
#include "ui/curves/HistogramWidget.h"
#include "ui/developer/DeveloperWidget.h"
#include "ui/dialogs/ImportDialog.h"
#include "ui/dialogs/help/HelpCommands.h"
#include "ui/folders/DirectoryModel.h"
#include "ui/folders/DirectoryView.h"
#include "ui/menus/FileCommands.h"
#include "ui/menus/PluginCommands.h"
#include "ui/menus/QuickAdjustments.h"
#include "ui/menus/SettingsCommands.h"
#include "ui/menus/ZoltriMenuBar.h"
#include "ui/metaedit/CExifDialog.h"
#include "ui/metaedit/CExifHud.h"
#include "ui/open/CFileOpener.h"
#include "ui/organize/PictureTools.h"
#include "ui/organize/QueueToolBox.h"
#include "ui/organize/UberWindow.h"
#include "ui/preferences/PreferencesDialog.h"
#include "ui/presets/CSettingsHistoryWidget.h"
#include "ui/queues/EditorActions.h"
#include "ui/queues/ExportActions.h"
#include "ui/shortcuts/CopySets.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"
#include "ui/slideshow/SlideshowWindow.h"
#include "ui/start/BSplashScreen.h"
#include "ui/status/CRGBStatusWidget.h"
#include "ui/status/ColorStatusWidget.h"
#include "ui/status/FileStatusWidget.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/style/PlainToolTip.h"
#include "ui/thumbnails/WatchedPhotos.h"
#include "ui/toolbars/TopToolBar.h"
#include "ui/tools/SettingsWindow.h"
#include "ui/viewer/MultiImageView.h"
#include "ui/widgets/ItemKeys.h"
#include "ui/window/CEHandler.h"
#include "ui/window/ProgramKeys.h"
#include "ui/window/StepProgress.h"
#include "ui/window/ViewCommands.h"

#include <QAction>
#include <QLabel>
#include <QMessageBox>
#include <QRegularExpression>
#include <QStatusBar>

ZoltriMainWindow::ZoltriMainWindow(QWidget *parent)
    : QMainWindow(parent)
{
    globals->mainWindow = this;
    globals->ceHandler = new CEHandler(this);
    globals->style->applyTo(this);
    Desk::instance().actions.create(this);
    createMenus();
    m_keys = std::make_unique<ProgramKeys>(this);
    new ItemKeys(this);
    new StepProgress(this);
    connect(Commander::the(), &Commander::writing, this, [this](const WorkerStep *step) {
        if (!step && std::exchange(m_closesSoon, false))
            window()->close();
    });
    createPanes();
    Commander::the()->setupAlphaMessages(m_organizeWindow->viewer()->viewport());
    m_status = new QLabel(this);
    m_status->setTextFormat(Qt::PlainText);
    m_status->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred); // a long name doesn't widen the window
    statusBar()->addWidget(new FileStatusWidget(this));
    statusBar()->addWidget(m_status, 1);
    auto *const colors = new ColorStatusWidget(this);
    statusBar()->addPermanentWidget(colors);
    if (auto *const histogram = m_theWindow->findChild<HistogramWidget *>())
        connect(colors->rgbWidget(), &CRGBStatusWidget::rgbHover, histogram, &HistogramWidget::rgbHover);
    connect(m_organizeWindow->viewer(), &MultiImageView::problemChanged, this, &ZoltriMainWindow::updateStatus);
    connect(Commander::the(), &Commander::hotnessChanged, this, &ZoltriMainWindow::updateStatus);
    updateStatus();
    new ViewCommands(this);
    setAcceptDrops(true);
}

ZoltriMainWindow::~ZoltriMainWindow()
{
    globals->mainWindow = nullptr;
    globals->ceHandler = nullptr;
}

void ZoltriMainWindow::createPanes()
{
    m_theWindow = new QMainWindow(this);
    m_theWindow->setWindowFlags(Qt::Widget); // the constructor makes it a top-level window
    m_theWindow->setObjectName(QStringLiteral("m_theWindow"));
    setCentralWidget(m_theWindow);
    m_organizeWindow = new UberWindow(m_theWindow);
    m_theWindow->setCentralWidget(m_organizeWindow);
    SettingsWindow::init({});
    (new SettingsWindow(m_theWindow))->defaultSetup();
    new PictureTools(m_theWindow);
    new CExifHud(this);
    connect(&Desk::instance().browser, &ThumbFilter::containerChanged, this, &ZoltriMainWindow::updateStatus);
    auto *const watched = new WatchedPhotos(this);
    const DirectoryModel *const directories = m_organizeWindow->toolBox()->folderTree()->directories();
    connect(directories, &DirectoryModel::disksChanged, watched, &WatchedPhotos::followDisks);
    connect(directories, &DirectoryModel::disksChanged, this, FolderFollowers::finishSoon);
}

void ZoltriMainWindow::createMenus()
{
    ActionTable &actions = Desk::instance().actions;
    auto *const files = new FileCommands(this);
    connect(files, &FileCommands::filesChosen, this, [this](const QStringList &chosen) { openFiles(chosen); });
    actions.connect(ImportKeywords, this, [=, this] { files->importKeywords(m_organizeWindow->toolBox()->dbView()->catalog()); });
    actions.connect(ImportFolder, this, [this] { ImportDialog::importFolder(this, {}, m_organizeWindow->toolBox()->dbView()->selectedContainerIds().value(0).db); });
    actions.connect(ToggleClippingWarning, this, [](bool on) {
        WorkingToMonitor::s_marksClipped = on;
        VersionAllocator::instance()->doGuiSettingsChanged();
    });
    actions.connect(OpenPreferences, this, [this] {
        auto *const dialog = new PreferencesDialog(window());
        dialog->setCurrentPane(action(OpenPreferences)->data().toString());
        dialog->open();
    });
    new HelpCommands(this);
    if (globals->splash)
        actions.connect(About, globals->splash, &BSplashScreen::showAbout);
    QuickAdjustments::connectActions(this);
    new SettingsCommands(this);
    new PluginCommands(this);
    CSettingsHistoryWidget::createPanel(this);
    new ExportActions(this);
    new EditorActions(this);
    SlideshowWindow::connectActions(this, [](QWidget *parent) { return CExifDialog(parent).getExifProperties(); });
    setMenuBar(new ZoltriMenuBar(this));
    auto *const bar = new TopToolBar(this);
    addToolBar(bar);
    DeveloperWidget::addTo(bar, menuBar());
    ShortcutSettingsModel::instance().readKeys();
    new CopySets(this);
}

void ZoltriMainWindow::windowActive(QWidget *widget)
{
    qDebug("windowActive: New active window...");
    if (widget != m_organizeWindow)
        qDebug("windowActive: What kind of window was that again?");
    updateStatus();
}

/// Full screen is handled by the frame.
void ZoltriMainWindow::triggerFullScreen()
{
    if (!window()->isFullScreen())
        action(FullScreen)->trigger();
}

// --- Photos

void ZoltriMainWindow::openSig(const QString &message)
{
    // Restores a minimised window, so that the user sees the photo that was opened
    window()->setWindowState(window()->windowState() & ~Qt::WindowMinimized);
    activateWindow();
    qDebug().noquote() << "Activate\t" + message;
    // Only splits before absolute paths, as names may contain "||", too
    static const QRegularExpression separator(QStringLiteral("\\|\\|(?=/)"));
    openFiles(message.split(separator, Qt::SkipEmptyParts));
}

void ZoltriMainWindow::openFiles(const QStringList &named, bool replace)
{
    const QStringList files = PluginCommands::installPackages(named);
    if (files.isEmpty())
        return;
    auto *const opener = new CFileOpener(files, replace, this);
    connect(opener, &CFileOpener::containerReady, m_organizeWindow, &UberWindow::showContainer);
    connect(opener, &CFileOpener::folderNamed, m_organizeWindow, &UberWindow::showFolder);
    connect(opener, &CFileOpener::opened, this, [isFirst = true](const DbID &version, const HID &entry) mutable {
        if (!std::exchange(isFirst, false))
            return;
        const SelectionRecord selected{entry, {}, version, SelectionRecord::Visible | SelectionRecord::Active | SelectionRecord::Hot};
        Commander::the()->push(new SelectionCommand(tr("Selection"), [selected](SelectionList &list) { list.setList({selected}); }));
    });
    connect(opener, &CFileOpener::refused, this, [this](const QStringList &refused) {
        const QString text = tr("These files can't be opened:") + QLatin1String("\n\n") + refused.join(u'\n');
        qWarning().noquote() << text;
        auto *const box = new QMessageBox(QMessageBox::Warning, tr("Open File"), UserPrompt::shortened(text), QMessageBox::Ok, this);
        if (box->text() != text)
            box->setDetailedText(text);
        box->setDefaultButton(QMessageBox::Ok);
        box->setAttribute(Qt::WA_DeleteOnClose);
        box->open();
    });
}

void ZoltriMainWindow::updateStatus()
{
    const bool isAny = !Desk::instance().browser.list()->entries.empty();
    for (const Actions id : {PreviousImage, NextImage, SelectAll})
        action(id)->setEnabled(isAny);
    m_status->setText(m_organizeWindow->viewer()->problem());
    m_status->setToolTip(plainToolTip(m_status->text())); // the status bar may cut off a long text
}
