#pragma once

#include "Asset/container/SnooperHub.h"
#include "catalog/jobs/CatalogChores.h"

#include <QTimer>
#include <QTreeWidget>

/// The folders of all catalogs that are open. The browser shows the one that is chosen here, or all of a catalog.
class FolderList : public QTreeWidget, private ContainerSnooper
{
    Q_OBJECT

public:
    explicit FolderList(QWidget *parent = nullptr);

    /// Shows it at once, and marks it in the list when it stands there. A row of 0 means the whole catalog.
    void choose(const DbID &folder);
    /// The one that was chosen last, or the first; 0 if none is open.
    DbIndex catalog() const;

private:
    struct Folder
    {
        DbID id;
        QString path;
        quint64 photos = 0;
    };
    struct Catalog
    {
        DbIndex index = 0;
        QString name;
        QList<Folder> folders;
    };

    void snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) override { m_changed.start(); }
    void snoopedContainerChildrenRemoved(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) override { m_changed.start(); }
    void read();
    static QList<Folder> readFolders(DbIndex catalog);
    void show(const QList<Catalog> &catalogs);

    DbID m_chosen;
    QTimer m_changed;
    CatalogChores m_chores;
};
