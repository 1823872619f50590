#pragma once

#include "Asset/import/ImportSettings.h"

/// Has the import manager add files to a catalog, or look at them again, where they lie: all in one folder. The settings say into
/// which container of which catalog, and what is applied to them. Without names there is no job. Any thread but the windows'.
void addInPlace(ImportSettings settings, const QString &folder, const QStringList &names);
