#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

#include <QHash>
#include <QList>

class ContainerAsset;

/// The folder "Opened Files" of the cache catalog. Shows photos that were opened one by one and aren't in any of the
/// user's catalogs. Empty at each start. For worker threads.
namespace OpenedFiles {

/// Null if the folder can't be created.
AssetPtr<ContainerAsset> container();
void clear();
/// Adds entries to the folder. For a photo in a stack, adds the stack. Returns the new entries by the given ones.
QHash<HID, HID> add(const QList<HID> &entries);

}
