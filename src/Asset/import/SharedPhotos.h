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

/// All that are open, also that of browsed folders.
QList<DbIndex> openCatalogs();
/// The names of the steps that made this change in the catalog that wrote the sidecar, which has this date. Empty if none is known.
QString stepsElsewhere(DbIndex own, const QString &photo, const QDateTime &sidecar, const QList<NewSettingsItem> &change);

/// The photo's rows in other catalogs that are open.
QList<MasterFileTableItem> rowsElsewhere(DbIndex own, const QString &photo);
/// What pictures call those photos of open catalogs that have its name, whatever their folder and ending.
QStringList namesakes(const QString &photo);
/// The photo, loaded, in another catalog with edits that the sidecar lacks, as on a write-protected card. Null if there is none.
AssetPtr<ImageMasterAsset> withUnwrittenEdits(DbIndex own, const QString &photo, AutoUser &user);
/// Has the catalogs read the photos' sidecars that have changed since they last did.
void takeOver(const QList<DbIndex> &catalogs, const QSet<QString> &photos);
/// Takes over what was written while the catalog was closed.
void takeOverAll(DbIndex catalog);

}
