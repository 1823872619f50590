#pragma once

#include <QString>

/// Whether a write failed because there was no room for it: on the disk, within what this user may take up, or in that file.
bool isNoRoom(int systemError);

/// Whether the folder's disk has no room even for a new file of a megabyte. Finds out by making one, above a folder that has yet to
/// be made.
bool isDiskFull(const QString &folder);
