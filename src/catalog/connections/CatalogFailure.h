// How the catalog layer ends work that can't go on.
#pragma once

#include "core/values/BError.h"

/// Thrown when the program can't go on without a database that it can't open. The user has been told why.
class CatalogsUnusable : public BError
{
public:
    CatalogsUnusable() : BError(QStringLiteral("Catalogs cannot be used"), NoDatabaseConnection) {}
};

/// Throws BError 1044.
[[noreturn]] void throwNoConnection();
/// Throws the status that has a worker start its task again from the top. It is no BError, so that nobody takes it
/// for a lasting failure.
[[noreturn]] void throwStartAgain();

/// Does what concerns one of several catalogs. False if `work` says so, or if the catalog's disk is away: the others go on.
template <class Work> bool ifAtHand(Work &&work)
try {
    if constexpr (std::is_void_v<decltype(work())>)
        return work(), true;
    else
        return work();
} catch (const BError &error) {
    error.printMessage();
    return false;
}

struct DiskTrouble
{
    enum Kind {
        Failed, ///< the program can't go on
        Full,
        Away,    ///< with a catalog: it has been pulled out, or fails
        Damaged, ///< so says SQLite of a catalog, and it does of one whose disk was pulled out, too
    };
    Kind kind = Failed;
    QString folder; ///< lies on that disk
};

/// The disk has refused a write. The user is told, unless the thread has a RefusedWrites. Returns at once: the caller may hold a
/// lock that the GUI thread needs.
void reportDiskError(const DiskTrouble &trouble = {});

/// While one lives, it hears what the disk refuses to this thread, and the user doesn't: either nobody misses what wasn't
/// written, or the owner tells him in his own words.
class RefusedWrites
{
public:
    RefusedWrites();
    ~RefusedWrites();
    Q_DISABLE_COPY_MOVE(RefusedWrites)

    bool any() const { return m_any; }
    /// Lies on the disk that has no room left; empty when it was something else.
    QString fullFolder() const { return m_trouble.kind == DiskTrouble::Full ? m_trouble.folder : QString(); }
    /// The user shall hear of it after all.
    void tellUser() const;

private:
    friend void reportDiskError(const DiskTrouble &);
    RefusedWrites *const m_outer;
    bool m_any = false;
    DiskTrouble m_trouble;
};

/// Tells the user why a catalog stays closed, unless the thread has a WhyClosed. `brief` fits beside the catalog's name.
void tellWhyClosed(const QString &title, const QString &text, const QString &brief);

/// While one lives, it hears why catalogs can't be opened, and the user doesn't: where they are listed he can see it.
class WhyClosed
{
public:
    WhyClosed();
    ~WhyClosed();
    Q_DISABLE_COPY_MOVE(WhyClosed)

    QString brief() const { return m_brief; }
    QString text() const { return m_text; }

    /// False if the thread has none.
    static bool note(const QString &text, const QString &brief);

private:
    QString m_brief, m_text;
};
