#pragma once

#include "core/values/DbID.h"

#include <QString>

/// Caches which row a path of the metadata tree has in each catalog. Paths begin below the root, such as ";EXIF;Lens".
/// An empty path is the root itself. Thread-safe.
namespace MetaDataPathCache {

/// Returns 0 if the catalog has no such node, or isn't mounted. This isn't cached, so new nodes are found at once.
quint64 metaId(DbIndex catalog, const QString &path);

}
