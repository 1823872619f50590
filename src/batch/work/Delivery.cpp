#include "batch/work/Delivery.h"

#include "core/files/FreeName.h"

#include <QFileInfo>
#include <QStorageInfo>
#include <QUuid>

namespace {

struct Claim
{
    Delivery::Owner owner;
    std::shared_ptr<const quint64> until; ///< the last delivery that mustn't replace the file
};

}

static std::mutex s_claiming;
static QHash<QString, Claim> s_claims; ///< by path, until nobody delivers any more
static quint64 s_begun = 0;
static int s_underWay = 0;

Delivery::Delivery(const QUuid &import) : m_until(std::make_shared<quint64>(std::numeric_limits<quint64>::max()))
{
    static QHash<QUuid, std::weak_ptr<Folders>> known;
    const std::lock_guard lock(s_claiming);
    m_folders = known[import].lock();
    if (!m_folders || import.isNull()) {
        known[import] = m_folders = std::make_shared<Folders>();
        m_folders->number = ++s_begun;
    }
    ++s_underWay;
}

void Delivery::end()
{
    const std::lock_guard lock(s_claiming);
    *m_until = s_begun;
    if (--s_underWay == 0)
        s_claims.clear();
}

bool Delivery::claim(const QString &path, const Owner &owner)
{
    const std::lock_guard lock(s_claiming);
    Claim &claim = s_claims[path.toCaseFolded()];
    if (claim.owner == owner || !claim.until || *claim.until < m_folders->number)
        claim = {owner, m_until};
    return claim.owner == owner;
}

void Delivery::giveUp(const QString &path)
{
    const std::lock_guard lock(s_claiming);
    s_claims.remove(path.toCaseFolded());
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
    m_folders->hasWaitedInVain |= m_folders->awaited[folder].hasExpired();
    return !m_folders->hasWaitedInVain;
}
