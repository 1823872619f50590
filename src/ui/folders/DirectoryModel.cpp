#include "ui/folders/DirectoryModel.h"

#include "core/values/TextOrder.h"
#include "ui/style/Icons.h"
#include "ui/style/PlainToolTip.h"

#include <QDir>
#include <QMimeData>
#include <QSocketNotifier>
#include <QUrl>

DirectoryModel::DirectoryModel(QObject *parent)
    : ItemTreeModel(parent, std::make_unique<Directory>()), m_mounts(QStringLiteral("/proc/self/mountinfo"))
{
    m_relisting.setSingleShot(true);
    m_relisting.setInterval(500); // copying files causes many notifications
    connect(&m_relisting, &QTimer::timeout, this, &DirectoryModel::relist);
    connect(&m_watcher, &QFileSystemWatcher::directoryChanged, this, [this](const QString &path) {
        m_outdated += path;
        relistSoon();
    });
    // QFileSystemWatcher doesn't report mounted disks, because the folder itself doesn't change
    if (m_mounts.open(QIODevice::ReadOnly)) {
        auto *const mounted = new QSocketNotifier(m_mounts.handle(), QSocketNotifier::Exception, this);
        connect(mounted, &QSocketNotifier::activated, this, [this] {
            if (const QStringList watched = m_watcher.directories(); !watched.isEmpty())
                m_watcher.removePaths(watched); // they may watch folders that are hidden beneath a disk now
            outdateAll();
            relistSoon();
            emit disksChanged();
        });
    }
    setBookmarks({});
}

void DirectoryModel::setBookmarks(const QList<Bookmark> &bookmarks)
{
    Items top;
    for (const Bookmark &bookmark : bookmarks) {
        top.push_back(std::make_unique<Directory>());
        top.back()->path = bookmark.path;
        top.back()->label = bookmark.label;
        top.back()->isBookmark = true;
    }
    top.push_back(std::make_unique<Directory>());
    top.back()->path = top.back()->label = QStringLiteral("/");
    follow(*root(), std::move(top), [](Directory &old, const Directory &newer) { return std::exchange(old.label, newer.label) != newer.label; });
}

// --- Listing

static std::vector<std::unique_ptr<Directory>> foldersIn(const QString &path, bool &isReadable)
{
    std::vector<std::unique_ptr<Directory>> folders;
    const QDir folder(path);
    isReadable = folder.isReadable();
    for (const QFileInfo &entry : folder.entryInfoList(QDir::Dirs | QDir::NoDotAndDotDot, QDir::NoSort)) {
        folders.push_back(std::make_unique<Directory>());
        folders.back()->label = entry.fileName();
        folders.back()->path = folder.filePath(entry.fileName());
        folders.back()->isReadable = entry.isReadable();
    }
    const QCollator order = nameOrder();
    std::ranges::sort(folders, [&order](const auto &a, const auto &b) { return order.compare(a->label, b->label) < 0; });
    return folders;
}

void DirectoryModel::list(const QString &path)
{
    if (const auto begun = m_beingListed.find(path); begun != m_beingListed.end()) {
        *begun = true;
        return;
    }
    m_beingListed.insert(path, false);
    struct Found
    {
        Items folders;
        bool isReadable = false;
    };
    const auto found = std::make_shared<Found>();
    m_chores.run([found, path] { found->folders = foldersIn(path, found->isReadable); }, [this, found, path] {
        const bool isOutdated = m_beingListed.take(path);
        const QModelIndex place = nearest(path);
        Directory *const folder = itemAt(place);
        if (folder->path != path)
            return; // the folder was removed meanwhile
        folder->isReadable = found->isReadable;
        folder->isListed = true;
        follow(*folder, std::move(found->folders), [](Directory &old, const Directory &newer) {
            return std::exchange(old.isReadable, newer.isReadable) != newer.isReadable;
        });
        if (found->isReadable)
            m_watcher.addPath(path);
        emit dataChanged(place, place);
        if (isOutdated)
            list(path);
        else
            emit listed(place);
    }, true);
}

void DirectoryModel::relist()
{
    for (const QString &path : std::exchange(m_outdated, {}))
        if (const QModelIndex place = nearest(path); place.isValid() && item(place)->path == path)
            list(path);
}

void DirectoryModel::relistSoon()
{
    if (!m_relisting.isActive())
        m_relisting.start();
}

void DirectoryModel::outdateAll()
{
    const auto collect = [this](const auto &self, const Directory &folder) -> void {
        if (folder.isListed)
            m_outdated += folder.path;
        for (const auto &child : folder.children)
            self(self, *child);
    };
    collect(collect, *root());
}

void DirectoryModel::refresh()
{
    outdateAll();
    relist();
}

// --- Rows

QModelIndex DirectoryModel::nearest(const QString &path) const
{
    const Directory *folder = root();
    const auto leadsThere = [&path](const auto &child) {
        return !child->isBookmark && (path == child->path || path.startsWith(child->path.endsWith(u'/') ? child->path : child->path + u'/'));
    };
    for (;;) {
        const auto next = std::ranges::find_if(folder->children, leadsThere);
        if (next == folder->children.end())
            return indexOf(folder);
        folder = next->get();
    }
}

bool DirectoryModel::hasChildren(const QModelIndex &parent) const
{
    const Directory &folder = *itemAt(parent);
    return !folder.children.empty() || (parent.isValid() && !folder.isListed && folder.isReadable && !folder.isBookmark);
}

bool DirectoryModel::canFetchMore(const QModelIndex &parent) const
{
    return parent.isValid() && !item(parent)->isListed && !item(parent)->isBookmark && !isBeingListed(parent);
}

void DirectoryModel::fetchMore(const QModelIndex &parent) { list(item(parent)->path); }

QVariant DirectoryModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid())
        return {};
    const Directory &folder = *item(index);
    switch (role) {
    case Qt::DisplayRole: return folder.label;
    case Qt::DecorationRole: return quietIcon(folder.isBookmark ? QStringLiteral("star_on") : QStringLiteral("folder"));
    case Qt::ToolTipRole: return folder.isReadable ? plainToolTip(folder.path) : tr("Unreadable Directory");
    }
    return {};
}

Qt::ItemFlags DirectoryModel::flags(const QModelIndex &index) const
{
    if (!index.isValid() || !item(index)->isReadable)
        return Qt::NoItemFlags;
    const Qt::ItemFlags all = Qt::ItemIsSelectable | Qt::ItemIsEnabled | Qt::ItemIsDropEnabled;
    return item(index)->isMovable() ? all | Qt::ItemIsDragEnabled : all;
}

QMimeData *DirectoryModel::mimeData(const QModelIndexList &indexes) const
{
    QList<QUrl> urls;
    for (const QModelIndex &index : indexes)
        urls += QUrl::fromLocalFile(item(index)->path);
    auto *const data = new QMimeData;
    data->setUrls(urls);
    return data;
}
