#pragma once

#include <QByteArray>
#include <QString>
#include <QUuid>

#include <array>

/// A catalog's folder on the disk: its four SQLite files, their journals after a crash, and the lock file with the ID
/// of the station that uses the catalog. A station is an installation of the program.
class CatalogFolder
{
public:
    struct Attached
    {
        const char *file;
        const char *schema;
    };
    static constexpr const char *mainFile = "base";
    static constexpr std::array<Attached, 3> attachedFiles{
        {{"thumbs", "thumbDb"}, {"settings", "settingsDb"}, {"meta", "metaDb"}}};

    enum LockResult {
        LockMade,
        LockIsOurs,  ///< by this station, before a crash or by an earlier call
        LockIsTaken, ///< by another station
        LockFailed,  ///< the lock file can't be written
        NoFolder,
    };

    explicit CatalogFolder(const QString &path) : m_path(path) {}

    const QString &path() const { return m_path; }
    QString file(const char *name) const { return m_path + QLatin1Char('/') + QLatin1String(name); }
    /// In the folder, or beside the file if the path is that of a file.
    QString lockFile() const;

    /// Creates the lock file, which contains only the station's UUID. If two stations try that at the same time, only
    /// one succeeds. `holder` receives the station of an existing lock file.
    LockResult lock(const QUuid &station, QUuid *holder = nullptr) const;
    /// Returns the station in the lock file. Null if there is no lock file, or no UUID in it.
    QUuid lockHolder() const;
    /// Deletes the lock file, unless it is that of another station.
    void unlock(const QUuid &station) const;

    /// False while the disk is missing, even if its mount point exists.
    bool isThere() const;
    bool hasAllFiles() const;
    /// Creates the missing files.
    bool createFiles() const;
    /// True if a file is empty, as after a copy to a full disk. Ignores the thumbnails, which can be created again.
    bool hasEmptyFile() const;
    /// Returns the path of a file that is only a symbolic link, or an empty text. In a catalog from another person, the
    /// link could lead to any database of the user.
    QString linkedFile() const;
    /// Denies other users access to a file or folder with pictures, unless they can write to the catalog, too.
    void closeToOthers(const QString &path) const;
    void removeFiles() const;
    // These functions distinguish damaged files from a disk that fails or is full. Like commitCounts(), call them only
    // for files that this process doesn't have open.
    /// Returns the path of a damaged or missing file, or an empty text. With `isInUse`, the thread that has the turn to
    /// write can also call it for an open catalog; the thumbnails are ignored then.
    QString damagedFile(bool isInUse = false) const;
    /// Replaces damaged thumbnails by an empty file, and keeps the damaged one beside it. True if that was necessary.
    bool replaceDamagedThumbs() const;
    /// True if a file can be written to the disk. A disk that was removed may seem to exist for a while.
    bool isDiskAtWork() const;
    /// Distinguishes the files from those of another disk at the same path, but only while this process has them open.
    /// Empty if the files don't exist.
    QByteArray identity() const;
    /// Changes when the disk is mounted or removed, the files are replaced, or another station locks or unlocks them.
    QByteArray fingerprint() const;
    /// Changes with every commit. Empty if a file can't be read. Only for files that this process doesn't have open,
    /// because closing a file releases all locks that the process has on it.
    QByteArray commitCounts() const;

    /// Repairs the journals after a crash. Call it before the first connection. SQLite rolls back an incomplete commit
    /// over several files as long as the commit record exists, whose full path is in each journal. If the folder was
    /// moved since, SQLite wouldn't find the record, and would keep half of the commit.
    bool mendJournals() const;
    /// Repairs the journal of one file, which must not have been opened before. SQLite reads the record whose path is
    /// in the journal. In a catalog from another person, that may be a pipe, which blocks forever.
    static bool mendJournal(const QString &database);
    /// Deletes the commit records. Call it after all files were opened, as their journals are gone then.
    void removeCommitRecords() const;

private:
    QString m_path;
};
