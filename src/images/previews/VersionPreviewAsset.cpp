#include "images/previews/VersionPreviewAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/OriginalEJpegAsset.h"
#include "Asset/version/VersionAsset.h"
#include "images/previews/StoredJpegAssets.h"

/// Cameras embed pictures of full size; a window needs less.
static constexpr int previewSide = 1500;

VersionPreviewAsset::VersionPreviewAsset(VersionAsset *version) : JpegSource(version, s_heavyAllocator, previewSide) {}

AssetPtr<IoDataAsset> VersionPreviewAsset::stored() { return AssetPtr<IoDataAsset>(BaseAssetPtr(version()->previewJpeg())); }

AssetPtr<IoDataAsset> VersionPreviewAsset::original()
{
    return AssetPtr<IoDataAsset>(BaseAssetPtr(version()->imageMaster()->originalPreviewAsset()));
}
