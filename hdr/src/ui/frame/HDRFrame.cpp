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
    placeAtStart();
    buildLayout();
    connect(new QShortcut(QKeySequence::HelpContents, this), &QShortcut::activated, this, &HDRFrame::helpWanted);
}

void HDRFrame::placeAtStart()
{
    const QSize desktop = QGuiApplication::primaryScreen()->virtualGeometry().size();
    const int width = qMin(desktop.width(), normalWidth);
    m_restoreRect = QRect((desktop.width() - width) / 2, qMax(0, (desktop.height() - smallestFrame.height()) / 2),
                          width, smallestFrame.height());
    setGeometry(m_restoreRect);
    setMinimumSize(smallestFrame);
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
    titleBar->setLayout(m_systemMenu->layout());
    // The title bar has taken over the menu's layout. The empty menu must not receive mouse events.
    m_systemMenu->hide();
    column->addWidget(titleBar);
    column->addWidget(m_mainWidget, 1);
    surround(container);
}

void HDRFrame::toggleMaximised()
{
    if (m_maximised)
        restoreWnd();
    else
        maxWnd();
    m_systemMenu->toggleMaxNormal();
}

void HDRFrame::maxWnd()
{
    m_maximised = true;
    const QRect available = QGuiApplication::primaryScreen()->availableGeometry();
    setMinimumSize(0, 0);
    setMinimumSize(available.size());
    setGeometry(available);
}

void HDRFrame::restoreWnd()
{
    m_maximised = false;
    setMinimumSize(smallestFrame);
    setGeometry(m_restoreRect);
}

void HDRFrame::minWnd()
{
    showMinimized();
}

void HDRFrame::closeWnd()
{
    CloseEvent request;
    if (QCoreApplication::sendEvent(m_mainWidget, &request))
        close();
}

void HDRFrame::closeEvent(QCloseEvent *event)
{
    if (event->spontaneous()) {
        // The event of the window system must be answered before the page can ask the user.
        event->ignore();
        QMetaObject::invokeMethod(this, &HDRFrame::closeWnd, Qt::QueuedConnection);
        return;
    }
    FrameWindow::closeEvent(event);
    emit closed();
}
