/*
 * Surrounds the main widget with a title bar and borders, and decides when the window may close. A
 * request from the window system or the close button goes through closeWnd(), which asks the main
 * widget first. A direct close() skips that question and ends in the closed() signal.
 */
#include "ui/frame/HDRFrame.h"

#include "frame/DragableSystemMenu.h"
#include "ui/CloseEvent.h"
#include "ui/Style.h"
#include "ui/frame/SystemMenu.h"

#include <QCloseEvent>
#include <QCoreApplication>
#include <QGuiApplication>
#include <QIcon>
#include <QScreen>
#include <QShortcut>
#include <QVBoxLayout>

namespace {

constexpr QSize smallestFrame(1024, 768);
constexpr FrameWindow::Measures hdrMeasures{.border = 2, .titleBar = 45, .smallest = smallestFrame};
constexpr int normalWidth = 1200;

}

HDRFrame::HDRFrame(QWidget *mainWidget, QWidget *parent)
    : FrameWindow(hdrMeasures, parent)
    , m_mainWidget(mainWidget)
{
    setProperty("name", QStringLiteral("appframe"));
    setAttribute(Qt::WA_StyledBackground);
    setWindowTitle(tr("Glintmark HDR"));
    setWindowIcon(QIcon(QStringLiteral(":/resources/images/hdr.ico")));
    Style::applyStyleSheet(this, Style::DEFAULT_STYLE_SHEET_PATH);
    // Must precede placeAtStart(), because maximising can lead to changeEvent(), which uses
    // m_systemMenu.
    buildLayout();
    placeAtStart();
    connect(new QShortcut(QKeySequence::HelpContents, this), &QShortcut::activated, this, &HDRFrame::helpWanted);
}

void HDRFrame::placeAtStart()
{
    const QRect screen = QGuiApplication::primaryScreen()->geometry();
    // On a screen of 1024 x 600 the size of 1200 x 768 shrinks to 1024 x 600. The size is fixed
    // before the rectangle is centred.
    QRect normal(QPoint(), QSize(normalWidth, smallestFrame.height()).boundedTo(screen.size()));
    normal.moveCenter(screen.center());
    setGeometry(normal);
    maxWnd();
}

void HDRFrame::buildLayout()
{
    m_mainWidget->setProperty("name", QStringLiteral("mainwidget"));
    m_mainWidget->setAttribute(Qt::WA_StyledBackground);

    auto *container = new QWidget(this);
    auto *column = new QVBoxLayout(container);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(0);
    auto *titleBar = new DragableSystemMenu(this);
    titleBar->setProperty("name", QStringLiteral("systemmenu"));
    titleBar->setAttribute(Qt::WA_StyledBackground);
    m_systemMenu = new SystemMenu(titleBar, this);
    // The buttons become children of the title bar along with the layout, so hiding the menu
    // leaves them visible.
    titleBar->setLayout(m_systemMenu->layout());
    // The title bar has taken over the menu's layout. The empty menu must not receive mouse events.
    m_systemMenu->hide();
    column->addWidget(titleBar);
    column->addWidget(m_mainWidget, 1);
    surround(container);
}

// The answer is immediate. If it is false, a page may still be asking the user, and later closes
// the window with close().
void HDRFrame::closeWnd()
{
    CloseEvent request;
    if (QCoreApplication::sendEvent(m_mainWidget, &request))
        close();
}

void HDRFrame::changeEvent(QEvent *event)
{
    if (event->type() == QEvent::WindowStateChange)
        m_systemMenu->toggleMaxNormal(isMaximized());
    FrameWindow::changeEvent(event);
}

void HDRFrame::closeEvent(QCloseEvent *event)
{
    // The queued closeWnd() leads to close(), whose event isn't spontaneous. So the second pass
    // skips this branch, and the requests don't go round in a circle.
    if (event->spontaneous()) {
        // The event of the window system must be answered before the page can ask the user.
        event->ignore();
        QMetaObject::invokeMethod(this, &HDRFrame::closeWnd, Qt::QueuedConnection);
        return;
    }
    FrameWindow::closeEvent(event);
    emit closed();
}
