#include "ui/window/ZoltriMainWindow.h"

#include "DbManager/DbManager.h"
#include "core/settings/Globals.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/window/CEHandler.h"

#include <QAction>
#include <QCloseEvent>
#include <QMenu>
#include <QMenuBar>
#include <QStatusBar>

ZoltriMainWindow::ZoltriMainWindow(QWidget *parent)
    : QMainWindow(parent)
{
    globals->mainWindow = this;
    globals->ceHandler = new CEHandler(this);
    globals->style->applyTo(this);
    createMenus();
    statusBar();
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
    m_actions.insert(id, action);
    return action;
}

void ZoltriMainWindow::createMenus()
{
    QMenu *file = menuBar()->addMenu(tr("&File"));
    file->addAction(createAction(NewCatalog, tr("New Catalog..."), QKeySequence::New));
    connect(action(NewCatalog), &QAction::triggered, this, [](bool on) { DbManager::instance()->newCatalog(on); });
    file->addAction(createAction(OpenCatalog, tr("Open Catalog..."), QKeySequence::Open));
    connect(action(OpenCatalog), &QAction::triggered, this, [](bool on) { DbManager::instance()->openCatalog(on); });
    file->addSeparator();
    file->addAction(createAction(Exit, tr("Exit"), QKeySequence::Quit));
    QMenu *view = menuBar()->addMenu(tr("&View"));
    view->addAction(createAction(FullScreenMenu, tr("Full Screen"), Qt::Key_F11));
}

void ZoltriMainWindow::openSig(const QString &message)
{
    activateWindow();
    qDebug().noquote() << "Activate\t" + message;
}

void ZoltriMainWindow::closeEvent(QCloseEvent *event)
{
    event->accept();
}
