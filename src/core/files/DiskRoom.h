#pragma once

#include <QString>

/// Whether a write failed because there was no room for it: on the disk, within what this user may take up, or in that file.
bool isNoRoom(int systemError);

/// Whether the folder's disk has no room even for a new file of a megabyte. Finds out by making one, above a folder that has yet to
/// be made.
bool isDiskFull(const QString &folder);

/// Whether the folder's disk has hardly more room left than it takes to free some in the program, as catalogs and their notes are written then, too.
/// What can wait doesn't go there any more.
bool isNearlyFull(const QString &folder);

/// Whether the disk knows such names: many portable drives have none with a colon or a question mark. Finds out by making a folder of that name, above
/// one that has yet to be made.
bool isNamePossible(const QString &path);

/// Whether names that differ only in capitals are one to the path's disk. Finds out by making a folder, above one that has yet to be made.
bool ignoresCapitals(const QString &path);
