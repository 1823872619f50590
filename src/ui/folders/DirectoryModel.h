#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/widgets/ItemTreeModel.h"

#include <QFile>
#include <QFileSystemWatcher>
#include <QTimer>

/// A folder of the disk.
struct Directory
{
    // Identifies the row. The bookmarked folder itself has another one.
    QString key() const { return isBookmark ? QLatin1String("bookmark:") + path : path; }
    /// True if the folder can be renamed and moved. Protects top-level folders such as /usr.
    bool isMovable() const { return !isBookmark && path.count(u'/') > 1; }

    QString path;
    QString label;
    bool isReadable = true;
    bool isBookmark = false; ///< a row at the top that leads to the folder; has no children
    bool isListed = false;

    Directory *parent = nullptr;
    int row = 0;
    std::vector<std::unique_ptr<Directory>> children;
};

/// The folders of the disk as a tree, below the user's bookmarks. Folders are listed on a worker thread when they are
/// expanded, and again when their contents change, or a disk is mounted or unmounted.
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
    /// Returns the row of a folder. If that hasn't been listed yet, the row of the nearest folder above it.
    QModelIndex nearest(const QString &path) const;
    bool isBeingListed(const QModelIndex &folder) const { return m_beingListed.contains(item(folder)->path); }
    /// Lists all folders again that have been listed before.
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
    /// Emitted when a disk was mounted or unmounted.
    void disksChanged();

private:
    void list(const QString &path);
    void relist();
    void relistSoon();
    void outdateAll();

    /// The folders that a worker is listing. True if the folder may have changed meanwhile and must be listed again.
    QHash<QString, bool> m_beingListed;
    QSet<QString> m_outdated;
    QTimer m_relisting;
    QFileSystemWatcher m_watcher;
    QFile m_mounts;
    CatalogChores m_chores;
};
