#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/widgets/ItemTreeModel.h"

#include <QFile>
#include <QFileSystemWatcher>
#include <QTimer>

/// A folder of the disk.
struct Directory
{
    QString key() const { return isBookmark ? QLatin1String("bookmark:") + path : path; } // the folder itself is another row
    /// Only folders that lie deep enough can be dragged: the system's own stay where they are.
    bool isMovable() const { return !isBookmark && path.count(u'/') > 1; }

    QString path;
    QString label;
    bool isReadable = true;
    bool isBookmark = false; ///< stands at the top as a way to the folder, and has no children
    bool isListed = false;

    Directory *parent = nullptr;
    int row = 0;
    std::vector<std::unique_ptr<Directory>> children;
};

/// The folders of the disk as a tree, below the user's bookmarks. A folder is listed when it is opened, on a worker, and again when
/// something in it changes, or a disk comes or goes.
class DirectoryModel : public ItemTreeModel<Directory>
{
    Q_OBJECT

public:
    explicit DirectoryModel(QObject *parent = nullptr);

    struct Bookmark
    {
        QString path, label;
    };
    void setBookmarks(const QList<Bookmark> &bookmarks);

    using ItemTreeModel::index;
    /// Of the folder itself, or the nearest one above it that is known by now.
    QModelIndex nearest(const QString &path) const;
    bool isBeingListed(const QModelIndex &folder) const { return m_beingListed.contains(item(folder)->path); }
    /// Lists again what has been listed.
    void refresh();

    bool hasChildren(const QModelIndex &parent = {}) const override;
    bool canFetchMore(const QModelIndex &parent) const override;
    void fetchMore(const QModelIndex &parent) override;
    QVariant data(const QModelIndex &index, int role) const override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    QMimeData *mimeData(const QModelIndexList &indexes) const override;
    Qt::DropActions supportedDragActions() const override { return Qt::MoveAction | Qt::CopyAction; }

signals:
    void listed(const QModelIndex &folder);
    /// Some disk has come or gone.
    void disksChanged();

private:
    void list(const QString &path);
    void relist();
    void relistSoon();
    void outdateAll();

    QHash<QString, bool> m_beingListed; ///< and whether somebody has asked again since that began: something may have come there
    QSet<QString> m_outdated;
    QTimer m_relisting;
    QFileSystemWatcher m_watcher;
    QFile m_mounts;
    CatalogChores m_chores;
};
