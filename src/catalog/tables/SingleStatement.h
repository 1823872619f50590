#pragma once

#include "catalog/connections/BSqlQuery.h"

// For single statements, whose query isn't needed afterwards. Failures are logged.

/// Runs a statement with a value for each "?": runOnce({catalog, true}, ...)
bool runOnce(BSqlQuery &&query, const QString &sql, const QVariantList &values = {});
/// Returns the first value that a statement finds for the row's id. Invalid if there is none.
QVariant valueOf(const DbID &row, const QString &sql);
