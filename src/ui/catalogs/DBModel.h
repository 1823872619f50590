#pragma once

#include "Asset/container/SnooperHub.h"
#include "catalog/jobs/CatalogChores.h"
#include "ui/catalogs/DBItem.h"
#include "ui/widgets/ItemTreeModel.h"

#include <QFont>
#include <QMimeData>
#include <QTimer>

/// The data of dragged folders from this tree. Only valid within the program.
class ContainerDbIDMime : public QMimeData
{
    Q_OBJECT

public:
    QList<DbID> containerIds;
};

/// The tree of all catalogs and their folders. Reads them on a worker thread whenever the contents of a folder change.
class DBModel : public ItemTreeModel<DBItem>, private ContainerSnooper
{
    Q_OBJECT

public:
    explicit DBModel(QObject *parent = nullptr);

    /// Sets the font of folders, and the one of folders that hold photos.
    void setFonts(const QFont &normal, const QFont &withContent);
    /// Invalid if the container has no row, or hasn't been read yet.
    QModelIndex findID(const DbID &container) const;
    /// Same as findID() for many containers. Those without a row are missing from the result.
    QHash<DbID, QModelIndex> findIDs(const QSet<DbID> &containers) const;
    /// Returns the folder that holds a container's photos: for a stack, the folder around it. Null if it has no row.
    const DBItem *folderOf(const DbID &container) const;

    QVariant data(const QModelIndex &index, int role) const override;
    bool setData(const QModelIndex &index, const QVariant &value, int role) override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    QStringList mimeTypes() const override;
    QMimeData *mimeData(const QModelIndexList &indexes) const override;
    Qt::DropActions supportedDragActions() const override { return Qt::MoveAction; }

signals:
    /// Emitted when the rows match the catalogs again.
    void hasRead();

private:
    void snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) override { readSoon(); }
    void snoopedContainerChildrenRemoved(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) override { readSoon(); }
    void readSoon();
    void read();
    void followAll(DBItem &parent, DBItem::Items &&wanted);

    QFont m_normalFont, m_contentFont;
    QHash<DbID, DbID> m_stacks; ///< from stacks to the folders that contain them
    QTimer m_outdated;
    bool m_isReading = false;
    CatalogChores m_chores;
};
