#include "ui/organize/QueueToolBox.h"

#include "Commands/selection/SelectionList.h"
#include "ui/catalogs/CatalogsDWidget.h"
#include "ui/catalogs/DBModel.h"
#include "ui/folders/DirectoryView.h"
#include "ui/metadata/BrowseMetaWidget.h"
#include "ui/queues/QueueKind.h"
#include "ui/queues/QueueTableView.h"
#include "ui/widgets/toolbox/BToolBoxTabBar.h"

#include <QDragEnterEvent>

QueueToolBox::QueueToolBox(QWidget *parent) : BToolBox(true, parent, "QueueToolBox")
{
    const QString library = tr("Library"), fileSystem = tr("File System"), output = tr("Output");
    addTab(library, 0);
    addTab(fileSystem, 1);
    addTab(output, 2);
    setAcceptDrops(true);

    m_catalogPanel = new CatalogsDWidget(new DBModel(this));
    addDWidget(m_catalogPanel, library, 0);
    m_metaBrowser = new BrowseMetaWidget;
    addWidget(m_metaBrowser, library, 1, false, true);
    m_folderTree = new DirectoryView;
    addWidget(m_folderTree, fileSystem, 0, false, true);
    for (const QueueKind *const kind : {&QueueKind::batch(), &QueueKind::print()}) {
        auto *const queues = new QueueTableView(*kind);
        queues->setObjectName(kind->title());
        addWidget(queues, output, kind == &QueueKind::print(), false, true);
    }
    restorePinned();
    tabBar()->setDiscloseOnClick(true);
}

DBView *QueueToolBox::dbView() const { return m_catalogPanel->dbView(); }

CSimpleSearchWidget *QueueToolBox::searchWidget() const { return m_catalogPanel->searchWidget(); }

void QueueToolBox::dragEnterEvent(QDragEnterEvent *event)
{
    if (!qobject_cast<const SelectionMime *>(event->mimeData())) {
        BToolBox::dragEnterEvent(event);
        return;
    }
    if (!isDisclosed())
        discloseAction(nullptr);
    event->accept();
}

void QueueToolBox::dragMoveEvent(QDragMoveEvent *event)
{
    tabBar()->showTabAt(QCursor::pos());
    BToolBox::dragMoveEvent(event);
}
