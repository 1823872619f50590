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

/// A catalog for all threads. Each that takes it is lent a connection of its own to the four files, and one at a time
/// may write.
///
/// After closeWhenUnused() the last thread out closes the files and, unless told otherwise, gives up the lock file. Who comes
/// later, say a task that was under way, opens the catalog again for as long as it needs it. But if another copy of the program has
/// changed it meanwhile, it stays closed: what this one still has in memory would undo the other's work.
///
/// It also closes when its disk has failed, say because somebody has pulled it out, but keeps the lock file: once the disk is back,
/// the next one who comes opens it. Meanwhile another disk may be in its place, with a catalog of its own: that is left alone.
class ThreadedDbConnection : public DbConnection
{
public:
    ThreadedDbConnection(const QString &folder, const QUuid &station, bool keepOpen);
    ~ThreadedDbConnection() override;

    /// Takes the lock file, mends what a crash left, and connects. All four files must exist unless `create` is given.
    bool open(bool create);
    /// Whose files these are, once that is known. From then on it opens no others.
    void setGuid(const QUuid &guid) { m_guid = guid; }
    void closeWhenUnused(bool unlock = true);
    enum Files {
        Same,
        Changed,  ///< by somebody else since it was closed here, or moved: this connection opens them no more
        Replaced, ///< another disk's catalog is in their place, and they may come back
    };
    /// What has become of the catalog's files.
    Files files();
    /// The catalog is found elsewhere, or changed: what this connection stands for is over.
    void giveUp();
    /// Whether the catalog can be read again after its disk had failed. Says so once. Looks at the disk, which may take time.
    bool isBack();
    /// Whether SQLite has found it damaged. So it does of a disk that was pulled out, too: somebody has to call findDamage(). Says so once.
    bool isInDoubt();
    /// Reads all of it to see whether a file is damaged. Writers wait meanwhile, readers don't. True if one is, which wasn't known before.
    bool findDamage();
    /// Until findDamage() has found it sound, or its disk away.
    bool mayBeDamaged() const;
    /// As findDamage() has found it; empty for a sound catalog.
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
    // With the turn at the place
    bool isReplaced() const;
    void leavePlace();
    void closeFiles(bool isForGood);
    // With the lock held, which they give up for as long as they close files
    void endChange(State state, std::unique_lock<std::mutex> &lock);
    void closeIfDue(std::unique_lock<std::mutex> &lock);
    bool hasChanged(bool isStillLocked) const;
    void noteDoubt();

    const CatalogFolder m_folder;
    const std::shared_ptr<Place> m_place;
    const QUuid m_station;
    const bool m_keepOpen;
    QUuid m_guid;
    WriterTurn m_turn;

    /// Guards what follows, for a few lines at a time: never over SQLite or a file.
    mutable std::mutex m_mutex;
    std::condition_variable m_changed;
    State m_state = Closed;
    std::atomic<bool> m_closeWhenUnused = false;
    bool m_hasLostFiles = false;
    bool m_isMissed = false; ///< has lost its files, and isBack() hasn't found them yet
    bool m_hasSeenDamage = false; ///< also only where thumbnails are
    bool m_mayBeDamaged = false;
    bool m_isUnreadable = false; ///< the files are there, and SQLite couldn't open them
    bool m_isInDoubt = false;
    std::chrono::steady_clock::time_point m_trustedUntil; ///< has just been read, which takes long
    QString m_damagedFile;
    std::atomic<bool> m_unlocks = true;
    int m_threadsInside = 0;
    std::vector<std::unique_ptr<Database>> m_unused;
    std::optional<QByteArray> m_leftAs; ///< the commit counts when it was last closed; empty if its disk had failed
    bool m_isOutdated = false;
    QByteArray m_files;  ///< the identity of those that are open
    QByteArray m_others; ///< the fingerprint of another catalog's files that were in the place of these
    size_t m_unusedSinceIdle = 0; ///< so many at the front of m_unused have served nobody since the last idle()
};
