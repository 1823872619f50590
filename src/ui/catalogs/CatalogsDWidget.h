#pragma once

#include "ui/widgets/toolbox/DWidget.h"

class CSimpleSearchWidget;
class DBModel;
class DBView;

/// The section "Catalogs" of the tool box: a search field and the tree of all catalogs. Runs the menu commands for both
/// catalogs and their folders.
class CatalogsDWidget : public DWidget
{
    Q_OBJECT

public:
    explicit CatalogsDWidget(DBModel *model, QWidget *parent = nullptr);

    CSimpleSearchWidget *searchWidget() const { return m_search; }
    DBView *dbView() const { return m_tree; }

private:
    CSimpleSearchWidget *const m_search;
    DBView *const m_tree;
};
