#include "ui/frame/FramelessDialog.h"

#include "core/settings/Globals.h"
#include "ui/frame/DragableSystemMenu.h"
#include "ui/frame/FrameBorder.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QAction>
#include <QCloseEvent>
#include <QGuiApplication>
#include <QIcon>
#include <QLabel>
#include <QScreen>
#include <QStatusBar>
#include <QToolButton>
#include <QVBoxLayout>

namespace {

const QString maximizeKey = QStringLiteral("FramelessWindow/Maximize"); // true: not maximised
const QString fullScreenKey = QStringLiteral("FramelessWindow/fullscreen");
const QString normalGeometryKey = QStringLiteral("FramelessWindow/normalGeometry");
const QString restoreRectKey = QStringLiteral("FramelessWindow/preRect");
const QString geometryKey = QStringLiteral("FramelessWindow/Geometry");
const QString rectKey = QStringLiteral("FramelessWindow/rect");

QWidget *expandingSpace(QWidget *parent)
{
    auto *space = new QWidget(parent);
    space->setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Expanding);
    return space;
}

/// The frame is moved by its own title bar alone, so enough of that has to lie on a screen. Screens come and go between runs.
bool isWithinReach(const QRect &frame)
{
    constexpr QSize enough(100, 10);
    const QRect titleBar(frame.topLeft(), QSize(frame.width(), DragableSystemMenu::barHeight));
    return std::ranges::any_of(QGuiApplication::screens(), [&](const QScreen *screen) {
        return (screen->geometry() & titleBar).size().boundedTo(enough) == enough;
    });
}

}

FramelessDialog::FramelessDialog(QWidget *parent)
    : QWidget(parent)
{
    QPalette colours = palette();
    colours.setBrush(backgroundRole(), QColor(0x27, 0x27, 0x27));
    setPalette(colours);
    setObjectName(QStringLiteral("FramelessDialog"));
    setWindowFlags(Qt::Window | Qt::FramelessWindowHint | Qt::WindowSystemMenuHint | Qt::WindowMinimizeButtonHint
                   | Qt::WindowMaximizeButtonHint);
    setWindowIcon(QIcon(QStringLiteral(":/images/Glintmark.ico")));
    setWindowTitle(tr("Tamex Glintmark"));

    m_contents = new QWidget;
    m_contentsLayout = new QVBoxLayout(m_contents);
    m_contentsLayout->setContentsMargins(0, 0, 0, 0);
    m_contentsLayout->setSpacing(0);
    buildTitleBar();

    const QSettings &settings = globals->settings;
    setMaximised(!settings.value(maximizeKey, true).toBool());
    const bool fullScreen = settings.value(fullScreenKey, false).toBool();
    if (fullScreen) {
        m_titleBar->hide();
        m_normalGeometry = settings.value(normalGeometryKey).toByteArray();
    }
    m_contentsLayout->addWidget(m_titleBar);
    initGridLayout();

    if (ZoltriMainWindow *window = globals->mainWindow) {
        for (ZoltriMainWindow::Actions id : {ZoltriMainWindow::FullScreen, ZoltriMainWindow::FullScreenMenu}) {
            if (QAction *action = window->action(id))
                connect(action, &QAction::triggered, this, &FramelessDialog::toggleFullScreen);
        }
        if (QAction *exit = window->action(ZoltriMainWindow::Exit))
            connect(exit, &QAction::triggered, this, &QWidget::close);
    }
    m_restoreRect = settings.value(restoreRectKey).toRect();
    if (!isWithinReach(m_restoreRect))
        initPreRect();
    placeAtStart(fullScreen);
}

void FramelessDialog::buildTitleBar()
{
    m_titleBar = new DragableSystemMenu(this);
    globals->style->applyTo(m_titleBar);
    auto *row = new QHBoxLayout(m_titleBar);
    row->setContentsMargins(0, 0, 0, 0);
    row->setSpacing(0);

    // As wide as the buttons, so that the name stays in the middle.
    auto *spacer = new QWidget(m_titleBar);
    spacer->setObjectName(QStringLiteral("SystemButtonsSpacer"));
    auto *name = new QLabel(windowTitle(), m_titleBar);
    name->setObjectName(QStringLiteral("AppName"));
    auto *group = new QWidget(m_titleBar);
    group->setObjectName(QStringLiteral("SystemButtons"));
    row->addWidget(spacer);
    row->addWidget(expandingSpace(m_titleBar));
    row->addWidget(name);
    row->addWidget(expandingSpace(m_titleBar));
    row->addWidget(group);

    auto *buttons = new QHBoxLayout(group);
    buttons->setContentsMargins(0, 0, 0, 0);
    buttons->setSpacing(0);
    buttons->addWidget(expandingSpace(group));
    connect(addSystemButton(group, "frameless_dialog_min", tr("Minimize")), &QToolButton::clicked, this,
            &FramelessDialog::minWnd);
    m_maxButton = addSystemButton(group, "frameless_dialog_max", tr("Maximize"));
    connect(m_maxButton, &QToolButton::clicked, this, [this] { maxWnd(); });
    m_restoreButton = addSystemButton(group, "frameless_dialog_restore", tr("Restore"));
    connect(m_restoreButton, &QToolButton::clicked, this, &FramelessDialog::restoreWnd);
    connect(addSystemButton(group, "frameless_dialog_close", tr("Close")), &QToolButton::clicked, this,
            &FramelessDialog::closeWnd);
}

QToolButton *FramelessDialog::addSystemButton(QWidget *group, const char *name, const QString &toolTip)
{
    auto *button = new QToolButton(group);
    button->setObjectName(QLatin1String(name));
    button->setToolTip(toolTip);
    button->setFocusPolicy(Qt::NoFocus);
    group->layout()->addWidget(button);
    return button;
}

void FramelessDialog::initGridLayout()
{
    m_grid.setContentsMargins(0, 0, 0, 0);
    m_grid.setSpacing(0);
    constexpr int cells[][2] = {{0, 1}, {2, 1}, {1, 0}, {1, 2}, {0, 0}, {0, 2}, {2, 0}, {2, 2}};
    for (int edge = 0; edge < 8; ++edge)
        m_grid.addWidget(new FrameBorder(this, edge), cells[edge][0], cells[edge][1]);
    m_grid.addWidget(m_contents, 1, 1);
    setLayout(&m_grid);
}

void FramelessDialog::initPreRect()
{
    const QSize screen = QGuiApplication::primaryScreen()->size();
    m_restoreRect = QRect((screen.width() - 920) / 2, (screen.height() - 650) / 2, 920, 650);
}

void FramelessDialog::placeAtStart(bool fullScreen)
{
    const QSettings &settings = globals->settings;
    const QRect last = settings.value(rectKey).toRect();
    if (fullScreen && settings.contains(geometryKey))
        restoreGeometry(settings.value(geometryKey).toByteArray());
    else if (!m_maximised && isWithinReach(last))
        setGeometry(last);
    else
        maxWnd(true);
}

void FramelessDialog::addWidget(QWidget *widget)
{
    m_contentsLayout->addWidget(widget, 1);
}

void FramelessDialog::placeNormally(const QRect &geometry)
{
    setGeometry(geometry);
    m_restoreRect = geometry;
}

void FramelessDialog::setSizeGripEnabled(bool enabled)
{
    if (globals->mainWindow)
        globals->mainWindow->statusBar()->setSizeGripEnabled(enabled);
}

void FramelessDialog::setMaximised(bool maximised)
{
    m_maximised = maximised;
    setSizeGripEnabled(!maximised);
    m_maxButton->setVisible(!maximised);
    m_restoreButton->setVisible(maximised);
}

void FramelessDialog::maxWnd(bool keepRestoreRectangle)
{
    if (!keepRestoreRectangle)
        m_restoreRect = geometry();
    setMaximised(true);
    setGeometry(QGuiApplication::primaryScreen()->availableGeometry());
}

void FramelessDialog::restoreWnd()
{
    setMaximised(false);
    setGeometry(m_restoreRect);
}

void FramelessDialog::minWnd()
{
    showMinimized();
}

void FramelessDialog::closeWnd()
{
    close();
}

void FramelessDialog::setFullScreen()
{
    m_titleBar->hide();
    m_normalGeometry = saveGeometry();
    showFullScreen();
    setSizeGripEnabled(false);
}

void FramelessDialog::toggleFullScreen(bool)
{
    if (!isFullScreen()) {
        setFullScreen();
        return;
    }
    showNormal();
    m_titleBar->show();
    restoreGeometry(m_normalGeometry);
    if (m_maximised)
        maxWnd(true);
    else
        setSizeGripEnabled(true);
}

void FramelessDialog::closeEvent(QCloseEvent *event)
{
    QSettings &settings = globals->settings;
    settings.setValue(geometryKey, saveGeometry());
    settings.setValue(rectKey, geometry());
    settings.setValue(maximizeKey, !m_maximised);
    settings.setValue(fullScreenKey, isFullScreen());
    settings.setValue(normalGeometryKey, m_normalGeometry);
    settings.setValue(restoreRectKey, m_restoreRect);
    if (globals->mainWindow)
        globals->mainWindow->closeEvent(event);
}
