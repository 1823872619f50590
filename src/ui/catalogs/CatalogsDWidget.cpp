/*
 * Puts the search field above the catalog tree and connects the desk's catalog actions to that
 * tree.
 */
#include "ui/catalogs/CatalogsDWidget.h"

#include "ui/catalogs/DBModel.h"
#include "ui/catalogs/DBView.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/fields/CSimpleSearchWidget.h"

#include <QVBoxLayout>

CatalogsDWidget::CatalogsDWidget(DBModel *model, QWidget *parent)
    : DWidget(parent)
    , m_search(new CSimpleSearchWidget(this))
    , m_tree(new DBView(this, "DBView"))
{
    setObjectName(tr("Catalogs"));
    m_tree->setModel(model);
    auto *const content = new QWidget(this);
    content->setObjectName(tr("Catalogs"));
    auto *const column = new QVBoxLayout(content);
    column->setContentsMargins({});
    column->addWidget(m_search);
    column->addWidget(m_tree);
    setWidget(content);
    setTitleWidget(m_tree->titleWidget());

    // An action missing from the table is skipped, and the ones found become visible once
    // something handles them. The parameter work is generic because it takes member functions of
    // DBView as well as lambdas. With m_tree as the receiver, Qt ends each connection when the
    // tree is destroyed.
    const auto connectAction = [this](ActionTable::Actions id, auto work) {
        if (QAction *const action = Desk::instance().actions[id]) {
            connect(action, &QAction::triggered, m_tree, work);
            action->setVisible(true);
        }
    };
    connectAction(ActionTable::NewLibraryFolder, &DBView::newFolder);
    connectAction(ActionTable::CloseCatalog, &DBView::unmountDatabase);
    connectAction(ActionTable::WriteStandardXmpOfCatalog, [this] { m_tree->outputXMPs(true); });
    connectAction(ActionTable::WriteGlintmarkXmpOfCatalog, [this] { m_tree->outputXMPs(false); });
}
