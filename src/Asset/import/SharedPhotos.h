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

/// Photos that several catalogs have, for example because a browsed folder was also imported in place. The catalogs
/// share the photo's sidecar. A change in one catalog reaches the others through the sidecar, before their next edit
/// would replace it.
///
/// For workers: takeOver() blocks until assets are loaded.
namespace SharedPhotos {

/// All open catalogs, including that of browsed folders.
QList<DbIndex> openCatalogs();
/// Returns the steps that made this change, from the catalog that wrote the sidecar of this date. Empty if unknown.
QString stepsElsewhere(DbIndex own, const QString &photo, const QDateTime &sidecar, const QList<NewSettingsItem> &change);

/// The photo's rows in other open catalogs.
QList<MasterFileTableItem> rowsElsewhere(DbIndex own, const QString &photo);
/// Returns the loaded photo from another catalog with edits that the sidecar lacks, as on a read-only card, or null.
AssetPtr<ImageMasterAsset> withUnwrittenEdits(DbIndex own, const QString &photo, AutoUser &user);
/// Updates the catalogs from those sidecars of the photos that have changed since they last read them.
void takeOver(const QList<DbIndex> &catalogs, const QSet<QString> &photos);
/// Updates a catalog from sidecars that were written while it was closed.
void takeOverAll(DbIndex catalog);

}
