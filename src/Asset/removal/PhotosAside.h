#pragma once

#include "core/values/DbID.h"

#include <QList>

/// Hides photos whose files are missing. Cards and disks are removed and inserted again, and cameras reuse file names.
/// So the user's edits stay in the catalog, hidden, until the file is back.
namespace PhotosAside {

/// Hides masters of one catalog. Photos in the cache are deleted from it, unless it has the only copy of their edits.
/// Returns false if the catalog can't be written.
bool setAside(const QList<DbID> &masters);
/// Shows the photo again. If the catalog shows another photo with the same file name, set that aside first.
bool bringBack(const DbID &master);

}
