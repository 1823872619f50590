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
/// Tells the user that the disk failed. Returns at once: the caller may hold a lock that the GUI thread needs.
void reportDiskError();
