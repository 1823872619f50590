#include "Asset/watch/FileWatcher.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/import/AddInPlace.h"
#include "Asset/import/PhotoOfFile.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/import/PhotoRows.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "core/application/Sole.h"
#include "core/files/FileMoves.h"
#include "core/files/ImageFormats.h"
#include "core/settings/Preferences.h"
#include "tasks/scheduler/ProgramEnd.h"
#include "tasks/scheduler/TMMangler.h"

#include <QDateTime>
#include <QDir>
#include <QElapsedTimer>
#include <QFileInfo>
#include <QGuiApplication>
#include <QSocketNotifier>

#include <sys/inotify.h>
#include <unistd.h>

static Sole<FileWatcher> s_watcher;

FileWatcher *FileWatcher::instance() { return s_watcher.get(); }

void FileWatcher::destroy() { s_watcher.destroy(); }

FileWatcher::Shared::Shared() : inotify(::inotify_init1(IN_NONBLOCK | IN_CLOEXEC)) {}

FileWatcher::Shared::~Shared() { ::close(inotify); }

FileWatcher::FileWatcher() : m_shared(std::make_shared<Shared>())
{
    connect(new QSocketNotifier(m_shared->inotify, QSocketNotifier::Read, this), &QSocketNotifier::activated, this, &FileWatcher::readEvents);
    // Changes within a second are imported together
    m_updateTimer.setSingleShot(true);
    m_updateTimer.setInterval(1000);
    connect(&m_updateTimer, &QTimer::timeout, this, &FileWatcher::updateFiles);
    m_lookTimer.start(3000);
    connect(&m_lookTimer, &QTimer::timeout, this, &FileWatcher::lookAround);
    m_shareTimer.setSingleShot(true);
    m_shareTimer.setInterval(300); // short, as the user may be opening another catalog
    connect(&m_shareTimer, &QTimer::timeout, this, &FileWatcher::shareSaved);
    SidecarFiles::s_beforeSave = [this](const QString &sidecar) { ignoreXmp(sidecar); };
    SidecarFiles::s_afterSave = [this](const QString &sidecar) { noticeXmp(sidecar); };
    for (const auto signal : {&DbManager::databaseMounted, &DbManager::databaseBack})
        connect(DbManager::instance(), signal, this, &FileWatcher::catalogOpened);
    for (const DbIndex catalog : DbManager::instance()->mountedCatalogs())
        catalogOpened(catalog);
}

FileWatcher::~FileWatcher()
{
    SidecarFiles::s_beforeSave = nullptr;
    SidecarFiles::s_afterSave = nullptr;
}

// --- Watched files

QHash<QString, int> FileWatcher::Shared::watchFolders(const QList<WatchedFile> &files)
{
    {
        const std::lock_guard guard(lock);
        ++adding;
    }
    QHash<QString, int> watches;
    for (const WatchedFile &file : files) {
        const QString folder = QFileInfo(file.file).path();
        constexpr uint32_t news = IN_CLOSE_WRITE | IN_MOVED_TO | IN_MOVED_FROM | IN_DELETE | IN_ONLYDIR;
        if (!watches.contains(folder))
            watches[folder] = ::inotify_add_watch(inotify, QFile::encodeName(folder).constData(), news);
    }
    return watches;
}

void FileWatcher::addItems(const QList<WatchedFile> &files)
{
    const QHash<QString, int> watches = m_shared->watchFolders(files);
    onGuiThread(this, [this, files, watches] { take(files, watches); });
}

void FileWatcher::take(const QList<WatchedFile> &files, const QHash<QString, int> &watches)
{
    for (const WatchedFile &file : files) {
        if (m_items.contains(file.item))
            continue;
        m_items[file.item] = file;
        m_itemsOf.insert(file.file, file.item);
        if (!file.sidecar.isEmpty())
            m_itemsOf.insert(file.sidecar, file.item);
        const QString name = QFileInfo(file.file).path();
        Folder &folder = m_folders[name];
        ++folder.files;
        folder.browsed += file.item.db == DbManager::s_tmpDb;
        folder.watch = watches[name];
        m_folderOf[folder.watch] = name;
    }
    const std::lock_guard lock(m_shared->lock);
    --m_shared->adding;
}

void FileWatcher::unwatch(const WatchedFile &file)
{
    const auto folder = m_folders.find(QFileInfo(file.file).path());
    if (folder == m_folders.end())
        return;
    folder->browsed -= file.item.db == DbManager::s_tmpDb;
    if (--folder->files > 0)
        return;
    if (m_folderOf.value(folder->watch) == folder.key()) { // false if the folder's new name has the watch now
        const std::lock_guard lock(m_shared->lock);
        if (m_shared->adding == 0)
            ::inotify_rm_watch(m_shared->inotify, folder->watch);
        m_folderOf.remove(folder->watch);
    }
    m_folders.erase(folder);
}

void FileWatcher::drop(const HID &item)
{
    if (!m_items.contains(item))
        return;
    const WatchedFile file = m_items.take(item);
    m_itemsOf.remove(file.file, item);
    m_itemsOf.remove(file.sidecar, item);
    unwatch(file);
}

void FileWatcher::removeItems(const QList<HID> &items)
{
    if (items.isEmpty())
        return;
    onGuiThread(this, [this, items] {
        for (const HID &item : items)
            drop(item);
    });
}

// --- Changes

void FileWatcher::readEvents()
{
    alignas(inotify_event) char buffer[16384];
    for (ssize_t length; (length = ::read(m_shared->inotify, buffer, sizeof buffer)) > 0;) {
        for (const char *at = buffer; at < buffer + length;) {
            const auto *event = reinterpret_cast<const inotify_event *>(at);
            at += sizeof(inotify_event) + event->len;
            if (event->mask & IN_Q_OVERFLOW) { // events were lost, so any of the files may have changed
                for (const WatchedFile &file : std::as_const(m_items))
                    fileChanged(file.file);
            } else if (event->len > 0 && m_folderOf.contains(event->wd)) {
                fileChanged(m_folderOf[event->wd] + u'/' + QFile::decodeName(event->name));
            }
        }
    }
}

void FileWatcher::fileChanged(const QString &path)
{
    // Some programs write ".XMP"
    const QString known = path.endsWith(QLatin1String(".XMP")) ? path.chopped(3) + QLatin1String("xmp") : path;
    if (m_itemsOf.contains(known))
        m_changed += known;
    else if (isImageFileName(known) && m_folders.value(QFileInfo(known).path()).browsed > 0)
        m_strange += known;
    else
        return;
    if (!m_updateTimer.isActive())
        m_updateTimer.start();
}

static qint64 changeOf(const QString &path) { return QFileInfo(path).lastModified().toMSecsSinceEpoch(); }

static QSet<QString> foldersBeingScanned()
{
    QSet<QString> folders;
    for (const ImportJobTable::ImportJob &job : CatalogTables::instance().importJobTable.jobs(-1)) {
        ImportSettings settings;
        settings.fromString(job.data);
        if (job.db == DbManager::instance()->guid(DbManager::s_tmpDb) && settings.folderFilter.isEmpty())
            folders += settings.importPath;
    }
    return folders;
}

/// Looks for changes that other computers make in shared folders, as these cause no events.
void FileWatcher::lookAround()
{
    if (m_folders.isEmpty())
        return;
    m_lookTimer.stop();
    QElapsedTimer time;
    time.start();
    const auto changed = std::make_shared<QStringList>();
    m_chores.run([folders = m_folders, changed, seen = m_seen] {
        seen->removeIf([&folders](const auto &folder) { return !folders.contains(folder.key()); });
        for (const auto &[folder, watched] : folders.asKeyValueRange()) {
            const qint64 change = changeOf(folder);
            Seen &before = (*seen)[folder];
            const bool isUnlisted = watched.browsed > 0 && before.names.isEmpty();
            const bool isScanned = isUnlisted && foldersBeingScanned().contains(folder), isStrange = isUnlisted && !isScanned;
            if (change == before.change && !isStrange)
                continue;
            // The view has just checked the sidecars of its photos, and a whole catalog has too many to list them again
            constexpr qint64 aWhile = 600'000; // in ms, as clocks differ
            if (before.change == 0 && !isStrange && change < QDateTime::currentMSecsSinceEpoch() - aWhile) {
                before.change = change;
                continue;
            }
            const qint64 since = before.change != 0 ? before.change : change - aWhile;
            QSet<QString> names;
            QStringList sidecars;
            for (const QFileInfo &file : QDir(folder).entryInfoList(QDir::Files, QDir::Unsorted)) {
                if (isImageFileName(file.fileName()))
                    names += file.fileName();
                else if (file.suffix().toLower() == u"xmp" && file.metadataChangeTime().toMSecsSinceEpoch() >= since)
                    sidecars += file.filePath(); // added or changed since then, whatever its date
            }
            if (names.isEmpty()) // the mount point of a missing disk looks like this
                continue;
            *changed += sidecars;
            if (isStrange) { // files may have changed since the folder was scanned
                before.names = names;
                before.names.removeIf([&folder = folder, lately = change - aWhile](const QString &name) {
                    const QString file = folder + u'/' + name;
                    return !PhotoRows::isCatalogued(DbManager::s_tmpDb, file) && QFileInfo(file).metadataChangeTime().toMSecsSinceEpoch() >= lately;
                });
            }
            if (!before.names.isEmpty())
                for (const QString &file : (before.names - names) + (names - before.names))
                    *changed += folder + u'/' + file;
            // On disks with whole seconds, later changes within one aren't visible, so the folder is listed again
            const bool mayGoOn = change % 1000 == 0 && change != before.change + 1;
            before = {change - mayGoOn, isScanned ? QSet<QString>() : names};
        }
        ImageMasterAllocator::instance()->lookForMissing();
    }, [this, changed, time] {
        // A catalog may have many folders, and they may be on a slow network
        m_lookTimer.start(std::clamp(10 * int(time.elapsed()), 3000, 60'000));
        for (const QString &file : std::as_const(*changed))
            fileChanged(file);
    }, true);
}

void FileWatcher::ignoreXmp(const QString &sidecar)
{
    const std::lock_guard lock(m_shared->lock);
    m_shared->written[sidecar] = -1;
}

void FileWatcher::noticeXmp(const QString &sidecar)
{
    const QDateTime date = QFileInfo(sidecar).lastModified();
    // Another program may have replaced the sidecar already
    const qint64 change = SidecarFiles::isOwn(sidecar, date) ? date.toMSecsSinceEpoch() : 0;
    {
        const std::lock_guard lock(m_shared->lock);
        const auto own = m_shared->written.find(sidecar);
        // Only if the program has written it. If a catalog has just read what others wrote, they may continue to write
        if (own != m_shared->written.end() && *own == -1)
            *own = change;
    }
    onGuiThread(this, [this, photo = sidecar.chopped(4)] {
        m_savedPhotos += photo;
        if (!m_shareTimer.isActive())
            m_shareTimer.start();
    });
}

bool FileWatcher::Shared::isNews(const QString &sidecar)
{
    SidecarFiles::makeDateUnique(sidecar);
    const qint64 change = changeOf(sidecar);
    const std::lock_guard guard(lock);
    const auto known = written.constFind(sidecar);
    if (known != written.cend() && (*known == -1 || *known == change))
        return false;
    if (change != 0) // 0 if the sidecar is missing, or ends in ".XMP"
        written[sidecar] = change;
    return true;
}

// --- Updating the catalogs

/// Updates the photo from its sidecar. Returns false if the photo itself has changed or is missing.
static bool followSidecar(const DbID &master, const QString &photo)
{
    const MasterFileTableItem known = CatalogTables::instance().masterFileTable.getItem(master);
    if (!MasterFileTable::isSameDate(known.fileDate, MasterFileTable::readFileDate(photo)) || hasSidecarOfAnother(master, photo))
        return false;
    if (!ProgramEnd::isHalfOver()) // otherwise, the next start reads it, as shutdown waits for all edits
        refreshPhoto(master);
    return true;
}

/// Creates an import job for each folder of a catalog. A browsed folder is scanned as a whole if photos were removed
/// from it, or if unknown ones (`strange`) were added. Returns the new paths of photos that the program has moved.
static QList<FileWatcher::WatchedFile> createJobs(const QList<FileWatcher::ChangedFile> &files, const QSet<QString> &strange = {})
{
    QList<FileWatcher::WatchedFile> moved;
    struct Job
    {
        QStringList names;
        quint64 container = 0;
    };
    QMap<std::pair<DbIndex, QString>, Job> jobs;
    QStringList browsed = strange.values();
    QSet<QString> outdated;
    for (const QString &photo : strange)
        if (const QString folder = QFileInfo(photo).path();
            !outdated.contains(folder) && QFileInfo::exists(photo) && !PhotoRows::isCatalogued(DbManager::s_tmpDb, photo))
            outdated += folder;
    for (const FileWatcher::ChangedFile &file : files) {
        ContainerChildItem entry;
        entry.hid = file.item;
        if (!CatalogTables::instance().containerTable.getItemByHid(entry) || !entry.id.isValid())
            continue;
        const bool isBrowsed = file.item.db == DbManager::s_tmpDb;
        QFileInfo photo(file.folder + u'/' + file.name);
        ImageMasterAllocator &masters = *ImageMasterAllocator::instance();
        // Another photo may have this file name now
        const bool isThere = photo.exists() && CatalogTables::instance().masterFileTable.getItem(entry.master).filePath() == photo.filePath();
        const AssetPtr<ImageMasterAsset> master(isThere ? masters.livingAsset(entry.master) : masters.findAsset(entry.master));
        AutoUser user;
        if (!isThere && master && master->waitBlock(user) == 0 && QFileInfo::exists(master->filePathName())) {
            photo.setFile(master->filePathName());
            const bool isShared = master->sidecarsWanted();
            moved.append({file.item, entry.childID, photo.filePath(), isShared ? SidecarFiles::own(photo.filePath()) : QString()});
            if (!master->isStale(!isShared))
                continue;
        }
        if (master)
            master->fileExistsHint(photo.exists()); // so that the thumbnail shows if the file is missing
        if (!isBrowsed && followSidecar(entry.master, photo.filePath()))
            continue;
        if (photo.exists()) {
            Job &job = jobs[{file.item.db, photo.path()}];
            job.container = entry.id.id;
            job.names += photo.fileName();
        } else if (isBrowsed) {
            browsed += photo.filePath();
            outdated += photo.path();
        }
    }
    if (!browsed.isEmpty())
        TMMangler::instance()->lendSlot(FileMoves::waitForAll); // photos may be missing because they are being moved
    leaveBrowser(browsed);
    outdated -= foldersBeingScanned();
    ImportSettings settings;
    settings.isAskedFor = false;
    for (const auto &[place, job] : jobs.asKeyValueRange()) {
        const auto &[catalog, folder] = place;
        const bool isBrowsed = catalog == DbManager::s_tmpDb;
        settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
        settings.libraryID = isBrowsed ? job.container : 1;
        if (!isBrowsed || !outdated.contains(folder))
            addInPlace(settings, folder, job.names);
    }
    settings.libraryUuid = DbManager::instance()->guid(DbManager::s_tmpDb).toString();
    for (const QString &folder : std::as_const(outdated)) {
        if (const AssetPtr<ContainerAsset> shown = CatalogFolders::ofDisk(folder)) {
            settings.libraryID = shown->dbId().id;
            lookThrough(settings, folder);
        }
    }
    return moved;
}

void FileWatcher::importItems(const QList<ChangedFile> &files)
{
    onGuiThread(this, [this, files] { m_chores.run([files] { createJobs(files); }, {}, true); });
}

// Catalogs may share photos and so their sidecars, unless the user has disabled sidecars for catalogs

void FileWatcher::catalogOpened(DbIndex catalog)
{
    if (Preferences::current()->allowCatalogXmpCreation)
        m_chores.run([catalog] { SharedPhotos::takeOverAll(catalog); }, {}, true);
}

void FileWatcher::shareSaved()
{
    const QSet<QString> photos = std::exchange(m_savedPhotos, {});
    QList<DbIndex> catalogs;
    if (Preferences::current()->allowCatalogXmpCreation)
        catalogs = DbManager::instance()->mountedCatalogs();
    // A browsed folder that isn't shown now is scanned when it is opened
    const auto isBrowsed = [this](const QString &photo) {
        const QList<HID> items = m_itemsOf.values(photo);
        return std::ranges::any_of(items, [](const HID &item) { return item.db == DbManager::s_tmpDb; });
    };
    if (std::ranges::any_of(photos, isBrowsed))
        catalogs += DbManager::s_tmpDb;
    const auto areMoving = std::make_shared<bool>();
    m_chores.run([=] {
        *areMoving = FileMoves::areUnderWay();
        if (!*areMoving)
            SharedPhotos::takeOver(catalogs, photos);
    }, [=, this] {
        if (!*areMoving)
            return;
        m_savedPhotos += photos;
        m_shareTimer.start();
    }, true);
}

void FileWatcher::updateFiles()
{
    // Catalogs don't have the new names yet, and would import the photos as new ones. And if the user is dragging a
    // slider, the change would continue in the next photo
    if (FileMoves::areUnderWay() || QGuiApplication::mouseButtons() != Qt::NoButton) {
        m_updateTimer.start();
        return;
    }
    struct Change
    {
        QString path, photo;
        HID item;
    };
    QList<Change> changes;
    // If the user is typing, and the photo disappears, the text would go to the next photo, where letters are shortcuts
    const bool isTyping = hasTextFocus();
    const QSet<QString> changed = std::exchange(m_changed, {});
    for (const QString &path : changed) {
        const HID item = m_itemsOf.value(path);
        const QString photo = m_items.value(item).file;
        if (isTyping && changed.contains(photo)) // the sidecar may have been removed with its photo
            fileChanged(path);
        else if (m_items.contains(item))
            changes.append({path, photo, item});
    }
    struct Moved
    {
        QList<WatchedFile> photos;
        QHash<QString, int> watches;
        QSet<QString> late; ///< added while their folder was scanned, which may have missed them
    };
    const auto moved = std::make_shared<Moved>();
    m_chores.run([changes, moved, strange = std::exchange(m_strange, {}), shared = m_shared] {
        QList<ChangedFile> files;
        QSet<QString> photos;
        for (const Change &change : changes) {
            if (photos.contains(change.photo) || (change.path != change.photo && !shared->isNews(change.path)))
                continue;
            photos += change.photo;
            files.append({change.item, QFileInfo(change.photo).path(), QFileInfo(change.photo).fileName()});
        }
        moved->late = strange;
        moved->late.removeIf([scanned = foldersBeingScanned()](const QString &photo) { return !scanned.contains(QFileInfo(photo).path()) || !QFileInfo::exists(photo); });
        moved->photos = createJobs(files, strange - moved->late);
        moved->watches = shared->watchFolders(moved->photos);
    }, [this, moved] {
        followMoved(moved->photos, moved->watches);
        for (const QString &photo : std::as_const(moved->late))
            fileChanged(photo);
    }, true);
}

void FileWatcher::followMoved(const QList<WatchedFile> &photos, const QHash<QString, int> &watches)
{
    QList<WatchedFile> files;
    QSet<QString> folders;
    for (const WatchedFile &photo : photos) {
        const QString from = m_items.value(photo.item).file;
        for (const HID &item : m_itemsOf.values(from)) {
            files.append({item, m_items[item].version, photo.file, photo.sidecar});
            drop(item);
        }
        folders += QFileInfo(from).path();
    }
    take(files, watches);
    // If the folder itself was renamed, there were no events for the other photos in it
    for (const WatchedFile &file : std::as_const(m_items))
        if (const QString folder = QFileInfo(file.file).path(); folders.contains(folder) && m_folderOf.value(m_folders[folder].watch) != folder)
            fileChanged(file.file);
}
