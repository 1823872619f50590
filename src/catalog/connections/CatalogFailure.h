// Errors and messages when a catalog can't be opened, read or written.
#pragma once

#include "core/values/BError.h"

/// Thrown when the program can't run because a database can't be opened. The user has already been told why.
class CatalogsUnusable : public BError
{
public:
    CatalogsUnusable() : BError(QStringLiteral("Catalogs cannot be used"), NoDatabaseConnection) {}
};

/// Throws BError::NoDatabaseConnection.
[[noreturn]] void throwNoConnection();
/// Throws a TMReturnStatus that restarts the task. Not a BError, so that callers don't take it for a permanent failure.
[[noreturn]] void throwStartAgain();

/// Runs `work` on one of several catalogs. Returns false if `work` does, or if it throws a BError, as when the
/// catalog's disk is missing, so that the caller can continue with the other catalogs.
template <class Work> bool ifAvailable(Work &&work)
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
        Failed, ///< the program can't continue
        Full,
        Away,    ///< the disk of a catalog was removed, or is failing
        Damaged, ///< SQLite reports a damaged catalog, which it also does if the disk was removed
    };
    Kind kind = Failed;
    QString folder; ///< a folder on that disk
};

/// Tells the user that a write has failed, or the thread's DiskErrorCatcher if there is one. Doesn't block, because the
/// caller may hold a lock that the GUI thread needs.
void reportDiskError(const DiskTrouble &trouble = {});

/// While an object of this class exists, it receives the disk errors of its thread instead of the user. For writes that
/// don't matter, and for callers that show their own message.
class DiskErrorCatcher
{
public:
    DiskErrorCatcher();
    ~DiskErrorCatcher();
    Q_DISABLE_COPY_MOVE(DiskErrorCatcher)

    bool any() const { return m_any; }
    /// A folder on the full disk. Empty if the write has failed for another reason.
    QString fullFolder() const { return m_trouble.kind == DiskTrouble::Full ? m_trouble.folder : QString(); }
    /// Tells the user of the error after all, if there was one.
    void tellUser() const;

private:
    friend void reportDiskError(const DiskTrouble &);
    DiskErrorCatcher *const m_outer;
    bool m_any = false;
    DiskTrouble m_trouble;
};

/// Tells the user why a catalog can't be opened, or the thread's OpenErrorCatcher if there is one. `brief`: the reason
/// in a few words, to be shown beside the catalog's name.
void reportOpenError(const QString &title, const QString &text, const QString &brief);

/// While an object of this class exists, it receives the reason why its thread can't open a catalog. The user isn't
/// shown a message, but sees the reason in the list of catalogs.
class OpenErrorCatcher
{
public:
    OpenErrorCatcher();
    ~OpenErrorCatcher();
    Q_DISABLE_COPY_MOVE(OpenErrorCatcher)

    QString brief() const { return m_brief; }
    QString text() const { return m_text; }

    /// Returns false if the thread has no OpenErrorCatcher.
    static bool note(const QString &text, const QString &brief);

private:
    QString m_brief, m_text;
};
