#pragma once

#include "ui/widgets/toolbox/DWidget.h"

class CSimpleSearchWidget;
class DBModel;
class DBView;

/// The section "Catalogs": a search field over the tree of all catalogs. What the menus do to catalogs and their folders, they do here.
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
