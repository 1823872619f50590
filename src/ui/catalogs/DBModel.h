#pragma once

#include "Asset/container/SnooperHub.h"
#include "catalog/jobs/CatalogChores.h"
#include "ui/catalogs/DBItem.h"
#include "ui/widgets/ItemTreeModel.h"

#include <QFont>
#include <QMimeData>
#include <QTimer>

/// What is dragged when folders of the tree are. It only means something within the program.
class ContainerDbIDMime : public QMimeData
{
    Q_OBJECT

public:
    QList<DbID> containerIds;
};

/// The folders of all open catalogs, as a tree. It reads them on a worker, and again whenever something enters or leaves a folder.
class DBModel : public ItemTreeModel<DBItem>, private ContainerSnooper
{
    Q_OBJECT

public:
    explicit DBModel(QObject *parent = nullptr);

    /// Folders that hold photos have a font of their own.
    void setFonts(const QFont &normal, const QFont &withContent);
    /// Invalid if there is no such row, or not yet.
    QModelIndex findID(const DbID &container) const;
    /// The same for many at once. Those without a row aren't in the result.
    QHash<DbID, QModelIndex> findIDs(const QSet<DbID> &containers) const;
    /// The folder in which a container's photos lie: for a stack that is the one around it.
    const DBItem *folderOf(const DbID &container) const;

    QVariant data(const QModelIndex &index, int role) const override;
    bool setData(const QModelIndex &index, const QVariant &value, int role) override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    QStringList mimeTypes() const override;
    QMimeData *mimeData(const QModelIndexList &indexes) const override;
    Qt::DropActions supportedDragActions() const override { return Qt::MoveAction; }

signals:
    /// The rows are those that the catalogs have now.
    void hasRead();

private:
    void snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) override { readSoon(); }
    void snoopedContainerChildrenRemoved(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) override { readSoon(); }
    void readSoon();
    void read();
    void followAll(DBItem &parent, DBItem::Items &&wanted);

    QFont m_normalFont, m_contentFont;
    QHash<DbID, DbID> m_stacks; ///< and the folders in which they lie
    QTimer m_outdated;
    bool m_isReading = false;
    CatalogChores m_chores;
};
