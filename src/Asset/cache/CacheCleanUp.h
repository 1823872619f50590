#pragma once

#include <QString>

struct DbSpec;

/// Keeps the catalog of browsed folders within the limits that the user has set: when it takes too much room, the folders that
/// he hasn't seen for the longest time go, and after some weeks all go. What goes are rows and previews, never photos.
///
/// Called while that catalog is being opened. False when nothing was removed, as on the starts on which it isn't due.
bool reduceCache(const DbSpec &cache);

/// In bytes, with 4096 for each folder below, added to `start`. Without a path, of the cache.
quint64 folderSize(const QString &path = {}, quint64 start = 0);
/// In megabytes, on the disk that holds the path; 0 when nobody can tell.
quint64 availableDiskSpace(const QString &path = {});
