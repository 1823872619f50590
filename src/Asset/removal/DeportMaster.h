#pragma once

#include "catalog/tables/MasterRows.h"
#include "tasks/assets/AssetPtr.h"

#include <functional>

class ImageMasterAsset;

/// Takes a master out of its catalog, with its versions, their entries in containers and their previews, so that its file can
/// enter anew. The file and its sidecars stay. All or nothing: false when the catalog can't be changed.
bool deportMaster(const AssetPtr<ImageMasterAsset> &master);

/// Told on the calling thread what became of the containers' entries, for the containers in memory. Set by their room.
extern std::function<void(const MasterRows::Deported &changes)> s_entriesDeported;
