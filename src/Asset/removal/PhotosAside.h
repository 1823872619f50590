#pragma once

#include "core/values/DbID.h"

#include <QList>

/// Photos whose files have gone from their places. Cards and disks come and go there, and cameras use their names again: so what
/// the user has done to a photo stays in the catalog, out of sight, until its file is back.
namespace PhotosAside {

/// Browsed photos leave the cache altogether, unless it has the only copy of their edits. Masters of one catalog. False when it
/// can't be written.
bool setAside(const QList<DbID> &masters);
/// Whatever the catalog shows by the same name is to be set aside first.
bool bringBack(const DbID &master);

}
