#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

#include <QHash>
#include <QList>

class ContainerAsset;

/// The folder "Opened Files" of the cache catalog: it shows the photos that were opened one by one, in no catalog of the user's.
/// Each run begins with an empty one. For workers.
namespace OpenedFiles {

/// Null if it can't be made.
AssetPtr<ContainerAsset> container();
void clear();
/// Shows these entries there too, where one of a stack stands for all of it. Answers with the new entries, by the given ones.
QHash<HID, HID> add(const QList<HID> &entries);

}
