#pragma once

#include "catalog/tables/VersionTable.h"
#include "settings/model/NewSettingsItem.h"

#include <QMultiMap>

class VersionAsset;

/// Adds a version to the catalog with its settings, and with a copy of them as its import settings. Sets all ids and
/// the version's uuid, which is also its name if it has none. If it returns false, roll back the transaction.
bool addVersionRows(VersionTableItem &version, QMultiMap<int, NewSettingsItem> &settings, DbIndex catalog);

/// Updates the version's nodes in the metadata tree from its main layer, and the values in its row that the browser
/// reads: rating, label, tag and date. True if anything has changed. Blocks until assets are loaded, so hold no lock.
bool fileVersion(VersionAsset &version);
