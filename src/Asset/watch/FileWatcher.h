#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QHash>
#include <QObject>
#include <QTimer>

#include <mutex>

/// Notices when other programs change photos that are shown, or their sidecars, and has them taken into their catalog again. Who
/// shows photos says which, and when they are no longer shown.
///
/// It watches folders, not files: so it also notices files that are replaced as they are saved. What the program itself writes into
/// sidecars doesn't count, but reaches other catalogs that have the photo. A browsed folder shows what lies there: photos that others
/// delete leave it, and new ones join, renamed ones by their new names. In catalogs photos stay.
class FileWatcher : public QObject
{
    Q_OBJECT

public:
    struct WatchedFile
    {
        HID item;
        DbID version;
        QString file;
        QString sidecar; ///< there may be none yet. Empty where sidecars aren't watched
    };
    struct ChangedFile
    {
        HID item;
        QString folder;
        QString name;
    };

    static FileWatcher *instance();
    static void destroy();

    // Any thread
    /// Several items may have one file.
    void addItems(const QList<WatchedFile> &files);
    void removeItems(const QList<HID> &items);
    /// Has the catalogs take up files that have changed.
    void importItems(const QList<ChangedFile> &files);
    // Before and after the program writes a sidecar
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
        int browsed = 0; ///< how many of these the catalog of browsed folders has
    };

    /// What lookAround() has found in a folder.
    struct Seen
    {
        qint64 change = 0;
        QSet<QString> names; ///< photos; none until they were listed
    };

    /// What other threads use too.
    struct Shared
    {
        Shared();
        ~Shared();
        /// Not if the program itself has written it, or if it was asked before: readEvents() and lookAround() find the same.
        bool isNews(const QString &sidecar);
        /// Begins to watch the files' folders. Whoever calls it hands them to take().
        QHash<QString, int> watchFolders(const QList<WatchedFile> &files);

        const int inotify;
        std::mutex lock;
        // Under the lock
        QHash<QString, qint64> written; ///< a sidecar's time when the program last wrote it, or read what others wrote; -1 while it writes
        int adding = 0;                 ///< threads that begin to watch folders: none of these must go meanwhile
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
    // On the GUI thread
    QHash<HID, WatchedFile> m_items;
    QMultiHash<QString, HID> m_itemsOf; ///< by photo and by sidecar
    QHash<QString, Folder> m_folders;
    QHash<int, QString> m_folderOf; ///< by watch
    QSet<QString> m_changed;        ///< since the last update
    QSet<QString> m_strange;        ///< photos that aren't shown, but have come to browsed folders since then, or left them
    QTimer m_updateTimer;
    QTimer m_lookTimer;
    const std::shared_ptr<QHash<QString, Seen>> m_seen = std::make_shared<QHash<QString, Seen>>(); ///< belongs to the worker that looks
    QSet<QString> m_savedPhotos; ///< whose sidecars the program itself has just written
    QTimer m_shareTimer;
    CatalogChores m_chores;

public:
    // --- Neither program uses what follows

    const QHash<HID, WatchedFile> &items() const { return m_items; }
};
