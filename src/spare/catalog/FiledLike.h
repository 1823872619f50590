#pragma once

#include "Asset/metadata/MetaDataAsset.h"

/// Files a version wherever another one is filed, notes that in `undo`, and tells the nodes. All or nothing.
bool copyToNewVersion(const DbID &from, const DbID &to, MetaDataAsset::Associations *undo);
