/*
 * Builds the frame around the program's contents, with its own title bar and system buttons, and
 * carries the window's place from one run to the next. The settings hold a normal rectangle, a
 * flag for not maximised and one for full screen: placeAtStart() reads them, savePlace() writes
 * the first two on entering full screen or closing, and closeEvent() writes the third. Changes of
 * the window's state come back through changeEvent(), which swaps the title bar's buttons to
 * match.
 */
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
#include <QToolButton>
#include <QVBoxLayout>

namespace {

const QString rectKey = QStringLiteral("FramelessWindow/preRect");      // neither maximised nor full screen
const QString maximizeKey = QStringLiteral("FramelessWindow/Maximize"); // true means not maximised
const QString fullScreenKey = QStringLiteral("FramelessWindow/fullscreen");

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
    // The screen with the largest visible part wins, and on a tie the first one. A null or wholly
    // hidden rectangle has an area of 0 on every screen, so no screen is chosen.
    const QScreen *nearest = nullptr;
    int most = 0;
    QRegion hidden(frame);
    for (const QScreen *screen : QGuiApplication::screens()) {
        const QRect part = screen->geometry() & frame;
        // What is left after all screens is the part that nobody can see. A window that spans two
        // adjoining screens leaves nothing and so keeps its place.
        hidden -= part;
        if (const int shown = part.width() * part.height(); shown > most) {
            most = shown;
            nearest = screen;
        }
    }
    if (!nearest || hidden.isEmpty())
        return nearest ? frame : QRect();
    const QRect room = nearest->availableGeometry();
    // The size must be cut first, because qBound() needs a lower limit that isn't above the upper
    // one. As right() is the last column inside, 1 is added: in a room from 0 to 1919, a frame 920
    // wide may start at 1000 at most, so a left side of 1500 becomes 1000.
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
    // Needs the window title set above, which it copies into the label.
    buildTitleBar();

    m_contentsLayout->addWidget(m_titleBar);
    surround(contents);

    // The actions are only connected if there is a main window to act for.
    if (globals->mainWindow) {
        ActionTable &actions = Desk::instance().actions;
        actions.connect(ActionTable::FullScreen, this, &FramelessDialog::toggleFullScreen);
        actions.connect(ActionTable::FullScreenMenu, this, &FramelessDialog::toggleFullScreen);
        actions.connect(ActionTable::Exit, this, &QWidget::close);
    }
    // Comes last, because a change of the window's state reaches changeEvent(), which uses the
    // title bar and its buttons.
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
    // The button isn't checkable, so clicked() passes false to maxWnd(), just as the double click
    // on the title bar does.
    connect(m_maxButton, &QToolButton::clicked, this, &FramelessDialog::maxWnd);
    m_restoreButton = addSystemButton(group, "frameless_dialog_restore", tr("Restore"));
    // Shares its place with the maximise button: changeEvent() shows one of the two at a time.
    m_restoreButton->hide();
    connect(m_restoreButton, &QToolButton::clicked, this, &FramelessDialog::restoreWnd);
    connect(addSystemButton(group, "frameless_dialog_close", tr("Close")), &QToolButton::clicked, this,
            &FramelessDialog::closeWnd);
}

QToolButton *FramelessDialog::addSystemButton(QWidget *group, const char *name, const QString &toolTip)
{
    auto *button = new QToolButton(group);
    button->setObjectName(QLatin1String(name));
    button->setToolTip(toolTip);
    // A click on the button must not take the keyboard focus from the widget the user is working
    // in.
    button->setFocusPolicy(Qt::NoFocus);
    group->layout()->addWidget(button);
    return button;
}

void FramelessDialog::initPreRect()
{
    // On a 1920 x 1080 screen that starts at 0, 0, the top left corner comes to 500, 215.
    QRect middle(0, 0, 920, 650);
    middle.moveCenter(QGuiApplication::primaryScreen()->geometry().center());
    setGeometry(middle);
}

void FramelessDialog::placeAtStart()
{
    const SettingsStore &settings = globals->settings;
    // A missing or unusable rectangle arrives here as a null one, which leads to the default place
    // and, unless full screen was saved, to a maximised window.
    const QRect last = fittedToScreens(settings.value(rectKey).toRect());
    if (last.isNull())
        initPreRect();
    else
        setGeometry(last);
    // The geometry has been set before the state, so that the window has a normal place to return
    // to from full screen or maximised.
    if (settings.value(fullScreenKey).toBool())
        setWindowState(Qt::WindowFullScreen);
    else if (last.isNull() || !settings.value(maximizeKey).toBool())
        maxWnd();
}

void FramelessDialog::addWidget(QWidget *widget)
{
    // The stretch gives the added widget all the height that the title bar leaves.
    m_contentsLayout->addWidget(widget, 1);
}

void FramelessDialog::closeWnd()
{
    close();
}

void FramelessDialog::toggleFullScreen(bool)
{
    // Never both maximised and full screen: several desktops then forget one of them, or the place to restore.
    if (isFullScreen()) {
        // The flag was written when full screen was entered, or in an earlier run if the program
        // started in it. It is inverted: true leads to a normal window.
        setWindowState(globals->settings.value(maximizeKey).toBool() ? Qt::WindowNoState : Qt::WindowMaximized);
    } else {
        // Must come before the new state, which replaces the maximised one that savePlace() asks
        // for.
        savePlace();
        setWindowState(Qt::WindowFullScreen);
    }
}

void FramelessDialog::changeEvent(QEvent *event)
{
    // Other changes, such as those of the palette and the title, arrive while the constructor
    // still runs and the title bar doesn't exist, so the pointers may only be used for this type.
    if (event->type() == QEvent::WindowStateChange) {
        m_titleBar->setHidden(isFullScreen());
        m_maxButton->setHidden(isMaximized());
        m_restoreButton->setVisible(isMaximized());
    }
    FrameWindow::changeEvent(event);
}

/// Remembers where the window is outside full screen.
void FramelessDialog::savePlace()
{
    // For a maximised window this is the place to restore, not the area it covers now.
    QRect normal = normalGeometry();
    const QRect screen = this->screen()->geometry();
    if (isMaximized() && !screen.contains(normal.center())) // the desktop has moved the maximised window to this screen
        normal.moveCenter(screen.center());
    // A maximised window whose normal rectangle covers the whole available area has lost its real
    // one. The rectangle saved earlier is then kept, or restoring would change nothing visible.
    if (!isMaximized() || !normal.contains(this->screen()->availableGeometry())) // some desktops enlarge the window before they call it maximised
        globals->settings.setValue(rectKey, normal);
    globals->settings.setValue(maximizeKey, !isMaximized());
}

void FramelessDialog::closeEvent(QCloseEvent *event)
{
    // In full screen the place was already saved on entering. Saving again would record the window
    // as not maximised, whatever it was before.
    if (!isFullScreen())
        savePlace();
    globals->settings.setValue(fullScreenKey, isFullScreen());
    // The main window gets the event after the settings are written, so they are stored whatever
    // it decides about closing.
    if (globals->mainWindow)
        globals->mainWindow->closeEvent(event);
}
