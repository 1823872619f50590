#pragma once

#include "core/values/DbID.h"

#include <QString>
#include <QUuid>

/// Notes about files and folders that are being moved, until the catalog has stored the move. They are in the user's
/// own folder, so that only the installation that has begun a move ends it. In the catalog's folder, anyone could write
/// a note, and have files moved as soon as the catalog is opened.
namespace MoveNote {

/// The folder of all notes.
QString folder();
QString path(const QUuid &catalog, const QString &name);
QString path(DbIndex catalog, const QString &name);
/// The catalog's folder, with which each of its notes begins, up to a null character.
QString owner(DbIndex catalog);
/// False if the note belongs to another copy of the same catalog, which doesn't know of that move.
bool isOwnedBy(DbIndex catalog, const QString &path);

}
