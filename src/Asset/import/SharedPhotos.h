#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

#include <QDateTime>
#include <QSet>
#include <QString>

class AutoUser;
class ImageMasterAsset;
struct MasterFileTableItem;
struct NewSettingsItem;

/// Photos that several catalogs have, for example because a folder is browsed and was also imported where it lies. The catalogs share the
/// photo's sidecar: what is changed in one catalog reaches the others through the sidecar, before their next edit would replace it.
///
/// For workers: takeOver() waits for assets.
namespace SharedPhotos {

/// With that of browsed photos.
QList<DbIndex> openCatalogs();
/// The steps by which another catalog came to a change, as its history calls them. Empty if none knows the sidecar, which has this date.
QString stepsElsewhere(DbIndex own, const QString &photo, const QDateTime &sidecar, const QList<NewSettingsItem> &change);

/// The photo's rows in other catalogs that are open.
QList<MasterFileTableItem> rowsElsewhere(DbIndex own, const QString &photo);
/// The photo in any catalog but `own`, loaded, if its sidecar lacks edits that were made there, as on a write-protected card.
AssetPtr<ImageMasterAsset> withUnwrittenEdits(DbIndex own, const QString &photo, AutoUser &user);
/// To be called when sidecars were written. Catalogs that know the sidecars as they are have nothing to do.
void takeOver(const QList<DbIndex> &catalogs, const QSet<QString> &photos);
/// Takes over what was written while the catalog was closed.
void takeOverAll(DbIndex catalog);

}
