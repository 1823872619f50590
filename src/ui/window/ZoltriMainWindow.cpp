#include "ui/window/ZoltriMainWindow.h"

#include "core/settings/Globals.h"
#include "ui/style/GlintmarkStyle.h"

#include <QAction>
#include <QCloseEvent>
#include <QMenu>
#include <QMenuBar>
#include <QStatusBar>

ZoltriMainWindow::ZoltriMainWindow(QWidget *parent)
    : QMainWindow(parent)
{
    globals->mainWindow = this;
    globals->style->applyTo(this);
    createMenus();
    statusBar();
}

ZoltriMainWindow::~ZoltriMainWindow()
{
    globals->mainWindow = nullptr;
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
    file->addAction(createAction(Exit, tr("Exit"), QKeySequence::Quit));
    QMenu *view = menuBar()->addMenu(tr("&View"));
    view->addAction(createAction(FullScreenMenu, tr("Full Screen"), Qt::Key_F11));
}

void ZoltriMainWindow::closeEvent(QCloseEvent *event)
{
    event->accept();
}
