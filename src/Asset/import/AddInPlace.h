#pragma once

#include "Asset/import/ImportSettings.h"

// Create import jobs that add files to a catalog in place, or read them again. `settings`: the catalog, its container,
// and what is applied to the photos. Call these on any thread except the GUI thread.

/// Adds files of one folder. Creates no job if `names` is empty.
void addInPlace(const ImportSettings &settings, const QString &folder, const QStringList &names, bool isOfBatch = false);
/// Adds all photos of a folder.
void lookThrough(ImportSettings settings, const QString &folder, bool isOfBatch = false);
