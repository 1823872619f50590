#pragma once

#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/connections/WriterTurn.h"

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <memory>
#include <mutex>
#include <optional>
#include <vector>

/// A catalog that all threads share. Each thread that acquires it gets its own connection to the four files. Only one
/// thread may write at a time.
///
/// After closeWhenUnused(), the last thread that releases the catalog closes the files and, unless told otherwise,
/// deletes the lock file. If a thread acquires the catalog later, such as a task that was still running, it is opened
/// again for as long as necessary. But if another copy of the program has changed the catalog meanwhile, it stays
/// closed, as the data that this copy has in memory would overwrite these changes.
///
/// The catalog is also closed when its disk fails or is removed, but its lock file is kept. When the disk is back, the
/// next thread that acquires the catalog opens it. Another disk with another catalog may be mounted at the same path
/// meanwhile, which is left alone.
class ThreadedDbConnection : public DbConnection
{
public:
    ThreadedDbConnection(const QString &folder, const QUuid &station, bool keepOpen);
    ~ThreadedDbConnection() override;

    /// Creates the lock file, repairs the journals after a crash, and opens the first connection. All four files have
    /// to exist, unless `create` is true.
    bool open(bool create);
    /// Sets the catalog's GUID when it is known. From then on, files of other catalogs aren't opened.
    void setGuid(const QUuid &guid) { m_guid = guid; }
    void closeWhenUnused(bool unlock = true);
    enum Files {
        Same,
        Changed,  ///< by others since it was closed here, or moved: this connection won't open them again
        Replaced, ///< by another disk's catalog at the same path; they may come back
    };
    /// Checks whether the files are still those of the catalog.
    Files files();
    /// Keeps the catalog closed from now on, because it was found elsewhere or changed by others.
    void giveUp();
    /// True, once, if the catalog can be read again after its disk had failed. Accesses the disk, which may take time.
    bool reopenIfBack();
    /// True, once, if SQLite has reported damage. Call findDamage() then: the disk may only have been removed.
    bool takeDamageReport();
    /// Reads the whole catalog to find a damaged file. Blocks other writers meanwhile. True if it has found new damage.
    bool findDamage();
    /// True until findDamage() has found that the catalog is sound, or that its disk is missing.
    bool mayBeDamaged() const;
    /// Returns the damaged file that findDamage() has found, or an empty text.
    QString damagedFile() const;

    bool aquire(bool write) override;
    void release() override;
    Database &database() override;
    void idle() override;
    bool transaction(bool write) override;
    bool commit() override;
    bool rollback() override;
    bool exec(BSqlQuery &query, const QString &sql) override;
    bool exec(BSqlQuery &query) override;
    int blockedReaderCount() const override { return m_turn.waiting(); }

private:
    enum State { Closed, Open, Changing };

    Database *enter();
    void leave(Database *database);
    void becomeWriter(Database *database);
    struct Place;
    static std::shared_ptr<Place> placeOf(const QString &folder);
    bool openFiles(bool create);
    bool isOfOther(Database &files) const;
    // Call these functions with the turn of `m_place` locked.
    bool isReplaced() const;
    void leavePlace();
    void closeFiles(bool isForGood);
    // These functions release `lock` while they close files.
    void endChange(State state, std::unique_lock<std::mutex> &lock);
    void closeIfDue(std::unique_lock<std::mutex> &lock);
    bool hasChanged(bool isStillLocked) const;
    void noteDamage();

    const CatalogFolder m_folder;
    const std::shared_ptr<Place> m_place;
    const QUuid m_station;
    const bool m_keepOpen;
    QUuid m_guid;
    WriterTurn m_turn;

    /// Guards the following members. Only locked for a few lines, never during calls of SQLite or access to files.
    mutable std::mutex m_mutex;
    std::condition_variable m_changed;
    State m_state = Closed;
    std::atomic<bool> m_closeWhenUnused = false;
    bool m_hasLostFiles = false;
    bool m_isAwaitingDisk = false; ///< its files were lost, and reopenIfBack() hasn't found them yet
    bool m_hasSeenDamage = false; ///< also if only the thumbnails are damaged
    bool m_mayBeDamaged = false;
    bool m_isUnreadable = false; ///< the files exist, but SQLite couldn't open them
    bool m_hasDamageReport = false;
    /// Until then, damage isn't checked again, as that takes long.
    std::chrono::steady_clock::time_point m_trustedUntil;
    QString m_damagedFile;
    std::atomic<bool> m_unlocks = true;
    int m_threadsInside = 0;
    std::vector<std::unique_ptr<Database>> m_unused;
    std::optional<QByteArray> m_countsWhenClosed; ///< the commit counts when it was last closed; empty if its disk had failed
    bool m_isOutdated = false;
    QByteArray m_files;              ///< the identity of the open files
    QByteArray m_foreignFingerprint; ///< the fingerprint of another catalog's files that were found at this path
    /// How many connections at the front of `m_unused` haven't been used since the last idle()
    size_t m_unusedSinceIdle = 0;
};
