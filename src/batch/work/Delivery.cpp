#include "batch/work/Delivery.h"

#include "core/files/FreeName.h"

#include <QFileInfo>
#include <QStorageInfo>
#include <QUuid>

std::shared_ptr<Delivery> Delivery::of(const QUuid &import)
{
    if (import.isNull())
        return std::make_shared<Delivery>();
    static std::mutex guard;
    static QHash<QUuid, std::weak_ptr<Delivery>> known;
    const std::lock_guard lock(guard);
    std::shared_ptr<Delivery> delivery = known[import].lock();
    if (!delivery)
        known[import] = delivery = std::make_shared<Delivery>();
    return delivery;
}

bool Delivery::claim(const QString &path)
{
    const std::lock_guard lock(m_lock);
    const qsizetype before = m_claimed.size();
    m_claimed += path.toCaseFolded();
    return m_claimed.size() > before;
}

void Delivery::giveUp(const QString &path)
{
    const std::lock_guard lock(m_lock);
    m_claimed.remove(path.toCaseFolded());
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
        const std::lock_guard lock(m_lock);
        if (m_folders.contains(folder))
            return {};
    }
    if (!QFileInfo(folder).isDir())
        return {};
    const Disk disk = diskOf(folder);
    const std::lock_guard lock(m_lock);
    if (m_folders.contains(folder))
        return {};
    m_folders.insert(folder, disk);
    return disk.root;
}

void Delivery::addFolder(const QString &folder, const QString &disk)
{
    const std::lock_guard lock(m_lock);
    m_folders.insert(folder, {disk});
}

QString Delivery::missing(const QString &folder) const
{
    QList<std::pair<QString, Disk>> known; // the lowest first
    {
        const std::lock_guard lock(m_lock);
        for (QString above = folder;; above = QFileInfo(above).path()) {
            if (const auto found = m_folders.constFind(above); found != m_folders.constEnd())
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
