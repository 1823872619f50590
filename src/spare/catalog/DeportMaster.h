#pragma once

#include "tasks/assets/AssetPtr.h"

class ImageMasterAsset;

/// Takes a master out of its catalog, with its versions, their entries in containers and their previews, so that its file can
/// enter anew. The file and its sidecars stay. All or nothing: false when the catalog can't be changed.
bool deportMaster(const AssetPtr<ImageMasterAsset> &master);
