#include "ui/frame/HDRFrame.h"

#include "ui/CloseEvent.h"
#include "ui/Style.h"
#include "ui/frame/FrameBorder.h"
#include "ui/frame/SystemMenu.h"

#include <QCoreApplication>
#include <QDesktopServices>
#include <QGridLayout>
#include <QGuiApplication>
#include <QIcon>
#include <QScreen>
#include <QUrl>
#include <QVBoxLayout>

namespace {

constexpr QSize smallestFrame(1024, 768);
constexpr int normalWidth = 1200;

const char helpAddress[] = "http://help.glintmark.example/help/Glintmark/2/Main/EN/hdr/wwhelp/wwhimpl/js/html/wwhelp.htm"
                           "#href=h1_Combining_bracketed_photos.html";

}

HDRFrame::HDRFrame(QWidget *mainWidget, QWidget *parent)
    : QWidget(parent)
    , m_grid(new QGridLayout(this))
    , m_mainWidget(mainWidget)
{
    setProperty("name", QStringLiteral("appframe"));
    setAttribute(Qt::WA_StyledBackground);
    setWindowTitle(tr("Glintmark HDR"));
    setWindowIcon(QIcon(QStringLiteral(":/resources/images/hdr.ico")));
    setWindowFlags(Qt::Window | Qt::FramelessWindowHint | Qt::WindowSystemMenuHint | Qt::WindowMinimizeButtonHint
                   | Qt::WindowMaximizeButtonHint);
    Style::applyStyleSheet(this, Style::DEFAULT_STYLE_SHEET_PATH);
    placeAtStart();
    buildLayout();
}

void HDRFrame::placeAtStart()
{
    const QSize desktop = QGuiApplication::primaryScreen()->virtualGeometry().size();
    const int width = qMin(desktop.width(), normalWidth);
    m_normalGeometry = QRect((desktop.width() - width) / 2, qMax(0, (desktop.height() - smallestFrame.height()) / 2),
                             width, smallestFrame.height());
    setGeometry(m_normalGeometry);
    setMinimumSize(smallestFrame);
    maxWnd();
}

void HDRFrame::buildLayout()
{
    m_mainWidget->setProperty("name", QStringLiteral("mainwidget"));
    m_mainWidget->setAttribute(Qt::WA_StyledBackground);
    m_grid->setContentsMargins(0, 0, 0, 0);
    m_grid->setSpacing(0);

    // The grid cell of each border, in the order of BorderType.
    constexpr int cells[][2] = {{0, 1}, {2, 1}, {1, 0}, {1, 2}, {0, 0}, {0, 2}, {2, 0}, {2, 2}};
    for (int type = BorderTop; type <= BorderBottomRight; ++type)
        m_grid->addWidget(new FrameBorder(this, static_cast<BorderType>(type)), cells[type][0], cells[type][1]);

    auto *container = new QWidget(this);
    auto *column = new QVBoxLayout(container);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(0);
    auto *titleBar = new DragableSystemMenu(this);
    m_systemMenu = new SystemMenu(titleBar, this);
    titleBar->setLayout(m_systemMenu->layout());
    // What is left of the menu has no face of its own and must not catch the pointer.
    m_systemMenu->hide();
    column->addWidget(titleBar);
    column->addWidget(m_mainWidget, 1);
    m_grid->addWidget(container, 1, 1);
}

void HDRFrame::placeNormally(const QRect &geometry)
{
    setGeometry(geometry);
    m_normalGeometry = geometry;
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
    setGeometry(m_normalGeometry);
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

void HDRFrame::help()
{
    QDesktopServices::openUrl(QUrl(QLatin1String(helpAddress)));
}
