#pragma once

#include "Commands/catalog/BUndoData.h"

/// How catalogs follow a folder of the disk that gets another name or place. They know it by its path. Photos that stay there are shown in a
/// folder of the catalog's own, which repeats that path.
namespace FolderFollowers {

bool knows(DbIndex catalog, const QString &folder);
/// In which the catalog shows photos of that folder.
QList<DbID> containersOf(DbIndex catalog, const QString &folder);
/// Makes what the catalog lacks of the new place. To be called before follow(), and outside its transaction.
bool makeRoom(DbIndex catalog, const QString &from, const QString &to);
/// Notes that the folder lies elsewhere. The catalog needn't know it.
bool follow(BUndoData &change, const QString &from, const QString &to);
/// Previews go along; where they can't, others will be made.
void movePreviews(DbIndex catalog, const QString &from, const QString &to);

// The program may end after one catalog has moved the folder, and before the others have followed: then a MoveNote of theirs tells the next start.
/// Notes it for all that know the folder, but the one that moves it, and for those that are closed: they follow when they open.
void expect(DbIndex mover, const QString &from, const QString &to);
/// The folder stays where it is after all.
void dontExpect(const QString &from, const QString &to);
void settled(DbIndex catalog);
/// Has all catalogs find such folders where they are now, after files that were on their way are all at one place. For workers, once catalogs
/// or disks have come.
void finishAll();
/// The same, on a worker, if anything is left to do.
void finishSoon();

}
