#pragma once

#include "core/values/DbID.h"

#include <QString>

#include <functional>

/// Asks the user for a catalog, which may be opened in the dialog. Returns 0 if the user cancels. Set by UberWindow,
/// because the callers can't include the dialog with the tree of catalogs.
inline std::function<DbIndex(const QString &title, DbIndex proposed)> chooseCatalog = [](const QString &, DbIndex) { return DbIndex(0); };
