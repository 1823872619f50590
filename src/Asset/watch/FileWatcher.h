#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QHash>
#include <QObject>
#include <QTimer>

#include <mutex>

/// Notices when other programs change photos that are shown, or their sidecars, and updates the catalogs. Views add the
/// photos that they show, and remove them afterwards.
///
/// It watches folders instead of files, so it also notices files that are replaced when they are saved. Sidecars that
/// the program itself writes don't count as changes, but other catalogs with the same photo are updated. Browsed
/// folders show what is on the disk: deleted photos disappear, new ones are added, and renamed ones get their new
/// names. Catalogs keep photos with missing files.
class FileWatcher : public QObject
{
    Q_OBJECT

public:
    struct WatchedFile
    {
        HID item;
        DbID version;
        QString file;
        QString sidecar; ///< may not exist yet; empty if sidecars aren't watched
    };
    struct ChangedFile
    {
        HID item;
        QString folder;
        QString name;
    };

    static FileWatcher *instance();
    static void destroy();

    // Thread-safe
    /// Several items may have the same file.
    void addItems(const QList<WatchedFile> &files);
    void removeItems(const QList<HID> &items);
    /// Updates the catalogs from files that have changed.
    void importItems(const QList<ChangedFile> &files);
    // Called before and after the program writes a sidecar
    void ignoreXmp(const QString &sidecar);
    void noticeXmp(const QString &sidecar);

private:
    template <class> friend class Sole;
    FileWatcher();
    ~FileWatcher() override;

    struct Folder
    {
        int watch = -1;
        int files = 0;
        int browsed = 0; ///< how many of these are in the catalog of browsed folders
    };

    /// The state of a folder when lookAround() last checked it.
    struct Seen
    {
        qint64 change = 0;
        QSet<QString> names; ///< photos; empty until they were listed
    };

    /// Members that other threads use, too.
    struct Shared
    {
        Shared();
        ~Shared();
        /// True if another program has changed the sidecar. Only once, as readEvents() and lookAround() both find it.
        bool isNews(const QString &sidecar);
        /// Starts to watch the files' folders. Pass the result to take().
        QHash<QString, int> watchFolders(const QList<WatchedFile> &files);

        const int inotify;
        std::mutex lock;
        // Guarded by `lock`
        QHash<QString, qint64> written; ///< a sidecar's time when last written or read here; -1 during writing
        int adding = 0;                 ///< number of threads that add watches; no watch may be removed meanwhile
    };

    void catalogOpened(DbIndex catalog);
    void shareSaved();
    void readEvents();
    void fileChanged(const QString &path);
    void lookAround();
    void updateFiles();
    void followMoved(const QList<WatchedFile> &photos, const QHash<QString, int> &watches);
    void take(const QList<WatchedFile> &files, const QHash<QString, int> &watches);
    void drop(const HID &item);
    void unwatch(const WatchedFile &file);

    const std::shared_ptr<Shared> m_shared;
    // GUI thread only
    QHash<HID, WatchedFile> m_items;
    QMultiHash<QString, HID> m_itemsOf; ///< by the paths of photo and sidecar
    QHash<QString, Folder> m_folders;
    QHash<int, QString> m_folderOf; ///< by inotify watch
    QSet<QString> m_changed;        ///< paths, since the last update
    QSet<QString> m_strange;        ///< photos that aren't shown, added to browsed folders or removed since then
    QTimer m_updateTimer;
    QTimer m_lookTimer;
    /// Only used by the worker of lookAround().
    const std::shared_ptr<QHash<QString, Seen>> m_seen = std::make_shared<QHash<QString, Seen>>();
    QSet<QString> m_savedPhotos; ///< their sidecars were just written by the program itself
    QTimer m_shareTimer;
    CatalogChores m_chores;

public:
    // --- Neither program uses what follows

    const QHash<HID, WatchedFile> &items() const { return m_items; }
};
