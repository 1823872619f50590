/*
 * Builds the window layout that the pages share: a left dock of fixed width with the controls and
 * the button row, the viewer in the centre, and a bottom dock with the tool bar and, if given, the
 * strip. It also answers CloseEvent: without unsaved changes the frame agrees at once, otherwise
 * it refuses and lets the question to the user decide whether the window is closed again.
 */
#include "ui/page/PageFrame.h"

#include "ui/AskBeforeLoss.h"
#include "ui/CloseEvent.h"
#include "ui/UIUtils.h"
#include "ui/view/HDRImageViewer.h"
#include "ui/widgets/ImageToolBars.h"
#include "ui/widgets/PanelParts.h"
#include "ui/widgets/ToolWidgets.h"

#include <QDockWidget>
#include <QVBoxLayout>

PageFrame::PageFrame(QWidget *controls, QWidget *strip, QWidget *parent)
    : QMainWindow(parent)
    , m_viewer(new HDRImageViewer)
    , m_toolBar(new ColoredPanRightSideToolBar)
    , m_buttonRow(new QWidget)
    , m_process(new QPushButton(tr("Process")))
{
    // QMainWindow starts with the Qt::Window flag, which makes it a separate window even if it has
    // a parent; Qt::Widget lets it be embedded.
    setWindowFlags(Qt::Widget);
    // By default the corner belongs to the bottom area. This way the left dock keeps the full
    // height.
    setCorner(Qt::BottomLeftCorner, Qt::LeftDockWidgetArea);
    setCentralWidget(m_viewer);
    m_toolBar->connectViewer(m_viewer);

    auto *left = new QWidget;
    QVBoxLayout *const leftColumn = panelColumn(left);
    auto *row = new QHBoxLayout(m_buttonRow);
    row->setContentsMargins(15, 18, 15, 14);
    row->addWidget(m_process);
    m_process->setProperty("name", QStringLiteral("process"));
    m_process->setEnabled(false);
    leftColumn->addWidget(controls, 1);
    leftColumn->addWidget(new ShadowWidget);
    leftColumn->addWidget(m_buttonRow);
    QDockWidget *leftDock = UIUtils::createCustomizedDockWidget(this);
    leftDock->setWidget(left);
    leftDock->setFixedWidth(300);
    addDockWidget(Qt::LeftDockWidgetArea, leftDock);

    auto *bottom = new QWidget;
    QVBoxLayout *const bottomColumn = panelColumn(bottom);
    bottomColumn->addWidget(m_toolBar);
    if (strip)
        bottomColumn->addWidget(strip, 1);
    QDockWidget *bottomDock = UIUtils::createCustomizedDockWidget(this);
    bottomDock->setWidget(bottom);
    if (strip)
        bottomDock->setFixedHeight(140);
    addDockWidget(Qt::BottomDockWidgetArea, bottomDock);

    connect(m_process, &QPushButton::clicked, this, &PageFrame::processClicked);
}

bool PageFrame::event(QEvent *event)
{
    if (event->type() != CloseEvent::eventType())
        return QMainWindow::event(event);
    if (!m_hasUnsavedChanges())
        return true;
    askBeforeLoss(window(), [this] { window()->close(); }); // not `this`, as another page may be visible
    return false;
}
