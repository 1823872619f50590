#pragma once

#include "Asset/metadata/MetaDataAsset.h"

/// Adds a version to all metadata nodes of another one, records that in `undo`, and notifies the nodes. Returns false
/// and changes nothing after a failure.
bool copyToNewVersion(const DbID &from, const DbID &to, MetaDataAsset::Associations *undo);
