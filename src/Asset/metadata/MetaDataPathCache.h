#pragma once

#include "core/values/DbID.h"

#include <QString>

/// Remembers which row a path of the metadata tree has in each catalog. Paths begin below the root: ";EXIF;Lens", or an empty
/// text for the root itself. Any thread may ask.
namespace MetaDataPathCache {

/// 0 when the catalog has no such node, or isn't mounted. That is never remembered, so new nodes are found at once.
quint64 metaId(DbIndex catalog, const QString &path);

}
