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

/// Moves files in two steps, with the commit of a catalog in between: so each of its rows points to a file, wherever the program
/// ends.
///
///     FileMoves files;
///     if (!files.addNewNames(plan) || !storeRows())
///         return false; // the new names go again
///     files.removeOldNames();
///
/// Many portable drives know no second names. There a file is renamed at once. To another disk it is copied. Before all that a note is written:
/// if the program ends, or a disk is pulled out, finish() sees by it which names have to go again, and which old ones still have to.
class FileMoves
{
public:
    struct Move
    {
        QString from;
        QString to;
        bool isCopy = false; ///< the file stays where it is, too
        QString link = {};   ///< what it leads to, if it is a link in a folder that moves
    };

    /// The path of that note begins with `note`. Its owner is the catalog's folder. Moves that are added after rowsAreStored() aren't noted.
    explicit FileMoves(const QString &note = {}, const QString &noteOwner = {}) : m_note(note), m_noteOwner(noteOwner) { ++s_underWay; }
    /// Puts back what wasn't finished by removeOldNames().
    ~FileMoves();
    Q_DISABLE_COPY_MOVE(FileMoves)

    /// Whether any are at work. Until they have finished, a photo may be missing under the name that its catalog has.
    static bool areUnderWay() { return s_underWay > 0; }
    /// Whether one of them is giving a file this name, or finish() is taking it away.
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
    /// How many files have ever got their old names back: who waits for that sees whether it gets on.
    static int putBack() { return s_putBack; }

    /// Where a photo goes with what belongs to it. A sidecar that it shares with another photo, which stays, is copied. Pass the same
    /// companions for all photos, as they list a folder only once.
    static QList<Move> planFor(Companions &beside, const QString &photo, const QString &newPhoto, const QSet<QString> &leaving = {});
    /// The moves that take `done` back. Copies have none: the caller puts them into the trash.
    static QList<Move> reversed(const QList<Move> &done);

    /// Where files of one name go in a folder. When any of their names is taken there, or `isTaken` says so, all of them get the same number:
    /// "IMG_0042(1).CR2", "IMG_0042(1).XMP".
    static QList<Move> planForAll(const QStringList &files, const QString &folder, const std::function<bool(const Move &)> &isTaken = {});

    /// A folder with all that is in it. If it is there already, files that have their names there stay.
    static QList<Move> planForFolder(const QString &folder, const QString &newFolder);

    /// Is told before each file how many of them are done. A false ends the work as a failure does.
    using GoesOn = std::function<bool(qsizetype done, qsizetype all)>;
    /// All of a plan, or nothing. Replaces no file, and passes over those that have gone, as others may have moved or deleted them, and over what holds
    /// no data and can't be on another disk: pipes, sockets, dead links.
    bool addNewNames(const QList<Move> &plan, const GoesOn &goesOn = {});
    /// The move that has failed, if that is why addNewNames() returned false.
    const std::optional<Move> &failed() const { return m_failed; }
    bool wasDiskFull() const { return m_wasDiskFull; }
    /// Store it with the rows: so finish() sees that they were stored. Empty if there is no note.
    QString noteID() const { return m_noteID; }
    /// The rows are stored: from now on nothing is put back.
    void rowsAreStored();
    /// What an earlier run, or a disk that was away, has left half done is taken back, or brought to an end if the rows were stored with the note. What
    /// others have changed since stays, and so does a copy whose original is away. The note goes once its disks are there. The owner may be at another
    /// place now, as on a portable drive, with the files in it.
    static void finish(const QString &note, const QString &storedIDs, const QString &owner = {});
    /// Whether files were renamed that rows may lead to by their old names: then finish() can't wait.
    static bool isUrgent(const QString &note) { return note.endsWith(s_renaming); }
    /// Other programs may have written to a file under its old name meanwhile: then the new name gets that content.
    void removeOldNames();
    /// What removeOldNames() has finished.
    const QList<Move> &done() const { return m_done; }

private:
    void removeNewNames(qsizetype kept);
    bool addNewName(const Move &move, bool &isRenamed);
    bool copy(const Move &move);
    void writeNote(const QList<Move> &plan);
    /// False if there is none.
    bool turnNote(QLatin1String kind);
    void dropNote();

    struct Begun
    {
        Move move;
        bool isRenamed; ///< the file has only its new name, as its disk takes both for one, or knows no second names
        QDateTime written; ///< when the file had last been written before it got the new name
    };
    static constexpr QLatin1String s_renaming{".renaming"}, s_adding{".adding"}, s_stored{".stored"};
    static inline std::atomic<int> s_underWay{0}, s_putBack{0};
    static inline std::mutex s_lock;
    static inline QSet<QString> s_newNames;
    QList<Begun> m_begun;
    QList<Move> m_done;
    std::optional<Move> m_failed;
    QString m_note, m_noteOwner, m_noteID;
    QString m_written;   ///< the note's path, as long as it is there
    QStringList m_disks; ///< where those are mounted that the note is about
    bool m_doDisksAnswer = true; ///< else the note has to wait
    bool m_areRowsStored = false, m_wasDiskFull = false;
};
