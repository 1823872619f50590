#pragma once

#include "catalog/connections/BSqlQuery.h"

// For tables that need no query afterwards. A failure is logged.

/// Runs a statement with a value for each "?": runOnce({catalog, true}, ...)
bool runOnce(BSqlQuery &&query, const QString &sql, const QVariantList &values = {});
/// The first value that a statement finds for the row's number; an invalid one if there is none.
QVariant valueOf(const DbID &row, const QString &sql);
