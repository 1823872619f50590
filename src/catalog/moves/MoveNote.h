#pragma once

#include "core/values/DbID.h"

#include <QString>
#include <QUuid>

/// What the program moves for a catalog it notes in the user's own folder, until the catalog has stored it: so only the installation that
/// has begun a move ends it. In the catalog's folder anybody could write such a note, and have files moved as soon as somebody opens it.
namespace MoveNote {

/// With all of them.
QString folder();
QString path(const QUuid &catalog, const QString &name);
QString path(DbIndex catalog, const QString &name);
/// What each note begins with, up to a null character: the catalog's folder.
QString owner(DbIndex catalog);
/// False for the note of another copy of the same catalog, which knows nothing of that move.
bool isOwnedBy(DbIndex catalog, const QString &path);

}
