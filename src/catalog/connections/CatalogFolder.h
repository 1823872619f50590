#pragma once

#include <QByteArray>
#include <QString>
#include <QUuid>

#include <array>

/// A catalog's folder on disk: its four SQLite files, what a crash may have left of their journals, and the lock file
/// that names the station that uses it.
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
        LockIsOurs,  ///< left by a crash, or taken before
        LockIsTaken, ///< by another station
        LockFailed,  ///< the folder can't be written
        NoFolder,
    };

    explicit CatalogFolder(const QString &path) : m_path(path) {}

    const QString &path() const { return m_path; }
    QString file(const char *name) const { return m_path + QLatin1Char('/') + QLatin1String(name); }
    /// In the folder, or beside the file that the path names.
    QString lockFile() const;

    /// A lock file holds the station's UUID and nothing else. Of two stations that ask at once one gets it.
    LockResult lock(const QUuid &station, QUuid *holder = nullptr) const;
    /// Null without a lock file, and for one that names nobody.
    QUuid lockHolder() const;
    /// Leaves the lock of another station alone.
    void unlock(const QUuid &station) const;

    /// False while its disk is away, also if the place where it is mounted can be seen.
    bool isThere() const;
    bool hasAllFiles() const;
    /// Makes those that are missing.
    bool createFiles() const;
    /// Whether a file holds nothing, as after a copy to a full disk. Thumbnails don't count: they are made anew.
    bool hasEmptyFile() const;
    /// The name of one that is only a link, or an empty text. In a catalog from somebody else it may lead to any database of the user's.
    QString linkedFile() const;
    /// Others on the machine can't see what holds pictures, unless they share the catalog, and so can write to it.
    void closeToOthers(const QString &path) const;
    void removeFiles() const;
    // Whether a file can be one of a working catalog, as opposed to a disk that fails or is full. Like commitCounts(), only for
    // files that nobody here has open.
    /// The name of one that is damaged or missing, or an empty text. Of a catalog that `isInUse`, whoever has the writer's turn may ask as well; then
    /// thumbnails don't count.
    QString damagedFile(bool isInUse = false) const;
    /// Thumbnails can be made anew. True if an empty file has taken the place of a damaged one, which is kept beside it.
    bool replaceDamagedThumbs() const;
    /// Whether its disk takes what is written. One that was pulled out may look for a while as if it was still there.
    bool isDiskAtWork() const;
    /// Tells the files from those of another disk in their place, as long as somebody here has them open. Empty without files.
    QByteArray identity() const;
    /// Changes when the disk comes or goes, when other files take the place of these, and when another station takes or leaves them.
    QByteArray fingerprint() const;
    /// Changes with every commit; empty if a file can't be read. Only for files that nobody here has open, as all locks on a file go
    /// when one who reads it closes it.
    QByteArray commitCounts() const;

    /// To be called before the first connection after a crash. A commit over several files is undone from their
    /// journals as long as its record exists, which each journal names by full path. In a folder that has moved since,
    /// SQLite would miss the record, take the commit for done, and leave half of it in place.
    bool mendJournals() const;
    /// The journal of one file, which mustn't be opened before: SQLite reads the record that its journal names, and in a catalog from somebody
    /// else that may be a pipe, which never ends.
    static bool mendJournal(const QString &database);
    /// Once every file has been opened, their journals are gone and nobody needs the records any more.
    void removeCommitRecords() const;

private:
    QString m_path;
};
