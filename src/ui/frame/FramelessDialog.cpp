#include "ui/frame/FramelessDialog.h"

#include "core/settings/Globals.h"
#include "frame/DragableSystemMenu.h"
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

const QString maximizeKey = QStringLiteral("FramelessWindow/Maximize"); // true means not maximised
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

constexpr FrameWindow::Measures proMeasures{.border = 4, .titleBar = 20, .smallest = {901, 341}};

/// Moves a window into the visible area, because screens may have changed since the last run. If a part of the window
/// is hidden, fits it into the screen that shows most of it: the title bar is needed to move it, and the status bar is
/// at its lower edge. Returns a null rectangle if no screen shows any part.
QRect fittedToScreens(QRect frame)
{
    const QScreen *nearest = nullptr;
    int most = 0;
    QRegion hidden(frame);
    for (const QScreen *screen : QGuiApplication::screens()) {
        const QRect part = screen->geometry() & frame;
        hidden -= part;
        if (const int shown = part.width() * part.height(); shown > most) {
            most = shown;
            nearest = screen;
        }
    }
    if (!nearest || hidden.isEmpty())
        return nearest ? frame : QRect();
    const QRect room = nearest->availableGeometry();
    frame.setSize(frame.size().boundedTo(room.size()));
    frame.moveLeft(qBound(room.left(), frame.left(), room.right() - frame.width() + 1));
    frame.moveTop(qBound(room.top(), frame.top(), room.bottom() - frame.height() + 1));
    return frame;
}

}

FramelessDialog::FramelessDialog(QWidget *parent)
    : FrameWindow(proMeasures, parent)
{
    QPalette colours = palette();
    colours.setBrush(backgroundRole(), QColor(0x27, 0x27, 0x27));
    setPalette(colours);
    setObjectName(QStringLiteral("FramelessDialog"));
    setWindowIcon(QIcon(QStringLiteral(":/images/Glintmark.ico")));
    setWindowTitle(tr("Tamex Glintmark"));

    auto *contents = new QWidget;
    m_contentsLayout = new QVBoxLayout(contents);
    m_contentsLayout->setContentsMargins(0, 0, 0, 0);
    m_contentsLayout->setSpacing(0);
    buildTitleBar();

    const SettingsStore &settings = globals->settings;
    setMaximised(!settings.value(maximizeKey, true).toBool());
    m_contentsLayout->addWidget(m_titleBar);
    surround(contents);

    if (globals->mainWindow) {
        ActionTable &actions = Desk::instance().actions;
        actions.connect(ActionTable::FullScreen, this, &FramelessDialog::toggleFullScreen);
        actions.connect(ActionTable::FullScreenMenu, this, &FramelessDialog::toggleFullScreen);
        actions.connect(ActionTable::Exit, this, &QWidget::close);
    }
    m_restoreRect = fittedToScreens(settings.value(restoreRectKey).toRect());
    if (m_restoreRect.isNull())
        initPreRect();
    placeAtStart();
}

void FramelessDialog::buildTitleBar()
{
    m_titleBar = new DragableSystemMenu(this);
    globals->style->applyTo(m_titleBar);
    auto *row = new QHBoxLayout(m_titleBar);
    row->setContentsMargins(0, 0, 0, 0);
    row->setSpacing(0);

    // As wide as the buttons, so that the name is centred.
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

void FramelessDialog::initPreRect()
{
    const QSize screen = QGuiApplication::primaryScreen()->size();
    m_restoreRect = QRect((screen.width() - 920) / 2, (screen.height() - 650) / 2, 920, 650);
}

void FramelessDialog::placeAtStart()
{
    const SettingsStore &settings = globals->settings;
    const QRect last = fittedToScreens(settings.value(rectKey).toRect());
    if (!last.isNull())
        setGeometry(last);
    if (settings.value(fullScreenKey, false).toBool()) {
        // Uses the screen as it is now. restoreGeometry() would reject a geometry that was saved on another screen
        m_titleBar->hide();
        m_normalGeometry = settings.value(normalGeometryKey).toByteArray();
        setGeometry(screenBelow()->geometry());
        setWindowState(Qt::WindowFullScreen);
    } else if (m_maximised || last.isNull()) {
        maxWnd(true);
    }
}

/// Returns the screen at the window's centre. QWidget::screen() is the primary one until the window is first shown.
const QScreen *FramelessDialog::screenBelow() const
{
    const QScreen *const screen = QGuiApplication::screenAt(geometry().center());
    return screen ? screen : QGuiApplication::primaryScreen();
}

void FramelessDialog::addWidget(QWidget *widget)
{
    m_contentsLayout->addWidget(widget, 1);
}

void FramelessDialog::toggleMaximised()
{
    if (m_maximised)
        restoreWnd();
    else
        maxWnd();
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
    setGeometry(screenBelow()->availableGeometry());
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
    if (!restoreGeometry(m_normalGeometry))
        setGeometry(m_restoreRect);
    if (m_maximised)
        maxWnd(true);
    else
        setSizeGripEnabled(true);
}

void FramelessDialog::closeEvent(QCloseEvent *event)
{
    SettingsStore &settings = globals->settings;
    settings.setValue(geometryKey, saveGeometry());
    settings.setValue(rectKey, geometry());
    settings.setValue(maximizeKey, !m_maximised);
    settings.setValue(fullScreenKey, isFullScreen());
    settings.setValue(normalGeometryKey, m_normalGeometry);
    settings.setValue(restoreRectKey, m_restoreRect);
    if (globals->mainWindow)
        globals->mainWindow->closeEvent(event);
}
