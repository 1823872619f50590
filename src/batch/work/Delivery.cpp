#include "batch/work/Delivery.h"

#include "core/files/FreeName.h"

#include <QDir>
#include <QStorageInfo>
#include <QUuid>

/// Whoever asks with the same key while others still have theirs gets the same.
template<class Shared, class Key> static std::shared_ptr<Shared> sharedBy(const Key &key)
{
    static std::mutex guard;
    static QHash<Key, std::weak_ptr<Shared>> known;
    const std::lock_guard lock(guard);
    std::shared_ptr<Shared> shared = known[key].lock();
    if (!shared)
        known[key] = shared = std::make_shared<Shared>();
    return shared;
}

Delivery::Delivery(const QUuid &import, const QString &destination)
    : m_place(sharedBy<Place>(QDir::cleanPath(destination))),
      m_folders(import.isNull() ? std::make_shared<Folders>() : sharedBy<Folders>(import))
{
}

std::shared_ptr<Delivery::Names> Delivery::namesBeside(const QString &path)
{
    const QString folder = QFileInfo(path).path();
    const std::lock_guard lock(m_place->lock);
    std::shared_ptr<Names> &names = m_place->folders[folder];
    if (!names)
        names = sharedBy<Names>(folder);
    return names;
}

bool Delivery::claim(const QString &path, const Owner &owner)
{
    const QString name = path.toCaseFolded();
    const std::shared_ptr<Names> names = namesBeside(name);
    const std::lock_guard lock(names->lock);
    if (!names->owners.contains(name))
        names->owners[name] = owner;
    return names->owners[name] == owner;
}

void Delivery::giveUp(const QString &path)
{
    const QString name = path.toCaseFolded();
    const std::shared_ptr<Names> names = namesBeside(name);
    const std::lock_guard lock(names->lock);
    names->owners.remove(name);
}

void Delivery::releaseNames(const QStringList &paths)
{
    for (const QString &path : paths) {
        if (path.isEmpty())
            continue;
        releaseName(path);
        if (const QFileInfo file(path); file.isFile() && file.size() == 0)
            QFile::remove(path); // the name belonged to a job: see nameWasFilled() in BatchAsset
    }
}

// --- Folders

Delivery::Disk Delivery::diskOf(const QString &folder)
{
    const QStorageInfo disk(folder);
    const QString device = QString::fromLocal8Bit(disk.device());
    return {disk.rootPath(), device.startsWith(u'/') && QFileInfo::exists(device)};
}

/// An empty mount point may stay where the disk was: then the folder belongs to another disk. Numbers of devices don't tell, as a stick gets
/// a new one each time.
bool Delivery::isThere(const QString &folder, const Disk &disk)
{
    if (!QFileInfo(folder).isDir())
        return false;
    const Disk now = diskOf(folder);
    return now.root == disk.root && (now.hasDevice || !disk.hasDevice);
}

QString Delivery::addFolder(const QString &folder)
{
    {
        const std::lock_guard lock(m_folders->lock);
        if (m_folders->known.contains(folder))
            return {};
    }
    if (!QFileInfo(folder).isDir())
        return {};
    const Disk disk = diskOf(folder);
    const std::lock_guard lock(m_folders->lock);
    if (m_folders->known.contains(folder))
        return {};
    m_folders->known.insert(folder, disk);
    return disk.root;
}

void Delivery::addFolder(const QString &folder, const QString &disk)
{
    const std::lock_guard lock(m_folders->lock);
    m_folders->known.insert(folder, {disk});
}

QString Delivery::missing(const QString &folder) const
{
    QList<std::pair<QString, Disk>> known; // the lowest first
    {
        const std::lock_guard lock(m_folders->lock);
        for (QString above = folder;; above = QFileInfo(above).path()) {
            if (const auto found = m_folders->known.constFind(above); found != m_folders->known.constEnd())
                known.append({above, *found});
            if (above == QFileInfo(above).path())
                break;
        }
    }
    if (known.isEmpty() || isThere(known.first().first, known.first().second))
        return {};
    const auto highest = std::find_if(known.crbegin(), known.crend(), [](const auto &one) { return !isThere(one.first, one.second); });
    return highest == known.crend() ? QString() : highest->first; // it may have come back just now
}

bool Delivery::mayReturn(const QString &folder)
{
    constexpr std::chrono::seconds patience(5);
    const bool isThere = QFileInfo(folder).isDir();
    const std::lock_guard lock(m_folders->lock);
    if (isThere) {
        m_folders->awaited.remove(folder);
        return false;
    }
    if (!m_folders->awaited.contains(folder))
        m_folders->awaited.insert(folder, QDeadlineTimer(patience));
    return !m_folders->awaited[folder].hasExpired();
}
