#pragma once

#include "core/values/DbID.h"

#include <QList>

/// Photos whose files have gone from their places. Cards and disks come and go there, and cameras use their names again: so what
/// the user has done to a photo stays in the catalog, out of sight, until its file is back.
namespace PhotosAside {

/// Takes masters of one catalog out of sight. Photos that were only browsed leave the cache altogether, unless it has the only copy of
/// their edits. False when the catalog can't be written.
bool setAside(const QList<DbID> &masters);
/// Shows the photo again. Another one that the catalog shows by the same name has to be set aside first.
bool bringBack(const DbID &master);

}
