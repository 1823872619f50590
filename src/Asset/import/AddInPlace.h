#pragma once

#include "Asset/import/ImportSettings.h"

// Have the import manager add files to a catalog, or look at them again, where they lie. The settings say into which container of
// which catalog, and what is applied to them. Any thread but the windows'.

/// Files of one folder. Without names there is no job.
void addInPlace(const ImportSettings &settings, const QString &folder, const QStringList &names, bool isOfBatch = false);
/// All photos of a folder.
void lookThrough(ImportSettings settings, const QString &folder, bool isOfBatch = false);
