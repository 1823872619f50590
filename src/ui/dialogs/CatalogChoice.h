#pragma once

#include "core/values/DbID.h"

#include <QString>

#include <functional>

/// Asks the user for a catalog, one that is open or that he opens on the way; 0 if he thinks better of it. The tree of catalogs stands
/// above those who ask, so the window fills this in.
inline std::function<DbIndex(const QString &title, DbIndex proposed)> chooseCatalog = [](const QString &, DbIndex) { return DbIndex(0); };
