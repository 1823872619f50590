#pragma once

#include "core/values/DbID.h"

#include <QSet>
#include <QString>

/// Photos that several catalogs have, as those of a folder that is browsed and also imported where it lies. They share one sidecar.
/// What is changed in one catalog reaches the others through it, before their next edit would replace it.
///
/// For workers: waits for assets.
namespace SharedPhotos {

/// These photos' sidecars were written. Catalogs that know them as they are have nothing to do.
void takeOver(const QList<DbIndex> &catalogs, const QSet<QString> &photos);
/// What was written while the catalog was closed, by browsing.
void takeOverBrowsed(DbIndex catalog);

}
