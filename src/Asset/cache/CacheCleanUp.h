#pragma once

#include <QString>

struct DbSpec;

/// Reduces the cache, which is the catalog of browsed folders, to the limits in the preferences. If it is too large,
/// removes the folders that were viewed longest ago. Also removes those that weren't viewed for some weeks. Deletes
/// only rows and previews, never photos.
///
/// Called while the cache is being opened. Returns false if nothing was removed, as on starts without a clean-up.
bool reduceCache(const DbSpec &cache);

/// Returns a folder's size in bytes, plus `start`. Counts 4096 bytes for each subfolder. An empty path is the cache.
quint64 folderSize(const QString &path = {}, quint64 start = 0);
/// Returns the free space in megabytes on the disk of the path, or 0 if it is unknown. An empty path is the cache.
quint64 availableDiskSpace(const QString &path = {});
