/*
 * Joins the fine-tune page's panel, viewer and tool bars to one undo history. Edits are queued in
 * m_controller, and when their result reaches m_pivot, its sceneImageChanged signal refreshes the
 * status text and the chart. While work runs, onWorking() disables the panel and the bars, and a
 * click that falls into that moment is kept and repeated later. start() must be called for each
 * new image. The page is left through saveAndClose() or a close request, which event() answers.
 */
#include "ui/finetune/FineTuneWindow.h"

#include "EngineAdapt/HDRImageWriter.h"
#include "frame/FileDialog.h"
#include "ui/AskForPhotos.h"
#include "ui/CloseEvent.h"
#include "ui/UIUtils.h"
#include "ui/finetune/AreaChartView.h"
#include "ui/finetune/CloseDialog.h"
#include "ui/finetune/FineTuneControlPanel.h"
#include "ui/view/HDRImageViewer.h"
#include "ui/widgets/ImageToolBars.h"
#include "ui/widgets/PanAction.h"
#include "ui/widgets/PanelParts.h"
#include "ui/widgets/ToolWidgets.h"

#include <QApplication>
#include <QDockWidget>
#include <QFileInfo>
#include <QImageWriter>
#include <QMessageBox>
#include <QPushButton>
#include <QTimer>
#include <QToolButton>
#include <QVBoxLayout>

// Members are initialised in the order of the header. m_pivot, m_statusBar, m_notifier and
// m_controller stand there before the members that receive them, so moving a declaration could
// pass on an object that isn't constructed yet.
FineTuneWindow::FineTuneWindow()
    : m_statusBar(new StatusBar)
    , m_notifier(m_statusBar)
    , m_controller(m_pivot, this)
    , m_reporter(m_controller.line(), m_statusBar)
    , m_panel(new FineTuneControlPanel(m_pivot, m_controller, m_notifier))
    , m_viewer(new HDRImageViewer)
    , m_manipulateBar(new ColoredImageManipulateToolBar)
    , m_viewBar(new FitViewNextToColoredPan)
    , m_left(new QWidget)
{
    // QMainWindow makes itself a top-level window by default. Without this flag it couldn't be
    // shown as a page inside another widget.
    setWindowFlags(Qt::Widget);
    layOut();

    m_manipulateBar->setStatusBarNotifier(&m_notifier);
    m_viewBar->setStatusBarNotifier(&m_notifier);
    m_viewBar->connectViewer(m_viewer);
    m_viewer->setFitMargin(3);
    m_viewer->setHDRImageScenePivot(&m_pivot);
    PanAction *const pan = m_viewBar->toolBarActions().panAction;
    connect(pan, &QAction::triggered, m_panel, &FineTuneControlPanel::onhideAllWidget);
    connect(m_panel, &FineTuneControlPanel::panChecked, pan, &PanAction::onSetChecked);
    connect(m_panel, &FineTuneControlPanel::dragChecked, pan, &PanAction::onSetDragPolicy);

    using Controller = FineTuneQueueableAdjustmentController;
    // The names are bound by position, so they depend on the order of the fields that
    // toolBarActions() returns.
    const auto &[left, right, undo, redo] = m_manipulateBar->toolBarActions();
    // The argument is counterClockwise, which undoWork() inverts to turn the image back.
    connect(left, &QAction::triggered, this, [this] { m_controller.queue(QuarterTurn{true}); });
    connect(right, &QAction::triggered, this, [this] { m_controller.queue(QuarterTurn{false}); });
    connect(undo, &QAction::triggered, &m_controller, &Controller::undo);
    connect(redo, &QAction::triggered, &m_controller, &Controller::redo);
    connect(&m_controller, &Controller::undoEnableChanged, undo, &QAction::setEnabled);
    connect(&m_controller, &Controller::redoEnableChanged, redo, &QAction::setEnabled);
    connect(&m_controller, &Controller::workingStatusChanged, this, &FineTuneWindow::onWorking);
    // The value wasn't applied, so the click isn't repeated.
    connect(&m_controller, &Controller::adjustmentChanged, this, [this] { m_click.clear(); });
    // close() on the top-level window sends no CloseEvent to the page, so the user isn't asked
    // about changes again.
    connect(&m_controller, &Controller::saved, this, [this] { window()->close(); });
    connect(&m_pivot, &UndoHDRImageScenePivot::sceneImageChanged, this, [this] {
        showImageInfo();
        m_panel->areaChartView()->asyncUpdateChartView(m_pivot.current());
    });
}

FineTuneWindow::~FineTuneWindow()
{
    // The viewer and the tools use the scene of the pivot, but are deleted after it.
    m_pivot.getHDRScene()->detachTool();
    m_viewer->setHDRImageScenePivot(nullptr);
}

void FineTuneWindow::layOut()
{
    // The left dock reaches down to the lower edge of the window, and the bottom dock begins to
    // the right of it.
    setCorner(Qt::BottomLeftCorner, Qt::LeftDockWidgetArea);
    setCentralWidget(m_viewer);
    setStatusBar(m_statusBar);

    auto *back = new QPushButton(tr("Back"));
    auto *save = new QPushButton(tr("Save and close"));
    save->setProperty("name", QStringLiteral("process"));
    auto *buttons = new QHBoxLayout;
    buttons->setContentsMargins(15, 8, 15, 14);
    buttons->addWidget(back);
    buttons->addWidget(save);
    QVBoxLayout *const column = panelColumn(m_left, 2);
    column->addWidget(m_panel, 1);
    column->addWidget(new ShadowWidget);
    column->addLayout(buttons);
    connect(back, &QPushButton::clicked, this, &FineTuneWindow::backWanted);
    connect(save, &QPushButton::clicked, this, &FineTuneWindow::saveAndClose);
    QDockWidget *leftDock = UIUtils::createCustomizedDockWidget(this);
    leftDock->setWidget(m_left);
    leftDock->setFixedWidth(300);
    addDockWidget(Qt::LeftDockWidgetArea, leftDock);

    auto *bottom = new QWidget;
    auto *row = new QHBoxLayout(bottom);
    row->setContentsMargins(0, 0, 0, 0);
    row->addWidget(m_manipulateBar, 0, Qt::AlignLeft);
    row->addWidget(m_viewBar, 0, Qt::AlignRight);
    QDockWidget *bottomDock = UIUtils::createCustomizedDockWidget(this);
    bottomDock->setWidget(bottom);
    bottomDock->setFixedHeight(38);
    addDockWidget(Qt::BottomDockWidgetArea, bottomDock);

    // A click takes the focus from a number field, so that its value is applied before the turn or undo.
    for (QToolButton *button : m_manipulateBar->findChildren<QToolButton *>())
        button->setFocusPolicy(Qt::StrongFocus);
    // Only buttons that exist now get the filter. One that is added to the panel or the bar later
    // needs its own installEventFilter(), or a click on it is lost when it starts work.
    for (QWidget *part : {m_left, static_cast<QWidget *>(m_manipulateBar)}) {
        part->installEventFilter(this);
        for (QAbstractButton *button : part->findChildren<QAbstractButton *>())
            button->installEventFilter(this); // disabled buttons don't pass clicks on to their parent
    }
}

void FineTuneWindow::start(const HDRImage &image, bool grey)
{
    // Must be set before m_pivot.start(), whose signal calls showImageInfo(), which reads it.
    m_grey = grey;
    m_photo = image.getFilePath();
    // Comes before m_pivot.start(), which empties the list of steps. A result for the previous
    // image would otherwise be applied to the new history.
    m_controller.line().cancel();
    m_panel->areaChartView()->clear();
    m_pivot.start(image);
    if (image.isNull())
        return;
    // The scene must have its new image by now, because the viewer fits that one.
    m_viewer->fitWindow();
    m_panel->reset();
}

// Called with true when work begins and with false when it ends. The end runs in a fixed order:
// enable the widgets, restore the focus, then repeat the click, since a disabled widget accepts
// neither focus nor clicks.
void FineTuneWindow::onWorking(bool working)
{
    m_reporter.setBusy(working);
    if (working) {
        // Noted before the widgets are disabled, because disabling the focused widget takes its
        // focus away.
        m_focus = m_left->isAncestorOf(QApplication::focusWidget()) ? QApplication::focusWidget() : nullptr;
        m_workBegins = true;
        // The timer fires when control is back in the event loop, thus after the current mouse
        // press has been delivered. Presses after that find m_workBegins false and are dropped, so
        // clicking on a disabled panel has no later effect.
        QTimer::singleShot(0, this, [this] { m_workBegins = false; });
    }
    for (QWidget *part : {m_left, static_cast<QWidget *>(m_manipulateBar), static_cast<QWidget *>(m_viewBar)})
        part->setDisabled(working);
    if (working)
        return;
    m_statusBar->updateStatus(m_notifier.mainText);
    if (m_focus)
        m_focus->setFocus(Qt::TabFocusReason); // selects a number, so that typed digits replace it
    // The list is emptied before the first event is sent. A repeated click can start work again
    // and so re-enter onWorking(), which must not find the same events.
    for (const auto &event : std::exchange(m_click, {})) {
        // Checked before each event, because handling the press may delete the widget.
        if (!m_clicked)
            return;
        // The stored position is relative to the widget that was filtered, which may be a parent
        // of m_clicked. For a child at (30, 5) in its parent, a press at (40, 10) becomes (10, 5).
        const QPointF place = event->globalPosition();
        QMouseEvent late(event->type(), m_clicked->mapFromGlobal(place), place, event->button(), event->buttons(), event->modifiers());
        QApplication::sendEvent(m_clicked, &late);
    }
}

// Copies the events but doesn't consume them. The press is taken only while m_workBegins is true.
// The release comes later, so it is recognised by the single stored press instead. If the work
// ends between the two, only the press is repeated, and the real release is no longer stored, as
// the widget is enabled again.
bool FineTuneWindow::eventFilter(QObject *watched, QEvent *event)
{
    // The cast holds because layOut() installs the filter on widgets only.
    auto *const part = static_cast<QWidget *>(watched);
    if (!part->isEnabled() && event->type() == QEvent::MouseButtonPress && m_workBegins) {
        QWidget *const child = part->childAt(static_cast<QMouseEvent *>(event)->position().toPoint());
        m_clicked = child ? child : part;
        m_click.clear();
        m_click.emplace_back(static_cast<QMouseEvent *>(event)->clone());
    } else if (!part->isEnabled() && event->type() == QEvent::MouseButtonRelease && m_click.size() == 1) {
        m_click.emplace_back(static_cast<QMouseEvent *>(event)->clone());
    }
    return QMainWindow::eventFilter(watched, event);
}

// A colour image of 6000 x 4000 pixels with high bit depth gives "Image: 6000 x 4000 x RGB - 16
// bits/channel".
void FineTuneWindow::showImageInfo()
{
    const HDRImage image = m_pivot.current();
    m_statusBar->updateImageInfo(tr("Image: %1 x %2 x %3 - %4 bits/channel")
                                     .arg(image.width())
                                     .arg(image.height())
                                     .arg(m_grey ? tr("Grey") : tr("RGB"))
                                     .arg(image.isHDRImage() ? 16 : 8));
}

// Returns as soon as the file dialog is open. The chosen path goes to asyncQueueSaveHDRFile(), and
// the window closes only on the controller's saved signal. If the user cancels either dialog,
// nothing is queued and the page stays open.
void FineTuneWindow::saveAndClose()
{
    m_panel->finishTool();
    auto *dialog = new FileDialog(this, tr("Save as"), FileDialog::AnyFile);
    dialog->setNameFilters({QStringLiteral("JPG JPEG (*.jpg *.jif *.jpe *.jpeg)"), QStringLiteral("TIF Tagged Image File Format(*.tif *.tiff)")});
    dialog->setDefaultSuffix(QStringLiteral("jpg"));
    suggestFileBeside(m_photo, dialog);
    // Keeps the suffix in step with the filter, since it is also appended by hand below. The test
    // for "JPG" works because the filter texts aren't translated.
    connect(dialog, &QFileDialog::filterSelected, dialog, [dialog](const QString &filter) {
        dialog->setDefaultSuffix(filter.startsWith(QLatin1String("JPG")) ? QStringLiteral("jpg") : QStringLiteral("tiff"));
    });
    connect(dialog, &QFileDialog::fileSelected, this, [this, dialog](QString path) {
        // Adds the suffix of the filter if the name's isn't supported. The dialog has asked about the name without it
        const QByteArray suffix = QFileInfo(path).suffix().toLower().toLatin1();
        // The four suffixes are listed so that they count as known whichever image plugins are
        // installed. "sky.v2" has the unknown suffix "v2" and becomes "sky.v2.jpg" under the JPG
        // filter, while "sky.tif" stays as it is.
        const bool known = QList<QByteArray>{"jpe", "jif", "tif", "tiff"}.contains(suffix) || QImageWriter::supportedImageFormats().contains(suffix);
        if (!known)
            path += u'.' + dialog->defaultSuffix();
        QStringList warnings;
        if (!HDRImageWriter::isTiff(path))
            warnings << tr("Because of the requirements of the specified file format, the saved file \nwill have a bit depth of 24 (16.7 million "
                           "colors). Would you like to continue?");
        const bool replaces = !known && QFileInfo::exists(path);
        if (replaces)
            warnings << tr("%1 already exists. It will be replaced.").arg(QFileInfo(path).fileName());
        if (warnings.isEmpty()) {
            m_controller.asyncQueueSaveHDRFile(path);
            return;
        }
        // There is at least one warning here. The second may be absent, and value(1) then gives an
        // empty string, where warnings[1] would be out of range. For a TIFF file that is replaced,
        // the question about replacing is the first and only text.
        auto *question = new QMessageBox(QMessageBox::Information, tr("Glintmark HDR"), warnings[0], QMessageBox::Ok | QMessageBox::Cancel, this);
        question->setInformativeText(warnings.value(1));
        question->setDefaultButton(replaces ? QMessageBox::Cancel : QMessageBox::Ok); // otherwise the first one, which is "Cancel" in GNOME
        question->setAttribute(Qt::WA_DeleteOnClose);
        connect(question, &QMessageBox::accepted, this, [this, path] { m_controller.asyncQueueSaveHDRFile(path); });
        question->open();
    });
    dialog->open();
}

void FineTuneWindow::askForChanges(const QString &name)
{
    auto *question = new QMessageBox(QMessageBox::Question, tr("Glintmark HDR"), tr("Save changes to %1?").arg(name),
                                     QMessageBox::Yes | QMessageBox::No | QMessageBox::Cancel, this);
    question->setAttribute(Qt::WA_DeleteOnClose);
    question->setDefaultButton(QMessageBox::Cancel);
    // Cancel, which also stands for the Escape key, matches neither branch and leaves the page as
    // it was.
    connect(question, &QMessageBox::finished, this, [this](int answer) {
        if (answer == QMessageBox::Yes)
            saveAndClose();
        else if (answer == QMessageBox::No)
            window()->close();
    });
    question->open();
}

// For a CloseEvent, the return value is the answer: true permits closing, false holds it back. As
// the dialogs don't block, the answer is false even if the user then agrees, and their handlers
// close the window themselves.
bool FineTuneWindow::event(QEvent *event)
{
    if (event->type() != CloseEvent::eventType())
        return QMainWindow::event(event);
    if (m_pivot.current().isNull())
        return true;
    const QString name = tr("Image1");
    auto *dialog = new CloseDialog(name, this);
    connect(dialog, &CloseDialog::saveWanted, this, &FineTuneWindow::saveAndClose);
    connect(dialog, &CloseDialog::closeWanted, this, [this] { window()->close(); });
    connect(dialog, &CloseDialog::rejected, this, [this, name] { askForChanges(name); });
    dialog->open();
    return false;
}
