#pragma once

#include <QDateTime>
#include <QList>
#include <QSet>
#include <QString>
#include <QStringList>

#include <atomic>
#include <functional>
#include <mutex>
#include <optional>

class Companions;

/// Moves files in two steps. The catalog commits the new names between them, so each row leads to an existing file,
/// even if the program ends in between.
///
///     FileMoves files;
///     if (!files.addNewNames(plan) || !storeRows())
///         return false; // removes the new names
///     files.removeOldNames();
///
/// Many portable drives have no hard links: files are renamed there at once. Files are copied to other disks. Before
/// all this a note is written. If the program ends or a disk is removed, finish() reads in it which new names have to
/// be removed, or which old ones.
class FileMoves
{
public:
    struct Move
    {
        QString from;
        QString to;
        bool isCopy = false; ///< keeps the old file, too
        QString link = {};   ///< the target, if this is a symbolic link in a folder that is moved
    };

    /// `note` is the beginning of the note's path, `noteOwner` the catalog's folder. Without `note`, none is written.
    /// Moves that are added after rowsAreStored() aren't noted.
    explicit FileMoves(const QString &note = {}, const QString &noteOwner = {}) : m_note(note), m_noteOwner(noteOwner) { ++s_underWay; }
    /// Reverts the moves that removeOldNames() hasn't finished.
    ~FileMoves();
    Q_DISABLE_COPY_MOVE(FileMoves)

    /// True while files are being moved. Meanwhile, a photo may be missing under the name that its catalog has.
    static bool areUnderWay() { return s_underWay > 0; }
    /// True if a file is just getting this name, or if finish() is removing it.
    static bool areUnderWayTo(const QString &path)
    {
        const std::lock_guard lock(s_lock);
        return s_newNames.contains(path);
    }
    static void waitForAll()
    {
        while (const int underWay = s_underWay)
            s_underWay.wait(underWay);
    }
    /// The number of files that have ever been moved back. Callers that wait for this can see if it makes progress.
    static int putBack() { return s_putBack; }

    /// Returns the moves of a photo and its companions. A sidecar that is shared with a remaining photo is copied. Pass
    /// the same `beside` for all photos, as it lists each folder only once.
    static QList<Move> planFor(Companions &beside, const QString &photo, const QString &newPhoto, const QSet<QString> &leaving = {});
    /// Returns the moves that undo `done`. Copies are left out: the caller moves them to the trash.
    static QList<Move> reversed(const QList<Move> &done);

    /// Returns the moves of several files with one base name into a folder. If one of the names exists there, or if
    /// `isTaken` returns true for it, all files get the same number: "IMG_0042(1).CR2", "IMG_0042(1).XMP".
    static QList<Move> planForAll(const QStringList &files, const QString &folder, const std::function<bool(const Move &)> &isTaken = {});

    /// Returns the moves of a folder and its content. If the new folder exists, files whose names it has aren't moved.
    static QList<Move> planForFolder(const QString &folder, const QString &newFolder);

    /// Called before each file with the number of files done. If it returns false, the work ends as after a failure.
    using GoesOn = std::function<bool(qsizetype done, qsizetype all)>;
    /// Adds all new names of a plan, or none. Never replaces a file. Skips files that don't exist, as other programs
    /// may have moved or deleted them, and those that can't be copied to another disk: pipes, sockets and dead links.
    bool addNewNames(const QList<Move> &plan, const GoesOn &goesOn = {});
    /// The move that has failed. Null if `goesOn` has ended the work.
    const std::optional<Move> &failed() const { return m_failed; }
    bool wasDiskFull() const { return m_wasDiskFull; }
    /// Store this ID together with the rows: finish() uses it to find out whether they were stored. Empty if there is
    /// no note.
    QString noteID() const { return m_noteID; }
    /// Call this when the rows are stored. From then on, nothing is moved back.
    void rowsAreStored();
    /// Finishes the moves of a note that an earlier run has left, or that a missing disk has interrupted. Reverts them,
    /// unless the rows were stored with the note (`storedIDs` contains its ID). Leaves files alone that were changed
    /// since, and copies whose originals are on a missing disk. Deletes the note once its disks are mounted. `owner` is
    /// the current path of the note's owner. It may have changed together with the files in it, as on a portable drive.
    static void finish(const QString &note, const QString &storedIDs, const QString &owner = {});
    /// True if files were renamed to which rows may still lead by the old names: then finish() can't wait.
    static bool isUrgent(const QString &note) { return note.endsWith(s_renaming); }
    /// Removes the old names. If programs have written to a file under its old name meanwhile, copies that content.
    void removeOldNames();
    /// The moves that removeOldNames() has finished.
    const QList<Move> &done() const { return m_done; }

private:
    void removeNewNames(qsizetype kept);
    bool addNewName(const Move &move, bool &isRenamed);
    bool copy(const Move &move);
    void writeNote(const QList<Move> &plan);
    /// Renames the note to another kind. Returns false if there is no note.
    bool setNoteKind(QLatin1String kind);
    void deleteNoteIfDone();

    struct Begun
    {
        Move move;
        /// True if the file has only its new name, because the disk ignores case or has no hard links. For a folder:
        /// the new one existed before.
        bool isRenamed;
        QDateTime written; ///< when the file was last modified before the move
    };
    static constexpr QLatin1String s_renaming{".renaming"}, s_adding{".adding"}, s_stored{".stored"};
    static inline std::atomic<int> s_underWay{0}, s_putBack{0};
    static inline std::mutex s_lock;
    static inline QSet<QString> s_newNames;
    QList<Begun> m_begun;
    QList<Move> m_done;
    std::optional<Move> m_failed;
    QString m_note, m_noteOwner, m_noteID;
    QString m_written;   ///< the path of the note while it exists
    QStringList m_disks; ///< the mount points of the disks in the note
    bool m_doDisksAnswer = true; ///< if false, the note is kept
    bool m_areRowsStored = false, m_wasDiskFull = false;
};
