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
/// ends. At worst a file then keeps its other name too.
///
///     FileMoves files;
///     if (!files.addNewNames(plan) || !storeRows())
///         return false; // the new names go again
///     files.removeOldNames();
///
/// Many portable drives know no second names. There a file is renamed at once, if a note can be written that tells the next start of
/// the program; else it is copied.
class FileMoves
{
public:
    struct Move
    {
        QString from;
        QString to;
        bool isCopy = false; ///< the file stays where it is, too
    };

    /// `note` is the path of that note, which begins with its owner. It covers the moves that are planned before the rows are stored.
    explicit FileMoves(const QString &note = {}, const QString &noteOwner = {}) : m_note(note), m_noteOwner(noteOwner) { ++s_underWay; }
    /// Puts back what wasn't finished by removeOldNames().
    ~FileMoves();
    Q_DISABLE_COPY_MOVE(FileMoves)

    /// Whether any are at work. Until they have finished, a photo may be missing under the name that its catalog has.
    static bool areUnderWay() { return s_underWay > 0; }
    /// Whether one of them is giving a file this name.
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

    /// Is told before each file how many of them are done. A false ends the work as a failure does.
    using GoesOn = std::function<bool(qsizetype done, qsizetype all)>;
    /// All of a plan, or nothing. Replaces no file, and passes over those that have gone: others may have moved or deleted them.
    bool addNewNames(const QList<Move> &plan, const GoesOn &goesOn = {});
    /// The move that has failed, if that is why addNewNames() returned false.
    const std::optional<Move> &failed() const { return m_failed; }
    /// Names the note. Store it with the rows: finish() looks for it there. Empty if there is no note.
    QString noteID() const { return m_noteID; }
    /// The rows are stored: from now on nothing is put back.
    void rowsAreStored();
    /// What a killed run has renamed gets its old names, unless the rows were stored with the note. The owner may be at another place now, as on a
    /// portable drive, with the files in it.
    static void finish(const QString &note, const QString &storedIDs, const QString &owner = {});
    /// Other programs may have written to a file under its old name meanwhile: then the new name gets that content.
    void removeOldNames();
    /// What removeOldNames() has finished.
    const QList<Move> &done() const { return m_done; }

private:
    void removeNewNames(qsizetype kept);
    bool addNewName(const Move &move, bool &isRenamed, const QList<Move> &plan);
    bool writeNote(const QList<Move> &plan);

    struct Begun
    {
        Move move;
        bool isRenamed; ///< the file has only its new name, as its disk takes both for one, or knows no second names
        QDateTime written; ///< when the file had last been written before it got the new name
    };
    static inline std::atomic<int> s_underWay{0}, s_putBack{0};
    static inline std::mutex s_lock;
    static inline QSet<QString> s_newNames;
    QList<Begun> m_begun;
    QList<Move> m_done;
    std::optional<Move> m_failed;
    QString m_note, m_noteOwner, m_noteID;
    bool m_areRowsStored = false;
};
