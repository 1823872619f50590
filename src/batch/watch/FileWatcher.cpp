/*
 * Notices changes to shown photos and their sidecars through inotify, and brings them into the
 * catalogs. Events run from readEvents() to fileChanged(), which collects paths until a timer
 * calls updateFiles(); from there, importItems() has createJobs() start one job per catalog and
 * folder. addItems() and removeItems() keep the maps that tie paths to items. The program's own
 * sidecar writing is reported through two hooks, so that it doesn't cause an import.
 */
#include "batch/watch/FileWatcher.h"

#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "batch/work/AddInPlace.h"
#include "catalog/connections/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "tasks/Sole.h"

#include <QDateTime>
#include <QFileInfo>
#include <QSocketNotifier>

#include <sys/inotify.h>
#include <unistd.h>

static Sole<FileWatcher> s_watcher;

FileWatcher *FileWatcher::instance() { return s_watcher.get(); }

void FileWatcher::destroy() { s_watcher.destroy(); }

// Non-blocking, because readEvents() reads until nothing is left and would otherwise hang there.
// IN_CLOEXEC keeps the descriptor out of programs that are started from here.
FileWatcher::FileWatcher() : m_inotify(::inotify_init1(IN_NONBLOCK | IN_CLOEXEC))
{
    connect(new QSocketNotifier(m_inotify, QSocketNotifier::Read, this), &QSocketNotifier::activated, this, &FileWatcher::readEvents);
    // What changes within a second is one import
    m_updateTimer.setSingleShot(true);
    m_updateTimer.setInterval(1000);
    connect(&m_updateTimer, &QTimer::timeout, this, &FileWatcher::updateFiles);
    // The hooks capture this object, so the destructor has to clear them before it goes away.
    SidecarFiles::s_beforeSave = [this](const QString &sidecar) { ignoreXmp(sidecar); };
    SidecarFiles::s_afterSave = [this](const QString &sidecar) { noticeXmp(sidecar); };
}

FileWatcher::~FileWatcher()
{
    SidecarFiles::s_beforeSave = nullptr;
    SidecarFiles::s_afterSave = nullptr;
    ::close(m_inotify);
}

// --- What is watched

void FileWatcher::watch(const QString &path)
{
    // The folder is watched instead of the file. A watch on a file belongs to its inode, and would
    // be lost when a program saves by replacing the file.
    const QString name = QFileInfo(path).path();
    Folder &folder = m_folders[name];
    // Counts the photos in the folder. The first one, from 0 to 1, adds the watch; the second
    // finds 1 and returns.
    if (folder.files++ > 0)
        return;
    // IN_CLOSE_WRITE comes when a writer closes the file, not with each write. IN_MOVED_TO covers
    // programs that write a temporary file and rename it. IN_ONLYDIR refuses paths that aren't
    // folders.
    constexpr uint32_t news = IN_CLOSE_WRITE | IN_MOVED_TO | IN_MOVED_FROM | IN_DELETE | IN_ONLYDIR;
    // Negative after a failure. The folder is still counted then, so that unwatch() stays in
    // balance, but it yields no events.
    folder.watch = ::inotify_add_watch(m_inotify, QFile::encodeName(name).constData(), news);
    if (folder.watch >= 0)
        m_folderOf[folder.watch] = name;
}

void FileWatcher::unwatch(const QString &path)
{
    const auto folder = m_folders.find(QFileInfo(path).path());
    // Other photos in the folder still need the watch until the count reaches 0.
    if (folder == m_folders.end() || --folder->files > 0)
        return;
    ::inotify_rm_watch(m_inotify, folder->watch);
    m_folderOf.remove(folder->watch);
    m_folders.erase(folder);
}

void FileWatcher::addItems(const QList<ShownPhotos::WatchedFile> &files)
{
    onGuiThread(this, [this, files] {
        for (const ShownPhotos::WatchedFile &file : files) {
            // A second entry would raise the folder's count twice, while removeItems() lowers it
            // once, and the watch would remain.
            if (m_items.contains(file.item))
                continue;
            m_items[file.item] = file;
            watch(file.file);
            // Leads from a path back to its item, for the photo and for the sidecar. The sidecar
            // isn't counted by watch(): its changes are seen if it lies in a folder that is
            // watched for a photo.
            m_itemsOf.insert(file.file, file.item);
            if (!file.sidecar.isEmpty())
                m_itemsOf.insert(file.sidecar, file.item);
        }
    });
}

void FileWatcher::removeItems(const QList<HID> &items)
{
    if (items.isEmpty())
        return;
    onGuiThread(this, [this, items] {
        for (const HID &item : items) {
            if (!m_items.contains(item))
                continue;
            const ShownPhotos::WatchedFile file = m_items.take(item);
            // Removes this pair of path and item, and leaves other items with the same path alone.
            m_itemsOf.remove(file.file, item);
            m_itemsOf.remove(file.sidecar, item);
            unwatch(file.file);
        }
    });
}

// --- What changes

void FileWatcher::readEvents()
{
    // Aligned, since the bytes are read in place as inotify_event structures.
    alignas(inotify_event) char buffer[16384];
    for (ssize_t length; (length = ::read(m_inotify, buffer, sizeof buffer)) > 0;) {
        for (const char *at = buffer; at < buffer + length;) {
            const auto *event = reinterpret_cast<const inotify_event *>(at);
            // Events vary in length: a header, then `len` bytes for the padded name. With a header
            // of 16 bytes and a `len` of 32, the next event starts 48 bytes further on.
            at += sizeof(inotify_event) + event->len;
            // The kernel's queue was full and events were lost.
            if (event->mask & IN_Q_OVERFLOW) { // then any of them may have changed
                for (const ShownPhotos::WatchedFile &file : std::as_const(m_items))
                    fileChanged(file.file);
            } else if (event->len > 0 && m_folderOf.contains(event->wd)) {
                // Events without a name concern the folder itself. A number that isn't in the map
                // can come from a watch that was removed while its events were still queued. Both
                // are passed over.
                fileChanged(m_folderOf[event->wd] + u'/' + QFile::decodeName(event->name));
            }
        }
    }
}

void FileWatcher::fileChanged(const QString &path)
{
    // The folder also reports files that aren't shown, such as temporary ones.
    if (!m_itemsOf.contains(path))
        return;
    m_changed += path;
    // A running timer isn't restarted, so a steady stream of changes can't put off the update: it
    // comes a second after the first change.
    if (!m_updateTimer.isActive())
        m_updateTimer.start();
}

static qint64 changeOf(const QString &path) { return QFileInfo(path).lastModified().toMSecsSinceEpoch(); }

void FileWatcher::ignoreXmp(const QString &sidecar)
{
    const std::lock_guard lock(m_lock);
    // -1 means that writing has begun and the final time isn't known yet. Until noticeXmp()
    // replaces it, isOwnWriting() takes any change for the program's own.
    m_written[sidecar] = -1;
}

void FileWatcher::noticeXmp(const QString &sidecar)
{
    // Read before locking, so that the lock isn't held during file access.
    const qint64 written = changeOf(sidecar);
    const std::lock_guard lock(m_lock);
    m_written[sidecar] = written;
}

bool FileWatcher::isOwnWriting(const QString &sidecar)
{
    const qint64 change = changeOf(sidecar);
    const std::lock_guard lock(m_lock);
    const auto written = m_written.constFind(sidecar);
    // The entry stays after a match, because one save can cause several events. If the program
    // saved at 5000 and the file still says 5000, the change is its own; if another program writes
    // at 9000, the times differ and the photo is imported.
    return written != m_written.cend() && (*written == -1 || *written == change);
}

void FileWatcher::updateFiles()
{
    QList<ShownPhotos::ChangedFile> files;
    QSet<QString> photos;
    // Empties the member first, so that later changes are collected for the next round.
    for (const QString &path : std::exchange(m_changed, {})) {
        const HID item = m_itemsOf.value(path);
        const QString photo = m_items.value(item).file;
        // The path is empty if the item was removed during the wait. A photo whose sidecar has
        // changed too is listed once. The test for own writing applies to sidecars, not to the
        // photo file itself.
        if (photo.isEmpty() || photos.contains(photo) || (path != photo && isOwnWriting(path)))
            continue;
        photos += photo;
        files.append({item, QFileInfo(photo).absolutePath(), QFileInfo(photo).fileName()});
    }
    if (!files.isEmpty())
        importItems(files);
}

// --- Back into the catalogs

/// One job for each folder of a catalog. A browsed folder from which photos have gone is looked through as a whole.
static void createJobs(const QList<ShownPhotos::ChangedFile> &files)
{
    struct Job
    {
        QStringList names;
        quint64 container = 0;
        bool isAnyGone = false;
    };
    // Keyed by catalog and folder: ten changed photos from one folder make one job in a catalog,
    // and photos from two folders make two.
    QMap<std::pair<DbIndex, QString>, Job> jobs;
    for (const ShownPhotos::ChangedFile &file : files) {
        ContainerChildItem entry;
        entry.hid = file.item;
        // The item may have left the catalog since the change was noticed.
        if (!CatalogTables::instance().containerTable.getItemByHid(entry) || !entry.id.isValid())
            continue;
        Job &job = jobs[{file.item.db, file.folder}];
        job.container = entry.id.id;
        // The disk is asked now, as the kind of event isn't passed on. A file that was moved away
        // and back within the second counts as present.
        const bool exists = QFileInfo::exists(file.folder + u'/' + file.name);
        if (const AssetPtr<ImageMasterAsset> master{ImageMasterAllocator::instance()->livingAsset(entry.master)})
            master->fileExistsHint(exists); // so that its thumbnail says it
        if (exists)
            job.names += file.name;
        else
            job.isAnyGone = true;
    }
    for (const auto &[place, job] : jobs.asKeyValueRange()) {
        const auto &[catalog, folder] = place;
        const bool isBrowsed = catalog == DbManager::s_tmpDb;
        ImportSettings settings;
        settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
        settings.libraryID = isBrowsed ? job.container : 1;
        // In other catalogs, a missing photo gets the hint above, but its name isn't passed on: of
        // three changed files with one gone, addInPlace() receives two names.
        if (isBrowsed && job.isAnyGone)
            lookThrough(settings, folder);
        else
            addInPlace(settings, folder, job.names);
    }
}

void FileWatcher::importItems(const QList<ShownPhotos::ChangedFile> &files)
{
    // The inner function captures the list and not the watcher, so the job doesn't touch the
    // watcher's maps.
    onGuiThread(this, [this, files] { m_chores.run([files] { createJobs(files); }, {}, true); });
}
