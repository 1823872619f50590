#pragma once

#include "core/values/DbID.h"

#include <QString>

/// How photos get into the chosen catalog, or into all if that is 0, while it has none; and how one is opened, or why the user's
/// catalogs are closed, while none is open. Otherwise empty. For workers.
QString catalogHint(DbIndex chosen);
