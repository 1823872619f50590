#pragma once

#include "tasks/assets/AssetPtr.h"

class ImageMasterAsset;

/// Removes a master from its catalog, with its versions, their entries and previews, so that its file can be imported
/// again. The file and its sidecars stay. Returns false and changes nothing if the catalog can't be written to.
bool deportMaster(const AssetPtr<ImageMasterAsset> &master);
