#pragma once

#include "ui/widgets/toolbox/BToolBox.h"

class BrowseMetaWidget;
class CatalogsDWidget;
class CSimpleSearchWidget;
class DBView;
class DirectoryView;

/// The tool box on the left, where the user finds photos: by catalog, metadata or search, and in folders of the disk.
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
    // If photos are dragged over the tool box, it opens, and shows the tab under the pointer.
    void dragEnterEvent(QDragEnterEvent *event) override;
    void dragMoveEvent(QDragMoveEvent *event) override;

private:
    CatalogsDWidget *m_catalogPanel;
    BrowseMetaWidget *m_metaBrowser;
    DirectoryView *m_folderTree;
};
