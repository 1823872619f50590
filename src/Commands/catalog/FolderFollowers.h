#pragma once

#include "Commands/catalog/BUndoData.h"

/// Updates catalogs when a folder on the disk is renamed or moved. A catalog stores the paths of its folders. Photos
/// outside the catalog are shown in a folder of the catalog which repeats their path.
namespace FolderFollowers {

bool knows(DbIndex catalog, const QString &folder);
/// Returns the containers that show the photos of that folder.
QList<DbID> containersOf(DbIndex catalog, const QString &folder);
/// Creates the movable paths and containers for the new place. Call it before follow(), outside its transaction.
bool makeRoom(DbIndex catalog, const QString &from, const QString &to);
/// Records that the folder has moved. Has no effect if the catalog doesn't contain it.
bool follow(BUndoData &change, const QString &from, const QString &to);
/// Moves the folder's previews. Previews that can't be moved are created again later.
void movePreviews(DbIndex catalog, const QString &from, const QString &to);

// The program may end after one catalog was updated and before the others were. MoveNotes tell the next start of these.
/// Writes these notes for all catalogs that contain the folder, except `mover`. Closed catalogs always get one: they
/// are updated when they open.
void writeMoveNotes(DbIndex mover, const QString &from, const QString &to);
/// Withdraws the notes, as the folder wasn't moved after all.
void withdrawMoveNotes(const QString &from, const QString &to);
void removeMoveNote(DbIndex catalog);
/// Updates all catalogs that have such notes, after finishing moves of files that were interrupted. Call it on a
/// worker, when catalogs were opened or disks mounted.
void finishAll();
/// Calls finishAll() on a worker if there are any notes.
void finishSoon();

}
