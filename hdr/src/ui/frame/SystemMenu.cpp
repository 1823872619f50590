/*
 * Builds the title bar's content, a label on the left and five buttons on the right, and connects
 * the buttons to the frame. The frame reports each change of its state through toggleMaxNormal(),
 * which swaps the restore and maximise buttons.
 */
#include "ui/frame/SystemMenu.h"

#include "ui/frame/HDRFrame.h"

#include <QHBoxLayout>
#include <QLabel>
#include <QToolButton>

SystemMenu::SystemMenu(QWidget *parent, HDRFrame *frame)
    : QWidget(parent)
{
    auto *row = new QHBoxLayout(this);
    row->setObjectName(QStringLiteral("horizontalLayout_3"));
    row->setContentsMargins(0, 2, 3, 0);

    auto *name = new QLabel(tr("Glintmark HDR"), this);
    name->setObjectName(QStringLiteral("m_appname"));
    name->setProperty("name", QStringLiteral("winname"));
    QFont font = name->font();
    font.setStyleStrategy(QFont::PreferAntialias);
    name->setFont(font);
    row->addWidget(name);
    row->addStretch();

    auto *buttons = new QHBoxLayout;
    buttons->setSpacing(2);
    QToolButton *help = addButton("m_help", "winhelp", tr("Help"), QSize(20, 20));
    QToolButton *min = addButton("m_min", "winmin", tr("Minimize"), QSize(18, 20));
    // This button and the next are both created without being hidden. Only toggleMaxNormal()
    // reduces them to one.
    m_restore = addButton("m_restore", "winrestore", tr("Restore"), QSize(30, 20));
    m_max = addButton("m_max", "winmax", tr("Maximize"), QSize(30, 20));
    QToolButton *close = addButton("m_close", "winclose", tr("Close"), QSize(45, 20));
    for (QToolButton *button : {help, min, m_restore, m_max, close})
        buttons->addWidget(button);
    auto *column = new QVBoxLayout;
    column->addLayout(buttons);
    // Takes up the height below the buttons, so that they stay at the top of the title bar.
    column->addStretch();
    row->addLayout(column);

    // Without a frame the buttons are created but do nothing.
    if (frame) {
        connect(min, &QToolButton::clicked, frame, &HDRFrame::minWnd);
        connect(m_max, &QToolButton::clicked, frame, &HDRFrame::maxWnd);
        connect(m_restore, &QToolButton::clicked, frame, &HDRFrame::restoreWnd);
        // Connects to a signal, so the frame passes the click on to whoever listens to
        // helpWanted().
        connect(help, &QToolButton::clicked, frame, &HDRFrame::helpWanted);
        connect(close, &QToolButton::clicked, frame, &HDRFrame::closeWnd);
    }
}

// The object name and the "name" property are separate keys, by which code or a style sheet can
// find the button. NoFocus leaves the keyboard focus where it is when the button is clicked, for
// example in a number field.
QToolButton *SystemMenu::addButton(const char *objectName, const char *styleName, const QString &toolTip,
                                   const QSize &minimum)
{
    auto *button = new QToolButton(this);
    button->setObjectName(QLatin1String(objectName));
    button->setProperty("name", QLatin1String(styleName));
    button->setToolTip(toolTip);
    button->setMinimumSize(minimum);
    button->setFocusPolicy(Qt::NoFocus);
    return button;
}

// Exactly one of the two buttons is visible afterwards, so they appear to be one button that
// changes.
void SystemMenu::toggleMaxNormal(bool isMaximised)
{
    m_restore->setVisible(isMaximised);
    m_max->setVisible(!isMaximised);
    // A button that is hidden under the pointer gets no leave event, and would be highlighted when it is shown again.
    (isMaximised ? m_max : m_restore)->setAttribute(Qt::WA_UnderMouse, false);
}
