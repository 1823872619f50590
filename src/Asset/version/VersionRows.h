#pragma once

#include "catalog/tables/VersionTable.h"
#include "settings/model/NewSettingsItem.h"

#include <QMultiMap>

class VersionAsset;

/// Adds a version to the catalog, with settings of its own and the same once more as those of its import. Fills in the ids of
/// all, and the version's uuid, by which it is called if it has no name. After a false the caller's transaction has to be undone.
bool addVersionRows(VersionTableItem &version, QMultiMap<int, NewSettingsItem> &settings, DbIndex catalog);

/// Files a version in the metadata tree by the options of its main layer, and stores what the browser reads from its row: marks and date. True if
/// any of that was different. Waits for assets: hold no lock.
bool fileVersion(VersionAsset &version);
