#include "ui/organize/UberWindow.h"

#include "Commands/Commander.h"
#include "catalog/connections/DbManager.h"
#include "core/settings/Globals.h"
#include "ui/browse/catalogs/DBView.h"
#include "ui/browser/view/ThumbView.h"
#include "ui/desk/Desk.h"
#include "ui/folders/DirectoryView.h"
#include "ui/organize/ContainerSelectionController.h"
#include "ui/organize/QueueToolBox.h"
#include "ui/queues/ExportActions.h"
#include "ui/status/WorkProgressWidget.h"
#include "ui/toolbars/ThumbZoomBar.h"
#include "ui/toolbars/ZoltriToolBar.h"
#include "ui/viewer/MultiImageView.h"

#include <QCoreApplication>
#include <QSlider>
#include <QSplitter>
#include <QTimer>
#include <QVBoxLayout>

static QVBoxLayout *tightColumn(QWidget *pane)
{
    auto *const column = new QVBoxLayout(pane);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(0);
    return column;
}

UberWindow::UberWindow(QWidget *parent) : QWidget(parent)
{
    setObjectName(QStringLiteral("UberWindow"));
    m_outer = new QSplitter(Qt::Horizontal, this);
    m_inner = new QSplitter(Qt::Vertical, m_outer);
    tightColumn(this)->addWidget(m_outer);

    m_panes[ViewModes::ToolBoxPane] = createToolBoxPane();
    m_panes[ViewModes::ThumbnailPane] = createThumbnailPane();
    m_panes[ViewModes::ImagePane] = createImagePane();

    m_outer->insertWidget(0, m_panes[ViewModes::ToolBoxPane]);
    m_outer->setStretchFactor(1, 1);
    m_inner->addWidget(m_panes[ViewModes::ImagePane]);
    m_inner->addWidget(m_panes[ViewModes::ThumbnailPane]);
    m_inner->setStretchFactor(0, 1);
    m_inner->setSizes({600, 190});

    connect(&Desk::the().views, &ViewModes::panesChanged, this, &UberWindow::followPanes);
    followPanes();
    globals->addWindow(this);
    QTimer::singleShot(0, this, [this] { // once the window stands
        Commander::the()->restoreLastSelection();
        if (!Desk::the().browser.container())
            m_controller->show({DbManager::instance()->mountedCatalogs().value(0), 1});
    });
}

UberWindow::~UberWindow()
{
    if (globals)
        globals->removeWindow(this);
}

/// The tool box, over the running work.
QWidget *UberWindow::createToolBoxPane()
{
    auto *const pane = new QWidget(this);
    m_toolBox = new QueueToolBox(pane);
    m_controller = new ContainerSelectionController(*m_toolBox, m_browsedFolder);
    connect(m_toolBox->dbView(), &DBView::menuAboutToShow, &ExportActions::addForContainer);
    connect(m_toolBox->folderTree(), &DirectoryView::menuAboutToShow, &ExportActions::addForFolder);
    QVBoxLayout *const column = tightColumn(pane);
    column->addWidget(m_toolBox, 1);
    column->addWidget(new MinimizableWorkProgressWidget(pane));
    return pane;
}

/// The thumbnails, over their size.
QWidget *UberWindow::createThumbnailPane()
{
    auto *const pane = new QWidget(this);
    m_thumbView = new ThumbView(pane);
    connect(m_thumbView, &ThumbView::menuAboutToShow, &ExportActions::addForSelected);
    auto *const bar = new ThumbZoomBar(pane);
    bar->setFixedHeight(20);
    bar->slider()->setRange(ThumbView::smallest, ThumbView::largest);
    bar->slider()->setValue(m_thumbView->thumbSize());
    connect(bar->slider(), &QSlider::valueChanged, m_thumbView, &ThumbView::setThumbSize);
    connect(m_thumbView, &ThumbView::thumbSizeChanged, bar->slider(), &QSlider::setValue);
    QVBoxLayout *const column = tightColumn(pane);
    column->addWidget(m_thumbView, 1);
    column->addWidget(bar);
    return pane;
}

/// The picture, over its tool bar.
QWidget *UberWindow::createImagePane()
{
    auto *const pane = new QWidget(this);
    pane->setMinimumSize(200, 110); // with the thumbnails it fits a small window
    m_photo = new MultiImageView(pane);
    auto *const bar = new ZoltriToolBar(pane);
    QVBoxLayout *const column = tightColumn(pane);
    column->addWidget(m_photo, 1);
    column->addWidget(bar);
    connect(m_photo, &MultiImageView::zoomIndexChanged, bar, &ZoltriToolBar::zoomChanged);
    connect(m_photo, &MultiImageView::zoomLevelsChanged, bar, &ZoltriToolBar::zoomRangeChanged);
    connect(bar, &ZoltriToolBar::zoomChosen, m_photo, &MultiImageView::setZoomIndex);
    connect(m_photo, &MultiImageView::keyPressed, m_thumbView, [this](QKeyEvent *event) { QCoreApplication::sendEvent(m_thumbView, event); });
    m_photo->setHint(tr("To see photos, choose File > Import Photos from Folder..."));
    return pane;
}

void UberWindow::followPanes()
{
    for (const ViewModes::Pane pane : {ViewModes::ToolBoxPane, ViewModes::ThumbnailPane, ViewModes::ImagePane})
        m_panes[pane]->setVisible(Desk::the().views.shows(pane));
    if (Desk::the().views.shows(ViewModes::ThumbnailPane))
        m_thumbView->setFocus();
}
