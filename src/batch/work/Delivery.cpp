#include "batch/work/Delivery.h"

#include "core/files/FileUtils.h"

#include <QFileInfo>
#include <QUuid>

#include <set>

namespace {

struct Claim
{
    Delivery::Owner owner;
    std::shared_ptr<const QDateTime> ended;       ///< the end of the owner's job; null if the path was released
    std::shared_ptr<const QDateTime> endedBefore; ///< the end of the previous owner's job
};

}

static std::mutex s_claiming;
static QHash<QString, Claim> s_claims; ///< by keyOf() the path; kept while jobs are running that began before the owner's job ended
static std::multiset<QDateTime> s_underWay; ///< the start times of running jobs

/// Returns the key of a path in s_claims. Resolves links, as several paths may lead to one folder.
static QString keyOf(const QString &path)
{
    const QFileInfo file(path);
    const QString folder = QFileInfo(file.path()).canonicalFilePath();
    return ((folder.isEmpty() ? file.path() : folder) + u'/' + file.fileName()).toCaseFolded();
}

static bool hasEnded(const std::shared_ptr<const QDateTime> &ended, const QDateTime &by) { return !ended || (ended->isValid() && *ended <= by); }

Delivery::Delivery(const QUuid &import, const QDateTime &began)
    : m_ended(std::make_shared<QDateTime>())
{
    static QHash<QUuid, std::weak_ptr<Shared>> known;
    const std::lock_guard lock(s_claiming);
    m_shared = known.value(import).lock();
    if (!m_shared || import.isNull()) {
        known[import] = m_shared = std::make_shared<Shared>();
        m_shared->goesOn = began.isValid();
        m_shared->began = began.isValid() ? began : QDateTime::currentDateTimeUtc();
    }
    s_underWay.insert(m_shared->began);
}

void Delivery::end()
{
    const std::lock_guard lock(s_claiming);
    if (m_ended->isValid())
        return;
    *m_ended = QDateTime::currentDateTimeUtc();
    s_underWay.erase(s_underWay.find(m_shared->began));
    const QDateTime first = s_underWay.empty() ? *m_ended : *s_underWay.begin();
    s_claims.removeIf([&first](const auto &claim) { return hasEnded(claim->ended, first); });
}

bool Delivery::claim(const QString &path, const Owner &owner)
{
    const QString key = keyOf(path);
    // Claims of earlier runs aren't known. Then the file's date decides, although the clock of its disk may be wrong
    const auto changed = [&, file = QFileInfo(path)] { // a picture that has made room for another keeps its date
        return earlier().hiddenName(path).isEmpty() ? file.metadataChangeTime() : file.lastModified();
    };
    const bool isLater = m_shared->goesOn && changed() > m_shared->began;
    const std::lock_guard lock(s_claiming);
    const Claim known = s_claims.value(key);
    const bool isFree = known.ended ? hasEnded(known.ended, m_shared->began) : !isLater;
    static const auto longAgo = std::make_shared<const QDateTime>(QDateTime::fromSecsSinceEpoch(0)); // still free if it is given up
    if (isFree || known.owner == owner)
        s_claims[key] = {owner, m_ended, isFree ? (known.ended ? known.ended : longAgo) : known.endedBefore};
    return isFree || known.owner == owner;
}

bool Delivery::isTaken(const QString &path, const Owner &owner) const
{
    const QString key = keyOf(path);
    const std::lock_guard lock(s_claiming);
    const Claim known = s_claims.value(key);
    return !hasEnded(known.ended, m_shared->began) && known.owner != owner;
}

void Delivery::claimAgain(const QString &path, const Owner &owner)
{
    const QString key = keyOf(path);
    const std::lock_guard lock(s_claiming);
    s_claims[key] = {owner, m_ended, {}};
}

void Delivery::giveUp(const QString &path)
{
    const QString key = keyOf(path);
    const std::lock_guard lock(s_claiming);
    if (const auto claim = s_claims.find(key); claim != s_claims.end())
        *claim = {{}, claim->endedBefore, {}};
}

bool Delivery::rename(const QString &picture, const QString &to, const Owner &owner)
{
    if (!claim(to, owner))
        return false;
    const bool isRenamed = earlier().rename(picture, to);
    giveUp(to);
    return isRenamed;
}

void Delivery::releaseNames(const QStringList &paths)
{
    for (const QString &path : paths) {
        if (path.isEmpty())
            continue;
        releaseName(path);
        if (const QFileInfo file(path); file.isFile() && file.size() == 0)
            QFile::remove(path); // releaseName() leaves the files of stored jobs alone, see BatchAsset::reserveNames()
    }
}

// --- Folders

/// True if the folder exists on its disk. When a disk is removed, its empty mount point may remain, or another card may
/// be mounted there.
static bool isThere(const QString &folder, const QByteArray &disk)
{
    return QFileInfo(folder).isDir() && (disk.isEmpty() || diskId(folder) == disk);
}

QByteArray Delivery::addFolder(const QString &folder)
{
    {
        const std::lock_guard lock(m_shared->lock);
        if (m_shared->known.contains(folder))
            return {};
    }
    if (!QFileInfo(folder).isDir())
        return {};
    const QByteArray disk = diskId(folder);
    const std::lock_guard lock(m_shared->lock);
    if (m_shared->known.contains(folder))
        return {};
    m_shared->known.insert(folder, disk);
    return disk;
}

void Delivery::addFolder(const QString &folder, const QByteArray &disk)
{
    const std::lock_guard lock(m_shared->lock);
    m_shared->known.insert(folder, disk);
}

QString Delivery::missing(const QString &folder) const
{
    QList<std::pair<QString, QByteArray>> known; // the lowest folder first
    {
        const std::lock_guard lock(m_shared->lock);
        for (QString above = folder;; above = QFileInfo(above).path()) {
            if (const auto found = m_shared->known.constFind(above); found != m_shared->known.constEnd())
                known.append({above, *found});
            if (above == QFileInfo(above).path())
                break;
        }
    }
    if (known.isEmpty() || isThere(known.first().first, known.first().second))
        return {};
    const auto highest = std::find_if(known.crbegin(), known.crend(), [](const auto &one) { return !isThere(one.first, one.second); });
    return highest == known.crend() ? QString() : highest->first; // the disk may be back since the check above
}
