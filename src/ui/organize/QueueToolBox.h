#pragma once

#include "ui/widgets/toolbox/BToolBox.h"

class BrowseMetaWidget;
class CatalogsDWidget;
class CSimpleSearchWidget;
class DBView;
class DirectoryView;

/// The tool box at the left, in which the user finds photos: by catalog, metadata or search, and in folders of the disk.
class QueueToolBox : public BToolBox
{
    Q_OBJECT

public:
    explicit QueueToolBox(QWidget *parent = nullptr);

    DBView *dbView() const;
    CSimpleSearchWidget *searchWidget() const;
    BrowseMetaWidget *metaBrowser() const { return m_metaBrowser; }
    DirectoryView *folderTree() const { return m_folderTree; }

public slots:
    void setCurrentTab(int index) { setCurrentTabIndex(index); }

protected:
    // Photos that are dragged open it, and the tab under the pointer
    void dragEnterEvent(QDragEnterEvent *event) override;
    void dragMoveEvent(QDragMoveEvent *event) override;

private:
    CatalogsDWidget *m_catalogPanel;
    BrowseMetaWidget *m_metaBrowser;
    DirectoryView *m_folderTree;
};
