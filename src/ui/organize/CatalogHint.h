#pragma once

#include "core/values/DbID.h"

#include <QString>

/// Returns the text for an empty browser, or an empty text if none is needed. Tells how to import photos if the chosen
/// catalog has none, or if no catalog has any and `chosen` is 0. If no catalog is open, tells how to open one, or why
/// the user's catalogs can't be opened. Accesses the catalogs, so call it on a worker thread.
QString catalogHint(DbIndex chosen);
