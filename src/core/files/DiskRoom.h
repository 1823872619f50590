#pragma once

#include <QString>

/// True if a write failed for lack of room: the disk or the user's quota is full, or the file is too large for the file
/// system. `systemError` is a value of errno.
bool isDiskFullError(int systemError);

/// True if the folder's disk has no room even for a new file of 1 MB. Tries to create one, in the nearest existing
/// parent folder if the folder doesn't exist.
bool isDiskFull(const QString &folder);

/// True if less than 50 MB are left on the folder's disk, or less than 5 % of a small disk. Data that can wait isn't
/// written there any more. The program needs this room to delete photos, because that also writes to catalogs and
/// notes.
bool isNearlyFull(const QString &folder);

/// True if the disk supports this file name: many portable drives allow no colon or question mark. Tries to create a
/// folder of that name, in the nearest existing parent folder.
bool isNamePossible(const QString &path);

/// True if the disk ignores upper and lower case in file names. Creates a temporary folder to find out, in the nearest
/// existing parent folder.
bool ignoresCapitals(const QString &path);
