#pragma once

#include "core/values/DbID.h"

#include <QDateTime>
#include <QSet>
#include <QString>

class Settings;

/// Photos that several catalogs have, for example because a folder is browsed and was also imported where it lies. The catalogs share the
/// photo's sidecar: what is changed in one catalog reaches the others through the sidecar, before their next edit would replace it.
///
/// For workers: takeOver() waits for assets.
namespace SharedPhotos {

/// Whether a sidecar of this date is one that another catalog has written, or has taken over.
bool isKnownElsewhere(DbIndex own, const QString &photo, const QDateTime &sidecar);
/// The steps by which that catalog came to a change that its sidecar brings, as its history calls them. Empty if it doesn't know them.
QString stepsElsewhere(DbIndex own, const QString &photo, const QDateTime &sidecar, const Settings &change);

/// To be called when sidecars were written. Catalogs that know the sidecars as they are have nothing to do.
void takeOver(const QList<DbIndex> &catalogs, const QSet<QString> &photos);
/// Takes over what was written by browsing while the catalog was closed.
void takeOverBrowsed(DbIndex catalog);

}
