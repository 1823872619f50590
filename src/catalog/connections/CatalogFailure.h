// How the catalog layer ends work that can't go on.
#pragma once

#include "core/values/BError.h"

/// The program can't do without that database, and the user has been told why.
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
/// The disk has refused a write. `fullFolder` lies on it when it has no room left. The user is told, unless the thread has a
/// RefusedWrites. Returns at once: the caller may hold a lock that the GUI thread needs.
void reportDiskError(const QString &fullFolder = {});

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
    QString fullFolder() const { return m_fullFolder; }
    /// The user shall hear of it after all.
    void tellUser() const;

private:
    friend void reportDiskError(const QString &);
    RefusedWrites *const m_outer;
    bool m_any = false;
    QString m_fullFolder;
};
