#include "catalog/connections/ThreadedDbConnection.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogRegister.h"
#include "catalog/connections/Database.h"
#include "catalog/connections/HeldDatabase.h"
#include "core/application/GuiThread.h"
#include "core/files/FileUtils.h"

#include <map>

/// A path, shared by all connections to catalogs there: different disks may be mounted at the same path in turn.
struct ThreadedDbConnection::Place
{
    std::mutex turn; ///< locked while files are opened or closed there; guards the other members
    const ThreadedDbConnection *user = nullptr; ///< the connection that has files open there, or null
    QByteArray files; ///< identifies these files, whose disk may have been removed unnoticed
};

std::shared_ptr<ThreadedDbConnection::Place> ThreadedDbConnection::placeOf(const QString &folder)
{
    static std::mutex lock;
    static std::map<QString, std::weak_ptr<Place>> places;
    const std::lock_guard guard(lock);
    std::weak_ptr<Place> &known = places[folder];
    std::shared_ptr<Place> place = known.lock();
    if (!place)
        known = place = std::make_shared<Place>();
    return place;
}

ThreadedDbConnection::ThreadedDbConnection(const QString &folder, const QUuid &station, bool keepOpen)
    : m_folder(folder), m_place(placeOf(folder)), m_station(station), m_keepOpen(keepOpen)
{
}

ThreadedDbConnection::~ThreadedDbConnection()
{
    const std::lock_guard turn(m_place->turn);
    leavePlace();
}

/// Identifies the files in a folder. The identity alone doesn't suffice: while no file is open, the next disk may get
/// the same device number, and its files the same inodes.
static QByteArray filesIn(const CatalogFolder &folder) { return folder.identity() + ' ' + diskId(folder.path()); }

void ThreadedDbConnection::leavePlace()
{
    if (m_place->user == this)
        m_place->user = nullptr;
}

bool ThreadedDbConnection::open(bool create)
{
    std::unique_lock lock(m_mutex);
    m_closeWhenUnused = false;
    m_changed.wait(lock, [this] { return m_state != Changing; });
    if (m_state == Open)
        return true;
    m_state = Changing;
    lock.unlock();
    const bool opened = openFiles(create);
    lock.lock();
    endChange(opened ? Open : Closed, lock);
    return opened;
}

bool ThreadedDbConnection::isOfOther(Database &files) const
{
    SqlResult result;
    files.run(QStringLiteral("SELECT value FROM Info WHERE key = 'guid'"), {}, result);
    const QUuid guid(result.rows.text(0, 0));
    return !m_guid.isNull() && !guid.isNull() && guid != m_guid;
}

/// True if the folder has another catalog's files now. Doesn't open known ones, as they may be in use here.
bool ThreadedDbConnection::isReplaced() const
{
    const bool isInUse = m_place->user && m_place->user != this && m_place->files == filesIn(m_folder);
    return isInUse || (!m_foreignFingerprint.isEmpty() && m_folder.fingerprint() == m_foreignFingerprint);
}

bool ThreadedDbConnection::openFiles(bool create)
{
    if (m_isOutdated) // the catalog may be open with another index by now
        return false;
    const std::lock_guard turn(m_place->turn);
    m_isUnreadable = false;
    if ((!create && !m_folder.isThere()) || (!m_guid.isNull() && isReplaced()))
        return false;
    m_foreignFingerprint.clear();
    const CatalogFolder::LockResult locked = m_folder.lock(m_station);
    if (locked != CatalogFolder::LockMade && locked != CatalogFolder::LockIsOurs)
        return false;
    bool isOther = false;
    m_isUnreadable = true;
    if ((create ? m_folder.createFiles() : !m_folder.hasEmptyFile()) && m_folder.mendJournals()) {
        auto first = std::make_unique<Database>(m_folder);
        const bool mayTakeTime = m_keepOpen || !isGuiThread(); // the cache is needed at the start, however slow
        if (!first->isOpen() && mayTakeTime && m_folder.replaceDamagedThumbs())
            first = std::make_unique<Database>(m_folder);
        m_isUnreadable = !first->isOpen();
        isOther = first->isOpen() && isOfOther(*first);
        // Compare only the catalog's own files. It is safe to read them here, as the first connection has no locks yet.
        m_isOutdated = first->isOpen() && !isOther && hasChanged(locked == CatalogFolder::LockIsOurs);
        if (first->isOpen() && !isOther && !m_isOutdated) {
            m_folder.removeCommitRecords();
            m_countsWhenClosed.reset();
            m_files = m_folder.identity();
            if (const QByteArray files = filesIn(m_folder); !m_place->user || m_place->files != files) {
                m_place->user = this;
                m_place->files = files;
            }
            const std::lock_guard lock(m_mutex);
            m_unused.push_back(std::move(first));
            m_hasLostFiles = false;
            return true;
        }
    }
    if (locked == CatalogFolder::LockMade)
        m_folder.unlock(m_station);
    if (isOther)
        m_foreignFingerprint = m_folder.fingerprint();
    return false;
}

void ThreadedDbConnection::closeWhenUnused(bool unlock)
{
    std::unique_lock lock(m_mutex);
    m_closeWhenUnused = true;
    m_unlocks = unlock;
    closeIfDue(lock);
}

/// Sets the new state, and closes the catalog if another thread has asked for it meanwhile.
void ThreadedDbConnection::endChange(State state, std::unique_lock<std::mutex> &lock)
{
    m_state = state;
    m_changed.notify_all();
    closeIfDue(lock);
}

void ThreadedDbConnection::closeIfDue(std::unique_lock<std::mutex> &lock)
{
    // After a failure of the disk, the files are closed, but the lock file still exists.
    const bool isDue = m_state == Open ? m_closeWhenUnused || m_hasLostFiles : m_closeWhenUnused && m_hasLostFiles;
    if (m_threadsInside > 0 || m_state == Changing || !isDue)
        return;
    m_state = Changing;
    const bool isForGood = m_closeWhenUnused;
    auto connections = std::exchange(m_unused, {});
    lock.unlock();
    connections.clear();
    closeFiles(isForGood);
    lock.lock();
    if (isForGood) { // the user may restore a backup now
        m_hasLostFiles = m_hasSeenDamage = m_mayBeDamaged = false;
        m_damagedFile.clear();
        m_trustedUntil = {};
    }
    m_unusedSinceIdle = 0;
    endChange(Closed, lock);
}

void ThreadedDbConnection::closeFiles(bool isForGood)
{
    const std::lock_guard turn(m_place->turn);
    leavePlace();
    if (isReplaced()) { // then the lock file is another catalog's, too
        m_countsWhenClosed = QByteArray();
        return;
    }
    if (m_hasSeenDamage && isForGood)
        m_folder.replaceDamagedThumbs();
    // Data that is read from a failing disk may never have been written to it. So don't compare commit counts later,
    // but use the lock file to find out whether others have used the catalog.
    const bool canTell = !m_hasLostFiles || (isForGood && m_folder.lockHolder() == m_station);
    m_countsWhenClosed = canTell ? m_folder.commitCounts() : QByteArray();
    if (isForGood && m_unlocks)
        m_folder.unlock(m_station);
}

/// True if others have changed the files since they were closed here. If the disk was missing then, there are no commit
/// counts to compare. But the lock file still exists, unless others have used the catalog.
bool ThreadedDbConnection::hasChanged(bool isStillLocked) const
{
    return m_countsWhenClosed && (m_countsWhenClosed->isEmpty() ? !isStillLocked : *m_countsWhenClosed != m_folder.commitCounts());
}

ThreadedDbConnection::Files ThreadedDbConnection::files()
{
    const QByteArray there = m_folder.identity();
    std::unique_lock lock(m_mutex);
    m_changed.wait(lock, [this] { return m_state != Changing; });
    const bool hasNoFile = m_threadsInside == 0 && m_unused.empty();
    if (m_state == Open && (hasNoFile || there != m_files)) { // another disk may have been mounted unnoticed
        m_hasLostFiles = true;
        closeIfDue(lock);
        m_changed.wait(lock, [this] { return m_state != Changing; });
    }
    bool isReplaced = false;
    if (m_state == Closed && !m_isOutdated) {
        m_state = Changing; // no other thread opens the catalog while its files are read
        const bool isInUse = !m_closeWhenUnused;
        lock.unlock();
        const bool opened = openFiles(false);
        {
            const std::lock_guard turn(m_place->turn);
            isReplaced = !opened && this->isReplaced();
        }
        if (!opened && !isReplaced && !isInUse)
            m_isOutdated = m_isOutdated || hasChanged(m_folder.lockHolder() == m_station);
        lock.lock();
        m_isAwaitingDisk |= !opened && isInUse;
        endChange(opened ? Open : Closed, lock);
    }
    return m_isOutdated ? Changed : isReplaced ? Replaced : Same;
}

void ThreadedDbConnection::giveUp()
{
    std::unique_lock lock(m_mutex);
    m_changed.wait(lock, [this] { return m_state != Changing; });
    m_isOutdated = true;
}

bool ThreadedDbConnection::reopenIfBack()
{
    {
        const std::lock_guard lock(m_mutex);
        if (!m_isAwaitingDisk || m_closeWhenUnused)
            return false;
        m_isAwaitingDisk = false;
    }
    try {
        leave(enter());
    } catch (const BError &) {
        const std::lock_guard lock(m_mutex);
        m_isAwaitingDisk = true;
    }
    const std::lock_guard lock(m_mutex);
    return !m_isAwaitingDisk;
}

Database *ThreadedDbConnection::enter()
{
    {
        std::unique_lock lock(m_mutex);
        m_changed.wait(lock, [this] { return m_state != Changing; });
        // After idle(), no file may be open. Then another disk may have been mounted unnoticed.
        const bool hasNoFile = m_state == Open && m_threadsInside == 0 && m_unused.empty();
        if (m_state == Closed || hasNoFile) {
            m_state = Changing;
            lock.unlock();
            const bool opened = openFiles(false);
            lock.lock();
            if (!opened) {
                if (hasNoFile) {
                    m_hasLostFiles = m_isAwaitingDisk = true;
                    m_countsWhenClosed = QByteArray();
                }
                const bool isInUse = !m_closeWhenUnused, isUnreadable = m_isUnreadable;
                endChange(Closed, lock);
                lock.unlock();
                if (isInUse && isUnreadable)
                    noteDamage();
                if (isInUse && !m_folder.isThere())
                    reportDiskError({DiskTrouble::Away, m_folder.path()});
                throwNoConnection();
            }
            m_state = Open;
            m_changed.notify_all();
        }
        ++m_threadsInside;
        if (!m_unused.empty()) {
            Database *const database = m_unused.back().release();
            m_unused.pop_back();
            m_unusedSinceIdle = std::min(m_unusedSinceIdle, m_unused.size());
            return database;
        }
    }
    auto database = std::make_unique<Database>(m_folder);
    const bool isThere = m_folder.identity() == m_files;
    if (!database->isOpen() || !isThere) {
        leave(nullptr);
        if (isThere)
            noteDamage();
        reportDiskError({isThere ? DiskTrouble::Damaged : DiskTrouble::Away, m_folder.path()});
        throwNoConnection();
    }
    return database.release();
}

void ThreadedDbConnection::leave(Database *database)
{
    const bool hasSeenLoss = database && database->hasSeenLoss();
    std::unique_lock lock(m_mutex);
    if (!database || database->hasLostFiles()) {
        m_hasLostFiles = true;
        m_isAwaitingDisk |= m_damagedFile.isEmpty(); // a damaged catalog isn't waited for
    }
    if (database) {
        m_hasSeenDamage |= database->hasSeenDamage();
        m_unused.emplace_back(database);
    }
    --m_threadsInside;
    closeIfDue(lock);
    lock.unlock();
    if (hasSeenLoss)
        noteDamage();
}

void ThreadedDbConnection::noteDamage()
{
    {
        const std::lock_guard lock(m_mutex);
        m_hasSeenDamage = true;
        if (m_hasDamageReport || !m_damagedFile.isEmpty() || std::chrono::steady_clock::now() < m_trustedUntil)
            return;
        m_mayBeDamaged = m_hasDamageReport = true;
    }
    if (CatalogRegister *const catalogs = CatalogRegister::instance())
        emit catalogs->damageSeen();
}

bool ThreadedDbConnection::takeDamageReport()
{
    const std::lock_guard lock(m_mutex);
    if (m_hasDamageReport)
        m_trustedUntil = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    return std::exchange(m_hasDamageReport, false);
}

bool ThreadedDbConnection::findDamage()
{
    {
        const std::lock_guard lock(m_mutex);
        if (!m_mayBeDamaged || !m_damagedFile.isEmpty())
            return false;
    }
    m_turn.take();
    const QString file = m_folder.damagedFile(true);
    m_turn.giveBack();
    const bool isAtWork = m_folder.isDiskAtWork();
    if (!isAtWork)
        reportDiskError({DiskTrouble::Away, m_folder.path()});
    const std::lock_guard lock(m_mutex);
    m_mayBeDamaged = isAtWork && !file.isEmpty();
    if (!isAtWork)
        m_trustedUntil = {};
    else if (!file.isEmpty())
        return std::exchange(m_damagedFile, file).isEmpty();
    return false;
}

bool ThreadedDbConnection::mayBeDamaged() const
{
    const std::lock_guard lock(m_mutex);
    return m_mayBeDamaged;
}

QString ThreadedDbConnection::damagedFile() const
{
    const std::lock_guard lock(m_mutex);
    return m_damagedFile;
}

void ThreadedDbConnection::becomeWriter(Database *database)
{
    m_turn.take();
    database->setTurn(true);
}

bool ThreadedDbConnection::aquire(bool write)
{
    HeldDatabase *held = HeldDatabase::find(this);
    if (!held)
        held = HeldDatabase::add(this, enter());
    ++held->queries;
    if (write && !held->database->hasTurn()) {
        try {
            becomeWriter(held->database);
        } catch (...) {
            release();
            throw;
        }
    }
    return true;
}

void ThreadedDbConnection::release()
{
    HeldDatabase *const held = HeldDatabase::find(this);
    if (--held->queries > 0)
        return;
    Database *const database = held->database;
    HeldDatabase::remove(this);
    database->rollbackAll();
    if (database->hasTurn()) {
        database->setTurn(false);
        m_turn.giveBack();
    }
    leave(database);
}

Database &ThreadedDbConnection::database()
{
    return *HeldDatabase::find(this)->database;
}

void ThreadedDbConnection::idle()
{
    std::vector<std::unique_ptr<Database>> closing;
    const std::lock_guard lock(m_mutex);
    const size_t kept = m_keepOpen ? 1 : 0;
    if (m_unusedSinceIdle > kept) {
        const auto first = m_unused.begin() + std::ptrdiff_t(kept);
        const auto last = m_unused.begin() + std::ptrdiff_t(m_unusedSinceIdle);
        std::move(first, last, std::back_inserter(closing));
        m_unused.erase(first, last);
    }
    m_unusedSinceIdle = m_unused.size();
}

bool ThreadedDbConnection::transaction(bool write)
{
    Database &held = database();
    if (!held.hasTurn())
        becomeWriter(&held);
    return held.transaction(write);
}

bool ThreadedDbConnection::commit()
{
    if (!database().commit())
        throwNoConnection();
    return true;
}

bool ThreadedDbConnection::rollback()
{
    return database().rollback();
}

bool ThreadedDbConnection::exec(BSqlQuery &query, const QString &sql)
{
    Database &held = database();
    if (!held.hasTurn() && held.writes(sql.isEmpty() ? query.lastQuery() : sql))
        becomeWriter(&held);
    return held.exec(query, sql);
}

bool ThreadedDbConnection::exec(BSqlQuery &query)
{
    return exec(query, QString());
}
